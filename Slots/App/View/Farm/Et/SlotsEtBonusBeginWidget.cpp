/*
 * Plays the scenes of SCENES in order and calls the exit handler after the last one. Each scene is
 * a page of its own: showScene builds it and fades it in, and a tap hands it to showNextTip, which
 * fades it out before it goes on. The scene's number travels through the tap handler, so no field
 * tracks the progress.
 */
#include "Slots/App/View/Farm/Et/SlotsEtBonusBeginWidget.h"

#include <array>

#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

const bool registered = BonusBeginPages::all().add<SlotsEtBonusBeginWidget>("SlotsEtBonusBeginWidget");

struct Scene {
    const char* skeleton;
    const char* opening;
    const char* waiting;  // animation that loops until the player taps
};
// The second scene has no waiting animation of its own, so its opening repeats.
constexpr std::array SCENES{Scene{"Spine/visit", "lands", "stay"},
                            Scene{"Spine/bonusgame", "shows", "shows"}};
constexpr double FADE_SECONDS = 0.3;
constexpr float Y_OFFSET = 30;
constexpr Point TEXT_OFFSET{0, -258};

}  // namespace

void SlotsEtBonusBeginWidget::loadUI() {
    PushedWidget::loadUI();
    music = "SlotsAudio_bonus_start";
    addDimOverlay(*this, 180);
    showScene(0);
}

void SlotsEtBonusBeginWidget::showScene(std::size_t number) {
    const auto page = create<Panel>(screenSize());
    const Scene& scene = SCENES[number];
    const auto view = page->add(create<Skeleton>(machineResource(scene.skeleton)));
    view->setPosition(page->size().center() - Point{0, Y_OFFSET});
    view->play(scene.opening);
    view->queue(0, scene.waiting, true);
    // Pictures count from 1 and scenes from 0: scene 0 shows Slots_bonus_start_text_1.png. An
    // added scene needs the picture with the next number.
    const std::string text = "Slots_bonus_start_text_" + std::to_string(number + 1) + ".png";
    SlotsFreeSpinPageParts::addText(*page, text.c_str(), TEXT_OFFSET);
    page->setName("next");
    page->setCascadeOpacity(true);
    page->setOpacity(0);
    page->run(act::fadeIn(FADE_SECONDS));
    page->onTap([this, &page = *page, number] { showNextTip(page, number); });
    add(page);  // added last, so that the page waits for the pictures of all its children
}

void SlotsEtBonusBeginWidget::showNextTip(Node& page, std::size_t number) {
    // A second tap during the fade would otherwise show the next scene twice or call the handler
    // twice.
    page.setTouchEnabled(false);
    page.run(act::sequence({act::fadeOut(FADE_SECONDS), act::call([this, number] {
                                // With two scenes, number 0 gives 1 < 2 and shows scene 1; number
                                // 1 gives 2 < 2, which is false, and leaves the page through the
                                // handler.
                                if (number + 1 < SCENES.size()) {
                                    showScene(number + 1);
                                } else {
                                    handler_();
                                }
                            }),
                            act::removeSelf()}));
}

}  // namespace slots
