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

constexpr double SECONDS = 1.5;
/// The point of a card that stays in place while the card grows. It lies in the middle, a little below the
/// frame.
constexpr Point FOOT{140, 382};
/// The distance from that point up to the middle of the frame.
constexpr double FOOT_TO_MIDDLE = 184.5;
constexpr Rect INSIDE_FRAME{26, 33, 228, 330};
constexpr int RARE = 3;

/// Returns the position of a card's lower edge. The cards stand on the bar.
Point anchorOf(std::size_t place) {
    return {200 + 260.0 * static_cast<double>(place), 469};
}

}  // namespace

void NewBiggerCard::initialize() {
    setSize(BiggerCard::WIDTH, BiggerCard::HEIGHT);
    face = add(make<BiggerCard>());
    mark = add(picture("new-big", "cardParts"));
    mark->place(width() - 10 - mark->width(), 50);
    mark->setTouchable(false);
}

void NewBiggerCard::commitData() {
    if (const auto card = data<NewCardData>()) {
        face->setData(card->cardData);
        mark->setVisible(card->isNew);
    }
}

void NewBiggerCard::touchHandler(Event& event) {
    if (const auto card = data<NewCardData>(); card && Touch::of(event).endedOver(*this))
        CardTip::show(card->cardData);
}

void TearOnePackageCanvas::initialize() {
    PackCanvas::initialize();
    lights = scene->add(make<Lights>());
    for (std::size_t i = 0; i < FACES; ++i) {
        faces.push_back(scene->add(make<NewBiggerCard>(), anchorOf(i).x, anchorOf(i).y));
        faces[i]->setPivot(FOOT.x, FOOT.y);
        faces[i]->setName("face" + std::to_string(i));
    }
    balance->setY(477);
    tokens = add(label({.size = 20, .colour = Ink::PLAIN, .align = Align::Centre}), 25, 518, 240);
    hideCards();
}

void TearOnePackageCanvas::fillPackageData(Ref<TearPackageData> row) {
    PackCanvas::fillPackageData(std::move(row));
    isTearFromAgain = false;
    balance->setVisible(pack->id != PackRow::SILVER);
    tokens->setY(balance->isVisible() ? 518 : 497);
}

void TearOnePackageCanvas::setSignCount(int count) {
    tokens->setText(text("shop_shengyu") + std::to_string(count));
}

void TearOnePackageCanvas::showTearEffect(std::vector<Ref<NewCardData>> drawn) {
    hideCards();
    arrCards = std::move(drawn);
    arrCards.resize(std::min(arrCards.size(), FACES));
    createCards();
    if (!std::exchange(isTearFromAgain, false) || DataManager::settingData->isShowTearEffect)
        createCardsByEffect();
}

void TearOnePackageCanvas::createCards() {
    for (std::size_t i = 0; i < arrCards.size(); ++i) {
        faces[i]->setData(arrCards[i]);
        faces[i]->setVisible(true);
        lights->add(make<CardLight>(arrCards[i]->cardData->lv), anchorOf(i).x, anchorOf(i).y)
            ->setPivot(0, FOOT_TO_MIDDLE);
    }
    growCards(1);
}

void TearOnePackageCanvas::createCardsByEffect() {
    const int face = faceOfPack(pack->id == PackRow::SILVER ? PackRow::SILVER : PackRow::GOLD);
    opening = scene->add(make<PackOpening>(face, Point{460, 461}));
    for (std::size_t i = 0; i < arrCards.size(); ++i)
        opening->addFlight({anchorOf(i).x, 440}, colourOfQuality(arrCards[i]->cardData->lv));
    const auto show = [this](double time) {
        opening->show(time);
        growCards(phase(time, PackOpening::CARDS_RISE, PackOpening::CARDS_STAND));
    };
    show(0);
    setRevealing(true);
    revealing = tween(this, SECONDS);
    revealing->animate([] { return 0; }, show, SECONDS)->onComplete(this, [this] {
        setRevealing(false);
        shineOnGoodCards();
    });
}

void TearOnePackageCanvas::shineOnGoodCards() {
    for (std::size_t i = 0; i < arrCards.size(); ++i)
        if (arrCards[i]->cardData->lv >= RARE)
            sweepSheen(*faces[i], INSIDE_FRAME, 0.08 * static_cast<double>(i));
}

void TearOnePackageCanvas::growCards(double share) {
    for (int i = 0; i < lights->count(); ++i)
        for (DisplayObject* part : std::initializer_list<DisplayObject*>{
                 lights->childAt(i), faces[static_cast<std::size_t>(i)].get()}) {
            part->setScale(0.2 + 0.8 * share);
            part->setAlpha(share);
        }
}

void TearOnePackageCanvas::setRevealing(bool isRevealing) {
    again->setEnabled(!isRevealing);
    back->setEnabled(!isRevealing);
    balance->setHeld(isRevealing);
    if (!isRevealing && opening)
        std::exchange(opening, nullptr)->dispose();
}

void TearOnePackageCanvas::hideCards() {
    if (revealing)
        revealing->cancel();
    setRevealing(false);
    lights->clear();
    for (const auto& face : faces)
        face->setVisible(false);
}

void TearOnePackageCanvas::drawAgain() {
    isTearFromAgain = true;
    bubble("TearOnePackageAgain", request(1));
}

std::string TearOnePackageCanvas::priceOf(const TearPackageData& row) const {
    return priceOfOne(row);
}

Cards TearOnePackageCanvas::sharedCards() const {
    return firstSix(*make<ListCollection>(arrCards));
}

}  // namespace game::shop
