#pragma once

#include "Slots/App/View/Base/SlotsItemSprite.h"

namespace slots {

// How a cell takes part in showing a wild that is three cells tall.
enum E_WILDLAYOUT_TYPE {
    WILDLAYOUT_NONE,  // no wild here
    WILDLAYOUT_A,     // it shows in row 1 only; each of these cells draws it
    WILDLAYOUT_B,     // rows 1 and 2, drawn by row 2
    WILDLAYOUT_C,     // all rows, drawn by row 2
    WILDLAYOUT_D,     // rows 2 and 3, drawn by row 2
    WILDLAYOUT_E,     // row 3 only, or it hangs out of a hidden row
    WILDLAYOUT_MAX,   // covered by what another cell draws
};

// A symbol on reels whose wild covers a column. Each column has a picture of its own.
class SlotsRoseQueenItemSprite : public SlotsItemSprite {
  public:
    using SlotsItemSprite::SlotsItemSprite;

    void setWildLayoutType(E_WILDLAYOUT_TYPE layout, int column);
    void loadPicture() override;
    void showAnimation(bool isForever) override;
    // The wild in the column keeps lying over its neighbours.
    void setZOrderForWin(bool) override {}

  protected:
    std::string pictureName() const override;

  private:
    bool drawsWild() const { return layout_ != WILDLAYOUT_NONE && layout_ != WILDLAYOUT_MAX; }

    int column_ = 1;
    E_WILDLAYOUT_TYPE layout_ = WILDLAYOUT_NONE;
};

}  // namespace slots
