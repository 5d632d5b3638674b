// What the game offers beside the campaign, the dungeons, the cards and the equipment: how to get there, and by
// which request the server knows that it was used.
#pragma once

#include <string>
#include <vector>

class AtTheScreen;

/// A feature by its NAME, or a part of one in words, and what the server has to grant for it to count as used.
struct Use {
    const char* what;
    int dest, cmd;
};
const std::vector<Use>& uses();

struct Errand {
    enum Pace { Once, Weekly, Daily };
    enum Account { Any, Paying };

    const char* what;
    Pace pace;
    int level = 0;
    /// Its page of the activities; without one it has a window of the feature's name.
    int page = 0;
    /// Names, labels or paths. What can't be pressed is left out.
    std::vector<std::string> taps = {};
    /// Instead of these.
    void (*go)(AtTheScreen& he) = nullptr;
    Account account = Any;
    /// Minutes of the day.
    int opens = 0, closes = 24 * 60;
};
const std::vector<Errand>& errands();
