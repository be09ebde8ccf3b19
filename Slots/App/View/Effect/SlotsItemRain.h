#pragma once

#include <string>
#include <vector>

#include "Common/Prelude.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace slots {

// A stream of spinning coins or gems, which fall from above, or burst up from below the screen and fan out.
class SlotsItemRain : public Node {
  public:
    enum class Piece { Coin, Gem };

    explicit SlotsItemRain(Piece piece);
    void init() override;
    void onEnter() override;
    void onExit() override;
    void update(double dt) override;

    // Starts a stream of 60 pieces per second. Each further call adds as many.
    void startRain();
    // Ends the stream. Pieces that are already in the air finish their way.
    void stopRain();

    // Sets the horizontal range in which pieces fall. By default it is the whole screen.
    void setRainWidth(float leftX, float rightX);
    static float averageRandom(float min, float max);

    bool isRain = true;  // false: the pieces burst up
    float scale = 1;     // of each piece
    std::string sound;   // plays during the stream

  private:
    void spawnPiece();
    Ref<Action> fall(Point start) const;
    Ref<Action> burst() const;

    ScopedSpriteSheet sheet_;
    std::string pattern_;
    int frameCount_;
    std::vector<std::string> frames_;
    int spawners_ = 0;
    double pendingPieces_ = 0;
    float leftPosX_ = 0;
    float rightPosX_ = screenSize().width;
};

}  // namespace slots
