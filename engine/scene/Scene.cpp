#include "engine/scene/Scene.h"

#include "engine/scene/Director.h"

namespace engine {

void Scene::init() {
    if (const Director* director = Director::current()) setSize(director->screen());
}

}  // namespace engine
