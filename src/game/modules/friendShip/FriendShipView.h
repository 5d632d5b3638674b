// The friends window. Its three tabs show the friends, the applicants and the suggested players. A button
// opens a page for sharing.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/windows/TabWindow.h"
#include "game/modules/friendShip/FriendShipModel.h"

namespace game {
class FriendShipApplyListWin;
}

namespace game::friendShip {

class FaceBookShare;
class FriendShipFriendListWin;
class FriendShipInviteListWin;

class FriendShipView : public ViewOf<FriendShipModel, TabWindow> {
public:
    FriendShipView();
    ~FriendShipView() override;

    /// Call this when the number of friends or applicants has changed. It updates:
    /// - The text with the number of friends.
    /// - The label of the applicants' tab, which blinks if there are applicants.
    /// - The city's badge, which appears if there are applicants and this window is closed.
    /// - The buttons on the page of suggestions, which are disabled if the list of friends is full.
    void setFriendNumData();
    /// Call this when the suggestions have changed. Enables the button for other suggestions. The button that
    /// offers friendship to all suggested players is enabled only if there are any.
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
    void updateBlinking();
    /// If the player waits for a friend's answer to his invitation to spar, tells him that he has to stay in
    /// the window, and returns true.
    bool keepPlayerInWindow() const;
    void openPrivateChat(Event& event);
    void confirmRemoval(Event& event);

    Ref<FriendShipFriendListWin> friendShipFriendListWin;
    Ref<FriendShipApplyListWin> friendShipApplyListWin;
    Ref<FriendShipInviteListWin> friendShipInviteListWin;
    Ref<FaceBookShare> faceBookShareWin;
    Ref<CustomLabel> _labFriendNum, _lblFriendShipApply;
    Ref<DisplayObject> _fcButtom;
    Ref<Tween> blinkTween;
};

}  // namespace game::friendShip
