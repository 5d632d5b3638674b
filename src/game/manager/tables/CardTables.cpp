// Reads the tables of cards, skills, careers and player levels, and those of tips, pictures and web
// addresses.
#include <random>

#include "engine/core/RandomGenerator.h"
#include "game/manager/tables/Rows.h"
#include "game/records/alchemy/MagicCardData.h"
#include "game/records/cardSchool/CardSchoolData.h"
#include "game/records/common/ActiveSkillData.h"
#include "game/records/common/AddImageLabelData.h"
#include "game/records/common/AssetConfig.h"
#include "game/records/common/BuffData.h"
#include "game/records/common/CardData.h"
#include "game/records/common/CardEvoGropressData.h"
#include "game/records/common/CareerData.h"
#include "game/records/common/LevelData.h"
#include "game/records/common/ProvenanceData.h"
#include "game/records/common/SkillData.h"
#include "game/records/common/SubCareerData.h"
#include "game/records/midasTouch/MidasTouchData.h"

namespace game {

// Fills the tables that describe cards and what they can do, along with small text tables, and
// serves lookups in them. Most of the work is in analysisCardXML, which joins several tables: it
// takes sounds from subCareerMap, looks up skills in skillMap and adds the skills of spells to
// that map. Sub-careers and skills therefore have to be loaded before cards. Loading the skills
// again afterwards replaces skillMap and drops the spell entries until the cards are loaded again.
DataManager::Table<ActiveSkillData> DataManager::activeSkillMap;
void DataManager::analysisActiveSkillXML(Document document) {
    activeSkillMap = tableOf<ActiveSkillData>(document, "skill", "id");
}

Ref<ActiveSkillData> DataManager::getActiveSkillDataByID(int id) {
    return find(activeSkillMap, id, "active_skill.xml 不存在的主动技能 ID:");
}

DataManager::Table<BuffData> DataManager::buffMap;
void DataManager::analysisBuffXML(Document document) {
    buffMap = tableOf<BuffData>(document, "buff", "id");
}

// Hands out a copy, so a caller can change a buff without altering the table.
Ref<BuffData> DataManager::getBuffByID(int id) {
    return copyOf(findExisting(buffMap, id, "buff.xml 不存在的状态ID："));
}

DataManager::Table<SubCareerData> DataManager::subCareerMap;
void DataManager::analysisSubCareer(Document document) {
    subCareerMap = tableOf<SubCareerData>(document, "SubCareer", "id");
}

DataManager::Table<SkillData, std::string> DataManager::skillMap;
// Skills are keyed by text, so the ID in a lookup must match the text in the table.
void DataManager::analysisSkillXML(Document document) {
    skillMap = textTableOf<SkillData>(document, "skill", "id");
}

// Returns a clone of the stored skill. For an unknown ID it builds a new skill whose id and name
// are both that text, so "9999" yields a skill named "9999". Callers such as the card loader can
// thus use the result without a null check. The new skill is not added to skillMap.
Ref<SkillData> DataManager::getSkillByID(std::string_view id) {
    if (const Ref<SkillData> skill = findExisting(skillMap, std::string(id), "skill.xml 不存在的技能ID："))
        return skill->clone();
    Ref<SkillData> unknown = make<SkillData>();
    unknown->id = unknown->name = id;
    return unknown;
}

// Converts the number to the text key, so 42 looks up "42", and shares the handling of unknown IDs
// with the overload above.
Ref<SkillData> DataManager::getSkillByID(int id) {
    return getSkillByID(std::to_string(id));
}

namespace {

// Returns the skill that stands for a spell: it contains the spell's picture, texts and sound.
Ref<SkillData> skillOfSpell(const CardData& card) {
    // The texts are copied from the card, so this must run after the card's own columns have been
    // read.
    Ref<SkillData> skill = make<SkillData>();
    skill->id = std::to_string(card.id);
    skill->res = card.res;
    skill->name = card.name;
    skill->desc = card.desc;
    // The spell's picture ID also serves as its ball, converted from text to a number.
    skill->ball = Value(card.res).toInt();
    // Uses the map's own find, which neither inserts an entry nor logs. With an unknown
    // sub-career, the skill keeps its default sound.
    const auto subCareer = DataManager::subCareerMap.find(Value(card.sub_career).toInt());
    if (subCareer != DataManager::subCareerMap.end())
        skill->sound = subCareer->second->sound;
    return skill;
}

// Reads the skills that a card gets later. "5|42,10|38" means skill 42 from grade 5 on, and skill 38 from
// grade 10 on.
std::vector<Ref<NextSkillData>> readLaterSkills(const std::vector<std::string>& entries) {
    std::vector<Ref<NextSkillData>> skills;
    for (const std::string& entry : entries) {
        const std::vector<std::string> parts = split(entry, '|');
        // An entry needs both a level and a skill. Empty entries and those without '|' are
        // skipped, which also keeps the access to parts[1] in range.
        if (parts.size() < 2)
            continue;
        skills.push_back(make<NextSkillData>());
        skills.back()->need_level = Value(parts[0]).toInt();
        // The skill is fetched by its text ID and is a clone, so later changes to it affect this
        // card only.
        skills.back()->next_skill = DataManager::getSkillByID(parts[1]);
    }
    return skills;
}

}  // namespace

DataManager::Table<CardData> DataManager::cardMap;
// Builds each card in a fixed order: plain columns, the card's own skill if it is a spell, the
// listed skills, and then the skills gained later. Skills are resolved while the rows are read, so
// the result depends on what skillMap contains at that moment.
void DataManager::analysisCardXML(Document document) {
    cardMap.clear();
    for (const XmlElement& row : document.root().all("card")) {
        const Ref<CardData> card =
            recordOf<CardData>(row, {{"output", "provenance", ','}, {"source", "source", '|'}});
        // A career above NO_CAREER marks the card as a spell.
        card->isSkill = Value(card->career).toInt() > CareerData::NO_CAREER;
        if (card->isSkill) {
            // The spell's own skill is added before the listed ones, so for a spell skills[0] is
            // always the spell itself.
            card->skills.push_back(skillOfSpell(*card));
            // Makes the spell available to getSkillByID under the card's ID. An entry with the
            // same ID from the skill table is replaced. The map and the card share this one
            // record.
            skillMap[card->skills[0]->id] = card->skills[0];
        }
        // Empty names are left out because getSkillByID would turn them into a skill with an empty
        // id and name.
        for (const std::string& skill : row.list("skills", ','))
            if (!skill.empty())
                card->skills.push_back(getSkillByID(skill));
        card->skills_next = readLaterSkills(row.list("skills_next", ','));
        addRow(cardMap, row, card->id, card);
    }
}

// Card 1 is passed as the fallback for an unknown ID, so the card table should contain a card with
// ID 1. isClone lets the caller choose between a copy and the shared record.
Ref<CardData> DataManager::getCardByID(int id, bool isClone) {
    constexpr int FALLBACK_CARD = 1;
    return findOrFallback(cardMap, id, FALLBACK_CARD, isClone, "card.xml 不存在的卡牌ID：");
}

DataManager::Table<CareerData> DataManager::careerMap;
void DataManager::analysisCareer(Document document) {
    careerMap = tableOf<CareerData>(document, "data", "id");
}

Ref<CareerData> DataManager::getProfessionDataById(int id) {
    return find(careerMap, id, "不存在的职业或种族：");
}

DataManager::Table<CardSchoolData> DataManager::cardSchoolMap;
void DataManager::analysisCardSchoolXML(Document document) {
    cardSchoolMap = tableOf<CardSchoolData>(document, "card", "id");
}

DataManager::Table<CardEvoGropressData> DataManager::cardEvoGropressMap;
void DataManager::analysisCardEvoGropressXML(Document document) {
    // The cid column is both the key of the table and the value stored in the field id.
    cardEvoGropressMap = tableOf<CardEvoGropressData>(document, "card", "cid", {{"cid", "id"}});
}

Ref<CardEvoGropressData> DataManager::getCardEvoGropressByID(int id) {
    return find(cardEvoGropressMap, id, "不存在的卡牌", false);
}

DataManager::Table<LevelData> DataManager::levelConfig;
void DataManager::analtsisLevelConfig(Document document) {
    levelConfig = tableOf<LevelData>(document, "level", "id");
}

Ref<LevelData> DataManager::getLevelDataByID(int level) {
    return find(levelConfig, level, "levelConfig.xml 不存在的数据.");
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

// Returns null as long as the table is empty, so callers must be ready for a missing label style.
// The early check also avoids a lookup that is bound to miss.
Ref<AddImageLabelData> DataManager::getAddImageLabelDataByID(std::string_view type) {
    // The login screen creates texts before the tables have been loaded.
    return addImageLabelMap.empty() ? nullptr
                                    : find(addImageLabelMap, type, "不存在的addImageLabelXML type：");
}

// Maps a slot ID directly to a card ID, with plain numbers instead of records.
std::map<int, int, std::less<>> DataManager::slotMap;
void DataManager::analySlotXML(Document document) {
    slotMap.clear();
    for (const XmlElement& row : document.root().all("slot"))
        addRow(slotMap, row, row.integer("id"), row.integer("cardId"));
}

int DataManager::getSlotByID(int id) {
    return find(slotMap, id, "不存在的兑换卡牌", false);
}

std::map<std::string, std::string, std::less<>> DataManager::atlasConfig;
// Turns the document's order around: an atlas lists its pictures, but the map leads from a picture
// to its atlas. An atlas "ui" with the value "a,b" gives the entries a to ui and b to ui. If two
// atlases list the same picture, the later one wins.
void DataManager::analtsisAtlasConfig(Document document) {
    atlasConfig.clear();
    for (const XmlElement& atlas : document.root().all("atlas"))
        for (const std::string& picture : atlas.list("value", ','))
            atlasConfig[picture] = atlas.text("id");
}

std::vector<std::string> DataManager::newerTips[2];
// Sorts the tips into two lists by their lv column. Both lists are emptied first, so loading again
// does not double the tips.
void DataManager::analysisNewerTips(Document document) {
    for (std::vector<std::string>& tips : newerTips)
        tips.clear();
    // Only 0 and 1 are valid indexes of newerTips, so tips with other values are ignored.
    for (const XmlElement& tip : document.root().all("item"))
        if (const int chapterIndex = tip.integer("lv"); chapterIndex == 0 || chapterIndex == 1)
            newerTips[chapterIndex].emplace_back(tip.text("value"));
}

std::vector<std::string> DataManager::tipMap;
// Picks a tip by the remainder of a random number: with 3 tips, 7 gives index 1. The check for an
// empty list comes first because a remainder by 0 is undefined, so before loading the result is an
// empty text.
std::string DataManager::randomTip() {
    std::mt19937& random = engine::randomGenerator();
    return tipMap.empty() ? "" : tipMap[random() % tipMap.size()];
}

void DataManager::analysisTipXML(Document document) {
    tipMap.clear();
    for (const XmlElement& tip : document.root().all("item"))
        tipMap.emplace_back(tip.text("value"));
}

std::map<std::string, std::string, std::less<>> DataManager::linkMap;
// Keys and values are turned into std::string so that the map owns its texts and does not depend
// on the document.
void DataManager::analysisLinkXML(Document document) {
    linkMap.clear();
    for (const XmlElement& link : document.root().all("link"))
        addRow(linkMap, link, std::string(link.text("name")), std::string(link.text("host")));
}

std::string DataManager::getLinkByName(std::string_view name) {
    return find(linkMap, name, "不存在的超链接:");
}

}  // namespace game
