/*
 * Builds the two screens that tear packs open and show their cards, on a common base with header,
 * backdrop, back and share buttons. fillPackageData() must run before a screen is used, since
 * prices, buttons and packs all read the stored pack. One pack is torn and its cards spread into a
 * fan. Ten packs are torn one after another, and then an event tells that the grid is ready for
 * cards. Temporary objects live in the animations layer, so emptying it ends an effect.
 */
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
#include "game/modules/shop/parts/BottomBar.h"
#include "game/modules/shop/undead/UndeadTearPackageModel.h"
#include "game/records/common/SettingData.h"

namespace game::shop {

namespace {

constexpr Rect HEADER{-7, -32, 934, 67};
constexpr Rect BACKDROP{-7, 39, 934, 458};
constexpr double FOOT_Y = 512;
constexpr double PACK_WIDTH = 280;
// This is 5 below the bottom of the backdrop (39 + 458 = 497), so the clip cuts off the lowest
// edge of a pack.
constexpr double PACK_FOOT_Y = 502;

// The foot is the origin of a card's holder, and the card turns around it.
struct FanPosition {
    Point foot;
    double angle;
};
// The fan has room for six cards. Fewer cards fill it from the left.
constexpr FanPosition FAN_POSITIONS[] = {{{272, 490}, -21}, {{347, 470}, -11}, {{422, 450}, -5},
                                         {{497, 450}, 5},   {{572, 470}, 13},  {{647, 490}, 21}};

}  // namespace

void UndeadCanvas::initialize() {
    setSize(920, 580);
    add(tiles("window-background2", "sceneIcons"), HEADER.x, HEADER.y, HEADER.width, HEADER.height);
    title =
        add(label({.size = 32, .colour = Ink::ACCENT, .bold = true, .align = Align::Centre}), 160, -20, 600);
    add(picture("border-middle", "windows", {5, 6, 2, 2}), HEADER.x - 1, HEADER.bottom(), HEADER.width + 2,
        5);
    add(picture("shop/background", PICTURE_ATLAS), BACKDROP.x, BACKDROP.y, BACKDROP.width, BACKDROP.height);
    scene = add(make<Container>());
    animations = add(make<Container>());
    scene->setClip(BACKDROP);
    // Both layers are cut at the backdrop. The card area is added later without a clip, so the
    // cards of the fan lie above the bottom bar.
    animations->setClip(BACKDROP);
    add(createBottomBar(89), -11, BACKDROP.bottom());
    cardArea = add(make<Container>());
    add(panel(Panel::PANEL_EIGHTTEEN), 185, FOOT_Y, 600, 60);
    btnBack = add(button("blue48", text("shop_back")), 10, FOOT_Y + 2, 160, 56)->onTap(this, [this] {
        bubble(BACK);
    });
    const auto arrow = btnBack->add(picture("alchemy/arrow", "modulesUI"), 46, 40);
    arrow->setRotation(180);
    arrow->setScale(0.55);
    btnBack->setLabelOffset(14, 0);
    // The button gets a function instead of a list, because the cards change with every purchase.
    btnShare = add(make<ShareButton>([this] { return cardsToShare(); }), 805, FOOT_Y - 6);
}

void UndeadCanvas::fillPackageData(Ref<TearPackageData> row) {
    pack = std::move(row);
    title->setText(pack->package_name);
}

// The price label stays empty until fillPackageData() sets its text.
UndeadCanvas::Offer UndeadCanvas::addOffer(const char* currency, std::string_view labelKey, double x) {
    const auto row = add(make<Container>(), x, FOOT_Y);
    centreOn(row->add(currencyIcon(currency)), {24, 30});
    const Offer offer{row, row->add(label("font24"), 46, 14, 80),
                      row->add(button("red48", text(labelKey)), 130, 5, 150, 50)};
    offer.btnBuy->setName(currency);
    return offer;
}

// Here x is the left edge, while a torn pack is placed by its middle. For x = 320 the pack stands
// at 320 + 140 = 460, the middle of the screen.
Ref<TornPack> UndeadCanvas::addPack(double x) {
    const auto newPack = animations->add(make<TornPack>(pack->package_id), x + PACK_WIDTH / 2, PACK_FOOT_Y);
    newPack->setScale(PACK_WIDTH / TornPack::WIDTH);
    return newPack;
}

void UndeadCanvas::tearPack(const Ref<TornPack>& tornPack, double fps, const Callback<>& onTorn) {
    SoundManager::playEffect("tearPackage");
    const auto flash =
        tornPack->add(make<Additive<FrameClip>>(textures("tear-effect", PICTURE_ATLAS), fps), -140, -390);
    flash->setLooping(false);
    flash->setAlpha(0.45);
    Clock::main().add(flash->motion());
    // The flash sets the pace. The tween runs the pack's whole animation, from 0 to
    // DURATION_SECONDS, in the time the flash needs for its frames, so both end together at any
    // frame rate.
    const double seconds = static_cast<double>(flash->frames().size()) / fps;
    TornPack* animatedPack = tornPack.get();
    tween(animatedPack, seconds)
        ->animate([] { return 0; }, [animatedPack](double time) { animatedPack->showAt(time); },
                  TornPack::DURATION_SECONDS)
        ->onComplete(animatedPack, [animatedPack, onTorn] {
            // The flash is a child of the pack and goes with it. The pack is removed before the
            // callback, which may start the next one.
            animatedPack->dispose();
            onTorn();
        });
}

// One pack ------------------------------------------------------------------------------------------------

void TearUndeadPackageOutputCanvas::initialize() {
    // The base comes first, so that the offers lie above the panel at the foot.
    UndeadCanvas::initialize();
    goldOffer = addOffer("gold", "shop_buy", 195);
    silverOffer = addOffer("silver", "shop_buy", 495);
    for (const auto& [offer, payment] :
         {std::pair(&goldOffer, Payment::Gold), {&silverOffer, Payment::Silver}})
        offer->btnBuy->onTap(this, [this, payment = payment] {
            wasRequestedHere = true;
            // The buttons return when the cards have been shown, or through "SetBuyButtonEnable"
            // if the purchase fails.
            setBuyButtonEnable(false);
            bubble("TearOnePackageAgain", activityPackRequest(*pack, payment));
        });
}

void TearUndeadPackageOutputCanvas::fillPackageData(Ref<TearPackageData> row) {
    UndeadCanvas::fillPackageData(std::move(row));
    // This purchase comes from the list, so its animation is shown whatever the player's setting
    // is.
    wasRequestedHere = false;
    goldOffer.price->setText(std::to_string(pack->goldCoin));
    silverOffer.price->setText(std::to_string(pack->silverCoin));
    silverOffer.row->setVisible(pack->silverCoin != 0);
    // Without a silver offer, the gold offer moves towards the middle.
    goldOffer.row->setX(silverOffer.row->isVisible() ? 195 : 340);
}

// The back button is blocked too, so that the player can't leave while his cards are on their way.
// The silver button stays off for a pack without a silver price.
void TearUndeadPackageOutputCanvas::setBuyButtonEnable(bool enable) {
    goldOffer.btnBuy->setEnabled(enable);
    silverOffer.btnBuy->setEnabled(enable && pack->silverCoin != 0);
    btnBack->setEnabled(enable);
}

void TearUndeadPackageOutputCanvas::showTearEffect(Cards newCards) {
    hideCards();
    arrCards = std::move(newCards);
    const bool skipsAnimation =
        std::exchange(wasRequestedHere, false) && !DataManager::settingData->isShowTearEffect;
    setBuyButtonEnable(skipsAnimation);
    if (skipsAnimation) {
        createCards();
        return;
    }
    TornPack* closedPack = addPack((width() - PACK_WIDTH) / 2).get();
    after(0.5, closedPack, [this, closedPack] {
        tearPack(closedPack, 10, {this, &TearUndeadPackageOutputCanvas::createCardsByEffect});
    });
}

// Adds the light behind the fan. The light is wide and flat, so that the cards hide its bright edge.
void TearUndeadPackageOutputCanvas::addBacklight(int quality) {
    // Index 0 puts the light at the bottom of the scene, where createCardsByEffect() looks for it.
    const auto backlight = scene->addAt(make<CardLight>(quality), 0);
    backlight->place(460, 265);
    backlight->setScaleX(1.3);
    backlight->setScaleY(0.85);
}

// Each card has a light around its edge. Another light, for the quality of the best card, lies behind the
// whole fan.
std::vector<Ref<Container>> TearUndeadPackageOutputCanvas::createCards() {
    std::vector<Ref<Container>> fan;
    for (const auto& card : arrCards | std::views::take(std::size(FAN_POSITIONS))) {
        // The size of the fan is the index of the card about to be added, so the position must be
        // read before emplace_back().
        const FanPosition& position = FAN_POSITIONS[fan.size()];
        const auto cardHolder =
            fan.emplace_back(cardArea->add(make<Container>(), position.foot.x, position.foot.y));
        cardHolder->setRotation(position.angle);
        const auto edgeLights = cardHolder->add(make<Lights>(), 0, -184.5);
        // The model sorts the best card to the end, so the last card decides the colour of the
        // light behind the fan.
        if (card == arrCards.back())
            addBacklight(card->lv);
        // The light grows with the quality: 0.15 for level 1, 0.6 for level 4.
        edgeLights->add(light("card", {360, 470}, colourOfQuality(card->lv), 0.15 * card->lv));
        const auto face = cardHolder->add(make<BiggerCard>(), -140, -382);
        face->setName("fan" + std::to_string(fan.size()));
        face->setData(card);
        // The handler holds a plain pointer, because a Ref to its own face would keep that face
        // alive.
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
        Container* cardHolder = fan[i].get();
        // createCards() has put the cards at their final places. They go back to a common foot,
        // upright and hidden, and then move out one by one.
        cardHolder->place(460, 490);
        cardHolder->setRotation(0);
        cardHolder->setVisible(false);
        after(0.3 * static_cast<double>(i), cardHolder, [cardHolder, position = FAN_POSITIONS[i]] {
            cardHolder->setVisible(true);
            moveTo(cardHolder, position.foot.x, position.foot.y, 0.2);
            rotateTo(cardHolder, position.angle, 0.2);
        });
    }
    // If no cards came, the scene has no light and there is nothing to fade in.
    if (DisplayObject* backlight = scene->childAt(0)) {
        backlight->setAlpha(0);
        fadeTo(backlight, 1, 0.4)->setDelay(1.3);
    }
    // The sixth card starts at 5 * 0.3 = 1.5 seconds and moves for 0.2, and the light ends at 1.3
    // + 0.4, so all is still at 1.7. The timer belongs to an empty container that hideCards()
    // disposes with the rest.
    after(1.7, animations->add(make<Container>()).get(), [this] { setBuyButtonEnable(true); });
}

void TearUndeadPackageOutputCanvas::hideCards() {
    scene->disposeChildren();
    cardArea->disposeChildren();
    animations->disposeChildren();
}

// Ten packs -----------------------------------------------------------------------------------------------

void TearUndeadTenPackagesCanvas::initialize() {
    UndeadCanvas::initialize();
    grid = scene->add(make<DealtGrid>(cards), 30, 100, 860, 405);
    goldOffer = addOffer("gold", "shop_jixushilian", 340);
    // The button isn't disabled here. The view does that in onTearTenPackageReturn(), once the
    // controller has accepted the request.
    goldOffer.btnBuy->onTap(this, [this] {
        Value request = activityPackRequest(*pack, Payment::Gold);
        request.set("is_ten", 1);
        bubble("TearTenPackageAgain", request);
    });
}

void TearUndeadTenPackagesCanvas::fillPackageData(Ref<TearPackageData> row) {
    UndeadCanvas::fillPackageData(std::move(row));
    goldOffer.price->setText(std::to_string(pack->tearTenPrice));
}

void TearUndeadTenPackagesCanvas::setBuyButtonEnable(bool enable) {
    goldOffer.btnBuy->setEnabled(enable);
    btnShare->setAvailable(enable);
}

// The packs lie on top of each other. The pack on top moves first, and moves farthest.
void TearUndeadTenPackagesCanvas::showPackageEffect() {
    // Pack 9 starts at once and moves 585 pixels in about 0.49 seconds. Pack 1 waits 1.2 seconds
    // for its 65 pixels, and pack 0 stays where it is. All have stopped before the tearing starts
    // at 1.5 seconds.
    constexpr double PACK_DISTANCE = 65, PIXELS_PER_SECOND = 1190;
    resetEffect();
    // The grid stays hidden behind the packs until resetEffect() shows it again.
    grid->setVisible(false);
    for (int i = 0; i < 10; ++i) {
        TornPack* next = closedPacks.emplace_back(addPack(30)).get();
        moveTo(next, next->x() + PACK_DISTANCE * i, next->y(), PACK_DISTANCE * i / PIXELS_PER_SECOND,
               ease::inOut)
            ->setDelay((9 - i) * 0.15);
    }
    after(1.5, closedPacks.back().get(), [this] {
        RewardListTip::close();
        tearNextPack();
    });
}

// Calls itself through the callback of tearPack() until no closed pack is left, from the last pack
// added to the first.
void TearUndeadTenPackagesCanvas::tearNextPack() {
    if (closedPacks.empty()) {
        // The grid must be visible before the event, which the controller passes on to the dealer.
        resetEffect();
        return bubble("TearTenEffectComplete");
    }
    // The Ref is copied, because pop_back() destroys the element in the vector.
    const Ref<TornPack> next = closedPacks.back();
    closedPacks.pop_back();
    tearPack(next, 16, {this, &TearUndeadTenPackagesCanvas::tearNextPack});
}

// Can be called at any time, also without a running effect, as setMode() does on every switch. The
// list is cleared together with the layer, so it keeps no disposed packs.
void TearUndeadTenPackagesCanvas::resetEffect() {
    closedPacks.clear();
    animations->disposeChildren();
    grid->setVisible(true);
}

}  // namespace game::shop
