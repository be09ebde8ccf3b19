#pragma once

#include <array>
#include <vector>

#include "Slots/App/View/InnerGames/SlotsBaseChooseBonusWidget.h"
#include "engine/particles/ParticleEmitter.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// Choice between three scarecrows that climb out of the reels, one for each of the farm's bonus games. The
// tapped one reveals the game that the server has chosen, the others reveal the other two.
class SlotsFarmChooseBonusWidget : public SlotsBaseChooseBonusWidget {
  public:
    using SlotsBaseChooseBonusWidget::SlotsBaseChooseBonusWidget;
    void onEnter() override;
    void onExit() override;

  protected:
    void loadUI() override;
    void enterGameCompleted(const SlotsMiniBonusEnterSucceededMessage& response) override;

  private:
    struct Scarecrow {
        Ref<Sprite> picture;  // hidden behind the animation until the reveal
        Ref<Skeleton> animation;
        Ref<ParticleEmitter> sparks;
    };

    // Returns the screen positions of the bonus symbols on the reels, from left to right.
    std::vector<Point> getStartPosition() const;
    void createSelectItems();
    Scarecrow createScarecrow();
    void onItemSelected(std::size_t index);
    void refreshItems(std::size_t selected);
    Ref<Sprite> addTitle(Scarecrow& scarecrow) const;
    void revealChosen(Scarecrow& scarecrow);
    void revealOther(Scarecrow& scarecrow, int game) const;
    void showLeaveAnimation();

    Ref<Panel> shade_;
    std::array<Scarecrow, 3> selectItemList_;
    std::vector<int> bonusGameList_{1, 2, 3};  // games for the scarecrows that are not tapped
    bool acceptsTaps_ = false;
};

}  // namespace slots
