#include "engine/scene/RepeatTapFilter.h"

#include <algorithm>

#include "engine/scene/Director.h"
#include "engine/scene/SceneUpdater.h"

namespace engine {
namespace {

constexpr double SERIES_TIMEOUT_SECONDS = 1;
constexpr double DOUBLE_TAP_SECONDS = 0.4;     // maximum time between the two taps
constexpr float MAX_TAP_DISTANCE_POINTS = 60;  // between two taps of a series

double now() {
    return Director::current()->time();
}

}  // namespace

bool RepeatTapFilter::Series::hasHiddenNode() const {
    if (hadHiddenNode || !lastNode) return hadHiddenNode;
    const auto node = lastNode->lock();
    return !node || !node->running() || !node->isVisibleInTree();
}

RepeatTapFilter::SeriesList::iterator RepeatTapFilter::findSeries(Point at) {
    constexpr double TIME_EPSILON = 1e-9;
    const double expired = now() - SERIES_TIMEOUT_SECONDS + TIME_EPSILON;
    std::erase_if(series_, [expired](const Series& series) { return series.lastTime <= expired; });
    const auto distance = [at](const Series& series) { return (at - series.lastPoint).length(); };
    const auto nearest = std::ranges::min_element(series_, {}, distance);
    return nearest != series_.end() && distance(*nearest) < MAX_TAP_DISTANCE_POINTS ? nearest : series_.end();
}

bool RepeatTapFilter::accepts(const Node& node, Point at) {
    if (!node.costly() && !node.changesPage()) return true;
    const auto series = findSeries(at);
    if (series == series_.end() || series->firstNode.lock().get() == &node) return true;
    if (!series->hasHiddenNode() && node.visibleSince() < series->startTick) return true;
    return !node.costly() && now() - series->lastTime > DOUBLE_TAP_SECONDS;
}

bool RepeatTapFilter::addPress(const Ref<Node>& node, Point at) {
    const bool isAccepted = node && accepts(*node, at);
    auto series = findSeries(at);
    if (series == series_.end()) {
        series =
            series_.insert(series, Series{.firstNode = node, .startTick = SceneUpdater::current()->tick()});
    }
    series->hadHiddenNode = series->hasHiddenNode();
    series->lastNode = node ? std::optional<Weak<Node>>(node) : std::nullopt;
    series->lastPoint = at;
    series->lastTime = now();
    return isAccepted;
}

}  // namespace engine
