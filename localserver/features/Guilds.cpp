// Everything about guilds that a player can ask for. Rules that hold however he asks stand in guilds/Guild.h.
#include "engine/text/Characters.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/CorpsCmd.h"
#include "game/records/corps/CorpsTechsData.h"
#include "localserver/guilds/Comrades.h"
#include "localserver/guilds/Votes.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Days.h"
#include "localserver/player/Deeds.h"

namespace localserver {

using Cmd = game::CorpsCmd;
using Member = Guild::Member;
using Tech = Guild::Tech;

namespace {

constexpr std::size_t LONGEST_NAME = 8, LONGEST_TEXT = 40;
constexpr int FOUNDING_PRICE = 300, BADGE_PRICE = 100;
constexpr int BADGES = 8, PARTS = 10;
constexpr int WELFARE_BEGINS = 8 * 60;

constexpr const char* NO_GUILD = "您还没有加入军团";
constexpr const char* NO_RIGHT = "您的职位没有这个权限";
constexpr const char* NOT_FOUND = "军团不存在";
constexpr const char* FULL = "军团人数已满";
constexpr const char* TAKEN = "对方已经加入了军团";
constexpr const char* NO_GOLD = "您的元宝不足！";

struct Donation {
    int type, give;
    const char *code, *field;
    int price;
};
constexpr Donation DONATIONS[] = {
    {1, 300, "G", "gold", 100}, {2, 100, "G", "gold", 30}, {3, 20, "S", "silver", 10000}};
constexpr int DONATIONS_A_DAY = 3;

struct Article {
    int id, type, level, limit, price;
};
// For all members together, and for each of them.
constexpr Article SPECIAL[] = {{16006, 1, 0, 5, 60}, {16004, 1, 1, 5, 150}, {398, 1, 3, 3, 900},
                               {358, 1, 5, 2, 2400}, {368, 1, 6, 2, 2400},  {16005, 1, 7, 3, 600},
                               {171, 1, 8, 1, 5000}, {121, 1, 9, 1, 12000}};
constexpr Article NORMAL[] = {{1111072, 2, 0, 5, 20},  {1111004, 2, 2, 1, 300}, {1111010, 2, 3, 1, 500},
                              {1111021, 2, 4, 1, 500}, {1111027, 2, 5, 1, 500}, {1111016, 2, 6, 1, 600},
                              {1111051, 2, 7, 1, 600}};

Value priceOf(int money) {
    return Value::object({{"money", money}, {"type", "G"}});
}

Value summary(Server& server, const Guild& guild) {
    const auto leader = personById(server, guild.leader());
    return Value::object({{"family_id", guild.id()},
                          {"family_name", guild.name()},
                          {"level", guild.level()},
                          {"cur_player", static_cast<int>(guild.members().size())},
                          {"max_player", guild.capacity()},
                          {"owner_name", leader ? leader->name : ""},
                          {"huid", guild.get("huid")},
                          {"allscore", guild.get("allscore")},
                          {"outside_desc", guild.get("desc").toText()},
                          {"desc", guild.get("desc").toText()},
                          {"inner_desc", guild.get("inner_desc").toText()}});
}

// Guilds and how to come into one -------------------------------------------------------------------------

Value ranking(Server& server, Player& player, const Value&) {
    Value rows = Value::array();
    for (const Guild& guild : guilds(server)) {
        Value row = summary(server, guild);
        row.set("have_apply", guild.applicants().has(player.id) ? 1 : 0);
        rows.append(row);
    }
    return done({{"listVO", rows},
                 {"can_create", guildOf(server, player.id) ? 0 : 1},
                 {"spend_list", priceOf(FOUNDING_PRICE)}});
}

Value found(Server& server, Player& player, const Value& request) {
    const std::string name = request["family_name"].toText();
    if (const Guild own = guildOf(server, player.id))
        // Idempotent: whose answer was lost asks again.
        return own.name() == name && own.leader() == player.id ? done() : refused("您已经在军团中了");
    if (!isPlainText(name, LONGEST_NAME))
        return refused("军团名称不能使用，最多" + std::to_string(LONGEST_NAME) + "个字");
    if (std::ranges::any_of(guilds(server), [&](const Guild& other) { return other.name() == name; }))
        return refused("军团名称已被使用");
    if (!player.spend("gold", FOUNDING_PRICE))
        return refused(NO_GOLD);
    foundGuild(server, player.id, name).set("isNew", true);
    return done();
}

std::string refusalOfTexts(const Value& request) {
    for (const char* field : {"desc", "inner_desc"})
        if (characterCount(request[field].toText()) > LONGEST_TEXT)
            return "最多输入" + std::to_string(LONGEST_TEXT) + "个字";
    return "";
}

Value describeNew(Server& server, Player& player, const Value& request) {
    const Guild guild = guildOf(server, player.id);
    const int badge = request["hnum"].toInt();
    if (!guild || guild.leader() != player.id || badge < 1 || badge > BADGES)
        return result(0, NO_RIGHT);
    if (const std::string refusal = refusalOfTexts(request); !refusal.empty())
        return result(0, refusal);
    if (guild.get("isNew").toBool()) {
        guild.set("desc", request["desc"].toText());
        guild.set("huid", std::to_string(badge) + ",1,1,1");
        guild.set("isNew", false);
    }
    return result(1);
}

Value apply(Server& server, Player& player, const Value& request) {
    const Guild guild = guildById(server, request["family_id"].toInt());
    if (!guild)
        return result(0, NOT_FOUND);
    if (guildOf(server, player.id))
        return result(0, "您已经在军团中了");
    if (guild.isFull())
        return result(0, FULL);
    if (guild.applicants().add(player.id))
        awaitComrades(server, guild.id());
    return result(1, "申请已发送，请等待团长同意");
}

Value cancel(Server& server, Player& player, const Value& request) {
    const Guild guild = guildById(server, request["family_id"].toInt());
    if (guild)
        guild.applicants().remove(player.id);
    return guild ? result(1, "申请已取消") : result(0, NOT_FOUND);
}

Value acceptInvitation(Server& server, Player& player, const Value& request) {
    const Guild guild = guildById(server, request["family_id"].toInt());
    if (!guild || !guild.invited().has(player.id))
        return result(0, "军团邀请已失效");
    if (guildOf(server, player.id))
        return result(0, "您已经在军团中了");
    if (guild.isFull())
        return result(0, FULL);
    join(server, guild, player.id);
    return result(1);
}

// Votes ---------------------------------------------------------------------------------------------------

Value propose(Server& server, Player& player, const Guild& guild, int type) {
    const std::string refusal = callVote(server, guild, type, player.id);
    if (!refusal.empty())
        return result(0, refusal);
    awaitComrades(server, guild.id());
    return result(1, "投票已经发起，半数以上团员赞成后生效");
}

Value proposeLeader(Server& server, Player& player, const Value&) {
    const Guild guild = guildOf(server, player.id);
    if (guild.place(player.id) != Member::VICE_LEADER)
        return result(0, NO_RIGHT);
    return propose(server, player, guild, Member::REPLACE_LEADER);
}

Value vote(Server& server, Player& player, const Value& request) {
    const Guild guild = guildOf(server, player.id);
    if (!mayVote(guild, player.id) || guild.get("vote")["type"].toInt() != request["type"].toInt())
        return result(0, "这场投票已经结束");
    giveVoice(server, guild, player.id, request["flag"].toInt() == 1);
    return result(1, "投票成功");
}

// Members -------------------------------------------------------------------------------------------------

const char* nameOf(int place) {
    return place == Member::LEADER ? "团长" : place == Member::VICE_LEADER ? "副团长" : "团员";
}

// 1 online, 2 away, 3 to 5 for so many days, 6 for longer.
int standingOf(const Person& person) {
    return person.isOnline ? 1 : person.real ? 2 : 2 + person.id / 4 % 5;
}

Value rowOf(const Guild& guild, const Value& member, const Person& person) {
    return Value::object({{"user_id", person.id},
                          {"nickname", person.name},
                          {"level", person.level},
                          {"place_name", nameOf(member["place"].toInt())},
                          {"family_place", member["place"]},
                          {"contribute", member["contribute"]},
                          {"onls", standingOf(person)},
                          {"voflag", mayVote(guild, person.id) ? 1 : 0},
                          {"votype", guild.get("vote")["type"].toInt()}});
}

Value members(Server& server, Player& player, const Value&) {
    const Guild guild = guildOf(server, player.id);
    if (!guild)
        return refused(NO_GUILD);
    countVotes(server, guild);
    Value rows = Value::array(), news = Value::array(), own;
    for (const Value& member : guild.members()) {
        const Value row = rowOf(guild, member, *personById(server, member["id"].toInt()));
        rows.append(row);
        if (member["id"].toInt() == player.id)
            own = row;
    }
    for (const Value& line : guild.get("news"))
        news.append(Value::object({{"str", line}}));
    return done({{"detailInfo", summary(server, guild)},
                 {"userfamily", own},
                 {"familyInfo", rows},
                 {"num", guild.leads(player.id) ? guild.applicants().size() : 0},
                 {"history", news}});
}

Value depart(Server& server, Player& player, const Value&) {
    const Guild guild = guildOf(server, player.id);
    if (!guild)
        return result(0, NO_GUILD);
    if (guild.leader() != player.id)
        leave(server, guild, player.id);
    else if (guild.members().size() == 1)
        dissolve(server, guild);
    else
        // Nobody ends by himself what is everybody's: he is told so, and stays.
        return result(0, propose(server, player, guild, Member::DISBAND)["msg"].toText());
    return result(1);
}

Value expel(Server& server, Player& player, const Value& request) {
    const Guild guild = guildOf(server, player.id);
    const int member = request["member_id"].toInt();
    if (!guild.leads(player.id) || guild.place(member) != Member::MEMBER)
        return result(0, NO_RIGHT);
    leave(server, guild, member);
    return result(1);
}

Value handOver(Server& server, Player& player, const Value& request) {
    const Guild guild = guildOf(server, player.id);
    const int heir = request["member_id"].toInt();
    if (guild.place(player.id) != Member::LEADER || heir == player.id || guild.member(heir).isNone())
        return result(0, NO_RIGHT);
    setLeader(server, guild, heir, "接任团长");
    return result(1);
}

Value appoint(Server& server, Player& player, const Value& request) {
    const Guild guild = guildOf(server, player.id);
    const int member = request["user_id"].toInt();
    const bool rises = request["type"].toInt() == 1;
    if (guild.place(player.id) != Member::LEADER ||
        guild.place(member) != (rises ? Member::MEMBER : Member::VICE_LEADER))
        return result(0, NO_RIGHT);
    if (rises && !guild.hasRoomForViceLeader())
        return result(0, "副团长最多" + std::to_string(Guild::MOST_VICE_LEADERS) + "名");
    setViceLeader(server, guild, member, rises);
    return result(1);
}

Value describe(Server& server, Player& player, const Value& request) {
    const Guild guild = guildOf(server, player.id);
    if (!guild)
        return result(0, NO_GUILD);
    if (const std::string refusal = refusalOfTexts(request); !refusal.empty())
        return result(0, refusal);
    guild.set("desc", request["desc"].toText());
    guild.set("inner_desc", request["inner_desc"].toText());
    return result(1);
}

Value inspect(Server& server, Player& player, const Value& request) {
    const int member = request["member_id"].toInt();
    const Guild guild = guildOf(server, player.id);
    if (!guild || guild.member(member).isNone())
        return refused("对方不在军团中");
    const Person person = *personById(server, member);
    Value general = person.real ? generalOf(*person.real)
                                : Value::object({{"id", person.id},
                                                 {"nickname", person.name},
                                                 {"level", person.level},
                                                 {"career_id", person.career},
                                                 {"sex", person.sex},
                                                 {"hp", 60 + 5 * person.level},
                                                 {"family_name", guild.name()}});
    if (!person.real)
        tellProwess(general, Prowess::ofLevel(person.level));
    // What he has in his purse is nobody else's business.
    for (const char* field : {"gold", "silver", "exp", "max_exp"})
        general.remove(field);
    Value worn = Value::array();
    for (const Value& entry : person.real ? Bag(*person.real).entries() : Value::array())
        if (isWorn(entry))
            worn.append(entry);
    return done({{"userInfo", general}, {"itemInfoArray", worn}});
}

// Applications and invitations ----------------------------------------------------------------------------

Value applicants(Server& server, Player& player, const Value&) {
    const Guild guild = guildOf(server, player.id);
    if (!guild.leads(player.id))
        return refused(NO_RIGHT);
    Value rows = Value::array();
    for (const int id : guild.applicants().ids())
        if (const auto person = personById(server, id))
            rows.append(Value::object({{"user_id", id},
                                       {"nickname", person->name},
                                       {"level", person->level},
                                       {"career_id", person->career},
                                       {"fight_var", person->power},
                                       {"sex", person->sex},
                                       {"state", person->isOnline ? 1 : 2}}));
    return done({{"listInfo", rows}});
}

Value accept(Server& server, Player& player, const Value& request) {
    const Guild guild = guildOf(server, player.id);
    const bool isBatch = request["is_batch"].toInt() == 1;
    if (!guild.leads(player.id))
        return result(0, NO_RIGHT);
    const auto chosen =
        isBatch ? guild.applicants().ids() : std::vector{request["apply_id"].toInt()};
    if (guild.isFull())
        return result(0, FULL);
    // All of them or nobody: the answer knows no half.
    if (std::ssize(chosen) > guild.placesLeft())
        return result(0, "军团只剩" + std::to_string(guild.placesLeft()) + "个名额，请逐个选择");
    for (const int applicant : chosen) {
        if (!guild.applicants().remove(applicant))
            return result(0, "该申请已失效");
        join(server, guild, applicant);
    }
    return result(1, isBatch ? "10" : "1");
}

Value refuse(Server& server, Player& player, const Value& request) {
    const Guild guild = guildOf(server, player.id);
    if (!guild.leads(player.id))
        return result(0, NO_RIGHT);
    if (request["is_batch"].toInt() == 1)
        guild.applicants().clear();
    else
        guild.applicants().remove(request["apply_id"].toInt());
    return result(1, "已拒绝对方的申请");
}

Value invite(Server& server, Player& player, const Value& request) {
    const Guild guild = guildOf(server, player.id);
    const auto guest = personByName(server, request["nickname"].toText());
    if (!guild.leads(player.id))
        return result(0, NO_RIGHT);
    if (!guest)
        return result(0, "没有找到这位玩家");
    if (guildOf(server, guest->id))
        return result(0, TAKEN);
    if (guild.isFull())
        return result(0, FULL);
    if (guest->real) {
        const std::string refusal =
            inviteToGuild(server, guild, *personById(server, player.id), *guest->real);
        return result(refusal.empty(), refusal);
    }
    guild.invited().add(guest->id);
    awaitComrades(server, guild.id());
    return result(1);
}

// The badge -----------------------------------------------------------------------------------------------

// Every level brings another picture for each layer.
bool owns(const Guild& guild, int layer, int part) {
    return part >= 1 && part <= PARTS && (layer == 0 || layer == 3 || part <= 3 + guild.level());
}

Value badges(Server& server, Player& player, const Value&) {
    const Guild guild = guildOf(server, player.id);
    if (!guild)
        return refused(NO_GUILD);
    Value layers = Value::array();
    for (int layer = 0; layer < game::CorpsBadge::LAYERS; ++layer) {
        Value flags = Value::array();
        for (int part = 1; part <= PARTS; ++part)
            flags.append(owns(guild, layer, part) ? 1 : 0);
        layers.append(flags);
    }
    return done({{"huiList", layers},
                 {"huid", guild.get("huid")},
                 {"can_build", 1},
                 {"spend_list", priceOf(BADGE_PRICE)}});
}

Value forge(Server& server, Player& player, const Value& request) {
    const Guild guild = guildOf(server, player.id);
    if (!guild.leads(player.id))
        return result(0, NO_RIGHT);
    std::string badge;
    for (int layer = 0; layer < game::CorpsBadge::LAYERS; ++layer) {
        const int part = request["pos" + std::to_string(layer + 1)].toInt();
        if (!owns(guild, layer, part))
            return result(0, "军团还没有这个图案");
        badge += (layer ? "," : "") + std::to_string(part);
    }
    if (!player.spend("gold", BADGE_PRICE))
        return result(0, NO_GOLD);
    guild.set("huid", badge);
    guild.tell(player.name(), "打造了新的军旗");
    return result(1);
}

// Techs and donations -------------------------------------------------------------------------------------

Value techs(Server& server, Player& player, const Value&) {
    const Guild guild = guildOf(server, player.id);
    if (!guild)
        return refused(NO_GUILD);
    Value rows = Value::array(), ways = Value::array();
    for (const int tech : {Tech::GUILD, Tech::GOODS, Tech::WELFARE, Tech::SILVER, Tech::EXPERIENCE}) {
        const bool isOpen = guild.canRise(tech) && guild.leads(player.id);
        rows.append(Value::object({{"tid", tech},
                                   {"lv", guild.level(tech)},
                                   {"cur", guild.costOfNext(tech)},
                                   {"max", isOpen ? guild.get("allscore").toInt() : 0}}));
    }
    for (const Donation& way : DONATIONS)
        ways.append(Value::object(
            {{"type", way.type}, {"give", way.give}, {"spend_type", way.code}, {"consume", way.price}}));
    const int donations = ownToday(server, player, "guild")["donations"].toInt();
    return done({{"familyVO", summary(server, guild)},
                 {"techList", rows},
                 {"spend_list", ways},
                 {"status", donations < DONATIONS_A_DAY ? 0 : 1}});
}

Value raise(Server& server, Player& player, const Value& request) {
    const Guild guild = guildOf(server, player.id);
    const int tech = request["tid"].toInt();
    if (!guild.leads(player.id) || !guild.get("techs").has(std::to_string(tech)))
        return result(0, NO_RIGHT);
    if (!guild.canRise(tech))
        return result(0, "请先提升军团等级");
    if (!raiseArt(server, guild, tech, player.name()))
        return result(0, "军团贡献不足");
    return result(1, "升级成功");
}

Value donate(Server& server, Player& player, const Value& request) {
    const Guild guild = guildOf(server, player.id);
    const auto way = std::ranges::find(DONATIONS, request["type"].toInt(), &Donation::type);
    Value today = ownToday(server, player, "guild");
    if (!guild || way == std::end(DONATIONS))
        return result(0, NO_GUILD);
    if (today["donations"].toInt() >= DONATIONS_A_DAY)
        return result(0, "今天的捐献次数已用完");
    if (!player.spend(way->field, way->price))
        return result(0, way->code == std::string("G") ? NO_GOLD : "您的银币不足！");
    player.did(Deed::DonatedToGuild);
    addTo(today, "donations");
    addTo(player.own("guild"), "devote", way->give);
    guild.take(player.id, player.name(), way->give);
    awaitComrades(server, guild.id());
    return result(1);
}

// Welfare and shop ----------------------------------------------------------------------------------------

Value welfareOf(const Guild& guild, bool atNextLevel) {
    return Value::array(
        {Value::object({{"type", "order"}, {"num", guild.worth(Tech::WELFARE, 1, atNextLevel)}}),
         Value::object({{"type", "silver"}, {"num", guild.worth(Tech::WELFARE, 0, atNextLevel)}})});
}

Value welfare(Server& server, Player& player, const Value&) {
    const Guild guild = guildOf(server, player.id);
    if (!guild)
        return refused(NO_GUILD);
    return done({{"dayChooseVO", welfareOf(guild, false)},
                 {"next", welfareOf(guild, true)},
                 {"status", ownToday(server, player, "guild")["isFed"].toBool() ? 1 : 0}});
}

Value takeWelfare(Server& server, Player& player, const Value&) {
    const Guild guild = guildOf(server, player.id);
    Value today = ownToday(server, player, "guild");
    if (!guild)
        return refused(NO_GUILD);
    if (server.minutesOfDay() < WELFARE_BEGINS)
        return refused("每天8点以后才能领取福利");
    if (today["isFed"].toBool())
        return refused("今天的福利已经领取过了");
    today.set("isFed", true);
    player.add("order", guild.worth(Tech::WELFARE, 1));
    player.add("silver", guild.worth(Tech::WELFARE, 0));
    return done();
}

std::vector<Article> normalArticles() {
    std::vector<Article> all(std::begin(NORMAL), std::end(NORMAL));
    for (const auto& [level, row] : game::DataManager::corpsTechsMap)
        for (const auto& goods : row->quartermaster)
            if (goods.size() > 1)
                all.push_back({Value(goods[1]).toInt(), 2, level + 1, 3, 40 + 30 * level});
    std::ranges::stable_sort(all, {}, &Article::level);
    return all;
}

/// What has been bought today of the special goods, by all, and of the normal ones, by the player.
Value soldToday(Server& server, Player& player, const Guild& guild, bool isSpecial) {
    if (!isSpecial)
        return ownToday(server, player, "guild");
    if (guild.get("sold")["day"].toInt() != today(server))
        guild.set("sold", Value::object({{"day", today(server)}}));
    return guild.get("sold");
}

Value shelf(const std::vector<Article>& articles, const Value& sold) {
    Value rows = Value::array();
    for (const Article& one : articles)
        rows.append(Value::object({{"id", one.id},
                                   {"type", one.type},
                                   {"need_level", one.level},
                                   {"limit", one.limit - sold[std::to_string(one.id)].toInt()},
                                   {"price", one.price}}));
    return rows;
}

std::vector<Article> articlesOf(bool isSpecial) {
    return isSpecial ? std::vector(std::begin(SPECIAL), std::end(SPECIAL)) : normalArticles();
}

Value shop(Server& server, Player& player, const Value&) {
    const Guild guild = guildOf(server, player.id);
    if (!guild)
        return refused(NO_GUILD);
    return done({{"devote", player.own("guild")["devote"].toInt()},
                 {"cur", guild.level(Tech::GOODS)},
                 {"shopListVO", shelf(articlesOf(true), soldToday(server, player, guild, true))},
                 {"selfList", shelf(articlesOf(false), soldToday(server, player, guild, false))}});
}

Value buy(Server& server, Player& player, const Value& request) {
    const Guild guild = guildOf(server, player.id);
    if (!guild)
        return result(0, NO_GUILD);
    const bool isSpecial = request["ctype"].toInt() == game::CorpsArticleVO::SPECIAL;
    const std::vector<Article> articles = articlesOf(isSpecial);
    const auto article = std::ranges::find(articles, request["item_id"].toInt(), &Article::id);
    Value sold = soldToday(server, player, guild, isSpecial);
    const std::string key = std::to_string(request["item_id"].toInt());
    if (article == articles.end() || article->level > guild.level(Tech::GOODS))
        return result(0, "商品等级不足");
    if (sold[key].toInt() >= article->limit)
        return result(0, "这件商品今天已经售完");
    const bool isCard = article->type == game::CorpsArticleVO::CARD;
    if (!isCard && !Bag(player).hasRoomFor(article->id))
        return result(0, Bag::FULL);
    if (player.own("guild")["devote"].toInt() < article->price)
        return result(0, "您的贡献不足");
    addTo(player.own("guild"), "devote", -article->price);
    addTo(sold, key);
    isCard ? player.addCard(article->id, 1) : player.addItem(article->id, 1);
    return result(1, "购买成功");
}

}  // namespace

void guildHall(Server& server) {
    constexpr std::pair<int, Value (*)(Server&, Player&, const Value&)> REQUESTS[] = {
        {Cmd::OPEN_CORPS_RANK, ranking},
        {Cmd::CREATE_CORPS, found},
        {Cmd::CREATE_CORPS_BADGE, describeNew},
        {Cmd::APPLY_FAMILY, apply},
        {Cmd::CANCEL_APPLY, cancel},
        {Cmd::ASSENT_INVITE, acceptInvitation},
        {Cmd::OPEN_USER_FAMILY, members},
        {Cmd::GET_OUT_FAMILY, depart},
        {Cmd::FORCE_OUT_FAMILY, expel},
        {Cmd::CHANGE_LEADER, handOver},
        {Cmd::CHANGE_FAMILY_PLACE, appoint},
        {Cmd::UPDATE_DESC_INNER, describe},
        {Cmd::CHECK_FAMILY_USER, inspect},
        {Cmd::VOTE_CHANGE, proposeLeader},
        {Cmd::VOTE_TICKET, vote},
        {Cmd::GET_APPLY_LIST, applicants},
        {Cmd::AGREE_APPLY, accept},
        {Cmd::REFUSE_APPLY, refuse},
        {Cmd::INVITE_USER, invite},
        {Cmd::OPEN_HUI_LIST, badges},
        {Cmd::BUILD_NEWHUI, forge},
        {Cmd::FAMILY_GET_TECHS, techs},
        {Cmd::FAMILY_DEVOTE_TECH, raise},
        {Cmd::FAMILY_DEVOTE, donate},
        {Cmd::FAMILY_GET_DAYS, welfare},
        {Cmd::FAMILY_DAY_CHOOSE, takeWelfare},
        {Cmd::FAMILY_SHOP, shop},
        {Cmd::FAMILY_BUY_SHOP, buy},
    };
    for (const auto& [cmd, answer] : REQUESTS)
        server.on(Cmd::CORPS_DEST, cmd, std::bind_front(answer, std::ref(server)));
    awaitComrades(server);
    if (server.isLively())
        liveInGuilds(server);
}

}  // namespace localserver
