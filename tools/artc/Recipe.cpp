#include "tools/artc/Recipe.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cctype>
#include <fstream>
#include <iterator>
#include <nlohmann/json.hpp>
#include <set>
#include <sstream>
#include <stdexcept>

namespace artc {
namespace {

namespace fs = std::filesystem;

nlohmann::json readJson(const fs::path& file) {
    std::ifstream in(file);
    if (!in) throw std::runtime_error(fmt::format("cannot open {}", file.string()));
    try {
        return nlohmann::json::parse(in, nullptr, true, true);
    } catch (const nlohmann::json::exception& problem) {
        throw std::runtime_error(fmt::format("{}: {}", file.string(), problem.what()));
    }
}

// Sets a name for each value of a JSON tree, such as "symbols.3.art". Lists also get a "count".
void flatten(const nlohmann::json& value, const std::string& name, Scope& scope) {
    if (value.is_object()) {
        for (const auto& [key, inner] : value.items())
            flatten(inner, name.empty() ? key : name + "." + key, scope);
    } else if (value.is_array()) {
        for (std::size_t i = 0; i < value.size(); ++i)
            flatten(value[i], fmt::format("{}.{}", name, i), scope);
        scope.set(name + ".count", std::to_string(value.size()));
    } else {
        scope.set(name, value.is_string() ? value.get<std::string>() : value.dump());
    }
}

std::vector<fs::path> listSorted(const fs::path& folder, const std::string& extension) {
    std::vector<fs::path> files;
    for (const auto& entry : fs::recursive_directory_iterator(folder)) {
        if (entry.path().extension() == extension) files.push_back(entry.path());
    }
    std::sort(files.begin(), files.end());
    return files;
}

// Elements in which the numbering of shapes starts at 1, so that a change in one picture doesn't affect the
// next.
const std::set<std::string> PICTURES{"picture", "frame", "part", "glyph"};

// Whether an attribute belongs to a loop or a condition.
bool isControl(pugi::xml_attribute attribute) {
    static const std::set<std::string> NAMES{"repeat", "each", "as", "if"};
    return NAMES.contains(attribute.name());
}

// Returns the numbers for which an element is repeated: 0 1 2 for "3", 2 3 4 for "2..4".
std::vector<std::string> countUp(const std::string& range) {
    const std::size_t dots = range.find("..");
    const bool isCount = dots == std::string::npos;
    const int first = isCount ? 0 : static_cast<int>(number(range.substr(0, dots)));
    const int last =
        isCount ? static_cast<int>(number(range)) - 1 : static_cast<int>(number(range.substr(dots + 2)));
    std::vector<std::string> numbers;
    for (int i = first; i <= last; ++i) numbers.push_back(std::to_string(i));
    return numbers;
}

// Returns the transform that places a shape. Shapes are drawn around their own origin.
std::string placement(pugi::xml_node call, const Scope& scope) {
    const auto value = [&](const char* name, const char* defaultValue) {
        return substitute(call.attribute(name).as_string(defaultValue), scope);
    };
    std::string transform;
    if (call.attribute("x") || call.attribute("y")) {
        transform = fmt::format("translate({} {})", value("x", "0"), value("y", "0"));
    }
    if (call.attribute("rotate")) transform += fmt::format(" rotate({})", value("rotate", "0"));
    if (call.attribute("scale")) transform += fmt::format(" scale({})", value("scale", "1"));
    return transform;
}

// Supports accented letters of Latin-1, which take two bytes in UTF-8.
std::string toUpperCase(std::string text) {
    unsigned char before = 0;
    for (char& letter : text) {
        const auto byte = static_cast<unsigned char>(letter);
        // Whether this is an accented small letter whose capital is 32 places before it. This excludes ÷ and
        // ÿ.
        const bool isAccented = before == 0xC3 && byte >= 0xA0 && byte <= 0xBE && byte != 0xB7;
        letter = static_cast<char>(isAccented ? byte - 0x20 : std::toupper(byte));
        before = byte;
    }
    return text;
}

fs::path machineFile(const fs::path& machines, const std::string& name) {
    return machines / name / (name + ".json");
}

}  // namespace

Library::Library(const fs::path& folder) : folder_(folder) {
    for (const auto& file : listSorted(folder / "library", ".xml")) index(file);
    for (const auto& [name, shape] : shapes_) outlined_[name] = hasOutlines(shape);
    for (const auto& file : listSorted(folder / "texts", ".json")) languages_.push_back(file.stem());
    // Reads all themes now. Otherwise a broken theme would be reported as a fault of the first recipe that
    // uses it.
    for (const auto& file : listSorted(folder / "themes", ".json")) themes_[file.stem()] = readJson(file);
}

void Library::index(const fs::path& file) {
    auto document = std::make_unique<pugi::xml_document>();
    const auto result = document->load_file(file.c_str());
    if (!result) {
        throw std::runtime_error(
            fmt::format("{}, byte {}: {}", file.string(), result.offset, result.description()));
    }
    for (const auto node : document->document_element().children()) {
        const std::string kind = node.name();
        if (kind != "shape" && kind != "motion") continue;
        auto& table = kind == "shape" ? shapes_ : motions_;
        const std::string name = node.attribute("name").value();
        if (!table.emplace(name, node).second) {
            throw std::runtime_error(fmt::format("{}: {} '{}' is defined twice", file.string(), kind, name));
        }
    }
    documents_.push_back(std::move(document));
}

pugi::xml_node Library::shape(const std::string& name) const {
    const auto found = shapes_.find(name);
    return found == shapes_.end() ? pugi::xml_node() : found->second;
}

pugi::xml_node Library::motion(const std::string& name) const {
    const auto found = motions_.find(name);
    if (found == motions_.end()) throw std::runtime_error(fmt::format("unknown motion '{}'", name));
    return found->second;
}

// Reads a JSON file once and caches it, because all recipes use the same machines and texts.
const nlohmann::json& Library::json(const fs::path& file) const {
    auto known = files_.find(file);
    if (known == files_.end()) known = files_.emplace(file, readJson(file)).first;
    return known->second;
}

// Sets the titles of all machines from the catalogue: "title.NAME" in capitals, "written.NAME" as written.
void Library::setMachineTitles(Scope& scope) const {
    const fs::path catalogue = folder_.parent_path() / "assets/Casion_GameConfigDataFileName.json";
    if (!fs::exists(catalogue)) return;
    for (const auto& machine : json(catalogue).at("QVSlots").at("machines")) {
        const std::string name = machine.at("name");
        const std::string title = machine.at("descName");
        scope.set("written." + name, title);
        scope.set("title." + name, toUpperCase(title));
    }
}

// Whether a shape is marked as "outlined" or contains such shapes.
bool Library::hasOutlines(pugi::xml_node drawing) {
    const auto isOutlined = [this](pugi::xml_node node) {
        const auto found = shapes_.find(node.name());
        if (found == shapes_.end()) return false;
        const auto [known, isNew] = outlined_.emplace(found->first, false);
        if (isNew) {
            const bool outlined = hasOutlines(found->second);
            known->second = outlined;
        }
        return known->second;
    };
    return drawing.attribute("outlined").as_bool() || drawing.find_node(isOutlined);
}

void Library::loadTheme(const std::string& theme, Scope& scope) const {
    flatten(mergedTheme(theme), "", scope);
    scope.set("room", theme);
    setMachineTitles(scope);
    for (const auto& [name, outlined] : outlined_) {
        if (outlined) scope.set("outlined." + name, "1");
    }
    if (const auto* title = scope.find("title." + theme)) scope.set("title", *title);
    // Adds the values of the machine file, such as "machine.TableBgPos.x".
    const fs::path machines = folder_.parent_path() / "assets/Slots";
    if (!fs::exists(machineFile(machines, theme))) return;
    const auto machine = mergedMachine(machines, theme);
    flatten(machine, "machine", scope);
    const auto lines = machine.find("LineConfig");
    if (lines == machine.end() || !lines->is_string()) return;
    const std::string shared = lines->get<std::string>() + ".json";
    flatten(json(machines / "SlotsCommon" / shared), "machine.LineConfig", scope);
}

const nlohmann::json& Library::findTheme(const std::string& name) const {
    const auto found = themes_.find(name);
    if (found == themes_.end()) throw std::runtime_error(fmt::format("unknown theme '{}'", name));
    return found->second;
}

// Returns a theme merged with those that it extends. Lists are replaced as a whole.
nlohmann::json Library::mergedTheme(const std::string& name) const {
    const auto& own = findTheme(name);
    if (!own.contains("extends")) return own;
    auto whole = mergedTheme(own["extends"]);
    whole.merge_patch(own);
    return whole;
}

// Returns a machine file merged with the one that it extends.
nlohmann::json Library::mergedMachine(const fs::path& machines, const std::string& name) const {
    const auto& own = json(machineFile(machines, name));
    if (!own.contains("extends")) return own;
    auto whole = json(machineFile(machines, own["extends"]));
    whole.merge_patch(own);
    return whole;
}

void Library::loadTexts(const std::string& language, Scope& scope) const {
    scope.set("lang", language);
    const auto& texts = json(folder_ / "texts" / (language + ".json"));
    for (const auto& [english, text] : texts.items()) scope.set("text:" + english, text);
}

std::string Library::groupsOf(const std::string& theme) const {
    const auto& content = findTheme(theme);
    if (content.contains("groups")) return content["groups"];
    return content.contains("extends") ? groupsOf(content["extends"]) : "";
}

bool Library::isSkinOf(const std::string& theme, const std::string& name) const {
    if (theme == name) return true;
    const auto& content = findTheme(theme);
    return content.contains("extends") && isSkinOf(content["extends"], name);
}

std::vector<std::string> Library::themes(const std::string& wanted) const {
    const auto selected = words(wanted);
    for (const auto& word : selected)
        if (!word.starts_with('*')) findTheme(word);  // throws for a misspelt name
    std::vector<std::string> names;
    for (const auto& theme : themes_) {
        const std::string& name = theme.first;
        const std::string groups = " " + groupsOf(name) + " ";
        const auto matches = [&](const std::string& word) {
            return word.starts_with('*') ? groups.find(" " + word.substr(1) + " ") != std::string::npos
                                         : isSkinOf(name, word);
        };
        if (std::ranges::any_of(selected, matches)) names.push_back(name);
    }
    return names;
}

void Expander::expandChildren(pugi::xml_node from, pugi::xml_node into, Scope& scope) {
    for (const auto child : from.children()) expand(child, into, scope);
}

void Expander::expand(pugi::xml_node from, pugi::xml_node into, Scope& scope) {
    if (from.type() == pugi::node_pcdata || from.type() == pugi::node_cdata) {
        into.append_child(pugi::node_pcdata).set_value(substitute(from.value(), scope).c_str());
        return;
    }
    if (from.type() != pugi::node_element) return;
    const auto range = from.attribute("repeat"), list = from.attribute("each");
    if (!range && !list) return expandOnce(from, into, scope);
    const auto values =
        range ? countUp(substitute(range.value(), scope)) : words(substitute(list.value(), scope));
    for (std::size_t i = 0; i < values.size(); ++i) {
        Scope inner(&scope);
        inner.set(from.attribute("as").as_string(range ? "i" : "it"), values[i]);
        if (list) inner.set("index", std::to_string(i));
        expandOnce(from, into, inner);
    }
}

void Expander::expandOnce(pugi::xml_node from, pugi::xml_node into, Scope& scope) {
    if (const auto condition = from.attribute("if")) {
        const std::string value = evaluate(condition.value(), scope);
        if (value.empty() || value == "0") return;
    }
    if (expandControl(from, into, scope)) return;
    if (const auto shape = library_.shape(from.name())) return draw(shape, from, into, scope);
    if (const auto name = from.attribute("shape"); name && std::string(from.name()) == "draw") {
        return draw(requireShape(substitute(name.value(), scope)), from, into, scope);
    }
    if (drawShapeAsArt(from, into, scope)) return;

    if (PICTURES.contains(from.name())) shapeCount_ = 0;
    auto copy = into.append_child(from.name());
    for (const auto attribute : from.attributes()) {
        if (isControl(attribute)) continue;
        copy.append_attribute(attribute.name()).set_value(substitute(attribute.value(), scope).c_str());
    }
    for (const char* paint : {"fill", "stroke"}) defineGradient(copy.attribute(paint), copy);
    Scope inner(&scope);
    expandChildren(from, copy, inner);
}

// If a paint is a gradient such as "down: #fff; 0.3 #abc; #000 0.5", adds the element that SVG needs for it
// before its user.
void Expander::defineGradient(pugi::xml_attribute paint, pugi::xml_node user) {
    static const std::map<std::string, std::string> DIRECTIONS{
        {"down", "0 0 0 1"}, {"right", "0 0 1 0"}, {"round", "0.5 0.5 0.5"}};
    static const std::vector LINE{"x1", "y1", "x2", "y2"}, CIRCLE{"cx", "cy", "r"};
    static const std::array STOP{"offset", "stop-color", "stop-opacity"};
    const std::string text = paint.value();
    const std::size_t colon = text.find(':');
    if (colon == std::string::npos) return;
    const auto require = [&](bool isGood) {
        if (!isGood)
            throw std::runtime_error(
                fmt::format("'{}' is not a gradient like 'down: #fff; 0.3 #abc; #000 0.5'", text));
    };

    const std::string direction = text.substr(0, colon);
    const auto named = DIRECTIONS.find(direction);
    auto place = words(named == DIRECTIONS.end() ? direction : named->second);
    const bool isInPoints = std::erase(place, "points") > 0;
    const auto& names = place.size() == CIRCLE.size() ? CIRCLE : LINE;
    std::vector<std::string> stops;
    std::istringstream in(text.substr(colon + 1));
    for (std::string stop; std::getline(in, stop, ';');) stops.push_back(stop);
    require(place.size() == names.size() && stops.size() > 1);

    const std::string id = fmt::format("s{}", ++shapeCount_);
    const char* kind = &names == &CIRCLE ? "radialGradient" : "linearGradient";
    auto gradient = user.parent().insert_child_before(kind, user);
    gradient.append_attribute("id").set_value(id.c_str());
    if (isInPoints) gradient.append_attribute("gradientUnits").set_value("userSpaceOnUse");
    for (std::size_t i = 0; i < names.size(); ++i)
        gradient.append_attribute(names[i]).set_value(place[i].c_str());
    for (std::size_t i = 0; i < stops.size(); ++i) {
        auto values = words(stops[i]);
        require(!values.empty());
        if (!asNumber(values[0]))
            values.insert(values.begin(), fmt::format("{:.3g}", static_cast<double>(i) / (stops.size() - 1)));
        require(values.size() == 2 || (values.size() == 3 && asNumber(values[2])));
        auto node = gradient.append_child("stop");
        for (std::size_t k = 0; k < values.size(); ++k)
            node.append_attribute(STOP.at(k)).set_value(values[k].c_str());
    }
    paint.set_value(fmt::format("url(#{})", id).c_str());
}

pugi::xml_node Expander::requireShape(const std::string& name) const {
    const auto shape = library_.shape(name);
    if (!shape) throw std::runtime_error(fmt::format("unknown shape '{}'", name));
    return shape;
}

// Draws an <art> element if its name is a shape of our own with field="32", which fills 32 x 32 points.
// Returns false for drawings of the npm package.
bool Expander::drawShapeAsArt(pugi::xml_node from, pugi::xml_node into, Scope& scope) {
    if (std::string(from.name()) != "art") return false;
    const auto shape = library_.shape(substitute(from.attribute("name").value(), scope));
    if (!shape.attribute("field")) return false;
    const auto value = [&](const char* name, const char* defaultValue) {
        return substitute(from.attribute(name).as_string(defaultValue), scope);
    };
    auto group = into.append_child("g");
    group.append_attribute("transform")
        .set_value(fmt::format("translate({} {}) rotate({}) scale({}) translate(-16 -16)", value("x", "0"),
                               value("y", "0"), value("rotate", "0"), std::stod(value("size", "32")) / 32)
                       .c_str());
    for (const char* name : {"opacity", "filter"}) {
        if (from.attribute(name)) group.append_attribute(name).set_value(value(name, "").c_str());
    }
    draw(shape, pugi::xml_node(), group, scope);
    return true;
}

bool Expander::expandControl(pugi::xml_node from, pugi::xml_node into, Scope& scope) {
    const std::string name = from.name();
    if (name == "set") {
        for (const auto attribute : from.attributes()) {
            if (!isControl(attribute)) scope.set(attribute.name(), substitute(attribute.value(), scope));
        }
    } else if (name == "g" && std::all_of(from.attributes_begin(), from.attributes_end(), isControl)) {
        expandChildren(from, into, scope);
    } else if (name == "languages") {
        for (const auto& language : library_.languages()) {
            Scope inner(&scope);
            library_.loadTexts(language, inner);
            expandChildren(from, into, inner);
        }
    } else if (name == "content") {
        if (contents_.empty()) throw std::runtime_error("<content/> is only allowed inside a shape");
        const Content content = contents_.back();
        contents_.pop_back();
        Scope inner(content.scope);
        expandChildren(content.call, into, inner);
        contents_.push_back(content);
    } else {
        return false;
    }
    return true;
}

// Adds values of a theme to the attributes of a call: for <draw shape with="scene.3"/>, those below "scene.3"
// that the shape accepts.
pugi::xml_node Expander::withThemeAttributes(pugi::xml_node shape, pugi::xml_node call, const Scope& scope) {
    const std::string prefix = substitute(call.attribute("with").value(), scope);
    if (prefix.empty()) return call;
    auto copy = calls_.append_copy(call);
    copy.remove_attribute("with");
    const auto take = [&](const std::string& name) {
        const std::string* value = scope.find(prefix + "." + name);
        if (value && !copy.attribute(name.c_str()))
            copy.append_attribute(name.c_str()).set_value(value->c_str());
    };
    for (const auto parameter : shape.attributes()) {
        if (std::string(parameter.name()) != "name") take(parameter.name());
    }
    for (const char* place : {"x", "y", "rotate", "scale", "opacity"}) take(place);
    return copy;
}

void Expander::draw(pugi::xml_node shape, pugi::xml_node plainCall, pugi::xml_node into, const Scope& scope) {
    const auto call = withThemeAttributes(shape, plainCall, scope);
    Scope inner(&scope);
    inner.set("id", fmt::format("s{}", ++shapeCount_));
    for (const auto parameter : shape.attributes()) {
        if (std::string(parameter.name()) == "name") continue;
        const auto given = call.attribute(parameter.name());
        inner.set(parameter.name(),
                  given ? substitute(given.value(), scope) : substitute(parameter.value(), inner));
    }
    for (const auto given : call.attributes()) {
        const std::string name = given.name();
        const bool isPlacement = name == "x" || name == "y" || name == "rotate" || name == "scale" ||
                                 name == "opacity" || name == "filter" || name == "shape";
        if (!isPlacement && !isControl(given) && !shape.attribute(given.name())) {
            throw std::runtime_error(fmt::format("<{}> has no attribute '{}'", call.name(), given.name()));
        }
    }
    auto target = into;
    const std::string transform = placement(call, scope);
    const bool isOutlined = shape.attribute("outlined").as_bool();
    if (!transform.empty() || call.attribute("opacity") || call.attribute("filter") || isOutlined) {
        target = into.append_child("g");
        if (isOutlined) target.append_attribute("near").set_value("1");
        if (!transform.empty()) target.append_attribute("transform").set_value(transform.c_str());
        for (const char* name : {"opacity", "filter"}) {
            if (const auto given = call.attribute(name)) {
                target.append_attribute(name).set_value(substitute(given.value(), scope).c_str());
            }
        }
    }
    contents_.push_back({call, &scope});
    expandChildren(shape, target, inner);
    contents_.pop_back();
}

}  // namespace artc
