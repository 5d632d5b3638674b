// A Visit tells the automatic players what they should know about a feature. These players are the tour,
// which saves pictures, and the random player. They open the window of every feature, even if it has no
// Visit. A feature that has more to show or to check gets a file in features/:
//
//     const RegisteredVisit lanterns({
//         .feature = "lantern",
//         .prepare = [](localserver::Player& player) { player.addItem(LAMP_OIL, 5); },
//         .tour = [](Visitor& visitor) { visitor.tap("购买"); visitor.savePicture("bought"); },
//         .check = [](Visitor& visitor) { EXPECT_EQ(oilOnClient(), visitor.player().itemCount(LAMP_OIL)); },
//     });
#pragma once

#include "visits/Visitor.h"

struct Visit {
    /// The NAME of the feature's module. A screen that is not a module gets a name of its own, and needs
    /// `open`.
    std::string feature;
    /// Changes the player's data before he enters the game, so that he can try as much of this feature as
    /// possible.
    std::function<void(localserver::Player& player)> prepare = {};
    /// Opens the feature from the city. Only needed if its window does not open by its name.
    std::function<void(Visitor& visitor)> open = {};
    /// More taps and pictures for the tour. The feature has just been opened.
    std::function<void(Visitor& visitor)> tour = {};
    /// Checks the game after each run of the random player, whichever feature he has played. The player is in
    /// the city.
    std::function<void(Visitor& visitor)> check = {};
    /// The names or labels of buttons that the players must not tap, such as one that ends the game.
    std::vector<std::string> avoid = {};
    /// Sequences of taps, by name or label, that would rarely happen by chance. The random player runs them
    /// one after the other between his other actions. He skips buttons that he can't reach.
    std::vector<std::vector<std::string>> tapSequences = {};
    /// Called before the random player opens this feature. It installs checks that run all the time while he
    /// plays.
    std::function<void(Visitor& visitor)> watch = {};
    /// Checks what `watch` has counted, after the random player has finished.
    std::function<void()> afterPlay = {};
};

/// Adds a visit to allVisits(). Each visit is a global constant.
struct RegisteredVisit {
    explicit RegisteredVisit(Visit visit);
};

/// Returns one visit for each feature that the player can meet in the city, and all visits that were added,
/// sorted by name.
const std::vector<Visit>& allVisits();
