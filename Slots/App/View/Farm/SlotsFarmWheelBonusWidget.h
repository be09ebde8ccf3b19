#pragma once

#include <array>
#include <deque>
#include <memory>
#include <vector>

#include "Slots/App/View/Effect/SlotsNumberScrollEffect.h"
#include "Slots/App/View/Farm/SlotsWheelMotion.h"
#include "Slots/App/View/InnerGames/SlotsBaseBonusWidget.h"
#include "engine/graphics/ScopedSpriteSheet.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// Bonus game with two wheels: the inner one multiplies one of three prizes, the outer one collects animals.
// The game ends when one animal has been hit three times.
class SlotsFarmWheelBonusWidget : public SlotsBaseBonusWidget {
  public:
    using SlotsBaseBonusWidget::SlotsBaseBonusWidget;
    void onEnter() override;
    void update(double dt) override;

  protected:
    void loadUI() override;
    void receiveSelectBonusMessage(const SlotsMiniBonusSelectBonusMessage& response) override;
    void receiveLeaveBonusGameMessage(const SlotsMiniBonusLeaveGameMessage& response) override;

  private:
    static constexpr std::size_t KIND_COUNT = 3;   // number of animals, of prizes and of multipliers
    static constexpr std::size_t MAX_MARKERS = 3;  // the game ends when one animal has so many markers

    struct Result {
        std::size_t animal = 0;
        std::size_t multiplier = 0;
    };
    struct Prize {
        Chips chips = 0;
        Ref<Label> label;
        std::unique_ptr<SlotsNumberScrollEffect> roll;
    };

    void loadWheels();
    void loadMarkers();
    void loadPrizes();
    void setReady(bool isReady);
    void onBtnSpin();
    // Sets the angles at which the wheels stop for the next result.
    void setTargetAngles(bool isTurning);
    void turnWheels(double dt);
    void onScrollStopped();
    void refreshMultiNum();
    void showMarker();
    void onSpinCompleted();

    Ref<Node> background_;
    Ref<Node> wheels_;
    Ref<Sprite> bigWheel_, smallWheel_, bigCover_, smallCover_;
    Ref<Button> spinButton_;
    Ref<Node> arrow_;
    std::array<Prize, KIND_COUNT> prizes_;
    std::array<std::array<Ref<Skeleton>, MAX_MARKERS>, KIND_COUNT> markers_;
    std::array<std::size_t, KIND_COUNT> markerCount_{};

    SlotsWheelMotion bigMotion_{1, 4};
    SlotsWheelMotion smallMotion_{4, 2};
    std::deque<Result> results_;  // results of the next spins
    Result result_;               // result of the current spin
    bool hasResponse_ = false;
    bool isSpinning_ = false;
    bool isStopSoundPlayed_ = false;
    double spinSeconds_ = 0;
    ScopedSpriteSheet sheet_;
};

}  // namespace slots
