#include "host/widget/SlotsScriptEffect.h"

#include <filesystem>
#include <vector>

#include "engine/Engine.h"
#include "engine/base/Json.h"
#include "engine/skeleton/Skeleton.h"
#include "host/HostContext.h"
#include "host/HostEvents.h"
#include "host/platform/BaseMachineFolder.h"

namespace host {

using namespace engine;

namespace {

constexpr const char* TABLE = "animations.json";

struct Moment {
    double time = 0;
    std::string event;
};

struct ScriptAnimation {
    std::string skeleton;
    std::string name;
    Point offset;
    std::vector<Moment> moments;
};

struct ScriptPath {
    std::string folder;  // with its slash
    std::string name;

    explicit ScriptPath(const std::string& path) {
        const auto slash = path.rfind('/');
        folder = slash == std::string::npos ? "" : path.substr(0, slash + 1);
        name = path.substr(folder.size());
    }
};

// The room's own table, else that of the machine that it extends.
std::shared_ptr<Json> readTable(const std::string& own) {
    const Files& files = Engine::get().files();
    const std::string room = std::filesystem::path(own).parent_path().parent_path().string() + "/";
    const std::string found = files.exists(own) ? own : folderExtended(room) + "resources/" + TABLE;
    return std::make_shared<Json>(parseJson(files.read(found).value_or("{}"), found));
}

// What the table says of a script; null when it says nothing.
Json described(const ScriptPath& path) {
    const auto table = Engine::get().dataCache().get<Json>(path.folder + TABLE, readTable);
    return jsonValue(*table, path.name.c_str(), Json());
}

std::string skeletonOf(const ScriptPath& path, const Json& script) {
    return path.folder + "Spine/" + jsonValue(script, "skeleton", path.name);
}

ScriptAnimation animationOf(const ScriptPath& path, int type) {
    const Json script = described(path);
    const std::string number = std::to_string(type);
    const Json entry = jsonValue(jsonValue(script, "animations", Json()), number.c_str(), Json());

    ScriptAnimation animation;
    animation.skeleton = skeletonOf(path, script);
    animation.name = jsonValue(entry, "name", type == 1 ? "animation" : "animation" + number);
    animation.offset = {jsonValue(entry, "x", 0.f), jsonValue(entry, "y", 0.f)};
    for (const auto& moment : jsonValue(entry, "events", Json::array())) {
        if (moment.is_array() && moment.size() == 2 && moment[0].is_number() && moment[1].is_string()) {
            animation.moments.push_back({moment[0].get<double>(), moment[1].get<std::string>()});
        }
    }
    return animation;
}

void raise(const std::string& event) {
    events().post(EffectMoment{event});
}

}  // namespace

SlotsScriptEffect& SlotsScriptEffect::sharedInstance() {
    return HostContext::get().scriptEffects();
}

bool SlotsScriptEffect::hasScript(const std::string& script) {
    const ScriptPath path(script);
    return Engine::get().files().exists(skeletonOf(path, described(path)) + ".json");
}

void SlotsScriptEffect::playAnimationByType(const std::string& script, float x, float y, float width,
                                            float height, int type) {
    auto parent = parent_.lock();
    if (!parent || parent->gone()) return;
    const auto animation = animationOf(ScriptPath(script), std::max(type, 1));
    if (animation.moments.empty() && !hasScript(script)) return;

    auto skeleton = create<Skeleton>(animation.skeleton);
    skeleton->setPosition(x + width / 2 + animation.offset.x, y + height / 2 + animation.offset.y);
    skeleton->onEvent([](int, const std::string& event) { raise(event); });
    parent->add(skeleton);

    const bool exists = skeleton->play(animation.name) ||
                        (skeleton->hasAnimation("animation") && skeleton->play("animation"));
    // What goes on for as long as the script is there.
    if (skeleton->hasAnimation(animation.name + "-on")) skeleton->queue(0, animation.name + "-on", true);
    for (const auto& moment : animation.moments) {
        // Steps wait for these without a limit: where there is nothing to see, they come at once.
        skeleton->after(exists ? moment.time : 0, [event = moment.event] { raise(event); });
    }
}

}  // namespace host
