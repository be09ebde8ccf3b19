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

// Everything below art/ that recipes can draw on: shapes and motions of the library, themes, texts.
class Library {
  public:
    explicit Library(const std::filesystem::path& folder);

    pugi::xml_node shape(const std::string& name) const;
    pugi::xml_node motion(const std::string& name) const;
    const std::vector<std::string>& languages() const { return languages_; }

    // The palette, pictures and texts of a theme as names for ${...}; a theme may extend another. The title
    // of its machine is the catalogue's.
    void loadTheme(const std::string& theme, Scope& scope) const;
    void loadTexts(const std::string& language, Scope& scope) const;

    // The themes that a recipe's attribute "themes" names: "slotFarm" and all that extend it, or "*farm" for
    // those of that group.
    std::vector<std::string> themes(const std::string& wanted) const;

    // The file of each theme as it stands, without what it takes over.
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
    std::map<std::string, bool> outlined_;  // shapes that have outlines of their own
    std::map<std::string, pugi::xml_node> motions_;
    std::vector<std::string> languages_;
    std::map<std::string, nlohmann::json> themes_;
    mutable std::map<std::filesystem::path, nlohmann::json> files_;  // read so far
};

// Turns a recipe into plain products: <repeat>, <if>, <set> and <languages> are carried out, shapes are
// replaced by what they draw, and every ${...} is computed.
class Expander {
  public:
    explicit Expander(const Library& library) : library_(library) {}

    void expand(pugi::xml_node from, pugi::xml_node into, Scope& scope);

  private:
    void expandChildren(pugi::xml_node from, pugi::xml_node into, Scope& scope);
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
    pugi::xml_document calls_;  // those that a theme's values were added to
    std::vector<Content> contents_;
    int shapeCount_ = 0;  // numbers the shapes of a picture, so that their gradients keep apart
};

}  // namespace artc
