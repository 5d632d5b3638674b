/*
 * Lets the player pick an area, asks him to confirm the entry and passes the request on, while a
 * countdown waits for the next refresh of his entries. setData() fills the labels and the list and
 * starts the timer; when the time has run out, onSecond() asks for new data with "getTime". A tap
 * goes from onEnterNodeHandler() to confirmEntering(), which reads the entries left from the same
 * record. The scenery runs on its own clock, apart from that timer.
 */
#include "game/modules/skyCity/parts/SkyCitySelectWin.h"

#include <algorithm>

#include "game/controls/Centre.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/Doors.h"
#include "game/controls/Ink.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/Atlases.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/skyCity/items/NodeItemRenderer.h"
#include "game/modules/skyCity/parts/TextBackground.h"

namespace game::skyCity {

namespace {

// SCROLL_STEP is a little more than one row with its gap, 100 + 3 pixels. LIST_X also decides
// where the cranes fade, so the two move together.
constexpr double SCROLL_STEP = 110, LIST_X = 664;

}  // namespace

SkyCitySelectWin::SkyCitySelectWin() : timer(adopt(make<Timer>(1000, this, &SkyCitySelectWin::onSecond))) {
    setSize(960, 640);
}

void SkyCitySelectWin::initialize() {
    Atlases::loadForWindow(this, "skyCity");
    Popup::initialize();
    add(textBackground(), 31, 27, 168, 58);
    centreOn(add(picture("tongtianta", "wordart")), {115, 56});
    add(textBackground(), 31, 539, 214, 74);
    lblFreeEntries = add(paragraph({.size = 20}), 48, 549, 190);
    lblPaidEntries = add(paragraph({.size = 20}), 48, 579, 190);
    add(button("yellow48", text("skyCity_huizhangShop")), 482, 557, 154, 52)->onTap(this, [] {
        if (ModuleManager::isAvailable("arena"))
            ModuleManager::tell("arena", "openPoints");
        else
            showNotOpenYet();
    });

    listNode_ = add(make<List>(cells<NodeItemRenderer>(), Column{.gap = 3}), LIST_X, 82, 235, 475);
    listNode_->setName("stages");
    listNode_->setScrollBarsVisible(false);
    listNode_->on("change", this, &SkyCitySelectWin::onEnterNodeHandler);
    addArrow("turn-left", -1, 50);
    addArrow("turn-right", 1, 590);
}

// The background is added here, so that the frame of the window lies over it.
void SkyCitySelectWin::createImgBottom() {
    add(picture("sky/city", "skyCity"), 11, 9);
    addCranesAndCloud();
}

// Adds cranes that fly to the right and fade before they reach the list of areas, and a cloud that moves a
// little.
void SkyCitySelectWin::addCranesAndCloud() {
    constexpr double START_X = -70, END_X = LIST_X - 90, FADE_LENGTH = 90, CLOUD_MOVEMENT = 20;
    constexpr struct { double x, y, size; } CRANES[] = {{95, 388, 0.9}, {30, 452, 0.7}, {520, 306, 0.6}};
    const auto frames = textures("sky/crane_", "skyCity");
    const auto sky = add(make<Container>());
    sky->setClip(Rect{11, 9, 938, 622});
    sceneryClock = make<SceneryClock>(this, 6);
    for (const auto& [x, y, size] : CRANES) {
        const auto crane = sky->add(picture("sky/crane_0", "skyCity"), x, y);
        crane->setScale(size);
        crane->setTouchable(false);
        // The frame number starts at the crane's x, so that the cranes don't beat their wings in
        // step. With 8 frames, 95, 30 and 520 would first show frames 0, 7 and 1.
        sceneryClock->onStep(crane.get(),
                             [crane = crane.get(), frames, frameNumber = std::size_t(x)](double) mutable {
                                 // END_X is 664 - 90 = 574. A crane that has reached it starts
                                 // again at -70, left of the clipped area.
                                 crane->setX(crane->x() < END_X ? crane->x() + 2 : START_X);
                                 // The crane is opaque up to x = 484, half faded at 529 and gone
                                 // at 574. The clamp also covers a step past the end, such as 575.
                                 crane->setAlpha(std::clamp((END_X - crane->x()) / FADE_LENGTH, 0.0, 1.0));
                                 // Without frames the remainder would divide by zero; the crane
                                 // then keeps its first picture.
                                 if (!frames.empty())
                                     crane->setTexture(frames[++frameNumber % frames.size()]);
                             });
    }
    const auto cloud = add(picture("sky/cloud", "skyCity"), 350, 462);
    cloud->setTouchable(false);
    sceneryClock->tween(cloud.get(), CLOUD_MOVEMENT)
        ->animate(&DisplayObject::x, &DisplayObject::setX, 350 + CLOUD_MOVEMENT)
        ->setRepeat(0)
        ->setReverse();
}

void SkyCitySelectWin::addArrow(const char* name, int direction, double y) {
    const auto arrow = add(pictureButton(name, "", "", "sceneIcons"))->onTap(this, [this, direction] {
        // The clamp stops at the ends: from position 50, a step up would give -60 and becomes 0.
        listNode_->scrollTo(
            0, std::clamp(listNode_->scrollY() + direction * SCROLL_STEP, 0.0, listNode_->maxScrollY()), 0.2);
    });
    arrow->setName(direction < 0 ? "up" : "down");
    arrow->setRotation(90);
    centreOn(arrow, {781, y});
}

// Uses the labels and the list at once, so initialize() must have run. It reverses the areas
// inside the record itself; the same record passed twice would put the first area on top.
void SkyCitySelectWin::setData(Ref<SkyInfoData> newInfo) {
    info = std::move(newInfo);
    lblFreeEntries->setText(text("mianfei") + coloured(Ink::GOOD, std::to_string(info->free_time)));
    lblPaidEntries->setText(text("qianggong") + coloured(Ink::ACCENT, std::to_string(info->force_time)));
    // The list shows the first area at the bottom.
    std::ranges::reverse(info->army_info);
    listNode_->setDataProvider(make<ListCollection>(info->army_info));
    // The end of the list is known only after the new entries are laid out.
    listNode_->validate();
    listNode_->scrollToEnd(0.25);
    secondsLeft = info->refresh_time;
    if (secondsLeft > 0)
        timer->start();
}

void SkyCitySelectWin::onSecond() {
    if (secondsLeft > 0) {
        --secondsLeft;
        return;
    }
    // This comes one tick after the count reaches 0: a refresh_time of 2 counts 1, 0 and raises
    // the event on the third tick. Stopping first keeps the event from being repeated every
    // second.
    stopTimer();
    bubble("getTime");
}

void SkyCitySelectWin::onEnterNodeHandler() {
    const auto area = listNode_->selectedItem<ArmyInfoData>();
    if (!area)
        return;
    // Clearing the selection lets a second tap on the same area count as a change. The area is
    // held in a local variable, so its id is still there afterwards.
    listNode_->clearSelection();
    confirmEntering(area->id);
    dispatch("GuideSelectNode");
}

void SkyCitySelectWin::confirmEntering(int areaId) {
    const auto confirmEntry = [this, areaId](const std::string& question) {
        CustomAlert::confirm(question, this, [this, areaId] { bubble("openChallengeWinRequest", areaId); });
    };
    // Free entries are used up before paid ones: with 0 free and 2 paid entries, the question
    // names the price.
    if (info->free_time > 0)
        confirmEntry(text("skyCity_freeAlert", text("skyCity_" + std::to_string(areaId))));
    else if (info->force_time > 0)
        confirmEntry(text("skyCity_stormAlert", info->force_consume));
    else
        CustomAlert::show(text("skyCity_Alert3"));
}

void SkyCitySelectWin::onTapClose() {
    dispatch(ControlsEvent::CLOSE);
}

}  // namespace game::skyCity
