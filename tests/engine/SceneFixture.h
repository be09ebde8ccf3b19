#pragma once

#include <string>
#include <vector>

#include "engine/scene/Action.h"
#include "engine/scene/Director.h"
#include "engine/scene/Node.h"
#include "engine/scene/Scene.h"

namespace engine::test {

// Runs a scene without a window.
struct SceneFixture {
    std::vector<std::string> events;  // logged by nodes; outlives the scene, which may still log
    Director director{{960, 640}};
    Ref<Scene> scene = create<Scene>();

    SceneFixture() {
        director.replaceScene(scene);
        director.tick();
    }
    void ticks(int count) {
        while (count-- > 0) director.tick();
    }
    void seconds(double time) { ticks(static_cast<int>(time / Director::TICK + 0.5)); }
    // Waits until the next tap begins a new series: see RepeatTapFilter.
    void endTapSeries() { seconds(1); }
    void tap(Point at) {
        director.pointerDown(at);
        director.pointerUp(at);
        director.tick();
    }
    Ref<Node> addNode(Rect where, int z = 0) {
        auto node = create<Node>();
        node->setPosition(where.x, where.y);
        node->setSize({where.width, where.height});
        return scene->add(node, z);
    }
};

}  // namespace engine::test
