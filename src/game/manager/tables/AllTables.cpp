// Connects each data file with the function that reads it.
#include "engine/io/Files.h"
#include "game/manager/GameConfig.h"
#include "game/manager/tables/Rows.h"

namespace game {

// Reads a table that is delivered with the program. The name "card" becomes the value of
// dataXmlUrl followed by "card.xml", looked up in the application folder. If the file can't be
// read, empty bytes are parsed instead, so the caller gets a document in that case too and is not
// told here that the file was missing. The name is also handed to the parser.
XmlDocument DataManager::shippedTable(std::string_view name) {
    const std::string file = GameConfig::dataXmlUrl + std::string(name) + ".xml";
    return XmlDocument::parse(engine::Folder::application().read(file).value_or(engine::Bytes()), name);
}

// Fills the tables of DataManager by giving each document to the function that belongs to its
// name. The caller decides through `file` where the documents come from; shippedTable() has a
// suitable signature. To add a table, add a row, and place it after the tables that its function
// looks things up in. The text must be the name of the data file, which often differs from the
// name of the function: "specialMeltingCard" is read by analysisCardMeltXML, but "meltingCard" by
// analysisMeltingCardXML.
void DataManager::initialize(const std::function<XmlDocument(std::string_view name)>& file) {
    // Skills and card families ("sub_career") are read before the cards, because the cards refer to them.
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
    // Loads and reads one table at a time, in the order of the rows. The document is a temporary
    // that ends with this statement, so a reading function must not keep references into it.
    for (const auto& [name, analyse] : FILES)
        analyse(file(name));
    // The settings are fetched after all tables above have been read. SoundManager::init() uses
    // settingData, so it has to run later than this.
    getSettingData();
    // Only a debug build setting reads "pay" here. Otherwise the price list comes from the chosen
    // game server, through QuavManager::ASPayInit().
    if (GameConfig::isDebugger)
        analysisPayXML(file("pay"));
}

}  // namespace game
