#include <cmath>
#include <numbers>

#include "engine/scene/Action.h"

namespace engine {
namespace {
constexpr double PI = std::numbers::pi;

double byExpoIn(double t) {
    return t <= 0 ? 0 : std::pow(2, 10 * (t - 1));
}

double byExpoOut(double t) {
    return t >= 1 ? 1 : 1 - std::pow(2, -10 * t);
}

double byBackOut(double t) {
    constexpr double OVERSHOOT = 1.70158;
    const double back = t - 1;
    return back * back * ((OVERSHOOT + 1) * back + OVERSHOOT) + 1;
}

double byBounceOut(double t) {
    constexpr double K = 7.5625;
    const auto hop = [&](double middle, double height) { return K * (t - middle) * (t - middle) + height; };
    if (t < 1 / 2.75) return hop(0, 0);
    if (t < 2 / 2.75) return hop(1.5 / 2.75, 0.75);
    if (t < 2.5 / 2.75) return hop(2.25 / 2.75, 0.9375);
    return hop(2.625 / 2.75, 0.984375);
}
}  // namespace

double Ease::operator()(double t) const {
    if (t <= 0) return 0;
    if (t >= 1) return 1;
    switch (kind) {
        case Kind::Linear:
            return t;
        case Kind::In:
            return std::pow(t, rate);
        case Kind::Out:
            return std::pow(t, 1 / rate);
        case Kind::InOut:
            return t < 0.5 ? std::pow(2 * t, rate) / 2 : 1 - std::pow(2 - 2 * t, rate) / 2;
        case Kind::SineIn:
            return 1 - std::cos(PI * t / 2);
        case Kind::SineOut:
            return std::sin(PI * t / 2);
        case Kind::SineInOut:
            return (1 - std::cos(PI * t)) / 2;
        case Kind::ExpoIn:
            return byExpoIn(t);
        case Kind::ExpoOut:
            return byExpoOut(t);
        case Kind::ExpoInOut:
            return t < 0.5 ? byExpoIn(2 * t) / 2 : (1 + byExpoOut(2 * t - 1)) / 2;
        case Kind::ElasticOut:
            return 1 + std::pow(2, -10 * t) * std::sin((t - 0.075) * 2 * PI / 0.3);
        case Kind::BackOut:
            return byBackOut(t);
        case Kind::BounceOut:
            return byBounceOut(t);
    }
    return t;
}

}  // namespace engine
