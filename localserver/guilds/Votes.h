// Votes in a guild. The leader can propose to dissolve the guild, and a vice leader can propose himself as
// the new leader.
//
// A proposal needs the votes of more than half of the members who can vote:
// - When the members vote on the end of the guild, the leader cannot vote.
// - When they vote on a new leader, the old leader always counts as a vote against the proposal. Members whom
//   the proposer has brought into the guild cannot vote.
// - Simulated members cannot vote if the leader and at least one other member are real players.
//
// A vote ends after a day at the latest.
#pragma once

#include "localserver/guilds/Guild.h"

namespace localserver {

/// Begins a vote. Refused if there is already one. `type` is a constant of CorpsMemberVO::Vote. A vice leader
/// who proposes himself also votes for himself.
void beginVote(Server& server, const Guild& guild, int type, int proposer);
/// Returns whether there is a vote in which this member can vote, but has not voted yet.
bool canVote(const Guild& guild, int person);
void recordVote(Server& server, const Guild& guild, int person, bool agrees);
/// Ends the vote if its result is certain, if its time is over, or if the proposer has left the guild. If the
/// proposal has been accepted, this dissolves the guild or gives it the new leader. Call this after every
/// change of the members or the votes.
void endVoteIfDecided(Server& server, const Guild& guild);

}  // namespace localserver
