// The rules of the goddess's rock: the rewards for each rank, with a tab for each hour.
#pragma once

#include "game/controls/Create.h"
#include "game/controls/items/BaseAwardItemRenderer.h"
#include "game/controls/windows/TabWindow.h"
#include "game/records/goddessRock/GoddessRockRecords.h"

namespace game::goddessRock {

/// Raises "openRuleIndex" {cur_time} to load the rewards of the selected hour, and "clickRward" with the hour
/// when the player claims its reward.
class GodRockRuleWin : public TabWindow {
public:
    GodRockRuleWin();

    /// Sets the hours, and makes a tab for each. The selected hour stays selected.
    void setTarBerData(const Value& hours);
    /// Shows the rewards of an hour. Does nothing if the player has selected another hour in the meantime.
    void setData(const Value& rules);
    /// Selects this hour, and scrolls to the player's rank. Stores the rank, and whether he can claim a
    /// reward.
    void scrollTo(const NvShenAwardListVO& hour);
    /// Selects the tab of this hour. Does nothing if there is no such tab.
    void selectHour(int hour);

protected:
    void initialize() override;
    void onTabBarChange() override;

private:
    void rebuildTabs();
    void showRows();
    void scrollToRank(int rank);
    /// Returns null if no tab is selected.
    Ref<NvShenRuleTabarData> selectedTab() const;

    std::vector<Ref<NvShenRuleTabarData>> _taberData;
    Value rules;
    bool isRebuilding = false;
    Ref<CustomLabel> ruleText;
    Ref<List> rankList;
};

/// A row with the rewards for one rank. Bubbles "clickRward" when the player claims them.
class GodRockRuleItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 592, HEIGHT = 236;

protected:
    void initialize() override;
    void commitData() override;
    void touchHandler(Event&) override {}

private:
    Ref<CustomLabel> rankLabel;
    Ref<List> rewardList;
    Ref<CustomButton> btnClaim;
};

/// A cell that shows one reward, a GodRockAwardData.
class GodRockAwardtemRenderer : public BaseAwardItemRenderer {
public:
    GodRockAwardtemRenderer() : BaseAwardItemRenderer(104, 142) {}

protected:
    void initialize() override;
    void commitData() override;
    Ref<BaseAwardData> dataVO() const override;

private:
    Ref<Panel> countBackground;
    Ref<CustomLabel> countLabel;
};

}  // namespace game::goddessRock
