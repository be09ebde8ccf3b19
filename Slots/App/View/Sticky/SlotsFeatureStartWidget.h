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
    SlotsFeatureStartWidget(SlotsBaseGameView& view, float textScale)
        : SlotsBaseFreeSpinStartWidget(view), textScale_(textScale) {}
    void tick(double dt) override;
    void onExit() override;

  protected:
    std::string getWidgetJsonName() const override { return {}; }
    void loadUI() override;

  private:
    enum Track { BEGIN = 1, STAND_BY = 2, FINISH = 3 };

    void loadStage();
    void loadControls();
    void onAnimationEnd(int track);
    void waitForStart();
    void addTexts();
    void onFreeSpinStart();

    const float textScale_;
    bool isWaiting_ = false;  // for the start button, or past it
    bool animationFinished_ = false;
    Ref<Node> shade_;
    Ref<Panel> stage_;
    Ref<Skeleton> show_;
    Ref<Button> btnStart_;
    Ref<BitmapLabel> count_;
    std::vector<Ref<Sprite>> texts_;
};

}  // namespace slots
