#include "Slots/App/View/Farm/SlotsFarmGameView.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowEnterRoomAnimation.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowScatterElement.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBarAnimations.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Farm/SlotsFarmSpinItemsWidget.h"
#include "Slots/App/View/Farm/SlotsFarmUserJackpotSprite.h"

namespace slots {
namespace {

const bool registered = GameViews::all().add<SlotsFarmGameView>("SlotsFarmGameView");

constexpr double SCATTER_SHOW = 9;
constexpr double SCATTER_SHOW_IN_FREE_SPINS = 4.5;
constexpr double GATE_HALF_OPEN = 1.3;  // the loading overlay gives the view free
constexpr double LAST_SYMBOL_LANDED = 3.4;
constexpr double SYMBOLS_FALL = 2.2;  // until the last has come to rest

constexpr Point FREE_SPIN_FRAME{45, 0};
constexpr Point FREE_SPIN_BACKGROUND{60, -18};
constexpr Point FREE_SPIN_REELS{50, 0};

constexpr int EGG_GAME = 2;
constexpr int FLOWER_GAME = 3;

}  // namespace

SlotsFarmGameView::SlotsFarmGameView() = default;
SlotsFarmGameView::~SlotsFarmGameView() = default;

// ---- the barn --------------------------------------------------------------------------------------------

void SlotsFarmGameView::loadBg() {
    SlotsEasyBonusGameView::loadBg();
    if (!tableBg) {  // the barn needs its back wall, be it without a picture
        tableBg = tableLayer->add(create<Sprite>(machineResource("Slots_background1.png")),
                                  SlotsWidgetZIndex::TableBg);
    }
    restOfFrame_ = tableFg->position();
    restOfBackground_ = tableBg->position();
    restOfRoof_ = {screenSize().width / 2 - 50, screenSize().height - 50};
    imgRoof = tableLayer->add(create<Sprite>("Slots_farm_roof.png"), SlotsWidgetZIndex::TableFg + 1);
    imgRoof->setPosition(restOfRoof_);
    userJackpotSprite = std::make_unique<SlotsFarmUserJackpotSprite>(*this);
}

void SlotsFarmGameView::loadTable() {
    SlotsEasyBonusGameView::loadTable();
    restOfReels_ = spinItemsView->position();
}

Ref<SlotsSpinItemsWidget> SlotsFarmGameView::createSpinItemsView() {
    return create<SlotsFarmSpinItemsWidget>(*this);
}

void SlotsFarmGameView::placeBarn(bool isFreeSpinPlace) {
    const float there = isFreeSpinPlace ? 1 : 0;
    tableFg->setPosition(restOfFrame_ + FREE_SPIN_FRAME * there);
    tableBg->setPosition(restOfBackground_ + FREE_SPIN_BACKGROUND * there);
    spinItemsView->setPosition(restOfReels_ + FREE_SPIN_REELS * there);
    lineView->basePosition = screenSize().center() + config().lineLayerPosition + FREE_SPIN_REELS * there;
    bg->standBeside(reelsEnd() + FREE_SPIN_REELS.x * there);
}

// ---- entry -----------------------------------------------------------------------------------------------

void SlotsFarmGameView::initRoomInfo() {
    userJackpotSprite->setUserJackpotType();
    userJackpotSprite->setUserJackpotAnimation(true);
}

void SlotsFarmGameView::prepareToEnterRoom() {
    const Point screenHeight{0, screenSize().height};
    imgRoof->setPosition(restOfRoof_ + Point{0, 50});
    tableFg->setPosition(restOfFrame_ - screenHeight);
    tableBg->setPosition(restOfBackground_ - screenHeight);
    spinItemsView->placeAllItems(screenHeight);
}

void SlotsFarmGameView::showEnterRoomAnimation(const Ref<SlotsFlowEnterRoomAnimation>& step) {
    run(act::sequence({act::delay(GATE_HALF_OPEN), act::call([this] {
                           playSound("SlotsAudio_opening");
                           spinItemsView->dropAllItems(-screenSize().height);
                           dropRoof();
                           raiseBarn();
                       }),
                       act::delay(LAST_SYMBOL_LANDED - GATE_HALF_OPEN),
                       act::call([step] { step->endFlow(); })}));
}

void SlotsFarmGameView::dropRoof() {
    imgRoof->run(act::sequence({act::delay(0.3), act::moveBy(0.4, {0, -65}, Ease::expoIn()),
                                act::moveBy(0.2, {0, 15}, Ease::expoOut()), act::delay(0.2),
                                act::call([] { playSound("SlotsAudio_dropItems"); })}));
}

void SlotsFarmGameView::raiseBarn() {
    for (const Ref<Sprite>& part : std::initializer_list<Ref<Sprite>>{tableFg, tableBg}) {
        part->run(act::sequence({act::moveBy(0.5, {0, screenSize().height + 20}, Ease::out(3)),
                                 act::moveBy(0.2, {0, -20}, Ease::expoIn())}));
    }
}

// ---- spins -----------------------------------------------------------------------------------------------

void SlotsFarmGameView::startSpin() {
    if (!isSpinning() && !isTournament()) userJackpotSprite->refreshNow();
    SlotsEasyBonusGameView::startSpin();
}

void SlotsFarmGameView::spinCompleted(bool isTimeout) {
    SlotsEasyBonusGameView::spinCompleted(isTimeout);
    if (isTimeout) return;
    auto& reels = static_cast<SlotsFarmSpinItemsWidget&>(*spinItemsView);
    reels.showAllWinAnimation();
    reels.showAllWinMusicEffects();
    if (isTournament() || isFreeSpin()) return;
    if (isShowWinEffect) {
        userJackpotSprite->refreshValueDelay();
    } else {
        userJackpotSprite->refreshValue();
    }
}

void SlotsFarmGameView::addScatterElementFlow() {
    const double showTime = isFreeSpin() ? SCATTER_SHOW_IN_FREE_SPINS : SCATTER_SHOW;
    workflow.addFlow(create<SlotsFlowScatterElement>(showTime));
}

void SlotsFarmGameView::changeFreeSpinBg(bool isFreeSpinLook) {
    spinItemsView->changeAllItems(isFreeSpinLook);
    SlotsEasyBonusGameView::changeFreeSpinBg(isFreeSpinLook);
}

// ---- back from a bonus game ------------------------------------------------------------------------------

void SlotsFarmGameView::onBonusGameCompleted() {
    SlotsEasyBonusGameView::onBonusGameCompleted();
    spinItemsView->showBonusItems(true);
    const int game = state().bonusGame().bonusGameType;
    if (game == EGG_GAME || game == FLOWER_GAME) returnTable();
}

void SlotsFarmGameView::returnTable() {
    tableLayer->run(act::scaleTo(0.5, tableScale()));
    tableLayer->run(act::moveTo(0.5, tablePlace()));
    if (!isTournament() && isFreeSpin()) placeBarn(true);

    const float height = screenSize().height;
    spinItemsView->showBufferItems(true);
    spinItemsView->placeAllItems({0, height});
    spinItemsView->dropAllItems(-height);
    // A new stake would stop them in the air.
    workflow.addPause(SlotsWorkflowSort::RefreshButtons - 1, SYMBOLS_FALL);
    if (!isFreeSpin() && !isTournament()) userJackpotSprite->setVisible(true);
    bringBarsBack(*this, 0.5);
}

}  // namespace slots
