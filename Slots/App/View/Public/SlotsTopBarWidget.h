#pragma once

#include <memory>
#include <string>

#include "Slots/App/View/Public/SlotsChipsCounter.h"
#include "Slots/App/View/Public/TopBar.h"

namespace engine {
class ProgressBar;
}

namespace slots {

class SlotsFestivalGiftBox;

// The upper bar of normal play: the way out, chips, level, settings.
class SlotsTopBarWidget : public TopBar {
  public:
    explicit SlotsTopBarWidget(SlotsBaseGameView& gameView);
    void init() override;
    void tick(double dt) override;

    void setMyChips(Chips chips, bool needRefresh = false) override;
    void setDelayAddingChips(const std::string& reason, Chips chips) override;
    void refreshMyChips(bool notScroll = false) override;
    void updatePlayerLevel() override;
    void flyCoins() override;
    void flyCollectBonusCoins() override;
    void showDoubleExpEffect() override;
    void addGift() override;

    std::optional<Point> getChipsLabelPosition() const override;
    std::optional<Point> getProgressPosition() const override;
    std::optional<Point> getGiftBtnPosition() const override;
    std::optional<Chips> shownChips() const override { return chips_->shown(); }

  private:
    void loadUI();
    void loadButtons();
    void addGiftBox();
    void onOpenFestivalGift();
    void onExitGameRoom();

    Ref<Node> mainPanel_, exitBtn_, chipsBg_, progressBarBg_, levelBadge_;
    Ref<ProgressBar> progressBar_;
    Ref<Label> lblChips_, progressNum_, lblLevel_;
    Ref<Node> doubleExpBadge_;
    Ref<SlotsFestivalGiftBox> giftBtn_;  // only while a festival runs
    std::unique_ptr<SlotsChipsCounter> chips_;
    bool hasLeaveRoom_ = false;
};

}  // namespace slots
