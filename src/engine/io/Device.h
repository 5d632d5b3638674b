// Facts about the device on which the game runs, and the start of other programs on it.
#pragma once

#include <string>

namespace engine {

class Device {
public:
    struct Size {
        int width = 0;
        int height = 0;
    };
    /// The size of the whole screen, or 0 x 0 if it is unknown.
    static Size screenSize();

    /// The operating system: "Windows", "Macintosh", "iOS", "Android" or "Linux".
    static std::string systemName();
    static std::string systemVersion();
    /// A random id, which is created at the first call and stored on the device. It contains nothing about
    /// the player.
    static std::string id();

    enum class Network { None, Mobile, Free };
    /// The kind of network that the device is connected to. `Mobile` can cost the player money, and `Free`
    /// does not. Even with `None`, a server on the same device can be reached.
    static Network network();

    /// Opens a page in the web browser. Returns false if `url` is no http or https address, or if there is no
    /// browser.
    static bool openWebAddress(const std::string& url);
    /// Call this before another program is started. Otherwise it would inherit our open files and connections.
    /// For example, the server would count the player as online until that program ends.
    static void hideOpenFilesFromNewPrograms();
};

}  // namespace engine
