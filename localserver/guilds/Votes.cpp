/*
 * Keeps the one vote of a guild in its "vote" field and carries out the result. Starting a vote
 * and casting a voice both lead to endVoteIfDecided, which counts again from the present members,
 * so people who have left no longer matter. There is no timer: a vote whose time is over stays
 * stored until endVoteIfDecided is called again.
 */
#include "localserver/guilds/Votes.h"

#include "localserver/Calendar.h"

namespace localserver {

using Member = Guild::Member;

namespace {

constexpr int VOTE_SECONDS = 24 * 60 * 60;

// Returns whether this member cannot vote on a new leader, because the proposer has brought him into the
// guild. Otherwise a vice leader could get a majority with accounts of his own.
bool isSponsoredByProposer(const Guild& guild, int person) {
    const Value vote = guild.get("vote");
    return vote["type"].toInt() == Member::REPLACE_LEADER && guild.sponsorOf(person) == vote["by"].toInt();
}

// Returns whether this member can vote on the present proposal. Votes.h explains the rules.
bool isVoter(const Guild& guild, int person) {
    const auto isReal = [](const Value& member) { return !simulatedPlayerById(member["id"].toInt()); };
    // The count includes the leader himself, so more than 1 means that another real player is
    // there.
    const bool isBetweenPlayers =
        !simulatedPlayerById(guild.leaderId()) && std::ranges::count_if(guild.members(), isReal) > 1;
    return guild.get("vote").isObject() && guild.officeOf(person) > Member::LEADER &&
           !(isBetweenPlayers && simulatedPlayerById(person)) && !isSponsoredByProposer(guild, person);
}

// Passing needs more than half, losing only half: of 4 voters, 3 must agree, but 2 can refuse.
// Without voters, the vote is lost.
struct VoteCount {
    int voters = 0, agreed = 0, refused = 0;
    bool isPassed() const { return agreed * 2 > voters; }
    bool isLost() const { return refused * 2 >= voters; }
};

// Call this while the vote is still stored in the guild, because isVoter reads it there. Example:
// a vice leader proposes himself in a guild of four in which all others may vote. The leader
// refuses and the proposer agrees, so both remaining members must agree.
VoteCount voteCountOf(const Guild& guild, const Value& vote) {
    VoteCount votes;
    const bool isAboutLeader = vote["type"].toInt() == Member::REPLACE_LEADER;
    for (const Value& member : guild.members()) {
        const bool isLeader = member["place"].toInt() == Member::LEADER;
        if (isLeader ? !isAboutLeader : !isVoter(guild, member["id"].toInt()))
            continue;
        ++votes.voters;
        // A member without a recorded voice only raises the number of voters, which makes a
        // majority harder.
        if (const Value agrees = isLeader ? Value(false) : vote["voices"][member["id"].toText()];
            !agrees.isNone())
            ++(agrees.toBool() ? votes.agreed : votes.refused);
    }
    return votes;
}

}  // namespace

void beginVote(Server& server, const Guild& guild, int type, int proposer) {
    // Clears a vote whose time is over, which would otherwise block the new one.
    endVoteIfDecided(server, guild);
    refuseIf(guild.get("vote").isObject(), "已经有一场投票正在进行");
    guild.set("vote", {{"type", type},
                       {"by", proposer},
                       {"until", secondsNow(server) + VOTE_SECONDS},
                       {"voices", Value::object()}});
    guild.addNews(nameOf(server, proposer), type == Member::DISBAND ? "提议解散军团" : "提出更换团长");
    if (proposer != guild.leaderId())
        recordVote(server, guild, proposer, true);
}

bool canVote(const Guild& guild, int person) {
    return isVoter(guild, person) && !guild.get("vote")["voices"].has(std::to_string(person));
}

void recordVote(Server& server, const Guild& guild, int person, bool agrees) {
    // Nothing is checked here, so ask canVote first. A second voice of the same person replaces
    // his first.
    guild.get("vote")["voices"].set(std::to_string(person), agrees);
    endVoteIfDecided(server, guild);
}

void endVoteIfDecided(Server& server, const Guild& guild) {
    const Value vote = guild.get("vote");
    if (!vote.isObject())
        return;
    const VoteCount votes = voteCountOf(guild, vote);
    const int proposer = vote["by"].toInt();
    const bool isOver =
        guild.member(proposer).isNone() || secondsUntil(server, vote["until"].toInt(), VOTE_SECONDS) == 0;
    if (!isOver && !votes.isPassed() && !votes.isLost())
        return;
    // Clear the vote before acting on it, since setLeader also ends a running vote. The local
    // `vote` keeps the old data for the lines below.
    guild.set("vote", Value());
    if (isOver || !votes.isPassed())
        guild.addNews("军团投票", "没有通过");
    else if (vote["type"].toInt() == Member::DISBAND)
        dissolveGuild(server, guild);
    else
        setLeader(server, guild, proposer, "经投票成为新任团长");
}

}  // namespace localserver
