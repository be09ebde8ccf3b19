#pragma once

#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {

class SlotsRoseQueenItemSprite;

// Three reels on which a wild covers one, two or all three cells of its column.
class SlotsRoseQueenSpinItemsWidget : public SlotsSpinItemsWidget {
  public:
    using SlotsSpinItemsWidget::SlotsSpinItemsWidget;

    // Shows an x2 on the wilds of winning lines, except lines of wilds only.
    void showWildItemFreespinEffect();
    void stopWildItemFreespinEffect();

    void onColumnSpinCompleted() override;

  protected:
    void loadUI() override;
    Ref<SlotsItemSprite> createItemSprite(int id) override;
    void setResultItems() override;
    void setBufferItems() override;
    virtual void initFreespinWildEff();

    Grid<Ref<Sprite>> freespinWildEffImgView;

  private:
    SlotsRoseQueenItemSprite& queenItem(Cell cell) const;
    void reloadWild();
    void layOutColumn(int column);
    bool isTheCollectItem(int line) const;
};

}  // namespace slots
