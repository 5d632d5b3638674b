/*
 * Puts the page together from its model, view and controller when the module is initialized.
 */
#include "game/modules/yiZheGod/YiZheGodModule.h"

#include "game/modules/yiZheGod/YiZheGodControll.h"
#include "game/modules/yiZheGod/YiZheGodModel.h"
#include "game/modules/yiZheGod/YiZheGodView.h"

namespace game::yiZheGod {

void YiZheGodModule::initialize() {
    build<YiZheGodModel, YiZheGodView, YiZheGodControll>();
}

}  // namespace game::yiZheGod
