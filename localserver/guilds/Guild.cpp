/*
 * Keeps the guilds and their members in the shared data "guilds", where each guild is one entry of
 * a list and a Guild object gives access to such an entry. Lookups search that list, and the
 * functions that change a guild write straight into its entry. Real players also carry a copy of
 * their guild's id, name and bonuses in their own data, because rewards and pushes read it there.
 * So a change of membership or of a bonus tech has to be followed by updateMembership() or
 * saveGuildBonus(), or the two drift apart. Simulated members have no such copy.
 */
#include "localserver/guilds/Guild.h"

#include "engine/text/Characters.h"
#include "game/manager/DataManager.h"
#include "game/records/corps/CorpsTechsData.h"
#include "localserver/guilds/Votes.h"
#include "localserver/people/Invitations.h"
#include "localserver/player/Deeds.h"

namespace localserver {

using game::CorpsTechsData;
using game::DataManager;

namespace {

constexpr std::size_t MAX_NEWS_LINES = 30;

/// The guilds that exist on a new server, the best first. Their members are simulated players: the first
/// guild has the strongest ones.
struct SimulatedGuild {
    const char *name, *manifesto, *emblem;
    int level, memberCount;
};
// The member counts add up to 43. simulatedPlayers() must hold at least that many people, because
// createSimulatedGuilds() takes them one after another without looking for the end.
constexpr SimulatedGuild SIMULATED_GUILDS[] = {
    {"桃园义士", "不求同年同月同日生，但求同心共取天下！", "1,1,2,1", 9, 7},
    {"江东猛虎", "每日捐献，周末齐闯副本。三日不上线者请自行离团，有事先向团长告假，欢迎活跃的主公。",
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

// The id comes from a running counter and not from the size of the list, so removing a guild does
// not free its id for another. Techs other than GUILD start at half the level, rounded down: a
// guild of level 9 gets 4 for them and an "allscore" of 7200. Callers go on filling the returned
// value after it has been appended, so it must stay the same data as the entry in the list.
Value createGuildData(Value guildData, const std::string& name, const std::string& emblem, int level) {
    Value guild = {{"id", addToField(guildData, "last")}, {"name", name}, {"huid", emblem}};
    guild.set("allscore", level * 800);
    guild.set("techs", Value::object());
    for (const int tech : {Guild::Tech::GUILD, Guild::Tech::GOODS, Guild::Tech::WELFARE, Guild::Tech::SILVER,
                           Guild::Tech::EXPERIENCE})
        guild["techs"].set(std::to_string(tech), tech == Guild::Tech::GUILD ? level : level / 2);
    listIn(guildData, "list").append(guild);
    return guild;
}

// Does not look for an existing entry. Callers must make sure that the person is in no guild yet.
void addMember(const Guild& guild, int person, int office, int contribution = 0) {
    guild.members().append({{"id", person}, {"place", office}, {"contribute", contribution}});
}

void createSimulatedGuilds(Value guildData) {
    // This runs on across all guilds, so nobody is put into two of them.
    auto nextMember = simulatedPlayers().begin();
    for (const SimulatedGuild& simulated : SIMULATED_GUILDS) {
        const Guild guild(createGuildData(guildData, simulated.name, simulated.emblem, simulated.level));
        guild.set("desc", simulated.manifesto);
        guild.set("inner_desc", "每天记得捐献和领取福利！");
        // The offices follow from the position: the first person gets office 1, the next one 2,
        // and so on up to MEMBER. Contributions fall in the same way: in the guild of level 9 they
        // are 9000, 4500, 3000 and so on.
        for (int index = 0; index < simulated.memberCount; ++index, ++nextMember)
            addMember(guild, nextMember->id, std::min(index + 1, int(Guild::Member::MEMBER)),
                      simulated.level * 1000 / (index + 1));
    }
}

Value guildDataOf(Server& server) {
    const Value guildData = server.players.sharedData("guilds");
    // The missing list marks a new server. A list that has become empty still exists, so dissolved
    // guilds do not come back.
    if (!guildData.has("list"))
        createSimulatedGuilds(guildData);
    return guildData;
}

// Saves the guild's bonuses with the player, because the functions that reward him do not know his guild.
void saveGuildBonus(Player& player, const Guild& guild) {
    // Without a guild, 0 is written, which removes the bonus of the guild the player has left.
    for (const int tech : {Guild::Tech::SILVER, Guild::Tech::EXPERIENCE})
        player.own("guild").set("art" + std::to_string(tech), guild ? guild.techValue(tech, 0) : 0);
}

// Pass an empty guild for somebody who has left. For simulated people there is no Player, so
// nothing happens.
void updateMembership(Server& server, int person, const Guild& guild) {
    const Ref<Player> player = server.players.byId(person);
    if (!player)
        return;
    saveGuildBonus(*player, guild);
    player->userData().set("family_name", guild ? guild.name() : "");
    player->set("family_id", guild ? guild.id() : 0);
    server.players.save(*player);
}

template <class Predicate>
void removeEntries(Value list, Predicate shouldRemove) {
    // Goes backwards, because removing an entry moves the later ones down. Going forwards would
    // skip the entry after each removed one.
    for (std::size_t i = list.size(); i-- > 0;)
        if (shouldRemove(list[i]))
            list.removeItem(i);
}

}  // namespace

// Returns the entry itself, so callers can change the member through it, or an empty value if the
// person is not in this guild.
Value Guild::member(int person) const {
    for (const Value& one : members())
        if (one["id"].toInt() == person)
            return one;
    return {};
}

bool Guild::hasLeadingOffice(int person) const {
    const int office = officeOf(person);
    return office == Member::LEADER || office == Member::VICE_LEADER;
}

// Returns 0 if nobody holds the office.
int Guild::leaderId() const {
    for (const Value& one : members())
        if (one["place"].toInt() == Member::LEADER)
            return one["id"].toInt();
    return 0;
}

// The limit is a value of the GUILD tech, so raising that tech is what makes room for more
// members.
int Guild::maxMembers() const {
    return techValue(Tech::GUILD, 0);
}

bool Guild::canGetViceLeader() const {
    return std::ranges::count_if(members().items(), [](const Value& one) {
               return one["place"].toInt() == Member::VICE_LEADER;
           }) < MAX_VICE_LEADERS;
}

// The newcomer is the key, so each has one sponsor, and a later invitation to the same guild
// replaces the earlier sponsor.
void Guild::setSponsor(int member, int newcomer) const {
    objectIn(data, "vouchers").set(std::to_string(newcomer), member);
}

// The tech picks the column and its level the row. In the chosen group, index 0 holds the value
// for the present level and index 1 the one for the next, which is why the bool can serve as an
// index. Levels outside the table are clamped, but a wrong group throws.
int Guild::techValue(int tech, std::size_t group, bool atNextLevel) const {
    const CorpsTechsData& row =
        *DataManager::corpsTechsMap.at(std::clamp(techLevel(tech), 0, MAX_TECH_LEVEL));
    const auto& column = tech == Tech::GUILD     ? row.guild
                         : tech == Tech::WELFARE ? row.welfare
                         : tech == Tech::SILVER  ? row.silver
                                                 : row.experience;
    return Value(column.at(group).at(atNextLevel)).toInt();
}

// The other techs can't overtake the guild: at guild level 5, a tech of level 4 can rise once more
// and then has to wait.
bool Guild::canRaiseTech(int tech) const {
    return techLevel(tech) < MAX_TECH_LEVEL && (tech == Tech::GUILD || techLevel(tech) < level());
}

// The cost grows with the square of the level to be reached: 200 for level 1, 1800 for level 3,
// 5000 for level 5.
int Guild::nextLevelCost(int tech) const {
    const int nextLevel = techLevel(tech) + 1;
    return 200 * nextLevel * nextLevel;
}

// The newest line comes first, and the oldest are dropped once MAX_NEWS_LINES is reached. Name and
// text are escaped because the line is markup.
void Guild::addNews(const std::string& name, const std::string& text) const {
    Value news = Value::array({"<font color='#8FC7FF'>" + escaped(name) + "</font> " + escaped(text)});
    for (const Value& line : get("news"))
        if (news.size() < MAX_NEWS_LINES)
            news.append(line);
    set("news", news);
}

// Counts the gift twice: for the member, and for the guild as "allscore". raiseTech() spends only
// the latter, so members keep their own number. The person must be a member.
void Guild::addContribution(int person, const std::string& name, int contribution) const {
    addToField(member(person), "contribute", contribution);
    addToField(data, "allscore", contribution);
    addNews(name, "捐献，获得" + std::to_string(contribution) + "贡献");
}

std::vector<Guild> guilds(Server& server) {
    std::vector<Guild> all;
    for (const Value& entry : guildDataOf(server)["list"])
        all.emplace_back(entry);
    // The level counts before the score: level 5 with 100 points stands above level 4 with 9000.
    // Equal guilds keep their order in the list.
    std::ranges::stable_sort(all, std::greater(), [](const Guild& guild) {
        return std::pair(guild.level(), guild.get("allscore").toInt());
    });
    return all;
}

Guild guildById(Server& server, int id) {
    for (const Value& entry : guildDataOf(server)["list"])
        if (entry["id"].toInt() == id)
            return Guild(entry);
    return {};
}

// The first match is enough, because admitMember() keeps everybody to one guild.
Guild guildOf(Server& server, int person) {
    for (const Value& entry : guildDataOf(server)["list"])
        if (const Guild guild(entry); !guild.member(person).isNone())
            return guild;
    return {};
}

Guild guildLedBy(Server& server, const Player& player, Guild::Member::Office lowestOffice) {
    const Guild guild = guildOf(server, player.id);
    refuseIf(!guild, Guild::NO_GUILD_MESSAGE);
    // A smaller number is a higher office, so the leader also passes when a vice leader would be
    // enough.
    refuseIf(guild.officeOf(player.id) > lowestOffice, "您的职位没有这个权限");
    return guild;
}

std::string nameOf(Server& server, int person) {
    const auto found = personById(server, person);
    return found ? found->name : "";
}

Value guildSummary(Server& server, const Guild& guild) {
    return {{"family_id", guild.id()},
            {"family_name", guild.name()},
            {"level", guild.level()},
            {"cur_player", static_cast<int>(guild.members().size())},
            {"max_player", guild.maxMembers()},
            {"owner_name", nameOf(server, guild.leaderId())},
            {"huid", guild.get("huid")},
            {"allscore", guild.get("allscore")},
            {"outside_desc", guild.get("desc").toText()},
            {"desc", guild.get("desc").toText()},
            {"inner_desc", guild.get("inner_desc").toText()}};
}

// The leader must not be in a guild yet. Otherwise admitMember() returns without adding him, and
// the new guild stays without members.
Guild addGuild(Server& server, int leader, const std::string& name) {
    const Guild guild(createGuildData(guildDataOf(server), name, "1,1,1,1", 0));
    admitMember(server, guild, leader, "创建了军团");
    guild.member(leader).set("place", Guild::Member::LEADER);
    return guild;
}

void admitMember(Server& server, const Guild& guild, int person, const std::string& newsText) {
    if (guildOf(server, person))
        return;
    // Open applications are withdrawn everywhere, since a person who has a guild can't be admitted
    // to another.
    for (const Guild& other : guilds(server))
        other.applicants().remove(person);
    guild.invitedPeople().remove(person);
    addMember(guild, person, Guild::Member::MEMBER);
    guild.addNews(nameOf(server, person), newsText);
    updateMembership(server, person, guild);
    if (const Ref<Player> player = server.players.byId(person))
        player->recordDeed(Deed::JoinedGuild);
}

// Names no successor itself if the person was the leader. The vote is looked at last, when the
// list no longer contains the person.
void removeMember(Server& server, const Guild& guild, int person) {
    removeEntries(guild.members(), [&](const Value& one) { return one["id"].toInt() == person; });
    guild.get("vouchers").remove(std::to_string(person));
    guild.addNews(nameOf(server, person), "离开了军团");
    updateMembership(server, person, {});
    endVoteIfDecided(server, guild);
}

void setLeader(Server& server, const Guild& guild, int newLeader, const std::string& newsText) {
    // Must be read before the offices change, because leaderId() searches for the office. Demoting
    // before promoting also means that naming the present leader again leaves him in office.
    const int oldLeader = guild.leaderId();
    guild.member(oldLeader).set("place", Guild::Member::MEMBER);
    guild.member(newLeader).set("place", Guild::Member::LEADER);
    guild.set("vote", Value());
    guild.addNews(nameOf(server, newLeader), newsText);
    for (const int person : {oldLeader, newLeader})
        updateMembership(server, person, guild);
}

// Checks neither the number of vice leaders nor the present office. Called for the leader, it
// would leave the guild without one.
void setViceLeader(Server& server, const Guild& guild, int member, bool isPromoted) {
    guild.member(member).set("place", isPromoted ? Guild::Member::VICE_LEADER : Guild::Member::MEMBER);
    guild.addNews(nameOf(server, member), isPromoted ? "被任命为副团长" : "被降为团员");
    updateMembership(server, member, guild);
}

void dissolveGuild(Server& server, const Guild& guild) {
    // Clears the players' copies first. Removing just the entry would leave them with the id and
    // bonuses of a guild that is gone.
    for (const Value& one : guild.members())
        updateMembership(server, one["id"].toInt(), {});
    removeEntries(guildDataOf(server)["list"],
                  [&](const Value& one) { return one["id"].toInt() == guild.id(); });
}

// Multiplies in 64 bits, because an income of 30000000 with 20 percent gives 3600000000 before the
// division, too much for an int. Fractions are dropped: 99 with 5 percent becomes 103.
int withGuildBonus(Player& player, int tech, int income) {
    const int percent = player.own("guild")["art" + std::to_string(tech)].toInt();
    return Value(std::int64_t{income} * (100 + percent) / 100).toInt();
}

// Returns false and changes nothing if "allscore" is too small: level 3 costs 1800, so 2000 leaves
// 200, but 1799 is refused. Whether the tech may rise at all is for the caller to check with
// canRaiseTech().
bool raiseTech(Server& server, const Guild& guild, int tech, const std::string& name) {
    const int remainingContribution = guild.get("allscore").toInt() - guild.nextLevelCost(tech);
    if (remainingContribution < 0)
        return false;
    guild.set("allscore", remainingContribution);
    const int level = addToField(guild.get("techs"), std::to_string(tech));
    guild.addNews(name, "将【" + DataManager::corpsTechsNameMap.at(tech)->name + "】提升到" +
                            std::to_string(level) + "级");
    // withGuildBonus() reads the players' copies, so they need the new values.
    for (const Value& member : guild.members())
        if (const Ref<Player> player = server.players.byId(member["id"].toInt())) {
            saveGuildBonus(*player, guild);
            server.players.save(*player);
        }
    return true;
}

void inviteToGuild(Server& server, const Guild& guild, const Person& inviter, Player& player) {
    Value invitation = inviter.realPlayer ? invitationFrom(*inviter.realPlayer) : invitationFrom(inviter);
    invitation.set("family_id", guild.id());
    invitation.set("family_name", guild.name());
    // Sent before anything is noted in the guild, so if sending throws, no invited person or
    // sponsor is left behind.
    sendInvitation(server, player.id, invitation);
    guild.invitedPeople().add(player.id);
    guild.setSponsor(inviter.id, player.id);
}

// Tries one guild at most: the highest ranked one that has room and a simulated leader.
void letSimulatedLeaderInvite(Server& server, Player& player) {
    for (const Guild& guild : guilds(server))
        if (const auto leader = personById(server, guild.leaderId());
            leader && !leader->realPlayer && !guild.isFull())
            return void(tryTo([&] { inviteToGuild(server, guild, *leader, player); }));
}

void pushToGuild(Server& server, int guild, game::Command command, const Value& value) {
    // Loops over a copy, so the list of players may change during a push. Id 0 is left out because
    // players without a guild have it, and they would all get the message.
    for (const Ref<Player>& player : std::vector(server.players.all()))
        if (guild != 0 && player->number("family_id") == guild)
            player->push(command, value);
}

}  // namespace localserver
