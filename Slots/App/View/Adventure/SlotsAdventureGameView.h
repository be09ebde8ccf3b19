#pragma once

#include <memory>
#include <optional>

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

class SlotsAdventureFreeSpinEffectView;
class SlotsAdventureSpinItemsWidget;
class SlotsFlowHandlerItem;
class SlotsRoomCollectBonus;

// Animations of a single dragon.
enum class DragonShow { RedDragonFire, BlueDragonFreeze, RedDragonWin, BlueDragonWin };

// Screen of the machines with two dragons. The dragons fight when free spins are won, and the winner acts in
// these free spins: the red dragon burns the reels in every spin, the blue one freezes one reel after
// another.
//
// A machine can also have a map, whose pieces the player collects and exchanges for chips. A boy beside the
// reels holds it (SlotsRoomCollectBonus).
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

    // ---- called by the dragon animations ----
    virtual void startFlight(DragonShow show);
    void freezeItems();
    virtual void hideItemsToTop();
    void showItemsFromTop();
    virtual void featureEffectCompleted();

    std::unique_ptr<SlotsRoomCollectBonus> collectBonus;  // null without a map and in tournaments
    int curCollectProgress = 0;                           // map pieces already shown to the player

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
    // Adds the roof over the frame of the reels, and the boy beside them, if the machine has them.
    virtual void loadExtras();
    virtual Ref<SlotsAdventureFreeSpinEffectView> createDragonShow(DragonShow show);
    virtual Ref<PushedWidget> createDuelPage();
    // Changes the pictures behind and over the reels to those of a dragon's free spins, or without `mode` to
    // the usual ones.
    void changeTableBackground(std::optional<int> mode);
    // Adds the animation of two scatters that the third one did not follow.
    virtual void addScatterBonusFlow();
    // Changes the layout of the screen for free spins, and back.
    virtual void showFeatureEffect(bool isShow);

    // Adds a dragon animation. The red dragon's fire appears at once, over the spinning reels; the others are
    // queued as steps.
    void addFreeSpinAnimationFlow(DragonShow show, const StepOptions& options = {});
    // Adds the animation of the dragon that has won the duel.
    void addWinnerFlow();
    SlotsAdventureSpinItemsWidget& reels() const;

  private:
    void addScatterToEggFlow();
    void addCollectMapFlow();
    void shockSpinItems();

    Weak<Node> fireEffect_;  // red dragon's animation, which is no step of the flow
    Ref<Sprite> topBeam_;    // roof over the reels' frame; null if the machine has no picture for it
    Ref<Panel> bgShadow_;    // darkens the background at the start of the entry animation
    Ref<Node> topShadow_;    // darkens the upper edge of the screen if the top bar has no background
};

}  // namespace slots
