// The requests about guilds: founding, members, votes, applications, invitations, and the guild's emblem. The
// rules are in guilds/Guild.h. Contributions and the guild's shop are in GuildTreasury.cpp.
#include "engine/text/Characters.h"
#include "game/controls/OpenLevels.h"
#include "game/net/cmd/CorpsCmd.h"
#include "localserver/guilds/SimulatedMembers.h"
#include "localserver/guilds/Votes.h"
#include "localserver/people/Names.h"
#include "localserver/player/Bag.h"
#include "localserver/player/DailyData.h"
#include "localserver/player/Experience.h"

namespace localserver {

using game::CorpsCmd;
using Member = Guild::Member;

namespace {

// Both limits are also quoted in the refusal texts, so a new value here changes the check and the
// message together.
constexpr std::size_t MAX_GUILD_NAME_LENGTH = 8, MAX_DESCRIPTION_LENGTH = 40;
constexpr int FOUNDING_PRICE = 300, EMBLEM_PRICE = 100;
// The number of emblems from which the founder can choose, and the number of pictures for each layer of an
// emblem.
constexpr int EMBLEM_CHOICES = 8, PICTURES_PER_LAYER = 10;

constexpr const char* NO_SUCH_GUILD_MESSAGE = "军团不存在";
constexpr const char* GUILD_FULL_MESSAGE = "军团人数已满";
constexpr const char* ALREADY_IN_GUILD_MESSAGE = "对方已经加入了军团";
constexpr const char* ALREADY_LEADER_MESSAGE = "您已经是团长了";
constexpr const char* NOT_A_MEMBER_MESSAGE = "对方不在军团中";
constexpr const char* NO_SUCH_PICTURE_MESSAGE = "军团还没有这个图案";

// This only tells the client the price. createGuild() and changeEmblem() charge the constants
// themselves and take no amount from the request.
Value priceInGold(int money) {
    return {{"money", money}, {"type", "G"}};
}

// Finding and joining a guild -----------------------------------------------------------------------------

Value listGuilds(Server& server, Player& player) {
    Value rows = Value::array();
    for (const Guild& guild : guilds(server)) {
        Value row = guildSummary(server, guild);
        // The mark lets the client tell guilds where this player's application is still waiting
        // from those where he can apply.
        row.set("have_apply", guild.applicants().has(player.id) ? 1 : 0);
        rows.append(row);
    }
    return successReply({{"listVO", rows},
                         {"can_create", guildOf(server, player.id) ? 0 : 1},
                         {"spend_list", priceInGold(FOUNDING_PRICE)}});
}

// Every check comes before the payment, so a refused request costs nothing. The guild is added
// last, so no guild is left behind if the payment is refused.
Value createGuild(Server& server, Player& player, const Value& request) {
    const std::string name = typedText(request, "family_name");
    const Guild currentGuild = guildOf(server, player.id);
    // If the reply was lost, the player tries again. The guild already exists then, so the request succeeds.
    if (currentGuild && currentGuild.name() == name && currentGuild.leaderId() == player.id)
        return successReply();
    // This has to come after the test for a repeated request. The founder is already in his guild
    // then, and would be refused here.
    refuseIf(currentGuild, "您已经在军团中了");
    refuseIf(!isUsableName(name, MAX_GUILD_NAME_LENGTH),
             "军团名称不能使用，最多" + std::to_string(MAX_GUILD_NAME_LENGTH) + "个字");
    refuseIf(isReservedName(name), "军团名称含有敏感词，请重新输入");
    // Compares the keys of the names, not the names themselves, so a name that merely looks like
    // an existing one counts as taken. The key of the new name is computed once, when the lambda
    // is created.
    const auto isAlike = [comparableName = lookAlikeKey(name)](const Guild& other) {
        return lookAlikeKey(other.name()) == comparableName;
    };
    refuseIf(std::ranges::any_of(guilds(server), isAlike), "军团名称已被使用");
    player.pay("gold", FOUNDING_PRICE);
    // The mark `isNew` is what allows setUpNewGuild() to write the description and the emblem.
    // That function clears it again.
    addGuild(server, player.id, name).set("isNew", true);
    return successReply();
}

// Checks both texts before the caller stores either of them. So a second text that is too long
// can't leave the guild with only the first one changed.
void refuseLongDescriptions(const Value& request) {
    for (const char* field : {"desc", "inner_desc"})
        refuseIf(characterCount(typedText(request, field)) > MAX_DESCRIPTION_LENGTH,
                 "最多输入" + std::to_string(MAX_DESCRIPTION_LENGTH) + "个字");
}

// Sets the description and the emblem of a new guild. This is possible only once: a repeated request
// succeeds, but changes nothing.
void setUpNewGuild(Server& server, Player& player, const Value& request) {
    // With Member::LEADER, only the leader gets past this line. Without that argument,
    // guildLedBy() also admits others, which proposeSelfAsLeader() depends on.
    const Guild guild = guildLedBy(server, player, Member::LEADER);
    const int emblem = request["hnum"].toInt();
    refuseIf(emblem < 1 || emblem > EMBLEM_CHOICES, NO_SUCH_PICTURE_MESSAGE);
    refuseLongDescriptions(request);
    // The checks above also apply to a repeated request. Only the writing is skipped when the mark
    // is gone.
    if (guild.get("isNew").toBool()) {
        guild.set("desc", typedText(request, "desc"));
        // The chosen number becomes the first layer, and the three other layers begin with picture
        // 1. For example, choice 5 gives "5,1,1,1". changeEmblem() writes the same format, with
        // the numbers in the order of the layers.
        guild.set("huid", std::to_string(emblem) + ",1,1,1");
        guild.set("isNew", false);
    }
}

Value applyToGuild(Server& server, Player& player, int guildId) {
    const Guild guild = guildById(server, guildId);
    refuseIf(!guild, NO_SUCH_GUILD_MESSAGE);
    refuseIf(guildOf(server, player.id), "您已经在军团中了");
    refuseIf(guild.isFull(), GUILD_FULL_MESSAGE);
    // The simulated members are asked only if add() returns true. The player gets the same answer
    // in both cases, so applying again is not an error for him.
    if (guild.applicants().add(player.id))
        letSimulatedMembersDecide(server, guild.id());
    return result(1, "申请已发送，请等待团长同意");
}

Value cancelApplication(Server& server, Player& player, int guildId) {
    const Guild guild = guildById(server, guildId);
    refuseIf(!guild, NO_SUCH_GUILD_MESSAGE);
    // There is no check whether the player had applied. He gets the same answer either way, and
    // only an unknown guild is refused.
    guild.applicants().remove(player.id);
    return result(1, "申请已取消");
}

void acceptInvitation(Server& server, Player& player, int guildId) {
    const Guild guild = guildById(server, guildId);
    // The test for the guild must come first, because the list of invited people can be read only
    // from an existing guild.
    refuseIf(!guild || !guild.invitedPeople().has(player.id), "军团邀请已失效");
    // Time may have passed since the invitation. The player can have joined another guild, or the
    // last place can have been taken, so both are checked again here.
    refuseIf(guildOf(server, player.id), "您已经在军团中了");
    refuseIf(guild.isFull(), GUILD_FULL_MESSAGE);
    admitMember(server, guild, player.id);
}

// Votes ---------------------------------------------------------------------------------------------------

Value startVote(Server& server, Player& player, const Guild& guild, int type) {
    // beginVote() may settle the matter at once. If the guild has no vote object afterwards,
    // nothing is left to vote on: the player gets a refusal, and the simulated members are not
    // asked.
    beginVote(server, guild, type, player.id);
    if (!guild.get("vote").isObject())
        return refusalReply("现任团长反对，投票没有通过");
    letSimulatedMembersDecide(server, guild.id());
    return result(1, "投票已经发起，有投票权的团员过半数赞成后生效");
}

Value proposeSelfAsLeader(Server& server, Player& player) {
    const Guild guild = guildLedBy(server, player);
    // The leader also holds a leading office, so he needs a check of his own. Otherwise he could
    // start a vote to replace himself with himself.
    refuseIf(guild.leaderId() == player.id, ALREADY_LEADER_MESSAGE);
    return startVote(server, player, guild, Member::REPLACE_LEADER);
}

Value castVote(Server& server, Player& player, const Value& request) {
    const Guild guild = guildOf(server, player.id);
    refuseIf(!guild, Guild::NO_GUILD_MESSAGE);
    // Closes a vote whose result is already certain, so that a late ballot can't be added to it.
    // The comparison of the types below then works with the present state.
    endVoteIfDecided(server, guild);
    // The client sends the type of the vote that it shows. If a vote of another type has replaced
    // that one, the ballot would count for a different question, so it is refused.
    refuseIf(guild.get("vote")["type"].toInt() != request["type"].toInt(), "这场投票已经结束");
    refuseIf(!canVote(guild, player.id), "您已经投过票，或者没有投票权");
    // Only a `flag` of 1 counts as approval. Any other number is recorded as a vote against.
    recordVote(server, guild, player.id, request["flag"].toInt() == 1);
    return result(1, "投票成功");
}

// Members -------------------------------------------------------------------------------------------------

const char* officeName(int office) {
    return office == Member::LEADER ? "团长" : office == Member::VICE_LEADER ? "副团长" : "团员";
}

// Remembers when the player was online, for the guild's list of members.
void recordPresence(const Server& server, Player& player) {
    // The same record also holds the player's contribution points under "devote", so only this one
    // field is set. onlineStateOf() reads the time back to work out how long he has been away.
    player.own("guild").set("lastOnline", secondsNow(server));
}

// Returns the value for CorpsMemberVO::onls. A simulated player who is offline comes back every fifth day. But
// the leader and the vice leaders come every day, because they decide about applicants and techs.
int onlineStateOf(const Server& server, const Guild& guild, const Person& person) {
    constexpr int ONLINE = 1, OFFLINE = 2, OFFLINE_LONG = 6, DAY_SECONDS = 24 * 60 * 60;
    if (person.isOnline)
        return ONLINE;
    // For a simulated normal member, the state rises by one each day from 2 to 6 and then starts
    // again. With id 40 on day 7, (7 + 10) % 5 is 2, so the state is 4. On the next days it is 5,
    // 6 and then 2. Dividing the id by 4 gives neighbouring ids the same state in groups of four.
    if (!person.realPlayer)
        return guild.hasLeadingOffice(person.id) ? OFFLINE : OFFLINE + (today(server) + person.id / 4) % 5;
    const int lastOnline = person.realPlayer->savedData()["guild"]["lastOnline"].toInt();
    // Players' files from older servers don't contain this time.
    const int days = lastOnline ? (secondsNow(server) - lastOnline) / DAY_SECONDS : 0;
    // Only whole days count: after two and a half days the state is 4, and from four days on it
    // stays at 6. The lower bound matters if the stored time lies in the future, because `days`
    // can be negative then.
    return std::clamp(OFFLINE + days, OFFLINE, OFFLINE_LONG);
}

// Joins two sources: the office and the contribution come from the guild's entry for the member,
// the name and the level from the person. The vote fields are worked out anew for each row.
Value memberRow(const Server& server, const Guild& guild, const Value& member, const Person& person) {
    return {{"user_id", person.id},
            {"nickname", person.name},
            {"level", person.level},
            {"place_name", officeName(member["place"].toInt())},
            {"family_place", member["place"]},
            {"contribute", member["contribute"]},
            {"onls", onlineStateOf(server, guild, person)},
            {"voflag", canVote(guild, person.id) ? 1 : 0},
            {"votype", guild.get("vote")["type"].toInt()}};
}

Value membersReply(Server& server, Player& player) {
    const Guild guild = guildOf(server, player.id);
    refuseIf(!guild, Guild::NO_GUILD_MESSAGE);
    // This must happen before the rows are built, because they contain the offices and the state
    // of the vote, which a decided vote can change.
    endVoteIfDecided(server, guild);
    Value rows = Value::array(), news = Value::array(), playerRow;
    for (const Value& member : guild.members()) {
        // A member whose person can't be found is left out of the list, but stays in the guild's
        // data.
        const auto person = personById(server, member["id"].toInt());
        if (!person)
            continue;
        const Value row = memberRow(server, guild, member, *person);
        rows.append(row);
        if (member["id"].toInt() == player.id)
            playerRow = row;
    }
    for (const Value& line : guild.get("news"))
        news.append({{"str", line}});
    // `num` is the number of waiting applications. Members without a leading office get 0, since
    // they can't decide about them.
    return successReply({{"detailInfo", guildSummary(server, guild)},
                         {"userfamily", playerRow},
                         {"familyInfo", rows},
                         {"num", guild.hasLeadingOffice(player.id) ? guild.applicants().size() : 0},
                         {"history", news}});
}

// There are three outcomes. A normal member or vice leader is removed, a leader who is the last
// member dissolves the guild, and a leader with other members starts a vote. In the last case the
// reply is a refusal even if the vote has begun, because he has not left; it carries the text from
// startVote().
Value leaveGuild(Server& server, Player& player) {
    const Guild guild = guildOf(server, player.id);
    refuseIf(!guild, Guild::NO_GUILD_MESSAGE);
    const bool isLeader = guild.leaderId() == player.id;
    // A leader can't disband the guild alone. He stays, and the members vote on it.
    if (isLeader && guild.members().size() > 1)
        return refusalReply(startVote(server, player, guild, Member::DISBAND)["msg"].toText());
    if (isLeader)
        dissolveGuild(server, guild);
    else
        removeMember(server, guild, player.id);
    return successReply();
}

void expelMember(Server& server, Player& player, int member) {
    const Guild guild = guildLedBy(server, player);
    refuseIf(guild.member(member).isNone(), NOT_A_MEMBER_MESSAGE);
    // A vice leader must first be made a normal member with changeOffice(), which only the leader
    // can do. The check also keeps leading members from expelling themselves here.
    refuseIf(guild.officeOf(member) != Member::MEMBER, "只能开除普通团员");
    removeMember(server, guild, member);
}

// The leader can name his successor directly, without the vote that proposeSelfAsLeader() needs.
void handOverLeadership(Server& server, Player& player, int newLeader) {
    const Guild guild = guildLedBy(server, player, Member::LEADER);
    refuseIf(guild.member(newLeader).isNone(), NOT_A_MEMBER_MESSAGE);
    refuseIf(newLeader == player.id, ALREADY_LEADER_MESSAGE);
    setLeader(server, guild, newLeader, "接任团长");
}

// If `type` is 1, makes a normal member a vice leader. Otherwise makes a vice leader a normal member.
void changeOffice(Server& server, Player& player, int member, int type) {
    const Guild guild = guildLedBy(server, player, Member::LEADER);
    const bool isPromotion = type == 1;
    refuseIf(guild.member(member).isNone(), NOT_A_MEMBER_MESSAGE);
    // The office that the member must have now depends on the direction of the change. The leader
    // fits neither case, so he can't be demoted here, and a repeated request is refused too.
    refuseIf(guild.officeOf(member) != (isPromotion ? Member::MEMBER : Member::VICE_LEADER),
             "对方现在的职位不能这样调整");
    // The limit matters only for promotions. A demotion must stay possible when all places for
    // vice leaders are taken.
    refuseIf(isPromotion && !guild.canGetViceLeader(),
             "副团长最多" + std::to_string(Guild::MAX_VICE_LEADERS) + "名");
    setViceLeader(server, guild, member, isPromotion);
}

// Unlike setUpNewGuild(), this can be repeated at any time, and it writes the inner description
// too.
void setDescriptions(Server& server, Player& player, const Value& request) {
    const Guild guild = guildLedBy(server, player);
    refuseLongDescriptions(request);
    guild.set("desc", typedText(request, "desc"));
    guild.set("inner_desc", typedText(request, "inner_desc"));
}

// Returns the general of a member, with his equipment.
Value memberDetailsReply(Server& server, Player& player, int member) {
    const Guild guild = guildOf(server, player.id);
    const auto found = personById(server, member);
    // One message covers all three cases. Because the member must belong to the player's own
    // guild, nobody can look up people from other guilds with this request.
    refuseIf(!guild || guild.member(member).isNone() || !found, NOT_A_MEMBER_MESSAGE);
    const Person& person = *found;
    // A real player's general comes from his own data. A simulated player has no such data, so his
    // life and combat values are derived from his level alone.
    Value general = person.realPlayer ? generalInfoOf(*person.realPlayer)
                                      : Value::object({{"id", person.id},
                                                       {"nickname", person.name},
                                                       {"level", person.level},
                                                       {"career_id", person.career},
                                                       {"sex", person.sex},
                                                       {"hp", lifeAtLevel(person.level)},
                                                       {"family_name", guild.name()}});
    if (!person.realPlayer)
        writeCombatStats(general, CombatStats::ofLevel(person.level));
    // Other players must not see how much money and experience the member has.
    for (const char* field : {"gold", "silver", "exp", "max_exp"})
        general.remove(field);
    // Only worn things are sent, not the rest of the bag. The list stays empty for a simulated
    // player, who has no bag.
    Value equipment = Value::array();
    for (const Value& entry : person.realPlayer ? Bag(*person.realPlayer).entries() : Value::array())
        if (isWorn(entry))
            equipment.append(entry);
    return successReply({{"userInfo", general}, {"itemInfoArray", equipment}});
}

// Applications and invitations ----------------------------------------------------------------------------

Value listApplicants(Server& server, Player& player) {
    const Guild guild = guildLedBy(server, player);
    // An applicant who can't be found gets no row but stays on the guild's list. So the number
    // that membersReply() sends can be higher than the number of rows here.
    Value rows = Value::array();
    for (const int id : guild.applicants().ids())
        if (const auto person = personById(server, id))
            rows.append({{"user_id", id},
                         {"nickname", person->name},
                         {"level", person->level},
                         {"career_id", person->career},
                         {"fight_var", person->power},
                         {"sex", person->sex},
                         {"state", person->isOnline ? 1 : 2}});
    return successReply({{"listInfo", rows}});
}

Value acceptApplicants(Server& server, Player& player, const Value& request) {
    const Guild guild = guildLedBy(server, player);
    const bool isBatch = request["is_batch"].toInt() == 1;
    // The ids are held in a separate vector, because the loop below removes each applicant from
    // the guild's own list. For a single request, the vector has exactly one entry.
    const auto chosenApplicants =
        isBatch ? guild.applicants().ids() : std::vector{request["apply_id"].toInt()};
    refuseIf(guild.isFull(), GUILD_FULL_MESSAGE);
    // Accept all of them or none, because the reply can't say that only some were accepted.
    refuseIf(std::ssize(chosenApplicants) > guild.freeMemberships(),
             "军团只剩" + std::to_string(guild.freeMemberships()) + "个名额，请逐个选择");
    // A batch takes its ids from the list itself, so only a single id has to be checked. Testing
    // `isBatch` first also keeps front() from being called on an empty batch.
    refuseIf(!isBatch && !guild.applicants().has(chosenApplicants.front()), "该申请已失效");
    for (const int applicant : chosenApplicants) {
        guild.applicants().remove(applicant);
        // admitMember() isn't told who accepted the applicant, so that is recorded separately,
        // before he joins.
        guild.setSponsor(player.id, applicant);
        admitMember(server, guild, applicant);
    }
    // The text is not a sentence for the player here. It tells a batch from a single acceptance,
    // and "10" does not depend on how many people were admitted.
    return result(1, isBatch ? "10" : "1");
}

Value refuseApplicants(Server& server, Player& player, const Value& request) {
    const Guild guild = guildLedBy(server, player);
    if (request["is_batch"].toInt() == 1)
        guild.applicants().clear();
    else
        guild.applicants().remove(request["apply_id"].toInt());
    return result(1, "已拒绝对方的申请");
}

void invitePlayerToGuild(Server& server, Player& player, const Value& request) {
    const Guild guild = guildLedBy(server, player);
    const auto receiver = personByName(server, request["nickname"].toText());
    refuseIf(!receiver, "没有找到这位玩家");
    refuseIf(guildOf(server, receiver->id), ALREADY_IN_GUILD_MESSAGE);
    refuseIf(guild.isFull(), GUILD_FULL_MESSAGE);
    // The level is required only of real players. The test of the pointer must come first, because
    // it is null for simulated ones.
    refuseIf(receiver->realPlayer && receiver->realPlayer->number("level") < game::requiredLevel("军团"),
             "对方等级不足");
    refuseIf(!receiver->isOnline, "对方不在线");
    if (receiver->realPlayer)
        return inviteToGuild(server, guild, *personById(server, player.id), *receiver->realPlayer);
    // A simulated player gets no invitation to answer. He is entered in the guild's list, and this
    // must happen before letSimulatedMembersDecide(), which receives only the guild's id and can
    // learn of him only from the guild's data.
    guild.invitedPeople().add(receiver->id);
    guild.setSponsor(player.id, receiver->id);
    letSimulatedMembersDecide(server, guild.id());
}

// The emblem ----------------------------------------------------------------------------------------------

// Returns whether the guild can use this picture in this layer of its emblem. The first and the last layer
// offer all pictures. The two others offer one more with each level of the guild.
bool hasPicture(const Guild& guild, int layer, int picture) {
    // At level 2, the two middle layers offer pictures 1 to 5. From level 7 on they offer all ten,
    // and the upper limit keeps higher levels from adding more.
    return picture >= 1 && picture <= PICTURES_PER_LAYER &&
           (layer == 0 || layer == 3 || picture <= 3 + guild.level());
}

Value emblemPicturesReply(Server& server, Player& player) {
    const Guild guild = guildOf(server, player.id);
    refuseIf(!guild, Guild::NO_GUILD_MESSAGE);
    Value layers = Value::array();
    for (int layer = 0; layer < game::CorpsEmblem::LAYER_COUNT; ++layer) {
        Value flags = Value::array();
        // Picture numbers begin at 1, so the first flag in each list belongs to picture 1. In a
        // middle layer of a guild of level 1, four flags are 1 and six are 0.
        for (int picture = 1; picture <= PICTURES_PER_LAYER; ++picture)
            flags.append(hasPicture(guild, layer, picture) ? 1 : 0);
        layers.append(flags);
    }
    return successReply({{"huiList", layers},
                         {"huid", guild.get("huid")},
                         {"can_build", 1},
                         {"spend_list", priceInGold(EMBLEM_PRICE)}});
}

void changeEmblem(Server& server, Player& player, const Value& request) {
    const Guild guild = guildLedBy(server, player);
    std::string emblem;
    for (int layer = 0; layer < game::CorpsEmblem::LAYER_COUNT; ++layer) {
        // Layers are counted from 0 here, but the fields of the request begin with "pos1". The
        // client's choice is checked with the same function that produced the flags in
        // emblemPicturesReply().
        const int picture = request["pos" + std::to_string(layer + 1)].toInt();
        refuseIf(!hasPicture(guild, layer, picture), NO_SUCH_PICTURE_MESSAGE);
        emblem += (layer ? "," : "") + std::to_string(picture);
    }
    // The price is due only after all layers have passed the check, so one wrong picture costs
    // nothing. Building the present emblem again costs the full price.
    player.pay("gold", EMBLEM_PRICE);
    guild.set("huid", emblem);
    guild.addNews(player.name(), "打造了新的军旗");
}

}  // namespace

// Where a field name follows the handler, the handler receives that field as a number instead of
// the whole request. With two names, their order must match the handler's parameters:
// changeOffice() takes the member first, then the type.
void guildHall(Server& server) {
    server.on(CorpsCmd::OPEN_CORPS_RANK, listGuilds);
    server.on(CorpsCmd::CREATE_CORPS, createGuild);
    server.on(CorpsCmd::CREATE_CORPS_BADGE, setUpNewGuild);
    server.on(CorpsCmd::APPLY_FAMILY, applyToGuild, "family_id");
    server.on(CorpsCmd::CANCEL_APPLY, cancelApplication, "family_id");
    server.on(CorpsCmd::ASSENT_INVITE, acceptInvitation, "family_id");
    server.on(CorpsCmd::OPEN_USER_FAMILY, membersReply);
    server.on(CorpsCmd::GET_OUT_FAMILY, leaveGuild);
    server.on(CorpsCmd::FORCE_OUT_FAMILY, expelMember, "member_id");
    server.on(CorpsCmd::CHANGE_LEADER, handOverLeadership, "member_id");
    server.on(CorpsCmd::CHANGE_FAMILY_PLACE, changeOffice, "user_id", "type");
    server.on(CorpsCmd::UPDATE_DESC_INNER, setDescriptions);
    server.on(CorpsCmd::CHECK_FAMILY_USER, memberDetailsReply, "member_id");
    server.on(CorpsCmd::VOTE_CHANGE, proposeSelfAsLeader);
    server.on(CorpsCmd::VOTE_TICKET, castVote);
    server.on(CorpsCmd::GET_APPLY_LIST, listApplicants);
    server.on(CorpsCmd::AGREE_APPLY, acceptApplicants);
    server.on(CorpsCmd::REFUSE_APPLY, refuseApplicants);
    server.on(CorpsCmd::INVITE_USER, invitePlayerToGuild);
    server.on(CorpsCmd::OPEN_HUI_LIST, emblemPicturesReply);
    server.on(CorpsCmd::BUILD_NEWHUI, changeEmblem);
    // std::bind_front() stores copies of its arguments. std::cref() makes it store a reference
    // instead, so the stored function works with the running server, which must outlive it.
    callRegularly(server, std::bind_front(recordPresence, std::cref(server)));
    // Runs once at the start without a guild id, whereas the request handlers pass the id of the
    // guild that has changed.
    letSimulatedMembersDecide(server);
    if (server.hasActiveSimulatedPlayers())
        simulateGuildLife(server);
}

}  // namespace localserver
