/*
 * Builds a row for one player and turns taps on its buttons into events. initialize() creates the
 * parts that all kinds of list share, then the buttons for `listKind`. commitData() later fills
 * the same parts from the player's record. The events read the record at the moment of the tap, so
 * they concern the player whom the row shows then.
 */
#include "game/controls/friends/FriendShipListItemRenderer.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/role/HeroFigure.h"
#include "game/manager/FilterManager.h"
#include "game/net/cmd/FriendShipCmd.h"
#include "game/records/common/CareerData.h"
#include "game/records/friendShip/FriendShipFriendVO.h"

namespace game {

namespace {

constexpr Colour STRENGTH_COLOUR = 0xBA3600, OFFLINE_COLOUR = 0xA89C90;

std::string onlineStateText(const FriendShipFriendVO& player) {
    if (player.online_state == FriendShipFriendVO::ONLINE)
        return coloured(Ink::GOOD, text("friendShip_zaixian"));
    return coloured(OFFLINE_COLOUR, text("friendShip_lixian"));
}

// Centres the name in the area, and makes it smaller if it is too long.
void fitInto(Label& name, Rect area) {
    // The width is only right after the new text has been laid out. A name of 215 pixels in an
    // area of 172 gets a scale of 0.8, and the lower limit of 1 keeps an empty name from dividing
    // by zero.
    name.validate();
    name.setScale(std::min(1.0, area.width / std::max(1.0, name.width())));
    centreIn(&name, area);
}

}  // namespace

void FriendShipListItemRenderer::initialize() {
    setSize(896, 100);
    add(panel(Panel::PANEL_FIFTEEN), 2, 2, 886, 96);
    imgPortrait = add(make<Image>(), 68, 13);
    add(picture("userinfo_border", "scene"), 62, 7);
    add(panel(Panel::PANEL_TEN), 152, 31, 184, 38);
    lblName = add(label({.size = 22, .colour = Ink::ACCENT, .bold = true}));
    imgCareer = add(make<Image>(), 343, 25);
    lblLevel = add(label(20, Ink::PLAIN), 404, 36);
    lblState = add(paragraph({.size = 20, .colour = Ink::PLAIN, .align = Align::Centre}), 496, 36, 166);
    // A kind that is neither FRIEND nor APPLICANT gets the button for suggested friends.
    if (listKind == FRIEND)
        addFriendButtons();
    else if (listKind == APPLICANT)
        addApplicantButtons();
    else
        addButton(0, "blue48", "addfriend")->onTap(this, [this] {
            bubble("friendShipAddRequest", playerIdObject());
        });
}

void FriendShipListItemRenderer::addFriendButtons() {
    const auto btnEndFriendship = add(button(CustomButton::CLOSE), 10, 27, 46, 46);
    btnEndFriendship->setName("part");
    btnEndFriendship->onTap(this, [this] { bubble("PartRequest", data()); });
    btnSendStamina = addButton(2, "red48", "food-icon", "sceneIcons");
    btnSendStamina->onTap(this, [this] { bubble("SendOrderRequest", data()); });
    btnTalk = addButton(1, "blue48", "talk")->onTap(this, [this] { bubble("TalkRequest", data()); });
    // This button and the one that cancels share the place with index 0. commitData() shows one of
    // them, depending on `isInvite`.
    btnSpar = addButton(0, "blue48", "lianxi")->onTap(this, [this] {
        bubble("InviteTrainRequest", playerIdObject());
    });
    btnCancelSpar = addButton(0, "red48", "cancel2")->onTap(this, [this] {
        bubble("CancelInviteRequest", playerIdObject());
    });
}

void FriendShipListItemRenderer::addApplicantButtons() {
    addButton(1, "blue48", "accept")->onTap(this, [this] {
        raiseAnswer("friendShipProcComfirm", FriendShipCmd::ACCEPT);
    });
    addButton(0, "red48", "refuse")->onTap(this, [this] {
        raiseAnswer("friendShipProcRefuse", FriendShipCmd::REFUSE);
    });
}

// Friends have up to three buttons side by side, so theirs are narrower. With a width of 68, the
// left edges are 808, 734 and 660 for the indexes 0, 1 and 2; with 96, they are 780 and 678.
Ref<CustomButton> FriendShipListItemRenderer::addButton(int index, const char* buttonStyle, const char* icon,
                                                        const char* atlas) {
    const double size = listKind == FRIEND ? 68 : 96;
    const auto iconButton = add(button(buttonStyle), 882 - (size + 6) * (index + 1), 22, size, 56);
    iconButton->setName(icon);
    iconButton->setIcon(texture(icon, atlas));
    iconButton->setMargins({});
    return iconButton;
}

Value FriendShipListItemRenderer::playerIdObject() const {
    return {{"user_id", data()["user_id"]}};
}

// Uses dispatch() instead of bubble(), so the list has to listen on the row itself, as
// FriendShipApplyListWin does.
void FriendShipListItemRenderer::raiseAnswer(const char* event, int flag) {
    Value answer = playerIdObject();
    answer.set("proc_flag", flag);
    dispatch(event, answer);
}

void FriendShipListItemRenderer::commitData() {
    const auto player = data<FriendShipFriendVO>();
    // Without a record, the row keeps what it showed before.
    if (!player)
        return;
    const bool isOnline = player->online_state == FriendShipFriendVO::ONLINE;
    imgPortrait->setTexture(portraitOf(player->career_id, player->sex));
    // Set in both cases, so that the grey look goes away when the row shows an online player
    // again.
    imgPortrait->setFilter(isOnline ? nullptr : FilterManager::disabledFilter());
    lblName->setText(player->nick_name);
    fitInto(*lblName, {158, 31, 172, 38});
    imgCareer->setVisible(player->career_id > CareerData::NO_CAREER);
    if (imgCareer->isVisible())
        imgCareer->setTexture(texture("career" + std::to_string(player->career_id), "cardParts"));
    lblLevel->setText(text("friendShip_dengji") + "：" + std::to_string(player->level));
    // The other kinds show the online state here and must leave now, because the buttons below
    // exist only for friends and their references are null otherwise.
    if (listKind != FRIEND)
        return lblState->setText(onlineStateText(*player));
    lblState->setText(text("friendShip_zhanli") + "：" +
                      coloured(readableOnLeather(STRENGTH_COLOUR), std::to_string(player->fight_var)));
    btnSendStamina->setEnabled(player->can_send);
    btnTalk->setEnabled(isOnline);
    btnSpar->setEnabled(isOnline);
    btnSpar->setVisible(!player->isInvite);
    btnCancelSpar->setVisible(player->isInvite);
}

}  // namespace game
