#include "game/modules/corps/parts/CorpsUserWin.h"

#include "engine/text/Characters.h"
#include "game/controls/Centre.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/modules/corps/CorpsView.h"
#include "game/modules/corps/items/CorpsMemberItems.h"
#include "game/modules/corps/parts/CorpsApplyPopup.h"
#include "game/modules/corps/parts/CorpsBadgeSetPopup.h"
#include "game/modules/corps/parts/CorpsCheckCanvasItem.h"
#include "game/modules/corps/parts/CorpsForms.h"
#include "game/modules/corps/parts/CorpsRoleInfoCanvas.h"

namespace game::corps {

namespace {

constexpr FontLook LINE{.size = 18, .bold = true};
constexpr FontLook CAPTION{.size = 20, .colour = 0xFFE400, .bold = true};
constexpr Point LIST{480, 180};
constexpr double LOWEST = 620;

}  // namespace

CorpsUserWin::CorpsUserWin(CorpsModel& guild)
    : CorpsPage(guild),
      corpsCheckCanvasItem(make<CorpsCheckCanvasItem>()),
      forge(make<CorpsBadgeSetPopup>()),
      texts(make<CorpsUpdataInnerDescPopup>(guild)),
      applicants(make<CorpsApplyPopup>(guild)),
      inviting(make<CorpsInvitePopup>()),
      inspection(make<CorpsRoleInfoCanvasPopup>()) {
    corpsCheckCanvasItem->on("onClickSussec", this, [this] { memberList->clearSelection(); });
}

CorpsUserWin::~CorpsUserWin() = default;

void CorpsUserWin::initialize() {
    addVeil(938, 545);
    addCard();
    addNews();
    addMembers();
    listenToGuild();
}

void CorpsUserWin::addCard() {
    add(picture("ArmyGroup/fireside", "guild"), 19, 92);
    badge = add(make<CorpsBadgeItem>());
    centreOn(badge, {97, 188});
    const auto touchBadge = add(button(""), 34, 110, 126, 160)->onTap(this, &CorpsUserWin::openForge);
    touchBadge->setName("badge");
    add(panel(Panel::PANEL_EIGHTTEEN), 178, 102, 276, 122);
    name = add(label({.size = 24, .colour = 0xFFDF80, .bold = true}, UNKNOWN), 192, 108);
    level = add(label(LINE, UNKNOWN), 192, 143);
    contribution = add(label(LINE, UNKNOWN), 192, 169);
    members = add(label(LINE, UNKNOWN), 192, 195);
}

void CorpsUserWin::addNews() {
    add(panel(Panel::PANEL_EIGHTTEEN), 19, 358, 446, 98);
    add(label(CAPTION, text("corps_juntuangonggao")), 34, 366);
    // A long notice can be scrolled.
    noticePage = add(make<ScrollContainer>(), 34, 396, 420, 54);
    notice = noticePage->add(paragraph({.size = 18, .colour = 0xFFF4DC}, UNKNOWN), 0, 0, 416);
    editTexts = add(button("blue48", text("corps_shezhi")), 372, 362, 82, 34);
    editTexts->onTap(this, [this] { texts->showWith(shown->detailInfo); });

    add(panel(Panel::PANEL_EIGHTTEEN), 19, 462, 446, 160);
    add(label(CAPTION, text("corps_dongtai")), 34, 470);
    history = add(make<List>(cells<CorpsDescItemRenderer>(), Column{}), 34, 504, 420, 104);
    history->setName("news");
    history->setSelectable(false);
}

void CorpsUserWin::addMembers() {
    add(picture("ArmyGroup/members-title", "guild"), 568, 93);
    add(panel(Panel::PANEL_EIGHTTEEN), 475, 147, 466, 32);
    constexpr const char* CAPTIONS[] = {"corps_chengyuan", "corps_level", "corps_zhiwei",
                                        "corps_leijigongxian", "corps_zhangong"};
    for (std::size_t i = 0; i < std::size(CAPTIONS); ++i)
        centreOn(add(label({.size = 18, .colour = 0xFFE400, .bold = true}, text(CAPTIONS[i]))),
                 {LIST.x + CorpsPlayerItemRenderer::COLUMN_X[i], 163});
    memberList =
        add(make<List>(cells<CorpsPlayerItemRenderer>(), Column{.gap = -5}), LIST.x, LIST.y, 455, 388);
    memberList->setName("members");
    comrades->setKey("user_id");
    memberList->setDataProvider(comrades);
    memberList->on("change", this, &CorpsUserWin::onChoose);

    applications = add(button("blue48", text("friendShip_applylist")), 542, 572, 148, 50);
    applications->onTap(this, &CorpsUserWin::openApplications);
    invitation = add(button("red48", text("corps_yaoqingjiaru")), 732, 572, 148, 50);
    invitation->onTap(this, [this] { CustomPopUpManager::show(inviting.get()); });
    setAllVisible(false, editTexts, applications, invitation);
}

void CorpsUserWin::listenToGuild() {
    guild.on("openUserFamilyResult", this, [this](Event& event) { setData(event.data); });
    guild.on("openHuiListResult", this, [this](Event& event) { forge->setData(event.data); });
    guild.on("checkFamilyUserResult", this, [this] {
        CustomPopUpManager::show(inspection.get());
        inspection->setCorpsRoleInfoCanvasData(guild);
    });
    guild.on("getApplyListResult", this, [this] { applicants->setFriendNumData(shown->detailInfo); });
}

void CorpsUserWin::setData(const Value& reply) {
    shown = reply.as<CorpsUserVO>();
    const CorpsVO& own = *shown->detailInfo;
    badge->setData(own.huid);
    name->setText(own.family_name);
    level->setText(withCaption("corps_juntuanLv", own.level));
    contribution->setText(withCaption("corps_Contribute", own.allscore));
    members->setText(membersOf(own));
    notice->setText(escaped(own.inner_desc));
    noticePage->scrollToStart();

    const int place = shown->userfamily->family_place;
    corpsCheckCanvasItem->setData(place);
    const bool leads = place == CorpsMemberVO::LEADER || place == CorpsMemberVO::VICE_LEADER;
    editTexts->setVisible(true);
    setAllVisible(leads, applications, invitation);
    CustomFlag::mark(news, *applications, leads && shown->num > 0);
    closePanel();
    memberList->clearSelection();
    comrades->replaceAll(shown->familyInfo);
    history->setDataProvider(make<ListCollection>(shown->history));
}

void CorpsUserWin::onChoose() {
    const auto member = memberList->selectedItem<CorpsMemberVO>();
    if (!member)
        return;
    // While the menu of a member is open, a tap on another row only closes this menu.
    if (corpsCheckCanvasItem->isOnStage())
        return memberList->clearSelection();
    corpsCheckCanvasItem->setCorpsCheckData(member);
    const ListCell* row = memberList->cellAt(memberList->selectedIndex());
    const double y = fromStage(row->toStage({0, 0})).y;
    add(corpsCheckCanvasItem, LIST.x + 150, std::min(y, LOWEST - corpsCheckCanvasItem->height()));
}

void CorpsUserWin::closePanel() {
    if (corpsCheckCanvasItem->isOnStage())
        corpsCheckCanvasItem->close();
}

void CorpsUserWin::openForge() {
    if (!shown)
        return;
    CustomPopUpManager::show(forge.get());
    CorpsView::ask("openHuiListRequest");
}

void CorpsUserWin::openApplications() {
    CustomPopUpManager::show(applicants.get());
    CorpsView::ask("getApplyListRequest");
}

void CorpsUserWin::onDispose() {
    corpsCheckCanvasItem->dispose();
    forge->dispose();
    texts->dispose();
    applicants->dispose();
    inviting->dispose();
    inspection->dispose();
    CorpsPage::onDispose();
}

}  // namespace game::corps
