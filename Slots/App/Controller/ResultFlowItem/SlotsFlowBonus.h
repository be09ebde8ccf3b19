#pragma once

#include "Slots/App/Controller/SlotsFlowBaseItem.h"
#include "Slots/App/Controller/SlotsRoomConfig.h"
#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

// Runs a bonus game from its first page to its last: choose, begin, game, end. The machine file defines the
// pages and their positions.
class SlotsFlowBonus : public SlotsResultFlowItem {
  public:
    SlotsFlowBonus();
    void cleanup() override { cleanWidget(); }

  protected:
    void start() override;

  private:
    void chooseWidgetExit(bool isSuccess);
    void startFlow();
    void beginWidgetExit();
    void gameWidgetExit(Chips winChips);
    void endWidgetExit();
    void end();

    // Shows the page in place of the previous one.
    void pushWidget(const Ref<PushedWidget>& page, PagePlace place);
    void cleanWidget();
    // Returns the pages for the type of bonus game that the server has chosen.
    const SlotsBonusGamePages& pages() const;
    // Returns the callback that ends the next page. It does nothing when another page has followed, or after
    // the step has ended.
    template <class... Args>
    std::function<void(Args...)> exit(void (SlotsFlowBonus::*f)(Args...)) {
        const std::weak_ptr step = std::static_pointer_cast<SlotsFlowBonus>(shared_from_this());
        return [step, f, page = ++page_](Args... args) {
            const auto self = step.lock();
            if (self && !self->isOver && self->page_ == page) (self.get()->*f)(args...);
        };
    }

    Ref<PushedWidget> widget_;  // the page on screen
    int page_ = 0;              // its number
    Chips winChips_ = 0;
};

}  // namespace slots
