/*
 * Creates the shared hook table and event source on first use.
 */
#include "game/base/Hooks.h"

namespace game {

Hooks& hooks() {
    static Hooks all;
    return all;
}

Object& gameEvents() {
    static const Ref<Object> source = make<Object>();
    return *source;
}

}  // namespace game
