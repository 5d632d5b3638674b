// What differs from one build or machine to the next: hosts, ports, keys, the name of the operating system.
#pragma once

#include <string>
#include <string_view>

namespace game {

class BuildSettings {
public:
    /// The setting's value, or the one that ships with the game.
    static std::string text(std::string_view name);
    static int number(std::string_view name);

    static void set(std::string_view name, std::string value);
    /// Takes arguments of the form name=value; false for one that is no setting.
    static bool takeArgument(std::string_view argument);
    /// Back to what ships with the game.
    static void reset();
};

}  // namespace game
