// Talk on all channels: between players, and from people who only seem to be there.
//
// Lines that begin with a slash are wishes to the server, for whoever tries things out; see WISHES.
#include "game/manager/DataManager.h"
#include "game/records/common/CardData.h"
#include "localserver/Others.h"
#include "localserver/Server.h"

namespace localserver {

namespace {

constexpr int CHAT = 10, TALK = 1, PUSH = 110;
enum Channel { WORLD, SYSTEM, FAMILY, PRIVATE, ROOM, TEAM, BATTLE };
constexpr std::size_t LONGEST_LINE = 300;

struct Line {
    Channel channel;
    int playerId;
    std::string playerName;
    std::string text;
    /// "card|31" makes the line open a card.
    std::string link;
    /// Who a private line is for.
    std::string receiver;
};

Value toValue(const Line& line) {
    return Value::object({{"channelId", line.channel},
                          {"playerId", line.playerId},
                          {"playerName", line.playerName},
                          {"msg", line.text},
                          {"common_id", line.link},
                          {"pname", line.receiver},
                          {"msg_id", line.playerId}});
}

// The one who is spoken to answers after a moment.
void answerPrivately(Player& player, const Other& other) {
    player.later(2, [&player, other] {
        player.push(PUSH, TALK,
                    toValue({PRIVATE, other.id, other.name, "在打副本，等会儿聊！", "", player.name()}));
    });
}

void setTime(Server& server, const std::string& time) {
    const std::size_t colon = time.find(':');
    const int minutes = colon == std::string::npos ? 0 : Value(time.substr(colon + 1)).toInt();
    server.switches.setTimeOfDay(Value(time).toInt() * 60 + minutes);
}

using Wish = void (*)(Server& server, Player& player, const std::string& what);
const std::map<std::string, Wish, std::less<>> WISHES{
    {"/level",
     [](Server&, Player& player, const std::string& what) { player.set("level", Value(what).toInt()); }},
    {"/silver",
     [](Server&, Player& player, const std::string& what) { player.add("silver", Value(what).toInt()); }},
    {"/gold",
     [](Server&, Player& player, const std::string& what) { player.add("gold", Value(what).toInt()); }},
    {"/card",
     [](Server&, Player& player, const std::string& what) { player.addCard(Value(what).toInt(), 1); }},
    {"/item",
     [](Server&, Player& player, const std::string& what) { player.addItem(Value(what).toInt(), 1); }},
    // 12:30
    {"/time", [](Server& server, Player&, const std::string& what) { setTime(server, what); }},
    // 1 or 3 a task, 2 a mail, 4 a friend
    {"/badge",
     [](Server&, Player& player, const std::string& what) {
         player.push(100, 106, Value::object({{"type", Value(what).toInt()}}));
     }},
    {"/elsewhere",
     [](Server&, Player& player, const std::string&) { player.push(99999, 99999, Value::object()); }},
    {"/weibo",
     [](Server&, Player& player, const std::string& what) {
         player.push(100, 116, Value::object({{"score", Value(what).toInt()}}));
     }},
    {"/drop", [](Server& server, Player&, const std::string&) { server.dropConnections(); }},
};

bool grant(Server& server, Player& player, const std::string& text) {
    const std::size_t blank = text.find(' ');
    const auto wish = WISHES.find(text.substr(0, blank));
    if (wish == WISHES.end())
        return false;
    wish->second(server, player, blank == std::string::npos ? "" : text.substr(blank + 1));
    return true;
}

void talk(Server& server, Player& player, const Value& request) {
    const std::string text = request["msg"].toText();
    if (text.empty() || text.size() > LONGEST_LINE || grant(server, player, text))
        return;
    const auto channel = static_cast<Channel>(request["channelId"].toInt());
    const std::string receiver = channel == PRIVATE ? request["specilId"].toText() : "";
    const Value line = toValue({channel, player.id, player.name(), text, "", receiver});
    if (channel != PRIVATE)
        return server.pushAll(PUSH, TALK, line);
    player.push(PUSH, TALK, line);
    if (const Ref<Player> real = server.players.byName(receiver); real && real.get() != &player)
        real->push(PUSH, TALK, line);
    else if (const Other* other = otherByName(receiver))
        answerPrivately(player, *other);
}

// Each time another one says something else.
void chatter(Server& server, int turn) {
    const char* const lines[] = {
        "有人一起打副本吗？",     "刚抽到好东西，哈哈！", "军团招人，二十级以上都来！", "竞技场太难打了……",
        "谁有多余的碎片换一下？", "今天的Boss几点开？",   "新人求带，会发红包。",       "这张牌怎么搭配好？"};
    const Other& speaker = others()[static_cast<std::size_t>(turn * 7) % others().size()];
    const auto card =
        std::next(game::DataManager::cardMap.begin(),
                  turn * 31 % std::max<int>(1, static_cast<int>(game::DataManager::cardMap.size())));
    const bool showsCard = turn % 4 == 1 && card != game::DataManager::cardMap.end();
    if (turn % 9 == 8 && card != game::DataManager::cardMap.end())
        return server.pushAll(
            PUSH, TALK,
            toValue({SYSTEM, 0, "", "恭喜" + speaker.name + "获得了" + card->second->name + "！", "", ""}));
    server.pushAll(PUSH, TALK,
                   toValue({turn % 5 == 3 ? FAMILY : WORLD, speaker.id, speaker.name,
                            showsCard ? "看看我的" + card->second->name : lines[turn % std::size(lines)],
                            showsCard ? "card|" + std::to_string(card->first) : "", ""}));
}

}  // namespace

void chat(Server& server) {
    server.on(CHAT, TALK, [&](Player& player, const Value& request) { talk(server, player, request); });
    if (server.isLively())
        server.every(20, [&server, turn = 0]() mutable { chatter(server, turn++); });
}

}  // namespace localserver
