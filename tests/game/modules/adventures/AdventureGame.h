// The whole game, with a player who is strong enough for the tower and the sky city, and has some money.
#pragma once

#include "game/controls/Currency.h"
#include "game/modules/copy/InDungeons.h"
#include "localserver/player/DailyData.h"

namespace game {

class AdventureGame : public copy::InDungeons {
public:
    explicit AdventureGame(int width = 960) : InDungeons(width) {
        // Begin at noon, so that the day does not end during a test.
        server().switches.setTimeOfDay(12 * 60);
        for (const auto& [field, amount] : {std::pair("level", 60), {"gold", 5000}, {"silver", 90000}})
            player().set(field, amount);
        passSeconds(1);
        // Close the message about the new level.
        tap({480, 600});
        passSeconds(0.5);
    }

    /// Changes data that the server has saved for this feature, without a message to the client.
    void changeSavedData(std::string_view feature,
                         std::initializer_list<std::pair<const char*, Value>> fields) {
        for (const auto& [field, value] : fields)
            player().own(feature).set(field, value);
    }
    /// Moves the server's clock forward by a day.
    void skipDay() { server().switches.clockShiftSeconds += 24 * 60 * 60; }
    bool isEnabled(const char* name) { return find<Control>(name)->isEnabled(); }
    /// Expects that the client and the server have the same amounts of money and experience.
    void expectSameMoney() {
        for (const char* field : {"gold", "silver", "medal", "exp"})
            EXPECT_EQ(DataManager::userData->get(field).toInt(), player().number(field)) << field;
    }
};

}  // namespace game
