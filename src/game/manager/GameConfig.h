// The build's switches, the size of the game area, and where files and servers are found.
#pragma once

#include <string>
#include <string_view>

namespace game {

class GameConfig {
public:
    /// Works out the system and the game area for a screen of so many device pixels. Called once, before
    /// anything is drawn.
    static void initialize(int deviceWidth, int deviceHeight);
    static void setMainPlatform();

    // The game server's socket, known after the login.
    static inline std::string host = "10.0.0.1";
    static inline int port = 443;

    static inline int screenWidth = 0;
    static inline int screenHeight = 0;
    /// The logical stage. Layers, overlays and full windows are as large.
    static inline int gameWidth = 960;
    static inline int gameHeight = 640;
    /// The standard module window.
    static constexpr int winWidth = 960;
    static constexpr int winHeight = 640;

    /// "pc", "mac", "android" or "ios".
    static inline std::string os = "pc";
    static constexpr const char* BUILD_TIME = "2014.9.15 16:00";
    static constexpr const char* FONT_NAME = "黑体-简";
    static inline std::string MAIN_PLATFORM;
    static constexpr const char* LOGIN_PLATFORM = "zevevizavud";
    static inline std::string AD_SOURCE = "0";

    static inline bool isDebugger = false;
    static inline bool isOpenLogger = false;
    static inline bool isLoadRemoteResource = false;
    static inline bool isLoadedRemoteResourceComplete = false;
    static inline bool isCpLogo = true;
    static inline bool isHD = true;
    /// The application is in the foreground.
    static inline bool isActive = true;
    static inline bool isSocketLogger = false;
    static inline bool isPush = false;

    // Relative to the application folder or the cache folder.
    static constexpr const char* preloadAtlasAtfUrl = "assets/atlasATF/preload/";
    static constexpr const char* preloadAtlasXmlUrl = "assets/atlasXML/preload/";
    static constexpr const char* dyloadAtlasAtfUrl = "assets/atlasATF/dyload/";
    static constexpr const char* dyloadAtlasXmlUrl = "assets/atlasXML/dyload/";
    static constexpr const char* languageUrl = "assets/language/";
    static constexpr const char* soundUrl = "assets/sound/";
    static constexpr const char* dataXmlUrl = "assets/dataXML/";
    static constexpr const char* resourcesUrl = "assets/resources/";
    static std::string getDyloadAtlasAtfUrl(std::string_view name, std::string_view type = "atf");
    static std::string getDyloadAtlasXmlUrl(std::string_view name);
    static std::string getResourceUrl(std::string_view name);
    static std::string localAssetsUrl(std::string_view name);

    /// Host and path of the chosen server's resource packs.
    static inline std::string assetsUrl;
    /// The web address of a file among them.
    static std::string remoteAssetsUrl(std::string_view name);
    /// The folder of the server list for a version of the game.
    static std::string remoteQuillonAndroidChannelUrl(std::string_view versionId);
};

}  // namespace game
