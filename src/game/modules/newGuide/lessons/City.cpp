// The parts of the tutorial that play in the city: the player chooses a career, draws a card, changes his
// deck, finishes a task and claims his first daily reward.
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
#include "game/records/shop/NewCardData.h"
#include "kit/List.h"

namespace game::newGuide {

namespace {

constexpr int ANY_CARD = 51;
/// The page of the activities window with the rewards for the first seven days.
constexpr int SEVEN_DAYS = 1;
/// The area that the cards fill in each list of the deck editor, in the list's coordinates.
constexpr Rect SHOWN_CARDS{38, 0, 382, 504};
// The time to look at the card from the pack.
constexpr double REVEAL = 1.8;

/// Lets the player close this window with its close button.
Step closeWindow(int number, const std::string& window) {
    return {
        number, {pointAt(window + "/close", {.alpha = 0, .arrow = Arrow::Below})}, {event(window, "Close")}};
}

void showFirstSpell(NewGuideController&) {
    RewardListTip::show(
        Value::array({DataManager::getCardByID(firstSpellOf(DataManager::userData->career_id))}));
}

void keepDrawnCard(NewGuideController& guide) {
    if (const auto drawn = guide.heard()[0].as<NewCardData>())
        guide.drawnCard = drawn->cardData;
}

Ref<CardData> drawnCard(const NewGuideController& guide) {
    const auto card = guide.drawnCard.as<CardData>();
    return card ? card : DataManager::getCardByID(ANY_CARD);
}

/// Lets the drawn card fly to the button that opens the player's cards.
void sendCardHome(NewGuideController& guide) {
    const DisplayObject* cards = NewGuidePointer::locate("listNavition#1");
    const Point home = cards ? cards->toStage({}) : Point{guide.layer().width(), guide.layer().height()};
    guide.layer().showCardToCardSet(drawnCard(guide)->id, home, guide.onward());
}

void frameOwnedCards(NewGuideController& guide) {
    if (const DisplayObject* cards = NewGuidePointer::locate("pickCardList")) {
        const Point corner = cards->toStage({SHOWN_CARDS.x, SHOWN_CARDS.y});
        guide.layer().showGridTip({corner.x, corner.y, SHOWN_CARDS.width, SHOWN_CARDS.height});
    }
}

void showTheWayIntoTheDeck(NewGuideController& guide) {
    guide.pointer.whenFound([&guide](DisplayObject&) {
        const auto* owned = dynamic_cast<List*>(NewGuidePointer::locate("pickCardList"));
        const DisplayObject* deck = NewGuidePointer::locate("kitCardList");
        if (!owned || !deck)
            return;
        // Show another card if the deck can't hold the drawn one, or if the guide does not know it any more
        // because the game was closed.
        Ref<CardItemData> carried;
        Point start;
        for (const auto& tile : owned->shownCells()) {
            const auto card = tile->data().as<CardItemData>();
            if (card && card->enabled && CardSetModel::instance().objectionTo(*card).empty() &&
                (!carried || card->id == drawnCard(guide)->id)) {
                carried = card;
                start = tile->toStage({});
            }
        }
        if (carried)
            guide.layer().showMoveCard(carried, start, deck->toStage({SHOWN_CARDS.x, SHOWN_CARDS.y}));
        else  // No card is left for the deck, because the player did this before the game was closed.
            after(0, &guide, [onward = guide.onward()] { onward(); });
    });
}

}  // namespace

Lesson career() {
    return {.first = CAREER,
            .steps = {{11000, {hostess(2025), dim()}, {tap()}},
                      {11001, {pointAt("listNavition#0")}, {CITY_TAP}},
                      {11002, {pointAt("btnChangeCareer")}, {event("btnChangeCareer", "triggered")}},
                      {11003,
                       {tell("role", "RandomProgression"),
                        pointAt("roleChangeProfession", {.arrow = Arrow::None})},
                       {news("role", "ChangeProfessionSucc")}},
                      {11004,
                       {showFirstSpell, pointAt("role/close", {.alpha = 0, .arrow = Arrow::Below})},
                       {event("role", "Close")}},
                      {11005}},
            .switches = {{11003, 11003, "role", "MustChoose"}},
            .next = FIRST_PACK,
            .indoors = {11002, 11004}};
}

Lesson firstPack() {
    return {.first = FIRST_PACK,
            .steps = {{12000, {hostess(2026), dim()}, {tap()}},
                      {12001, {pointAt("商城", {.arrow = Arrow::Below})}, {CITY_TAP}},
                      {12002, {tell("shop", "showTab", 0)}, {shown("listPackage")}},
                      {12003,
                       {pointAt("listPackage#0", {.arrow = Arrow::Below})},
                       {news("shop", "returnTearPackageCardData")}},
                      {12004, {keepDrawnCard}, {seconds(REVEAL)}},
                      closeWindow(12005, "shop"),
                      {12006, {sendCardHome}, {done()}},
                      {12007}},
            .switches = {{12003, 12004, "shop", "setNewerTear"}},
            .next = FIRST_DECK,
            .indoors = {12002, 12005}};
}

Lesson firstDeck() {
    return {
        .first = FIRST_DECK,
        .steps = {{13000, {pointAt("listNavition#1")}, {CITY_TAP}},
                  {13001,
                   {pointAt("pickCardList", {.arrow = Arrow::None, .part = SHOWN_CARDS, .isOnlyShown = true}),
                    frameOwnedCards, say(1007, {216, 200})},
                   {tap()}},
                  {13002, {say(1008, {216, 200})}, {tap()}},
                  {13003,
                   {pointAt("CardSet", {.alpha = 0, .arrow = Arrow::None, .part = {80, 115, 800, 500}}),
                    showTheWayIntoTheDeck},
                   {event("CardSet", "CardTaken")}},
                  {13004, {say(1013, {216, 0}), dim()}, {tap()}},
                  {13005,
                   {pointAt("btnAutoChooseCard", {.arrow = Arrow::Below})},
                   {event("CardSet", "AutoChooseCard")}},
                  closeWindow(13006, "CardSet"),
                  {13007}},
        .next = SECOND_BATTLE,
        .indoors = {13001, 13006}};
}

Lesson firstTask() {
    return {.first = FIRST_TASK,
            .steps = {{15000, {pointAt("listNavition#2")}, {CITY_TAP}},
                      {15001, {pointAt("btnTaskReward")}, {event("task", "getTaskReawardRequest")}, 15003},
                      {15002, {free()}, {tap()}},
                      closeWindow(15003, "task"),
                      {15004}},
            .next = FAREWELL,
            .indoors = {15001, 15003},
            .needs = "task"};
}

Lesson farewell() {
    return {.first = FAREWELL,
            .steps =
                {{16000, {hostess(2031), dim()}, {tap()}},
                 {16001, {pointAt("活动", {.arrow = Arrow::Below})}, {CITY_TAP}},
                 {16002, {tell("activities", "showActivity", SEVEN_DAYS)}, {shown("loginRaward7Day")}, 16005},
                 {16003,
                  {pointAt("loginRaward7Day/lstItem#0/claim"), hold("loginRaward7Day", "newGuideSet7Day")},
                  {event("loginRaward7Day", "giveLoginRaward7DayRequest")},
                  16005},
                 {16004, {say(2030, {0, 230})}, {tap()}},
                 closeWindow(16005, "activities"),
                 {16006, {pointAt("冒险", {.arrow = Arrow::Falling})}, {CITY_TAP}},
                 {16007, {hostess(1014), dim()}, {tap()}},
                 {16008}},
            .indoors = {16002, 16005}};
}

}  // namespace game::newGuide
