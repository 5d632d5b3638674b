#include "game/modules/chat/parts/SceneChat.h"

#include "game/controls/Create.h"
#include "game/modules/chat/parts/ChatPane.h"

namespace game::chat {

SceneChat::SceneChat(int firstTab, double height) : firstTab(firstTab) {
    setSize(WIDTH, height);
}

SceneChat::~SceneChat() = default;

// The tabs have no labels, because the pictures on them show their names.
void SceneChat::initialize() {
    // The panel is larger than the board, so that only its right edge is visible.
    add(panel("panel_TWENTYTWO"), -20, -20, WIDTH + 20, height() + 40);
    pane = add(make<ChatPane>(HoldToTalk::Reach::Private), 16, 88, WIDTH - 32, height() - 104);
    pane->on("PrivateChat", this, [this] { setTabIndex(ChatPane::PRIVATE_TAB); });
    setTabBarDataProvider({"", "", ""});
    tabBar()->place(15, 16);
    int tab = 0;
    for (const char* name : {firstTab == ChatPane::ROOM_TAB ? "fangjian2" : "quanbu2", "juntuan", "siliao"}) {
        const auto title = add(picture(name, "wordart"));
        title->place(15 + 140 * tab + (140 - title->width()) / 2, 30);
        title->setTouchable(false);
        ++tab;
    }
}

void SceneChat::changeChild(int index) {
    TabWindow::changeChild(index);
    pane->showTab(lastSelectedIndex() == 0 ? firstTab : lastSelectedIndex());
}

}  // namespace game::chat
