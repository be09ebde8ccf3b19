/*
 * Runs the machine's screen: the entry scene, the sand that falls over the reels, and the shake
 * and zoom that the bonus pages use. The entry is a timetable of delayed calls. It starts from the
 * offsets set in prepareToEnterRoom and ends its workflow step when the last symbol has landed.
 * Shakes and moves are actions on shared nodes, so stopping them also means putting the node back
 * in its place. zoomInto and resetGameView form a pair, linked by darkness_.
 */
#include "Slots/App/View/Farm/Egypt/SlotsEgyptGameView.h"

#include <utility>

#include "Common/Widget/ShakeForever.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowEnterRoomAnimation.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBarAnimations.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Effect/OneShotSkeleton.h"
#include "Slots/App/View/Public/SlotsRoomJackpotSprite.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

const bool registered = GameViews::all().add<SlotsEgyptGameView>("SlotsEgyptGameView");

constexpr double SAND_INTERVAL_SECONDS = 15;
// Position of the first stream of falling sand, less one reel; relative to tableLineBg.
constexpr float FIRST_SAND_X = -380;
// Z-order of the sand: in front of the reels, behind pages within their frame.
constexpr int ABOVE_REELS_Z = SlotsWidgetZIndex::GambleGameBg - 1;
constexpr float ZOOM_SCALE = 10;
constexpr int ZOOM_ACTION = 1;  // action tag

// The callback keeps only the pointer, so the name must outlive the delay, as a string literal
// does.
std::function<void()> soundCallback(const char* name) {
    return [name] { playSound(name); };
}

}  // namespace

// ---- the screen ------------------------------------------------------------------------------------------

void SlotsEgyptGameView::loadTable() {
    SlotsEasyBonusGameView::loadTable();
    loadSand();
}

// ---- falling sand ----------------------------------------------------------------------------------------

void SlotsEgyptGameView::loadSand() {
    // The width is added before each stream is placed, so the first one stands one reel to the
    // right of FIRST_SAND_X. With reels 150 wide, the offsets are -230, -80, 70 and 220.
    float x = tableLineBg->position().x + FIRST_SAND_X;
    for (auto& stream : sandEffectList_) {
        x += config().elementWidth;
        stream = tableLayer->add(create<Skeleton>(machineResource("Spine/loading")), ABOVE_REELS_Z);
        stream->setPosition(x, tableLineBg->position().y);
        stream->play("animation7");
        // Hidden until addSandEffect runs, which the workflow sorts just after the entry to the
        // room.
        stream->setVisible(false);
    }
    workflow.addHandlerFlow({.name = "dropSand", .sort = SlotsWorkflowSort::EnterRoom + 1},
                            [this] { addSandEffect(); });
}

void SlotsEgyptGameView::addSandEffect() {
    // A room entered with free spins left starts without sand, the same state that
    // SlotsEgyptFeatureEffect sets. The timer below runs all the same, as restartSand doesn't
    // depend on visibility.
    showSand(state().freeSpinCount() <= 0);
    run(act::forever(act::sequence({act::delay(SAND_INTERVAL_SECONDS), act::call([this] {
                                        for (const auto& stream : sandEffectList_) restartSand(*stream);
                                    })})));
}

// Restarts a stream of sand with a random delay and start, so that the streams don't look alike.
void SlotsEgyptGameView::restartSand(Skeleton& stream) {
    Random& random = Engine::get().random();
    // Dividing by 10.0 rather than 10 keeps the fractions. The delay is at most 5 seconds, so a
    // restart is done well before the next round, 15 seconds after this one.
    stream.after(random.whole(1, 50) / 10.0, [&stream, &random] {
        stream.play("animation7");
        stream.advance(random.whole(0, 3) / 10.0);
    });
}

void SlotsEgyptGameView::showSand(bool isShow) {
    for (const auto& stream : sandEffectList_) stream->setVisible(isShow);
}

// ---- entry -----------------------------------------------------------------------------------------------

void SlotsEgyptGameView::prepareToEnterRoom() {
    const Point screenHeight{0, screenSize().height};
    // The table waits one screen height too low and the symbols one too high. showPalace and
    // dropSymbols later move them by exactly that height, so a change here needs the same change
    // there.
    tableLayer->setPosition(screenSize().center() - screenHeight);
    spinItemsView->placeAllItems(screenHeight);
    spinItemsView->showAllItems(false);
    hideBars(*this);
}

void SlotsEgyptGameView::showEnterRoomAnimation(const Ref<SlotsFlowEnterRoomAnimation>& step) {
    bg->run(shakeForever({5, 5}, 0.1));
    soundCallback("SlotsAudio_opening")();
    after(2.5, [this] {
        playOneShotSkeleton(*this, machineResource("Spine/loading"), screenSize().center() + Point{380, -50},
                            SlotsWidgetZIndex::AlertWidget);
    });
    after(3.3, [this] { showPalace(); });
    after(3.5, soundCallback("SlotsAudio_palace_rising"));
    // The palace starts to rise at 3.3 seconds and takes 2.5, so it arrives at 5.8. An earlier
    // call would cut the rise short, as shakeTable first stops the table's actions.
    after(5.8, [this] { shakeTable(); });
    after(6, [this] { slideBarsIn(*this, 0.5, Ease::elasticOut()); });
    after(6.5, [this] { jackpotNode->showEnterRoomAnimation(); });
    after(7.5, soundCallback("SlotsAudio_items_drop"));
    after(7.7, [this, step] { dropSymbols(step); });
    after(8.5, [this] {
        stopTableShake();
        // The shake of the background has no end of its own and can stop at an offset, so the
        // picture is centred again.
        bg->stopActions();
        bg->setPosition(screenSize().center());
    });
}

void SlotsEgyptGameView::showPalace() {
    tableLayer->run(shakeForever({5, 5}, 0.1));
    tableLayer->run(act::moveBy(2.5, {0, screenSize().height}));
}

void SlotsEgyptGameView::dropSymbols(const Ref<SlotsFlowEnterRoomAnimation>& step) {
    spinItemsView->showAllItems(true);
    const std::string dust = machineResource("Spine/sand");
    const bool hasDust = Engine::get().files().exists(dust + ".json");
    // The symbol in the last column, row 1, marks the end of the entry. The callback compares
    // addresses to find it, and only its landing ends the flow step.
    const auto* last = spinItemsView->item({spinItemsView->tableColumnCount, 1}).get();
    spinItemsView->dropAllItems(-screenSize().height, [=, this](SlotsItemSprite& symbol) {
        if (hasDust)
            playOneShotSkeleton(symbol, dust, {symbol.size().width / 2, 0}, SlotsWidgetZIndex::AlertWidget);
        if (&symbol == last) after(0.2, [step] { step->endFlow(); });  // lets the symbol finish bouncing
    });
}

// ---- screen effects of the bonus pages -------------------------------------------------------------------

void SlotsEgyptGameView::shakeTable() {
    // Stopping first keeps a second call from adding another shake on top, and starts the new one
    // from the table's proper place.
    stopTableShake();
    tableLayer->run(shakeForever({3, 3}, 0.07));
}

void SlotsEgyptGameView::stopTableShake() {
    tableLayer->stopActions();
    tableLayer->setPosition(tablePosition());
}

void SlotsEgyptGameView::zoomInto(float partOfWidth, double seconds) {
    // Makes the point the centre of the scaling. The new position keeps the picture in place.
    setAnchor(partOfWidth, 0.5F);
    // With partOfWidth 0.25 on a screen 1000 wide, the anchor and the position both go from 500 to
    // 250, so nothing shifts while the scale is 1.
    setPosition(screenSize().width * partOfWidth, screenSize().height / 2);
    darkness_ = add(create<Panel>(screenSize(), BLACK), SlotsWidgetZIndex::SmallEffect);
    darkness_->setOpacity(0);
    // The times are fixed at 1 + 2.2 = 3.2 seconds and don't follow `seconds`.
    darkness_->run(act::sequence({act::delay(1), act::fadeIn(2.2, Ease::in(2))}));
    // The tag lets resetGameView stop the scaling alone. Stopping every action of the view would
    // also end the sand timer that addSandEffect runs on the same node.
    run(act::scaleTo(seconds, ZOOM_SCALE, Ease::in(7)), ZOOM_ACTION);
    shakeTable();
}

void SlotsEgyptGameView::resetGameView() {
    // Taking the panel out of the field makes a call without a zoom, or a second call, return at
    // once.
    const auto darkness = std::exchange(darkness_, nullptr);
    if (!darkness) return;
    darkness->setOpacity(255);  // black until the game behind the door is shown
    darkness->remove();
    stopActions(ZOOM_ACTION);
    setScale(1);
    setAnchor(0.5F, 0.5F);
    setPosition(screenSize().center());
    stopTableShake();
}

}  // namespace slots
