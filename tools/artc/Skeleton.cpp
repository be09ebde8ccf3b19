// Draws skeletons. Recipes use SVG coordinates here too: y grows downwards, and (0, 0) is the position of the
// skeleton's node. In the written files y grows upwards, as in the engine.
//
//   <skeleton file="Spine/animation1.json" w="200" h="200" at="0 5">
//     <part name="body" pivot="0 40">drawing</part>
//     <part name="star" pivot="30 -20" parent="body" w="40" h="40" alpha="0" blend="add">drawing</part>
//     <part name="star2" picture="star" pivot="-30 -20"/>
//     <box name="0" on="body" points="-20 -20 20 -20 20 20"/>
//     <animation name="animation" duration="1.2">
//       <play motion="hop" on="body star" from="0" to="0.6" by="14" stagger="0.1"/>
//       <keys on="star" fade="0 0; 0.3 1; 1.2 0" turn="0 0; 1.2 360"/>
//       <event name="Event3" at="0.9"/>
//     </animation>
//   </skeleton>
//
// "at" is the offset of the whole skeleton from its node. Parts are drawn on the skeleton's canvas; parts
// with w and h have a canvas of their own around their pivot. With "picture", a part reuses another drawing.
// A part can also have "turn" and "size" (rotation and scale of its bone), "flip" and "page" (atlas page).
//
// Keys have the form "time values... [ease]". In motions, times run from 0 to 1. Channels: move, turn, scale,
// fade (0 to 1), tint (r g b [opacity]), picture. An animation can change a part with either fade or tint.
//
// Parts are drawn in the order of the file, sorted by z: z="1" of a part, or of an animation for all parts
// that it changes.
//
// With late="0.3", a repeated motion has already played for 0.3 of its length when the animation begins.

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <nlohmann/json.hpp>
#include <set>
#include <sstream>
#include <stdexcept>

#include "tools/artc/Products.h"

namespace artc {
namespace {

using nlohmann::json;

struct Point {
    double x = 0, y = 0;
};

Point point(const std::string& text) {
    const auto parts = words(text);
    return parts.size() < 2 ? Point{} : Point{std::stod(parts[0]), std::stod(parts[1])};
}

struct TimeSpan {
    double from = 0, to = 1;
    double at(double part) const { return from + (to - from) * part; }
};

// Rounds to three decimals and removes ".0" from integers, to keep the files small.
json rounded(double value) {
    const double seen = std::round(value * 1000) / 1000;
    if (seen == std::trunc(seen)) return std::lround(seen);
    return seen;
}

// Collects the timelines of an animation from its <play> and <keys> elements.
class Timelines {
  public:
    void add(const std::string& part, const std::string& channel, const std::string& keys,
             const TimeSpan& span) {
        std::istringstream list(keys);
        for (std::string key; std::getline(list, key, ';');) {
            const auto parts = words(key);
            if (!parts.empty()) lines_[{part, channel}].push_back(entry(channel, parts, span));
        }
    }

    json bones() const { return toJson({"move", "turn", "scale"}); }
    json slots() const { return toJson({"color", "picture"}); }

  private:
    static json entry(const std::string& channel, const std::vector<std::string>& parts,
                      const TimeSpan& span) {
        json key = json::array({rounded(span.at(std::stod(parts[0])))});
        if (channel == "picture") {
            key.push_back(parts.size() > 1 ? parts[1] + ".png" : "");
            return key;
        }
        std::vector<double> values;
        std::string ease;
        for (std::size_t i = 1; i < parts.size(); ++i) {
            if (std::isalpha(static_cast<unsigned char>(parts[i][0]))) {
                ease = parts[i];
            } else {
                values.push_back(std::stod(parts[i]));
            }
        }
        if (channel == "move") values.at(1) = -values.at(1);
        if (channel == "scale" && values.size() == 1) values.push_back(values[0]);
        if (channel == "fade") values = {values.at(0) * 255};
        if (channel == "tint") {
            values.resize(4, 1);
            values[3] *= 255;
        }
        for (const double value : values) key.push_back(rounded(value));
        if (!ease.empty()) key.push_back(ease);
        return key;
    }

    json toJson(const std::set<std::string>& channels) const {
        json result = json::object();
        for (const auto& [line, keys] : lines_) {
            const std::string channel =
                line.second == "fade" || line.second == "tint" ? "color" : line.second;
            if (!channels.contains(channel)) continue;
            auto sorted = keys;
            std::stable_sort(sorted.begin(), sorted.end(), [](const json& a, const json& b) {
                return a[0].get<double>() < b[0].get<double>();
            });
            auto& timeline = result[line.first][channel];
            if (!timeline.is_null())
                throw std::runtime_error(fmt::format(
                    "part '{}' has both fade and tint: give its tint an opacity instead", line.first));
            timeline = sorted;
        }
        return result;
    }

    std::map<std::pair<std::string, std::string>, std::vector<json>> lines_;
};

const std::vector<std::string> CHANNELS{"move", "turn", "scale", "fade", "tint", "picture"};

// Adds the keys of a motion. Attributes of the motion are defaults that <play> can override.
void play(pugi::xml_node node, const Library& library, double duration, Timelines& lines) {
    const auto motion = library.motion(node.attribute("motion").value());
    Scope scope;
    for (const auto parameter : motion.attributes()) {
        const auto given = node.attribute(parameter.name());
        scope.set(parameter.name(), given ? given.value() : parameter.value());
    }
    const int times = node.attribute("times").as_int(1);
    const double late = node.attribute("late").as_double();
    double from = node.attribute("from").as_double(0);
    double to = node.attribute("to").as_double(duration);
    for (const auto& part : words(node.attribute("on").value())) {
        const double length = (to - from) / times;
        for (double i = -late; i < times; ++i) {
            const TimeSpan span{from + length * i, from + length * (i + 1)};
            for (const auto& channel : CHANNELS) {
                if (const auto keys = motion.attribute(channel.c_str())) {
                    lines.add(part, channel, substitute(keys.value(), scope), span);
                }
            }
        }
        from += node.attribute("stagger").as_double();
        to += node.attribute("stagger").as_double();
    }
}

json animation(pugi::xml_node node, const Library& library, const std::set<std::string>& parts) {
    const double duration = node.attribute("duration").as_double(1);
    Timelines lines;
    json events = json::array();
    for (const auto step : node.children()) {
        for (const auto& part : words(step.attribute("on").value())) {
            if (!parts.contains(part)) throw std::runtime_error(fmt::format("unknown part '{}'", part));
        }
        const std::string kind = step.name();
        if (kind == "play") {
            play(step, library, duration, lines);
        } else if (kind == "keys") {
            for (const auto& part : words(step.attribute("on").value())) {
                for (const auto& channel : CHANNELS) {
                    if (const auto keys = step.attribute(channel.c_str()))
                        lines.add(part, channel, keys.value(), {});
                }
            }
        } else if (kind == "event") {
            events.push_back({step.attribute("at").as_double(), step.attribute("name").value()});
        }
    }
    return {{"duration", duration}, {"bones", lines.bones()}, {"slots", lines.slots()}, {"events", events}};
}

class SkeletonWriter {
  public:
    SkeletonWriter(pugi::xml_node description, const Painter& painter)
        : node_(description), painter_(painter) {
        const Point at = point(description.attribute("at").value());
        content_["bones"] = json::array({{{"name", "root"}, {"x", at.x}, {"y", -at.y}}});
        content_["slots"] = json::array();
        content_["boxes"] = json::array();
        content_["animations"] = json::object();
    }

    void build(const Library& library) {
        for (auto child : node_.children()) {
            const std::string kind = child.name();
            if (kind == "part") addPart(child);
            if (kind == "box") addBox(child);
        }
        for (const auto child : node_.children("animation")) {
            content_["animations"][child.attribute("name").value()] = animation(child, library, names_);
            applyAnimationZ(child);
        }
        sortSlots();
    }

    const json& content() const { return content_; }
    const std::vector<TrimmedPicture>& pictures() const { return pictures_; }

  private:
    void addPart(pugi::xml_node part) {
        const std::string name = part.attribute("name").value();
        const std::string parent = part.attribute("parent").as_string("root");
        const Point pivot = point(part.attribute("pivot").value());
        const Point from = pivots_[parent];
        json bone{{"name", name}, {"parent", parent}, {"x", pivot.x - from.x}, {"y", -(pivot.y - from.y)}};
        if (part.attribute("turn")) bone["rotation"] = part.attribute("turn").as_double();
        if (part.attribute("size")) bone["scaleX"] = bone["scaleY"] = part.attribute("size").as_double();
        content_["bones"].push_back(bone);
        pivots_[name] = pivot;
        if (!names_.insert(name).second)
            throw std::runtime_error(fmt::format("part '{}' is defined twice", name));
        if (part.first_child() || part.attribute("picture")) addSlot(part, name, pivot);
    }

    void addSlot(pugi::xml_node part, const std::string& name, const Point& pivot) {
        const std::string picture = part.attribute("picture").as_string(name.c_str());
        const bool ownCanvas = part.attribute("w") || part.attribute("picture");
        json slot{{"name", name}, {"bone", name}, {"picture", picture + ".png"}};
        if (!ownCanvas) {
            slot["x"] = -pivot.x;
            slot["y"] = pivot.y;
        }
        if (part.attribute("flip")) slot["scaleX"] = -1;
        if (part.attribute("alpha"))
            slot["color"] = {255, 255, 255, part.attribute("alpha").as_double() * 255};
        if (part.attribute("blend")) slot["blend"] = part.attribute("blend").value();
        zOrders_[name] = part.attribute("z").as_int();
        content_["slots"].push_back(slot);
        if (!part.first_child()) return;
        pictures_.push_back(painter_.paintTrimmed(canvas(part, name, ownCanvas)));
        pictures_.back().page = part.attribute("page").value();
    }

    void applyAnimationZ(pugi::xml_node animation) {
        const int z = animation.attribute("z").as_int();
        if (z == 0) return;
        for (const auto step : animation.children())
            for (const auto& part : words(step.attribute("on").value())) zOrders_[part] = z;
    }

    void sortSlots() {
        auto slots = content_["slots"].get<std::vector<json>>();
        std::ranges::stable_sort(slots, {}, [this](const json& slot) { return zOrders_.at(slot["name"]); });
        content_["slots"] = slots;
    }

    pugi::xml_node canvas(pugi::xml_node part, const std::string& name, bool own) {
        part.attribute("name").set_value((name + ".png").c_str());
        if (!own) {
            part.append_attribute("w").set_value(node_.attribute("w").value());
            part.append_attribute("h").set_value(node_.attribute("h").value());
        }
        part.append_attribute("centred").set_value("yes");
        return part;
    }

    void addBox(pugi::xml_node box) {
        const std::string bone = box.attribute("on").as_string("root");
        const Point pivot = pivots_[bone];
        const auto numbers = words(box.attribute("points").value());
        json points = json::array();
        for (std::size_t i = 0; i + 1 < numbers.size(); i += 2) {
            points.push_back({std::stod(numbers[i]) - pivot.x, pivot.y - std::stod(numbers[i + 1])});
        }
        content_["boxes"].push_back(
            {{"name", box.attribute("name").value()}, {"bone", bone}, {"points", points}});
    }

    pugi::xml_node node_;
    const Painter& painter_;
    json content_;
    std::vector<TrimmedPicture> pictures_;
    std::map<std::string, Point> pivots_;
    std::map<std::string, int> zOrders_;
    std::set<std::string> names_;
};

}  // namespace

void writeSkeleton(const Product& product, const Painter& painter, const Library& library) {
    SkeletonWriter writer(product.description, painter);
    writer.build(library);
    std::vector<std::filesystem::path> atlases;
    for (const auto& file : product.files) {
        atlases.push_back(std::filesystem::path(file).replace_extension(".atlas"));
        saveText(writer.content().dump(), file);
    }
    writeSheet(writer.pictures(), atlases);
    requireUncut(writer.pictures(), product);
}

}  // namespace artc
