// The parts of the tutorial in the city: the player chooses a career, opens his first card pack,
// changes his deck, and claims the reward for a task and his first daily reward.
#include "game/controls/decks/CardSetModel.h"
#include "game/controls/items/RewardListTip.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/newGuide/NewGuideController.h"
#include "game/modules/newGuide/NewGuideView.h"
#include "game/modules/newGuide/lessons/Lessons.h"
#include "game/records/card/CardItemData.h"
#include "game/records/card/FirstSpell.h"
#include "game/records/common/UserData.h"
#include "game/records/generated/CardsAndItems.h"
#include "game/records/shop/NewCardData.h"
#include "kit/List.h"

namespace game::newGuide {

namespace {

constexpr int DEFAULT_CARD = Card::FLYING_SOLDIER;
/// The page of the activities window with the rewards for the first seven days.
constexpr int SEVEN_DAYS_PAGE = 1;
/// The area that the cards fill in each list of the deck editor, in the list's coordinates.
constexpr Rect CARDS_AREA{38, 0, 382, 504};
// The time to look at the card from the pack.
constexpr double REVEAL_SECONDS = 1.8;

/// Lets the player close this window with its close button.
Step closeWindow(int number, const std::string& window) {
    return {number,
            {pointAt(window + "/close", {.alpha = 0, .arrow = Arrow::Below})},
            {controlEvent(window, "Close")}};
}

void showFirstSpell(NewGuideController&) {
    RewardListTip::show(
        Value::array({DataManager::getCardByID(firstSpellOf(DataManager::userData->career_id))}));
}

void rememberFirstPackCard(NewGuideController& guide) {
    if (const auto firstCard = guide.eventData()[0].as<NewCardData>())
        guide.cardFromFirstPack = firstCard->cardData;
}

Ref<CardData> firstPackCard(const NewGuideController& guide) {
    const auto card = guide.cardFromFirstPack.as<CardData>();
    return card ? card : DataManager::getCardByID(DEFAULT_CARD);
}

/// Lets the card from the first pack fly to the button that opens the player's cards.
void flyCardToCardsButton(NewGuideController& guide) {
    const DisplayObject* cards = NewGuidePointer::locate("listNavition#1");
    const Point target = cards ? cards->toStage({}) : Point{guide.layer().width(), guide.layer().height()};
    guide.layer().showCardToCardSet(firstPackCard(guide)->id, target, guide.nextStepCallback());
}

void frameOwnedCards(NewGuideController& guide) {
    if (const DisplayObject* cards = NewGuidePointer::locate("pickCardList")) {
        const Point corner = cards->toStage({CARDS_AREA.x, CARDS_AREA.y});
        guide.layer().showGridTip({corner.x, corner.y, CARDS_AREA.width, CARDS_AREA.height});
    }
}

void showMoveIntoDeck(NewGuideController& guide) {
    guide.pointer.whenFound([&guide](DisplayObject&) {
        const auto* ownedList = dynamic_cast<List*>(NewGuidePointer::locate("pickCardList"));
        const DisplayObject* deck = NewGuidePointer::locate("kitCardList");
        if (!ownedList || !deck)
            return;
        // Show another card if the deck can't hold the card from the first pack, or if the guide does not
        // know this card any more because the game was closed.
        Ref<CardItemData> cardToMove;
        Point start;
        for (const auto& tile : ownedList->visibleCells()) {
            const auto card = tile->data().as<CardItemData>();
            if (card && card->enabled && CardSetModel::instance().refusalFor(*card).empty() &&
                (!cardToMove || card->id == firstPackCard(guide)->id)) {
                cardToMove = card;
                start = tile->toStage({});
            }
        }
        // If no card can move into the deck, the player did this step before he left the game. Then begin the
        // next step.
        if (cardToMove)
            guide.layer().showMoveCard(cardToMove, start, deck->toStage({CARDS_AREA.x, CARDS_AREA.y}));
        else
            after(0, &guide, [beginNextStep = guide.nextStepCallback()] { beginNextStep(); });
    });
}

}  // namespace

Lesson career() {
    return {.firstStep = CAREER,
            .steps = {{11000, {hostessSays(2025), dim()}, {tap()}},
                      {11001, {pointAt("listNavition#0")}, {CITY_TAP}},
                      {11002, {pointAt("btnChangeCareer")}, {controlEvent("btnChangeCareer", "triggered")}},
                      {11003,
                       {sendEvent("role", "RandomProgression"),
                        pointAt("roleChangeProfession", {.arrow = Arrow::None})},
                       // A player who already has a career can keep it.
                       {featureEvent("role", "ChangeProfessionSucc"),
                        controlEvent("roleChangeProfession", "Close", 2)}},
                      {11004,
                       {showFirstSpell, pointAt("role/close", {.alpha = 0, .arrow = Arrow::Below})},
                       {controlEvent("role", "Close")}},
                      {11005, {closeAllWindows()}}},
            .modes = {{11003, 11003, "role", "MustChoose"}},
            .nextPart = FIRST_PACK,
            .dependentSteps = {11002, 11004}};
}

Lesson firstPack() {
    return {.firstStep = FIRST_PACK,
            .steps = {{12000, {hostessSays(2026), dim()}, {tap()}},
                      {12001, {pointAt("商城", {.arrow = Arrow::Below})}, {CITY_TAP}},
                      {12002, {sendEvent("shop", "showTab", 0)}, {controlShown("listPackage")}},
                      {12003,
                       {pointAt("listPackage#0", {.arrow = Arrow::Below})},
                       {featureEvent("shop", "returnTearPackageCardData")}},
                      {12004, {rememberFirstPackCard}, {seconds(REVEAL_SECONDS)}},
                      closeWindow(12005, "shop"),
                      {12006, {flyCardToCardsButton}, {callbackCalled()}},
                      {12007}},
            .modes = {{12003, 12004, "shop", "setNewerTear"}},
            .nextPart = FIRST_DECK,
            .dependentSteps = {12002, 12005}};
}

Lesson firstDeck() {
    return {.firstStep = FIRST_DECK,
            .steps = {{13000, {pointAt("listNavition#1")}, {CITY_TAP}},
                      {13001,
                       {pointAt("pickCardList",
                                {.arrow = Arrow::None, .part = CARDS_AREA, .isUntouchable = true}),
                        frameOwnedCards, say(1007, {216, 200})},
                       {tap()}},
                      {13002, {say(1008, {216, 200})}, {tap()}},
                      {13003,
                       {pointAt("CardSet", {.alpha = 0, .arrow = Arrow::None, .part = {80, 115, 800, 500}}),
                        showMoveIntoDeck},
                       {controlEvent("CardSet", "CardTaken")}},
                      {13004, {say(1013, {216, 0}), dim()}, {tap()}},
                      {13005,
                       {pointAt("btnAutoChooseCard", {.arrow = Arrow::Below})},
                       {controlEvent("CardSet", "AutoChooseCard")}},
                      closeWindow(13006, "CardSet"),
                      {13007}},
            .nextPart = SECOND_BATTLE,
            .dependentSteps = {13001, 13006}};
}

Lesson firstTask() {
    return {
        .firstStep = FIRST_TASK,
        .steps = {{15000, {pointAt("listNavition#2")}, {CITY_TAP}},
                  {15001, {pointAt("btnTaskReward")}, {controlEvent("task", "getTaskReawardRequest")}, 15003},
                  {15002, {allowAllTouches()}, {tap()}},
                  closeWindow(15003, "task"),
                  {15004}},
        .nextPart = FAREWELL,
        .dependentSteps = {15001, 15003},
        .neededFeature = "task"};
}

Lesson farewell() {
    return {
        .firstStep = FAREWELL,
        .steps = {{16000, {hostessSays(2031), dim()}, {tap()}},
                  {16001, {pointAt("活动", {.arrow = Arrow::Below})}, {CITY_TAP}},
                  {16002,
                   {sendEvent("activities", "showActivity", SEVEN_DAYS_PAGE)},
                   {controlShown("loginRaward7Day")},
                   16005},
                  {16003,
                   {pointAt("loginRaward7Day/lstItem/claim"), setMode("loginRaward7Day", "newGuideSet7Day")},
                   {controlEvent("loginRaward7Day", "giveLoginRaward7DayRequest")},
                   16005},
                  {16004, {say(2030, {0, 230})}, {tap()}},
                  closeWindow(16005, "activities"),
                  {16006, {pointAt("冒险", {.arrow = Arrow::Rising})}, {CITY_TAP}},
                  {16007, {hostessSays(1014), dim()}, {tap()}},
                  {16008}},
        .dependentSteps = {16002, 16005}};
}

}  // namespace game::newGuide
