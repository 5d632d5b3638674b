// Voice chat: signs the player in to the voice service, and turns what others say into chat lines.
#pragma once

#include "engine/core/Object.h"

namespace engine {
class Event;
class XmlElement;
}  // namespace engine

namespace game {

/// Raises "TalkMessage" with a ChatContentData for every voice message, and "TalkPlaying" with true or false
/// when one begins or ends to play. The chat listens.
class LirraTalkManager : public engine::Object {
public:
    static LirraTalkManager& instance();

    void ASInitialize();
    /// "Login", or "Extra" with {numer1, string1, numer2, string2}.
    void ASExtraFunction(const std::string& type = "", const engine::Value& parameter = {});

    /// Whom the player talks to in private; the chat knows.
    std::function<std::string()> privatePartner;

private:
    void onStatus(engine::Event& event);
    void onTalk(const engine::XmlElement& notice);
};

}  // namespace game
