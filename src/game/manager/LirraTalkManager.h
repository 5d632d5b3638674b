// Voice chat: signs the player in to the voice service, and turns voice messages into chat messages.
#pragma once

#include "engine/core/Object.h"

namespace engine {
class Event;
class XmlElement;
}  // namespace engine

namespace game {

/// Raises "TalkMessage" with a ChatContentData for every voice message. Raises "TalkPlaying" with true when
/// the device begins to play a message, and with false when it ends.
class LirraTalkManager : public engine::Object {
public:
    static LirraTalkManager& instance();

    void ASInitialize();
    /// Sends a command to the voice service. `type` is "Login", or "Extra" with `{numer1, string1, numer2,
    /// string2}`.
    void ASExtraFunction(const std::string& type = "", const engine::Value& parameter = {});

    /// Returns the name of the other player in the private chat that is open. The chat sets this function.
    std::function<std::string()> privatePartner;

private:
    void onStatus(engine::Event& event);
    void onVoiceMessage(const engine::XmlElement& notice);
};

}  // namespace game
