#include "Slots/App/View/Adventure/SlotsRoomCollectBonus.h"

#include <algorithm>

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/Messages.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowHandlerItem.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushEffectItem.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Adventure/SlotsAdventureMapView.h"
#include "Slots/App/View/Adventure/SlotsAdventureStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Public/SlotsJackpotBetTip.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

constexpr float STONE_HEIGHT = 142;
constexpr float BET_TIP_Y = 112;  // at DESIGN_WIDTH; grows on wider screens
constexpr float DESIGN_WIDTH = 1136;
constexpr float RIGHT_MARGIN = 102;
constexpr float HAT_HEIGHT = 268;  // from the stone to the top of the boy's hat, where tips appear
constexpr float HALF_TIP_WIDTH = 73;
constexpr int TIP_ACTION = 1000;  // tag of the action that alternates the tips

// The boy's animations have Chinese names.
namespace BoyAnimation {
constexpr const char* ENTERS = "jinchang";
constexpr const char* STANDS = "daiji";
constexpr const char* STANDS_WITH_MAP = "daiji2";
constexpr const char* GETS_PIECE = "huodesuipian";
constexpr const char* THROWS_MAP = "rengditu";
constexpr const char* BECOMES_NERVOUS = "jiayouyubei";
constexpr const char* IS_NERVOUS = "jiayou";
constexpr const char* CHEERS = "zhongjiang";
constexpr const char* SULKS = "weizhongjiang";
constexpr const char* LAUGHS = "fanyingdonghua";
}  // namespace BoyAnimation

constexpr const char* PIECE_ARRIVES = "animation";
constexpr const char* MAP_TAKEN_BACK = "animation13";

enum Track { GET_MAP = 1, THROW_MAP, SHOW_MAP, TAKE_BACK_MAP, NERVOUS, MOOD, LAUGH };

// Returns the position of the panel with the minimum bet, near the upper right corner of the screen.
Point minBetPanelPosition() {
    return {screenSize().width - 72, screenSize().height / 2 + 262};
}

}  // namespace

SlotsRoomCollectBonus::SlotsRoomCollectBonus(SlotsBaseGameView& gameView)
    : delegate_(gameView),
      state_(adventureState()),
      scale_(std::min(1.0F, (screenSize().width / 2 - gameView.reelsRightX()) / (2 * RIGHT_MARGIN))) {
    constexpr double FIRST_TIP_SECONDS = 15;
    loadBoy();
    loadMinBetPanel();
    loadTips();
    gameView.run(act::sequence({act::delay(FIRST_TIP_SECONDS), act::call([this] { runTipAnimation(); })}));
}

SlotsRoomCollectBonus::~SlotsRoomCollectBonus() = default;

Point SlotsRoomCollectBonus::stonePosition() const {
    return {screenSize().width - RIGHT_MARGIN * scale_, STONE_HEIGHT};
}

Point SlotsRoomCollectBonus::mapPositionAtBoy() const {
    constexpr float FLIGHT_DISTANCE = 410;
    return {stonePosition().x - FLIGHT_DISTANCE, screenSize().height / 2};
}

int SlotsRoomCollectBonus::pieces() const {
    return state_.userJackpotPercent;
}

// ---- building --------------------------------------------------------------------------------------------

void SlotsRoomCollectBonus::loadBoy() {
    stone_ = delegate_.add(create<Sprite>("Slots_stone.png"), SlotsWidgetZIndex::Players - 5);
    stone_->setPosition(screenSize().width + 400, stonePosition().y - 100);
    stone_->setScale(1.8F);

    boy_ = stone_->add(create<Skeleton>(machineResource("Spine/dragonBoy")));
    boy_->setPosition(stone_->size().width / 2, stone_->size().height * 0.72F);
    boy_->setVisible(false);
    boy_->onEnd([this](int track, const std::string&) { onBoyEnd(track); });
    boy_->onEvent([this](int, const std::string& event) {
        if (event == "Event") throwMap();
    });
    boyTouch_ = boy_->add(create<Panel>(Size{150, 300}));
    boyTouch_->setAnchor(0.5F, 0);
    boyTouch_->setName("boy");
    boyTouch_->onTap([this] { showMapView(); });
}

// Loads the map's skeleton. Its large pictures are rarely needed, so it exists only while a piece is shown.
void SlotsRoomCollectBonus::loadMap() {
    removeMap();
    map_ = delegate_.add(create<Skeleton>(machineResource("Spine/dragonMap")), SlotsWidgetZIndex::PushWidget);
    map_->setPosition(screenSize().center());
    map_->setCascadeOpacity(true);
    map_->setVisible(stone_->visible());
    map_->onEnd([this](int track, const std::string&) { onMapEnd(track); });
}

void SlotsRoomCollectBonus::removeMap() {
    if (const auto map = std::exchange(map_, nullptr)) map->remove();
}

void SlotsRoomCollectBonus::loadMinBetPanel() {
    minBetPanel_ = delegate_.add(create<Sprite>("Slots_minbet_bg.png"), SlotsWidgetZIndex::Players - 6);
    minBetPanel_->setAnchor(0.5F, 1);
    minBetPanel_->setPosition(minBetPanelPosition());
    minBetPanel_->setVisible(false);
    minBet_ = minBetPanel_->add(create<BitmapLabel>(machineResource("Slots_bonus_number.fnt")));
    minBet_->setPosition(minBetPanel_->size().width / 2, minBetPanel_->size().height * 0.3F);
    minBet_->setScale(1.5F);
}

void SlotsRoomCollectBonus::loadTips() {
    tip_ = delegate_.add(create<Sprite>("Slots_bonus_tip_bg.png"), SlotsWidgetZIndex::Players - 6);
    tip_->setAnchor(0.5F, 0);
    tip_->setPosition(screenSize().width - HALF_TIP_WIDTH, stonePosition().y + HAT_HEIGHT * scale_);
    tip_->setScale(0);
    const Point middle = tip_->size().center() + Point{0, 7};
    tipText_ = tip_->add(create<Sprite>());
    tipText_->setPosition(middle);
    dragonCount_ = tip_->add(create<Sprite>());
    dragonCount_->setPosition(middle + Point{-52, 0});
    dragon_ = tip_->add(create<Sprite>("Slots_bonus_tip1_bg.png"));
    dragon_->setPosition(middle + Point{-17, 0});
}

// ---- entry -----------------------------------------------------------------------------------------------

void SlotsRoomCollectBonus::showEnterRoomAnimation() {
    constexpr double SLIDE_SECONDS = 2;
    stone_->run(act::sequence({act::delay(0.5), act::moveTo(SLIDE_SECONDS, stonePosition())}));
    stone_->run(act::sequence({act::delay(0.5), act::scaleTo(SLIDE_SECONDS, scale_), act::delay(0.5),
                               act::call([this] { showBoyEntry(); })}));
}

void SlotsRoomCollectBonus::showBoyEntry() {
    boy_->setVisible(true);
    boy_->play(BoyAnimation::ENTERS);
    boy_->queue(0, standBy(), true);
    playSound("SlotsAudio_boy_enterRoom");
}

void SlotsRoomCollectBonus::skipEnterRoomAnimation() {
    stone_->setPosition(stonePosition());
    stone_->setScale(scale_);
    boy_->setVisible(true);
    boy_->play(standBy(), true);
}

void SlotsRoomCollectBonus::setVisible(bool isVisible) {
    stone_->setVisible(isVisible);
    tip_->setVisible(isVisible);
    if (map_) map_->setVisible(isVisible);
    minBetPanel_->stopActions();
    minBetPanel_->setFlipAngles(0, 0);
    minBetPanel_->setVisible(isVisible && isMinBetShown_);
}

// ---- moods -----------------------------------------------------------------------------------------------

const char* SlotsRoomCollectBonus::standBy() const {
    return pieces() > 0 ? BoyAnimation::STANDS_WITH_MAP : BoyAnimation::STANDS;
}

void SlotsRoomCollectBonus::refreshStandByAnimation() {
    boy_->clearAll();
    boy_->play(BoyAnimation::STANDS, true);
    boyTouch_->setTouchEnabled(true);
}

// Plays an animation during which the boy can't be tapped. Clearing the old animation makes him tappable, so
// touches are disabled after that.
void SlotsRoomCollectBonus::playMood(int track, const char* animation, const char* sound) {
    boy_->clearAll();
    boyTouch_->setTouchEnabled(false);
    boy_->queue(track, animation, false);
    boy_->queue(track, track == NERVOUS ? BoyAnimation::IS_NERVOUS : standBy(), true);
    if (sound && !delegate_.isFreeSpin()) playSound(sound);
}

void SlotsRoomCollectBonus::showNervousAnimation() {
    playMood(NERVOUS, BoyAnimation::BECOMES_NERVOUS, "SlotsAudio_boy_nervous");
}

void SlotsRoomCollectBonus::showWinAnimation() {
    playMood(MOOD, BoyAnimation::CHEERS, "SlotsAudio_boy_win");
}

void SlotsRoomCollectBonus::showLoseAnimation() {
    playMood(MOOD, BoyAnimation::SULKS, nullptr);
}

void SlotsRoomCollectBonus::onBoyEnd(int track) {
    if (track == GET_MAP) boy_->set(THROW_MAP, BoyAnimation::THROWS_MAP, false);
    if (track == THROW_MAP) throwMap();  // in case the animation lacks the event for this
    if (track == MOOD || track == LAUGH) boyTouch_->setTouchEnabled(true);
}

// ---- a piece of the map ----------------------------------------------------------------------------------

void SlotsRoomCollectBonus::showCollectAnimation() {
    delegate_.stopActions(TIP_ACTION);
    boy_->clearAll();
    loadMap();
    boyTouch_->setTouchEnabled(false);
    isMapThrown_ = false;
    map_->set(GET_MAP, PIECE_ARRIVES, false);
    map_->run(act::sequence({act::delay(0.35), act::moveTo(0.7, mapPositionAtBoy(), Ease::in())}));
    boy_->set(GET_MAP, BoyAnimation::GETS_PIECE, false);
    playSound("SlotsAudio_map_get");
}

void SlotsRoomCollectBonus::throwMap() {
    if (!map_ || std::exchange(isMapThrown_, true)) return;
    map_->clearAll();
    map_->queue(SHOW_MAP, "animation" + std::to_string(pieces() + 1), false);
    map_->run(act::sequence({act::delay(0.6), act::moveTo(0.7, screenSize().center(), Ease::out())}));
    playSound("SlotsAudio_map_show");
    if (pieces() >= FULL_MAP) takeBackFullMap();
}

void SlotsRoomCollectBonus::takeBackFullMap() {
    map_->run(act::sequence(
        {act::delay(4), act::fadeOut(0.3), act::call([this] {
             map_->clearAll();
             map_->set(TAKE_BACK_MAP, MAP_TAKEN_BACK, false);
             map_->run(act::sequence({act::delay(1.4), act::moveTo(1, mapPositionAtBoy(), Ease::in())}));
             if (mapView.expired()) showMapView();
         }),
         act::delay(1), act::fadeIn(0.5)}));
}

void SlotsRoomCollectBonus::onMapEnd(int track) {
    const bool isFull = pieces() >= FULL_MAP;
    // Ends the step that shows the map. With a full map, the step continues until the map is put away; the
    // player may have claimed it by then.
    if (track == TAKE_BACK_MAP || (track == SHOW_MAP && !isFull)) endShowMapFlow();
    if (track == SHOW_MAP && !isFull && !canWinPiece()) showMinBetTips();
}

void SlotsRoomCollectBonus::endShowMapFlow() {
    removeMap();
    if (const auto step = std::exchange(collectFlow, nullptr)) step->finishEarly();
    if (const auto view = mapView.lock()) view->updateProgress(pieces());
    playMood(LAUGH, BoyAnimation::LAUGHS, "SlotsAudio_boy_laugh");
    shownTipCount_ = 0;
    runTipAnimation();
}

void SlotsRoomCollectBonus::showMapView() {
    constexpr const char* STEP = "ShowMapViewFlow";
    if (delegate_.workflow.getFlowByName(STEP)) return;
    delegate_.workflow.addPushFlow({.name = STEP, .sort = SlotsWorkflowSort::LevelJackpot + 1},
                                   [this] { return create<SlotsAdventureMapView>(delegate_, *this); });
}

Chips SlotsRoomCollectBonus::getWinBonus(int pieces) {
    const auto index = static_cast<std::size_t>(std::max(pieces, 0));
    return index < config().mapRewards.size() ? config().mapRewards[index] : 0;
}

int SlotsRoomCollectBonus::getNextDragonCount() const {
    const auto index = static_cast<std::size_t>(std::max(pieces(), 0));
    return index < config().mapDragons.size() ? config().mapDragons[index] : 0;
}

// ---- tips ------------------------------------------------------------------------------------------------

void SlotsRoomCollectBonus::runTipAnimation() {
    constexpr double TIP_INTERVAL_SECONDS = 300;
    delegate_.stopActions(TIP_ACTION);
    delegate_.run(
        act::forever(act::sequence({act::call([this] { showTips(); }), act::delay(TIP_INTERVAL_SECONDS)})),
        TIP_ACTION);
}

// Shows the next tip. The first one explains how to win the next piece, and is left out when the map is full.
void SlotsRoomCollectBonus::showTips() {
    const int number = pieces() >= FULL_MAP ? shownTipCount_ % 2 + 2 : shownTipCount_ % 3 + 1;
    ++shownTipCount_;
    tipText_->setPicture("Slots_bonus_tip" + std::to_string(number) + ".png");
    dragonCount_->setPicture("slotAdventure_map_tip1_" + std::to_string(getNextDragonCount()) + ".png");
    for (const auto& part : {dragonCount_, dragon_}) part->setVisible(number == 1);
    tip_->stopActions();
    tip_->setScale(0);
    tip_->run(act::sequence({act::scaleTo(0.3, 1.2F, Ease::sineOut()), act::scaleTo(0.1, 1, Ease::sineIn()),
                             act::delay(3), act::scaleTo(0.1, 1.2F, Ease::sineOut()),
                             act::scaleTo(0.3, 0, Ease::sineIn())}));
}

// ---- minimum bet -----------------------------------------------------------------------------------------

Chips SlotsRoomCollectBonus::getMinBetLimit() const {
    const SlotsMachineInfo* machine = gameData().getMachineInfoByName(state_.roomName());
    const auto next = static_cast<std::size_t>(pieces());
    return machine && next < machine->jackpotMinBetList.size() ? machine->jackpotMinBetList[next] : 0;
}

bool SlotsRoomCollectBonus::canWinPiece() const {
    return state_.getTotalBet() >= getMinBetLimit();
}

void SlotsRoomCollectBonus::betChangeEvent() {
    const bool canWin = canWinPiece();
    if (canWin == canWinBonus_) return;
    showMinBetTips();
    if (canWin) hideMinBetPanel();
}

void SlotsRoomCollectBonus::showMinBetTips() {
    constexpr double TIP_SECONDS = 5;
    canWinBonus_ = canWinPiece();
    if (!betTip_) {
        textSheet_ = ScopedSpriteSheet(machineResource(localizedPath() + "slot_text.plist"));
        betTip_ = delegate_.add(create<SlotsJackpotBetTip>(true), SlotsWidgetZIndex::BottomBar + 1);
        const float barScale = std::max(1.0F, screenSize().width / DESIGN_WIDTH);
        betTip_->setPosition(screenSize().width - 270, BET_TIP_Y * barScale);
    }
    if (!delegate_.isFreeSpin())
        betTip_->show(canWinBonus_, GameUtil::formatNumberWithFormat(getMinBetLimit()), TIP_SECONDS);
    if (!canWinBonus_)
        betTip_->run(act::sequence({act::delay(TIP_SECONDS + 1), act::call([this] { showMinBetPanel(); })}));
}

void SlotsRoomCollectBonus::showMinBetPanel() {
    isMinBetShown_ = true;
    minBet_->setText(GameUtil::formatNumberWithFormat(getMinBetLimit()));
    if (delegate_.isFreeSpin()) return;
    minBetPanel_->stopActions();
    minBetPanel_->setVisible(true);
    minBetPanel_->run(act::flipY(1, 130, 0, Ease::elasticOut()));
    playSound("SlotsAudio_opening_bonusBg");
}

void SlotsRoomCollectBonus::hideMinBetPanel() {
    isMinBetShown_ = false;
    if (!minBetPanel_->visible()) return;
    minBetPanel_->stopActions();
    minBetPanel_->run(act::sequence({act::flipY(0.5, 0, -180), act::hide()}));
}

}  // namespace slots
