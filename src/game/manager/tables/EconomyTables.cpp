// Reads the tables of money, tasks and activities, and those of smaller features such as letters, guild
// techs, mines and fish.
#include "game/manager/tables/Rows.h"
#include "game/records/common/AchievementData.h"
#include "game/records/common/ActivityData.h"
#include "game/records/common/BaseAwardData.h"
#include "game/records/common/BuyOrderData.h"
#include "game/records/common/MailTypeData.h"
#include "game/records/common/MineNumData.h"
#include "game/records/common/PayData.h"
#include "game/records/common/ReputationLevelExpData.h"
#include "game/records/common/TaskData.h"
#include "game/records/common/VipAwardData.h"
#include "game/records/common/VipData.h"
#include "game/records/corps/CorpsTechsData.h"
#include "game/records/fish/FishOffsetData.h"
#include "game/records/passFuns/PassFunsTaskData.h"
#include "game/records/provision/ProvisionVO.h"
#include "game/records/share/ShareData.h"
#include "game/records/trade/TradeExpData.h"

namespace game {

// Fills tables about payment, rewards, tasks and guild features from XML documents and looks up
// their rows by number or text. Most loaders are a single tableOf call that also renames columns
// to the fields of the record. VIP rewards and guild techs need helpers, since their values are
// spread over numbered columns or packed into one text. The loaders replace what was there before,
// and they have to run before the getters that use their tables. Apart from getTaskByID with
// isClone set, the getters return shared records, which callers should treat as read-only.
DataManager::Table<VipData> DataManager::vipInfoMap;
void DataManager::analysisVipXML(Document document) {
    vipInfoMap = tableOf<VipData>(document, "VipInfo/Intensify", "vip_level");
}

Ref<VipData> DataManager::getVipById(int level) {
    return find(vipInfoMap, level, "vip.xml 不存在的VIP等级：");
}

namespace {

// Reads the rewards of VIP levels, with at most `maxRewards` for each level.
DataManager::Table<VipAwardData> readVipRewards(const XmlDocument& document, std::string_view path,
                                                int maxRewards) {
    // The result is built in a local table and returned, so a caller replaces its old table in one
    // assignment.
    DataManager::Table<VipAwardData> rewards;
    for (const XmlElement& row : document.root().all(path)) {
        const Ref<VipAwardData> levelRewards = make<VipAwardData>();
        levelRewards->vip_level = row.integer("vip_level");
        // Slot i is read from three columns: for i = 2 these are itemType2, item2 and itemNum2.
        for (int i = 1; i <= maxRewards; ++i) {
            const Ref<BaseAwardData> reward = make<BaseAwardData>();
            row.fill(*reward, numbered("itemType", i), "type");
            row.fill(*reward, numbered("item", i), "id");
            row.fill(*reward, numbered("itemNum", i), "num");
            // A slot whose item ID is 0 is treated as unused. The remaining rewards move up, so
            // with item1 = 0 and item2 = 7, item 7 is at index 0. Positions in item_Arr are
            // therefore not slot numbers.
            if (reward->id != 0)
                levelRewards->item_Arr.push_back(reward);
        }
        // A level whose slots are all unused is still added, with an empty list, so a lookup can
        // tell it from an unknown level.
        addRow(rewards, row, levelRewards->vip_level, levelRewards);
    }
    return rewards;
}

}  // namespace

DataManager::Table<VipAwardData> DataManager::vipAwardMap;
DataManager::Table<VipAwardData> DataManager::vipCardMap;
// Both tables come from the same document but from different sections. A level has up to 4 rewards
// in the first and up to 2 in the second.
void DataManager::analysisVipAwardXML(Document document) {
    vipAwardMap = readVipRewards(document, "vipReward/vipReward", 4);
    vipCardMap = readVipRewards(document, "vipCard/vipCard", 2);
}

Ref<VipAwardData> DataManager::getVipCardById(int level) {
    return find(vipCardMap, level, "vip.xml 不存在的VIP ID：");
}

Ref<VipAwardData> DataManager::getVipAwardById(int level) {
    return find(vipAwardMap, level, "vipReward.xml 不存在的VIP ID：");
}

// Reads the same table as getVipAwardById and differs only in the message it passes along for an
// unknown level.
Ref<VipAwardData> DataManager::getVipRewardById(int level) {
    return find(vipAwardMap, level, "vip.xml 不存在的VIP ID：");
}

DataManager::Table<BaseAwardData> DataManager::firstPayRewardMap;
// These rows are keyed by their position, not by a column.
void DataManager::analysisFirstPayReward(Document document) {
    firstPayRewardMap.clear();
    // The size is taken before the new entry is inserted, so the keys run 0, 1, 2 in document
    // order. This works only because the map is cleared first and nothing is removed from it in
    // between.
    for (const XmlElement& row : document.root().all("firstPayReward"))
        firstPayRewardMap[static_cast<int>(firstPayRewardMap.size())] = recordOf<BaseAwardData>(row);
}

DataManager::Table<PayData> DataManager::payMap;
void DataManager::analysisPayXML(Document document) {
    payMap = tableOf<PayData>(document, "pay", "id", {{"desc", "pay_desc"}, {"isDisplay", "pay_isDisplay"}});
    // Offers that are not to be displayed are removed right after loading, so everything that goes
    // through payMap sees only visible ones. Looking up a hidden offer is the same as looking up
    // an unknown ID.
    std::erase_if(payMap, [](const auto& entry) { return entry.second->pay_isDisplay <= 0; });
}

// Accepts the ID as text although the table is keyed by int. The number is clamped to the range of
// int before the lookup, so an overlong ID cannot wrap around and hit another row.
Ref<PayData> DataManager::getPayDataById(std::string_view id) {
    return find(payMap, engine::clampToInt(engine::leadingInteger(id)), "不存在的充值信息  ID：");
}

DataManager::Table<BuyOrderData> DataManager::buyOrderMap;
// The key is the time column, which is a count of purchases rather than a time of day, as the
// message in getBuyOrderById shows.
void DataManager::analysisBuyOrder(Document document) {
    buyOrderMap = tableOf<BuyOrderData>(document, "buyOrder", "time");
}

Ref<BuyOrderData> DataManager::getBuyOrderById(int time) {
    return find(buyOrderMap, time, "不存在的购买精力次数：");
}

DataManager::Table<ActivityData> DataManager::activityMap;
void DataManager::analysisActivityXML(Document document) {
    // Renaming concerns only the fields: the key is still read from the column id, while its value
    // is stored in activity_id.
    activityMap = tableOf<ActivityData>(document, "activity", "id",
                                        {{"id", "activity_id"},
                                         {"name", "activity_name"},
                                         {"res", "activity_res"},
                                         {"panel", "activity_panel"}});
}

Ref<ActivityData> DataManager::getActivityDataByID(int id) {
    return find(activityMap, id, "不存在的活动 ID：");
}

DataManager::Table<AchievementData> DataManager::achievementMap;
// Rows are keyed by ach_type_id, so getAchievementDataByID expects that type ID.
void DataManager::analysisAchievement(Document document) {
    achievementMap = tableOf<AchievementData>(document, "achievement", "ach_type_id");
}

Ref<AchievementData> DataManager::getAchievementDataByID(int id) {
    return find(achievementMap, id, "不存在的成就 ID：");
}

DataManager::Table<TaskData> DataManager::taskMap;
void DataManager::analysisTaskXML(Document document) {
    taskMap = tableOf<TaskData>(document, "MainTask", "task_id", {{"goto", "task_goto"}});
}

// With isClone the caller gets its own copy, which it can change freely. Without it, the result is
// the record in taskMap, and changes to it reach all other users of the task.
Ref<TaskData> DataManager::getTaskByID(int id, bool isClone) {
    const Ref<TaskData> task = find(taskMap, id, "不存在的任务：");
    return isClone ? copyOf(task) : task;
}

DataManager::Table<ProvisionVO> DataManager::taskList;
void DataManager::analysisTaskList(Document document) {
    // The column names differ from the field names here: ptask_id goes to id, target to task and
    // quick_goto to dest. A new column in the XML needs an entry in this list if its field has
    // another name.
    taskList = tableOf<ProvisionVO>(document, "ptask", "ptask_id",
                                    {{"ptask_id", "id"}, {"target", "task"}, {"quick_goto", "dest"}});
}

Ref<ProvisionVO> DataManager::getTaskInfo(int id) {
    return find(taskList, id, "不存在的id:");
}

DataManager::Table<PassFunsTaskData> DataManager::passFunsTaskMap;
void DataManager::analysisPassFunsTaskXML(Document document) {
    passFunsTaskMap = tableOf<PassFunsTaskData>(document, "PassFunsTask", "task_id",
                                                {{"task_id", "id"}, {"renwuxiangxi", "xiangxi"}});
}

// Converts the text ID in the same way as getPayDataById, because this table also has int keys.
Ref<PassFunsTaskData> DataManager::getPassFunsTaskDataById(std::string_view id) {
    return find(passFunsTaskMap, engine::clampToInt(engine::leadingInteger(id)), "不存在的闯关任务：");
}

DataManager::Table<ReputationLevelExpData> DataManager::collectionReputationMap;
void DataManager::analysisCollectionReputation(Document document) {
    collectionReputationMap = tableOf<ReputationLevelExpData>(document, "HeroLevelExp", "level");
}

Ref<ReputationLevelExpData> DataManager::getReputationDataByLevel(int level) {
    return find(collectionReputationMap, level, "不存在的等级：");
}

DataManager::Table<MailTypeData> DataManager::mailMap;
void DataManager::analtsisMail(Document document) {
    mailMap = tableOf<MailTypeData>(document, "mail", "id");
}

Ref<MailTypeData> DataManager::getMail(int id) {
    return find(mailMap, id, "不存在的邮件类型");
}

DataManager::Table<MineNumData> DataManager::mineMap;
void DataManager::analtsisMine(Document document) {
    mineMap = tableOf<MineNumData>(document, "mineVip", "vip_level");
}

// The parameter is a VIP level, since mineMap is keyed by vip_level.
Ref<MineNumData> DataManager::getMine(int id) {
    return find(mineMap, id, "不存在的开采VIP次数");
}

namespace {

// Reads groups of numbers, such as "5000,10000|8,10".
std::vector<std::vector<std::string>> readGroups(const XmlElement& row, std::string_view attribute) {
    // Splits at '|' first and at ',' second, so the example gives two groups, {"5000", "10000"}
    // and {"8", "10"}. The numbers stay text, and converting them is left to the user of the
    // record.
    std::vector<std::vector<std::string>> groups;
    for (const std::string& group : row.list(attribute, '|'))
        groups.push_back(split(group, ','));
    return groups;
}

}  // namespace

DataManager::Table<CorpsTechsData> DataManager::corpsTechsMap;
DataManager::Table<CorpsTechsData> DataManager::corpsTechsNameMap;
// Loads two tables of the same record type from one document. tableOf creates the tech records,
// and a second pass adds the columns that contain groups of numbers.
void DataManager::analysisCorpsTechsXML(Document document) {
    corpsTechsMap = tableOf<CorpsTechsData>(document, "corpsTechs/corpsTechs", "id");
    for (const XmlElement& row : document.root().all("corpsTechs/corpsTechs")) {
        // Depends on the tableOf call above: each row must already have a record under its id,
        // because the subscript would otherwise insert an empty reference that is then
        // dereferenced.
        CorpsTechsData& level = *corpsTechsMap[row.integer("id")];
        // Each list is assigned as a whole, so a repeated id replaces the earlier groups and no
        // clearing is needed.
        level.quartermaster = readGroups(row, "quartermaster");
        level.emblem = readGroups(row, "emblem");
        level.attack = readGroups(row, "attack");
        level.defense = readGroups(row, "defense");
        level.silver = readGroups(row, "silver");
        level.experience = readGroups(row, "experience");
        level.guild = readGroups(row, "guild");
        level.welfare = readGroups(row, "welfare");
    }
    // These records come from the second section and get only their plain columns. The group lists
    // are filled for corpsTechsMap alone.
    corpsTechsNameMap = tableOf<CorpsTechsData>(document, "corpsTechsId/corpsTechsId", "id");
}

DataManager::Table<FishOffsetData> DataManager::allFishOffsetMap;
DataManager::Table<engine::Record> DataManager::allBaseFishMap;
void DataManager::analyFishOffsetXML(Document document) {
    allFishOffsetMap = tableOf<FishOffsetData>(document, "fishOffset", "id");
}

Ref<engine::Record> DataManager::getBaseFishByID(int id) {
    return find(allBaseFishMap, id, "不存在的鱼仔id:");
}

Ref<FishOffsetData> DataManager::getFishOffsetByID(int id) {
    return find(allFishOffsetMap, id, "不存在的鱼仔偏移");
}

DataManager::Table<ShareData, std::string> DataManager::shareMap;
// Share entries are keyed by text, so getShareDataById can pass its ID on without converting it to
// a number.
void DataManager::analysisShareXML(Document document) {
    shareMap = textTableOf<ShareData>(document, "share", "id");
}

Ref<ShareData> DataManager::getShareDataById(std::string_view id) {
    return find(shareMap, id, "不存在的分享数据：");
}

DataManager::Table<TradeExpData> DataManager::tradeExp;
void DataManager::analysisTradeExpXML(Document document) {
    tradeExp = tableOf<TradeExpData>(document, "tradeexp", "id");
}

Ref<TradeExpData> DataManager::getTradeExpByID(int id) {
    return find(tradeExp, id, "不存在的委派ID:");
}

}  // namespace game
