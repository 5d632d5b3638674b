// The two numbers that say what a message means: `dest` is a service of the server, and `cmd` one of its
// commands.
#pragma once

#include <compare>
#include <string>

namespace game {

struct Command {
    int dest = 0;
    int cmd = 0;
    auto operator<=>(const Command&) const = default;

    /// Returns a text for the log, for example "24-13".
    std::string toString() const { return std::to_string(dest) + "-" + std::to_string(cmd); }
};

}  // namespace game
