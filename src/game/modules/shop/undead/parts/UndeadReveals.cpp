#include "game/modules/shop/undead/parts/UndeadReveals.h"

#include <ranges>

#include "engine/display/Motion.h"
#include "engine/display/Touch.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/IconText.h"
#include "game/controls/Ink.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/items/RewardListTip.h"
#include "game/manager/DataManager.h"
#include "game/manager/SoundManager.h"
#include "game/modules/shop/parts/Ledge.h"
#include "game/modules/shop/undead/UndeadTearPackageModel.h"
#include "game/records/common/SettingData.h"

namespace game::shop {

namespace {

constexpr Rect HEADER{-7, -32, 934, 67};
constexpr Rect BACKDROP{-7, 39, 934, 458};
constexpr double FOOT = 512;
constexpr double PACK_WIDTH = 280;
constexpr double PACK_FOOT = 502;

struct FanPlace {
    Point foot;
    double angle;
};
constexpr FanPlace FAN[] = {{{272, 490}, -21}, {{347, 470}, -11}, {{422, 450}, -5},
                            {{497, 450}, 5},   {{572, 470}, 13},  {{647, 490}, 21}};

}  // namespace

void UndeadCanvas::initialize() {
    setSize(920, 580);
    add(tiles("window-background2", "sceneIcons"), HEADER.x, HEADER.y, HEADER.width, HEADER.height);
    title =
        add(label({.size = 32, .colour = Ink::ACCENT, .bold = true, .align = Align::Centre}), 160, -20, 600);
    add(picture("border-middle", "windows", {5, 6, 2, 2}), HEADER.x - 1, HEADER.bottom(), HEADER.width + 2,
        5);
    add(picture("shop/background", PICTURES), BACKDROP.x, BACKDROP.y, BACKDROP.width, BACKDROP.height);
    scene = add(make<Container>());
    moving = add(make<Container>());
    scene->setClip(BACKDROP);
    moving->setClip(BACKDROP);
    add(ledge(89), -11, BACKDROP.bottom());
    cardArea = add(make<Container>());
    add(panel(Panel::PANEL_EIGHTTEEN), 185, FOOT, 600, 60);
    back = add(button("blue48", text("shop_back")), 10, FOOT + 2, 160, 56)->onTap(this, [this] {
        bubble(BACK);
    });
    const auto arrow = back->add(picture("alchemy/arrow", "modulesUI"), 46, 40);
    arrow->setRotation(180);
    arrow->setScale(0.55);
    back->setLabelOffset(14, 0);
    share = add(make<ShareButton>([this] { return sharedCards(); }), 805, FOOT - 6);
}

void UndeadCanvas::fillPackageData(Ref<TearPackageData> row) {
    pack = std::move(row);
    title->setText(pack->package_name);
}

UndeadCanvas::Offer UndeadCanvas::addOffer(const char* currency, std::string_view labelKey, double x) {
    const auto line = add(make<Container>(), x, FOOT);
    centreOn(line->add(currencyIcon(currency)), {24, 30});
    const Offer offer{line, line->add(label("font24"), 46, 14),
                      line->add(button("red48", text(labelKey)), 130, 5, 150, 50)};
    offer.buy->setName(currency);
    return offer;
}

Ref<TornPack> UndeadCanvas::addPack(double x) {
    const auto added = moving->add(make<TornPack>(pack->package_id), x + PACK_WIDTH / 2, PACK_FOOT);
    added->setScale(PACK_WIDTH / TornPack::WIDTH);
    return added;
}

void UndeadCanvas::tear(const Ref<TornPack>& torn, double fps, const Callback<>& then) {
    SoundManager::playEffect("tearPackage");
    const auto flash =
        torn->add(make<Additive<FrameClip>>(textures("tear-effect", PICTURES), fps), -140, -390);
    flash->setLooping(false);
    flash->setAlpha(0.45);
    Clock::main().add(flash->motion());
    const double seconds = static_cast<double>(flash->frames().size()) / fps;
    TornPack* shown = torn.get();
    tween(shown, seconds)
        ->animate([] { return 0; }, [shown](double time) { shown->show(time); }, TornPack::SECONDS)
        ->onComplete(shown, [shown, then] {
            shown->dispose();
            then();
        });
}

// One pack ------------------------------------------------------------------------------------------------

void TearUndeadPackageOutputCanvas::initialize() {
    UndeadCanvas::initialize();
    gold = addOffer("gold", "shop_buy", 195);
    silver = addOffer("silver", "shop_buy", 495);
    for (const auto& [offer, payment] : {std::pair(&gold, Payment::Gold), {&silver, Payment::Silver}})
        offer->buy->onTap(this, [this, payment = payment] {
            isTearFromAgain = true;
            setBuyButtonEnable(false);
            bubble("TearOnePackageAgain", eventDrawRequest(*pack, payment));
        });
}

void TearUndeadPackageOutputCanvas::fillPackageData(Ref<TearPackageData> row) {
    UndeadCanvas::fillPackageData(std::move(row));
    isTearFromAgain = false;
    gold.price->setText(std::to_string(pack->goldCoin));
    silver.price->setText(std::to_string(pack->silverCoin));
    silver.line->setVisible(pack->silverCoin != 0);
    gold.line->setX(silver.line->isVisible() ? 195 : 340);
}

void TearUndeadPackageOutputCanvas::setBuyButtonEnable(bool enable) {
    gold.buy->setEnabled(enable);
    silver.buy->setEnabled(enable && pack->silverCoin != 0);
    back->setEnabled(enable);
}

void TearUndeadPackageOutputCanvas::showTearEffect(Cards drawn) {
    hideCards();
    arrCards = std::move(drawn);
    const bool isAtOnce =
        std::exchange(isTearFromAgain, false) && !DataManager::settingData->isShowTearEffect;
    setBuyButtonEnable(isAtOnce);
    if (isAtOnce) {
        createCards();
        return;
    }
    TornPack* closed = addPack((width() - PACK_WIDTH) / 2).get();
    after(0.5, closed, [this, closed] {
        tear(closed, 10, {this, &TearUndeadPackageOutputCanvas::createCardsByEffect});
    });
}

// The light is flat and wide, so that the fan hides its bright edge.
void TearUndeadPackageOutputCanvas::addBacklight(int quality) {
    const auto backlight = scene->addAt(make<CardLight>(quality), 0);
    backlight->place(460, 265);
    backlight->setScaleX(1.3);
    backlight->setScaleY(0.85);
}

// Each card has a light around its edge. The light of the best card lies behind the whole fan.
std::vector<Ref<Container>> TearUndeadPackageOutputCanvas::createCards() {
    std::vector<Ref<Container>> fan;
    for (const auto& card : arrCards | std::views::take(std::size(FAN))) {
        const FanPlace& place = FAN[fan.size()];
        const auto held = fan.emplace_back(cardArea->add(make<Container>(), place.foot.x, place.foot.y));
        held->setRotation(place.angle);
        const auto standing = held->add(make<Lights>(), 0, -184.5);
        if (card == arrCards.back())
            addBacklight(card->lv);
        standing->add(light("card", {360, 470}, colourOfQuality(card->lv), 0.15 * card->lv));
        const auto face = held->add(make<BiggerCard>(), -140, -382);
        face->setName("fan" + std::to_string(fan.size()));
        face->setData(card);
        face->on("touch", this, [face = face.get()](Event& event) {
            if (Touch::of(event).endedOver(*face))
                CardTip::show(face->data());
        });
    }
    return fan;
}

void TearUndeadPackageOutputCanvas::createCardsByEffect() {
    const auto fan = createCards();
    for (std::size_t i = 0; i < fan.size(); ++i) {
        Container* held = fan[i].get();
        held->place(460, 490);
        held->setRotation(0);
        held->setVisible(false);
        after(0.3 * static_cast<double>(i), held, [held, place = FAN[i]] {
            held->setVisible(true);
            moveTo(held, place.foot.x, place.foot.y, 0.2);
            rotateTo(held, place.angle, 0.2);
        });
    }
    if (DisplayObject* backlight = scene->childAt(0)) {
        backlight->setAlpha(0);
        fadeTo(backlight, 1, 0.4)->setDelay(1.3);
    }
    after(1.7, moving->add(make<Container>()).get(), [this] { setBuyButtonEnable(true); });
}

void TearUndeadPackageOutputCanvas::hideCards() {
    scene->clear();
    cardArea->clear();
    moving->clear();
}

// Ten packs -----------------------------------------------------------------------------------------------

void TearUndeadTenPackagesCanvas::initialize() {
    UndeadCanvas::initialize();
    grid = scene->add(make<DealtGrid>(cards), 30, 100, 860, 405);
    gold = addOffer("gold", "shop_jixushilian", 340);
    gold.buy->onTap(this, [this] {
        Value request = eventDrawRequest(*pack, Payment::Gold);
        request.set("is_ten", 1);
        bubble("TearTenPackageAgain", request);
    });
}

void TearUndeadTenPackagesCanvas::fillPackageData(Ref<TearPackageData> row) {
    UndeadCanvas::fillPackageData(std::move(row));
    gold.price->setText(std::to_string(pack->tearTenPrice));
}

void TearUndeadTenPackagesCanvas::setBuyButtonEnable(bool enable) {
    gold.buy->setEnabled(enable);
    share->setOffered(enable);
}

// The packs lie on top of each other. The pack on top moves first, and moves farthest.
void TearUndeadTenPackagesCanvas::showPackageEffect() {
    constexpr double APART = 65, SPEED = 1190;
    resetEffect();
    grid->setVisible(false);
    for (int i = 0; i < 10; ++i) {
        TornPack* next = closed.emplace_back(addPack(30)).get();
        moveTo(next, next->x() + APART * i, next->y(), APART * i / SPEED, ease::inOut)
            ->setDelay((9 - i) * 0.15);
    }
    after(1.5, closed.back().get(), [this] {
        RewardListTip::close();
        tearNext();
    });
}

void TearUndeadTenPackagesCanvas::tearNext() {
    if (closed.empty()) {
        resetEffect();
        return bubble("TearTenEffectComplete");
    }
    const Ref<TornPack> next = closed.back();
    closed.pop_back();
    tear(next, 16, {this, &TearUndeadTenPackagesCanvas::tearNext});
}

void TearUndeadTenPackagesCanvas::resetEffect() {
    closed.clear();
    moving->clear();
    grid->setVisible(true);
}

}  // namespace game::shop
