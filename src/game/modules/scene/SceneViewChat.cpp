// The chat in the city: the latest message, an icon, and a board that slides in from the left.
#include "engine/core/Event.h"
#include "engine/display/Motion.h"
#include "engine/display/Touch.h"
#include "game/controls/ChatButton.h"
#include "game/controls/Create.h"
#include "game/controls/IdleClock.h"
#include "game/manager/LayerManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/chat/ChatModule.h"
#include "game/modules/scene/SceneView.h"
#include "game/modules/scene/parts/SceneChatPanel.h"
#include "kit/DoubleClick.h"

namespace game::scene {

namespace {

constexpr double ICON_SCALE = 0.8;
constexpr double ICON_PULSE_PIXELS = 20;
constexpr double CHAT_SLIDE_SECONDS = 0.2;
// The handle lies below the buttons of the left edge.
constexpr double HANDLE_X = -11, HANDLE_BOTTOM = 210;

}  // namespace

void SceneView::createChat() {
    auto* chat = ModuleManager::registerModule<chat::ChatModule>();
    ChatPanel = add(make<SceneChatPanel>());
    ChatPanel->setName("chatTicker");
    ChatPanel->place((width() - ChatPanel->width()) / 2, height() - 150);
    chat->on("updateChatText", this, &SceneView::onChatText);

    const auto icon = add(picture("chat-icon", "scene"));
    icon->setName("chatIcon");
    icon->setPivot(0, icon->height());
    icon->place(5, height() - 4);
    icon->setScale(ICON_SCALE);
    pulse(icon.get(), ICON_SCALE + ICON_PULSE_PIXELS / icon->width(), 0.3, *make<IdleClock>(icon.get()));

    for (const Ref<DisplayObject>& door : {Ref<DisplayObject>(ChatPanel), Ref<DisplayObject>(icon)})
        door->on("touch", this, [this, door = door.get()](Event& event) {
            if (engine::Touch::of(event).endedOver(*door))
                openChatWindow();
        });
    createChatBoard();
}

void SceneView::onChatText(Event& event) {
    const auto message = event.data.as<ChatContentData>();
    if (message && message->channelId != ChatChannel::SYSTEM)
        ChatPanel->setData(message);
}

void SceneView::openChatWindow() {
    ModuleManager::openByName(chat::ChatModule::NAME);
    hideChatLight();
}

void SceneView::createChatBoard() {
    chatBoard =
        LayerManager::ui()->add(chat::ChatModule::createBoard(chat::ChatModule::Board::City, height()));
    chatBoard->setX(-chatBoard->width());
    chatBoard->setName("chatBoard");
    chatBoard->setVisible(false);
    chatButton = LayerManager::ui()->add(make<ChatButton>(), HANDLE_X, height() - HANDLE_BOTTOM);
    chatButton->setName("chatHandle");
    chatButton->onTap(this, &SceneView::toggleChatBoard);
}

// The board moves to fixed positions, so that it ends in the right place even if a tap turns it back halfway.
void SceneView::toggleChatBoard() {
    isOpenChat_ = !isOpenChat_;
    for (const auto& slide : chatSlides)
        slide->cancel();
    const double visibleWidth = isOpenChat_ ? chatBoard->width() : 0;
    chatSlides = {
        moveTo(chatBoard.get(), visibleWidth - chatBoard->width(), 0, CHAT_SLIDE_SECONDS),
        moveTo(chatButton.get(), HANDLE_X + visibleWidth, height() - HANDLE_BOTTOM, CHAT_SLIDE_SECONDS)};
    chatBoard->setVisible(true);
    chatSlides[0]->onComplete(this, [this] { chatBoard->setVisible(isOpenChat_); });
    // The second click of a double click would reverse the movement.
    kit::ignoreDoubleClick(chatButton.get());
    if (isOpenChat_) {
        chatButton->open();
        hideChatLight();
    } else {
        chatButton->close();
    }
}

void SceneView::showChatLight() {
    if (!isOpenChat_)
        isChatLighting = true;
}

// The board and its handle lie on another layer, so they are not disposed with this view.
void SceneView::onDispose() {
    if (chatBoard)
        chatBoard->dispose();
    if (chatButton)
        chatButton->dispose();
    View::onDispose();
}

}  // namespace game::scene
