#include "engine/skeleton/AnimationTracks.h"

#include <algorithm>
#include <cmath>

#include "engine/base/ErrorHandler.h"

namespace engine {

namespace {

constexpr double TIME_EPSILON = 1e-9;

// Calls a listener. Takes a copy, as the listener may replace itself.
void notify(AnimationTracks::Listener listener, int track, const std::string& name) {
    if (listener) protectedCall([&] { listener(track, name); });
}

}  // namespace

void AnimationTracks::Entry::seek(double moment) {
    const double length = duration();
    time = loop && length > 0 ? std::fmod(moment, length) : std::min(moment, length);
    if (!animation) return;
    const auto& events = animation->events;
    nextEvent = static_cast<std::size_t>(
        std::ranges::count_if(events, [this](const auto& event) { return event.time <= time; }));
}

void AnimationTracks::set(int track, Entry entry) {
    if (!valid(track)) return;
    clear(track);
    // Drops animations that listeners have queued when clear() reported the end of the last one: the new
    // animation takes precedence.
    tracks_[track].queue.clear();
    tracks_[track].entry = std::make_shared<Entry>(std::move(entry));
}

void AnimationTracks::queue(int track, Entry entry) {
    if (!valid(track)) return;
    Track& t = tracks_[track];
    auto added = std::make_shared<Entry>(std::move(entry));
    if (!t.entry || (t.entry->ended && t.queue.empty())) {
        t.entry = std::move(added);
    } else {
        t.queue.push_back(std::move(added));
    }
}

void AnimationTracks::clear(int track) {
    if (!valid(track)) return;
    tracks_[track].queue.clear();
    const EntryRef old = std::move(tracks_[track].entry);
    tracks_[track].entry = nullptr;
    if (old && !old->ended) raiseEnd(track, old);
}

void AnimationTracks::advance(double seconds) {
    for (Track& track : tracks_) {
        if (track.entry && !track.entry->ended) track.entry->seek(track.entry->time + seconds);
    }
}

void AnimationTracks::step(double dt) {
    for (int track = 0; track < COUNT && !callbacksDisabled(); ++track) stepTrack(track, dt);
}

void AnimationTracks::stepTrack(int track, double dt) {
    while (tracks_[track].entry && !tracks_[track].entry->ended) {
        const EntryRef entry = tracks_[track].entry;
        const double length = entry->duration();
        const bool passEnds = entry->time + dt >= length - TIME_EPSILON;
        if (!passEnds || (entry->loop && length <= 0)) {
            entry->time += dt;
            raiseEvents(track, entry, entry->time);
            return;
        }
        dt = std::max(entry->time + dt - length, 0.0);
        entry->time = length;
        if (!raiseEvents(track, entry, length)) return;
        if (entry->loop && tracks_[track].queue.empty()) {
            entry->time = 0;
            entry->nextEvent = 0;
            continue;
        }
        tracks_[track].finishOrder = ++finishedCount_;
        raiseEnd(track, entry);
        if (!isCurrent(track, entry) || tracks_[track].queue.empty()) return;
        tracks_[track].entry = tracks_[track].queue.front();
        tracks_[track].queue.erase(tracks_[track].queue.begin());
    }
}

// Returns whether the entry is still the current one afterwards, as a handler may replace it.
bool AnimationTracks::raiseEvents(int track, const EntryRef& entry, double until) {
    if (!entry->animation) return true;
    const auto& events = entry->animation->events;
    while (entry->nextEvent < events.size() && events[entry->nextEvent].time <= until) {
        const std::string& name = events[entry->nextEvent++].name;
        notify(onEvent, track, name);
        if (!isCurrent(track, entry)) return false;
    }
    return true;
}

void AnimationTracks::raiseEnd(int track, const EntryRef& entry) {
    entry->ended = true;
    if (!callbacksDisabled()) notify(onEnd, track, entry->name);
}

std::vector<const AnimationTracks::Entry*> AnimationTracks::entriesByPriority() const {
    std::vector<const Track*> applied;
    for (const Track& track : tracks_) {
        if (track.entry && track.entry->animation) applied.push_back(&track);
    }
    std::stable_sort(applied.begin(), applied.end(), [](const Track* a, const Track* b) {
        if (a->entry->ended != b->entry->ended) return a->entry->ended;
        return a->entry->ended && a->finishOrder < b->finishOrder;
    });
    std::vector<const Entry*> entries;
    entries.reserve(applied.size());
    for (const Track* track : applied) entries.push_back(track->entry.get());
    return entries;
}

}  // namespace engine
