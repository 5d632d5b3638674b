// Reads the tables of money, tasks and activities, and those of smaller features such as letters, guild
// techs, mines and fish.
#include "game/manager/tables/Rows.h"

namespace game {

DataManager::Table<VipData> DataManager::vipInfoMap;
void DataManager::analysisVipXML(Document document) {
    vipInfoMap = tableOf<VipData>(document, "VipInfo/Intensify", "vip_level");
}

namespace {

// Reads the rewards of VIP levels, with at most `maxRewards` for each level.
DataManager::Table<VipAwardData> readVipRewards(const XmlDocument& document, std::string_view path,
                                                int maxRewards) {
    DataManager::Table<VipAwardData> rewards;
    for (const XmlElement& row : document.root().all(path)) {
        const Ref<VipAwardData> levelRewards = make<VipAwardData>();
        levelRewards->vip_level = row.integer("vip_level");
        for (int i = 1; i <= maxRewards; ++i) {
            const Ref<BaseAwardData> reward = make<BaseAwardData>();
            row.fill(*reward, numbered("itemType", i), "type");
            row.fill(*reward, numbered("item", i), "id");
            row.fill(*reward, numbered("itemNum", i), "num");
            if (reward->id != 0)
                levelRewards->item_Arr.push_back(reward);
        }
        rewards[levelRewards->vip_level] = levelRewards;
    }
    return rewards;
}

}  // namespace

DataManager::Table<VipAwardData> DataManager::vipAwardMap;
DataManager::Table<VipAwardData> DataManager::vipCardMap;
void DataManager::analysisVipAwardXML(Document document) {
    vipAwardMap = readVipRewards(document, "vipReward/vipReward", 4);
    vipCardMap = readVipRewards(document, "vipCard/vipCard", 2);
}

DataManager::Table<BaseAwardData> DataManager::firstPayRewardMap;
void DataManager::analysisFirstPayReward(Document document) {
    firstPayRewardMap.clear();
    for (const XmlElement& row : document.root().all("firstPayReward"))
        firstPayRewardMap[static_cast<int>(firstPayRewardMap.size())] = recordOf<BaseAwardData>(row);
}

DataManager::Table<PayData> DataManager::payMap;
void DataManager::analysisPayXML(Document document) {
    payMap = tableOf<PayData>(document, "pay", "id", {{"desc", "pay_desc"}, {"isDisplay", "pay_isDisplay"}});
    std::erase_if(payMap, [](const auto& entry) { return entry.second->pay_isDisplay <= 0; });
}

DataManager::Table<BuyOrderData> DataManager::buyOrderMap;
void DataManager::analysisBuyOrder(Document document) {
    buyOrderMap = tableOf<BuyOrderData>(document, "buyOrder", "time");
}

DataManager::Table<ActivityData> DataManager::activityMap;
void DataManager::analysisActivityXML(Document document) {
    activityMap = tableOf<ActivityData>(document, "activity", "id",
                                        {{"id", "activity_id"},
                                         {"name", "activity_name"},
                                         {"res", "activity_res"},
                                         {"panel", "activity_panel"}});
}

DataManager::Table<AchievementData> DataManager::achievementMap;
void DataManager::analysisAchievement(Document document) {
    achievementMap = tableOf<AchievementData>(document, "achievement", "ach_type_id");
}

DataManager::Table<TaskData> DataManager::taskMap;
void DataManager::analysisTaskXML(Document document) {
    taskMap = tableOf<TaskData>(document, "MainTask", "task_id", {{"goto", "task_goto"}});
}

DataManager::Table<ProvisionVO> DataManager::taskList;
void DataManager::analysisTaskList(Document document) {
    taskList = tableOf<ProvisionVO>(document, "ptask", "ptask_id",
                                    {{"ptask_id", "id"}, {"target", "task"}, {"quick_goto", "dest"}});
}

DataManager::Table<PassFunsTaskData> DataManager::passFunsTaskMap;
void DataManager::analysisPassFunsTaskXML(Document document) {
    passFunsTaskMap = tableOf<PassFunsTaskData>(document, "PassFunsTask", "task_id",
                                                {{"task_id", "id"}, {"renwuxiangxi", "xiangxi"}});
}

DataManager::Table<ReputationLevelExpData> DataManager::collectionReputationMap;
void DataManager::analysisCollectionReputation(Document document) {
    collectionReputationMap = tableOf<ReputationLevelExpData>(document, "HeroLevelExp", "level");
}

DataManager::Table<MailTypeData> DataManager::mailMap;
void DataManager::analtsisMail(Document document) {
    mailMap = tableOf<MailTypeData>(document, "mail", "id");
}

DataManager::Table<MineNumData> DataManager::mineMap;
void DataManager::analtsisMine(Document document) {
    mineMap = tableOf<MineNumData>(document, "mineVip", "vip_level");
}

namespace {

// Reads groups of numbers, such as "5000,10000|8,10".
std::vector<std::vector<std::string>> readGroups(const XmlElement& row, std::string_view attribute) {
    std::vector<std::vector<std::string>> groups;
    for (const std::string& group : row.list(attribute, '|'))
        groups.push_back(split(group, ','));
    return groups;
}

}  // namespace

DataManager::Table<CorpsTechsData> DataManager::corpsTechsMap;
DataManager::Table<CorpsTechsData> DataManager::corpsTechsNameMap;
void DataManager::analysisCorpsTechsXML(Document document) {
    corpsTechsMap = tableOf<CorpsTechsData>(document, "corpsTechs/corpsTechs", "id");
    for (const XmlElement& row : document.root().all("corpsTechs/corpsTechs")) {
        CorpsTechsData& level = *corpsTechsMap[row.integer("id")];
        level.quartermaster = readGroups(row, "quartermaster");
        level.emblem = readGroups(row, "emblem");
        level.attack = readGroups(row, "attack");
        level.defense = readGroups(row, "defense");
        level.silver = readGroups(row, "silver");
        level.experience = readGroups(row, "experience");
        level.guild = readGroups(row, "guild");
        level.welfare = readGroups(row, "welfare");
    }
    corpsTechsNameMap = tableOf<CorpsTechsData>(document, "corpsTechsId/corpsTechsId", "id");
}

DataManager::Table<FishOffsetData> DataManager::allFishOffsetMap;
DataManager::Table<engine::Record> DataManager::allBaseFishMap;
void DataManager::analyFishOffsetXML(Document document) {
    allFishOffsetMap = tableOf<FishOffsetData>(document, "fishOffset", "id");
}

DataManager::Table<ShareData, std::string> DataManager::shareMap;
void DataManager::analysisShareXML(Document document) {
    shareMap = textTableOf<ShareData>(document, "share", "id");
}

DataManager::Table<TradeExpData> DataManager::tradeExp;
void DataManager::analysisTradeExpXML(Document document) {
    tradeExp = tableOf<TradeExpData>(document, "tradeexp", "id");
}

}  // namespace game
