#include "Common/Messages.h"
#include "Common/NotificationCenter.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsGameFactory.h"
#include "Slots/App/Test/TestBaseScene.h"
#include "Slots/App/Test/TestMachine.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Public/SlotsJackpotTicker.h"
#include "Slots/App/View/Public/SlotsRoomJackpotSprite.h"
#include "host/widget/WebHeadIconView.h"

namespace slots {

// Tests the jackpot that a room shares, the presentation of winners, and what machines add to it.
class RoomJackpotTest : public TestBaseScene {
  public:
    void init() override {
        TestBaseScene::init();
        TestMachine::prepare(SlotsGameFactory::createGameStateManager(ROOM), ROOM);
        screen_ = TestMachine::addHiddenGameView(*this);
        for (Node* part : {static_cast<Node*>(screen_->jackpotNode.get()),
                           static_cast<Node*>(screen_->jackpotWinnerWidget.get())})
            part->setVisible(true);
        addTestButton(0, "enter", [this] {
            post(JoinRoomSucceedMessage{ROOM, {}, {}, {{1, JACKPOT}}});
            if (!jackpot().hasStartedEntering()) jackpot().showEnterRoomAnimation();
        });
        addTestButton(0, "Sophie wins", [this] {
            jackpot().winJackpot({.userId = "1",
                                  .nickName = "Sophie",
                                  .icon = "avatar_3.png",
                                  .machineId = gameData().getMachineInfoByName(ROOM)->machineId,
                                  .jackpotWin = JACKPOT,
                                  .jackpotLevel = 1});
        });
        addTestButton(0, "coins", [this] { jackpot().showCoinEffect(); });
        addTestButton(0, "larger", [this] { jackpot().showValueLabelBigger(); });
        addTestButton(0, "winner's face", [this] { showAvatar(); });
    }

    void onExit() override {
        state().exitSlotsRoom();  // leaves this machine, as the other test scenes use the farm machine
        TestBaseScene::onExit();
    }

  private:
    static constexpr const char* ROOM = "casinoegypt";
    static constexpr Chips JACKPOT = 1234567;

    SlotsRoomJackpotSprite& jackpot() { return *screen_->jackpotNode; }

    // Shows a winner's avatar to the left of the place that machines use for it.
    void showAvatar() {
        const auto face = add(host::WebHeadIconView::create());
        face->setRound(true);
        face->setCustomSize({90, 90});
        face->imageWithUrl("avatar_3.png");
        face->setPosition(SlotsRoomJackpotSprite::getWinnerPos() - Point{60, 0});
        face->run(act::sequence({act::delay(2), act::removeSelf()}));
    }

    Ref<SlotsBaseGameView> screen_;
};

static const bool registered = TestBaseScene::add<RoomJackpotTest>("RoomJackpotTest");

}  // namespace slots
