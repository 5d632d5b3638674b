/*
 * Gathers facts from SDL, the operating system and the store named "device", and hands web
 * addresses to the browser. Failed queries give a plain fallback, such as 0 x 0 or
 * `Network::None`. Opening an address has a fixed order: check it, mark the open files, look for a
 * browser starter, and only then start it.
 */
#include "engine/io/Device.h"

#include <SDL.h>
#include <fcntl.h>
#include <ifaddrs.h>
#include <net/if.h>
#include <sys/utsname.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <random>
#include <sstream>

#include "engine/core/Log.h"
#include "engine/io/Http.h"
#include "engine/io/Store.h"

namespace engine {

namespace {

// On Linux computers, SDL uses the program xdg-open. It reports success even if this program is missing.
bool canOpenWebPages() {
    if (Device::systemName() != "Linux")
        return true;
    const char* path = std::getenv("PATH");
    std::istringstream folders(path ? path : "");
    for (std::string folder; std::getline(folders, folder, ':');)
        if (access((folder + "/xdg-open").c_str(), X_OK) == 0)
            return true;
    return false;
}

}  // namespace

Device::Size Device::screenSize() {
    SDL_DisplayMode mode{};
    // Leave the video system open. Otherwise an X server without other programs would restart, and refuse the
    // game's window.
    if (!SDL_WasInit(SDL_INIT_VIDEO) && SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
        return {};
    return SDL_GetDesktopDisplayMode(0, &mode) == 0 ? Size{mode.w, mode.h} : Size{};
}

std::string Device::systemName() {
    const std::string platform = SDL_GetPlatform();
    return platform == "Mac OS X" ? "Macintosh" : platform;
}

std::string Device::systemVersion() {
    // Zeroed first, so that both texts are empty if uname() fails.
    utsname system{};
    uname(&system);
    return std::string(system.sysname) + ' ' + system.release;
}

std::string Device::id() {
    Store& store = Store::named("device");
    std::string id = store.get("id", "");
    // Runs once per device, as long as the store keeps the id. The 32 digits hold 4 random bits
    // each.
    if (id.empty()) {
        std::random_device random;
        for (int i = 0; i < 32; ++i)
            id += "0123456789abcdef"[random() % 16];
        store.set("id", id);
    }
    return id;
}

Device::Network Device::network() {
    ifaddrs* addresses = nullptr;
    if (getifaddrs(&addresses) != 0)
        return Network::None;
    Network best = Network::None;
    for (const ifaddrs* address = addresses; address; address = address->ifa_next) {
        // Some interfaces have no address, so the pointer is tested before the family is read.
        // Loopback does not count as a connection.
        const bool isUsable =
            address->ifa_addr && (address->ifa_flags & IFF_RUNNING) && !(address->ifa_flags & IFF_LOOPBACK);
        const sa_family_t family =
            isUsable ? address->ifa_addr->sa_family : static_cast<sa_family_t>(AF_UNSPEC);
        if (family != AF_INET && family != AF_INET6)
            continue;
        const std::string_view name = address->ifa_name;
        const bool isMobile = name.starts_with("rmnet") || name.starts_with("ww") || name.starts_with("ppp");
        // Relies on the order None, Mobile, Free in the enum. With "rmnet0" and "wlan0" both
        // running, the result is `Free`.
        best = std::max(best, isMobile ? Network::Mobile : Network::Free);
    }
    freeifaddrs(addresses);
    return best;
}

bool Device::openWebAddress(const std::string& url) {
    if (!isWebAddress(url)) {
        log("Not a web address: " + url);
        return false;
    }
    // Must come before SDL_OpenURL(), which may start a program.
    hideOpenFilesFromNewPrograms();
    // This starts no shell, so special characters in the address can do no harm.
    return canOpenWebPages() && SDL_OpenURL(url.c_str()) == 0;
}

// Goes through the open files that /proc lists by number, and marks them to be closed when another
// program is executed. This process can go on using them. Standard input, output and error (0 to
// 2) stay inheritable. Without /proc the loop does nothing.
void Device::hideOpenFilesFromNewPrograms() {
    std::error_code error;
    for (const auto& entry : std::filesystem::directory_iterator("/proc/self/fd", error))
        if (const int file = std::stoi(entry.path().filename()); file > STDERR_FILENO)
            fcntl(file, F_SETFD, FD_CLOEXEC);
}

}  // namespace engine
