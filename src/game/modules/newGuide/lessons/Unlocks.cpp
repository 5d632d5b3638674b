// Lessons about the features that a new level opens. They congratulate the player, lead him to the feature,
// and often let him use it once.
#include "game/controls/Create.h"
#include "game/controls/items/ItemTip.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/newGuide/NewGuideController.h"
#include "game/modules/newGuide/NewGuideView.h"
#include "game/modules/newGuide/lessons/Lessons.h"
#include "game/records/card/FirstSpell.h"
#include "game/records/common/UserData.h"

namespace game::newGuide {

namespace {

// Sent with resetPick in steps 22005 and 22010 of the alchemy lesson, so the decomposition and the
// evolution ask for the same quality.
constexpr int COMMON_QUALITY = 1;

// Callers vary only the alpha: arrowBelow(0) keeps the arrow but asks for an opacity of 0, and
// without an argument it is 0.5. The remaining options keep their defaults.
PointerOptions arrowBelow(double alpha = 0.5) {
    return {.alpha = alpha, .arrow = Arrow::Below};
}

/// Waits until the player has closed the message about his new level, and then says what the level opens.
std::vector<Step> congratulate(int firstStep, int talk) {
    // Takes up two step numbers, so the caller's own steps have to begin at firstStep + 2:
    // congratulate(21000, 2003) fills 21000 and 21001, and the forge goes on at 21002. The first
    // step carries no action, so the guide adds nothing while the level message is open.
    return {{firstStep, {}, {popUpClosed("levelUpPanel")}}, {firstStep + 1, {say(talk), dim()}, {tap()}}};
}

/// Shows the new building in the city, and lets the player enter it.
Step enterBuilding(int number, const std::string& building) {
    // One name serves both as the argument of the event and as the path under "scene/", so it has
    // to match the building's name in the scene exactly. The event is listed first, as the
    // building has to be shown before it can be pointed at.
    return {number,
            {sendEvent("scene", "GuideActionComplete", building), pointAt("scene/" + building)},
            {CITY_TAP}};
}

/// Lets the player open an adventure from the menu of adventures.
std::vector<Step> enterAdventure(int firstStep, const std::string& adventure) {
    // This is the adventure's name in the menu, which can differ from the door of the lesson: the
    // trade lesson has the door 行商 but enters the adventure 贸易车队.
    const std::string button = "adventure/" + adventure;
    // Takes up three step numbers: enterAdventure(23002, ...) fills 23002 to 23004, and the caller
    // goes on at 23005. The middle step only waits for the outcome of the tap, so that the button
    // is not pointed at too early. The failure is listed beside the result, because the result
    // would not come then.
    return {{firstStep, {pointAt("scene/历练", arrowBelow())}, {CITY_TAP}},
            {firstStep + 1,
             {},
             {featureEvent("adventure", "openAdventureResult"),
              impossibleAfter("adventure", "openAdventureFailed")}},
            {firstStep + 2, {pointAt(button)}, {CITY_TAP}}};
}

// Wraps the steps of one feature into a Lesson and adds the mode that these lessons share. Both
// lists are taken by value, so they can be extended and moved without touching the caller's. A
// lesson without modes of its own leaves the last argument out.
Lesson unlockLesson(const char* door, const char* feature, std::vector<Step> steps,
                    std::vector<FeatureMode> modes = {}) {
    // The number comes from the first step, so the list must not be empty. It is read before the
    // steps are moved away below.
    const int firstStep = steps.front().number;
    // Close the chat board, which would cover the buildings.
    modes.push_back({firstStep, firstStep + 1, "scene", "hideTicker"});
    // C++ wants designated initializers in the order of declaration, so a further field has to go
    // where it stands in Lesson.
    return {.firstStep = firstStep,
            .steps = std::move(steps),
            .modes = std::move(modes),
            .openedDoor = door,
            .neededFeature = feature};
}

// The forge -------------------------------------------------------------------------------------------------

Lesson forge() {
    // Leads through two windows: the smithy, where the first item of the list is strengthened, and
    // the one behind 人物, where the first item is put on. Steps 21004 and 21010 also accept the
    // event name that the following step waits for, GuideAddItem or SetUpEquip, so an item added
    // or put on directly counts too. Step 21007 has no action and waits for success or error. The
    // setNewer modes start at 21001, before either window is opened.
    return unlockLesson(
        "铁匠铺", "smithy",
        congratulate(21000, 2003) +
            std::vector<Step>{
                enterBuilding(21002, "铁匠铺"),
                {21003, {sendEvent("smithy", "showTab", 0)}, {controlShown("throughView")}},
                {21004,
                 {pointAt("lstEquips#0")},
                 {controlEvent("smithyEquip", "GuideSelectItem"),
                  controlEvent("smithyEquip", "GuideAddItem", 2)}},
                {21005,
                 {pointAt("itemTip/operate", {.alpha = 0}),
                  [](auto&) { ItemTip::instance().removeStageTouchEvent(); }},
                 {controlEvent("smithyEquip", "GuideAddItem")}},
                {21006, {pointAt("button_strength")}, {controlEvent("smithyThrough", "strengthenRequest")}},
                {21007,
                 {},
                 {featureEvent("smithy", "strengthenEquipResult"),
                  impossibleAfter("smithy", "strengthenEquipError")}},
                {21008, {pointAt("smithy/close", arrowBelow(0))}, {controlEvent("smithy", "Close")}},
                {21009, {pointAt("scene/人物")}, {CITY_TAP}},
                {21010,
                 {pointAt("listAllItem#0")},
                 {controlEvent("roleItemCanvas", "SelectedItem"),
                  controlEvent("roleItemCanvas", "SetUpEquip", 2)}},
                {21011,
                 {pointAt("equipDetail/btnUse", {.alpha = 0})},
                 {controlEvent("equipDetail", "SetUpEquip")}},
                {21012, {pointAt("btnShow", {.alpha = 0})}, {controlEvent("btnShow", "triggered")}},
                {21013}},
        {{21001, 21012, "smithy", "setNewer"}, {21001, 21012, "role", "setNewer"}});
}

// The alchemy -----------------------------------------------------------------------------------------------

Lesson alchemy() {
    // Runs twice through one pattern: pick a card, press the button, wait for the effect or the
    // refusal. Steps 22003 to 22007 decompose on the first tab, and 22008 to 22012 evolve on the
    // second. The waits in 22007 and 22012 list the refusal too, as the success event would not
    // come then. The lesson's own hideTicker mode reaches to 22014, while the one from
    // unlockLesson ends at 22001.
    return unlockLesson(
        "卡牌进化", "alchemy",
        congratulate(22000, 2004) +
            std::vector<Step>{
                enterBuilding(22002, "卡牌进化"),
                {22003, {sendEvent("alchemy", "showTab", 0)}, {controlShown("decomposeView")}},
                {22004, {say(2005), dim()}, {tap()}},
                {22005,
                 {sendEvent("alchemy", "resetPick", COMMON_QUALITY), pointAt("decomposeWin/cardTiles#0")},
                 {controlEvent("decomposeWin", "addCardDecompose")}},
                {22006,
                 {pointAt("btnDecompose")},
                 {controlEvent("decomposeCardsCanvas", "clickCardExpDecompose")}},
                {22007,
                 {},
                 {controlEvent("decomposeView", "DecomposeEffectComplete"),
                  controlEvent("decomposeView", "DecomposeRefused", 0)}},
                {22008, {pointAt("alchemy/tabBar#1", arrowBelow(0))}, {controlShown("evolutionView")}},
                {22009, {say(2006), dim()}, {tap()}},
                {22010,
                 {sendEvent("alchemy", "resetPick", COMMON_QUALITY),
                  pointAt("evolutionWin", {.alpha = 0, .arrow = Arrow::None, .part = {70, 155, 800, 340}}),
                  [](auto& guide) {
                      // The card is started from whenFound, because its path depends on the panel
                      // that the pointer looks for. The guide is captured by reference, so it has
                      // to outlive the wait.
                      guide.pointer.whenFound([&guide](DisplayObject& panel) {
                          // Both points are in the panel's own coordinates, the first 430 to the
                          // right of the second and 10 above it. Converting them with toStage lets
                          // the path follow the panel wherever it stands.
                          guide.layer().showMoveCard({}, panel.toStage({504, 127}), panel.toStage({74, 137}));
                      });
                  }},
                 {controlEvent("evolutionWin", "AddMainCard")}},
                {22011,
                 {pointAt("btnEvolution")},
                 {controlEvent("evolutionMainCardCanvas", "EvolutionCardRequest")}},
                {22012,
                 {},
                 {controlEvent("evolutionWin", "CloseEvolutionSucc"),
                  controlEvent("evolutionView", "EvolutionRefused", 0)}},
                {22013, {showCourse(8), dim()}, {tap()}},
                {22014, {say(2007), dim()}, {tap()}},
                {22015}},
        {{22000, 22014, "scene", "hideTicker"}, {22003, 22014, "alchemy", "PickSingly"}});
}

// Divination ------------------------------------------------------------------------------------------------

/// Lets the player's first spell fly from the cards of the divination to the middle of the screen.
void flyInSpell(NewGuideController& guide) {
    // The list may not be found, so the pointer is tested before its use below.
    const DisplayObject* divinationCards = NewGuidePointer::locate("lstAstrology");
    const Point middle = guide.layer().contentBounds().centre();
    // The card starts at the list, or in the middle of the layer if there is no list. Its target
    // lies 284 left of the middle and 225 above it: a middle of (480, 320) gives (196, 95). The
    // callback is what ends step 23012, whose only condition is callbackCalled; without it the
    // lesson would stay there.
    guide.layer().showBiggerCard(firstSpellOf(DataManager::userData->career_id),
                                 divinationCards ? divinationCards->toStage({124, 0}) : middle,
                                 middle - Point{284, 225}, guide.nextStepCallback());
}

// Lets the player divine twice. Steps 23005 and 23009 wait for astrologyWin, so that btnAstrology
// is on the screen before it is pointed at. The first result is followed by a text beside star1,
// the second by flyInSpell and then explainSpell.
Lesson divination() {
    // Makes the step that follows each request, 23007 and 23011. It accepts the refusal as well,
    // since divineDealResult would not follow one.
    const auto waitForSpell = [](int number) {
        return Step{number,
                    {},
                    {featureEvent("astrology", "divineDealResult"),
                     impossibleAfter("astrology", "divineDealRefused")}};
    };
    return unlockLesson(
        "占星", "astrology",
        congratulate(23000, 2008) + enterAdventure(23002, "占星") +
            std::vector<Step>{
                {23005, {}, {controlShown("astrologyWin")}},
                {23006, {pointAt("btnAstrology")}, {controlEvent("astrology", "divineDealRequest")}},
                waitForSpell(23007),
                {23008, {dim(), pointAt("star1", {.isUntouchable = true}), say(2009)}, {tap()}},
                {23009, {}, {controlShown("astrologyWin")}},
                {23010, {pointAt("btnAstrology")}, {controlEvent("astrology", "divineDealRequest")}},
                waitForSpell(23011),
                {23012, {flyInSpell}, {callbackCalled()}},
                {23013, {explainSpell}, {tap()}},
                {23014, {pointAt("btnClean", arrowBelow(0))}, {controlEvent("btnClean", "triggered")}},
                {23015, {say(2010, {0, 100}), dim()}, {tap()}},
                {23016}});
}

}  // namespace

// Builds the list anew on each call, so the caller owns it. Each lesson has its own block of a
// thousand numbers, in which the steps run without gaps, and closes with a step that is only a
// number, such as 19007. Inserting a step therefore shifts the later numbers, and the ranges of
// the modes have to shift with them.
std::vector<Lesson> lessonsAboutNewFeatures() {
    // The elements pass through an initializer list, which copies them, so Lesson has to stay
    // copyable. 军团 only congratulates, and 死亡游戏 and 地下王城 end once the adventure is chosen. 魔化卡牌
    // returns to the building of the alchemy lesson, so it points there without sending
    // GuideActionComplete.
    std::vector<Lesson> lessons{
        unlockLesson(
            "副本", "copy",
            congratulate(19000, 2001) +
                std::vector<Step>{
                    enterBuilding(19002, "副本"),
                    {19003,
                     {pointAt("btnCreateRoom")},
                     {controlEvent("copyHallCanvas", "openCreateCopyWin")}},
                    {19004, {pointAt("btnCreateRoom")}, {controlEvent("copy", "AddCreatRoomFinish")}},
                    {19005,
                     {pointAt("copyCreateRoomWin/btnConfirm")},
                     {controlEvent("copyCreateRoomWin", "openCopyRoomWin")}},
                    {19006, {say(2019), dim()}, {tap()}},
                    {19007}},
            {{19000, 19006, "scene", "hideTicker"}}),
        unlockLesson(
            "竞技场", "rankArena",
            congratulate(20000, 2002) +
                std::vector<Step>{
                    enterBuilding(20002, "竞技场"),
                    {20003, {pointAt("btnRankArena")}, {featureEvent("rankArena", "enterRankArena")}},
                    {20004,
                     {say(2020),
                      pointAt("lstRankArena",
                              {.arrow = Arrow::None, .part = {762, 98, 106, 240}, .isUntouchable = true})},
                     {tap()}},
                    {20005}}),
        forge(),
        alchemy(),
        divination(),
        unlockLesson(
            "行商", "trade",
            congratulate(24000, 2011) + enterAdventure(24002, "贸易车队") +
                std::vector<Step>{
                    {24005, {}, {controlShown("tradeWin")}},
                    {24006,
                     {pointAt("btnStart", {.alpha = 0})},
                     {controlEvent("tradeWin", "ShowTradePopup")}},
                    {24007, {pointAt("tradePopup/buy", {.alpha = 0})}, {controlEvent("tradePopup", "start")}},
                    {24008,
                     {},
                     {featureEvent("trade", "openTradeResult"), impossibleAfter("trade", "tradeRefused")}},
                    {24009, {say(2012), dim()}, {tap()}},
                    {24010, {pointAt("trade/close", arrowBelow(0))}, {controlEvent("trade", "Close")}},
                    {24011}}),
        unlockLesson("军团", "", congratulate(25000, 2013) + std::vector<Step>{{25002}}),
        unlockLesson("天空之城", "skyCity",
                     congratulate(27000, 2021) + enterAdventure(27002, "天空之城") +
                         std::vector<Step>{{27005, {}, {controlShown("skyCitySelectWin")}},
                                           {27006,
                                            {pointAt("skyCitySelectWin/stages#-1")},
                                            {controlEvent("skyCitySelectWin", "GuideSelectNode")}},
                                           {27007,
                                            {pointAt("ok", arrowBelow())},
                                            {controlEvent("skyCity", "openChallengeWinRequest")}},
                                           {27008, {say(2022), dim()}, {tap()}},
                                           {27009}}),
        unlockLesson("闯关", "passFuns",
                     congratulate(29000, 2035) + enterAdventure(29002, "闯关") +
                         std::vector<Step>{{29005,
                                            {pointAt("btnDiceStart", arrowBelow())},
                                            {controlEvent("btnDiceStart", "triggered")}},
                                           {29006}}),
        unlockLesson(
            "死亡游戏", "deathGame",
            congratulate(30000, 2036) + enterAdventure(30002, "死亡游戏") + std::vector<Step>{{30005}}),
        unlockLesson(
            "魔化卡牌", "alchemy",
            congratulate(31000, 2037) +
                std::vector<Step>{
                    {31002, {pointAt("scene/卡牌进化")}, {CITY_TAP}},
                    {31003, {pointAt("alchemy/tabBar#3", arrowBelow())}, {controlShown("magicCardView")}},
                    {31004, {say(2038), dim()}, {tap()}},
                    {31005}}),
        unlockLesson(
            "地下王城", "downCity",
            congratulate(32000, 2039) + enterAdventure(32002, "地下王城") + std::vector<Step>{{32005}}),
    };
    return lessons;
}

}  // namespace game::newGuide
