// What the tour and the random player should know of a feature. Both open every window without it; a feature
// that has more to show or to keep says so in a file of its own in features/:
//
//     const Visiting lanterns({
//         .feature = "lantern",
//         .prepare = [](localserver::Player& player) { player.addItem(LAMP_OIL, 5); },
//         .tour = [](Visitor& visitor) { visitor.tap("购买"); visitor.look("bought"); },
//         .check = [](Visitor& visitor) { EXPECT_EQ(oilOnClient(), visitor.player().items(LAMP_OIL)); },
//     });
#pragma once

#include "visits/Visitor.h"

struct Visit {
    /// The NAME of its module. A screen that is no module takes a name of its own, and has `open`.
    std::string feature;
    /// Gives the player, before he enters the game, what it takes to get far in this feature.
    std::function<void(localserver::Player& player)> prepare = {};
    /// The way there from the city, where opening its window by name is not the way.
    std::function<void(Visitor& visitor)> open = {};
    /// More taps and pictures for the tour, with the feature just opened.
    std::function<void(Visitor& visitor)> tour = {};
    /// Checked in the city after each run of the random player, whatever it played.
    std::function<void(Visitor& visitor)> check = {};
    /// Names or labels of buttons that nobody may press, such as one that ends the game.
    std::vector<std::string> avoid = {};
    /// Rows of taps, by name or label, that chance alone would seldom find. The random player runs them in turn
    /// between his other deeds, and leaves out what he can't reach.
    std::vector<std::vector<std::string>> errands = {};
    /// Sets up what must hold all the time while the random player plays this feature.
    std::function<void(Visitor& visitor)> watch = {};
    /// Takes stock of what `watch` has seen.
    std::function<void()> afterPlay = {};
};

struct Visiting {
    explicit Visiting(Visit visit);
};

/// One for each feature that the game offers and each that has a Visiting, by name.
const std::vector<Visit>& allVisits();
