// What each place is paid, with a tab for each hour.
#pragma once

#include "game/controls/Create.h"
#include "game/controls/items/BaseAwardItemRenderer.h"
#include "game/controls/windows/TabWindow.h"
#include "game/records/goddessRock/GoddessRockRecords.h"

namespace game::goddessRock {

/// Raises "openRuleIndex" {cur_time} when another hour is chosen, and "clickRward" with the hour.
class GodRockRuleWin : public TabWindow {
public:
    GodRockRuleWin();

    /// The hours. The one that is shown stays.
    void setTarBerData(const Value& slots);
    /// The rewards of an hour. What is about another one than is shown comes too late.
    void setData(const Value& rules);
    /// Opens on an hour, at the player's place.
    void scrollTo(const NvShenAwardListVO& slot);
    /// Takes the hour itself. One that is not there changes nothing.
    void setTabIndex(int hour) override;

protected:
    void initialize() override;
    void onTabBarChange() override;

private:
    void rebuildTabs();
    void showRows();
    void scrollToPlace(int place);
    /// Null without any.
    Ref<NvShenRuleTabarData> selectedTab() const;

    std::vector<Ref<NvShenRuleTabarData>> _taberData;
    Value rules;
    bool isRebuilding = false;
    Ref<CustomLabel> ruleText;
    Ref<List> rows;
};

/// One place. Raises "clickRward", which bubbles.
class GodRockRuleItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 592, HEIGHT = 236;

protected:
    void initialize() override;
    void commitData() override;
    void touchHandler(Event&) override {}

private:
    Ref<CustomLabel> place;
    Ref<List> rewards;
    Ref<CustomButton> claim;
};

/// Shows a GodRockAwardData.
class GodRockAwardtemRenderer : public BaseAwardItemRenderer {
public:
    GodRockAwardtemRenderer() : BaseAwardItemRenderer(104, 142) {}

protected:
    void initialize() override;
    void commitData() override;
    Ref<BaseAwardData> dataVO() const override;

private:
    Ref<Panel> badge;
    Ref<CustomLabel> copies;
};

}  // namespace game::goddessRock
