#pragma once

#include <array>

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

class SlotsRoseQueenSpinItemsWidget;

// Machine screen on which a queen appears when all nine cells are wild. A pick game reveals the number of
// free spins.
class SlotsRoseQueenGameView : public SlotsBaseGameView {
  public:
    void spinCompleted(bool isTimeout) override;
    void showGambleGame() override;

  protected:
    void loadUI() override;
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;
    Ref<SlotsLineContainer> createLineContainer() override;
    void addFlows() override;
    void addWinLinesFlow() override;
    void stopItemWinEffect() override;
    void addStartPageFlow() override;

    virtual void addQueenEffFlow();
    virtual void BeginQueenEff();
    virtual void EndQueenEff();
    virtual Ref<PushedWidget> createFreeSpinSelectView();
    SlotsRoseQueenSpinItemsWidget& reels() const;

    // Name of the result step that shows the queen when all cells are wild.
    static constexpr const char* QUEEN_STEP = "QueenAnimation";
    Ref<Node> imgQueenEff;  // animation of the queen, while she is shown

  private:
    void addFreespinSelectFlow();
    void createQueenNodes();
    void ShowElementLine(bool isShow);

    Ref<Panel> queenLayer_;
    std::array<Ref<Node>, 2> queenNodes_;
    SoundHandle queenSound_;
};

}  // namespace slots
