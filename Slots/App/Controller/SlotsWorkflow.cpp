#include "Slots/App/Controller/SlotsWorkflow.h"

namespace slots {

void SlotsWorkflow::removeFlowsByName(std::string_view name) {
    std::vector<Ref<Item>> removed;
    std::copy_if(flowItemsList_.rbegin(), flowItemsList_.rend(), std::back_inserter(removed),
                 [&](const auto& step) { return step->name == name; });
    std::erase_if(flowItemsList_, [&](const auto& step) { return step->name == name; });
    for (const auto& step : removed) step->cleanup();
}

void SlotsWorkflow::removeAllFlows() {
    const auto removed = std::exchange(flowItemsList_, {});
    for (const auto& step : removed) step->cleanup();
}

}  // namespace slots
