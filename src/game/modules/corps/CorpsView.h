// The guild's window. Whoever is in no guild has one tab, the list of all guilds.
//
// Pages and pop-ups raise on it what the player wants:
//     CorpsView::ask("inviteUserRequest", Value::object({{"nickname", name}}));
#pragma once

#include "engine/time/Clock.h"
#include "game/controls/windows/TabWindow.h"

namespace game::corps {

class CorpsModel;
class CorpsUserWin;

class CorpsView : public TabWindow {
public:
    enum Page { RANK, MEMBERS, TECHS, WELFARE, SHOP };

    CorpsView();
    ~CorpsView() override;

    static void ask(std::string_view intent, Value data = {});

    /// 1: the player is in no guild.
    void setTabBar(int value);
    /// The player has come into a guild, or out of it. The page is asked for anew as soon as he looks at it.
    void followMembership();
    /// Asks the server for what the shown page shows.
    void refresh();

protected:
    void initialize() override;
    void createTabBackground() override;
    void onTabBarChange() override;
    void onTriggeredClose() override;

private:
    CorpsModel& guild() const;
    void addPages();
    void setTabs(const std::vector<std::string>& labels);
    void onShown();

    Ref<CorpsUserWin> corpsUserWin;
    std::vector<std::string> tabs;
    /// Runs while a change of membership waits for the window to be uncovered.
    Ref<DelayedCall> news;
    /// A member who opens the window lands on his guild, once.
    bool hasLanded = false;
    bool isBuilt = false;
};

}  // namespace game::corps
