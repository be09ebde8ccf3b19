#pragma once

#include <memory>
#include <string>

#include "engine/particles/ParticleSettings.h"
#include "engine/scene/Node.h"

namespace engine {

// Emits small pictures:
//
//     const auto sparks = add(create<ParticleEmitter>("Slots/Common/sparks.plist"), 5);
//     sparks->setPosition(size().center());
//
// An emitter starts by itself and runs until stop(), or for the duration in its settings. The node stays when
// the last particle has disappeared, and must be removed like any other.
class ParticleEmitter : public Node {
  public:
    explicit ParticleEmitter(const std::string& path);
    explicit ParticleEmitter(ParticleSettings settings);
    ~ParticleEmitter() override;
    void onEnter() override;

    void start();  // restarts; a new emitter runs by itself
    void stop();   // living particles remain until their end
    int particleCount() const;
    ParticleSettings& settings();
    void setPicture(const std::string& picture);
    void draw(Canvas& canvas) override;

  protected:
    void animate(double dt) override;

  private:
    struct Simulation;
    std::unique_ptr<Simulation> simulation_;
};

}  // namespace engine
