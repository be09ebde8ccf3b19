#pragma once

#include <nlohmann/json.hpp>
#include <set>
#include <string>

// Where the values of a file stand, whole lists and records too: tests put nonsense there.
inline std::set<std::string> jsonPointersIn(const nlohmann::json& file) {
    std::set<std::string> places;
    const nlohmann::json values = file.flatten();
    for (const auto& [place, value] : values.items()) {
        for (nlohmann::json::json_pointer at(place); !at.empty(); at = at.parent_pointer())
            places.insert(at.to_string());
    }
    return places;
}
