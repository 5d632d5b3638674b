// Connects the page of the caravan points with its model.
#pragma once

#include "game/controls/ActivityPage.h"

namespace game::tradeConversion {

class TradeConversionController : public ActivityPageController {
protected:
    void initialize() override {
        ActivityPageController::initialize();
        requestOn("getPointAwardRequest", "GET_POINT_AWARD");
    }
};

}  // namespace game::tradeConversion
