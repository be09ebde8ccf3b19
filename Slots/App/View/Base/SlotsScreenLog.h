#pragma once

#include "Common/Prelude.h"

namespace slots {

// Some screens and pages tell the log in words of their own that they come and go, beside what all do.
namespace SlotsScreenLog {
void made(const Node& screen);
void entered(const Node& screen);
void left(const Node& screen);
}  // namespace SlotsScreenLog

}  // namespace slots
