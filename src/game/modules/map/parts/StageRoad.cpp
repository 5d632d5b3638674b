/*
 * Shows the missions of a chapter as a list of boards between layers of scenery, and moves a rider
 * along the road below them. show() takes the chapter and opens the road, a selection sends the
 * rider and the light to a board, and a scroll shifts the layers with the list. A slow clock keeps
 * the mist and the light in motion. The tween in show() and the clock both go through
 * setProgress(), which places the mist from the shared progress and time. initialize() must run
 * before show(), because it creates the layers.
 */
#include "game/modules/map/parts/StageRoad.h"

#include <numbers>

#include "engine/core/Event.h"
#include "engine/display/Additive.h"
#include "engine/display/Motion.h"
#include "game/controls/Create.h"
#include "game/controls/IdleClock.h"
#include "game/controls/campaign/MapItemRenderer.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/records/common/NpcInfoData.h"
#include "game/records/common/UserData.h"

namespace game::map {

namespace {

constexpr double CELL = MapItemRenderer::WIDTH, LEFT = 55, IN_VIEW = 5;
constexpr double RIDER_Y = 213;
/// The mist and the light cover half of the window each. Without a GPU, more steps in a second would keep a
/// core of the processor busy.
constexpr double BEAT = 1.0 / 6;
constexpr double MIST_PERIOD = 13, LIGHT_PERIOD = 3.2;

// Swings between -1 and 1, once in each period: wave(0.8, 3.2) is a quarter of the way and gives
// 1.
double wave(double time, double period) {
    return std::sin(time / period * 2 * std::numbers::pi);
}

double riderX(double stage) {
    return stage * CELL - 55;
}

}  // namespace

// The list exists from the constructor on, so list() can be used before initialize() has run.
StageRoad::StageRoad() : stages(make<List>(cells<MapItemRenderer>(), Row{.across = Side::End})) {
    setSize(936, 352);
    stages->setName("listNode");
    // The list makes its cells itself, so each one is connected when it is added, and its event is
    // raised again by this view.
    stages->on("cellAdded", this, [this](Event& added) {
        added.data.as<ListCell>()->on("fightNpc", this,
                                      [this](Event& event) { dispatch("fightNpc", event.data); });
    });
}

void StageRoad::initialize() {
    // The mist is wider than the view and moves, so it would stick out at the sides.
    setClip(contentBounds());
    lands = add(make<Container>());
    lands->add(picture("map/background", "worldMap"));
    land = lands->add(make<ImageLoader>());
    land->on("complete", this, &StageRoad::onLandLoaded);

    behind = add(make<Container>());
    mist = behind->add(picture("map/mist", "worldMap"), 0, 0, 1000, 352);
    beacon = behind->add(make<Additive<Image>>(texture("map/beacon", "worldMap")), 0, -35, 420, 414);
    mist->setAlpha(0.7);
    beacon->setAlpha(0.45);
    trail = behind->add(make<Container>(), -CELL, 308);
    // The selected board rises above its cell, so the list is higher than the cells.
    add(stages, LEFT, 38, IN_VIEW * CELL, MapItemRenderer::HEIGHT + 50)->setScrollBarsVisible(false);
    before = add(make<Container>());
    lowMist = before->add(picture("map/mist", "worldMap"), 0, 290, 1000, 70);
    lowMist->setAlpha(0.35);
    rider = before->add(picture(DataManager::userData->sex ? "map/rider-1" : "map/rider-0", "worldMap"));
    // The front layer lies above the boards and would take their touches.
    for (const auto& scenery : {lands, behind, before})
        scenery->setTouchable(false);
    setAllVisible(false, behind, before);

    stages->on("change", this, &StageRoad::onSelected);
    stages->on("scroll", this, &StageRoad::onScroll);
    make<IdleClock>(this)->add(make<DelayedCall>(BEAT, Callback<>(this, &StageRoad::drift), -1).get());
}

void StageRoad::show(Ref<ListCollection> chapter, int furthest) {
    const int first = chapter->at(0)["id"].toInt();
    // Stores the new id and compares the old one with it. The same chapter shown again keeps its
    // landscape and lets the road advance gradually.
    const bool isNew = std::exchange(firstStageId, first) != first;
    stages->setDataProvider(chapter);
    // A tween that is still running would go on overwriting the progress set below.
    if (advancing)
        advancing->cancel();
    setAllVisible(furthest >= 0, behind, before);
    // With all missions open there is nothing left to hide: for 10 missions and furthest 9, 10 <
    // 10 is false and the mist goes.
    setAllVisible(furthest + 1 < chapter->size(), mist, lowMist);
    if (isNew) {
        enterLand(first);
        setProgress(furthest);
        // Puts the rider in place at once, so that he does not ride over from his position in the
        // previous chapter.
        rider->place(riderX(furthest), RIDER_Y);
    } else {
        advancing = tween(this, 0.4, ease::inOut);
        advancing->animate([this] { return progress; }, [this](double stage) { setProgress(stage); },
                           furthest);
    }
    stages->setSelectedIndex(furthest);
    // Brings the list up to date now, because raiseBoards() needs its cells.
    stages->validate();
    if (isNew)
        raiseBoards();
    scrollToStage(furthest);
    onScroll();
}

void StageRoad::enterLand(int firstStage) {
    stages->scrollToStart();
    trail->clear();
    trail->add(tiles("map/trail", "worldMap"))->setWidth((stages->dataProvider()->size() + 1) * CELL);
    if (const auto npc = firstStage ? DataManager::getNpcInfoByID(firstStage) : nullptr)
        land->setSource(GameConfig::getResourceUrl("map/" + npc->res + ".jpg"));
}

void StageRoad::onLandLoaded() {
    // The picture starts invisible and fades in over the background that lies below it.
    land->setAlpha(0);
    fadeTo(land.get(), 1, 0.3);
}

// Lets the boards rise one after the other. Their pivots move, because the list sets their positions.
void StageRoad::raiseBoards() {
    for (const Ref<ListCell>& cell : stages->shownCells()) {
        const auto sink = [cell = cell.get()](double depth) { cell->setPivot(0, -depth); };
        // Lowers the board at once, because its tween waits first: board 3 starts after 0.12
        // seconds.
        sink(24);
        tween(cell.get(), 0.2, ease::out)
            ->setDelay(0.04 * cell->index())
            ->animate([] { return 24.0; }, sink, 0);
    }
}

// Puts the board in the middle of the five in view: index 5 scrolls to 3 * CELL, which shows
// boards 3 to 7. Near the start, the list goes back only if it has scrolled past the left edge of
// the board.
void StageRoad::scrollToStage(int index) {
    const int lastMiddle = stages->dataProvider()->size() - 3;
    if (index >= lastMiddle)
        stages->scrollTo(std::max(0, lastMiddle) * CELL, 0, 0.2);
    else if (index > 2)
        stages->scrollTo((index - 2) * CELL, 0, 0.2);
    else if (stages->scrollX() > index * CELL)
        stages->scrollToStart(0.2);
}

void StageRoad::setProgress(double stage) {
    progress = stage;
    // The trail begins one cell to the left of the first board, so CELL is added to turn the
    // rider's position into a width. The road ends 20 beyond that position.
    trail->setClip(Rect{0, 0, CELL + riderX(progress) + 20, 24});
    // For progress 2, the mist begins around 3 * CELL - 80. The two mists swing by 12 in opposite
    // directions.
    const double edge = (progress + 1) * CELL - 80;
    mist->setX(edge + 12 * wave(time, MIST_PERIOD));
    lowMist->setX(edge + 90 - 12 * wave(time, MIST_PERIOD));
}

void StageRoad::onSelected() {
    const int index = stages->selectedIndex();
    if (index < 0)
        return;
    beacon->setX((index + 0.5) * CELL - beacon->width() / 2);
    if (riding)
        riding->cancel();
    // Two hops for each cell, rounded up: 1.3 cells give 4. A whole number makes the sine end at
    // 0, so the rider lands on the road. Long rides are limited to 4 hops. A ride that replaces
    // another starts where the rider is now.
    const double from = rider->x(), to = riderX(index), hops = std::ceil(std::abs(to - from) / CELL) * 2;
    const auto ride = [=, this](double share) {
        const double hop = std::abs(std::sin(share * std::min(hops, 4.0) * std::numbers::pi));
        rider->place(std::lerp(from, to, share), RIDER_Y - 10 * hop);
    };
    riding = tween(this, 0.35);
    riding->animate([] { return 0.0; }, ride, 1);
}

// The landscape moves more slowly than the boards, because it is further away.
void StageRoad::onScroll() {
    const double scrolled = stages->scrollX();
    behind->setX(LEFT - scrolled);
    before->setX(LEFT - scrolled);
    // A scroll of 200 moves the land by 100. The limit keeps its right edge from coming into the
    // window, and a land narrower than the window stays at 0.
    lands->setX(-std::clamp(scrolled / 2, 0.0, std::max(0.0, lands->width() - width())));
}

// Each step changes either the mist or the light, so that no frame has to draw the whole landscape again.
void StageRoad::drift() {
    time += BEAT;
    // Reads the flag and flips it, so mist and light each change at every second step, while the
    // time advances at every step. The same progress is set again only to move the mist.
    if (std::exchange(isMistNext, !isMistNext))
        setProgress(progress);
    else
        beacon->setAlpha(0.45 + 0.07 * wave(time, LIGHT_PERIOD));
}

}  // namespace game::map
