#include "game/modules/battle/talk/BattleChat.h"

#include "engine/core/Event.h"
#include "engine/display/Motion.h"
#include "game/controls/Create.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/battle/talk/BattleChatPanel.h"
#include "game/modules/chat/ChatModule.h"
#include "kit/TapElsewhere.h"

namespace game::battle {

using chat::ChatModule;

namespace {

constexpr double BUTTON_ROOM = 45;

}  // namespace

Ref<BattleChat> BattleChat::of(const std::string& battleKey) {
    const auto has = [&](const char* kind) { return battleKey.find(kind) != std::string::npos; };
    if (has("BTROOM"))
        return make<BattleChat>(battleKey, BattleChatPanel::JINGJI);
    if (has("BTFUBEN") || has("BTSTOREBOX"))
        return make<BattleChat>(battleKey, BattleChatPanel::FUBEN);
    return nullptr;
}

BattleChat::BattleChat(const std::string& battleKey, std::string_view type) {
    drawer = add(make<Container>(), 0, -BUTTON_ROOM);
    btnChat =
        drawer->add(pictureButton("chat-icon", "", "", "battle"))->onTap(this, [this] { setOpen(!opened); });
    btnChat->setName("battleChat");
    chatPanel = drawer->add(make<BattleChatPanel>(type), 0, BUTTON_ROOM);
    chatPanel->setVisible(false);
    chatPanel->on("Hide", this, [this] { setOpen(false); });
    chatPanel->on("Say", this, [battleKey](Event& event) {
        ModuleManager::tell(ChatModule::NAME, "BattleTalk",
                            Value::object({{"battleID", battleKey}, {"msg", event.data}}));
    });
    onTapElsewhere(drawer.get(), this, [this] { setOpen(false); });
    ModuleManager::front(ChatModule::NAME).on("BattleChat", this, [this](Event& event) {
        dispatch("BattleChat", event.data);
    });
}

BattleChat::~BattleChat() = default;

void BattleChat::setOpen(bool isOpen) {
    if (std::exchange(opened, isOpen) == isOpen)
        return;
    if (sliding)
        sliding->cancel();
    chatPanel->setVisible(true);
    sliding = moveTo(drawer.get(), 0, isOpen ? -chatPanel->height() - 100 : -BUTTON_ROOM, 0.4, ease::out);
    sliding->onComplete(this, [this] { chatPanel->setVisible(opened); });
}

}  // namespace game::battle
