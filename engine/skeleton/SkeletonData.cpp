#include "engine/skeleton/SkeletonData.h"

#include <algorithm>
#include <string_view>
#include <type_traits>

#include "engine/Engine.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"

namespace engine {
namespace {

using Paint = SkeletonData::FloatColor;
using Picture = SkeletonData::Picture;
using PicturesByName = std::map<std::string, Picture>;

float mix(float from, float to, float share) {
    return from + (to - from) * share;
}
Point mix(Point from, Point to, float share) {
    return from + (to - from) * share;
}
Paint mix(const Paint& from, const Paint& to, float share) {
    return {mix(from.r, to.r, share), mix(from.g, to.g, share), mix(from.b, to.b, share),
            mix(from.a, to.a, share)};
}
const Picture& mix(const Picture& from, const Picture&, float) {
    return from;
}

float numberAt(const Json& list, std::size_t index, float fallback = 0) {
    return list.is_array() && index < list.size() && list[index].is_number() ? list[index].get<float>()
                                                                             : fallback;
}

void readValue(const Json& key, float& value) {
    value = numberAt(key, 1);
}
void readValue(const Json& key, Point& value) {
    value = {numberAt(key, 1), numberAt(key, 2)};
}
// Reads a colour. A single number is the opacity, as most slots only fade.
void readValue(const Json& key, Paint& value) {
    if (key.size() < 3 || !key[2].is_number()) {
        value = {255, 255, 255, numberAt(key, 1, 255)};
        return;
    }
    value = {numberAt(key, 1, 255), numberAt(key, 2, 255), numberAt(key, 3, 255), numberAt(key, 4, 255)};
}

template <class Key>
void readEase(const Json& key, Key& result) {
    if (key.empty() || !key.back().is_string()) return;
    const auto name = key.back().get<std::string>();
    result.isStepped = name == "step";
    if (name == "in") result.ease = Ease::in();
    if (name == "out") result.ease = Ease::out();
    if (name == "inout") result.ease = Ease::sineInOut();
}

template <class Value>
void sortKeys(SkeletonData::Timeline<Value>& timeline) {
    std::stable_sort(timeline.keys.begin(), timeline.keys.end(),
                     [](const auto& a, const auto& b) { return a.time < b.time; });
}

template <class Value>
SkeletonData::Timeline<Value> readTimeline(const Json& motion, const char* kind) {
    SkeletonData::Timeline<Value> timeline;
    const auto keys = motion.find(kind);
    if (keys == motion.end() || !keys->is_array()) return timeline;
    for (const Json& key : *keys) {
        if (!key.is_array()) continue;
        auto& added = timeline.keys.emplace_back();
        added.time = numberAt(key, 0);
        readValue(key, added.value);
        readEase(key, added);
    }
    sortKeys(timeline);
    return timeline;
}

// Reads a skeleton file. Unknown names are logged and skipped.
class Reader {
  public:
    Reader(SkeletonData& data, const Json& file, const PicturesByName& pictures, const std::string& path)
        : data_(data), file_(file), pictures_(pictures), path_(path) {}

    void read() {
        for (const Json& bone : list("bones")) readBone(bone);
        for (const Json& slot : list("slots")) readSlot(slot);
        for (const Json& box : list("boxes")) readBox(box);
        const auto animations = file_.find("animations");
        if (animations == file_.end() || !animations->is_object()) return;
        for (const auto& [name, animation] : animations->items()) readAnimation(name, animation);
    }

  private:
    const Json& list(const char* key) const {
        static const Json EMPTY = Json::array();
        const auto found = file_.find(key);
        return found != file_.end() && found->is_array() ? *found : EMPTY;
    }

    template <class Part>
    int indexOf(const std::vector<Part>& parts, const std::string& name) const {
        const auto found =
            std::find_if(parts.begin(), parts.end(), [&](const Part& p) { return p.name == name; });
        if (found != parts.end()) return static_cast<int>(found - parts.begin());
        Log::errorOnce("skeleton " + path_ + ": unknown bone or slot \"" + name + "\"");
        return -1;
    }

    Picture picture(const std::string& name) const {
        if (name.empty()) return nullptr;
        const auto found = pictures_.find(name);
        const Picture shown = found != pictures_.end() ? found->second : Engine::get().pictures().frame(name);
        if (shown) {
            data_.atlasPages.insert(shown->texture);
            return shown;
        }
        Log::errorOnce("skeleton " + path_ + ": picture \"" + name + "\" not found");
        return nullptr;
    }

    void readBone(const Json& json) {
        const auto parent = jsonValue<std::string>(json, "parent", "");
        SkeletonData::Bone bone{jsonValue<std::string>(json, "name", ""),
                                parent.empty() ? -1 : indexOf(data_.bones, parent),
                                {jsonValue(json, "x", 0.0F), jsonValue(json, "y", 0.0F)},
                                jsonValue(json, "rotation", 0.0F),
                                {jsonValue(json, "scaleX", 1.0F), jsonValue(json, "scaleY", 1.0F)}};
        data_.bones.push_back(std::move(bone));
    }

    void readSlot(const Json& json) {
        SkeletonData::Slot slot;
        slot.name = jsonValue<std::string>(json, "name", "");
        slot.bone = indexOf(data_.bones, jsonValue<std::string>(json, "bone", ""));
        if (slot.bone < 0) return;
        slot.picture = picture(jsonValue<std::string>(json, "picture", ""));
        slot.transform = {.a = jsonValue(json, "scaleX", 1.0F),
                          .tx = jsonValue(json, "x", 0.0F),
                          .ty = jsonValue(json, "y", 0.0F)};
        const auto color = json.find("color");
        if (color != json.end() && color->is_array()) {
            slot.color = {numberAt(*color, 0, 255), numberAt(*color, 1, 255), numberAt(*color, 2, 255),
                          numberAt(*color, 3, 255)};
        }
        if (jsonValue<std::string>(json, "blend", "normal") == "add") slot.blend = Blend::Add;
        data_.slots.push_back(std::move(slot));
    }

    void readBox(const Json& json) {
        SkeletonData::Box box{indexOf(data_.bones, jsonValue<std::string>(json, "bone", "")), {}};
        const auto points = json.find("points");
        if (points != json.end() && points->is_array()) {
            for (const Json& point : *points) box.outline.push_back({numberAt(point, 0), numberAt(point, 1)});
        }
        data_.boxes.push_back(std::move(box));  // even if it is broken, as callers use the index of a box
    }

    void readAnimation(const std::string& name, const Json& json) {
        SkeletonData::Animation& animation = data_.animations[name];
        const double duration = jsonValue(json, "duration", 0.0);
        constexpr double MIN_DURATION_SECONDS = 0.001;  // a shorter loop would repeat too often in one update
        animation.duration = duration < MIN_DURATION_SECONDS ? 0 : duration;
        forEachPart(json, "bones", data_.bones, [&](int bone, const Json& motion) {
            animation.bones.push_back({bone, readTimeline<Point>(motion, "move"),
                                       readTimeline<float>(motion, "turn"),
                                       readTimeline<Point>(motion, "scale")});
        });
        forEachPart(json, "slots", data_.slots, [&](int slot, const Json& motion) {
            animation.slots.push_back({slot, readTimeline<Paint>(motion, "color"), readPictures(motion)});
        });
        const auto events = json.find("events");
        if (events == json.end() || !events->is_array()) return;
        for (const Json& event : *events) {
            if (event.is_array() && event.size() > 1 && event[1].is_string()) {
                animation.events.push_back({numberAt(event, 0), event[1].get<std::string>()});
            }
        }
        std::stable_sort(animation.events.begin(), animation.events.end(),
                         [](const auto& a, const auto& b) { return a.time < b.time; });
    }

    template <class Part, class F>
    void forEachPart(const Json& animation, const char* kind, const std::vector<Part>& parts, F f) const {
        const auto motions = animation.find(kind);
        if (motions == animation.end() || !motions->is_object()) return;
        for (const auto& [name, motion] : motions->items()) {
            const int index = indexOf(parts, name);
            if (index >= 0) f(index, motion);
        }
    }

    SkeletonData::Timeline<Picture> readPictures(const Json& motion) const {
        SkeletonData::Timeline<Picture> timeline;
        const auto keys = motion.find("picture");
        if (keys == motion.end() || !keys->is_array()) return timeline;
        for (const Json& key : *keys) {
            if (!key.is_array() || key.size() < 2 || !key[1].is_string()) continue;
            auto& added = timeline.keys.emplace_back();
            added.time = numberAt(key, 0);
            added.value = picture(key[1].get<std::string>());
        }
        sortKeys(timeline);
        return timeline;
    }

    SkeletonData& data_;
    const Json& file_;
    const PicturesByName& pictures_;
    const std::string& path_;
};

}  // namespace

template <class Value>
Value SkeletonData::Timeline<Value>::at(double time) const {
    if (time <= keys.front().time) return keys.front().value;
    const auto next = std::upper_bound(keys.begin(), keys.end(), time,
                                       [](double t, const Key& key) { return t < key.time; });
    const Key& key = *(next - 1);
    if (next == keys.end() || key.isStepped) return key.value;
    const double share = key.ease((time - key.time) / (next->time - key.time));
    return mix(key.value, next->value, static_cast<float>(share));
}

template struct SkeletonData::Timeline<float>;
template struct SkeletonData::Timeline<Point>;
template struct SkeletonData::Timeline<SkeletonData::FloatColor>;
template struct SkeletonData::Timeline<SkeletonData::Picture>;

std::shared_ptr<const SkeletonData> SkeletonData::load(const std::string& path) {
    auto data = std::make_shared<SkeletonData>();
    auto& pictures = Engine::get().pictures();
    const Json file = pictures.loadJson(path + ".json", "skeleton");
    if (file.is_object()) Reader(*data, file, pictures.loadSheet(path + ".atlas"), path).read();
    return data;
}

}  // namespace engine
