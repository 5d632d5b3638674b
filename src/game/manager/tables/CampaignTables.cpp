// Reads the tables of the campaign, the dungeons, the tower and the underground city, and those of card packs
// and limited goods.
#include "game/manager/tables/Rows.h"
#include "game/records/battle/StoryInfoData.h"
#include "game/records/battle/StoryOpData.h"
#include "game/records/common/BattleStoryData.h"
#include "game/records/common/HangData.h"
#include "game/records/common/NpcAwardData.h"
#include "game/records/common/NpcInfoData.h"
#include "game/records/common/ReStoreData.h"
#include "game/records/common/TearPackageData.h"
#include "game/records/common/TowerMainEnemyData.h"
#include "game/records/common/TowerResetGoldData.h"
#include "game/records/common/TowerShopData.h"
#include "game/records/common/WipeTimeData.h"
#include "game/records/common/WorldMapData.h"
#include "game/records/copy/CopyData.h"
#include "game/records/copy/CopyRewardData.h"
#include "game/records/copy/LuckyDrawOddsVO.h"
#include "game/records/downCity/DownCityTenAwardData.h"
#include "game/records/tower/TowerRewardData.h"

namespace game {

// Fills static lookup tables from XML documents and answers queries on them by ID, by time span or
// by item. A loader replaces the former content of its tables, so it can run again, and it has to
// run before its getters because the tables start empty. Plain rows go straight through tableOf,
// while rows with numbered columns, nested elements or packed texts get a second step that
// completes the records. Some getters hand out copies through copyOf; the others return the record
// held in the table, so a change made through such a result is seen by later callers.
DataManager::Table<WorldMapData> DataManager::worldMap;
void DataManager::analysisWorldMapXML(Document document) {
    worldMap = tableOf<WorldMapData>(document, "worldMap", "id");
}

// Returns a copy, so a caller can change its map data without altering the shared table.
Ref<WorldMapData> DataManager::getWorldMapByID(int id) {
    return copyOf(find(worldMap, id, "不存在的世界地图ID："));
}

DataManager::Table<NpcInfoData> DataManager::npcInfoMap;
std::map<int, std::vector<Ref<NpcInfoData>>, std::less<>> DataManager::chapterMap;
// Works in three steps: tableOf creates the records, a second pass over the same rows fills the
// lists that come from numbered or comma-separated columns, and the finished missions are then
// grouped by chapter.
void DataManager::analysisNpcInfo(Document document) {
    npcInfoMap = tableOf<NpcInfoData>(document, "npcInfo", "id");
    for (const XmlElement& row : document.root().all("npcInfo")) {
        // The subscript relies on tableOf having stored a record under the same id. For an absent
        // key it would insert an empty reference, and the dereference would fail.
        NpcInfoData& mission = *npcInfoMap[row.integer("id")];
        // The lists are emptied first so that a second row with the same id replaces the entries
        // of the first one instead of adding to them.
        mission.infoArr.clear();
        mission.typeLevelArr.clear();
        mission.troops.clear();
        for (const std::string& card : row.list("troops", ','))
            mission.troops.push_back(Value(card).toInt());
        // Both lists get exactly three entries, so index 0 belongs to info1 and tepylevel_1, and
        // the two lists can be read in parallel.
        for (int i = 1; i <= 3; ++i) {
            mission.infoArr.emplace_back(row.text(numbered("info", i)));
            mission.typeLevelArr.push_back(row.integer(numbered("tepylevel_", i)));
        }
    }
    // Grouping starts from npcInfoMap rather than from the rows, so each stored mission is listed
    // once even if its id occurs twice in the document. The groups hold references to the same
    // records as npcInfoMap.
    chapterMap.clear();
    for (const auto& [id, mission] : npcInfoMap)
        chapterMap[mission->map_id].push_back(mission);
}

// The returned vector is a copy, so adding or removing entries does not affect the chapter. The
// missions in it are still the shared records.
std::vector<Ref<NpcInfoData>> DataManager::getChapterByID(int id) {
    return find(chapterMap, id, "不存在章信息");
}

// Gives out the shared record, which is also the one listed in its chapter. A change to it
// therefore shows up through getChapterByID too.
Ref<NpcInfoData> DataManager::getNpcInfoByID(int id) {
    return find(npcInfoMap, id, "不存在NPC信息");
}

namespace {

// Appends an empty award first and then fills it in place through back(), so the new entry is the
// last one in the list.
void addAward(std::vector<Ref<BaseNpcAwardData>>& awards, std::string_view type, int id, int num) {
    awards.push_back(make<BaseNpcAwardData>());
    awards.back()->type = type;
    awards.back()->id = id;
    awards.back()->num = num;
}

// Returns the rewards of a mission for this number of stars: cards, then money, then items.
std::vector<Ref<BaseNpcAwardData>> awardsOf(const XmlElement& row, int stars) {
    // The columns of one star level share a prefix. For 2 stars it is "lv2_", so the first card is
    // read from "lv2_card1" and its amount from "lv2_cardnum1".
    const std::string prefix = numbered("lv", stars) + "_";
    const auto number = [&](const char* name, int i) { return row.integer(numbered(prefix + name, i)); };
    std::vector<Ref<BaseNpcAwardData>> awards;
    // A card slot counts only if both its ID and its amount are nonzero, so a half-filled slot
    // gives no award. Skipped slots leave no gap in the result.
    for (int i = 1; i <= 3; ++i)
        if (number("card", i) != 0 && number("cardnum", i) != 0)
            addAward(awards, "card", number("card", i), number("cardnum", i));
    // Money has no ID. The text of the resource column becomes the type, the ID is set to 0, and
    // the amount alone decides whether the slot counts.
    for (int i = 1; i <= 3; ++i)
        if (number("resourcenum", i) != 0)
            addAward(awards, row.text(numbered(prefix + "resource", i)), 0, number("resourcenum", i));
    // Items have five slots, while cards and money have three each. As with cards, both ID and
    // amount must be nonzero.
    for (int i = 1; i <= 5; ++i)
        if (number("item", i) != 0 && number("itemnum", i) != 0)
            addAward(awards, "item", number("item", i), number("itemnum", i));
    return awards;
}

}  // namespace

DataManager::Table<NpcAwardData> DataManager::npcAwardMap;
// Builds one record for each NpcAward row, with one award list per star level. A level without
// rewards still adds an empty list, which keeps the positions fixed.
void DataManager::analysisNpcAwardMapXML(Document document) {
    npcAwardMap.clear();
    for (const XmlElement& row : document.root().all("NpcAward")) {
        const Ref<NpcAwardData> missionRewards = make<NpcAwardData>();
        missionRewards->id = row.integer("npc_id");
        // Levels are added in rising order, so the awards for n stars are at index n - 1: those
        // for 3 stars are in AwardArr[2].
        for (int stars = 1; stars <= 3; ++stars)
            missionRewards->AwardArr.push_back(awardsOf(row, stars));
        addRow(npcAwardMap, row, missionRewards->id, missionRewards);
    }
}

Ref<NpcAwardData> DataManager::getNpcAwardMapByID(int id) {
    return copyOf(find(npcAwardMap, id, "不存在的推图NPC奖励ID："));
}

namespace {

// Reads one line of a story, such as "1118|刘备|汉室倾颓……": the picture and the name of the speaker, and what he
// says.
Ref<StoryContentData> readTalk(std::vector<std::string> parts) {
    // Forces exactly three parts, so the accesses below are always in range. A line with only
    // "1118|刘备" gets an empty content, and anything after a third '|' is dropped.
    parts.resize(3);
    const Ref<StoryContentData> talk = make<StoryContentData>();
    talk->res = Value(parts[0]).toInt();
    talk->name = parts[1];
    talk->content = parts[2];
    return talk;
}

}  // namespace

DataManager::Table<StoryInfoData> DataManager::storyMap;
// Creates the records from the plain columns first, then adds the spoken lines from the columns
// info1, info2 and so on, up to the number given in infoCount.
void DataManager::analysisStoryInfo(Document document) {
    constexpr int MAX_TALKS = 100;
    storyMap = tableOf<StoryInfoData>(document, "storyInfo", "id");
    for (const XmlElement& row : document.root().all("storyInfo")) {
        StoryInfoData& story = *storyMap[row.integer("id")];
        // Without this, a repeated id would append its lines to those of the earlier row.
        story.talks.clear();
        const int count = row.integer("infoCount");
        // The limit applies to the whole story, not to single lines. With infoCount 100 all 100
        // lines are read, but with 101 the condition fails at once and the story keeps no lines. A
        // count of 0 or less also gives none.
        for (int i = 1; i <= count && count <= MAX_TALKS; ++i)
            story.talks.push_back(readTalk(row.list(numbered("info", i), '|')));
    }
}

Ref<StoryInfoData> DataManager::getStoryInfoByID(int id) {
    return find(storyMap, id, "不存在剧情对话 ID：");
}

DataManager::Table<StoryOpData> DataManager::storyOpMap;
// The key is the map_id column, so getStoryOpByID expects a map ID.
void DataManager::analysisStoryOp(Document document) {
    storyOpMap = tableOf<StoryOpData>(document, "storyop", "map_id");
}

Ref<StoryOpData> DataManager::getStoryOpByID(int id) {
    return find(storyOpMap, id, "不存在章内容 ID：");
}

DataManager::Table<BattleStoryData> DataManager::battleStroyMap;
// Handles two levels of XML: each map element becomes a record, and its nested story elements
// become the talks of that record in document order.
void DataManager::analysisBattleStoryXML(Document document) {
    battleStroyMap.clear();
    for (const XmlElement& row : document.root().all("map")) {
        const Ref<BattleStoryData> story = recordOf<BattleStoryData>(row);
        for (const XmlElement& talk : row.all("story"))
            story->talks.push_back(recordOf<BattleTalkData>(talk));
        addRow(battleStroyMap, row, story->id, story);
    }
}

DataManager::Table<WipeTimeData> DataManager::wipeGoldNum;
void DataManager::analysisWipeGoldNumReward(Document document) {
    wipeGoldNum = tableOf<WipeTimeData>(document, "coldTimeGold", "id",
                                        {{"timelow", "timeLow"}, {"timeup", "timeUp"}, {"gold", "goldNum"}});
}

// Searches for the row whose time span contains the given time. The lower bound is excluded and
// the upper one included, so spans that meet do not overlap: with spans 0 to 60 and 60 to 120,
// time 60 belongs to the first and 61 to the second. Time 0 matches neither. If no span fits, the
// result is null and a message is logged.
Ref<WipeTimeData> DataManager::getWipeGoldNumByTime(int time) {
    for (const auto& [id, price] : wipeGoldNum)
        if (price->timeLow < time && time <= price->timeUp)
            return price;
    engine::log("不存在扫荡元宝数");
    return nullptr;
}

DataManager::Table<HangData> DataManager::hangMap;
void DataManager::analysisHangXML(Document document) {
    hangMap.clear();
    for (const XmlElement& row : document.root().all("hang")) {
        const Ref<HangData> area = recordOf<HangData>(row, {{"open_level", "openLv"}});
        // Each area gets three locations, whether or not the row has values for all of them, so
        // item_Arr[0] belongs to the columns ending in 1.
        for (int i = 1; i <= 3; ++i) {
            const Ref<ItemPointVO> location = make<ItemPointVO>();
            row.fill(*location, numbered("pid", i), "item_id");
            // The loop reads the numbered column, such as "name2", into the field without the
            // number, here "name".
            for (const char* field : {"name", "res", "desc", "time", "intro", "exp", "silver"})
                row.fill(*location, numbered(field, i), field);
            // The reward column has no number: all three locations of an area are filled from the
            // same text.
            row.fill(*location, "reward", "reward");
            area->item_Arr.push_back(location);
        }
        addRow(hangMap, row, area->id, area);
    }
}

Ref<HangData> DataManager::getHangByID(int id) {
    return copyOf(find(hangMap, id, "不存在的挂机地图ID："));
}

DataManager::Table<CopyData> DataManager::copyMap;
DataManager::Table<CopyData> DataManager::treasureMap;
DataManager::Table<LuckyDrawOddsVO> DataManager::luckyDrawOddsMap;
// One document supplies three tables, each from its own section, so they are replaced together.
// Only the copy rows have their reward column split at commas into the rewards list.
void DataManager::analysisCopyXML(Document document) {
    copyMap = tableOf<CopyData>(document, "Copy/copy", "id", {{"reward", "rewards", ','}});
    treasureMap = tableOf<CopyData>(document, "Treasure/treasure", "id");
    luckyDrawOddsMap = tableOf<LuckyDrawOddsVO>(document, "LuckyDraw/reward", "id", {{"pos", "randPos"}});
}

Ref<LuckyDrawOddsVO> DataManager::getLuckyDrawOddsById(int id) {
    return find(luckyDrawOddsMap, id, "不存在的翻牌随机位置：");
}

Ref<CopyData> DataManager::getCopyByID(int id) {
    return copyOf(find(copyMap, id, "不存在的副本ID："));
}

DataManager::Table<CopyRewardData> DataManager::copyRewardMap;
void DataManager::analysisCopyReward(Document document) {
    copyRewardMap = tableOf<CopyRewardData>(document, "reward", "id", {{"rewards", "rewards", ','}});
}

Ref<CopyRewardData> DataManager::getCopyRewardByID(int id) {
    return find(copyRewardMap, id, "不存在副本奖励", false);
}

DataManager::Table<TowerMainEnemyData> DataManager::towerMainEnemyMap;
void DataManager::analysisTowerMainEnemyXML(Document document) {
    // The key is looked up by column name, so rows are still keyed by enemy_id although that value
    // is stored in the field enemy_guoup_id.
    towerMainEnemyMap = tableOf<TowerMainEnemyData>(document, "enemy", "enemy_id",
                                                    {{"enemy_id", "enemy_guoup_id"},
                                                     {"card1", "enemy_first_id"},
                                                     {"card2", "enemy_second_id"},
                                                     {"card3", "enemy_third_id"}});
}

Ref<TowerMainEnemyData> DataManager::getTowerMainEnemyByID(int id) {
    return find(towerMainEnemyMap, id, "不存在的通天塔敌军");
}

DataManager::Table<TowerRewardData> DataManager::towerRewardMap;
void DataManager::analysisTowerXml(Document document) {
    // The records are stored first and their amounts then rewritten in place. A fraction is cut
    // off rather than rounded, so "12.7" becomes "12".
    towerRewardMap = tableOf<TowerRewardData>(document, "reward", "id");
    // The first two texts are amounts. An amount that is not a number is shown as 0.
    for (const auto& [id, reward] : towerRewardMap)
        for (std::string* amount : {&reward->firstTxt, &reward->secondTxt})
            *amount = std::to_string(engine::truncateToInt64(engine::wholeTextAsReal(*amount)));
}

Ref<TowerRewardData> DataManager::getTowerRewardDataByID(int id) {
    return find(towerRewardMap, id, "不存在奖励层数：");
}

DataManager::Table<TowerResetGoldData> DataManager::towerResetGoldMap;
void DataManager::analtsisTowerResetGold(Document document) {
    towerResetGoldMap = tableOf<TowerResetGoldData>(document, "Tower", "floor_id");
}

// The parameter is a floor number, since the table is keyed by floor_id.
Ref<TowerResetGoldData> DataManager::getResetFloorGold(int id) {
    return find(towerResetGoldMap, id, "不存在的通天塔层数");
}

DataManager::Table<TowerShopData> DataManager::towerShopItemMap;
void DataManager::analysisTowerShopItemXML(Document document) {
    towerShopItemMap = tableOf<TowerShopData>(document, "equip", "item_id");
}

Ref<TowerShopData> DataManager::getTowerShopItemByID(int id) {
    return copyOf(find(towerShopItemMap, id, "不存在的通天塔商店物品"));
}

DataManager::Table<TearPackageData> DataManager::tearPackageMap;
// Rows are keyed by package_id, so getTearPackageItemByID must be given the package ID.
void DataManager::analysisTearPackageItemXML(Document document) {
    tearPackageMap = tableOf<TearPackageData>(document, "item", "package_id");
}

Ref<TearPackageData> DataManager::getTearPackageItemByID(int id) {
    return copyOf(find(tearPackageMap, id, "不存在的撕包物品"));
}

DataManager::Table<ReStoreData> DataManager::reStoreMap;
void DataManager::analysisReStoreData(Document document) {
    reStoreMap = tableOf<ReStoreData>(document, "reStore", "id");
}

Ref<ReStoreData> DataManager::getReStoreDataByID(int id) {
    return find(reStoreMap, id, "不存在限购商品", false);
}

// The table is keyed by the article's own id, so a lookup by item has to scan it. If several
// articles offer the same item, the first in table order is returned. If none does, the result is
// null and a message is logged.
Ref<ReStoreData> DataManager::getReStoreDataByItemID(int itemId) {
    for (const auto& [id, article] : reStoreMap)
        if (article->item_id == itemId)
            return article;
    engine::log("不存在限购商品");
    return nullptr;
}

DataManager::Table<DownCityTenAwardData> DataManager::downCityTenAward;
void DataManager::analysisDownCityTenAwardXML(Document document) {
    // The comma-separated reward column ends up as a list in the field award.
    downCityTenAward = tableOf<DownCityTenAwardData>(document, "downCity", "id", {{"reward", "award", ','}});
}

Ref<DownCityTenAwardData> DataManager::getDownCityTenAwardById(int id) {
    return find(downCityTenAward, id, "不存在的地下王陵奖励");
}

}  // namespace game
