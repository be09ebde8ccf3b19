#pragma once

#include "Slots/App/View/Base/SlotsItemSprite.h"

namespace slots {

// How a cell contributes to showing a wild that is three cells tall.
enum E_WILDLAYOUT_TYPE {
    WILDLAYOUT_NONE,  // no wild in this cell
    WILDLAYOUT_A,     // row 1 only, which draws the wild's lower third
    WILDLAYOUT_B,     // rows 1 and 2, drawn by row 2
    WILDLAYOUT_C,     // all rows, drawn by row 2
    WILDLAYOUT_D,     // rows 2 and 3, drawn by row 2
    WILDLAYOUT_E,     // row 3 or the first hidden row only, which draws the wild's upper third
    WILDLAYOUT_MAX,   // covered by the wild that another cell draws
};

// Symbol on reels whose wild covers a column, with a different picture for each column.
class SlotsRoseQueenItemSprite : public SlotsItemSprite {
  public:
    using SlotsItemSprite::SlotsItemSprite;

    void setWildLayoutType(E_WILDLAYOUT_TYPE layout, int column);
    void loadPicture() override;
    void showAnimation(bool isForever) override;
    // Does nothing: a raised symbol would cover a wild that extends over its cell.
    void setZOrderForWin(bool) override {}

  protected:
    std::string pictureName() const override;

  private:
    bool drawsWild() const { return layout_ != WILDLAYOUT_NONE && layout_ != WILDLAYOUT_MAX; }

    int column_ = 1;
    E_WILDLAYOUT_TYPE layout_ = WILDLAYOUT_NONE;
};

}  // namespace slots
