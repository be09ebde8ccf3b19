#pragma once

#include <array>
#include <functional>
#include <string>

#include "Common/Prelude.h"

namespace slots {

// Page on which the player selects one of the six room levels of a table game.
class AllTableWidget : public Panel {
  public:
    static constexpr std::size_t LEVELS = 6;

    struct Args {
        std::string moduleName = {};  // has the pictures of the levels: "x/Hall/x_level1.png"
        std::function<void(const std::string& roomName)> delegate = {};  // "level1" to "level6"
        std::array<Chips, LEVELS> minBetTable = {};
    };

    explicit AllTableWidget(Args args) : args_(std::move(args)) {}
    void init() override;

  private:
    Ref<Node> createItem(std::size_t index);
    void onItemClicked(std::size_t index);

    Args args_;
};

}  // namespace slots
