/*
 * Draws the voyage as a ship above a route that fills up, with chests that can be tapped.
 * setData() stores the record and refreshes the thresholds, the chests and the ship from it; taps
 * and pop-ups later read the same record. The ship and the filled route are both placed by
 * showProgress(), directly or on each step of a tween, and shownExplorations holds the value they
 * show at that moment. A tapped chest either raises an event or opens the one pop-up that all
 * chests share.
 */
#include "game/modules/explore/parts/ExploreFloorCanvas.h"

#include <algorithm>

#include "game/controls/ActivityPage.h"
#include "game/controls/Centre.h"
#include "game/controls/Lights.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/Atlases.h"
#include "game/modules/explore/ExploreModel.h"

namespace game::explore {

namespace {

constexpr Point ROUTE_POSITION{90, 378};
constexpr double ROUTE_LENGTH = 780, MAX_SHOWN_EXPLORATIONS = 300;
constexpr Point CHEST_CENTRES[] = {{212, 326}, {400, 326}, {850, 326}};
constexpr double LID_Y = 296;
constexpr double SHIP_Y = 192, MIN_SHIP_X = 84, WAVE_HEIGHT = 2;

}  // namespace

void ExploreFloorCanvas::initialize() {
    Atlases::loadForWindow(this, "lights");
    setSize(ActivityPage::WIDTH, ActivityPage::HEIGHT);
    ship = add(picture("explore/ship", "explore"), 0, SHIP_Y);
    ship->setTouchable(false);
    add(picture("explore/route", "explore"), ROUTE_POSITION.x, ROUTE_POSITION.y);
    routeProgress = add(picture("explore/route-fill", "explore"), ROUTE_POSITION.x, ROUTE_POSITION.y);
    for (std::size_t island = 0; island < ISLANDS; ++island) {
        // These names are references into the array, so the assignments below fill the fields of
        // this island. showChest() at the end of the loop body needs the chest and the glow to
        // exist.
        auto& [chest, threshold, glow] = islands[island];
        chest = add(make<CustomButton>())->onTap(this, [this, island] { onTapChest(island); });
        chest->setName("chest" + std::to_string(island));
        glow = add(light("rays", {280, 280}, 0xFFC860), CHEST_CENTRES[island].x, LID_Y);
        glow->setVisible(false);
        threshold = add(make<CustomLabel>("", true));
        threshold->setBitmapTextFormat(32);
        threshold->setTouchable(false);
        showChest(island, false);
    }
    showProgress(0);
    waveClock = make<SceneryClock>(this, 1);
    // Each step moves the ship to the other of two heights, 192 and 194. Only y changes here, so
    // the bobbing doesn't disturb the tween, which moves the ship along x.
    waveClock->onStep(this,
                      [this](double) { ship->setY(ship->y() > SHIP_Y ? SHIP_Y : SHIP_Y + WAVE_HEIGHT); });
}

// Gives 0 while there is no record or if the record has no entry for this chest. Callers test for
// a value above 0 before they use info, so that test also protects them from a null record.
int ExploreFloorCanvas::explorationsFor(std::size_t island) const {
    return info && island < info->payscore.size() ? info->payscore[island] : 0;
}

// Needs info to be set; setData() stores it before it calls this. A chest without a flag counts as
// not taken.
bool ExploreFloorCanvas::isChestTaken(std::size_t island) const {
    return island < info->get_flag.size() && info->get_flag[island] == 1;
}

void ExploreFloorCanvas::setData(Ref<DisInfoVO> newInfo) {
    // Creates the child controls if that has not happened yet, because the lines below use them.
    validate();
    info = std::move(newInfo);
    for (std::size_t island = 0; island < ISLANDS; ++island) {
        const int threshold = explorationsFor(island);
        islands[island].lblThreshold->setText(threshold > 0 ? std::to_string(threshold) : "");
        // The label's size depends on its text, so it is centred again after each change.
        centreOn(islands[island].lblThreshold, CHEST_CENTRES[island]);
        showChest(island, isChestTaken(island));
    }
    moveShip(shownExplorations >= 0);
}

void ExploreFloorCanvas::showChest(std::size_t island, bool isOpen) {
    const auto& [chest, threshold, glow] = islands[island];
    chest->setSkins(
        texture("explore/box" + std::to_string(island + 1) + (isOpen ? "_open" : "_close"), "modulesUI4"));
    centreOn(chest, CHEST_CENTRES[island]);
    // The order of the conditions matters: initialize() calls this before info is set, and the
    // threshold of 0 then stops the test before info is read.
    glow->setVisible(!isOpen && explorationsFor(island) > 0 && info->distime >= explorationsFor(island));
}

void ExploreFloorCanvas::setRewardBoxState(int island) {
    if (island >= 0 && island < std::ssize(islands))
        showChest(static_cast<std::size_t>(island), true);
}

void ExploreFloorCanvas::onTapChest(std::size_t island) {
    if (!info)
        return;
    if (explorationsFor(island) > 0 && info->distime >= explorationsFor(island))
        bubble("GetExploreAwardRequest", static_cast<int>(island));
    else
        showReward(static_cast<int>(island));
}

void ExploreFloorCanvas::showReward(int number) {
    // A negative number becomes a huge unsigned one, so the single test against ISLANDS rejects it
    // too.
    const auto island = static_cast<std::size_t>(number);
    if (!info || island >= ISLANDS || CustomPopUpManager::isPopUp(chestPopup.get()))
        return;
    const auto rewards = island < info->payaward.size() ? toRewards({info->payaward[island]})
                                                        : std::vector<Ref<BaseAwardData>>();
    // The pop-up gets one reward at most. If the record lists none for this chest, it gets null
    // and hides the reward's cell.
    chestPopup->setChest({.threshold = explorationsFor(island),
                          .isReached = info->distime >= explorationsFor(island),
                          .reward = rewards.empty() ? nullptr : rewards.front()});
    CustomPopUpManager::show(chestPopup.get(), this);
}

// The ship --------------------------------------------------------------------------------------------------

void ExploreFloorCanvas::setShipAway(bool isAway) {
    ship->setVisible(!isAway);
    // The ship must be visible again before this call, because moveShip() ignores a hidden ship.
    // Data that arrives while the ship is away thus waits until now to move it.
    if (!isAway)
        moveShip(true);
}

void ExploreFloorCanvas::moveShip(bool isAnimated) {
    if (!info || !ship->isVisible() || shownExplorations == info->distime)
        return;
    // An older tween would go on writing its own values over the new position.
    if (shipTween)
        shipTween->cancel();
    if (!isAnimated)
        return showProgress(info->distime);
    shipTween = tween(this, 0.6, ease::inOut);
    // The start value is copied when the tween is made, since showProgress() changes
    // shownExplorations on each step. A tween that is cut short therefore hands over at the point
    // the ship has reached.
    shipTween->animate([from = shownExplorations] { return from; }, [this](double now) { showProgress(now); },
                       info->distime);
}

void ExploreFloorCanvas::showProgress(double explorations) {
    shownExplorations = explorations;
    // At 150 explorations the share is 150 / 300 = 0.5, so 390 of the 780 are filled and the
    // ship's middle is at x = 90 + 390 = 480. From 300 on, the route stays full.
    const double length = ROUTE_LENGTH * std::clamp(explorations / MAX_SHOWN_EXPLORATIONS, 0.0, 1.0);
    routeProgress->setClip(Rect{0, 0, length, routeProgress->height()});
    ship->setX(std::max(MIN_SHIP_X, ROUTE_POSITION.x + length) - ship->width() / 2);
}

}  // namespace game::explore
