#include "Slots/App/View/Adventure/SlotsDragonFlight.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace slots {
namespace {

constexpr int RINGS = 13;
constexpr float RING = 34;  // from one to the next
constexpr float SLIMMER = 0.052F;
constexpr float LENGTH = RING * (RINGS + 3);
constexpr float SNOUT = 110;
constexpr Point SHADOW{16, -34};
constexpr Color FIRELIGHT{255, 190, 90}, ICELIGHT{90, 200, 255};
constexpr int FLAMES_Z = -1, LIGHT_Z = -2, SHADOW_Z = -3;
constexpr float LIGHT = 3;

float distance(Point from, Point to) {
    return std::hypot(to.x - from.x, to.y - from.y);
}

float heading(Point way) {
    return std::atan2(way.x, way.y) * 180 / std::numbers::pi_v<float>;
}

}  // namespace

void SlotsDragonFlight::init() {
    addPart("tail", RING * (RINGS + 0.2F), 0.66F);
    for (int ring = RINGS; ring > 0; --ring) {
        const float thickness = 1.2F - SLIMMER * static_cast<float>(ring);
        if (ring == 9) addPart("wings", RING * 9, 0.45F);
        if (ring == 3) addPart("wings", RING * 3, 1);
        addPart("ring", RING * static_cast<float>(ring) * (1.1F - 0.012F * static_cast<float>(ring)),
                thickness);
    }
    addPart("head", 0, 0.86F);

    size_ = way_.front().size;
    const Point start = way_.front().place;
    const Point first = at(0.05).place - start;
    const float step = std::max(distance({}, first), 1.0F);
    trail_ = {start, start - first * (LENGTH / step)};
    placeParts();
    scheduleUpdate();
}

void SlotsDragonFlight::addPart(const std::string& name, float behind, float scale) {
    const std::string picture = "flight_" + look_ + "_" + name + ".png";
    const auto shadow = add(create<Sprite>(picture), SHADOW_Z);
    shadow->setColor(BLACK);
    shadow->setOpacity(90);
    // his own light: he stands out from the darkest reels
    const auto light = add(create<Sprite>("flight_light.png"), LIGHT_Z);
    light->setBlend(Blend::Add);
    light->setOpacity(190);
    light->setColor(look_ == "fire" ? FIRELIGHT : ICELIGHT);
    parts_.push_back({add(create<Sprite>(picture)), shadow, light, behind, scale});
}

void SlotsDragonFlight::breathe(double from, double to) {
    nextFlame_ = from;
    breathTo_ = to;
}

void SlotsDragonFlight::update(double dt) {
    time_ += dt;
    if (time_ >= way_.back().at) return remove();
    const Stop now = at(time_);
    size_ = now.size;
    trail_.push_front(now.place);
    placeParts();
    for (; nextFlame_ < std::min(time_, breathTo_); nextFlame_ += 0.022) addFlame();
}

// A smooth line through all stops.
SlotsDragonFlight::Stop SlotsDragonFlight::at(double time) const {
    const auto next = std::ranges::find_if(way_, [&](const Stop& stop) { return stop.at > time; });
    if (next == way_.end()) return way_.back();
    const auto to = std::max(next, way_.begin() + 1);
    const auto from = to - 1;
    const auto speed = [&](auto stop) {
        const auto before = stop == way_.begin() ? stop : stop - 1;
        const auto after = stop + 1 == way_.end() ? stop : stop + 1;
        return (after->place - before->place) * static_cast<float>(1 / (after->at - before->at));
    };
    const auto seconds = static_cast<float>(to->at - from->at);
    const float t = static_cast<float>(time - from->at) / seconds;
    const float t2 = t * t, t3 = t2 * t;
    const float arrived = 3 * t2 - 2 * t3;
    return {time,
            from->place * (1 - arrived) + to->place * arrived + speed(from) * ((t3 - 2 * t2 + t) * seconds) +
                speed(to) * ((t3 - t2) * seconds),
            from->size + (to->size - from->size) * arrived};
}

Point SlotsDragonFlight::onTrail(float behind) const {
    for (std::size_t i = 1; i < trail_.size(); ++i) {
        const float step = distance(trail_[i - 1], trail_[i]);
        if (behind <= step && step > 0) return trail_[i - 1] + (trail_[i] - trail_[i - 1]) * (behind / step);
        behind -= step;
    }
    return trail_.back();
}

void SlotsDragonFlight::placeParts() {
    const auto beat = static_cast<float>(0.86 + 0.2 * std::sin(time_ * 17));
    for (const Part& part : parts_) {
        const float behind = part.behind * size_, half = RING / 2 * size_;
        const Point place = onTrail(behind);
        const float turned = heading(onTrail(std::max(behind - half, 0.0F)) - onTrail(behind + half));
        const bool isWing = part.body->picture().ends_with("wings.png");
        for (const auto& [picture, offset] :
             {std::pair{part.body, Point{}}, std::pair{part.shadow, SHADOW}}) {
            picture->setPosition(place + offset * size_);
            picture->setRotation(turned);
            picture->setScale(part.scale * size_ * (isWing ? beat : 1), part.scale * size_);
        }
        part.light->setPosition(place);
        part.light->setScale(LIGHT * part.scale * size_);
    }
}

void SlotsDragonFlight::addFlame() {
    constexpr double LASTS = 0.34;
    const float turned = heading(head() - onTrail(RING * size_)) + Engine::get().random().whole(-16, 16);
    const float angle = turned * std::numbers::pi_v<float> / 180;
    const Point ahead{std::sin(angle), std::cos(angle)};
    const auto flame = add(create<Sprite>("flight_" + look_ + "_breath.png"), FLAMES_Z);
    flame->setPosition(head() + ahead * (SNOUT * size_));
    flame->setRotation(turned);
    flame->setScale(size_ * 0.8F);
    flame->run(act::moveBy(LASTS, ahead * 240.0F, Ease::out()));
    flame->run(act::scaleTo(LASTS, size_ * 2.8F));
    flame->run(act::sequence({act::delay(LASTS * 0.6), act::fadeOut(LASTS * 0.4), act::removeSelf()}));
}

}  // namespace slots
