#include "game/modules/login/parts/LoginChannelPanel.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/manager/GameConfig.h"
#include "game/modules/login/parts/LoginChannelItemRenderer.h"

namespace game::login {

namespace {

constexpr double WIDTH = 545, HEIGHT = 440;
constexpr double RECENT_SERVER_Y = 30, ALL_SERVERS_Y = 180, HEADING_HEIGHT = 50;
constexpr double LIST_WIDTH = 540, LIST_HEIGHT = 200, SCROLL_BAR_WIDTH = 15;

}  // namespace

LoginChannelPanel::LoginChannelPanel() {
    setName("servers");
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
}

void LoginChannelPanel::initialize() {
    const double left = (width() - WIDTH) / 2, top = (height() - HEIGHT) / 2;
    add(make<Quad>(width(), height(), 0x000000, 0.5));
    add(panel("panel_EIGHT"), left, top, WIDTH, HEIGHT);
    add(picture("server-land", "login"), left + 6, top + 6)->setTint(0xA89CB0);

    // Each cell has free space to the right of its button. Move the cells to the right, so that the buttons
    // look centred.
    const double middle = width() / 2 + 15;
    const double recentServerY = top + RECENT_SERVER_Y + HEADING_HEIGHT,
                 allServersY = top + ALL_SERVERS_Y + HEADING_HEIGHT;
    addHeading(text("login_zuijin"), top + RECENT_SERVER_Y);
    add(panel("panel_six"), left + 12, recentServerY - 6, WIDTH - 24, 62);
    noRecentNotice = addCentred(label(20, 0xD2B095, text("login_noRecent")), recentServerY + 11);
    recentServer = add(make<LoginTapChannelItemRenderer>(), middle - 125, recentServerY);
    recentServer->setName("recentServer");
    recentServer->setVisible(false);
    recentServer->on("Tap", this, [this](Event& event) { dispatch("SelectedChannel", event.data); });

    addHeading(text("login_suoyou"), top + ALL_SERVERS_Y);
    add(panel("panel_six"), left + 12, allServersY - 6, WIDTH - 24, 208);
    noServersNotice = add(label("font20"));
    list = add(make<List>(cells<LoginChannelItemRenderer>(), TiledRows{.gap = {40, 5}}),
               middle - LIST_WIDTH / 2 + SCROLL_BAR_WIDTH, allServersY, LIST_WIDTH - 2 * SCROLL_BAR_WIDTH,
               LIST_HEIGHT);
    // Moves the free space at the right end of the cells out of the list, so that the scroll bar lies within
    // the panel.
    list->setPadding(-SCROLL_BAR_WIDTH, 0);
    list->setName("serverList");
    list->on("change", this, &LoginChannelPanel::onSelected);
}

void LoginChannelPanel::addHeading(const std::string& caption, double y) {
    auto heading = addCentred(label(textFormat(24, 0xFFFFFF, true), "----" + caption + "----"), y);
    heading->setY(y + (HEADING_HEIGHT - heading->height()) / 2);
}

void LoginChannelPanel::setListDataProvider(Ref<ListCollection> servers) {
    list->setDataProvider(servers);
}

void LoginChannelPanel::setNoServersNotice(const std::string& reason) {
    noServersNotice->setText(reason);
    centreHorizontally(noServersNotice.get());
    noServersNotice->setY(list->y() + (LIST_HEIGHT - noServersNotice->height()) / 2);
}

void LoginChannelPanel::setSoonChannelItem(Ref<ChannelData> server) {
    recentServer->setVisible(server != nullptr);
    noRecentNotice->setVisible(server == nullptr);
    recentServer->setData(server);
}

// Clears the selection at once, so that the player can choose the same server again.
void LoginChannelPanel::onSelected() {
    const Value server = list->selectedItem();
    if (server.isNone())
        return;
    list->setSelectedIndex(-1);
    dispatch("SelectedChannel", server);
}

}  // namespace game::login
