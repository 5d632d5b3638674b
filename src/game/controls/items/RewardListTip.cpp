/*
 * Shows a strip with rewards, the currency amounts together with the other entries. openWith()
 * merges both into one array, copies it to the collection that the list displays, and opens the
 * strip if there is anything to show. If the level-up window is open, the strip waits for it to
 * go, and after that also for the connection if it is down. A tap closes the strip and empties the
 * collection.
 */
#include "game/controls/items/RewardListTip.h"

#include "engine/display/Motion.h"
#include "game/controls/Lights.h"
#include "game/controls/cards/GoodsCardItremRenderer.h"
#include "game/controls/items/Rewards.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/controls/windows/ToastBackground.h"
#include "game/manager/Atlases.h"
#include "game/manager/LayerManager.h"
#include "game/records/common/ItemData.h"
#include "kit/TapElsewhere.h"

namespace game {

namespace {

// rewardAmount points to the matching member of RewardAmounts, and a currency without one counts
// as 0. An amount of 0 adds no entry.
void addAmount(Value& rewards, const Currency& currency, const RewardAmounts& amounts) {
    const int amount = currency.rewardAmount ? amounts.*currency.rewardAmount : 0;
    if (amount != 0)
        rewards.append(currencyItem(currency.item, amount));
}

Value withAmounts(const Value& rewards, const RewardAmounts& amounts) {
    const Currency& cardExperience = *currencyOf("cardExp");
    Value result = Value::array();
    // The other currencies come first, then the given rewards, and card experience last. The
    // comparison is by address, so currencyOf() must return an element of currencies() itself.
    for (const Currency& currency : currencies())
        if (&currency != &cardExperience)
            addAmount(result, currency, amounts);
    for (const Value& entry : rewards)
        result.append(entry);
    addAmount(result, cardExperience, amounts);
    return result;
}

// Makes the list smaller, down to 60 percent, so that more rewards are visible. The player could not scroll
// the list, because the next tap closes the strip.
void scaleToFit(List& list) {
    constexpr double GAP = 5, MIN_SCALE = 0.6;
    // Width times scale gives back the visible width from an earlier call, so repeated draws don't
    // shrink the list further.
    const double availableWidth = list.width() * list.scaleX();
    const double middle = list.y() + list.height() * list.scaleY() / 2;
    const double neededWidth = list.dataProvider()->size() * (BaseCardItemRenderer::WIDTH + GAP) - GAP;
    // With 650 available, a needed width of 1000 gives the scale 0.65 and a list width of 1000.
    // For 1300 the limit of 0.6 applies: the list becomes about 1083 wide, and the last rewards
    // don't fit.
    const double scale = neededWidth > availableWidth ? std::max(MIN_SCALE, availableWidth / neededWidth) : 1;
    list.setScale(scale);
    list.setWidth(availableWidth / scale);
    // Moves the list so that its vertical middle stays in place when the scale changes its visible
    // height.
    list.setY(middle - list.height() * scale / 2);
}

// Adds rays of light behind the rewards.
void addLights(Container& strip) {
    const double width = strip.width();
    const auto lights = strip.add(make<Container>());
    lights->setClip(Rect{0, 8, width, strip.height() - 16});
    lights->setTouchable(false);
    const Point middle{width / 2, 118};
    lights->add(light("streak", {width, 250}, 0xFF9A30, 0.5), middle.x, middle.y);
    const auto rays = lights->add(light("rays", {430, 430}, 0xFFB83A, 0.5), middle.x, middle.y);
    rotateTo(rays.get(), 360, 60)->setRepeat(0);
    for (const int side : {-1, 1})
        lights->add(light("spark", {70, 70}, 0xFFD890, 0.7), middle.x + side * 318, middle.y - 6);
}

}  // namespace

void RewardListTip::show(const Value& rewards, const RewardAmounts& amounts, std::string_view tips) {
    sharedInstance<RewardListTip>().openWith(rewards, amounts, tips);
}

void RewardListTip::openWith(const Value& rewards, const RewardAmounts& amounts, std::string_view tips) {
    if (!enbabled)
        return;
    const Value allRewards = withAmounts(rewards, amounts);
    setTips(tips);
    setData(allRewards);
    if (!allRewards.isEmpty())
        open();
}

void RewardListTip::close() {
    sharedInstance<RewardListTip>().doClose();
}

void RewardListTip::setTips(std::string_view text) {
    update(this, tips, std::string(text), Flag::Data);
}

void RewardListTip::setData(const Value& rewards) {
    // The list is bound to this collection, so the content is replaced and the object stays the
    // same.
    entries->replaceAll(rewards);
    invalidate(Flag::Data);
}

void RewardListTip::initialize() {
    setSize(750, 210);
    Atlases::loadForWindow(this, "lights");
    addToastBackground(*this);
    addLights(*this);
    lbl_ = add(label({.colour = 0x00FF00, .bold = true, .align = Align::Centre}), 0, 15, width());
    list = add(make<List>(itemRendererFactory(), Row{.gap = 5, .horizontal = EntryAlign::Centre}), 50, 50,
               650, 142);
    list->setScrollBarsVisible(false);
    list->setSelectable(false);
    list->setDataProvider(entries);
    onTapAnywhere(this, this, &RewardListTip::onStageTouch);
}

CellFactory RewardListTip::itemRendererFactory() {
    return cells<GoodsCardItremRenderer>();
}

void RewardListTip::draw() {
    BaseAlert::draw();
    scaleToFit(*list);
    lbl_->setText(tips.empty() ? text("nihuodele") : tips);
}

// If the window for a new level is open, the strip waits until the player has closed it.
void RewardListTip::open() {
    for (const auto& popUp : PopUps::all())
        if (popUp->name() == "levelUpPanel") {
            // The strip opens through after(0), not inside the removal event itself.
            popUp->once("removedFromStage", this,
                        [this] { after(0, this, &RewardListTip::openAfterLevelUp); });
            return;
        }
    CustomPopUpManager::addPopUp(this, LayerManager::modal(), true, true);
}

void RewardListTip::openAfterLevelUp() {
    // doClose() may have emptied the rewards during the wait.
    if (entries->isEmpty())
        return;
    // open() looks for the level-up window again, so the strip can go back to waiting.
    if (SocketConnection::instance().isConnected())
        open();
    else
        gameEvents().once("BackInGame", this, &RewardListTip::openAfterLevelUp);
}

void RewardListTip::onStageTouch() {
    doClose();
}

void RewardListTip::doClose() {
    if (CustomPopUpManager::isPopUp(this))
        CustomPopUpManager::removePopUp(this);
    // This also runs if the strip is not shown, so a waiting strip finds no rewards and stays
    // closed.
    entries->removeAll();
}

}  // namespace game
