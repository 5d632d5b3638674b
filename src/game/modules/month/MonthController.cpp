/*
 * Links the window's claim button to the request, and the successful reply to an alert that leads
 * to the mail.
 */
#include "game/modules/month/MonthController.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"

namespace game::month {

void MonthController::initialize() {
    view()->on("GetMonthReward", this, &MonthController::onClaim);
    model()->on("GetMonthRewardResult", this, [this](Event& event) {
        CustomAlert::alert(event.data.toText(), {this, [](unsigned) { openFeature("mail"); }},
                           text("nowgoto"));
    });
}

void MonthController::onClaim() {
    const Value& monthCard = DataManager::userData->month_reward_data;
    // The two entries are tested differently: any number but 0 at index 1 counts as a card, but
    // only exactly 1 at index 2 allows the next purchase. So 1 and 0 send the claim, while 1 and 1
    // open the top-up window.
    const bool hasMonthCard = monthCard[1].toInt() != 0, canBuyNext = monthCard[2].toInt() == 1;
    if (hasMonthCard && !canBuyNext)
        model()->request("GetMonthReward");
    else
        openTopUp();
}

}  // namespace game::month
