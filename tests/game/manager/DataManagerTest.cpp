/*
 * Checks the tables that DataManager reads, the lookups on them and the stored settings. The
 * fixture loads the installed tables before each test and once more after it, so a test may
 * replace or change tables freely. Some tests look for wrong references and missing files in the
 * real tables, others pass small handwritten rows to a single analysis method to pin down how odd
 * input is read. The log is part of the expected result, because lookups report missing entries
 * there. DataManager's maps are static and shared, which makes the restoring necessary.
 */
#include "game/manager/DataManager.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <set>

#include "engine/core/Log.h"
#include "engine/core/Mistakes.h"
#include "engine/io/Files.h"
#include "engine/io/Store.h"
#include "engine/io/Xml.h"
#include "game/records/alchemy/MagicCardData.h"
#include "game/records/battle/StoryInfoData.h"
#include "game/records/common/AddImageLabelData.h"
#include "game/records/common/BaseAwardData.h"
#include "game/records/common/BattleStoryData.h"
#include "game/records/common/BuffData.h"
#include "game/records/common/CardData.h"
#include "game/records/common/CardEvoGropressData.h"
#include "game/records/common/CardMeltData.h"
#include "game/records/common/CombineCardCost.h"
#include "game/records/common/ItemData.h"
#include "game/records/common/NpcAwardData.h"
#include "game/records/common/NpcInfoData.h"
#include "game/records/common/PayData.h"
#include "game/records/common/ReStoreData.h"
#include "game/records/common/SettingData.h"
#include "game/records/common/TearPackageData.h"
#include "game/records/common/TowerMainEnemyData.h"
#include "game/records/common/UserData.h"
#include "game/records/common/VipAwardData.h"
#include "game/records/common/VipData.h"
#include "game/records/common/WipeTimeData.h"
#include "game/records/copy/CopyData.h"
#include "game/records/copy/DungeonRules.h"
#include "game/records/corps/CorpsTechsData.h"
#include "game/records/downCity/DownCityTenAwardData.h"
#include "game/records/generated/CardsAndItems.h"
#include "game/records/passFuns/PassFunsTaskData.h"
#include "game/records/smithy/StrengthenData.h"
#include "game/records/tower/TowerRewardData.h"
#include "game/utils/Hooks.h"

using namespace engine;
using namespace game;

namespace {

// Reads one installed table. A missing file fails the test, but parsing goes on with empty bytes,
// so the remaining tables are still loaded and checked.
XmlDocument readTable(std::string_view name) {
    const std::string file = "assets/dataXML/" + std::string(name) + ".xml";
    const std::optional<Bytes> bytes = Folder("build", Folder::Access::Read).read(file);
    EXPECT_TRUE(bytes) << file;
    return XmlDocument::parse(bytes.value_or(Bytes()), name);
}

// Wraps the rows in one root element, because an XML document may have only one.
XmlDocument parseRows(std::string_view rows) {
    return XmlDocument::parse("<data>" + std::string(rows) + "</data>", "test");
}

/// Loads the tables that are installed with the game, and records everything that is logged. Mistakes don't
/// fail these tests, because many of them read wrong tables.
class Data : public testing::Test {
protected:
    // The log must be redirected before the tables are loaded, so that complaints about the
    // installed tables are recorded, too.
    Data() {
        setLogOutput([this](std::string_view line) { log.emplace_back(line); });
        DataManager::initialize(readTable);
    }
    ~Data() override {
        // Restore the tables, because other tests use them, too.
        DataManager::initialize(readTable);
        // The log function holds a pointer to this fixture and must be gone before the fixture is.
        setLogOutput({});
        setMistakeHandler(formerHandler);
    }

    // Holds the lines in the order in which they were logged, so tests can compare the whole
    // sequence.
    std::vector<std::string> log;
    // This initializer runs before the constructor's body, so the mistake handler is already off
    // when the tables are loaded for the first time.
    const MistakeHandler formerHandler = setMistakeHandler({});
};

using Tables = Data;
using Lookups = Data;
using Settings = Data;

}  // namespace

// Shows everybody who edits a table whether a row refers to a card, an item or a mission that does not exist.
TEST_F(Tables, ReferOnlyToExistingCardsItemsAndMissions) {
    const auto expectCard = [](int id, const std::string& where) {
        EXPECT_TRUE(DataManager::cardMap.contains(id))
            << "card " << id << " does not exist, but is used by " << where;
    };
    const auto expectItem = [](int id, const std::string& where) {
        EXPECT_TRUE(DataManager::itemMap.contains(id))
            << "item " << id << " does not exist, but is used by " << where;
    };
    // Cards and items each have two spellings of their type, a word and a digit. Awards of other
    // types, such as the "E0*97" of mission 162001, refer to no row and are not checked.
    const auto expectAward = [&](const BaseAwardData& award, const std::string& where) {
        if (award.type == "card" || award.type == "2")
            expectCard(award.id, where);
        if (award.type == "item" || award.type == "3")
            expectItem(award.id, where);
    };

    // These are the lines from the fixture's own loading, because nothing else has run yet.
    EXPECT_EQ(log, std::vector<std::string>())
        << "no card may have an unknown skill, and no two rows the same key";
    for (const auto& [id, card] : DataManager::cardMap) {
        EXPECT_TRUE(DataManager::subCareerMap.contains(Value(card->sub_career).toInt())) << id;
        // The comparison works in both directions: a spell that is missing from activeSkillMap
        // fails, and so does a soldier that is in it.
        EXPECT_EQ(card->isSkill, DataManager::activeSkillMap.contains(id)) << id;
        EXPECT_FALSE(card->name.empty() || card->res.empty()) << id;
        // Each card needs a row in cardEvoGropressMap, because at() throws without one. A next_cid
        // of 0 means that there is no further card.
        if (const int next = DataManager::cardEvoGropressMap.at(id)->next_cid)
            expectCard(next, "upgrade " + std::to_string(id));
    }
    for (const auto& [id, item] : DataManager::itemMap)
        if (item->combine_card_id)
            expectCard(item->combine_card_id, "item " + std::to_string(id));
    for (const auto& [id, mission] : DataManager::npcInfoMap) {
        EXPECT_TRUE(DataManager::worldMap.contains(mission->map_id)) << id;
        for (const int card : mission->troops)
            expectCard(card, "mission " + std::to_string(id));
        // As with the cards above, at() demands an award row for each mission, even if it grants
        // nothing.
        for (const auto& awards : DataManager::npcAwardMap.at(id)->AwardArr)
            for (const auto& award : awards)
                expectAward(*award, "mission " + std::to_string(id));
    }
    for (const auto& [id, dungeon] : DataManager::copyMap)
        for (const std::string& entry : dungeon->rewards) {
            // The entry is text that DungeonReward takes apart. Its number is an id only for cards
            // and items, so the type must be asked first.
            const DungeonReward reward(entry);
            if (reward.isCard())
                expectCard(reward.idOrAmount(), "dungeon " + std::to_string(id));
            if (reward.isItem())
                expectItem(reward.idOrAmount(), "dungeon " + std::to_string(id));
        }
    for (const auto& [id, story] : DataManager::storyMap) {
        // Story 160000 is the only one that may exist without a mission of the same id.
        EXPECT_TRUE(id == 160000 || DataManager::npcInfoMap.contains(id)) << "story " << id;
        // A row whose infoCount exceeds its texts gets blank talks at the end, so looking at the
        // last talk is enough to find a wrong count. The call of back() needs at least one talk.
        EXPECT_FALSE(story->talks.back()->content.empty()) << "story " << id;
    }
    for (const auto& [id, enemies] : DataManager::towerMainEnemyMap)
        for (const int card : {enemies->enemy_first_id, enemies->enemy_second_id, enemies->enemy_third_id})
            expectCard(card, "tower group " + std::to_string(id));
    for (const auto* gifts : {&DataManager::vipAwardMap, &DataManager::vipCardMap})
        for (const auto& [level, gift] : *gifts)
            for (const auto& award : gift->item_Arr)
                expectAward(*award, "VIP " + std::to_string(level));
    for (const auto& [index, award] : DataManager::firstPayRewardMap)
        expectAward(*award, "first purchase");
    // Both the key of a recipe and the card that it becomes are card ids.
    for (const auto& [id, recipe] : DataManager::magicCardMap)
        for (const int card : {id, recipe->become})
            expectCard(card, "demon " + std::to_string(id));
    for (const auto& [id, card] : DataManager::cardMeltMap) {
        expectCard(id, "smelting");
        for (const auto& material : card->item_Arr)
            expectItem(material->item_id, "smelting " + std::to_string(id));
    }
    for (const auto& [id, rank] : DataManager::downCityTenAward)
        for (const std::string& award : rank->award)
            expectItem(Value(award).toInt(), rank->rank);
    for (const auto& [id, article] : DataManager::reStoreMap)
        expectItem(article->item_id, "limited shop");
}

TEST_F(Tables, AreAllRead) {
    // The price list for gold is only read in the debug build.
    std::set<std::string> readNames{"pay"};
    // The reader notes each name that DataManager asks for and still returns the real table, so
    // loading runs as usual.
    DataManager::initialize([&](std::string_view name) {
        readNames.emplace(name);
        return readTable(name);
    });
    // Compares the table sources with the names that were asked for. Files with another extension
    // are passed over.
    for (const auto& file : std::filesystem::directory_iterator("content/tables")) {
        const auto& path = file.path();
        EXPECT_TRUE(path.extension() != ".table" || readNames.contains(path.stem()))
            << "AllTables.cpp lacks a row for " << path;
    }
}

TEST_F(Tables, ContainTheValuesThatTheGameNeeds) {
    EXPECT_EQ(DataManager::getItemStrengthByID(1, 1, 2), 15);
    EXPECT_EQ(DataManager::getItemThroughByID(6), 2430);
    EXPECT_EQ(DataManager::getItemStrengthDescIncrease(Item::CLOTH_HELMET, 60), "122");
    // One level past 60 the answer is an empty text, not a failure.
    EXPECT_EQ(DataManager::getItemStrengthDescIncrease(Item::CLOTH_HELMET, 61), "");
    EXPECT_EQ(DataManager::getItemStrengthDesc(Item::QINGGANG_SWORD), "2,3");
    EXPECT_EQ(DataManager::getWipeGoldNumByTime(60)->goldNum, 5);
    EXPECT_EQ(DataManager::getWipeGoldNumByTime(90)->goldNum, 10);
    // The time must match a row exactly. 61 lies between the rows for 60 and 90, but gets neither
    // of them and no value in between.
    EXPECT_FALSE(DataManager::getWipeGoldNumByTime(61));
    EXPECT_EQ(DataManager::firstPayRewardMap.at(0)->id, 1805);
    EXPECT_EQ(DataManager::towerRewardMap.at(1)->firstTxt, "2");
    EXPECT_EQ(DataManager::corpsTechsMap.at(0)->welfare,
              (std::vector<std::vector<std::string>>{{"5000", "10000"}, {"8", "10"}}));
    // A field without values is one row with one empty text, not an empty list, so code that loops
    // over it meets that text.
    EXPECT_EQ(DataManager::corpsTechsMap.at(0)->attack, (std::vector<std::vector<std::string>>{{""}}));
    EXPECT_EQ(DataManager::newerTips[1].size(), 5u);
    EXPECT_EQ(DataManager::getPassFunsTaskDataById("1002")->name, "强化");
    // The lookup goes by the item that is sold, not by the id of the row, which is 1 here.
    EXPECT_EQ(DataManager::getReStoreDataByItemID(Item::GOLD_PACK_TICKET)->id, 1);
    // The object's keys are item ids written as text, hence the conversion.
    EXPECT_EQ(DataManager::smithyMaterialMap.at(2)->stoneObj[std::to_string(Item::STONE_1)].toInt(), 80);

    // Chapters and their missions are in ascending order, because the reward preview shows them in this
    // order.
    const auto missions = DataManager::getChapterByID(160001);
    ASSERT_EQ(missions.size(), 7u);
    EXPECT_EQ(missions[6]->id, 162007);
    EXPECT_NE(missions[6]->infoArr[0].find("黄巾之战7"), std::string::npos);

    // Each award is written as type, id, "*" and number, so one comparison covers the order and
    // all the values. "card31*1" is one piece of card 31, and awards that name no row have the id
    // 0.
    std::string awards;
    const Ref<NpcAwardData> mission = DataManager::getNpcAwardMapByID(162001);
    for (const auto& award : mission->AwardArr[0])
        awards += award->type + std::to_string(award->id) + "*" + std::to_string(award->num) + " ";
    EXPECT_EQ(awards, "card31*1 E0*97 S0*50 J0*30 ");
}

TEST_F(Tables, ReadUnusualRows) {
    // The first row has a stray comma in skills and a part without a skill in skills_next. The
    // next two share the key 2, the first of them with career 52, the second with career 50. The
    // last one has career 51 and names a skill that does not exist.
    DataManager::analysisCardXML(parseRows(
        R"(<card id="1" career="5" skills="37," skills_next="5|42,10" output="" source="征战|卡包"/>)"
        R"(<card id="2" career="52" sub_career="311" res="5201" name="甘霖" desc="恢复" skills="1"/>)"
        R"(<card id="2" career="50" name="later"/><card id="3" career="51" name="斩" skills="9999"/>)"));
    const Ref<CardData> soldier = DataManager::getCardByID(1);
    // The comma after 37 must not create a second, empty skill.
    ASSERT_EQ(soldier->skills.size(), 1u);
    EXPECT_EQ(soldier->skills[0]->name, "突刺");
    // "5|42" means skill 42 from level 5. The "10" after the comma names no skill and is dropped.
    ASSERT_EQ(soldier->skills_next.size(), 1u);
    EXPECT_EQ(soldier->skills_next[0]->need_level, 5);
    EXPECT_EQ(soldier->skills_next[0]->next_skill->id, "42");
    EXPECT_EQ(soldier->provenance, std::vector<std::string>{""});
    EXPECT_EQ(soldier->source, (std::vector<std::string>{"征战", "卡包"}));
    // Of two rows with the same key the later one wins, and the log says so.
    EXPECT_EQ(DataManager::getCardByID(2)->name, "later");
    EXPECT_EQ(std::ranges::count(log, "Two rows <card> have the same key: 2"), 1);
    EXPECT_FALSE(DataManager::getCardByID(2)->isSkill);
    // The skill comes from the first row with key 2. The second row replaces the card, which is no
    // skill any more, but leaves the stored skill alone.
    EXPECT_EQ(DataManager::getSkillByID(2)->sound, "magic-") << "a spell must also be stored as a skill";

    const Ref<CardData> spell = DataManager::getCardByID(3);
    EXPECT_TRUE(spell->isSkill);
    // A spell's own skill comes first, then the skills that its row lists.
    ASSERT_EQ(spell->skills.size(), 2u);
    EXPECT_EQ(spell->skills[0]->name, "斩");
    EXPECT_EQ(spell->skills[1]->name, "9999") << "an unknown skill must have its id as its name";

    // The second item has a number but an empty id and must be left out. Of "2W" only the leading
    // digits count, which gives 2.
    DataManager::analysisVipAwardXML(parseRows(
        R"(<vipReward><vipReward vip_level="1" itemType1="S" item1="1111074" itemNum1="2W" item2="" itemNum2="5"/>)"
        R"(</vipReward>)"));
    ASSERT_EQ(DataManager::getVipAwardById(1)->item_Arr.size(), 1u);
    EXPECT_EQ(DataManager::getVipAwardById(1)->item_Arr[0]->num, 2);

    // Row 7 announces two talks but has text for one, so the second is created with zero values.
    // Row 8 announces an absurd number and must end up with no talks instead of filling the
    // memory.
    DataManager::analysisStoryInfo(parseRows(R"(<storyInfo id="7" infoCount="2" info1="1108|王朗|住口"/>)"
                                             R"(<storyInfo id="8" infoCount="999999999"/>)"));
    EXPECT_TRUE(DataManager::getStoryInfoByID(8)->talks.empty());
    ASSERT_EQ(DataManager::getStoryInfoByID(7)->talks.size(), 2u);
    EXPECT_EQ(DataManager::getStoryInfoByID(7)->talks[0]->content, "住口");
    EXPECT_EQ(DataManager::getStoryInfoByID(7)->talks[1]->res, 0);

    DataManager::analysisBattleStoryXML(
        parseRows(R"(<map id="9" mask="2"><story flag="1" round="3" talk="drag"/></map>)"));
    // Talks are reached from 0, although the flag in the row is 1.
    EXPECT_EQ(DataManager::battleStroyMap.at(9)->talks.at(0)->round, 3);

    // Rows with isDisplay 0 are not stored, so only the second price remains.
    DataManager::analysisPayXML(
        parseRows(R"(<pay id="1" isDisplay="0"/><pay id="2" isDisplay="1" pay_price="6"/>)"));
    EXPECT_EQ(DataManager::payMap.size(), 1u);
    EXPECT_EQ(DataManager::getPayDataById("2")->pay_price, 6);

    // Written one after the other, quality and number give 112 for both rows: 1 and 12, 11 and 2.
    // Asking for 112 must return the row with quality 11.
    DataManager::analysisCombineCardCostXML(parseRows(
        R"(<combine_card card_quality="1" num="12" rate="0.5"/><combine_card card_quality="11" num="2"/>)"));
    EXPECT_EQ(DataManager::getCombineaCard(112)->quality, 11);
    DataManager::analysisTowerXml(
        parseRows(R"(<reward id="1" firstTxt="many" secondTxt="500" thirdTxt="石"/>)"));
    // Text that is no number is stored as "0".
    EXPECT_EQ(DataManager::getTowerRewardDataByID(1)->firstTxt, "0");
}

TEST_F(Lookups, ReturnTheFirstCardOrItemForUnknownIds) {
    // The fallback is the very object in the table, not a copy, so changing it would change card 1
    // for everybody. The second argument below asks for a copy.
    EXPECT_EQ(DataManager::getCardByID(99999), DataManager::cardMap.at(1));
    EXPECT_EQ(log, std::vector<std::string>{"card.xml 不存在的卡牌ID：99999"});
    const Ref<CardData> copy = DataManager::getCardByID(99999, true);
    EXPECT_EQ(copy->id, 1);
    EXPECT_NE(copy, DataManager::cardMap.at(1)) << "a copy must be another object, because callers change it";
    EXPECT_EQ(DataManager::getItemByID(5)->item_id, Item::CLOTH_HELMET);

    // With empty tables even the fallback is missing. The lookups then return an object with the
    // id 0 and not null, so callers can still use the result.
    DataManager::analysisCardXML({});
    DataManager::analysisItemXML({});
    EXPECT_EQ(DataManager::getCardByID(1)->id, 0);
    EXPECT_EQ(DataManager::getItemByID(1)->item_id, 0);
}

// Each kind of lookup has its own neutral answer: null for objects, 0 for numbers and an empty
// text for links. The log lines must appear in the order of the calls.
TEST_F(Lookups, WriteMissingEntriesIntoTheLog) {
    EXPECT_FALSE(DataManager::getVipById(11));
    EXPECT_EQ(DataManager::getItemStrengthByID(1, 9, 9), 0);
    EXPECT_EQ(DataManager::getLinkByName("forum"), "");
    // A slot whose cardId is 0 is treated like a missing one: the result is 0 and the log gets a
    // line.
    DataManager::analySlotXML(parseRows(R"(<slot id="3" cardId="0"/>)"));
    EXPECT_EQ(DataManager::getSlotByID(3), 0);
    EXPECT_EQ(log, (std::vector<std::string>{"vip.xml 不存在的VIP等级：11", "不存在的强化等级:1_9_9",
                                             "不存在的超链接:forum", "不存在的兑换卡牌"}));
    log.clear();
    // An empty map stands for the time before the tables are loaded. The log is cleared first, so
    // that only this lookup can write into it.
    DataManager::addImageLabelMap.clear();
    EXPECT_FALSE(DataManager::getAddImageLabelDataByID("g"));
    EXPECT_TRUE(log.empty())
        << "no warning may be logged, because texts are shown before the tables are loaded";
}

TEST_F(Lookups, GiveEachCallerItsOwnCopy) {
    const Ref<BuffData> buff = DataManager::getBuffByID(1);
    // lessRound belongs to a running buff, so neither a clone nor the next lookup may take it
    // over.
    buff->lessRound = 3;
    EXPECT_EQ(buff->clone()->lessRound, 0);
    EXPECT_EQ(DataManager::getBuffByID(1)->lessRound, 0);

    // Reading an item's data from the table keeps the values that strengthening has changed.
    const Ref<ItemData> ownedItem = make<ItemData>();
    ownedItem->i_hp = 5;
    ownedItem->item_num = 2;
    ownedItem->copy(DataManager::getItemByID(Item::CLOTH_ARMOUR).get());
    // Copying from null must leave the item as it was.
    ownedItem->copy(nullptr);
    EXPECT_EQ(ownedItem->item_name, "布衣护甲");
    EXPECT_EQ(ownedItem->i_hp, 5);
    // A clone starts without the values that belong to the owned item, here i_hp and item_num, but
    // keeps what came from the table.
    EXPECT_EQ(ownedItem->clone()->i_hp, 0);
    EXPECT_EQ(ownedItem->clone()->item_num, 0);
    EXPECT_EQ(ownedItem->clone()->source, ownedItem->source);

    // This is the table's own object, so the price stays changed until the fixture loads the
    // tables again. The clone must drop the price and keep the quality.
    const Ref<TearPackageData> pack = DataManager::tearPackageMap.at(6);
    pack->price = 100;
    EXPECT_EQ(pack->clone()->price, 0);
    EXPECT_EQ(pack->clone()->thirdQuality, 4);
}

TEST_F(Settings, BelongToTheDeviceButSortOrdersToACharacter) {
    // The hooks are global, so they are saved here and put back at the end.
    const Hooks previousHooks = hooks();
    // DataManager fills this one object again and again, so the reference shows the result of each
    // later reading.
    const Ref<SettingData> setting = DataManager::settingData;
    // With an empty store the reading must give the default values that are checked next.
    Store::named("setting").clear();
    DataManager::getSettingData();
    EXPECT_TRUE(setting->isShowBattleGrid && setting->isShake && setting->isMusic == 1);
    EXPECT_FALSE(setting->isBatch || setting->isAssistant);

    hooks().serverId = [] { return 3; };
    DataManager::userData->playerName = "阿宝";
    DataManager::changeSetting("isMusic", 0);
    // The stored name differs from the field: isBatchPush sets isBatch.
    DataManager::changeSetting("isBatchPush", true);
    DataManager::changeSetting("sortCard2", 4);
    DataManager::changeSetting("sortCardStr2", "等级高->低");
    Store::named("setting").set("isShake", "nonsense");
    // Puts the default values back first, so that whatever differs from them afterwards must come
    // from the store.
    const auto readSettingsAgain = [&] {
        setting->fill(make<SettingData>());
        DataManager::getSettingData();
    };
    readSettingsAgain();
    EXPECT_EQ(setting->isMusic, 0);
    EXPECT_TRUE(setting->isBatch);
    EXPECT_TRUE(setting->isShake) << "a stored value of another type must be ignored";
    EXPECT_EQ(setting->sortCard2, 4);
    EXPECT_EQ(setting->sortCardStr2, "等级高->低");

    // On another server the sort orders must be back at their defaults, while isMusic keeps the
    // stored 0, because it doesn't depend on the character.
    hooks().serverId = [] { return 4; };
    readSettingsAgain();
    EXPECT_EQ(setting->sortCard2, 0);
    EXPECT_EQ(setting->sortCardStr2, "");
    EXPECT_EQ(setting->isMusic, 0);
    hooks() = previousHooks;
}
