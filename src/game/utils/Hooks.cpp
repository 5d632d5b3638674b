/*
 * Creates the shared hooks and the event object at their first use.
 */
#include "game/utils/Hooks.h"

namespace game {

Hooks& hooks() {
    static Hooks instance;
    return instance;
}

Object& gameEvents() {
    static const Ref<Object> instance = make<Object>();
    return *instance;
}

}  // namespace game
