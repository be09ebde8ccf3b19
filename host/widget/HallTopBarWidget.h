#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/scene/Node.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Sprite.h"
#include "host/widget/PlayerCounters.h"
#include "host/widget/WebHeadIconView.h"

namespace host {

inline constexpr float HallTopBarHeight = 70;

// The bar over every hall: way back, own face and level, chips, gems, store, settings. It follows the
// player's record by itself. Place it at the screen's top less its height.
class HallTopBarWidget : public engine::Node {
  public:
    static engine::Ref<HallTopBarWidget> create() { return engine::create<HallTopBarWidget>(); }
    void init() override;
    void onEnter() override;
    void update(double dt) override;

    void setLogo(const std::string& picture);
    void setLogoLight(const std::string& picture);  // gleams over the logo now and then
    void setBackButtonImage(const std::string& normal, const std::string& pressed);
    void setBackButtonListener(std::function<void()> f) { onBack_ = std::move(f); }
    void setIsShowChipsOnly(bool chipsOnly);
    // The way back leads to the casino hall, where bonuses and quests are: it shows when something waits.
    void addRewardBadge();

  private:
    void fitWidth();
    void connectButtons();
    void showPlayer();
    engine::Ref<engine::Node> element(const std::string& name) const;  // the layout has to have it

    engine::Ref<engine::Node> layout_;
    engine::Ref<WebHeadIconView> avatar_;
    engine::Ref<engine::Sprite> logo_;
    std::optional<PlayerCounters> counters_;
    std::function<void()> onBack_;
    std::string icon_;
};

}  // namespace host
