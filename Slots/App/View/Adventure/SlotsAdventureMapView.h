#pragma once

#include "Common/Messages.h"
#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

class SlotsAdventureStateManager;
class SlotsRoomCollectBonus;

// Page with the player's map: its current reward, the reward with one more piece, and how to win pieces. Even
// an incomplete map can be exchanged for chips, which empties it.
class SlotsAdventureMapView : public PushedWidget {
  public:
    SlotsAdventureMapView(SlotsBaseGameView& view, SlotsRoomCollectBonus& bonus);
    void init() override;
    void onExit() override;

    // Shows the current map, of which `pieces` can be claimed.
    void updateProgress(int pieces);
    void sendClaimRequest();

  protected:
    void loadUI() override;

  private:
    // Line of the bottom bar: a caption and its number.
    struct Tip {
        Ref<Sprite> caption;
        Ref<Label> number;
        void show(const std::string& text);
        void hide();
        void setY(float height);
    };

    void loadTopBar();
    void loadBottomBar();
    Tip addTip(Node& bar, const char* picture, Point place, float scale = 1);
    void updateTips();
    void updateButton(int pieces);
    void createMap();
    void startFireworks();
    void onCollectClick();
    void addShowCollectViewFlow();
    void getClaimResult(Chips bonus);
    void handleClaimError();
    void clearPieces();
    void onCloseClick();

    SlotsBaseGameView& delegate_;
    SlotsRoomCollectBonus& bonus_;
    SlotsAdventureStateManager& state_;
    Ref<Node> map_;
    Ref<Sprite> dragonCount_;
    Tip dragons_, bet_, reward_, nextReward_;
    Ref<Button> collect_;
    Ref<Sprite> glow_;
    bool canClose_ = true;  // false while a claim is in flight
};

}  // namespace slots
