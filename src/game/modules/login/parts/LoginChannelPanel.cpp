#include "game/modules/login/parts/LoginChannelPanel.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/manager/GameConfig.h"
#include "game/modules/login/parts/LoginChannelItemRenderer.h"

namespace game::login {

namespace {

constexpr double WIDTH = 545, HEIGHT = 440;
constexpr double RECENT_Y = 30, ALL_Y = 180, HEADING_HEIGHT = 50;
constexpr double LIST_WIDTH = 540, LIST_HEIGHT = 200, BAR_ROOM = 15;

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

    // The buttons are narrower than the cells of the list, so they are moved to the right to look centred.
    const double middle = width() / 2 + 15;
    const double recentY = top + RECENT_Y + HEADING_HEIGHT, allY = top + ALL_Y + HEADING_HEIGHT;
    addHeading(text("login_zuijin"), top + RECENT_Y);
    add(panel("panel_six"), left + 12, recentY - 6, WIDTH - 24, 62);
    newcomer = addCentred(label(20, 0xD2B095, text("login_noRecent")), recentY + 11);
    soon = add(make<LoginTapChannelItemRenderer>(), middle - 125, recentY);
    soon->setName("recentServer");
    soon->setVisible(false);
    soon->on("Tap", this, [this](Event& event) { dispatch("SelectedChannel", event.data); });

    addHeading(text("login_suoyou"), top + ALL_Y);
    add(panel("panel_six"), left + 12, allY - 6, WIDTH - 24, 208);
    missing = add(label("font20"));
    list = add(make<List>(cells<LoginChannelItemRenderer>(), TiledRows{.gap = {40, 5}}),
               middle - LIST_WIDTH / 2 + BAR_ROOM, allY, LIST_WIDTH - 2 * BAR_ROOM, LIST_HEIGHT);
    // The cells have free space at their right end. The negative padding lets it stick out, so that the
    // scroll bar lies within the panel.
    list->setPadding(-BAR_ROOM, 0);
    list->setName("serverList");
    list->on("change", this, &LoginChannelPanel::onSelected);
}

void LoginChannelPanel::addHeading(const std::string& words, double y) {
    auto heading = addCentred(label(textFormat(24, 0xFFFFFF, true), "----" + words + "----"), y);
    heading->setY(y + (HEADING_HEIGHT - heading->height()) / 2);
}

void LoginChannelPanel::setListDataProvider(Ref<ListCollection> servers) {
    list->setDataProvider(servers);
}

void LoginChannelPanel::setMissing(const std::string& reason) {
    missing->setText(reason);
    centre(missing.get());
    missing->setY(list->y() + (LIST_HEIGHT - missing->height()) / 2);
}

void LoginChannelPanel::setSoonChannelItem(Ref<ChannelData> server) {
    soon->setVisible(server != nullptr);
    newcomer->setVisible(server == nullptr);
    soon->setData(server);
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
