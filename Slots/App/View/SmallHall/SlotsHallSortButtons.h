#pragma once

#include <functional>

#include "Common/Prelude.h"

namespace slots {

// "All games" and "Popular": the two orders of the lobby's machines. The choice outlives the lobby.
class SlotsHallSortButtons : public Sprite {
  public:
    // onSort: the player has chosen the other order.
    explicit SlotsHallSortButtons(std::function<void()> onSort) : onSort_(std::move(onSort)) {}
    void init() override;

  private:
    enum SortType { NORMAL = 1, POPULAR = 2 };

    Ref<Button> addButton(const char* name, const char* text, float x, SortType type);
    void choose(SortType type);
    void refreshSortButtonImage();

    const std::function<void()> onSort_;
    Ref<Button> normal_, popular_;
};

}  // namespace slots
