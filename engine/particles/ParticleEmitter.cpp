#include "engine/particles/ParticleEmitter.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

#include "engine/Engine.h"

namespace engine {
namespace {

constexpr float RADIANS = std::numbers::pi_v<float> / 180;

struct Tones {
    std::array<float, 4> channels{};

    Tones() = default;
    explicit Tones(Color color)
        : channels{static_cast<float>(color.r), static_cast<float>(color.g), static_cast<float>(color.b),
                   static_cast<float>(color.a)} {}
    Tones(Color middle, Color variance, Random& random) : Tones(middle) {
        const Tones spread(variance);
        for (std::size_t i = 0; i < 4; ++i) {
            const double value = channels[i] + spread.channels[i] * random.real(-1, 1);
            channels[i] = static_cast<float>(std::clamp(value, 0.0, 255.0));
        }
    }
    static Color mix(const Tones& from, const Tones& to, float share) {
        const auto channel = [&](std::size_t i) {
            return static_cast<std::uint8_t>(from.channels[i] + (to.channels[i] - from.channels[i]) * share);
        };
        return {channel(0), channel(1), channel(2), channel(3)};
    }
};

// Lives in the coordinates that its emitter had at its birth, so that a turned or scaled emitter turns and
// scales the whole path.
struct Particle {
    Transform birthplace;
    Point position;
    Point velocity;
    float radial = 0;
    float tangential = 0;
    float age = 0;
    float life = 0;
    float startSize = 0;
    float endSize = 0;
    float startSpin = 0;
    float endSpin = 0;
    Tones startColor;
    Tones endColor;
};

float pick(const Spread& spread, Random& random) {
    return static_cast<float>(spread.value + spread.variance * random.real(-1, 1));
}

}  // namespace

struct ParticleEmitter::Swarm {
    ParticleSettings settings;
    std::shared_ptr<const Frame> picture;
    std::vector<Particle> particles;
    bool active = true;
    double elapsed = 0;
    double due = 0;       // particles to be born, with the fraction
    Transform lastPlace;  // of the emitter, a tick ago

    void giveBirth(const Transform& place);
    void move(Particle& particle, float dt) const;
};

void ParticleEmitter::Swarm::giveBirth(const Transform& place) {
    Random& random = Engine::get().random();
    const ParticleSettings& s = settings;
    Particle p;
    p.birthplace = place;
    p.life = pick(s.life, random);
    if (p.life <= 0) return;
    p.position = {pick(s.positionX, random), pick(s.positionY, random)};
    const float angle = pick(s.angle, random) * RADIANS;
    p.velocity = Point{std::cos(angle), std::sin(angle)} * pick(s.speed, random);
    p.radial = pick(s.radial, random);
    p.tangential = pick(s.tangential, random);
    p.startSize = std::max(pick(s.startSize, random), 0.0F);
    p.endSize = s.endSize.value < 0 ? p.startSize : std::max(pick(s.endSize, random), 0.0F);
    p.startSpin = pick(s.startSpin, random);
    p.endSpin = pick(s.endSpin, random);
    p.startColor = Tones(s.startColor, s.startColorVar, random);
    p.endColor = Tones(s.endColor);
    particles.push_back(p);
}

void ParticleEmitter::Swarm::move(Particle& p, float dt) const {
    Point pull{static_cast<float>(settings.gravityX), static_cast<float>(settings.gravityY)};
    const float distance = p.position.length();
    if (distance > 0 && (p.radial != 0 || p.tangential != 0)) {
        const Point outward = p.position * (1 / distance);
        pull = pull + outward * p.radial + Point{-outward.y, outward.x} * p.tangential;
    }
    p.velocity = p.velocity + pull * dt;
    p.position = p.position + p.velocity * dt;
    p.age += dt;
}

ParticleEmitter::ParticleEmitter(const std::string& path) : ParticleEmitter(ParticleSettings::load(path)) {}

ParticleEmitter::ParticleEmitter(ParticleSettings settings) : swarm_(std::make_unique<Swarm>()) {
    swarm_->picture = Engine::get().pictures().find(settings.picture);
    swarm_->settings = std::move(settings);
    setAnimated(true);
}

ParticleEmitter::~ParticleEmitter() = default;

void ParticleEmitter::onEnter() {
    Node::onEnter();
    swarm_->lastPlace = worldTransform();
}

void ParticleEmitter::start() {
    swarm_->active = true;
    swarm_->elapsed = 0;
    swarm_->due = 0;
    swarm_->lastPlace = worldTransform();
}

void ParticleEmitter::stop() {
    swarm_->active = false;
}

int ParticleEmitter::alive() const {
    return static_cast<int>(swarm_->particles.size());
}

ParticleSettings& ParticleEmitter::settings() {
    return swarm_->settings;
}

void ParticleEmitter::setPicture(const std::string& picture) {
    if (auto frame = Engine::get().pictures().find(picture)) swarm_->picture = std::move(frame);
}

void ParticleEmitter::animate(double dt) {
    Swarm& swarm = *swarm_;
    for (Particle& particle : swarm.particles) swarm.move(particle, static_cast<float>(dt));
    std::erase_if(swarm.particles, [](const Particle& p) { return p.age >= p.life; });

    const Transform place = worldTransform();
    if (swarm.active) {
        swarm.due += swarm.settings.rate * dt;
        const double whole = std::floor(swarm.due);
        swarm.due -= whole;
        const int births = static_cast<int>(std::clamp<double>(whole, 0, swarm.settings.total));
        for (int i = 0; i < births && alive() < swarm.settings.total; ++i) {
            // A fast emitter leaves an even trail, not a heap for every tick.
            const float share = static_cast<float>(i + 1) / static_cast<float>(births);
            Transform birthplace = place;
            birthplace.tx = swarm.lastPlace.tx + (place.tx - swarm.lastPlace.tx) * share;
            birthplace.ty = swarm.lastPlace.ty + (place.ty - swarm.lastPlace.ty) * share;
            swarm.giveBirth(birthplace);
        }
        swarm.elapsed += dt;
        if (swarm.settings.duration >= 0 && swarm.elapsed >= swarm.settings.duration) swarm.active = false;
    }
    swarm.lastPlace = place;
}

void ParticleEmitter::draw(Canvas& canvas) {
    const Swarm& swarm = *swarm_;
    if (!swarm.picture) return;
    const Transform here = canvas.transform();
    const float shape = swarm.picture->size.height / std::max(swarm.picture->size.width, 0.01F);
    canvas.setBlend(swarm.settings.blend);
    canvas.setTransform({});
    for (const Particle& p : swarm.particles) {
        const float share = p.age / p.life;
        const float half = (p.startSize + (p.endSize - p.startSize) * share) / 2;
        if (half <= 0) continue;
        const float turn = -(p.startSpin + (p.endSpin - p.startSpin) * share) * RADIANS;
        const Point right = Point{std::cos(turn), std::sin(turn)} * half;
        const Point up = Point{-right.y, right.x} * shape;
        const Transform& place = swarm.settings.follow ? here : p.birthplace;
        const Point corners[4] = {place.apply(p.position - right - up), place.apply(p.position + right - up),
                                  place.apply(p.position + right + up), place.apply(p.position - right + up)};
        const Color color = Tones::mix(p.startColor, p.endColor, share);
        const Color colors[4] = {color, color, color, color};
        canvas.quad(*swarm.picture, corners, colors);
    }
    canvas.setTransform(here);
}

}  // namespace engine
