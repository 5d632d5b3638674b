// Finds a visible object by a path of names. For example, this finds the close button of a window:
//
//     findShown("roleChangeProfession/close")
#pragma once

#include "engine/display/Container.h"

namespace engine {

/// Returns the topmost visible object with this path inside `top`, or null. The path can leave out objects
/// that lie between two names.
DisplayObject* findShown(const Container& top, std::string_view path);
/// Searches the whole stage.
DisplayObject* findShown(std::string_view path);

template <class T>
T* findShown(std::string_view path) {
    return dynamic_cast<T*>(findShown(path));
}

/// Returns whether `upper` is drawn after `lower`, and so covers it. Both must be on the same stage. A child
/// is drawn after its parent.
bool isDrawnOver(const DisplayObject& upper, const DisplayObject& lower);

}  // namespace engine
