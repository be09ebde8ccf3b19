#pragma once

#include "Slots/App/View/Base/SlotsBaseFreeSpinStartWidget.h"
#include "Slots/App/View/Base/SlotsFreeSpinChoiceRequest.h"

namespace slots {

class SlotsFiveDragonGameView;

// Four doors: many free spins with small multipliers, or few with great ones. The server has to accept the
// choice before the door opens.
class SlotsFiveDragonFreeSpinStartView : public SlotsBaseFreeSpinStartWidget {
  public:
    explicit SlotsFiveDragonFreeSpinStartView(SlotsBaseGameView& view);
    void init() override;

  protected:
    void loadUI() override;

    // ---- hooks of skins ----
    // Makes a door of the layout wait for a tap. Doors count from 1.
    virtual void prepareDoor(int number);
    virtual void setDoorsEnabled(bool isEnabled);
    // The door is chosen: the page shows what is behind it.
    virtual void startAnimation();

    Ref<Node> door(int number) const;
    void onSelectFreeGames(int number);
    // Plays a script of the room in the middle of an element, in place of what played there.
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
