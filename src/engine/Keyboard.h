// What is typed, with the system's input method.
#pragma once

#include "engine/core/Object.h"
#include "engine/display/Geometry.h"

namespace engine {

/// One object at a time receives what is typed. It hears
/// - "typed" with the finished text,
/// - "composing" with what the input method is still putting together, empty at its end,
/// - "key" with the name of a key: "backspace", "delete", "left", "right", "up", "down", "home", "end",
///   "enter", "escape", "tab", or a letter with control; "shift+" and "control+" stand before it: "control+v".
class Keyboard {
public:
    /// Shows the keyboard of a phone. The input method's window stands beside the place on the stage.
    static void open(Object* receiver, const Rect& onStage);
    /// Closes it if it is still this receiver's.
    static void close(const Object* receiver);
    static Object* receiver();

    static std::string clipboard();
};

}  // namespace engine
