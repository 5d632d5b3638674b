/*
 * Draws the slots of the shop, counts down to its next refresh and turns the player's taps into
 * events. A reply enters through SmeltWin::setData(), which keeps the offers and materials, hands
 * them to the slots and sets the countdown; each slot then builds its own list of materials. When
 * the countdown ends, the page asks for the shop again and repeats this until setData() runs. In
 * the other direction, a slot reports its offer, and SmeltWin compares the price with the player's
 * money before it raises an event of its own.
 */
#include "game/modules/alchemy/smelting/SmeltWin.h"

#include "engine/core/Event.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Currency.h"
#include "game/controls/Doors.h"
#include "game/controls/IconText.h"
#include "game/controls/Ink.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/items/ItemTip.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/records/common/MeltingCardData.h"
#include "game/records/common/UserData.h"
#include "game/records/smelting/SmeltingRules.h"

namespace game::alchemy {

namespace {

constexpr int SLOT_COUNT = 5;
constexpr int MAX_REFRESHES = 12;
// Multiplied by the number of offers, not of slots: three offers show a price of 15, five show 25.
constexpr int FORCED_REFRESH_GOLD_PER_SLOT = 5;
constexpr int MIN_PRECIOUS_QUALITY = 4;
/// From this VIP level on, the first forced refreshes of a day cost no gold.
constexpr int MIN_VIP_FOR_FREE_FORCED_REFRESH = 2;
/// When the countdown has ended, the page requests the shop until it arrives. This is the pause between two
/// requests.
constexpr double RETRY_SECONDS = 30;

// Returns the number of the first entry with this item, or 0 if the list has none.
int ownedPiecesOf(const Value& ownedMaterials, int item) {
    for (const Value& entry : ownedMaterials)
        if (entry["item_id"].toInt() == item)
            return entry["cur_num"].toInt();
    return 0;
}

std::string durationText(int seconds) {
    std::string duration;
    const auto append = [&](int number, const char* unit) {
        if (number > 0)
            duration += std::to_string(number) + text(unit);
    };
    // Units that are zero are left out: 3725 seconds give 1, 2 and 5 with their units, 3600
    // seconds give only the hours, and 0 seconds give an empty text.
    append(seconds / 3600, "smelt_time_txt3");
    append(seconds / 60 % 60, "smelt_time_txt4");
    append(seconds % 60, "smelt_time_txt5");
    return duration;
}

}  // namespace

// A material ------------------------------------------------------------------------------------------------

void CardStuffItemRenderer::initialize() {
    setSize(WIDTH, 28);
    icon = add(make<Image>());
    amountLabel = add(label({.size = 18, .colour = Ink::PLAIN}), 38, 3);
}

void CardStuffItemRenderer::commitData() {
    if (data().isNone())
        return;
    icon->setTexture(texture(DataManager::getItemByID(data()["item_id"].toInt())->item_img, "items"));
    icon->setWidth(26);
    icon->setHeight(26);
    icon->place(4, 1);
    // The owned number stands before the needed one. In a row of this list, `cur_num` is the
    // needed number.
    amountLabel->setText(data()["existing_num"].toText() + text("smelt_/") + data()["cur_num"].toText());
}

// A slot of the shop ----------------------------------------------------------------------------------------

void SmeltWinItemRender::initialize() {
    setSize(WIDTH, 380);
    add(panel(Panel::PANEL_EIGHTTEEN), 0, 0, WIDTH, 380);
    lockedArea = add(make<Container>());
    centreOn(lockedArea->add(picture("hang/lock", "modulesUI")), {WIDTH / 2, 140});
    // The level rises by 8 per slot: slot 0 shows 20, slot 4 shows 52.
    lockedArea->add(paragraph({.size = 24, .colour = 0xFFE4AB, .align = Align::Centre},
                              std::to_string(20 + 8 * index) + text("smelt_open")),
                    0, 200, WIDTH);
    offerArea = add(make<Container>());
    card = offerArea->add(make<TapCardItemRenderer>(), 36, 16);
    card->on("Tap", this, [](Event& event) { CardTip::show(event.data); });
    offerArea->add(label({.size = 20, .colour = Ink::ACCENT}, text("smletGuess_money")), 14, 163);
    currencyPicture = offerArea->add(make<Image>(), 72, 163);
    priceLabel = offerArea->add(label({.size = 20, .colour = Ink::PLAIN}), 104, 163, 68);
    priceLabel->setName("price" + std::to_string(index));
    materialsTitle =
        offerArea->add(label({.size = 16, .colour = Ink::ACCENT}, text("smelt_wouldNeed")), 14, 189);
    listStuff = offerArea->add(make<List>(cells<CardStuffItemRenderer>(), Column{}), 14, 210, WIDTH - 16, 84);
    listStuff->setSelectable(false);
    // The handler reads `offer_` when the player taps, so it sends the offer that the slot holds
    // at that moment. The button is hidden until the first setData(), so there is an offer by
    // then.
    offerArea->add(pictureButton("caiquan/start", {}, {}, "modulesUI3"), 13, 294)
        ->onTap(this, [this] { dispatch("ClickToTellTheRule", offer_); })
        ->setName("start" + std::to_string(index));
    offerArea->setVisible(false);
}

void SmeltWinItemRender::setData(Ref<MeltingVO> offer, const Value& ownedMaterials) {
    offer_ = std::move(offer);
    lockedArea->setVisible(false);
    offerArea->setVisible(true);
    card->setData(DataManager::getCardByID(offer_->cid));
    priceLabel->setText(std::to_string(offer_->price));
    currencyPicture->setTexture(currencyIcon(offer_->currency())->texture());
    currencyPicture->adoptTextureSize();
    currencyPicture->setScale(0.8);
    auto materials = make<ListCollection>();
    // `cur_num` changes its meaning here: in `ownedMaterials` it is the number that the player
    // owns, in the rows built below it is the number that he needs, and the owned number moves to
    // `existing_num`. A card without a recipe leaves the list empty, which also hides the title.
    if (const auto recipe = DataManager::getMeltingCardById(offer_->cid))
        for (const auto& material : recipe->item_Arr)
            materials->append({{"item_id", material->item_id},
                               {"cur_num", piecesNeeded(*material, savedPercentOf(ownedMaterials))},
                               {"gold", material->gold},
                               {"existing_num", ownedPiecesOf(ownedMaterials, material->item_id)}});
    materialsTitle->setVisible(!materials->isEmpty());
    listStuff->setDataProvider(materials);
}

// The shop --------------------------------------------------------------------------------------------------

void SmeltWin::initialize() {
    for (int index = 0; index < SLOT_COUNT; ++index) {
        // The slots are 183 apart and 176 wide, so the fifth one starts at 748 and ends at 924, in
        // line with the right edge of the panel below.
        slots.push_back(add(make<SmeltWinItemRender>(index), 16 + index * 183, 62));
        // SmeltWinItemRender::setData() writes into children that initialize() creates, so they
        // must exist before the first offers arrive.
        slots.back()->validate();
        slots.back()->on("ClickToTellTheRule", this,
                         [this](Event& event) { onChoose(*event.data.as<MeltingVO>()); });
    }
    add(panel(Panel::PANEL_EIGHTTEEN), 16, 456, 908, 96);
    btnRefresh = add(button("red48", text("smelt_refresh")), 36, 474, 130, 56);
    btnRefresh->onTap(this, [this] { requestRefresh(*btnRefresh, "refreshSmeltWin"); })
        ->setName("btnRefresh");
    // Both refresh buttons stay disabled until setData() has brought a shop to replace.
    btnRefresh->setEnabled(false);
    refreshCountLabel = add(label({.size = 22, .colour = Ink::PLAIN}, text("smelt_refresh_times")), 186, 474);
    timeLabel = add(label({.size = 20, .colour = Ink::GOOD}), 186, 506);
    add(currencyIcon("G"), 690, 488);
    forcePriceLabel = add(label({.size = 22, .colour = 0xFFCC00}), 724, 488);
    btnForcedRefresh = add(button("red48", text("smelt_forceRefresh")), 776, 474, 130, 56);
    btnForcedRefresh->onTap(this, [this] { requestRefresh(*btnForcedRefresh, "forceRefreshSmeltWin"); })
        ->setName("btnForce");
    btnForcedRefresh->setEnabled(false);

    countdown = make<Countdown>();
    countdown->on("change", this, &SmeltWin::showTime);
    countdown->on("complete", this, &SmeltWin::requestShop);
    on("addedToStage", this, [this] {
        // The controller already requests the shop when the page appears. Here only the repetition
        // is scheduled, in case that request brings no shop.
        if (isOverdue)
            requestShopLater();
    });
}

void SmeltWin::setData(const Value& shop) {
    const Value& info = shop["meltingCardInfo"];
    // The old countdown and a waiting repetition belong to the shop that is being replaced. If
    // they went on, they would request the shop again although it has just arrived.
    countdown->stop();
    isOverdue = false;
    if (pendingRequest)
        pendingRequest->cancel();
    cardList = info["list"].records<MeltingVO>();
    ownedMaterials = shop["itemMeltingVO"];
    forcePriceLabel->setText(" " + std::to_string(FORCED_REFRESH_GOLD_PER_SLOT * std::ssize(cardList)));
    showSlots();
    showCount(info["count_time"].toInt());
    btnForcedRefresh->setEnabled(true);
    // Without a positive time no countdown starts, so "complete" does not trigger a request
    // either.
    if (const int seconds = info["etime"].toInt(); seconds > 0)
        countdown->start(seconds);
    showTime();
}

void SmeltWin::showSlots() {
    // Slots beyond the end of the list are not touched: with three offers on the first call, slots
    // 3 and 4 keep showing their lock. Offers beyond the last slot are ignored.
    for (std::size_t slot = 0; slot < std::min(slots.size(), cardList.size()); ++slot)
        slots[slot]->setData(cardList[slot], ownedMaterials);
}

void SmeltWin::showCount(int refreshesLeft) {
    refreshCountLabel->setText(text("smelt_refresh_times") + std::to_string(refreshesLeft) + " / " +
                               std::to_string(MAX_REFRESHES));
    // With all 12 refreshes left, the time is hidden, and the count moves down from 474 to 488 to
    // fill the space of both lines.
    timeLabel->setVisible(refreshesLeft < MAX_REFRESHES);
    refreshCountLabel->setY(timeLabel->isVisible() ? 474 : 488);
    btnRefresh->setEnabled(refreshesLeft > 0);
}

void SmeltWin::showTime() {
    timeLabel->setText(text("smelt_time_txt1") + durationText(countdown->secondsLeft()) +
                       text("smelt_time_txt2"));
}

// If the page is not shown, only sets `isOverdue`, because the shop is loaded anyway when the page appears.
void SmeltWin::requestShop() {
    // Set before the check of the stage, because the "addedToStage" handler relies on it to resume
    // the repetition once the page is shown again.
    isOverdue = true;
    if (!isOnStage())
        return;
    dispatch("openSmeltingWin");
    requestShopLater();
}

// Tries again after a pause, in case the server refuses the request.
void SmeltWin::requestShopLater() {
    // Keeps at most one repetition waiting, since both the end of the countdown and the return of
    // the page lead here.
    if (pendingRequest)
        pendingRequest->cancel();
    pendingRequest = after(RETRY_SECONDS, this, &SmeltWin::requestShop);
}

void SmeltWin::changeSmeltCard(const Ref<MeltingVO>& offer, const Value& newMaterials) {
    ownedMaterials = newMaterials;
    // The position comes from the reply, so it must lie within the list: with five offers, 0 to 4
    // are accepted. Otherwise the offers stay as they are, and showSlots() only updates the
    // numbers of materials.
    if (offer && offer->pos >= 0 && offer->pos < std::ssize(cardList))
        cardList[static_cast<std::size_t>(offer->pos)] = offer;
    showSlots();
}

bool SmeltWin::judgePurple() const {
    // One card of sufficient quality is enough. Without offers the result is false, so a refresh
    // then needs no confirmation.
    return std::ranges::any_of(cardList, [](const auto& offer) {
        return DataManager::getCardByID(offer->cid)->lv >= MIN_PRECIOUS_QUALITY;
    });
}

void SmeltWin::requestRefresh(CustomButton& pressedButton, std::string event) {
    // The button is enabled again when the shop has been loaded, or when the player has refused. The button
    // for forced refreshes is disabled only for players who get some of them for free.
    pressedButton.setEnabled(&pressedButton == btnForcedRefresh.get() &&
                             DataManager::userData->vip_lv < MIN_VIP_FOR_FREE_FORCED_REFRESH);
    if (!judgePurple())
        return dispatch(event);
    // The answer comes after this method has returned, so the handler holds its own copy of
    // `event` and a pointer to the button instead of the reference parameter. Any answer other
    // than OK raises no event, so no new shop would arrive to enable the button; the handler does
    // it itself.
    CustomAlert::show(text("smelt_refreshAlert"), true,
                      {this, [this, button = &pressedButton, event](unsigned detail) {
                           if (detail == CustomAlert::OK)
                               return dispatch(event);
                           button->setEnabled(true);
                       }});
}

void SmeltWin::onChoose(const MeltingVO& offer) {
    // The copy is made before the money is checked, so an offer that the player cannot afford also
    // replaces the previous one.
    offerPlayedFor_ = make<MeltingVO>(offer);
    // Owning exactly the price is enough. If `btype` is not 0, the player is offered a top-up;
    // otherwise he only gets a message.
    if (amountOwned(offer.currency()) < offer.price)
        return offer.btype != 0 ? confirmTopUp(text("shop_bugouhongzuan"))
                                : void(CustomAlert::show(text("smelt_yinbibugou")));
    dispatch("clickToOpenGuessChoose",
             {{"position", offer.pos}, {"num", ownedMaterials[0]["cur_num"].toInt()}});
}

}  // namespace game::alchemy
