// The page of the player's own guild: its emblem and numbers, its notice, its log and its members. A tap on a
// member opens a menu.
#pragma once

#include "game/controls/CustomFlag.h"
#include "game/modules/corps/parts/CorpsPage.h"
#include "kit/List.h"

namespace game::corps {

class CorpsApplyPopup;
class CorpsBadgeItem;
class CorpsBadgeSetPopup;
class CorpsCheckCanvasItem;
class CorpsInvitePopup;
class CorpsRoleInfoCanvasPopup;
class CorpsUpdataInnerDescPopup;

class CorpsUserWin : public CorpsPage {
public:
    explicit CorpsUserWin(CorpsModel& guild);
    ~CorpsUserWin() override;

    /// `reply` is a CorpsUserVO.
    void setData(const Value& reply);
    void closeMemberMenu();

protected:
    void initialize() override;

private:
    void addGuildPanel();
    void addNoticeAndLog();
    void addMembers();
    void listenToGuild();
    void onMemberChosen();
    void openEmblemPopup();
    void openApplicants();

    Ref<CorpsUserVO> guildData;
    Ref<CorpsBadgeItem> emblem;
    Ref<CustomLabel> name, level, contribution, memberCount, noticeLabel;
    Ref<kit::ScrollContainer> noticeScroller;
    Ref<CustomButton> btnEditTexts, btnApplicants, btnInvite;
    Ref<CustomFlag> applicantsBadge;
    Ref<List> memberList, logList;
    const Ref<ListCollection> memberCollection = make<ListCollection>();

    const Ref<CorpsCheckCanvasItem> corpsCheckCanvasItem;
    const Ref<CorpsBadgeSetPopup> emblemPopup;
    const Ref<CorpsUpdataInnerDescPopup> guildTextsPopup;
    const Ref<CorpsApplyPopup> applicantsPopup;
    const Ref<CorpsInvitePopup> invitePopup;
    const Ref<CorpsRoleInfoCanvasPopup> memberGeneralPopup;
};

}  // namespace game::corps
