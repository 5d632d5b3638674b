// The game's tables, which are read when the game starts, and the data that exists from the start of the game
// to its end.
//
//     const Ref<CardData> card = DataManager::getCardByID(Card::WOODEN_OX);  // never null
//     for (const auto& [id, chapter] : DataManager::worldMap) ...   // sorted by id
//
// The records of a table are shared by the whole game, so never change them; change a copy instead. A getter
// that finds nothing logs a message and returns null, 0 or "", unless its comment says something else.
#pragma once

#include <functional>
#include <map>

#include "engine/core/Record.h"

namespace engine {
class XmlDocument;
}

namespace game {

// clang-format off
struct AchievementData; struct ActiveSkillData; struct ActivityData; struct AddImageLabelData; struct AssetConfig;
struct BaseAwardData; struct BattleStoryData; struct BuffData; struct BuyOrderData; struct CardData;
struct CardEvoGropressData; struct CardMeltData; struct CardSchoolData; struct CareerData; struct CombineCardCost;
struct ComposeData; struct CompositeData; struct CopyData; struct CopyRewardData; struct CorpsTechsData;
struct DecomposeData; struct DownCityTenAwardData; struct FishOffsetData; struct HangData; struct ItemData;
struct ItemStrength; struct LevelData; struct LuckyDrawOddsVO; struct MagicCardData; struct MailTypeData;
struct MeltingCardData; struct MidasTouchData; struct MineNumData; struct NpcAwardData; struct NpcInfoData;
struct PassFunsTaskData; struct PayData; struct ProvenanceData; struct ProvisionVO; struct ReStoreData;
struct ReputationLevelExpData; struct RoleExpandBagData; struct SettingData; struct ShareData; struct SkillData;
struct StoryInfoData; struct StoryOpData; struct StrengthenData; struct StrengthenDesc; struct StrengthenGoldData;
struct SubCareerData; struct TaskData; struct TearPackageData; struct TowerMainEnemyData; struct TowerResetGoldData;
struct TowerRewardData; struct TowerShopData; struct TradeExpData; struct UserData; struct VipAwardData;
struct VipData; struct WipeTimeData; struct WorldMapData;
// clang-format on

class DataManager {
public:
    template <class T, class Key = int>
    using Table = std::map<Key, engine::Ref<T>, std::less<>>;
    using Document = const engine::XmlDocument&;

    // Data that exists from the start of the game to its end.
    static const engine::Ref<UserData> userData;
    static const engine::Ref<SettingData> settingData;
    /// The data of the last login request. A reconnection sends the same data again.
    static engine::Value account;
    /// Not 0: on the chosen server, several players can share a room.
    static int isMultiuser;
    /// Not 0: a battle was interrupted, and must be continued after the login.
    static int reConectFight_flag;
    /// Not 0: the window for finding a room always asks for a password. Nothing in the game sets this.
    static int hasPassward;
    /// The tips on the loading screens. Battles of the first two chapters show `newerTips` instead.
    static std::vector<std::string> tipMap;
    /// The tips for battles of the first chapter (index 0) and of the second chapter (index 1).
    static std::vector<std::string> newerTips[2];
    /// The colour of each quality, as 0xRRGGBB. The index is the quality, from 1 to 6.
    static constexpr int CARD_COLOR[] = {0xFFFFFF, 0xFFFFFF, 0x8AFF00, 0x00C6FF,
                                         0xFF00D2, 0xFFA800, 0xFF0000};

    /// Reads all tables, and then the settings of this device. `file` returns the data file with a given
    /// name. Call this when the player has signed in, because some settings belong to one character. The
    /// price list for gold is only read in the debug build; otherwise the server sends it.
    static void initialize(const std::function<engine::XmlDocument(std::string_view name)>& file);
    /// Returns a data file that was installed with the game. Can be used as `file`:
    /// `initialize(DataManager::shippedTable)`.
    static engine::XmlDocument shippedTable(std::string_view name);
    static void analysisTipXML(Document document);
    /// Returns one of the loading tips, or "" if there are none.
    static std::string randomTip();

    /// Reads the settings that the player has made on this device. They are in the store "setting".
    static void getSettingData();
    /// Changes a setting and saves it. `key` is its key in the store.
    static void changeSetting(std::string_view key, const engine::Value& value);

    // Cards, skills, player levels, pictures and web addresses
    static Table<CardData> cardMap;
    static Table<SkillData, std::string> skillMap;
    static Table<ActiveSkillData> activeSkillMap;
    static Table<BuffData> buffMap;
    static Table<SubCareerData> subCareerMap;
    static Table<CareerData> careerMap;
    static Table<CardSchoolData> cardSchoolMap;
    static Table<CardEvoGropressData> cardEvoGropressMap;
    static Table<LevelData> levelConfig;
    static Table<MagicCardData> magicCardMap;
    static Table<MidasTouchData> midasTouchMap;
    static Table<ProvenanceData> provenanceMap;
    static Table<AssetConfig, std::string> battleAssetConfig;
    static Table<AddImageLabelData, std::string> addImageLabelMap;
    static std::map<int, int, std::less<>> slotMap;
    static std::map<std::string, std::string, std::less<>> atlasConfig;
    static std::map<std::string, std::string, std::less<>> linkMap;

    /// Returns card 1 if there is no card with this id.
    static engine::Ref<CardData> getCardByID(int id, bool isClone = false);
    /// Returns a copy of the skill. If there is no such skill, returns a new one with the id as its name.
    static engine::Ref<SkillData> getSkillByID(std::string_view id);
    static engine::Ref<SkillData> getSkillByID(int id);
    /// Returns a copy.
    static engine::Ref<BuffData> getBuffByID(int id);
    static engine::Ref<ActiveSkillData> getActiveSkillDataByID(int id);
    static engine::Ref<CareerData> getProfessionDataById(int id);
    static engine::Ref<CardEvoGropressData> getCardEvoGropressByID(int id);
    static engine::Ref<LevelData> getLevelDataByID(int level);
    static engine::Ref<AddImageLabelData> getAddImageLabelDataByID(std::string_view type);
    /// Not used by the game. Returns the id of the card for a slot, or 0.
    static int getSlotByID(int id);
    /// Not used by the game. Returns the beginning of a web address, or "".
    static std::string getLinkByName(std::string_view name);

    // Items and crafting
    static Table<ItemData> itemMap;
    static Table<ComposeData> composeMap;
    static Table<DecomposeData> decomposeMap;
    static Table<CombineCardCost> combineCardCostMap;
    static Table<StrengthenData> smithyMaterialMap;
    static Table<StrengthenGoldData> smithyGoldMap;
    static Table<CompositeData> smithyCompositeMap;
    static Table<CardMeltData> cardMeltMap;
    static Table<MeltingCardData> meltingCardMap;
    static Table<RoleExpandBagData> expandBagMap;
    static Table<ItemStrength, std::string> itemStrengthAll;
    static Table<StrengthenDesc> itemStrengthDesc;
    static std::map<int, int, std::less<>> itemThroughAll;

    /// Returns the cloth helmet if there is no item with this id.
    static engine::Ref<ItemData> getItemByID(int id, bool isClone = false);
    static engine::Ref<ComposeData> getComposeByID(int id);
    static engine::Ref<CombineCardCost> getCombineaCard(int id);
    static engine::Ref<DecomposeData> getDecomposeByID(int id);
    /// Returns a copy.
    static engine::Ref<CardMeltData> getCardMeltByID(int id);
    static engine::Ref<MeltingCardData> getMeltingCardById(int id);
    static engine::Ref<RoleExpandBagData> getExpandBagByNum(int num);
    /// Returns the price in silver for strengthening equipment to this level, or 0.
    static int getItemStrengthByID(int itemType, int quality, int level);
    /// Returns the price in gold for breaking through with equipment of this quality, or 0.
    static int getItemThroughByID(int quality);
    /// Returns what a piece of equipment adds at this level, such as "12,30" for two stats, or "" if the
    /// level is too high. getItemStrengthDesc() tells which stats these are.
    static std::string getItemStrengthDescIncrease(int id, int level);
    /// Returns the codes of the stats that a piece of equipment raises, such as "1,3".
    static std::string getItemStrengthDesc(int id);

    // Campaign, dungeons, tower, card packs and limited goods
    static Table<WorldMapData> worldMap;
    static Table<NpcInfoData> npcInfoMap;
    /// The missions of each chapter, sorted by id.
    static std::map<int, std::vector<engine::Ref<NpcInfoData>>, std::less<>> chapterMap;
    static Table<NpcAwardData> npcAwardMap;
    static Table<StoryInfoData> storyMap;
    static Table<StoryOpData> storyOpMap;
    static Table<BattleStoryData> battleStroyMap;
    static Table<WipeTimeData> wipeGoldNum;
    static Table<HangData> hangMap;
    static Table<CopyData> copyMap;
    static Table<CopyData> treasureMap;
    static Table<LuckyDrawOddsVO> luckyDrawOddsMap;
    static Table<CopyRewardData> copyRewardMap;
    static Table<TowerMainEnemyData> towerMainEnemyMap;
    static Table<TowerRewardData> towerRewardMap;
    static Table<TowerResetGoldData> towerResetGoldMap;
    static Table<TowerShopData> towerShopItemMap;
    static Table<TearPackageData> tearPackageMap;
    static Table<ReStoreData> reStoreMap;
    static Table<DownCityTenAwardData> downCityTenAward;

    /// These functions return copies, which the caller may change.
    static engine::Ref<WorldMapData> getWorldMapByID(int id);
    static engine::Ref<HangData> getHangByID(int id);
    static engine::Ref<CopyData> getCopyByID(int id);
    static engine::Ref<TowerShopData> getTowerShopItemByID(int id);
    static engine::Ref<TearPackageData> getTearPackageItemByID(int id);

    static engine::Ref<NpcInfoData> getNpcInfoByID(int id);
    static std::vector<engine::Ref<NpcInfoData>> getChapterByID(int id);
    /// Returns a copy.
    static engine::Ref<NpcAwardData> getNpcAwardMapByID(int id);
    static engine::Ref<StoryInfoData> getStoryInfoByID(int id);
    static engine::Ref<StoryOpData> getStoryOpByID(int id);
    static engine::Ref<LuckyDrawOddsVO> getLuckyDrawOddsById(int id);
    static engine::Ref<CopyRewardData> getCopyRewardByID(int id);
    static engine::Ref<TowerMainEnemyData> getTowerMainEnemyByID(int id);
    static engine::Ref<TowerRewardData> getTowerRewardDataByID(int id);
    static engine::Ref<TowerResetGoldData> getResetFloorGold(int id);
    static engine::Ref<DownCityTenAwardData> getDownCityTenAwardById(int id);
    static engine::Ref<ReStoreData> getReStoreDataByID(int id);
    static engine::Ref<ReStoreData> getReStoreDataByItemID(int itemId);
    /// Returns the price for finishing a sweep at once that would still take `time` seconds.
    static engine::Ref<WipeTimeData> getWipeGoldNumByTime(int time);

    // Money, tasks, activities, letters, guild techs, mines and fish
    static Table<VipData> vipInfoMap;
    static Table<VipAwardData> vipAwardMap;
    static Table<VipAwardData> vipCardMap;
    static Table<BaseAwardData> firstPayRewardMap;
    /// The offers that players can buy with real money. The list from the server replaces this table.
    static Table<PayData> payMap;
    static Table<BuyOrderData> buyOrderMap;
    static Table<ActivityData> activityMap;
    static Table<AchievementData> achievementMap;
    static Table<TaskData> taskMap;
    static Table<ProvisionVO> taskList;
    static Table<PassFunsTaskData> passFunsTaskMap;
    static Table<ReputationLevelExpData> collectionReputationMap;
    static Table<MailTypeData> mailMap;
    static Table<MineNumData> mineMap;
    static Table<CorpsTechsData> corpsTechsMap;
    static Table<CorpsTechsData> corpsTechsNameMap;
    static Table<FishOffsetData> allFishOffsetMap;
    /// The kinds of fish. The aquarium writes them into this table when the server has sent them.
    static Table<engine::Record> allBaseFishMap;
    static Table<ShareData, std::string> shareMap;
    static Table<TradeExpData> tradeExp;

    static engine::Ref<VipData> getVipById(int level);
    /// The rewards for a VIP level: getVipAwardById() and getVipRewardById() both return the items and the
    /// money, getVipCardById() returns the cards.
    static engine::Ref<VipAwardData> getVipAwardById(int level);
    static engine::Ref<VipAwardData> getVipRewardById(int level);
    static engine::Ref<VipAwardData> getVipCardById(int level);
    static engine::Ref<PayData> getPayDataById(std::string_view id);
    static engine::Ref<BuyOrderData> getBuyOrderById(int time);
    static engine::Ref<ActivityData> getActivityDataByID(int id);
    static engine::Ref<AchievementData> getAchievementDataByID(int id);
    static engine::Ref<TaskData> getTaskByID(int id, bool isClone = false);
    static engine::Ref<ProvisionVO> getTaskInfo(int id);
    static engine::Ref<PassFunsTaskData> getPassFunsTaskDataById(std::string_view id);
    static engine::Ref<ReputationLevelExpData> getReputationDataByLevel(int level);
    static engine::Ref<MailTypeData> getMail(int id);
    static engine::Ref<MineNumData> getMine(int id);
    static engine::Ref<FishOffsetData> getFishOffsetByID(int id);
    static engine::Ref<engine::Record> getBaseFishByID(int id);
    static engine::Ref<ShareData> getShareDataById(std::string_view id);
    static engine::Ref<TradeExpData> getTradeExpByID(int id);

    // Each of these functions reads one data file, and replaces the content of its tables. analysisCardXML()
    // also adds the spells to `skillMap`.
    static void analysisActiveSkillXML(Document document);
    static void analysisBuffXML(Document document);
    static void analysisSubCareer(Document document);
    static void analysisSkillXML(Document document);
    static void analysisCardXML(Document document);
    static void analysisComposeXML(Document document);
    static void analysisDecompose(Document document);
    static void analysisCopyXML(Document document);
    static void analysisHangXML(Document document);
    static void analysisItemXML(Document document);
    static void analysisSmithyXML(Document document);
    static void analysisCardMeltXML(Document document);
    static void analysisWorldMapXML(Document document);
    static void analysisTowerShopItemXML(Document document);
    static void analysisTearPackageItemXML(Document document);
    static void analysisCareer(Document document);
    static void analysisNpcAwardMapXML(Document document);
    static void analysisNpcInfo(Document document);
    static void analysisTowerMainEnemyXML(Document document);
    static void analysisTowerXml(Document document);
    static void analysisCollectionReputation(Document document);
    static void analysisTaskXML(Document document);
    static void analysisMeltingCardXML(Document document);
    static void analtsisTowerResetGold(Document document);
    static void analtsisMail(Document document);
    static void analtsisMine(Document document);
    static void analtsisBattleAssetConfig(Document document);
    static void analtsisLevelConfig(Document document);
    static void analtsisAtlasConfig(Document document);
    static void analysisCombineCardCostXML(Document document);
    static void analysisVipXML(Document document);
    static void analysisBuyOrder(Document document);
    static void analysisVipAwardXML(Document document);
    static void analysisFirstPayReward(Document document);
    static void analysisExpandBagXML(Document document);
    static void analysisActivityXML(Document document);
    static void analysisCardEvoGropressXML(Document document);
    static void analySlotXML(Document document);
    static void analysisCardSchoolXML(Document document);
    static void analysisProvenanceXML(Document document);
    static void analysisBattleStoryXML(Document document);
    static void analysisNewerTips(Document document);
    static void analysisMidasTouchXML(Document document);
    static void analysisAchievement(Document document);
    static void analysisAddImageLabel(Document document);
    static void analyFishOffsetXML(Document document);
    static void analysisCorpsTechsXML(Document document);
    static void analysisItemStrenth(Document document);
    static void analysisItemThrough(Document document);
    static void analysisItemStrengthDesc(Document document);
    static void analysisStoryInfo(Document document);
    static void analysisStoryOp(Document document);
    static void analysisTaskList(Document document);
    static void analysisLinkXML(Document document);
    static void analysisCopyReward(Document document);
    static void analysisShareXML(Document document);
    static void analysisWipeGoldNumReward(Document document);
    static void analysisPassFunsTaskXML(Document document);
    static void analysisReStoreData(Document document);
    static void analysisDownCityTenAwardXML(Document document);
    static void analysisMagicCardXML(Document document);
    static void analysisTradeExpXML(Document document);
    static void analysisPayXML(Document document);
};

}  // namespace game
