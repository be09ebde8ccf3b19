#pragma once

#include "Slots/App/View/Public/TopBar.h"

namespace engine {
class ProgressBar;
}

namespace slots {

class SlotsFestivalGiftBox;

// The top bar of normal play. Themed worlds have another one.
class SlotsTopBarWidget : public TopBar {
  public:
    using TopBar::TopBar;
    void init() override;
    void update(double dt) override;
    void updatePlayerLevel() override;
    void flyCoins() override;
    void flyCollectBonusCoins() override;
    void addGift() override;

    std::optional<Point> getChipsLabelPosition() const override;
    std::optional<Point> getProgressPosition() const override;
    std::optional<Point> getGiftBtnPosition() const override;

  private:
    void loadUI();
    void loadButtons();
    void addGiftBox();
    void onOpenFestivalGift();
    void showDoubleExpEffect();

    Ref<Node> mainPanel_, chipsBg_, progressBarBg_, levelBadge_;
    Ref<ProgressBar> progressBar_;
    Ref<Label> lblChips_, progressNum_, lblLevel_;
    Ref<Node> doubleExpBadge_;
    Ref<SlotsFestivalGiftBox> giftBtn_;  // null if no festival runs and no gifts are pending on entry
};

}  // namespace slots
