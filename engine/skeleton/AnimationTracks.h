#pragma once

#include <array>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/skeleton/SkeletonData.h"

namespace engine {

// Runs animations on several tracks and reports their events and ends. Draws nothing.
class AnimationTracks {
  public:
    static constexpr int COUNT = 8;

    struct Entry {
        std::string name;
        const SkeletonData::Animation* animation = nullptr;  // null: missing
        bool loop = false;
        double time = 0;
        std::size_t nextEvent = 0;
        bool ended = false;  // the end of the animation has been reported or skipped

        double duration() const { return animation ? animation->duration : 0; }
        void seek(double moment);  // doesn't raise the events before that time
    };
    using Listener = std::function<void(int track, const std::string& name)>;

    std::function<bool()> callbacksDisabled;  // whether listeners must not be called any more
    Listener onEnd;
    Listener onEvent;

    void set(int track, Entry entry);
    void queue(int track, Entry entry);
    void clear(int track);
    void step(double dt);
    void advance(double seconds);

    // Returns the entries that shape the skeleton, weakest first: ended ones in the order of their ends, then
    // running ones by track.
    std::vector<const Entry*> entriesByPriority() const;
    const Entry* current(int track) const { return valid(track) ? tracks_[track].entry.get() : nullptr; }

  private:
    using EntryRef = std::shared_ptr<Entry>;
    struct Track {
        EntryRef entry;
        std::vector<EntryRef> queue;
        unsigned finishOrder = 0;  // order of the ends on all tracks
    };

    static bool valid(int track) { return track >= 0 && track < COUNT; }
    bool isCurrent(int track, const EntryRef& entry) const {
        return tracks_[track].entry == entry && !callbacksDisabled();
    }
    void stepTrack(int track, double dt);
    bool raiseEvents(int track, const EntryRef& entry, double until);
    void raiseEnd(int track, const EntryRef& entry);

    std::array<Track, COUNT> tracks_;
    unsigned finishedCount_ = 0;
};

}  // namespace engine
