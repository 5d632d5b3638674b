/*
 * Shows the state of the boss and turns the player's taps into events. The constructor connects
 * the pop-ups and countdowns, and initialize() builds the contents later. Each state arrives in
 * setData(), which stores it for the pop-ups and, while the boss can be fought, fills the window
 * and starts the countdowns. When the battle ends, the state is requested again, and a closed
 * state then leads to onOpenRole(), which replaces the window with the rules. The model's
 * `bossFlag` remembers until then that the result must be shown, too.
 */
#include "game/modules/bossBattle/BossBattleView.h"

#include "engine/core/Event.h"
#include "engine/display/Motion.h"
#include "game/controls/AfterBattle.h"
#include "game/controls/Centre.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/Ink.h"
#include "game/controls/Lights.h"
#include "game/manager/Atlases.h"
#include "game/modules/bossBattle/parts/BossBattleCardSetView.h"
#include "game/modules/bossBattle/parts/BossBattlePopups.h"
#include "game/modules/bossBattle/parts/BossBattleRankRenderer.h"
#include "game/net/cmd/BossBattleCmd.h"

namespace game::bossBattle {

namespace {

constexpr Point BOOST_BUTTON_SIZE{150, 160}, CAPTION_CENTRE{75, 68};
constexpr double PRESSED_SCALE = 0.94;

}  // namespace

BossBattleView::BossBattleView()
    : rulesPopup(adopt(make<BossBattleRolePopup>())),
      damagePopup(adopt(make<BossBattleHurtPopup>())),
      resultPopup(adopt(make<BossBattleTotlePopup>())),
      specialCardsPopup(adopt(make<BossBattleAddDamagePopup>())),
      deckView(adopt(make<BossBattleCardSetView>())) {
    // The window stays hidden until setData() receives the state of an open battle. closeIfEmpty()
    // recognises an empty window by this.
    setVisible(false);
    listenToCountdowns();
    // These event names are the ones that confirmPurchase() hands to the pop-up, so they must
    // match those in addBoostButton() and onTapAttack().
    purchasePopup->on("def", this, [this] {
        dispatch("inspirProcRequest", {{"proc_type", BossBattleCmd::DAMAGE_BONUS}});
    });
    purchasePopup->on("act", this, [this] {
        dispatch("inspirProcRequest", {{"proc_type", BossBattleCmd::CRITICAL_BONUS}});
    });
    purchasePopup->on("cold", this, [this] { dispatch("decColdRequest"); });
    rulesPopup->on("totle", this, [this] { dispatch("bossCardSetRequest"); });
    rulesPopup->on("getSpecialCardRequest", this, &BossBattleView::openSpecialCards);
    resultPopup->on(ControlsEvent::CLOSE, this, [this] {
        // The player has now seen the result, so it must not open again for the same battle. The
        // damage pop-up has no owner that would close it, so it is removed here.
        model()->bossFlag = 0;
        damagePopup->removeFromParent();
    });
}

// The header only declares the classes of the pop-ups. The destructor is defined here, where they
// are complete.
BossBattleView::~BossBattleView() = default;

// Building --------------------------------------------------------------------------------------------------

void BossBattleView::initialize() {
    Atlases::loadForWindow(this, ATLAS);
    Atlases::loadForWindow(this, "lights");
    add(picture("boss/river", ATLAS), 11, 9);
    const auto dragonGlow = add(light("glow", {130, 130}, 0xFF9030, 0.2), 271, 258);
    dragonGlow->setTouchable(false);
    sceneryClock = make<SceneryClock>(this, 8);
    sceneryClock->tween(dragonGlow.get(), 1.5)
        ->animate(&DisplayObject::alpha, &DisplayObject::setAlpha, 0.7)
        ->setRepeat(0)
        ->setReverse();
    Window::initialize();
    addLifeBar();
    addRanking();
    btnDamage = addBoostButton("boss/drum", 525, BossBattleCmd::DAMAGE_BONUS);
    btnCriticalRate = addBoostButton("boss/gong", 745, BossBattleCmd::CRITICAL_BONUS);
    addButtons();
}

void BossBattleView::addLifeBar() {
    centreOn(add(picture("boss/hp", ATLAS)), {710, 42});
    add(picture("boss/hp-bg", ATLAS), 520, 64);
    lifeFill = add(picture("boss/hp-fill", ATLAS), 526, 70);
    lifeLabel = add(label({.size = 22, .bold = true, .align = Align::Centre}), 520, 69, 380);
}

void BossBattleView::addRanking() {
    add(picture("boss/plate", ATLAS, {20, 20, 24, 24}), 24, 364, 433, 256);
    centreOn(add(picture("boss/rank", ATLAS)), {239, 364});
    addHeaders(this, BossBattleRankRenderer::table(), 38, 392);
    ranking = add(make<Ranking>(cells<BossBattleRankRenderer>(), Column{.gap = 8}), 38, 424, 405, 182);
    ranking->setSelectable(false);
}

BossBattleView::BoostButton BossBattleView::addBoostButton(const char* pictureName, double x, int kind) {
    const bool raisesDamage = kind == BossBattleCmd::DAMAGE_BONUS;
    // The position is that of the pivot in the middle of the button, so that the button shrinks
    // towards its centre when pressed. For x = 525, the centre is at 525 + 75 = 600.
    const auto boostButton = add(pictureButton(pictureName, pictureName, pictureName, ATLAS),
                                 x + BOOST_BUTTON_SIZE.x / 2, 276 + BOOST_BUTTON_SIZE.y / 2);
    boostButton->setPivot(BOOST_BUTTON_SIZE.x / 2, BOOST_BUTTON_SIZE.y / 2);
    boostButton->setName(raisesDamage ? "damage" : "critical");
    // The button is smaller only while it is enabled and held. The listener keeps a plain pointer,
    // because a Ref inside the button's own listener would keep the button alive.
    boostButton->on("touch", this, [pressedButton = boostButton.get()](Event& event) {
        pressedButton->setScale(pressedButton->isEnabled() && !Touch::of(event).ended() ? PRESSED_SCALE : 1);
    });
    boostButton->onTap(this, [this, raisesDamage] {
        confirmPurchase(raisesDamage ? "bossBattle_zengjiashanghai" : "bossBattle_zengjiabaoji", "cr_consume",
                        raisesDamage ? "def" : "act");
    });
    const auto captionImage = boostButton->add(make<Image>());
    captionImage->setTouchable(false);
    add(panel(Panel::PANEL_EIGHTTEEN), x + 6, 433, 138, 31);
    return {boostButton, captionImage, add(iconText({.size = 20, .bold = true}))};
}

void BossBattleView::addButtons() {
    attackGlow = add(light("glow", {330, 150}, 0xFF3A20, 0.5), 614, 516);
    attackGlow->setTouchable(false);
    const auto btnFight = add(button("red80"), 492, 478, 245, 77)->onTap(this, &BossBattleView::onTapAttack);
    btnFight->setName("fight");
    attackCaption = centreOn(btnFight->add(picture("boss/attack", ATLAS)), {122, 38});
    revivalTimeLabel = btnFight->add(label({.size = 28, .bold = true, .align = Align::Centre}), 0, 21, 245);
    // The caption and the time lie on the button at the same place, and showRevival() shows one of
    // them. Touches must pass through them to the button.
    for (const Ref<DisplayObject>& part :
         std::initializer_list<Ref<DisplayObject>>{attackCaption, revivalTimeLabel})
        part->setTouchable(false);
    const auto btnDeck =
        add(button("yellow48"), 758, 487, 168, 57)->onTap(this, [this] { dispatch("bossCardSetRequest"); });
    btnDeck->setName("deck");
    btnDeck->setIcon(texture("boss/deck", ATLAS));

    add(panel(Panel::PANEL_EIGHTTEEN), 479, 576, 270, 40);
    add(label({.size = 20, .colour = Ink::PLAIN, .bold = true}, text("wishingWell_shengyushijian")), 490,
        583);
    timeLeftLabel = add(label({.size = 22, .bold = true}), 632, 582);
    add(button("blue48", "卡"), 762, 572, 62, 46)->onTap(this, &BossBattleView::openSpecialCards);
    add(button("blue48", text("bossBattle_guize")), 838, 572, 88, 46)
        ->onTap(this, &BossBattleView::openRules);
}

// Called by the constructor, before the labels exist. That is why the handlers, and showRevival(),
// check for them first.
void BossBattleView::listenToCountdowns() {
    bossTimeCountdown->on("change", this, [this] {
        if (timeLeftLabel)
            timeLeftLabel->setText(bossTimeCountdown->text());
    });
    bossTimeCountdown->on("over", this, [this] { afterBattle(this, &BossBattleView::onTimeUp); });
    revivalCountdown->on("change", this, &BossBattleView::showRevival);
    revivalCountdown->on("complete", this, [this] {
        // The player is alive again without paying, so an open question about a paid revival has
        // lost its purpose.
        purchasePopup->withdraw("cold");
        showRevival();
    });
}

// The boss --------------------------------------------------------------------------------------------------

void BossBattleView::setData(const Value& newState) {
    state = newState;
    // The damage pop-up gets closed states as well, because it can stay open after the window has
    // closed.
    damagePopup->setData(state);
    if (state["open_flag"].toInt() != BossBattleCmd::OPEN)
        return;
    setVisible(true);
    // The lines below use the parts that initialize() creates, so these must exist now, even if
    // this is the first state.
    validate();
    ranking->setDataProvider(make<ListCollection>(state["hurt_list"]));
    // The limits in "cr_max" are indexed by the same numbers that are sent as "proc_type" when the
    // player buys a bonus.
    showBonus(btnDamage, "bossBattle_shanghai", state["self_ht"].toInt(),
              state["cr_max"][BossBattleCmd::DAMAGE_BONUS].toInt());
    showBonus(btnCriticalRate, "smelt_crit", state["self_cr"].toInt(),
              state["cr_max"][BossBattleCmd::CRITICAL_BONUS].toInt());

    const double maxLife = state["max_hp"].toReal();
    // 2500 of 10000 gives 0.25. A maximum of 0 gives an empty bar instead of a division by zero,
    // and values out of range are limited to 0 and 1.
    const double share = maxLife > 0 ? std::clamp(state["boss_hp"].toReal() / maxLife, 0.0, 1.0) : 0;
    lifeLabel->setText(state["boss_hp"].toText() + "/" + state["max_hp"].toText());
    // The bar moves from the share shown last, which is 0 at first, so it fills up when the window
    // opens. It is clipped, not scaled, so the picture keeps its proportions: a share of 0.25
    // shows the left quarter.
    tween(lifeFill.get(), 0.4, ease::out)
        ->animate([this] { return shownLifeShare; },
                  [this](double newShare) {
                      shownLifeShare = newShare;
                      const Rect fullArea = lifeFill->contentBounds();
                      lifeFill->setClip(Rect{0, 0, fullArea.width * newShare, fullArea.height});
                  },
                  share);
    bossTimeCountdown->start(state["lift_time"].toInt());
    // Stop the old countdown first. Otherwise it would go on when the new state has no
    // "cold_time", for example after a paid revival.
    revivalCountdown->stop();
    if (state["cold_time"].toInt() > 0)
        revivalCountdown->start(state["cold_time"].toInt());
    showRevival();
}

void BossBattleView::showBonus(const BoostButton& boostButton, const char* bonusNameKey, int bonus,
                               int maxBonus) {
    // At the limit, for example 50 of 50, the button is disabled and shows another caption. The
    // caption takes the size of its new picture before it is centred, since the two pictures may
    // differ in size.
    const bool isFull = bonus >= maxBonus;
    boostButton.button->setEnabled(!isFull);
    boostButton.captionImage->setTexture(texture(isFull ? "boss/max" : "boss/inspire", ATLAS));
    boostButton.captionImage->adoptTextureSize();
    centreOn(boostButton.captionImage, CAPTION_CENTRE);
    boostButton.bonusLabel->setText(text(bonusNameKey) + "+" +
                                    coloured("#a2f90f", std::to_string(bonus) + "%"));
    // The button's x is its centre because of the pivot, so the label is centred below it.
    centreOn(boostButton.bonusLabel, {boostButton.button->x(), 448});
}

void BossBattleView::showRevival() {
    if (!attackCaption)
        return;
    // At 0 seconds the player counts as alive, even if the countdown is still running.
    const bool isDead = revivalCountdown->isRunning() && revivalCountdown->secondsLeft() > 0;
    revivalTimeLabel->setVisible(isDead);
    setAllVisible(!isDead, attackCaption, attackGlow);
    revivalTimeLabel->setText(text("bossBattle_fuhuo") + "：" +
                              std::to_string(revivalCountdown->secondsLeft()));
}

// What the player does --------------------------------------------------------------------------------------

void BossBattleView::confirmPurchase(const char* descriptionKey, const char* priceField, const char* event) {
    // This only asks the player. The purchase starts when the pop-up raises the event. The price
    // comes from the last state, so one must have arrived.
    CustomPopUpManager::show(purchasePopup.get());
    purchasePopup->show(text(descriptionKey), text("tarde_huafei") + state[priceField].toText(),
                        text("tarde_quedinggoumai"), text("tarde_goumai"), event, true);
}

void BossBattleView::onTapAttack() {
    // The condition is the same as in showRevival(), so a tap does what the button shows. After a
    // paid revival, the model attacks by itself.
    if (revivalCountdown->isRunning() && revivalCountdown->secondsLeft() > 0)
        confirmPurchase("bossBattle_liji", "cold_consume", "cold");
    else
        dispatch("beginFightRequest");
}

void BossBattleView::openRules() {
    rulesPopup->showWith(state);
}

void BossBattleView::openSpecialCards() {
    // The pop-up opens at once, and setCardData() fills it when the cards arrive.
    CustomPopUpManager::show(specialCardsPopup.get());
    dispatch("getSpecialCardRequest");
}

void BossBattleView::setCardData(const Value& cards) {
    specialCardsPopup->setData(cards);
}

void BossBattleView::onOpenBossCardSet(int kid) {
    deckView->open(kid);
}

void BossBattleView::openHurtPopup() {
    damagePopup->showWith(state);
    // The window may close after this attack, if the boss is defeated. Without an owner, the pop-up stays
    // open.
    CustomPopUpManager::setOwner(damagePopup.get(), nullptr);
}

// The end ---------------------------------------------------------------------------------------------------

void BossBattleView::onTimeUp() {
    // The client sets the flag itself here, without waiting for the server's message, so that the
    // next closed state shows the result.
    model()->bossFlag = 1;
    requestState();
}

void BossBattleView::onEnded() {
    // If the window is closed, nothing is requested now. The flag stays in the model, so the
    // result can still appear when the window is opened later.
    if (isOnStage())
        afterBattle(this, &BossBattleView::requestState);
}

void BossBattleView::requestState() {
    // The end of the time and the server's message can come shortly after each other. One waiting
    // request is enough for both.
    if (!model()->isWaiting("get_boss_info"))
        dispatch("getBossInfoRequest");
}

void BossBattleView::onOpenRole() {
    setVisible(false);
    // The player can't buy help any more, so close the question about it, too.
    purchasePopup->removeFromParent();
    if (isOnStage())
        dispatch(ControlsEvent::CLOSE);
    openRules();
    // Reading the flag also clears it, so a further closed state does not open the result again.
    const bool hasEnded = std::exchange(model()->bossFlag, 0) == 1;
    if (hasEnded) {
        bossTimeCountdown->stop();
        revivalCountdown->stop();
    }
    // If the result is already open, show it again, so that it stays in front of the rules.
    if (hasEnded || resultPopup->isOnStage())
        resultPopup->showWith(state);
}

void BossBattleView::closeIfEmpty() {
    // A visible window already shows a state, and it stays open when a later request fails.
    if (isOnStage() && !isVisible())
        dispatch(ControlsEvent::CLOSE);
}

void BossBattleView::onTriggeredClose() {
    // The countdowns do not depend on the window being open. If they went on, the end of the time
    // would request the state for a closed window.
    bossTimeCountdown->stop();
    revivalCountdown->stop();
    Window::onTriggeredClose();
}

}  // namespace game::bossBattle
