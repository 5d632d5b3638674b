/*
 * Shows the cards of one opened pack, with or without the opening animation. showTearEffect()
 * clears the screen, puts the cards in place at full size, and then may start a tween that drives
 * PackOpening and the growth of the cards from the same time. Three large cards are created once
 * and reused, while their lights are made anew for each pack. The light at index i belongs to the
 * card at index i, and growCards() relies on that. The buttons for another pack and for going back
 * are off while the tween runs.
 */
#include "game/modules/shop/tearPackage/parts/TearOnePackageCanvas.h"

#include "engine/display/Touch.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/cards/Sheen.h"
#include "game/manager/DataManager.h"
#include "game/modules/shop/tearPackage/TearPackageModel.h"
#include "game/records/common/SettingData.h"

namespace game::shop {

namespace {

// Longer than PackOpening::GROWTH_END_SECONDS (1.4), so the cards have their full size before the
// animation is removed.
constexpr double OPENING_SECONDS = 1.5;
/// The point of a card that stays in place while the card grows. It lies in the middle, a little below the
/// frame.
constexpr Point GROWTH_PIVOT{140, 382};
/// The distance from GROWTH_PIVOT up to the middle of the card's frame.
constexpr double PIVOT_TO_MIDDLE = 184.5;
constexpr Rect INSIDE_FRAME{26, 33, 228, 330};
constexpr int MIN_SHEEN_QUALITY = 3;

/// Returns the position of a card's lower edge. The cards stand on the bar with the buttons.
Point footPosition(std::size_t index) {
    // The three cards stand at x = 200, 460 and 720. The middle one is at half of the screen's
    // width of 920, where the torn pack stands too.
    return {200 + 260.0 * static_cast<double>(index), 469};
}

}  // namespace

void NewBiggerCard::initialize() {
    setSize(BiggerCard::WIDTH, BiggerCard::HEIGHT);
    face = add(make<BiggerCard>());
    newMark = add(picture("new-big", "cardParts"));
    newMark->place(width() - 10 - newMark->width(), 50);
    newMark->setTouchable(false);
}

void NewBiggerCard::commitData() {
    if (const auto card = data<NewCardData>()) {
        face->setData(card->cardData);
        newMark->setVisible(card->isNew);
    }
}

void NewBiggerCard::touchHandler(Event& event) {
    // A touch that began on the card but ended elsewhere does not count as a tap.
    if (const auto card = data<NewCardData>(); card && Touch::of(event).endedOver(*this))
        CardTip::show(card->cardData);
}

void TearOnePackageCanvas::initialize() {
    PackCanvas::initialize();
    // The lights are added before the cards, so that they lie behind them.
    lights = scene->add(make<Lights>());
    for (std::size_t i = 0; i < MAX_CARDS; ++i) {
        bigCards.push_back(scene->add(make<NewBiggerCard>(), footPosition(i).x, footPosition(i).y));
        bigCards[i]->setPivot(GROWTH_PIVOT.x, GROWTH_PIVOT.y);
        bigCards[i]->setName("face" + std::to_string(i));
    }
    balance->setY(477);
    tokens = add(label({.size = 20, .colour = Ink::PLAIN, .align = Align::Centre}), 25, 518, 240);
    hideCards();
}

void TearOnePackageCanvas::fillPackageData(Ref<TearPackageData> row) {
    PackCanvas::fillPackageData(std::move(row));
    // The pack now comes from outside this screen, so its first opening plays the animation
    // whatever the settings say.
    wasRequestedHere = false;
    balance->setVisible(pack->id != PackRow::SILVER);
    tokens->setY(balance->isVisible() ? 518 : 497);
}

void TearOnePackageCanvas::setSignCount(int count) {
    tokens->setText(text("shop_shengyu") + std::to_string(count));
}

void TearOnePackageCanvas::showTearEffect(std::vector<Ref<NewCardData>> newCards) {
    hideCards();
    arrCards = std::move(newCards);
    // There are only MAX_CARDS large cards to fill, so further cards are dropped. Otherwise the
    // loops below would index past the end of `bigCards`.
    arrCards.resize(std::min(arrCards.size(), MAX_CARDS));
    createCards();
    // The exchange must stand on the left of the ||. There it runs every time and clears the flag;
    // on the right it would be skipped when the setting is on.
    if (!std::exchange(wasRequestedHere, false) || DataManager::settingData->isShowTearEffect)
        createCardsByEffect();
}

void TearOnePackageCanvas::createCards() {
    for (std::size_t i = 0; i < arrCards.size(); ++i) {
        bigCards[i]->setData(arrCards[i]);
        bigCards[i]->setVisible(true);
        lights->add(make<CardLight>(arrCards[i]->cardData->lv), footPosition(i).x, footPosition(i).y)
            ->setPivot(0, PIVOT_TO_MIDDLE);
    }
    // This is the final look if no animation follows. Otherwise show(0) shrinks the cards again at
    // once.
    growCards(1);
}

void TearOnePackageCanvas::createCardsByEffect() {
    // The pack may have the id PackRow::TEN here, which would give the picture for ten packs.
    // Everything but silver is therefore drawn as gold.
    const int pictureNumber =
        packPictureNumber(pack->id == PackRow::SILVER ? PackRow::SILVER : PackRow::GOLD);
    packOpening = scene->add(make<PackOpening>(pictureNumber, Point{460, 461}));
    for (std::size_t i = 0; i < arrCards.size(); ++i)
        packOpening->addFlight({footPosition(i).x, 440}, colourOfQuality(arrCards[i]->cardData->lv));
    const auto show = [this](double time) {
        packOpening->showAt(time);
        growCards(phaseProgress(time, PackOpening::GROWTH_START_SECONDS, PackOpening::GROWTH_END_SECONDS));
    };
    show(0);
    setRevealing(true);
    openingTween = tween(this, OPENING_SECONDS);
    openingTween->animate([] { return 0; }, show, OPENING_SECONDS)->onComplete(this, [this] {
        setRevealing(false);
        shineOnGoodCards();
    });
}

void TearOnePackageCanvas::shineOnGoodCards() {
    for (std::size_t i = 0; i < arrCards.size(); ++i)
        if (arrCards[i]->cardData->lv >= MIN_SHEEN_QUALITY)
            showSheen(*bigCards[i], INSIDE_FRAME, 0.08 * static_cast<double>(i));
}

void TearOnePackageCanvas::growCards(double progress) {
    // There is one light for each card shown, so the loop leaves unused large cards alone. At a
    // progress of 0.5, a card has scale 0.6 and alpha 0.5.
    for (int i = 0; i < lights->count(); ++i)
        for (DisplayObject* part : std::initializer_list<DisplayObject*>{
                 lights->childAt(i), bigCards[static_cast<std::size_t>(i)].get()}) {
            part->setScale(0.2 + 0.8 * progress);
            part->setAlpha(progress);
        }
}

void TearOnePackageCanvas::setRevealing(bool isRevealing) {
    btnAgain->setEnabled(!isRevealing);
    btnBack->setEnabled(!isRevealing);
    balance->setFrozen(isRevealing);
    // `packOpening` is null when no animation has run, so a call with false is allowed at any
    // time.
    if (!isRevealing && packOpening)
        std::exchange(packOpening, nullptr)->dispose();
}

void TearOnePackageCanvas::hideCards() {
    // The tween must end first. Its steps use `packOpening`, which setRevealing(false) disposes of
    // and sets to null.
    if (openingTween)
        openingTween->cancel();
    setRevealing(false);
    lights->disposeChildren();
    for (const auto& face : bigCards)
        face->setVisible(false);
}

void TearOnePackageCanvas::requestAnotherPack() {
    // The flag is set before the event, so that it already holds if a listener shows new cards at
    // once.
    wasRequestedHere = true;
    bubble("TearOnePackageAgain", nextPackRequest(1));
}

std::string TearOnePackageCanvas::packPriceText(const TearPackageData& row) const {
    return priceTextOfOnePack(row);
}

Cards TearOnePackageCanvas::cardsToShare() const {
    return firstSixCards(*make<ListCollection>(arrCards));
}

}  // namespace game::shop
