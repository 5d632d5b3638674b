#include "game/modules/fish/FishView.h"

#include <algorithm>

#include "engine/core/Event.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/Atlases.h"
#include "game/modules/fish/FishModel.h"
#include "game/modules/fish/items/FishItemRenderer.h"
#include "game/modules/fish/parts/FishBars.h"
#include "game/modules/fish/parts/FishPopups.h"

namespace game::fish {

FishView::FishView() = default;
FishView::~FishView() = default;

void FishView::initialize() {
    Atlases::keepFor(this, "aquarium");
    Atlases::keepFor(this, "lights");
    scenery = make<SceneryClock>(this, 30);
    add(picture("fish/tank", "aquarium"), 11, 9);
    Window::initialize();
    tankArea = add(make<Control>(), 15, 70, width() - 30, 435);
    bubbleArea = add(make<Container>(), 15, 70);
    bubbleArea->setTouchable(false);
    fishButtomCanvas = add(make<FishButtomCanvas>(model<FishModel>()->allBaseFishCollection), 35, 490);
    add(make<FishUserResCanvas>(), 26, 16);
    addButtons();
    // Select the first kind of fish whenever the window is opened.
    on("addedToStage", this, [this] { fishButtomCanvas->lstFishFry()->setSelectedIndex(0); });

    fodderPopup = make<BuyFodderPopup>();
    fodderPopup->on("FishSpeedUpRequest", this,
                    [this](Event& event) { dispatch("FishSpeedUpRequest", event.data); });
    fodderPopup->on("FishOneKeySpeedUpRequest", this, [this] { dispatch("OneRipeRequest"); });
    recordPopup = make<FishRecordPopup>();
    scenery->add(make<DelayedCall>(1, Callback<>(this, &FishView::onBubbleTick), -1).get());
}

void FishView::addButtons() {
    const auto addButton = [this](const std::string& name, double x, auto onTap) {
        const Ref<CustomButton> made =
            add(pictureButton("fish/" + name, "", "", "aquarium"), x, 16)->onTap(this, onTap);
        made->setName(name);
        made->validate();
        return made;
    };
    addButton("record", 424, [this] { dispatch("OpenRecordRequest"); });
    addButton("oneRipe", 580, &FishView::onRipenAll);
    const auto sell = addButton("sell", 736, &FishView::onSellAll);
    ripeMarker = add(frameClip("ball-flicker", "effect", 12), 0, 0, 76, 76);
    centreIn(ripeMarker, sell->bounds());
    ripeMarker->setName("ripeMarker");
    ripeMarker->setTouchable(false);
    showRipeMarker();
}

void FishView::onSetNowFish(const Tank& tank) {
    std::erase_if(swimming, [&](const Ref<FishItemRenderer>& sprite) {
        const bool isSold = std::ranges::find(tank, sprite->dataVO->pid, &FishInfoVO::pid) == tank.end();
        if (isSold)
            sprite->changeToSilver();
        return isSold;
    });
    for (const auto& fish : tank)
        if (!spriteOf(fish->pid))
            addFishToBox(fish);
    showRipeMarker();
}

void FishView::addFishToBox(const Ref<FishInfoVO>& fish) {
    const auto sprite = tankArea->add(make<FishItemRenderer>(fish, scenery));
    sprite->on("Tap", this, &FishView::onTapFish);
    sprite->on("HasFishRiped", this, &FishView::showRipeMarker);
    swimming.push_back(sprite);
    if (fish->ctime > 0)
        tankArea->setIndex(sprite.get(), 0);
}

void FishView::updateAllFishItemTime(const Tank& tank) {
    for (const auto& fish : tank)
        if (FishItemRenderer* sprite = spriteOf(fish->pid))
            sprite->setIntTime(fish->ctime);
    showRipeMarker();
}

void FishView::fishSpeedUp(int pid) {
    if (FishItemRenderer* sprite = spriteOf(pid))
        sprite->addFodder();
    showRipeMarker();
}

void FishView::selectFirstKind() {
    if (List* fry = fishButtomCanvas->lstFishFry(); fry->selectedIndex() < 0)
        fry->setSelectedIndex(0);
}

void FishView::fillFishRecord(const Value& record) {
    if (isOnStage())
        recordPopup->showWith(record);
}

bool FishView::isRecordShown() const {
    return recordPopup && recordPopup->isOnStage();
}

FishItemRenderer* FishView::spriteOf(int pid) const {
    const auto found =
        std::ranges::find(swimming, pid, [](const auto& sprite) { return sprite->dataVO->pid; });
    return found == swimming.end() ? nullptr : found->get();
}

bool FishView::hasRipeFish() const {
    return std::ranges::any_of(swimming, [](const auto& sprite) { return sprite->intTime() <= 0; });
}

void FishView::showRipeMarker() {
    ripeMarker->setVisible(hasRipeFish());
    if (ripeMarker->isVisible())
        scenery->add(ripeMarker->motion());
    else
        scenery->remove(ripeMarker->motion());
}

// Is called every second. Adds a bubble in two of five seconds.
void FishView::onBubbleTick() {
    if (++bubbleTicks % 5 <= 1)
        bubbleArea->add(make<BubbleItem>(), 50 + upTo(tankArea->width() - 100), height() - 170)
            ->beginMove(*scenery);
}

void FishView::onTapFish(Event& event) {
    const int pid = event.data.toInt();
    const FishItemRenderer* sprite = spriteOf(pid);
    if (sprite && sprite->intTime() > 0)
        fodderPopup->setCost(pid, sprite->intTime());
    else if (sprite)
        dispatch("SellFishRequest", Value::object({{"pid", pid}, {"is_bat", 0}}));
}

void FishView::onSellAll() {
    if (hasRipeFish())
        dispatch("OneSellFishRequest", Value::object({{"pid", 0}, {"is_bat", 1}}));
    else
        CustomAlert::show(text("fish_meiyoushu"));
}

void FishView::onRipenAll() {
    std::int64_t sum = 0;
    for (const auto& sprite : swimming)
        sum += fodderPrice(sprite->intTime());
    if (sum > 0)
        fodderPopup->setCountCost(sum);
}

void FishView::onDispose() {
    if (fodderPopup) {
        fodderPopup->dispose();
        recordPopup->dispose();
    }
    Window::onDispose();
}

}  // namespace game::fish
