#include "game/manager/BuildSettings.h"

#include <map>

#include "engine/core/Conversions.h"
#include "engine/core/Log.h"

namespace game {

namespace {

using Settings = std::map<std::string, std::string, std::less<>>;

const Settings SHIPPED{
    // "android" starts the channel's SDK and answers the system's keys.
    {"os", "android"},
    {"debugger", "0"},
    // Writes all that the game and its server say into the log, secrets masked.
    {"logger", "0"},
    // Keeps a list of all that goes over the line to the game server.
    {"socketLogger", "0"},
    // Where "channel.xml" lies, and the port of the top-up catalogue on a game server.
    {"listHost", "127.0.0.1:8080"},
    {"payPort", "80"},
    {"payNotifyUrl", "http://127.0.0.1:8080/api/quav/pay_api.php"},
    {"pushHost", "127.0.0.1:8080"},
    {"webHost", "127.0.0.1:8080"},
    // Shared with the login server; signs the account's name.
    {"loginSigningKey", "k7Qm2vXr9T"},
    {"channelGameId", "1"},
    {"channelCpId", "1"},
    {"adSource", "0"},
    {"voiceAppKey", "3f0c9a52-71de-4b8a-9c46-05d2e8b17af3"},
    // What the device says of its network: empty for the truth, or 1 free, 0 paid, -1 none.
    {"network", ""},
    // The window on a desk, such as "1024x768"; empty for what fits.
    {"screen", ""},
    // 1 also lists the features that players reach only once the operator opens them.
    {"allDoors", "0"},
};

Settings& changed() {
    static Settings settings;
    return settings;
}

}  // namespace

std::string BuildSettings::text(std::string_view name) {
    if (const auto found = changed().find(name); found != changed().end())
        return found->second;
    if (const auto found = SHIPPED.find(name); found != SHIPPED.end())
        return found->second;
    engine::log("no such setting: " + std::string(name));
    return {};
}

int BuildSettings::number(std::string_view name) {
    return engine::clampToInt(engine::leadingInteger(text(name)));
}

void BuildSettings::set(std::string_view name, std::string value) {
    changed().insert_or_assign(std::string(name), std::move(value));
}

bool BuildSettings::takeArgument(std::string_view argument) {
    const std::size_t equals = argument.find('=');
    if (equals == std::string_view::npos || !SHIPPED.contains(argument.substr(0, equals)))
        return false;
    set(argument.substr(0, equals), std::string(argument.substr(equals + 1)));
    return true;
}

void BuildSettings::reset() {
    changed().clear();
}

}  // namespace game
