#pragma once

#include <functional>

#include "Common/Messages.h"
#include "Common/NotificationCenter.h"
#include "Common/Prelude.h"

namespace slots {

// A hint beside the reels gives way to a spin: it fades where it stands. What it had still to do is left out;
// `onGone` may make up for it.
inline void fadeAtSpin(
    Node& hint, std::function<void()> onGone = [] {}) {
    constexpr double SECONDS = 0.2;
    auto* const hub = NotificationCenter::running();
    if (!hub) return;
    hint.setCascadeOpacity(true);
    hint.listen<SlotsSpinStartMessage>(*hub, [&hint, onGone = std::move(onGone)](const auto&) {
        hint.stopActions();
        hint.run(act::sequence({act::fadeOut(SECONDS), act::call(onGone)}));
    });
}

}  // namespace slots
