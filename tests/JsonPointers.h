#pragma once

#include <nlohmann/json.hpp>
#include <set>
#include <string>

// Returns the JSON pointers of all values in a file, lists and objects included. Tests replace these values.
inline std::set<std::string> jsonPointersIn(const nlohmann::json& file) {
    std::set<std::string> places;
    const nlohmann::json values = file.flatten();
    for (const auto& [place, value] : values.items()) {
        for (nlohmann::json::json_pointer at(place); !at.empty(); at = at.parent_pointer())
            places.insert(at.to_string());
    }
    return places;
}
