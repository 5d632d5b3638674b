// The achievements. Most of them have three grades, which the player reaches one after the other. The last
// grade brings a title.
#include <algorithm>

#include "game/manager/DataManager.h"
#include "game/net/cmd/AchievementCmd.h"
#include "game/records/achievement/AchieveInfoVO.h"
#include "game/records/common/AchievementData.h"
#include "localserver/Server.h"
#include "localserver/people/People.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Gifts.h"

namespace localserver {

using game::AchievementCmd;
using Info = game::AchieveInfoVO;

namespace {

// The `ach_quality` of the first grade, the item that most grades bring, and two qualities of cards and
// equipment.
constexpr int FIRST_GRADE = 901, STONE = 1111058, PURPLE = 4, ORANGE = 5;
constexpr const char* CLASSES[] = {"成长", "卡牌", "征战", "竞技", "装备", "社交"};

struct Achievement {
    int id;
    /// The number that each grade requires. If there is only one number, its grade brings the title.
    std::vector<int> steps;
    // Returns how far a player has come.
    Measure reached;
};

const std::vector<Achievement>& all() {
    static const std::vector<Achievement> ACHIEVEMENTS{
        {1, {20, 40, 60}, levelOf},
        {2, {100000, 1000000, 10000000}, timesOf(Deed::EarnedSilver)},
        {3, {7, 30, 100}, timesOf(Deed::SignedIn)},
        {4, {50, 200, 1000}, timesOf(Deed::GotCard)},
        {5, {1}, timesOf(Deed::GotCard, ORANGE)},
        {6, {5, 30, 100}, timesOf(Deed::UpgradedCard)},
        {7, {1, 5, 20}, timesOf(Deed::AwakenedCard)},
        {8, {1}, timesOf(Deed::WonStage, 162021, 162021)},
        {9, {1}, timesOf(Deed::WonDungeon, 170002)},
        {10, {1}, timesOf(Deed::ClimbedTower, 10)},
        {11, {3, 30, 100}, timesOf(Deed::WonEncounter)},
        {12, {3, 30, 100}, timesOf(Deed::WonLadder)},
        {13, {1, 10, 30}, timesOf(Deed::TookRevenge)},
        {14, {10, 50, 200}, timesOf(Deed::StrengthenedItem)},
        {15, {1}, timesOf(Deed::WoreItem, PURPLE)},
        {16, {3, 10, 30}, [](Player& player) { return friendList(player).size(); }},
        {17, {3, 30, 100}, timesOf(Deed::DonatedToGuild)},
        {18, {5, 50, 200}, timesOf(Deed::GaveStamina)},
    };
    return ACHIEVEMENTS;
}

/// Returns for how many grades of the achievement the player has claimed the reward.
int paidGrades(Player& player, const Achievement& achievement) {
    return player.own("achievements")[std::to_string(achievement.id)].toInt();
}

Ref<Info> stateOf(Player& player, const Achievement& achievement) {
    const int last = static_cast<int>(achievement.steps.size()) - 1;
    const int paid = paidGrades(player, achievement), step = std::min(paid, last);
    const auto row = game::DataManager::getAchievementDataByID(achievement.id);
    const auto info = make<Info>();
    info->ach_id = info->ach_type_id = achievement.id;
    info->ach_type_name = row->ach_type_name;
    info->ach_class_id = row->ach_class_id;
    info->ach_class_name = CLASSES[row->ach_class_id - 1];
    info->ach_quality = step == last ? Info::GOLD : FIRST_GRADE + step;
    info->ach_st_data = achievement.steps[static_cast<std::size_t>(step)];
    info->ach_my_data = std::min(achievement.reached(player), info->ach_st_data);
    info->ach_exp = 200 * (step + 1);
    info->ach_silver = 5000 * (step + 1);
    info->ach_gold = step == last ? 50 : 0;
    const Value stones = Value::object({{"award_type", 3}, {"award_id", STONE}, {"award_num", step + 1}});
    const Value badges = Value::object({{"award_type", 4}, {"award_id", 0}, {"award_num", 5 * (step + 1)}});
    info->award_list = Value::array({step == last ? badges : stones});
    info->award_flag = paid > last                             ? Info::REWARDED
                       : info->ach_my_data < info->ach_st_data ? Info::UNDER_WAY
                                                               : Info::REACHED;
    return info;
}

Value list(Player& player) {
    Value infos = Value::array();
    for (const Achievement& achievement : all())
        infos.append(stateOf(player, achievement));
    return infos;
}

Value claim(Player& player, const Value& request) {
    const auto found = std::ranges::find(all(), request["ach_id"].toInt(), &Achievement::id);
    if (found == all().end())
        return result(0, "没有这个成就");
    const auto info = stateOf(player, *found);
    if (info->award_flag == Info::REWARDED || info->ach_quality != request["ach_qua"].toInt())
        return result(0, "奖励已经领取");
    if (info->award_flag != Info::REACHED)
        return result(0, "成就尚未达成");
    player.own("achievements").set(std::to_string(found->id), paidGrades(player, *found) + 1);
    give(player, "E", info->ach_exp);
    give(player, "S", info->ach_silver);
    give(player, "G", info->ach_gold);
    give(player, game::rewardsOf(info->award_list,
                                 {"award_type", "award_id", "award_num", {{"3", "item"}, {"4", "M"}}}));
    return result(1);
}

}  // namespace

void achievements(Server& server) {
    server.on(AchievementCmd::DEST, AchievementCmd::GET_ACHIEVE_INFO, list);
    server.on(AchievementCmd::DEST, AchievementCmd::GET_ACHIEVE_REWARD, claim);
}

}  // namespace localserver
