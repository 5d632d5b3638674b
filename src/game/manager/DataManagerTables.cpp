// How each data file becomes its tables.
#include <random>

#include "engine/core/Conversions.h"
#include "engine/io/Files.h"
#include "engine/io/Xml.h"
#include "engine/text/Characters.h"
#include "game/manager/DataManager.h"
#include "game/manager/DataRecords.h"
#include "game/manager/GameConfig.h"

namespace game {

using engine::make;
using engine::Ref;
using engine::split;
using engine::Value;
using engine::XmlDocument;
using engine::XmlElement;

namespace {

// An attribute whose field has another name, or is a list cut at a separator.
struct Column {
    std::string_view attribute;
    std::string_view field;
    // Zero means the attribute holds one value and is only renamed. Any other character makes
    // rowOf cut the attribute there and store the pieces as a list.
    char separator = 0;
};
using Columns = std::initializer_list<Column>;

// Reads one element into a new record of type T. The element first fills the record by itself
// through to<T>(), and then the columns are applied in their given order. A column therefore has
// the last word on its field, and a table without special attributes passes no columns at all.
template <class T>
Ref<T> rowOf(const XmlElement& element, Columns columns = {}) {
    Ref<T> record = element.to<T>();
    for (const Column& column : columns)
        if (column.separator)
            record->set(column.field, element.list(column.attribute, column.separator));
        else
            element.fill(*record, column.attribute, column.field);
    return record;
}

// The plain table: one record a row, under the number that `key` names. The last row of a key counts.
template <class T>
DataManager::Table<T> tableOf(const XmlDocument& document, std::string_view path, std::string_view key,
                              Columns columns = {}) {
    // The table is built apart and returned whole, so a caller that assigns it drops every row of
    // an earlier load in one step.
    DataManager::Table<T> table;
    // The key is read from the XML attribute, not from the finished record. It must be the name
    // used in the file, even where a column stores that attribute under another field, as "cid"
    // becomes id in analysisCardEvoGropressXML.
    for (const XmlElement& row : document.root().all(path))
        table[row.integer(key)] = rowOf<T>(row, columns);
    return table;
}

// The same as tableOf for keys that are text. Keys are compared character by character, so "7" and
// "07" would be two rows here but one number in tableOf. It takes no columns, so attributes that
// need renaming or cutting can't be read through it.
template <class T>
DataManager::Table<T, std::string> textTableOf(const XmlDocument& document, std::string_view path,
                                               std::string_view key) {
    DataManager::Table<T, std::string> table;
    for (const XmlElement& row : document.root().all(path))
        table[std::string(row.text(key))] = rowOf<T>(row);
    return table;
}

// Builds the names of attributes that repeat with a counter: numbered("info", 2) gives "info2".
std::string numbered(std::string_view name, int number) {
    return std::string(name) + std::to_string(number);
}

}  // namespace

// Cards.

DataManager::Table<ActiveSkillData> DataManager::activeSkillMap;
void DataManager::analysisActiveSkillXML(Document document) {
    activeSkillMap = tableOf<ActiveSkillData>(document, "skill", "id");
}

DataManager::Table<BuffData> DataManager::buffMap;
void DataManager::analysisBuffXML(Document document) {
    buffMap = tableOf<BuffData>(document, "buff", "id");
}

DataManager::Table<SubCareerData> DataManager::subCareerMap;
// Must run before analysisCardXML, because skillOfSpell takes the sound of a spell from this table
// while the cards are being read.
void DataManager::analysisSubCareer(Document document) {
    subCareerMap = tableOf<SubCareerData>(document, "SubCareer", "id");
}

DataManager::Table<SkillData, std::string> DataManager::skillMap;
// Assigning the new table also throws out the entries that analysisCardXML adds for spell cards.
// Whoever loads the skills again has to load the cards again after them.
void DataManager::analysisSkillXML(Document document) {
    skillMap = textTableOf<SkillData>(document, "skill", "id");
}

namespace {

// What casting a spell looks and sounds like: the card itself is its first skill.
Ref<SkillData> skillOfSpell(const CardData& card) {
    Ref<SkillData> skill = make<SkillData>();
    // skillMap is keyed by text, so the number of the card is turned into text to serve as the
    // skill's id.
    skill->id = std::to_string(card.id);
    skill->res = card.res;
    skill->name = card.name;
    skill->desc = card.desc;
    // The same res value is kept twice, as it stands in res and as a number in ball.
    skill->ball = Value(card.res).toInt();
    // find() is used rather than [], which would put an empty entry into subCareerMap for an
    // unknown family. A spell whose family isn't there keeps the sound its new record started
    // with.
    const auto family = DataManager::subCareerMap.find(Value(card.sub_career).toInt());
    if (family != DataManager::subCareerMap.end())
        skill->sound = family->second->sound;
    return skill;
}

// "5|42,10|38": skill 42 from grade 5 on, skill 38 from grade 10 on.
std::vector<Ref<NextSkillData>> skillsToCome(const std::vector<std::string>& entries) {
    // Traced for "5|42,10|38": the caller has already cut at the comma, so the entries are "5|42"
    // and "10|38". The first gives need_level 5 and skill 42, the second need_level 10 and skill
    // 38, in the order of the file.
    std::vector<Ref<NextSkillData>> skills;
    for (const std::string& entry : entries) {
        const std::vector<std::string> parts = split(entry, '|');
        // An entry without a '|' has no second part to look up and is passed over. That also
        // covers the blank entry an empty attribute can yield.
        if (parts.size() < 2)
            continue;
        skills.push_back(make<NextSkillData>());
        skills.back()->need_level = Value(parts[0]).toInt();
        // The skill is looked up now and its result is stored, not its id. Skills loaded later
        // don't reach cards that have been read already.
        skills.back()->next_skill = DataManager::getSkillByID(parts[1]);
    }
    return skills;
}

}  // namespace

DataManager::Table<CardData> DataManager::cardMap;
// Works row by row instead of through tableOf, since a card also gathers its skills and may add
// one to skillMap. Only cardMap is cleared here: spell skills from an earlier load stay in
// skillMap until that table is loaded again or a card of the same id overwrites them.
void DataManager::analysisCardXML(Document document) {
    cardMap.clear();
    for (const XmlElement& row : document.root().all("card")) {
        // Two different separators are in use: "output" is cut at commas and stored as provenance,
        // while "source" is cut at bars and keeps its name.
        const Ref<CardData> card =
            rowOf<CardData>(row, {{"output", "provenance", ','}, {"source", "source", '|'}});
        // Careers above 50 mark a spell: 51 is one, 50 is not.
        card->isSkill = Value(card->career).toInt() > 50;
        if (card->isSkill) {
            // The card's own skill has to go in before those listed in the row, because the next
            // line registers skills[0] under its id. A spell card with id 3001 is then found in
            // skillMap as "3001", in place of any skill that had that id before.
            card->skills.push_back(skillOfSpell(*card));
            skillMap[card->skills[0]->id] = card->skills[0];
        }
        // Blank pieces, such as the middle one of "12,,15", are skipped, so no lookup is made for
        // an empty id. The others follow in file order, behind the card's own skill if it has one.
        for (const std::string& skill : row.list("skills", ','))
            if (!skill.empty())
                card->skills.push_back(getSkillByID(skill));
        card->skills_next = skillsToCome(row.list("skills_next", ','));
        cardMap[card->id] = card;
    }
}

DataManager::Table<CareerData> DataManager::careerMap;
void DataManager::analysisCareer(Document document) {
    careerMap = tableOf<CareerData>(document, "data", "id");
}

DataManager::Table<CardSchoolData> DataManager::cardSchoolMap;
void DataManager::analysisCardSchoolXML(Document document) {
    cardSchoolMap = tableOf<CardSchoolData>(document, "card", "id");
}

DataManager::Table<CardEvoGropressData> DataManager::cardEvoGropressMap;
// The attribute "cid" serves twice, as the key of the table and, through the column, as the id of
// the record.
void DataManager::analysisCardEvoGropressXML(Document document) {
    cardEvoGropressMap = tableOf<CardEvoGropressData>(document, "card", "cid", {{"cid", "id"}});
}

DataManager::Table<LevelData> DataManager::levelConfig;
void DataManager::analtsisLevelConfig(Document document) {
    levelConfig = tableOf<LevelData>(document, "level", "id");
}

DataManager::Table<MagicCardData> DataManager::magicCardMap;
void DataManager::analysisMagicCardXML(Document document) {
    magicCardMap = tableOf<MagicCardData>(document, "magic", "id");
}

DataManager::Table<MidasTouchData> DataManager::midasTouchMap;
void DataManager::analysisMidasTouchXML(Document document) {
    midasTouchMap = tableOf<MidasTouchData>(document, "midasTouch", "id", {{"gold", "gold_num"}});
}

DataManager::Table<ProvenanceData> DataManager::provenanceMap;
void DataManager::analysisProvenanceXML(Document document) {
    provenanceMap = tableOf<ProvenanceData>(document, "output", "id");
}

DataManager::Table<AssetConfig, std::string> DataManager::battleAssetConfig;
void DataManager::analtsisBattleAssetConfig(Document document) {
    battleAssetConfig = textTableOf<AssetConfig>(document, "item", "id");
}

DataManager::Table<AddImageLabelData, std::string> DataManager::addImageLabelMap;
void DataManager::analysisAddImageLabel(Document document) {
    addImageLabelMap = textTableOf<AddImageLabelData>(document, "addImageLabel", "type");
}

std::map<int, int, std::less<>> DataManager::slotMap;
// A row needs only two numbers, so the map leads straight from the slot's id to its cardId without
// a record. When an id comes twice, the later row replaces the earlier.
void DataManager::analySlotXML(Document document) {
    slotMap.clear();
    for (const XmlElement& row : document.root().all("slot"))
        slotMap[row.integer("id")] = row.integer("cardId");
}

std::map<std::string, std::string, std::less<>> DataManager::atlasConfig;
// Turns the file around. There an atlas lists its pictures; here a picture leads to its atlas. An
// atlas "ui" with the value "a,b" gives a → ui and b → ui. A picture named by two atlases belongs
// to the later one.
void DataManager::analtsisAtlasConfig(Document document) {
    atlasConfig.clear();
    for (const XmlElement& atlas : document.root().all("atlas"))
        for (const std::string& picture : atlas.list("value", ','))
            atlasConfig[picture] = atlas.text("id");
}

std::vector<std::string> DataManager::newerTips[2];
void DataManager::analysisNewerTips(Document document) {
    // Both lists are emptied first, since the tips are appended and a second load would otherwise
    // double them.
    for (std::vector<std::string>& tips : newerTips)
        tips.clear();
    // The "lv" of a tip picks one of the two lists and is used directly as the index into
    // newerTips. Testing for 0 or 1 keeps that index inside the array, and tips with another
    // number are left out.
    for (const XmlElement& tip : document.root().all("item"))
        if (const int map = tip.integer("lv"); map == 0 || map == 1)
            newerTips[map].emplace_back(tip.text("value"));
}

std::vector<std::string> DataManager::tipMap;
std::string DataManager::randomTip() {
    // The generator is static, so it is seeded once, on the first call, and later calls carry on
    // from its state.
    static std::mt19937 random{std::random_device{}()};
    // The test for an empty list comes first because a remainder by size 0 is undefined. Before
    // any tips are loaded the result is an empty string.
    return tipMap.empty() ? "" : tipMap[random() % tipMap.size()];
}

// Tips are kept in file order and repeats are not removed, so a tip that stands in the file twice
// is drawn about twice as often by randomTip.
void DataManager::analysisTipXML(Document document) {
    tipMap.clear();
    for (const XmlElement& tip : document.root().all("item"))
        tipMap.emplace_back(tip.text("value"));
}

std::map<std::string, std::string, std::less<>> DataManager::linkMap;
void DataManager::analysisLinkXML(Document document) {
    linkMap.clear();
    for (const XmlElement& link : document.root().all("link"))
        linkMap[std::string(link.text("name"))] = link.text("host");
}

// Items and crafting.

DataManager::Table<ItemData> DataManager::itemMap;
// The rows are elements named "equip" and are keyed by "item_id", not "id". Their "source" is cut
// at bars, as it is for cards.
void DataManager::analysisItemXML(Document document) {
    itemMap = tableOf<ItemData>(document, "equip", "item_id", {{"source", "source", '|'}});
}

DataManager::Table<ComposeData> DataManager::composeMap;
void DataManager::analysisComposeXML(Document document) {
    composeMap = tableOf<ComposeData>(document, "compose", "id");
}

DataManager::Table<DecomposeData> DataManager::decomposeMap;
void DataManager::analysisDecompose(Document document) {
    decomposeMap = tableOf<DecomposeData>(document, "decompose", "id");
}

DataManager::Table<CombineCardCost> DataManager::combineCardCostMap;
// The key isn't in the file as an attribute of its own, so tableOf can't be used: it has to be
// made from two others for each row.
void DataManager::analysisCombineCardCostXML(Document document) {
    combineCardCostMap.clear();
    for (const XmlElement& row : document.root().all("combine_card")) {
        const Ref<CombineCardCost> cost =
            rowOf<CombineCardCost>(row, {{"card_quality", "quality"}, {"consume_silver", "cost"}});
        // Quality and number are joined as text and only then read as a number: quality 3 with num
        // 5 gives 35, not 8. Code that looks up a price must build its key the same way.
        cost->id = Value(std::string(row.text("card_quality")).append(row.text("num"))).toInt();
        combineCardCostMap[cost->id] = cost;
    }
}

DataManager::Table<StrengthenData> DataManager::smithyMaterialMap;
DataManager::Table<StrengthenGoldData> DataManager::smithyGoldMap;
DataManager::Table<CompositeData> DataManager::smithyCompositeMap;
// One file feeds three tables, each from its own branch and each keyed by level.
void DataManager::analysisSmithyXML(Document document) {
    // Pairs the name under which stoneObj keeps a value with the attribute it comes from. For a
    // row with oneStone="4", stoneObj holds "4" under "1111057". Another stone needs a pair here
    // and the matching attribute in the file.
    constexpr std::pair<const char*, const char*> STONES[] = {{"1111057", "oneStone"},
                                                              {"1111058", "twoStone"},
                                                              {"1111059", "threeStone"},
                                                              {"1111060", "fourStone"},
                                                              {"1111080", "fiveStone"}};
    smithyMaterialMap = tableOf<StrengthenData>(document, "Material/Intensify", "level");
    // A second pass over the rows that have just been read, so there is already a record for every
    // level and [] never has to create an empty one. If a level is repeated, the rows write to the
    // same record and the last one stays.
    for (const XmlElement& row : document.root().all("Material/Intensify"))
        for (const auto& [stone, attribute] : STONES)
            smithyMaterialMap[row.integer("level")]->stoneObj.set(stone, row.text(attribute));
    smithyGoldMap = tableOf<StrengthenGoldData>(document, "Gold/Intensify", "level");
    smithyCompositeMap = tableOf<CompositeData>(document, "Composite/Data", "level");
}

namespace {

// Adds so many of a material, where there are any.
Ref<ItemMeltingVO> addMaterial(std::vector<Ref<ItemMeltingVO>>& materials, int item, int count) {
    // The record is returned even when it isn't added, so that a caller can set further fields
    // without testing the count. With a count of 0 such a change touches only a record that is in
    // no list.
    const Ref<ItemMeltingVO> material = make<ItemMeltingVO>();
    material->item_id = item;
    material->cur_num = count;
    if (count != 0)
        materials.push_back(material);
    return material;
}

}  // namespace

DataManager::Table<CardMeltData> DataManager::cardMeltMap;
void DataManager::analysisCardMeltXML(Document document) {
    // Makes the records first; the loop below then finds them by the same "cid" and adds what
    // tableOf can't read, the numbered pairs.
    cardMeltMap = tableOf<CardMeltData>(document, "equip", "cid", {{"cid", "id"}, {"level", "lv"}});
    for (const XmlElement& row : document.root().all("equip")) {
        // Collects item1 with itemNum1 up to item5 with itemNum5. Pairs with a count of 0 are left
        // out and the rest close up, so a position in the list says nothing about the number in
        // the attribute: if only pairs 1 and 4 are filled, they end up at 0 and 1.
        std::vector<Ref<ItemMeltingVO>> materials;
        for (int i = 1; i <= 5; ++i)
            addMaterial(materials, row.integer(numbered("item", i)), row.integer(numbered("itemNum", i)));
        // The list is replaced, not extended, so a repeated "cid" ends with the materials of its
        // last row, in step with the other fields of the record.
        cardMeltMap[row.integer("cid")]->item_Arr = std::move(materials);
    }
}

DataManager::Table<MeltingCardData> DataManager::meltingCardMap;
void DataManager::analysisMeltingCardXML(Document document) {
    meltingCardMap = tableOf<MeltingCardData>(document, "MeltingCard", "cid", {{"cid", "id"}});
    for (const XmlElement& row : document.root().all("MeltingCard")) {
        std::vector<Ref<ItemMeltingVO>> materials;
        // The name is a std::string so that + can join it with a suffix, giving "low_id",
        // "low_num" and "low_value". The value goes into gold on the record that addMaterial
        // returns, whether or not that was added to the list.
        for (const std::string grade : {"low", "mid", "high"})
            addMaterial(materials, row.integer(grade + "_id"), row.integer(grade + "_num"))->gold =
                row.real(grade + "_value");
        meltingCardMap[row.integer("cid")]->item_Arr = std::move(materials);
    }
}

DataManager::Table<RoleExpandBagData> DataManager::expandBagMap;
void DataManager::analysisExpandBagXML(Document document) {
    expandBagMap = tableOf<RoleExpandBagData>(document, "expandBag", "nowBagNum");
}

DataManager::Table<ItemStrength, std::string> DataManager::itemStrengthAll;
// The key is put together from three attributes, so the table is filled by hand and keyed by text.
void DataManager::analysisItemStrenth(Document document) {
    itemStrengthAll.clear();
    for (const XmlElement& row : document.root().all("item_strength")) {
        // itemFlag must still be empty at this point, since the loop appends to it and puts "_"
        // only before parts that find text already there. Type 2, quality 4 and level 10 give "2",
        // "2_4" and finally "2_4_10", the form a lookup has to use.
        const Ref<ItemStrength> price = rowOf<ItemStrength>(row);
        for (const char* part : {"item_type", "quality", "level"})
            price->itemFlag.append(price->itemFlag.empty() ? "" : "_").append(row.text(part));
        itemStrengthAll[price->itemFlag] = price;
    }
}

std::map<int, int, std::less<>> DataManager::itemThroughAll;
// Holds one coin amount per quality, so a plain map of numbers is enough. A later row of the same
// quality replaces the earlier amount.
void DataManager::analysisItemThrough(Document document) {
    itemThroughAll.clear();
    for (const XmlElement& row : document.root().all("item_through"))
        itemThroughAll[row.integer("quality")] = row.integer("coin");
}

DataManager::Table<StrengthenDesc> DataManager::itemStrengthDesc;
// Two of these columns are lists, and they are cut differently: "item_add" at commas,
// "strength_level" at bars. The other three are only renamed.
void DataManager::analysisItemStrengthDesc(Document document) {
    itemStrengthDesc = tableOf<StrengthenDesc>(document, "itemStrengthDesc", "item_id",
                                               {{"item_id", "id"},
                                                {"item_name", "name"},
                                                {"equip_type", "equipType"},
                                                {"item_add", "equipPropety", ','},
                                                {"strength_level", "strengthPropety", '|'}});
}

// Campaign, dungeons and tower.

DataManager::Table<WorldMapData> DataManager::worldMap;
void DataManager::analysisWorldMapXML(Document document) {
    worldMap = tableOf<WorldMapData>(document, "worldMap", "id");
}

DataManager::Table<NpcInfoData> DataManager::npcInfoMap;
std::map<int, std::vector<Ref<NpcInfoData>>, std::less<>> DataManager::chapterMap;
void DataManager::analysisNpcInfo(Document document) {
    // Must come before the loop, which dereferences the record of each id without a test.
    npcInfoMap = tableOf<NpcInfoData>(document, "npcInfo", "id");
    for (const XmlElement& row : document.root().all("npcInfo")) {
        NpcInfoData& stage = *npcInfoMap[row.integer("id")];
        // Both lists are emptied per row, so each ends with three entries even when an id appears
        // twice: info1 to info3 lie at 0 to 2, and typeLevelArr runs alongside with the same
        // positions.
        stage.infoArr.clear();
        stage.typeLevelArr.clear();
        for (int i = 1; i <= 3; ++i) {
            stage.infoArr.emplace_back(row.text(numbered("info", i)));
            // The attribute is spelled "tepylevel_" in the data; the name here has to match it
            // letter for letter.
            stage.typeLevelArr.push_back(row.integer(numbered("tepylevel_", i)));
        }
    }
    // The chapters are grouped from the finished table rather than from the rows, so a stage whose
    // id is repeated appears once, under the map_id of its last row. Whenever npcInfoMap is
    // rebuilt, this map has to be rebuilt with it.
    chapterMap.clear();
    for (const auto& [id, stage] : npcInfoMap)
        chapterMap[stage->map_id].push_back(stage);
}

namespace {

// Appends one award and fills it in place. For currencies the type carries the name and the id is
// 0.
void addAward(std::vector<Ref<BaseNpcAwardData>>& awards, std::string_view type, int id, int num) {
    awards.push_back(make<BaseNpcAwardData>());
    awards.back()->type = type;
    awards.back()->id = id;
    awards.back()->num = num;
}

// What a stage gives for so many stars: cards, then currencies, then items.
std::vector<Ref<BaseNpcAwardData>> awardsOf(const XmlElement& row, int stars) {
    // The attributes of one star level share a prefix. For two stars it is "lv2_", so
    // number("card", 1) reads "lv2_card1" and number("cardnum", 1) reads "lv2_cardnum1".
    const std::string level = numbered("lv", stars) + "_";
    const auto number = [&](const char* name, int i) { return row.integer(numbered(level + name, i)); };
    std::vector<Ref<BaseNpcAwardData>> awards;
    // A card needs both an id and a count; a slot with either at 0 gives nothing.
    for (int i = 1; i <= 3; ++i)
        if (number("card", i) != 0 && number("cardnum", i) != 0)
            addAward(awards, "card", number("card", i), number("cardnum", i));
    // Here the amount alone decides, because a currency is known by the text in its "resource"
    // attribute and has no number of its own.
    for (int i = 1; i <= 3; ++i)
        if (number("resourcenum", i) != 0)
            addAward(awards, row.text(numbered(level + "resource", i)), 0, number("resourcenum", i));
    // There are five slots for items, against three each for cards and currencies.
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
        const Ref<NpcAwardData> stage = make<NpcAwardData>();
        stage->id = row.integer("npc_id");
        // A list is added for each star level even if it is empty, so the awards for n stars are
        // found at index n - 1.
        for (int stars = 1; stars <= 3; ++stars)
            stage->AwardArr.push_back(awardsOf(row, stars));
        npcAwardMap[stage->id] = stage;
    }
}

namespace {

// "1118|刘备|汉室倾颓……": who speaks, by picture and name, and the line.
Ref<StoryContentData> lineOf(std::vector<std::string> parts) {
    // Brings the line to exactly three parts, so the reads below can't run past the end. Missing
    // parts become empty text: "1118|刘备" is a line without words. Anything after a third '|' is
    // dropped, so the spoken text can't contain one.
    parts.resize(3);
    const Ref<StoryContentData> line = make<StoryContentData>();
    line->res = Value(parts[0]).toInt();
    line->name = parts[1];
    line->content = parts[2];
    return line;
}

}  // namespace

DataManager::Table<StoryInfoData> DataManager::storyMap;
void DataManager::analysisStoryInfo(Document document) {
    // A limit on what is accepted, not a place to cut: see how the loop below tests it.
    constexpr int MOST_LINES = 100;
    storyMap = tableOf<StoryInfoData>(document, "storyInfo", "id");
    for (const XmlElement& row : document.root().all("storyInfo")) {
        StoryInfoData& story = *storyMap[row.integer("id")];
        // The lines are appended, so the list is emptied first; a repeated id then keeps only the
        // lines of its last row.
        story.talks.clear();
        const int count = row.integer("infoCount");
        // The limit is tested against count, which doesn't change in the loop. A story with an
        // infoCount of 100 gets all its lines, one with 101 gets none rather than the first
        // hundred. A count of 0 or less gives none either.
        for (int i = 1; i <= count && count <= MOST_LINES; ++i)
            story.talks.push_back(lineOf(row.list(numbered("info", i), '|')));
    }
}

DataManager::Table<StoryOpData> DataManager::storyOpMap;
void DataManager::analysisStoryOp(Document document) {
    storyOpMap = tableOf<StoryOpData>(document, "storyop", "map_id");
}

DataManager::Table<BattleStoryData> DataManager::battleStroyMap;
// The talks are child elements of their map, so they are searched from the row, not from the root,
// and keep the order of the file. The map is keyed by the id of the finished record.
void DataManager::analysisBattleStoryXML(Document document) {
    battleStroyMap.clear();
    for (const XmlElement& row : document.root().all("map")) {
        const Ref<BattleStoryData> story = rowOf<BattleStoryData>(row);
        for (const XmlElement& talk : row.all("story"))
            story->talks.push_back(rowOf<BattleTalkData>(talk));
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
        const Ref<HangData> area = rowOf<HangData>(row, {{"open_level", "openLv"}});
        // Three places are added whatever the row contains, unlike the materials of a melting
        // recipe, so place i lies at index i - 1.
        for (int i = 1; i <= 3; ++i) {
            const Ref<ItemPointVO> place = make<ItemPointVO>();
            // "pid1" becomes the item_id of the first place; the other numbered attributes go to
            // the field of the same name, "exp1" to exp.
            row.fill(*place, numbered("pid", i), "item_id");
            for (const char* field : {"name", "res", "desc", "time", "intro", "exp", "silver"})
                row.fill(*place, numbered(field, i), field);
            // This attribute has no number: the three places of an area get the same reward.
            row.fill(*place, "reward", "reward");
            area->item_Arr.push_back(place);
        }
        hangMap[area->id] = area;
    }
}

DataManager::Table<CopyData> DataManager::copyMap;
DataManager::Table<CopyData> DataManager::treasureMap;
DataManager::Table<LuckyDrawOddsVO> DataManager::luckyDrawOddsMap;
// Three branches of one file fill three tables. Copies and treasures share a record type, but only
// for copies is "reward" cut at commas into rewards.
void DataManager::analysisCopyXML(Document document) {
    copyMap = tableOf<CopyData>(document, "Copy/copy", "id", {{"reward", "rewards", ','}});
    treasureMap = tableOf<CopyData>(document, "Treasure/treasure", "id");
    luckyDrawOddsMap = tableOf<LuckyDrawOddsVO>(document, "LuckyDraw/reward", "id", {{"pos", "randPos"}});
}

DataManager::Table<CopyRewardData> DataManager::copyRewardMap;
// The attribute and the field have the same name here; the column is there for the separator,
// which makes the value a list.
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
    // The loop that follows changes the records in place. The const on its entries covers the key
    // and the reference, not the record behind it, so firstTxt and secondTxt can be rewritten
    // through pointers.
    towerRewardMap = tableOf<TowerRewardData>(document, "reward", "id");
    // The first two are amounts: what is no number shows as 0.
    for (const auto& [id, reward] : towerRewardMap)
        for (std::string* amount : {&reward->firstTxt, &reward->secondTxt})
            *amount = std::to_string(engine::cut(engine::wholeNumber(*amount)));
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
// The only change from a plain table is "reward", which is cut at commas and stored as award.
void DataManager::analysisDownCityTenAwardXML(Document document) {
    downCityTenAward = tableOf<DownCityTenAwardData>(document, "downCity", "id", {{"reward", "award", ','}});
}

// Economy, tasks and events.

DataManager::Table<VipData> DataManager::vipInfoMap;
void DataManager::analysisVipXML(Document document) {
    vipInfoMap = tableOf<VipData>(document, "VipInfo/Intensify", "vip_level");
}

namespace {

// Reads rows that offer up to `most` numbered gifts, for both kinds of VIP reward. The result is
// keyed by vip_level, and a later row of the same level replaces the whole earlier gift.
DataManager::Table<VipAwardData> giftsOf(const XmlDocument& document, std::string_view path, int most) {
    DataManager::Table<VipAwardData> gifts;
    for (const XmlElement& row : document.root().all(path)) {
        const Ref<VipAwardData> gift = make<VipAwardData>();
        gift->vip_level = row.integer("vip_level");
        for (int i = 1; i <= most; ++i) {
            const Ref<BaseAwardData> award = make<BaseAwardData>();
            row.fill(*award, numbered("itemType", i), "type");
            row.fill(*award, numbered("item", i), "id");
            row.fill(*award, numbered("itemNum", i), "num");
            // The id decides whether a slot counts; its type and number aren't looked at. Empty
            // slots leave no gap, so gifts in slots 1 and 3 become entries 0 and 1.
            if (award->id != 0)
                gift->item_Arr.push_back(award);
        }
        gifts[gift->vip_level] = gift;
    }
    return gifts;
}

}  // namespace

DataManager::Table<VipAwardData> DataManager::vipAwardMap;
DataManager::Table<VipAwardData> DataManager::vipCardMap;
void DataManager::analysisVipAwardXML(Document document) {
    // Rewards have four slots a row and cards two. A row with more needs a higher number here, or
    // the extra slots are not read.
    vipAwardMap = giftsOf(document, "vipReward/vipReward", 4);
    vipCardMap = giftsOf(document, "vipCard/vipCard", 2);
}

DataManager::Table<BaseAwardData> DataManager::firstPayRewardMap;
// The rows are keyed by their position. size() is taken before the new entry goes in, so the first
// row gets 0, the second 1 and so on. This relies on the map being cleared first.
void DataManager::analysisFirstPayReward(Document document) {
    firstPayRewardMap.clear();
    for (const XmlElement& row : document.root().all("firstPayReward"))
        firstPayRewardMap[static_cast<int>(firstPayRewardMap.size())] = rowOf<BaseAwardData>(row);
}

DataManager::Table<PayData> DataManager::payMap;
void DataManager::analysisPayXML(Document document) {
    payMap = tableOf<PayData>(document, "pay", "id", {{"desc", "pay_desc"}, {"isDisplay", "pay_isDisplay"}});
    // Options that aren't to be shown are removed after the table is complete. When an id is
    // repeated, the last row therefore decides whether the option stays, and code that looks up a
    // pay id must expect to find nothing.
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
// goto is a reserved word in C++ and can't name a field, so the attribute is stored as task_goto.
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

// "5000,10000|8,10": groups of numbers.
std::vector<std::vector<std::string>> groupsOf(const XmlElement& row, std::string_view attribute) {
    // Cuts first at the bars, then each group at the commas: "5000,10000|8,10" becomes {"5000",
    // "10000"} and {"8", "10"}. The numbers stay text, so whoever uses them has to convert them.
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
    // Second pass, for the attributes that hold groups within groups, which a column with its
    // single separator can't express. The records exist already, and each list is assigned whole,
    // so a repeated id keeps the values of its last row.
    for (const XmlElement& row : document.root().all("corpsTechs/corpsTechs")) {
        CorpsTechsData& level = *corpsTechsMap[row.integer("id")];
        level.quartermaster = groupsOf(row, "quartermaster");
        level.emblem = groupsOf(row, "emblem");
        level.attack = groupsOf(row, "attack");
        level.defense = groupsOf(row, "defense");
        level.silver = groupsOf(row, "silver");
        level.experience = groupsOf(row, "experience");
        level.guild = groupsOf(row, "guild");
        level.welfare = groupsOf(row, "welfare");
    }
    // The same file has a second branch with its own ids. Its rows go into a separate table, so
    // they can't overwrite the levels above, and their group lists are not filled from here.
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

XmlDocument DataManager::shipped(Text name) {
    // The name comes without folder or ending: "card" is read from dataXmlUrl followed by
    // "card.xml".
    const std::string file = GameConfig::dataXmlUrl + std::string(name) + ".xml";
    // A file that can't be read is passed on as empty bytes, so parse() is called either way, and
    // gets the name along with the content.
    return XmlDocument::parse(engine::Folder::application().read(file).value_or(engine::Bytes()), name);
}

// Fills the tables one file after another, asking `file` for each document by name. The caller
// thus decides where the data comes from. A new data file needs an entry in the list below, placed
// after those whose tables it looks into.
void DataManager::initialize(const std::function<XmlDocument(Text name)>& file) {
    // Cards look up their skills and families, so those come first.
    constexpr std::pair<const char*, void (*)(Document)> FILES[] = {
        {"active_skill", &DataManager::analysisActiveSkillXML},
        {"buff", &DataManager::analysisBuffXML},
        {"sub_career", &DataManager::analysisSubCareer},
        {"skill", &DataManager::analysisSkillXML},
        {"card", &DataManager::analysisCardXML},
        {"compose", &DataManager::analysisComposeXML},
        {"decompose", &DataManager::analysisDecompose},
        {"copy", &DataManager::analysisCopyXML},
        {"hang", &DataManager::analysisHangXML},
        {"item", &DataManager::analysisItemXML},
        {"smithy", &DataManager::analysisSmithyXML},
        {"specialMeltingCard", &DataManager::analysisCardMeltXML},
        {"worldMap", &DataManager::analysisWorldMapXML},
        {"towerShopItem", &DataManager::analysisTowerShopItemXML},
        {"tearPackageItem", &DataManager::analysisTearPackageItemXML},
        {"career", &DataManager::analysisCareer},
        {"mapAwardList", &DataManager::analysisNpcAwardMapXML},
        {"npcInfo", &DataManager::analysisNpcInfo},
        {"towerMainEnemy", &DataManager::analysisTowerMainEnemyXML},
        {"tower", &DataManager::analysisTowerXml},
        {"prestigeExp", &DataManager::analysisCollectionReputation},
        {"task", &DataManager::analysisTaskXML},
        {"meltingCard", &DataManager::analysisMeltingCardXML},
        {"resetFloorGold", &DataManager::analtsisTowerResetGold},
        {"mail", &DataManager::analtsisMail},
        {"mine_vip", &DataManager::analtsisMine},
        {"battleAssetConfig", &DataManager::analtsisBattleAssetConfig},
        {"levelConfig", &DataManager::analtsisLevelConfig},
        {"atlasConfig", &DataManager::analtsisAtlasConfig},
        {"combine_card", &DataManager::analysisCombineCardCostXML},
        {"vip", &DataManager::analysisVipXML},
        {"buyOrder", &DataManager::analysisBuyOrder},
        {"vipReward", &DataManager::analysisVipAwardXML},
        {"firstPayReward", &DataManager::analysisFirstPayReward},
        {"expandBag", &DataManager::analysisExpandBagXML},
        {"activity", &DataManager::analysisActivityXML},
        {"cardEvoGropress", &DataManager::analysisCardEvoGropressXML},
        {"slot", &DataManager::analySlotXML},
        {"cardSchool", &DataManager::analysisCardSchoolXML},
        {"provenance", &DataManager::analysisProvenanceXML},
        {"battleStory", &DataManager::analysisBattleStoryXML},
        {"newerTips", &DataManager::analysisNewerTips},
        {"midasTouch", &DataManager::analysisMidasTouchXML},
        {"achievement", &DataManager::analysisAchievement},
        {"addImageLabel", &DataManager::analysisAddImageLabel},
        {"fishOffset", &DataManager::analyFishOffsetXML},
        {"corpsTechs", &DataManager::analysisCorpsTechsXML},
        {"itemStrength", &DataManager::analysisItemStrenth},
        {"itemThrough", &DataManager::analysisItemThrough},
        {"itemStrengthDesc", &DataManager::analysisItemStrengthDesc},
        {"storyInfo", &DataManager::analysisStoryInfo},
        {"storyop", &DataManager::analysisStoryOp},
        {"ptasklist", &DataManager::analysisTaskList},
        {"hyperlink", &DataManager::analysisLinkXML},
        {"copyReward", &DataManager::analysisCopyReward},
        {"facebookShare", &DataManager::analysisShareXML},
        {"coldTimeGold", &DataManager::analysisWipeGoldNumReward},
        {"passFunsTask", &DataManager::analysisPassFunsTaskXML},
        {"reStore", &DataManager::analysisReStoreData},
        {"downCity", &DataManager::analysisDownCityTenAwardXML},
        {"magicCard", &DataManager::analysisMagicCardXML},
        {"trade", &DataManager::analysisTradeExpXML},
    };
    // The document is a temporary that ends with this statement, so an analyser has to copy the
    // texts it wants to keep, as the tables of strings do.
    for (const auto& [name, analyse] : FILES)
        analyse(file(name));
    // Runs once the files in the list are in their tables. "pay" is not in that list: it is asked
    // for below, and only when isDebugger is set.
    getSettingData();
    if (GameConfig::isDebugger)
        analysisPayXML(file("pay"));
}

}  // namespace game
