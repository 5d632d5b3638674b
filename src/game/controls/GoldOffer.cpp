/*
 * Shows a question whose handler passes every answer to the caller first, and then calls
 * openTopUp() if the answer was OK.
 */
#include "game/controls/GoldOffer.h"

#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/windows/CustomAlert.h"

namespace game {

void offerGold(std::string_view question, Callback<> answered) {
    const auto onAnswer = [answered](unsigned answer) {
        answered();
        if (answer == CustomAlert::OK)
            openTopUp();
    };
    CustomAlert::show(question, true, {&gameEvents(), onAnswer}, text("map_go"), text("quxiao"));
}

}  // namespace game
