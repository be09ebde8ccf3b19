#pragma once

#include <functional>
#include <map>
#include <optional>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// The bet areas of a table. The game chooses the type of their keys.
template <class Key>
class BetTable {
  public:
    explicit BetTable(std::map<Key, Rect> areas) : areas_(std::move(areas)) {}

    // Returns the area at this position. Edges belong to the areas; if two areas touch, the one with the
    // lower key is returned.
    std::optional<Key> findAreaByPos(Point pos) const {
        for (const auto& [key, area] : areas_)
            if (area.contains(pos)) return key;
        return {};
    }

  private:
    std::map<Key, Rect> areas_;
};

// Items in rows and columns that fill a rectangle, starting at the top left. `initItem` creates an item and
// also adds it to the screen.
class ResultImgTable {
  public:
    struct Args {
        int rowNum = 0;
        int colNum = 0;
        Rect rect = {};
        std::function<Ref<Node>(int index)> initItem = {};  // indices start at 1
        std::function<void(int index, Node& item)> updateItem = {};
    };

    explicit ResultImgTable(const Args& args);
    void updateItem();

  private:
    std::vector<Ref<Node>> items_;
    std::function<void(int, Node&)> update_;
};

}  // namespace slots
