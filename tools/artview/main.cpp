// artview OUT.png WxH RENDERED ITEM...: lays pictures out as the game does and saves what is seen, to judge
// art before the screen exists that uses it. RENDERED is where artc wrote to. An ITEM is one of
//   sheet:Slots/SlotsCommon/SlotsCommon.plist        its frames can be used by the items behind it
//   picture:NAME@x,y                                 a frame or a file, by its middle
//   layout:Slots/SlotsCommon/Slots_TopBar            centred on the screen
//   particle:Common/Particle/slotWin.plist@x,y       after one second
//   skeleton:PATH@x,y:animation:time                 a pose; several as strips:
//   strip:PATH:scale                                 all animations, one row each, eight poses from start to
//   end

#include <fmt/format.h>

#include <cstdio>
#include <fstream>
#include <sstream>
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/Engine.h"
#include "engine/base/Json.h"
#include "engine/layout/LayoutLoader.h"
#include "engine/particles/ParticleEmitter.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Panel.h"
#include "engine/widgets/Sprite.h"

using namespace engine;

namespace {

std::vector<std::string> split(const std::string& text, char at) {
    std::istringstream in(text);
    std::vector<std::string> parts;
    for (std::string part; std::getline(in, part, at);) parts.push_back(part);
    return parts;
}

Point pointOf(const std::string& text) {
    const auto parts = split(text, ',');
    return {std::stof(parts.at(0)), std::stof(parts.at(1))};
}

// All animations of a skeleton, a row each.
void addStrip(Scene& scene, const std::string& path, float scale) {
    constexpr int POSES = 8;
    const auto text = Engine::get().files().read(path + ".json");
    if (!text) throw std::runtime_error(path + ".json is missing");
    const Json content = parseJson(*text, path);
    const Size screen = screenSize();
    const auto rows = static_cast<float>(content["animations"].size());
    float row = 0;
    for (const auto& [name, animation] : content["animations"].items()) {
        const float y = screen.height - screen.height / rows * (row + 0.5F);
        for (int i = 0; i < POSES; ++i) {
            auto skeleton = scene.add(create<Skeleton>(path));
            skeleton->setPosition(screen.width / POSES * (static_cast<float>(i) + 0.5F), y);
            skeleton->setScale(scale);
            skeleton->set(0, name, false);
            skeleton->advance(skeleton->duration(name) * i / (POSES - 1));
            skeleton->setTimeScale(0);
        }
        auto label = scene.add(create<Label>(name, "", 14.F));
        label->setPosition(60, y + screen.height / rows * 0.42F);
        ++row;
    }
}

void addItem(Scene& scene, const std::string& item) {
    const std::string kind = item.substr(0, item.find(':')), rest = item.substr(item.find(':') + 1);
    const auto parts = split(rest, '@');
    if (kind == "sheet") {
        Engine::get().pictures().addSheet(rest);
    } else if (kind == "picture") {
        scene.add(create<Sprite>(parts.at(0)))->setPosition(pointOf(parts.at(1)));
    } else if (kind == "layout") {
        auto layout = loadLayout(rest);
        if (!layout) throw std::runtime_error(rest + ": no such layout");
        scene.add(layout);
        layout->setAnchor(0.5F, 0.5F);
        layout->setPosition(screenSize().width / 2, screenSize().height / 2);
    } else if (kind == "particle") {
        scene.add(create<ParticleEmitter>(parts.at(0)))->setPosition(pointOf(parts.at(1)));
    } else if (kind == "skeleton") {
        const auto pose = split(parts.at(1), ':');
        auto skeleton = scene.add(create<Skeleton>(parts.at(0)));
        skeleton->setPosition(pointOf(pose.at(0)));
        skeleton->set(0, pose.at(1), false);
        skeleton->advance(std::stod(pose.at(2)));
        skeleton->setTimeScale(0);
    } else if (kind == "strip") {
        const auto strip = split(rest, ':');
        addStrip(scene, strip.at(0), strip.size() > 1 ? std::stof(strip[1]) : 1);
    } else {
        throw std::runtime_error(fmt::format("what is '{}'?", item));
    }
}

}  // namespace

int main(int count, char** arguments) {
    if (count < 5) {
        fmt::print(stderr, "artview OUT.png WxH RENDERED ITEM...\n");
        return 2;
    }
    try {
        const auto size = split(arguments[2], 'x');
        EngineOptions options;
        options.headless = true;
        options.window = {std::stof(size.at(0)), std::stof(size.at(1))};
        options.roots = {"assets", arguments[3]};
        Engine engine(options);
        auto scene = create<Scene>();
        scene->add(create<Panel>(screenSize(), Color{70, 110, 90, 255}));
        engine.director().replaceScene(scene);
        engine.step();
        for (int i = 4; i < count; ++i) addItem(*scene, arguments[i]);
        engine.step(60);
        return engine.shot(arguments[1]) ? 0 : 1;
    } catch (const std::exception& problem) {
        fmt::print(stderr, "error: {}\n", problem.what());
        return 1;
    }
}
