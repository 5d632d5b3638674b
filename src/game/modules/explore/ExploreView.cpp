#include "game/modules/explore/ExploreView.h"

#include "engine/core/Event.h"
#include "game/controls/Doors.h"
#include "game/controls/IconText.h"
#include "game/controls/Ink.h"
#include "game/controls/items/BaseAwardItemRenderer.h"
#include "game/controls/items/Rewards.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/controls/windows/RulesPopup.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/modules/explore/ExploreModel.h"
#include "game/modules/explore/parts/ExploreFloorCanvas.h"
#include "game/modules/explore/parts/ExplorePopups.h"
#include "game/modules/explore/parts/ExploreStrike.h"
#include "game/records/common/UserData.h"

namespace game::explore {

namespace {

constexpr Point CELL{104, 142}, FIRST_CELL{46, 40};
constexpr double GAP = 5;
/// The number of possible rewards that are visible at the same time.
constexpr std::size_t IN_VIEW = 8;
constexpr Colour RED = 0xFF7058;
constexpr double ROW_SCALE = 0.7, COSTS_END = 610;

}  // namespace

ExploreView::ExploreView() : strike(make<ExploreStrike>()), rewards(make<ExploreRewardPopup>()) {
}

ExploreView::~ExploreView() = default;

void ExploreView::initialize() {
    Atlases::keepFor(this, "explore");
    add(picture("explore/sea", "explore"), 11, 0);
    floors = add(make<ExploreFloorCanvas>());
    addPool();
    addCosts();
    one = addButton("explore_yici", "blue48", 660, "ExploreOneRequest");
    ten = addButton("explore_shici", "red48", 795, "ExploreTenRequest");
    one->setName("exploreOnce");
    ten->setName("exploreTen");
    if (areAllDoorsOpen())
        add(button("blue40", "?"), 884, 196, 44, 44)->onTap(this, [] {
            RulesPopup::show(text("explore_desc"), text("explore_desc_all"), {600, 340});
        });
    strike->on("complete", this, &ExploreView::reveal);
    // If a reply is lost, the buttons are still disabled. Enable them when the page is shown again.
    on("addedToStage", this, [this] { setExploreButtonEnable(true); });
}

void ExploreView::addPool() {
    add(picture("explore/plate", "explore", {16, 16, 16, 16}), 34, 4, 892, 184);
    addPeriod(48, 9);
    add(label({.size = 20, .align = Align::Right}, text("explore_jiangli")), 560, 9, 352);
    lstReward = add(make<List>(cells<BaseAwardItemRenderer>(CELL.x, CELL.y), Row{.gap = GAP}), FIRST_CELL.x,
                    FIRST_CELL.y, IN_VIEW * (CELL.x + GAP), CELL.y);
    lstReward->setName("pool");
    lstReward->setSelectable(false);
    lstReward->setScrollBarsVisible(false);
    lstReward->setDataProvider(pool);
}

void ExploreView::addCosts() {
    add(picture("explore/plate", "explore", {16, 16, 16, 16}), 34, 410, 590, 54);
    // The icons in these texts are higher than a row, so use a large font and make the whole text smaller.
    const FontLook larger{.size = 28};
    holdings = add(iconText(larger, text("explore_own")), 48, 414);
    price = add(iconText(larger), 0, 414);
    for (const auto& row : {holdings, price})
        row->setScale(ROW_SCALE);
    count = add(paragraph({.size = 20}), 48, 438, 300);
    silverLeft = add(paragraph({.size = 20, .align = Align::Right}), 310, 438, 300);
}

Ref<CustomButton> ExploreView::addButton(const char* textKey, const char* style, double x, const char* wish) {
    return add(button(style, text(textKey)), x, 410, 124, 52)->onTap(this, [this, wish] {
        setExploreButtonEnable(false);
        dispatch(wish);
    });
}

void ExploreView::commitData() {
    info = data().to<DisInfoVO>();
    if (!data()["awardlist"].isNone())
        pool->replaceAll(rewardsOf(info->awardlist));
    floors->setData(info);
    const bool takesSilver = info->takesSilver();
    const std::string icon = takesSilver ? "#!s# " : "#!g# ";
    holdings->setText(
        text("explore_ninyongyou", icon,
             takesSilver ? DataManager::userData->getSilver(text("wan")) : std::to_string(info->mygold)));
    price->setText(text("explore_jiaqian", icon, takesSilver ? info->sil_time_consume : info->pergold));
    price->validate();
    price->setX(COSTS_END - price->width() * ROW_SCALE);
    count->setText(text("explore_tansuocishu", coloured(RED, std::to_string(info->distime))));
    silverLeft->setText(
        text("explore_shengyu", coloured(RED, std::to_string(info->sil_time) + text("explore_ci"))));
    silverLeft->setVisible(takesSilver);
    setExploreButtonEnable(one->isEnabled());
}

void ExploreView::setExploreButtonEnable(bool isEnabled) {
    one->setEnabled(isEnabled);
    ten->setEnabled(isEnabled && !info->takesSilver());
}

void ExploreView::onShowExploreFloorReward(int floor) {
    floors->setRewardBoxState(floor);
    floors->showReward(floor);
}

// Explorations -------------------------------------------------------------------------------------------------

void ExploreView::showEffect(std::vector<Ref<DisRSVO>> newest) {
    // The player has left this page: show only the rewards, without the shots.
    if (!isOnStage())
        return showRewards(rewardsOf(newest));
    won = std::move(newest);
    floors->setAwaySailing(true);
    const auto middleOf = [this](std::size_t place) {
        return toStage(
            {FIRST_CELL.x + CELL.x / 2 + static_cast<double>(place) * (CELL.x + GAP) - lstReward->scrollX(),
             FIRST_CELL.y + CELL.y / 2});
    };
    std::vector<Point> hits;
    for (std::size_t place = 0; place < IN_VIEW && won.size() > 1; ++place)
        hits.push_back(middleOf(place) + Point{lstReward->scrollX(), 0});
    if (won.size() == 1) {
        lstReward->scrollToIndex(static_cast<int>(placeOf(*won.front())));
        hits.push_back(middleOf(placeOf(*won.front())));
    }
    // The ship fires from a position beside the button that the player has tapped.
    strike->play(toStage({one->x() + (won.size() == 1 ? 220 : 355), 219}), hits);
}

std::size_t ExploreView::placeOf(const DisRSVO& prize) const {
    std::size_t place = 0;
    for (std::size_t i = 0; i < info->awardlist.size(); ++i) {
        const DisRSVO& offered = *info->awardlist[i];
        const bool isSame = prize.item_type == DisRSVO::CURRENCY ? offered.sourc_type == prize.sourc_type
                                                                 : offered.item_id == prize.item_id;
        if (isSame && offered.item_num == prize.item_num)
            place = i;
    }
    return place;
}

void ExploreView::reveal() {
    floors->setAwaySailing(false);
    setExploreButtonEnable(true);
    const auto shown = rewardsOf(std::exchange(won, {}));
    if (!isOnStage())
        return;
    if (shown.size() == 1)
        return showRewards(shown);
    if (shown.empty())
        return;
    rewards->setRewards(shown);
    CustomPopUpManager::show(rewards.get());
}

void ExploreView::onDispose() {
    strike->dispose();
    rewards->dispose();
    EventPage::onDispose();
}

}  // namespace game::explore
