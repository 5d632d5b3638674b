#include "localserver/guilds/Comrades.h"

#include "localserver/guilds/Votes.h"
#include "localserver/people/Invitations.h"

namespace localserver {

using Member = Guild::Member;
using Tech = Guild::Tech;

namespace {

constexpr double THINKING_SECONDS = 3, TURN_SECONDS = 45;
/// Each guild acts once in this number of steps.
constexpr int TURNS = 12;
constexpr int GIFT = 100;
/// The contribution with which a member can become vice leader.
constexpr int HONOURED_AT = 300;
/// Each guild gets a proposal for a new leader once in this number of rounds.
constexpr int PROPOSAL_EVERY = 4;

void takeIn(Server& server, const Guild& guild, const Other& leader) {
    for (const int applicant : guild.applicants().ids()) {
        guild.applicants().remove(applicant);
        if (!isShy(leader) && !guild.isFull())
            join(server, guild, applicant);
    }
}

void followInvitations(Server& server, const Guild& guild) {
    for (const int guest : guild.invited().ids())
        if (const Other* other = otherById(guest)) {
            guild.invited().remove(guest);
            if (!isShy(*other) && !guild.isFull())
                join(server, guild, guest);
        }
}

// Only one vice leader can be a simulated player. The other office is for a real player.
void appointHelpers(Server& server, const Guild& guild) {
    bool hasHelper = false;
    for (const Value& member : guild.members())
        hasHelper |= member["place"].toInt() == Member::VICE_LEADER && otherById(member["id"].toInt());
    for (const Value& member : guild.members()) {
        const bool isOther = otherById(member["id"].toInt());
        if (member["place"].toInt() != Member::MEMBER || member["contribute"].toInt() < HONOURED_AT ||
            !guild.hasRoomForViceLeader() || (isOther && hasHelper))
            continue;
        setViceLeader(server, guild, member["id"].toInt(), true);
        hasHelper |= isOther;
    }
}

// If a simulated member wants to become the leader, the simulated members vote for and against him in turn.
// So the real player's vote decides.
void vote(Server& server, const Guild& guild) {
    const bool isForOther = otherById(guild.get("vote")["by"].toInt());
    bool isNextFor = true;
    for (const Value& member : std::vector(guild.members().items()))
        if (const Other* other = otherById(member["id"].toInt()); other && mayVote(guild, other->id))
            giveVoice(server, guild, other->id,
                      isForOther ? std::exchange(isNextFor, !isNextFor) : !isShy(*other));
}

void answer(Server& server, const Guild& guild) {
    if (const Other* leader = otherById(guild.leader())) {
        takeIn(server, guild, *leader);
        appointHelpers(server, guild);
    }
    followInvitations(server, guild);
    if (!otherById(guild.get("vote")["by"].toInt()))
        vote(server, guild);
}

// Raises the tech whose next level costs least.
void raiseSomeTech(Server& server, const Guild& guild, const Other& leader) {
    int cheapest = 0;
    for (const int tech : {Tech::GUILD, Tech::GOODS, Tech::WELFARE, Tech::SILVER, Tech::EXPERIENCE})
        if (guild.canRise(tech) && (!cheapest || guild.costOfNext(tech) < guild.costOfNext(cheapest)))
            cheapest = tech;
    if (cheapest)
        raiseTech(server, guild, cheapest, leader.name);
}

// A simulated vice leader proposes himself as the new leader. This only happens in guilds with a real player,
// who can then vote.
void proposeSomebody(Server& server, const Guild& guild) {
    const auto members = std::vector(guild.members().items());
    const auto isReal = [](const Value& member) { return !otherById(member["id"].toInt()); };
    if (std::ranges::none_of(members, isReal))
        return;
    for (const Value& member : members)
        if (member["place"].toInt() == Member::VICE_LEADER && !isReal(member))
            return void(callVote(server, guild, Member::REPLACE_LEADER, member["id"].toInt()));
}

void takeTurn(Server& server, const Guild& guild, int round) {
    std::vector<const Other*> people;
    for (const Value& member : guild.members())
        if (const Other* other = otherById(member["id"].toInt()))
            people.push_back(other);
    if (people.empty())
        return;
    const Other& giver = *people[static_cast<std::size_t>(round) % people.size()];
    guild.take(giver.id, giver.name, GIFT);
    const Other* leader = otherById(guild.leader());
    if (leader)
        raiseSomeTech(server, guild, *leader);
    if (guild.get("vote").isObject())
        vote(server, guild);
    else if (leader && round % PROPOSAL_EVERY == 1)
        proposeSomebody(server, guild);
}

void applySomewhere(Server& server, int turn) {
    const Other& other = others()[static_cast<std::size_t>(turn) * 23 % others().size()];
    if (guildOf(server, other.id))
        return;
    for (const Guild& guild : guilds(server))
        if (!otherById(guild.leader()) && !guild.isFull())
            guild.applicants().add(other.id);
}

}  // namespace

void awaitComrades(Server& server, int guild) {
    const auto think = [&server, guild] {
        for (const Guild& one : guilds(server))
            if (guild == 0 || one.id() == guild)
                answer(server, one);
    };
    make<Timer>(THINKING_SECONDS * 1000, &server, think, 1)->start();
}

void liveInGuilds(Server& server) {
    server.every(TURN_SECONDS, [&server, turn = 0]() mutable {
        ++turn;
        applySomewhere(server, turn);
        for (const Guild& guild : guilds(server))
            if (guild.id() % TURNS == turn % TURNS)
                takeTurn(server, guild, turn / TURNS);
    });
}

}  // namespace localserver
