#pragma once

#include <array>
#include <vector>

#include "Slots/App/View/InnerGames/SlotsBaseChooseBonusWidget.h"
#include "engine/particles/ParticleEmitter.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// Choice between the three bonus symbols, which leave the reels, one for each of the farm's bonus games. The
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
    struct Choice {
        Ref<Sprite> picture;  // hidden behind the animation until the reveal
        Ref<Skeleton> animation;
        Ref<ParticleEmitter> sparks;
    };

    // Returns the screen positions of the bonus symbols on the reels, from left to right.
    std::vector<Point> getStartPosition() const;
    void createSelectItems();
    Choice createChoice();
    void onItemSelected(std::size_t index);
    void refreshItems(std::size_t selected);
    Ref<Sprite> addTitle(Choice& choice) const;
    void revealChosen(Choice& choice);
    void revealOther(Choice& choice, int game) const;
    void showLeaveAnimation();

    Ref<Panel> shade_;
    std::array<Choice, 3> selectItemList_;
    std::vector<int> bonusGameList_{1, 2, 3};  // games that the other symbols can reveal
    bool acceptsTaps_ = false;
};

}  // namespace slots
