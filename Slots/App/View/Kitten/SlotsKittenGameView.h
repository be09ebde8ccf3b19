#pragma once

#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Kitten/SlotsKittenConfig.h"

namespace engine {
class ParticleEmitter;
}

namespace slots {

class SlotsFlowKittenSetFeaturePanel;
class SlotsKittenFreeSpinPanel;
class SlotsKittenSpinItemsWidget;

// Machine screen of the machines with friend symbols, which are friendly animals as tall as the reels. Equal
// friend symbols side by side play one large animation, from which the win flies. Four friend symbols and the
// bonus symbol win free spins: a panel slides out beside the reels, each friend symbol fills a counter on it,
// and a celebration follows.
class SlotsKittenGameView : public SlotsBaseGameView {
  public:
    void startSpin() override;
    void receiveResult() override;
    void spinCompleted(bool isTimeout = false) override;
    void changeFreeSpinBg(bool isFreeSpin) override;
    void freeSpinCompleted() override;
    void onSlotsRoomJoinSucceed(const RoomState& room) override;

    // Dims everything below the pages that open the free spins.
    void showShadow(bool isShow);

  protected:
    void loadUI() override;
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;
    Ref<SlotsLineContainer> createLineContainer() override;
    void addFlows() override;
    void addChipsUppingFlow() override;
    void addFiveKindFlow() override;
    void addWinFireFlow() override;
    void addMegaWinFlow() override;
    void addBigWinFlow() override;
    void addScatterFlow() override;
    void stopItemWinEffect() override;

  private:
    SlotsKittenSpinItemsWidget& reels() const;

    SlotsKittenRun friendRun() const;
    void addItemsAnimationFlow();
    void playItemsAnimation();
    void stopItemsAnimation();

    void loadFreeSpinPanel();
    void movePanel(bool isOut, std::function<void()> then);
    void showPanelWithoutAnimation();
    void showFreeSpinPanel();
    void refreshFreeSpinPanel();
    Ref<Action> flyToCounter(int column, SlotsKittenCounter counter);
    void removeFlyParticle();
    void removeSetFeatureFlow();

    Ref<Node> bigAnimationPanel_;  // animations that span several columns
    Ref<SlotsKittenFreeSpinPanel> freeSpinPanel_;
    Ref<ParticleEmitter> flyParticle_;                     // flies from the friend symbols to the panel
    Weak<SlotsFlowKittenSetFeaturePanel> setFeatureFlow_;  // blocks the flow until the panel is filled
    Ref<Panel> shadow_;
};

}  // namespace slots
