#pragma once

#include "Slots/App/Controller/SlotsFlowBaseItem.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

// Runs a bonus game from its first page to its last: choose, begin, game, end. Which pages there are, and
// where they stand, is written in the room's row of SlotsBonusGameConfig.
class SlotsFlowBonus : public SlotsResultFlowItem {
  public:
    SlotsFlowBonus();
    void update(double dt) override;
    void cleanup() override { cleanWidget(); }

  private:
    void startChooseFlow();
    void chooseWidgetExit(bool isSuccess);
    void startFlow();
    void beginWidgetExit();
    Ref<PushedWidget> createGameWidget();
    void gameWidgetExit(Chips winChips);
    void endWidgetExit();
    void endRefused();

    // Shows the page in place of the one before it; place: nothing for a page above the machine screen.
    void pushWidget(const Ref<PushedWidget>& page, const BonusPageRow* place);
    void cleanWidget();
    // The pages of the bonus type that the server has chosen, nothing when the room names none.
    const BonusTypeRow* typeRow() const;
    // A callback for a page, harmless once the step has gone.
    template <class... Args>
    std::function<void(Args...)> exit(void (SlotsFlowBonus::*f)(Args...)) {
        const std::weak_ptr step = std::static_pointer_cast<SlotsFlowBonus>(shared_from_this());
        return [step, f](Args... args) {
            if (const auto self = step.lock(); self && !self->isOver) (self.get()->*f)(args...);
        };
    }

    const BonusRoomRow* bonusConfig_;
    Ref<PushedWidget> widget_;  // the page on screen
    Chips winChips_ = 0;
    bool isBonusStart_ = false;
};

}  // namespace slots
