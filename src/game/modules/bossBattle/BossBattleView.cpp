#include "game/modules/bossBattle/BossBattleView.h"

#include "engine/core/Event.h"
#include "engine/display/Motion.h"
#include "game/controls/AfterBattle.h"
#include "game/controls/Centre.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/Ink.h"
#include "game/controls/Lights.h"
#include "game/manager/Atlases.h"
#include "game/modules/bossBattle/BossBattleModel.h"
#include "game/modules/bossBattle/parts/BossBattleCardSetView.h"
#include "game/modules/bossBattle/parts/BossBattlePopups.h"
#include "game/modules/bossBattle/parts/BossBattleRankRenderer.h"

namespace game::bossBattle {

namespace {

// The value of `open_flag` while the boss can be fought.
constexpr int OPEN = 1;
// The values of `proc_type`.
constexpr int CRITICAL = 1, DAMAGE = 2;
constexpr Point DRUM{150, 160}, WORD{75, 68};
constexpr double PRESSED = 0.94;

}  // namespace

BossBattleView::BossBattleView()
    : rules(make<BossBattleRolePopup>()),
      hurt(make<BossBattleHurtPopup>()),
      total(make<BossBattleTotlePopup>()),
      specialCards(make<BossBattleAddDamagePopup>()),
      deck(make<BossBattleCardSetView>()) {
    setVisible(false);
    listenToClocks();
    trade->on("def", this, [this] { dispatch("inspirProcRequest", Value::object({{"proc_type", DAMAGE}})); });
    trade->on("act", this, [this] {
        dispatch("inspirProcRequest", Value::object({{"proc_type", CRITICAL}}));
    });
    trade->on("cold", this, [this] { dispatch("decColdRequest"); });
    rules->on("totle", this, [this] { dispatch("bossCardSetRequest"); });
    rules->on("getSpecialCardRequest", this, &BossBattleView::openSpecialCards);
    total->on(ControlsEvent::CLOSE, this, [this] {
        boss().bossFlag = 0;
        hurt->removeFromParent();
    });
}

BossBattleView::~BossBattleView() = default;

void BossBattleView::onDispose() {
    for (const Ref<Object>& part :
         std::initializer_list<Ref<Object>>{event, revival, trade, rules, hurt, total, specialCards, deck})
        part->dispose();
    Window::onDispose();
}

BossBattleModel& BossBattleView::boss() const {
    return *model<BossBattleModel>();
}

// Building --------------------------------------------------------------------------------------------------

void BossBattleView::initialize() {
    Atlases::keepFor(this, ATLAS);
    Atlases::keepFor(this, "lights");
    add(picture("boss/river", ATLAS), 11, 9);
    const auto breath = add(light("glow", {130, 130}, 0xFF9030, 0.2), 271, 258);
    breath->setTouchable(false);
    scenery = make<SceneryClock>(this, 8);
    scenery->tween(breath.get(), 1.5)
        ->animate(&DisplayObject::alpha, &DisplayObject::setAlpha, 0.7)
        ->setRepeat(0)
        ->setReverse();
    Window::initialize();
    addLife();
    addRanking();
    damage = addDrum("boss/drum", 525, DAMAGE);
    critical = addDrum("boss/gong", 745, CRITICAL);
    addButtons();
}

void BossBattleView::addLife() {
    centreOn(add(picture("boss/hp", ATLAS)), {710, 42});
    add(picture("boss/hp-bg", ATLAS), 520, 64);
    lifeFill = add(picture("boss/hp-fill", ATLAS), 526, 70);
    life = add(label({.size = 22, .bold = true, .align = Align::Centre}), 520, 69, 380);
}

void BossBattleView::addRanking() {
    add(picture("boss/plate", ATLAS, {20, 20, 24, 24}), 24, 364, 433, 256);
    centreOn(add(picture("boss/rank", ATLAS)), {239, 364});
    addHeads(this, BossBattleRankRenderer::table(), 38, 392);
    ranking = add(make<Ranking>(cells<BossBattleRankRenderer>(), Column{.gap = 8}), 38, 424, 405, 182);
    ranking->setSelectable(false);
}

BossBattleView::Drum BossBattleView::addDrum(const char* name, double x, int kind) {
    const bool isDamage = kind == DAMAGE;
    const auto drum = add(pictureButton(name, name, name, ATLAS), x + DRUM.x / 2, 276 + DRUM.y / 2);
    drum->setPivot(DRUM.x / 2, DRUM.y / 2);
    drum->setName(isDamage ? "damage" : "critical");
    drum->on("touch", this, [drum = drum.get()](Event& event) {
        drum->setScale(drum->isEnabled() && !Touch::of(event).ended() ? PRESSED : 1);
    });
    drum->onTap(this, [this, isDamage] {
        buy(isDamage ? "bossBattle_zengjiashanghai" : "bossBattle_zengjiabaoji", "cr_consume",
            isDamage ? "def" : "act");
    });
    const auto word = drum->add(make<Image>());
    word->setTouchable(false);
    add(panel(Panel::PANEL_EIGHTTEEN), x + 6, 433, 138, 31);
    return {drum, word, add(iconText({.size = 20, .bold = true}))};
}

void BossBattleView::addButtons() {
    attackGlow = add(light("glow", {330, 150}, 0xFF3A20, 0.5), 614, 516);
    attackGlow->setTouchable(false);
    const auto fight = add(button("red80"), 492, 478, 245, 77)->onTap(this, &BossBattleView::attack);
    fight->setName("fight");
    attackWords = centreOn(fight->add(picture("boss/attack", ATLAS)), {122, 38});
    revivalTime = fight->add(label({.size = 28, .bold = true, .align = Align::Centre}), 0, 21, 245);
    for (const Ref<DisplayObject>& words :
         std::initializer_list<Ref<DisplayObject>>{attackWords, revivalTime})
        words->setTouchable(false);
    const auto cards =
        add(button("yellow48"), 758, 487, 168, 57)->onTap(this, [this] { dispatch("bossCardSetRequest"); });
    cards->setName("deck");
    cards->setIcon(texture("boss/deck", ATLAS));

    add(panel(Panel::PANEL_EIGHTTEEN), 479, 576, 270, 40);
    add(label({.size = 20, .colour = Ink::PLAIN, .bold = true}, text("wishingWell_shengyushijian")), 490,
        583);
    timeLeft = add(label({.size = 22, .bold = true}), 632, 582);
    add(button("blue48", "卡"), 762, 572, 62, 46)->onTap(this, &BossBattleView::openSpecialCards);
    add(button("blue48", text("bossBattle_guize")), 838, 572, 88, 46)
        ->onTap(this, &BossBattleView::openRules);
}

void BossBattleView::listenToClocks() {
    event->on("change", this, [this] {
        if (timeLeft)
            timeLeft->setText(event->text());
    });
    event->on("over", this, [this] { afterBattle(this, &BossBattleView::onTimeUp); });
    revival->on("change", this, &BossBattleView::showRevival);
    revival->on("complete", this, &BossBattleView::showRevival);
}

// The boss --------------------------------------------------------------------------------------------------

void BossBattleView::setData(const Value& told) {
    state = told;
    hurt->setData(state);
    if (state["open_flag"].toInt() != OPEN)
        return;
    setVisible(true);
    validate();
    ranking->setDataProvider(make<ListCollection>(state["hurt_list"]));
    showDrum(damage, "bossBattle_shanghai", state["self_ht"].toInt(), state["cr_max"][DAMAGE].toInt());
    showDrum(critical, "smelt_crit", state["self_cr"].toInt(), state["cr_max"][CRITICAL].toInt());

    const double most = state["max_hp"].toReal();
    const double share = most > 0 ? std::clamp(state["boss_hp"].toReal() / most, 0.0, 1.0) : 0;
    life->setText(state["boss_hp"].toText() + "/" + state["max_hp"].toText());
    tween(lifeFill.get(), 0.4, ease::out)
        ->animate([this] { return shownLife; },
                  [this](double now) {
                      shownLife = now;
                      const Rect whole = lifeFill->contentBounds();
                      lifeFill->setClip(Rect{0, 0, whole.width * now, whole.height});
                  },
                  share);
    event->start(state["lift_time"].toInt());
    revival->stop();
    if (state["cold_time"].toInt() > 0)
        revival->start(state["cold_time"].toInt());
    showRevival();
}

void BossBattleView::showDrum(const Drum& drum, const char* caption, int bonus, int most) {
    const bool isFull = bonus >= most;
    drum.button->setEnabled(!isFull);
    drum.word->setTexture(texture(isFull ? "boss/max" : "boss/inspire", ATLAS));
    drum.word->adoptSize();
    centreOn(drum.word, WORD);
    drum.bonus->setText(text(caption) + "+" + coloured("#a2f90f", std::to_string(bonus) + "%"));
    centreOn(drum.bonus, {drum.button->x(), 448});
}

void BossBattleView::showRevival() {
    if (!attackWords)
        return;
    const bool isDead = revival->isRunning() && revival->secondsLeft() > 0;
    revivalTime->setVisible(isDead);
    setAllVisible(!isDead, attackWords, attackGlow);
    revivalTime->setText(text("bossBattle_fuhuo") + "：" + std::to_string(revival->secondsLeft()));
}

// What the player does --------------------------------------------------------------------------------------

void BossBattleView::buy(const char* what, const char* price, const char* event) {
    CustomPopUpManager::show(trade.get());
    trade->show(text(what), text("tarde_huafei") + state[price].toText(), text("tarde_quedinggoumai"),
                text("tarde_goumai"), event, true);
}

void BossBattleView::attack() {
    if (revival->isRunning() && revival->secondsLeft() > 0)
        buy("bossBattle_liji", "cold_consume", "cold");
    else
        dispatch("beginFightRequest");
}

void BossBattleView::openRules() {
    rules->showWith(state);
}

void BossBattleView::openSpecialCards() {
    CustomPopUpManager::show(specialCards.get());
    dispatch("getSpecialCardRequest");
}

void BossBattleView::setCardData(const Value& cards) {
    specialCards->setData(cards);
}

void BossBattleView::onOpenBossCardSet(int kid) {
    deck->open(kid);
}

void BossBattleView::openHurtPopup() {
    hurt->showWith(state);
    // The window may close after this attack, if the boss is defeated. Without an owner, the pop-up stays
    // open.
    CustomPopUpManager::setOwner(hurt.get(), nullptr);
}

// The end ---------------------------------------------------------------------------------------------------

void BossBattleView::onTimeUp() {
    boss().bossFlag = 1;
    askAnew();
}

void BossBattleView::onEnded() {
    if (isOnStage())
        afterBattle(this, &BossBattleView::askAnew);
}

void BossBattleView::askAnew() {
    if (!boss().isWaiting("get_boss_info"))
        dispatch("getBossInfoRequest");
}

void BossBattleView::onOpenRole() {
    setVisible(false);
    // The player can't buy help any more, so close the question about it, too.
    trade->removeFromParent();
    if (isOnStage())
        dispatch(ControlsEvent::CLOSE);
    openRules();
    const bool hasEnded = std::exchange(boss().bossFlag, 0) == 1;
    if (hasEnded) {
        event->stop();
        revival->stop();
    }
    // If the result is already open, show it again, so that it stays in front of the rules.
    if (hasEnded || total->isOnStage())
        total->showWith(state);
}

void BossBattleView::closeIfEmpty() {
    if (isOnStage() && !isVisible())
        dispatch(ControlsEvent::CLOSE);
}

void BossBattleView::onTriggeredClose() {
    event->stop();
    revival->stop();
    Window::onTriggeredClose();
}

}  // namespace game::bossBattle
