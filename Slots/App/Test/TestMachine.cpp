/*
 * Sets up the slot machine state that test scenes share through app() and gameData(), and supplies
 * a hidden machine screen for parts that need one. ensurePrepared keeps a state whose room is
 * still set.
 */
#include "Slots/App/Test/TestMachine.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "host/platform/SoundManager.h"

namespace slots::TestMachine {

namespace {

// A machine screen that never runs the steps of its queue, and doesn't change the music.
class HiddenGameView : public SlotsBaseGameView {
    void onEnter() override {
        auto& sound = host::SoundManager::sharedInstance();
        // Remembered because the base class's onEnter can start the machine's own music.
        const std::string musicBefore = sound.music();
        SlotsBaseGameView::onEnter();
        sound.setMusic(musicBefore);
    }
    void update(double) override {}
};

}  // namespace

void prepare(const Ref<SlotsBaseStateManager>& state, const std::string& room) {
    gameData().init();
    // The old state is cleaned up while app() still refers to it; the new one takes its place
    // afterwards.
    if (app().stateManager) app().stateManager->cleanup();
    app().stateManager = state;
    state->setSlotsMachineConfig(room);
    state->restoreUserHabit();
}

void ensurePrepared() {
    if (!app().stateManager || app().stateManager->roomName().empty())
        prepare(create<SlotsBaseStateManager>());
}

Ref<SlotsBaseGameView> addHiddenGameView(Node& scene) {
    ensurePrepared();
    const auto screen = scene.add(create<HiddenGameView>(), -1);
    for (const auto& part : screen->children()) part->setVisible(false);
    return screen;
}

}  // namespace slots::TestMachine
