#pragma once

#include <algorithm>
#include <string_view>
#include <vector>

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Queue of steps sorted by key. Steps are stored from the highest key to the lowest, so the next step is the
// last element. Of steps with equal keys, the newest runs first.
template <class Owner>
class FlowQueue {
  public:
    using Item = SlotsFlowItemOf<Owner>;

    explicit FlowQueue(Owner& owner) : owner_(owner) {}

    template <class T>
    Ref<T> addFlow(Ref<T> step) {
        step->delegate = &owner_;
        if (!isEnded_) flowItemsList_.insert(insertPosition(step->flowSort), step);
        return step;
    }

    // Updates the steps from the lowest key up to the first blocking step. Steps may add and remove steps. A
    // step that another one adds may first run in the next tick, and then doesn't block this one.
    void update(double dt) {
        for (std::size_t position = flowItemsList_.size(); position > 0; --position) {
            position = std::min(position, flowItemsList_.size());
            if (position == 0) return;
            const Ref<Item> step = flowItemsList_[position - 1];
            if (step->isOver) {
                flowItemsList_.erase(flowItemsList_.begin() + static_cast<std::ptrdiff_t>(position - 1));
                step->onDequeued();
                continue;
            }
            step->update(dt);
            if (step->pauseFlow) return;
        }
    }

    // Whether steps are accepted and none blocks. Ended steps count until they are removed.
    bool checkCanPlay() const {
        return !isEnded_ && std::none_of(flowItemsList_.begin(), flowItemsList_.end(),
                                         [](const auto& step) { return step->pauseFlow; });
    }

    // Returns the step with this name that runs first, or null.
    Ref<Item> getFlowByName(std::string_view name) const {
        auto found = std::find_if(flowItemsList_.rbegin(), flowItemsList_.rend(),
                                  [&](const auto& step) { return step->name == name; });
        return found == flowItemsList_.rend() ? nullptr : *found;
    }

    // Removes a step without calling its cleanup().
    void removeFlow(const Ref<Item>& step) { std::erase(flowItemsList_, step); }
    // Removes and returns the step that would run next, without calling its cleanup().
    Ref<Item> popFlow() {
        if (flowItemsList_.empty()) return nullptr;
        const Ref<Item> next = flowItemsList_.back();
        flowItemsList_.pop_back();
        return next;
    }

    const std::vector<Ref<Item>>& flowItemsList() const { return flowItemsList_; }

  protected:
    std::vector<Ref<Item>> flowItemsList_;
    bool isEnded_ = false;  // no more steps are accepted

  private:
    // Returns the position behind all steps with the same or a higher key.
    typename std::vector<Ref<Item>>::const_iterator insertPosition(int sort) const {
        return std::find_if(flowItemsList_.begin(), flowItemsList_.end(),
                            [sort](const auto& step) { return step->flowSort < sort; });
    }

    Owner& owner_;
};

}  // namespace slots
