/*
 * Lays out a pop-up whose row of rewards is bound once to a single list, so later updates only
 * replace the contents of that list.
 */
#include "game/modules/passFuns/parts/BoxAwardCanva.h"

#include "game/controls/Create.h"
#include "game/controls/items/RewardRow.h"
#include "game/modules/passFuns/BoardRewards.h"

namespace game::passFuns {

void BoxAwardCanva::initialize() {
    Popup::initialize();
    setSize(630, 330);
    addCentred(picture("invite-bg", "sceneIcons"), 20)->setTouchable(false);
    addCentred(picture("yulan", "wordart"), 24)->setTouchable(false);
    add(rewardRow(cells<BoxAwardItemRenderer>(), 5), 30, 92, 570, 150)->setDataProvider(rewards);
    addCentred(label({.size = 24, .colour = 0xFFFF00}, text("passFuns_show")), 262);
}

// Can be called before the pop-up is laid out, because the list exists from construction.
void BoxAwardCanva::liscollect(const Value& entries) {
    rewards->replaceAll(boardRewards(entries)->items());
}

}  // namespace game::passFuns
