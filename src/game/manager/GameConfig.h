// Settings of this build, the size of the game area, and the paths of files and servers.
#pragma once

#include <string>
#include <string_view>

namespace game {

class GameConfig {
public:
    /// Reads the build settings, and calculates the size of the game area for a screen with this number of
    /// pixels. Call this once, before anything is drawn.
    static void initialize(int deviceWidth, int deviceHeight);
    static void setMainPlatform();

    // The address of the game server. The login sets it.
    static inline std::string host = "10.0.0.1";
    static inline int port = 443;

    /// The size of the screen or window in pixels. If `os` is "pc" or "mac" and the window is wider than 1136
    /// pixels, these values are 1024 and 768 instead.
    static inline int screenWidth = 0;
    static inline int screenHeight = 0;
    /// The size of the game area in the game's own units. Layers and full windows have the same size.
    static inline int gameWidth = 960;
    static inline int gameHeight = 640;
    /// The size of a normal window of a feature.
    static constexpr int winWidth = 960;
    static constexpr int winHeight = 640;

    /// "pc", "mac", "android" or "ios".
    static inline std::string os = "pc";
    static constexpr const char* BUILD_TIME = "2014.9.15 16:00";
    static constexpr const char* FONT_NAME = "黑体-简";
    /// The channel is the company that distributes the game. Servers know it by these names and this number.
    static inline std::string MAIN_PLATFORM;
    static constexpr const char* LOGIN_PLATFORM = "zevevizavud";
    static inline std::string AD_SOURCE = "0";

    /// The debug build, see BuildSettings.
    static inline bool isDebugger = false;
    /// Whether messages to and from the game server are logged with their data.
    static inline bool isOpenLogger = false;
    /// Whether the game downloads its atlases instead of using those that were installed with it.
    static inline bool isLoadRemoteResource = false;
    /// Whether all atlases have been downloaded.
    static inline bool isLoadedRemoteResourceComplete = false;
    /// Whether the channel's logo is shown when the game starts.
    static inline bool isCpLogo = true;
    /// Whether pictures have the full size. Otherwise they have half the size, and are enlarged.
    static inline bool isHD = true;
    /// Whether the game is in the foreground.
    static inline bool isActive = true;
    /// Whether the log window lists the messages to and from the game server.
    static inline bool isSocketLogger = false;
    /// Whether the game prepares notifications (see PushManager).
    static inline bool isPush = false;

    // Paths in the application folder or in the cache folder.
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

    /// The host and the path of the resource packs on the chosen server.
    static inline std::string assetsUrl;
    /// Returns the web address of a file in the resource packs.
    static std::string remoteAssetsUrl(std::string_view name);
    /// Returns the web address of the folder with the server list, for this version of the game.
    static std::string remoteQuillonAndroidChannelUrl(std::string_view versionId);
};

}  // namespace game
