#pragma once

#include "Common/Prelude.h"

namespace slots {

class SlotsBaseGameView;

/// The layer over the reels that draws pay lines and sparks around winning symbols and columns.
class SlotsLineContainer : public Node {
  public:
    explicit SlotsLineContainer(SlotsBaseGameView& gameView) : delegate(gameView) {}

    /// Called by the game view.
    virtual void tick(double /*dt*/) {}

    virtual void showLine() {}
    virtual void showTwinkleLine() {}
    virtual void hideLine() {}
    virtual void addOneLine(int /*line*/) {}
    virtual void clearLines() {}
    virtual void drawElementRect(int /*line*/) {}
    virtual void clearElementRect() {}
    virtual void showAllElementRect() {}
    virtual void clearAllElementRect() {}
    virtual void addAroundColulmnEffect(int /*column*/) {}
    virtual void clearColumnRect() {}

    Point basePosition;  ///< lower-left corner of the lines' table

  protected:
    SlotsBaseGameView& delegate;  ///< the layer's parent
};

}  // namespace slots
