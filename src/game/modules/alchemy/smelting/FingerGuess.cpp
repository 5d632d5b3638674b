/*
 * Shows a game of scissors, rock and paper for a purchase, in three popups. The first lets the
 * player choose a hand and raises the purchase event. The second receives that hand and the
 * outcome of the game, derives the seller's hand from them and plays a timed duel. The third shows
 * the price and, unless the player has lost, the card. The outcome is thus an input, and the
 * animation only illustrates it. The popups do not call each other: each reports its end with an
 * event, and setData() or play() prepares it for the next game.
 */
#include "game/modules/alchemy/smelting/FingerGuess.h"

#include "engine/core/Event.h"
#include "engine/display/Motion.h"
#include "game/controls/Centre.h"
#include "game/controls/IconText.h"
#include "game/controls/Ink.h"
#include "game/controls/Lights.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/role/HeroFigure.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/modules/alchemy/parts/SubModuleView.h"
#include "game/records/common/UserData.h"

namespace game::alchemy {

namespace {

constexpr const char* GUESS_ATLAS = "fingerGuess";
// The index is the number of the hand: 0 scissors, 1 rock, 2 paper. The buttons, `myHand` and the
// tables in sellerHandFor() use the same numbers.
constexpr const char* HANDS[] = {"caiquan/scissors", "caiquan/rock", "caiquan/paper"};
constexpr int ROCK = 1;
constexpr double POPUP_WIDTH = 780, BORDER = 20;
// The hands meet at equal distances from the middle of the popup: 390 - 71 = 319 and 390 + 71 =
// 461.
constexpr Point PLAYER_HAND_CENTRE{319, 240}, SELLER_HAND_CENTRE{461, 240}, OUTCOME_CENTRE{390, 130};

// Returns the hand that the seller must show so that the game has this result.
int sellerHandFor(int playerHand, SmeltingCmd::GameOutcome outcome) {
    // Both tables are indexed with the player's hand, which must be 0 to 2. If the player shows
    // scissors (0) and wins, the seller shows paper (2). If he loses, the seller shows rock (1).
    constexpr int BEATEN_BY_HAND[] = {2, 0, 1}, WINNER_OVER_HAND[] = {1, 2, 0};
    return outcome == SmeltingCmd::TIE   ? playerHand
           : outcome == SmeltingCmd::WIN ? BEATEN_BY_HAND[playerHand]
                                         : WINNER_OVER_HAND[playerHand];
}

Ref<Image> personPicture(std::string_view name, double scale, bool isMirrored = false) {
    const auto person = picture(name, GUESS_ATLAS);
    // With the pivot in the centre, the negative scale mirrors the person on the spot instead of
    // moving it to the other side of its position.
    person->centrePivot();
    person->setScaleX(isMirrored ? -scale : scale);
    person->setScaleY(scale);
    return person;
}

// The pictures of hands point to the left, so the player's hand is mirrored.
Ref<Image> handPicture(bool isMine) {
    const auto hand = picture(HANDS[ROCK], GUESS_ATLAS);
    hand->centrePivot();
    hand->setScaleX(isMine ? -1 : 1);
    return hand;
}

std::string joinTexts(std::initializer_list<const char*> keys) {
    std::string joined;
    for (const char* key : keys)
        joined += (joined.empty() ? "" : "\n") + text(key);
    return joined;
}

}  // namespace

// The choice ------------------------------------------------------------------------------------------------

void SmeltFingerGuessCanvas::initialize() {
    Atlases::loadForWindow(this, GUESS_ATLAS);
    Popup::initialize();
    setSize(POPUP_WIDTH, 580);
    choiceArea = add(make<Container>());
    choiceArea->add(picture("caiquan/alley", GUESS_ATLAS), BORDER, BORDER);
    choiceArea->add(personPicture("misteriousSeller", 0.95), 200, 260);
    choiceArea->add(panel(Panel::PANEL_TWO), 370, 96, 360, 296);
    choiceArea->add(label({.size = 30, .colour = Ink::ACCENT, .bold = true}, text("smletGuess_guy")), 396,
                    112);
    choiceArea->add(label({.size = 24, .colour = Ink::PLAIN}, text("smletGuess_intro")), 396, 154);
    // Joins the odds, the coloured price and an ending that both lines share.
    const auto rule = [](const char* odds, const char* price, Colour colour) {
        return text(odds) + coloured(colour, text(price)) + text("smletGuess_text_3");
    };
    choiceArea->add(paragraph({.size = 24, .colour = Ink::PLAIN, .leading = 18},
                              rule("smletGuess_text_1", "smletGuess_text_2", 0x31F600) + "\n" +
                                  rule("smletGuess_text_4", "smletGuess_text_5", 0xF8E518) + "\n" +
                                  text("smletGuess_text_6")),
                    396, 212, 320);
    choiceArea->add(label({.size = 24, .colour = Ink::ACCENT}, text("smletGuess_chooseCard")), 168, 430);
    // `choice` is the index in HANDS and also selects the button's pictures. The buttons stand at
    // x = 60, 186 and 312, with gaps of 22.
    for (int choice = 0; choice < 3; ++choice) {
        const std::string name = "caiquan/" + std::to_string(choice) + "-button-";
        const auto btnHand = pictureButton(name + "up-skin", name + "down-skin", {}, "modulesUI3");
        btnHand->onTap(this, [this, choice] { choose(choice); });
        btnHand->setName("fingerGuess_" + std::to_string(choice));
        choiceArea->add(btnHand, 60 + choice * 126, 462, 104, 104);
    }
    useScrollCheck = choiceArea->add(make<CheckBox>(text("smletGuess_useItem")), 500, 494);
    setLabelFormat(*useScrollCheck, readableOnLeather(0x00AEFF));
    useScrollCheck->setName("trick");
    // `choiceArea` was added after the popup's own parts and would otherwise cover the close
    // button.
    bringToFront(closeButton());
}

void SmeltFingerGuessCanvas::setData(const Value& purchase) {
    // Makes sure that the parts from initialize() exist before they are used below.
    validate();
    data = purchase;
    // Clears the choice from the last purchase. Otherwise the box could stay selected while it is
    // disabled because `num` is 0.
    useScrollCheck->setSelected(false);
    useScrollCheck->setEnabled(purchase["num"].toInt() != 0);
    choiceArea->setVisible(true);
}

void SmeltFingerGuessCanvas::choose(int choice) {
    // Hides the buttons until the next setData(), so that a second tap cannot raise the event
    // again.
    choiceArea->setVisible(false);
    // The hand is kept here because the event does not contain it.
    myChoose = choice;
    dispatch("meltingCardSmeltWin",
             {{"position", data["position"]}, {"is_full", useScrollCheck->isSelected() ? 1 : 0}});
}

// The duel --------------------------------------------------------------------------------------------------

void SmeltFingerGuessing::initialize() {
    Atlases::loadForWindow(this, GUESS_ATLAS);
    Atlases::loadForWindow(this, "lights");
    Popup::initialize();
    setSize(POPUP_WIDTH, 440);
    add(picture("caiquan/alley", GUESS_ATLAS), BORDER, BORDER);
    player = add(personPicture("misteriousGuy", 0.88), 132, 262);
    add(personPicture("misteriousSeller", 0.88, true), 648, 262);
    versusPicture = centreOn(add(picture("caiquan/VS", "modulesUI3")), OUTCOME_CENTRE);
    outcomePicture = add(make<Image>());
    // Lies in the middle between the hands, at x = (319 + 461) / 2 = 390. It is added before them
    // and therefore appears behind them.
    glow = add(light("glow", {360, 260}, 0xFFB040, 0), (PLAYER_HAND_CENTRE.x + SELLER_HAND_CENTRE.x) / 2,
               PLAYER_HAND_CENTRE.y);
    playerHand = add(handPicture(true));
    sellerHand = add(handPicture(false));
}

void SmeltFingerGuessing::play(int myHand, SmeltingCmd::GameOutcome gameOutcome) {
    validate();
    // Stored because showOutcome() runs later from a timer and takes no arguments.
    outcome = gameOutcome;
    player->setTexture(texture(
        ownPicture(DataManager::userData->sex != 0 ? "misteriousGuy" : "misteriousGirl"), GUESS_ATLAS));
    // The popup is used again for later games, so everything that the last duel changed is set
    // back: the sign between the players, the outcome, and the textures and places of the hands.
    versusPicture->setVisible(true);
    outcomePicture->setVisible(false);
    // Both hands start as fists, so the result stays hidden until they open.
    for (const auto& hand : {playerHand, sellerHand})
        hand->setTexture(texture(HANDS[ROCK], GUESS_ATLAS));
    playerHand->place(PLAYER_HAND_CENTRE.x - 30, PLAYER_HAND_CENTRE.y);
    sellerHand->place(SELLER_HAND_CENTRE.x + 25, SELLER_HAND_CENTRE.y);
    // The two swings take 1 second. The hands open at 1.6 seconds, meet at 1.75, and the outcome
    // appears at 1.95. These times are fixed separately, so a change of one duration means
    // adjusting the others.
    swingFists(2);
    after(1.6, this, [this, myHand] {
        playerHand->setTexture(texture(HANDS[myHand], GUESS_ATLAS));
        sellerHand->setTexture(texture(HANDS[sellerHandFor(myHand, outcome)], GUESS_ATLAS));
        moveHandsTogether();
    });
    after(1.95, this, &SmeltFingerGuessing::showOutcome);
    // A win ends 0.45 seconds later than the other outcomes. That is the length of the extra
    // animation in showOutcome(), 0.2 + 0.25.
    after(outcome == SmeltingCmd::WIN ? 3.4 : 2.95, this, [this] { dispatch("JustShowFinggerGuessResult"); });
}

void SmeltFingerGuessing::swingFists(int times) {
    if (times == 0)
        return;
    // Each hand rises by 40 in 0.25 seconds and falls back in the same time. Its x is kept,
    // because the hands are still apart.
    for (const auto& hand : {playerHand, sellerHand})
        moveTo(hand.get(), hand->x(), PLAYER_HAND_CENTRE.y - 40, 0.25, ease::out)
            ->onComplete(hand.get(), [hand = hand.get()] {
                moveTo(hand, hand->x(), PLAYER_HAND_CENTRE.y, 0.25, ease::in);
            });
    // The next swing starts when this one is over, with one swing less to do, until `times` is 0.
    after(0.5, this, [this, times] { swingFists(times - 1); });
}

void SmeltFingerGuessing::moveHandsTogether() {
    moveTo(playerHand.get(), PLAYER_HAND_CENTRE.x, PLAYER_HAND_CENTRE.y, 0.15);
    moveTo(sellerHand.get(), SELLER_HAND_CENTRE.x, SELLER_HAND_CENTRE.y, 0.15);
    // Waits for as long as the hands move, so the glow flashes when they meet and is gone 0.3
    // seconds later.
    after(0.15, this, [this] {
        glow->setAlpha(0.9);
        fadeTo(glow.get(), 0, 0.3);
    });
}

void SmeltFingerGuessing::showOutcome() {
    // The order must follow the numeric values of GameOutcome, which serve as the index.
    // BANNER_PICTURES below depends on the same order.
    constexpr const char* OUTCOME_PICTURES[] = {"caiquan/succeed", "caiquan/pingshou", "caiquan/shule"};
    versusPicture->setVisible(false);
    outcomePicture->setVisible(true);
    outcomePicture->setTexture(texture(OUTCOME_PICTURES[static_cast<int>(outcome)], "modulesUI3"));
    // The pictures may differ in size, so size and pivot are taken anew from each texture before
    // the picture is placed.
    outcomePicture->adoptTextureSize();
    outcomePicture->centrePivot();
    outcomePicture->place(OUTCOME_CENTRE.x, OUTCOME_CENTRE.y);
    // After a tie or a loss, the picture stays still.
    if (outcome != SmeltingCmd::WIN)
        return;
    // The picture doubles its size while it moves down by 50, and then returns to its normal size
    // and place.
    scaleTo(outcomePicture.get(), 2, 0.2);
    moveTo(outcomePicture.get(), OUTCOME_CENTRE.x, OUTCOME_CENTRE.y + 50, 0.2)->onComplete(this, [this] {
        scaleTo(outcomePicture.get(), 1, 0.25);
        moveTo(outcomePicture.get(), OUTCOME_CENTRE.x, OUTCOME_CENTRE.y, 0.25);
    });
}

// The result ------------------------------------------------------------------------------------------------

void SmeltFingerGuessResult::initialize() {
    constexpr double HIDDEN_HEIGHT = 134, VISIBLE_HEIGHT = 240;
    Atlases::loadForWindow(this, GUESS_ATLAS);
    Atlases::loadForWindow(this, "lights");
    Popup::initialize();
    setSize(POPUP_WIDTH, 610);
    // Only a strip of the alley is visible, from 134 to 374 in the picture. The picture is moved
    // up by the hidden 134, so the strip begins at y = 20 and ends at 260.
    const auto alley = add(picture("caiquan/alley", GUESS_ATLAS), BORDER, BORDER - HIDDEN_HEIGHT);
    alley->setClip(Rect{0, HIDDEN_HEIGHT, POPUP_WIDTH - 2 * BORDER, VISIBLE_HEIGHT});
    add(personPicture("misteriousSeller", 0.72), 190, 142);
    add(panel(Panel::PANEL_TWO), 330, 62, 400, 138);
    speechLabel = add(paragraph({.size = 24, .colour = Ink::PLAIN, .leading = 10}), 354, 76, 360);
    // Begins at y = 306 and ends at 530, just above the button at 540.
    add(panel(Panel::PANEL_TWO), BORDER, BORDER + VISIBLE_HEIGHT + 46, POPUP_WIDTH - 2 * BORDER, 224);
    rays = add(light("rays", {420, 420}, 0xFFFFFF, 0.5), POPUP_WIDTH / 2, 446);
    rays->setClip(Rect{0, 130, 512, 258});
    banner = add(make<Image>());
    priceLabel = add(iconText({.size = 24, .colour = Ink::PLAIN, .align = Align::Centre}), BORDER, 318,
                     POPUP_WIDTH - 2 * BORDER);
    card = add(make<TapCardItemRenderer>(), (POPUP_WIDTH - BaseCardItemRenderer::WIDTH) / 2, 370);
    card->on("Tap", this, [](Event& event) { CardTip::show(event.data); });
    add(button("blue48", text("smletGuess_comfirm")), (POPUP_WIDTH - 150) / 2, 540, 150, 54)
        ->onTap(this, [this] { dispatch("closeGuessResult"); })
        ->setName("guessDone");
}

void SmeltFingerGuessResult::setData(const MeltingVO& offer, SmeltingCmd::GameOutcome outcome) {
    validate();
    const bool getsCard = outcome != SmeltingCmd::LOSS;
    // A tie costs the full price. A win and a loss both cost half of it, rounded up: 25 becomes
    // (25 + 1) / 2 = 13, and 24 becomes 12.
    const int paidPrice = outcome == SmeltingCmd::TIE ? offer.price : (offer.price + 1) / 2;
    // Needed after a loss too, because the card's `lv` is read for the tint below. So `cid` must
    // be in the table of cards.
    const auto offeredCard = DataManager::getCardByID(offer.cid);
    speechLabel->setText(
        outcome == SmeltingCmd::WIN
            ? joinTexts({"smletGuess_win_text_1", "smletGuess_win_text_2", "smletGuess_win_text_3"})
        : outcome == SmeltingCmd::TIE
            ? joinTexts({"smletGuess_ping_text_1", "smletGuess_ping_text_2", "smletGuess_win_text_3"})
            : joinTexts({"smletGuess_fail_text_1", "smletGuess_fail_text_2", "smletGuess_win_text_3"}));
    const std::string priceMarkup = priceText(paidPrice, offer.currency());
    priceLabel->setText(getsCard ? text("smletGuess_cost") + priceMarkup + text("smletGuess_get")
                                 : coloured(0xE069E7, text("smletGuess_fail_text_3")) + "\n" +
                                       coloured(0xE069E7, text("smletGuess_fail_text_4")) + priceMarkup);
    // With a card, the price stands above it. After a loss, the card is hidden, and the text moves
    // down into the free space.
    priceLabel->setY(getsCard ? 326 : 390);
    card->setData(offeredCard);
    // The card and the rays appear after a win or a tie. Setting both cases matters, because the
    // popup may still show the last game.
    setAllVisible(getsCard, card, rays);
    rays->setTint(colourOfQuality(offeredCard->lv));
    constexpr const char* BANNER_PICTURES[] = {"caiquan/FingerGuessVictory", "caiquan/FingerGuessPing",
                                               "caiquan/FingerGuessFail"};
    banner->setTexture(texture(BANNER_PICTURES[static_cast<int>(outcome)], "modulesUI3"));
    banner->adoptTextureSize();
    centreOn(banner, {POPUP_WIDTH / 2, 272});
}

}  // namespace game::alchemy
