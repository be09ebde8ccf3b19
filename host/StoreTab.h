#pragma once

namespace host {

enum class StoreTab { CHIPS = 1, GEMS = 2 };

}  // namespace host
