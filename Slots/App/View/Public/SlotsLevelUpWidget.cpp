#include "Slots/App/View/Public/SlotsLevelUpWidget.h"

#include <algorithm>
#include <utility>

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/Widget/PopupHelpers.h"
#include "Common/Widget/ScopedLocalizedPictures.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushEffectItem.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Edition.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Public/SlotsPlayerPopups.h"
#include "Slots/App/View/Public/SlotsUnlockInGameWidget.h"
#include "Slots/App/View/Public/TopBar.h"
#include "engine/particles/ParticleEmitter.h"
#include "engine/skeleton/Skeleton.h"
#include "host/scenes/GameBaseScene.h"
#include "host/session/SessionManager.h"
#include "host/widget/HallFlyCoinEffect.h"

namespace slots {
namespace {

constexpr const char* SHEET = "Slots/SlotsCommon/LevelUp/SlotsLevelUpView.plist";
constexpr const char* PARTICLES = "Slots/SlotsCommon/LevelUp/Slots_levelup_particle.plist";
constexpr const char* CHIPS_FONT = "Slots/SlotsCommon/LevelUp/Slots_levelup_chips_number.fnt";
constexpr const char* LEVEL_FONT = "Slots/SlotsCommon/LevelUp/Slots_levelup_level_number.fnt";
constexpr float GAP = 10;

host::SessionManager& session() {
    return host::SessionManager::sharedManager();
}

// Creates a row of pictures and numbers, which shrinks from twice its size to its final size.
Ref<Node> createRow(const std::vector<Ref<Node>>& parts) {
    const auto row = create<Node>();
    row->setAnchor(0.5F, 0.5F);
    row->setCascadeOpacity(true);
    float width = -GAP;
    float height = 0;
    for (const auto& part : parts) {
        width += part->size().width * part->scaleX() + GAP;
        height = std::max(height, part->size().height * part->scaleY());
    }
    row->setSize({width, height});
    float x = 0;
    for (const auto& part : parts) {
        part->setAnchor(0, 0.5F);
        part->setPosition(x, height / 2);
        row->add(part);
        x += part->size().width * part->scaleX() + GAP;
    }
    row->setOpacity(0);
    row->setScale(2);
    row->run(act::together({act::fadeIn(1, Ease::elasticOut()), act::scaleTo(1, 1, Ease::elasticOut())}));
    return row;
}

Ref<BitmapLabel> createNumber(Chips number, float scale = 1) {
    const auto label = create<BitmapLabel>(CHIPS_FONT, GameUtil::formatNumberWithFormat(number));
    label->setScale(scale);
    return label;
}

void fadeInDelayed(Node& node) {
    node.setOpacity(0);
    node.run(act::sequence({act::delay(0.4), act::fadeIn(1)}));
}

}  // namespace

SlotsLevelUpWidget::SlotsLevelUpWidget()
    : level_(gameData().playerUnlockLevel()),
      gems_(session().getLevelUpGems()),
      bonus_(session().getLevelUpChips()),
      curHourlyBonus_(session().getHourlyBonus()),
      nextHourlyBonus_(session().getNextHourlyBonus()),
      curBetMultiplier_(session().getSlotsCurBetMultiplier()),
      slotsBetMultiplier_(session().getSlotsBetMultiplier()),
      isStage_(checkBetLevelUp()) {}

bool SlotsLevelUpWidget::checkBetLevelUp() const {
    return nextHourlyBonus_ > curHourlyBonus_ || slotsBetMultiplier_ > curBetMultiplier_;
}

// ---- look ------------------------------------------------------------------------------------------------

void SlotsLevelUpWidget::loadUI() {
    sheet_ = ScopedSpriteSheet(SHEET);
    const ScopedLocalizedPictures localized;
    setSize(screenSize());
    addDimOverlay(*this, 180);
    add(create<ParticleEmitter>(PARTICLES), -1)->setPosition(size().center() + Point{0, 70});
    addTitle();
    addBonuses();
    if (isStage_) addStageTexts();
    addCollectButton();
    onBackKey(*this, [this] { onCollectClick(); });
    sound = "SlotsAudio_levelUp";
    recordStage();
}

void SlotsLevelUpWidget::addTitle() {
    const auto badge = add(create<Skeleton>("Slots/SlotsCommon/LevelUp/Slots_levelup_spine"));
    badge->setPosition(size().center() + Point{0, 44});
    constexpr float SCALE = 0.86F;  // leaves room for the texts below
    badge->setScale(SCALE);
    badge->play(isStage_ ? "animation2" : "animation");
    badge->queue(0, isStage_ ? "animation4" : "animation3", true);

    // Lets the title unroll together with the ribbon.
    const auto title = badge->add(create<Sprite>("Slots_levelup_title.png"));
    title->setPosition(0, -12);
    title->setScale(0, 1);
    title->run(
        act::sequence({act::delay(0.5), act::scaleTo(0.3, 1.1F, 1, Ease::out()), act::scaleTo(0.15, 1, 1)}));

    const auto number = badge->add(create<BitmapLabel>(LEVEL_FONT, std::to_string(level_)));
    number->setPosition(0, 76);
    number->setOpacity(0);
    number->setScale(1, 0.5F);
    number->run(act::together({act::fadeIn(1.2, Ease::out()), act::moveBy(1.2, {0, 25 / SCALE}, Ease::out()),
                               act::scaleTo(0.4, 1, 1, Ease::out())}));
}

void SlotsLevelUpWidget::addBonuses() {
    const float lift = isStage_ ? 6.F : 0.F;
    const auto text = add(create<Sprite>("Slots_levelup_text1.png"));
    text->setPosition(size().center() + Point{0, -34 + lift});
    fadeInDelayed(*text);

    const bool isLower = language() == LANGUAGETYPE::SPANISH || language() == LANGUAGETYPE::ITALIAN;
    const float chipsRow = isLower ? -80 : -76;
    add(createRow({create<Sprite>("Slots_levelup_chips_icon.png"), createNumber(bonus_),
                   create<Sprite>("Slots_levelup_chips_text.png")}))
        ->setPosition(size().center() + Point{0, chipsRow + lift});
    if (!edition().hasGems()) return;
    add(createRow({create<Sprite>("Slots_levelup_add.png"), create<Sprite>("Slots_levelup_gem.png"),
                   createNumber(gems_, 0.6F)}))
        ->setPosition(size().center() + Point{0, -125 + lift});
}

void SlotsLevelUpWidget::addStageTexts() {
    const auto stage = add(create<Sprite>("Slots_levelup_text2.png"));
    stage->setPosition(size().center() + Point{0, -156});
    fadeInDelayed(*stage);

    constexpr float FROM_MIDDLE = 270;
    const auto addText = [this](const std::string& text, float x) {
        const auto label = add(create<Label>(text, GLOBAL_FONT_NAME_IOS(), 16.0F));
        label->setAlign(Align::Center);
        label->setPosition(size().center() + Point{x, -205});
        fadeInDelayed(*label);
    };
    if (slotsBetMultiplier_ > curBetMultiplier_)  // the bets rise only at some levels
        addText(I18N("SLOT") + "\n" + I18N("BET OPTION") + "\nX" + std::to_string(slotsBetMultiplier_),
                -FROM_MIDDLE);
    addText(I18N("MORE") + "\n" + I18N("HOURLY BONUS") + "\n" + std::to_string(curHourlyBonus_) + " " +
                I18N("to") + " " + std::to_string(nextHourlyBonus_),
            FROM_MIDDLE);
}

void SlotsLevelUpWidget::addCollectButton() {
    const auto button = add(create<Button>("Slots/SlotsCommon/LevelUp/Slots_unlockInGame_btn.png"));
    button->setName("levelUpCollect");
    button->setPosition(size().center() + Point{0, isStage_ ? -212.F : -196.F});
    button->setTitle(I18N(isStage_ ? "HELL YES!" : "COLLECT"), 30);
    button->title()->setFont(GLOBAL_FONT_NAME_IOS());
    button->title()->setMaxWidth(button->size().width - 30);
    button->onTap([this] { onCollectClick(); });
    fadeInDelayed(*button);
    button->run(act::forever(act::sequence({act::scaleTo(1, 1.1F), act::scaleTo(1, 1)})));
}

void SlotsLevelUpWidget::recordStage() const {
    if (nextHourlyBonus_ > session().getHourlyBonus()) session().setHourlyBonus(nextHourlyBonus_);
    if (slotsBetMultiplier_ > curBetMultiplier_) session().setSlotsCurBetMultiplier(slotsBetMultiplier_);
}

void SlotsLevelUpWidget::onEnter() {
    PushedWidget::onEnter();
    if (auto* view = gameView()) view->popups->onCollectLevelupBonus();
}

// ---- collecting ------------------------------------------------------------------------------------------

void SlotsLevelUpWidget::onCollectClick() {
    if (std::exchange(isCollected_, true)) return;
    if (checkInGame()) {
        collectInGame();
    } else {
        collectInLobby();
    }
    closeView();
}

bool SlotsLevelUpWidget::checkInGame() const {
    return std::dynamic_pointer_cast<host::GameBaseScene>(Engine::get().director().runningScene()) != nullptr;
}

void SlotsLevelUpWidget::collectInGame() {
    auto* view = gameView();
    if (!view) return;
    if (const auto* machine = edition().machineUnlockedByLevel()) {
        // Creates the next page now, while the pictures that it shares with this page are loaded.
        const auto notice = create<SlotsUnlockInGameWidget>(*machine);
        view->workflow
            .addPushFlow({.name = "NewMachine", .sort = SlotsWorkflowSort::LevelUp + 1},
                         [notice] { return notice; })
            ->zOrder = SlotsWidgetZIndex::AlertWidget;
    }
    view->topBar->flyCoins();
}

void SlotsLevelUpWidget::collectInLobby() {
    auto& coins = host::HallFlyCoinEffect::sharedInstance();
    coins.setStartPosition({size().width / 2, size().height + 35});
    coins.start();
}

}  // namespace slots
