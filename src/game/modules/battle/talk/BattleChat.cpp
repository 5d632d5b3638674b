/*
 * Connects the chat of a battle to the chat module and slides its panel in and out. A "Say" from
 * the panel goes to the module together with the battle key, and a "BattleChat" from the module is
 * passed on to the listeners of this object. The button, a tap elsewhere and the panel's "Hide"
 * all go through setOpen.
 */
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

constexpr double BUTTON_HEIGHT = 45;

}  // namespace

Ref<BattleChat> BattleChat::create(const std::string& battleKey) {
    const auto has = [&](const char* kind) { return battleKey.find(kind) != std::string::npos; };
    if (has("BTROOM"))
        return make<BattleChat>(battleKey, BattleChatPanel::JINGJI);
    if (has("BTFUBEN") || has("BTSTOREBOX"))
        return make<BattleChat>(battleKey, BattleChatPanel::FUBEN);
    return nullptr;
}

BattleChat::BattleChat(const std::string& battleKey, std::string_view type) {
    // The part is raised by the height of the button, so the button lies above y 0 and the panel,
    // 45 lower inside the part, begins at y 0.
    slidingPart = add(make<Container>(), 0, -BUTTON_HEIGHT);
    btnChat = slidingPart->add(pictureButton("chat-icon", "", "", "battle"))->onTap(this, [this] {
        setOpen(!isPanelOpen);
    });
    btnChat->setName("battleChat");
    chatPanel = slidingPart->add(make<BattleChatPanel>(type), 0, BUTTON_HEIGHT);
    chatPanel->setVisible(false);
    chatPanel->on("Hide", this, [this] { setOpen(false); });
    chatPanel->on("Say", this, [battleKey](Event& event) {
        ModuleManager::tell(ChatModule::NAME, "BattleTalk", {{"battleID", battleKey}, {"msg", event.data}});
    });
    onTapElsewhere(slidingPart.get(), this, [this] { setOpen(false); });
    ModuleManager::front(ChatModule::NAME).on("BattleChat", this, [this](Event& event) {
        dispatch("BattleChat", event.data);
    });
}

BattleChat::~BattleChat() = default;

void BattleChat::setOpen(bool isOpen) {
    // Calls that change nothing stop here, such as a tap elsewhere while the panel is closed.
    if (std::exchange(isPanelOpen, isOpen) == isOpen)
        return;
    if (slideTween)
        slideTween->cancel();
    chatPanel->setVisible(true);
    // With a panel 180 high, the open position is -180 - 100 = -280.
    slideTween =
        moveTo(slidingPart.get(), 0, isOpen ? -chatPanel->height() - 100 : -BUTTON_HEIGHT, 0.4, ease::out);
    // The panel stays visible while it slides back, and is hidden only once it has arrived.
    slideTween->onComplete(this, [this] { chatPanel->setVisible(isPanelOpen); });
}

}  // namespace game::battle
