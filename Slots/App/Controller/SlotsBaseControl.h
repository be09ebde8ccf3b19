#pragma once

#include "Common/NotificationCenter.h"
#include "Slots/App/Controller/SlotsControl.h"

namespace slots {

class BottomBar;
class TopBar;

// What normal and tournament play share: the bars, the shown win, the free-spin counter.
class SlotsBaseControl : public SlotsControl {
  public:
    using SlotsControl::SlotsControl;
    void init() override;

    void onEnter() override;
    void onExit() override;
    void tick(double dt) override;

    void resetShowWinValue() override { showWinValue = 0; }
    void addShowWinValue(Chips win, bool isHold = false) override;
    void setShowWinValue(Chips win) override { showWinValue = win; }

    void setStartFreespin() override;
    void setEndFreespin() override;

    void closePayTableView() override;

  protected:
    // Other players sit beside the table.
    virtual bool hasSeats() const { return true; }
    virtual Ref<TopBar> loadTopBar() = 0;
    virtual Ref<BottomBar> loadBottomBar() = 0;
    // Subscribes to what the kind of play listens to while the machine is on screen.
    virtual void registerEvents() {}
    template <class M>
    void subscribe(engine::MessageHub& hub, std::function<void(const M&)> f) {
        subscriptions_.push_back(hub.on<M>(std::move(f)));
    }
    virtual void updateMyPlayerInfo() {}
    // The player is seated in a server room.
    virtual void joinRoomSucceed(const JoinRoomSucceedMessage& message);

    TopBar& topBar() const;
    BottomBar& bottomBar() const;

    Chips winValue = 0;      // the holding win
    Chips showWinValue = 0;  // on the win label
    std::string myUserId;

  private:
    Subscriptions subscriptions_;
};

}  // namespace slots
