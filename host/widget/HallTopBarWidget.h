#pragma once

#include <functional>
#include <string>

#include "engine/scene/Node.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Sprite.h"
#include "host/widget/WebHeadIconView.h"

namespace host {

inline constexpr float HallTopBarHeight = 70;

// Bar at the top of the casino hall, the lobby and the tournament pages: back button, the player's picture
// and level, chips, gems, store and settings. Updates itself from the player's record. The owner places it at
// the top of the screen, minus its height.
class HallTopBarWidget : public engine::Node {
  public:
    static engine::Ref<HallTopBarWidget> create() { return engine::create<HallTopBarWidget>(); }
    void init() override;
    void onEnter() override;
    void update(double dt) override;

    void setLogo(const std::string& picture);
    void setLogoLight(const std::string& picture);  // shines over the logo at intervals
    void setBackButtonImage(const std::string& normal, const std::string& pressed);
    void setBackButtonListener(std::function<void()> f) { onBack_ = std::move(f); }
    void setIsShowChipsOnly(bool chipsOnly);
    // Adds a badge to the back button that shows when the casino hall has a bonus or quest reward to collect.
    void addRewardBadge();

  private:
    void fitWidth();
    void connectButtons();
    void showPlayer();
    engine::Ref<engine::Node> element(const std::string& name) const;  // must exist in the layout

    engine::Ref<engine::Node> layout_;
    engine::Ref<WebHeadIconView> avatar_;
    engine::Ref<engine::Sprite> logo_;
    std::function<void()> onBack_;
    std::string icon_;
};

}  // namespace host
