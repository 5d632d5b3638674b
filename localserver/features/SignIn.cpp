// Everything until a player is in the game: the list of servers, the login, the new character, and the
// player's record.
#include "engine/io/Digest.h"
#include "engine/text/Characters.h"
#include "game/manager/BuildSettings.h"
#include "game/net/cmd/LoginCmd.h"
#include "game/records/common/CareerData.h"
#include "localserver/Server.h"
#include "localserver/battle/Battle.h"
#include "localserver/campaign/NewPlayerGuide.h"
#include "localserver/people/Friends.h"
#include "localserver/people/Names.h"
#include "localserver/player/Bag.h"
#include "localserver/player/DailyData.h"
#include "localserver/player/Experience.h"

namespace localserver {

using game::LoginCmd;

namespace {

constexpr int SERVER_ID = 1;
// The level of the experienced characters that the server can create for trying out the game.
constexpr int EXPERIENCED_LEVEL = 20;

// The length of names, in characters.
constexpr std::size_t MAX_ACCOUNT_LENGTH = 36, MAX_PLAYER_NAME_LENGTH = 12;

std::string serverList(const Server& server) {
    const std::string webPort = std::to_string(server.web.port());
    std::string list = "<channels><channel";
    for (const auto& [name, value] : std::initializer_list<std::pair<std::string, std::string>>{
             {"id", std::to_string(SERVER_ID)},
             {"name", "桃园结义"},
             {"host", "127.0.0.1"},
             {"port", std::to_string(server.port())},
             {"hostPort", webPort},
             {"assetsUrl", "127.0.0.1:" + webPort},
             {"assetsSise", "1"},
         })
        list += " " + name + "=\"" + value + "\"";
    for (const char* option :
         {"new", "isPay", "isMultiuser", "isVip", "isDisplayCard", "isweibo", "isKefu", "isIM"})
        list += std::string(" ") + option + "=\"1\"";
    return list + "/></channels>";
}

// Returns "error:0:" and a message if the login is refused. Otherwise returns fifteen parts with ":" between
// them, which ServerLogin::takeResult() reads in the client. `newVersion` contains two of these parts. The
// last part is the token for the connection to the game server.
std::string login(Server& server, const WebRequest& request) {
    if (!server.switches.loginRefusal.empty())
        return "error:0:" + server.switches.loginRefusal;
    const std::string signedText = request["userName"] + request["userId"];
    if (request["sign"] != md5(signedText + game::BuildSettings::text("loginSigningKey")))
        return "error:0:登录验证失败";
    // `sessionId` normally comes from the channel. On the local server, it is simply the name of the account.
    const std::string account = request["sessionId"];
    if (account.empty())
        return "error:0:账号不能为空";
    if (characterCount(account) > MAX_ACCOUNT_LENGTH)
        return "error:0:账号太长，最多" + std::to_string(MAX_ACCOUNT_LENGTH) + "个字";
    if (!isUsableName(account, MAX_ACCOUNT_LENGTH))
        return "error:0:账号含有不能使用的字符";
    if (server.players.isDamaged(account))
        return "error:0:角色数据已损坏，请换一个账号登录";
    const int status = server.switches.loginStatus.value_or(server.players.hasCharacter(account) ? 2 : 1);
    return "ok:" + std::to_string(status) + ":1:" + account + ":" + account + ":" + account +
           ":0:" + std::to_string(SERVER_ID) + ":" + server.switches.newVersion + ":" +
           "127.0.0.1/update:0:0:0:" + server.players.createToken(account);
}

struct FieldValue {
    UserField field;
    Value value;
};

void setFields(Player& player, std::initializer_list<FieldValue> fields) {
    for (const auto& [field, value] : fields)
        player.userData().set(field, value);
}

std::vector<int> firstCards(bool isExperienced) {
    if (isExperienced)
        return {Card::SHU_SPEARMAN,      Card::RATTAN_SOLDIER, Card::CROSSBOWMAN,   Card::WOODEN_OX,
                Card::WHITE_PLUME_GUARD, Card::FLYING_SOLDIER, Card::HARPIST,       Card::WEI_YAN,
                Card::WU_SAILOR,         Card::WU_ARCHER,      Card::JIEFAN_SOLDIER};
    // These are too few cards for a whole deck, because the new player's guide teaches how to add a card to a
    // deck.
    return {Card::SHU_SPEARMAN, Card::RATTAN_SOLDIER, Card::YELLOW_TURBAN};
}

// Makes a new character experienced: with a career, a higher level and money, and without the guide.
void makeExperienced(Player& player) {
    setFields(player, {{"career_id", 51},
                       {"level", EXPERIENCED_LEVEL},
                       {"max_exp", experienceForNextLevel(EXPERIENCED_LEVEL)},
                       {"hp", 30},
                       {"is_newer", 1},
                       {"silver", 200000},
                       {"gold", 5000},
                       {"gold_ticket", 500},
                       {"medal", 100},
                       {"sum_score", 1000}});
}

void createCharacter(Server& server, Player& player, const Value& request) {
    // If the reply was lost, the player tries again. The character already exists then, so the request has
    // succeeded.
    if (!player.name().empty())
        return;
    const std::string name = typedText(request, "userName");
    refuseIf(!isUsableName(name, MAX_PLAYER_NAME_LENGTH), "名字不能使用");
    refuseIf(isReservedName(name), "名字含有敏感词，请重新输入");
    refuseIf(isNameTaken(server, name), "名字已被使用");
    // Add the cards before the character gets a name. After that, every new card would cause an unnecessary
    // push.
    for (const int card : firstCards(server.switches.areNewPlayersAdvanced))
        player.addCard(card, 2);
    // The first cards must not be marked as new.
    for (Value card : player.own("cards")["list"])
        card.set("status", 0);
    setFields(player, {{"playerName", name},
                       {"sex", request["sex_id"].toInt() == 1 ? 1 : 0},
                       {"career_id", game::CareerData::NO_CAREER},
                       {"level", 1},
                       {"exp", 0},
                       {"max_exp", experienceForNextLevel(1)},
                       {"hp", 20},
                       {"order", 100},
                       {"max_order", 100},
                       {"bag_num", Bag::INITIAL_SLOTS},
                       {"is_newer", 0},
                       {"new_step_point", 9000},
                       {"silver", 1000},
                       {"heart_time", 5},
                       {"first_pay_flag", {{"model", 1}, {"flag", 0}}},
                       {"buy_give_one", 1},
                       {"ext_flag", Value::array({0, 1, 0, 0, 1, 0})},
                       {"month_reward_data", Value::array({1, 0, 1})}});
    if (server.switches.areNewPlayersAdvanced)
        makeExperienced(player);
}

// Returns a copy of the player's record with the present values of `adventure_flag` and `fight_flag`. The
// original is not changed, because these values must not be saved: the first depends on the time, and a battle
// ends together with the server.
Value currentRecord(const Server& server, Player& player) {
    Value record = Value::object();
    for (const auto& [field, value] : player.userData().members())
        record.set(field, value);
    record.set("adventure_flag", adventureFlags(server, player));
    const Battle* battle = Battle::of(player);
    record.set("fight_flag", battle ? battle->fightFlag() : game::UserData::NO_BATTLE);
    return record;
}

}  // namespace

void signIn(Server& server) {
    server.web.route("/*/channel.xml", [&](const WebRequest&) { return WebAnswer{serverList(server)}; });
    server.web.route("/api/*/ioslogin.php",
                     [&](const WebRequest& request) { return WebAnswer{login(server, request)}; });

    server.on(LoginCmd::CREATE_CHARACTER, createCharacter);
    server.on(LoginCmd::ENTER_GAME, [&](Player& player) {
        refuseIf(player.name().empty(), "请先创建角色");
        player.userData().set("activity_flag", 0);
        server.on.notifyEntered(player);
        return successReply({{"playerVO", currentRecord(server, player)}});
    });
    server.on(LoginCmd::SET_USER_STEP, recordCheckpoint, "step_id");
    server.on(LoginCmd::HEARTBEAT, [&](Player&) { return Value("ok|" + server.timeOfDay()); });
}

}  // namespace localserver
