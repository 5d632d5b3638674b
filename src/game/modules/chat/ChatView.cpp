/*
 * Shows the tabs of the chat window around one shared ChatPane, which changes its content when the
 * tab changes. Choosing a private partner, in the pane or from another feature, leads to the
 * private tab. With voice chat, the window also follows the playback of voice messages with a
 * picture and quieter music.
 */
#include "game/modules/chat/ChatView.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/manager/LirraTalkManager.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/PlatformManager.h"
#include "game/modules/chat/ChatModel.h"
#include "game/modules/chat/parts/ChatPane.h"
#include "game/modules/chat/parts/QuietMusic.h"

namespace game::chat {

// Defined here and not in the header, because the header only declares QuietMusic, and a
// unique_ptr needs the complete type to destroy it.
ChatView::ChatView() = default;
ChatView::~ChatView() = default;

void ChatView::initialize() {
    TabWindow::initialize();
    const bool hasVoices = PlatformManager::channelData().isIM == 1;
    pane = add(hasVoices ? make<ChatPane>(HoldToTalk::Reach::World) : make<ChatPane>(), 40, 104, 880, 504);
    pane->on("PrivateChat", this, [this] { setTabIndex(ChatPane::PRIVATE_TAB); });
    // The order must match the tab numbers of ChatPane, because setTabIndex is called with
    // ChatPane::PRIVATE_TAB.
    setTabBarDataProvider({text("chat-quanbu"), text("chat-juntuan"), text("chat-siliao")});
    model()->on("UpdatePrivateChatName", this, [this] { setTabIndex(ChatPane::PRIVATE_TAB); });
    // Without voice chat, imgPlaying stays null. onPlaying uses it without a test, so it is
    // connected only after the picture exists.
    if (!hasVoices)
        return;
    imgPlaying = add(picture("chat/playing", "scene"));
    imgPlaying->place((width() - imgPlaying->width()) / 2, (height() - imgPlaying->height()) / 2);
    imgPlaying->setTouchable(false);
    imgPlaying->setVisible(false);
    LirraTalkManager::instance().on("TalkPlaying", this, &ChatView::onPlaying);
}

void ChatView::changeChild(int index) {
    TabWindow::changeChild(index);
    // Reads the index after the base class has handled the change, and passes that one on instead
    // of the parameter.
    pane->showTab(lastSelectedIndex());
}

// Makes the music quiet while a voice message plays, even if this window is closed.
void ChatView::onPlaying(Event& event) {
    const bool isPlaying = event.data.toBool();
    imgPlaying->setVisible(isPlaying);
    // The music stays quiet as long as this object exists. Assigning null destroys it.
    quietMusic = isPlaying ? std::make_unique<QuietMusic>() : nullptr;
}

}  // namespace game::chat
