// Reads the tables of items and crafting.
#include "game/manager/tables/Rows.h"
#include "game/records/common/CardMeltData.h"
#include "game/records/common/CombineCardCost.h"
#include "game/records/common/ComposeData.h"
#include "game/records/common/DecomposeData.h"
#include "game/records/common/ItemData.h"
#include "game/records/common/MeltingCardData.h"
#include "game/records/generated/CardsAndItems.h"
#include "game/records/role/RoleExpandBagData.h"
#include "game/records/smithy/CompositeData.h"
#include "game/records/smithy/ItemStrength.h"
#include "game/records/smithy/StrengthenData.h"
#include "game/records/smithy/StrengthenDesc.h"
#include "game/records/smithy/StrengthenGoldData.h"

namespace game {

DataManager::Table<ItemData> DataManager::itemMap;
void DataManager::analysisItemXML(Document document) {
    // Builds a new table and assigns it, so rows of an earlier load disappear. The `source`
    // attribute becomes a list: "3|7" gives the two entries 3 and 7.
    itemMap = tableOf<ItemData>(document, "equip", "item_id", {{"source", "source", '|'}});
}

// Gives an empty record at worst, so BuyCanvas can read `item_name` without a check. An unknown id
// is reported as a mistake, and the record of CLOTH_HELMET takes its place if the table has one.
// Without `isClone` the caller gets the table's own record, and a change to it is seen by later
// callers.
Ref<ItemData> DataManager::getItemByID(int id, bool isClone) {
    return findOrFallback(itemMap, id, Item::CLOTH_HELMET, isClone, "不存在的道具ID:");
}

DataManager::Table<ComposeData> DataManager::composeMap;
void DataManager::analysisComposeXML(Document document) {
    composeMap = tableOf<ComposeData>(document, "compose", "id");
}

// An unknown id is only logged and gives null, so callers must check the result.
Ref<ComposeData> DataManager::getComposeByID(int id) {
    return find(composeMap, id, "不存在的卡牌种类");
}

DataManager::Table<DecomposeData> DataManager::decomposeMap;
void DataManager::analysisDecompose(Document document) {
    decomposeMap = tableOf<DecomposeData>(document, "decompose", "id");
}

Ref<DecomposeData> DataManager::getDecomposeByID(int id) {
    return find(decomposeMap, id, "不存在的卡牌种类");
}

// The key is not an attribute of the row but is joined from two of them, so tableOf() cannot build
// this table.
DataManager::Table<CombineCardCost> DataManager::combineCardCostMap;
void DataManager::analysisCombineCardCostXML(Document document) {
    // The rows go straight into the lasting table. Without this, a second load would report its
    // keys as duplicates.
    combineCardCostMap.clear();
    for (const XmlElement& row : document.root().all("combine_card")) {
        const Ref<CombineCardCost> cost =
            recordOf<CombineCardCost>(row, {{"card_quality", "quality"}, {"consume_silver", "cost"}});
        // Joins the digits as text and does not add them: quality "3" and num "2" give "32", so
        // the id is 32.
        cost->id = Value(std::string(row.text("card_quality")).append(row.text("num"))).toInt();
        addRow(combineCardCostMap, row, cost->id, cost);
    }
}

// `id` must be joined in the same way as at loading, the quality first and then the number.
Ref<CombineCardCost> DataManager::getCombineaCard(int id) {
    return find(combineCardCostMap, id, "不存在的卡牌品质");
}

DataManager::Table<StrengthenData> DataManager::smithyMaterialMap;
DataManager::Table<StrengthenGoldData> DataManager::smithyGoldMap;
DataManager::Table<CompositeData> DataManager::smithyCompositeMap;
void DataManager::analysisSmithyXML(Document document) {
    // Pairs the id of each material with the attribute that holds its amount. The id, as text,
    // becomes the key in `stoneObj`.
    constexpr std::pair<Item::Id, const char*> STONES[] = {{Item::STONE_1, "oneStone"},
                                                           {Item::STONE_2, "twoStone"},
                                                           {Item::STONE_3, "threeStone"},
                                                           {Item::STONE_4, "fourStone"},
                                                           {Item::EXPERIENCE, "fiveStone"}};
    // Must come before the loop below, which looks up each row's record by level and uses it at
    // once. On an empty table, operator[] would insert an empty reference there.
    smithyMaterialMap = tableOf<StrengthenData>(document, "Material/Intensify", "level");
    for (const XmlElement& row : document.root().all("Material/Intensify"))
        for (const auto& [stone, attribute] : STONES)
            smithyMaterialMap[row.integer("level")]->stoneObj.set(std::to_string(stone), row.text(attribute));
    smithyGoldMap = tableOf<StrengthenGoldData>(document, "Gold/Intensify", "level");
    smithyCompositeMap = tableOf<CompositeData>(document, "Composite/Data", "level");
}

namespace {

// Creates a material and returns it. Adds it to the list only if `count` is not 0.
Ref<ItemMeltingVO> addMaterial(std::vector<Ref<ItemMeltingVO>>& materials, int item, int count) {
    // The caller gets the material even when it is left out of the list, so it can set more fields
    // without a check. The list holds the same object, so these later changes show there too.
    const Ref<ItemMeltingVO> material = make<ItemMeltingVO>();
    material->item_id = item;
    material->cur_num = count;
    // Unused slots are dropped, so the list can be shorter than the number of slots, and a
    // position in it does not tell the slot.
    if (count != 0)
        materials.push_back(material);
    return material;
}

}  // namespace

DataManager::Table<CardMeltData> DataManager::cardMeltMap;
void DataManager::analysisCardMeltXML(Document document) {
    cardMeltMap = tableOf<CardMeltData>(document, "equip", "cid", {{"cid", "id"}, {"level", "lv"}});
    // A second pass over the same rows, because the materials are spread over numbered attributes
    // that a Column cannot describe. It reads item1 with itemNum1, up to item5 with itemNum5.
    for (const XmlElement& row : document.root().all("equip")) {
        std::vector<Ref<ItemMeltingVO>> materials;
        for (int i = 1; i <= 5; ++i)
            addMaterial(materials, row.integer(numbered("item", i)), row.integer(numbered("itemNum", i)));
        cardMeltMap[row.integer("cid")]->item_Arr = std::move(materials);
    }
}

// Returns a copy, so the caller can change its fields without changing the table's record. An
// unknown id stays null.
Ref<CardMeltData> DataManager::getCardMeltByID(int id) {
    return copyOf(find(cardMeltMap, id, "不存在的熔炼卡牌ID："));
}

DataManager::Table<MeltingCardData> DataManager::meltingCardMap;
void DataManager::analysisMeltingCardXML(Document document) {
    meltingCardMap = tableOf<MeltingCardData>(document, "MeltingCard", "cid", {{"cid", "id"}});
    for (const XmlElement& row : document.root().all("MeltingCard")) {
        std::vector<Ref<ItemMeltingVO>> materials;
        // `grade` is a std::string because + cannot join two plain character pointers. For "low"
        // the loop reads low_id, low_num and low_value.
        for (const std::string grade : {"low", "mid", "high"})
            addMaterial(materials, row.integer(grade + "_id"), row.integer(grade + "_num"))->gold =
                row.real(grade + "_value");
        meltingCardMap[row.integer("cid")]->item_Arr = std::move(materials);
    }
}

// Unlike getCardMeltByID(), this hands out the table's own record, so callers should only read it.
Ref<MeltingCardData> DataManager::getMeltingCardById(int id) {
    return find(meltingCardMap, id, "不存在的此卡牌材料：");
}

DataManager::Table<RoleExpandBagData> DataManager::expandBagMap;
void DataManager::analysisExpandBagXML(Document document) {
    expandBagMap = tableOf<RoleExpandBagData>(document, "expandBag", "nowBagNum");
}

// Only an exact match counts: a bag size between two rows gives null.
Ref<RoleExpandBagData> DataManager::getExpandBagByNum(int num) {
    return find(expandBagMap, num, "expandBag.xml 不存在的背包数量 ID：");
}

DataManager::Table<ItemStrength, std::string> DataManager::itemStrengthAll;
void DataManager::analysisItemStrenth(Document document) {
    itemStrengthAll.clear();
    for (const XmlElement& row : document.root().all("item_strength")) {
        const Ref<ItemStrength> price = recordOf<ItemStrength>(row);
        // Joins the three texts with "_", and the first gets none before it. Type 2, quality 3 and
        // level 10 give "2_3_10".
        for (const char* part : {"item_type", "quality", "level"})
            price->itemFlag.append(price->itemFlag.empty() ? "" : "_").append(row.text(part));
        addRow(itemStrengthAll, row, price->itemFlag, price);
    }
}

int DataManager::getItemStrengthByID(int itemType, int quality, int level) {
    // Must have the same form as the key made at loading. The numbers are written without leading
    // zeros, so a row with level "05" would not be found by level 5.
    const std::string key =
        std::to_string(itemType) + "_" + std::to_string(quality) + "_" + std::to_string(level);
    const Ref<ItemStrength> price = find(itemStrengthAll, key, "不存在的强化等级:");
    // 0 also stands for a missing row, which find() has logged.
    return price ? price->money : 0;
}

// Holds the coins themselves and not records, so addRow() is called directly with two numbers.
std::map<int, int, std::less<>> DataManager::itemThroughAll;
void DataManager::analysisItemThrough(Document document) {
    itemThroughAll.clear();
    for (const XmlElement& row : document.root().all("item_through"))
        addRow(itemThroughAll, row, row.integer("quality"), row.integer("coin"));
}

// find() treats 0 as an empty entry, so a row with 0 coins is logged as missing too. The result is
// 0 either way.
int DataManager::getItemThroughByID(int quality) {
    return find(itemThroughAll, quality, "不存在的突破等级:");
}

DataManager::Table<StrengthenDesc> DataManager::itemStrengthDesc;
void DataManager::analysisItemStrengthDesc(Document document) {
    itemStrengthDesc = tableOf<StrengthenDesc>(document, "itemStrengthDesc", "item_id",
                                               {{"item_id", "id"},
                                                {"item_name", "name"},
                                                {"equip_type", "equipType"},
                                                {"item_add", "equipPropety", ','},
                                                {"strength_level", "strengthPropety", '|'}});
}

// `level` is a position that starts at 0. With "5|10|15", level 1 gives "10", while level 3 or -1
// gives an empty text without a log entry.
std::string DataManager::getItemStrengthDescIncrease(int id, int level) {
    const Ref<StrengthenDesc> piece = find(itemStrengthDesc, id, "不存在的id:");
    const bool hasValue = piece && level >= 0 && level < static_cast<int>(piece->strengthPropety.size());
    return hasValue ? piece->strengthPropety[static_cast<std::size_t>(level)] : "";
}

// Joins the list again with commas: the kinds "a" and "b" give "a,b". An unknown id gives an empty
// text.
std::string DataManager::getItemStrengthDesc(int id) {
    std::string joined;
    if (const Ref<StrengthenDesc> piece = find(itemStrengthDesc, id, "不存在的id:"))
        for (const std::string& kind : piece->equipPropety)
            joined += (joined.empty() ? "" : ",") + kind;
    return joined;
}

}  // namespace game
