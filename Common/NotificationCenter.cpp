#include "Common/NotificationCenter.h"

namespace slots {

namespace {
NotificationCenter* current = nullptr;
}

NotificationCenter::NotificationCenter() {
    current = this;
}

NotificationCenter::~NotificationCenter() {
    if (current == this) current = nullptr;
}

NotificationCenter* NotificationCenter::running() {
    return current;
}

}  // namespace slots
