#include "engine/scene/RepeatTapFilter.h"

#include <algorithm>

#include "engine/scene/SceneUpdater.h"

namespace engine {
namespace {

constexpr double REST = 1;          // second
constexpr double SECOND_TAP = 0.4;  // follows its first one at most so long after
constexpr float REACH = 60;         // points from tap to tap

unsigned now() {
    return Stage::current()->tick();
}

}  // namespace

TappingFinger::Places::const_iterator TappingFinger::tappedOn(Point at) const {
    const auto distance = [at](const Place& place) { return (at - place.at).length(); };
    const auto nearest = std::ranges::min_element(places_, {}, distance);
    return nearest != places_.end() && distance(*nearest) < REACH ? nearest : places_.end();
}

bool TappingFinger::means(const Node& node, Point at) const {
    if (!node.costly() && !node.leadsAway()) return true;
    const auto place = tappedOn(at);
    if (place == places_.end() || place->first.lock().get() == &node) return true;
    if (std::max(node.inSightSince(), place->laidBare) < place->began) return true;
    return !node.costly() && Stage::current()->time() - place->pressed > SECOND_TAP;
}

bool TappingFinger::press(const Ref<Node>& node, Point at) {
    const bool isMeant = node && means(*node, at);
    Place place;
    if (const auto before = tappedOn(at); before != places_.end()) {
        place = *before;
        places_.erase(before);
    } else {
        place.first = node;
        place.began = now();
    }
    place.last = node;
    place.watches = node != nullptr;
    place.at = at;
    place.pressed = Stage::current()->time();
    places_.push_back(place);
    return isMeant;
}

void TappingFinger::watch() {
    constexpr double ROUNDING = 1e-9;
    const double rested = Stage::current()->time() - REST + ROUNDING;
    std::erase_if(places_, [rested](const Place& place) { return place.pressed <= rested; });
    for (Place& place : places_) {
        if (!place.watches) continue;
        const auto node = place.last.lock();
        if (node && node->running() && node->shown()) continue;
        place.watches = false;
        place.laidBare = now();
    }
}

}  // namespace engine
