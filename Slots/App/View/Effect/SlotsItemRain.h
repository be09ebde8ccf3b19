#pragma once

#include <string>
#include <vector>

#include "Common/Prelude.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace slots {

// A stream of spinning coins or gems: they fall from above, or burst up from below the screen and fan out.
class SlotsItemRain : public Node {
  public:
    enum class Piece { Coin, Gem };

    explicit SlotsItemRain(Piece piece);
    void init() override;
    void onEnter() override;
    void onExit() override;
    void update(double dt) override;

    // From now on 60 pieces come a second, and as many more for each further call.
    void startRain();
    // Pieces on their way finish it.
    void stopRain();

    // Between which they come down; the whole screen, unless told otherwise.
    void setRainWidth(float leftX, float rightX);
    static float averageRandom(float min, float max);

    bool isRain = true;  // false: they burst up
    float scale = 1;     // of each piece
    std::string sound;   // heard as long as they come

  private:
    void spawnPiece();
    Ref<Action> fall(Point start) const;
    Ref<Action> burst() const;

    ScopedSpriteSheet sheet_;
    std::string pattern_;
    int frameCount_;
    std::vector<std::string> frames_;
    int spawners_ = 0;
    double pendingPieces_ = 0;  // pieces
    float leftPosX_ = 0;
    float rightPosX_ = screenSize().width;
};

}  // namespace slots
