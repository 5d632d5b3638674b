#include "game/manager/PlatformManager.h"

#include "engine/core/Log.h"
#include "engine/io/Device.h"
#include "game/base/Hooks.h"
#include "game/manager/GameConfig.h"
#include "game/manager/PushManager.h"
#include "game/manager/QuavManager.h"
#include "game/platform/ChannelSdk.h"

namespace game {

using namespace engine;

namespace {

constexpr const char* APPLICATION_ID = "com.cardgame.quav";
constexpr const char* APPLICATION_VERSION = "1.0.0";

Ref<QuavManager>& channel() {
    static Ref<QuavManager> channel;
    return channel;
}

Ref<ChannelData>& chosenServer() {
    static Ref<ChannelData> server = make<ChannelData>();
    return server;
}

}  // namespace

QuavManager* PlatformManager::binding() {
    return channel().get();
}

ChannelData& PlatformManager::channelData() {
    return *chosenServer();
}

void PlatformManager::setChannelData(Ref<ChannelData> server) {
    chosenServer() = server ? std::move(server) : make<ChannelData>();
    GameConfig::assetsUrl = chosenServer()->assetsUrl;
}

void PlatformManager::initialize() {
    appId = APPLICATION_ID;
    versionId = APPLICATION_VERSION;
    deviceType = deviceVersion = Device::manufacturer();
    channel() = make<QuavManager>();
    channel()->on("LoginPlatform", channel().get(), [] {
        userId = binding()->userId;
        userName = binding()->userName;
        sessionId = binding()->sessionId;
        gameId = binding()->gameId;
    });
}

Object& PlatformManager::events() {
    return *channel();
}

void PlatformManager::setServerId(int id) {
    serverId = id;
    if (binding())
        binding()->serverId = id;
}

void PlatformManager::getDeviceInfo() {
    if (!binding())
        return;
    binding()->getDeviceInfo();
    appId = binding()->appId;
    deviceID = binding()->deviceID;
    deviceType = binding()->deviceType;
    deviceVersion = binding()->deviceVersion;
    versionId = binding()->versionId;
    macId = binding()->macId;
    log("device: " + appId + " " + versionId + ", " + deviceType + " " + deviceVersion);
}

void PlatformManager::Init() {
    if (binding())
        binding()->ASInitialize();
}

void PlatformManager::Login() {
    if (binding())
        binding()->ASLogin();
}

void PlatformManager::doLogin() {
    hooks().loginToServer();
}

void PlatformManager::Logout() {
    if (binding())
        binding()->ASLogout();
}

void PlatformManager::Pay(const std::string& productId, double payNum, const std::string& extra) {
    if (binding())
        binding()->ASPay(productId, payNum, extra);
}

void PlatformManager::Exit() {
    if (binding())
        binding()->ASExit();
}

void PlatformManager::ystraFacebookShare(const std::string& text) {
    if (binding())
        ChannelSdk::current().share(text);
}

void PlatformManager::PayInit() {
    if (binding())
        binding()->ASPayInit();
}

int PlatformManager::checkNetWork() {
    return binding() ? binding()->checkNetWork() : 1;
}

void PlatformManager::ASExtraFunction(const std::string& type, const Value& parameter) {
    if (binding())
        binding()->ASExtraFunction(type, parameter);
}

void PlatformManager::ZundaFunction(const std::string&, const Value&) {
}

void PlatformManager::quavSubmitExtendData() {
    if (binding())
        binding()->ASSubmitExtendData();
}

void PlatformManager::setPushInfo() {
    if (GameConfig::isPush)
        PushManager::instance().init();
}

void PlatformManager::exitGame(int errorCode) {
    if (binding())
        binding()->exitGame(errorCode);
}

}  // namespace game
