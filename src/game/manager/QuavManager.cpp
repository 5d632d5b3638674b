/*
 * Passes the game's requests to the channel's SDK and turns the SDK's answers into actions of the
 * game. ASInitialize() must come first, because it registers onCallback(), which receives the
 * results of initialization, login, logout and exit. A successful initialization starts the login,
 * and a successful login stores the session and raises "LoginPlatform". onExit() and
 * OnStatusEventHandler() release the SDK before they call exitGame(). Payments and role data need
 * DataManager::userData, and the price list needs a chosen game server.
 */
#include "game/manager/QuavManager.h"

#include <chrono>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <random>

#include "engine/Program.h"
#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "engine/io/Device.h"
#include "engine/io/Json.h"
#include "engine/io/Xml.h"
#include "game/manager/BuildSettings.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/manager/LirraTalkManager.h"
#include "game/platform/ChannelSdk.h"
#include "game/platform/RestartPlatform.h"
#include "game/records/common/PayData.h"
#include "game/records/common/UserData.h"
#include "game/utils/Hooks.h"

namespace game {

using namespace engine;

namespace {

constexpr double FLOAT_BUTTON_Y = 80;
// RestartPlatform reports these two numbers when the program must end.
constexpr int RESTART_STATUS = 4, RESTART_CONFIRMED = 1;

std::string randomHexDigits(int count) {
    static std::mt19937 random{std::random_device{}()};
    std::uniform_int_distribution<int> digit(0, 15);
    std::string digits;
    while (count-- > 0)
        digits += "0123456789abcdef"[digit(random)];
    return digits;
}

}  // namespace

void QuavManager::getDeviceInfo() {
    deviceID = Device::id();
    deviceType = Device::systemName();
    deviceVersion = Device::systemVersion();
}

// A nonempty build setting "network" takes precedence over the state that the device reports.
int QuavManager::checkNetWork() const {
    const std::string setting = BuildSettings::text("network");
    if (!setting.empty())
        return BuildSettings::number("network");
    switch (Device::network()) {
        case Device::Network::None:
            return -1;
        case Device::Network::Mobile:
            return 0;
        default:
            return 1;
    }
}

void QuavManager::ASInitialize() {
    ChannelSdk& sdk = ChannelSdk::current();
    // Registered before initialize(), so that even a result reported during that call is received.
    sdk.on("callback", this, &QuavManager::onCallback);
    sdk.initialize(BuildSettings::number("channelGameId"), BuildSettings::number("channelCpId"));
    LirraTalkManager::instance().ASInitialize();
    RestartPlatform::getInstance().sdkInitialize();
    RestartPlatform::getInstance().on(RestartPlatformEvent::STATUS, this, &QuavManager::OnStatusEventHandler);
}

void QuavManager::onCallback(Event& event) {
    const std::string type = event.data["type"].toText();
    const int code = event.data["code"].toInt();
    // Do not log the data, because it may contain the key of the player's session.
    log("channel: " + type + " " + std::to_string(code));
    if (type == "InitSDK" && code == ChannelSdk::DONE)
        ASLogin();
    else if (type == "Login")
        onLogin(code, event.data["data"]);
    else if (type == "Logout") {
        ChannelSdk::current().setFloatButtonVisible(false);
        // This only shows the message. The program ends when OnStatusEventHandler() receives the
        // confirmation.
        logout("注销账号成功，游戏即将重启并回到登录界面", "注销成功", "确定");
    } else if (type == "ExitSDK")
        onExit(code);
}

void QuavManager::onLogin(int code, const Value& data) {
    if (code != ChannelSdk::DONE)
        return;
    // The session is stored before the event is raised, so that listeners of "LoginPlatform" can
    // already use it.
    sessionId = data["sessionId"].toText();
    dispatch("LoginPlatform");
    ChannelSdk::current().setFloatButtonVisible(true, 0, FLOAT_BUTTON_Y);
}

void QuavManager::onExit(int code) {
    if (code != ChannelSdk::EXIT_CONFIRMED)
        return;
    ChannelSdk::current().release();
    exitGame(ExitCode::Left);
}

void QuavManager::ASLogin() {
    ChannelSdk::current().login();
}

void QuavManager::ASLogout() {
    ChannelSdk::current().logout();
}

// Only asks the SDK. The game ends later, in onExit(), if the code is EXIT_CONFIRMED; other codes
// leave it running.
void QuavManager::ASExit() {
    ChannelSdk::current().confirmExit();
}

void QuavManager::ASPay(const std::string& productId, double payNum, const std::string& extra) {
    // NaN means that the offer has no price. It has no integer value, so it must be caught before
    // the conversion below.
    if (std::isnan(payNum)) {
        log("offer " + productId + " has no price");
        return;
    }
    const UserData& player = *DataManager::userData;
    ChannelSdk::Payment payment;
    // The amount is a whole number: 6.99 becomes 6, and values outside the range of int are
    // limited to that range.
    payment.amount = clampToInt(truncateToInt64(payNum));
    payment.roleId = std::to_string(player.id);
    payment.roleName = player.playerName;
    payment.grade = std::to_string(player.level);
    // Role 1001 on server 5 gives "1001_5_", then the 36 characters of createGUID(), "_" and
    // extra. If extra is empty, the text ends with "_".
    payment.customInfo = payment.roleId + "_" + std::to_string(serverId) + "_" + createGUID() + "_" + extra;
    payment.notifyUrl = BuildSettings::text("payNotifyUrl");
    log("payNum=" + std::to_string(payment.amount) + "&serverId=" + std::to_string(payment.serverId) +
        "&roleId=" + payment.roleId + "&roleName=" + payment.roleName + "&grade=" + payment.grade +
        "&customInfo=" + payment.customInfo);
    ChannelSdk::current().pay(payment);
}

void QuavManager::ASSubmitExtendData() {
    const UserData& player = *DataManager::userData;
    const ChannelData& server = PlatformManager::channelData();
    const std::string json = toJson({{"roleId", player.id},
                                     {"roleName", player.playerName},
                                     {"zoneId", server.id},
                                     {"zoneName", server.name},
                                     {"roleLevel", player.level}});
    log("loginGameRole\t" + json);
    ChannelSdk::current().submitExtendData("loginGameRole", json);
}

void QuavManager::ASPayInit() {
    const std::string port = BuildSettings::text("payPort");
    const std::string url = "http://" + PlatformManager::channelData().host +
                            (port == "80" ? "" : ":" + port) + "/xml/" + GameConfig::MAIN_PLATFORM +
                            "pay.xml";
    // Ends an earlier fetch and its pending retry, so that a late list from a previously chosen
    // server can't replace the new one.
    if (payListFetch)
        payListFetch->dispose();
    payListFetch = make<RetryingFetch>(url, "pay", this, &QuavManager::onPayList);
}

void QuavManager::onPayList(const XmlDocument& list) {
    // The new list replaces the old one completely. If an id occurs twice, the later element wins.
    DataManager::payMap.clear();
    for (const XmlElement& element : list.root().all("pay")) {
        auto pack = element.to<PayData>();
        pack->pay_desc = element.text("desc");
        pack->pay_price = element.real("pay_price");
        DataManager::payMap[pack->id] = pack;
    }
    gameEvents().dispatch("PayListArrived");
}

void QuavManager::ASExtraFunction(const std::string& type, const Value& parameter) {
    LirraTalkManager::instance().ASExtraFunction(type, parameter);
}

void QuavManager::logout(const std::string& message, const std::string& title,
                         const std::string& buttonLabel) {
    RestartPlatform::getInstance().SDKLogout(message, title, buttonLabel);
}

void QuavManager::exitGame(ExitCode code) {
    log("the game ends with code " + std::to_string(int(code)));
    if (Program* program = Program::current())
        program->quit(int(code));
}

void QuavManager::OnStatusEventHandler(Event& event) {
    const XmlDocument status = XmlDocument::parse(event.data["level"].toText(), "restart status");
    const auto number = [&](const char* name) {
        return clampToInt(leadingInteger(status.root().first(name).content()));
    };
    log("restart: " + status.root().first("message").content());
    // Both numbers must match. Any other status is only logged.
    if (number("jcid") == RESTART_STATUS && number("code") == RESTART_CONFIRMED) {
        ChannelSdk::current().release();
        exitGame(ExitCode::Left);
    }
}

std::string QuavManager::createGUID() {
    using namespace std::chrono;
    const auto now = duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
    char time[9];
    // Keeps the lowest 32 bits of the time in milliseconds: 1700000000000 is 18bcfe56800 in
    // hexadecimal and gives "cfe56800". These digits repeat after about 50 days. The buffer holds
    // 8 digits and the final zero.
    std::snprintf(time, sizeof time, "%08x", static_cast<unsigned>(now & 0xFFFFFFFF));
    // The groups have 8, 4, 4, 4 and 12 characters, the last being the 8 time digits and 4 random
    // ones. With 4 hyphens that makes 36.
    return randomHexDigits(8) + "-" + randomHexDigits(4) + "-" + randomHexDigits(4) + "-" +
           randomHexDigits(4) + "-" + time + randomHexDigits(4);
}

}  // namespace game
