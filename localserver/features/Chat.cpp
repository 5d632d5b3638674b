// Talk on all channels: between players, and from people who only seem to be there.
//
// Lines that begin with a slash are wishes to the server, for whoever tries things out; see WISHES.
#include "engine/text/Characters.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/ChatCmd.h"
#include "game/net/cmd/SceneCmd.h"
#include "game/net/cmd/WeiboCmd.h"
#include "game/records/chat/ChatContentData.h"
#include "game/records/common/CardData.h"
#include "game/records/common/ItemData.h"
#include "localserver/Activities.h"
#include "localserver/Calendar.h"
#include "localserver/Hours.h"
#include "localserver/Server.h"
#include "localserver/arena/Titles.h"
#include "localserver/battle/Battle.h"
#include "localserver/battle/Sparring.h"
#include "localserver/campaign/Tutorial.h"
#include "localserver/guilds/Guild.h"
#include "localserver/ladder/LadderFights.h"
#include "localserver/people/Friends.h"
#include "localserver/people/Others.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Experience.h"
#include "localserver/player/Kept.h"
#include "localserver/player/Mailbox.h"
#include "localserver/rooms/Partners.h"

namespace localserver {

using game::ChatChannel;
using game::ChatCmd;
using game::WeiboCmd;

namespace {

constexpr std::size_t LONGEST_LINE = 300;
constexpr double CHATTER_SECONDS = 15;
/// Nobody is proud of less.
constexpr int EPIC = 4;

Value line(int channel, int speaker, const std::string& name, const std::string& text) {
    auto line = make<game::ChatContentData>();
    line->channelId = channel;
    line->playerId = line->msg_id = speaker;
    line->playerName = name;
    line->msg = text;
    return line->toObject();
}

Value line(int channel, const Other& speaker, const std::string& text) {
    return line(channel, speaker.id, speaker.name, text);
}

// The one who is spoken to answers after a moment.
void answerPrivately(Player& player, const Other& other) {
    player.later(2, [&player, other] {
        Value answer = line(ChatChannel::PRIVATE, other, "在打副本，等会儿聊！");
        answer.set("pname", player.name());
        player.push(ChatCmd::PUSH_DEST, ChatCmd::TALKING, answer);
    });
}

void tellBattle(const Battle& battle, const Value& said) {
    for (const Ref<Player>& listener : battle.players())
        listener->push(ChatCmd::PUSH_DEST, ChatCmd::TALKING, said);
}

// Whom the computer plays has the last word.
void talkInBattle(Player& player, const Value& said) {
    Battle* battle = Battle::of(player);
    if (!battle)
        return;
    tellBattle(*battle, said);
    if (const Fighter* other = battle->computerFighter()) {
        const Value answer = line(ChatChannel::BATTLE, other->id, other->name, "别急，看我这一手！");
        make<Timer>(
            1500, battle, [battle, answer] { tellBattle(*battle, answer); }, 1)
            ->start();
    }
}

void talkInRoom(Server& server, Player& player, const Value& said) {
    const Ref<Room> room = Rooms::of(server).roomOf(player.id);
    for (const Ref<Player>& listener : room ? room->players() : std::vector{Ref<Player>(&player)})
        listener->push(ChatCmd::PUSH_DEST, ChatCmd::TALKING, said);
}

void setTime(Server& server, const std::string& time) {
    const std::size_t colon = time.find(':');
    const int minutes = colon == std::string::npos ? 0 : Value(time.substr(colon + 1)).toInt();
    server.switches.setTimeOfDay(std::clamp(Value(time).toInt(), 0, 23) * 60 + std::clamp(minutes, 0, 59));
}

// Most battles have no chat in which he could wish for it.
void endNextBattle(Player& player, int winner) {
    player.later(2, [&player, winner] {
        if (const Ref<Battle> battle = Battle::of(player); battle && battle->round() > 0)
            battle->decide(winner);
        else
            endNextBattle(player, winner);
    });
}

void chatter(Server& server, int turn);

using Wish = void (*)(Server& server, Player& player, const std::string& what);
const std::map<std::string, Wish, std::less<>> WISHES{
    {"/level",
     [](Server&, Player& player, const std::string& what) {
         reachLevel(player, std::clamp(Value(what).toInt(), 1, HIGHEST_LEVEL));
     }},
    {"/silver",
     [](Server&, Player& player, const std::string& what) { player.add("silver", Value(what).toInt()); }},
    {"/gold",
     [](Server&, Player& player, const std::string& what) { player.add("gold", Value(what).toInt()); }},
    {"/diamonds", [](Server&, Player& player,
                     const std::string& what) { player.add("gold_ticket", Value(what).toInt()); }},
    {"/card",
     [](Server&, Player& player, const std::string& what) { player.addCard(Value(what).toInt(), 1); }},
    {"/item",
     [](Server&, Player& player, const std::string& what) { player.addItem(Value(what).toInt(), 1); }},
    // 12:30
    {"/time", [](Server& server, Player&, const std::string& what) { setTime(server, what); }},
    // The type of an activity, which begins today
    {"/event",
     [](Server& server, Player&, const std::string& what) { wishForActivity(server, Value(what).toInt()); }},
    // The race for diamonds, for so many minutes
    {"/race",
     [](Server& server, Player&, const std::string& what) {
         server.switches.raceUntil = secondsNow(server) + 60 * std::max(1, Value(what).toInt());
     }},
    // 1 or 3 a task, 2 a mail, 4 a friend
    {"/badge",
     [](Server&, Player& player, const std::string& what) {
         player.push(game::SceneCmd::PUSH_DEST, game::SceneCmd::NEW_NOTIFICATION,
                     Value::object({{"type", Value(what).toInt()}}));
     }},
    // So many letters
    {"/mail", [](Server& server, Player& player,
                 const std::string& what) { postSamples(server, player, Value(what).toInt()); }},
    // 0 somebody applies, 1 a friend sends a gift, 2 a friend challenges
    {"/friend", [](Server& server, Player& player,
                   const std::string& what) { visit(server, player, Value(what).toInt()); }},
    {"/share", [](Server& server, Player& player, const std::string&) { rewardShare(server, player); }},
    // 0 to a guild, 3 to a friendly battle, 170002 to that dungeon, 171001 to that treasure
    {"/invite", [](Server& server, Player& player,
                   const std::string& what) { beInvited(Rooms::of(server), player, Value(what).toInt()); }},
    {"/elsewhere",
     [](Server&, Player& player, const std::string&) {
         player.push(ChatCmd::DISCONECT_DEST, ChatCmd::DISCONNECT_CMD, Value::object());
     }},
    {"/weibo",
     [](Server&, Player& player, const std::string& what) {
         player.push(WeiboCmd::PUSH_DEST, WeiboCmd::BINDING_MICROBLOG,
                     Value::object({{"score", Value(what).toInt()}}));
     }},
    // Others say so many things at once.
    {"/talk",
     [](Server& server, Player&, const std::string& what) {
         for (int turn = 0; turn < std::min(Value(what).toInt(), 1000); ++turn)
             chatter(server, turn);
     }},
    // The number of a stage
    {"/battle", [](Server& server, Player& player,
                   const std::string& what) { spar(server, player, Value(what).toInt()); }},
    // 1 the attackers win his next battle, 2 the defenders
    {"/end",
     [](Server&, Player& player, const std::string& what) { endNextBattle(player, Value(what).toInt()); }},
    // With the player of a second client
    {"/duel",
     [](Server& server, Player& player, const std::string&) { sparWithOther(server, player, false); }},
    {"/ally",
     [](Server& server, Player& player, const std::string&) { sparWithOther(server, player, true); }},
    // Somebody from below attacks him on the ladder.
    {"/raid", [](Server& server, Player& player, const std::string&) { beAttacked(server, player); }},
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

// The others are the game's own voice.
bool isForPlayers(int channel) {
    constexpr int OPEN[] = {ChatChannel::WORLD, ChatChannel::FAMILY, ChatChannel::PRIVATE, ChatChannel::ROOM,
                            ChatChannel::BATTLE};
    return std::ranges::count(OPEN, channel) > 0;
}

// Only what the other one hears comes back to the speaker.
Value talkPrivately(Server& server, Player& player, const std::string& receiver, Value said) {
    const Ref<Player> real = server.players.byName(receiver);
    const Other* other = real ? nullptr : otherByName(receiver);
    if (!real && !other)
        return result(0, "该玩家不存在");
    if (real && !real->isOnline())
        return result(0, "对方不在线，听不到您的话");
    said.set("pname", receiver);
    player.push(ChatCmd::PUSH_DEST, ChatCmd::TALKING, said);
    if (other)
        answerPrivately(player, *other);
    else if (real.get() != &player)
        real->push(ChatCmd::PUSH_DEST, ChatCmd::TALKING, said);
    return result(1);
}

void talkOpenly(Server& server, Player& player, int channel, const Value& said) {
    if (channel == ChatChannel::BATTLE)
        talkInBattle(player, said);
    else if (channel == ChatChannel::ROOM)
        talkInRoom(server, player, said);
    else if (channel == ChatChannel::FAMILY)
        pushToGuild(server, player.number("family_id"), ChatCmd::PUSH_DEST, ChatCmd::TALKING, said);
    else
        server.pushAll(ChatCmd::PUSH_DEST, ChatCmd::TALKING, said);
}

Value talk(Server& server, Player& player, const Value& request) {
    const std::string text = lineIn(request, "msg");
    const int channel = request["channelId"].toInt();
    if (text.empty() || text.size() > LONGEST_LINE || grant(server, player, text) || !isForPlayers(channel))
        return result(1);
    player.did(Deed::Spoke, channel);
    Value said = line(channel, player.id, player.name(), text);
    said.set("tname", titleOf(server, player.id));
    if (channel == ChatChannel::PRIVATE)
        return talkPrivately(server, player, typedIn(request, "specilId"), said);
    talkOpenly(server, player, channel, said);
    return result(1);
}

// A phone's voice service tells of a recording here; he who spoke hears of it from that service.
WebAnswer carryVoice(Server& server, const Ref<Player>& speaker, int recording) {
    if (!speaker || !speaker->isOnline())
        return {"Only who plays can speak", 403};
    Value said = line(ChatChannel::WORLD, speaker->id, speaker->name(), "");
    said.set("tname", titleOf(server, speaker->id));
    said.set("talkMessageId", recording);
    for (const Ref<Player>& listener : std::vector(server.players.all()))
        if (listener != speaker)
            listener->push(ChatCmd::PUSH_DEST, ChatCmd::TALKING, said);
    return {std::to_string(recording)};
}

// What others say: {0} is their own name, {1} what they show around.
struct Remark {
    int channel;
    const char* text;
    const char* shows = "";
    /// When it is true.
    Hours hours = {0, 24 * 60};
    /// Nobody with a title asks for help.
    bool isBeginners = false;
};
constexpr Remark REMARKS[] = {
    {ChatChannel::WORLD, "有人一起打副本吗？"},
    {ChatChannel::WORLD, "看看我的{1}！", "card"},
    {ChatChannel::FAMILY, "今晚八点半打世界Boss，大家都来！", "", {0, BOSS_HOURS.first}},
    {ChatChannel::SYSTEM, "恭喜{0}获得了{1}！", "card"},
    {ChatChannel::WORLD, "这件{1}值得强化吗？我缺银币……", "item"},
    {ChatChannel::PRIVATE, "你好，加个好友吧！"},
    {.channel = ChatChannel::WORLD, .text = "竞技场太难打了，这套牌怎么搭配好？", .isBeginners = true},
    {ChatChannel::TEAM, "队伍还差一个人，快来！"},
    {ChatChannel::SYSTEM, "{0}在世界Boss战中奋勇杀敌，众将士士气大振！", "", {BOSS_HOURS.second, 24 * 60}},
    {ChatChannel::FAMILY, "我刚得到{1}，大家看看！", "item"},
    {.channel = ChatChannel::WORLD, .text = "新人求带，一起去地下城！", .isBeginners = true},
    {ChatChannel::WORLD, "虎牢雄关开了房间，就差一位！"},
};

/// Names by id.
using Treasures = std::vector<std::pair<int, std::string>>;

Treasures fineCards() {
    Treasures fine;
    for (const auto& [id, card] : game::DataManager::cardMap)
        if (card->lv >= EPIC && card->grade == 1 && std::ranges::count(card->source, "卡包") > 0)
            fine.emplace_back(id, card->name);
    return fine;
}

Treasures fineEquipment() {
    Treasures fine;
    for (const auto& [id, item] : game::DataManager::itemMap)
        if (item->quality >= EPIC && item->equip_type > 0)
            fine.emplace_back(id, item->item_name);
    return fine;
}

Value remarkOf(Server& server, const Other& speaker, const Remark& remark, int turn) {
    static const Treasures cards = fineCards(), equipment = fineEquipment();
    const Treasures& fine = remark.shows == std::string("card") ? cards : equipment;
    const auto& [id, name] = fine[static_cast<std::size_t>(turn) * 31 % fine.size()];
    Value said = line(remark.channel, speaker,
                      fill(remark.text, {speaker.name, "<font color='#FFD200'>【" + name + "】</font>"}));
    said.set("tname", titleOf(server, speaker.id));
    if (*remark.shows)
        said.set("common_id", remark.shows + ("|" + std::to_string(id)));
    return said;
}

// Where friends and the guild write, each line comes once in a session: more would bury theirs.
// Whoever had not heard it has heard it now.
bool hasHeard(Player& player, const Remark& remark) {
    if (remark.channel != ChatChannel::PRIVATE && remark.channel != ChatChannel::FAMILY)
        return false;
    Value heard = listIn(player.own("chat"), "heard");
    if (std::ranges::count(heard.items(), remark.text, &Value::toText) > 0)
        return true;
    heard.append(remark.text);
    return false;
}

// In a guild one of its own members. Null when all of them are real.
const Other* speakerFor(Server& server, const Player& listener, const Remark& remark, int turn) {
    constexpr std::size_t FIRST_BEGINNER = 50, BEGINNERS = 20;
    if (remark.isBeginners)
        return &others()[FIRST_BEGINNER + static_cast<std::size_t>(turn) % BEGINNERS];
    if (remark.channel != ChatChannel::FAMILY)
        return &others()[static_cast<std::size_t>(turn) * 31 % others().size()];
    if (const Guild guild = guildById(server, listener.number("family_id")))
        for (const Value& member : guild.members())
            if (const Other* speaker = otherById(member["id"].toInt()))
                return speaker;
    return nullptr;
}

void chatter(Server& server, int turn) {
    const Remark& remark = REMARKS[static_cast<std::size_t>(turn) % std::size(REMARKS)];
    const int minute = server.minutesOfDay();
    if (minute < remark.hours.first || minute >= remark.hours.second)
        return;
    for (const Ref<Player>& listener : std::vector(server.players.all())) {
        const Other* speaker = speakerFor(server, *listener, remark, turn);
        // Whoever is being taught has enough to read.
        if (speaker && !isBeingTaught(*listener) && !hasHeard(*listener, remark))
            listener->push(ChatCmd::PUSH_DEST, ChatCmd::TALKING, remarkOf(server, *speaker, remark, turn));
    }
}

}  // namespace

void chat(Server& server) {
    server.on(ChatCmd::DEST, ChatCmd::TALKING, std::bind_front(talk, std::ref(server)));
    server.web.route("/voice", [&server, recordings = 0](const WebRequest& request) mutable {
        return carryVoice(server, server.players.whoAsks(Value(request["player"]).toInt(), request["token"]),
                          ++recordings);
    });
    server.on.enter([](Player& player) { player.own("chat").remove("heard"); });
    if (server.isLively())
        server.every(CHATTER_SECONDS, [&server, turn = 0]() mutable { chatter(server, turn++); });
}

}  // namespace localserver
