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
#include "game/modules/skyCity/parts/Plate.h"

namespace game::skyCity {

namespace {

constexpr double STEP = 110, LIST_X = 664;

}  // namespace

SkyCitySelectWin::SkyCitySelectWin() : timer(make<Timer>(1000, this, &SkyCitySelectWin::onSecond)) {
    setSize(960, 640);
}

void SkyCitySelectWin::initialize() {
    Atlases::keepFor(this, "skyCity");
    Popup::initialize();
    add(plate(), 31, 27, 168, 58);
    centreOn(add(picture("tongtianta", "wordart")), {115, 56});
    add(plate(), 31, 539, 214, 74);
    free = add(paragraph({.size = 20}), 48, 549, 190);
    storm = add(paragraph({.size = 20}), 48, 579, 190);
    add(button("yellow48", text("skyCity_huizhangShop")), 482, 557, 154, 52)->onTap(this, [] {
        if (ModuleManager::isOffered("arena"))
            ModuleManager::tell("arena", "openPoints");
        else
            sayNotOpenYet();
    });

    stages = add(make<List>(cells<NodeItemRenderer>(), Column{.gap = 3}), LIST_X, 82, 235, 475);
    stages->setName("stages");
    stages->setScrollBarsVisible(false);
    stages->on("change", this, &SkyCitySelectWin::onEnterNodeHandler);
    addArrow("turn-left", -1, 50);
    addArrow("turn-right", 1, 590);
}

// The background is added here, so that the frame of the window lies over it.
void SkyCitySelectWin::createImgBottom() {
    add(picture("sky/city", "skyCity"), 11, 9);
    addCranes();
}

// Adds cranes that fly to the right, and fade before they reach the list of areas.
void SkyCitySelectWin::addCranes() {
    constexpr double START = -70, END = LIST_X - 90, FADING = 90, SWAY = 20;
    constexpr struct { double x, y, size; } CRANES[] = {{95, 388, 0.9}, {30, 452, 0.7}, {520, 306, 0.6}};
    const auto frames = textures("sky/crane_", "skyCity");
    const auto sky = add(make<Container>());
    sky->setClip(Rect{11, 9, 938, 622});
    scenery = make<SceneryClock>(this, 6);
    for (const auto& [x, y, size] : CRANES) {
        const auto crane = sky->add(picture("sky/crane_0", "skyCity"), x, y);
        crane->setScale(size);
        crane->setTouchable(false);
        scenery->onStep(crane.get(), [crane = crane.get(), frames, beat = std::size_t(x)](double) mutable {
            crane->setX(crane->x() < END ? crane->x() + 2 : START);
            crane->setAlpha(std::clamp((END - crane->x()) / FADING, 0.0, 1.0));
            if (!frames.empty())
                crane->setTexture(frames[++beat % frames.size()]);
        });
    }
    const auto cloud = add(picture("sky/cloud", "skyCity"), 350, 462);
    cloud->setTouchable(false);
    scenery->tween(cloud.get(), SWAY)
        ->animate(&DisplayObject::x, &DisplayObject::setX, 350 + SWAY)
        ->setRepeat(0)
        ->setReverse();
}

void SkyCitySelectWin::addArrow(const char* name, int direction, double y) {
    const auto arrow = add(pictureButton(name, "", "", "sceneIcons"))->onTap(this, [this, direction] {
        stages->scrollTo(0, std::clamp(stages->scrollY() + direction * STEP, 0.0, stages->maxScrollY()), 0.2);
    });
    arrow->setName(direction < 0 ? "up" : "down");
    arrow->setRotation(90);
    centreOn(arrow, {781, y});
}

void SkyCitySelectWin::setData(Ref<SkyInfoData> newest) {
    info = std::move(newest);
    free->setText(text("mianfei") + coloured(Ink::GOOD, std::to_string(info->free_time)));
    storm->setText(text("qianggong") + coloured(Ink::ACCENT, std::to_string(info->force_time)));
    // The list shows the first area at the bottom.
    std::ranges::reverse(info->army_info);
    stages->setDataProvider(make<ListCollection>(info->army_info));
    stages->validate();
    stages->scrollToEnd(0.25);
    countdown = info->refresh_time;
    if (countdown > 0)
        timer->start();
}

void SkyCitySelectWin::onSecond() {
    if (countdown > 0) {
        --countdown;
        return;
    }
    stopTimer();
    bubble("getTime");
}

void SkyCitySelectWin::onEnterNodeHandler() {
    const auto stage = stages->selectedItem<ArmyInfoData>();
    if (!stage)
        return;
    stages->clearSelection();
    askToEnter(stage->id);
    dispatch("GuideSelectNode");
}

void SkyCitySelectWin::askToEnter(int stage) {
    const auto ask = [this, stage](const std::string& question) {
        CustomAlert::confirm(question, this, [this, stage] { bubble("openChallengeWinRequest", stage); });
    };
    if (info->free_time > 0)
        ask(text("skyCity_freeAlert", text("skyCity_" + std::to_string(stage))));
    else if (info->force_time > 0)
        ask(text("skyCity_stormAlert", info->force_consume));
    else
        CustomAlert::show(text("skyCity_Alert3"));
}

void SkyCitySelectWin::onTapClose() {
    dispatch(ControlsEvent::CLOSE);
}

void SkyCitySelectWin::onDispose() {
    timer->dispose();
    Popup::onDispose();
}

}  // namespace game::skyCity
