#pragma once

#include <functional>
#include <string>

#include "Common/Prelude.h"

namespace slots {

class TableSlider;

// Widget for setting an amount: a vertical slider with a minus button below, a plus button above, and a label
// beside the slider's knob. The game handles each change, moves the slider and sets the label.
class CommonSliderWidget : public Panel {
  public:
    enum class Change { slider = 1, plus = 2, sub = 3 };

    struct Args {
        std::function<void(CommonSliderWidget& slider, Change change)> slideHandler = {};
        bool isRight = false;  // on the right of the table, with the label on its left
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
