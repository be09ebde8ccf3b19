/*
 * Builds widget trees from JSON descriptions. loadLayout reads and parses a file, resolves
 * relative names, and passes the result to buildLayout, which calls itself for the children. For
 * each element, a factory chosen by "kind" creates the widget and applies what is special to it;
 * applyCommon then sets what all kinds share. Errors in single elements are logged and replaced by
 * something harmless, so that the rest of the layout still appears. Elements that code asks for in
 * vain are added by addPlaceholder.
 */
#include "engine/layout/LayoutLoader.h"

#include <algorithm>
#include <functional>
#include <map>
#include <vector>

#include "engine/Engine.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/widgets/BitmapLabel.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Panel.h"
#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Sprite.h"

namespace engine {
namespace {

// Marks empty layouts and added elements alike. addPlaceholder looks for it to avoid follow-up
// messages.
constexpr int PLACEHOLDER_TAG = -2;

// Returns the layout file of an element. Only roots of layouts have a path as their name.
std::string layoutFileOf(const Node& element) {
    // Climbs until a name contains a slash, which is how loadLayout names its roots. Without such
    // a name, the topmost node's name is returned.
    const Node* root = &element;
    while (root->parent() && root->name().find('/') == std::string::npos) root = root->parent();
    return root->name();
}

std::string textOf(const Json& json, const char* key) {
    return jsonValue<std::string>(json, key, "");
}

float numberOf(const Json& json, const char* key, float fallback = 0) {
    return jsonValue(json, key, fallback);
}

Size sizeOf(const Json& json) {
    return {numberOf(json, "width"), numberOf(json, "height")};
}

// Fewer than three numbers mean no colour, and a missing fourth means opaque. Values are clamped
// before the cast: [255, 300, -5] gives 255, 255, 0, 255.
std::optional<Color> colorOf(const Json& json, const char* key) {
    const auto parts = jsonValue<std::vector<double>>(json, key, {});
    if (parts.size() < 3) return std::nullopt;
    const auto channel = [&](std::size_t i) {
        return static_cast<std::uint8_t>(i < parts.size() ? std::clamp(parts[i], 0.0, 255.0) : 255);
    };
    return Color{channel(0), channel(1), channel(2), channel(3)};
}

// Keeps the final slash: "a/b.json" gives "a/". Without a slash, npos + 1 wraps to 0 and the
// result is empty.
std::string folderOf(const std::string& path) {
    return path.substr(0, path.rfind('/') + 1);
}

// Replaces "./" at the beginning of names by `home`.
void resolveRelativeNames(Json& part, const std::string& home) {
    // Walks through all nested objects and arrays and changes strings in place, whatever their
    // key. With the home "a/", "./x.png" becomes "a/x.png". Displayed text that begins with "./"
    // would change too.
    if (part.is_structured()) {
        for (Json& each : part) resolveRelativeNames(each, home);
    } else if (part.is_string() && part.get_ref<const std::string&>().starts_with("./")) {
        part = home + part.get_ref<const std::string&>().substr(2);
    }
}

Ref<Node> makePanel(const Json& json) {
    auto panel = create<Panel>(sizeOf(json));
    panel->setFill(colorOf(json, "fill"));
    panel->setClipping(jsonValue(json, "clip", false));
    return panel;
}

Ref<Node> makePicture(const Json& json) {
    auto sprite = create<Sprite>(textOf(json, "picture"));
    const auto slice = jsonValue<std::vector<float>>(json, "slice", {});
    if (slice.size() == 4)
        sprite->setSlice(slice[0], slice[3], slice[2], slice[1]);  // layout order: left, top, right, bottom
    // The size is set only if both sides are given; otherwise the sprite keeps its own.
    if (json.contains("width") && json.contains("height")) sprite->setSize(sizeOf(json));
    return sprite;
}

// Applies the style of a label. The element's own settings take precedence.
void applyLabelStyle(Label& label, const Json& json) {
    // Without a style, nothing needs to be done, as the factories have already passed on font and
    // size.
    const std::string style = textOf(json, "style");
    if (style.empty()) return;
    if (!applyStyle(label, style))
        Log::errorOnce("layout element \"" + textOf(json, "name") + "\": unknown text style \"" + style +
                       "\"");
    // Repeats settings that the label already had, because the style may have replaced them. This
    // also happens after an unknown style.
    if (json.contains("font")) label.setFont(textOf(json, "font"));
    if (json.contains("fontSize")) label.setFontSize(numberOf(json, "fontSize", label.fontSize()));
    if (const auto color = colorOf(json, "color")) label.setColor(*color);
}

Ref<Node> makeButton(const Json& json) {
    auto pictures = jsonValue<std::vector<std::string>>(json, "pictures", {});
    // Fills up missing names with empty strings and drops surplus ones, so that the three accesses
    // below are valid.
    pictures.resize(3);
    auto button = create<Button>(pictures[0], pictures[1], pictures[2]);
    if (json.contains("width") && json.contains("height")) button->setSize(sizeOf(json));
    if (const std::string title = textOf(json, "title"); !title.empty()) {
        // Sets the title before its font and style, as these are applied to the label that title()
        // returns. The colour has to be handled here because applyCommon leaves it out for
        // buttons.
        button->setTitle(title, numberOf(json, "fontSize", 24), colorOf(json, "color").value_or(WHITE));
        button->title()->setFont(textOf(json, "font"));
        applyLabelStyle(*button->title(), json);
    }
    return button;
}

Align alignOf(const Json& json) {
    const std::string align = textOf(json, "align");
    // Any other value, or none, centres the text.
    return align == "left" ? Align::Left : align == "right" ? Align::Right : Align::Center;
}

Ref<Node> makeText(const Json& json) {
    auto label = create<Label>(textOf(json, "text"), textOf(json, "font"), numberOf(json, "fontSize", 20));
    label->setBox(sizeOf(json), alignOf(json));
    // Comes before outline and shadow, so that those of the element are applied on top of the
    // style. Without a style, the colour is set later by applyCommon.
    applyLabelStyle(*label, json);
    if (const auto outline = colorOf(json, "outline"))
        label->setOutline(*outline, numberOf(json, "outlineWidth", 2));
    if (const auto shadow = colorOf(json, "shadow")) label->setShadow(*shadow, {1, -2});
    label->setMaxWidth(numberOf(json, "maxWidth"));
    return label;
}

Ref<Node> makeBitmapText(const Json& json) {
    return create<BitmapLabel>(textOf(json, "font"), textOf(json, "text"));
}

Ref<Node> makeProgress(const Json& json) {
    auto bar = create<ProgressBar>(textOf(json, "picture"));
    bar->setPercent(numberOf(json, "percent", 100));
    return bar;
}

Ref<Node> makeNode(const Json& json) {
    auto node = create<Node>();
    // Also serves for unknown kinds, so that their children keep a parent with the intended size
    // and position.
    node->setSize(sizeOf(json));
    return node;
}

// Creates a skeleton that plays its animation while the page is open.
Ref<Node> makeSkeleton(const Json& json) {
    auto skeleton = create<Skeleton>(textOf(json, "skeleton"));
    skeleton->play(textOf(json, "animation"), true);
    return skeleton;
}

// Maps "kind" to the function that creates the widget. A new kind needs only an entry here;
// position, scale, visibility and children are handled by buildLayout.
const std::map<std::string, std::function<Ref<Node>(const Json&)>> FACTORIES{
    {"panel", makePanel},       {"picture", makePicture},   {"button", makeButton},
    {"text", makeText},         {"node", makeNode},         {"bitmaptext", makeBitmapText},
    {"progress", makeProgress}, {"skeleton", makeSkeleton},
};

// Sets the touch area: "finger" is a box in the parent's coordinates.
void applyTouchArea(Node& node, const Json& json) {
    const auto box = jsonValue<std::vector<float>>(json, "finger", {});
    if (box.size() != 4) return;
    const Rect finger{box[0], box[1], box[2], box[3]};
    // The node stores its touch area as a size and an offset between centres. A finger box centred
    // at (60, 40) on a node centred at (50, 40) gives the offset (10, 0). As the node's box is
    // read here, applyCommon calls this after placing the node.
    node.setTouchSize({finger.width, finger.height}, finger.center() - node.box().center());
}

// Runs after the factory and before children are added. Its defaults are written even if the
// description lacks the key, except where the code below asks for the key or the node's current
// value first.
void applyCommon(Node& node, const Json& json) {
    node.setName(textOf(json, "name"));
    node.setPosition(numberOf(json, "x"), numberOf(json, "y"));
    // Missing anchors keep the value of the widget, since kinds may differ in it.
    node.setAnchor(numberOf(json, "anchorX", node.anchor().x), numberOf(json, "anchorY", node.anchor().y));
    const float scale = numberOf(json, "scale", 1);
    // "scale" is the default for both axes: a scale of 2 with a scaleX of 3 gives (3, 2).
    node.setScale(numberOf(json, "scaleX", scale), numberOf(json, "scaleY", scale));
    node.setRotation(numberOf(json, "rotation"));
    node.setVisible(jsonValue(json, "visible", true));
    node.setOpacity(jsonValue(json, "opacity", 255));
    // Set only when present, as each widget has its own default for these two.
    if (json.contains("cascade")) node.setCascadeOpacity(jsonValue(json, "cascade", false));
    if (json.contains("touch")) node.setTouchEnabled(jsonValue(json, "touch", false));
    applyTouchArea(node, json);
    // Skips buttons, whose colour applies to the title and not to the pictures.
    const auto color = colorOf(json, "color");
    if (color && textOf(json, "kind") != "button") node.setColor(*color);
}

}  // namespace

Ref<Node> loadLayout(const std::string& nameWithoutEnding, const std::string& home) {
    // The first file that can be read decides. If its content is not an object, the result is null
    // and the other ending is not tried.
    for (const char* ending : {".json", ".csb"}) {
        const std::string path = nameWithoutEnding + ending;
        const auto text = Engine::get().files().read(path);
        if (!text) continue;
        Json description = parseJson(*text, path);
        if (!description.is_object()) return nullptr;
        // Must precede buildLayout, as the factories pass the names on to the widgets at once.
        resolveRelativeNames(description, home.empty() ? folderOf(path) : home);
        const Ref<Node> root = buildLayout(description, path);
        // Replaces the name that applyCommon took from the description. layoutFileOf recognises
        // the root by this path.
        root->setName(nameWithoutEnding);
        return root;
    }
    Log::errorOnce("layout not found: " + nameWithoutEnding);
    return nullptr;
}

Ref<Node> createEmptyLayout() {
    auto layout = create<Panel>(screenSize());
    // Silences addPlaceholder for every element that a page then looks for in vain.
    layout->setTag(PLACEHOLDER_TAG);
    return layout;
}

void addPlaceholder(Node& layout, const Ref<Node>& element, const std::string& missingName) {
    // Doesn't log elements that are missing from a placeholder, as the placeholder itself has been logged.
    if (layout.tag() != PLACEHOLDER_TAG)
        Log::errorOnce("layout " + layoutFileOf(layout) + ": element \"" + missingName + "\" is missing");
    if (auto* button = dynamic_cast<Button*>(element.get())) button->showPlaceholder();
    // The element may itself be searched for children. With the tag, those are added without
    // another message.
    element->setTag(PLACEHOLDER_TAG);
    element->setPosition(layout.size().center());
    layout.add(element);
}

// `source` is used only in messages. Each child is built with its whole subtree before it is
// attached to its parent.
Ref<Node> buildLayout(const Json& description, const std::string& source) {
    const std::string kind = textOf(description, "kind");
    const auto factory = FACTORIES.find(kind);
    if (factory == FACTORIES.end())
        Log::errorOnce("layout " + source + ": unknown element kind \"" + kind + "\"");
    const Ref<Node> node = factory == FACTORIES.end() ? makeNode(description) : factory->second(description);
    applyCommon(*node, description);
    const auto children = description.find("children");
    if (children == description.end() || !children->is_array()) return node;
    for (const Json& child : *children) {
        if (!child.is_object()) {
            Log::errorOnce("layout " + source + ": an entry of \"children\" is not an object");
            // Skips only the faulty entry; its siblings are still built.
            continue;
        }
        // The drawing order is read here from the child's description, because it belongs to the
        // connection with the parent and not to the widget.
        node->add(buildLayout(child, source), jsonValue(child, "z", 0));
    }
    return node;
}

}  // namespace engine
