/*
 * Builds the daily welfare page: two reward panels, a chest, and petals that drift behind them.
 * The familyGetDaysResult event fills the panels, stores the day's rewards and decides whether the
 * chest can be tapped. A tap merely sends a request; the chest changes when familyDayChooseResult
 * arrives. That answer plays the opening effect, and the end of the effect shows the stored
 * rewards in a tip, which a delayed call closes again.
 */
#include "game/modules/corps/parts/CorpsNewDiscWin.h"

#include "engine/display/Additive.h"
#include "game/controls/items/RewardListTip.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/modules/corps/CorpsView.h"
#include "game/records/common/ItemData.h"
#include "game/records/generated/CardsAndItems.h"

namespace game::corps {

namespace {

constexpr double STEPS_PER_SECOND = 12;
constexpr double REWARD_SECONDS = 2;

constexpr Rect PETAL_AREA{530, 90, 400, 530};
constexpr int PETAL_COUNT = 8;
// Distances per second, because movePetals multiplies them by the elapsed seconds. At 20 per
// second, a petal falls through the 530 of the area in 26.5 seconds.
constexpr double FALL_SPEED = 20, SWAY_SPEED = 9;

}  // namespace

// Rewards -------------------------------------------------------------------------------------------------

void CorpsDiscPanel::initialize() {
    setSize(435, 50);
    add(panel(Panel::PANEL_TWO), 0, 0, 435, 50);
    const FontOptions format{.size = 22, .bold = true};
    lblStamina = add(paragraph(format, LOADING_TEXT), 42, 11, 190);
    lblSilver = add(paragraph(format, LOADING_TEXT), 236, 11, 190);
}

void CorpsDiscPanel::setData(const std::vector<Ref<CorpsRewardVO>>& rewards) {
    // initialize() creates the labels, so validate() has to come before their first use.
    validate();
    // Both labels are emptied first. A kind that is missing from the rewards then shows nothing,
    // instead of the loading text or an amount from an earlier call.
    lblStamina->setText("");
    lblSilver->setText("");
    for (const auto& reward : rewards) {
        const std::string amount = coloured("#FF9900", std::to_string(reward->num));
        if (reward->type == "order")
            lblStamina->setText(text("jingli") + amount);
        else if (reward->type == "silver")
            lblSilver->setText(text("hang_checkReward_silver") + amount);
    }
}

// The page ------------------------------------------------------------------------------------------------

CorpsNewDiscWin::CorpsNewDiscWin(CorpsModel& guild) : CorpsPage(guild) {
}

void CorpsNewDiscWin::initialize() {
    // The glow in addChest() takes its texture from this atlas, so the atlas is loaded first.
    Atlases::loadForWindow(this, "lights");
    // addPetals() and addChest() both use this clock, so it must exist before they run.
    sceneryClock = make<SceneryClock>(this, STEPS_PER_SECOND);
    addPetals();
    addBoard();
    addChest();
    // The handlers use the panels, the chest and the effect, so they are registered after these
    // have been built.
    guild.on("familyGetDaysResult", this, [this](Event& event) { setData(event.data.as<CorpsWelfareVO>()); });
    guild.on("familyDayChooseResult", this, &CorpsNewDiscWin::onClaimed);
}

void CorpsNewDiscWin::addBoard() {
    add(picture("ArmyGroup/board", "guild"), 22, 130);
    add(paragraph({.size = 20, .colour = 0x4C241F, .bold = true, .align = Align::Centre},
                  text("corps_welfareHours")),
        54, 204, 435);
    const FontOptions caption{.size = 22, .colour = 0x9A1F16, .bold = true, .align = Align::Centre};
    add(label(caption, text("corps_newDiscNow")), 54, 256, 435);
    currentPanel = add(make<CorpsDiscPanel>(), 54, 290);
    add(label(caption, text("corps_newDiscAfter")), 54, 354, 435);
    nextLevelPanel = add(make<CorpsDiscPanel>(), 54, 388);
    add(picture("ArmyGroup/steward", "guild"), 200, 456);
}

void CorpsNewDiscWin::addChest() {
    glow = add(make<Additive<Image>>(texture("light/glow", "lights")), 475, 288, 460, 380);
    // The field has the type DisplayObject, which lacks the tint. The cast is valid because the
    // object made above is an Image.
    static_cast<Image&>(*glow).setTint(0xFFB040);
    glow->setAlpha(0.3);
    // The glow pulses between an alpha of 0.3 and 0.5.
    sceneryClock->tween(glow.get(), 1)
        ->animate(&DisplayObject::alpha, &DisplayObject::setAlpha, 0.5)
        ->setRepeat(0)
        ->setReverse();
    btnChest = add(pictureButton("ArmyGroup/chest-closed", {}, "ArmyGroup/chest-open", "guild"), 560, 346);
    btnChest->setName("chest");
    btnChest->onTap(this, [] { CorpsView::raiseRequest("familyDayChooseRequest", {{"choose_type", 1}}); });
    claimedStamp = add(picture("ArmyGroup/claimed", "guild"), 606, 500);
    // The stamp and the effect are added after the chest and so lie above it. As they take no
    // touches, they cannot keep a tap from the chest.
    claimedStamp->setTouchable(false);
    openingEffect = add(frameClip("release", "effect", 8), 595, 368);
    openingEffect->setTouchable(false);
    openingEffect->setLooping(false);
    // The effect does not loop, so it completes once for each time it is played, and that moment
    // brings up the rewards.
    openingEffect->on("complete", this, &CorpsNewDiscWin::showRewards);
    openingEffect->stop();
    // Until the server reports the status, the page shows neither stamp nor glow, and the chest
    // cannot be tapped.
    setAllVisible(false, claimedStamp, openingEffect, glow);
    btnChest->setEnabled(false);
}

void CorpsNewDiscWin::setData(const Ref<CorpsWelfareVO>& welfare) {
    currentPanel->setData(welfare->dayChooseVO);
    nextLevelPanel->setData(welfare->next);
    // Kept for showRewards(), because onClaimed() takes no rewards from the server's answer to the
    // claim.
    rewards = welfare->dayChooseVO;
    // A status outside this range leaves the chest as it is. A status within it enables the chest,
    // unless it is CLAIMED.
    if (welfare->status >= CorpsWelfareVO::CLAIMABLE && welfare->status <= CorpsWelfareVO::OPEN)
        showClaimed(welfare->status == CorpsWelfareVO::CLAIMED);
}

void CorpsNewDiscWin::showClaimed(bool isClaimed) {
    claimedStamp->setVisible(isClaimed);
    btnChest->setEnabled(!isClaimed);
    glow->setVisible(!isClaimed);
}

void CorpsNewDiscWin::onClaimed() {
    showClaimed(true);
    openingEffect->setVisible(true);
    openingEffect->play();
    // The effect needs a clock to advance. showRewards() takes it off the clock again when it has
    // completed.
    Clock::main().add(openingEffect->motion());
}

void CorpsNewDiscWin::showRewards() {
    // A hidden effect means that no claim is being played, so a "complete" event at that time
    // shows no tip.
    if (!openingEffect->isVisible())
        return;
    openingEffect->setVisible(false);
    Clock::main().remove(openingEffect->motion());
    std::vector<Ref<ItemData>> items;
    for (const auto& reward : rewards) {
        const bool isStamina = reward->type == "order";
        if (!isStamina && reward->type != "silver")
            continue;
        // The amount is written to a clone, so that the item held by DataManager keeps its own
        // number.
        items.push_back(DataManager::getItemByID(isStamina ? Item::STAMINA : Item::GUILD_SILVER)->clone());
        items.back()->item_num = reward->num;
    }
    if (items.empty())
        return;
    RewardListTip::show(items);
    // A call left over from an earlier tip would close the new one too soon. If the second tip
    // came 1.5 seconds after the first, it would vanish after half a second.
    if (pendingClose)
        pendingClose->cancel();
    pendingClose = after(REWARD_SECONDS, this, [] { RewardListTip::close(); });
}

// Petals --------------------------------------------------------------------------------------------------

void CorpsNewDiscWin::addPetals() {
    // Each petal gets its own column, 400 / 8 = 50 wide, and its own starting height. Since 5 and
    // 8 have no common factor, i * 5 % 8 gives 0, 5, 2, 7, 4, 1, 6, 3, without repeats. Petal 1
    // thus starts at x = 580 and y = 90 + 530 * 5 / 8 = 421.25.
    for (int i = 0; i < PETAL_COUNT; ++i) {
        const double column = PETAL_AREA.width / PETAL_COUNT;
        petals.push_back(add(picture("ArmyGroup/petal", "guild"), PETAL_AREA.x + column * i,
                             PETAL_AREA.y + PETAL_AREA.height * (i * 5 % PETAL_COUNT) / PETAL_COUNT));
        petals.back()->setTouchable(false);
    }
    sceneryClock->onStep(this, &CorpsNewDiscWin::movePetals);
}

void CorpsNewDiscWin::movePetals(double seconds) {
    for (const auto& petal : petals) {
        // The sideways speed depends on the height, so petals at different heights sway
        // differently. One full swing takes 2π * 40, or about 251, of falling.
        petal->setX(petal->x() + SWAY_SPEED * seconds * std::sin(petal->y() / 40));
        petal->setY(petal->y() + FALL_SPEED * seconds);
        // Below 90 + 530 = 620, the petal starts again at the top and keeps its x.
        if (petal->y() > PETAL_AREA.bottom())
            petal->setY(PETAL_AREA.y);
    }
}

}  // namespace game::corps
