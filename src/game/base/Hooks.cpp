#include "game/base/Hooks.h"

namespace game {

Hooks& hooks() {
    static Hooks all;
    return all;
}

}  // namespace game
