/*
 * Holds the one channel service that the game uses, and raises its answers as "callback" events.
 */
#include "game/platform/ChannelSdk.h"

#include "game/platform/StandInChannel.h"

namespace game {

using namespace engine;

namespace {

Ref<ChannelSdk>& currentSdk() {
    static Ref<ChannelSdk> sdk;
    return sdk;
}

}  // namespace

ChannelSdk& ChannelSdk::current() {
    if (!currentSdk())
        currentSdk() = make<StandInChannel>();
    return *currentSdk();
}

void ChannelSdk::setCurrent(Ref<ChannelSdk> sdk) {
    currentSdk() = std::move(sdk);
}

void ChannelSdk::answer(std::string_view type, int code, Value data) {
    dispatch("callback", {{"type", type}, {"code", code}, {"data", std::move(data)}});
}

}  // namespace game
