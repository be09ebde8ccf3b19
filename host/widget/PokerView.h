#pragma once

#include "engine/graphics/ScopedSpriteSheet.h"
#include "engine/widgets/Sprite.h"

namespace host {

// Face of a playing card. Suits: diamond 1, club 2, heart 3, spade 4. Numbers: ace 1 to king 13.
class PokerView : public engine::Sprite {
  public:
    PokerView(int suit, int number) : suit_(suit), number_(number) {}
    static engine::Ref<PokerView> create(int suit, int number) {
        return engine::create<PokerView>(suit, number);
    }
    void init() override;

    void loadCardImage(int suit, int number);
    void setShadowEnableVisible(bool visible);

  private:
    int suit_;
    int number_;
    engine::Ref<engine::Sprite> shadow_;
    engine::ScopedSpriteSheet sheet_;
};

}  // namespace host
