#pragma once

#include "Common/Messages.h"
#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

class SlotsAdventureStateManager;
class SlotsRoomCollectBonus;

// The player's map in full size: what it pays now, what one piece more would pay, and how it is won. It can
// be turned into chips at any time, and is empty after that.
class SlotsAdventureMapView : public PushedWidget {
  public:
    SlotsAdventureMapView(SlotsBaseGameView& view, SlotsRoomCollectBonus& bonus);
    void init() override;
    void onExit() override;

    // Shows the map as it is now; `pieces` of it can be claimed.
    void updateProgress(int pieces);
    void sendClaimRequest();

  protected:
    void loadUI() override;

  private:
    // A line of the bottom bar: words, and the number that belongs to them.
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
    bool canClose_ = true;  // no claim is under way
};

}  // namespace slots
