#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <nlohmann/json.hpp>
#include <pugixml.hpp>
#include <string>
#include <vector>

#include "tools/artc/Expression.h"

namespace artc {

// Shapes, motions, themes, texts and machine files that recipes use.
class Library {
  public:
    explicit Library(const std::filesystem::path& folder);

    pugi::xml_node shape(const std::string& name) const;
    pugi::xml_node motion(const std::string& name) const;
    const std::vector<std::string>& languages() const { return languages_; }

    // Sets the values of a theme as names for ${...}, including those of the themes that it extends, and the
    // values of its machine file.
    void loadTheme(const std::string& theme, Scope& scope) const;
    void loadTexts(const std::string& language, Scope& scope) const;

    // Returns the themes that a recipe's attribute "themes" selects: "slotFarm" and all that extend it, or
    // "*farm" for the themes of that group.
    std::vector<std::string> themes(const std::string& wanted) const;

    // Returns the theme files, without the values of the themes that they extend.
    const std::map<std::string, nlohmann::json>& themeFiles() const { return themes_; }

  private:
    void index(const std::filesystem::path& file);
    void setMachineTitles(Scope& scope) const;
    bool hasOutlines(pugi::xml_node drawing);
    const nlohmann::json& json(const std::filesystem::path& file) const;
    const nlohmann::json& findTheme(const std::string& name) const;
    nlohmann::json mergedTheme(const std::string& name) const;
    nlohmann::json mergedMachine(const std::filesystem::path& machines, const std::string& name) const;
    std::string groupsOf(const std::string& theme) const;
    bool isSkinOf(const std::string& theme, const std::string& name) const;

    std::filesystem::path folder_;
    std::vector<std::unique_ptr<pugi::xml_document>> documents_;
    std::map<std::string, pugi::xml_node> shapes_;
    std::map<std::string, bool> outlined_;  // by shape name: includes an outline
    std::map<std::string, pugi::xml_node> motions_;
    std::vector<std::string> languages_;
    std::map<std::string, nlohmann::json> themes_;
    mutable std::map<std::filesystem::path, nlohmann::json> files_;  // cache
};

// Expands a recipe into plain products: executes loops, conditions, <set> and <languages>, replaces shapes by
// their drawings and computes each ${...}.
class Expander {
  public:
    explicit Expander(const Library& library) : library_(library) {}

    void expand(pugi::xml_node from, pugi::xml_node into, Scope& scope);

  private:
    void expandOnce(pugi::xml_node from, pugi::xml_node into, Scope& scope);
    void expandChildren(pugi::xml_node from, pugi::xml_node into, Scope& scope);
    void defineGradient(pugi::xml_attribute paint, pugi::xml_node user);
    pugi::xml_node requireShape(const std::string& name) const;
    bool drawShapeAsArt(pugi::xml_node from, pugi::xml_node into, Scope& scope);
    bool expandControl(pugi::xml_node from, pugi::xml_node into, Scope& scope);
    pugi::xml_node withThemeAttributes(pugi::xml_node shape, pugi::xml_node call, const Scope& scope);
    void draw(pugi::xml_node shape, pugi::xml_node call, pugi::xml_node into, const Scope& scope);

    struct Content {
        pugi::xml_node call;
        const Scope* scope;
    };

    const Library& library_;
    pugi::xml_document calls_;  // copies with added theme values
    std::vector<Content> contents_;
    int shapeCount_ = 0;  // keeps the ids in a picture unique
};

}  // namespace artc
