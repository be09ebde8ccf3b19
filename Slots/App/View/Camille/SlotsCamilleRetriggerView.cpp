/*
 * Builds a banner with a text on it in the middle of an area as large as the screen, so a tap
 * anywhere closes it.
 */
#include "Slots/App/View/Camille/SlotsCamilleRetriggerView.h"

#include "Slots/App/Controller/SlotsMachineFiles.h"

namespace slots {
namespace {
constexpr double DISPLAY_SECONDS = 1.8;
constexpr float TEXT_ABOVE_MIDDLE = 30;
}  // namespace

void SlotsCamilleRetriggerView::loadUI() {
    setSize(screenSize());
    onTap([this] { closeView(); });
    after(DISPLAY_SECONDS, [this] { closeView(); });

    const auto banner = add(create<Sprite>(machineResource("Slots_featurewinner.png")));
    banner->setPosition(screenSize().center());
    banner->add(create<Sprite>("Slots_featurewinner_text.png"))
        ->setPosition(banner->size().center() + Point{0, TEXT_ABOVE_MIDDLE});
    // Grows from nothing to slightly over full size and settles; the text is a child and scales
    // along.
    banner->setScale(0);
    banner->run(act::sequence({act::scaleTo(0.2, 1.1F), act::scaleTo(0.02, 1)}));
}

}  // namespace slots
