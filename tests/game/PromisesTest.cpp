// Checks that the levels, times and rewards in the game's texts are correct.
#include <boost/regex.hpp>

#include "engine/io/Files.h"
#include "engine/io/Xml.h"
#include "game/ConnectedTest.h"
#include "game/controls/OpenLevels.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/LoginCmd.h"
#include "game/records/common/AchievementData.h"
#include "game/records/common/ItemData.h"
#include "game/records/common/TaskData.h"
#include "game/records/copy/CopyData.h"
#include "game/records/copy/DungeonRules.h"
#include "localserver/Hours.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Experience.h"
#include "localserver/player/ItemUses.h"

using namespace game;

namespace {

// Compares what the texts tell players with the client's tables and with the local server's
// behaviour. Each test gets a fresh fixture, so the constructor fills `texts` anew from the
// language files and from the task and achievement tables.
struct Promises : ConnectedTest {
    /// All texts that players can read. The key is the text's own key, or "task" or "achievement" with the id
    /// of the table's row.
    std::map<std::string, std::string> texts;

    Promises() {
        const Folder content("content/language", Folder::Access::Read);
        for (const std::string& name : content.list())
            if (name.ends_with(".xml")) {
                const XmlDocument document = XmlDocument::parse(*content.read(name), name);
                // A key that occurs again replaces the earlier text.
                for (const XmlElement& element : document.root().all("language"))
                    texts[std::string(element.text("key"))] = element.text("value");
            }
        // The comma between the two parts also matters to the level search below, which needs a
        // character after 级: a detail that ends in "10级" is still found.
        for (const auto& [id, task] : DataManager::taskMap)
            texts["task " + std::to_string(id)] = task->target_detail + "，" + task->task_desc;
        for (const auto& [id, achievement] : DataManager::achievementMap)
            texts["achievement " + std::to_string(id)] = achievement->ach_info;
    }

    /// Returns all times of day in the text, in minutes since midnight.
    static std::vector<int> minutesIn(const std::string& text) {
        // The pattern is compiled once, at the first call. "12:30" gives 12 * 60 + 30 = 750. In
        // the form with 点, the second group takes no part in the match, so its text is empty.
        static const boost::regex TIME("(\\d+)(?:[:：](\\d\\d)|点)");
        std::vector<int> minutes;
        for (boost::sregex_iterator found(text.begin(), text.end(), TIME), end; found != end; ++found)
            minutes.push_back(Value((*found)[1].str()).toInt() * 60 + Value((*found)[2].str()).toInt());
        return minutes;
    }
};

}  // namespace

TEST_F(Promises, NameTheLevelsAtWhichFeaturesOpen) {
    // For example, "30级后，" matches and captures "30".
    const boost::regex level("(\\d+)级(?:后|以后)?[，才]");
    int checked = 0;
    for (const auto& [key, text] : texts) {
        boost::smatch found;
        // Nothing shows this text.
        if (key == "activity_dengjiguodi" || !boost::regex_search(text, found, level))
            continue;
        // A text may name several features, and they are all open only from the highest of their
        // levels: with levels 12 and 20, the text must say 20. Zero means that the text names no
        // feature, so there is nothing to compare.
        int openLevel = 0;
        for (const OpenLevel& feature : OPEN_LEVELS)
            if (text.find(captionOf(feature.name)) != std::string::npos)
                openLevel = std::max(openLevel, feature.level);
        if (openLevel == 0)
            continue;
        // Only the first level in the text is compared, because regex_search() stops at the first
        // match.
        EXPECT_EQ(Value(found[1].str()).toInt(), openLevel) << key << ": " << text;
        ++checked;
    }
    // Without this, the test would also pass if the pattern or the captions stopped matching and
    // every text was skipped.
    EXPECT_GT(checked, 15);
}

// In the first dungeon, only the militia fights beside the player.
TEST_F(Promises, NameTheLevelAtWhichOtherPlayersCanBeInvited) {
    // at() throws if the task has no text, which also fails the test.
    const std::string level = std::to_string(DataManager::getCopyByID(FIRST_DUNGEON_ID + 1)->level) + "级起";
    EXPECT_NE(texts.at("task 1011").find(level), std::string::npos) << texts.at("task 1011");
}

// Uses each item whose description promises a fixed gain, and compares the change in the player's
// possessions with the promised number.
TEST_F(Promises, NameTheRewardsOfItems) {
    server->players.createToken("opener");
    const auto player = server->players.findOrCreate("opener");
    (*server->on.find(LoginCmd::CREATE_CHARACTER))(*player, {{"userName", "开箱人"}, {"sex_id", 1}});
    server->on.notifyEntered(*player);
    player->userData().set("level", localserver::MAX_LEVEL);
    // Descriptions name their contents, but the bag counts by id. If two items share a name, the
    // one with the higher id is kept.
    std::map<std::string, int> ids;
    for (const auto& [id, item] : DataManager::itemMap)
        ids[item->item_name] = id;

    // "获得铜钥匙×2" yields the name "铜钥匙" and the amount 2. "恢复20点体力" yields 20 and the unit "点体力",
    // which moneyFields turns into the player's field "order".
    const boost::regex itemText("获得(.+)×(\\d+)"), moneyText("(?:恢复|获得)(\\d+)(点体力|银币|枚徽章)");
    const std::map<std::string, const char*> moneyFields{
        {"点体力", "order"}, {"银币", "silver"}, {"枚徽章", "medal"}};
    int checked = 0;
    for (const auto& [id, item] : DataManager::itemMap) {
        boost::smatch found;
        std::function<int()> ownedAmount;
        int promised = 0;
        if (boost::regex_search(item->desc, found, itemText)) {
            promised = Value(found[2].str()).toInt();
            // The id is looked up now and copied into the function, which runs both before and
            // after the use. A name that no item has makes at() throw.
            ownedAmount = [&player, itemId = ids.at(found[1].str())] { return player->itemCount(itemId); };
        } else if (boost::regex_search(item->desc, found, moneyText)) {
            promised = Value(found[1].str()).toInt();
            ownedAmount = [&player, field = moneyFields.at(found[2].str())] { return player->number(field); };
        } else {
            continue;
        }
        // The player keeps the gains from earlier items, so only the difference counts.
        const int before = ownedAmount();
        localserver::useItem(*player, localserver::Bag(*player).add(id).front(), 1);
        EXPECT_EQ(ownedAmount() - before, promised) << item->item_name;
        ++checked;
    }
    EXPECT_GT(checked, 15);
}

TEST_F(Promises, NameTheHoursOfDailyActivities) {
    // Flattens the pairs into the order in which a text names them: 720 to 840 and 1080 to 1200
    // become 720, 840, 1080, 1200. The vectors must agree in length and order, so an additional
    // time in the text fails too.
    const auto allMinutes = [](const auto& hours) {
        std::vector<int> minutes;
        for (const auto& [begin, end] : hours)
            minutes.insert(minutes.end(), {begin, end});
        return minutes;
    };
    EXPECT_EQ(minutesIn(texts.at("mealCare_hours")), allMinutes(localserver::MEAL_HOURS));
    EXPECT_EQ(minutesIn(texts.at("onlineAct_hours")), allMinutes(localserver::DIAMOND_RACE_HOURS));
    // The arena itself shows when it opens, because every server has its own hours.
    for (const char* key : {"task 2003", "achievement 11"})
        EXPECT_TRUE(minutesIn(texts.at(key)).empty()) << texts.at(key);
}
