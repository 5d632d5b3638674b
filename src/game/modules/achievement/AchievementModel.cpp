/*
 * Turns the server's flat list of achievements into classes for the window, and claims rewards. A
 * reply to "openAchievement" replaces the contents of `classes` and raises
 * "openAchievementResult". A claim is stored by type and quality before its request goes out, so
 * that the reply can be matched to the rewards to show. The list is then requested again, so the
 * new state of the achievement comes from the server and is not set here.
 */
#include "game/modules/achievement/AchievementModel.h"

#include <algorithm>

#include "game/controls/items/Rewards.h"
#include "game/net/cmd/AchievementCmd.h"

namespace game::achievement {

namespace {

const RewardFormat LISTED_REWARD_FORMAT{
    "award_type", "award_id", "award_num", {{"2", "card"}, {"3", "item"}, {"4", "H"}}};
// The number of unknown achievements at the end of each class. The screen shows each with a question mark, so
// that there always seems to be more to achieve.
constexpr int UNKNOWN_PER_CLASS = 3;

using Achievements = std::vector<Ref<AchieveInfoVO>>;

// The classes keep the order in which they first occur, and so do the achievements in each class.
// For example, achievements of the classes 2, 1, 2 give class 2 with two achievements and class 1
// with one; with the unknown ones added, they have five and four rows. An empty list gives no
// classes.
std::vector<Ref<AchieveClassInfoVO>> groupByClass(const Achievements& achievements) {
    std::vector<Ref<AchieveClassInfoVO>> classes;
    for (const auto& achievement : achievements) {
        auto found = std::ranges::find(classes, achievement->ach_class_id,
                                       [](const auto& known) { return known->ach_class_id; });
        if (found == classes.end()) {
            // Inserting can move the vector's storage, so `found` must take the returned iterator
            // before it is used again.
            found = classes.insert(found, make<AchieveClassInfoVO>());
            (*found)->ach_class_id = achievement->ach_class_id;
            (*found)->ach_class_name = achievement->ach_class_name;
        }
        (*found)->ach_class_data.push_back(achievement);
        // One reached achievement is enough to mark the class; later ones in another state do not
        // clear the mark.
        if (achievement->award_flag == AchieveInfoVO::REACHED)
            (*found)->ach_class_status = 1;
    }
    for (const auto& achievementClass : classes)
        for (int count = 0; count < UNKNOWN_PER_CLASS; ++count)
            achievementClass->ach_class_data.push_back(make<AchieveInfoVO>());
    return classes;
}

}  // namespace

std::vector<Ref<BaseAwardData>> rewardsOf(const AchieveInfoVO& achievement) {
    std::vector<Ref<BaseAwardData>> rewards;
    // The fixed rewards come first, without those that are zero. Experience 100, silver 0 and gold
    // 5 give "E" 100 and "G" 5, followed by the listed rewards.
    for (const auto& [code, amount] :
         {std::pair("E", achievement.ach_exp), {"S", achievement.ach_silver}, {"G", achievement.ach_gold}}) {
        if (amount == 0)
            continue;
        rewards.push_back(make<BaseAwardData>());
        rewards.back()->type = code;
        rewards.back()->num = amount;
    }
    std::ranges::copy(game::rewardsOf(achievement.award_list, LISTED_REWARD_FORMAT),
                      std::back_inserter(rewards));
    return rewards;
}

void AchievementModel::initialize() {
    classes->setKey("ach_class_id");
    addService("openAchievement", AchievementCmd::GET_ACHIEVE_INFO, &AchievementModel::onOpen,
               {.result = ResultAt::None, .bringsList = true});
    addRequest("getAwardAchievement", AchievementCmd::GET_ACHIEVE_REWARD, &AchievementModel::onReward,
               {.dropsRepeats = true, .reloadService = "openAchievement"});
}

void AchievementModel::claim(Ref<AchieveInfoVO> achievement) {
    requestedAchievements[{achievement->ach_type_id, achievement->ach_quality}] = achievement;
    request("getAwardAchievement",
            {{"ach_id", achievement->ach_type_id}, {"ach_qua", achievement->ach_quality}});
}

void AchievementModel::onOpen(const Reply& reply) {
    // Without a value, the classes already loaded stay as they are and no event is raised.
    if (reply.value.isNone())
        return;
    classes->replaceAll(groupByClass(reply.value.records<AchieveInfoVO>()));
    dispatch("openAchievementResult");
}

void AchievementModel::onReward(const Reply& reply) {
    // For a key that was never claimed, operator[] adds a null entry, hence the check below.
    const auto& achievement =
        requestedAchievements[{reply.request["ach_id"].toInt(), reply.request["ach_qua"].toInt()}];
    if (achievement)
        showRewards(rewardsOf(*achievement));
    request("openAchievement");
}

}  // namespace game::achievement
