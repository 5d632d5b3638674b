// The two battles of the tutorial, and short lessons about single buttons.
#include "game/controls/Create.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/battle/BattleModule.h"
#include "game/modules/newGuide/NewGuideController.h"
#include "game/modules/newGuide/NewGuideView.h"
#include "game/modules/newGuide/lessons/Lessons.h"

namespace game::newGuide {

namespace {

constexpr int NEWEST_CHAPTER = 3;

struct Cell {
    int row, column;
    std::string name() const { return std::to_string(row) + "-" + std::to_string(column); }
    /// Returns the area of the cell on the board.
    Rect area() const { return battle::BattleModule::cellAt(row, column); }
};

/// Returns the path of the button that starts a mission. Only the selected mission has this button. For any
/// other mission, the path leads to its board, which the player has to tap first.
std::string stage(int place) {
    const std::string board = "listNode#" + std::to_string(place);
    return board + "/fight|" + board;
}

Deed openMap() {
    return [](auto&) {
        ModuleManager::tell("map", "setOpenType", NEWEST_CHAPTER);
        ModuleManager::openByName("map", false);
    };
}

/// If the player has skipped the first battle, the second mission is locked, and he has to win the first one
/// now.
void winTheFirstBattleFirst(NewGuideController& guide) {
    guide.pointer.whenFound([&guide](DisplayObject& found) {
        const auto* board = dynamic_cast<ListCell*>(&found);
        if (board && !board->data()["open"].toBool())
            guide.makeUpFor(FIRST_BATTLE);
    });
}

/// Shows how a copy of the card moves to the cell.
Deed showTheWay(Cell cell) {
    return [=](NewGuideController& guide) {
        guide.pointer.whenFound([=, &guide](DisplayObject& found) {
            const auto* card = dynamic_cast<BaseCardItemRenderer*>(&found);
            const DisplayObject* board = NewGuidePointer::locate("formation");
            if (!card || !board)
                return;
            const Rect from = card->boundsIn(guide.layer());
            const Point to = board->toStage(cell.area().centre());
            guide.layer().showMoveCard(card->data(), {from.x, from.y},
                                       {to.x - from.width / 2, to.y - from.height / 2});
        });
    };
}

/// Teaches the player to drag his first card to this cell, the only one that accepts the card. If he drops
/// the card elsewhere, the lesson returns to the first of these steps.
std::vector<Step> carryCard(int first, Cell cell) {
    const Deed only = hold("battle", "AllowCell", cell.name());
    return {{first,
             {only, pointAt("hand/0", {.alpha = 0}), showTheWay(cell)},
             {event("formation", "ShowDropGrid")}},
            {first + 1,
             {only, pointAt("formation/" + cell.name())},
             {event("formation", "AddRole", 2), event("formation", "HideDropGrid", -1)}}};
}

void showCloseTip(NewGuideController& guide) {
    guide.layer().showCloseCardTip(text("guide-close-tip"));
}

Wait inBattle(const char* event, int onward = 1) {
    return newGuide::event("battleView", event, onward);
}

/// The server has refused the card, which is in the hand again. The lesson returns to the step in which the
/// player takes the card.
const Wait CARD_IS_BACK = inBattle("CardRefused", -3);

/// Waits some seconds after the event, so that the player sees what has happened before the lesson covers it.
Wait seenInBattle(const char* event, double seconds) {
    return {.what = Wait::For::Event, .where = "battleView", .event = event, .seconds = seconds};
}

const Deed POINT_AT_EXIT = pointAt("finishPanel/exit", {.alpha = 0, .arrow = Arrow::Below});

}  // namespace

Lesson firstBattle() {
    return {.first = FIRST_BATTLE,
            .steps = std::vector<Step>{{10000},
                                       {10001, {openMap()}, {shown("orvaliaWarMapWin")}},
                                       {10002, {pointAt(stage(0))}, {news("map", "fightNpcRequest")}},
                                       {10003, {}, {news("battle", "BattleStart")}},
                                       {10004, {pause(), hostess(1001), dim()}, {tap()}},
                                       {10005, {}, {inBattle("OwnRound")}},
                                       {10006, {hostess(1002), dim()}, {tap()}},
                                       {10007, {hostess(1003), dim()}, {tap()}}} +
                     carryCard(10008, {0, 3}) +
                     std::vector<Step>{{10011, {}, {inBattle("WalkComplete"), CARD_IS_BACK}},
                                       {10012, {pause(), hostess(1004), dim()}, {tap()}},
                                       {10013, {pause(), course(1), dim()}, {tap()}},
                                       {10014, {}, {inBattle("OwnRound")}}} +
                     carryCard(10015, {0, 3}) +
                     std::vector<Step>{{10018, {}, {inBattle("HitComplete"), CARD_IS_BACK}},
                                       {10019, {pause(), course(2)}, {tap()}},
                                       {10020, {}, {inBattle("OwnRound")}},
                                       {10021, {hostess(2029), dim()}, {tap()}}} +
                     carryCard(10022, {1, 3}) +
                     std::vector<Step>{{10025, {}, {inBattle("JoinAction"), CARD_IS_BACK}}} +
                     carryCard(10026, {2, 3}) +
                     std::vector<Step>{{10029, {}, {inBattle("HitComplete"), CARD_IS_BACK}},
                                       {10030, {pause(), say(2023, {0, 100}), dim()}, {tap()}},
                                       {10031, {}, {seenInBattle("ShowReward", 1.6)}},
                                       {10032, {course(4), dim()}, {tap()}},
                                       {10033, {}, {seconds(0.45)}},
                                       {10034, {POINT_AT_EXIT}, {news("battle", "BattleFinish")}},
                                       {10035, {closeAll()}, {gone("levelUpPanel")}},
                                       {10036, {hostess(2024), dim()}, {tap()}},
                                       {10037}},
            .next = CAREER,
            .indoors = {10002, 10034}};
}

Lesson secondBattle() {
    return {.first = SECOND_BATTLE,
            .steps =
                std::vector<Step>{
                    {14000, {pointAt("冒险", {.arrow = Arrow::Falling})}, {event("scene", "TapNavition")}},
                    {14001, {openMap()}, {shown("orvaliaWarMapWin")}},
                    {14002, {pointAt(stage(1)), winTheFirstBattleFirst}, {news("map", "fightNpcRequest")}},
                    {14003, {}, {news("battle", "BattleStart")}},
                    {14004, {pause(), hostess(2027), dim()}, {tap()}},
                    {14005, {}, {inBattle("OwnRound")}},
                    {14006, {tell("battle", "PulseRounds")}, {seconds(0.3)}},
                    {14007, {course(7)}, {tap()}},
                    {14008, {explainSpell}, {tap()}}} +
                carryCard(14009, {1, 1}) +
                std::vector<Step>{
                    {14012, {}, {seenInBattle("HitComplete", 1.2), CARD_IS_BACK}},
                    {14013, {course(5), dim()}, {tap()}},
                    {14014, {pointAt("formation", {.part = Cell{1, 6}.area()})}, {shown("battleCardTip")}},
                    {14015, {showCloseTip}, {tap()}},
                    {14016, {tell("battle", "CloseCardTip"), hostess(1006), dim()}, {tap()}},
                    {14017, {course(3), dim()}, {tap()}},
                    {14018, {hostess(1005), dim()}, {tap()}}} +
                carryCard(14019, {0, 3}) +
                std::vector<Step>{{14022, {}, {inBattle("ShowReward"), CARD_IS_BACK}},
                                  {14023, {}, {seconds(0.45)}},
                                  {14024, {POINT_AT_EXIT}, {news("battle", "BattleFinish")}},
                                  {14025, {closeAll()}}},
            .next = FIRST_TASK,
            .indoors = {14002, 14024}};
}

std::vector<Lesson> hints() {
    // The battle continues during these lessons. If it ends first, they end too.
    const Wait isOver = event("battleView", "ShowReward", 0);
    const auto button = [=](int first, int talk, const char* icon, const char* control) {
        return Lesson{.first = first,
                      .steps = {{first},
                                {first + 1, {announce(talk, icon), dim()}, {tap(), isOver}},
                                {first + 2, {pointAt(control)}, {event(control, "triggered"), isOver}},
                                {first + 3}}};
    };
    return {button(17000, 2032, "auto", "battleView/auto"), button(18000, 2033, "manual", "battleView/menu"),
            button(28000, 2034, "shovel", "battleView/menu"),
            Lesson{.first = 26000,
                   .steps = {{26000, {pointAt("imgCardKitDetail")}, {event("CardSet", "GuideOpenShop")}},
                             {26001}},
                   .onlyWith = "CardSet/imgCardKitDetail"}};
}

}  // namespace game::newGuide
