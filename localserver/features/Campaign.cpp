// The campaign: its chapters, its missions and their battles. After one mission, the player can recruit a
// hero.
#include "game/manager/DataManager.h"
#include "game/net/cmd/BattleFinishCmd.h"
#include "game/net/cmd/MapCmd.h"
#include "game/records/common/WorldMapData.h"
#include "game/records/map/CampaignRules.h"
#include "localserver/Calendar.h"
#include "localserver/battle/Battle.h"
#include "localserver/campaign/Strategies.h"
#include "localserver/campaign/Tutorial.h"

namespace localserver {

using Cmd = game::MapCmd;
using game::DataManager;

namespace {

constexpr int HERO_STAGE = 162005, HERO = 1811, HERO_PRICE = 60;
constexpr int HERO_WAITS = 3 * 3600;

// Returns 1 or 0, as the client reads it.
int flag(bool isSo) {
    return isSo ? 1 : 0;
}

int heroTime(const Server& server, Player& player) {
    return std::max(0, player.own("campaign")["heroLeaves"].toInt() - secondsNow(server));
}

// Tells the client about the hero, if he still waits for the player.
void offerHero(const Server& server, Player& player) {
    if (const int left = heroTime(server, player); left > 0)
        player.push(Cmd::PUSH_DEST, Cmd::RECRUIT_OFFER,
                    Value::object({{"cid", HERO}, {"gold", HERO_PRICE}, {"ctime", left}}));
}

Value recruit(const Server& server, Player& player) {
    if (heroTime(server, player) == 0)
        return result(0, "徐盛将军已经离开了");
    if (!player.spend("gold", HERO_PRICE))
        return result(0, tooLittle("gold"));
    player.own("campaign").remove("heroLeaves");
    player.addCard(HERO, 1);
    return result(1);
}

Value listChapters(Player& player) {
    Value chapters = Value::array();
    for (const auto& [id, stages] : DataManager::chapterMap)
        chapters.append(Value::object({{"map_id", id}, {"open", flag(isOpen(player, *stages.front()))}}));
    return Value::object({{"worldMapListArray", chapters}});
}

Value describeChapter(Player& player, int id) {
    // Returns the chapter, or 0 if it does not exist.
    const auto known = [](int chapter) { return DataManager::chapterMap.contains(chapter) ? chapter : 0; };
    const int level = known(id + 1) ? DataManager::getWorldMapByID(id + 1)->open_level : 0;
    return Value::object(
        {{"map_id", id},
         {"pre_map_id", known(id - 1)},
         {"next_map_id", known(id + 1)},
         {"map_name", DataManager::getWorldMapByID(id)->name},
         {"next_map_condition", Value::object({{"open_hero_id", DataManager::getChapterByID(id).back()->id},
                                               {"open_level", level}})},
         {"star_num", player.number("star_num")}});
}

Value openChapter(const Server& server, Player& player, int id) {
    if (!DataManager::chapterMap.contains(id))
        return refused("没有这一章");
    if (const int level = DataManager::getWorldMapByID(id)->open_level; player.number("level") < level)
        return refused("本章" + std::to_string(level) + "级后开放");
    if (!isOpen(player, *DataManager::getChapterByID(id).front()))
        return refused("请先通关上一章");
    Value stages = Value::array();
    for (const auto& stage : DataManager::getChapterByID(id)) {
        const int open = flag(isOpen(player, *stage)), beaten = flag(isBeaten(player, stage->id));
        const Value difficulty = Value::object({{"is_open", open}, {"is_beat", beaten}});
        stages.append(Value::object({{"id", stage->id},
                                     {"open", open},
                                     {"is_beat", beaten},
                                     {"type_army", Value::array({difficulty})}}));
    }
    return done({{"mapData", describeChapter(player, id)},
                 {"armyInfo", stages},
                 {"coldmop", sweepState(server, player)}});
}

Value openStage(Server& server, Player& player, int id) {
    const auto stage = stageOf(id);
    if (!stage)
        return refused("没有这个关卡");
    return Value::object(
        {{"awardList", Value::array({Value::object({{"flag", flag(isBeaten(player, id))}})})},
         {"fightReport",
          Value::array({Value::object({{"recent", recentVictories(server, player, *stage)}})})}});
}

// Pushes the result of a battle, with the rewards for a victory. After the first victory in the hero's
// mission, offers the hero.
void reward(const Server& server, Player& player, int stage, bool won) {
    const bool meetsHero = won && stage == HERO_STAGE && !isBeaten(player, stage);
    player.push(game::BattleFinishCmd::DEST, game::BattleFinishCmd::FIGHT_NPC_FINISH,
                won ? winStage(player, stage) : Value::object({{"win_flag", 0}}));
    if (meetsHero) {
        player.own("campaign").set("heroLeaves", secondsNow(server) + HERO_WAITS);
        offerHero(server, player);
    }
}

Value fight(Server& server, Player& player, int id) {
    const auto stage = stageOf(id);
    if (!stage || !isOpen(player, *stage))
        return refused("关卡尚未开启");
    if (const Value refusal = Battle::refusalFor(player); !refusal.isNone())
        return refusal;
    if (const Value refusal = payStamina(player, game::Stamina::A_FIGHT); !refusal.isNone())
        return Value::object({{"actionResult", refusal}});
    BattlePlan plan{.key = "BTMAP",
                    .attackers = {fighterOf(player)},
                    .defenders = {enemyOf(*stage)},
                    .scene = Value(stage->res).toInt(),
                    .decided =
                        [&server, id, who = player.id](const BattleOutcome& outcome) {
                            if (outcome.winner != 1)
                                return;
                            const Ref<Player> victor = server.players.byId(who);
                            rememberVictory(*victor, id, outcome.key);
                            passLesson(*victor, id);
                        },
                    .reward = [&server, id](Player& who, bool won) { reward(server, who, id, won); }};
    arrangeLesson(player, id, plan);
    Battle::start(server, std::move(plan));
    return done();
}

}  // namespace

void campaign(Server& server) {
    server.on.enter([&server](Player& player) {
        player.user().set("buy_map_hero", Value::object({{"ctime", heroTime(server, player)}}));
    });
    server.on(Cmd::DEST, Cmd::OPEN_WORLD_MAP, listChapters);
    server.on(Cmd::DEST, Cmd::OPEN_MAP, [&](Player& player, const Value& request) {
        return openChapter(server, player, request["map_id"].toInt());
    });
    server.on(Cmd::DEST, Cmd::OPEN_AWARD_LIST, [&](Player& player, const Value& request) {
        return openStage(server, player, request["hero_order_id"].toInt());
    });
    server.on(Cmd::DEST, Cmd::FIGHT_NPC, [&](Player& player, const Value& request) {
        return fight(server, player, request["hero_order_id"].toInt());
    });
    server.on(Cmd::RECRUIT_DEST, Cmd::RECRUIT, [&](Player& player) { return recruit(server, player); });
}

}  // namespace localserver
