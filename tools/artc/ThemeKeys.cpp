/*
 * Collects the groups and keys that recipes use and compares them with the theme files to find
 * leftovers. The two add methods only gather names, and describeUnread does the comparing. It
 * therefore has to run after the last recipe was added, as keys read later would be reported as
 * unread.
 */
#include "tools/artc/ThemeKeys.h"

#include <fmt/format.h>

#include <algorithm>

namespace artc {

void ThemeKeys::addReadGroups(const std::string& themes) {
    for (const auto& word : words(themes)) {
        if (word.starts_with('*')) groups_.insert(word.substr(1));
    }
}

// Marks keys as read in the theme and in all themes that it extends, as the values can come from any of them.
void ThemeKeys::addReadKeys(std::string theme, const std::set<std::string>& keys) {
    for (; !theme.empty(); theme = library_.themeFiles().at(theme).value("extends", ""))
        keys_[theme].insert(keys.begin(), keys.end());
}

std::vector<std::string> ThemeKeys::describeUnread() const {
    std::vector<std::string> lines;
    for (const auto& [theme, content] : library_.themeFiles()) {
        for (const auto& group : words(content.value("groups", ""))) {
            if (!groups_.contains(group))
                lines.push_back(fmt::format("{}.json: no recipe uses the group \"{}\"", theme, group));
        }
        const auto read = keys_.find(theme);
        const auto values = content.flatten();
        for (const auto& [path, value] : values.items()) {
            // Flattened paths look like "/button/color" and recorded keys like "button.color", so
            // the first slash goes and the others become dots.
            std::string key = path.substr(1);
            std::ranges::replace(key, '/', '.');
            // Flattening turns empty objects and arrays into null, so these are not reported.
            const bool isStructureKey = key == "extends" || key == "groups" || value.is_null();
            if (!isStructureKey && (read == keys_.end() || !read->second.contains(key)))
                lines.push_back(fmt::format("{}.json: no recipe uses the key \"{}\"", theme, key));
        }
    }
    return lines;
}

}  // namespace artc
