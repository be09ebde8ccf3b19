#pragma once

#include <algorithm>
#include <string_view>
#include <vector>

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Steps in the order of their keys. The list runs from the highest key to the lowest, so that the next
// step stands at the end; of equal keys the newest runs first.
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

    // Updates the steps from the lowest key up to the first that blocks. Steps may add and remove steps.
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

    // No step blocks, finished ones included.
    bool checkCanPlay() const {
        return !isEnded_ && std::none_of(flowItemsList_.begin(), flowItemsList_.end(),
                                         [](const auto& step) { return step->pauseFlow; });
    }

    // The one that runs first, when several have the name.
    Ref<Item> getFlowByName(std::string_view name) const {
        auto found = std::find_if(flowItemsList_.rbegin(), flowItemsList_.rend(),
                                  [&](const auto& step) { return step->name == name; });
        return found == flowItemsList_.rend() ? nullptr : *found;
    }

    // Both take a step out as it is, without its cleanup: any one, and the one that would run next.
    void removeFlow(const Ref<Item>& step) { std::erase(flowItemsList_, step); }
    Ref<Item> popFlow() {
        if (flowItemsList_.empty()) return nullptr;
        const Ref<Item> next = flowItemsList_.back();
        flowItemsList_.pop_back();
        return next;
    }

    const std::vector<Ref<Item>>& flowItemsList() const { return flowItemsList_; }

  protected:
    std::vector<Ref<Item>> flowItemsList_;
    bool isEnded_ = false;  // takes no more steps

  private:
    // Behind all steps of the same key.
    typename std::vector<Ref<Item>>::const_iterator insertPosition(int sort) const {
        return std::find_if(flowItemsList_.begin(), flowItemsList_.end(),
                            [sort](const auto& step) { return step->flowSort < sort; });
    }

    Owner& owner_;
};

}  // namespace slots
