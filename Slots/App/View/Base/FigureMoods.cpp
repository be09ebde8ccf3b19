/*
 * Plays calm, joyful, tense or absent animations on skeletons, one track per figure. Absence is
 * shared state: it lasts while some FiguresAway is alive, which app().figuresAway observes without
 * owning it. Both the start and the end of an absence post a message, and feel() hands such a
 * message to playMood() for the tracks that have a "joy" animation.
 */
#include "Slots/App/View/Base/FigureMoods.h"

#include <array>

#include "Slots/App/AppContext.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {
const std::array<std::string, 8> TRACKS{"0", "1", "2", "3", "4", "5", "6", "7"};
}  // namespace

Ref<FiguresAway> FiguresAway::hold() {
    Ref<FiguresAway> held = app().figuresAway.lock();
    if (held) return held;
    app().figuresAway = held = std::make_shared<FiguresAway>();
    // Posted after figuresAway is set, so that a playMood() run in response already sees the
    // absence.
    post(SlotsMoodMessage{});
    return held;
}

// They come back with a leap.
FiguresAway::~FiguresAway() {
    // The last owner has gone by now, so figuresAway counts as expired and playMood() can show the
    // joy.
    post(SlotsMoodMessage{SlotsMoodMessage::Mood::Glad});
}

void beginLife(Skeleton& scenery) {
    constexpr double CHANGE_OF_MOOD = 0.12;
    for (const std::string& track : TRACKS) {
        if (scenery.hasAnimation(track)) scenery.set(std::stoi(track), track, true);
    }
    feel(scenery, {});
    scenery.setBlendTime(CHANGE_OF_MOOD);
}

void feel(Skeleton& scenery, const SlotsMoodMessage& message) {
    for (const std::string& track : TRACKS) {
        if (scenery.hasAnimation(track + "joy")) playMood(scenery, std::stoi(track), track, message);
    }
}

void playMood(Skeleton& figure, int track, const std::string& calm, const SlotsMoodMessage& message) {
    using Mood = SlotsMoodMessage::Mood;
    const std::string joy = calm + "joy", tense = calm + "tense", away = calm + "away";
    const bool isAway = hasApp() && !app().figuresAway.expired();
    if (!figure.hasAnimation(away)) {
        figure.setOpacity(isAway ? 0 : 255);
    } else if (isAway) {
        figure.set(track, away, true);
    } else if (message.mood == Mood::Glad) {
        figure.set(track, joy, false);
        // With times = 3, one set() and two queue() calls play the joy three times.
        for (int again = 1; again < message.times; ++again) figure.queue(track, joy, false);
        if (!calm.empty()) figure.queue(track, calm, true);
    } else if (message.mood == Mood::Tense && figure.hasAnimation(tense)) {
        // The reels' tension lasts until another message replaces it, hence the loop.
        figure.set(track, tense, true);
    } else if (figure.current(track) == tense || figure.current(track) == away) {
        figure.clear(track);
        if (!calm.empty()) figure.set(track, calm, true);
    }
}

}  // namespace slots
