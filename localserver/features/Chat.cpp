// The chat between players on all channels, and the messages of simulated players.
//
// A message that begins with a slash is a chat command. It tries something out on this server; see
// CHAT_COMMANDS.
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
/// Simulated players only show cards and equipment of this quality or a better one.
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

// The simulated player answers after two seconds.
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

// Sends a message to all players in the speaker's battle. If a simulated player fights in it, he answers
// after a moment.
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

// Sends a message to all players in the speaker's room. Without a room, only the speaker gets it.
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

// Decides the player's next battle soon after it has begun: 1 lets the attackers win, 2 the defenders. The
// command is given in advance, because most battles have no chat.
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
    // Sets the server's clock, for example "/time 12:30".
    {"/time", [](Server& server, Player&, const std::string& what) { setTime(server, what); }},
    // Starts the activity of this type today.
    {"/event",
     [](Server& server, Player&, const std::string& what) { wishForActivity(server, Value(what).toInt()); }},
    // Starts a race for blue diamonds, which lasts this number of minutes.
    {"/race",
     [](Server& server, Player&, const std::string& what) {
         server.switches.raceUntil = secondsNow(server) + 60 * std::max(1, Value(what).toInt());
     }},
    // Shows a badge: 1 or 3 for a task, 2 for mail, 4 for friends.
    {"/badge",
     [](Server&, Player& player, const std::string& what) {
         player.push(game::SceneCmd::PUSH_DEST, game::SceneCmd::NEW_NOTIFICATION,
                     Value::object({{"type", Value(what).toInt()}}));
     }},
    // Sends the player this number of letters.
    {"/mail", [](Server& server, Player& player,
                 const std::string& what) { postSamples(server, player, Value(what).toInt()); }},
    // A simulated player asks for friendship (0), sends a gift (1) or challenges the player (2). Without a
    // friend who is online, it is always 0.
    {"/friend", [](Server& server, Player& player,
                   const std::string& what) { visit(server, player, Value(what).toInt()); }},
    // Gives the reward for sharing the game.
    {"/share", [](Server& server, Player& player, const std::string&) { rewardShare(server, player); }},
    // A simulated player invites the player: to a guild (0), to a friendly battle (3), or to the dungeon or
    // treasure cave with this id, such as 170002 or 171001.
    {"/invite", [](Server& server, Player& player,
                   const std::string& what) { beInvited(Rooms::of(server), player, Value(what).toInt()); }},
    // Reports that somebody has signed in with the same account on another device.
    {"/elsewhere",
     [](Server&, Player& player, const std::string&) {
         player.push(ChatCmd::DISCONECT_DEST, ChatCmd::DISCONNECT_CMD, Value::object());
     }},
    // Reports that the player has connected his Weibo account.
    {"/weibo",
     [](Server&, Player& player, const std::string& what) {
         player.push(WeiboCmd::PUSH_DEST, WeiboCmd::BINDING_MICROBLOG,
                     Value::object({{"score", Value(what).toInt()}}));
     }},
    // Simulated players send this number of messages at once.
    {"/talk",
     [](Server& server, Player&, const std::string& what) {
         for (int turn = 0; turn < std::min(Value(what).toInt(), 1000); ++turn)
             chatter(server, turn);
     }},
    // Starts a friendly battle against the enemy of the mission with this id.
    {"/battle", [](Server& server, Player& player,
                   const std::string& what) { spar(server, player, Value(what).toInt()); }},
    // Decides the player's next battle: 1 lets the attackers win, 2 the defenders.
    {"/end",
     [](Server&, Player& player, const std::string& what) { endNextBattle(player, Value(what).toInt()); }},
    // Both commands start a friendly battle with the player of a second client: "/duel" against him, "/ally"
    // on his side.
    {"/duel",
     [](Server& server, Player& player, const std::string&) { sparWithOther(server, player, false); }},
    {"/ally",
     [](Server& server, Player& player, const std::string&) { sparWithOther(server, player, true); }},
    // A simulated player with a lower rank attacks the player on the ladder.
    {"/raid", [](Server& server, Player& player, const std::string&) { beAttacked(server, player); }},
    // Closes the connections of all clients.
    {"/drop", [](Server& server, Player&, const std::string&) { server.dropConnections(); }},
};

// Runs the chat command in this text. Returns false if the text contains none.
bool grant(Server& server, Player& player, const std::string& text) {
    const std::size_t blank = text.find(' ');
    const auto wish = WISHES.find(text.substr(0, blank));
    if (wish == WISHES.end())
        return false;
    wish->second(server, player, blank == std::string::npos ? "" : text.substr(blank + 1));
    return true;
}

// Returns whether players may write on this channel. On all other channels, only the game itself writes.
bool isForPlayers(int channel) {
    constexpr int OPEN[] = {ChatChannel::WORLD, ChatChannel::FAMILY, ChatChannel::PRIVATE, ChatChannel::ROOM,
                            ChatChannel::BATTLE};
    return std::ranges::count(OPEN, channel) > 0;
}

// Sends a private message to the receiver and back to the speaker. The speaker sees his message only if the
// receiver gets it.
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

// Sends a voice message to all other players. The request comes from the voice service of the phone, which
// informs the speaker itself.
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

// A message that simulated players send again and again. In `text`, {0} is the speaker's name, and {1} the
// card or the piece of equipment that he shows.
struct Remark {
    int channel;
    const char* text;
    // "card", "item", or "" if the speaker shows nothing.
    const char* shows = "";
    /// The time of the day at which the message makes sense.
    Hours hours = {0, 24 * 60};
    /// True for requests for help. Only weak simulated players send them, because strong ones don't need
    /// help.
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

/// The ids and names of cards or of equipment.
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

// Returns whether this player has received the message since he signed in. If not, remembers that he has
// received it now. This only concerns the channels for friends and for the guild: there, repeated messages
// would hide those of real players.
bool hasHeard(Player& player, const Remark& remark) {
    if (remark.channel != ChatChannel::PRIVATE && remark.channel != ChatChannel::FAMILY)
        return false;
    Value heard = listIn(player.own("chat"), "heard");
    if (std::ranges::count(heard.items(), remark.text, &Value::toText) > 0)
        return true;
    heard.append(remark.text);
    return false;
}

// Returns the simulated player who sends the message. On the guild's channel, he is a member of the
// listener's guild; returns null if there is none.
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

// Sends one of the REMARKS to all players. `number` decides which one, and which simulated player says it.
void chatter(Server& server, int turn) {
    const Remark& remark = REMARKS[static_cast<std::size_t>(turn) % std::size(REMARKS)];
    const int minute = server.minutesOfDay();
    if (minute < remark.hours.first || minute >= remark.hours.second)
        return;
    for (const Ref<Player>& listener : std::vector(server.players.all())) {
        const Other* speaker = speakerFor(server, *listener, remark, turn);
        // Do not disturb new players while the guide teaches them.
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
