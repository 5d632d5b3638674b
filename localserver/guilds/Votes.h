// A guild votes on its end, which its leader proposes, or on another leader, which a vice leader wants to be.
//
// More than half of the members decide, as many as there are at that moment. On the guild's end its leader has no
// voice, and on another leader he is against it. A real leader with real members is judged by them alone, and not by
// those whom the proposer has let in. What finds no majority in a day is over.
#pragma once

#include "localserver/guilds/Guild.h"

namespace localserver {

/// Why it can't begin; nothing once it has. Whoever proposes himself has a voice for himself.
std::string callVote(Server& server, const Guild& guild, int type, int proposer);
/// A vote is open, and he has said nothing yet.
bool mayVote(const Guild& guild, int person);
void giveVoice(Server& server, const Guild& guild, int person, bool agrees);
/// Ends the vote if it is decided, for one as soon as somebody has left.
void countVotes(Server& server, const Guild& guild);

}  // namespace localserver
