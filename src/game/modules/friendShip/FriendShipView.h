// The friends window: friends, applicants and suggestions under three tabs, and the page for sharing.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/windows/TabWindow.h"

namespace game {
class FriendShipApplyListWin;
}

namespace game::friendShip {

class FaceBookShare;
class FriendShipFriendListWin;
class FriendShipInviteListWin;
class FriendShipModel;

class FriendShipView : public TabWindow {
public:
    FriendShipView();
    ~FriendShipView() override;

    /// Shows the count, and draws the eye to requests: by the city's mark while the window is closed.
    void setFriendNumData();
    void setFriendInviteListData();
    void setShareReward(int silver);

protected:
    void initialize() override;
    void createTabBackground() override;
    void onTabBarChange() override;
    void onTriggeredClose() override;

private:
    enum Page { FRIENDS, APPLICANTS, SUGGESTIONS, SHARE };

    void addPages();
    void addTabs();
    void showPage(int index);
    void showBlink();
    /// True, and the player is told so, while an invitation to practise holds him here.
    bool refusesToLeave() const;
    void onTalk(Event& event);
    void onPart(Event& event);
    FriendShipModel& friends() const;

    Ref<FriendShipFriendListWin> friendShipFriendListWin;
    Ref<FriendShipApplyListWin> friendShipApplyListWin;
    Ref<FriendShipInviteListWin> friendShipInviteListWin;
    Ref<FaceBookShare> faceBookShareWin;
    Ref<CustomLabel> _labFriendNum, _lblFriendShipApply;
    Ref<DisplayObject> _fcButtom;
    Ref<Tween> blink;
};

}  // namespace game::friendShip
