#include "Slots/App/View/Adventure/SlotsAdventureMapView.h"

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushEffectItem.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/StateAs.h"
#include "Slots/App/View/Adventure/SlotsAdventureCollectTipWidget.h"
#include "Slots/App/View/Adventure/SlotsAdventureGameView.h"
#include "Slots/App/View/Adventure/SlotsAdventureStateManager.h"
#include "Slots/App/View/Adventure/SlotsRoomCollectBonus.h"
#include "Slots/App/View/Public/TopBar.h"
#include "engine/particles/ParticleEmitter.h"
#include "engine/skeleton/Skeleton.h"
#include "host/HostEvents.h"

namespace slots {
namespace {

constexpr int FULL_MAP = SlotsRoomCollectBonus::FULL_MAP;
constexpr int CLAIM_MAP = 1;       // number of the treasure map in the claim request
constexpr Point MAP_PLACE{0, 16};  // relative to the centre of the screen

// Scales and positions that depend on the length of the translated captions.
struct CaptionLayout {
    float rewardScale, rewardX;
    float tip1Scale = 1, tip2Scale = 1, tipsX = 0;
};

CaptionLayout captionLayout() {
    switch (language()) {
        case LANGUAGETYPE::ENGLISH:
            return {0.2F, 10};
        case LANGUAGETYPE::FRENCH:
            return {0.17F, 10, 0.8F, 0.8F, -4};
        case LANGUAGETYPE::ITALIAN:
            return {0.17F, 10};
        case LANGUAGETYPE::SPANISH:
            return {0.12F, 10, 0.8F, 1, -4};
        default:
            return {0.24F, 0};
    }
}

enum TipY { BELOW = 28, ALONE = 45, ABOVE = 62 };  // heights of the captions in the page's bottom bar

}  // namespace

SlotsAdventureMapView::SlotsAdventureMapView(SlotsBaseGameView& view, SlotsRoomCollectBonus& bonus)
    : delegate_(view), bonus_(bonus), state_(adventureState()) {}

void SlotsAdventureMapView::init() {
    PushedWidget::init();
    bonus_.mapView = weak(this);
    onBackKey(*this, [this] { onCloseClick(); });
    listen<ClaimUserJackpotMessage>(app().notificationCenter,
                                    [this](const auto& claim) { getClaimResult(claim.jackpotBonus); });
    listen<host::GameServiceErrorOrSuccessResponseMessage>(host::events(), [this](const auto& result) {
        if (result.command == "claimuserjackpot" && !result.succeeded) handleClaimError();
    });
}

void SlotsAdventureMapView::onExit() {
    bonus_.mapView.reset();
    PushedWidget::onExit();
}

void SlotsAdventureMapView::onCloseClick() {
    if (canClose_) closeView();
}

// ---- the page --------------------------------------------------------------------------------------------

void SlotsAdventureMapView::loadUI() {
    setSize(screenSize());
    setCascadeOpacity(true);
    addDimOverlay(*this, 180);
    loadTopBar();
    loadBottomBar();
    updateProgress(state_.userJackpotPercent);
    setOpacity(0);
    run(act::fadeIn(0.3));
}

void SlotsAdventureMapView::loadTopBar() {
    const Size screen = screenSize();
    const auto bar = add(create<Sprite>("slotAdventure_map_topbar.png"), 1);
    bar->setAnchor(0.5F, 1);
    bar->setPosition(screen.width / 2, screen.height);
    bar->setCascadeOpacity(true);
    const Point middle = bar->size().center() + Point{0, 4};
    bar->add(create<Sprite>("slotAdventure_map_topbar_text.png"))->setPosition(middle - Point{130, 0});
    const auto top = bar->add(
        create<BitmapLabel>(machineResource("Slots_freespin_number.fnt"),
                            GameUtil::formatNumberWithFormat(SlotsRoomCollectBonus::getWinBonus(FULL_MAP))));
    top->setScale(captionLayout().rewardScale);
    top->setPosition(middle + Point{190 + captionLayout().rewardX, 0});

    const auto closeButton = add(create<Button>("slotAdventure_map_btn_close.png"), 2);
    closeButton->setName("close");
    closeButton->setPosition(screen.width - 44, screen.height - 42);
    closeButton->onTap([this] { onCloseClick(); });
}

void SlotsAdventureMapView::loadBottomBar() {
    const auto bar = add(create<Sprite>("slotAdventure_map_bottombar.png"), 1);
    bar->setAnchor(0.5F, 0);
    bar->setPosition(screenSize().width / 2, 0);
    bar->setCascadeOpacity(true);
    const CaptionLayout look = captionLayout();
    const float left = 28 + look.tipsX, right = 372 + look.tipsX;
    dragons_ = addTip(*bar, "slotAdventure_map_tip1.png", {left + 24, ABOVE}, look.tip1Scale);
    dragonCount_ = bar->add(create<Sprite>());
    dragonCount_->setPosition(left + 10, ABOVE);
    bet_ = addTip(*bar, "slotAdventure_map_tip2.png", {left, BELOW}, look.tip2Scale);
    reward_ = addTip(*bar, "slotAdventure_map_tip3.png", {right, ABOVE});
    nextReward_ = addTip(*bar, "slotAdventure_map_tip4.png", {right, BELOW});

    constexpr float LABEL_SIZE = 20;
    collect_ = bar->add(create<Button>("slotAdventure_map_btn_collect.png", "",
                                       "slotAdventure_map_btn_collect_disabled.png"));
    collect_->setName("collect");
    collect_->setPosition(bar->size().width - 112, 46);
    collect_->setTitle(I18N("COLLECT"), LABEL_SIZE);
    collect_->onTap([this] { onCollectClick(); });
    glow_ = collect_->add(create<Sprite>("slotAdventure_map_btn_collect.png"));
    glow_->setPosition(collect_->size().center());
    glow_->setBlend(Blend::Add);
    glow_->setOpacity(0);
    glow_->setCascadeOpacity(true);
    glow_->add(create<Label>(I18N("COLLECT"), GLOBAL_FONT_NAME_IOS(), LABEL_SIZE))
        ->setPosition(glow_->size().center());
}

SlotsAdventureMapView::Tip SlotsAdventureMapView::addTip(Node& bar, const char* picture, Point place,
                                                         float scale) {
    const Tip tip{bar.add(create<Sprite>(picture)),
                  bar.add(create<Label>("", GLOBAL_FONT_NAME_IOS(), 18.0F))};
    tip.caption->setAnchor(0, 0.5F);
    tip.caption->setPosition(place);
    tip.caption->setScale(scale);
    tip.number->setAnchor(0, 0.5F);
    tip.number->setPosition(place + Point{tip.caption->size().width * scale + 6, 0});
    return tip;
}

void SlotsAdventureMapView::Tip::show(const std::string& text) {
    number->setText(text);
    caption->setVisible(true);
    number->setVisible(true);
}

void SlotsAdventureMapView::Tip::setY(float height) {
    caption->setY(height);
    number->setY(height);
}

void SlotsAdventureMapView::Tip::hide() {
    caption->setVisible(false);
    number->setVisible(false);
}

// ---- progress --------------------------------------------------------------------------------------------

void SlotsAdventureMapView::updateProgress(int pieces) {
    constexpr int EARLY_PIECES = 6;
    createMap();
    updateTips();
    updateButton(pieces);
    if (pieces < EARLY_PIECES) bonus_.hideMinBetPanel();
}

void SlotsAdventureMapView::updateTips() {
    const int pieces = state_.userJackpotPercent;
    const auto chips = [](int count) {
        return GameUtil::formatNumberWithFormat(SlotsRoomCollectBonus::getWinBonus(count));
    };
    dragonCount_->setPicture("slotAdventure_map_tip1_" + std::to_string(bonus_.getNextDragonCount()) +
                             ".png");
    const bool isBetEnough = bonus_.canWinPiece();
    dragons_.setY(isBetEnough ? ALONE : ABOVE);
    dragonCount_->setY(isBetEnough ? ALONE : ABOVE);
    if (isBetEnough) {
        bet_.hide();
    } else {
        bet_.show(GameUtil::formatNumberWithFormat(bonus_.getMinBetLimit()));
    }
    reward_.show(pieces >= FULL_MAP - 1
                     ? GameUtil::getFormatChips(SlotsRoomCollectBonus::getWinBonus(pieces), 0)
                     : chips(pieces));
    reward_.setY(pieces < FULL_MAP ? ABOVE : ALONE);
    if (pieces < FULL_MAP) {
        nextReward_.show(chips(pieces + 1));
    } else {
        nextReward_.hide();
    }
}

void SlotsAdventureMapView::updateButton(int pieces) {
    collect_->setEnabled(pieces > 0);
    if (pieces < FULL_MAP) {
        glow_->stopActions();
        glow_->setOpacity(0);
    } else if (glow_->actionCount() == 0) {
        glow_->run(act::forever(act::sequence({act::fadeIn(0.8), act::fadeOut(0.8)})));
    }
}

void SlotsAdventureMapView::createMap() {
    // Time in the map's animation at which all pieces are in place.
    constexpr double FINAL_POSE_SECONDS = 4.09;
    if (map_) map_->remove();
    const int pieces = state_.userJackpotPercent;
    const Point place = screenSize().center() + MAP_PLACE;
    if (pieces <= 0) {
        map_ = add(create<Sprite>(machineResource("Slots_collect_bonus_map.png")));
        map_->setPosition(place);
        return;
    }
    const auto map = add(create<Skeleton>(machineResource("Spine/dragonMap")));
    map_ = map;
    map->setPosition(place);
    map->play("animation" + std::to_string(pieces + 1));
    if (pieces < FULL_MAP) {
        map->setScale(0.91F);
        map->advance(FINAL_POSE_SECONDS);
        map->setTimeScale(0);
    } else {
        map->setScale(0.88F);
        map->advance(100);
        startFireworks();
    }
}

void SlotsAdventureMapView::startFireworks() {
    const std::string file = machineResource("Slots_particle_fireworks.plist");
    if (!Engine::get().files().exists(file)) return;
    auto& random = Engine::get().random();
    const Size screen = screenSize();
    const auto holder = map_->add(create<Node>());
    holder->setScale(0.1F * static_cast<float>(random.whole(6, 8)));
    const auto rocket = create<ParticleEmitter>(file);
    rocket->setPosition(
        -screen.width / 2 + 200 + static_cast<float>(random.whole(1, static_cast<int>(screen.width) - 400)),
        screen.height / 2 - 50 - static_cast<float>(random.whole(1, 100)));
    // Adds the rocket after placing it, because a moved emitter leaves particles along its way.
    holder->add(rocket);
    holder->run(act::sequence({act::delay(3), act::removeSelf()}));
    map_->run(
        act::sequence({act::delay(0.1 * random.whole(1, 10)), act::call([this] { startFireworks(); })}));
}

// ---- the claim -------------------------------------------------------------------------------------------

void SlotsAdventureMapView::onCollectClick() {
    if (!canClose_) return;
    if (state_.userJackpotPercent >= FULL_MAP) {
        sendClaimRequest();
    } else {
        addShowCollectViewFlow();
    }
}

// Opens the confirmation over the map: of steps with equal sort values, the newest runs first.
void SlotsAdventureMapView::addShowCollectViewFlow() {
    constexpr const char* STEP = "ShowCollectView";
    if (delegate_.workflow.getFlowByName(STEP)) return;
    delegate_.workflow.addPushFlow(
        {.name = STEP, .sort = SlotsWorkflowSort::LevelJackpot + 1},
        [map = weak(this)] { return create<SlotsAdventureCollectTipWidget>(map); });
}

void SlotsAdventureMapView::sendClaimRequest() {
    if (!std::exchange(canClose_, false)) return;
    delegate_.topBar->chips->setPauseAddingChips(true);
    state_.slotsCommand.claimUserJackpot(CLAIM_MAP);
}

void SlotsAdventureMapView::handleClaimError() {
    canClose_ = true;
    onCloseClick();
}

void SlotsAdventureMapView::clearPieces() {
    // Removes the step, as it would show a map piece that was claimed already.
    delegate_.workflow.removeFlowsByName("CollectMap");
    state_.userJackpotPercent = 0;
    viewAs<SlotsAdventureGameView>(delegate_).curCollectProgress = 0;
    bonus_.refreshStandByAnimation();
}

void SlotsAdventureMapView::getClaimResult(Chips bonus) {
    canClose_ = true;
    clearPieces();
    if (bonus == SlotsRoomCollectBonus::getWinBonus(FULL_MAP)) {
        // Queues a celebration; the next spin updates the shown chips.
        delegate_.addCollectBonusWinFlow(bonus);
        closeView();
        return;
    }
    delegate_.topBar->chips->setDelayAddingChips(TopBar::COLLECT_BONUS, bonus);
    delegate_.topBar->chips->setPauseAddingChips(false);
    delegate_.topBar->flyCollectBonusCoins();
    updateProgress(0);
}

}  // namespace slots
