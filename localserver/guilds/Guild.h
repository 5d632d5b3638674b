// The guilds of a server. Real players and simulated people are members alike; all of it is kept in the file.
//
//     const Guild guild = guildOf(server, player.id);
//     if (guild && guild.leads(player.id))
//         guild.tell(player.name(), "召集众人");
#pragma once

#include "game/records/corps/CorpsRecords.h"
#include "localserver/people/Friends.h"
#include "localserver/player/Kept.h"

namespace localserver {

/// A handle on what is kept of one guild; false when there is none.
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

    /// Objects with `id`, `place` and `contribute`.
    Value members() const { return listIn(kept, "members"); }
    /// None for a stranger.
    Value member(int person) const;
    int place(int person) const { return member(person)["place"].toInt(); }
    bool leads(int person) const;
    int leader() const;
    bool isFull() const { return placesLeft() <= 0; }
    int capacity() const;
    int placesLeft() const { return capacity() - static_cast<int>(members().size()); }
    bool hasRoomForViceLeader() const;
    People applicants() const { return {kept, "applicants"}; }
    People invited() const { return {kept, "invited"}; }
    /// This member lets him in, or has invited him.
    void vouch(int member, int newcomer) const;
    /// 0 when it was never noted.
    int voucherOf(int person) const { return kept["vouchers"][std::to_string(person)].toInt(); }

    int level(int tech) const { return kept["techs"][std::to_string(tech)].toInt(); }
    int level() const { return level(Tech::GUILD); }
    /// A value of the techs' table at the guild's level, and at the next.
    int worth(int tech, std::size_t group, bool atNextLevel = false) const;
    /// The guild's own level bounds all other techs.
    bool canRise(int tech) const;
    /// The contribution that a tech's next level costs.
    int costOfNext(int tech) const;

    /// A line of news, newest first: the name, and what he did.
    void tell(const std::string& name, const std::string& deed) const;
    /// A member gives to the guild.
    void take(int person, const std::string& name, int contribution) const;

private:
    Value kept;
};

/// The best first.
std::vector<Guild> guilds(Server& server);
Guild guildById(Server& server, int id);
Guild guildOf(Server& server, int person);

/// Empty for a member whose record can't be read any more.
std::string nameOf(Server& server, int person);
/// What everybody may know of it, as the client reads it.
Value summary(Server& server, const Guild& guild);

Guild foundGuild(Server& server, int leader, const std::string& name);
/// His applications elsewhere lapse, and his client hears of it. Nothing happens when he is in a guild. The guild's
/// news say what he did.
void join(Server& server, const Guild& guild, int person, const std::string& deed = "加入了军团");
void leave(Server& server, const Guild& guild, int person);
void dissolve(Server& server, const Guild& guild);
/// Who rises or falls hears of it. The old leader stays as a member. A vote is over with it, whatever it was on.
void setLeader(Server& server, const Guild& guild, int heir, const std::string& deed);
void setViceLeader(Server& server, const Guild& guild, int member, bool rises);

/// What a member earns with his guild's tech added: Tech::SILVER or Tech::EXPERIENCE.
int withGuildTech(Player& player, int tech, int income);
/// For the guild's contribution. False when it has too little.
bool raiseTech(Server& server, const Guild& guild, int tech, const std::string& name);

/// Offers a player a place, which he can take once.
std::string inviteToGuild(Server& server, const Guild& guild, const Person& inviter, Player& player);
/// One of the simulated leaders invites him.
void beInvitedToGuild(Server& server, Player& player);

/// To everybody in the guild who plays.
void pushToGuild(Server& server, int guild, int dest, int cmd, const Value& value);

}  // namespace localserver
