/*
 * Keeps one sprite for each fish in the tank, matched by pid, and turns taps into requests. The
 * sprites hold the running countdowns, so the view asks them, not the model, which fish are
 * full-grown. Changes to the sprites or their times end in updateRipeMarker(), which shows or
 * hides the flicker on the sell button. The scenery clock is shared by the fish, the bubbles and
 * that flicker.
 */
#include "game/modules/fish/FishView.h"

#include <algorithm>

#include "engine/core/Event.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/Atlases.h"
#include "game/modules/fish/items/FishItemRenderer.h"
#include "game/modules/fish/parts/FishBars.h"
#include "game/modules/fish/parts/FishPopups.h"

namespace game::fish {

// Defined here because the header only declares the classes that the Ref members point to, and
// they must be complete at this point.
FishView::FishView() = default;
FishView::~FishView() = default;

void FishView::initialize() {
    Atlases::loadForWindow(this, "aquarium");
    Atlases::loadForWindow(this, "lights");
    // Must exist before addButtons(), which already uses it through updateRipeMarker().
    sceneryClock = make<SceneryClock>(this, 30);
    add(picture("fish/tank", "aquarium"), 11, 9);
    Window::initialize();
    tankArea = add(make<Control>(), 15, 70, width() - 30, 435);
    bubbleArea = add(make<Container>(), 15, 70);
    // The bubbles lie over the tank, so without this they could take taps meant for the fish.
    bubbleArea->setTouchable(false);
    fishButtomCanvas = add(make<FishButtomCanvas>(model()->allBaseFishCollection), 35, 490);
    add(make<FishUserResCanvas>(), 26, 16);
    addButtons();
    // Select the first kind of fish whenever the window is opened.
    on("addedToStage", this, [this] { fishButtomCanvas->lstFishFry()->setSelectedIndex(0); });

    fodderPopup = make<BuyFodderPopup>();
    fodderPopup->on("FishSpeedUpRequest", this,
                    [this](Event& event) { dispatch("FishSpeedUpRequest", event.data); });
    // The pop-up's event is passed on under the name that the controller listens for.
    fodderPopup->on("FishOneKeySpeedUpRequest", this, [this] { dispatch("OneRipeRequest"); });
    recordPopup = make<FishRecordPopup>();
    sceneryClock->add(make<DelayedCall>(1, Callback<>(this, &FishView::onBubbleTick), -1).get());
}

void FishView::addButtons() {
    const auto addButton = [this](const std::string& name, double x, auto onTap) {
        const Ref<CustomButton> newButton =
            add(pictureButton("fish/" + name, "", "", "aquarium"), x, 16)->onTap(this, onTap);
        newButton->setName(name);
        // Gives the button its final size now, because the marker is centred on the bounds of the
        // sell button below.
        newButton->validate();
        return newButton;
    };
    addButton("record", 424, [this] { dispatch("OpenRecordRequest"); });
    addButton("oneRipe", 580, &FishView::onFeedAll);
    const auto btnSell = addButton("sell", 736, &FishView::onSellAll);
    ripeMarker = add(frameClip("ball-flicker", "effect", 12), 0, 0, 76, 76);
    centreIn(ripeMarker, btnSell->bounds());
    ripeMarker->setName("ripeMarker");
    ripeMarker->setTouchable(false);
    updateRipeMarker();
}

void FishView::onSetNowFish(const Tank& tank) {
    // With sprites 1, 2, 3 and a tank of 2, 3, 4, sprite 1 turns into coins and leaves the list, 2
    // and 3 stay as they are, and 4 is added below. A sold sprite is no longer found by spriteOf()
    // or counted as full-grown.
    std::erase_if(sprites_, [&](const Ref<FishItemRenderer>& sprite) {
        const bool isSold = std::ranges::find(tank, sprite->dataVO->pid, &FishInfoVO::pid) == tank.end();
        if (isSold)
            sprite->changeToSilver();
        return isSold;
    });
    for (const auto& fish : tank)
        if (!spriteOf(fish->pid))
            addFishToBox(fish);
    updateRipeMarker();
}

void FishView::addFishToBox(const Ref<FishInfoVO>& fish) {
    const auto sprite = tankArea->add(make<FishItemRenderer>(fish, sceneryClock));
    sprite->on("Tap", this, &FishView::onTapFish);
    sprite->on("HasFishRiped", this, &FishView::onRipe);
    sprites_.push_back(sprite);
    // A fish that is still growing goes behind the others, so it doesn't cover full-grown fish.
    if (fish->ctime > 0)
        tankArea->setIndex(sprite.get(), 0);
}

void FishView::updateAllFishItemTime(const Tank& tank) {
    for (const auto& fish : tank)
        if (FishItemRenderer* sprite = spriteOf(fish->pid))
            sprite->setIntTime(fish->ctime);
    updateRipeMarker();
}

void FishView::fishSpeedUp(int pid) {
    if (FishItemRenderer* sprite = spriteOf(pid))
        sprite->addFodder();
    updateRipeMarker();
}

// The list can still be empty when the window opens, so the selection is made again once the kinds
// have arrived.
void FishView::selectFirstKind() {
    if (List* kindList = fishButtomCanvas->lstFishFry(); kindList->selectedIndex() < 0)
        kindList->setSelectedIndex(0);
}

void FishView::fillFishRecord(const Value& record) {
    if (isOnStage())
        recordPopup->showWith(record);
}

bool FishView::isRecordShown() const {
    // The pop-up is null until initialize() has run.
    return recordPopup && recordPopup->isOnStage();
}

FishItemRenderer* FishView::spriteOf(int pid) const {
    const auto found =
        std::ranges::find(sprites_, pid, [](const auto& sprite) { return sprite->dataVO->pid; });
    return found == sprites_.end() ? nullptr : found->get();
}

bool FishView::hasRipeFish() const {
    return std::ranges::any_of(sprites_, [](const auto& sprite) { return sprite->intTime() <= 0; });
}

void FishView::updateRipeMarker() {
    ripeMarker->setVisible(hasRipeFish());
    if (ripeMarker->isVisible())
        sceneryClock->add(ripeMarker->motion());
    else
        sceneryClock->remove(ripeMarker->motion());
}

// Closes the question about fodder if no fish needs it any more.
void FishView::onRipe() {
    updateRipeMarker();
    // Without a pid the question concerns all fish, and any growing fish keeps it open. If it is
    // about fish 7, it stays when fish 3 ripens and closes when fish 7 does.
    const Value pid = fodderPopup->data()["pid"];
    const auto needsFodder = [&pid](const auto& sprite) {
        return sprite->intTime() > 0 && (pid.isNone() || sprite->dataVO->pid == pid.toInt());
    };
    if (std::ranges::none_of(sprites_, needsFodder))
        fodderPopup->removeFromParent();
}

// This function is called every second. It adds a bubble in two of every five calls.
void FishView::onBubbleTick() {
    // Bubbles appear on ticks 1, 5, 6, 10, 11 and so on, so the gaps between them are uneven.
    if (++bubbleTicks % 5 <= 1)
        bubbleArea->add(make<BubbleItem>(), 50 + randomUpTo(tankArea->width() - 100), height() - 170)
            ->beginMove(*sceneryClock);
}

void FishView::onTapFish(Event& event) {
    const int pid = event.data.toInt();
    // The sprite is null if the fish has left the tank, and the tap is then ignored.
    const FishItemRenderer* sprite = spriteOf(pid);
    if (sprite && sprite->intTime() > 0)
        fodderPopup->setCost(pid, sprite->intTime());
    else if (sprite)
        dispatch("SellFishRequest", {{"pid", pid}, {"is_bat", 0}});
}

void FishView::onSellAll() {
    // Uses the same service as the sale of one fish; is_bat is 1 here and 0 there.
    if (hasRipeFish())
        dispatch("OneSellFishRequest", {{"pid", 0}, {"is_bat", 1}});
    else
        CustomAlert::show(text("fish_meiyoushu"));
}

void FishView::onFeedAll() {
    // The sum has 64 bits, so the prices of many fish can't overflow an int. A total of 0 opens no
    // question.
    std::int64_t totalPrice = 0;
    for (const auto& sprite : sprites_)
        totalPrice += fodderPrice(sprite->intTime());
    if (totalPrice > 0)
        fodderPopup->setCountCost(totalPrice);
}

void FishView::onDispose() {
    // The pop-ups are not children of this window, so they are disposed of here. Both are made
    // together in initialize(), so one test covers the two.
    if (fodderPopup) {
        fodderPopup->dispose();
        recordPopup->dispose();
    }
    Window::onDispose();
}

}  // namespace game::fish
