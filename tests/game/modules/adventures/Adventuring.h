// The whole game, with a general who can hold his own in tower and sky city.
#pragma once

#include "game/controls/Currency.h"
#include "game/modules/copy/InDungeons.h"
#include "localserver/player/Days.h"

namespace game {

class Adventuring : public copy::InDungeons {
public:
    explicit Adventuring(int width = 960) : InDungeons(width) {
        // No day may end in the middle of a test.
        server().switches.setTimeOfDay(12 * 60);
        for (const auto& [purse, amount] : {std::pair("level", 60), {"gold", 5000}, {"silver", 90000}})
            player().set(purse, amount);
        pass(1);
        // The new level is told.
        tap({480, 600});
        pass(0.5);
    }

    /// What the server keeps of him, changed behind his back.
    void keep(std::string_view feature, std::initializer_list<std::pair<const char*, Value>> fields) {
        for (const auto& [field, value] : fields)
            player().own(feature).set(field, value);
    }
    /// The next midnight has passed.
    void sleep() { server().switches.clockShift += 24 * 60 * 60; }
    bool isEnabled(const char* name) { return find<Control>(name)->isEnabled(); }
    /// Both have the same in these purses.
    void expectAgreement() {
        for (const char* purse : {"gold", "silver", "medal", "exp"})
            EXPECT_EQ(DataManager::userData->get(purse).toInt(), player().number(purse)) << purse;
    }
};

}  // namespace game
