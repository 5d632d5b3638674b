#include "localserver/guilds/Comrades.h"

#include "localserver/guilds/Votes.h"
#include "localserver/people/Invitations.h"

namespace localserver {

using Member = Guild::Member;
using Tech = Guild::Tech;

namespace {

constexpr double THINKING_SECONDS = 3, TURN_SECONDS = 45;
/// Each guild has its turn once in so many.
constexpr int TURNS = 12;
constexpr int GIFT = 100;
/// Whoever has given so much may help to lead.
constexpr int HONOURED_AT = 300;
/// Of a guild's turns, one in so many brings a proposal for another leader.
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

// One of their own helps them to lead; the other place is for a real player who gives.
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

// Between two of their own they are divided. The leader is against the other, who is for himself: the player tips the
// scales.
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

// The cheapest first.
void raiseSomeTech(Server& server, const Guild& guild, const Other& leader) {
    int cheapest = 0;
    for (const int tech : {Tech::GUILD, Tech::GOODS, Tech::WELFARE, Tech::SILVER, Tech::EXPERIENCE})
        if (guild.canRise(tech) && (!cheapest || guild.costOfNext(tech) < guild.costOfNext(cheapest)))
            cheapest = tech;
    if (cheapest)
        raiseTech(server, guild, cheapest, leader.name);
}

// Only where a real player looks on. Nobody simulated rises against him.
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
