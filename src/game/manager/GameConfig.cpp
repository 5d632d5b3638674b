#include "game/manager/GameConfig.h"

#include <algorithm>

#include "game/manager/BuildSettings.h"

namespace game {

namespace {

// The smallest and the largest size of the game area.
constexpr int LEAST_WIDTH = 960, LEAST_HEIGHT = 640;
constexpr int MOST_WIDTH = 1136, MOST_HEIGHT = 768;

// The greatest width of the game area, divided by its height. Windows are 640 units high. On a wider screen
// the game area would be lower than that, so it gets a border on each side instead.
constexpr double WIDEST = 1.78;

std::string joined(std::initializer_list<std::string_view> pieces) {
    std::string all;
    for (const std::string_view piece : pieces)
        all += piece;
    return all;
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
    screenWidth = isDesktop && deviceWidth > MOST_WIDTH ? 1024 : deviceWidth;
    screenHeight = isDesktop && deviceWidth > MOST_WIDTH ? 768 : deviceHeight;

    const double high = std::max(1, screenHeight);
    const double wide = std::min<double>(std::max(1, screenWidth), high * WIDEST);
    double scale = 1;
    if (high < LEAST_HEIGHT || wide < LEAST_WIDTH)
        scale = std::max(LEAST_WIDTH / wide, LEAST_HEIGHT / high);
    else if (high > MOST_HEIGHT || wide > MOST_WIDTH)
        scale = std::min(MOST_WIDTH / wide, MOST_HEIGHT / high);
    gameWidth = static_cast<int>(wide * scale);
    gameHeight = static_cast<int>(high * scale);
}

std::string GameConfig::getDyloadAtlasAtfUrl(std::string_view name, std::string_view type) {
    return joined({dyloadAtlasAtfUrl, name, ".", type});
}

std::string GameConfig::getDyloadAtlasXmlUrl(std::string_view name) {
    return joined({dyloadAtlasXmlUrl, name, ".xml"});
}

std::string GameConfig::getResourceUrl(std::string_view name) {
    return joined({resourcesUrl, name});
}

std::string GameConfig::localAssetsUrl(std::string_view name) {
    return joined({"assets/", name});
}

std::string GameConfig::remoteAssetsUrl(std::string_view name) {
    return joined({"http://", assetsUrl, "/", os, "/", name});
}

std::string GameConfig::remoteQuillonAndroidChannelUrl(std::string_view versionId) {
    return joined(
        {"http://", BuildSettings::text("listHost"), "/", os, "/", MAIN_PLATFORM, "/", versionId, "/"});
}

}  // namespace game
