/*
 * Turns a touch into a start and a stop of the platform's voice recording. A press first asks
 * refusalKey() whether the channel allows speaking. `isPressed` pairs each accepted press with one
 * stop(), whether the touch ends or the button leaves the stage. Android with the reach World uses
 * the voice extension, and the other cases use ZundaFunction.
 */
#include "game/modules/chat/parts/HoldToTalk.h"

#include "engine/core/Event.h"
#include "engine/display/Touch.h"
#include "game/controls/Create.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/modules/chat/ChatController.h"
#include "game/modules/chat/parts/QuietMusic.h"
#include "game/modules/chat/parts/VoiceExtension.h"
#include "game/records/common/UserData.h"

namespace game::chat {

namespace {

// The distance by which the touch area is larger than the button on each side, in pixels.
constexpr double TOUCH_MARGIN = 10;

}  // namespace

HoldToTalk::HoldToTalk(Reach reach) : reach(reach) {
}

// Defined here because the header only declares QuietMusic, and unique_ptr needs the complete type
// to delete it.
HoldToTalk::~HoldToTalk() = default;

void HoldToTalk::initialize() {
    btnFace = add(button("blue48", "按住说话，松开发送"));
    on("touch", this, &HoldToTalk::onTouch);
    on("removedFromStage", this, &HoldToTalk::stop);
}

void HoldToTalk::draw() {
    btnFace->setSize(width(), height());
    btnFace->setMinTouchWidth(width() + 2 * TOUCH_MARGIN);
    btnFace->setMinTouchHeight(height() + 2 * TOUCH_MARGIN);
}

void HoldToTalk::onTouch(Event& event) {
    const engine::Touch& touch = engine::Touch::of(event);
    if (touch.ended())
        stop();
    else if (touch.began() && !std::exchange(isPressed, true))
        start();
}

// An empty result means that the player may speak. With the reach Private, the world channel is
// refused before ChatController is asked.
std::string_view HoldToTalk::refusalKey() const {
    constexpr std::string_view NOT_AVAILABLE = "chat-zanweikaifang";
    if (reach == Reach::Private && channel != ChatChannel::PRIVATE)
        return NOT_AVAILABLE;
    const std::string_view reason = ChatController::refusalKey(channel);
    if (GameConfig::os != "android")
        return reason;
    // On Android, the voice service only supports the world channel.
    if (reach == Reach::Private)
        return reason.empty() ? NOT_AVAILABLE : reason;
    return channel == ChatChannel::WORLD ? "" : NOT_AVAILABLE;
}

void HoldToTalk::start() {
    if (const std::string_view reason = refusalKey(); !reason.empty())
        return dispatch("refused", reason);
    if (reach == Reach::World && GameConfig::os == "android")
        callVoiceExtension(LirraPlatform::START_RECORDING, DataManager::userData->worldRoomId);
    else
        PlatformManager::ZundaFunction("startRecord");
    quietMusic = std::make_unique<QuietMusic>();
    dispatch("talking", true);
}

void HoldToTalk::stop() {
    // The end of the touch and the removal from the stage can both call this for one press. Only
    // the first call gets past this line.
    if (!std::exchange(isPressed, false))
        return;
    quietMusic = nullptr;
    dispatch("talking", false);
    if (reach == Reach::World && GameConfig::os == "android")
        callVoiceExtension(LirraPlatform::STOP_RECORDING, -1);
    else
        PlatformManager::ZundaFunction("stopRecord");
}

}  // namespace game::chat
