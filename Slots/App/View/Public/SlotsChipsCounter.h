#pragma once

#include <map>
#include <memory>
#include <string>

#include "Common/Prelude.h"
#include "host/widget/ScrollNumberWidgetContainer.h"

namespace slots {

// The chips label of a machine. It leaves out amounts that the player has won, but not seen yet: each is held
// back under a name until its animation has run. Pages over the machine hide these amounts, too, with
// host::PlayerCounters.
class SlotsChipsCounter {
  public:
    SlotsChipsCounter(const Ref<Label>& label, Chips chips);

    void setMyChips(Chips chips);
    // Holds back an amount under a name; 0 releases it.
    void setDelayAddingChips(const std::string& reason, Chips chips);
    void cleanDelayAddingChips();
    // Updates the label, which rolls to the new value unless notScroll is set.
    void refreshMyChips(bool notScroll = false);

    Chips myChips() const { return myChips_; }
    Chips heldBack() const;
    // Returns the value that the label shows at the moment.
    Chips shown() const { return scrollingNumber_->shownValue(); }

    // Freezes the label, or lets it roll again.
    void setPauseAddingChips(bool pauseAddingChips);

  private:
    Ref<host::ScrollNumberWidgetContainer> scrollingNumber_;
    Chips myChips_;
    std::map<std::string, Chips> heldBack_;
    std::shared_ptr<const Chips> heldBackTotal_;  // total that the session hides from other pages
};

}  // namespace slots
