#include "engine/scene/RepeatTapFilter.h"

#include <algorithm>

#include "engine/scene/SceneUpdater.h"

namespace engine {
namespace {

constexpr double SERIES_TIMEOUT_SECONDS = 1;
constexpr double DOUBLE_TAP_SECONDS = 0.4;     // maximum time between the two taps
constexpr float MAX_TAP_DISTANCE_POINTS = 60;  // between two taps of a series

unsigned currentTick() {
    return SceneUpdater::current()->tick();
}

}  // namespace

RepeatTapFilter::SeriesList::const_iterator RepeatTapFilter::findSeries(Point at) const {
    const auto distance = [at](const Series& series) { return (at - series.lastPoint).length(); };
    const auto nearest = std::ranges::min_element(series_, {}, distance);
    return nearest != series_.end() && distance(*nearest) < MAX_TAP_DISTANCE_POINTS ? nearest : series_.end();
}

bool RepeatTapFilter::accepts(const Node& node, Point at) const {
    if (!node.costly() && !node.changesPage()) return true;
    const auto series = findSeries(at);
    if (series == series_.end() || series->firstNode.lock().get() == &node) return true;
    if (std::max(node.visibleSince(), series->lastHiddenTick) < series->startTick) return true;
    return !node.costly() && SceneUpdater::current()->time() - series->lastTime > DOUBLE_TAP_SECONDS;
}

bool RepeatTapFilter::addPress(const Ref<Node>& node, Point at) {
    const bool isAccepted = node && accepts(*node, at);
    Series series;
    if (const auto before = findSeries(at); before != series_.end()) {
        series = *before;
        series_.erase(before);
    } else {
        series.firstNode = node;
        series.startTick = currentTick();
    }
    series.lastNode = node;
    series.isLastNodeShown = node != nullptr;
    series.lastPoint = at;
    series.lastTime = SceneUpdater::current()->time();
    series_.push_back(series);
    return isAccepted;
}

void RepeatTapFilter::update() {
    constexpr double TIME_EPSILON = 1e-9;
    const double expired = SceneUpdater::current()->time() - SERIES_TIMEOUT_SECONDS + TIME_EPSILON;
    std::erase_if(series_, [expired](const Series& series) { return series.lastTime <= expired; });
    for (Series& series : series_) {
        if (!series.isLastNodeShown) continue;
        const auto node = series.lastNode.lock();
        if (node && node->running() && node->isVisibleInTree()) continue;
        series.isLastNodeShown = false;
        series.lastHiddenTick = currentTick();
    }
}

}  // namespace engine
