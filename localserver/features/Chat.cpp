// The chat between players on all channels, and the messages of simulated players.
//
// A message that begins with one of the CHAT_COMMANDS is not sent. Instead, it tries something out on this
// server.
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
#include "localserver/battle/TrialBattles.h"
#include "localserver/campaign/NewPlayerGuide.h"
#include "localserver/guilds/Guild.h"
#include "localserver/ladder/LadderBattles.h"
#include "localserver/people/ChatMessages.h"
#include "localserver/people/Friends.h"
#include "localserver/people/SimulatedPlayers.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Experience.h"
#include "localserver/player/Mailbox.h"
#include "localserver/player/SavedData.h"
#include "localserver/rooms/SimulatedPartners.h"

namespace localserver {

using game::ChatChannel;
using game::ChatCmd;
using game::WeiboCmd;

namespace {

constexpr std::size_t MAX_MESSAGE_BYTES = 300;
constexpr double REMARK_INTERVAL_SECONDS = 15;
/// Simulated players only show cards and equipment of this quality or a better one.
constexpr int MIN_SHOWN_QUALITY = 4;

// Lets a simulated player answer the player's private message after two seconds.
void answerPrivately(Player& player, const SimulatedPlayer& speaker) {
    player.callLater(2, [&player, speaker] {
        Value answer = makeChatMessage(ChatChannel::PRIVATE, speaker, "你好！祝你旗开得胜！");
        answer.set("pname", player.name());
        player.push(ChatCmd::PUSH_TALKING, answer);
    });
}

void sendToBattle(const Battle& battle, const Value& message) {
    for (const Ref<Player>& listener : battle.players())
        listener->push(ChatCmd::PUSH_TALKING, message);
}

// Sends a message to all players in the speaker's battle. If the server plays any of the fighters, the first
// of them answers after a moment.
void talkInBattle(Player& player, const Value& message) {
    Battle* battle = Battle::of(player);
    if (!battle)
        return;
    sendToBattle(*battle, message);
    if (const Fighter* simulatedFighter = battle->firstSimulatedFighter()) {
        const Value answer = makeChatMessage(ChatChannel::BATTLE, simulatedFighter->id,
                                             simulatedFighter->name, "别急，看我这一手！");
        make<Timer>(
            1500, battle, [battle, answer] { sendToBattle(*battle, answer); }, 1)
            ->start();
    }
}

// Sends a message to all players in the speaker's room. Without a room, only the speaker gets it.
void talkInRoom(Server& server, Player& player, const Value& message) {
    const Ref<Room> room = Rooms::of(server).roomOf(player.id);
    for (const Ref<Player>& listener : room ? room->players() : std::vector{Ref<Player>(&player)})
        listener->push(ChatCmd::PUSH_TALKING, message);
}

void setTime(Server& server, const std::string& time) {
    const std::size_t colon = time.find(':');
    const int minutes = colon == std::string::npos ? 0 : Value(time.substr(colon + 1)).toInt();
    server.switches.setTimeOfDay(std::clamp(Value(time).toInt(), 0, 23) * 60 + std::clamp(minutes, 0, 59));
}

// Decides the player's current or next battle soon after its first turn has begun: 1 lets the attackers win,
// 2 the defenders. The player writes the chat command before the battle, because most battles have no chat.
void endNextBattle(Player& player, int winner) {
    player.callLater(2, [&player, winner] {
        if (const Ref<Battle> battle = Battle::of(player); battle && battle->turnNumber() > 0)
            battle->endNow(winner);
        else
            endNextBattle(player, winner);
    });
}

void sendRemark(Server& server, int number);

using ChatCommand = void (*)(Server& server, Player& player, const std::string& argument);
const std::map<std::string, ChatCommand, std::less<>> CHAT_COMMANDS{
    {"/level",
     [](Server&, Player& player, const std::string& argument) {
         setLevel(player, std::clamp(Value(argument).toInt(), 1, MAX_LEVEL));
     }},
    {"/silver", [](Server&, Player& player,
                   const std::string& argument) { player.add("silver", Value(argument).toInt()); }},
    {"/gold", [](Server&, Player& player,
                 const std::string& argument) { player.add("gold", Value(argument).toInt()); }},
    {"/diamonds", [](Server&, Player& player,
                     const std::string& argument) { player.add("gold_ticket", Value(argument).toInt()); }},
    {"/card", [](Server&, Player& player,
                 const std::string& argument) { player.addCard(Value(argument).toInt(), 1); }},
    {"/item", [](Server&, Player& player,
                 const std::string& argument) { player.addItem(Value(argument).toInt(), 1); }},
    // Sets the server's clock, for example "/time 12:30".
    {"/time", [](Server& server, Player&, const std::string& argument) { setTime(server, argument); }},
    // Starts the activity of this type today.
    {"/event", [](Server& server, Player&,
                  const std::string& argument) { startActivityToday(server, Value(argument).toInt()); }},
    // Starts a race for blue diamonds, which lasts this number of minutes.
    {"/race",
     [](Server& server, Player&, const std::string& argument) {
         server.switches.diamondRaceEnd = secondsNow(server) + 60 * std::max(1, Value(argument).toInt());
     }},
    // Shows a badge: 1 or 3 for a task, 2 for mail, 4 for friends.
    {"/badge",
     [](Server&, Player& player, const std::string& argument) {
         player.push(game::SceneCmd::NEW_NOTIFICATION, {{"type", Value(argument).toInt()}});
     }},
    // Sends the player this number of letters, but at most 100.
    {"/mail",
     [](Server& server, Player& player, const std::string& argument) {
         sendSampleLetters(server, player, Value(argument).toInt());
     }},
    // A simulated player asks for friendship (0), sends stamina (1), or invites the player to a friendly
    // battle (2). If none of the player's simulated friends is online, he always gets a request for
    // friendship.
    {"/friend", [](Server& server, Player& player,
                   const std::string& argument) { contactPlayer(server, player, Value(argument).toInt()); }},
    // Gives the reward for sharing the game.
    {"/share", [](Server& server, Player& player, const std::string&) { rewardSharing(server, player); }},
    // A simulated player invites the player: to a guild (0), to a friendly battle (3), or to the dungeon or
    // treasure cave with this id, such as 170002 or 171001.
    {"/invite",
     [](Server& server, Player& player, const std::string& argument) {
         letSimulatedPlayerInvite(Rooms::of(server), player, Value(argument).toInt());
     }},
    // Tells the client that somebody has signed in with the same account on another device.
    {"/elsewhere", [](Server&, Player& player,
                      const std::string&) { player.push(ChatCmd::DISCONNECT_CMD, Value::object()); }},
    // Tells the client that the player has connected his account on a micro-blog: 1 for Weibo, 2 for the
    // second micro-blog that the client knows.
    {"/weibo",
     [](Server&, Player& player, const std::string& argument) {
         player.push(WeiboCmd::BINDING_MICROBLOG, {{"score", Value(argument).toInt()}});
     }},
    // Simulated players send up to this number of messages at once.
    {"/talk",
     [](Server& server, Player&, const std::string& argument) {
         for (int number = 0; number < std::min(Value(argument).toInt(), 1000); ++number)
             sendRemark(server, number);
     }},
    // Starts a trial battle against the enemy of the mission with this id. It costs nothing.
    {"/battle",
     [](Server& server, Player& player, const std::string& argument) {
         startTrialBattle(server, player, Value(argument).toInt());
     }},
    // Decides the player's current or next battle: 1 lets the attackers win, 2 the defenders.
    {"/end", [](Server&, Player& player,
                const std::string& argument) { endNextBattle(player, Value(argument).toInt()); }},
    // Both commands start a trial battle with the player of a second client: "/duel" against him, "/ally" on
    // his side.
    {"/duel",
     [](Server& server, Player& player, const std::string&) { startTrialWithPlayer(server, player, false); }},
    {"/ally",
     [](Server& server, Player& player, const std::string&) { startTrialWithPlayer(server, player, true); }},
    // A simulated player with a worse rank attacks the player on the ladder.
    {"/raid",
     [](Server& server, Player& player, const std::string&) { letSimulatedPlayerAttack(server, player); }},
    // Closes the connections of all clients.
    {"/drop", [](Server& server, Player&, const std::string&) { server.dropConnections(); }},
};

// Runs the chat command in this text. Returns false if the text contains none.
bool runChatCommand(Server& server, Player& player, const std::string& text) {
    const std::size_t blank = text.find(' ');
    const auto command = CHAT_COMMANDS.find(text.substr(0, blank));
    if (command == CHAT_COMMANDS.end())
        return false;
    command->second(server, player, blank == std::string::npos ? "" : text.substr(blank + 1));
    return true;
}

// Returns whether players may write on this channel. On all other channels, only the server and its simulated
// players write.
bool canPlayersWrite(int channel) {
    constexpr int OPEN_CHANNELS[] = {ChatChannel::WORLD, ChatChannel::FAMILY, ChatChannel::PRIVATE,
                                     ChatChannel::ROOM, ChatChannel::BATTLE};
    return std::ranges::count(OPEN_CHANNELS, channel) > 0;
}

// Sends a private message to the receiver and back to the speaker. The speaker sees his message only if the
// receiver gets it.
void talkPrivately(Server& server, Player& player, const std::string& receiver, Value message) {
    const Ref<Player> realReceiver = server.players.byName(receiver);
    const SimulatedPlayer* simulatedReceiver = realReceiver ? nullptr : simulatedPlayerByName(receiver);
    refuseIf(!realReceiver && !simulatedReceiver, "该玩家不存在");
    refuseIf(!personByName(server, receiver)->isOnline, "对方不在线，听不到您的话");
    message.set("pname", receiver);
    player.push(ChatCmd::PUSH_TALKING, message);
    if (simulatedReceiver)
        answerPrivately(player, *simulatedReceiver);
    else if (realReceiver.get() != &player)
        realReceiver->push(ChatCmd::PUSH_TALKING, message);
}

void talkOnChannel(Server& server, Player& player, int channel, const Value& message) {
    if (channel == ChatChannel::BATTLE)
        talkInBattle(player, message);
    else if (channel == ChatChannel::ROOM)
        talkInRoom(server, player, message);
    else if (channel == ChatChannel::FAMILY)
        pushToGuild(server, player.number("family_id"), ChatCmd::PUSH_TALKING, message);
    else
        server.pushToAll(ChatCmd::PUSH_TALKING, message);
}

void talk(Server& server, Player& player, const Value& request) {
    const std::string text = typedLine(request, "msg");
    const int channel = request["channelId"].toInt();
    if (text.empty() || text.size() > MAX_MESSAGE_BYTES || runChatCommand(server, player, text) ||
        !canPlayersWrite(channel))
        return;
    Value message = makeChatMessage(channel, player.id, player.name(), text);
    message.set("tname", titleOf(server, player.id));
    if (channel == ChatChannel::PRIVATE)
        talkPrivately(server, player, typedText(request, "specilId"), message);
    else
        talkOnChannel(server, player, channel, message);
    player.recordDeed(Deed::SentChatMessage, channel);
}

// Sends a voice message to all other players. The request comes from the voice service on the speaker's
// phone. This service shows him the message itself, so he gets no push.
WebAnswer sendVoiceMessage(Server& server, const Ref<Player>& speaker, int recordingId) {
    if (!speaker || !speaker->isOnline())
        return {"Only who plays can speak", 403};
    Value message = makeChatMessage(ChatChannel::WORLD, speaker->id, speaker->name(), "");
    message.set("tname", titleOf(server, speaker->id));
    message.set("talkMessageId", recordingId);
    for (const Ref<Player>& listener : std::vector(server.players.all()))
        if (listener != speaker)
            listener->push(ChatCmd::PUSH_TALKING, message);
    return {std::to_string(recordingId)};
}

// A message that simulated players send again and again. In `text`, {0} is the speaker's name, and {1} the
// card or the piece of equipment that he shows.
struct Remark {
    int channel;
    const char* text;
    // "card", "item", or "" if the speaker shows nothing.
    const char* shownKind = "";
    /// The time of the day at which the message makes sense.
    Hours hours = {0, 24 * 60};
    /// True for requests for help. Only weak simulated players send them, because strong ones don't need
    /// help.
    bool isForBeginners = false;
};
constexpr Remark REMARKS[] = {
    {ChatChannel::WORLD, "有人一起打副本吗？"},
    {ChatChannel::WORLD, "看看我的{1}！", "card"},
    {ChatChannel::FAMILY, "今晚八点半打世界Boss，大家都来！", "", {0, WORLD_BOSS_HOURS.first}},
    {ChatChannel::SYSTEM, "恭喜{0}获得了{1}！", "card"},
    {ChatChannel::WORLD, "这件{1}值得强化吗？我缺银币……", "item"},
    {ChatChannel::PRIVATE, "你好，加个好友吧！"},
    {.channel = ChatChannel::WORLD, .text = "竞技场太难打了，这套牌怎么搭配好？", .isForBeginners = true},
    {ChatChannel::TEAM, "队伍还差一个人，快来！"},
    {ChatChannel::SYSTEM, "众将士在世界Boss战中奋勇杀敌，士气大振！", "", {WORLD_BOSS_HOURS.second, 24 * 60}},
    {ChatChannel::FAMILY, "我刚得到{1}，大家看看！", "item"},
    {.channel = ChatChannel::WORLD, .text = "新人求带，一起闯副本！", .isForBeginners = true},
    {ChatChannel::WORLD, "副本里有房间就差一位，快来！"},
    {ChatChannel::WORLD, "早啊各位，今天也要百战百胜！", "", {5 * 60, 10 * 60}},
    {ChatChannel::WORLD, "开饭啦，客来香的烤鸭真香！", "", MEAL_HOURS[0]},
    {ChatChannel::WORLD, "先吃顿大餐，再去打仗。", "", MEAL_HOURS[1]},
    {ChatChannel::WORLD, "这么晚了还有人？那就再来一局！", "", {22 * 60, 24 * 60}},
    {ChatChannel::WORLD, "就差一点点！下一局一定赢。"},
    {ChatChannel::WORLD, "刘备居然是考拉，哈哈哈！"},
    {ChatChannel::WORLD, "{1}一出场，对面就慌了！", "card"},
    {ChatChannel::WORLD, "弓手站后排，猛将顶前面，稳！"},
    {ChatChannel::WORLD, "请问兵书是做什么用的？", "", {0, 24 * 60}, true},
    {ChatChannel::WORLD, "过关斩将又停在问号上了，猜猜我得了什么？"},
    {ChatChannel::WORLD, "终于凑齐了五虎上将！"},
    {ChatChannel::WORLD, "水族箱里的小鱼长大了，卖了个好价钱。"},
    {ChatChannel::WORLD, "{1}配什么装备最好看？", "item"},
    {ChatChannel::WORLD, "法术别急着出，留到关键的回合。"},
    {ChatChannel::WORLD, "地下王陵里蹲着一只大石虎，吓我一跳！"},
    {ChatChannel::SYSTEM, "{0}得到了{1}，羡煞旁人！", "item"},
    {ChatChannel::WORLD, "猜拳又输给那个年轻人了……"},
    {ChatChannel::WORLD, "商队出发了，我去泡壶茶等着。"},
    {ChatChannel::WORLD, "第五章的吕布怎么打？求高手指点！", "", {0, 24 * 60}, true},
    {ChatChannel::WORLD, "梦里都在抽{1}，醒来还是没有。", "card"},
    {ChatChannel::WORLD, "通天塔越往上风越大，腿都软了。"},
    {ChatChannel::WORLD, "排位赛被人挑下来了，我这就去复仇！"},
    {ChatChannel::WORLD, "天空之城的云海真美，打仗都走神。"},
    {ChatChannel::WORLD, "摇钱树一摇，银币哗啦啦。"},
    {ChatChannel::WORLD, "你们卡组里放几张法术？我放了三张。"},
    {ChatChannel::WORLD, "刚强化完{1}，银币又见底了。", "item"},
    {ChatChannel::WORLD, "张飞一声吼，对面的小兔子都不敢动了。"},
    {ChatChannel::WORLD, "死亡游戏打到第九关，只剩一口气！"},
    {ChatChannel::WORLD, "占星占出一颗绿魔晶，再来一次！"},
    {ChatChannel::WORLD, "城里的桃花开得真好，打完这局去赏花。"},
    {ChatChannel::WORLD, "竞技场又赢了一场，手感正热！"},
};

/// The ids and names of cards or of equipment.
using IdsAndNames = std::vector<std::pair<int, std::string>>;

IdsAndNames valuableCards() {
    IdsAndNames found;
    for (const auto& [id, card] : game::DataManager::cardMap)
        if (card->lv >= MIN_SHOWN_QUALITY && card->grade == 1 && std::ranges::count(card->source, "卡包") > 0)
            found.emplace_back(id, card->name);
    return found;
}

IdsAndNames valuableEquipment() {
    IdsAndNames found;
    for (const auto& [id, item] : game::DataManager::itemMap)
        if (item->quality >= MIN_SHOWN_QUALITY && item->equip_type > 0)
            found.emplace_back(id, item->item_name);
    return found;
}

Value makeRemark(Server& server, const SimulatedPlayer& speaker, const Remark& remark, int number) {
    static const IdsAndNames cards = valuableCards(), equipment = valuableEquipment();
    const IdsAndNames& choices = remark.shownKind == std::string("card") ? cards : equipment;
    const auto& [id, name] = choices[static_cast<std::size_t>(number) * 31 % choices.size()];
    Value message = makeChatMessage(
        remark.channel, speaker,
        withValues(remark.text, {speaker.name, "<font color='#FFD200'>【" + name + "】</font>"}));
    message.set("tname", titleOf(server, speaker.id));
    if (*remark.shownKind)
        message.set("common_id", remark.shownKind + ("|" + std::to_string(id)));
    return message;
}

// Returns whether this player has received the message since he signed in. If not, remembers that he has
// received it now. This only concerns the private channel and the guild's channel, where repeated messages
// would hide those of real players. For other channels, always returns false.
bool checkReceived(Player& player, const Remark& remark) {
    if (remark.channel != ChatChannel::PRIVATE && remark.channel != ChatChannel::FAMILY)
        return false;
    Value received = listIn(player.own("chat"), "heard");
    if (std::ranges::count(received.items(), remark.text, &Value::toText) > 0)
        return true;
    received.append(remark.text);
    return false;
}

// Returns the simulated player who sends the message, or null if there is none. On the guild's channel, he is
// a member of the listener's guild. Only people who are online speak, and only strangers ask for friendship.
// On the other channels, strong players speak, because their level has opened all features that they mention.
const SimulatedPlayer* speakerFor(Server& server, Player& listener, const Remark& remark, int number) {
    // The strong players have at least level 40, the beginners have the levels from 20 to 30.
    constexpr std::size_t STRONG_COUNT = 40, FIRST_BEGINNER_INDEX = 50, BEGINNER_COUNT = 10;
    const auto canSpeak = [&](const SimulatedPlayer& speaker) {
        return personById(server, speaker.id)->isOnline &&
               (remark.channel != ChatChannel::PRIVATE || !friendList(listener).has(speaker.id));
    };
    if (remark.channel == ChatChannel::FAMILY) {
        if (const Guild guild = guildById(server, listener.number("family_id")))
            for (const Value& member : guild.members())
                if (const SimulatedPlayer* speaker = simulatedPlayerById(member["id"].toInt());
                    speaker && canSpeak(*speaker))
                    return speaker;
        return nullptr;
    }
    const auto& people = simulatedPlayers();
    const std::size_t first = remark.isForBeginners
                                  ? FIRST_BEGINNER_INDEX + static_cast<std::size_t>(number) % BEGINNER_COUNT
                                  : static_cast<std::size_t>(number) * 31 % STRONG_COUNT;
    for (std::size_t index = first; index < first + people.size(); ++index)
        if (const SimulatedPlayer& speaker = people[index % people.size()]; canSpeak(speaker))
            return &speaker;
    return nullptr;
}

// Sends one of the REMARKS to the players, if it makes sense at this time of the day. `number` decides which
// of them is sent, and which simulated player sends it.
void sendRemark(Server& server, int number) {
    const Remark& remark = REMARKS[static_cast<std::size_t>(number) % std::size(REMARKS)];
    const int minute = server.minutesOfDay();
    if (minute < remark.hours.first || minute >= remark.hours.second)
        return;
    for (const Ref<Player>& listener : std::vector(server.players.all())) {
        const SimulatedPlayer* speaker = speakerFor(server, *listener, remark, number);
        // Do not disturb new players while the guide teaches them.
        if (speaker && !isInGuide(*listener) && !checkReceived(*listener, remark))
            listener->push(ChatCmd::PUSH_TALKING, makeRemark(server, *speaker, remark, number));
    }
}

}  // namespace

void chat(Server& server) {
    server.on(ChatCmd::TALKING, talk);
    server.web.route("/voice", [&server, lastRecordingId = 0](const WebRequest& request) mutable {
        return sendVoiceMessage(
            server, server.players.byIdAndToken(Value(request["player"]).toInt(), request["token"]),
            ++lastRecordingId);
    });
    server.on.onEnter([](Player& player) { player.own("chat").remove("heard"); });
    if (server.hasActiveSimulatedPlayers())
        server.callEvery(REMARK_INTERVAL_SECONDS,
                         [&server, number = 0]() mutable { sendRemark(server, number++); });
}

}  // namespace localserver
