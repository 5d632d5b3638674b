/*
 * Shows the altar and leads the player through demonizing a card. The chosen main card does not
 * enter its slot at once: "confirmCard" goes out, and showRequirements() fills the altar when the
 * answer arrives. The left and right cards are then picked to match these requirements. Each
 * change ends in cheakEnable(), which alone decides whether btnMagic can be tapped and whether the
 * fire may burn. After a success or a lost reply, and when the page leaves the stage, clearWin()
 * brings back the empty altar.
 */
#include "game/modules/alchemy/magicCard/MagicCardView.h"

#include <cmath>

#include "engine/core/Event.h"
#include "game/controls/IconText.h"
#include "game/controls/Ink.h"
#include "game/controls/Lights.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/controls/windows/RulesPopup.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/modules/alchemy/evolution/UpgradeLights.h"
#include "game/records/common/UserData.h"

namespace game::alchemy {

namespace {

/// The position of the altar's picture in the page. The next three positions are relative to it.
constexpr Point ALTAR_POSITION{3, 32};
constexpr Point FIRE_CENTRE{467, 290};
constexpr Point EFFECT_CENTRE{467, 215};
constexpr Point DEMON_SLOT{594, 26};
/// The middle of a slot, relative to the slot.
constexpr Point SLOT_MIDDLE{MagicSlot::WIDTH / 2, MagicSlot::HEIGHT / 2};

// Turns a position on the altar's picture into one on the page: FIRE_CENTRE {467, 290} becomes
// {470, 322}.
Point positionInPage(Point positionOnAltar) {
    return {ALTAR_POSITION.x + positionOnAltar.x, ALTAR_POSITION.y + positionOnAltar.y};
}

}  // namespace

void MagicCardView::initialize() {
    Atlases::loadForWindow(this, "magicCard");
    add(picture("magic/background", "magicCard"), ALTAR_POSITION.x, ALTAR_POSITION.y);
    const auto addLight = [this](Point centre, Point size, Colour colour) {
        const Point position = positionInPage(centre);
        return add(light("glow", size, colour, 0), position.x, position.y);
    };
    // Both lights start fully transparent and are added before the slots, so that they lie beneath
    // them. The glow is centred on the demon's slot.
    glow = addLight({DEMON_SLOT.x + SLOT_MIDDLE.x, DEMON_SLOT.y + SLOT_MIDDLE.y}, {300, 330}, 0xB050FF);
    fire = addLight(FIRE_CENTRE, {240, 260}, 0xC060FF);
    addSlots();
    addPriceAndButtons();
    addSelection();
    fireClock = make<SceneryClock>(this, 4);
    fireClock->onStep(this, &MagicCardView::animateFire);
    // Must come last, because it resets the slots, costs, lights and button created above.
    clearWin();
}

void MagicCardView::addSlots() {
    mainCardSlot = addCardSlot({214, 26}, "cardSold", false);
    demonSlot = addCardSlot(DEMON_SLOT, "magicSold", false);
    leftCardSlot = addCardSlot({214, 244}, "cardLeft", true);
    rightCardSlot = addCardSlot({594, 244}, "cardRight", true);
    leftMaterialSlot = add(make<NormalItemRenderer>(), ALTAR_POSITION.x + 44, ALTAR_POSITION.y + 94);
    rightMaterialSlot = add(make<NormalItemRenderer>(), ALTAR_POSITION.x + 764, ALTAR_POSITION.y + 94);
    mainCardSlot->on("Tap", this, &MagicCardView::openMainCardPopup);
    demonSlot->on("Tap", this, [](Event& event) {
        if (!event.data.isNone())
            CardTip::show(event.data);
    });
    leftCardSlot->on("Tap", this, &MagicCardView::openLeftCardPopup);
    rightCardSlot->on("Tap", this, &MagicCardView::openRightCardPopup);
}

void MagicCardView::addPriceAndButtons() {
    silverCost = addCost(ALTAR_POSITION.y + 444, "S");
    honourCost = addCost(ALTAR_POSITION.y + 486, "honour");
    btnMagic = add(button("red48", text("magicCard_break")), ALTAR_POSITION.x + 387, ALTAR_POSITION.y + 466,
                   160, 56);
    btnMagic->onTap(this, &MagicCardView::requestDemonize)->setName("btnMagic");
    add(pictureButton("question", {}, {}, "sceneIcons"), ALTAR_POSITION.x + 875, ALTAR_POSITION.y + 470)
        ->onTap(this,
                [] {
                    RulesPopup::show(text("magicCard_tip"), numberedTexts("magicCard_tip", 6), {560, 440});
                })
        ->setName("btnShow");
}

void MagicCardView::addSelection() {
    selectPopup = make<SelectCardPopup>(model());
    selectPopup->on("confirmMagicCard", this, [this](Event& event) {
        // Kept until the answer arrives, because showRequirements() needs both the card and its
        // id. The slots stay as they are until then.
        chosenMainCard = event.data.as<CardItemData>();
        dispatch("confirmCard", chosenMainCard);
    });
    selectPopup->on("confirmLeftCard", this, [this](Event& event) { putIntoSlot(*leftCardSlot, event); });
    selectPopup->on("confirmRightCard", this, [this](Event& event) { putIntoSlot(*rightCardSlot, event); });
}

Ref<MagicItemRenderer> MagicCardView::addCardSlot(Point position, const char* name, bool hasNum) {
    const Point pagePosition = positionInPage(position);
    const auto slot = add(make<MagicItemRenderer>(hasNum), pagePosition.x, pagePosition.y);
    slot->setName(name);
    slot->validate();
    return slot;
}

MagicCardView::Cost MagicCardView::addCost(double y, const char* currency) {
    Cost cost{add(panel(Panel::PANEL_EIGHTTEEN), ALTAR_POSITION.x + 24, y, 168, 36), currencyIcon(currency),
              label({.size = 22, .colour = Ink::PLAIN})};
    add(cost.icon, ALTAR_POSITION.x + 32, y + 3);
    // setCost() writes coloured text, which needs markup.
    add(cost.amount, ALTAR_POSITION.x + 70, y + 4)->setMarkup(true);
    return cost;
}

// An amount that is just enough counts as enough: a price of 500 is plain with 500 owned and in
// the warning colour with 499.
void MagicCardView::setCost(const Cost& cost, int price, int owned) {
    cost.amount->setText(coloured(owned < price ? Ink::BAD : Ink::PLAIN, std::to_string(price)));
}

void MagicCardView::showCosts(bool isShown) {
    for (const Cost* cost : {&silverCost, &honourCost})
        setAllVisible(isShown, cost->plate, cost->icon, cost->amount);
}

// Choosing --------------------------------------------------------------------------------------------------

void MagicCardView::openMainCardPopup() {
    selectPopup->setCard();
}

// Needs a main card and its requirements, which showRequirements() has put in place. The ids of
// the main card and the right card are passed on so that copies already on the altar can be
// counted; 0 stands for an empty right slot.
void MagicCardView::openLeftCardPopup() {
    const auto right = rightCardSlot->data<CardData>();
    selectPopup->setLeftCard(*model()->requirements->familyExample,
                             {mainCardSlot->data<CardData>()->id, right ? right->id : 0});
}

void MagicCardView::openRightCardPopup() {
    // Until the player has chosen a left card, this slot holds only the example of the family. The
    // example is not a card on the altar, so its id must not be counted.
    const auto left = leftCardSlot->enable() ? leftCardSlot->data<CardData>() : nullptr;
    selectPopup->setRightCard(model()->requirements->quality,
                              {mainCardSlot->data<CardData>()->id, left ? left->id : 0});
}

// Replaces an example or an earlier choice. The slot must be enabled before cheakEnable() runs,
// because that method reads the slot's state.
void MagicCardView::putIntoSlot(MagicItemRenderer& slot, const Event& event) {
    slot.setData(event.data);
    slot.setExample(false);
    slot.setEnable(true);
    cheakEnable();
}

void MagicCardView::cheakEnable() {
    // A slot is enabled only when it holds a card that the player chose, so the example on the
    // left does not count.
    btnMagic->setEnabled(mainCardSlot->enable() && leftCardSlot->enable() && rightCardSlot->enable() &&
                         leftMaterialSlot->isEnough() && rightMaterialSlot->isEnough());
    // animateFire() stops when the button is disabled and would leave the fire at its last
    // brightness.
    if (!btnMagic->isEnabled())
        fire->setAlpha(0);
}

void MagicCardView::animateFire(double seconds) {
    if (!btnMagic->isEnabled())
        return;
    burningSeconds += seconds;
    // Two waves of different speed make the fire flicker unevenly. The opacity stays between 0.25
    // and 0.85, which is 0.55 plus or minus 0.3.
    fire->setAlpha(0.55 + 0.2 * std::sin(burningSeconds * 9) + 0.1 * std::sin(burningSeconds * 23));
}

// Replies of the server -------------------------------------------------------------------------------------

// Ignores the reply if the player has chosen another card or left the page in the meantime.
void MagicCardView::showRequirements(const Event& event) {
    const auto& requirements = model()->requirements;
    if (!requirements || !chosenMainCard || chosenMainCard->id != event.data.toInt() || !isOnStage())
        return;
    for (const auto& slot : {mainCardSlot, demonSlot, leftCardSlot, rightCardSlot})
        slot->setIsLock(false);
    for (const auto& slot : {leftMaterialSlot, rightMaterialSlot})
        slot->setIsLock(false);
    mainCardSlot->setData(chosenMainCard);
    demonSlot->setData(DataManager::getCardByID(requirements->ncid));
    // The left slot first shows an example of the family that is wanted. It stays disabled until
    // putIntoSlot() replaces the example.
    leftCardSlot->setData(requirements->familyExample);
    leftCardSlot->setExample(true);
    rightCardSlot->setData({});
    rightCardSlot->setHint(text("magicCard_zika"));
    leftMaterialSlot->setMaterial(&requirements->materials[0]);
    rightMaterialSlot->setMaterial(&requirements->materials[1]);
    setCost(silverCost, requirements->silver, DataManager::userData->silver);
    setCost(honourCost, requirements->honour, DataManager::userData->sum_score);
    showCosts(true);
    mainCardSlot->setEnable(true);
    // A new main card discards the earlier left and right cards, because its requirements may
    // differ. The button therefore stays disabled until both are chosen again.
    leftCardSlot->setEnable(false);
    rightCardSlot->setEnable(false);
    glow->setAlpha(0.5);
    cheakEnable();
}

// Relies on cheakEnable(): the button works only while both side slots hold chosen cards, so left
// and right are read without a check for null.
void MagicCardView::requestDemonize() {
    const auto left = leftCardSlot->data<CardItemData>(), right = rightCardSlot->data<CardItemData>();
    const Value chosenCards = {
        {"cid", mainCardSlot->data<CardData>()->id}, {"scid", left->id}, {"mcid", right->id}};
    // If one of the two cards that are used up is valuable, the player must first confirm this. Awakened
    // cards are valuable even in the first grade.
    const auto isValuable = [](const CardItemData& card) {
        return card.grade > 1 || card.isWakeUp() == CardItemData::IS_WAKE_UP;
    };
    // Two cards of the first grade that are not awakened are sent at once. A single card of the
    // second grade is enough to ask the player.
    if (!isValuable(*left) && !isValuable(*right))
        return dispatch("magicCardRequst", chosenCards);
    // The ids are copied into the callback, so the confirmed request names the cards that were in
    // the slots when the button was tapped.
    CustomAlert::confirm(text("magicCard_tips"), this,
                         [this, chosenCards] { dispatch("magicCardRequst", chosenCards); });
}

void MagicCardView::showMagicCard(int card) {
    // Empties the altar before the effect starts, since the cards have been used. clearWin()
    // leaves chosenMainCard alone, so it can still be shown as the card before the change.
    clearWin();
    // Takes its own reference to the old card, because the player may choose another main card
    // while the effect plays. If he has left the page by the end, the demon is not revealed.
    const Callback<> showDemon(this, [this, before = chosenMainCard, card] {
        if (isOnStage())
            UpgradeReveal::show(before.get(), DataManager::getCardByID(card));
    });
    playOnce({textures("evolution-", "effect3"), 10, positionInPage(EFFECT_CENTRE)}, showDemon);
}

void MagicCardView::clearWin() {
    // The page can be asked to clear itself before initialize() has created its controls. The
    // slots and lights are created before the button, so they exist once it does.
    if (!btnMagic)
        return;
    for (const auto& slot : {mainCardSlot, demonSlot, leftCardSlot, rightCardSlot}) {
        slot->setData({});
        slot->setEnable(false);
        slot->setExample(false);
        slot->setHint(text("magicCard_dianji"));
        // Only the main card can be chosen on an empty altar. What belongs in the other slots is
        // known only when its requirements have arrived, and showRequirements() unlocks them then.
        slot->setIsLock(slot != mainCardSlot);
    }
    for (const auto& slot : {leftMaterialSlot, rightMaterialSlot}) {
        slot->setMaterial(nullptr);
        slot->setIsLock(true);
    }
    showCosts(false);
    glow->setAlpha(0);
    // With every card slot disabled, this disables the button and puts out the fire.
    cheakEnable();
}

}  // namespace game::alchemy
