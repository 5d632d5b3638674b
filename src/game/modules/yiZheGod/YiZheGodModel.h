// The offer of the day, and the one draw.
#pragma once

#include "game/controls/EventPage.h"

namespace game::yiZheGod {

/// Raises "godDrawn" with the ids of the cards.
class YiZheGodModel : public EventPageModel {
public:
    YiZheGodModel() : EventPageModel("getListDataResult") {}
    void initialize() override;
};

}  // namespace game::yiZheGod
