// The panel for writing to the other players in a battle: four prepared messages, and a field for the
// player's own text.
#pragma once

#include "game/controls/windows/BaseAlert.h"
#include "kit/TextInput.h"

namespace game::battle {

/// Raises "Say" with a message, at most once a second, and then "Hide".
class BattleChatPanel : public BaseAlert {
public:
    /// The type of panel for partners in a dungeon or treasure cave.
    static constexpr const char* FUBEN = "fuben";
    /// The type of panel for opponents in the arena or in a friendly battle.
    static constexpr const char* JINGJI = "jingji";

    explicit BattleChatPanel(std::string_view type);

private:
    void onSend();
    void send(const std::string& line);

    bool canSend = true;
    Ref<TextInput> input;
};

}  // namespace game::battle
