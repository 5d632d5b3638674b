// Four ready phrases and a line to type in, for those who fight in one battle.
#pragma once

#include "game/controls/windows/BaseAlert.h"
#include "kit/TextInput.h"

namespace game::battle {

/// Raises "Say" with a line, at most once a second, and then "Hide".
class BattleChatPanel : public BaseAlert {
public:
    /// Among allies in a dungeon, and among rivals in the arena.
    static constexpr const char* FUBEN = "fuben";
    static constexpr const char* JINGJI = "jingji";

    explicit BattleChatPanel(std::string_view type);

private:
    void onSend();
    void send(const std::string& line);

    bool maySend = true;
    Ref<TextInput> input;
};

}  // namespace game::battle
