// The features that the test player visits beside the campaign, the dungeons, the cards and the equipment:
// how he uses them, and which request shows that he has used them.
#pragma once

#include <string>
#include <vector>

class AtTheScreen;

/// The request that the server grants when a feature is used. `feature` is the feature's name, or words for a
/// part of a feature.
struct Use {
    const char* what;
    int dest, cmd;
};
const std::vector<Use>& uses();

/// A visit to a feature, and how often the player repeats it.
struct Errand {
    /// How often the player uses the feature.
    enum Pace { Once, Weekly, Daily };
    /// `Paying`: only when the player spends real money.
    enum Account { Any, Paying };

    /// The feature's name, or a part of a feature as in featureUses().
    const char* what;
    Pace pace;
    /// The player level from which the visit makes sense.
    int level = 0;
    /// The number of the feature's page in the activities window. 0 means that the feature has a window of
    /// its own.
    int page = 0;
    /// The names, labels or paths of the buttons that are pressed one after the other. Buttons that can't be
    /// pressed are left out.
    std::vector<std::string> taps = {};
    /// A function that does everything itself, in place of `page` and `taps`.
    void (*go)(AtTheScreen& he) = nullptr;
    Account account = Any;
    /// The feature is only open between these times, in minutes since midnight.
    int opens = 0, closes = 24 * 60;
};
const std::vector<Errand>& errands();
