/*
 * Keeps hold of the parts that loadPage() builds, so that the end of an animation or a tap can
 * fade them later.
 */
#pragma once

#include "Slots/App/View/Base/SlotsBaseFreeSpinEndWidget.h"

namespace engine {
class Skeleton;
}

namespace slots {

// End page of the free spins, with their number and their win.
class SlotsTownFreeSpinEndView : public SlotsBaseFreeSpinEndWidget {
  public:
    SlotsTownFreeSpinEndView(SlotsBaseGameView& view, int freeSpinnedCount);

  protected:
    void loadPage() override;

  private:
    void loadAnimation();
    void addTexts();
    void addNumbers();
    Ref<Sprite> addFoldedText(const char* picture, float y);
    void onAnimationEnd(const std::string& animation);
    void close();

    Ref<Panel> shade_, panel_;
    Ref<Skeleton> skeleton_;
    // Unfolded in addTexts() and faded out in close(). The two numbers are kept apart, as they
    // appear later.
    std::vector<Ref<Node>> texts_;
    Ref<BitmapLabel> count_, win_;
    // Set by the first tap and not reset.
    bool isClosing_ = false;
};

}  // namespace slots
