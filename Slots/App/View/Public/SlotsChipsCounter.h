#pragma once

#include <map>
#include <string>

#include "Common/Prelude.h"
#include "host/widget/ScrollNumberWidgetContainer.h"

namespace slots {

// The player's chips on a bar. Chips that are counted already but whose presentation has not run yet are
// held back by name. Halls have host::PlayerCounters.
class SlotsChipsCounter {
  public:
    SlotsChipsCounter(const Ref<Label>& label, Chips chips);
    ~SlotsChipsCounter();

    void tick(double dt) { number_->update(dt); }
    void setChips(Chips chips) { chips_ = chips; }
    // 0 releases what is held back under the name.
    void setDelayAddingChips(const std::string& reason, Chips chips);
    void refresh(bool isRolling);

    Chips shown() const { return number_->shown(); }

  private:
    Ref<host::ScrollNumberWidgetContainer> number_;
    Chips chips_;
    std::map<std::string, Chips> heldBack_;
};

}  // namespace slots
