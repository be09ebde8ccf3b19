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

// The screen of machines whose friends fill whole reels. Equal ones side by side come alive in one animation,
// and the win flies out of it. Four friends and the bonus open the free spins: a panel comes out beside the
// reels, each friend fills a counter on it, and then they all celebrate.
class SlotsKittenGameView : public SlotsBaseGameView {
  public:
    void startSpin() override;
    void receiveResult() override;
    void spinCompleted(bool isTimeout = false) override;
    void changeFreeSpinBg(bool isFreeSpin) override;
    void freeSpinCompleted() override;
    void onSlotsRoomJoindSucceed(const RoomState& room) override;

    // Dims everything under the pages that open the free spins.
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

    // Friends side by side play one large animation, out of which the win flies.
    bool hasRunAnimation() const;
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
    void endFeatureEffect();

    Ref<Node> bigAnimationPanel_;  // animations across several columns
    SlotsKittenRun run_;           // of the last spin
    Ref<SlotsKittenFreeSpinPanel> freeSpinPanel_;
    Ref<ParticleEmitter> flyParticle_;                     // from the friends to the panel
    Weak<SlotsFlowKittenSetFeaturePanel> setFeatureFlow_;  // waits until the panel is set
    Ref<Panel> shadow_;
};

}  // namespace slots
