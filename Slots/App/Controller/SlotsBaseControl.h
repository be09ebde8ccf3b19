#pragma once

#include <algorithm>

#include "Common/NotificationCenter.h"
#include "Slots/App/Controller/SlotsControl.h"

namespace slots {

class BottomBar;
class SlotsPayTableWidget;
class TopBar;

// Common part of the controls for normal play and tournaments: the bars, the shown win and the free-spin
// counter.
class SlotsBaseControl : public SlotsControl {
  public:
    using SlotsControl::SlotsControl;
    void init() override;

    void onEnter() override;
    void onExit() override;

    void addHoldingWin(Chips win) override { setHoldingWin(std::max<Chips>(winValue + win, 0)); }
    void setHoldingWin(Chips win) override { winValue = win; }
    void resetShowWinValue() override { setShowWinValue(0); }
    void addShowWinValue(Chips win) override { setShowWinValue(showWinValue + win); }
    void setShowWinValue(Chips win) override;
    void refreshShowWinValue();
    void chipsUppingAfterSpin(Chips win) override;

    void setStartFreespin() override;
    void setEndFreespin() override;

    void onPayTableView() override;
    void closePayTableView() override;

  protected:
    // Whether other players are shown beside the reels.
    virtual bool hasSeats() const { return true; }
    virtual Ref<TopBar> loadTopBar() = 0;
    virtual Ref<BottomBar> loadBottomBar() = 0;
    // Subscribes to the messages for normal play or for tournaments, while the machine is on screen.
    virtual void registerEvents() {}
    template <class M>
    void subscribe(engine::MessageHub& hub, std::function<void(const M&)> f) {
        subscriptions_.push_back(hub.on<M>(std::move(f)));
    }
    // Called when the server has seated the player in a room.
    virtual void joinRoomSucceed(const JoinRoomSucceedMessage& message);

    TopBar& topBar() const;
    BottomBar& bottomBar() const;

    Chips winValue = 0;      // holding win, see SlotsControl
    Chips showWinValue = 0;  // amount on the win label

  private:
    Subscriptions subscriptions_;
    Ref<SlotsPayTableWidget> payTablePage_;  // while it is open
};

}  // namespace slots
