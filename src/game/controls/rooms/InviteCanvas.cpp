/*
 * Builds the panel for inviting players, and the rows of its list. A row fills itself from its
 * RoomInviteVO in commitData(), and a tap on its button passes that record up and marks it as
 * invited. The variant with tabs reuses the list of the base class and only exchanges the
 * collection behind it, so the collections can change at any time without the panel being built
 * again.
 */
#include "game/controls/rooms/InviteCanvas.h"

#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/role/HeroFigure.h"
#include "game/records/common/CareerData.h"
#include "game/records/room/RoomInviteVO.h"

namespace game {

void InviteItemRenderers::initialize() {
    setSize(282, 78);
    add(panel(Panel::PANEL_FIFTEEN), 0, 0, 282, 78);
    imgPortrait = add(picture("male-head", "scene"), 10, 10, 58, 58);
    add(picture("userinfo_border", "scene"), 6, 6, 66, 66);
    lblName = add(label("font18_bold"), 78, 8, 112);
    imgCareer = add(picture("flag51", "cardParts"), 78, 39, 28, 30);
    lblLevel = add(label(18, Ink::ACCENT), 110, 41);
    btnInvite = add(button("blue40", text("arena_yaoqing")), 196, 17, 78, 46)
                    ->onTap(this, &InviteItemRenderers::onInvite);
}

void InviteItemRenderers::commitData() {
    const auto player = data<RoomInviteVO>();
    if (!player)
        return;
    imgPortrait->setTexture(portraitOf(player->career, player->sex));
    // A player without a career gets no picture. Hiding it matters when the cell showed a player
    // with a career before.
    imgCareer->setVisible(player->career > CareerData::NO_CAREER);
    if (imgCareer->isVisible())
        imgCareer->setTexture(texture("flag" + std::to_string(player->career), "cardParts"));
    lblName->setText(player->userName);
    lblLevel->setText(std::to_string(player->level) + text("arena_ji"));
    btnInvite->setName("invite" + std::to_string(player->userId));
    btnInvite->setEnabled(player->isInvite == 0);
}

void InviteItemRenderers::onInvite() {
    const auto player = data<RoomInviteVO>();
    bubble("invitePlayer", player);
    // The mark is kept in the record and not only in the button, so the next commitData() with
    // this record leaves the button disabled.
    player->isInvite = 1;
    btnInvite->setEnabled(false);
}

void InviteCanvas::initialize() {
    setSize(300, 540);
    add(panel(Panel::PANEL_THREE), 0, 40, 300, 500);
    tabBar = add(make<TabBar>(), 3, -6);
    tabBar->setName("invitable");
    tabBar->setLabels({text("arena_zaixian")});
    lstPlayer = add(make<List>(cells<InviteItemRenderers>(), Column{.gap = 4}), 9, 48, 282, 408);
    lstPlayer->setScrolling(Scrolling::Off, Scrolling::Auto);
    lstPlayer->setSelectable(false);
    lstPlayer->setDataProvider(onlinePlayers);
    const auto btnReplace =
        add(button("yellow48"), 72, 468, 156, 60)->onTap(this, [this] { dispatch("invitePlayerList"); });
    btnReplace->setName("replace");
    btnReplace->setIcon(texture("huanyipi", "wordart"));
}

void InvitePartnerCanvas::initialize() {
    InviteCanvas::initialize();
    tabBar->on("change", this, &InvitePartnerCanvas::showTab);
    tabBar->setLabels({text("arena_zaixian"), text("arena_friend"), text("arena_zhushou")});
    tabBar->setGap(0);
    for (int index = 0; index < tabBar->count(); ++index)
        tabBar->tab(index)->setSize(98, 48);
    assistants->on("reset", this, &InvitePartnerCanvas::onAssistantsChanged);
}

// Without assistants their tab has nothing to offer, so the first tab is selected. showTab() runs
// in both cases, because the selected index may be the same as before.
void InvitePartnerCanvas::onAssistantsChanged() {
    if (assistants->isEmpty())
        tabBar->setSelectedIndex(ONLINE);
    showTab();
}

void InvitePartnerCanvas::showTab() {
    const int tab = tabBar->selectedIndex();
    // The labels have the order of the enum Tab: index 1 shows friends, index 2 assistants, and
    // every other index the players who are online.
    const auto& players = tab == FRIENDS ? friends : tab == ASSISTANTS ? assistants : onlinePlayers;
    // A change inside the list that is already shown needs no new data provider.
    if (lstPlayer->dataProvider() != players.get())
        lstPlayer->setDataProvider(players);
    lstPlayer->setEmptyText(tab == ASSISTANTS ? text("copy_invitelable") : "");
}

}  // namespace game
