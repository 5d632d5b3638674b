#include "game/manager/GameConfig.h"

#include <algorithm>

#include "game/manager/BuildSettings.h"

namespace game {

namespace {

// The smallest and the largest size of the game area.
constexpr int MIN_WIDTH = 960, MIN_HEIGHT = 640;
constexpr int MAX_WIDTH = 1136, MAX_HEIGHT = 768;

// The width of the game area is at most its height times this number. On a wider screen, the game area gets a
// border on each side. Without this limit, the game area would be lower than the windows.
constexpr double MAX_ASPECT_RATIO = 1.78;

std::string concatenate(std::initializer_list<std::string_view> pieces) {
    std::string result;
    for (const std::string_view piece : pieces)
        result += piece;
    return result;
}

}  // namespace

void GameConfig::setMainPlatform() {
    MAIN_PLATFORM = "quav";
}

void GameConfig::initialize(int deviceWidth, int deviceHeight) {
    setMainPlatform();
#ifndef NDEBUG
    isOpenLogger = true;
#else
    isOpenLogger = BuildSettings::number("logger") != 0;
#endif
    os = BuildSettings::text("os");
    isDebugger = BuildSettings::number("debugger") != 0;
    isSocketLogger = BuildSettings::number("socketLogger") != 0;
    AD_SOURCE = BuildSettings::text("adSource");

    const bool isDesktop = os == "pc" || os == "mac";
    screenWidth = isDesktop && deviceWidth > MAX_WIDTH ? 1024 : deviceWidth;
    screenHeight = isDesktop && deviceWidth > MAX_WIDTH ? 768 : deviceHeight;

    const double height = std::max(1, screenHeight);
    const double width = std::min<double>(std::max(1, screenWidth), height * MAX_ASPECT_RATIO);
    double scale = 1;
    if (height < MIN_HEIGHT || width < MIN_WIDTH)
        scale = std::max(MIN_WIDTH / width, MIN_HEIGHT / height);
    else if (height > MAX_HEIGHT || width > MAX_WIDTH)
        scale = std::min(MAX_WIDTH / width, MAX_HEIGHT / height);
    gameWidth = static_cast<int>(width * scale);
    gameHeight = static_cast<int>(height * scale);
}

std::string GameConfig::getDyloadAtlasAtfUrl(std::string_view name, std::string_view type) {
    return concatenate({dyloadAtlasAtfUrl, name, ".", type});
}

std::string GameConfig::getDyloadAtlasXmlUrl(std::string_view name) {
    return concatenate({dyloadAtlasXmlUrl, name, ".xml"});
}

std::string GameConfig::getResourceUrl(std::string_view name) {
    return concatenate({resourcesUrl, name});
}

std::string GameConfig::localAssetsUrl(std::string_view name) {
    return concatenate({"assets/", name});
}

std::string GameConfig::remoteAssetsUrl(std::string_view name) {
    return concatenate({"http://", assetsUrl, "/", os, "/", name});
}

std::string GameConfig::remoteQuillonAndroidChannelUrl(std::string_view versionId) {
    return concatenate(
        {"http://", BuildSettings::text("listHost"), "/", os, "/", MAIN_PLATFORM, "/", versionId, "/"});
}

}  // namespace game
