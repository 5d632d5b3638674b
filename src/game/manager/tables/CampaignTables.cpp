// Reads the tables of the campaign, the dungeons, the tower and the underground city, and those of card packs
// and limited goods.
#include "game/manager/tables/Rows.h"

namespace game {

DataManager::Table<WorldMapData> DataManager::worldMap;
void DataManager::analysisWorldMapXML(Document document) {
    worldMap = tableOf<WorldMapData>(document, "worldMap", "id");
}

DataManager::Table<NpcInfoData> DataManager::npcInfoMap;
std::map<int, std::vector<Ref<NpcInfoData>>, std::less<>> DataManager::chapterMap;
void DataManager::analysisNpcInfo(Document document) {
    npcInfoMap = tableOf<NpcInfoData>(document, "npcInfo", "id");
    for (const XmlElement& row : document.root().all("npcInfo")) {
        NpcInfoData& mission = *npcInfoMap[row.integer("id")];
        mission.infoArr.clear();
        mission.typeLevelArr.clear();
        mission.troops.clear();
        for (const std::string& card : row.list("troops", ','))
            mission.troops.push_back(Value(card).toInt());
        for (int i = 1; i <= 3; ++i) {
            mission.infoArr.emplace_back(row.text(numbered("info", i)));
            mission.typeLevelArr.push_back(row.integer(numbered("tepylevel_", i)));
        }
    }
    chapterMap.clear();
    for (const auto& [id, mission] : npcInfoMap)
        chapterMap[mission->map_id].push_back(mission);
}

namespace {

void addAward(std::vector<Ref<BaseNpcAwardData>>& awards, std::string_view type, int id, int num) {
    awards.push_back(make<BaseNpcAwardData>());
    awards.back()->type = type;
    awards.back()->id = id;
    awards.back()->num = num;
}

// Returns the rewards of a mission for this number of stars: cards, then money, then items.
std::vector<Ref<BaseNpcAwardData>> awardsOf(const XmlElement& row, int stars) {
    const std::string prefix = numbered("lv", stars) + "_";
    const auto number = [&](const char* name, int i) { return row.integer(numbered(prefix + name, i)); };
    std::vector<Ref<BaseNpcAwardData>> awards;
    for (int i = 1; i <= 3; ++i)
        if (number("card", i) != 0 && number("cardnum", i) != 0)
            addAward(awards, "card", number("card", i), number("cardnum", i));
    for (int i = 1; i <= 3; ++i)
        if (number("resourcenum", i) != 0)
            addAward(awards, row.text(numbered(prefix + "resource", i)), 0, number("resourcenum", i));
    for (int i = 1; i <= 5; ++i)
        if (number("item", i) != 0 && number("itemnum", i) != 0)
            addAward(awards, "item", number("item", i), number("itemnum", i));
    return awards;
}

}  // namespace

DataManager::Table<NpcAwardData> DataManager::npcAwardMap;
void DataManager::analysisNpcAwardMapXML(Document document) {
    npcAwardMap.clear();
    for (const XmlElement& row : document.root().all("NpcAward")) {
        const Ref<NpcAwardData> missionRewards = make<NpcAwardData>();
        missionRewards->id = row.integer("npc_id");
        for (int stars = 1; stars <= 3; ++stars)
            missionRewards->AwardArr.push_back(awardsOf(row, stars));
        npcAwardMap[missionRewards->id] = missionRewards;
    }
}

namespace {

// Reads one line of a story, such as "1118|刘备|汉室倾颓……": the picture and the name of the speaker, and what he
// says.
Ref<StoryContentData> readTalk(std::vector<std::string> parts) {
    parts.resize(3);
    const Ref<StoryContentData> talk = make<StoryContentData>();
    talk->res = Value(parts[0]).toInt();
    talk->name = parts[1];
    talk->content = parts[2];
    return talk;
}

}  // namespace

DataManager::Table<StoryInfoData> DataManager::storyMap;
void DataManager::analysisStoryInfo(Document document) {
    constexpr int MAX_TALKS = 100;
    storyMap = tableOf<StoryInfoData>(document, "storyInfo", "id");
    for (const XmlElement& row : document.root().all("storyInfo")) {
        StoryInfoData& story = *storyMap[row.integer("id")];
        story.talks.clear();
        const int count = row.integer("infoCount");
        for (int i = 1; i <= count && count <= MAX_TALKS; ++i)
            story.talks.push_back(readTalk(row.list(numbered("info", i), '|')));
    }
}

DataManager::Table<StoryOpData> DataManager::storyOpMap;
void DataManager::analysisStoryOp(Document document) {
    storyOpMap = tableOf<StoryOpData>(document, "storyop", "map_id");
}

DataManager::Table<BattleStoryData> DataManager::battleStroyMap;
void DataManager::analysisBattleStoryXML(Document document) {
    battleStroyMap.clear();
    for (const XmlElement& row : document.root().all("map")) {
        const Ref<BattleStoryData> story = recordOf<BattleStoryData>(row);
        for (const XmlElement& talk : row.all("story"))
            story->talks.push_back(recordOf<BattleTalkData>(talk));
        battleStroyMap[story->id] = story;
    }
}

DataManager::Table<WipeTimeData> DataManager::wipeGoldNum;
void DataManager::analysisWipeGoldNumReward(Document document) {
    wipeGoldNum = tableOf<WipeTimeData>(document, "coldTimeGold", "id",
                                        {{"timelow", "timeLow"}, {"timeup", "timeUp"}, {"gold", "goldNum"}});
}

DataManager::Table<HangData> DataManager::hangMap;
void DataManager::analysisHangXML(Document document) {
    hangMap.clear();
    for (const XmlElement& row : document.root().all("hang")) {
        const Ref<HangData> area = recordOf<HangData>(row, {{"open_level", "openLv"}});
        for (int i = 1; i <= 3; ++i) {
            const Ref<ItemPointVO> location = make<ItemPointVO>();
            row.fill(*location, numbered("pid", i), "item_id");
            for (const char* field : {"name", "res", "desc", "time", "intro", "exp", "silver"})
                row.fill(*location, numbered(field, i), field);
            row.fill(*location, "reward", "reward");
            area->item_Arr.push_back(location);
        }
        hangMap[area->id] = area;
    }
}

DataManager::Table<CopyData> DataManager::copyMap;
DataManager::Table<CopyData> DataManager::treasureMap;
DataManager::Table<LuckyDrawOddsVO> DataManager::luckyDrawOddsMap;
void DataManager::analysisCopyXML(Document document) {
    copyMap = tableOf<CopyData>(document, "Copy/copy", "id", {{"reward", "rewards", ','}});
    treasureMap = tableOf<CopyData>(document, "Treasure/treasure", "id");
    luckyDrawOddsMap = tableOf<LuckyDrawOddsVO>(document, "LuckyDraw/reward", "id", {{"pos", "randPos"}});
}

DataManager::Table<CopyRewardData> DataManager::copyRewardMap;
void DataManager::analysisCopyReward(Document document) {
    copyRewardMap = tableOf<CopyRewardData>(document, "reward", "id", {{"rewards", "rewards", ','}});
}

DataManager::Table<TowerMainEnemyData> DataManager::towerMainEnemyMap;
void DataManager::analysisTowerMainEnemyXML(Document document) {
    towerMainEnemyMap = tableOf<TowerMainEnemyData>(document, "enemy", "enemy_id",
                                                    {{"enemy_id", "enemy_guoup_id"},
                                                     {"card1", "enemy_first_id"},
                                                     {"card2", "enemy_second_id"},
                                                     {"card3", "enemy_third_id"}});
}

DataManager::Table<TowerRewardData> DataManager::towerRewardMap;
void DataManager::analysisTowerXml(Document document) {
    towerRewardMap = tableOf<TowerRewardData>(document, "reward", "id");
    // The first two texts are amounts. An amount that is not a number is shown as 0.
    for (const auto& [id, reward] : towerRewardMap)
        for (std::string* amount : {&reward->firstTxt, &reward->secondTxt})
            *amount = std::to_string(engine::truncateToInt64(engine::wholeTextAsReal(*amount)));
}

DataManager::Table<TowerResetGoldData> DataManager::towerResetGoldMap;
void DataManager::analtsisTowerResetGold(Document document) {
    towerResetGoldMap = tableOf<TowerResetGoldData>(document, "Tower", "floor_id");
}

DataManager::Table<TowerShopData> DataManager::towerShopItemMap;
void DataManager::analysisTowerShopItemXML(Document document) {
    towerShopItemMap = tableOf<TowerShopData>(document, "equip", "item_id");
}

DataManager::Table<TearPackageData> DataManager::tearPackageMap;
void DataManager::analysisTearPackageItemXML(Document document) {
    tearPackageMap = tableOf<TearPackageData>(document, "item", "package_id");
}

DataManager::Table<ReStoreData> DataManager::reStoreMap;
void DataManager::analysisReStoreData(Document document) {
    reStoreMap = tableOf<ReStoreData>(document, "reStore", "id");
}

DataManager::Table<DownCityTenAwardData> DataManager::downCityTenAward;
void DataManager::analysisDownCityTenAwardXML(Document document) {
    downCityTenAward = tableOf<DownCityTenAwardData>(document, "downCity", "id", {{"reward", "award", ','}});
}

}  // namespace game
