#include "game/manager/BuildSettings.h"

#include <map>

#include "engine/core/Conversions.h"
#include "engine/core/Log.h"

namespace game {

namespace {

using Settings = std::map<std::string, std::string, std::less<>>;

const Settings DEFAULTS{
    // The operating system. Only with "android", the game starts the channel's SDK, reacts to the system's
    // keys, and is silent in the background.
    {"os", "android"},
    // 1: the debug build. For example, it skips the resource update and shows statistics.
    {"debugger", "0"},
    // 1: logs every message between the game and its server. Passwords and keys are hidden. A program that
    // was compiled without NDEBUG always does this.
    {"logger", "0"},
    // 1: keeps a list of all messages from and to the game server, for the log window.
    {"socketLogger", "0"},
    // The host of the server list "channel.xml".
    {"listHost", "127.0.0.1:8080"},
    // The port at which a game server offers its price list for gold.
    {"payPort", "80"},
    // The web address to which the channel reports payments.
    {"payNotifyUrl", "http://127.0.0.1:8080/api/quav/pay_api.php"},
    // The host of the voice service, to which the channel also reports what players share.
    {"webHost", "127.0.0.1:8080"},
    // The key that signs the name and the id of the account. The login server uses the same key.
    {"loginSigningKey", "k7Qm2vXr9T"},
    {"channelGameId", "1"},
    {"channelCpId", "1"},
    {"adSource", "0"},
    {"voiceAppKey", "3f0c9a52-71de-4b8a-9c46-05d2e8b17af3"},
    // The state of the network: 1 for a free network, 0 for a paid one, -1 for none. Empty: the real state.
    {"network", ""},
    // The size of the window on a computer, such as "1024x768". Empty: a size that fits the screen.
    {"screen", ""},
    // 1: also shows features that players can't reach until the operator opens them.
    {"allDoors", "0"},
    // 0: after the tutorial, the guide explains nothing.
    {"lessons", "1"},
};

Settings& changedSettings() {
    static Settings settings;
    return settings;
}

}  // namespace

std::string BuildSettings::text(std::string_view name) {
    if (const auto found = changedSettings().find(name); found != changedSettings().end())
        return found->second;
    if (const auto found = DEFAULTS.find(name); found != DEFAULTS.end())
        return found->second;
    engine::log("no such setting: " + std::string(name));
    return {};
}

int BuildSettings::number(std::string_view name) {
    return engine::clampToInt(engine::leadingInteger(text(name)));
}

void BuildSettings::set(std::string_view name, std::string value) {
    changedSettings().insert_or_assign(std::string(name), std::move(value));
}

bool BuildSettings::setFromArgument(std::string_view argument) {
    const std::size_t equals = argument.find('=');
    if (equals == std::string_view::npos || !DEFAULTS.contains(argument.substr(0, equals)))
        return false;
    set(argument.substr(0, equals), std::string(argument.substr(equals + 1)));
    return true;
}

void BuildSettings::reset() {
    changedSettings().clear();
}

}  // namespace game
