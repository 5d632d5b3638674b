#include "game/modules/rankArena/parts/ArenaSelectCanvas.h"

#include "game/controls/Centre.h"
#include "game/controls/Ink.h"
#include "game/controls/Lights.h"
#include "game/manager/Atlases.h"

namespace game::rankArena {

namespace {

// The size of one half of the window, and the margin for its frame.
constexpr double HALF = 480, HEIGHT = 640, MARGIN = 20, SHIFT = 5;
constexpr Colour CLOSED = 0x9C94A8;

}  // namespace

void AreanSelectPanel::initialize() {
    setSize(HALF, HEIGHT);
    add(panel(Panel::PANEL_THIRTEEN), MARGIN, MARGIN, HALF - 2 * MARGIN, HEIGHT - 2 * MARGIN);
}

void ArenaSelectCanvas::initialize() {
    setSize(2 * HALF, HEIGHT);
    Atlases::keepFor(this, "arenaSelect");
    Atlases::keepFor(this, "lights");
    scenery = make<SceneryClock>(this, 8);
    const auto btnRankArena = addHalf(SHIFT, "rank", "paiwei").enter;
    btnRankArena->setName("btnRankArena");
    btnRankArena->onTap(this, [this] { dispatch("enterRankArena"); });
    addGlow({245, 186}, 0xFFD878);
    add(picture("border-middle", "windows", {5, 6, 2, 2}), HALF - 5, 12)->setHeight(HEIGHT - 24);
    encounters = addHalf(HALF - SHIFT, "encounter", "zaixian");
    encounters.enter->setName("btnEncounters");
    encounters.enter->onTap(this, [this] { dispatch("enterArena"); });
    clash = addGlow({715, 309}, 0xFFE0A0);
    addGate();
    countdown->on("change", this, &ArenaSelectCanvas::showTime);
    countdown->on("over", this, [this] { dispatch("arenaTimeOut"); });
}

ArenaSelectCanvas::Half ArenaSelectCanvas::addHalf(double x, const char* scene, const char* title) {
    const double left = x + MARGIN + 3, middle = x + HALF / 2;
    add(make<AreanSelectPanel>(), x, 0);
    add(picture("arena/bg", "arenaSelect"), left, MARGIN + 3);
    const auto lit = add(picture(std::string("arena/") + scene, "arenaSelect"), left, MARGIN + 3);
    centreOn(add(picture(std::string("arena/") + title, "arenaSelect")), {middle, 66});
    centreOn(add(picture("arena/line", "modulesUI"), 0, 0, 300, 6), {middle, 103});
    return {lit, add(button("blue48", text("rank_jinru")), middle - 75, 546, 150, 60)};
}

Ref<Image> ArenaSelectCanvas::addGlow(Point at, Colour tint) {
    const auto glow = add(light("glow", {260, 220}, tint, 0.5), at.x, at.y);
    scenery->tween(glow.get(), 1.2)
        ->animate(&Image::alpha, &Image::setAlpha, 0.15)
        ->setRepeat(0)
        ->setReverse();
    return glow;
}

void ArenaSelectCanvas::addGate() {
    gateSign = add(panel(Panel::PANEL_EIGHTTEEN), 545, 494, 340, 42);
    state = add(label({.size = 24, .bold = true}), 563, 498);
    time = add(paragraph({.size = 20, .bold = true}), 660, 502, 220);
}

void ArenaSelectCanvas::draw() {
    if (!shown)
        return;
    const bool isOpen = shown->result == 1, isTooYoung = isBarred(*shown);
    encounters.scene->setTint(isOpen ? 0xFFFFFF : CLOSED);
    clash->setVisible(isOpen);
    encounters.enter->setLabel(isTooYoung ? std::to_string(shown->level) + text("rank_jijinru")
                                          : text("rank_jinru"));
    encounters.enter->setEnabled(!isTooYoung);
    countdown->stop();
    gateSign->setVisible(!isTooYoung);
    if (isTooYoung)
        return;
    state->setFormat(textFormat(24, onLeather(isOpen ? 0x0B9A9C : 0xFF0000), true));
    state->setText(text(isOpen ? "rank_opening" : "rank_closing"));
    if (shown->cold_time > 0)
        countdown->start(shown->cold_time);
}

void ArenaSelectCanvas::showTime() {
    const bool isOpen = shown->result == 1;
    time->setText(text(isOpen ? "rank_close" : "rank_open", "<font color='#fff4dc'>", countdown->text(),
                       isOpen ? "</font><font color='#ff8a78'>" : "</font><font color='#a8f58a'>",
                       "</font>"));
}

void ArenaSelectCanvas::onDispose() {
    countdown->dispose();
    Control::onDispose();
}

}  // namespace game::rankArena
