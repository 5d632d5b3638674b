#include "localserver/guilds/Votes.h"

#include "localserver/Calendar.h"

namespace localserver {

using Member = Guild::Member;

namespace {

constexpr int A_DAY = 24 * 60 * 60;

// Otherwise a vice leader could bring in as many accounts of his own as he needs for a majority.
bool isForHisHost(const Guild& guild, int person) {
    const Value vote = guild.get("vote");
    return vote["type"].toInt() == Member::REPLACE_LEADER && guild.voucherOf(person) == vote["by"].toInt();
}

// Simulated members do not take sides between real players.
bool hasVoice(const Guild& guild, int person) {
    const auto isReal = [](const Value& member) { return !otherById(member["id"].toInt()); };
    const bool isBetweenPlayers =
        !otherById(guild.leader()) && std::ranges::count_if(guild.members(), isReal) > 1;
    return guild.get("vote").isObject() && guild.place(person) > Member::LEADER &&
           !(isBetweenPlayers && otherById(person)) && !isForHisHost(guild, person);
}

struct Count {
    int voters = 0, agreed = 0, refused = 0;
    bool isPassed() const { return agreed * 2 > voters; }
    bool isLost() const { return refused * 2 >= voters; }
};

Count count(const Guild& guild, const Value& vote) {
    Count all;
    const bool isOnLeader = vote["type"].toInt() == Member::REPLACE_LEADER;
    for (const Value& member : guild.members()) {
        const bool isLeader = member["place"].toInt() == Member::LEADER;
        if (isLeader ? !isOnLeader : !hasVoice(guild, member["id"].toInt()))
            continue;
        ++all.voters;
        if (const Value voice = isLeader ? Value(false) : vote["voices"][member["id"].toText()];
            !voice.isNone())
            ++(voice.toBool() ? all.agreed : all.refused);
    }
    return all;
}

}  // namespace

std::string callVote(Server& server, const Guild& guild, int type, int proposer) {
    countVotes(server, guild);
    if (guild.get("vote").isObject())
        return "已经有一场投票正在进行";
    guild.set("vote", Value::object({{"type", type},
                                     {"by", proposer},
                                     {"until", secondsNow(server) + A_DAY},
                                     {"voices", Value::object()}}));
    guild.tell(nameOf(server, proposer), type == Member::DISBAND ? "提议解散军团" : "提出更换团长");
    if (proposer != guild.leader())
        giveVoice(server, guild, proposer, true);
    return "";
}

bool mayVote(const Guild& guild, int person) {
    return hasVoice(guild, person) && !guild.get("vote")["voices"].has(std::to_string(person));
}

void giveVoice(Server& server, const Guild& guild, int person, bool agrees) {
    guild.get("vote")["voices"].set(std::to_string(person), agrees);
    countVotes(server, guild);
}

void countVotes(Server& server, const Guild& guild) {
    const Value vote = guild.get("vote");
    if (!vote.isObject())
        return;
    const Count voices = count(guild, vote);
    const int proposer = vote["by"].toInt();
    const bool isIdle = guild.member(proposer).isNone() || secondsNow(server) >= vote["until"].toInt();
    if (!isIdle && !voices.isPassed() && !voices.isLost())
        return;
    guild.set("vote", Value());
    if (isIdle || !voices.isPassed())
        guild.tell("军团投票", "没有通过");
    else if (vote["type"].toInt() == Member::DISBAND)
        dissolve(server, guild);
    else
        setLeader(server, guild, proposer, "经投票成为新任团长");
}

}  // namespace localserver
