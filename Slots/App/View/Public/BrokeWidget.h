#pragma once

#include <functional>

#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

struct BrokeWidgetArgs {
    int remain = 0;  // bonuses left after this one; the last one looks different
    Chips bonus = 0;
    std::function<void(Chips bonus)> handler = {};  // called when the pop-up closes
};

// Tells a player low on chips that a bonus was granted. The chips have already been added: CLAIM only closes
// the pop-up.
class BrokeWidget : public PushedWidget {
  public:
    explicit BrokeWidget(BrokeWidgetArgs args) : args_(std::move(args)) {}

    void update(double dt) override;

  protected:
    void loadUI() override;

  private:
    void addPictures(Node& background);
    void addButtons(Node& background);
    void onDisappear();

    BrokeWidgetArgs args_;
    double showTime_ = 5;  // seconds until it closes by itself
};

}  // namespace slots
