/*
 * Accompanies free spins with a moon that glides over the background, a light on each side of the
 * reels, and howls. changeFreeSpinBg() switches moon and lights together, while the free-spin
 * pages control the howls through freeSpinStartOpen() and freeSpinEndOpen().
 */
#include "Slots/App/View/Vampire/SlotsVampireGameView.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"

namespace slots {
namespace {

const bool registered = GameViews::all().add<SlotsVampireGameView>("SlotsVampireGameView");

constexpr const char* MOON_SOUND = "SlotsAudio_freespin_moon";
constexpr int SECOND_HOWL = 1;  // tag of the action
constexpr double MOON_MOVE_SECONDS = 1;
constexpr Point MOON_OFFSET{-300, -175};  // relative to the background's upper right corner
constexpr Point HIDDEN_MOON_OFFSET{60, 200};
constexpr float LIGHT_INSET = 6;  // overlap of the light with the reels' background

Point upperRight(const Node& picture) {
    return {picture.size().width, picture.size().height};
}

}  // namespace

void SlotsVampireGameView::loadUI() {
    SlotsTallSymbolGameView::loadUI();
    // Anchored at its left edge, a light grows to the right; a scale of -1 mirrors it around that
    // edge, so the left one grows outwards too.
    const auto addLight = [this](float x, float scaleX) {
        const auto light = tableBg->add(create<Sprite>("Slots_moon_light.png"), -1);
        light->setAnchor(0, 0.5F);
        light->setScaleX(scaleX);
        light->setPosition(x, tableBg->size().height / 2);
        return light;
    };
    imgMoonLight1_ = addLight(tableBg->size().width - LIGHT_INSET, 1);
    imgMoonLight2_ = addLight(LIGHT_INSET, -1);
    showMoonLights(false);
}

void SlotsVampireGameView::showMoonLights(bool isShow) {
    for (const auto& light : {imgMoonLight1_, imgMoonLight2_}) light->setVisible(isShow);
}

// Plays a howl when the start page of the free spins opens, and another one 10 to 17 seconds later, even if
// the free spins have started by then.
void SlotsVampireGameView::freeSpinStartOpen() {
    playSound(MOON_SOUND);
    // The remainder is 0 to 7: a draw of 23 gives 7, hence a wait of 17 seconds.
    const int seconds = 10 + Engine::get().random().whole(1, 100) % 8;
    run(act::sequence({act::delay(seconds), act::call([] { playSound(MOON_SOUND); })}), SECOND_HOWL);
}

void SlotsVampireGameView::changeFreeSpinBg(bool isFreeSpin) {
    SlotsTallSymbolGameView::changeFreeSpinBg(isFreeSpin);
    showMoonLights(isFreeSpin);
    if (isFreeSpin) {
        showMoon();
    } else {
        hideMoon();
    }
}

void SlotsVampireGameView::showMoon() {
    // The moon belongs to the background that is visible once the base class has made its change.
    // On one of 1000 by 600, it moves from (1060, 800) to (700, 425).
    imgMoon_ = visibleBackground().add(create<Sprite>(machineResource("Slots_moon.png")));
    imgMoon_->setPosition(upperRight(visibleBackground()) + HIDDEN_MOON_OFFSET);
    imgMoon_->run(act::moveTo(MOON_MOVE_SECONDS, upperRight(visibleBackground()) + MOON_OFFSET));
}

void SlotsVampireGameView::hideMoon() {
    // Needs the moon of an earlier showMoon(). The field is emptied at once, but the sprite stays
    // on its background until it has moved out and removes itself.
    std::exchange(imgMoon_, nullptr)
        ->run(act::sequence(
            {act::moveTo(MOON_MOVE_SECONDS, upperRight(visibleBackground()) + HIDDEN_MOON_OFFSET),
             act::removeSelf()}));
}

void SlotsVampireGameView::freeSpinEndOpen() {
    // Stopping the sound alone would not be enough, as a second howl that is still waiting would
    // start later.
    stopActions(SECOND_HOWL);
    stopSound(MOON_SOUND);
}

void SlotsVampireGameView::endPlay() {
    SlotsTallSymbolGameView::endPlay();
    stopSound(MOON_SOUND);
}

}  // namespace slots
