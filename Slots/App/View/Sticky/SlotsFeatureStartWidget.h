#pragma once

#include <vector>

#include "Slots/App/View/Base/SlotsBaseFreeSpinStartWidget.h"

namespace engine {
class Skeleton;
}

namespace slots {

// Start page of free spins with an animation in three parts: an opening, a loop until the start button is
// tapped, and an ending during which the scenery already changes. Positions come from the machine file
// (FreeSpinStartConfig, FreeSpinStartPagePos).
class SlotsFeatureStartWidget : public SlotsBaseFreeSpinStartWidget {
  public:
    using SlotsBaseFreeSpinStartWidget::SlotsBaseFreeSpinStartWidget;

  protected:
    std::string getWidgetJsonName() const override { return {}; }
    void loadUI() override;
    // Show a text together with the start button, and hide it after the button has been tapped.
    virtual void showText(Sprite& text);
    virtual void hideText(Sprite& text);

  private:
    enum Track { BEGIN = 1, STAND_BY = 2, FINISH = 3 };

    void loadPanel();
    void loadControls();
    void onAnimationEnd(int track);
    void waitForStart();
    void onFreeSpinStart();

    Ref<Node> shade_;
    Ref<Panel> panel_;
    Ref<Skeleton> skeleton_;
    Ref<Button> btnStart_;
    Ref<BitmapLabel> count_;
    std::vector<Ref<Sprite>> texts_;
    SoundHandle standBySound_;
};

}  // namespace slots
