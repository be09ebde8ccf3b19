#include "Slots/App/Controller/SlotsMachineType.h"

#include <cstdio>
#include <cstdlib>
#include <map>

namespace slots {
namespace {

std::map<int, SlotsMachineType>& types() {
    static std::map<int, SlotsMachineType> all;  // function-local: ready before any file registers a type
    return all;
}

}  // namespace

bool SlotsMachineType::addType(SlotsMachineType type) {
    const int id = type.id;
    if (types().emplace(id, std::move(type)).second) return true;
    std::fprintf(stderr, "machine type %d is registered twice\n", id);
    std::abort();
}

const SlotsMachineType* SlotsMachineType::find(int id) {
    const auto found = types().find(id);
    return found == types().end() ? nullptr : &found->second;
}

}  // namespace slots
