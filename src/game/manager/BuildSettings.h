// Settings that can be different for each build or computer: hosts, ports, keys and the name of the operating
// system.
#pragma once

#include <string>
#include <string_view>

namespace game {

class BuildSettings {
public:
    /// Returns the value of a setting: the one that was set, or else the default value.
    static std::string text(std::string_view name);
    static int number(std::string_view name);

    static void set(std::string_view name, std::string value);
    /// Reads a command-line argument of the form "name=value". Returns false if there is no setting of that
    /// name.
    static bool setFromArgument(std::string_view argument);
    /// Gives all settings their default values again.
    static void reset();
};

}  // namespace game
