/*
 * Builds the window once in initialize() and fills it again from each state that setData()
 * receives. Single values come from that state, while the lists of enemies and rewards are read
 * from the model. The enemy is taken from the list by the current step, or passed straight to
 * onCreateEnemy() after a change. The buttons for fight, change, recovery and reset do not alter
 * the display themselves. They lead to events for the controller, and the window follows when a
 * new state or enemy arrives.
 */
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
#include "game/modules/deathGame/parts/DeathGameCardView.h"
#include "game/modules/deathGame/parts/DeathGamePopups.h"
#include "game/net/cmd/DeathGameCmd.h"
#include "game/records/common/CardData.h"
#include "game/records/common/ItemData.h"

namespace game::deathGame {

namespace {

// From this step on, showStep() shows the "endless" picture instead of a number.
constexpr int LAST_STEP = 15;
// The numbers of the steps up to this one are written with one Chinese numeral, the later ones with two.
constexpr int LAST_ONE_NUMERAL_STEP = 10;
constexpr Point STEP_CENTRE{247, 76}, FIGURE_FEET{247, 514};
constexpr double FIGURE_SCALE = 0.84;
// The index is the quality of a card or an item. colouredByQuality() limits it to 0 to 6, so a
// quality of 9 gets the last colour and a negative one the first.
constexpr Colour QUALITY_COLOR[] = {0xFFFFFF, 0xFFFFFF, 0x8AFF00, 0x00C6FF, 0xFF00D2, 0xFFA800, 0xFF0000};

std::string colouredByQuality(int quality, const std::string& name) {
    return coloured(
        readableOnLeather(QUALITY_COLOR[std::clamp<int>(quality, 0, std::size(QUALITY_COLOR) - 1)]), name);
}

// Makes one line of the list of won rewards. A currency is its caption followed directly by the
// number, and a card or an item is its coloured name, " X " and the number. An unknown type gives
// an empty text.
std::string rewardText(const Value& award) {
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
        return colouredByQuality(card->lv, card->name) + " X " + award["num"].toText();
    }
    if (type == "I") {
        const auto item = DataManager::getItemByID(id);
        return colouredByQuality(item->quality, item->item_name) + " X " + award["num"].toText();
    }
    return "";
}

/// A cell that shows one reward. Unlike the base class, it never shows the back of a card.
class RewardCell : public BaseAwardItemRenderer {
public:
    RewardCell() : BaseAwardItemRenderer(104, 176) {}

protected:
    void commitData() override {
        layout();
        BaseAwardItemRenderer::commitData();
        // This comes after the base class has filled the cell, so that its own choice for the back
        // does not remain.
        imgCardBack->setVisible(false);
        if (!card->isVisible())
            return;
        // Move the card up, so that its number fits below it.
        card->setY(4);
        // The lower edge is read after the card has been moved, otherwise the number would be
        // placed for the old position.
        lblCaption->setY(card->bounds().bottom());
    }
};

}  // namespace

// Both are defined here because the header only declares DeathGameCardView and EnemyCardPopup, to
// which the view holds references. Their full types are known in this place.
DeathGameView::DeathGameView() = default;
DeathGameView::~DeathGameView() = default;

// Building --------------------------------------------------------------------------------------------------

void DeathGameView::initialize() {
    // The pictures below come from this atlas, so it is loaded before the first of them is made.
    Atlases::loadForWindow(this, ATLAS);
    add(picture("deathGame/background", ATLAS), 11, 9);
    Window::initialize();
    createMiddle();
    // addEnemy() adds the motions of the fires to this clock, so the clock must exist before that
    // call.
    sceneryClock = make<SceneryClock>(this, 8);
    addEnemy();
    addAwards();
    addLife();
    addWonRewards();
    addButtons();
    enemyCardsPopup = adopt(make<EnemyCardPopup>());
    // setData() takes an existing deckView as the sign that the window is built. It is therefore
    // created last, after everything that setData() fills.
    deckView = adopt(make<DeathGameCardView>(model()));
}

Ref<NineSlice> DeathGameView::addPlate(double x, double y, double width, double height) {
    return add(deathPlate(), x, y, width, height);
}

void DeathGameView::addEnemy() {
    // The two fires start at frames 0 and 2, so that they do not flicker in step.
    int firstFrame = 0;
    for (const Point position : {Point{84, 232}, Point{330, 258}}) {
        const auto fire = add(frameClip("deathGame/fire_", ATLAS, 4), position.x, position.y);
        fire->setTouchable(false);
        fire->setFrame(firstFrame);
        firstFrame += 2;
        sceneryClock->add(fire->motion());
    }
    // Both pictures have the same centre. showStep() makes at most one of them visible.
    stepImage = centreOn(add(picture("deathGame/level", ATLAS)), STEP_CENTRE);
    endlessImage = centreOn(add(picture("deathGame/endless", ATLAS)), STEP_CENTRE);
    endlessImage->setName("endless");
    // The images stay empty here. showStep() gives them their textures when the step is known.
    for (auto& numeral : numerals)
        numeral = add(make<Image>());
    addPlate(158, 135, 179, 36);
    enemyNameLabel = add(label({.size = 22, .bold = true, .align = Align::Centre}), 166, 139, 163);

    enemyFigure = add(make<HeroFigure>());
    enemyFigure->setScale(FIGURE_SCALE);
    // place() gets the upper left corner, which is calculated back from the point between the feet
    // with the scaled size. A figure 300 wide would begin at 247 - 300 * 0.84 / 2 = 121.
    enemyFigure->place(FIGURE_FEET.x - HeroFigure::WIDTH * FIGURE_SCALE / 2,
                       FIGURE_FEET.y - HeroFigure::HEIGHT * FIGURE_SCALE);
    const auto tapArea = add(make<Quad>(180, 180, 0, 0), 157, 230);
    tapArea->setName("enemy");
    // The handler belongs to the area itself, so it captures a plain pointer. A counted reference
    // would keep the area alive through its own handler. Before the first state there is no enemy,
    // and a tap does nothing.
    tapArea->on("touch", this, [this, touchedArea = tapArea.get()](Event& event) {
        if (Touch::of(event).endedOver(*touchedArea) && enemy)
            enemyCardsPopup->showWith(enemy);
    });
    winTitle = centreOn(add(picture("ship/win-title", "modulesUI6")), {247, 330});
    // The title lies over the tap area of the enemy, and must let the touches through to it.
    winTitle->setTouchable(false);
    setAllVisible(false, stepImage, endlessImage, winTitle);

    // stepData() is called at the moment of the tap, so the event has the step of the latest state
    // and not that of the time of building.
    const auto btnFight =
        add(button("red80"), 122, 538, 198, 74)->onTap(this, [this] { dispatch("startFight", stepData()); });
    btnFight->setName("fight");
    btnFight->setIcon(texture("deathGame/kill", ATLAS));
    add(button("blue48", text("deathGame_change")), 334, 554, 108, 48)->onTap(this, [this] {
        dispatch("changeEnemy", stepData());
    });
}

void DeathGameView::addAwards() {
    addPlate(500, 46, 432, 202);
    centreOn(add(picture("deathGame/benguan", ATLAS)), {716, 38});
    centreOn(add(picture("arrow-left", "sceneIcons")), {525, 143})->setTouchable(false);
    centreOn(add(picture("arrow-right", "sceneIcons")), {906, 143})->setTouchable(false);
    // The list lies between the two arrows, from x = 552 to 880, and is exactly as high as a
    // RewardCell.
    rewardList = add(make<List>(cells<RewardCell>(), Row{.gap = 6, .horizontal = EntryAlign::Centre}), 552,
                     66, 328, 176);
    rewardList->setScrollBarsVisible(false);
}

void DeathGameView::addLife() {
    addPlate(500, 260, 432, 74);
    add(label({.size = 20, .colour = Ink::ACCENT, .bold = true}, text("deathGame_hp")), 514, 283);
    // The normal and the red bar lie on the same spot, and showLife() shows one of them. The label
    // is added after them so that the numbers are drawn above the bar.
    const auto barBackground = add(picture("role/progress-bg", "modulesUI"), 612, 287);
    lifeBar = centreOn(add(picture("role/progress")), barBackground->bounds().centre());
    lowLifeBar = centreOn(add(picture("deathGame/red-hp", "modulesUI5")), barBackground->bounds().centre());
    setAllVisible(false, lifeBar, lowLifeBar);
    lifeLabel =
        add(label({.size = 20, .bold = true, .align = Align::Centre}), 612, 283, barBackground->width());
    add(button("blue48", text("deathGame_recover")), 830, 273, 90, 48)
        ->onTap(this, &DeathGameView::confirmRecovery);
}

void DeathGameView::addWonRewards() {
    addPlate(500, 345, 432, 198);
    capturedCardsLabel =
        add(label({.size = 22, .colour = Ink::ACCENT, .bold = true}, text("deathGame_infocard")), 516, 356);
    // setData() appends the number of cards in its own colour, which needs markup.
    capturedCardsLabel->setMarkup(true);
    capturedCardsLabel->setName("captured");
    add(label({.size = 22, .colour = Ink::ACCENT, .bold = true}, text("deathGame_get")), 516, 388);
    const auto scrollArea = add(make<ScrollContainer>(Column{}), 540, 418, 380, 118);
    scrollArea->setScrolling(Scrolling::Off, Scrolling::Auto);
    wonRewardsLabel = scrollArea->add(paragraph({.size = 20, .bold = true, .leading = 4}));
    // The text is narrower than its scroll area of 380, so long lines wrap and the list grows only
    // downwards.
    wonRewardsLabel->setWidth(370);
}

void DeathGameView::addButtons() {
    add(button("blue48", text("bossBattle_guize")), 504, 560, 116, 52)->onTap(this, [] {
        DeathGameRulePopup::show();
    });
    add(button("yellow48", text("deathGame_Card")), 638, 560, 146, 52)->onTap(this, &DeathGameView::openDeck);
    btnReset = add(button("red48", text("deathGame_reset")), 802, 560, 126, 52);
    btnReset->onTap(this, [this] { dispatch("reset"); });
    // Until the first state arrives, it is unknown whether a reset is left.
    btnReset->setEnabled(false);
}

// The round -------------------------------------------------------------------------------------------------

void DeathGameView::setData(const Value& newState) {
    state = newState;
    // The model also requests the state after a battle. The window may not be built yet then, because the
    // game was restarted during the battle.
    if (!deckView)
        return;
    rewardList->setDataProvider(
        make<ListCollection>(rewardsOf(model()->award_list, {"award_type", "award_id", "num", {}})));
    showWonRewards();
    showStep();
    showLife();
    capturedCardsLabel->setText(text("deathGame_infocard") + coloured("#FFFFFF", state["card_num"].toText()));
    const int resetsLeft = state["retset_time"].toInt();
    // With 3 resets left, the label ends in "(3)". With 0, the button is disabled and the number
    // is omitted.
    btnReset->setEnabled(resetsLeft != 0);
    btnReset->setLabel(text("deathGame_reset") +
                       (resetsLeft != 0 ? "(" + std::to_string(resetsLeft) + ")" : ""));
    winTitle->setVisible(state["user_status"].toInt() == DeathGameCmd::WON);
    // Steps count from 1 and the list from 0, so step 3 takes entry 2. For step 0, or if the entry
    // is not an enemy, the enemy shown before stays.
    const int stepIndex = state["cur_step"].toInt() - 1;
    if (const auto newEnemy = stepIndex >= 0 ? model()->enemy_list[stepIndex].to<DeathGameEnemy>() : nullptr)
        onCreateEnemy(newEnemy);
}

// Steps 1 to 14 show the step picture with numerals, later ones show only the "endless" picture,
// and step 0 shows neither.
void DeathGameView::showStep() {
    const int currentStep = state["cur_step"].toInt();
    endlessImage->setVisible(currentStep >= LAST_STEP);
    stepImage->setVisible(currentStep >= 1 && currentStep < LAST_STEP);
    const bool hasTwoNumerals = stepImage->isVisible() && currentStep > LAST_ONE_NUMERAL_STEP;
    const auto showNumeral = [&](Image& numeral, int number, double offset) {
        numeral.setVisible(stepImage->isVisible() && number > 0);
        if (!numeral.isVisible())
            return;
        // The size is taken from the new texture before scaling and centring, because the image
        // may still have the size of the numeral before.
        numeral.setTexture(texture("Restore/" + std::to_string(number), "modulesUI5"));
        numeral.adoptTextureSize();
        numeral.setScale(hasTwoNumerals ? 0.8 : 1);
        centreOn(&numeral, {STEP_CENTRE.x + offset, STEP_CENTRE.y});
    };
    // Step 12 is written as 10 and 2: the first image shows min(12, 10) and the second 12 - 10,
    // moved by 16 to either side. For step 7, the first shows 7 in the centre, and the second is
    // hidden because 7 - 10 is not above 0.
    showNumeral(*numerals[0], std::min(currentStep, LAST_ONE_NUMERAL_STEP), hasTwoNumerals ? -16 : 0);
    showNumeral(*numerals[1], currentStep - LAST_ONE_NUMERAL_STEP, 16);
}

void DeathGameView::showLife() {
    const double currentLife = state["cur_hp"].toReal(), maxLife = state["max_hp"].toReal();
    // A maximum of 0 gives an empty bar instead of a division by zero, and life above the maximum
    // a full one.
    const double share = maxLife > 0 ? std::clamp(currentLife / maxLife, 0.0, 1.0) : 0;
    // Life is low below one fifth: 19 of 100 shows the red bar, 20 of 100 the normal one.
    const bool isLow = currentLife * 5 < maxLife;
    lifeLabel->setText(state["cur_hp"].toText() + "/" + state["max_hp"].toText());
    lifeBar->setVisible(!isLow);
    lowLifeBar->setVisible(isLow);
    // The bars are cut off at the right instead of being scaled, which would distort the picture.
    // With 30 of 120 life, the left quarter remains.
    for (const auto& bar : {lifeBar, lowLifeBar})
        bar->setClip(Rect{0, 0, bar->contentBounds().width * share, bar->contentBounds().height});
}

void DeathGameView::showWonRewards() {
    std::string lines;
    for (const Value& award : model()->award_history)
        lines += rewardText(award) + "\n";
    wonRewardsLabel->setText(lines.empty() ? text("deathGame_nothingYet") : lines);
    wonRewardsLabel->setAlpha(lines.empty() ? 0.7 : 1);
}

// Runs for each state that has an enemy and after a change of the enemy. The data is replaced
// every time, so that the popup shows the current cards, but the figure fades in only if the name
// differs. Otherwise it would flicker with each new state.
void DeathGameView::onCreateEnemy(const Ref<DeathGameEnemy>& newEnemy) {
    const bool isNewEnemy = !enemy || enemy->nick_name != newEnemy->nick_name;
    enemy = newEnemy;
    enemyNameLabel->setText(enemy->nick_name);
    // A career_id of 0 means that there is no figure to show. Then the old one is hidden and not
    // loaded anew.
    enemyFigure->setVisible(enemy->career_id != 0);
    if (enemy->career_id != 0)
        enemyFigure->show(enemy->career_id, enemy->sex_id);
    if (isNewEnemy) {
        enemyFigure->setAlpha(0);
        fadeTo(enemyFigure.get(), 1, 0.2);
    }
}

// What the player does --------------------------------------------------------------------------------------

void DeathGameView::confirmRecovery() {
    // With full life there is nothing to buy, so a message replaces the popup with the price. The
    // event is raised only from the popup's callback.
    if (state["cur_hp"].toInt() >= state["max_hp"].toInt())
        CustomAlert::show(text("deathGame_man"));
    else
        RecoverPopup::show(state["recover_consume"].toInt(), this,
                           [this] { dispatch("recover", stepData()); });
}

void DeathGameView::openDeck() {
    // Whether the own deck or that of the round is opened depends on user_status, so nothing opens
    // before the first state.
    if (!state.isNone())
        deckView->open(state["user_status"].toInt());
}

}  // namespace game::deathGame
