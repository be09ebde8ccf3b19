#pragma once

#include "Common/Prelude.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace engine {
class ProgressBar;
}

namespace slots {

// The bottom bar of the themed worlds with its common elements: chips, level, store and settings. Halls and
// machines add their own elements to its panel.
class KZBottomBarView : public Node {
  public:
    void init() override;
    void onEnter() override;

    // Shows the player's level, or their tier in the hall of the VIP world.
    void updatePlayerLevel();

    Node& panel() const { return *panel_; }  // 1136 wide, as in the layout
    Ref<Label> chipsLabel() const;
    // Return positions on the screen.
    Point coinPosition() const;
    Point progressPosition() const;

    // Adds the elements of another layout of the same size.
    void addLayout(const std::string& fileName);
    void showVipTier() { showsVipTier_ = true; }

  private:
    void showLevel();
    void refreshVip();

    ScopedSpriteSheet sheet_;
    Ref<Node> panel_;
    Ref<ProgressBar> progress_;
    Ref<BitmapLabel> level_;
    Ref<Label> experience_;
    bool showsVipTier_ = false;
};

}  // namespace slots
