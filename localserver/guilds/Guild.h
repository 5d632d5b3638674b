// The guilds of a server. Their members are real and simulated players. The players' file contains all data
// of the guilds.
//
//     const Guild guild = guildOf(server, player.id);
//     if (guild && guild.hasLeadingOffice(player.id))
//         guild.addNews(player.name(), "召集众人");
#pragma once

#include "game/records/corps/CorpsRecords.h"
#include "localserver/people/Friends.h"
#include "localserver/player/SavedData.h"

namespace localserver {

/// One guild, whose data is saved. Without data, the object stands for no guild and converts to false.
class Guild {
public:
    using Member = game::CorpsMemberVO;
    using Tech = game::CorpsTechVO;
    static constexpr int MAX_TECH_LEVEL = 10;
    static constexpr int MAX_VICE_LEADERS = 2;
    static constexpr const char* NO_GUILD_MESSAGE = "您还没有加入军团";

    Guild() = default;
    explicit Guild(Value data) : data(std::move(data)) {}
    explicit operator bool() const { return data.isObject(); }

    int id() const { return data["id"].toInt(); }
    std::string name() const { return data["name"].toText(); }
    Value get(std::string_view field) const { return data[field]; }
    void set(std::string_view field, const Value& value) const { Value(data).set(field, value); }

    /// The members, as objects with `id`, `place` and `contribute`. `place` is the member's office, see
    /// CorpsMemberVO.
    Value members() const { return listIn(data, "members"); }
    /// Returns the entry of members(), or none if the person is not a member.
    Value member(int person) const;
    /// Returns 0 if the person is not a member.
    int officeOf(int person) const { return member(person)["place"].toInt(); }
    /// Returns whether the person is the leader or a vice leader.
    bool hasLeadingOffice(int person) const;
    /// Returns 0 if there is no leader.
    int leaderId() const;
    bool isFull() const { return freeMemberships() <= 0; }
    int maxMembers() const;
    int freeMemberships() const { return maxMembers() - static_cast<int>(members().size()); }
    bool canGetViceLeader() const;
    /// The people who want to join the guild.
    PersonSet applicants() const { return {data, "applicants"}; }
    /// The people who have an invitation to the guild.
    PersonSet invitedPeople() const { return {data, "invited"}; }
    /// Records that this member has invited or admitted the newcomer.
    void setSponsor(int member, int newcomer) const;
    /// Returns the member who has invited or admitted this person, or 0 if none was recorded.
    int sponsorOf(int person) const { return data["vouchers"][std::to_string(person)].toInt(); }

    int techLevel(int tech) const { return data["techs"][std::to_string(tech)].toInt(); }
    /// The level of the guild itself, which is the level of Tech::GUILD.
    int level() const { return techLevel(Tech::GUILD); }
    /// Returns the effect of a tech at its present level, or at the next one. If the table of techs has
    /// several numbers for a level, `group` is the index of the wanted one. Not for Tech::GOODS.
    int techValue(int tech, std::size_t group, bool atNextLevel = false) const;
    /// Returns false if the tech has the highest level, or if it would rise above the level of the guild.
    bool canRaiseTech(int tech) const;
    /// The contribution that the next level of a tech costs.
    int nextLevelCost(int tech) const;

    /// Adds a line to the guild's news. The line begins with the name of the person who has done something.
    void addNews(const std::string& name, const std::string& text) const;
    /// Adds a contribution to the member's account and to the guild's, and a line to the news. `name` is the
    /// member's name.
    void addContribution(int person, const std::string& name, int contribution) const;

private:
    Value data;
};

/// Returns all guilds, with the highest level first.
std::vector<Guild> guilds(Server& server);
/// Both functions return a guild that converts to false if there is no such guild.
Guild guildById(Server& server, int id);
Guild guildOf(Server& server, int person);
/// Returns the player's guild. Refused if he has none, or if his office is lower than `lowestOffice`.
Guild guildLedBy(Server& server, const Player& player,
                 Guild::Member::Office lowestOffice = Guild::Member::VICE_LEADER);

/// Returns "" if there is no person with this id.
std::string nameOf(Server& server, int person);
/// Returns the guild's data with the fields of the client's guild record.
Value guildSummary(Server& server, const Guild& guild);

Guild addGuild(Server& server, int leader, const std::string& name);
/// Makes a person a member, and ends his applications to all guilds. Does nothing if he already has a guild.
/// `newsText` is what the guild's news say about him.
void admitMember(Server& server, const Guild& guild, int person, const std::string& newsText = "加入了军团");
/// Removes a member, adds a line to the news, and ends a running vote if its result is now certain.
void removeMember(Server& server, const Guild& guild, int person);
void dissolveGuild(Server& server, const Guild& guild);
/// Makes a member the leader. The old leader becomes a simple member, and a running vote ends. `newsText` is
/// what the guild's news say about the new leader.
void setLeader(Server& server, const Guild& guild, int newLeader, const std::string& newsText);
/// Makes a member a vice leader or, if `isPromoted` is false, a simple member.
void setViceLeader(Server& server, const Guild& guild, int member, bool isPromoted);

/// Returns the income together with the bonus from the player's guild. `tech` is Tech::SILVER or
/// Tech::EXPERIENCE.
int withGuildBonus(Player& player, int tech, int income);
/// Raises a tech by one level, and takes its cost from the guild's contribution. Returns false if the
/// contribution is too small. `name` is the person whom the guild's news mention.
bool raiseTech(Server& server, const Guild& guild, int tech, const std::string& name);

/// Invites the player to the guild. He can use the invitation only once. Refused if he cannot get it.
void inviteToGuild(Server& server, const Guild& guild, const Person& inviter, Player& player);
/// Lets a simulated leader whose guild is not full invite the player.
void letSimulatedLeaderInvite(Server& server, Player& player);

/// Sends a push to all members of a guild who are online.
void pushToGuild(Server& server, int guild, game::Command command, const Value& value);

}  // namespace localserver
