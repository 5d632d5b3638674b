// The guild window. A player without a guild sees only one tab, with the list of all guilds.
//
// The pages and pop-ups raise the player's requests on this view, and the controller sends them:
//     CorpsView::raiseRequest("inviteUserRequest", Value::object({{"nickname", name}}));
#pragma once

#include "engine/time/Clock.h"
#include "game/controls/windows/TabWindow.h"
#include "game/modules/corps/CorpsModel.h"

namespace game::corps {

class CorpsUserWin;

class CorpsView : public ViewOf<CorpsModel, TabWindow> {
public:
    enum Page { RANK, MEMBERS, TECHS, WELFARE, SHOP };

    CorpsView();
    ~CorpsView() override;

    static void raiseRequest(std::string_view request, Value data = {});

    /// Shows the tabs for the server's `can_create`:
    /// - 1: the player is in no guild, and sees only the list of all guilds.
    /// - 0: the player is in a guild, and sees all five tabs. The shop opens if `isGoToBuy` is set. Otherwise
    ///   the members' page opens, unless `hasOpenedMembers` is set.
    void setTabBar(int value);
    /// Loads the current page again, for example because the player has joined or left a guild. While a
    /// pop-up covers the window, this waits until the pop-up is closed.
    void refreshWhenUncovered();
    /// Loads the data of the current page from the server. Does nothing while the window is closed.
    void refresh();

protected:
    void initialize() override;
    void createTabBackground() override;
    void onTabBarChange() override;
    void onTriggeredClose() override;

private:
    void addPages();
    void setTabs(const std::vector<std::string>& labels);
    void onShown();

    Ref<CorpsUserWin> corpsUserWin;
    std::vector<std::string> tabLabels;
    /// Repeats refreshWhenUncovered() after a short time, while a pop-up covers the window.
    Ref<DelayedCall> pendingRefresh;
    /// Whether the window has already switched to the page of the player's guild. It does so again only after
    /// the player has closed the window with its close button.
    bool hasOpenedMembers = false;
    bool hasPages = false;
};

}  // namespace game::corps
