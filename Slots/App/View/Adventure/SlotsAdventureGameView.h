#pragma once

#include <memory>
#include <optional>

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

class SlotsAdventureFreeSpinEffectView;
class SlotsAdventureSpinItemsWidget;
class SlotsFlowHandlerItem;
class SlotsRoomCollectBonus;

// What a dragon comes onto the screen for.
enum class DragonShow { RedDragonFire, BlueDragonFreeze, RedDragonWin, BlueDragonWin };

// The machine of the two dragons. They fight when free spins are won, and the winner plays them with the
// player: the red one burns the reels in every spin, the blue one freezes them one after another.
//
// Where the machine's personal prize is a map, a boy beside the reels collects its pieces
// (SlotsRoomCollectBonus).
class SlotsAdventureGameView : public SlotsBaseGameView {
  public:
    SlotsAdventureGameView();
    ~SlotsAdventureGameView() override;
    void startSpin() override;
    void receiveResult() override;
    void endPlay() override;
    void onBetChanged() override;
    void initRoomInfo() override;
    void showEnterRoomAnimation(const Ref<SlotsFlowEnterRoomAnimation>& step) override;
    void changeFreeSpinBg(bool isFreeSpin) override;
    void freeSpinCompleted() override;
    std::string freeSpinMusic() const override;

    // ---- called by the dragons, at the right moments of their show ----
    virtual void startFlight(DragonShow show);
    void freezeItems();
    virtual void hideItemsToTop();
    void showItemsfromTop();
    virtual void featureEffectCompleted();

    std::unique_ptr<SlotsRoomCollectBonus> collectBonus;  // where there is a map, but not in tournaments
    int curCollectProgress = 0;                           // pieces of the map that the player has been shown

  protected:
    void loadBg() override;
    void loadGambleGameBtn() override;
    void loadControl() override;
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;
    void addFlows() override;
    void addScatterFlow() override;
    void prepareToEnterRoom() override;
    void addShowAutoSpinFlow() override;

    // ---- hooks of skins ----
    // The roof over the frame, and the boy, where the machine has them.
    virtual void loadExtras();
    virtual Ref<SlotsAdventureFreeSpinEffectView> createDragonShow(DragonShow show);
    virtual Ref<PushedWidget> createDuelPage();
    // Frame and back wall of the reels; no mode: those of normal play.
    void changeTableBackground(std::optional<int> mode);
    // Two scatters hoped for the third.
    virtual void addScatterBonusFlow();
    // Moves the table to its free-spin place and back.
    virtual void showFeatureEffect(bool isShow);

    // The fire comes at once, over the turning reels; the others wait for their turn.
    void addFreeSpinAnimationFlow(DragonShow show, const StepOptions& plan = {});
    // The dragon that has won the duel shows itself.
    void addWinnerFlow();
    SlotsAdventureSpinItemsWidget& reels() const;

  private:
    bool isBlueSpin() const;
    bool hasColumnsToFreeze() const;
    void addScatterToEggFlow();
    void addCollectMapFlow();
    void shockSpinItems();

    Weak<Node> fireEffect_;      // the red dragon's show, which no step waits for
    int freezeColumnCount_ = 0;  // that the blue dragon has frozen so far
    Ref<Sprite> topBeam_;        // where there is a roof
    Ref<Panel> bgShadow_;        // until the room has been entered
    Ref<Node> topShadow_;        // under an empty top bar
};

}  // namespace slots
