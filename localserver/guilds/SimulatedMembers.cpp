#include "localserver/guilds/SimulatedMembers.h"

#include "localserver/guilds/Votes.h"
#include "localserver/people/Invitations.h"

namespace localserver {

using Member = Guild::Member;
using Tech = Guild::Tech;

namespace {

constexpr double MEMBER_THINKING_SECONDS = 3, STEP_SECONDS = 45;
/// In a round, the simulated members of each guild act once. Each step takes STEP_SECONDS.
constexpr int STEPS_PER_ROUND = 12;
constexpr int CONTRIBUTION = 100;
/// The contribution for which a simulated leader makes a member vice leader.
constexpr int MIN_VICE_LEADER_CONTRIBUTION = 300;
/// The number of rounds between two proposals of a new leader.
constexpr int ROUNDS_PER_PROPOSAL = 4;

void admitApplicants(Server& server, const Guild& guild) {
    for (const int applicant : guild.applicants().ids()) {
        guild.applicants().remove(applicant);
        if (!guild.isFull())
            admitMember(server, guild, applicant);
    }
}

void answerInvitations(Server& server, const Guild& guild) {
    for (const int invitedPerson : guild.invitedPeople().ids())
        if (const SimulatedPlayer* simulated = simulatedPlayerById(invitedPerson)) {
            guild.invitedPeople().remove(invitedPerson);
            if (!declinesInvitations(*simulated) && !guild.isFull())
                admitMember(server, guild, invitedPerson);
        }
}

// At most one vice leader is a simulated player. The other office is for a real player.
void appointViceLeaders(Server& server, const Guild& guild) {
    bool hasSimulatedViceLeader = false;
    for (const Value& member : guild.members())
        hasSimulatedViceLeader |=
            member["place"].toInt() == Member::VICE_LEADER && simulatedPlayerById(member["id"].toInt());
    for (const Value& member : guild.members()) {
        const bool isSimulated = simulatedPlayerById(member["id"].toInt());
        if (member["place"].toInt() != Member::MEMBER ||
            member["contribute"].toInt() < MIN_VICE_LEADER_CONTRIBUTION || !guild.canGetViceLeader() ||
            (isSimulated && hasSimulatedViceLeader))
            continue;
        setViceLeader(server, guild, member["id"].toInt(), true);
        hasSimulatedViceLeader |= isSimulated;
    }
}

// If a simulated member wants to become the leader, the simulated members vote for and against him in turn,
// so the real player's vote decides. In other votes, most of them agree.
void castSimulatedVotes(Server& server, const Guild& guild) {
    const bool isForSimulated = simulatedPlayerById(guild.get("vote")["by"].toInt());
    bool nextVote = true;
    for (const Value& member : std::vector(guild.members().items()))
        if (const SimulatedPlayer* simulated = simulatedPlayerById(member["id"].toInt());
            simulated && canVote(guild, simulated->id))
            recordVote(
                server, guild, simulated->id,
                isForSimulated ? std::exchange(nextVote, !nextVote) : !declinesInvitations(*simulated));
}

void decideForSimulated(Server& server, const Guild& guild) {
    if (simulatedPlayerById(guild.leaderId())) {
        admitApplicants(server, guild);
        appointViceLeaders(server, guild);
    }
    answerInvitations(server, guild);
    if (!simulatedPlayerById(guild.get("vote")["by"].toInt()))
        castSimulatedVotes(server, guild);
}

// Raises the tech whose next level costs least.
void raiseCheapestTech(Server& server, const Guild& guild, const SimulatedPlayer& leader) {
    int cheapest = 0;
    for (const int tech : {Tech::GUILD, Tech::GOODS, Tech::WELFARE, Tech::SILVER, Tech::EXPERIENCE})
        if (guild.canRaiseTech(tech) &&
            (!cheapest || guild.nextLevelCost(tech) < guild.nextLevelCost(cheapest)))
            cheapest = tech;
    if (cheapest)
        raiseTech(server, guild, cheapest, leader.name);
}

// A simulated vice leader proposes himself as the new leader. This only happens in guilds with a real player,
// who can then vote.
void proposeNewLeader(Server& server, const Guild& guild) {
    const auto members = std::vector(guild.members().items());
    const auto isReal = [](const Value& member) { return !simulatedPlayerById(member["id"].toInt()); };
    if (std::ranges::none_of(members, isReal))
        return;
    for (const Value& member : members)
        if (member["place"].toInt() == Member::VICE_LEADER && !isReal(member))
            return beginVote(server, guild, Member::REPLACE_LEADER, member["id"].toInt());
}

// Only members who come every day act. The list of members says for how many days the others were away.
void actInGuild(Server& server, const Guild& guild, int round) {
    std::vector<const SimulatedPlayer*> simulatedMembers;
    for (const Value& member : guild.members())
        if (const SimulatedPlayer* simulated = simulatedPlayerById(member["id"].toInt());
            simulated &&
            (personById(server, simulated->id)->isOnline || guild.hasLeadingOffice(simulated->id)))
            simulatedMembers.push_back(simulated);
    if (simulatedMembers.empty())
        return;
    const SimulatedPlayer& contributor =
        *simulatedMembers[static_cast<std::size_t>(round) % simulatedMembers.size()];
    guild.addContribution(contributor.id, contributor.name, CONTRIBUTION);
    const SimulatedPlayer* leader = simulatedPlayerById(guild.leaderId());
    if (leader)
        raiseCheapestTech(server, guild, *leader);
    if (guild.get("vote").isObject())
        castSimulatedVotes(server, guild);
    else if (leader && round % ROUNDS_PER_PROPOSAL == 1)
        proposeNewLeader(server, guild);
}

void applyToGuilds(Server& server, int step) {
    const SimulatedPlayer& applicant =
        simulatedPlayers()[static_cast<std::size_t>(step) * 23 % simulatedPlayers().size()];
    if (guildOf(server, applicant.id) || !personById(server, applicant.id)->isOnline)
        return;
    for (const Guild& guild : guilds(server))
        if (!simulatedPlayerById(guild.leaderId()) && !guild.isFull())
            guild.applicants().add(applicant.id);
}

}  // namespace

void letSimulatedMembersDecide(Server& server, int guild) {
    const auto decide = [&server, guild] {
        for (const Guild& one : guilds(server))
            if (guild == 0 || one.id() == guild)
                decideForSimulated(server, one);
    };
    make<Timer>(MEMBER_THINKING_SECONDS * 1000, &server, decide, 1)->start();
}

void simulateGuildLife(Server& server) {
    server.callEvery(STEP_SECONDS, [&server, step = 0]() mutable {
        ++step;
        applyToGuilds(server, step);
        for (const Guild& guild : guilds(server))
            if (guild.id() % STEPS_PER_ROUND == step % STEPS_PER_ROUND)
                actInGuild(server, guild, step / STEPS_PER_ROUND);
    });
}

}  // namespace localserver
