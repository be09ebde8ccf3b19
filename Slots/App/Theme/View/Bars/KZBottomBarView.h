#pragma once

#include "Common/Prelude.h"
#include "Slots/App/Theme/View/Bars/SlotsThemePromotion.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace engine {
class ProgressBar;
}

namespace slots {

// The lower bar of the worlds with what it shows everywhere: chips, level, store and settings. Halls and
// machines put what is theirs on its panel.
class KZBottomBarView : public Node {
  public:
    void init() override;
    void onEnter() override;

    // From the player's level, or in the VIP world from his tier.
    void updatePlayerLevel();

    Node& panel() const { return *panel_; }  // 1136 wide, as it was designed
    Ref<Label> chipsLabel() const;
    // Both on the screen.
    Point coinPosition() const;
    Point progressPosition() const;

    // Adds the elements of another layout of the same size.
    void addLayout(const std::string& fileName);
    void showVipTier() { showsVipTier_ = true; }

    SlotsThemePromotion promotion;  // the host may wish to see it too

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
