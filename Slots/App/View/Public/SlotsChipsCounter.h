#pragma once

#include <map>
#include <memory>
#include <string>

#include "Common/Prelude.h"
#include "host/widget/ScrollNumberWidgetContainer.h"

namespace slots {

// What the chips label of a machine shows: the player's chips without those that are held back by name until
// their presentation has run. Meanwhile no page over the machine shows them either; these have
// host::PlayerCounters, as halls do.
class SlotsChipsCounter {
  public:
    SlotsChipsCounter(const Ref<Label>& label, Chips chips);
    ~SlotsChipsCounter();

    void tick(double dt);
    void setMyChips(Chips chips);
    // 0 releases what is held back under the name.
    void setDelayAddingChips(const std::string& reason, Chips chips);
    void cleanDelayAddingChips();
    // The label rolls to what it should show, or jumps there.
    void refreshMyChips(bool notScroll = false);

    Chips myChips() const { return myChips_; }
    Chips heldBack() const;
    // As the label shows them now.
    Chips shown() const { return scrollingNumber_->shownValue(); }

    // The label stands still.
    void setPauseAddingChips(bool isPaused) { pauseAddingChips_ = isPaused; }

  private:
    Ref<host::ScrollNumberWidgetContainer> scrollingNumber_;
    Chips myChips_;
    std::map<std::string, Chips> heldBack_;
    std::shared_ptr<const Chips> heldBackTotal_;  // of them, as the session knows it
    bool pauseAddingChips_ = false;
};

}  // namespace slots
