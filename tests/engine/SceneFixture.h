#pragma once

#include <string>
#include <vector>

#include "engine/scene/Action.h"
#include "engine/scene/Director.h"
#include "engine/scene/Node.h"
#include "engine/scene/Scene.h"

namespace engine::test {

// A running scene without a window.
struct SceneFixture {
    std::vector<std::string> events;  // what nodes report, also while the scene is taken down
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
    // The next tap is meant, whatever has come into sight.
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
