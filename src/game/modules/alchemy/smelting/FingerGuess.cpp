#include "game/modules/alchemy/smelting/FingerGuess.h"

#include "engine/core/Event.h"
#include "engine/display/Motion.h"
#include "game/controls/Centre.h"
#include "game/controls/IconText.h"
#include "game/controls/Ink.h"
#include "game/controls/Lights.h"
#include "game/controls/cards/CardTip.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/modules/alchemy/parts/SubModuleView.h"
#include "game/records/common/UserData.h"

namespace game::alchemy {

namespace {

constexpr const char* SCENE = "fingerGuess";
constexpr const char* HANDS[] = {"caiquan/scissors", "caiquan/rock", "caiquan/paper"};
constexpr int ROCK = 1;
constexpr double BOARD = 780, INSET = 20;
constexpr Point MY_HAND{319, 240}, HER_HAND{461, 240}, MIDDLE{390, 130};

// Returns the hand that the seller must show so that the game has this result.
int answerTo(int hand, GuessOutcome outcome) {
    constexpr int BEATEN[] = {2, 0, 1}, BEATS[] = {1, 2, 0};
    return outcome == GuessOutcome::Draw ? hand : outcome == GuessOutcome::Win ? BEATEN[hand] : BEATS[hand];
}

Ref<Image> figure(std::string_view name, double scale, bool isMirrored = false) {
    const auto person = picture(name, SCENE);
    person->centrePivot();
    person->setScaleX(isMirrored ? -scale : scale);
    person->setScaleY(scale);
    return person;
}

// The pictures of hands point to the left, so the player's hand is mirrored.
Ref<Image> hand(bool isMine) {
    const auto fist = picture(HANDS[ROCK], SCENE);
    fist->centrePivot();
    fist->setScaleX(isMine ? -1 : 1);
    return fist;
}

std::string lines(std::initializer_list<const char*> keys) {
    std::string all;
    for (const char* key : keys)
        all += (all.empty() ? "" : "\n") + text(key);
    return all;
}

}  // namespace

// The choice -------------------------------------------------------------------------------------------------

void SmeltFingerGuessCanvas::initialize() {
    Atlases::keepFor(this, SCENE);
    Popup::initialize();
    setSize(BOARD, 580);
    ready = add(make<Container>());
    ready->add(picture("caiquan/alley", SCENE), INSET, INSET);
    ready->add(figure("misteriousSeller", 0.95), 200, 260);
    ready->add(panel(Panel::PANEL_TWO), 370, 96, 360, 296);
    ready->add(label({.size = 30, .colour = Ink::ACCENT, .bold = true}, text("smletGuess_guy")), 396, 112);
    ready->add(label({.size = 24, .colour = Ink::PLAIN}, text("smletGuess_intro")), 396, 154);
    const auto rule = [](const char* odds, const char* price, Colour colour) {
        return text(odds) + coloured(colour, text(price)) + text("smletGuess_text_3");
    };
    ready->add(paragraph({.size = 24, .colour = Ink::PLAIN, .leading = 18},
                         rule("smletGuess_text_1", "smletGuess_text_2", 0x31F600) + "\n" +
                             rule("smletGuess_text_4", "smletGuess_text_5", 0xF8E518) + "\n" +
                             text("smletGuess_text_6")),
               396, 212, 320);
    ready->add(label({.size = 24, .colour = Ink::ACCENT}, text("smletGuess_chooseCard")), 168, 430);
    for (int choice = 0; choice < 3; ++choice) {
        const std::string name = "caiquan/" + std::to_string(choice) + "-button-";
        const auto pick = pictureButton(name + "up-skin", name + "down-skin", {}, "modulesUI3");
        pick->onTap(this, [this, choice] { choose(choice); });
        pick->setName("fingerGuess_" + std::to_string(choice));
        ready->add(pick, 60 + choice * 126, 462, 104, 104);
    }
    btnCheck = ready->add(make<Check>(text("smletGuess_useItem")), 500, 494);
    writeLarge(*btnCheck, onLeather(0x00AEFF));
    btnCheck->setName("trick");
    bringToFront(closeButton());
}

void SmeltFingerGuessCanvas::setData(const Value& purchase) {
    validate();
    data = purchase;
    btnCheck->setSelected(false);
    btnCheck->setEnabled(purchase["num"].toInt() != 0);
    ready->setVisible(true);
}

void SmeltFingerGuessCanvas::choose(int choice) {
    ready->setVisible(false);
    myChoose = choice;
    dispatch("meltingCardSmeltWin",
             Value::object({{"position", data["position"]}, {"is_full", btnCheck->isSelected() ? 1 : 0}}));
}

// The duel ---------------------------------------------------------------------------------------------------

void SmeltFingerGuessing::initialize() {
    Atlases::keepFor(this, SCENE);
    Atlases::keepFor(this, "lights");
    Popup::initialize();
    setSize(BOARD, 440);
    add(picture("caiquan/alley", SCENE), INSET, INSET);
    add(figure(DataManager::userData->sex != 0 ? "misteriousGuy" : "misteriousGirl", 0.88), 132, 262);
    add(figure("misteriousSeller", 0.88, true), 648, 262);
    versus = centreOn(add(picture("caiquan/VS", "modulesUI3")), MIDDLE);
    verdict = add(make<Image>());
    glow = add(light("glow", {360, 260}, 0xFFB040, 0), (MY_HAND.x + HER_HAND.x) / 2, MY_HAND.y);
    mine = add(hand(true));
    hers = add(hand(false));
}

void SmeltFingerGuessing::play(int myHand, GuessOutcome ended) {
    validate();
    outcome = ended;
    versus->setVisible(true);
    verdict->setVisible(false);
    for (const auto& fist : {mine, hers})
        fist->setTexture(texture(HANDS[ROCK], SCENE));
    mine->place(MY_HAND.x - 30, MY_HAND.y);
    hers->place(HER_HAND.x + 25, HER_HAND.y);
    shake(2);
    after(1.6, this, [this, myHand] {
        mine->setTexture(texture(HANDS[myHand], SCENE));
        hers->setTexture(texture(HANDS[answerTo(myHand, outcome)], SCENE));
        reveal();
    });
    after(1.95, this, &SmeltFingerGuessing::showVerdict);
    after(outcome == GuessOutcome::Win ? 3.4 : 2.95, this,
          [this] { dispatch("JustShowFinggerGuessResult"); });
}

void SmeltFingerGuessing::shake(int times) {
    if (times == 0)
        return;
    for (const auto& fist : {mine, hers})
        moveTo(fist.get(), fist->x(), MY_HAND.y - 40, 0.25, ease::out)
            ->onComplete(fist.get(),
                         [fist = fist.get()] { moveTo(fist, fist->x(), MY_HAND.y, 0.25, ease::in); });
    after(0.5, this, [this, times] { shake(times - 1); });
}

void SmeltFingerGuessing::reveal() {
    moveTo(mine.get(), MY_HAND.x, MY_HAND.y, 0.15);
    moveTo(hers.get(), HER_HAND.x, HER_HAND.y, 0.15);
    after(0.15, this, [this] {
        glow->setAlpha(0.9);
        fadeTo(glow.get(), 0, 0.3);
    });
}

void SmeltFingerGuessing::showVerdict() {
    constexpr const char* WORDS[] = {"caiquan/succeed", "caiquan/pingshou", "caiquan/shule"};
    versus->setVisible(false);
    verdict->setVisible(true);
    verdict->setTexture(texture(WORDS[static_cast<int>(outcome)], "modulesUI3"));
    verdict->adoptSize();
    verdict->centrePivot();
    verdict->place(MIDDLE.x, MIDDLE.y);
    if (outcome != GuessOutcome::Win)
        return;
    scaleTo(verdict.get(), 2, 0.2);
    moveTo(verdict.get(), MIDDLE.x, MIDDLE.y + 50, 0.2)->onComplete(this, [this] {
        scaleTo(verdict.get(), 1, 0.25);
        moveTo(verdict.get(), MIDDLE.x, MIDDLE.y, 0.25);
    });
}

// The result -------------------------------------------------------------------------------------------------

void SmeltFingerGuessResult::initialize() {
    constexpr double TOP = 134, ROWS = 240;
    Atlases::keepFor(this, SCENE);
    Atlases::keepFor(this, "lights");
    Popup::initialize();
    setSize(BOARD, 610);
    const auto alley = add(picture("caiquan/alley", SCENE), INSET, INSET - TOP);
    alley->setClip(Rect{0, TOP, BOARD - 2 * INSET, ROWS});
    add(figure("misteriousSeller", 0.72), 190, 142);
    add(panel(Panel::PANEL_TWO), 330, 62, 400, 138);
    speech = add(paragraph({.size = 24, .colour = Ink::PLAIN, .leading = 10}), 354, 76, 360);
    add(panel(Panel::PANEL_TWO), INSET, INSET + ROWS + 46, BOARD - 2 * INSET, 224);
    rays = add(light("rays", {420, 420}, 0xFFFFFF, 0.5), BOARD / 2, 446);
    rays->setClip(Rect{0, 130, 512, 258});
    banner = add(make<Image>());
    paid = add(iconText({.size = 24, .colour = Ink::PLAIN, .align = Align::Centre}), INSET, 318,
               BOARD - 2 * INSET);
    card = add(make<TapCardItemRenderer>(), (BOARD - BaseCardItemRenderer::WIDTH) / 2, 370);
    card->on("Tap", this, [](Event& event) { CardTip::show(event.data); });
    add(button("blue48", text("smletGuess_comfirm")), (BOARD - 150) / 2, 540, 150, 54)
        ->onTap(this, [this] { dispatch("closeGuessResult"); })
        ->setName("guessDone");
}

void SmeltFingerGuessResult::setData(const MeltingVO& offer, GuessOutcome outcome) {
    validate();
    const bool isWon = outcome != GuessOutcome::Loss;
    const int price = outcome == GuessOutcome::Draw ? offer.price : (offer.price + 1) / 2;
    const auto bought = DataManager::getCardByID(offer.cid);
    speech->setText(
        outcome == GuessOutcome::Win
            ? lines({"smletGuess_win_text_1", "smletGuess_win_text_2", "smletGuess_win_text_3"})
        : outcome == GuessOutcome::Draw
            ? lines({"smletGuess_ping_text_1", "smletGuess_ping_text_2", "smletGuess_win_text_3"})
            : lines({"smletGuess_fail_text_1", "smletGuess_fail_text_2", "smletGuess_win_text_3"}));
    const std::string sum = priceText(price, offer.currency());
    paid->setText(isWon ? text("smletGuess_cost") + sum + text("smletGuess_get")
                        : coloured(0xE069E7, text("smletGuess_fail_text_3")) + "\n" +
                              coloured(0xE069E7, text("smletGuess_fail_text_4")) + sum);
    paid->setY(isWon ? 326 : 390);
    card->setData(bought);
    setAllVisible(isWon, card, rays);
    rays->setTint(colourOfQuality(bought->lv));
    constexpr const char* BANNERS[] = {"caiquan/FingerGuessVictory", "caiquan/FingerGuessPing",
                                       "caiquan/FingerGuessFail"};
    banner->setTexture(texture(BANNERS[static_cast<int>(outcome)], "modulesUI3"));
    banner->adoptSize();
    centreOn(banner, {BOARD / 2, 272});
}

}  // namespace game::alchemy
