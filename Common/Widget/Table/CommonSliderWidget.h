#pragma once

#include <functional>
#include <string>

#include "Common/Prelude.h"

namespace slots {

class TableSlider;

// A strip with which an amount is set: minus below, a slider, plus above, and the amount beside the ball. It
// knows no amounts: the game hears what was done, moves the slider and writes the label.
class CommonSliderWidget : public Panel {
  public:
    enum class Change { slider = 1, plus = 2, sub = 3 };

    struct Args {
        std::function<void(CommonSliderWidget& slider, Change change)> slideHandler = {};
        bool isRight = false;  // of the table: the label stands to its left
    };

    explicit CommonSliderWidget(Args args) : args_(std::move(args)) {}
    void init() override;

    double percent() const;
    void setPercent(double percent);
    void setBetLabel(const std::string& text);

  private:
    Ref<Node> addStepButton(const std::string& name, Change change);
    void addTrack(float bottom);
    void notify(Change change);
    float ballY() const;

    Args args_;
    Ref<TableSlider> track_;
    Ref<Label> betLabel_;
};

}  // namespace slots
