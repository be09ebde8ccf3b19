#pragma once

#include <nlohmann/json_fwd.hpp>

namespace server {
template <class Key, class Value, class Less, class Allocator>
class KeyTrackingObject;
}

namespace host {
// A machine file, for the game layer: the server reads the same one (server/machine/MachineJson.h).
using MachineJson = nlohmann::basic_json<server::KeyTrackingObject>;
}  // namespace host
