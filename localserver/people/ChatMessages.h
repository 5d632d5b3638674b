// Messages in the chat.
#pragma once

#include "engine/core/Value.h"
#include "localserver/people/SimulatedPlayers.h"

namespace localserver {

/// Both functions return the data of a message for the push PUSH_TALKING. `text` can contain markup.
engine::Value makeChatMessage(int channel, int speakerId, const std::string& speakerName,
                              const std::string& text);
engine::Value makeChatMessage(int channel, const SimulatedPlayer& speaker, const std::string& text);

}  // namespace localserver
