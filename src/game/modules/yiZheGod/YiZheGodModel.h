// Loads the offer of the day, and buys the pack.
#pragma once

#include "game/controls/ActivityPage.h"

namespace game::yiZheGod {

/// Raises "godDrawn" with the ids of the cards when the player has bought the pack.
class YiZheGodModel : public ActivityPageModel {
public:
    YiZheGodModel() : ActivityPageModel("getListDataResult") {}
    void initialize() override;
};

}  // namespace game::yiZheGod
