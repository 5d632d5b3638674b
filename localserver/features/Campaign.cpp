// The campaign: its chapters, its missions and their battles. After one mission, the player can recruit a
// hero.
#include "game/manager/DataManager.h"
#include "game/net/cmd/BattleFinishCmd.h"
#include "game/net/cmd/MapCmd.h"
#include "game/records/common/WorldMapData.h"
#include "game/records/map/CampaignRules.h"
#include "localserver/Calendar.h"
#include "localserver/battle/Battle.h"
#include "localserver/campaign/NewPlayerGuide.h"
#include "localserver/campaign/Victories.h"

namespace localserver {

using game::DataManager;
using game::MapCmd;

namespace {

// The offer sent to the client and the payment in recruitHero both use HERO_PRICE, so the price
// shown is the price charged.
constexpr int HERO_MISSION = 162005, HERO_CARD = Card::XU_SHENG, HERO_PRICE = 60;
constexpr int HERO_STAY_SECONDS = 3 * 3600;

// Returns 1 or 0, as the client reads it.
int toFlag(bool isTrue) {
    return isTrue ? 1 : 0;
}

// Derives the time from the saved moment "heroLeaves", which finishMission sets and recruitHero
// removes. The offer, the purchase and the data sent on entering all use this result, so they
// agree on whether the hero is still there.
int heroSecondsLeft(const Server& server, Player& player) {
    return secondsUntil(server, player.own("campaign")["heroLeaves"].toInt(), HERO_STAY_SECONDS);
}

// Tells the client about the hero, if he still waits for the player.
void offerHero(const Server& server, Player& player) {
    if (const int secondsLeft = heroSecondsLeft(server, player); secondsLeft > 0)
        player.push(MapCmd::RECRUIT_OFFER,
                    {{"cid", HERO_CARD}, {"gold", HERO_PRICE}, {"ctime", secondsLeft}});
}

void recruitHero(const Server& server, Player& player) {
    // The check comes before the payment, so a request that arrives too late costs no gold.
    refuseIf(heroSecondsLeft(server, player) == 0, "徐盛将军已经离开了");
    player.pay("gold", HERO_PRICE);
    // Removing the entry ends the offer, so the hero can't be bought twice within one stay.
    player.own("campaign").remove("heroLeaves");
    player.addCard(HERO_CARD, 1);
}

// A chapter counts as open when its first mission is open. The required level is compared
// separately, in openChapter.
Value listChapters(Player& player) {
    Value chapters = Value::array();
    for (const auto& [id, missions] : DataManager::chapterMap)
        chapters.append({{"map_id", id}, {"open", toFlag(isMissionOpen(player, *missions.front()))}});
    return {{"worldMapListArray", chapters}};
}

// Neighbouring chapters are found by id, one lower and one higher, so chapter ids must be
// consecutive. The chapter itself must exist, which openChapter checks first.
Value describeChapter(Player& player, int id) {
    // Returns the chapter, or 0 if it does not exist.
    const auto chapterOr0 = [](int chapter) {
        return DataManager::chapterMap.contains(chapter) ? chapter : 0;
    };
    // The last chapter has no successor. The level is then 0, and no data is looked up for a
    // missing chapter.
    const int level = chapterOr0(id + 1) ? DataManager::getWorldMapByID(id + 1)->open_level : 0;
    return Value::object(
        {{"map_id", id},
         {"pre_map_id", chapterOr0(id - 1)},
         {"next_map_id", chapterOr0(id + 1)},
         {"map_name", DataManager::getWorldMapByID(id)->name},
         {"next_map_condition",
          {{"open_hero_id", DataManager::getChapterByID(id).back()->id}, {"open_level", level}}},
         {"star_num", player.number("star_num")}});
}

Value openChapter(const Server& server, Player& player, int id) {
    // This has to be the first check, because the following lines use the chapter's data and its
    // first mission.
    refuseIf(!DataManager::chapterMap.contains(id), "没有这一章");
    if (const int level = DataManager::getWorldMapByID(id)->open_level; player.number("level") < level)
        refuse("本章" + std::to_string(level) + "级后开放");
    refuseIf(!isMissionOpen(player, *DataManager::getChapterByID(id).front()), "请先通关上一章");
    Value missions = Value::array();
    for (const auto& mission : DataManager::getChapterByID(id)) {
        const int openFlag = toFlag(isMissionOpen(player, *mission)),
                  beatenFlag = toFlag(hasWonMission(player, mission->id));
        // Each mission has a single difficulty, which repeats the flags of the mission itself.
        const Value difficulty = {{"is_open", openFlag}, {"is_beat", beatenFlag}};
        missions.append({{"id", mission->id},
                         {"open", openFlag},
                         {"is_beat", beatenFlag},
                         {"type_army", Value::array({difficulty})}});
    }
    return successReply({{"mapData", describeChapter(player, id)},
                         {"armyInfo", missions},
                         {"coldmop", sweepState(server, player)}});
}

Value openMission(Server& server, Player& player, int id) {
    const auto mission = missionById(id);
    // Must precede the use of *mission below, which is null for an unknown id.
    refuseIf(!mission, "没有这个关卡");
    return Value::object(
        {{"awardList", Value::array({Value::object({{"flag", toFlag(hasWonMission(player, id))},
                                                    {"received", receivedRewards(player, id)}})})},
         {"fightReport",
          Value::array({Value::object({{"recent", recentVictories(server, player, *mission)}})})}});
}

// Records a victory and gives its rewards. Pushes the result of the battle. After the first victory in the
// hero's mission, offers the hero.
void finishMission(const Server& server, Player& player, int mission, bool hasWon) {
    // Clears the mark from startMission after a defeat as well as a victory. If it stayed,
    // returnStaminaOfLostBattle would later refund a battle that was properly finished.
    player.own("campaign").remove("isFighting");
    // Evaluated before recordVictory, because hasWonMission has to describe the time before this
    // victory.
    const bool meetsHero = hasWon && mission == HERO_MISSION && !hasWonMission(player, mission);
    player.push(game::BattleFinishCmd::FIGHT_NPC_FINISH,
                hasWon ? recordVictory(player, mission) : Value::object({{"win_flag", 0}}));
    if (meetsHero) {
        // The hero leaves 3 * 3600 = 10800 seconds from now. This is saved before offerHero runs,
        // because offerHero reads it back.
        player.own("campaign").set("heroLeaves", secondsNow(server) + HERO_STAY_SECONDS);
        offerHero(server, player);
    }
}

Value startMission(Server& server, Player& player, int id) {
    const auto mission = missionById(id);
    refuseIf(!mission || !isMissionOpen(player, *mission), "关卡尚未开启");
    Battle::refuseUnlessReady(player);
    // Stamina is paid only after all checks have passed. The mark is set after the payment, so a
    // refund can't return stamina that was never paid.
    payStamina(player, game::StaminaRules::PER_FIGHT);
    player.own("campaign").set("isFighting", true);
    BattlePlan plan{.key = "BTMAP",
                    .attackers = {fighterOf(player)},
                    .defenders = {enemyOf(*mission)},
                    .scene = Value(mission->res).toInt(),
                    .onDecided =
                        [&server, id, playerId = player.id](const BattleOutcome& outcome) {
                            // Side 1 is the attackers, and the player is the only attacker here,
                            // so any other winner means he has not won.
                            if (outcome.winner != 1)
                                return;
                            // The callback keeps the player's id instead of a reference, and looks
                            // him up when the battle is decided.
                            const Ref<Player> victor = server.players.byId(playerId);
                            saveVictory(*victor, id, outcome.key);
                            recordGuideVictory(*victor, id);
                        },
                    .giveReward = [&server, id](Player& fighter,
                                                bool hasWon) { finishMission(server, fighter, id, hasWon); }};
    // The guide gets the finished plan and has to see it before the next line moves it into the
    // battle.
    prepareGuideBattle(player, id, plan);
    Battle::start(server, std::move(plan));
    return successReply();
}

// Battles are not saved. If the server ended during a mission, the player has lost the battle, but gets his
// stamina back.
void returnStaminaOfLostBattle(Player& player) {
    // If the player comes back while his battle still runs, the mark stays, because finishMission
    // will clear it.
    if (Battle::of(player) || !player.own("campaign").has("isFighting"))
        return;
    // Without removing the mark, the player would get the stamina again each time he enters.
    player.own("campaign").remove("isFighting");
    player.add("order", game::StaminaRules::PER_FIGHT);
}

}  // namespace

void campaign(Server& server) {
    server.on.onEnter([&server](Player& player) {
        // "isFighting" is part of the player's saved data, so a mark left by an earlier run of the
        // server is found here.
        returnStaminaOfLostBattle(player);
        player.userData().set("buy_map_hero", {{"ctime", heroSecondsLeft(server, player)}});
    });
    server.on(MapCmd::OPEN_WORLD_MAP, listChapters);
    // The last argument names the request field whose value the handler receives as `id`.
    server.on(MapCmd::OPEN_MAP, openChapter, "map_id");
    server.on(MapCmd::OPEN_AWARD_LIST, openMission, "hero_order_id");
    server.on(MapCmd::FIGHT_NPC, startMission, "hero_order_id");
    server.on(MapCmd::RECRUIT, recruitHero);
}

}  // namespace localserver
