// The game's static tables, and what lasts for the whole run.
//
//     const Ref<CardData> card = DataManager::getCardByID(31);      // never null
//     for (const auto& [id, chapter] : DataManager::worldMap) ...   // in the order of the ids
//
// Records of a table are shared: read them, and change only copies. A getter that finds nothing logs it and
// returns nothing, unless it says otherwise.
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
    using Text = std::string_view;

    // What lasts for the whole run.
    static const engine::Ref<UserData> userData;
    static const engine::Ref<SettingData> settingData;
    /// What the last login was asked with, so that a reconnection can ask the same.
    static engine::Value account;
    /// Rooms are shared by several players, as the chosen server says.
    static int isMultiuser;
    /// The connection was lost in a battle, which the next login takes up again.
    static int reConectFight_flag;
    static int hasPassward;
    /// What loading bars tell.
    static std::vector<std::string> tipMap;
    /// The same for the first battles: on the first map, and on the second.
    static std::vector<std::string> newerTips[2];
    /// 0xRRGGBB for the names of cards and items, by level or quality.
    static constexpr int CARD_COLOR[] = {0xFFFFFF, 0xFFFFFF, 0x8AFF00, 0x00C6FF,
                                         0xFF00D2, 0xFFA800, 0xFF0000};

    /// Reads all tables from the data files, which `file` finds by name, and then the local settings. Needs
    /// to know the player, and takes the catalogue of purchases only where no server sends one.
    static void initialize(const std::function<engine::XmlDocument(Text name)>& file);
    /// A data file as it came with the game: initialize(DataManager::shipped).
    static engine::XmlDocument shipped(Text name);
    static void analysisTipXML(Document document);
    /// Empty as long as there are none.
    static std::string randomTip();

    /// What the player chose on this device, from the store "setting".
    static void getSettingData();
    /// Changes an option, by the key of its store, for now and for the next run.
    static void changeSetting(Text key, const engine::Value& value);

    // Cards.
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

    /// Card 1 for an id that no card has.
    static engine::Ref<CardData> getCardByID(int id, bool isClone = false);
    /// Always a copy. An unknown skill is named by its id.
    static engine::Ref<SkillData> getSkillByID(Text id);
    static engine::Ref<SkillData> getSkillByID(int id);
    /// Always a copy, with a count of rounds of its own.
    static engine::Ref<BuffData> getBuffByID(int id);
    static engine::Ref<ActiveSkillData> getActiveSkillDataByID(int id);
    static engine::Ref<CareerData> getProfessionDataById(int id);
    static engine::Ref<CardEvoGropressData> getCardEvoGropressByID(int id);
    static engine::Ref<LevelData> getLevelDataByID(int level);
    static engine::Ref<AddImageLabelData> getAddImageLabelDataByID(Text type);
    /// The card of a slot, or 0.
    static int getSlotByID(int id);
    /// The beginning of a web address, or nothing.
    static std::string getLinkByName(Text name);

    // Items and crafting.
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

    /// Item 1111001 for an id that no item has.
    static engine::Ref<ItemData> getItemByID(int id, bool isClone = false);
    static engine::Ref<ComposeData> getComposeByID(int id);
    static engine::Ref<CombineCardCost> getCombineaCard(int id);
    static engine::Ref<DecomposeData> getDecomposeByID(int id);
    /// Always a copy.
    static engine::Ref<CardMeltData> getCardMeltByID(int id);
    static engine::Ref<MeltingCardData> getMeltingCardById(int id);
    static engine::Ref<RoleExpandBagData> getExpandBagByNum(int num);
    /// The price of strengthening equipment of a slot and quality to a level, or 0.
    static int getItemStrengthByID(int itemType, int quality, int level);
    /// The price of breaking through, or 0.
    static int getItemThroughByID(int quality);
    /// The value of a piece at a level, or nothing beyond its last.
    static std::string getItemStrengthDescIncrease(int id, int level);
    /// The stats that a piece raises, such as "1,3".
    static std::string getItemStrengthDesc(int id);

    // Campaign, dungeons and tower.
    static Table<WorldMapData> worldMap;
    static Table<NpcInfoData> npcInfoMap;
    /// The stages of each chapter, in order.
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

    /// Always copies, for the server's state to be written into.
    static engine::Ref<WorldMapData> getWorldMapByID(int id);
    static engine::Ref<HangData> getHangByID(int id);
    static engine::Ref<CopyData> getCopyByID(int id);
    static engine::Ref<TowerShopData> getTowerShopItemByID(int id);
    static engine::Ref<TearPackageData> getTearPackageItemByID(int id);

    static engine::Ref<NpcInfoData> getNpcInfoByID(int id);
    static std::vector<engine::Ref<NpcInfoData>> getChapterByID(int id);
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
    /// The price for a sweep of so many seconds.
    static engine::Ref<WipeTimeData> getWipeGoldNumByTime(int time);

    // Economy, tasks and events.
    static Table<VipData> vipInfoMap;
    static Table<VipAwardData> vipAwardMap;
    static Table<VipAwardData> vipCardMap;
    static Table<BaseAwardData> firstPayRewardMap;
    /// What can be bought; the channel replaces it with the server's catalogue.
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
    /// The kinds of fish, as the aquarium heard of them.
    static Table<engine::Record> allBaseFishMap;
    static Table<ShareData, std::string> shareMap;
    static Table<TradeExpData> tradeExp;

    static engine::Ref<VipData> getVipById(int level);
    static engine::Ref<VipAwardData> getVipAwardById(int level);
    static engine::Ref<VipAwardData> getVipRewardById(int level);
    static engine::Ref<VipAwardData> getVipCardById(int level);
    static engine::Ref<PayData> getPayDataById(Text id);
    static engine::Ref<BuyOrderData> getBuyOrderById(int time);
    static engine::Ref<ActivityData> getActivityDataByID(int id);
    static engine::Ref<AchievementData> getAchievementDataByID(int id);
    static engine::Ref<TaskData> getTaskByID(int id, bool isClone = false);
    static engine::Ref<ProvisionVO> getTaskInfo(int id);
    static engine::Ref<PassFunsTaskData> getPassFunsTaskDataById(Text id);
    static engine::Ref<ReputationLevelExpData> getReputationDataByLevel(int level);
    static engine::Ref<MailTypeData> getMail(int id);
    static engine::Ref<MineNumData> getMine(int id);
    static engine::Ref<FishOffsetData> getFishOffsetByID(int id);
    static engine::Ref<engine::Record> getBaseFishByID(int id);
    static engine::Ref<ShareData> getShareDataById(Text id);
    static engine::Ref<TradeExpData> getTradeExpByID(int id);

    // One for each data file. Each builds its tables anew.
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
