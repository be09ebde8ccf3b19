#pragma once

namespace host {

// Tabs of the store. The game passes these numbers.
enum class StoreTab { CHIPS = 1, GEMS = 2 };

}  // namespace host
