/*
 * Simulates and draws short-lived pictures. Each tick, animate moves the living particles, removes
 * the expired ones and spawns new ones according to the rate; draw then computes size, rotation
 * and colour from each particle's share of life. Particles move in the emitter's coordinates and
 * remember the transform of their birth, so they can either stay behind or follow the emitter. All
 * state lives in Simulation, and lastTransform connects one tick to the next.
 */
#include "engine/particles/ParticleEmitter.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

#include "engine/Engine.h"

namespace engine {
namespace {

constexpr float RADIANS = std::numbers::pi_v<float> / 180;

// Keeps channels as floats, so that variance and mixing work without overflow before the result is
// cut to bytes.
struct ColorChannels {
    std::array<float, 4> channels{};

    ColorChannels() = default;
    explicit ColorChannels(Color color)
        : channels{static_cast<float>(color.r), static_cast<float>(color.g), static_cast<float>(color.b),
                   static_cast<float>(color.a)} {}
    ColorChannels(Color middle, Color variance, Random& random) : ColorChannels(middle) {
        const ColorChannels spread(variance);
        for (std::size_t i = 0; i < 4; ++i) {
            // Draws a separate random number for each channel, so the variance can change the hue
            // as well as the brightness.
            const double value = channels[i] + spread.channels[i] * random.real(-1, 1);
            channels[i] = static_cast<float>(std::clamp(value, 0.0, 255.0));
        }
    }
    // Expects a share from 0 to 1: going from 0 to 200, a share of 0.25 gives 50. Fractions are
    // cut off.
    static Color mix(const ColorChannels& from, const ColorChannels& to, float share) {
        const auto channel = [&](std::size_t i) {
            return static_cast<std::uint8_t>(from.channels[i] + (to.channels[i] - from.channels[i]) * share);
        };
        return {channel(0), channel(1), channel(2), channel(3)};
    }
};

// A particle in the coordinates of its emitter, so that a rotated or scaled emitter also transforms its path.
struct Particle {
    // The emitter's world transform at birth, used for drawing unless the settings say `follow`.
    Transform spawnTransform;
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
    ColorChannels startColor;
    ColorChannels endColor;
};

// Spreads evenly around the value: 50 with a variance of 10 gives 40 to 60.
float sample(const RandomRange& spread, Random& random) {
    return static_cast<float>(spread.value + spread.variance * random.real(-1, 1));
}

}  // namespace

struct ParticleEmitter::Simulation {
    ParticleSettings settings;
    std::shared_ptr<const SpriteFrame> picture;
    std::vector<Particle> particles;
    bool active = true;
    // Seconds since the start, compared with the duration in the settings.
    double elapsed = 0;
    double pendingSpawns = 0;  // particles to be spawned, with a fraction
    Transform lastTransform;   // of the emitter in the last tick

    void spawn(const Transform& transform);
    void move(Particle& particle, float dt) const;
};

void ParticleEmitter::Simulation::spawn(const Transform& transform) {
    Random& random = Engine::get().random();
    const ParticleSettings& s = settings;
    Particle p;
    p.spawnTransform = transform;
    p.life = sample(s.life, random);
    // Discards particles without a lifetime, because draw divides by it. Such a particle still
    // uses up one of the tick's spawns.
    if (p.life <= 0) return;
    p.position = {sample(s.positionX, random), sample(s.positionY, random)};
    const float angle = sample(s.angle, random) * RADIANS;
    p.velocity = Point{std::cos(angle), std::sin(angle)} * sample(s.speed, random);
    p.radial = sample(s.radial, random);
    p.tangential = sample(s.tangential, random);
    p.startSize = std::max(sample(s.startSize, random), 0.0F);
    // A negative end size means that the particle keeps its start size, including the random part.
    p.endSize = s.endSize.value < 0 ? p.startSize : std::max(sample(s.endSize, random), 0.0F);
    p.startSpin = sample(s.startSpin, random);
    p.endSpin = sample(s.endSpin, random);
    p.startColor = ColorChannels(s.startColor, s.startColorVar, random);
    p.endColor = ColorChannels(s.endColor);
    particles.push_back(p);
}

void ParticleEmitter::Simulation::move(Particle& p, float dt) const {
    Point acceleration{static_cast<float>(settings.gravityX), static_cast<float>(settings.gravityY)};
    const float distance = p.position.length();
    // At the emitter's origin there is no outward direction, and the division would fail. Gravity
    // still applies there.
    if (distance > 0 && (p.radial != 0 || p.tangential != 0)) {
        const Point outward = p.position * (1 / distance);
        // The tangential direction is the outward one turned by 90 degrees: (1, 0) becomes (0, 1).
        acceleration = acceleration + outward * p.radial + Point{-outward.y, outward.x} * p.tangential;
    }
    // The new velocity already moves the particle in this tick: from rest, an acceleration of 10
    // over 0.1 seconds gives a velocity of 1 and a step of 0.1.
    p.velocity = p.velocity + acceleration * dt;
    p.position = p.position + p.velocity * dt;
    p.age += dt;
}

ParticleEmitter::ParticleEmitter(const std::string& path) : ParticleEmitter(ParticleSettings::load(path)) {}

ParticleEmitter::ParticleEmitter(ParticleSettings settings) : simulation_(std::make_unique<Simulation>()) {
    // Must come before the settings are moved away, as their picture name is read here.
    simulation_->picture = Engine::get().pictures().find(settings.picture);
    simulation_->settings = std::move(settings);
    setAnimated(true);
}

// Defined here because unique_ptr can delete Simulation only where the type is complete.
ParticleEmitter::~ParticleEmitter() = default;

void ParticleEmitter::onEnter() {
    Node::onEnter();
    // Without this, the first tick would spread its particles along a line from the default
    // transform to the emitter's place.
    simulation_->lastTransform = worldTransform();
}

// Living particles stay. Taking the current transform prevents a trail from where the emitter was
// before the restart.
void ParticleEmitter::start() {
    simulation_->active = true;
    simulation_->elapsed = 0;
    simulation_->pendingSpawns = 0;
    simulation_->lastTransform = worldTransform();
}

void ParticleEmitter::stop() {
    simulation_->active = false;
}

int ParticleEmitter::particleCount() const {
    return static_cast<int>(simulation_->particles.size());
}

ParticleSettings& ParticleEmitter::settings() {
    return simulation_->settings;
}

void ParticleEmitter::setPicture(const std::string& picture) {
    // If the picture is not found, the previous one remains.
    if (auto frame = Engine::get().pictures().find(picture)) simulation_->picture = std::move(frame);
}

void ParticleEmitter::animate(double dt) {
    Simulation& simulation = *simulation_;
    // Comes before spawning, so that new particles are first drawn at their birthplace with age 0.
    for (Particle& particle : simulation.particles) simulation.move(particle, static_cast<float>(dt));
    std::erase_if(simulation.particles, [](const Particle& p) { return p.age >= p.life; });

    const Transform transform = worldTransform();
    if (simulation.active) {
        // Carries the fraction over to later ticks: a rate of 50 and a tick of 0.03 seconds give
        // 1.5, so one particle is spawned and 0.5 remains.
        simulation.pendingSpawns += simulation.settings.rate * dt;
        const double whole = std::floor(simulation.pendingSpawns);
        simulation.pendingSpawns -= whole;
        // Limits the burst after a long tick. What exceeds the total is dropped and not made up
        // for later.
        const int spawnCount = static_cast<int>(std::clamp<double>(whole, 0, simulation.settings.total));
        for (int i = 0; i < spawnCount && particleCount() < simulation.settings.total; ++i) {
            // Spreads new particles along the emitter's way since the last tick, so that a fast emitter
            // leaves an even trail.
            const float share = static_cast<float>(i + 1) / static_cast<float>(spawnCount);
            // Only the position is interpolated; rotation and scale are those of the current tick.
            // Four particles get the shares 0.25, 0.5, 0.75 and 1.
            Transform spawnTransform = transform;
            spawnTransform.tx =
                simulation.lastTransform.tx + (transform.tx - simulation.lastTransform.tx) * share;
            spawnTransform.ty =
                simulation.lastTransform.ty + (transform.ty - simulation.lastTransform.ty) * share;
            simulation.spawn(spawnTransform);
        }
        simulation.elapsed += dt;
        // A negative duration runs until stop(). With 0, the emitter spawns for a single tick.
        if (simulation.settings.duration >= 0 && simulation.elapsed >= simulation.settings.duration)
            simulation.active = false;
    }
    simulation.lastTransform = transform;
}

void ParticleEmitter::draw(Canvas& canvas) {
    const Simulation& simulation = *simulation_;
    if (!simulation.picture) return;
    const Transform here = canvas.transform();
    // Particle sizes are widths, and the height follows from the picture. The lower bound avoids a
    // division by zero.
    const float aspect = simulation.picture->size.height / std::max(simulation.picture->size.width, 0.01F);
    canvas.setBlend(simulation.settings.blend);
    // The corners below are already transformed, so the canvas must not transform them again.
    canvas.setTransform({});
    for (const Particle& p : simulation.particles) {
        // Stays below 1, since animate removes particles whose age has reached their life.
        const float share = p.age / p.life;
        const float half = (p.startSize + (p.endSize - p.startSize) * share) / 2;
        if (half <= 0) continue;
        // The minus makes positive spins turn the opposite way to the emission angle.
        const float turn = -(p.startSpin + (p.endSpin - p.startSpin) * share) * RADIANS;
        // `right` and `up` lead from the centre to the edges. A size of 20 with an aspect of 0.5
        // and no turn gives (10, 0) and (0, 5), a picture of 20 x 10.
        const Point right = Point{std::cos(turn), std::sin(turn)} * half;
        const Point up = Point{-right.y, right.x} * aspect;
        const Transform& transform = simulation.settings.follow ? here : p.spawnTransform;
        const Point corners[4] = {
            transform.apply(p.position - right - up), transform.apply(p.position + right - up),
            transform.apply(p.position + right + up), transform.apply(p.position - right + up)};
        const Color color = ColorChannels::mix(p.startColor, p.endColor, share);
        const Color colors[4] = {color, color, color, color};
        canvas.drawQuad(*simulation.picture, corners, colors);
    }
    // Restores the transform for whatever is drawn next.
    canvas.setTransform(here);
}

}  // namespace engine
