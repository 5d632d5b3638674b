/*
 * Shows the two card-changing pages with one set of classes, whose differences come from the two
 * option tables below. Taps and drops on the canvas only call choose() or transform() on the
 * model; the canvas itself changes when the model raises "changed" and refresh() redraws it from
 * the model. After a successful change, the page plays the reveal from the old card to the new
 * one. The choice is cleared both when the page appears and when it leaves the stage.
 */
#include "game/modules/alchemy/waking/WakingView.h"

#include "engine/core/Event.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/cards/CarriedCard.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/manager/EffectManager.h"
#include "game/manager/FilterManager.h"
#include "game/modules/alchemy/evolution/UpgradeLights.h"
#include "game/modules/alchemy/parts/MarkedCells.h"

namespace game::alchemy {

namespace {

constexpr Colour COST_COLOUR = 0xFF9900;
constexpr Point OLD_CARD_POSITION{48, 80}, NEW_CARD_POSITION{276, 80}, FIRST_MATERIAL_POSITION{48, 260},
    SECOND_MATERIAL_POSITION{276, 260};

// The views and canvases hold references to these tables, so the tables must outlive them. An
// unused text key or picture is an empty string, not null, because its first character is read.
const WakingPageOptions AWAKEN_PAGE{
    .name = "awakenView",
    .headlineKey = "smelt_jinuInfo",
    .hintKey = "smelt_dragInfo",
    .oldCardTitleKey = "smelt_dangqian",
    .newCardTitleKey = "smelt_nuxingtai",
    .costKey = "smelt_cost",
    .buttonTextKey = "",
    .buttonPicture = "wakeup/wakeup",
    .successBanner = "awaken-succ",
    .hasMaterials = true,
    .kinds = {CardPickers::Kind::Heroes, CardPickers::Kind::Elites, CardPickers::Kind::Materials}};
const WakingPageOptions RESTORE_PAGE{.name = "akReductionView",
                                     .headlineKey = "smelt_reductionInfo",
                                     .hintKey = "smelt_reductiondragInfo",
                                     .oldCardTitleKey = "smelt_dangqian",
                                     .newCardTitleKey = "smelt_reductionAgo",
                                     .costKey = "smelt_reductiondragCost",
                                     .buttonTextKey = "smelt_restoreUp",
                                     .buttonPicture = "",
                                     .successBanner = "restore-succ",
                                     .hasMaterials = false,
                                     .kinds = {CardPickers::Kind::Awakened}};

// The preview holds plain card data, but the slots are filled with card items, so this wraps the
// data in a new item. The item is not one from the player's list.
Ref<CardItemData> cardItemOf(const CardData& card) {
    const auto copy = make<CardItemData>();
    copy->copy(&card);
    return copy;
}

}  // namespace

AwakenView::AwakenView() : WakingView(AWAKEN_PAGE) {
}

AkReductionView::AkReductionView() : WakingView(RESTORE_PAGE) {
}

// The slots -------------------------------------------------------------------------------------------------

void WakingCanvas::initialize() {
    backgroundName = "smelting/spirits";
    Hearth::initialize();
    headline->setText(text(options.headlineKey));
    oldCardSlot = addSlot(OLD_CARD_POSITION, "wakingMain");
    oldCardSlot->setNotLock(true);
    newCardSlot = addSlot(NEW_CARD_POSITION, "wakingTarget");
    for (const auto& [titleKey, position] : {std::pair{options.oldCardTitleKey, OLD_CARD_POSITION},
                                             {options.newCardTitleKey, NEW_CARD_POSITION}})
        add(label({.size = 20, .colour = Ink::ACCENT, .align = Align::Centre}, text(titleKey)), position.x,
            position.y - 28, 126);
    centreOn(add(picture("wakeup/right-icon", "modulesUI3")), {width() / 2, OLD_CARD_POSITION.y + 82});
    // Releasing the touch over the slot takes the card out again. A touch that ends elsewhere
    // changes nothing.
    oldCardSlot->on("touch", this, [this](Event& event) {
        if (Touch::of(event).endedOver(*oldCardSlot) && model->mainCardItemData)
            model->choose(nullptr);
    });
    newCardSlot->on("Tap", this, [this] {
        if (model->preview)
            CardTip::show(model->preview->newCard);
    });
    // Without this, the three material vectors stay empty, and the loop in refresh() has nothing
    // to do.
    if (options.hasMaterials) {
        addMaterial(FIRST_MATERIAL_POSITION, "wakingFirst");
        addMaterial(SECOND_MATERIAL_POSITION, "wakingSecond");
    }
    addCostAndButton();
    accept("PickDragCard");
    on("dragDrop", this, &WakingCanvas::onDrop);
    refresh();
}

// Adds one entry to each of the three vectors, so that one index means the same slot in all of
// them. refresh() relies on this. The plate and the label share a centre: for x = 48, the plate
// spans 81 to 141 and the label 48 to 174, both around 111.
void WakingCanvas::addMaterial(Point position, const char* name) {
    const auto slot = materialSlots.emplace_back(addSlot(position, name));
    // The card is read from the slot at the time of the tap, since refresh() puts other cards into
    // the same slot.
    slot->on("Tap", this, [box = slot.get()] { CardTip::show(box->data()); });
    countPlates.push_back(add(panel(Panel::PANEL_EIGHTTEEN), position.x + 33, position.y + 142, 60, 26));
    countLabels.push_back(
        add(label({.size = 18, .align = Align::Centre}), position.x, position.y + 143, 126));
    countLabels.back()->setMarkup(true);
}

void WakingCanvas::addCostAndButton() {
    // The material slots begin at y = 260, so the cost moves below them. On a canvas 530 high, the
    // lower row ends at 430 + 36 = 466, just above the button at 530 - 58 = 472.
    const double costY = options.hasMaterials ? 430 : 300;
    add(panel(Panel::PANEL_EIGHTTEEN), 20, costY, width() - 40, 36);
    costLabel =
        add(label({.size = 21, .colour = Ink::PLAIN, .align = Align::Centre}), 20, costY + 6, width() - 40);
    costLabel->setMarkup(true);
    btnChange = add(button("red48", options.buttonTextKey[0] ? text(options.buttonTextKey) : ""),
                    (width() - 160) / 2, height() - 58, 160, 54);
    btnChange->onTap(this, [this] { model->transform(); })->setName("wakingButton");
    // The picture lies on top of the button and must not take the touches meant for it.
    if (options.buttonPicture[0])
        centreOn(add(picture(options.buttonPicture, "modulesUI3")), {width() / 2, height() - 31})
            ->setTouchable(false);
}

Ref<DropCardToBoxItemRenderer> WakingCanvas::addSlot(Point position, const char* name) {
    const auto slot = add(make<DropCardToBoxItemRenderer>(), position.x, position.y);
    slot->validate();
    slot->setName(name);
    return slot;
}

// On the page with material slots, another card replaces the chosen card only if it is dropped on the slot of
// the chosen card. Otherwise it returns to the list.
void WakingCanvas::onDrop(Event& event) {
    // The drag position is in stage coordinates, while the bounds of the slot are in those of this
    // canvas.
    const bool isOnOldCard = oldCardSlot->bounds().contains(fromStage(Drag::of(event).position()));
    if (options.hasMaterials && model->mainCardItemData && !isOnOldCard)
        return CarriedCard::sendBack(event);
    if (const auto card = Drag::of(event)["PickDragCard"].as<CardItemData>())
        model->choose(card);
}

// Rebuilds everything from the model and keeps no state of its own, so it can run at any time:
// with no card, with a card whose preview is still on its way, and with a preview.
void WakingCanvas::refresh() {
    const auto& preview = model->preview;
    oldCardSlot->setData(model->mainCardItemData);
    newCardSlot->setData(preview ? Value(cardItemOf(*preview->newCard)) : Value());
    for (std::size_t slot = 0; slot < materialSlots.size(); ++slot) {
        // The server may require fewer cards than there are slots. With one required card, the
        // second slot is emptied and its count is hidden.
        const bool isNeeded = preview && slot < preview->requiredCards.size();
        setAllVisible(isNeeded, countPlates[slot], countLabels[slot]);
        materialSlots[slot]->setData(isNeeded ? Value(cardItemOf(*preview->requiredCards[slot].card))
                                              : Value());
        if (!isNeeded)
            continue;
        const WakingPreview::RequiredCard& requiredCard = preview->requiredCards[slot];
        materialSlots[slot]->setFilter(requiredCard.isOwned() ? nullptr : FilterManager::disabledFilter());
        // The count stops at the required number: with 9 owned and 3 needed it shows 3 of 3. With
        // 1 owned it shows 1 of 3, and the slot gets the disabled filter.
        countLabels[slot]->setText(
            ownedCountText(std::min(requiredCard.owned, requiredCard.num), requiredCard.num, Ink::GOOD));
    }
    std::vector<Value> costs;
    if (preview)
        for (const Value& number : preview->costs)
            costs.push_back(coloured(COST_COLOUR, number.toText()));
    // The line shows the cost once the preview is there, nothing while it is awaited, and the hint
    // when no card is chosen.
    costLabel->setText(preview                   ? text(options.costKey, costs)
                       : model->mainCardItemData ? ""
                                                 : text(options.hintKey));
    // An empty list counts as owned in areCardsOwned(), so the page with material slots also
    // checks that the list isn't empty.
    btnChange->setEnabled(preview && preview->areCardsOwned() &&
                          (!options.hasMaterials || !preview->requiredCards.empty()));
}

// The page --------------------------------------------------------------------------------------------------

void WakingView::initialize() {
    Atlases::loadForWindow(this, "smelting");
    slotsCanvas = add(make<WakingCanvas>(options, model()), 12, 35, 450, 530);
    cardPanel =
        add(make<TabCardPanel>(model(), cells<PickCardProjectItemRenderer>(), options.kinds), 480, 35);
    // Connected after the canvas exists, since the canvas is the receiver. Its own initialize()
    // calls refresh() for the first state.
    model()->on("changed", slotsCanvas.get(), &WakingCanvas::refresh);
    model()->on("transformed", this, &WakingView::showNewCard);
}

void WakingView::onShown() {
    model()->refreshCardFlag();
    model()->choose(nullptr);
    cardPanel->pickers()->select(0, options.kinds.front());
}

void WakingView::showNewCard(const Event& event) {
    // The reply can arrive after the player has left the page. Only the reveal and the banner are
    // skipped then; the model has already handled the change.
    if (!isOnStage())
        return;
    UpgradeReveal::show(event.data["before"].as<CardItemData>().get(),
                        DataManager::getCardByID(event.data["cid"].toInt()));
    EffectManager::showSuccessEffect(options.successBanner, 0, -250);
}

void WakingController::initialize() {
    view()->on("addedToStage", view(), &WakingView::onShown);
    // Clearing the choice also drops the preview, so a preview reply that arrives after the page
    // has closed is ignored.
    view()->on("removedFromStage", model(), [wakingModel = model()] { wakingModel->choose(nullptr); });
}

}  // namespace game::alchemy
