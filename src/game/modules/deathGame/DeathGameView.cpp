#include "game/modules/deathGame/DeathGameView.h"

#include "engine/core/Event.h"
#include "engine/display/Motion.h"
#include "game/controls/Centre.h"
#include "game/controls/Ink.h"
#include "game/controls/items/BaseAwardItemRenderer.h"
#include "game/controls/items/Rewards.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/modules/deathGame/DeathGameModel.h"
#include "game/modules/deathGame/parts/DeathGameCardView.h"
#include "game/modules/deathGame/parts/DeathGamePopups.h"
#include "game/records/common/CardData.h"
#include "game/records/common/ItemData.h"

namespace game::deathGame {

namespace {

constexpr int LAST_STEP = 15, TEN = 10;
// The value of `user_status` when the player has won the round.
constexpr int WON = 2;
constexpr Point BOARD{247, 76}, FEET{247, 514};
constexpr double FIGURE_SCALE = 0.84;
constexpr Colour QUALITY_COLOR[] = {0xFFFFFF, 0xFFFFFF, 0x8AFF00, 0x00C6FF, 0xFF00D2, 0xFFA800, 0xFF0000};

std::string inColourOf(int quality, const std::string& name) {
    return coloured(onLeather(QUALITY_COLOR[std::clamp<int>(quality, 0, std::size(QUALITY_COLOR) - 1)]),
                    name);
}

std::string lineOf(const Value& award) {
    constexpr std::pair<const char*, const char*> CURRENCIES[] = {{"S", "deathGame_beili"},
                                                                  {"G", "deathGame_jinbi"},
                                                                  {"B", "deathGame_lanzhuan"},
                                                                  {"M", "deathGame_huizhang"}};
    const std::string type = award["award_type"].text();
    const int id = award["award_id"].toInt();
    for (const auto& [code, caption] : CURRENCIES)
        if (type == code)
            return text(caption) + award["num"].toText();
    if (type == "C") {
        const auto card = DataManager::getCardByID(id);
        return inColourOf(card->lv, card->name) + " X " + award["num"].toText();
    }
    if (type == "I") {
        const auto item = DataManager::getItemByID(id);
        return inColourOf(item->quality, item->item_name) + " X " + award["num"].toText();
    }
    return "";
}

/// A cell that shows one reward. Unlike the base class, it shows no card back behind other things than cards.
class Award : public BaseAwardItemRenderer {
public:
    Award() : BaseAwardItemRenderer(104, 176) {}

protected:
    void commitData() override {
        layout();
        BaseAwardItemRenderer::commitData();
        imgGrayBg->setVisible(false);
        if (!card->isVisible())
            return;
        // Move the card up, so that its number fits below it.
        card->setY(4);
        lblTips->setY(card->bounds().bottom());
    }
};

}  // namespace

DeathGameView::DeathGameView() = default;
DeathGameView::~DeathGameView() = default;

DeathGameModel& DeathGameView::round() const {
    return *model<DeathGameModel>();
}

// Building --------------------------------------------------------------------------------------------------

void DeathGameView::initialize() {
    Atlases::keepFor(this, ATLAS);
    add(picture("deathGame/background", ATLAS), 11, 9);
    Window::initialize();
    createMiddle();
    scenery = make<SceneryClock>(this, 8);
    addGate();
    addAwards();
    addLife();
    addSpoils();
    addButtons();
    enemyCards = make<EnemyCardPopup>();
    deck = make<DeathGameCardView>(&round());
}

void DeathGameView::onDispose() {
    for (const Ref<DisplayObject>& popUp : std::initializer_list<Ref<DisplayObject>>{enemyCards, deck})
        if (popUp)
            popUp->dispose();
    Window::onDispose();
}

Ref<NineSlice> DeathGameView::plate(double x, double y, double width, double height) {
    return add(deathPlate(), x, y, width, height);
}

void DeathGameView::addGate() {
    int start = 0;
    for (const Point place : {Point{84, 232}, Point{330, 258}}) {
        const auto fire = add(frameClip("deathGame/fire_", ATLAS, 4), place.x, place.y);
        fire->setTouchable(false);
        fire->setFrame(start);
        start += 2;
        scenery->add(fire->motion());
    }
    level = centreOn(add(picture("deathGame/level", ATLAS)), BOARD);
    endless = centreOn(add(picture("deathGame/endless", ATLAS)), BOARD);
    endless->setName("endless");
    for (auto& numeral : numerals)
        numeral = add(make<Image>());
    plate(158, 135, 179, 36);
    enemyName = add(label({.size = 22, .bold = true, .align = Align::Centre}), 158, 139, 179);

    figure = add(make<HeroFigure>());
    figure->setScale(FIGURE_SCALE);
    figure->place(FEET.x - HeroFigure::WIDTH * FIGURE_SCALE / 2, FEET.y - HeroFigure::HEIGHT * FIGURE_SCALE);
    const auto window = add(make<Quad>(180, 180, 0, 0), 157, 230);
    window->setName("enemy");
    window->on("touch", this, [this, window = window.get()](Event& event) {
        if (Touch::of(event).endedOver(*window) && enemy)
            enemyCards->showWith(enemy);
    });
    winTitle = centreOn(add(picture("ship/win-title", "modulesUI6")), {247, 330});
    winTitle->setTouchable(false);
    setAllVisible(false, level, endless, winTitle);

    const auto fight =
        add(button("red80"), 122, 538, 198, 74)->onTap(this, [this] { dispatch("startFight", step()); });
    fight->setName("fight");
    fight->setIcon(texture("deathGame/kill", ATLAS));
    add(button("blue48", text("deathGame_change")), 334, 554, 108, 48)->onTap(this, [this] {
        dispatch("changeEnemy", step());
    });
}

void DeathGameView::addAwards() {
    plate(500, 46, 432, 202);
    centreOn(add(picture("deathGame/benguan", ATLAS)), {716, 38});
    centreOn(add(picture("arrow-left", "sceneIcons")), {525, 143})->setTouchable(false);
    centreOn(add(picture("arrow-right", "sceneIcons")), {906, 143})->setTouchable(false);
    awards = add(make<List>(cells<Award>(), Row{.gap = 6, .along = Side::Centre}), 552, 66, 328, 176);
    awards->setScrollBarsVisible(false);
}

void DeathGameView::addLife() {
    plate(500, 260, 432, 74);
    add(label({.size = 20, .colour = Ink::ACCENT, .bold = true}, text("deathGame_hp")), 514, 283);
    const auto groove = add(picture("role/progress-bg", "modulesUI"), 612, 287);
    lifeBar = centreOn(add(picture("role/progress")), groove->bounds().centre());
    lowLifeBar = centreOn(add(picture("deathGame/red-hp", "modulesUI5")), groove->bounds().centre());
    setAllVisible(false, lifeBar, lowLifeBar);
    life = add(label({.size = 20, .bold = true, .align = Align::Centre}), 612, 283, groove->width());
    add(button("blue48", text("deathGame_recover")), 830, 273, 90, 48)->onTap(this, &DeathGameView::recover);
}

void DeathGameView::addSpoils() {
    plate(500, 345, 432, 198);
    captured =
        add(label({.size = 22, .colour = Ink::ACCENT, .bold = true}, text("deathGame_infocard")), 516, 356);
    captured->setMarkup(true);
    captured->setName("captured");
    add(label({.size = 22, .colour = Ink::ACCENT, .bold = true}, text("deathGame_get")), 516, 388);
    const auto page = add(make<ScrollContainer>(Column{}), 540, 418, 380, 118);
    page->setScrolling(Scrolling::Off, Scrolling::Auto);
    history = page->add(paragraph({.size = 20, .bold = true, .leading = 4}));
    history->setWidth(370);
}

void DeathGameView::addButtons() {
    add(button("blue48", text("bossBattle_guize")), 504, 560, 116, 52)->onTap(this, [] {
        DeathGameRulePopup::show();
    });
    add(button("yellow48", text("deathGame_Card")), 638, 560, 146, 52)->onTap(this, &DeathGameView::openDeck);
    reset = add(button("red48", text("deathGame_reset")), 802, 560, 126, 52);
    reset->onTap(this, [this] { dispatch("reset"); });
    reset->setEnabled(false);
}

// The round -------------------------------------------------------------------------------------------------

void DeathGameView::setData(const Value& told) {
    state = told;
    // The model also requests the state after a battle. The window may not be built yet then, because the
    // game was restarted during the battle.
    if (!deck)
        return;
    awards->setDataProvider(
        make<ListCollection>(rewardsOf(round().award_list, {"award_type", "award_id", "num", {}})));
    showHistory();
    showStep();
    showLife();
    captured->setText(text("deathGame_infocard") + coloured("#FFFFFF", state["card_num"].toText()));
    const int resets = state["retset_time"].toInt();
    reset->setEnabled(resets != 0);
    reset->setLabel(text("deathGame_reset") + (resets != 0 ? "(" + std::to_string(resets) + ")" : ""));
    winTitle->setVisible(state["user_status"].toInt() == WON);
    const int place = state["cur_step"].toInt() - 1;
    if (const auto guard = place >= 0 ? round().enemy_list[place].to<DeathGameEnemy>() : nullptr)
        onCreateEnemy(guard);
}

void DeathGameView::showStep() {
    const int now = state["cur_step"].toInt();
    endless->setVisible(now >= LAST_STEP);
    level->setVisible(now >= 1 && now < LAST_STEP);
    const bool isTwofold = level->isVisible() && now > TEN;
    const auto write = [&](Image& numeral, int number, double offset) {
        numeral.setVisible(level->isVisible() && number > 0);
        if (!numeral.isVisible())
            return;
        numeral.setTexture(texture("Restore/" + std::to_string(number), "modulesUI5"));
        numeral.adoptSize();
        numeral.setScale(isTwofold ? 0.8 : 1);
        centreOn(&numeral, {BOARD.x + offset, BOARD.y});
    };
    write(*numerals[0], std::min(now, TEN), isTwofold ? -16 : 0);
    write(*numerals[1], now - TEN, 16);
}

void DeathGameView::showLife() {
    const double now = state["cur_hp"].toReal(), most = state["max_hp"].toReal();
    const double share = most > 0 ? std::clamp(now / most, 0.0, 1.0) : 0;
    const bool isLow = now * 5 < most;
    life->setText(state["cur_hp"].toText() + "/" + state["max_hp"].toText());
    lifeBar->setVisible(!isLow);
    lowLifeBar->setVisible(isLow);
    for (const auto& bar : {lifeBar, lowLifeBar})
        bar->setClip(Rect{0, 0, bar->contentBounds().width * share, bar->contentBounds().height});
}

void DeathGameView::showHistory() {
    std::string lines;
    for (const Value& award : round().award_history)
        lines += lineOf(award) + "\n";
    history->setText(lines.empty() ? text("deathGame_nothingYet") : lines);
    history->setAlpha(lines.empty() ? 0.7 : 1);
}

void DeathGameView::onCreateEnemy(const Ref<DeathGameEnemy>& guard) {
    const bool isOther = !enemy || enemy->nick_name != guard->nick_name;
    enemy = guard;
    enemyName->setText(enemy->nick_name);
    figure->setVisible(enemy->career_id != 0);
    if (enemy->career_id != 0)
        figure->show(enemy->career_id, enemy->sex_id);
    if (isOther) {
        figure->setAlpha(0);
        fadeTo(figure.get(), 1, 0.2);
    }
}

// What the player does --------------------------------------------------------------------------------------

void DeathGameView::recover() {
    if (state["cur_hp"].toInt() >= state["max_hp"].toInt())
        CustomAlert::show(text("deathGame_man"));
    else
        RecoverPopup::show(state["recover_consume"].toInt(), this, [this] { dispatch("recover", step()); });
}

void DeathGameView::openDeck() {
    if (!state.isNone())
        deck->open(state["user_status"].toInt());
}

}  // namespace game::deathGame
