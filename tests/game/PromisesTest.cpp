// Checks that the levels, times and rewards in the game's texts are correct.
#include <boost/regex.hpp>

#include "engine/io/Files.h"
#include "engine/io/Xml.h"
#include "game/Connected.h"
#include "game/controls/OpenLevels.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/LoginCmd.h"
#include "game/records/common/AchievementData.h"
#include "game/records/common/ItemData.h"
#include "game/records/common/TaskData.h"
#include "localserver/Hours.h"
#include "localserver/arena/ArenaRoom.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Experience.h"
#include "localserver/player/ItemUses.h"

using namespace game;

namespace {

struct Promises : Connected {
    /// All texts that players can read. The key is that of the text, or the table and the number of its row.
    std::map<std::string, std::string> all;

    Promises() {
        const Folder content("content/language", Folder::Access::Read);
        for (const std::string& name : content.list())
            if (name.ends_with(".xml")) {
                const XmlDocument document = XmlDocument::parse(*content.read(name), name);
                for (const XmlElement& line : document.root().all("language"))
                    all[std::string(line.text("key"))] = line.text("value");
            }
        for (const auto& [id, task] : DataManager::taskMap)
            all["task " + std::to_string(id)] = task->target_detail + "，" + task->task_desc;
        for (const auto& [id, achievement] : DataManager::achievementMap)
            all["achievement " + std::to_string(id)] = achievement->ach_info;
    }

    /// Returns all times of day in the text, in minutes since midnight.
    static std::vector<int> minutesIn(const std::string& text) {
        static const boost::regex TIME("(\\d+)(?:[:：](\\d\\d)|点)");
        std::vector<int> minutes;
        for (boost::sregex_iterator found(text.begin(), text.end(), TIME), end; found != end; ++found)
            minutes.push_back(Value((*found)[1].str()).toInt() * 60 + Value((*found)[2].str()).toInt());
        return minutes;
    }
};

}  // namespace

TEST_F(Promises, NameTheLevelsAtWhichHousesOpen) {
    const boost::regex level("(\\d+)级(?:后|以后)?[，才]");
    int checked = 0;
    for (const auto& [key, text] : all) {
        boost::smatch found;
        // This text is about a weekly offer, which requires a higher level than the guild itself.
        if (key == "activity_dengjiguodi" || !boost::regex_search(text, found, level))
            continue;
        int opens = 0;
        for (const OpenLevel& house : OPEN_LEVELS)
            if (text.find(house.name) != std::string::npos)
                opens = std::max(opens, house.level);
        if (opens == 0)
            continue;
        EXPECT_EQ(Value(found[1].str()).toInt(), opens) << key << ": " << text;
        ++checked;
    }
    EXPECT_GT(checked, 15);
}

TEST_F(Promises, NameWhatAnItemBrings) {
    server->players.signIn("opener");
    const auto player = server->players.of("opener");
    (*server->on.find(LoginCmd::DEST, LoginCmd::CREATE_CHARACTER))(
        *player, Value::object({{"userName", "开箱人"}, {"sex_id", 1}}));
    server->on.greet(*player);
    player->user().set("level", localserver::HIGHEST_LEVEL);
    std::map<std::string, int> ids;
    for (const auto& [id, item] : DataManager::itemMap)
        ids[item->item_name] = id;

    const boost::regex thing("获得(.+)×(\\d+)"), amount("(?:恢复|获得)(\\d+)(点体力|银币|枚徽章)");
    const std::map<std::string, const char*> purses{
        {"点体力", "order"}, {"银币", "silver"}, {"枚徽章", "medal"}};
    int checked = 0;
    for (const auto& [id, item] : DataManager::itemMap) {
        boost::smatch found;
        std::function<int()> held;
        int promised = 0;
        if (boost::regex_search(item->desc, found, thing)) {
            promised = Value(found[2].str()).toInt();
            held = [&player, what = ids.at(found[1].str())] { return player->items(what); };
        } else if (boost::regex_search(item->desc, found, amount)) {
            promised = Value(found[1].str()).toInt();
            held = [&player, purse = purses.at(found[2].str())] { return player->number(purse); };
        } else {
            continue;
        }
        const int before = held();
        localserver::useItem(*player, localserver::Bag(*player).give(id).front(), 1);
        EXPECT_EQ(held() - before, promised) << item->item_name;
        ++checked;
    }
    EXPECT_GT(checked, 15);
}

TEST_F(Promises, NameTheHoursOfWhatIsHeld) {
    const auto of = [](const auto& hours) {
        std::vector<int> minutes;
        for (const auto& [begin, end] : hours)
            minutes.insert(minutes.end(), {begin, end});
        return minutes;
    };
    const std::vector<int> arena{localserver::ARENA_OPENS, localserver::ARENA_CLOSES};
    EXPECT_EQ(minutesIn(all.at("mealCare_hours")), of(localserver::MEAL_HOURS));
    EXPECT_EQ(minutesIn(all.at("onlineAct_hours")), of(localserver::RACE_HOURS));
    EXPECT_EQ(minutesIn(all.at("task 2003")), arena);
    EXPECT_EQ(minutesIn(all.at("achievement 11")), arena);
}
