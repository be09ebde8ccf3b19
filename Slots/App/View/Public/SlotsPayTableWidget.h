#pragma once

#include "Common/BaseGameView.h"

namespace slots {

class SlotsBaseGameView;

/// Pages with the machine's symbols, wins and lines, to leaf through.
class SlotsPayTableWidget : public BaseGameView {
  public:
    explicit SlotsPayTableWidget(SlotsBaseGameView& gameView);
};

}  // namespace slots
