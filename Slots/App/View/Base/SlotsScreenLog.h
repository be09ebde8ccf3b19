#pragma once

#include "Common/Prelude.h"

namespace slots {

// Log messages for the creation, entry and exit of some screens and pages, in addition to the common ones.
namespace SlotsScreenLog {
void created(const Node& screen);
void entered(const Node& screen);
void left(const Node& screen);
}  // namespace SlotsScreenLog

}  // namespace slots
