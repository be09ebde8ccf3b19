#pragma once

#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "engine/graphics/Canvas.h"
#include "engine/scene/Action.h"

namespace engine {

// The content of a skeleton file, shared by all skeletons that use the file.
struct SkeletonData {
    // A value over time. The ease of a key applies until the next key.
    template <class Value>
    struct Timeline {
        struct Key {
            double time = 0;
            Value value{};
            Ease ease;
            bool isStepped = false;  // holds its value until the next key
        };
        std::vector<Key> keys;
        Value at(double time) const;  // needs at least one key
    };

    struct FloatColor {
        float r = 255, g = 255, b = 255, a = 255;
    };
    using Picture = std::shared_ptr<const SpriteFrame>;  // null: invisible

    struct Bone {
        std::string name;
        int parent = -1;  // always earlier in the list
        Point position;
        float rotation = 0;
        Point scale{1, 1};
    };
    struct Slot {
        std::string name;
        int bone = 0;
        Picture picture;
        Transform transform;  // on the bone
        FloatColor color;
        Blend blend = Blend::Normal;
    };
    struct Box {
        int bone = 0;
        std::vector<Point> outline;
    };

    struct BoneMotion {
        int bone = 0;
        Timeline<Point> move;   // added to the bone's position
        Timeline<float> turn;   // added to the bone's rotation
        Timeline<Point> scale;  // multiplied by the bone's scale
    };
    struct SlotMotion {
        int slot = 0;
        Timeline<FloatColor> color;
        Timeline<Picture> picture;
    };
    struct Event {
        double time = 0;
        std::string name;
    };
    struct Animation {
        double duration = 0;
        std::vector<BoneMotion> bones;
        std::vector<SlotMotion> slots;
        std::vector<Event> events;  // in order of time
    };

    std::vector<Bone> bones;
    std::vector<Slot> slots;  // the first is drawn first
    std::vector<Box> boxes;
    std::map<std::string, Animation> animations;
    std::set<std::shared_ptr<Texture>> atlasPages;  // contain the pictures of all slots

    // path: without file extension. Pictures that its own sheet lacks, like words in the player's language,
    // come from the loaded sheets. If the file is missing or broken, the skeleton is empty and a line is
    // logged.
    static std::shared_ptr<const SkeletonData> load(const std::string& path);
};

}  // namespace engine
