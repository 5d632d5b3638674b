/*
 * Plays the guild window against the local server: founding, applications, offices, votes,
 * donations, technologies, shop, emblem and chat. Most state is prepared directly in the server's
 * records, then changed by taps of the player, by requests of Peer objects, or by simulated
 * members who act while time passes. A Guild reads the server's present record when it is asked,
 * so a test can hold one and watch it change. The client's own view follows later through pushes
 * and replies, so tests wait for it separately. Type 1 in a vote request concerns disbanding, and
 * type 2 a new leader.
 */
#include "engine/display/FindShown.h"
#include "game/controls/Create.h"
#include "game/controls/SharedInstance.h"
#include "game/controls/items/RewardListTip.h"
#include "game/manager/DataManager.h"
#include "game/modules/corps/CorpsModel.h"
#include "game/modules/corps/CorpsView.h"
#include "game/modules/corps/items/CorpsBadgeItem.h"
#include "game/modules/social/SocialTest.h"
#include "game/net/cmd/ChatCmd.h"
#include "game/net/cmd/CopyCmd.h"
#include "game/net/cmd/CorpsCmd.h"
#include "game/records/chat/ChatContentData.h"
#include "game/records/common/UserData.h"
#include "localserver/guilds/SimulatedMembers.h"
#include "localserver/guilds/Votes.h"
#include "localserver/people/SimulatedPlayers.h"

using namespace game;
using localserver::Guild;
using localserver::guildOf;
using Cmd = CorpsCmd;

namespace {

/// Returns the id of a simulated player without a guild. The first has the number 0. Number 4 refuses every
/// invitation.
int guildlessId(int number) {
    // The players without a guild begin at index 47 of the simulated players, so number 6 is entry
    // 53. The tests rely on this order; if the list of simulated players is rearranged, this
    // offset must follow.
    return localserver::simulatedPlayers()[static_cast<std::size_t>(47 + number)].id;
}

// Offers two ways to the same state: functions such as foundMyGuild() write to the server
// directly, while startFounding() and chooseMember() go through the window and need the right page
// to be open.
struct Guilds : SocialTest {
    /// Does not wait until all pop-ups have closed, because some pop-ups of the guild stay open.
    void waitForServer() override { FeatureGame::waitForServer(); }
    // Replies come in two shapes: some carry "result" at the top, others inside "actionResult".
    // Both are reduced to one answer here, and a result other than 1 counts as a failure.
    static bool isSuccess(const Value& reply) {
        return (reply.has("actionResult") ? reply["actionResult"] : reply)["result"].toInt() == 1;
    }
    List& list(const char* name) { return *find<List>(name); }
    // Takes the name of the list as well, because the guild window has several lists with buttons,
    // such as "players" for applicants and "special" and "normal" for goods.
    Button* buttonIn(const char* name, int row, const char* part) {
        return dynamic_cast<Button*>(list(name).cellAt(row)->find(part));
    }
    // The number of tabs shows what the client believes: 1 without a guild and 5 as a member.
    // myGuild() below asks the server instead, so the two can differ for a moment.
    static int tabCount() { return ModuleManager::view<corps::CorpsView>()->tabBar()->count(); }
    Guild myGuild() { return guildOf(server(), player().id); }
    int myOffice() { return myGuild().officeOf(player().id); }

    /// Founds a guild with the player as its leader and some simulated players as members.
    Guild foundMyGuild(int members = 3) {
        const Guild guild = localserver::addGuild(server(), player().id, "忠义堂");
        // The leader is not included in `members`: the default of 3 makes a guild of four, and 0
        // leaves the player alone in it.
        for (int number = 0; number < members; ++number)
            localserver::admitMember(server(), guild, guildlessId(number));
        return guild;
    }
    /// Founds a guild, but stops at the form for its emblem.
    void startFounding(const char* name) {
        // The guild already exists on the server after the last tap; the form that is then open
        // only concerns its emblem and manifesto.
        tapAndWait("军团");
        tap("创建军团");
        tap("guildName");
        type(name);
        tapAndWait("确定");
    }
    /// Taps the confirm button of the open question.
    void confirmQuestion() { tapAndWait(text("comfirm").c_str()); }
    void closePopUp() { tapAndWait(findShown("close")); }
    // Needs the member page with its rows loaded. A name that is not listed would give an index
    // behind the last row, so the member must be there. The function does not wait after the
    // action, because some actions open a question first.
    void chooseMember(const std::string& name, const char* action) {
        const auto& rows = list("members").dataProvider()->items();
        const auto row =
            std::ranges::find(rows, name, [](const Value& member) { return member["nickname"].toText(); });
        tap(list("members").cellAt(static_cast<int>(row - rows.begin())));
        tap(action);
    }
};

}  // namespace

TEST_F(Guilds, AGuildIsFoundedChangesItsLeaderAndIsDisbanded) {
    const auto peer = make<Peer>(*this, "阿青");
    tapAndWait("军团");
    EXPECT_TRUE(isReadable("1 / 2"));
    EXPECT_EQ(tabCount(), 1);
    save("guild-ranks");
    tap("创建军团");
    step(0.5);
    save("guild-found");
    tap("guildName");
    type("忠义堂");
    tapAndWait("确定");
    // The guild must exist before the emblem is chosen, since the following steps only describe
    // it.
    ASSERT_TRUE(myGuild());
    tap(list("badges").cellAt(3));
    tap("manifesto");
    type("闲时煮酒");
    save("guild-describe");
    expectToast("确定", "创建军团成功");
    // The tap chose the badge at index 3, and the stored parts count from 1, so the first number
    // is 4.
    EXPECT_EQ(myGuild().get("huid").toText(), "4,1,1,1");
    EXPECT_EQ(DataManager::userData->family_id, myGuild().id());
    EXPECT_TRUE(isReadable("忠义堂"));

    EXPECT_TRUE(isSuccess(peer->sendRequest(Cmd::APPLY_FAMILY, {{"family_id", myGuild().id()}})));
    // The application came from the peer while the window was open. Going to the ranking and back
    // opens the member page anew before the applicants are read.
    tapAndWait("军团排行");
    tapAndWait("军团成员");
    tapAndWait("申请列表");
    tapAndWait(buttonIn("players", 0, "accept"));
    EXPECT_TRUE(isReadable("2/10"));
    closePopUp();
    chooseMember("阿青", "升为副团长");
    confirmQuestion();
    EXPECT_EQ(myGuild().officeOf(peer->player().id), Guild::Member::VICE_LEADER);

    // Starting a vote already counts as the vice leader's own voice. In a guild of two that is one
    // of two, which is no majority.
    EXPECT_FALSE(isSuccess(peer->sendRequest(Cmd::VOTE_CHANGE, {{"type", 2}})))
        << "one vote of two must not replace the leader";
    EXPECT_EQ(myOffice(), Guild::Member::LEADER);
    // The test makes the peer leader by force, so that he can hand the office back to the player
    // with a regular request and then leave as an ordinary member.
    localserver::setLeader(server(), myGuild(), peer->player().id, "");
    EXPECT_TRUE(isSuccess(peer->sendRequest(Cmd::CHANGE_LEADER, {{"member_id", player().id}})));
    EXPECT_TRUE(isSuccess(peer->sendRequest(Cmd::GET_OUT_FAMILY)));
    EXPECT_EQ(peer->player().number("family_id"), 0);
    EXPECT_EQ(myGuild().members().size(), 1u);

    tapAndWait("军团排行");
    tapAndWait("军团成员");
    // The player is the last member now, so the guild ends as soon as he confirms. With several
    // members the same action starts a vote, as a later test shows.
    chooseMember(player().name(), "解散军团");
    confirmQuestion();
    EXPECT_FALSE(myGuild());
    EXPECT_EQ(DataManager::userData->family_id, 0);
    EXPECT_EQ(tabCount(), 1);
}

TEST_F(Guilds, TheWindowOpensOnThePlayersGuildAndLoadsEachPageOnce) {
    foundMyGuild();
    tapAndWait("军团");
    // Opening the window as a member loads both the ranking and the player's own guild, once each.
    // Choosing the ranking by hand then loads it a second time.
    EXPECT_EQ(requestCount(Cmd::OPEN_CORPS_RANK), 1);
    EXPECT_EQ(requestCount(Cmd::OPEN_USER_FAMILY), 1);
    EXPECT_TRUE(isReadable(text("corps_juntuangonggao")));
    tapAndWait("军团排行");
    EXPECT_EQ(requestCount(Cmd::OPEN_CORPS_RANK), 2);
    EXPECT_FALSE(isReadable(text("corps_juntuangonggao")))
        << "the window must stay on the page that the player has chosen";
    closeWindow();

    ModuleManager::openByName("corps", false);
    // The wish to buy is told right after opening, before the test has waited for the server. The
    // window must keep it until its data has come and then show the shop.
    ModuleManager::tell("corps", "GoToBuy");
    waitForServer();
    EXPECT_TRUE(isReadable(text("corps_newShopNor"))) << "the window must open on the guild's shop";
    EXPECT_TRUE(isReadable("普通宝箱") && isReadable("普通钥匙"));
    EXPECT_TRUE(buttonIn("special", 0, "buy")->isEnabled() && buttonIn("special", 1, "buy")->isEnabled())
        << "a new guild must sell the box and the key for which the player is sent here";
}

TEST_F(Guilds, ANewDayReloadsThePageOnlyAfterThePopUpIsClosed) {
    foundMyGuild();
    tapAndWait("军团");
    tapAndWait("军团建设");
    tap("捐献");
    step(0.5);
    // Counted after the page and the pop-up have opened, because loading the page sends the same
    // request.
    const int requestsBefore = requestCount(Cmd::FAMILY_GET_TECHS);
    // The new day begins while the donation pop-up is open. Reloading now would disturb the
    // player, so exactly one request may follow, and only after closing.
    gameEvents().dispatch("DayBegan");
    step(0.5);
    EXPECT_EQ(requestCount(Cmd::FAMILY_GET_TECHS), requestsBefore);
    closePopUp();
    waitForServer();
    EXPECT_EQ(requestCount(Cmd::FAMILY_GET_TECHS), requestsBefore + 1);
}

TEST_F(Guilds, SimulatedPlayersAcceptApplicationsJoinGuildsAndVote) {
    tapAndWait("军团");
    tap(list("guilds").cellAt(0));
    expectToast("申请加入", "申请已发送");
    EXPECT_TRUE(isReadable("已申请"));
    // Withdrawing and applying again proves that a cancelled application does not stand in the way
    // of a new one.
    expectToast("取消申请", "申请已取消");
    expectToast("申请加入", "申请已发送");
    EXPECT_TRUE(waitUntil([&] { return bool(myGuild()); }));
    EXPECT_EQ(myGuild().name(), localserver::guilds(server())[0].name());
    // The server's record changes first and the client's copy follows, so each is awaited by
    // itself before the window is opened again.
    EXPECT_TRUE(waitUntil([] { return DataManager::userData->family_id > 0; }));
    closeWindow();
    tapAndWait("军团");
    save("guild-joined");
    chooseMember(player().name(), "退出军团");
    confirmQuestion();
    EXPECT_FALSE(myGuild());

    const Guild guild = foundMyGuild();
    closeWindow();
    tapAndWait("军团");
    tap("邀请加入");
    tap("playerName");
    // Number 6 is used because number 4 refuses invitations and the numbers 0 to 2 are already
    // members.
    type(localserver::simulatedPlayerById(guildlessId(6))->name.c_str());
    tapAndWait("确定");
    EXPECT_TRUE(waitUntil([&] { return !guild.member(guildlessId(6)).isNone(); }));
    chooseMember(player().name(), "解散军团");
    tap(text("comfirm").c_str());
    EXPECT_TRUE(waitForText("投票已经发起"))
        << "a guild with several members must only be disbanded by a vote";
    // The player has only started the vote. The simulated members must supply the missing voices
    // before the guild ends.
    EXPECT_TRUE(waitUntil([&] { return !myGuild(); }));
}

TEST_F(Guilds, ThePlayerCanJoinEverySimulatedGuild) {
    for (const Guild& guild : localserver::guilds(server())) {
        // Enters the application in the server's record and lets the members decide at once, so
        // the window is not needed for the many guilds.
        guild.applicants().add(player().id);
        localserver::letSimulatedMembersDecide(server(), guild.id());
        EXPECT_TRUE(waitUntil([&] { return bool(myGuild()); })) << guild.name();
        // The player must leave before the next round. Otherwise he would still have a guild, and
        // the wait in the next round would succeed at once without proving anything.
        localserver::removeMember(server(), guild, player().id);
    }
}

TEST_F(Guilds, AGenerousMemberOfASimulatedGuildCanBecomeItsLeader) {
    const Guild guild = localserver::guilds(server()).back();
    const auto peer = make<Peer>(*this, "阿青");
    const int id = peer->player().id;
    // Gives the peer gold for the donation that follows.
    peer->player().set("gold", 500);
    localserver::admitMember(server(), guild, id);
    // As an ordinary member he may not ask for the leader's office. The simulated members make him
    // vice leader after his donation, and the same request then succeeds.
    EXPECT_FALSE(isSuccess(peer->sendRequest(Cmd::VOTE_CHANGE, {{"type", 2}})));
    EXPECT_TRUE(isSuccess(peer->sendRequest(Cmd::FAMILY_DEVOTE, {{"type", 1}})));
    EXPECT_TRUE(waitUntil([&] { return guild.officeOf(id) == Guild::Member::VICE_LEADER; }));
    EXPECT_TRUE(isSuccess(peer->sendRequest(Cmd::VOTE_CHANGE, {{"type", 2}})));
    EXPECT_TRUE(waitUntil([&] { return guild.leaderId() == id; }));
}

TEST_F(Guilds, SimulatedMembersContributeUpgradeTechnologiesAndVote) {
    // A round has twelve steps of 45 seconds, which is 540 seconds. Five rounds are 2700 seconds,
    // or 60 turns of the loop below.
    constexpr double ROUND_SECONDS = 12 * 45;
    localserver::simulateGuildLife(server());
    const Guild guild = localserver::guilds(server())[3];
    localserver::admitMember(server(), guild, player().id);
    // Adds up the levels of five technologies, so that an upgrade counts no matter which one the
    // members choose.
    const auto techLevels = [&] {
        int levels = 0;
        for (const int tech : {101, 201, 301, 401, 501})
            levels += guild.techLevel(tech);
        return levels;
    };
    const int before = techLevels();
    bool hasVoted = false;
    for (double passed = 0; passed < 5 * ROUND_SECONDS; passed += 45) {
        step(45);
        // Despite its name, this remembers that the player could have voted at some moment. It is
        // checked after each step because a vote may be over again by the end of the loop.
        hasVoted |= localserver::canVote(guild, player().id);
    }
    EXPECT_GT(techLevels(), before);
    EXPECT_TRUE(hasVoted) << "a simulated member must start a vote in which the player can take part";
}

TEST_F(Guilds, ThePlayersVoteDecidesBetweenTwoSimulatedMembers) {
    localserver::simulateGuildLife(server());
    // These guilds have seven, four and three members.
    for (const char* name : {"桃园义士", "西凉铁骑", "荆州水寨"}) {
        // The list needs a variable of its own: std::ranges::find returns an iterator into it, and
        // with a temporary list the result could not be dereferenced.
        const auto allGuilds = localserver::guilds(server());
        const Guild guild = *std::ranges::find(allGuilds, name, &Guild::name);
        localserver::admitMember(server(), guild, player().id);
        const int vice = guild.members()[1]["id"].toInt();
        localserver::beginVote(server(), guild, Guild::Member::REPLACE_LEADER, vice);
        // Gives the simulated members 12 times 45 seconds to cast their votes. With the player
        // these guilds have eight, five and four members, and in each of them the matter must
        // still be open afterwards.
        for (int round = 0; round < 12; ++round)
            step(45);
        // If the vote were already decided, the player's voice would prove nothing, so the test
        // stops here.
        ASSERT_TRUE(localserver::canVote(guild, player().id)) << name;
        localserver::recordVote(server(), guild, player().id, true);
        EXPECT_EQ(guild.leaderId(), vice) << name;
        // The player can belong to one guild at a time and must be free for the next one.
        localserver::removeMember(server(), guild, player().id);
    }
}

TEST_F(Guilds, AVoteCountsOnlyMembersAndEndsWhenItsReasonIsGone) {
    const Guild guild = foundMyGuild(6);
    // Starts a new vote for each case. The candidate has to be vice leader first, and the check
    // with number 5 proves that a vote is really open before the test takes its reason away.
    const auto proposeLeader = [&](int vice) {
        localserver::setViceLeader(server(), guild, vice, true);
        localserver::beginVote(server(), guild, Guild::Member::REPLACE_LEADER, vice);
        EXPECT_TRUE(localserver::canVote(guild, guildlessId(5)));
    };
    // The guild's "vote" entry is an object only while a vote is running.
    const auto isOpen = [&] { return guild.get("vote").isObject(); };
    proposeLeader(guildlessId(0));
    localserver::removeMember(server(), guild, guildlessId(0));
    EXPECT_FALSE(isOpen()) << "the vote must end when the candidate has left the guild";
    proposeLeader(guildlessId(1));
    localserver::setLeader(server(), guild, guildlessId(2), "");
    EXPECT_FALSE(isOpen()) << "the vote must end when the guild has got another leader";
    proposeLeader(guildlessId(1));
    // Moving the clock by 25 hours passes the limit of a day, and the call in the next line makes
    // the server look at the vote again.
    server().switches.clockShiftSeconds += 25 * 3600;
    localserver::endVoteIfDecided(server(), guild);
    EXPECT_FALSE(isOpen()) << "the vote must end after a day";

    proposeLeader(guildlessId(1));
    // Six members are left at this point: the player and the numbers 1 to 5. The candidate's own
    // voice and that of number 3 make two. When number 4 leaves, two of five is still too few, and
    // the player's voice makes three of five.
    localserver::recordVote(server(), guild, guildlessId(3), true);
    localserver::removeMember(server(), guild, guildlessId(4));
    EXPECT_TRUE(isOpen()) << "two votes of five must not decide yet";
    localserver::recordVote(server(), guild, player().id, true);
    EXPECT_EQ(guild.leaderId(), guildlessId(1)) << "three votes of five must decide";
}

TEST_F(Guilds, SimulatedMembersDoNotVoteBetweenRealPlayers) {
    const Guild guild = foundMyGuild(6);
    const auto vice = make<Peer>(*this, "阿青"), third = make<Peer>(*this, "阿蓝");
    for (const auto& peer : {vice, third})
        localserver::admitMember(server(), guild, peer->player().id);
    localserver::setViceLeader(server(), guild, vice->player().id, true);
    EXPECT_TRUE(isSuccess(vice->sendRequest(Cmd::VOTE_CHANGE, {{"type", 2}})));
    // Gives the simulated members time in which they could vote. They must hold back, because the
    // matter lies between the three real players.
    passSeconds(10);
    EXPECT_EQ(myOffice(), Guild::Member::LEADER);
    EXPECT_TRUE(guild.get("vote").isObject())
        << "the vote must stay open until the third real player has voted";
    // With the candidate's own voice this is the second of three real votes, which is enough
    // although six simulated members have said nothing.
    EXPECT_TRUE(isSuccess(third->sendRequest(Cmd::VOTE_TICKET, {{"type", 2}, {"flag", 1}})));
    EXPECT_EQ(guild.leaderId(), vice->player().id);
}

TEST_F(Guilds, MembersAdmittedByTheViceLeaderCannotHelpHimWinAVote) {
    // The guild starts with the player alone, so the people whom the vice leader brings in are the
    // only possible helpers.
    const Guild guild = foundMyGuild(0);
    const auto vice = make<Peer>(*this, "阿青");
    localserver::admitMember(server(), guild, vice->player().id);
    localserver::setViceLeader(server(), guild, vice->player().id, true);
    const std::vector<Ref<Peer>> friends{make<Peer>(*this, "阿蓝"), make<Peer>(*this, "阿紫"),
                                         make<Peer>(*this, "阿红")};
    for (const auto& peer : friends) {
        EXPECT_TRUE(isSuccess(peer->sendRequest(Cmd::APPLY_FAMILY, {{"family_id", guild.id()}})));
        // The vice leader himself accepts the three friends. The guild has five members then, but
        // only he and the player count for a change of leader, so his own voice is one of two.
        EXPECT_TRUE(isSuccess(vice->sendRequest(Cmd::AGREE_APPLY, {{"apply_id", peer->player().id}})));
    }
    EXPECT_FALSE(isSuccess(vice->sendRequest(Cmd::VOTE_CHANGE, {{"type", 2}})))
        << "one vote of two must not replace the leader";
    EXPECT_EQ(myOffice(), Guild::Member::LEADER);
    // The restriction concerns the choice of a leader. When the guild itself is to end, the newly
    // admitted members are asked too.
    localserver::beginVote(server(), guild, Guild::Member::DISBAND, player().id);
    EXPECT_TRUE(localserver::canVote(guild, friends[0]->player().id))
        << "every member must be able to vote on the end of the guild";
}

TEST_F(Guilds, AMemberVotesFromHisOwnRow) {
    const Guild guild = localserver::guilds(server())[0];
    localserver::admitMember(server(), guild, player().id);
    // The members at index 0 and 1 hold the two highest places here, so index 1 serves as the
    // candidate for the leader's office.
    const int vice = guild.members()[1]["id"].toInt();
    localserver::beginVote(server(), guild, Guild::Member::REPLACE_LEADER, vice);
    tapAndWait("军团");
    chooseMember(player().name(), "反对更换");
    expectToast(text("comfirm").c_str(), "投票成功");
    // Votes are stored under the member's id as text, and `false` stands for a voice against the
    // change. The test compares the value itself, because a missing entry must not pass for a
    // refusal.
    EXPECT_EQ(guild.get("vote")["voices"][std::to_string(player().id)], Value(false));
    tap(list("members").cellAt(0));
    EXPECT_FALSE(isReadable("反对更换")) << "a member must only be able to vote once";
}

TEST_F(Guilds, AllApplicantsAreAcceptedOrNone) {
    // Eight members and the leader make nine of ten, so three applicants compete for a single
    // place.
    const Guild guild = foundMyGuild(8);
    for (int number = 8; number < 11; ++number)
        guild.applicants().add(guildlessId(number));
    tapAndWait("军团");
    tapAndWait("申请列表");
    expectToast("全部同意", "只剩1个名额");
    // Accepting all would exceed the limit, so nobody is taken and the three rows stay. The player
    // must then choose one himself, which fills the guild and makes the next acceptance fail.
    EXPECT_EQ(guild.members().size(), 9u);
    EXPECT_EQ(list("players").dataProvider()->size(), 3);
    tapAndWait(buttonIn("players", 1, "accept"));
    EXPECT_EQ(guild.members().size(), 10u);
    expectToast(buttonIn("players", 0, "accept"), "军团人数已满");

    const auto& btnApplicants = *find<Container>("applicants");
    EXPECT_TRUE(hasDot(btnApplicants));
    // Leaves time for the messages to go away before the next tap and before the pop-up is closed.
    step(2);
    tapAndWait("全部拒绝");
    step(2);
    closePopUp();
    EXPECT_FALSE(hasDot(btnApplicants));
}

TEST_F(Guilds, AMemberWithAnUnreadableRecordDoesNotHideTheOthers) {
    constexpr int UNREADABLE = 19000;
    const Guild guild = foundMyGuild(2);
    for (const int applicant : {UNREADABLE, guildlessId(2)})
        guild.applicants().add(applicant);
    tapAndWait("军团");
    tapAndWait("申请列表");
    tapAndWait("全部同意");
    closePopUp();
    // The leader, two members and two new ones make five on the server. The window can show four
    // of them, and the entry it cannot show must not cost the others their rows.
    EXPECT_EQ(guild.members().size(), 5u);
    EXPECT_EQ(list("members").dataProvider()->size(), 4);
}

TEST_F(Guilds, AnOrdinaryMemberCannotDecideForTheGuild) {
    const Guild guild = foundMyGuild();
    const auto peer = make<Peer>(*this, "阿青");
    localserver::admitMember(server(), guild, peer->player().id);
    // Gives the forbidden requests something to act on: an applicant who could be accepted or
    // refused, and guild points that would pay for an upgrade. Without them a request might fail
    // for another reason than the missing right.
    guild.applicants().add(guildlessId(5));
    guild.set("allscore", 50000);
    // A list of requests that need an office, an open vote, an invitation or something else that
    // this member does not have.
    const std::pair<Command, Value> forbiddenRequests[] = {
        {Cmd::AGREE_APPLY, {{"apply_id", guildlessId(5)}, {"is_batch", 0}}},
        {Cmd::REFUSE_APPLY, {{"apply_id", 0}, {"is_batch", 1}}},
        {Cmd::GET_APPLY_LIST, Value::object({})},
        {Cmd::FORCE_OUT_FAMILY, {{"member_id", guildlessId(0)}}},
        {Cmd::FORCE_OUT_FAMILY, {{"member_id", player().id}}},
        {Cmd::CHANGE_LEADER, {{"member_id", peer->player().id}}},
        {Cmd::CHANGE_FAMILY_PLACE, {{"type", 1}, {"user_id", peer->player().id}}},
        {Cmd::INVITE_USER, {{"nickname", "司马长风"}}},
        {Cmd::FAMILY_DEVOTE_TECH, {{"tid", 101}}},
        {Cmd::BUILD_NEWHUI, {{"pos1", 2}, {"pos2", 1}, {"pos3", 1}, {"pos4", 1}}},
        {Cmd::CREATE_CORPS_BADGE, {{"desc", "x"}, {"hnum", 2}}},
        {Cmd::UPDATE_DESC_INNER, {{"desc", "x"}, {"inner_desc", "x"}}},
        {Cmd::VOTE_CHANGE, {{"type", 2}}},
        {Cmd::VOTE_TICKET, {{"type", 2}, {"flag", 1}}},
        {Cmd::ASSENT_INVITE, {{"family_id", 1}}},
        {Cmd::FAMILY_BUY_SHOP, {{"item_id", Item::FEAST}, {"shop_type", 2}, {"ctype", 2}, {"num", 1}}},
    };
    for (const auto& [command, data] : forbiddenRequests)
        EXPECT_FALSE(isSuccess(peer->sendRequest(command, data))) << command.toString();
    // A request could report a failure and still have changed something, so the records are
    // compared too: the leader, three members and the peer are five, with one applicant and all
    // points still there.
    EXPECT_EQ(guild.members().size(), 5u);
    EXPECT_EQ(guild.applicants().size(), 1);
    EXPECT_EQ(guild.get("allscore").toInt(), 50000);
    EXPECT_EQ(myOffice(), Guild::Member::LEADER);
}

TEST_F(Guilds, ARefusalNamesItsTrueReason) {
    const Guild guild = foundMyGuild(0);
    const auto vice = make<Peer>(*this, "阿青"), third = make<Peer>(*this, "阿蓝"),
               stranger = make<Peer>(*this, "阿紫");
    const int viceId = vice->player().id, strangerId = stranger->player().id;
    for (const int member : {viceId, third->player().id})
        localserver::admitMember(server(), guild, member);
    localserver::setViceLeader(server(), guild, viceId, true);
    localserver::beginVote(server(), guild, Guild::Member::DISBAND, player().id);
    // The order matters for the three votes: the first one is accepted, the second one fails
    // because of it, and the third one names a kind of vote that is not running.
    const std::tuple<Ref<Peer>, Command, Value, const char*> requests[] = {
        {vice, Cmd::FORCE_OUT_FAMILY, {{"member_id", strangerId}}, "对方不在军团中"},
        {vice, Cmd::FORCE_OUT_FAMILY, {{"member_id", player().id}}, "只能开除普通团员"},
        {vice, Cmd::CHANGE_LEADER, {{"member_id", viceId}}, "您的职位没有这个权限"},
        {stranger, Cmd::FAMILY_DEVOTE_TECH, {{"tid", 101}}, "您还没有加入军团"},
        {vice, Cmd::VOTE_TICKET, {{"type", 1}, {"flag", 1}}, "投票成功"},
        {vice, Cmd::VOTE_TICKET, {{"type", 1}, {"flag", 1}}, "您已经投过票"},
        {vice, Cmd::VOTE_TICKET, {{"type", 2}, {"flag", 1}}, "这场投票已经结束"},
        {vice, Cmd::INVITE_USER, {{"nickname", localserver::simulatedPlayers()[3].name}}, "对方已经加入"},
    };
    // Compares only the beginning of the message, so that the server may add details. On a failure
    // the output shows what it really said.
    for (const auto& [peer, command, data, reason] : requests)
        EXPECT_TRUE(peer->sendRequest(command, data)["msg"].toText().starts_with(reason))
            << reason << ": " << peer->lastReply["msg"].toText();
}

TEST_F(Guilds, MembersWhoWereAwayForDaysDoNotContribute) {
    localserver::simulateGuildLife(server());
    const Guild guild = localserver::guilds(server())[0];
    const auto peer = make<Peer>(*this, "阿青");
    localserver::admitMember(server(), guild, peer->player().id);
    // Maps the id of a member to his contribution at the moment when he was found absent.
    std::map<int, int> absent;
    // Moves the clock on day by day until somebody has been away for more than two days, and gives
    // up after five days. The assertion below keeps the test from passing without such a member.
    for (int day = 0; absent.empty() && day < 5; ++day) {
        server().switches.clockShiftSeconds += 24 * 60 * 60;
        for (const Value& row : peer->sendRequest(Cmd::OPEN_USER_FAMILY)["familyInfo"])
            if (row["onls"].toInt() > 2)
                absent[row["user_id"].toInt()] = row["contribute"].toInt();
    }
    ASSERT_FALSE(absent.empty());
    // A hundred steps of 45 seconds are 4500 seconds, in which the active members go on
    // contributing. The values of the absent ones must stay as they were noted.
    for (int turn = 0; turn < 100; ++turn)
        step(45);
    for (const auto& [id, contribution] : absent)
        EXPECT_EQ(guild.member(id)["contribute"].toInt(), contribution);
}

TEST_F(Guilds, DonationsTechnologiesAndGoodsMatchTheServer) {
    const Guild guild = foundMyGuild();
    // The time is given in minutes, so this is noon. The test depends on daily limits and must
    // stay away from midnight, where they would begin anew.
    server().switches.setTimeOfDay(12 * 60);
    guild.set("allscore", 30000);
    player().userData().set("gold", 5000);
    tapAndWait("军团");
    tapAndWait("军团建设");
    for (int donation = 0; donation < 3; ++donation) {
        tap("捐献");
        step(0.5);
        if (donation == 0)
            save("guild-donate");
        // The donate button has no name of its own to look for here, so it is taken as the last
        // child of the cell.
        expectToast(
            list("donations").cellAt(donation)->childAt(list("donations").cellAt(donation)->count() - 1),
            "捐献成功");
    }
    // The three donations bring 420 points together. They are added to the guild's 30000 and also
    // credited to the player, who spends some of his share in the shop below.
    EXPECT_EQ(guild.get("allscore").toInt(), 30420);
    EXPECT_EQ(player().own("guild")["devote"].toInt(), 420);
    EXPECT_FALSE(find<Button>("donate")->isEnabled()) << "three donations a day must be the maximum";

    for (int tech = 0; tech < 5; ++tech) {
        tap(list("techs").cellAt(tech));
        tap("upgrade");
        expectToast(text("comfirm").c_str(), "升级成功");
        // The list is loaded again after an upgrade and must not jump back to its first row.
        EXPECT_EQ(list("techs").selectedIndex(), tech);
    }
    for (const int tech : {101, 201, 301, 401, 501})
        EXPECT_EQ(guild.techLevel(tech), 1) << tech;
    // At level 1, technology 401 adds three percent: 1000 becomes 1030.
    EXPECT_EQ(localserver::withGuildBonus(player(), 401, 1000), 1030)
        << "the guild's technologies must raise the player's earnings";
    save("guild-techs");

    // Noted after the donations and upgrades, so that the differences below contain nothing but
    // the daily reward.
    const int silver = player().number("silver"), stamina = player().number("order");
    tapAndWait("每日福利");
    tap("chest");
    // The list of rewards is a shared object, so its visibility is read from the pop-ups and not
    // from the window.
    const auto areRewardsShown = [] { return kit::PopUps::isShown(&sharedInstance<RewardListTip>()); };
    EXPECT_TRUE(waitUntil(areRewardsShown));
    step(0.3);
    save("guild-welfare-claimed");
    EXPECT_TRUE(waitUntil([&] { return !areRewardsShown(); })) << "the list of rewards must close by itself";
    EXPECT_EQ(player().number("silver") - silver, 10000);
    EXPECT_EQ(player().number("order") - stamina, 10);
    EXPECT_FALSE(find<Button>("chest")->isEnabled());

    tapAndWait("军团商店");
    save("guild-shop");
    const int before = player().itemCount(Item::FEAST);
    expectToast(buttonIn("normal", 0, "buy"), "购买成功");
    EXPECT_EQ(player().itemCount(Item::FEAST), before + 1);
    EXPECT_TRUE(isReadable("数量：4"));
    // The purchase costs 20 of the 420 points that the player has earned. The upgrades were paid
    // by the guild and have left his points alone.
    EXPECT_TRUE(isReadable(std::to_string(420 - 20)));
}

TEST_F(Guilds, TheUpgradedTechStaysChosenIfTheOrderChanges) {
    foundMyGuild().set("allscore", 30000);
    tapAndWait("军团");
    tapAndWait("军团建设");
    // From now on the server's list of technologies arrives in reverse order. The choice was made
    // before, by its place in the old order, so it must be restored by `tid` and not by the row
    // number.
    changeReplies(CorpsCmd::FAMILY_GET_TECHS, [](Value& reply) {
        const Value techs = reply["techList"];
        reply.set("techList", std::vector(techs.items().rbegin(), techs.items().rend()));
    });
    tap("upgrade");
    expectToast(text("comfirm").c_str(), "升级成功");
    EXPECT_EQ(list("techs").selectedItem<CorpsTechVO>()->tid, CorpsTechVO::GUILD);
}

TEST_F(Guilds, AFounderWhoseManifestoIsTooLongKeepsTheChosenEmblem) {
    startFounding("桃花岛");
    tap(list("badges").cellAt(3));
    tap("manifesto");
    // The limit is 40 characters and this is one more, so the manifesto is refused.
    type(std::string(41, 'x').c_str());
    tap(findShown("close"));
    EXPECT_TRUE(waitForText("最多输入40个字"));
    waitForServer();
    // Closing the form sends it as well. The emblem must be stored although the text beside it was
    // refused; index 3 again becomes part 4.
    EXPECT_EQ(myGuild().get("huid").toText(), "4,1,1,1");
}

TEST_F(Guilds, TheFounderCanCloseTheEmblemFormAfterARefusal) {
    startFounding("桃花岛");
    // The refusal hits the emblem, which is sent when the form closes. The guild itself was
    // founded earlier, so the window must go on to show it.
    server().switches.nextRefusal = "军旗已经存在";
    tap(findShown("close"));
    EXPECT_TRUE(waitForText("军旗已经存在"));
    waitForServer();
    EXPECT_TRUE(isReadable("桃花岛")) << "the guild must exist even if the server has refused its emblem";
}

TEST_F(Guilds, AnEmblemIsMadeOfThePartsThatTheGuildHas) {
    const Guild guild = foundMyGuild();
    tapAndWait("军团");
    tapAndWait("badge");
    save("guild-badge");
    // Without a change there is nothing to pay for, so a message appears instead of the question.
    expectToast("军旗打造", "没有任何改变");
    tap("badgeSupport");
    tap(list("parts").cellAt(2));
    save("guild-badge-chosen");
    // The first attempt is refused, and the second one follows without choosing the part again. It
    // can succeed only if the window has kept the choice.
    server().switches.nextRefusal = "元宝不足";
    tap("军旗打造");
    confirmQuestion();
    closeMessages();
    tap("军旗打造");
    confirmQuestion();
    // The support is the second of the four numbers, and index 2 in the list is part 3.
    EXPECT_EQ(guild.get("huid").toText(), "1,3,1,1");
    tap("badgeBody");
    tap(list("parts").cellAt(1));
    // The reset returns to the stored emblem, whose body is part 1 and therefore at index 0.
    tap("重置");
    EXPECT_EQ(list("parts").selectedIndex(), 0);
}

TEST_F(Guilds, AnInvitationWorksOnceAndOnlyForTheInvitedPlayer) {
    const Guild guild = foundMyGuild();
    const auto guest = make<Peer>(*this, "阿青"), stranger = make<Peer>(*this, "阿紫");
    tapAndWait("军团");
    tap("邀请加入");
    tap("playerName");
    type("阿青");
    tapAndWait("确定");
    ASSERT_FALSE(guest->pushesOf(CopyCmd::INVITE_ACTION).empty());
    // Keeps the invitation as the guest received it, because the same content is sent back as the
    // answer, first by somebody else and later a second time by the guest.
    const Value invitation = guest->pushesOf(CopyCmd::INVITE_ACTION).back();
    EXPECT_EQ(invitation["family_name"].toText(), guild.name());
    EXPECT_EQ(invitation["roomCode"].toInt(), 0);
    EXPECT_FALSE(isSuccess(stranger->sendRequest(Cmd::ASSENT_INVITE, invitation)));
    EXPECT_TRUE(isSuccess(guest->sendRequest(Cmd::ASSENT_INVITE, invitation)));
    // The guest leaves the guild again, so that his membership cannot be the reason why the second
    // use fails.
    EXPECT_TRUE(isSuccess(guest->sendRequest(Cmd::GET_OUT_FAMILY)));
    EXPECT_FALSE(isSuccess(guest->sendRequest(Cmd::ASSENT_INVITE, invitation)));
}

TEST_F(Guilds, ThePlayerJoinsAGuildByAcceptingItsInvitation) {
    const auto leader = make<Peer>(*this, "阿青");
    const Guild guild = localserver::addGuild(server(), leader->player().id, "桃&花");
    tapAndWait("军团");
    EXPECT_TRUE(isSuccess(leader->sendRequest(Cmd::INVITE_USER, {{"nickname", player().name()}})));
    tap("invitations");
    step(0.5);
    expectToast("同意", "成功加入军团");
    EXPECT_EQ(myGuild().id(), guild.id());
    // The guild window was open all the time and must gain the tabs of a member by itself.
    EXPECT_TRUE(waitUntil([] { return tabCount() == 5; }));
}

TEST_F(Guilds, ADoubleClickAnswersOneApplicant) {
    const Guild guild = foundMyGuild();
    for (int number = 5; number < 8; ++number)
        guild.applicants().add(guildlessId(number));
    tapAndWait("军团");
    tapAndWait("申请列表");
    // The place is fixed on the stage and not tied to a button: once the first row has gone, the
    // next applicant moves under the same point, which is what makes a double click dangerous.
    const Point refusePoint = buttonIn("players", 0, "refuse")->toStage({20, 20});
    tap(refusePoint);
    tapImmediately(refusePoint);
    EXPECT_TRUE(waitForText("已拒绝对方的申请"));
    EXPECT_TRUE(waitUntil([&] { return !isReadable("已拒绝对方的申请"); }));
    // Of three applicants one was refused, although two taps fell on the same place.
    EXPECT_EQ(guild.applicants().size(), 2);
    server().switches.nextRefusal = "服务器繁忙";
    expectToast(buttonIn("players", 0, "refuse"), "服务器繁忙");
    EXPECT_TRUE(waitUntil([&] { return list("players").dataProvider()->size() == 2; }))
        << "the applicant must be listed again if the server has refused the request";

    const Point acceptPoint = buttonIn("players", 0, "accept")->toStage({20, 20});
    // The late reply leaves a gap between the tap, which removes the row at once, and the server's
    // answer. The second tap falls into this gap.
    server().switches.nextFault = localserver::RequestFault::Late;
    tap(acceptPoint);
    EXPECT_TRUE(waitUntil([&] { return list("players").dataProvider()->size() == 1; }));
    tapImmediately(acceptPoint);
    waitForServer();
    EXPECT_EQ(guild.applicants().size(), 1)
        << "the second tap must not accept the next applicant, who has moved up in the list";
    tapAndWait("全部同意");
    // Four members at the start, one accepted singly and one with the button for all make six.
    // Nobody is left, so refusing all must report that there are no applicants.
    EXPECT_EQ(guild.members().size(), 6u);
    expectToast("全部拒绝", "不存在申请用户");
}

TEST_F(Guilds, AfterADismissalTheOpenWindowShowsAllGuildsAgain) {
    const Guild guild = localserver::guilds(server())[1];
    tapAndWait("军团");
    localserver::admitMember(server(), guild, player().id);
    // No tap leads to this change: the window learns of the admission while it stands open, and
    // goes back to one tab in the same way after the dismissal.
    EXPECT_TRUE(waitUntil([] { return tabCount() == 5; }));
    EXPECT_TRUE(waitUntil([&] { return isReadable(text("corps_juntuangonggao")); }));
    localserver::removeMember(server(), guild, player().id);
    EXPECT_TRUE(waitUntil([] { return tabCount() == 1; }));

    // The same must happen while a pop-up is open, and on the page with all guilds.
    for (const char* target : {"badge", "军团排行"}) {
        localserver::admitMember(server(), guild, player().id);
        EXPECT_TRUE(waitUntil([] { return tabCount() == 5; }));
        tapAndWait("军团成员");
        tapAndWait(target);
        localserver::removeMember(server(), guild, player().id);
        step(1);
        // The comparison goes through std::string because `target` is a plain pointer and
        // comparing pointers would not compare the words. The pop-up has to be closed before the
        // window can return to the list of guilds.
        if (target == std::string("badge"))
            closePopUp();
        EXPECT_TRUE(waitUntil([] { return tabCount() == 1; })) << target;
    }
}

TEST_F(Guilds, TheOpenWindowFollowsChangesOfThePlayersOffice) {
    const auto peer = make<Peer>(*this, "阿青");
    const Guild guild = localserver::addGuild(server(), peer->player().id, "忠义堂");
    localserver::admitMember(server(), guild, player().id);
    tapAndWait("军团");
    tapAndWait("军团成员");
    // The applicants' button is offered to those who may decide about them, so its label shows
    // which office the open window assumes.
    const auto mayDecide = [&] { return isReadable("申请列表"); };
    ASSERT_FALSE(mayDecide());
    // Type 1 raises the player to vice leader and type 2 makes him an ordinary member again.
    // Nothing is tapped between the requests, so the window must follow the server's news.
    peer->sendRequest(Cmd::CHANGE_FAMILY_PLACE, {{"user_id", player().id}, {"type", 1}});
    EXPECT_TRUE(waitUntil(mayDecide));
    peer->sendRequest(Cmd::CHANGE_FAMILY_PLACE, {{"user_id", player().id}, {"type", 2}});
    EXPECT_TRUE(waitUntil([&] { return !mayDecide(); }));
    peer->sendRequest(Cmd::CHANGE_LEADER, {{"member_id", player().id}});
    EXPECT_TRUE(waitUntil(mayDecide));
}

TEST_F(Guilds, ARefusedRequestKeepsTheResultsOfTheSearch) {
    tapAndWait("军团");
    tap(text("corps_search").c_str());
    tap("playerName");
    type(localserver::guilds(server())[2].name().c_str());
    tapAndWait("确定");
    ASSERT_EQ(list("guilds").dataProvider()->size(), 1);
    tap(list("guilds").cellAt(0));
    server().switches.nextRefusal = "该军团已满员";
    expectToast("申请加入", "该军团已满员");
    EXPECT_EQ(list("guilds").dataProvider()->size(), 1);
    // Neither request belongs to the search, so their failure must leave its single result alone.
    // They are sent through the model by name, and the fault is set again for each because it
    // applies to one request.
    for (const char* service : {"assent_invite", "create_corps_badge"}) {
        server().switches.nextFault = localserver::RequestFault::Refused;
        ModuleManager::model<corps::CorpsModel>()->request(service);
        step(1);
        EXPECT_EQ(list("guilds").dataProvider()->size(), 1) << service;
    }
    // Wait until the last message has closed.
    step(3);
    tap(text("corps_search").c_str());
    tap("playerName");
    type("昆仑");
    tapAndWait("确定");
    // A search without a match shows an error and keeps the earlier result instead of an empty
    // list.
    EXPECT_TRUE(isReadable(text("corps_searchError")));
    EXPECT_EQ(list("guilds").dataProvider()->size(), 1);
}

TEST_F(Guilds, AfterALostReplyThePageMatchesTheServer) {
    foundMyGuild();
    tapAndWait("军团");
    tapAndWait("军团建设");
    tap("捐献");
    // The server carries out the donation but its reply does not arrive.
    server().switches.nextFault = localserver::RequestFault::Lost;
    tap("普通捐献");
    // Lets enough time pass for the client to give up waiting. It then has to ask for the present
    // state, where the donation has brought 20 points.
    step(20);
    waitForServer();
    // Wait until the message has disappeared.
    step(3);
    closePopUp();
    EXPECT_TRUE(waitForText("军团贡献：20"));
}

TEST_F(Guilds, TheGuildChatReachesOnlyItsMembers) {
    const Guild guild = foundMyGuild();
    const auto member = make<Peer>(*this, "阿青"), stranger = make<Peer>(*this, "阿紫");
    localserver::admitMember(server(), guild, member->player().id);
    ModuleManager::tell("chat", "talking", {{"msg", "今晚集合"}, {"channelID", ChatChannel::FAMILY}});
    EXPECT_TRUE(waitUntil([&] { return !member->pushesOf(ChatCmd::PUSH_TALKING).empty(); }));
    // Checked after the member has received the message, so the server has already delivered it
    // and an empty list means more than a delay.
    EXPECT_TRUE(stranger->pushesOf(ChatCmd::PUSH_TALKING).empty());
}

TEST(GuildFile, GuildsSurviveARestartOfTheServer) {
    // The process id in the name keeps test runs that happen at the same time from using one file.
    const std::string file = testing::TempDir() + "guilds" + std::to_string(getpid()) + ".db";
    const localserver::Server::Options options{.file = file};
    // The first round founds the guild and the second one only reads it. The second server has
    // nothing but the file to know it from.
    for (const bool isFirst : {true, false}) {
        const auto server = make<localserver::Server>(options);
        if (isFirst)
            localserver::addGuild(*server, guildlessId(0), "燕子坞");
        EXPECT_EQ(guildOf(*server, guildlessId(0)).name(), "燕子坞");
        // The first server must be finished with the file before the next one opens it.
        server->dispose();
    }
    std::remove(file.c_str());
}

TEST_F(Guilds, ThePlayerCanViewTheGeneralOfAMember) {
    foundMyGuild();
    tapAndWait("军团");
    chooseMember(localserver::simulatedPlayerById(guildlessId(0))->name, "查看");
    waitForServer();
    save("guild-general");
    // The general is shown in a pop-up above the guild window. Closing it must uncover the window
    // again, not close that as well.
    EXPECT_TRUE(kit::PopUps::isCovered(ModuleManager::showingWindow()));
    closePopUp();
    EXPECT_FALSE(kit::PopUps::isCovered(ModuleManager::showingWindow()));
}
