// Text input with the keyboard and the system's input method.
#pragma once

#include "engine/core/Object.h"
#include "engine/display/Geometry.h"

namespace engine {

/// One object at a time receives the input. These events are raised on it:
/// - "typed" with the finished text
/// - "composing" with the text that the input method has not finished yet, or "" at its end
/// - "key" with the name of a key: "backspace", "delete", "left", "right", "up", "down", "home", "end",
///   "enter", "escape", "tab", or a letter that is pressed with control. The name can begin with "shift+" and
///   "control+", for instance "control+v".
class Keyboard {
public:
    /// From now on, `receiver` gets the input. On a phone this shows the keyboard.
    static void open(Object* receiver);
    /// The input method shows its suggestions beside the caret.
    static void setCaretArea(const Rect& stageArea);
    /// Ends the input, but only if `receiver` still gets it.
    static void close(const Object* receiver);
    /// The object that gets the input now, or null.
    static Object* receiver();

    static std::string clipboard();
};

}  // namespace engine
