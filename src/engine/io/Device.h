// Facts about the device the game runs on, and its web browser.
#pragma once

#include <string>

namespace engine {

class Device {
public:
    struct Size {
        int width = 0;
        int height = 0;
    };
    /// The whole screen in device pixels.
    static Size screenSize();

    /// Holds "Windows", "Macintosh", "iOS", "Android" or "Linux".
    static std::string manufacturer();
    static std::string systemVersion();
    /// Made up at the first start and kept: it tells nothing about the player.
    static std::string id();

    enum class Network { None, Mobile, Free };
    /// Mobile is one that may cost the player money. A server on this machine answers without any.
    static Network network();

    /// False for anything but http and https.
    static bool openWebAddress(const std::string& url);
};

}  // namespace engine
