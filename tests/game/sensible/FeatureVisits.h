// The features that the test player visits beside the campaign, the dungeons, the cards and the equipment:
// how he uses them, and which request shows that he has used them.
#pragma once

#include <string>
#include <vector>

#include "game/net/Command.h"

class ScreenPlayer;

/// The request that the server grants when a feature is used. `feature` is the feature's name, or words for a
/// part of a feature.
struct FeatureUse {
    const char* feature;
    game::Command command;
};
const std::vector<FeatureUse>& featureUses();

/// A visit to a feature, and how often the player repeats it.
struct FeatureVisit {
    /// How often the player uses the feature.
    enum Frequency { Once, Weekly, Daily };
    /// `Paying`: only when the player spends real money.
    enum Account { Any, Paying };

    /// The feature's name, or a part of a feature as in featureUses().
    const char* feature;
    Frequency frequency;
    /// The player level from which the visit makes sense.
    int level = 0;
    /// The number of the feature's page in the activities window. 0 means that the feature has a window of
    /// its own.
    int page = 0;
    /// The names, labels or paths of the buttons that are pressed one after the other. Buttons that can't be
    /// pressed are left out.
    std::vector<std::string> taps = {};
    /// A function that does everything itself, in place of `page` and `taps`.
    void (*run)(ScreenPlayer& he) = nullptr;
    Account account = Any;
    /// The feature is only open between these times, in minutes since midnight.
    int openingMinute = 0, closingMinute = 24 * 60;
};
const std::vector<FeatureVisit>& featureVisits();
