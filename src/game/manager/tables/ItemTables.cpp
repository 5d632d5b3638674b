// Reads the tables of items and crafting.
#include "game/manager/tables/Rows.h"

namespace game {

DataManager::Table<ItemData> DataManager::itemMap;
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
void DataManager::analysisCombineCardCostXML(Document document) {
    combineCardCostMap.clear();
    for (const XmlElement& row : document.root().all("combine_card")) {
        const Ref<CombineCardCost> cost =
            recordOf<CombineCardCost>(row, {{"card_quality", "quality"}, {"consume_silver", "cost"}});
        cost->id = Value(std::string(row.text("card_quality")).append(row.text("num"))).toInt();
        combineCardCostMap[cost->id] = cost;
    }
}

DataManager::Table<StrengthenData> DataManager::smithyMaterialMap;
DataManager::Table<StrengthenGoldData> DataManager::smithyGoldMap;
DataManager::Table<CompositeData> DataManager::smithyCompositeMap;
void DataManager::analysisSmithyXML(Document document) {
    constexpr std::pair<const char*, const char*> STONES[] = {{"1111057", "oneStone"},
                                                              {"1111058", "twoStone"},
                                                              {"1111059", "threeStone"},
                                                              {"1111060", "fourStone"},
                                                              {"1111080", "fiveStone"}};
    smithyMaterialMap = tableOf<StrengthenData>(document, "Material/Intensify", "level");
    for (const XmlElement& row : document.root().all("Material/Intensify"))
        for (const auto& [stone, attribute] : STONES)
            smithyMaterialMap[row.integer("level")]->stoneObj.set(stone, row.text(attribute));
    smithyGoldMap = tableOf<StrengthenGoldData>(document, "Gold/Intensify", "level");
    smithyCompositeMap = tableOf<CompositeData>(document, "Composite/Data", "level");
}

namespace {

// Creates a material and returns it. Adds it to the list only if `count` is not 0.
Ref<ItemMeltingVO> addMaterial(std::vector<Ref<ItemMeltingVO>>& materials, int item, int count) {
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
    cardMeltMap = tableOf<CardMeltData>(document, "equip", "cid", {{"cid", "id"}, {"level", "lv"}});
    for (const XmlElement& row : document.root().all("equip")) {
        std::vector<Ref<ItemMeltingVO>> materials;
        for (int i = 1; i <= 5; ++i)
            addMaterial(materials, row.integer(numbered("item", i)), row.integer(numbered("itemNum", i)));
        cardMeltMap[row.integer("cid")]->item_Arr = std::move(materials);
    }
}

DataManager::Table<MeltingCardData> DataManager::meltingCardMap;
void DataManager::analysisMeltingCardXML(Document document) {
    meltingCardMap = tableOf<MeltingCardData>(document, "MeltingCard", "cid", {{"cid", "id"}});
    for (const XmlElement& row : document.root().all("MeltingCard")) {
        std::vector<Ref<ItemMeltingVO>> materials;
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
void DataManager::analysisItemStrenth(Document document) {
    itemStrengthAll.clear();
    for (const XmlElement& row : document.root().all("item_strength")) {
        const Ref<ItemStrength> price = recordOf<ItemStrength>(row);
        for (const char* part : {"item_type", "quality", "level"})
            price->itemFlag.append(price->itemFlag.empty() ? "" : "_").append(row.text(part));
        itemStrengthAll[price->itemFlag] = price;
    }
}

std::map<int, int, std::less<>> DataManager::itemThroughAll;
void DataManager::analysisItemThrough(Document document) {
    itemThroughAll.clear();
    for (const XmlElement& row : document.root().all("item_through"))
        itemThroughAll[row.integer("quality")] = row.integer("coin");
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

}  // namespace game
