/*
 * Lays out the choice as two halves built by the same function, and keeps the right one in step
 * with the status of the encounters. setAcData() stores the status and marks the page as changed,
 * and draw() then sets the tint, the button, the state and the countdown. The countdown drives
 * showTime() while it runs and raises "arenaTimeOut" when it ends. The buttons only dispatch
 * events, and the owner decides where they lead.
 */
#include "game/modules/rankArena/parts/ArenaSelectCanvas.h"

#include "game/controls/Centre.h"
#include "game/controls/Ink.h"
#include "game/controls/Lights.h"
#include "game/manager/Atlases.h"

namespace game::rankArena {

namespace {

constexpr double HALF_WIDTH = 480, HEIGHT = 640;
/// The space around the frame of each half.
constexpr double MARGIN = 20;
/// How far each half is moved towards the middle of the window.
constexpr double HALF_OFFSET = 5;
constexpr Colour CLOSED_TINT = 0x9C94A8;

}  // namespace

void AreanSelectPanel::initialize() {
    setSize(HALF_WIDTH, HEIGHT);
    add(panel(Panel::PANEL_THIRTEEN), MARGIN, MARGIN, HALF_WIDTH - 2 * MARGIN, HEIGHT - 2 * MARGIN);
}

void ArenaSelectCanvas::initialize() {
    setSize(2 * HALF_WIDTH, HEIGHT);
    Atlases::loadForWindow(this, "arenaSelect");
    Atlases::loadForWindow(this, "lights");
    sceneryClock = make<SceneryClock>(this, 8);
    // The left half starts at 5 and the right one at 480 - 5 = 475. Each is 480 wide, so they
    // overlap by 10 under the border in the middle.
    const auto btnRankArena = addHalf(HALF_OFFSET, "rank", "paiwei").btnEnter;
    btnRankArena->setName("btnRankArena");
    btnRankArena->onTap(this, [this] { dispatch("enterRankArena"); });
    addGlow({245, 186}, 0xFFD878);
    add(picture("border-middle", "windows", {5, 6, 2, 2}), HALF_WIDTH - 5, 12)->setHeight(HEIGHT - 24);
    encountersHalf = addHalf(HALF_WIDTH - HALF_OFFSET, "encounter", "zaixian");
    encountersHalf.btnEnter->setName("btnEncounters");
    encountersHalf.btnEnter->onTap(this, [this] { dispatch("enterArena"); });
    encountersGlow = addGlow({715, 309}, 0xFFE0A0);
    addOpeningTime();
    countdown->on("change", this, &ArenaSelectCanvas::showTime);
    countdown->on("over", this, [this] { dispatch("arenaTimeOut"); });
}

ArenaSelectCanvas::Half ArenaSelectCanvas::addHalf(double x, const char* scene, const char* title) {
    // For the left half, with x = 5, this gives left 28 and middle 245. For the right half, with x
    // = 475, it gives 498 and 715. The two glows are placed at the same middles, 245 and 715, so
    // move them too if the halves move.
    const double left = x + MARGIN + 3, middle = x + HALF_WIDTH / 2;
    // The parts are added from back to front: frame, background, scene, title. Only the scene and
    // the button are returned, because they change later.
    add(make<AreanSelectPanel>(), x, 0);
    add(picture("arena/bg", "arenaSelect"), left, MARGIN + 3);
    const auto scenePicture = add(picture(std::string("arena/") + scene, "arenaSelect"), left, MARGIN + 3);
    centreOn(add(picture(std::string("arena/") + title, "arenaSelect")), {middle, 66});
    centreOn(add(picture("arena/line", "modulesUI"), 0, 0, 300, 6), {middle, 103});
    return {scenePicture, add(button("blue48", text("rank_jinru")), middle - 75, 546, 150, 60)};
}

Ref<Image> ArenaSelectCanvas::addGlow(Point centre, Colour tint) {
    const auto glow = add(light("glow", {260, 220}, tint, 0.5), centre.x, centre.y);
    // Fades the light to 0.15 and back. A repeat count of 0 means without end.
    sceneryClock->tween(glow.get(), 1.2)
        ->animate(&Image::alpha, &Image::setAlpha, 0.15)
        ->setRepeat(0)
        ->setReverse();
    return glow;
}

void ArenaSelectCanvas::addOpeningTime() {
    openingTimePanel = add(panel(Panel::PANEL_EIGHTTEEN), 545, 494, 340, 42);
    lblState = add(label({.size = 24, .bold = true}), 563, 498);
    lblTime = add(paragraph({.size = 20, .bold = true}), 660, 502, 220);
}

void ArenaSelectCanvas::draw() {
    // The page can be drawn before the first status arrives, and then there is nothing to show
    // yet.
    if (!encounterStatus)
        return;
    // A page is never open and locked at once, since isLevelTooLow() needs a `result` other than
    // 1. With `result` 0 and `level` 20 it is locked and the button names level 20. With `result`
    // 0 and `level` 0 it is closed, but the button stays enabled.
    const bool isOpen = encounterStatus->result == 1, isLocked = isLevelTooLow(*encounterStatus);
    encountersHalf.scene->setTint(isOpen ? 0xFFFFFF : CLOSED_TINT);
    encountersGlow->setVisible(isOpen);
    encountersHalf.btnEnter->setLabel(isLocked ? std::to_string(encounterStatus->level) + text("rank_jijinru")
                                               : text("rank_jinru"));
    encountersHalf.btnEnter->setEnabled(!isLocked);
    // Ends the countdown of the previous status before the early return below, so that a locked
    // page has none running.
    countdown->stop();
    openingTimePanel->setVisible(!isLocked);
    if (isLocked)
        return;
    lblState->setFormat(textFormat(24, readableOnLeather(isOpen ? 0x0B9A9C : 0xFF0000), true));
    lblState->setText(text(isOpen ? "rank_opening" : "rank_closing"));
    // `cold_time` of zero or less starts no countdown, so no "arenaTimeOut" follows from it.
    if (encounterStatus->cold_time > 0)
        countdown->start(encounterStatus->cold_time);
}

void ArenaSelectCanvas::showTime() {
    // The status is set here, because draw() starts the countdown only after checking for it.
    const bool isOpen = encounterStatus->result == 1;
    // The time and the colour tags go in as separate arguments around the words of the text. The
    // second colour is reddish while the time runs towards closing, and greenish towards opening.
    lblTime->setText(text(isOpen ? "rank_close" : "rank_open", "<font color='#fff4dc'>", countdown->text(),
                          isOpen ? "</font><font color='#ff8a78'>" : "</font><font color='#a8f58a'>",
                          "</font>"));
}

}  // namespace game::rankArena
