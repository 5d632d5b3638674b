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

constexpr int OPEN_NEWEST_CHAPTER = 3;

struct Cell {
    int row, column;
    std::string name() const { return std::to_string(row) + "-" + std::to_string(column); }
    /// Returns the area of the cell on the board.
    Rect area() const { return battle::BattleModule::cellAt(row, column); }
};

/// Returns the path of the button that starts a mission. Only the selected mission has this button. For any
/// other mission, the path leads to its board on the campaign's map, which the player has to tap first.
std::string missionButton(int index) {
    const std::string missionBoard = "listNode#" + std::to_string(index);
    return missionBoard + "/fight|" + missionBoard;
}

LessonAction openMap() {
    return [](auto&) {
        ModuleManager::tell("map", "setOpenType", OPEN_NEWEST_CHAPTER);
        ModuleManager::openByName("map", false);
    };
}

/// Begins the part with the first battle if the player has skipped it. Without its victory, the second
/// mission is locked.
void playFirstBattleIfSkipped(NewGuideController& guide) {
    guide.pointer.whenFound([&guide](DisplayObject& found) {
        const auto* missionBoard = dynamic_cast<ListCell*>(&found);
        if (missionBoard && !missionBoard->data()["open"].toBool())
            guide.playSkippedPart(FIRST_BATTLE);
    });
}

/// Shows how a copy of the card moves to the cell, and frames the cell.
LessonAction showMoveToCell(Cell cell) {
    return [=](NewGuideController& guide) {
        guide.pointer.whenFound([=, &guide](DisplayObject& found) {
            const auto* card = dynamic_cast<BaseCardItemRenderer*>(&found);
            const DisplayObject* board = NewGuidePointer::locate("formation");
            if (!card || !board)
                return;
            const Rect cardArea = card->boundsIn(guide.layer());
            const Point cellCentre = board->toStage(cell.area().centre());
            guide.layer().showGridTip(board->matrixToStage().bounds(cell.area()));
            guide.layer().showMoveCard(
                card->data(), {cardArea.x, cardArea.y},
                {cellCentre.x - cardArea.width / 2, cellCentre.y - cardArea.height / 2});
        });
    };
}

/// Teaches the player to drag his first card to this cell, the only one that accepts the card. If the card
/// can't be put there, for instance because a unit stands there, the player chooses another cell. If he drops
/// the card elsewhere, the lesson returns to the first of these steps.
std::vector<Step> dragCardTo(int firstStep, Cell cell) {
    const LessonAction allowCell = setMode("battle", "AllowCell", cell.name());
    return {{firstStep,
             {allowCell, pointAt("hand/0", {.alpha = 0}), showMoveToCell(cell)},
             {controlEvent("formation", "ShowDropGrid")}},
            {firstStep + 1,
             {allowCell, pointAt("formation/" + cell.name() + "|formation")},
             {controlEvent("formation", "AddRole", 2), controlEvent("formation", "HideDropGrid", -1)}}};
}

/// Points at the soldier in this cell, or at the nearest one. The soldier may have walked away because the
/// time for the player's turn has ended while he was reading.
LessonAction pointAtSoldier(Cell cell) {
    return [=](NewGuideController& guide) {
        const Rect area = battle::BattleModule::nearestSoldier(cell.row, cell.column);
        guide.pointer.pointAt("formation", {.part = area});
    };
}

void showCloseTip(NewGuideController& guide) {
    guide.layer().showCloseCardTip(text("guide-close-tip"));
}

Wait battleEvent(const char* event, int stepOffset = 1) {
    return newGuide::controlEvent("battleView", event, stepOffset);
}

/// The server has refused the card, which is still in the hand. The lesson returns to the step in which the
/// player takes the card.
const Wait CARD_REFUSED = battleEvent("CardRefused", -3);

/// Waits some seconds after the event, so that the player sees what has happened before the lesson covers it.
Wait delayedBattleEvent(const char* event, double seconds) {
    return {.kind = Wait::Kind::ControlEvent, .target = "battleView", .event = event, .seconds = seconds};
}

/// The battle may end before the player has done all steps from `firstStep` on. After a victory, the lesson
/// then continues with the step `rewardStep`, which waits for the result screen. After a defeat, it begins
/// again.
Lesson withEarlyEnd(Lesson lesson, int firstStep, int rewardStep) {
    for (Step& step : lesson.steps)
        if (firstStep <= step.number && step.number < rewardStep) {
            step.waits.push_back(battleEvent("Victory", rewardStep - step.number));
            step.waits.push_back(battleEvent("Defeat", 0));
        }
    return lesson;
}

const LessonAction POINT_AT_EXIT = pointAt("finishPanel/exit", {.alpha = 0, .arrow = Arrow::Below});

}  // namespace

Lesson firstBattle() {
    const Lesson lesson{
        .firstStep = FIRST_BATTLE,
        .steps =
            std::vector<Step>{{10000},
                              {10001, {openMap()}, {controlShown("orvaliaWarMapWin")}},
                              {10002, {pointAt(missionButton(0))}, {featureEvent("map", "fightNpcRequest")}},
                              {10003, {}, {featureEvent("battle", "BattleStart")}},
                              {10004, {pauseBattle(), hostessSays(1001), dim()}, {tap()}},
                              {10005, {}, {battleEvent("OwnRound")}},
                              {10006, {hostessSays(1002), dim()}, {tap()}},
                              {10007, {hostessSays(1003), dim()}, {tap()}}} +
            dragCardTo(10008, {0, 3}) +
            std::vector<Step>{{10011, {}, {battleEvent("WalkComplete"), CARD_REFUSED}},
                              {10012, {pauseBattle(), hostessSays(1004), dim()}, {tap()}},
                              {10013, {pauseBattle(), showCourse(1), dim()}, {tap()}},
                              {10014, {}, {battleEvent("OwnRound")}}} +
            dragCardTo(10015, {0, 3}) +
            std::vector<Step>{{10018, {}, {battleEvent("HitComplete"), CARD_REFUSED}},
                              {10019, {pauseBattle(), showCourse(2)}, {tap()}},
                              {10020, {}, {battleEvent("OwnRound")}},
                              {10021, {hostessSays(2029), dim()}, {tap()}}} +
            dragCardTo(10022, {1, 3}) +
            std::vector<Step>{{10025, {}, {battleEvent("JoinAction"), CARD_REFUSED}}} +
            dragCardTo(10026, {2, 3}) +
            std::vector<Step>{{10029, {}, {battleEvent("HitComplete"), CARD_REFUSED}},
                              {10030, {pauseBattle(), say(2023, {0, 100}), dim()}, {tap()}},
                              {10031, {}, {delayedBattleEvent("ShowReward", 2.8)}},
                              {10032, {showCourse(4), dim()}, {tap()}},
                              {10033, {}, {seconds(0.45)}},
                              {10034, {POINT_AT_EXIT}, {featureEvent("battle", "BattleFinish")}},
                              {10035, {closeAllWindows()}, {popUpClosed("levelUpPanel")}},
                              {10036, {hostessSays(2024), dim()}, {tap()}},
                              {10037}},
        .nextPart = CAREER,
        .dependentSteps = {10002, 10034}};
    return withEarlyEnd(lesson, 10004, 10031);
}

Lesson secondBattle() {
    const Lesson lesson{
        .firstStep = SECOND_BATTLE,
        .steps =
            std::vector<Step>{
                {14000, {pointAt("冒险", {.arrow = Arrow::Rising})}, {controlEvent("scene", "TapNavition")}},
                {14001, {openMap()}, {controlShown("orvaliaWarMapWin")}},
                {14002,
                 {pointAt(missionButton(1)), playFirstBattleIfSkipped},
                 {featureEvent("map", "fightNpcRequest")}},
                {14003, {}, {featureEvent("battle", "BattleStart")}},
                {14004, {pauseBattle(), hostessSays(2027), dim()}, {tap()}},
                {14005, {}, {battleEvent("OwnRound")}},
                {14006, {sendEvent("battle", "PulseRounds")}, {seconds(0.3)}},
                {14007, {showCourse(7)}, {tap()}},
                {14008, {explainSpell}, {tap()}}} +
            dragCardTo(14009, {1, 1}) +
            std::vector<Step>{
                {14012, {}, {delayedBattleEvent("HitComplete", 1.2), CARD_REFUSED}},
                {14013, {pauseBattle(), showCourse(5), dim()}, {tap()}},
                {14014, {pauseBattle(), pointAtSoldier({1, 6})}, {controlShown("battleCardTip")}},
                {14015, {pauseBattle(), showCloseTip}, {tap()}},
                {14016, {sendEvent("battle", "CloseCardTip"), hostessSays(1006), dim()}, {tap()}},
                {14017, {showCourse(3), dim()}, {tap()}},
                {14018, {hostessSays(1005), dim()}, {tap()}}} +
            dragCardTo(14019, {0, 3}) +
            std::vector<Step>{{14022, {}, {battleEvent("ShowReward"), CARD_REFUSED}},
                              {14023, {}, {seconds(0.45)}},
                              {14024, {POINT_AT_EXIT}, {featureEvent("battle", "BattleFinish")}},
                              {14025, {closeAllWindows()}}},
        .nextPart = FIRST_TASK,
        .dependentSteps = {14002, 14024}};
    return withEarlyEnd(lesson, 14004, 14022);
}

std::vector<Lesson> lessonsAboutButtons() {
    // The battle continues during the lessons about its buttons. If the battle ends first, the lesson ends
    // too.
    const Wait battleOver = controlEvent("battleView", "ShowReward", 0);
    const auto lessonAboutButton = [=](int firstStep, int talk, const char* icon, const char* control) {
        return Lesson{
            .firstStep = firstStep,
            .steps = {{firstStep},
                      {firstStep + 1, {explainButton(talk, icon), dim()}, {tap(), battleOver}},
                      {firstStep + 2, {pointAt(control)}, {controlEvent(control, "triggered"), battleOver}},
                      {firstStep + 3}}};
    };
    return {
        lessonAboutButton(17000, 2032, "auto", "battleView/auto"),
        lessonAboutButton(18000, 2033, "manual", "battleView/menu"),
        lessonAboutButton(28000, 2034, "shovel", "battleView/menu"),
        Lesson{.firstStep = 26000,
               .steps = {{26000, {pointAt("imgCardKitDetail")}, {controlEvent("CardSet", "GuideOpenShop")}},
                         {26001}},
               .neededControl = "CardSet/imgCardKitDetail"}};
}

}  // namespace game::newGuide
