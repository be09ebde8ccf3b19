#include "Slots/App/View/Farm/Et/SlotsEtSpinItemsWidget.h"

#include "Slots/App/AppContext.h"

namespace slots {
namespace {

// Symbol of the spaceship machine. The three highest symbols also have win animations.
class SlotsEtItemSprite : public SlotsItemSprite {
  public:
    using SlotsItemSprite::SlotsItemSprite;

  protected:
    bool isAnimated() const override { return itemId <= 2 || SlotsItemSprite::isAnimated(); }
};
}  // namespace

Ref<SlotsItemSprite> SlotsEtSpinItemsWidget::createItemSprite(int id) {
    return create<SlotsEtItemSprite>(id);
}

void SlotsEtSpinItemsWidget::onColumnSpinCompleted() {
    const int column = landedColumns() + 1;
    SlotsEasyBonusSpinItemsWidget::onColumnSpinCompleted();
    const auto land = [&](int id, const char* sound) {
        for (int row = 1; row <= tableRowCount; ++row) {
            const auto symbol = item({column, row});
            if (symbol->itemId != id) continue;
            symbol->playScript(std::to_string(id) + "_short");
            playSound(sound);
        }
    };
    if (checkCanWinScatter(column)) land(config().scatterElementId, "SlotsAudio_scatter_short");
    land(config().bonusElementId, "SlotsAudio_bonus_short");
}

}  // namespace slots
