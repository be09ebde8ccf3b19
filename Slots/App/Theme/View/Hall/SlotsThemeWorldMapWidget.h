#pragma once

#include <functional>

#include "Common/Prelude.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace slots {

struct SlotsThemeMapRow;

// A list of all worlds in their order. A tap on a row opens the world, if it exists yet.
class SlotsThemeWorldMapWidget : public Node {
  public:
    explicit SlotsThemeWorldMapWidget(std::function<void()> close) : close_(std::move(close)) {}
    void init() override;

  private:
    void addRows(Node& board);
    Ref<Node> row(const SlotsThemeMapRow& world) const;

    const std::function<void()> close_;
    ScopedSpriteSheet sheet_;
};

}  // namespace slots
