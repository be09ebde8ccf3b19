#pragma once

#include "Common/Prelude.h"

namespace slots {

// Volume settings for effects and music at a table. The owner places it in the centre of the screen.
class SoundWidget : public Node {
  public:
    void init() override;

  private:
    void addSlider(Node& layout, const char* name, double volume, std::function<void(double volume)> change);
};

}  // namespace slots
