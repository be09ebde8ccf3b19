#pragma once

#include <nlohmann/json_fwd.hpp>

namespace server {
template <class Key, class Value, class Less, class Allocator>
class KeyTrackingObject;
}

namespace host {
// Machine file as the game layer reads it. The server reads the same file (server/machine/MachineJson.h).
using MachineJson = nlohmann::basic_json<server::KeyTrackingObject>;
}  // namespace host
