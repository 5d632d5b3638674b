// Finds what the player sees by a path of names.
//
//     findShown("roleChangeProfession/close")      the cross of that window, not of one that lies under it
#pragma once

#include "engine/display/Container.h"

namespace engine {

/// The topmost visible object of this path below `top`; between two names any number of objects may lie.
/// Null when there is none.
DisplayObject* findShown(const Container& top, std::string_view path);
/// On the whole stage.
DisplayObject* findShown(std::string_view path);

template <class T>
T* findShown(std::string_view path) {
    return dynamic_cast<T*>(findShown(path));
}

/// Whether one is drawn over the other where both are on the same stage. What an object holds lies over it.
bool isDrawnOver(const DisplayObject& upper, const DisplayObject& lower);

}  // namespace engine
