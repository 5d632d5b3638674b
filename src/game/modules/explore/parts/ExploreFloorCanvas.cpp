#include "game/modules/explore/parts/ExploreFloorCanvas.h"

#include <algorithm>

#include "game/controls/Centre.h"
#include "game/controls/EventPage.h"
#include "game/controls/Lights.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/Atlases.h"
#include "game/modules/explore/ExploreModel.h"

namespace game::explore {

namespace {

constexpr Point ROUTE{90, 378};
constexpr double ROUTE_LENGTH = 780, WHOLE_ROUTE = 300;
constexpr Point MIDDLES[] = {{212, 326}, {400, 326}, {850, 326}};
constexpr double SHIP_Y = 192, FIRST_BERTH = 84, DIP = 2;

}  // namespace

void ExploreFloorCanvas::initialize() {
    Atlases::keepFor(this, "lights");
    setSize(EventPage::WIDTH, EventPage::HEIGHT);
    ship = add(picture("explore/ship", "explore"), 0, SHIP_Y);
    ship->setTouchable(false);
    add(picture("explore/route", "explore"), ROUTE.x, ROUTE.y);
    fill = add(picture("explore/route-fill", "explore"), ROUTE.x, ROUTE.y);
    for (std::size_t island = 0; island < ISLANDS; ++island) {
        auto& [chest, threshold, glow] = islands[island];
        glow = add(light("glow", {230, 190}, 0xFFB040, 0.8), MIDDLES[island].x, MIDDLES[island].y);
        glow->setVisible(false);
        chest = add(make<CustomButton>())->onTap(this, [this, island] { onTapChest(island); });
        chest->setName("chest" + std::to_string(island));
        threshold = add(make<CustomLabel>("", true));
        threshold->setBitmapTextFormat(32);
        threshold->setTouchable(false);
        showChest(island, false);
    }
    showProgress(0);
    swell = make<SceneryClock>(this, 1);
    swell->onStep(this, [this](double) { ship->setY(ship->y() > SHIP_Y ? SHIP_Y : SHIP_Y + DIP); });
}

int ExploreFloorCanvas::thresholdOf(std::size_t island) const {
    return info && island < info->payscore.size() ? info->payscore[island] : 0;
}

bool ExploreFloorCanvas::isTaken(std::size_t island) const {
    return island < info->get_flag.size() && info->get_flag[island] == 1;
}

void ExploreFloorCanvas::setData(Ref<DisInfoVO> newest) {
    validate();
    info = std::move(newest);
    for (std::size_t island = 0; island < ISLANDS; ++island) {
        const int threshold = thresholdOf(island);
        islands[island].threshold->setText(threshold > 0 ? std::to_string(threshold) : "");
        centreOn(islands[island].threshold, MIDDLES[island]);
        showChest(island, isTaken(island));
    }
    sail(shown >= 0);
}

void ExploreFloorCanvas::showChest(std::size_t island, bool isOpen) {
    const auto& [chest, threshold, glow] = islands[island];
    chest->setSkins(
        texture("explore/box" + std::to_string(island + 1) + (isOpen ? "_open" : "_close"), "modulesUI4"));
    centreOn(chest, MIDDLES[island]);
    glow->setVisible(!isOpen && thresholdOf(island) > 0 && info->distime >= thresholdOf(island));
}

void ExploreFloorCanvas::setRewardBoxState(int island) {
    if (island >= 0 && island < std::ssize(islands))
        showChest(static_cast<std::size_t>(island), true);
}

void ExploreFloorCanvas::onTapChest(std::size_t island) {
    if (!info)
        return;
    if (thresholdOf(island) > 0 && info->distime >= thresholdOf(island))
        bubble("GetExploreAwardRequest", static_cast<int>(island));
    else
        showReward(static_cast<int>(island));
}

void ExploreFloorCanvas::showReward(int number) {
    const auto island = static_cast<std::size_t>(number);
    if (!info || island >= ISLANDS || CustomPopUpManager::isPopUp(popup.get()))
        return;
    const auto rewards = island < info->payaward.size() ? rewardsOf({info->payaward[island]})
                                                        : std::vector<Ref<BaseAwardData>>();
    popup->setChest({.threshold = thresholdOf(island),
                     .isReached = info->distime >= thresholdOf(island),
                     .reward = rewards.empty() ? nullptr : rewards.front()});
    CustomPopUpManager::show(popup.get(), this);
}

// The ship ------------------------------------------------------------------------------------------------------

void ExploreFloorCanvas::setAwaySailing(bool isAway) {
    ship->setVisible(!isAway);
    if (!isAway)
        sail(true);
}

void ExploreFloorCanvas::sail(bool isSeen) {
    if (!info || !ship->isVisible() || shown == info->distime)
        return;
    if (sailing)
        sailing->cancel();
    if (!isSeen)
        return showProgress(info->distime);
    sailing = tween(this, 0.6, ease::inOut);
    sailing->animate([from = shown] { return from; }, [this](double now) { showProgress(now); },
                     info->distime);
}

void ExploreFloorCanvas::showProgress(double explorations) {
    shown = explorations;
    const double length = ROUTE_LENGTH * std::clamp(explorations / WHOLE_ROUTE, 0.0, 1.0);
    fill->setClip(Rect{0, 0, length, fill->height()});
    ship->setX(std::max(FIRST_BERTH, ROUTE.x + length) - ship->width() / 2);
}

void ExploreFloorCanvas::onDispose() {
    popup->dispose();
    Control::onDispose();
}

}  // namespace game::explore
