#include "game/modules/goddessRock/parts/GodRockRuleWin.h"

#include <algorithm>

#include "engine/core/Event.h"
#include "game/controls/Centre.h"
#include "game/controls/Ink.h"
#include "game/manager/Atlases.h"
#include "game/modules/goddessRock/parts/GoddessRockWin.h"

namespace game::goddessRock {

namespace {

constexpr double SCROLL_TIME = 0.2;

std::string labelOf(int hour) {
    return std::to_string(hour) + text("goddessRock_dian");
}

}  // namespace

GodRockRuleWin::GodRockRuleWin() {
    lineHeight = 80;
    // Request the rewards of the selected hour if they are missing: the window is open for the first time, or
    // an earlier request got no reply.
    on("addedToStage", this, [this] {
        if (const auto tab = selectedTab(); tab && rules["cur_time"].toInt() != tab->curTime)
            onTabBarChange();
    });
}

void GodRockRuleWin::initialize() {
    Atlases::keepFor(this, ATLAS);
    add(panel(Panel::PANEL_ONE), 6, 6, 618, 528);
    TabWindow::initialize();
    setSize(630, 540);
    add(panel(Panel::PANEL_EIGHTTEEN), 19, 90, GodRockRuleItemRenderer::WIDTH, 92);
    ruleText = add(paragraph({.size = 16, .colour = Ink::PLAIN, .leading = 6}), 30, 96, 570);
    rows = add(make<List>(cells<GodRockRuleItemRenderer>(), Column{.gap = 15}), 19, 190,
               GodRockRuleItemRenderer::WIDTH, 337);
    // The window raises this event itself, with the hour as the data.
    rows->on("clickRward", this, [this](Event& event) {
        event.stopPropagation();
        if (const auto tab = selectedTab())
            dispatch("clickRward", tab->curTime);
    });
    isRebuilding = true;
    rebuildTabs();
    isRebuilding = false;
}

Ref<NvShenRuleTabarData> GodRockRuleWin::selectedTab() const {
    const int index = tabBar() ? tabBar()->selectedIndex() : -1;
    return index >= 0 && index < std::ssize(_taberData) ? _taberData[index] : nullptr;
}

void GodRockRuleWin::setTarBerData(const Value& slots) {
    const auto shown = selectedTab();
    _taberData.clear();
    for (const auto& slot : slots.records<NvShenAwardListVO>()) {
        const auto tab = make<NvShenRuleTabarData>();
        tab->curTime = slot->curTime;
        tab->rankNum = slot->num;
        tab->flag = slot->flag;
        _taberData.push_back(tab);
    }
    if (!rows)
        return;
    isRebuilding = shown && std::ranges::find(_taberData, shown->curTime, &NvShenRuleTabarData::curTime) !=
                                _taberData.end();
    rebuildTabs();
    if (isRebuilding)
        setTabIndex(shown->curTime);
    isRebuilding = false;
    showRows();
}

void GodRockRuleWin::rebuildTabs() {
    std::vector<std::string> labels;
    for (const auto& tab : _taberData)
        labels.push_back(labelOf(tab->curTime));
    setTabBarDataProvider(labels);
}

void GodRockRuleWin::setTabIndex(int hour) {
    const auto found = std::ranges::find(_taberData, hour, &NvShenRuleTabarData::curTime);
    if (found != _taberData.end())
        TabWindow::setTabIndex(static_cast<int>(found - _taberData.begin()));
}

void GodRockRuleWin::onTabBarChange() {
    if (const auto tab = selectedTab(); tab && !isRebuilding)
        dispatch("openRuleIndex", Value::object({{"cur_time", tab->curTime}}));
}

void GodRockRuleWin::setData(const Value& told) {
    const auto tab = selectedTab();
    if (!tab || told["cur_time"].toInt() != tab->curTime)
        return;
    rules = told;
    showRows();
    scrollToPlace(tab->rankNum);
}

void GodRockRuleWin::showRows() {
    const auto tab = selectedTab();
    if (!tab || rules["cur_time"].toInt() != tab->curTime)
        return;
    ruleText->setText(text("goddessRock_RuleWinRule", labelOf(tab->curTime), rules["limit"]));
    const auto places = rules["rewardListVO"].records<RewardListVO>();
    for (int place = 1; place <= std::ssize(places); ++place)
        places[place - 1]->flag = place == tab->rankNum ? tab->flag : int{NvShenAwardListVO::NOT_EARNED};
    rows->setDataProvider(make<ListCollection>(places));
    rows->validate();
}

void GodRockRuleWin::scrollTo(const NvShenAwardListVO& slot) {
    for (const auto& tab : _taberData)
        if (tab->curTime == slot.curTime) {
            tab->rankNum = slot.num;
            tab->flag = slot.flag;
        }
    setTabIndex(slot.curTime);
    scrollToPlace(slot.num);
}

void GodRockRuleWin::scrollToPlace(int place) {
    const double y = GodRockRuleItemRenderer::HEIGHT * std::max(0, place - 1);
    rows->scrollTo(0, std::min(y, rows->maxScrollY()), SCROLL_TIME);
}

// One place -------------------------------------------------------------------------------------------------

void GodRockRuleItemRenderer::initialize() {
    setSize(WIDTH, HEIGHT);
    add(picture("goddess/row", ATLAS), 0, 0, WIDTH, HEIGHT);
    add(picture("flag", "sceneIcons"), 0, 6);
    place = add(label({.size = 20, .bold = true, .align = Align::Centre}), 0, 17, 210);
    rewards = add(make<List>(cells<GodRockAwardtemRenderer>(), Row{.gap = 2}), 16, 70, 427, 144);
    rewards->setScrollBarsVisible(false);
    claim = add(button("red48"), 453, 112, 120, 56)->onTap(this, [this] { bubble("clickRward"); });
}

void GodRockRuleItemRenderer::commitData() {
    const auto reward = data<RewardListVO>();
    if (!reward)
        return;
    place->setText(text("goddessRock_di") + std::to_string(reward->order) + text("goddessRock_ming") +
                   text("goddessRock_ruleAward"));
    rewards->setDataProvider(make<ListCollection>(reward->reward.records<GodRockAwardData>()));
    const bool isClaimable = reward->flag == NvShenAwardListVO::CLAIMABLE;
    claim->setEnabled(isClaimable);
    claim->setLabel(text(isClaimable                                  ? "goddessRock_lingjiang"
                         : reward->flag == NvShenAwardListVO::CLAIMED ? "goddessRock_yilingqu"
                                                                      : "goddessRock_weidadao"));
}

void GodRockAwardtemRenderer::initialize() {
    BaseAwardItemRenderer::initialize();
    // These parts are above the numbers on the card, and beside its emblem.
    badge = add(panel(Panel::PANEL_EIGHTTEEN), 14, 95, 52, 22);
    copies = add(label({.size = 16, .bold = true, .align = Align::Centre}), 14, 96, 52);
    copies->setTouchable(false);
    badge->setTouchable(false);
}

Ref<BaseAwardData> GodRockAwardtemRenderer::dataVO() const {
    const auto own = data<GodRockAwardData>();
    const auto award = own ? make<BaseAwardData>() : nullptr;
    if (award) {
        award->type = own->type;
        award->id = own->id;
        award->num = static_cast<int>(own->num);
    }
    return award;
}

void GodRockAwardtemRenderer::commitData() {
    BaseAwardItemRenderer::commitData();
    const auto award = data<GodRockAwardData>();
    if (!award)
        return;
    imgGrayBg->setVisible(false);
    setAllVisible(award->type == "card", badge, copies);
    copies->setText(std::to_string(static_cast<int>(award->num)));
    if (award->type == "G") {
        // Round the number, because 0.07 times 100 is slightly more than 7 in floating-point numbers.
        const double percent = std::round(award->num * 10000) / 100;
        lblTips->setText(text("goddessRock_fanhai") + Value(percent).toText() + "%");
        centreOn(lblTips, {width() / 2, lblTips->y() + lblTips->height() / 2});
    }
}

}  // namespace game::goddessRock
