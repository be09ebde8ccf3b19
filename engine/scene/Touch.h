#pragma once

#include <cstdint>
#include <functional>

#include "engine/base/Geometry.h"

namespace engine {

class Node;

enum class TouchPhase { Began = 0, Moved = 1, Ended = 2, Canceled = 3 };

// Identifies a finger for as long as it is on the screen.
using FingerId = std::int64_t;
constexpr FingerId MOUSE = -1;

// One phase of a press, for the node that holds it. Points are in world coordinates.
struct Touch {
    TouchPhase phase = TouchPhase::Began;
    Point start;
    Point position;
    FingerId finger = MOUSE;
};

using TouchHandler = std::function<void(Node& sender, const Touch& touch)>;

enum class Key { Back = 6, Backspace = 7, Other = 59 };

struct KeyEvent {
    Key key = Key::Other;
    int code = 0;          // the platform's key code, for developer keys
    bool stopped = false;  // set by a listener to keep the key from the nodes below
    void stopPropagation() { stopped = true; }
};

using KeyHandler = std::function<void(KeyEvent& event)>;

}  // namespace engine
