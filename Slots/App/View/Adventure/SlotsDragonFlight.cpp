#include "Slots/App/View/Adventure/SlotsDragonFlight.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace slots {
namespace {

constexpr int RING_COUNT = 13;
constexpr float RING_SPACING = 34;  // points between two segments
constexpr float THINNING_PER_RING = 0.052F;
constexpr float DRAGON_LENGTH = RING_SPACING * (RING_COUNT + 3);
constexpr float FLAME_OFFSET = 110;
constexpr Point SHADOW_OFFSET{16, -34};
constexpr Color FIRELIGHT{255, 190, 90}, ICELIGHT{90, 200, 255};
constexpr int FLAMES_Z = -1, LIGHT_Z = -2, SHADOW_Z = -3;
constexpr float LIGHT_SCALE = 3;

float distance(Point from, Point to) {
    return std::hypot(to.x - from.x, to.y - from.y);
}

float heading(Point direction) {
    return std::atan2(direction.x, direction.y) * 180 / std::numbers::pi_v<float>;
}

}  // namespace

void SlotsDragonFlight::init() {
    addPart("tail", RING_SPACING * (RING_COUNT + 0.2F), 0.66F);
    for (int ring = RING_COUNT; ring > 0; --ring) {
        const float thickness = 1.2F - THINNING_PER_RING * static_cast<float>(ring);
        if (ring == 9) addPart("wings", RING_SPACING * 9, 0.45F);
        if (ring == 3) addPart("wings", RING_SPACING * 3, 1);
        addPart("ring", RING_SPACING * static_cast<float>(ring) * (1.1F - 0.012F * static_cast<float>(ring)),
                thickness);
    }
    addPart("head", 0, 0.86F);

    currentScale_ = waypoints_.front().size;
    const Point start = waypoints_.front().headPosition;
    // Extends the path backwards from its start, as the whole body lies behind the head.
    const Point direction = interpolate(0.05).headPosition - start;
    const float step = std::max(distance({}, direction), 1.0F);
    trail_ = {start, start - direction * (DRAGON_LENGTH / step)};
    updateParts();
    scheduleUpdate();
}

void SlotsDragonFlight::addPart(const std::string& name, float behind, float scale) {
    const std::string picture = "flight_" + style_ + "_" + name + ".png";
    const auto shadow = add(create<Sprite>(picture), SHADOW_Z);
    shadow->setColor(BLACK);
    shadow->setOpacity(90);
    // Adds a light that keeps the dragon visible over dark reels.
    const auto light = add(create<Sprite>("flight_light.png"), LIGHT_Z);
    light->setBlend(Blend::Add);
    light->setOpacity(190);
    light->setColor(style_ == "fire" ? FIRELIGHT : ICELIGHT);
    parts_.push_back({add(create<Sprite>(picture)), shadow, light, behind, scale});
}

void SlotsDragonFlight::breatheFire(double from, double to) {
    nextFlame_ = from;
    flamesEndTime_ = to;
}

void SlotsDragonFlight::update(double dt) {
    time_ += dt;
    if (time_ >= waypoints_.back().arrivalTime) return remove();
    const Waypoint now = interpolate(time_);
    currentScale_ = now.size;
    trail_.push_front(now.headPosition);
    updateParts();
    for (; nextFlame_ < std::min(time_, flamesEndTime_); nextFlame_ += 0.022) addFlame();
}

// Returns position and size at a time, on a smooth curve through all waypoints.
SlotsDragonFlight::Waypoint SlotsDragonFlight::interpolate(double time) const {
    const auto next =
        std::ranges::find_if(waypoints_, [&](const Waypoint& stop) { return stop.arrivalTime > time; });
    if (next == waypoints_.end()) return waypoints_.back();
    const auto to = std::max(next, waypoints_.begin() + 1);
    const auto from = to - 1;
    const auto speed = [&](auto stop) {
        const auto before = stop == waypoints_.begin() ? stop : stop - 1;
        const auto after = stop + 1 == waypoints_.end() ? stop : stop + 1;
        return (after->headPosition - before->headPosition) *
               static_cast<float>(1 / (after->arrivalTime - before->arrivalTime));
    };
    const auto seconds = static_cast<float>(to->arrivalTime - from->arrivalTime);
    const float t = static_cast<float>(time - from->arrivalTime) / seconds;
    const float t2 = t * t, t3 = t2 * t;
    const float arrived = 3 * t2 - 2 * t3;
    return {time,
            from->headPosition * (1 - arrived) + to->headPosition * arrived +
                speed(from) * ((t3 - 2 * t2 + t) * seconds) + speed(to) * ((t3 - t2) * seconds),
            from->size + (to->size - from->size) * arrived};
}

Point SlotsDragonFlight::trailPosition(float behind) const {
    for (std::size_t i = 1; i < trail_.size(); ++i) {
        const float step = distance(trail_[i - 1], trail_[i]);
        if (behind <= step && step > 0) return trail_[i - 1] + (trail_[i] - trail_[i - 1]) * (behind / step);
        behind -= step;
    }
    return trail_.back();
}

void SlotsDragonFlight::updateParts() {
    const auto beat = static_cast<float>(0.86 + 0.2 * std::sin(time_ * 17));
    for (const Part& part : parts_) {
        const float behind = part.distanceFromHead * currentScale_, half = RING_SPACING / 2 * currentScale_;
        const Point place = trailPosition(behind);
        const float turned =
            heading(trailPosition(std::max(behind - half, 0.0F)) - trailPosition(behind + half));
        const bool isWing = part.body->picture().ends_with("wings.png");
        for (const auto& [picture, offset] :
             {std::pair{part.body, Point{}}, std::pair{part.shadow, SHADOW_OFFSET}}) {
            picture->setPosition(place + offset * currentScale_);
            picture->setRotation(turned);
            picture->setScale(part.scale * currentScale_ * (isWing ? beat : 1), part.scale * currentScale_);
        }
        part.light->setPosition(place);
        part.light->setScale(LIGHT_SCALE * part.scale * currentScale_);
    }
}

void SlotsDragonFlight::addFlame() {
    constexpr double FLAME_SECONDS = 0.34;
    const float turned =
        heading(head() - trailPosition(RING_SPACING * currentScale_)) + Engine::get().random().whole(-16, 16);
    const float angle = turned * std::numbers::pi_v<float> / 180;
    const Point ahead{std::sin(angle), std::cos(angle)};
    const auto flame = add(create<Sprite>("flight_" + style_ + "_breath.png"), FLAMES_Z);
    flame->setPosition(head() + ahead * (FLAME_OFFSET * currentScale_));
    flame->setRotation(turned);
    flame->setScale(currentScale_ * 0.8F);
    flame->run(act::moveBy(FLAME_SECONDS, ahead * 240.0F, Ease::out()));
    flame->run(act::scaleTo(FLAME_SECONDS, currentScale_ * 2.8F));
    flame->run(act::sequence(
        {act::delay(FLAME_SECONDS * 0.6), act::fadeOut(FLAME_SECONDS * 0.4), act::removeSelf()}));
}

}  // namespace slots
