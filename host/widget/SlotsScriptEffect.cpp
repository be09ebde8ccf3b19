#include "host/widget/SlotsScriptEffect.h"

#include <filesystem>
#include <vector>

#include "engine/Engine.h"
#include "engine/base/Json.h"
#include "engine/skeleton/Skeleton.h"
#include "host/HostEvents.h"
#include "host/platform/BaseMachineFolder.h"

namespace host {

using namespace engine;

namespace {

constexpr const char* TABLE = "animations.json";

struct TimedEvent {
    double time = 0;
    std::string event;
};

struct ScriptAnimation {
    std::string skeleton;
    std::string name;
    Point offset;
    std::vector<TimedEvent> timedEvents;
};

struct ScriptPath {
    std::string folder;  // with its trailing slash
    std::string name;

    explicit ScriptPath(const std::string& path) {
        const auto slash = path.rfind('/');
        folder = slash == std::string::npos ? "" : path.substr(0, slash + 1);
        name = path.substr(folder.size());
    }
};

// Reads the table of the room, or that of the machine that it extends.
std::shared_ptr<Json> readTable(const std::string& own) {
    const Files& files = Engine::get().files();
    const std::string room = std::filesystem::path(own).parent_path().parent_path().string() + "/";
    const std::string found = files.exists(own) ? own : baseMachineFolder(room) + "resources/" + TABLE;
    return std::make_shared<Json>(parseJson(files.read(found).value_or("{}"), found));
}

// Returns the table's entry for a script, or null if there is none.
Json findScript(const ScriptPath& path) {
    const auto table = Engine::get().dataCache().get<Json>(path.folder + TABLE, readTable);
    return jsonValue(*table, path.name.c_str(), Json());
}

std::string skeletonPath(const ScriptPath& path, const Json& script) {
    return path.folder + "Spine/" + jsonValue(script, "skeleton", path.name);
}

ScriptAnimation readAnimation(const ScriptPath& path, int type) {
    const Json script = findScript(path);
    const std::string number = std::to_string(type);
    const Json entry = jsonValue(jsonValue(script, "animations", Json()), number.c_str(), Json());

    ScriptAnimation animation;
    animation.skeleton = skeletonPath(path, script);
    animation.name = jsonValue(entry, "name", type == 1 ? "animation" : "animation" + number);
    animation.offset = {jsonValue(entry, "x", 0.f), jsonValue(entry, "y", 0.f)};
    for (const auto& timedEvent : jsonValue(entry, "events", Json::array())) {
        if (timedEvent.is_array() && timedEvent.size() == 2 && timedEvent[0].is_number() &&
            timedEvent[1].is_string()) {
            animation.timedEvents.push_back({timedEvent[0].get<double>(), timedEvent[1].get<std::string>()});
        }
    }
    return animation;
}

void postEffectEvent(const std::string& event) {
    events().post(EffectEvent{event});
}

}  // namespace

bool SlotsScriptEffect::hasScript(const std::string& script) {
    const ScriptPath path(script);
    return Engine::get().files().exists(skeletonPath(path, findScript(path)) + ".json");
}

void SlotsScriptEffect::playAnimationByType(const std::string& script, float x, float y, float width,
                                            float height, int type) {
    auto parent = parent_.lock();
    if (!parent || parent->wasRemoved()) return;
    const auto animation = readAnimation(ScriptPath(script), std::max(type, 1));
    if (animation.timedEvents.empty() && !hasScript(script)) return;

    auto skeleton = create<Skeleton>(animation.skeleton);
    skeleton->setPosition(x + width / 2 + animation.offset.x, y + height / 2 + animation.offset.y);
    skeleton->onEvent([](int, const std::string& event) { postEffectEvent(event); });
    parent->add(skeleton);

    const bool exists = skeleton->play(animation.name) ||
                        (skeleton->hasAnimation("animation") && skeleton->play("animation"));
    // Continues with the animation that has the suffix "-on", if there is one. It loops until the
    // skeleton is removed.
    if (skeleton->hasAnimation(animation.name + "-on")) skeleton->queue(0, animation.name + "-on", true);
    for (const auto& timedEvent : animation.timedEvents) {
        // Posts the script's events at their times, or at once if the animation is missing, as flow steps
        // and pages wait for them.
        skeleton->after(exists ? timedEvent.time : 0, [event = timedEvent.event] { postEffectEvent(event); });
    }
}

}  // namespace host
