// The requests about guilds: founding, members, votes, applications, invitations, and the guild's badge. The
// rules are in guilds/Guild.h. Contributions and the guild's shop are in GuildTreasury.cpp.
#include "engine/text/Characters.h"
#include "game/controls/OpenLevels.h"
#include "game/net/cmd/CorpsCmd.h"
#include "localserver/guilds/Comrades.h"
#include "localserver/guilds/Votes.h"
#include "localserver/people/Names.h"
#include "localserver/player/Bag.h"

namespace localserver {

using Cmd = game::CorpsCmd;
using Member = Guild::Member;

namespace {

constexpr std::size_t LONGEST_NAME = 8, LONGEST_TEXT = 40;
constexpr int FOUNDING_PRICE = 300, BADGE_PRICE = 100;
// The number of badges from which the founder can choose, and the number of pictures for each layer of a
// badge.
constexpr int BADGES = 8, PARTS = 10;

constexpr const char* NOT_FOUND = "军团不存在";
constexpr const char* FULL = "军团人数已满";
constexpr const char* TAKEN = "对方已经加入了军团";

Value priceOf(int money) {
    return Value::object({{"money", money}, {"type", "G"}});
}

// Finding and joining a guild -----------------------------------------------------------------------------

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
    const std::string name = typedIn(request, "family_name");
    if (const Guild own = guildOf(server, player.id))
        // If the client has not received the reply, it sends the request again. The guild already exists
        // then, so the request has succeeded.
        return own.name() == name && own.leader() == player.id ? done() : refused("您已经在军团中了");
    if (!isUsableName(name, LONGEST_NAME))
        return refused("军团名称不能使用，最多" + std::to_string(LONGEST_NAME) + "个字");
    if (isReserved(name))
        return refused("军团名称含有敏感词，请重新输入");
    const auto isAlike = [look = lookOf(name)](const Guild& other) { return lookOf(other.name()) == look; };
    if (std::ranges::any_of(guilds(server), isAlike))
        return refused("军团名称已被使用");
    if (!player.spend("gold", FOUNDING_PRICE))
        return refused(tooLittle("gold"));
    foundGuild(server, player.id, name).set("isNew", true);
    return done();
}

std::string refusalOfTexts(const Value& request) {
    for (const char* field : {"desc", "inner_desc"})
        if (characterCount(typedIn(request, field)) > LONGEST_TEXT)
            return "最多输入" + std::to_string(LONGEST_TEXT) + "个字";
    return "";
}

// Sets the description and the badge of a new guild. This is possible only once.
Value describeNew(Server& server, Player& player, const Value& request) {
    const Guild guild = guildOf(server, player.id);
    const int badge = request["hnum"].toInt();
    if (!guild || guild.leader() != player.id || badge < 1 || badge > BADGES)
        return result(0, Guild::NO_RIGHT);
    if (const std::string refusal = refusalOfTexts(request); !refusal.empty())
        return result(0, refusal);
    if (guild.get("isNew").toBool()) {
        guild.set("desc", typedIn(request, "desc"));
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
    if (!guild.get("vote").isObject())
        return result(0, "现任团长反对，投票没有通过");
    awaitComrades(server, guild.id());
    return result(1, "投票已经发起，半数以上团员赞成后生效");
}

Value proposeLeader(Server& server, Player& player, const Value&) {
    const Guild guild = guildOf(server, player.id);
    if (guild.place(player.id) != Member::VICE_LEADER)
        return result(0, Guild::NO_RIGHT);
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

// Returns the value for CorpsMemberVO::onls. Simulated players who are offline have different values.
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
        return refused(Guild::NO_GUILD);
    countVotes(server, guild);
    Value rows = Value::array(), news = Value::array(), own;
    for (const Value& member : guild.members()) {
        const auto person = personById(server, member["id"].toInt());
        if (!person)
            continue;
        const Value row = rowOf(guild, member, *person);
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
        return result(0, Guild::NO_GUILD);
    if (guild.leader() != player.id)
        leave(server, guild, player.id);
    else if (guild.members().size() == 1)
        dissolve(server, guild);
    else
        // A leader can't disband the guild alone. He stays, and the members vote on it.
        return result(0, propose(server, player, guild, Member::DISBAND)["msg"].toText());
    return result(1);
}

Value expel(Server& server, Player& player, const Value& request) {
    const Guild guild = guildOf(server, player.id);
    const int member = request["member_id"].toInt();
    if (!guild.leads(player.id) || guild.place(member) != Member::MEMBER)
        return result(0, Guild::NO_RIGHT);
    leave(server, guild, member);
    return result(1);
}

Value handOver(Server& server, Player& player, const Value& request) {
    const Guild guild = guildOf(server, player.id);
    const int heir = request["member_id"].toInt();
    if (guild.place(player.id) != Member::LEADER || heir == player.id || guild.member(heir).isNone())
        return result(0, Guild::NO_RIGHT);
    setLeader(server, guild, heir, "接任团长");
    return result(1);
}

// Makes a member vice leader (`type` 1), or a vice leader a normal member.
Value appoint(Server& server, Player& player, const Value& request) {
    const Guild guild = guildOf(server, player.id);
    const int member = request["user_id"].toInt();
    const bool rises = request["type"].toInt() == 1;
    if (guild.place(player.id) != Member::LEADER ||
        guild.place(member) != (rises ? Member::MEMBER : Member::VICE_LEADER))
        return result(0, Guild::NO_RIGHT);
    if (rises && !guild.hasRoomForViceLeader())
        return result(0, "副团长最多" + std::to_string(Guild::MOST_VICE_LEADERS) + "名");
    setViceLeader(server, guild, member, rises);
    return result(1);
}

Value describe(Server& server, Player& player, const Value& request) {
    const Guild guild = guildOf(server, player.id);
    if (!guild)
        return result(0, Guild::NO_GUILD);
    if (const std::string refusal = refusalOfTexts(request); !refusal.empty())
        return result(0, refusal);
    guild.set("desc", typedIn(request, "desc"));
    guild.set("inner_desc", typedIn(request, "inner_desc"));
    return result(1);
}

// Shows a member with his equipment.
Value inspect(Server& server, Player& player, const Value& request) {
    const int member = request["member_id"].toInt();
    const Guild guild = guildOf(server, player.id);
    const auto known = personById(server, member);
    if (!guild || guild.member(member).isNone() || !known)
        return refused("对方不在军团中");
    const Person& person = *known;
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
    // Other players must not see how much money and experience the member has.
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
        return refused(Guild::NO_RIGHT);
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
        return result(0, Guild::NO_RIGHT);
    const auto chosen = isBatch ? guild.applicants().ids() : std::vector{request["apply_id"].toInt()};
    if (guild.isFull())
        return result(0, FULL);
    // Accept all of them or none, because the reply can't say that only some were accepted.
    if (std::ssize(chosen) > guild.placesLeft())
        return result(0, "军团只剩" + std::to_string(guild.placesLeft()) + "个名额，请逐个选择");
    for (const int applicant : chosen) {
        if (!guild.applicants().remove(applicant))
            return result(0, "该申请已失效");
        guild.vouch(player.id, applicant);
        join(server, guild, applicant);
    }
    return result(1, isBatch ? "10" : "1");
}

Value refuse(Server& server, Player& player, const Value& request) {
    const Guild guild = guildOf(server, player.id);
    if (!guild.leads(player.id))
        return result(0, Guild::NO_RIGHT);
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
        return result(0, Guild::NO_RIGHT);
    if (!guest)
        return result(0, "没有找到这位玩家");
    if (guildOf(server, guest->id))
        return result(0, TAKEN);
    if (guild.isFull())
        return result(0, FULL);
    if (guest->real && guest->real->number("level") < game::openLevel("军团"))
        return result(0, "对方等级不足");
    if (guest->real) {
        const std::string refusal =
            inviteToGuild(server, guild, *personById(server, player.id), *guest->real);
        return result(refusal.empty(), refusal);
    }
    guild.invited().add(guest->id);
    guild.vouch(player.id, guest->id);
    awaitComrades(server, guild.id());
    return result(1);
}

// The badge -----------------------------------------------------------------------------------------------

// Returns whether the guild can use this picture in this layer of its badge. The first and the last layer
// offer all pictures. The two others offer one more with each level of the guild.
bool owns(const Guild& guild, int layer, int part) {
    return part >= 1 && part <= PARTS && (layer == 0 || layer == 3 || part <= 3 + guild.level());
}

Value badges(Server& server, Player& player, const Value&) {
    const Guild guild = guildOf(server, player.id);
    if (!guild)
        return refused(Guild::NO_GUILD);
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
        return result(0, Guild::NO_RIGHT);
    std::string badge;
    for (int layer = 0; layer < game::CorpsBadge::LAYERS; ++layer) {
        const int part = request["pos" + std::to_string(layer + 1)].toInt();
        if (!owns(guild, layer, part))
            return result(0, "军团还没有这个图案");
        badge += (layer ? "," : "") + std::to_string(part);
    }
    if (!player.spend("gold", BADGE_PRICE))
        return result(0, tooLittle("gold"));
    guild.set("huid", badge);
    guild.tell(player.name(), "打造了新的军旗");
    return result(1);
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
    };
    for (const auto& [cmd, answer] : REQUESTS)
        server.on(Cmd::CORPS_DEST, cmd, std::bind_front(answer, std::ref(server)));
    awaitComrades(server);
    if (server.isLively())
        liveInGuilds(server);
}

}  // namespace localserver
