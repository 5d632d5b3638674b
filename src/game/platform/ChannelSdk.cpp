#include "game/platform/ChannelSdk.h"

#include "game/platform/StandInChannel.h"

namespace game {

using namespace engine;

namespace {

Ref<ChannelSdk>& inUse() {
    static Ref<ChannelSdk> sdk;
    return sdk;
}

}  // namespace

ChannelSdk& ChannelSdk::current() {
    if (!inUse())
        inUse() = make<StandInChannel>();
    return *inUse();
}

void ChannelSdk::setCurrent(Ref<ChannelSdk> sdk) {
    inUse() = std::move(sdk);
}

void ChannelSdk::answer(std::string_view type, int code, Value data) {
    dispatch("callback", Value::object({{"type", type}, {"code", code}, {"data", std::move(data)}}));
}

}  // namespace game
