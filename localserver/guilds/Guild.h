// The guilds of a server. Their members are real and simulated players. The players' file contains all data
// of the guilds.
//
//     const Guild guild = guildOf(server, player.id);
//     if (guild && guild.hasLeadingOffice(player.id))
//         guild.addNews(player.name(), "召集众人");
#pragma once

#include "game/records/corps/CorpsRecords.h"
#include "localserver/people/Friends.h"
#include "localserver/player/Kept.h"

namespace localserver {

/// One guild, whose data is saved. Without data, the object stands for no guild and converts to false.
class Guild {
public:
    using Member = game::CorpsMemberVO;
    using Tech = game::CorpsTechVO;
    static constexpr int TOP_LEVEL = 10;
    static constexpr int MOST_VICE_LEADERS = 2;
    static constexpr const char* NO_GUILD = "您还没有加入军团";
    static constexpr const char* NO_RIGHT = "您的职位没有这个权限";

    Guild() = default;
    explicit Guild(Value kept) : kept(std::move(kept)) {}
    explicit operator bool() const { return kept.isObject(); }

    int id() const { return kept["id"].toInt(); }
    std::string name() const { return kept["name"].toText(); }
    Value get(std::string_view field) const { return kept[field]; }
    void set(std::string_view field, const Value& value) const { Value(kept).set(field, value); }

    /// Objects with `id`, `place` and `contribute`. `place` is the member's office, see CorpsMemberVO.
    Value members() const { return listIn(kept, "members"); }
    /// Returns the entry of members(), or none if the person is not a member.
    Value member(int person) const;
    /// Returns 0 if the person is not a member.
    int place(int person) const { return member(person)["place"].toInt(); }
    /// Returns whether the person is the leader or a vice leader.
    bool leads(int person) const;
    /// Returns 0 if there is no leader.
    int leader() const;
    bool isFull() const { return placesLeft() <= 0; }
    int capacity() const;
    int placesLeft() const { return capacity() - static_cast<int>(members().size()); }
    bool hasRoomForViceLeader() const;
    /// The people who want to join the guild.
    People applicants() const { return {kept, "applicants"}; }
    /// The people who have an invitation to the guild.
    People invited() const { return {kept, "invited"}; }
    /// Records that this member has invited or admitted the newcomer.
    void vouch(int member, int newcomer) const;
    /// Returns the member who has invited or admitted this person, or 0 if none was recorded.
    int voucherOf(int person) const { return kept["vouchers"][std::to_string(person)].toInt(); }

    int level(int tech) const { return kept["techs"][std::to_string(tech)].toInt(); }
    /// The level of the guild itself. It is the level of one of the techs.
    int level() const { return level(Tech::GUILD); }
    /// Returns a number from the table of techs, for the tech's current level or for the next one. A tech can
    /// have several numbers for each level: `group` is the index of the wanted one.
    int worth(int tech, std::size_t group, bool atNextLevel = false) const;
    /// Returns false if the tech has reached the highest level or that of the guild, which limits all other
    /// techs.
    bool canRise(int tech) const;
    /// The contribution that the next level of a tech costs.
    int costOfNext(int tech) const;

    /// Adds a line to the guild's news. It begins with the name of the person who has done something.
    void tell(const std::string& name, const std::string& deed) const;
    /// Adds a contribution to the member's account and to the guild's.
    void take(int person, const std::string& name, int contribution) const;

private:
    Value kept;
};

/// Returns all guilds, with the highest level first.
std::vector<Guild> guilds(Server& server);
/// Without a result, the returned guild converts to false.
Guild guildById(Server& server, int id);
Guild guildOf(Server& server, int person);

/// Returns "" for a member whose data cannot be read any more.
std::string nameOf(Server& server, int person);
/// Returns what everybody can see of a guild, as the client's record contains it.
Value summary(Server& server, const Guild& guild);

Guild foundGuild(Server& server, int leader, const std::string& name);
/// Makes a person a member, and ends his applications to other guilds. Does nothing if he already has a
/// guild. `text` is what the guild's news say about him.
void join(Server& server, const Guild& guild, int person, const std::string& deed = "加入了军团");
void leave(Server& server, const Guild& guild, int person);
void dissolve(Server& server, const Guild& guild);
/// The old leader becomes a simple member. If there is a vote, it ends.
void setLeader(Server& server, const Guild& guild, int heir, const std::string& deed);
/// Makes a member a vice leader or, if `isPromoted` is false, a simple member.
void setViceLeader(Server& server, const Guild& guild, int member, bool rises);

/// Returns the income together with the bonus from the player's guild. `tech` is Tech::SILVER or
/// Tech::EXPERIENCE.
int withGuildTech(Player& player, int tech, int income);
/// Raises a tech by one level, and takes its cost from the guild's contribution. Returns false if the guild
/// has too little. `name` is the person whom the news mention.
bool raiseTech(Server& server, const Guild& guild, int tech, const std::string& name);

/// Sends an invitation to the guild, with which the player can join it once. Returns "", or the reason why he
/// cannot get it.
std::string inviteToGuild(Server& server, const Guild& guild, const Person& inviter, Player& player);
/// The simulated leader of a guild invites the player.
void beInvitedToGuild(Server& server, Player& player);

/// Sends a push to all members of a guild who are online.
void pushToGuild(Server& server, int guild, int dest, int cmd, const Value& value);

}  // namespace localserver
