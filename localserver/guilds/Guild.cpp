#include "localserver/guilds/Guild.h"

#include "engine/text/Characters.h"
#include "game/manager/DataManager.h"
#include "game/records/corps/CorpsTechsData.h"
#include "localserver/guilds/Votes.h"
#include "localserver/people/Invitations.h"

namespace localserver {

using game::CorpsTechsData;
using game::DataManager;

namespace {

constexpr std::size_t MOST_NEWS = 30;

/// The guilds that exist on a new server, the best first. Simulated players are their members: the strongest
/// are in the first guild.
struct Invented {
    const char *name, *manifesto, *badge;
    int level, members;
};
constexpr Invented INVENTED[] = {
    {"桃园义士", "不求同年同月同日生，但求同心共取天下！", "1,1,2,1", 9, 7},
    {"江东猛虎", "每日捐献，周末齐上地下城。三日不上线者请自行离团，有事先向团长告假，欢迎活跃的主公。",
     "2,2,5,1", 8, 6},
    {"卧龙山庄", "闲时煮酒，战时同袍。", "5,3,1,1", 6, 5},
    {"西凉铁骑", "来者皆是兄弟。", "4,6,4,1", 5, 4},
    {"洛阳书院", "以文会友，以武服人。", "9,9,8,1", 5, 4},
    {"荆州水寨", "大江东去，浪淘尽千古风流人物。", "7,5,6,1", 4, 3},
    {"常山营", "", "3,8,7,1", 4, 3},
    {"蜀中八阵", "排兵布阵，缺你一人！", "6,7,9,1", 3, 3},
    {"燕云十八骑", "人不在多，在精。", "10,10,3,1", 3, 2},
    {"长安酒肆", "只收会喝酒的。", "8,4,10,1", 2, 2},
    {"南蛮象兵", "新团招人，每天上线即可。", "5,2,9,1", 1, 2},
    {"黄巾旧部", "苍天已死……先活下来再说。", "2,7,4,1", 1, 2}};

Value newGuild(Value world, const std::string& name, const std::string& badge, int level) {
    Value guild = Value::object({{"id", addTo(world, "last")}, {"name", name}, {"huid", badge}});
    guild.set("allscore", level * 800);
    guild.set("techs", Value::object());
    for (const int tech : {Guild::Tech::GUILD, Guild::Tech::GOODS, Guild::Tech::WELFARE, Guild::Tech::SILVER,
                           Guild::Tech::EXPERIENCE})
        guild["techs"].set(std::to_string(tech), tech == Guild::Tech::GUILD ? level : level / 2);
    listIn(world, "list").append(guild);
    return guild;
}

void addMember(const Guild& guild, int person, int place, int contribution = 0) {
    guild.members().append(Value::object({{"id", person}, {"place", place}, {"contribute", contribution}}));
}

void invent(Value world) {
    auto next = others().begin();
    for (const Invented& one : INVENTED) {
        const Guild guild(newGuild(world, one.name, one.badge, one.level));
        guild.set("desc", one.manifesto);
        guild.set("inner_desc", "每天记得捐献和领取福利！");
        for (int place = 0; place < one.members; ++place, ++next)
            addMember(guild, next->id, std::min(place + 1, int(Guild::Member::MEMBER)),
                      one.level * 1000 / (place + 1));
    }
}

Value worldOf(Server& server) {
    const Value world = server.players.common("guilds");
    if (!world.has("list"))
        invent(world);
    return world;
}

// Saves the guild's bonuses with the player, because the functions that pay him do not know his guild.
void teach(Player& player, const Guild& guild) {
    for (const int tech : {Guild::Tech::SILVER, Guild::Tech::EXPERIENCE})
        player.own("guild").set("art" + std::to_string(tech), guild ? guild.worth(tech, 0) : 0);
}

void tellMembership(Server& server, int person, const Guild& guild) {
    const Ref<Player> player = server.players.byId(person);
    if (!player)
        return;
    teach(*player, guild);
    player->user().set("family_name", guild ? guild.name() : "");
    player->set("family_id", guild ? guild.id() : 0);
    server.players.save(*player);
}

template <class Condition>
void removeFrom(Value list, Condition isMeant) {
    for (std::size_t i = list.size(); i-- > 0;)
        if (isMeant(list[i]))
            list.removeItem(i);
}

}  // namespace

Value Guild::member(int person) const {
    for (const Value& one : members())
        if (one["id"].toInt() == person)
            return one;
    return {};
}

bool Guild::leads(int person) const {
    const int held = place(person);
    return held == Member::LEADER || held == Member::VICE_LEADER;
}

int Guild::leader() const {
    for (const Value& one : members())
        if (one["place"].toInt() == Member::LEADER)
            return one["id"].toInt();
    return 0;
}

int Guild::capacity() const {
    return worth(Tech::GUILD, 0);
}

bool Guild::hasRoomForViceLeader() const {
    return std::ranges::count_if(members().items(), [](const Value& one) {
               return one["place"].toInt() == Member::VICE_LEADER;
           }) < MOST_VICE_LEADERS;
}

void Guild::vouch(int member, int newcomer) const {
    objectIn(kept, "vouchers").set(std::to_string(newcomer), member);
}

int Guild::worth(int tech, std::size_t group, bool atNextLevel) const {
    const CorpsTechsData& row = *DataManager::corpsTechsMap.at(std::clamp(level(tech), 0, TOP_LEVEL));
    const auto& column = tech == Tech::GUILD     ? row.guild
                         : tech == Tech::WELFARE ? row.welfare
                         : tech == Tech::SILVER  ? row.silver
                                                 : row.experience;
    return Value(column.at(group).at(atNextLevel)).toInt();
}

bool Guild::canRise(int tech) const {
    return level(tech) < TOP_LEVEL && (tech == Tech::GUILD || level(tech) < level());
}

int Guild::costOfNext(int tech) const {
    const int next = level(tech) + 1;
    return 200 * next * next;
}

void Guild::tell(const std::string& name, const std::string& deed) const {
    Value news = Value::array({"<font color='#8FC7FF'>" + escaped(name) + "</font> " + escaped(deed)});
    for (const Value& line : get("news"))
        if (news.size() < MOST_NEWS)
            news.append(line);
    set("news", news);
}

void Guild::take(int person, const std::string& name, int contribution) const {
    addTo(member(person), "contribute", contribution);
    addTo(kept, "allscore", contribution);
    tell(name, "捐献，获得" + std::to_string(contribution) + "贡献");
}

std::vector<Guild> guilds(Server& server) {
    std::vector<Guild> all;
    for (const Value& kept : worldOf(server)["list"])
        all.emplace_back(kept);
    std::ranges::stable_sort(all, std::greater(), [](const Guild& guild) {
        return std::pair(guild.level(), guild.get("allscore").toInt());
    });
    return all;
}

Guild guildById(Server& server, int id) {
    for (const Value& kept : worldOf(server)["list"])
        if (kept["id"].toInt() == id)
            return Guild(kept);
    return {};
}

Guild guildOf(Server& server, int person) {
    for (const Value& kept : worldOf(server)["list"])
        if (const Guild guild(kept); !guild.member(person).isNone())
            return guild;
    return {};
}

std::string nameOf(Server& server, int person) {
    const auto known = personById(server, person);
    return known ? known->name : "";
}

Value summary(Server& server, const Guild& guild) {
    return Value::object({{"family_id", guild.id()},
                          {"family_name", guild.name()},
                          {"level", guild.level()},
                          {"cur_player", static_cast<int>(guild.members().size())},
                          {"max_player", guild.capacity()},
                          {"owner_name", nameOf(server, guild.leader())},
                          {"huid", guild.get("huid")},
                          {"allscore", guild.get("allscore")},
                          {"outside_desc", guild.get("desc").toText()},
                          {"desc", guild.get("desc").toText()},
                          {"inner_desc", guild.get("inner_desc").toText()}});
}

Guild foundGuild(Server& server, int leader, const std::string& name) {
    const Guild guild(newGuild(worldOf(server), name, "1,1,1,1", 0));
    join(server, guild, leader, "创建了军团");
    guild.member(leader).set("place", Guild::Member::LEADER);
    return guild;
}

void join(Server& server, const Guild& guild, int person, const std::string& deed) {
    if (guildOf(server, person))
        return;
    for (const Guild& other : guilds(server))
        other.applicants().remove(person);
    guild.invited().remove(person);
    addMember(guild, person, Guild::Member::MEMBER);
    guild.tell(nameOf(server, person), deed);
    tellMembership(server, person, guild);
}

void leave(Server& server, const Guild& guild, int person) {
    removeFrom(guild.members(), [&](const Value& one) { return one["id"].toInt() == person; });
    guild.get("vouchers").remove(std::to_string(person));
    guild.tell(nameOf(server, person), "离开了军团");
    tellMembership(server, person, {});
    countVotes(server, guild);
}

void setLeader(Server& server, const Guild& guild, int heir, const std::string& deed) {
    const int former = guild.leader();
    guild.member(former).set("place", Guild::Member::MEMBER);
    guild.member(heir).set("place", Guild::Member::LEADER);
    guild.set("vote", Value());
    guild.tell(nameOf(server, heir), deed);
    for (const int person : {former, heir})
        tellMembership(server, person, guild);
}

void setViceLeader(Server& server, const Guild& guild, int member, bool rises) {
    guild.member(member).set("place", rises ? Guild::Member::VICE_LEADER : Guild::Member::MEMBER);
    guild.tell(nameOf(server, member), rises ? "被任命为副团长" : "被降为团员");
    tellMembership(server, member, guild);
}

void dissolve(Server& server, const Guild& guild) {
    for (const Value& one : guild.members())
        tellMembership(server, one["id"].toInt(), {});
    removeFrom(worldOf(server)["list"], [&](const Value& one) { return one["id"].toInt() == guild.id(); });
}

int withGuildTech(Player& player, int tech, int income) {
    const int percent = player.own("guild")["art" + std::to_string(tech)].toInt();
    return Value(std::int64_t{income} * (100 + percent) / 100).toInt();
}

bool raiseTech(Server& server, const Guild& guild, int tech, const std::string& name) {
    const int left = guild.get("allscore").toInt() - guild.costOfNext(tech);
    if (left < 0)
        return false;
    guild.set("allscore", left);
    const int level = addTo(guild.get("techs"), std::to_string(tech));
    guild.tell(name, "将【" + DataManager::corpsTechsNameMap.at(tech)->name + "】提升到" +
                         std::to_string(level) + "级");
    for (const Value& member : guild.members())
        if (const Ref<Player> player = server.players.byId(member["id"].toInt())) {
            teach(*player, guild);
            server.players.save(*player);
        }
    return true;
}

std::string inviteToGuild(Server& server, const Guild& guild, const Person& inviter, Player& player) {
    Value invitation = inviter.real ? invitationFrom(*inviter.real) : invitationFrom(inviter);
    invitation.set("family_id", guild.id());
    invitation.set("family_name", guild.name());
    const std::string refusal = invite(server, player.id, invitation);
    if (refusal.empty()) {
        guild.invited().add(player.id);
        guild.vouch(inviter.id, player.id);
    }
    return refusal;
}

void beInvitedToGuild(Server& server, Player& player) {
    for (const Guild& guild : guilds(server))
        if (const auto leader = personById(server, guild.leader());
            leader && !leader->real && !guild.isFull())
            return void(inviteToGuild(server, guild, *leader, player));
}

void pushToGuild(Server& server, int guild, int dest, int cmd, const Value& value) {
    for (const Ref<Player>& player : std::vector(server.players.all()))
        if (guild != 0 && player->number("family_id") == guild)
            player->push(dest, cmd, value);
}

}  // namespace localserver
