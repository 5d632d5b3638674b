// Requests from a changed client, which can contain anything.
#include <limits>
#include <random>

#include "game/ConnectedTest.h"
#include "game/net/cmd/LoginCmd.h"

using namespace game;

namespace {

/// All fields that handlers read. Each request contains all of them, so that it fits every handler.
constexpr const char* FIELDS[] = {"a2",
                                  "a3",
                                  "a4",
                                  "ach_id",
                                  "ach_qua",
                                  "activeNum",
                                  "apply_id",
                                  "b_type",
                                  "battle_key",
                                  "card_str",
                                  "career_id",
                                  "cid",
                                  "content",
                                  "copy_id",
                                  "ctype",
                                  "day",
                                  "defense_userid",
                                  "desc",
                                  "dis_id",
                                  "eid",
                                  "family_id",
                                  "family_name",
                                  "flag",
                                  "floor_id",
                                  "force_id",
                                  "gid",
                                  "gold_num",
                                  "gold_safe",
                                  "hero_order_id",
                                  "hnum",
                                  "id",
                                  "inner_desc",
                                  "invite_flag",
                                  "invite_id",
                                  "is_bat",
                                  "is_batch",
                                  "is_free",
                                  "is_full",
                                  "is_quick",
                                  "item_id",
                                  "kid",
                                  "level",
                                  "map_id",
                                  "match",
                                  "mcid",
                                  "member_id",
                                  "name",
                                  "num",
                                  "p1",
                                  "p2",
                                  "p_id",
                                  "pid",
                                  "player",
                                  "pos",
                                  "pose_id",
                                  "position",
                                  "proc_flag",
                                  "proc_type",
                                  "ptask_id",
                                  "refresh_type",
                                  "revenge",
                                  "rid",
                                  "room_id",
                                  "room_pass",
                                  "round_id",
                                  "rpt_key",
                                  "scid",
                                  "ser_id",
                                  "shop_type",
                                  "sid",
                                  "step_id",
                                  "str",
                                  "stype",
                                  "task_id",
                                  "tid",
                                  "tid1",
                                  "tid2",
                                  "title",
                                  "touserid",
                                  "type",
                                  "userId",
                                  "user_id",
                                  "user_name",
                                  "userid",
                                  "x_id",
                                  "x_key",
                                  "x_pos"};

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

struct Hostile : ConnectedTest {
    std::mt19937 randomNumber{1};
    std::vector<Ref<localserver::Player>> players;
    /// All numbers in the players' saved data. Many of them are ids of cards, items and players, so requests
    /// with these numbers are often valid.
    std::vector<Value> ids;

    Hostile() {
        server->switches.areAllActivitiesRunning = true;
        enter();
        for (const char* account : {"bao", "wei", "lan"}) {
            players.push_back(server->players.findOrCreate(account));
            (*server->on.find(LoginCmd::DEST, LoginCmd::CREATE_CHARACTER))(
                *players.back(), Value::object({{"userName", account}, {"sex_id", 1}}));
            (*server->on.find(LoginCmd::DEST, LoginCmd::ENTER_GAME))(*players.back(), Value::object());
        }
    }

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
        for (const char* field : FIELDS)
            fields.set(field, randomBelow(2) ? ids[randomBelow(ids.size())]
                                             : NONSENSE[randomBelow(std::size(NONSENSE))]);
        return fields;
    }
};

}  // namespace

TEST_F(Hostile, NoRequestCausesAnExceptionOrNegativeMoney) {
    constexpr int TIMES = 15, LAST_DEST = 130, LAST_CMD = 300;
    for (int round = 0; round < TIMES; ++round) {
        makeRich();
        for (int dest = 0; dest < LAST_DEST; ++dest)
            for (int cmd = 0; cmd < LAST_CMD; ++cmd) {
                const auto* handler = server->on.find(dest, cmd);
                if (!handler)
                    continue;
                localserver::Player& sender = *players[randomBelow(players.size())];
                EXPECT_NO_THROW((*handler)(sender, randomRequest())) << dest << "-" << cmd;
                for (const char* currency : CURRENCIES)
                    EXPECT_GE(sender.number(currency), 0) << currency << " after " << dest << "-" << cmd;
            }
        passSeconds(2);
    }
}
