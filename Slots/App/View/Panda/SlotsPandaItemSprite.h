#pragma once

#include "Slots/App/View/Base/SlotsItemSprite.h"

namespace slots {

// Symbol that may carry a letter.
class SlotsPandaItemSprite : public SlotsItemSprite {
  public:
    using SlotsItemSprite::SlotsItemSprite;
    void init() override;
    void loadPicture() override;
    void showAnimation(bool isForever) override;

    // Shows the letter of a column, counted from 1. 0 removes it.
    void showChaseItem(int column);
    int letterColumn() const { return letterColumn_; }

  protected:
    bool isAnimated() const override;

  private:
    Ref<Sprite> letter_;
    int letterColumn_ = 0;
};

}  // namespace slots
