#include "game/manager/DataManager.h"

#include "engine/core/Conversions.h"
#include "engine/core/Log.h"
#include "engine/io/Store.h"
#include "game/base/Hooks.h"
#include "game/manager/DataRecords.h"

namespace game {

using engine::Ref;
using engine::Value;

const Ref<UserData> DataManager::userData = engine::make<UserData>();
const Ref<SettingData> DataManager::settingData = engine::make<SettingData>();
Value DataManager::account;
int DataManager::isMultiuser = 0;
int DataManager::reConectFight_flag = 0;
int DataManager::hasPassward = 0;

namespace {

constexpr int FALLBACK_CARD = 1, FALLBACK_ITEM = 1111001;

std::string toText(int key) {
    return std::to_string(key);
}

std::string toText(std::string_view key) {
    return std::string(key);
}

// Returns the entry with this key. If there is none, or the entry is empty, logs `message` and returns an
// empty value.
template <class T, class StoredKey, class Key>
T find(const std::map<StoredKey, T, std::less<>>& table, const Key& key, std::string_view message,
       bool logsKey = true) {
    if (const auto found = table.find(key); found != table.end() && found->second != T())
        return found->second;
    engine::log(std::string(message) + (logsKey ? toText(key) : ""));
    return T();
}

template <class T>
Ref<T> copyOf(const Ref<T>& record) {
    return record ? record->clone() : nullptr;
}

// Returns the record with this id, or the one with `fallbackId`, or an empty record. So a screen always has
// something to draw.
template <class T>
Ref<T> findOrFallback(const DataManager::Table<T>& table, int id, int fallbackId, bool isClone,
                      std::string_view message) {
    Ref<T> record = find(table, id, message);
    if (!record)
        if (const auto found = table.find(fallbackId); found != table.end())
            record = found->second;
    if (!record)
        return engine::make<T>();
    return isClone ? record->clone() : record;
}

// How a setting is saved in the store.
struct SavedSetting {
    std::string_view key;
    std::string_view field;
    Value defaultValue;
    // Whether the setting belongs to one character on one server.
    bool isPersonal = false;
};

const SavedSetting SAVED_SETTINGS[] = {
    {"isShowBattleGrid", "isShowBattleGrid", true},
    {"isShowTearEffect", "isShowTearEffect", true},
    {"isMusic", "isMusic", 1},
    {"isEffect", "isEffect", 1},
    {"isBatchPush", "isBatch", false},
    {"isBindingMicroBlog", "isBindingMicroBlog", 0},
    {"isBindingMicroBlogTencent", "isBindingMicroBlogTencent", 0},
    {"isAssistant", "isAssistant", false},
    {"isShowBlood", "isShowBlood", true},
    {"isShake", "isShake", true},
    {"sortCard1", "sortCard1", 0, true},
    {"sortCard2", "sortCard2", 0, true},
    {"sortCard3", "sortCard3", 0, true},
    {"sortCardStr1", "sortCardStr1", "", true},
    {"sortCardStr2", "sortCardStr2", "", true},
    {"sortCardStr3", "sortCardStr3", "", true},
};

}  // namespace

void DataManager::getSettingData() {
    const engine::Store& store = engine::Store::named("setting");
    const bool isSameCharacter =
        store.get("nickName", "") == userData->playerName && store["serverId"].toInt() == hooks().serverId();
    for (const SavedSetting& setting : SAVED_SETTINGS) {
        const Value stored = store[setting.key];
        const bool isValid =
            stored.kind() == setting.defaultValue.kind() && (isSameCharacter || !setting.isPersonal);
        settingData->set(setting.field, isValid ? stored : setting.defaultValue);
    }
}

void DataManager::changeSetting(std::string_view key, const Value& value) {
    engine::Store& store = engine::Store::named("setting");
    store.set(key, value);
    for (const SavedSetting& setting : SAVED_SETTINGS) {
        if (setting.key != key)
            continue;
        settingData->set(setting.field, value);
        // Save the value in the type of the field. getSettingData() ignores values of another type.
        store.set(key, settingData->get(setting.field));
        if (setting.isPersonal) {
            store.set("nickName", userData->playerName);
            store.set("serverId", hooks().serverId());
        }
    }
    store.flush();
}

// Cards, skills, player levels, pictures and web addresses

Ref<CardData> DataManager::getCardByID(int id, bool isClone) {
    return findOrFallback(cardMap, id, FALLBACK_CARD, isClone, "card.xml 不存在的卡牌ID：");
}

Ref<SkillData> DataManager::getSkillByID(std::string_view id) {
    if (const Ref<SkillData> skill = find(skillMap, id, "skill.xml 不存在的技能ID："))
        return skill->clone();
    Ref<SkillData> unknown = engine::make<SkillData>();
    unknown->id = unknown->name = id;
    return unknown;
}

Ref<SkillData> DataManager::getSkillByID(int id) {
    return getSkillByID(toText(id));
}

Ref<BuffData> DataManager::getBuffByID(int id) {
    return copyOf(find(buffMap, id, "buff.xml 不存在的状态ID："));
}

Ref<ActiveSkillData> DataManager::getActiveSkillDataByID(int id) {
    return find(activeSkillMap, id, "active_skill.xml 不存在的主动技能 ID:");
}

Ref<CareerData> DataManager::getProfessionDataById(int id) {
    return find(careerMap, id, "不存在的职业或种族：");
}

Ref<CardEvoGropressData> DataManager::getCardEvoGropressByID(int id) {
    return find(cardEvoGropressMap, id, "不存在的卡牌", false);
}

Ref<LevelData> DataManager::getLevelDataByID(int level) {
    return find(levelConfig, level, "levelConfig.xml 不存在的数据.");
}

Ref<AddImageLabelData> DataManager::getAddImageLabelDataByID(std::string_view type) {
    // The login screen creates texts before the tables have been loaded.
    return addImageLabelMap.empty() ? nullptr
                                    : find(addImageLabelMap, type, "不存在的addImageLabelXML type：");
}

int DataManager::getSlotByID(int id) {
    return find(slotMap, id, "不存在的兑换卡牌", false);
}

std::string DataManager::getLinkByName(std::string_view name) {
    return find(linkMap, name, "不存在的超链接:");
}

// Items and crafting

Ref<ItemData> DataManager::getItemByID(int id, bool isClone) {
    return findOrFallback(itemMap, id, FALLBACK_ITEM, isClone, "不存在的道具ID:");
}

Ref<ComposeData> DataManager::getComposeByID(int id) {
    return find(composeMap, id, "不存在的卡牌种类");
}

Ref<CombineCardCost> DataManager::getCombineaCard(int id) {
    return find(combineCardCostMap, id, "不存在的卡牌品质");
}

Ref<DecomposeData> DataManager::getDecomposeByID(int id) {
    return find(decomposeMap, id, "不存在的卡牌种类");
}

Ref<CardMeltData> DataManager::getCardMeltByID(int id) {
    return copyOf(find(cardMeltMap, id, "不存在的熔炼卡牌ID："));
}

Ref<MeltingCardData> DataManager::getMeltingCardById(int id) {
    return find(meltingCardMap, id, "不存在的此卡牌材料：");
}

Ref<RoleExpandBagData> DataManager::getExpandBagByNum(int num) {
    return find(expandBagMap, num, "expandBag.xml 不存在的背包数量 ID：");
}

int DataManager::getItemStrengthByID(int itemType, int quality, int level) {
    const std::string key = toText(itemType) + "_" + toText(quality) + "_" + toText(level);
    const Ref<ItemStrength> price = find(itemStrengthAll, key, "不存在的强化等级:");
    return price ? price->money : 0;
}

int DataManager::getItemThroughByID(int quality) {
    return find(itemThroughAll, quality, "不存在的突破等级:");
}

std::string DataManager::getItemStrengthDescIncrease(int id, int level) {
    const Ref<StrengthenDesc> piece = find(itemStrengthDesc, id, "不存在的id:");
    const bool hasValue = piece && level >= 0 && level < static_cast<int>(piece->strengthPropety.size());
    return hasValue ? piece->strengthPropety[static_cast<std::size_t>(level)] : "";
}

std::string DataManager::getItemStrengthDesc(int id) {
    std::string joined;
    if (const Ref<StrengthenDesc> piece = find(itemStrengthDesc, id, "不存在的id:"))
        for (const std::string& kind : piece->equipPropety)
            joined += (joined.empty() ? "" : ",") + kind;
    return joined;
}

// Campaign, dungeons, tower, card packs and limited goods

Ref<WorldMapData> DataManager::getWorldMapByID(int id) {
    return copyOf(find(worldMap, id, "不存在的世界地图ID："));
}

Ref<NpcAwardData> DataManager::getNpcAwardMapByID(int id) {
    return copyOf(find(npcAwardMap, id, "不存在的推图NPC奖励ID："));
}

Ref<HangData> DataManager::getHangByID(int id) {
    return copyOf(find(hangMap, id, "不存在的挂机地图ID："));
}

Ref<CopyData> DataManager::getCopyByID(int id) {
    return copyOf(find(copyMap, id, "不存在的副本ID："));
}

Ref<TowerShopData> DataManager::getTowerShopItemByID(int id) {
    return copyOf(find(towerShopItemMap, id, "不存在的通天塔商店物品"));
}

Ref<TearPackageData> DataManager::getTearPackageItemByID(int id) {
    return copyOf(find(tearPackageMap, id, "不存在的撕包物品"));
}

Ref<NpcInfoData> DataManager::getNpcInfoByID(int id) {
    return find(npcInfoMap, id, "不存在NPC信息");
}

std::vector<Ref<NpcInfoData>> DataManager::getChapterByID(int id) {
    return find(chapterMap, id, "不存在章信息");
}

Ref<StoryInfoData> DataManager::getStoryInfoByID(int id) {
    return find(storyMap, id, "不存在剧情对话 ID：");
}

Ref<StoryOpData> DataManager::getStoryOpByID(int id) {
    return find(storyOpMap, id, "不存在章内容 ID：");
}

Ref<LuckyDrawOddsVO> DataManager::getLuckyDrawOddsById(int id) {
    return find(luckyDrawOddsMap, id, "不存在的翻牌随机位置：");
}

Ref<CopyRewardData> DataManager::getCopyRewardByID(int id) {
    return find(copyRewardMap, id, "不存在副本奖励", false);
}

Ref<TowerMainEnemyData> DataManager::getTowerMainEnemyByID(int id) {
    return find(towerMainEnemyMap, id, "不存在的通天塔敌军");
}

Ref<TowerRewardData> DataManager::getTowerRewardDataByID(int id) {
    return find(towerRewardMap, id, "不存在奖励层数：");
}

Ref<TowerResetGoldData> DataManager::getResetFloorGold(int id) {
    return find(towerResetGoldMap, id, "不存在的通天塔层数");
}

Ref<DownCityTenAwardData> DataManager::getDownCityTenAwardById(int id) {
    return find(downCityTenAward, id, "不存在的地下王陵奖励");
}

Ref<ReStoreData> DataManager::getReStoreDataByID(int id) {
    return find(reStoreMap, id, "不存在限购商品", false);
}

Ref<ReStoreData> DataManager::getReStoreDataByItemID(int itemId) {
    for (const auto& [id, article] : reStoreMap)
        if (article->item_id == itemId)
            return article;
    engine::log("不存在限购商品");
    return nullptr;
}

Ref<WipeTimeData> DataManager::getWipeGoldNumByTime(int time) {
    for (const auto& [id, price] : wipeGoldNum)
        if (price->timeLow < time && time <= price->timeUp)
            return price;
    engine::log("不存在扫荡元宝数");
    return nullptr;
}

// Money, tasks, activities, letters, guild techs, mines and fish

Ref<VipData> DataManager::getVipById(int level) {
    return find(vipInfoMap, level, "vip.xml 不存在的VIP等级：");
}

Ref<VipAwardData> DataManager::getVipAwardById(int level) {
    return find(vipAwardMap, level, "vipReward.xml 不存在的VIP ID：");
}

Ref<VipAwardData> DataManager::getVipRewardById(int level) {
    return find(vipAwardMap, level, "vip.xml 不存在的VIP ID：");
}

Ref<VipAwardData> DataManager::getVipCardById(int level) {
    return find(vipCardMap, level, "vip.xml 不存在的VIP ID：");
}

Ref<PayData> DataManager::getPayDataById(std::string_view id) {
    return find(payMap, engine::clampToInt(engine::leadingInteger(id)), "不存在的充值信息  ID：");
}

Ref<BuyOrderData> DataManager::getBuyOrderById(int time) {
    return find(buyOrderMap, time, "不存在的购买精力次数：");
}

Ref<ActivityData> DataManager::getActivityDataByID(int id) {
    return find(activityMap, id, "不存在的活动 ID：");
}

Ref<AchievementData> DataManager::getAchievementDataByID(int id) {
    return find(achievementMap, id, "不存在的成就 ID：");
}

Ref<TaskData> DataManager::getTaskByID(int id, bool isClone) {
    const Ref<TaskData> task = find(taskMap, id, "不存在的任务：");
    return isClone ? copyOf(task) : task;
}

Ref<ProvisionVO> DataManager::getTaskInfo(int id) {
    return find(taskList, id, "不存在的id:");
}

Ref<PassFunsTaskData> DataManager::getPassFunsTaskDataById(std::string_view id) {
    return find(passFunsTaskMap, engine::clampToInt(engine::leadingInteger(id)), "不存在的闯关任务：");
}

Ref<ReputationLevelExpData> DataManager::getReputationDataByLevel(int level) {
    return find(collectionReputationMap, level, "不存在的等级：");
}

Ref<MailTypeData> DataManager::getMail(int id) {
    return find(mailMap, id, "不存在的邮件类型");
}

Ref<MineNumData> DataManager::getMine(int id) {
    return find(mineMap, id, "不存在的开采VIP次数");
}

Ref<FishOffsetData> DataManager::getFishOffsetByID(int id) {
    return find(allFishOffsetMap, id, "不存在的鱼仔偏移");
}

Ref<engine::Record> DataManager::getBaseFishByID(int id) {
    return find(allBaseFishMap, id, "不存在的鱼仔id:");
}

Ref<ShareData> DataManager::getShareDataById(std::string_view id) {
    return find(shareMap, id, "不存在的分享数据：");
}

Ref<TradeExpData> DataManager::getTradeExpByID(int id) {
    return find(tradeExp, id, "不存在的委派ID:");
}

}  // namespace game
