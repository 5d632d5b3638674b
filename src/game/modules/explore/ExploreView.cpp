/*
 * Builds the controls once in initialize() and fills them from the server's data in commitData().
 * A tap disables the buttons and raises a request. The reply reaches showEffect(), which keeps the
 * rewards in wonRewards, sends the ship away and starts the shots. When the animation raises
 * "complete", showWonRewards() brings the ship back, enables the buttons and shows what was kept.
 * If the page is not on the stage when the reply arrives, the rewards are shown at once.
 */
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
#include "game/modules/explore/parts/ExploreShotAnimation.h"
#include "game/records/common/UserData.h"

namespace game::explore {

namespace {

constexpr Point CELL_SIZE{104, 142}, FIRST_CELL_POSITION{46, 40};
constexpr double CELL_GAP = 5;
/// The number of possible rewards that are visible at the same time.
constexpr std::size_t VISIBLE_CELLS = 8;
constexpr Colour RED = 0xFF7058;
constexpr double COSTS_SCALE = 0.7, COSTS_RIGHT = 610;

}  // namespace

ExploreView::ExploreView()
    : shotAnimation(adopt(make<ExploreShotAnimation>())), rewardPopup(adopt(make<ExploreRewardPopup>())) {
}

// The header only declares the types of the canvas, the pop-up and the animation. The destructor
// is defined here, where these types are complete.
ExploreView::~ExploreView() = default;

void ExploreView::initialize() {
    Atlases::loadForWindow(this, "explore");
    add(picture("explore/sea", "explore"), 11, 0);
    routeCanvas = add(make<ExploreFloorCanvas>());
    addPossibleRewards();
    addCosts();
    btnExploreOnce = addButton("explore_yici", "blue48", 660, "ExploreOneRequest");
    btnExploreTen = addButton("explore_shici", "red48", 795, "ExploreTenRequest");
    btnExploreOnce->setName("exploreOnce");
    btnExploreTen->setName("exploreTen");
    // The buttons appear together with the price.
    setAllVisible(false, btnExploreOnce, btnExploreTen);
    if (areHiddenFeaturesShown())
        add(button("blue40", "?"), 884, 196, 44, 44)->onTap(this, [] {
            RulesPopup::show(text("explore_desc"), text("explore_desc_all"), {600, 340});
        });
    // The server may report the player's silver after the data of the page.
    DataManager::userData->on("silver", this, &ExploreView::showMoney);
    shotAnimation->on("complete", this, &ExploreView::showWonRewards);
    // If the player left the page before the reply arrived, the buttons are still disabled. Enable them when
    // the page is shown again.
    on("addedToStage", this, [this] { setExploreButtonEnable(true); });
}

void ExploreView::addPossibleRewards() {
    add(picture("explore/plate", "explore", {16, 16, 16, 16}), 34, 4, 892, 184);
    addPeriod(48, 9);
    add(label({.size = 20, .align = Align::Right}, text("explore_jiangli")), 560, 9, 352);
    lstReward = add(make<List>(cells<BaseAwardItemRenderer>(CELL_SIZE.x, CELL_SIZE.y), Row{.gap = CELL_GAP}),
                    FIRST_CELL_POSITION.x, FIRST_CELL_POSITION.y, VISIBLE_CELLS * (CELL_SIZE.x + CELL_GAP),
                    CELL_SIZE.y);
    lstReward->setName("pool");
    lstReward->setSelectable(false);
    lstReward->setScrollBarsVisible(false);
    lstReward->setDataProvider(possibleRewards);
}

void ExploreView::addCosts() {
    add(picture("explore/plate", "explore", {16, 16, 16, 16}), 34, 410, 590, 54);
    // The icons are higher than a line of normal text. A large font makes the lines high enough. Then the
    // whole text is scaled down.
    const FontOptions largeFont{.size = 28};
    lblMoney = add(iconText(largeFont, text("explore_own")), 48, 414);
    lblPrice = add(iconText(largeFont), 0, 414);
    for (const auto& row : {lblMoney, lblPrice})
        row->setScale(COSTS_SCALE);
    lblExplorations = add(paragraph({.size = 20}), 48, 438, 300);
    lblSilverExplorations = add(paragraph({.size = 20, .align = Align::Right}), 310, 438, 300);
}

Ref<CustomButton> ExploreView::addButton(const char* textKey, const char* style, double x,
                                         const char* eventName) {
    // The buttons are disabled before the event is raised, so whatever handles the event can
    // enable them again. Otherwise that happens after a refusal, after the shots, or when the page
    // returns to the stage.
    return add(button(style, text(textKey)), x, 410, 124, 52)->onTap(this, [this, eventName] {
        setExploreButtonEnable(false);
        dispatch(eventName);
    });
}

void ExploreView::commitData() {
    info = data().to<DisInfoVO>();
    // Data without this list leaves the cells on the screen as they are.
    if (!data()["awardlist"].isNone())
        possibleRewards->replaceAll(toRewards(info->awardlist));
    routeCanvas->setData(info);
    showMoney();
    const bool takesSilver = info->costsSilver();
    lblPrice->setText(text("explore_jiaqian", takesSilver ? "#!s# " : "#!g# ",
                           takesSilver ? info->sil_time_consume : info->pergold));
    // The width is needed for the new text, so the label is validated before it is measured. The
    // width is multiplied by the scale: a text 200 wide takes up 140 and starts at 470, so that it
    // ends at 610.
    lblPrice->validate();
    lblPrice->setX(COSTS_RIGHT - lblPrice->width() * COSTS_SCALE);
    lblExplorations->setText(text("explore_tansuocishu", coloured(RED, std::to_string(info->distime))));
    lblSilverExplorations->setText(
        text("explore_shengyu", coloured(RED, std::to_string(info->sil_time) + text("explore_ci"))));
    lblSilverExplorations->setVisible(takesSilver);
    setAllVisible(true, btnExploreOnce, btnExploreTen);
    // New data can arrive while an exploration is still running, so this keeps the present state
    // instead of enabling the buttons. The call is still needed, because the button for ten
    // depends on whether the new price is in silver. The first button is the one to ask, since its
    // state does not depend on that.
    setExploreButtonEnable(btnExploreOnce->isEnabled());
}

void ExploreView::showMoney() {
    // The event for silver can come before the page has data. Until then, info is only the default
    // record.
    if (data().isNone())
        return;
    const bool takesSilver = info->costsSilver();
    lblMoney->setText(
        text("explore_ninyongyou", takesSilver ? "#!s# " : "#!g# ",
             takesSilver ? DataManager::userData->getSilver(text("wan")) : std::to_string(info->mygold)));
}

void ExploreView::setExploreButtonEnable(bool isEnabled) {
    btnExploreOnce->setEnabled(isEnabled);
    btnExploreTen->setEnabled(isEnabled && !info->costsSilver());
}

void ExploreView::onShowExploreFloorReward(int chest) {
    routeCanvas->setRewardBoxState(chest);
    routeCanvas->showReward(chest);
}

// Explorations ----------------------------------------------------------------------------------------------

void ExploreView::showEffect(std::vector<Ref<DisRSVO>> newRewards) {
    // The player has left this page: show only the rewards, without the shots.
    if (!isOnStage())
        return showRewards(toRewards(newRewards));
    wonRewards = std::move(newRewards);
    routeCanvas->setShipAway(true);
    // Returns the centre of a cell on the stage, where it is seen at the present scroll position.
    // Unscrolled, cell 0 has its centre at (98, 111) within the page and cell 1 at (207, 111).
    const auto cellCentre = [this](std::size_t position) {
        return toStage({FIRST_CELL_POSITION.x + CELL_SIZE.x / 2 +
                            static_cast<double>(position) * (CELL_SIZE.x + CELL_GAP) - lstReward->scrollX(),
                        FIRST_CELL_POSITION.y + CELL_SIZE.y / 2});
    };
    // With several rewards, the shots go to the eight visible places, not to the rewards won.
    // Adding scrollX() cancels the subtraction in cellCentre(), so these places do not depend on
    // how far the list is scrolled.
    std::vector<Point> hitPositions;
    for (std::size_t position = 0; position < VISIBLE_CELLS && wonRewards.size() > 1; ++position)
        hitPositions.push_back(cellCentre(position) + Point{lstReward->scrollX(), 0});
    if (wonRewards.size() == 1) {
        // The list must scroll first, because cellCentre() uses the scroll position to find where
        // the cell is seen.
        lstReward->scrollToIndex(static_cast<int>(positionOf(*wonRewards.front())));
        hitPositions.push_back(cellCentre(positionOf(*wonRewards.front())));
    }
    // The ship appears in front of the button that the player has tapped.
    shotAnimation->play(toStage({btnExploreOnce->x() + (wonRewards.size() == 1 ? 220 : 355), 219}),
                        hitPositions);
}

std::size_t ExploreView::positionOf(const DisRSVO& reward) const {
    std::size_t position = 0;
    for (std::size_t i = 0; i < info->awardlist.size(); ++i) {
        const DisRSVO& possibleReward = *info->awardlist[i];
        // A currency is recognised by its sourc_type, other rewards by their item_id. The amount
        // must be equal too, because the same currency can be listed with different amounts.
        const bool isSame = reward.item_type == DisRSVO::CURRENCY
                                ? possibleReward.sourc_type == reward.sourc_type
                                : possibleReward.item_id == reward.item_id;
        if (isSame && possibleReward.item_num == reward.item_num)
            position = i;
    }
    return position;
}

void ExploreView::showWonRewards() {
    // The ship and the buttons are restored before the check for the stage, so the page is ready
    // for use even if the player left it during the shots.
    routeCanvas->setShipAway(false);
    setExploreButtonEnable(true);
    // Taking the rewards out empties wonRewards, so the same rewards cannot be shown a second
    // time.
    const auto rewardsToShow = toRewards(std::exchange(wonRewards, {}));
    if (!isOnStage())
        return;
    // The converted rewards are counted, since toRewards() can leave entries out. Two entries of
    // which one has an unknown type are shown like a single reward, without the pop-up for
    // several.
    if (rewardsToShow.size() == 1)
        return showRewards(rewardsToShow);
    if (rewardsToShow.empty())
        return;
    rewardPopup->setRewards(rewardsToShow);
    CustomPopUpManager::show(rewardPopup.get());
}

}  // namespace game::explore
