#include "engine/io/Http.h"

#include <dlfcn.h>
#include <gtest/gtest.h>
#include <netdb.h>

#include <atomic>
#include <chrono>
#include <thread>

using namespace engine;

namespace {

std::atomic<bool> isLookupRunning = false;
std::atomic<bool> mayLookupEnd = false;

}  // namespace

// Replaces the system's function, which looks up the address of a host. For "slow.test", it finds nothing, and
// takes two seconds for that unless mayLookupEnd becomes true.
extern "C" int getaddrinfo(const char* host, const char* service, const addrinfo* hints, addrinfo** found) {
    if (host != std::string_view("slow.test")) {
        static const auto original =
            reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
        return original(host, service, hints, found);
    }
    isLookupRunning = true;
    for (int i = 0; i < 200 && !mayLookupEnd; ++i)
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    isLookupRunning = false;
    return EAI_AGAIN;
}

TEST(Http, CancelsARequestAtOnceWhileTheHostIsLookedUp) {
    const auto owner = make<Object>();
    const Ref<HttpRequest> request = HttpRequest::get("http://slow.test/", owner.get(), [] {});
    while (!isLookupRunning)
        HttpRequest::pollAll();
    request->cancel();
    EXPECT_TRUE(isLookupRunning) << "the game would stand still until the lookup ends";
    mayLookupEnd = true;
    while (isLookupRunning)
        std::this_thread::yield();
}
