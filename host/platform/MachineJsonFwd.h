#pragma once

#include <nlohmann/json_fwd.hpp>

namespace server {
template <class Key, class Value, class Less, class Allocator>
class KeyTrackingObject;
}

namespace host {
// Machine file as a JSON object that records which keys were read. The server and the game layer share this
// type (server/machine/MachineJson.h).
using MachineJson = nlohmann::basic_json<server::KeyTrackingObject>;
}  // namespace host
