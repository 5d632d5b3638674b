// Lessons about the features that a new level opens. They congratulate the player, show him the way, and
// often let him use the feature once.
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

constexpr int COMMON = 1;

Pointing below(double alpha = 0.5) {
    return {.alpha = alpha, .arrow = Arrow::Below};
}

/// Waits until the player has closed the message about his new level, and then says what the level opens.
std::vector<Step> congratulate(int first, int talk) {
    return {{first, {}, {gone("levelUpPanel")}}, {first + 1, {say(talk), dim()}, {tap()}}};
}

/// Shows the new building in the city, and lets the player enter it.
Step enterHouse(int number, const std::string& house) {
    return {number, {tell("scene", "GuideActionComplete", house), pointAt("scene/" + house)}, {CITY_TAP}};
}

/// Lets the player open an adventure from the menu of adventures.
std::vector<Step> enterAdventure(int first, const std::string& adventure) {
    const std::string button = "adventure/" + adventure;
    return {{first, {pointAt("scene/历练", below())}, {CITY_TAP}},
            {first + 1,
             {},
             {news("adventure", "openAdventureResult"), unless("adventure", "openAdventureFailed")}},
            {first + 2, {pointAt(button)}, {CITY_TAP}}};
}

Lesson guideTo(const char* name, const char* feature, std::vector<Step> steps,
               std::vector<Switch> switches = {}) {
    const int first = steps.front().number;
    // An open chat board would cover the buildings.
    switches.push_back({first, first + 1, "scene", "hideTicker"});
    return {.first = first,
            .steps = std::move(steps),
            .switches = std::move(switches),
            .opens = name,
            .needs = feature};
}

// The forge -------------------------------------------------------------------------------------------------

Lesson forge() {
    return guideTo(
        "铁匠铺", "smithy",
        congratulate(21000, 2003) +
            std::vector<Step>{
                enterHouse(21002, "铁匠铺"),
                {21003, {tell("smithy", "showTab", 0)}, {shown("throughView")}},
                {21004,
                 {pointAt("lstEquips#0")},
                 {event("smithyEquip", "GuideSelectItem"), event("smithyEquip", "GuideAddItem", 2)}},
                {21005,
                 {pointAt("itemTip/operate", {.alpha = 0}),
                  [](auto&) { ItemTip::instance().removeStageTouchEvent(); }},
                 {event("smithyEquip", "GuideAddItem")}},
                {21006, {pointAt("button_strength")}, {event("smithyThrough", "strengthenRequest")}},
                {21007,
                 {},
                 {news("smithy", "strengthenEquipResult"), unless("smithy", "strengthenEquipError")}},
                {21008, {pointAt("smithy/close", below(0))}, {event("smithy", "Close")}},
                {21009, {pointAt("scene/人物")}, {CITY_TAP}},
                {21010,
                 {pointAt("listAllItem#0")},
                 {event("roleItemCanvas", "SelectedItem"), event("roleItemCanvas", "SetUpEquip", 2)}},
                {21011, {pointAt("equipDetail/btnUse", {.alpha = 0})}, {event("equipDetail", "SetUpEquip")}},
                {21012, {pointAt("btnShow", {.alpha = 0})}, {event("btnShow", "triggered")}},
                {21013}},
        {{21001, 21012, "smithy", "setNewer"}, {21001, 21012, "role", "setNewer"}});
}

// The alchemy -----------------------------------------------------------------------------------------------

Lesson alchemy() {
    return guideTo(
        "卡牌进化", "alchemy",
        congratulate(22000, 2004) +
            std::vector<Step>{
                enterHouse(22002, "卡牌进化"),
                {22003, {tell("alchemy", "showTab", 0)}, {shown("decomposeView")}},
                {22004, {say(2005), dim()}, {tap()}},
                {22005,
                 {tell("alchemy", "resetPick", COMMON), pointAt("decomposeWin/cardTiles#0")},
                 {event("decomposeWin", "addCardDecompose")}},
                {22006, {pointAt("btnDecompose")}, {event("decomposeCardsCanvas", "clickCardExpDecompose")}},
                {22007,
                 {},
                 {event("decomposeView", "DecomposeEffectComplete"),
                  event("decomposeView", "DecomposeRefused", 0)}},
                {22008, {pointAt("alchemy/tabBar#1", below(0))}, {shown("evolutionView")}},
                {22009, {say(2006), dim()}, {tap()}},
                {22010,
                 {tell("alchemy", "resetPick", COMMON),
                  pointAt("evolutionWin", {.alpha = 0, .arrow = Arrow::None, .part = {70, 155, 800, 340}}),
                  [](auto& guide) {
                      guide.pointer.whenFound([&guide](DisplayObject& panel) {
                          guide.layer().showMoveCard({}, panel.toStage({504, 127}), panel.toStage({74, 137}));
                      });
                  }},
                 {event("evolutionWin", "AddMainCard")}},
                {22011,
                 {pointAt("btnEvolution")},
                 {event("evolutionMainCardCanvas", "EvolutionCardRequest")}},
                {22012,
                 {},
                 {event("evolutionWin", "CloseEvolutionSucc"),
                  event("evolutionView", "EvolutionRefused", 0)}},
                {22013, {course(8), dim()}, {tap()}},
                {22014, {say(2007), dim()}, {tap()}},
                {22015}},
        {{22000, 22014, "scene", "hideTicker"}, {22003, 22014, "alchemy", "PickSingly"}});
}

// Divination ------------------------------------------------------------------------------------------------

/// Lets the player's first spell fly from the drawn cards to the middle of the screen.
void flyInSpell(NewGuideController& guide) {
    const DisplayObject* drawn = NewGuidePointer::locate("lstAstrology");
    const Point middle = guide.layer().contentBounds().centre();
    guide.layer().showBiggerCard(firstSpellOf(DataManager::userData->career_id),
                                 drawn ? drawn->toStage({124, 0}) : middle, middle - Point{284, 225},
                                 guide.onward());
}

Lesson divination() {
    const auto drawn = [](int number) {
        return Step{
            number, {}, {news("astrology", "divineDealResult"), unless("astrology", "divineDealRefused")}};
    };
    return guideTo(
        "占星", "astrology",
        congratulate(23000, 2008) + enterAdventure(23002, "占星") +
            std::vector<Step>{{23005, {}, {shown("astrologyWin")}},
                              {23006, {pointAt("btnAstrology")}, {event("astrology", "divineDealRequest")}},
                              drawn(23007),
                              {23008, {dim(), pointAt("star1", {.isOnlyShown = true}), say(2009)}, {tap()}},
                              {23009, {}, {shown("astrologyWin")}},
                              {23010, {pointAt("btnAstrology")}, {event("astrology", "divineDealRequest")}},
                              drawn(23011),
                              {23012, {flyInSpell}, {done()}},
                              {23013, {explainSpell}, {tap()}},
                              {23014, {pointAt("btnClean", below(0))}, {event("btnClean", "triggered")}},
                              {23015, {say(2010, {0, 100}), dim()}, {tap()}},
                              {23016}});
}

}  // namespace

std::vector<Lesson> unlockGuides() {
    std::vector<Lesson> all{
        guideTo("副本", "copy",
                congratulate(19000, 2001) +
                    std::vector<Step>{
                        enterHouse(19002, "副本"),
                        {19003, {pointAt("btnCreateRoom")}, {event("copyHallCanvas", "openCreateCopyWin")}},
                        {19004, {pointAt("btnCreateRoom")}, {event("copy", "AddCreatRoomFinish")}},
                        {19005,
                         {pointAt("copyCreateRoomWin/btnConfirm")},
                         {event("copyCreateRoomWin", "openCopyRoomWin")}},
                        {19006, {say(2019), dim()}, {tap()}},
                        {19007}},
                {{19000, 19006, "scene", "hideTicker"}}),
        guideTo("竞技场", "rankArena",
                congratulate(20000, 2002) +
                    std::vector<Step>{
                        enterHouse(20002, "竞技场"),
                        {20003, {pointAt("btnRankArena")}, {news("rankArena", "enterRankArena")}},
                        {20004,
                         {say(2020),
                          pointAt("lstRankArena",
                                  {.arrow = Arrow::None, .part = {762, 98, 106, 240}, .isOnlyShown = true})},
                         {tap()}},
                        {20005}}),
        forge(),
        alchemy(),
        divination(),
        guideTo("行商", "trade",
                congratulate(24000, 2011) + enterAdventure(24002, "贸易车队") +
                    std::vector<Step>{
                        {24005, {}, {shown("tradeWin")}},
                        {24006, {pointAt("btnStart", {.alpha = 0})}, {event("tradeWin", "ShowTradePopup")}},
                        {24007, {pointAt("tradePopup/buy", {.alpha = 0})}, {event("tradePopup", "start")}},
                        {24008, {}, {news("trade", "openTradeResult"), unless("trade", "tradeRefused")}},
                        {24009, {say(2012), dim()}, {tap()}},
                        {24010, {pointAt("trade/close", below(0))}, {event("trade", "Close")}},
                        {24011}}),
        guideTo("军团", "", congratulate(25000, 2013) + std::vector<Step>{{25002}}),
        guideTo("天空之城", "skyCity",
                congratulate(27000, 2021) + enterAdventure(27002, "天空之城") +
                    std::vector<Step>{
                        {27005, {}, {shown("skyCitySelectWin")}},
                        {27006,
                         {pointAt("skyCitySelectWin/stages#-1")},
                         {event("skyCitySelectWin", "GuideSelectNode")}},
                        {27007, {pointAt("ok", below())}, {event("skyCity", "openChallengeWinRequest")}},
                        {27008, {say(2022), dim()}, {tap()}},
                        {27009}}),
        guideTo("闯关", "passFuns",
                congratulate(29000, 2035) + enterAdventure(29002, "闯关") +
                    std::vector<Step>{
                        {29005, {pointAt("btnDiceStart", below())}, {event("btnDiceStart", "triggered")}},
                        {29006}}),
        guideTo("死亡游戏", "deathGame",
                congratulate(30000, 2036) + enterAdventure(30002, "死亡游戏") + std::vector<Step>{{30005}}),
        guideTo(
            "魔化卡牌", "alchemy",
            congratulate(31000, 2037) +
                std::vector<Step>{{31002, {pointAt("scene/卡牌进化")}, {CITY_TAP}},
                                  {31003, {pointAt("alchemy/tabBar#3", below())}, {shown("magicCardView")}},
                                  {31004, {say(2038), dim()}, {tap()}},
                                  {31005}}),
        guideTo("地下王城", "downCity",
                congratulate(32000, 2039) + enterAdventure(32002, "地下王城") + std::vector<Step>{{32005}}),
    };
    return all;
}

}  // namespace game::newGuide
