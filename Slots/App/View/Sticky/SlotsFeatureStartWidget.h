#pragma once

#include <vector>

#include "Slots/App/View/Base/SlotsBaseFreeSpinStartWidget.h"

namespace engine {
class Skeleton;
}

namespace slots {

// The page that opens free spins with a show: it plays its beginning, waits for the start button, and plays
// its end while the scenery already changes. The machine file places everything (FreeSpinStartConfig,
// FreeSpinStartPagePos).
class SlotsFeatureStartWidget : public SlotsBaseFreeSpinStartWidget {
  public:
    using SlotsBaseFreeSpinStartWidget::SlotsBaseFreeSpinStartWidget;
    void tick(double dt) override;

  protected:
    std::string getWidgetJsonName() const override { return {}; }
    void loadUI() override;
    // How a text comes with the start button, and goes when it has been tapped.
    virtual void showText(Sprite& text);
    virtual void hideText(Sprite& text);

  private:
    enum Track { BEGIN = 1, STAND_BY = 2, FINISH = 3 };

    void loadPanel();
    void loadControls();
    void onAnimationEnd(int track);
    void waitForStart();
    void addTexts();
    void onFreeSpinStart();

    bool isWaiting_ = false;  // for the start button, or past it
    bool animationFinished_ = false;
    Ref<Node> shade_;
    Ref<Panel> panel_;
    Ref<Skeleton> skeleton_;
    Ref<Button> btnStart_;
    Ref<BitmapLabel> count_;
    std::vector<Ref<Sprite>> texts_;
    SoundHandle standBySound_;
};

}  // namespace slots
