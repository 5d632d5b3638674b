// The chat of one battle: a button above the hand, and the panel that slides out from behind the hand.
//
//     if (const auto chat = BattleChat::create(key)) {
//         addAt(chat, indexOf(cardList.get()))->place(cardList->x() + 50, cardList->y());
//         chat->on("BattleChat", this, [](Event& message) { log(message.data["msg"].toText()); });
//     }
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/CustomButton.h"

namespace game::battle {

class BattleChatPanel;

/// Place it at the upper edge of the hand. Raises "BattleChat" with every message: {playerId, msg}.
class BattleChat : public Container {
public:
    /// Returns null if this kind of battle has no chat.
    static Ref<BattleChat> create(const std::string& battleKey);

    BattleChat(const std::string& battleKey, std::string_view type);
    ~BattleChat() override;

private:
    void setOpen(bool isOpen);

    bool isPanelOpen = false;
    Ref<Container> slidingPart;
    Ref<CustomButton> btnChat;
    Ref<BattleChatPanel> chatPanel;
    Ref<Tween> slideTween;
};

}  // namespace game::battle
