#pragma once

#include <memory>
#include <string>

#include "engine/particles/ParticleSettings.h"
#include "engine/scene/Node.h"

namespace engine {

// A swarm of small pictures, born where the node stands:
//
//     const auto sparks = add(create<ParticleEmitter>("Slots/Common/sparks.plist"), 5);
//     sparks->setPosition(size().center());
//
// It begins by itself, and goes on until stop() unless its file gives it a duration. The node stays when the
// last particle has died: remove it as any other.
class ParticleEmitter : public Node {
  public:
    explicit ParticleEmitter(const std::string& path);
    explicit ParticleEmitter(ParticleSettings settings);
    ~ParticleEmitter() override;
    void onEnter() override;

    void start();  // from the beginning again; a new emitter runs by itself
    void stop();   // living ones die out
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
