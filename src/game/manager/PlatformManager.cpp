/*
 * Gives the game one static entry to the platform it runs on. Most calls are handed to the
 * QuavManager that initialize() creates, and do nothing before that. The chosen server is kept
 * here as well, and its address for assets is copied to GameConfig. Login to the game server and
 * push messages take other ways, through hooks() and PushManager.
 */
#include "game/manager/PlatformManager.h"

#include "engine/core/Log.h"
#include "engine/io/Device.h"
#include "game/manager/GameConfig.h"
#include "game/manager/PushManager.h"
#include "game/manager/QuavManager.h"
#include "game/platform/ChannelSdk.h"
#include "game/utils/Hooks.h"

namespace game {

using namespace engine;

namespace {

constexpr const char* APPLICATION_ID = "com.cardgame.quav";
constexpr const char* APPLICATION_VERSION = "1.0.0";

// Null until initialize() has run, which is why the functions below test channelManager() first.
Ref<QuavManager>& channel() {
    static Ref<QuavManager> channel;
    return channel;
}

// Holds an object from the start, and setChannelData() replaces null with a new one, so
// channelData() can dereference it without a test.
Ref<ChannelData>& chosenServer() {
    static Ref<ChannelData> server = make<ChannelData>();
    return server;
}

}  // namespace

QuavManager* PlatformManager::channelManager() {
    return channel().get();
}

ChannelData& PlatformManager::channelData() {
    return *chosenServer();
}

void PlatformManager::setChannelData(Ref<ChannelData> server) {
    chosenServer() = server ? std::move(server) : make<ChannelData>();
    // GameConfig gets a copy. Changing assetsUrl later through channelData() has no effect on it;
    // the server must be set again.
    GameConfig::assetsUrl = chosenServer()->assetsUrl;
}

void PlatformManager::initialize() {
    appId = APPLICATION_ID;
    versionId = APPLICATION_VERSION;
    deviceType = deviceVersion = Device::systemName();
    // A second call would create a new channel, and listeners added through events() would remain
    // on the old one.
    channel() = make<QuavManager>();
}

// Requires initialize(): unlike the functions below, this one has no fallback for a missing
// channel.
Object& PlatformManager::events() {
    return *channel();
}

void PlatformManager::getDeviceInfo() {
    if (!channelManager())
        return;
    channelManager()->getDeviceInfo();
    log("device: " + appId + " " + versionId + ", " + deviceType + " " + deviceVersion);
}

void PlatformManager::Init() {
    if (channelManager())
        channelManager()->ASInitialize();
}

void PlatformManager::Login() {
    if (channelManager())
        channelManager()->ASLogin();
}

// Goes to the game's own login hook, not to the channel as Login() does, and so works without a
// channel manager.
void PlatformManager::doLogin() {
    hooks().loginToServer();
}

void PlatformManager::Logout() {
    if (channelManager())
        channelManager()->ASLogout();
}

void PlatformManager::Pay(const std::string& productId, double payNum, const std::string& extra) {
    if (channelManager())
        channelManager()->ASPay(productId, payNum, extra);
}

void PlatformManager::Exit() {
    if (channelManager())
        channelManager()->ASExit();
}

// The channel manager only serves as a sign that initialize() has run; the text goes directly to
// the current ChannelSdk.
void PlatformManager::ystraFacebookShare(const std::string& text) {
    if (channelManager())
        ChannelSdk::current().share(text);
}

void PlatformManager::PayInit() {
    if (channelManager())
        channelManager()->ASPayInit();
}

// Without a channel manager the result is 1, not 0, so callers must not take 1 as proof that the
// channel was asked.
int PlatformManager::checkNetWork() {
    return channelManager() ? channelManager()->checkNetWork() : 1;
}

void PlatformManager::ASExtraFunction(const std::string& type, const Value& parameter) {
    if (channelManager())
        channelManager()->ASExtraFunction(type, parameter);
}

void PlatformManager::ZundaFunction(const std::string&, const Value&) {
}

void PlatformManager::quavSubmitExtendData() {
    if (channelManager())
        channelManager()->ASSubmitExtendData();
}

// PushManager is not even created through this call if isPush is off.
void PlatformManager::setPushInfo() {
    if (GameConfig::isPush)
        PushManager::instance().init();
}

void PlatformManager::exitGame(ExitCode code) {
    if (channelManager())
        channelManager()->exitGame(code);
}

}  // namespace game
