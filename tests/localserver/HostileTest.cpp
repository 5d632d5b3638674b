// Requests from a changed client, which can contain anything.
#include <boost/regex.hpp>
#include <filesystem>
#include <fstream>
#include <limits>
#include <random>
#include <set>

#include "engine/core/Mistakes.h"
#include "engine/io/Json.h"
#include "game/ConnectedTest.h"
#include "game/net/cmd/LoginCmd.h"

using namespace game;

namespace {

/// Returns the names of all fields that handlers read, and some other names. They are taken from the server's
/// source: they are the names in each statement that reads a request or registers a handler.
std::set<std::string> findFieldNames() {
    const boost::regex name("\"([A-Za-z]\\w*)\"");
    std::set<std::string> names;
    for (const auto& entry : std::filesystem::recursive_directory_iterator("localserver")) {
        if (entry.path().extension() != ".cpp")
            continue;
        std::ifstream file(entry.path());
        for (std::string statement; std::getline(file, statement, ';');)
            if (statement.find("request") != std::string::npos ||
                statement.find("Cmd::") != std::string::npos)
                for (boost::sregex_iterator found(statement.begin(), statement.end(), name), end;
                     found != end; ++found)
                    names.insert((*found)[1].str());
    }
    return names;
}

const Value NONSENSE[] = {-1,
                          0,
                          1,
                          2,
                          3,
                          std::numeric_limits<int>::max(),
                          1e300,
                          "",
                          "abc",
                          "-5",
                          "1,99|2,-5",
                          std::numeric_limits<int>::min(),
                          {},
                          "|,,|",
                          "wei",
                          "1:1",
                          "99999999999999999999",
                          Value::array({1, 2, 3})};

constexpr const char* CURRENCIES[] = {"gold",      "silver", "gold_ticket", "medal",
                                      "sum_score", "order",  "level"};

// Returns the path of a value that has changed or disappeared, or "". New values do not count, because
// features create their data when they need it.
std::string findChange(const Value& before, const Value& after, const std::string& path = "") {
    // An activity may have created the player's deck for it.
    if (path == "/decks/last")
        return "";
    if (!before.isArray() && !before.isObject())
        return before == after ? "" : path;
    std::string change;
    for (std::size_t i = 0; i < before.size() && change.empty(); ++i)
        change = findChange(before[i], after[i], path + "/" + std::to_string(i));
    for (const auto& [name, value] : before.members())
        if (change.empty())
            change = findChange(value, after[name], path + "/" + name);
    return change;
}

struct Hostile : ConnectedTest {
    /// It is no mistake of the game if a request contains the id of a card or an item that does not exist.
    const MistakeHandler formerHandler = setMistakeHandler([this](std::string_view mistake) {
        if (mistake.find("不存在") == mistake.npos)
            formerHandler(mistake);
    });
    std::mt19937 randomNumber{1};
    /// Each request contains all these fields, so that it fits every handler.
    const std::set<std::string> fieldNames = findFieldNames();
    std::vector<Ref<localserver::Player>> players;
    /// All numbers in the players' saved data. Many of them are ids of cards, items and players, so requests
    /// with these numbers are often valid.
    std::vector<Value> ids;

    Hostile() {
        server->switches.areAllActivitiesRunning = true;
        enter();
        for (const char* account : {"bao", "wei", "lan"}) {
            players.push_back(server->players.findOrCreate(account));
            (*server->on.find(LoginCmd::CREATE_CHARACTER))(*players.back(),
                                                           {{"userName", account}, {"sex_id", 1}});
            (*server->on.find(LoginCmd::ENTER_GAME))(*players.back(), Value::object());
        }
    }

    ~Hostile() override { setMistakeHandler(formerHandler); }

    std::size_t randomBelow(std::size_t limit) { return randomNumber() % limit; }

    void gatherIds(const Value& data) {
        if (data.isNumber())
            ids.push_back(data);
        for (const Value& item : data.isArray() ? data.items() : std::vector<Value>())
            gatherIds(item);
        for (const auto& [name, member] : data.members())
            gatherIds(member);
    }
    void makeRich() {
        ids.clear();
        for (const auto& player : players) {
            for (const char* currency : {"gold", "silver", "gold_ticket", "medal", "sum_score"})
                player->set(currency, 100'000);
            gatherIds(player->savedData());
        }
    }
    Value randomRequest() {
        Value fields = Value::object();
        for (const std::string& name : fieldNames)
            fields.set(name, randomBelow(2) ? ids[randomBelow(ids.size())]
                                            : NONSENSE[randomBelow(std::size(NONSENSE))]);
        return fields;
    }
};

}  // namespace

TEST_F(Hostile, NoRequestThrowsOrTakesTooMuchAndARefusedOneChangesNothing) {
    constexpr int TIMES = 15, LAST_DEST = 130, LAST_CMD = 300;
    ASSERT_TRUE(fieldNames.contains("item_id")) << "the server's source must be readable";
    for (int round = 0; round < TIMES; ++round) {
        makeRich();
        for (int dest = 0; dest < LAST_DEST; ++dest)
            for (int cmd = 0; cmd < LAST_CMD; ++cmd) {
                const Command command{dest, cmd};
                const auto* handler = server->on.find(command);
                if (!handler)
                    continue;
                localserver::Player& sender = *players[randomBelow(players.size())];
                const std::string before = toJson(sender.savedData());
                const Ref<Object> battle = sender.currentBattle;
                Value reply;
                EXPECT_NO_THROW(reply = (*handler)(sender, randomRequest())) << command.toString();
                // A player who wants to fight leaves a battle that he has forgotten, even if he is refused.
                if (reply["actionResult"].isObject() && reply["actionResult"]["result"].toInt() == 0 &&
                    sender.currentBattle == battle) {
                    const Value after = *parseJson(toJson(sender.savedData()));
                    EXPECT_EQ(findChange(*parseJson(before), after), "")
                        << command.toString() << " was refused: " << toJson(reply);
                }
                for (const char* currency : CURRENCIES)
                    EXPECT_GE(sender.number(currency), 0) << currency << " after " << command.toString();
            }
        passSeconds(2);
    }
}
