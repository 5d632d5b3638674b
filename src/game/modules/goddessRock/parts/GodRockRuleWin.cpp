/*
 * Shows the rewards of each rank for the hour of the selected tab. setTarBerData() makes the tabs,
 * the selected tab raises "openRuleIndex", and the reply comes back through setData(), from which
 * showRows() fills the rows. `rules` keeps the last accepted reply with its hour, so the rows can
 * be filled again when only the player's rank or flag has changed. While `isRebuilding` is set, a
 * change of the tab raises no request.
 */
#include "game/modules/goddessRock/parts/GodRockRuleWin.h"

#include <algorithm>

#include "engine/core/Event.h"
#include "game/controls/Centre.h"
#include "game/controls/Ink.h"
#include "game/manager/Atlases.h"
#include "game/modules/goddessRock/parts/GoddessRockWin.h"

namespace game::goddessRock {

namespace {

constexpr double SCROLL_SECONDS = 0.2;
// A tab is 140 wide unless the tabs together would exceed 500. Three tabs keep 140, because 500 /
// 3 is about 167, while five tabs get 500 / 5 = 100 each.
constexpr double TAB_WIDTH = 140, TAB_BAR_WIDTH = 500;

std::string hourText(int hour) {
    return std::to_string(hour) + text("goddessRock_dian");
}

}  // namespace

GodRockRuleWin::GodRockRuleWin() {
    lineHeight = 80;
    // The server may have changed the rewards since the window was last open.
    on("addedToStage", this, &GodRockRuleWin::onTabBarChange);
}

void GodRockRuleWin::initialize() {
    Atlases::loadForWindow(this, ATLAS);
    add(panel(Panel::PANEL_ONE), 6, 6, 618, 528);
    TabWindow::initialize();
    setSize(630, 540);
    add(panel(Panel::PANEL_EIGHTTEEN), 19, 90, GodRockRuleItemRenderer::WIDTH, 92);
    ruleText = add(paragraph({.size = 16, .colour = Ink::PLAIN, .leading = 6}), 30, 96, 570);
    rankList = add(make<List>(cells<GodRockRuleItemRenderer>(), Column{.gap = 15}), 19, 190,
                   GodRockRuleItemRenderer::WIDTH, 337);
    // The row's event does not contain the hour. So stop it, and raise the event again with the hour.
    rankList->on("clickRward", this, [this](Event& event) {
        event.stopPropagation();
        if (const auto tab = selectedTab())
            dispatch("clickRward", tab->curTime);
    });
    // setTarBerData() may have stored the hours before the list existed, so their tabs are made
    // now. The flag keeps the new selection from raising a request.
    isRebuilding = true;
    rebuildTabs();
    isRebuilding = false;
}

// The index is checked against the hours too, because the tab bar may still have the former tabs
// while _taberData is already replaced. With index 2 and only two hours left, the result is null.
Ref<NvShenRuleTabarData> GodRockRuleWin::selectedTab() const {
    const int index = tabBar() ? tabBar()->selectedIndex() : -1;
    return index >= 0 && index < std::ssize(_taberData) ? _taberData[index] : nullptr;
}

void GodRockRuleWin::setTarBerData(const Value& hours) {
    // This reference keeps the former tab alive when the list is cleared. Its hour is needed
    // below, because the same hour may now have another index.
    const auto formerTab = selectedTab();
    _taberData.clear();
    for (const auto& hour : hours.records<NvShenAwardListVO>()) {
        const auto tab = make<NvShenRuleTabarData>();
        tab->curTime = hour->curTime;
        tab->rankNum = hour->num;
        tab->flag = hour->flag;
        _taberData.push_back(tab);
    }
    // Before initialize() there are no controls to update. It makes the tabs from the hours stored
    // here.
    if (!rankList)
        return;
    // If the former hour still exists, the tabs are replaced silently and the hour is selected
    // again. With 18 selected and the new hours 12, 18 and 21, this is index 1. If the hour is
    // gone, the flag stays false, so that a change of the tab can request the rules of another
    // hour.
    isRebuilding = formerTab && std::ranges::find(_taberData, formerTab->curTime,
                                                  &NvShenRuleTabarData::curTime) != _taberData.end();
    rebuildTabs();
    if (isRebuilding)
        selectHour(formerTab->curTime);
    isRebuilding = false;
    // No request was raised for an hour that stayed selected, so fill the rows from the stored
    // rules with the new rank and flag.
    showRows();
}

void GodRockRuleWin::rebuildTabs() {
    std::vector<std::string> labels;
    for (const auto& tab : _taberData)
        labels.push_back(hourText(tab->curTime));
    setTabBarDataProvider(labels);
    // The server decides how many hours there are. All tabs must fit beside the close button.
    for (int tab = 0; tab < tabBar()->count(); ++tab)
        tabBar()->tab(tab)->setWidth(std::min(TAB_WIDTH, TAB_BAR_WIDTH / tabBar()->count()));
}

void GodRockRuleWin::selectHour(int hour) {
    const auto found = std::ranges::find(_taberData, hour, &NvShenRuleTabarData::curTime);
    if (found != _taberData.end())
        setTabIndex(static_cast<int>(found - _taberData.begin()));
}

// Also runs when the window is added to the stage, as the constructor arranges. Without a selected
// tab, there is no hour to ask for.
void GodRockRuleWin::onTabBarChange() {
    if (const auto tab = selectedTab(); tab && !isRebuilding)
        dispatch("openRuleIndex", {{"cur_time", tab->curTime}});
}

void GodRockRuleWin::setData(const Value& newRules) {
    const auto tab = selectedTab();
    if (!tab || newRules["cur_time"].toInt() != tab->curTime)
        return;
    rules = newRules;
    showRows();
    scrollToRank(tab->rankNum);
}

// The stored rules may belong to another hour, for example just after a change of the tab. Then
// the rows stay as they are until setData() brings the matching rules.
void GodRockRuleWin::showRows() {
    const auto tab = selectedTab();
    if (!tab || rules["cur_time"].toInt() != tab->curTime)
        return;
    ruleText->setText(text("goddessRock_RuleWinRule", hourText(tab->curTime), rules["limit"]));
    const auto rankRewards = rules["rewardListVO"].records<RewardListVO>();
    // The entries are in the order of the ranks, so a rank is at the index below it. Only the
    // player's own rank gets the flag of the hour: with rankNum 3, this is the entry at index 2.
    // The others count as not earned, which disables their buttons.
    for (int rank = 1; rank <= std::ssize(rankRewards); ++rank)
        rankRewards[rank - 1]->flag = rank == tab->rankNum ? tab->flag : int{NvShenAwardListVO::NOT_EARNED};
    rankList->setDataProvider(make<ListCollection>(rankRewards));
    // setData() scrolls right after this, and scrollToRank() reads maxScrollY(). So the list must
    // have taken in the new rows by then.
    rankList->validate();
}

void GodRockRuleWin::scrollTo(const NvShenAwardListVO& hour) {
    for (const auto& tab : _taberData)
        if (tab->curTime == hour.curTime) {
            // Store both before the tab is selected, because showRows() and setData() read them
            // from the tab.
            tab->rankNum = hour.num;
            tab->flag = hour.flag;
        }
    selectHour(hour.curTime);
    // This moves the rows that are there now. setData() scrolls again when the rules of the hour
    // have arrived.
    scrollToRank(hour.num);
}

void GodRockRuleWin::scrollToRank(int rank) {
    const double y = GodRockRuleItemRenderer::HEIGHT * std::max(0, rank - 1);
    // The target is limited to the end of the list.
    rankList->scrollTo(0, std::min(y, rankList->maxScrollY()), SCROLL_SECONDS);
}

// The rewards for one rank ----------------------------------------------------------------------------------

void GodRockRuleItemRenderer::initialize() {
    setSize(WIDTH, HEIGHT);
    add(picture("goddess/row", ATLAS), 0, 0, WIDTH, HEIGHT);
    add(picture("flag", "sceneIcons"), 0, 6);
    rankLabel = add(label({.size = 20, .bold = true, .align = Align::Centre}), 0, 17, 210);
    rewardList = add(make<List>(cells<GodRockAwardtemRenderer>(), Row{.gap = 2}), 16, 70, 427, 144);
    rewardList->setScrollBarsVisible(false);
    btnClaim = add(button("red48"), 453, 112, 120, 56)->onTap(this, [this] { bubble("clickRward"); });
}

void GodRockRuleItemRenderer::commitData() {
    const auto reward = data<RewardListVO>();
    if (!reward)
        return;
    rankLabel->setText(text("goddessRock_di") + std::to_string(reward->order) + text("goddessRock_ming") +
                       text("goddessRock_ruleAward"));
    rewardList->setDataProvider(make<ListCollection>(reward->reward.records<GodRockAwardData>()));
    const bool isClaimable = reward->flag == NvShenAwardListVO::CLAIMABLE;
    btnClaim->setEnabled(isClaimable);
    // A disabled button tells why: the reward was claimed already or, for any other flag, it was
    // not reached.
    btnClaim->setLabel(text(isClaimable                                  ? "goddessRock_lingjiang"
                            : reward->flag == NvShenAwardListVO::CLAIMED ? "goddessRock_yilingqu"
                                                                         : "goddessRock_weidadao"));
}

void GodRockAwardtemRenderer::initialize() {
    BaseAwardItemRenderer::initialize();
    // These parts are above the numbers on the card, and beside its emblem.
    countBackground = add(panel(Panel::PANEL_EIGHTTEEN), 14, 95, 52, 22);
    countLabel = add(label({.size = 16, .bold = true, .align = Align::Centre}), 14, 96, 52);
    // The number and its background lie over the card, and must not take the taps meant for it.
    countLabel->setTouchable(false);
    countBackground->setTouchable(false);
}

Ref<BaseAwardData> GodRockAwardtemRenderer::dataVO() const {
    const auto rockAward = data<GodRockAwardData>();
    const auto award = rockAward ? make<BaseAwardData>() : nullptr;
    if (award) {
        award->type = rockAward->type;
        award->id = rockAward->id;
        // For type "G", the number is a fraction such as 0.07, which becomes 0 here. That is why
        // commitData() takes its numbers from the GodRockAwardData.
        award->num = static_cast<int>(rockAward->num);
    }
    return award;
}

void GodRockAwardtemRenderer::commitData() {
    BaseAwardItemRenderer::commitData();
    const auto award = data<GodRockAwardData>();
    if (!award)
        return;
    imgCardBack->setVisible(false);
    // Set for both cases, because a cell can receive another reward later.
    setAllVisible(award->type == "card", countBackground, countLabel);
    countLabel->setText(std::to_string(static_cast<int>(award->num)));
    if (award->type == "G") {
        // Round the number, because 0.07 times 100 is slightly more than 7 in floating-point numbers.
        const double percent = std::round(award->num * 10000) / 100;
        lblCaption->setText(text("goddessRock_fanhai") + Value(percent).toText() + "%");
        // The new text may have another width, so centre it again. The given y is the caption's
        // present middle, so only the horizontal position changes.
        centreOn(lblCaption, {width() / 2, lblCaption->y() + lblCaption->height() / 2});
    }
}

}  // namespace game::goddessRock
