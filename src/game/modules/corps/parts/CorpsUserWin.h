// The page of the player's own guild: its badge and numbers, its notice, its log and its members. A tap on a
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

    /// Shows a CorpsUserVO.
    void setData(const Value& reply);
    void closePanel();

protected:
    void initialize() override;
    void onDispose() override;

private:
    void addCard();
    void addNews();
    void addMembers();
    void listenToGuild();
    void onChoose();
    void openForge();
    void openApplications();

    Ref<CorpsUserVO> shown;
    Ref<CorpsBadgeItem> badge;
    Ref<CustomLabel> name, level, contribution, members, notice;
    Ref<kit::ScrollContainer> noticePage;
    Ref<CustomButton> editTexts, applications, invitation;
    Ref<CustomFlag> news;
    Ref<List> memberList, history;
    const Ref<ListCollection> comrades = make<ListCollection>();

    const Ref<CorpsCheckCanvasItem> corpsCheckCanvasItem;
    const Ref<CorpsBadgeSetPopup> forge;
    const Ref<CorpsUpdataInnerDescPopup> texts;
    const Ref<CorpsApplyPopup> applicants;
    const Ref<CorpsInvitePopup> inviting;
    const Ref<CorpsRoleInfoCanvasPopup> inspection;
};

}  // namespace game::corps
