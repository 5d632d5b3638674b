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

/// The position of the altar's picture in the page. The other positions are relative to it.
constexpr Point ALTAR{3, 32};
constexpr Point FIRE{467, 290};
constexpr Point MOUTH{467, 215};
constexpr Point SLOT_MIDDLE{MagicSlot::WIDTH / 2, MagicSlot::HEIGHT / 2};
constexpr Point RESULT{594, 26};

Point onAltar(Point place) {
    return {ALTAR.x + place.x, ALTAR.y + place.y};
}

}  // namespace

void MagicCardView::initialize() {
    Atlases::keepFor(this, "magicCard");
    add(picture("magic/background", "magicCard"), ALTAR.x, ALTAR.y);
    const auto lit = [this](Point at, Point size, Colour colour) {
        const Point place = onAltar(at);
        return add(light("glow", size, colour, 0), place.x, place.y);
    };
    halo = lit({RESULT.x + SLOT_MIDDLE.x, RESULT.y + SLOT_MIDDLE.y}, {300, 330}, 0xB050FF);
    fire = lit(FIRE, {240, 260}, 0xC060FF);
    addSlots();
    addPriceAndButtons();
    addSelection();
    scenery = make<SceneryClock>(this, 4);
    scenery->onStep(this, &MagicCardView::flicker);
    clearWin();
}

void MagicCardView::addSlots() {
    cardSold = addCard({214, 26}, "cardSold", false);
    magicSold = addCard(RESULT, "magicSold", false);
    cardLeft = addCard({214, 244}, "cardLeft", true);
    cardRight = addCard({594, 244}, "cardRight", true);
    itemLeft = add(make<NormalItemRenderer>(), ALTAR.x + 44, ALTAR.y + 94);
    itemRight = add(make<NormalItemRenderer>(), ALTAR.x + 764, ALTAR.y + 94);
    cardSold->on("Tap", this, &MagicCardView::onMain);
    magicSold->on("Tap", this, [](Event& event) {
        if (!event.data.isNone())
            CardTip::show(event.data);
    });
    cardLeft->on("Tap", this, &MagicCardView::onLeft);
    cardRight->on("Tap", this, &MagicCardView::onRight);
}

void MagicCardView::addPriceAndButtons() {
    silver = addCost(ALTAR.y + 444, "S");
    honour = addCost(ALTAR.y + 486, "honour");
    btnMagic = add(button("red48", text("magicCard_break")), ALTAR.x + 387, ALTAR.y + 466, 160, 56);
    btnMagic->onTap(this, &MagicCardView::onMagicCard)->setName("btnMagic");
    add(pictureButton("question", {}, {}, "sceneIcons"), ALTAR.x + 875, ALTAR.y + 470)
        ->onTap(this,
                [] {
                    RulesPopup::show(text("magicCard_tip"), numberedTexts("magicCard_tip", 6), {560, 440});
                })
        ->setName("btnShow");
}

void MagicCardView::addSelection() {
    selectPopup = make<SelectCardPopup>(model<MagicCardModel>());
    selectPopup->on("confirmMagicCard", this, [this](Event& event) {
        curCard = event.data.as<CardItemData>();
        dispatch("confirmCard", curCard);
    });
    selectPopup->on("confirmLeftCard", this, [this](Event& event) { lay(*cardLeft, event); });
    selectPopup->on("confirmRightCard", this, [this](Event& event) { lay(*cardRight, event); });
}

Ref<MagicItemRenderer> MagicCardView::addCard(Point place, const char* name, bool hasNum) {
    const Point at = onAltar(place);
    const auto slot = add(make<MagicItemRenderer>(hasNum), at.x, at.y);
    slot->setName(name);
    slot->validate();
    return slot;
}

MagicCardView::Cost MagicCardView::addCost(double y, const char* currency) {
    Cost cost{add(panel(Panel::PANEL_EIGHTTEEN), ALTAR.x + 24, y, 168, 36), currencyIcon(currency),
              label({.size = 22, .colour = Ink::PLAIN})};
    add(cost.icon, ALTAR.x + 32, y + 3);
    add(cost.amount, ALTAR.x + 70, y + 4)->setMarkup(true);
    return cost;
}

void MagicCardView::setCost(const Cost& cost, int price, int purse) {
    cost.amount->setText(coloured(purse < price ? Ink::BAD : Ink::PLAIN, std::to_string(price)));
}

void MagicCardView::showCosts(bool isShown) {
    for (const Cost* cost : {&silver, &honour})
        setAllVisible(isShown, cost->plate, cost->icon, cost->amount);
}

// Choosing ---------------------------------------------------------------------------------------------------

void MagicCardView::onMain() {
    selectPopup->setCard();
}

void MagicCardView::onLeft() {
    const auto right = cardRight->data<CardData>();
    selectPopup->setLeftCard(*model<MagicCardModel>()->needs->family,
                             {cardSold->data<CardData>()->id, right ? right->id : 0});
}

void MagicCardView::onRight() {
    const auto left = cardLeft->enable() ? cardLeft->data<CardData>() : nullptr;
    selectPopup->setRightCard(model<MagicCardModel>()->needs->quality,
                              {cardSold->data<CardData>()->id, left ? left->id : 0});
}

void MagicCardView::lay(MagicItemRenderer& slot, const Event& event) {
    slot.setData(event.data);
    slot.setExample(false);
    slot.setEnable(true);
    cheakEnable();
}

void MagicCardView::cheakEnable() {
    btnMagic->setEnabled(cardSold->enable() && cardLeft->enable() && cardRight->enable() &&
                         itemLeft->isEnough() && itemRight->isEnough());
    if (!btnMagic->isEnabled())
        fire->setAlpha(0);
}

void MagicCardView::flicker(double seconds) {
    if (!btnMagic->isEnabled())
        return;
    burnt += seconds;
    fire->setAlpha(0.55 + 0.2 * std::sin(burnt * 9) + 0.1 * std::sin(burnt * 23));
}

// What the server says ---------------------------------------------------------------------------------------

// Ignores the reply if the player has chosen another card in the meantime.
void MagicCardView::showNeeds(const Event& event) {
    const auto& needs = model<MagicCardModel>()->needs;
    if (!needs || !curCard || curCard->id != event.data.toInt() || !isOnStage())
        return;
    for (const auto& slot : {cardSold, magicSold, cardLeft, cardRight})
        slot->setIsLock(false);
    for (const auto& slot : {itemLeft, itemRight})
        slot->setIsLock(false);
    cardSold->setData(curCard);
    magicSold->setData(DataManager::getCardByID(needs->ncid));
    cardLeft->setData(needs->family);
    cardLeft->setExample(true);
    cardRight->setData({});
    cardRight->setHint(text("magicCard_zika"));
    itemLeft->setMaterial(&needs->materials[0]);
    itemRight->setMaterial(&needs->materials[1]);
    setCost(silver, needs->silver, DataManager::userData->silver);
    setCost(honour, needs->honour, DataManager::userData->sum_score);
    showCosts(true);
    cardSold->setEnable(true);
    cardLeft->setEnable(false);
    cardRight->setEnable(false);
    halo->setAlpha(0.5);
    cheakEnable();
}

void MagicCardView::onMagicCard() {
    const auto left = cardLeft->data<CardItemData>(), right = cardRight->data<CardItemData>();
    const Value wanted =
        Value::object({{"cid", cardSold->data<CardData>()->id}, {"scid", left->id}, {"mcid", right->id}});
    // Ask first if a material card is valuable. Demons and awakened cards are valuable even in the first
    // grade.
    const auto isValued = [](const CardItemData& card) {
        return card.grade > 1 || card.isWakeUp() == CardItemData::IS_WAKE_UP;
    };
    if (!isValued(*left) && !isValued(*right))
        return dispatch("magicCardRequst", wanted);
    CustomAlert::confirm(text("magicCard_tips"), this,
                         [this, wanted] { dispatch("magicCardRequst", wanted); });
}

void MagicCardView::showMagicCard(int card) {
    clearWin();
    const Callback<> reveal(this, [this, before = curCard, card] {
        if (isOnStage())
            UpgradeReveal::show(before.get(), DataManager::getCardByID(card));
    });
    playOnce({textures("evolution-", "effect3"), 10, onAltar(MOUTH)}, reveal);
}

void MagicCardView::clearWin() {
    if (!btnMagic)
        return;
    for (const auto& slot : {cardSold, magicSold, cardLeft, cardRight}) {
        slot->setData({});
        slot->setEnable(false);
        slot->setExample(false);
        slot->setHint(text("magicCard_dianji"));
        slot->setIsLock(slot != cardSold);
    }
    for (const auto& slot : {itemLeft, itemRight}) {
        slot->setMaterial(nullptr);
        slot->setIsLock(true);
    }
    showCosts(false);
    halo->setAlpha(0);
    cheakEnable();
}

}  // namespace game::alchemy
