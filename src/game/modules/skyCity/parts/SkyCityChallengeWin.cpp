/*
 * Shows the floors of one area as a list that climbs from the bottom, and turns taps into requests
 * that bubble to the owner of the window. setData() must come first, because the handlers read the
 * area without a check. A tap on a floor runs through goChallenge(), which either requests the
 * fight at once or keeps the floor's id and opens the revival pop-up; addTicket() later picks up
 * that id. The two pop-ups raise bare events, and the window adds the id of the area before it
 * passes them on.
 */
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
#include "game/modules/skyCity/parts/SkyCityPopups.h"
#include "game/modules/skyCity/parts/TextBackground.h"

namespace game::skyCity {

namespace {

// The atlas and the picture in it share this name, so showBackground() passes the constant for
// both.
constexpr const char* BACKGROUND_ATLAS = "scene-3106";
constexpr double ROW_HEIGHT = ChallengeItemRenderer::HEIGHT;
// Fills the bar completely, and is also the mastery from which confirmSweep() asks before it sends
// the request.
constexpr int MAX_MASTERY_PERCENT = 100;
/// The length of the progress bar for each percent, in pixels.
constexpr double BAR_LENGTH_PER_PERCENT = 2;

}  // namespace

// The pop-ups are kept as long as the window, so the listeners that initialize() puts on them
// still serve when a pop-up is shown again.
SkyCityChallengeWin::SkyCityChallengeWin()
    : revivalPopup(adopt(make<BuySkyTicketWin>())), sweepPopup(adopt(make<RaidsPopup>())) {
}

SkyCityChallengeWin::~SkyCityChallengeWin() = default;

// Does not call the function of the base class, because this window has another background: the picture of a
// battle, with a frame over it.
void SkyCityChallengeWin::initialize() {
    Atlases::loadForWindow(this, "skyCity");
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
    // The empty image goes in first: showBackground() needs it when the atlas has loaded, and the
    // frame, added later, lies over it.
    background = add(make<Image>());
    Atlases::loadFor(BACKGROUND_ATLAS, this, &SkyCityChallengeWin::showBackground);
    const auto frame = add(make<Container>());
    frame->add(picture("sky/clouds", "skyCity"), 11, 9);
    addHeading(*frame);
    addFloors(*frame);
    addButtons(*frame);
    const auto border =
        frame->add(panel(Panel::PANEL_TWENTYTHREE), 0, 0, GameConfig::winWidth, GameConfig::winHeight);
    // The border lies over the floors and buttons added before it. If it took touches, they would
    // not reach those controls.
    border->setTouchable(false);
    const auto close = frame->add(makeCloseButton())->onTap(this, &SkyCityChallengeWin::onTriggeredClose);
    close->place(GameConfig::winWidth - close->width(), 0);
    frame->place((width() - GameConfig::winWidth) / 2, (height() - GameConfig::winHeight) / 2);

    // The id is read when the event arrives. It can't be read here, since setData() validates the
    // window before it stores the area.
    revivalPopup->on("buyTicket", this, [this] { bubble("buyTicketRequest", area->force_id); });
    sweepPopup->on("raidsRequest", this, [this] { bubble("raidsRequest", area->force_id); });
}

// Shows the background. From now on, its pixels use memory only while the window is open.
void SkyCityChallengeWin::showBackground() {
    Atlases::loadForWindow(this, BACKGROUND_ATLAS);
    background->setTexture(texture(BACKGROUND_ATLAS, BACKGROUND_ATLAS));
    background->adoptTextureSize();
    // A size of at least 1 keeps the scale below from dividing by zero.
    const Point size{std::max(1.0, background->width()), std::max(1.0, background->height())};
    // The larger ratio makes the picture cover the whole window. For a window of 1200 x 640 and a
    // picture of 960 x 640, the ratios are 1.25 and 1, so the picture becomes 1200 x 800 and
    // sticks out 80 pixels above and below.
    background->setScale(std::max(width() / size.x, height() / size.y));
    centreIn(background, {0, 0, width(), height()});
}

void SkyCityChallengeWin::addHeading(Container& frame) {
    frame.add(textBackground(), 31, 27, 248, 74);
    lblName = frame.add(label({.size = 32, .colour = Ink::ACCENT, .bold = true}), 48, 32);
    lblRevivals = frame.add(paragraph({.size = 20}), 48, 71, 220);
    frame.add(textBackground(), 651, 27, 234, 74);
    frame.add(label({.size = 20, .align = Align::Centre}, text("skyCity_skilled")), 651, 34, 234);
    frame.add(picture("role/progress-bg", "modulesUI"), 663, 68);
    masteryBar = frame.add(picture("map/orderBar", "modulesUI"), 668, 70);
    // The width of 200 equals the full bar, 100 percent at 2 pixels each, so the number stands in
    // its middle. Change it together with BAR_LENGTH_PER_PERCENT.
    lblMastery = frame.add(label({.size = 16, .bold = true, .align = Align::Centre}), 668, 67, 200);
}

void SkyCityChallengeWin::addFloors(Container& frame) {
    floorList = frame.add(
        make<List>(cells<ChallengeItemRenderer>(), Column{.gap = 3, .horizontal = EntryAlign::Centre}), 27,
        108, 905, 430);
    floorList->setName("levels");
    // Rows are not selected; the button in a row raises "GoChallenge", which bubbles up to the
    // list.
    floorList->setSelectable(false);
    floorList->setScrollBarsVisible(false);
    floorList->on("GoChallenge", this, &SkyCityChallengeWin::goChallenge);
    // The last value counts floors upwards: 1 leads to a higher floor and so to a smaller scroll
    // position.
    for (const auto& [name, rotation, y, direction] :
         {std::tuple("up", 90, 81, 1), std::tuple("down", 270, 567, -1)}) {
        const auto arrow =
            frame.add(pictureButton("arrow-left", "", "", "sceneIcons"))->onTap(this, [this, direction] {
                scrollByFloors(direction);
            });
        arrow->setName(name);
        arrow->setRotation(rotation);
        centreOn(arrow, {480, double(y)});
    }
}

void SkyCityChallengeWin::addButtons(Container& frame) {
    const auto btnSweep =
        frame.add(button("blue48"), 62, 554, 158, 56)->onTap(this, &SkyCityChallengeWin::confirmSweep);
    btnSweep->setIcon(texture("saodang", "wordart"));
    btnSweep->setName("sweep");
    const auto btnEnd =
        frame.add(button("red48"), 730, 554, 180, 56)->onTap(this, &SkyCityChallengeWin::confirmEnd);
    btnEnd->setIcon(texture("jiesutiaozhang", "wordart"));
    btnEnd->setName("end");
}

void SkyCityChallengeWin::setData(Ref<SkyForceData> newArea) {
    // The labels, the bar and the list are made in initialize(), so the window must be validated
    // before they are filled.
    validate();
    area = std::move(newArea);
    lblName->setText(text("skyCity_" + std::to_string(area->force_id)));
    lblRevivals->setText(text("skyCity_revive") + coloured(Ink::GOOD, std::to_string(area->reborn_time)));
    // Only the bar is limited: a mastery of 130 gives a bar of 100 * 2 = 200 pixels, while the
    // label still says 130%.
    const int masteryPercent = std::clamp(area->force_exp, 0, MAX_MASTERY_PERCENT);
    masteryBar->setClip(Rect{0, 0, masteryPercent * BAR_LENGTH_PER_PERCENT, masteryBar->height()});
    lblMastery->setText(std::to_string(area->force_exp) + "%");
    floorList->setDataProvider(make<ListCollection>(area->levelInfo));
    // The list must lay out the new floors first, because the scrolling below relies on
    // maxScrollY().
    floorList->validate();
    scrollToCurrentFloor();
    // Close the question about buying a revival if the player has one now. This happens if he has paid for
    // it, but the reply was lost.
    if (!area->mustBuyRevival())
        revivalPopup->removeFromParent();
}

// Scrolls to the floor on which the player fights next. The first floor is at the bottom of the list.
void SkyCityChallengeWin::scrollToCurrentFloor() {
    const auto& floors = area->levelInfo;
    const auto currentFloor = std::ranges::find(floors, SkyLevelData::NEXT, &SkyLevelData::proc_flag);
    // If no floor is marked NEXT, there is nothing to read below and the list stays where it is.
    if (currentFloor == floors.end() || (jumpsToFloor && currentFloor == floors.begin()))
        return;
    // The largest scroll position shows floor 1, and each floor above it lies one row higher. With
    // a maximum of 1000, floor 3 gives 1000 - 215 * 2 = 570. For the upper floors the result can
    // fall below 0, which the next line prevents.
    const double scrollPosition = floorList->maxScrollY() - ROW_HEIGHT * ((*currentFloor)->no - 1);
    floorList->scrollTo(0, std::max(0.0, scrollPosition), jumpsToFloor ? 0 : 0.2);
}

void SkyCityChallengeWin::scrollByFloors(int direction) {
    const double maxScroll = floorList->maxScrollY();
    // Counts whole rows from the bottom, so that the list stops at a multiple of the row height.
    // With a maximum of 1000 and a position of 600, 400 / 215 gives 1 row; one floor up makes 2,
    // and the list moves to 1000 - 430 = 570. The clamp holds it at both ends.
    const double rowsBelow = std::floor((maxScroll - floorList->scrollY()) / ROW_HEIGHT) + direction;
    floorList->scrollTo(0, std::clamp(maxScroll - ROW_HEIGHT * rowsBelow, 0.0, maxScroll), 0.2);
}

void SkyCityChallengeWin::goChallenge(const Event& event) {
    // Kept in a member because the fight may have to wait until addTicket() reports the purchase.
    chosenFloorId = event.data["id"].toInt();
    if (!area->mustBuyRevival())
        return bubble("openFightRequest", chosenFloorId);
    revivalPopup->setData(area->reborn_consume);
    CustomPopUpManager::show(revivalPopup.get());
}

void SkyCityChallengeWin::addTicket() {
    // An open pop-up is the sign that the player still wants the fight. Call this before setData()
    // brings an area that needs no revival, because setData() removes the pop-up and the fight
    // would then not start.
    if (!CustomPopUpManager::isPopUp(revivalPopup.get()))
        return;
    revivalPopup->removeFromParent();
    bubble("openFightRequest", chosenFloorId);
}

// If the player's mastery of the area is too low for a sweep, the request is sent nevertheless: the server
// refuses it, and tells him the reason.
void SkyCityChallengeWin::confirmSweep() {
    if (area->force_exp < MAX_MASTERY_PERCENT)
        return bubble("raidsRequest", area->force_id);
    // The price is set anew before the pop-up is shown, since it belongs to the current area.
    sweepPopup->setGold(area->raids_consume);
    CustomPopUpManager::show(sweepPopup.get());
}

void SkyCityChallengeWin::confirmEnd() {
    CustomAlert::confirm(text("skyCity_overAlert"), this, [this] { bubble("overChallengeRequest"); });
}

void SkyCityChallengeWin::onTriggeredClose() {
    CustomAlert::show(text("skyCity_huichengAlert"));
    // Set before the event goes out, so that the next setData() already jumps to the floor.
    over();
    dispatch(ControlsEvent::CLOSE);
}

}  // namespace game::skyCity
