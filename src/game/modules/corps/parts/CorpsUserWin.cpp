/*
 * Shows the player's own guild and connects its buttons with a set of popups that are made once
 * and used again. initialize builds the controls with placeholder texts, and setData fills them
 * whenever "openUserFamilyResult" brings a reply. That reply stays in guildData, which later
 * handlers read. The popups for emblems and applicants open at once and get their contents when
 * the answer to their request arrives. The menu of a member is no popup but a child of this page,
 * and it is tied to the selection in memberList.
 */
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

constexpr FontOptions LINE_FORMAT{.size = 18, .bold = true};
constexpr FontOptions CAPTION_FORMAT{.size = 20, .colour = 0xFFE400, .bold = true};
// The captions of the columns and the menu of a member are placed relative to this point, so they
// move along with the list.
constexpr Point LIST_POSITION{480, 180};
constexpr double MAX_MENU_BOTTOM = 620;

}  // namespace

CorpsUserWin::CorpsUserWin(CorpsModel& guild)
    : CorpsPage(guild),
      corpsCheckCanvasItem(adopt(make<CorpsCheckCanvasItem>())),
      emblemPopup(adopt(make<CorpsBadgeSetPopup>())),
      guildTextsPopup(adopt(make<CorpsUpdataInnerDescPopup>(guild))),
      applicantsPopup(adopt(make<CorpsApplyPopup>(guild))),
      invitePopup(adopt(make<CorpsInvitePopup>())),
      memberGeneralPopup(adopt(make<CorpsRoleInfoCanvasPopup>())) {
    // The selection is dropped so that a later tap on the same member counts as a change again and
    // can open the menu.
    corpsCheckCanvasItem->on("onClickSussec", this, [this] { memberList->clearSelection(); });
}

CorpsUserWin::~CorpsUserWin() = default;

// The order matters: addMembers hides btnEditTexts, which addNoticeAndLog creates, and the
// handlers in listenToGuild use controls from all the steps before.
void CorpsUserWin::initialize() {
    addDarkPanel(938, 545);
    addGuildPanel();
    addNoticeAndLog();
    addMembers();
    listenToGuild();
}

void CorpsUserWin::addGuildPanel() {
    add(picture("ArmyGroup/fireside", "guild"), 19, 92);
    emblem = add(make<CorpsBadgeItem>());
    centreOn(emblem, {97, 188});
    // The button has no caption and lies over the emblem, where it serves as the area to tap. It
    // must be added after the emblem to lie on top.
    const auto btnEmblem = add(button(""), 34, 110, 126, 160)->onTap(this, &CorpsUserWin::openEmblemPopup);
    btnEmblem->setName("badge");
    add(panel(Panel::PANEL_EIGHTTEEN), 178, 102, 276, 122);
    name = add(label({.size = 24, .colour = 0xFFDF80, .bold = true}, LOADING_TEXT), 192, 108);
    level = add(label(LINE_FORMAT, LOADING_TEXT), 192, 143);
    contribution = add(label(LINE_FORMAT, LOADING_TEXT), 192, 169);
    memberCount = add(label(LINE_FORMAT, LOADING_TEXT), 192, 195);
}

void CorpsUserWin::addNoticeAndLog() {
    add(panel(Panel::PANEL_EIGHTTEEN), 19, 358, 446, 98);
    add(label(CAPTION_FORMAT, text("corps_juntuangonggao")), 34, 366);
    // A long notice can be scrolled.
    noticeScroller = add(make<ScrollContainer>(), 34, 396, 420, 54);
    noticeLabel = noticeScroller->add(paragraph({.size = 18, .colour = 0xFFF4DC}, LOADING_TEXT), 0, 0, 416);
    btnEditTexts = add(button("blue48", text("corps_shezhi")), 372, 362, 82, 34);
    // guildData needs no check, since the button stays hidden until setData has stored a reply.
    btnEditTexts->onTap(this, [this] { guildTextsPopup->showWith(guildData->detailInfo); });

    add(panel(Panel::PANEL_EIGHTTEEN), 19, 462, 446, 160);
    add(label(CAPTION_FORMAT, text("corps_dongtai")), 34, 470);
    logList = add(make<List>(cells<CorpsDescItemRenderer>(), Column{}), 34, 504, 420, 104);
    logList->setName("news");
    logList->setSelectable(false);
    logList->setEmptyText(text("corps_noNews"));
}

void CorpsUserWin::addMembers() {
    add(picture("ArmyGroup/members-title", "guild"), 568, 93);
    add(panel(Panel::PANEL_EIGHTTEEN), 475, 147, 466, 32);
    constexpr const char* CAPTIONS[] = {"corps_chengyuan", "corps_level", "corps_zhiwei",
                                        "corps_leijigongxian", "corps_zhangong"};
    // Caption i is centred on column i of the renderer, so CAPTIONS must keep the order of
    // COLUMN_X and must not have more entries than it.
    for (std::size_t i = 0; i < std::size(CAPTIONS); ++i)
        centreOn(add(label({.size = 18, .colour = 0xFFE400, .bold = true}, text(CAPTIONS[i]))),
                 {LIST_POSITION.x + CorpsPlayerItemRenderer::COLUMN_X[i], 163});
    memberList = add(make<List>(cells<CorpsPlayerItemRenderer>(), Column{.gap = -5}), LIST_POSITION.x,
                     LIST_POSITION.y, 455, 388);
    memberList->setName("members");
    memberCollection->setKey("user_id");
    memberList->setDataProvider(memberCollection);
    memberList->on("change", this, &CorpsUserWin::onMemberChosen);

    btnApplicants = add(button("blue48", text("friendShip_applylist")), 542, 572, 148, 50);
    btnApplicants->onTap(this, &CorpsUserWin::openApplicants);
    btnApplicants->setName("applicants");
    btnInvite = add(button("red48", text("corps_yaoqingjiaru")), 732, 572, 148, 50);
    btnInvite->onTap(this, [this] { CustomPopUpManager::show(invitePopup.get()); });
    // Nothing is known about the player's office before the first reply, and the handler of
    // btnEditTexts could not work without guildData.
    setAllVisible(false, btnEditTexts, btnApplicants, btnInvite);
}

void CorpsUserWin::listenToGuild() {
    guild.on("openUserFamilyResult", this, [this](Event& event) { setData(event.data); });
    guild.on("openHuiListResult", this, [this](Event& event) { emblemPopup->setData(event.data); });
    // The popup takes its data from the guild model, not from the event.
    guild.on("checkFamilyUserResult", this, [this] {
        CustomPopUpManager::show(memberGeneralPopup.get());
        memberGeneralPopup->setCorpsRoleInfoCanvasData(guild);
    });
    // The list is requested in openApplicants, whose button only appears in setData, so guildData
    // is set by the time such an answer arrives.
    guild.on("getApplyListResult", this,
             [this] { applicantsPopup->setFriendNumData(guildData->detailInfo); });
    // The player may have dealt with applicants in the popup. So the badge now follows the
    // collection in the model, because the number in guildData still dates from the last reply.
    applicantsPopup->on("removedFromStage", this, [this] {
        CustomFlag::setBadge(applicantsBadge, *btnApplicants, !guild.corpsApplyCollection->isEmpty());
    });
}

void CorpsUserWin::setData(const Value& reply) {
    guildData = reply.as<CorpsUserVO>();
    const CorpsVO& guildInfo = *guildData->detailInfo;
    emblem->setData(guildInfo.huid);
    name->setText(guildInfo.family_name);
    level->setText(withCaption("corps_juntuanLv", guildInfo.level));
    contribution->setText(withCaption("corps_Contribute", guildInfo.allscore));
    memberCount->setText(memberCountText(guildInfo));
    // Labels can contain markup such as line breaks and colours. The notice is escaped so that its
    // own characters appear as they were written.
    noticeLabel->setText(guildInfo.inner_desc.empty() ? text("corps_noNotice")
                                                      : escaped(guildInfo.inner_desc));
    // After scrolling down in a long notice, a shorter one could otherwise lie outside the visible
    // part.
    noticeScroller->scrollToStart();

    const int office = guildData->userfamily->family_place;
    corpsCheckCanvasItem->setData(office);
    // The office decides about the buttons for applicants and invitations, while the button for
    // the texts appears for everyone once a reply is there.
    const bool isLeaderOrVice = office == CorpsMemberVO::LEADER || office == CorpsMemberVO::VICE_LEADER;
    btnEditTexts->setVisible(true);
    setAllVisible(isLeaderOrVice, btnApplicants, btnInvite);
    // The office must be checked here as well: a member without the button must not get its badge,
    // even if num is above 0.
    CustomFlag::setBadge(applicantsBadge, *btnApplicants, isLeaderOrVice && guildData->num > 0);
    // The menu and the selection refer to a member of the old list, so both have to go before the
    // collection is replaced.
    closeMemberMenu();
    memberList->clearSelection();
    memberCollection->replaceAll(guildData->familyInfo);
    logList->setDataProvider(make<ListCollection>(guildData->history));
}

// Clearing the selection can raise "change" as well. The check for a missing member ends that
// second call, including the one that this method causes itself when a menu is open.
void CorpsUserWin::onMemberChosen() {
    const auto member = memberList->selectedItem<CorpsMemberVO>();
    if (!member)
        return;
    // While the menu of a member is open, a tap on another row only closes this menu.
    if (corpsCheckCanvasItem->isOnStage())
        return memberList->clearSelection();
    corpsCheckCanvasItem->setCorpsCheckData(member);
    const ListCell* row = memberList->cellAt(memberList->selectedIndex());
    // The list can be scrolled, so the index alone does not tell where the row is. Its position is
    // taken on the stage and converted to the coordinates of this page.
    const double y = fromStage(row->toStage({0, 0})).y;
    // The menu starts level with the row but must not reach below MAX_MENU_BOTTOM. With a height
    // of 200, a row at 300 leaves it at 300, while a row at 500 moves it up to 420.
    add(corpsCheckCanvasItem, LIST_POSITION.x + 150,
        std::min(y, MAX_MENU_BOTTOM - corpsCheckCanvasItem->height()));
}

// Can be called at any time, as it does nothing while no menu is open.
void CorpsUserWin::closeMemberMenu() {
    if (corpsCheckCanvasItem->isOnStage())
        corpsCheckCanvasItem->close();
}

// A tap before the first reply is ignored. Otherwise the popup opens without waiting, and
// "openHuiListResult" fills it later.
void CorpsUserWin::openEmblemPopup() {
    if (!guildData)
        return;
    CustomPopUpManager::show(emblemPopup.get());
    CorpsView::raiseRequest("openHuiListRequest");
}

// The popup opens first. The answer to this request reaches it through the "getApplyListResult"
// handler.
void CorpsUserWin::openApplicants() {
    CustomPopUpManager::show(applicantsPopup.get());
    CorpsView::raiseRequest("getApplyListRequest");
}

}  // namespace game::corps
