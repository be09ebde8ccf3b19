#pragma once

#include "Common/Prelude.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace engine {
class Skeleton;
}

namespace slots {

class SlotsAdventureMapView;
class SlotsAdventureStateManager;
class SlotsBaseGameView;
class SlotsFlowHandlerItem;
class SlotsJackpotBetTip;

// The boy on his stone beside the reels. He lives through the player's spins, and collects the pieces of a
// map that lines of dragons bring. The server counts them; this shows them. Its parts lie on several layers
// of the game view, so it is no node itself.
class SlotsRoomCollectBonus {
  public:
    static constexpr int FULL_MAP = 10;  // pieces

    explicit SlotsRoomCollectBonus(SlotsBaseGameView& gameView);
    ~SlotsRoomCollectBonus();

    // ---- entry ----
    void showEnterRoomAnimation();
    void skipEnterRoomAnimation();
    void setVisible(bool isVisible);

    // ---- the boy's moods ----
    void showNervousAnimation();
    void showWinAnimation();
    void showLoseAnimation();
    void refreshStandByAnimation();

    // ---- the map ----
    // A piece has been won. Ends `collectFlow` when it has been shown.
    void showCollectAnimation();
    void showMapView();
    static Chips getWinBonus(int pieces);  // 0 outside 0 to 10
    // Dragons in the line that brings the next piece.
    int getNextDragonCount() const;

    // ---- the bet ----
    Chips getMinBetLimit() const;  // for the next piece; 0 = none
    bool canWinPiece() const;
    void betChangeEvent();
    void showMinBetTips();
    void hideMinBetPanel();

    Ref<SlotsFlowHandlerItem> collectFlow;
    Weak<SlotsAdventureMapView> mapView;  // while it is open

  private:
    void loadBoy();
    void loadMap();
    void removeMap();
    void loadMinBetPanel();
    void loadTips();

    engine::Point stonePosition() const;
    // Where the map's skeleton stands when what flies in it is at the boy: it is drawn for one distance.
    engine::Point mapPositionAtBoy() const;
    int pieces() const;
    const char* standBy() const;
    void showBoyEntry();
    void playMood(int track, const char* animation, const char* sound);
    void onBoyEnd(int track);
    void throwMap();
    void takeBackFullMap();
    void endShowMapFlow();
    void onMapEnd(int track);

    void runTipAnimation();
    void showTips();
    void showMinBetPanel();

    SlotsBaseGameView& delegate_;
    SlotsAdventureStateManager& state_;
    float scale_;  // narrow screens leave less room beside the reels
    Ref<Sprite> stone_;
    Ref<Skeleton> boy_;
    Ref<Panel> boyTouch_;
    Ref<Skeleton> map_;
    Ref<Sprite> minBetPanel_;
    Ref<BitmapLabel> minBet_;
    Ref<Sprite> tip_, tipText_, dragonCount_, dragon_;
    Ref<SlotsJackpotBetTip> betTip_;
    ScopedSpriteSheet textSheet_;  // the machine's own cover those about jackpots
    int shownTipCount_ = 0;
    bool canWinBonus_ = true;     // said the last bet tip
    bool isMinBetShown_ = false;  // apart from free spins, which hide it
    bool isMapThrown_ = false;
};

}  // namespace slots
