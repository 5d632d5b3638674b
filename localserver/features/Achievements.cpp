// The achievements. Most of them have three grades, which the player reaches one after the other. The others
// have only the highest grade.
#include <algorithm>

#include "engine/text/Characters.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/AchievementCmd.h"
#include "game/net/cmd/ChatCmd.h"
#include "game/records/achievement/AchieveInfoVO.h"
#include "game/records/chat/ChatContentData.h"
#include "game/records/common/AchievementData.h"
#include "localserver/Server.h"
#include "localserver/people/ChatMessages.h"
#include "localserver/people/PersonSet.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Qualities.h"
#include "localserver/player/Rewards.h"

namespace localserver {

using game::AchievementCmd;
using Info = game::AchieveInfoVO;

namespace {

// The `ach_quality` of the first grade.
constexpr int FIRST_GRADE_QUALITY = 901;
// Indexed by `ach_class_id` - 1, so the order must match the class ids, which run from 1 to 6.
constexpr const char* CLASS_NAMES[] = {"成长", "卡牌", "征战", "竞技", "装备", "社交"};

// One row of the table. The saved data refers to it by `id` and stores only a number of claimed
// grades, so changing an id or removing a grade changes what players appear to have claimed.
struct Achievement {
    int id;
    /// The number that each grade requires. A single number belongs to the highest grade.
    std::vector<int> targets;
    // Returns the player's progress. The numbers in `targets` are compared with it.
    ProgressFunction progress;
};

// The table is built at the first call and then shared. claimAchievement() compares an iterator
// with end() from a second call, which works only because both calls return the same vector. Each
// id here also needs a row in DataManager, from which describeAchievement() takes the name and the
// class.
const std::vector<Achievement>& allAchievements() {
    static const std::vector<Achievement> ACHIEVEMENTS{
        {1, {20, 40, 60}, levelOf},
        {2, {100000, 1000000, 10000000}, timesDoneFunction(Deed::EarnedSilver)},
        {3, {7, 30, 100}, timesDoneFunction(Deed::SignedIn)},
        {4, {50, 200, 1000}, timesDoneFunction(Deed::GotCard)},
        {5, {1}, timesDoneFunction(Deed::GotCard, ORANGE_QUALITY)},
        {6, {5, 30, 100}, timesDoneFunction(Deed::UpgradedCard)},
        {7, {1, 5, 20}, timesDoneFunction(Deed::AwakenedCard)},
        {8, {1}, timesDoneFunction(Deed::WonMission, 162021, 162021)},
        {9, {1}, timesDoneFunction(Deed::WonDungeon, 170002)},
        {10, {1}, timesDoneFunction(Deed::ClimbedTower, 10)},
        {11, {3, 30, 100}, timesDoneFunction(Deed::WonEncounter)},
        {12, {3, 30, 100}, timesDoneFunction(Deed::WonLadder)},
        {13, {1, 10, 30}, timesDoneFunction(Deed::TookRevenge)},
        {14, {10, 50, 200}, timesDoneFunction(Deed::StrengthenedItem)},
        {15, {1}, timesDoneFunction(Deed::PutOnItem, PURPLE_QUALITY)},
        {16, {3, 10, 30}, [](Player& player) { return friendList(player).size(); }},
        {17, {3, 30, 100}, timesDoneFunction(Deed::DonatedToGuild)},
        {18, {5, 50, 200}, timesDoneFunction(Deed::GaveStamina)},
    };
    return ACHIEVEMENTS;
}

/// Returns for how many grades of the achievement the player has claimed the reward.
int claimedGradeCount(Player& player, const Achievement& achievement) {
    return player.own("achievements")[std::to_string(achievement.id)].toInt();
}

// Describes the grade that the player can claim next, or the last one if he has claimed all. With
// targets 20, 40, 60 and one claimed grade, it shows quality 902, target 40, 400 experience and
// 10000 silver. An achievement with a single target has gold quality from the start, but pays the
// amounts of a first grade, plus 50 gold and 5 medals.
Ref<Info> describeAchievement(Player& player, const Achievement& achievement) {
    const int lastGrade = static_cast<int>(achievement.targets.size()) - 1;
    // After the last claim, `claimed` equals the number of targets. The minimum keeps `grade` a
    // valid index.
    const int claimed = claimedGradeCount(player, achievement), grade = std::min(claimed, lastGrade);
    const auto row = game::DataManager::getAchievementDataByID(achievement.id);
    const auto info = make<Info>();
    info->ach_id = info->ach_type_id = achievement.id;
    info->ach_type_name = row->ach_type_name;
    info->ach_class_id = row->ach_class_id;
    info->ach_class_name = CLASS_NAMES[row->ach_class_id - 1];
    info->ach_quality = grade == lastGrade ? Info::GOLD_QUALITY : FIRST_GRADE_QUALITY + grade;
    info->ach_st_data = achievement.targets[static_cast<std::size_t>(grade)];
    // Capped at the target, so a player of level 47 shows 40 of 40. The comparison for
    // `award_flag` still works, because reaching the target gives equality.
    info->ach_my_data = std::min(achievement.progress(player), info->ach_st_data);
    info->ach_exp = 200 * (grade + 1);
    info->ach_silver = 5000 * (grade + 1);
    info->ach_gold = grade == lastGrade ? 50 : 0;
    const Value stones = {{"award_type", 3}, {"award_id", Item::STONE_2}, {"award_num", grade + 1}};
    const Value medals = {{"award_type", 4}, {"award_id", 0}, {"award_num", 5 * (grade + 1)}};
    info->award_list = Value::array({grade == lastGrade ? medals : stones});
    // The claimed grades are checked first: after the last claim the progress is still at the
    // target, and the reward would otherwise seem to be available again.
    info->award_flag = claimed > lastGrade                     ? Info::REWARDED
                       : info->ach_my_data < info->ach_st_data ? Info::UNDER_WAY
                                                               : Info::REACHED;
    return info;
}

Value listAchievements(Player& player) {
    Value infos = Value::array();
    for (const Achievement& achievement : allAchievements())
        infos.append(describeAchievement(player, achievement));
    return infos;
}

// Tells all players who has a new title.
void announceTitle(Server& server, const Player& player, const std::string& title) {
    // The text contains markup, so the player's name is escaped to keep characters in it from
    // being read as markup too.
    const std::string text =
        "恭喜" + escaped(player.name()) + "获得称号<font color='#FFD200'>【" + title + "】</font>！";
    server.pushToAll(game::ChatCmd::PUSH_TALKING,
                     makeChatMessage(game::ChatChannel::SYSTEM, player.id, player.name(), text));
}

// Pays for the current grade only. `ach_qua` says which grade the client means, so a repeated
// request can't claim the next one by accident: after the first grade is claimed, 901 is below the
// current 902 and is refused.
void claimAchievement(Server& server, Player& player, const Value& request) {
    const auto found = std::ranges::find(allAchievements(), request["ach_id"].toInt(), &Achievement::id);
    refuseIf(found == allAchievements().end(), "没有这个成就");
    const auto info = describeAchievement(player, *found);
    const int requestedQuality = request["ach_qua"].toInt();
    refuseIf(info->award_flag == Info::REWARDED || requestedQuality < info->ach_quality, "奖励已经领取");
    refuseIf(info->award_flag != Info::REACHED || requestedQuality > info->ach_quality, "成就尚未达成");
    // `info` was made before this count rises, so the rewards below still belong to the grade
    // being claimed. All refusals come earlier, so a refused request changes nothing.
    player.own("achievements").set(std::to_string(found->id), claimedGradeCount(player, *found) + 1);
    addReward(player, "E", info->ach_exp);
    addReward(player, "S", info->ach_silver);
    addReward(player, "G", info->ach_gold);
    // Translates the numeric award types of describeAchievement(): 3 stands for an item and 4 for
    // medals. A new type there needs an entry here.
    addRewards(player, game::rewardsOf(info->award_list,
                                       {"award_type", "award_id", "award_num", {{"3", "item"}, {"4", "M"}}}));
    // Only the highest grade brings a title. An achievement with one grade announces it at its
    // only claim.
    if (info->ach_quality == Info::GOLD_QUALITY)
        announceTitle(server, player, game::DataManager::getAchievementDataByID(found->id)->ach_title);
}

}  // namespace

void achievements(Server& server) {
    server.on(AchievementCmd::GET_ACHIEVE_INFO, listAchievements);
    server.on(AchievementCmd::GET_ACHIEVE_REWARD, claimAchievement);
}

}  // namespace localserver
