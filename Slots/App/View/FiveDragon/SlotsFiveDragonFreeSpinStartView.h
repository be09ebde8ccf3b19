#pragma once

#include "Slots/App/View/Base/SlotsBaseFreeSpinStartWidget.h"
#include "Slots/App/View/Base/SlotsFreeSpinChoiceRequest.h"

namespace slots {

class SlotsFiveDragonGameView;

// Start page of the free spins with four doors, from many free spins with small multipliers to few with large
// ones. The chosen door opens when the server has accepted the choice.
class SlotsFiveDragonFreeSpinStartView : public SlotsBaseFreeSpinStartWidget {
  public:
    explicit SlotsFiveDragonFreeSpinStartView(SlotsBaseGameView& view);
    void init() override;

  protected:
    void loadUI() override;

    // ---- hooks of skins ----
    // Prepares a door of the layout for taps. Doors count from 1.
    virtual void prepareDoor(int number);
    virtual void setDoorsEnabled(bool isEnabled);
    // Shows what is behind the chosen door. Called after the server has accepted the choice.
    virtual void startAnimation();

    Ref<Node> door(int number) const;
    void onSelectFreeGames(int number);
    // Plays a script of the machine in the centre of an element, in place of the previous one.
    static void playScript(Node& element, const std::string& script);
    static void stopScript(Node& element);
    void playOpening();

    static constexpr int DOORS = 4;
    Ref<Node> imgBg, bigDoor;

  private:
    std::string openingScript() const;
    void onSelectFreeSpinSuccess();

    SlotsFiveDragonGameView& dragonView_;
    int mode_ = -1;
    Ref<SlotsFreeSpinChoiceRequest> choice_;
};

}  // namespace slots
