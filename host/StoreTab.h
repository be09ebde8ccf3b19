#pragma once

namespace host {

// Of the store, by the numbers that its callers know.
enum class StoreTab { CHIPS = 1, GEMS = 2 };

}  // namespace host
