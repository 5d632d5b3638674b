#include "game/controls/friends/FriendShipListItemRenderer.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/role/HeroFigure.h"
#include "game/manager/FilterManager.h"
#include "game/net/cmd/FriendShipCmd.h"
#include "game/records/friendShip/FriendShipFriendVO.h"

namespace game {

namespace {

constexpr int NO_CAREER = 50;
constexpr Colour POWER = 0xBA3600, AWAY = 0xA89C90;

std::string stateOf(const FriendShipFriendVO& player) {
    if (player.online_state == FriendShipFriendVO::ONLINE)
        return coloured(Ink::GOOD, text("friendShip_zaixian"));
    return coloured(AWAY, text("friendShip_lixian"));
}

// Centres the name in the area, and makes it smaller if it is too long.
void fitInto(Label& name, Rect plate) {
    name.validate();
    name.setScale(std::min(1.0, plate.width / std::max(1.0, name.width())));
    centreIn(&name, plate);
}

}  // namespace

void FriendShipListItemRenderer::initialize() {
    setSize(896, 100);
    add(panel(Panel::PANEL_FIFTEEN), 2, 2, 886, 96);
    head = add(make<Image>(), 68, 13);
    add(picture("userinfo_border", "scene"), 62, 7);
    add(panel(Panel::PANEL_TEN), 152, 31, 184, 38);
    nickName = add(label({.size = 22, .colour = Ink::ACCENT, .bold = true}));
    career = add(make<Image>(), 343, 25);
    level = add(label(20, Ink::PLAIN), 404, 36);
    standing = add(paragraph({.size = 20, .colour = Ink::PLAIN, .align = Align::Centre}), 496, 36, 166);
    if (style == FRIEND)
        addFriendButtons();
    else if (style == APPLICANT)
        addApplicantButtons();
    else
        addButton(0, "blue48", "addfriend")->onTap(this, [this] { bubble("friendShipAddRequest", who()); });
}

void FriendShipListItemRenderer::addFriendButtons() {
    const auto part = add(button(CustomButton::CLOSE), 10, 27, 46, 46);
    part->setName("part");
    part->onTap(this, [this] { bubble("PartRequest", data()); });
    gift = addButton(2, "red48", "food-icon", "sceneIcons");
    gift->onTap(this, [this] { bubble("SendOrderRequest", data()); });
    talk = addButton(1, "blue48", "talk")->onTap(this, [this] { bubble("TalkRequest", data()); });
    practise = addButton(0, "blue48", "lianxi")->onTap(this, [this] { bubble("InviteTrainRequest", who()); });
    cancel = addButton(0, "red48", "cancel2")->onTap(this, [this] { bubble("CancelInviteRequest", who()); });
}

void FriendShipListItemRenderer::addApplicantButtons() {
    addButton(1, "blue48", "accept")->onTap(this, [this] {
        answer("friendShipProcComfirm", FriendShipCmd::ACCEPT);
    });
    addButton(0, "red48", "refuse")->onTap(this, [this] {
        answer("friendShipProcRefuse", FriendShipCmd::REFUSE);
    });
}

Ref<CustomButton> FriendShipListItemRenderer::addButton(int place, const char* look, const char* icon,
                                                        const char* atlas) {
    const double size = style == FRIEND ? 68 : 96;
    const auto added = add(button(look), 882 - (size + 6) * (place + 1), 22, size, 56);
    added->setName(icon);
    added->setIcon(texture(icon, atlas));
    added->setMargins({});
    return added;
}

Value FriendShipListItemRenderer::who() const {
    return Value::object({{"user_id", data()["user_id"]}});
}

void FriendShipListItemRenderer::answer(const char* event, int flag) {
    Value verdict = who();
    verdict.set("proc_flag", flag);
    dispatch(event, verdict);
}

void FriendShipListItemRenderer::commitData() {
    const auto player = data<FriendShipFriendVO>();
    if (!player)
        return;
    const bool isOnline = player->online_state == FriendShipFriendVO::ONLINE;
    head->setTexture(headOf(player->career_id, player->sex));
    head->setFilter(isOnline ? nullptr : FilterManager::disabledFilter());
    nickName->setText(player->nick_name);
    fitInto(*nickName, {158, 31, 172, 38});
    career->setVisible(player->career_id > NO_CAREER);
    if (career->isVisible())
        career->setTexture(texture("career" + std::to_string(player->career_id), "cardParts"));
    level->setText(text("friendShip_dengji") + "：" + std::to_string(player->level));
    if (style != FRIEND)
        return standing->setText(stateOf(*player));
    standing->setText(text("friendShip_zhanli") + "：" +
                      coloured(onLeather(POWER), std::to_string(player->fight_var)));
    gift->setEnabled(player->can_send);
    talk->setEnabled(isOnline);
    practise->setEnabled(isOnline);
    practise->setVisible(!player->isInvite);
    cancel->setVisible(player->isInvite);
}

}  // namespace game
