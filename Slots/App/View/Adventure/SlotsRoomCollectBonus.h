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

// The boy on a stone beside the reels of a machine with a treasure map. He reacts to spins, and holds the
// map, whose pieces the player wins with lines of dragon symbols. The server counts the pieces; this class
// shows them. Its parts lie on several layers of the game view, so it is no node.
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
    // Shows a piece that has been won, and then ends `collectFlow`.
    void showCollectAnimation();
    void showMapView();
    static Chips getWinBonus(int pieces);  // 0 if pieces is outside 0 to 10
    // Returns how many dragons a line needs to win the next piece.
    int getNextDragonCount() const;

    // ---- the bet ----
    Chips getMinBetLimit() const;  // to win the next piece; 0 means none
    bool canWinPiece() const;
    void betChangeEvent();
    void showMinBetTips();
    void hideMinBetPanel();

    Ref<SlotsFlowHandlerItem> collectFlow;
    Weak<SlotsAdventureMapView> mapView;  // set while the map is open

  private:
    void loadBoy();
    void loadMap();
    void removeMap();
    void loadMinBetPanel();
    void loadTips();

    engine::Point stonePosition() const;
    // Returns the position of the map's skeleton at which its flying piece reaches the boy. The flight in the
    // animation has a fixed length.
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
    float scale_;  // smaller on narrow screens, which have less room beside the reels
    Ref<Sprite> stone_;
    Ref<Skeleton> boy_;
    Ref<Panel> boyTouch_;
    Ref<Skeleton> map_;
    Ref<Sprite> minBetPanel_;
    Ref<BitmapLabel> minBet_;
    Ref<Sprite> tip_, tipText_, dragonCount_, dragon_;
    Ref<SlotsJackpotBetTip> betTip_;
    ScopedSpriteSheet textSheet_;  // hides common texts of the same names, which are about jackpots
    int shownTipCount_ = 0;
    bool canWinBonus_ = true;     // whether the bet could win a map piece when the tip was last shown
    bool isMinBetShown_ = false;  // also true while free spins hide the panel
    bool isMapThrown_ = false;
};

}  // namespace slots
