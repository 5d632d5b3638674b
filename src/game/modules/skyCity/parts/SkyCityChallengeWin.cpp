#include "game/modules/skyCity/parts/SkyCityChallengeWin.h"

#include <algorithm>

#include "engine/core/Event.h"
#include "game/controls/Centre.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/Ink.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/controls/windows/Popup.h"
#include "game/manager/Atlases.h"
#include "game/manager/GameConfig.h"
#include "game/modules/skyCity/items/ChallengeItemRenderer.h"
#include "game/modules/skyCity/parts/Plate.h"
#include "game/modules/skyCity/parts/SkyCityPopups.h"

namespace game::skyCity {

namespace {

constexpr const char* BACKGROUND = "scene-3106";
constexpr double ROW = ChallengeItemRenderer::HEIGHT;
constexpr int FULL_SKILL = 100;
/// The length of the progress bar for each percent, in pixels.
constexpr double BAR_STEP = 2;

}  // namespace

SkyCityChallengeWin::SkyCityChallengeWin() : revival(make<BuySkyTicketWin>()), sweep(make<RaidsPopup>()) {
}

SkyCityChallengeWin::~SkyCityChallengeWin() = default;

// Does not call the function of the base class, because this window has another background: the picture of a
// battle, with a frame over it.
void SkyCityChallengeWin::initialize() {
    Atlases::keepFor(this, "skyCity");
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
    background = add(make<Image>());
    Atlases::need(BACKGROUND, this, &SkyCityChallengeWin::showBackground);
    const auto frame = add(make<Container>());
    frame->add(picture("sky/clouds", "skyCity"), 11, 9);
    addHeading(*frame);
    addLevels(*frame);
    addButtons(*frame);
    const auto border =
        frame->add(panel(Panel::PANEL_TWENTYTHREE), 0, 0, GameConfig::winWidth, GameConfig::winHeight);
    border->setTouchable(false);
    const auto close = frame->add(makeCloseButton())->onTap(this, &SkyCityChallengeWin::onTriggeredClose);
    close->place(GameConfig::winWidth - close->width(), 0);
    frame->place((width() - GameConfig::winWidth) / 2, (height() - GameConfig::winHeight) / 2);

    revival->on("buyTicket", this, [this] { bubble("buyTicketRequest", stage->force_id); });
    sweep->on("raidsRequest", this, [this] { bubble("raidsRequest", stage->force_id); });
}

// From now on, keeps the atlas of the background loaded as long as the window exists.
void SkyCityChallengeWin::showBackground() {
    Atlases::keepFor(this, BACKGROUND);
    background->setTexture(texture(BACKGROUND, BACKGROUND));
    background->adoptSize();
    const Point size{std::max(1.0, background->width()), std::max(1.0, background->height())};
    background->setScale(std::max(width() / size.x, height() / size.y));
    centreIn(background, {0, 0, width(), height()});
}

void SkyCityChallengeWin::addHeading(Container& frame) {
    frame.add(plate(), 31, 27, 248, 74);
    name = frame.add(label({.size = 32, .colour = Ink::ACCENT, .bold = true}), 48, 32);
    revivals = frame.add(paragraph({.size = 20}), 48, 71, 220);
    frame.add(plate(), 651, 27, 234, 74);
    frame.add(label({.size = 20, .align = Align::Centre}, text("skyCity_skilled")), 651, 34, 234);
    frame.add(picture("role/progress-bg", "modulesUI"), 663, 68);
    bar = frame.add(picture("map/orderBar", "modulesUI"), 668, 70);
    skill = frame.add(label({.size = 16, .bold = true, .align = Align::Centre}), 668, 67, 200);
}

void SkyCityChallengeWin::addLevels(Container& frame) {
    levels = frame.add(make<List>(cells<ChallengeItemRenderer>(), Column{.gap = 3, .across = Side::Centre}),
                       27, 108, 905, 430);
    levels->setName("levels");
    levels->setSelectable(false);
    levels->setScrollBarsVisible(false);
    levels->on("GoChallenge", this, &SkyCityChallengeWin::goChallenge);
    for (const auto& [name, turn, y, direction] :
         {std::tuple("up", 90, 81, 1), std::tuple("down", 270, 567, -1)}) {
        const auto arrow =
            frame.add(pictureButton("arrow-left", "", "", "sceneIcons"))->onTap(this, [this, direction] {
                scrollByLevels(direction);
            });
        arrow->setName(name);
        arrow->setRotation(turn);
        centreOn(arrow, {480, double(y)});
    }
}

void SkyCityChallengeWin::addButtons(Container& frame) {
    const auto sweeper =
        frame.add(button("blue48"), 62, 554, 158, 56)->onTap(this, &SkyCityChallengeWin::askToSweep);
    sweeper->setIcon(texture("saodang", "wordart"));
    sweeper->setName("sweep");
    const auto end =
        frame.add(button("red48"), 730, 554, 180, 56)->onTap(this, &SkyCityChallengeWin::askToEnd);
    end->setIcon(texture("jiesutiaozhang", "wordart"));
    end->setName("end");
}

void SkyCityChallengeWin::setData(Ref<SkyForceData> newest) {
    validate();
    stage = std::move(newest);
    name->setText(text("skyCity_" + std::to_string(stage->force_id)));
    revivals->setText(text("skyCity_revive") + coloured(Ink::GOOD, std::to_string(stage->reborn_time)));
    const int known = std::clamp(stage->force_exp, 0, FULL_SKILL);
    bar->setClip(Rect{0, 0, known * BAR_STEP, bar->height()});
    skill->setText(std::to_string(stage->force_exp) + "%");
    levels->setDataProvider(make<ListCollection>(stage->levelInfo));
    levels->validate();
    showCurrentLevel();
    // Close the question about buying a revival if the player has one now. This happens if he has paid for
    // it, but the reply was lost.
    if (!stage->needsRevival())
        revival->removeFromParent();
}

// Scrolls to the floor on which the player fights next. The first floor is at the bottom of the list.
void SkyCityChallengeWin::showCurrentLevel() {
    const auto& rows = stage->levelInfo;
    const auto current = std::ranges::find(rows, SkyLevelData::NEXT, &SkyLevelData::proc_flag);
    if (current == rows.end() || (isKnown && current == rows.begin()))
        return;
    const double place = levels->maxScrollY() - ROW * ((*current)->no - 1);
    levels->scrollTo(0, std::max(0.0, place), isKnown ? 0 : 0.2);
}

void SkyCityChallengeWin::scrollByLevels(int direction) {
    const double last = levels->maxScrollY();
    const double below = std::floor((last - levels->scrollY()) / ROW) + direction;
    levels->scrollTo(0, std::clamp(last - ROW * below, 0.0, last), 0.2);
}

void SkyCityChallengeWin::goChallenge(const Event& event) {
    chosenLevel = event.data["id"].toInt();
    if (!stage->needsRevival())
        return bubble("openFightRequest", chosenLevel);
    revival->setData(stage->reborn_consume);
    CustomPopUpManager::show(revival.get());
}

void SkyCityChallengeWin::addTicket() {
    if (!CustomPopUpManager::isPopUp(revival.get()))
        return;
    revival->removeFromParent();
    bubble("openFightRequest", chosenLevel);
}

// If the player doesn't know the area well enough for a sweep, send the request nevertheless: the server then
// tells him why it refuses.
void SkyCityChallengeWin::askToSweep() {
    if (stage->force_exp < FULL_SKILL)
        return bubble("raidsRequest", stage->force_id);
    sweep->setGold(stage->raids_consume);
    CustomPopUpManager::show(sweep.get());
}

void SkyCityChallengeWin::askToEnd() {
    CustomAlert::confirm(text("skyCity_overAlert"), this, [this] { bubble("overChallengeRequest"); });
}

void SkyCityChallengeWin::onTriggeredClose() {
    CustomAlert::show(text("skyCity_huichengAlert"));
    over();
    dispatch(ControlsEvent::CLOSE);
}

void SkyCityChallengeWin::onDispose() {
    revival->dispose();
    sweep->dispose();
    FullWindow::onDispose();
}

}  // namespace game::skyCity
