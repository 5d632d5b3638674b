/*
 * Draws a chapter as a scrolling row of boards between layers of scenery. showChapter() fills the
 * list, moves the open end of the road through setProgress() and selects a mission; the list's
 * "change" event then moves the light and the rider in onSelected(). onScroll() shifts the layers
 * together with the list, so the light, the trail and the rider are placed in the coordinates of
 * the boards. A slow clock keeps the mist and the light moving between these events.
 */
#include "game/modules/map/parts/MissionRoad.h"

#include <numbers>

#include "engine/core/Event.h"
#include "engine/display/Additive.h"
#include "engine/display/Motion.h"
#include "game/controls/Create.h"
#include "game/controls/IdleClock.h"
#include "game/controls/campaign/MapItemRenderer.h"
#include "game/controls/role/HeroFigure.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/records/common/NpcInfoData.h"
#include "game/records/common/UserData.h"

namespace game::map {

namespace {

constexpr double CELL_WIDTH = MapItemRenderer::WIDTH, BOARDS_X = 55, VISIBLE_BOARDS = 5;
constexpr double RIDER_Y = 213;
/// The time between two steps of the animation. Without a GPU, more steps per second would keep a core of the
/// processor busy, because the mist and the light are large.
constexpr double STEP_SECONDS = 1.0 / 6;
constexpr double MIST_PERIOD_SECONDS = 13, LIGHT_PERIOD_SECONDS = 3.2;

double wave(double time, double period) {
    return std::sin(time / period * 2 * std::numbers::pi);
}

// Also takes fractions, because setProgress() passes values from the middle of a tween.
double riderX(double missionIndex) {
    return missionIndex * CELL_WIDTH - 67;
}

}  // namespace

MissionRoad::MissionRoad()
    : missionList(make<List>(cells<MapItemRenderer>(), Row{.vertical = EntryAlign::End})) {
    setSize(936, 352);
    missionList->setName("listNode");
    // The list creates its cells itself, so each one is connected when it is added. Its event is
    // then raised again on the road.
    missionList->on("cellAdded", this, [this](Event& added) {
        added.data.as<ListCell>()->on("fightNpc", this,
                                      [this](Event& event) { dispatch("fightNpc", event.data); });
    });
}

void MissionRoad::initialize() {
    setClip(contentBounds());
    landscapeLayer = add(make<Container>());
    landscapeLayer->add(picture("map/background", "worldMap"));
    landscape = landscapeLayer->add(make<ImageLoader>());
    landscape->on("complete", this, &MissionRoad::onLandscapeLoaded);

    layerBehindBoards = add(make<Container>());
    mist = layerBehindBoards->add(picture("map/mist", "worldMap"), 0, 0, 1000, 352);
    selectionLight =
        layerBehindBoards->add(make<Additive<Image>>(texture("map/beacon", "worldMap")), 0, -35, 420, 414);
    mist->setAlpha(0.7);
    selectionLight->setAlpha(0.45);
    trail = layerBehindBoards->add(make<Container>(), -CELL_WIDTH, 308);
    // The selected board rises above its cell, so the list is higher than the cells.
    add(missionList, BOARDS_X, 38, VISIBLE_BOARDS * CELL_WIDTH, MapItemRenderer::HEIGHT + 50)
        ->setScrollBarsVisible(false);
    layerInFrontOfBoards = add(make<Container>());
    lowMist = layerInFrontOfBoards->add(picture("map/mist", "worldMap"), 0, 290, 1000, 70);
    lowMist->setAlpha(0.35);
    rider = layerInFrontOfBoards->add(make<Image>());
    for (const auto& scenery : {landscapeLayer, layerBehindBoards, layerInFrontOfBoards})
        scenery->setTouchable(false);
    setAllVisible(false, layerBehindBoards, layerInFrontOfBoards);

    missionList->on("change", this, &MissionRoad::onSelected);
    missionList->on("scroll", this, &MissionRoad::onScroll);
    make<IdleClock>(this)->add(
        make<DelayedCall>(STEP_SECONDS, Callback<>(this, &MissionRoad::animateScenery), -1).get());
}

void MissionRoad::showChapter(Ref<ListCollection> missions, int lastOpen) {
    const int firstId = missions->at(0)["id"].toInt();
    // Stores the new id and compares the old one in a single step. The member starts at 0, so the
    // first chapter with another id counts as new.
    const bool isNew = std::exchange(firstMissionId, firstId) != firstId;
    missionList->setDataProvider(missions);
    rider->setTexture(
        texture(ownPicture(DataManager::userData->sex ? "map/rider-1" : "map/rider-0"), "worldMap"));
    rider->adoptTextureSize();
    // A tween that is still running from an earlier call would go on writing its own values over
    // the new progress.
    if (progressTween)
        progressTween->cancel();
    setAllVisible(lastOpen >= 0, layerBehindBoards, layerInFrontOfBoards);
    // The mist covers missions that are not open yet. With 10 missions and a last open index of 9,
    // 10 < 10 is false and both mists disappear.
    setAllVisible(lastOpen + 1 < missions->size(), mist, lowMist);
    // A new chapter jumps straight to its state. Otherwise the rider would ride in from his place
    // in the previous chapter.
    if (isNew) {
        showLandscape(firstId);
        setProgress(lastOpen);
        rider->place(riderX(lastOpen), RIDER_Y);
    } else {
        progressTween = tween(this, 0.4, ease::inOut);
        progressTween->animate([this] { return progress; },
                               [this](double missionIndex) { setProgress(missionIndex); }, lastOpen);
    }
    missionList->setSelectedIndex(lastOpen);
    // raiseBoards() goes through the visible cells at once, so the list has to be up to date
    // before it.
    missionList->validate();
    if (isNew)
        raiseBoards();
    scrollToMission(lastOpen);
    onScroll();
}

void MissionRoad::showLandscape(int newMissionId) {
    missionList->scrollToStart();
    trail->disposeChildren();
    // The trail starts one cell before the first board, so 10 missions need a width of 11 cells.
    trail->add(tiles("map/trail", "worldMap"))
        ->setWidth((missionList->dataProvider()->size() + 1) * CELL_WIDTH);
    // Without an id or a record, the source stays untouched and the previous landscape remains.
    if (const auto npc = newMissionId ? DataManager::getNpcInfoByID(newMissionId) : nullptr)
        landscape->setSource(GameConfig::getResourceUrl("map/" + npc->res + ".jpg"));
}

void MissionRoad::onLandscapeLoaded() {
    // Starts transparent, so that the loaded picture fades in over the general background below
    // it.
    landscape->setAlpha(0);
    fadeTo(landscape.get(), 1, 0.3);
}

// Lets the boards rise one after the other. Moves their pivots and not their positions, because the list sets
// the positions.
void MissionRoad::raiseBoards() {
    for (const Ref<ListCell>& cell : missionList->visibleCells()) {
        const auto setDepth = [cell = cell.get()](double depth) { cell->setPivot(0, -depth); };
        // Set before the tween, because a delayed board would otherwise stand at its final height
        // until its turn. The board with index 3 waits 0.12 seconds.
        setDepth(24);
        tween(cell.get(), 0.2, ease::out)
            ->setDelay(0.04 * cell->index())
            ->animate([] { return 24.0; }, setDepth, 0);
    }
}

void MissionRoad::scrollToMission(int index) {
    // A mission in the middle of the chapter keeps two boards to its left: with 12 missions, index
    // 6 scrolls by 4 cells. With fewer than three missions lastMiddle is negative, and the target
    // stays at 0.
    const int lastMiddle = missionList->dataProvider()->size() - 3;
    if (index >= lastMiddle)
        missionList->scrollTo(std::max(0, lastMiddle) * CELL_WIDTH, 0, 0.2);
    else if (index > 2)
        missionList->scrollTo((index - 2) * CELL_WIDTH, 0, 0.2);
    else if (missionList->scrollX() > index * CELL_WIDTH)
        missionList->scrollToStart(0.2);
}

// Places all that depends on how far the road is open. animateScenery() calls it with an unchanged
// value just to let the mist sway.
void MissionRoad::setProgress(double missionIndex) {
    progress = missionIndex;
    // The trail lies one cell to the left of the boards, so adding CELL_WIDTH turns the rider's
    // position into a width of the trail. The visible part ends 32 beyond that position.
    trail->setClip(Rect{0, 0, CELL_WIDTH + riderX(progress) + 32, 24});
    const double edge = (progress + 1) * CELL_WIDTH - 80;
    // The two mists sway against each other: when the wave is 1, the upper one is 12 to the right
    // of its middle and the lower one 12 to the left.
    mist->setX(edge + 12 * wave(animationSeconds, MIST_PERIOD_SECONDS));
    lowMist->setX(edge + 90 - 12 * wave(animationSeconds, MIST_PERIOD_SECONDS));
}

void MissionRoad::onSelected() {
    const int index = missionList->selectedIndex();
    if (index < 0)
        return;
    selectionLight->setX((index + 0.5) * CELL_WIDTH - selectionLight->width() / 2);
    // Two rides at once would both place the rider. The new one starts from wherever he is now.
    if (riderTween)
        riderTween->cancel();
    // Gives two hops for each cell begun: 1.5 cells give 4 hops. A longer ride is limited to 4
    // below. The number is whole, so the sine is 0 at the end and the rider lands at RIDER_Y.
    const double from = rider->x(), to = riderX(index),
                 hops = std::ceil(std::abs(to - from) / CELL_WIDTH) * 2;
    const auto ride = [=, this](double share) {
        const double hop = std::abs(std::sin(share * std::min(hops, 4.0) * std::numbers::pi));
        rider->place(std::lerp(from, to, share), RIDER_Y - 10 * hop);
    };
    riderTween = tween(this, 0.35);
    riderTween->animate([] { return 0.0; }, ride, 1);
}

// The landscape moves more slowly than the boards, because it is further away.
void MissionRoad::onScroll() {
    const double scrolled = missionList->scrollX();
    layerBehindBoards->setX(BOARDS_X - scrolled);
    layerInFrontOfBoards->setX(BOARDS_X - scrolled);
    // Moves at half speed: 200 scrolled gives -100. The limits keep the edges of the landscape out
    // of view, and a landscape narrower than the road does not move.
    landscapeLayer->setX(-std::clamp(scrolled / 2, 0.0, std::max(0.0, landscapeLayer->width() - width())));
}

// Each step changes either the mist or the light, so that no frame has to draw the whole landscape again.
void MissionRoad::animateScenery() {
    animationSeconds += STEP_SECONDS;
    // Returns the old value and flips it, so the light changes first, then the mist. Each of them
    // changes every third of a second.
    if (std::exchange(isMistNext, !isMistNext))
        setProgress(progress);
    else
        selectionLight->setAlpha(0.45 + 0.07 * wave(animationSeconds, LIGHT_PERIOD_SECONDS));
}

}  // namespace game::map
