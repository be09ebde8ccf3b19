#include "Slots/App/View/Effect/SlotsGiftFlights.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/Effect/OneShotSkeleton.h"
#include "Slots/App/View/Public/SlotsOwnPlayerView.h"
#include "Slots/App/View/Public/TopBar.h"

namespace slots {
namespace {

// Returns the middle of a cell in the third row from the bottom, in a random one of the first five columns.
Point giftStartPosition(const SlotsBaseGameView& view) {
    const SlotsMachineConfig& machine = config();
    const auto column = static_cast<float>(Engine::get().random().whole(1, 5) - 1);
    const Point inReels{column * machine.columnPitch() + 5 + machine.elementWidth / 2,
                        2 * machine.rowPitch() + 5 + machine.elementHeight / 2};
    return view.lineView->toWorld(view.lineView->basePosition + inReels);
}

void playOnce(SlotsBaseGameView& view, Point place, const char* path) {
    playOneShotSkeleton(view, path, place, SlotsWidgetZIndex::AboveAll);
}

}  // namespace

void SlotsGiftFlights::receiveFestivalGift(SlotsBaseGameView& view) {
    const Point target = view.topBar->getGiftBtnPosition().value_or(Point{});
    const SlotsMachineConfig& machine = config();
    const Point start = giftStartPosition(view);
    const Size screen = screenSize();

    const auto gift =
        view.add(create<Sprite>("Slots/SlotsCommon/Slots_festivalGift.png"), SlotsWidgetZIndex::TopBar + 1);
    gift->setPosition(start);
    gift->setScale(0.5F);
    gift->setOpacity(0);
    gift->setCascadeOpacity(true);
    const auto halo = gift->add(create<Sprite>("Slots/SlotsCommon/Slots_festivalGift_light.png"), -1);
    halo->setPosition(gift->size().center());
    halo->setVisible(false);
    halo->run(act::forever(act::rotateBy(0.1, 15)));
    playSound("SlotsAudio_festivalGift");

    const Point drop{0, -(machine.elementHeight * static_cast<float>(machine.tableRowCount - 1) + 20)};
    const Point bend{start.x, screen.height * 2 / 3};
    gift->run(act::sequence(
        {act::fadeIn(0.2),
         act::together(
             {act::moveBy(0.4, drop, Ease::sineIn()), act::scaleTo(0.4, 0.5F, 0.25F, Ease::sineIn())}),
         act::onNode(halo, act::show()),
         act::together({act::scaleTo(0.7, 1.6F, Ease::sineOut()),
                        act::bezierTo(0.7, bend, bend, screen.center(), Ease::sineOut())}),
         act::together({act::scaleTo(1, 0.2F, Ease::in()), act::moveTo(1, target, Ease::expoIn())}),
         act::call([&view] { view.topBar->addGift(); }), act::removeSelf()}));
}

void SlotsGiftFlights::receiveLuckyStar(SlotsBaseGameView& view) {
    if (!view.ownPlayer) return;
    const Point target = view.ownPlayer->worldPosition();
    const Size screen = screenSize();
    const Point bend{screen.width / 4, screen.height * 2 / 3};

    const auto star =
        view.add(create<Skeleton>("Hall/HallRes/spine/luckyStarInGame"), SlotsWidgetZIndex::AboveAll);
    star->setName("luckyStar");
    star->setPosition(screen.center());
    star->setTimeScale(1.5);
    star->play("animation");
    playSound("SlotsAudio_festivalGift");
    star->run(act::sequence(
        {act::delay(0.5), act::scaleTo(0.1, 1.2F, Ease::sineOut()), act::scaleTo(0.6, 0, Ease::sineIn())}));
    star->run(
        act::sequence({act::delay(0.6), act::bezierTo(0.6, bend, bend, target, Ease::sineIn()),
                       act::call([&view, target] { playOnce(view, target, "Hall/HallRes/shaxingguang"); }),
                       act::removeSelf()}));
}

}  // namespace slots
