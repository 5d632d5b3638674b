#include "engine/display/FindShown.h"
#include "game/controls/Create.h"
#include "game/controls/Single.h"
#include "game/controls/items/RewardListTip.h"
#include "game/manager/DataManager.h"
#include "game/modules/corps/CorpsModel.h"
#include "game/modules/corps/CorpsView.h"
#include "game/modules/corps/items/CorpsBadgeItem.h"
#include "game/modules/social/Company.h"
#include "game/net/cmd/ChatCmd.h"
#include "game/net/cmd/CopyCmd.h"
#include "game/net/cmd/CorpsCmd.h"
#include "game/records/chat/ChatContentData.h"
#include "game/records/common/UserData.h"
#include "localserver/guilds/Comrades.h"
#include "localserver/guilds/Votes.h"
#include "localserver/people/Others.h"

using namespace game;
using localserver::Guild;
using localserver::guildOf;
using Cmd = CorpsCmd;

namespace {

constexpr int GUILD = Cmd::CORPS_DEST;

/// Returns the id of a simulated player without a guild. The first has the number 0. Number 4 refuses every
/// invitation.
int loner(int number) {
    return localserver::others()[static_cast<std::size_t>(47 + number)].id;
}

struct Guilds : Company {
    /// Does not wait until all pop-ups have closed, because some pop-ups of the guild stay open.
    void settle() override { Playing::settle(); }
    Value ask(Peer& peer, int cmd, localserver::Fields fields = {}) { return peer.ask(GUILD, cmd, fields); }
    static bool isDone(const Value& reply) {
        return (reply.has("actionResult") ? reply["actionResult"] : reply)["result"].toInt() == 1;
    }
    List& list(const char* name) { return *find<List>(name); }
    Button* in(const char* name, int row, const char* part) {
        return dynamic_cast<Button*>(list(name).cellAt(row)->find(part));
    }
    static int tabs() { return ModuleManager::view<corps::CorpsView>()->tabBar()->count(); }
    Guild own() { return guildOf(server(), player().id); }
    int ownPlace() { return own().place(player().id); }

    /// Founds a guild with the player as its leader and some simulated players as members.
    Guild lead(int members = 3) {
        const Guild guild = localserver::foundGuild(server(), player().id, "忠义堂");
        for (int number = 0; number < members; ++number)
            localserver::join(server(), guild, loner(number));
        return guild;
    }
    /// Founds a guild, but stops at the form for its badge.
    void found(const char* name) {
        press("军团");
        tap("创建军团");
        tap("guildName");
        type(name);
        press("确定");
    }
    /// Taps the confirm button of the open question.
    void agree() { press(text("comfirm").c_str()); }
    void closePopUp() { press(findShown("close")); }
    void chooseMember(const std::string& name, const char* action) {
        const auto& rows = list("members").dataProvider()->items();
        const auto row =
            std::ranges::find(rows, name, [](const Value& one) { return one["nickname"].toText(); });
        tap(list("members").cellAt(static_cast<int>(row - rows.begin())));
        tap(action);
    }
};

}  // namespace

TEST_F(Guilds, OneFoundsAGuildAnotherRisesInItLeadsAndLeaves) {
    const auto peer = make<Peer>(*this, "阿青");
    press("军团");
    EXPECT_TRUE(isReadable("1 / 2"));
    EXPECT_EQ(tabs(), 1);
    save("guild-ranks");
    tap("创建军团");
    step(0.5);
    save("guild-found");
    tap("guildName");
    type("忠义堂");
    press("确定");
    ASSERT_TRUE(own());
    tap(list("badges").cellAt(3));
    tap("manifesto");
    type("闲时煮酒");
    save("guild-describe");
    expectToast("确定", "创建军团成功");
    EXPECT_EQ(own().get("huid").toText(), "4,1,1,1");
    EXPECT_EQ(DataManager::userData->family_id, own().id());
    EXPECT_TRUE(isReadable("忠义堂"));

    EXPECT_TRUE(isDone(ask(*peer, Cmd::APPLY_FAMILY, {{"family_id", own().id()}})));
    press("军团排行");
    press("军团成员");
    press("申请列表");
    press(in("players", 0, "accept"));
    EXPECT_TRUE(isReadable("2/10"));
    closePopUp();
    chooseMember("阿青", "升为副团长");
    agree();
    EXPECT_EQ(own().place(peer->player().id), Guild::Member::VICE_LEADER);

    EXPECT_FALSE(isDone(ask(*peer, Cmd::VOTE_CHANGE, {{"type", 2}}))) << "one against one";
    EXPECT_EQ(ownPlace(), Guild::Member::LEADER);
    localserver::setLeader(server(), own(), peer->player().id, "");
    EXPECT_TRUE(isDone(ask(*peer, Cmd::CHANGE_LEADER, {{"member_id", player().id}})));
    EXPECT_TRUE(isDone(ask(*peer, Cmd::GET_OUT_FAMILY)));
    EXPECT_EQ(peer->player().number("family_id"), 0);
    EXPECT_EQ(own().members().size(), 1u);

    press("军团排行");
    press("军团成员");
    chooseMember(player().name(), "解散军团");
    agree();
    EXPECT_FALSE(own());
    EXPECT_EQ(DataManager::userData->family_id, 0);
    EXPECT_EQ(tabs(), 1);
}

TEST_F(Guilds, TheWindowLandsOnTheOwnGuildAndAsksOnceForEachPage) {
    lead();
    press("军团");
    EXPECT_EQ(requests(GUILD, Cmd::OPEN_CORPS_RANK), 1);
    EXPECT_EQ(requests(GUILD, Cmd::OPEN_USER_FAMILY), 1);
    EXPECT_TRUE(isReadable(text("corps_juntuangonggao")));
    press("军团排行");
    EXPECT_EQ(requests(GUILD, Cmd::OPEN_CORPS_RANK), 2);
    EXPECT_FALSE(isReadable(text("corps_juntuangonggao"))) << "he stays where he went";
    closeWindow();

    ModuleManager::openByName("corps", false);
    ModuleManager::tell("corps", "GoToBuy");
    settle();
    EXPECT_TRUE(isReadable(text("corps_newShopNor"))) << "sent to the shop";
}

TEST_F(Guilds, ANewDayWaitsForWhoIsAtAPopUp) {
    lead();
    press("军团");
    press("军团建设");
    tap("捐献");
    step(0.5);
    const int asked = requests(GUILD, Cmd::FAMILY_GET_TECHS);
    gameEvents().dispatch("DayBegan");
    step(0.5);
    EXPECT_EQ(requests(GUILD, Cmd::FAMILY_GET_TECHS), asked);
    closePopUp();
    settle();
    EXPECT_EQ(requests(GUILD, Cmd::FAMILY_GET_TECHS), asked + 1);
}

TEST_F(Guilds, TheSimulatedPeopleAcceptJoinAndVote) {
    press("军团");
    tap(list("guilds").cellAt(0));
    expectToast("申请加入", "申请已发送");
    EXPECT_TRUE(isReadable("已申请"));
    expectToast("取消申请", "申请已取消");
    expectToast("申请加入", "申请已发送");
    EXPECT_TRUE(until([&] { return bool(own()); }));
    EXPECT_EQ(own().name(), localserver::guilds(server())[0].name());
    EXPECT_TRUE(until([] { return DataManager::userData->family_id > 0; }));
    closeWindow();
    press("军团");
    save("guild-joined");
    chooseMember(player().name(), "退出军团");
    agree();
    EXPECT_FALSE(own());

    const Guild guild = lead();
    closeWindow();
    press("军团");
    tap("邀请加入");
    tap("playerName");
    type(localserver::otherById(loner(6))->name.c_str());
    press("确定");
    EXPECT_TRUE(until([&] { return !guild.member(loner(6)).isNone(); }));
    chooseMember(player().name(), "解散军团");
    tap(text("comfirm").c_str());
    EXPECT_TRUE(reads("投票已经发起")) << "what belongs to all ends by their vote";
    EXPECT_TRUE(until([&] { return !own(); }));
}

TEST_F(Guilds, WhoGivesToASimulatedGuildRisesInItAndMayLeadIt) {
    const Guild guild = localserver::guilds(server()).back();
    const auto peer = make<Peer>(*this, "阿青");
    const int id = peer->player().id;
    peer->player().set("gold", 500);
    localserver::join(server(), guild, id);
    EXPECT_FALSE(isDone(ask(*peer, Cmd::VOTE_CHANGE, {{"type", 2}})));
    EXPECT_TRUE(isDone(ask(*peer, Cmd::FAMILY_DEVOTE, {{"type", 1}})));
    EXPECT_TRUE(until([&] { return guild.place(id) == Guild::Member::VICE_LEADER; }));
    EXPECT_TRUE(isDone(ask(*peer, Cmd::VOTE_CHANGE, {{"type", 2}})));
    EXPECT_TRUE(until([&] { return guild.leader() == id; }));
}

TEST_F(Guilds, SimulatedPeopleGiveRaiseTechsAndVote) {
    constexpr double ROUND = 12 * 45;
    localserver::liveInGuilds(server());
    const Guild guild = localserver::guilds(server())[3];
    localserver::join(server(), guild, player().id);
    const auto arts = [&] {
        int levels = 0;
        for (const int art : {101, 201, 301, 401, 501})
            levels += guild.level(art);
        return levels;
    };
    const int before = arts();
    bool hasVoted = false;
    for (double passed = 0; passed < 5 * ROUND; passed += 45) {
        step(45);
        hasVoted |= localserver::mayVote(guild, player().id);
    }
    EXPECT_GT(arts(), before);
    EXPECT_TRUE(hasVoted) << "one of them wants to lead, and he is asked";
}

TEST_F(Guilds, BetweenTwoOfTheSimulatedThePlayerDecides) {
    localserver::liveInGuilds(server());
    // These guilds have seven, four and three members.
    for (const char* name : {"桃园义士", "西凉铁骑", "荆州水寨"}) {
        const auto all = localserver::guilds(server());
        const Guild guild = *std::ranges::find(all, name, &Guild::name);
        localserver::join(server(), guild, player().id);
        const int vice = guild.members()[1]["id"].toInt();
        ASSERT_EQ(localserver::callVote(server(), guild, Guild::Member::REPLACE_LEADER, vice), "");
        for (int turn = 0; turn < 12; ++turn)
            step(45);
        ASSERT_TRUE(localserver::mayVote(guild, player().id)) << name;
        localserver::giveVoice(server(), guild, player().id, true);
        EXPECT_EQ(guild.leader(), vice) << name;
        localserver::leave(server(), guild, player().id);
    }
}

TEST_F(Guilds, AVoteCountsWhoIsThereAndEndsWithItsReason) {
    const Guild guild = lead(6);
    const auto propose = [&](int vice) {
        localserver::setViceLeader(server(), guild, vice, true);
        EXPECT_EQ(localserver::callVote(server(), guild, Guild::Member::REPLACE_LEADER, vice), "");
        EXPECT_TRUE(localserver::mayVote(guild, loner(5)));
    };
    const auto isOpen = [&] { return guild.get("vote").isObject(); };
    propose(loner(0));
    localserver::leave(server(), guild, loner(0));
    EXPECT_FALSE(isOpen()) << "whoever proposed himself has gone";
    propose(loner(1));
    localserver::setLeader(server(), guild, loner(2), "");
    EXPECT_FALSE(isOpen()) << "it was about another leader";
    propose(loner(1));
    server().switches.clockShift += 25 * 3600;
    localserver::countVotes(server(), guild);
    EXPECT_FALSE(isOpen()) << "a day has passed";

    propose(loner(1));
    localserver::giveVoice(server(), guild, loner(3), true);
    localserver::leave(server(), guild, loner(4));
    EXPECT_TRUE(isOpen()) << "two of five";
    localserver::giveVoice(server(), guild, player().id, true);
    EXPECT_EQ(guild.leader(), loner(1)) << "three of five";
}

TEST_F(Guilds, TheSimulatedTakeNoSideBetweenRealPlayers) {
    const Guild guild = lead(6);
    const auto vice = make<Peer>(*this, "阿青"), third = make<Peer>(*this, "阿蓝");
    for (const auto& peer : {vice, third})
        localserver::join(server(), guild, peer->player().id);
    localserver::setViceLeader(server(), guild, vice->player().id, true);
    EXPECT_TRUE(isDone(ask(*vice, Cmd::VOTE_CHANGE, {{"type", 2}})));
    pass(10);
    EXPECT_EQ(ownPlace(), Guild::Member::LEADER);
    EXPECT_TRUE(guild.get("vote").isObject()) << "the third player decides";
    EXPECT_TRUE(isDone(ask(*third, Cmd::VOTE_TICKET, {{"type", 2}, {"flag", 1}})));
    EXPECT_EQ(guild.leader(), vice->player().id);
}

TEST_F(Guilds, AViceLeaderWinsNoVoteByPeopleOfHisOwn) {
    const Guild guild = lead(0);
    const auto vice = make<Peer>(*this, "阿青");
    localserver::join(server(), guild, vice->player().id);
    localserver::setViceLeader(server(), guild, vice->player().id, true);
    const std::vector<Ref<Peer>> own{make<Peer>(*this, "阿蓝"), make<Peer>(*this, "阿紫"),
                                     make<Peer>(*this, "阿红")};
    for (const auto& peer : own) {
        EXPECT_TRUE(isDone(ask(*peer, Cmd::APPLY_FAMILY, {{"family_id", guild.id()}})));
        EXPECT_TRUE(isDone(ask(*vice, Cmd::AGREE_APPLY, {{"apply_id", peer->player().id}})));
    }
    EXPECT_FALSE(isDone(ask(*vice, Cmd::VOTE_CHANGE, {{"type", 2}}))) << "one against one";
    EXPECT_EQ(ownPlace(), Guild::Member::LEADER);
    ASSERT_EQ(localserver::callVote(server(), guild, Guild::Member::DISBAND, player().id), "");
    EXPECT_TRUE(localserver::mayVote(guild, own[0]->player().id)) << "on the guild's end all have a voice";
}

TEST_F(Guilds, AMemberVotesFromHisOwnRow) {
    const Guild guild = localserver::guilds(server())[0];
    localserver::join(server(), guild, player().id);
    const int vice = guild.members()[1]["id"].toInt();
    ASSERT_EQ(localserver::callVote(server(), guild, Guild::Member::REPLACE_LEADER, vice), "");
    press("军团");
    chooseMember(player().name(), "反对更换");
    expectToast(text("comfirm").c_str(), "投票成功");
    EXPECT_EQ(guild.get("vote")["voices"][std::to_string(player().id)], Value(false));
    tap(list("members").cellAt(0));
    EXPECT_FALSE(isReadable("反对更换")) << "one voice each";
}

TEST_F(Guilds, AllApplicantsFindAPlaceOrNoneIsTaken) {
    const Guild guild = lead(8);
    for (int number = 8; number < 11; ++number)
        guild.applicants().add(loner(number));
    press("军团");
    press("申请列表");
    expectToast("全部同意", "只剩1个名额");
    EXPECT_EQ(guild.members().size(), 9u);
    EXPECT_EQ(list("players").dataProvider()->size(), 3);
    press(in("players", 1, "accept"));
    EXPECT_EQ(guild.members().size(), 10u);
    expectToast(in("players", 0, "accept"), "军团人数已满");
}

TEST_F(Guilds, AMemberWhoseRecordCantBeReadHidesNobodyElse) {
    constexpr int UNREADABLE = 19000;
    const Guild guild = lead(2);
    for (const int applicant : {UNREADABLE, loner(2)})
        guild.applicants().add(applicant);
    press("军团");
    press("申请列表");
    press("全部同意");
    closePopUp();
    EXPECT_EQ(guild.members().size(), 5u);
    EXPECT_EQ(list("members").dataProvider()->size(), 4);
}

TEST_F(Guilds, OnlyWhoHoldsThePostDecides) {
    const Guild guild = lead();
    const auto peer = make<Peer>(*this, "阿青");
    localserver::join(server(), guild, peer->player().id);
    guild.applicants().add(loner(5));
    guild.set("allscore", 50000);
    const std::pair<int, Value> wishes[] = {
        {Cmd::AGREE_APPLY, Value::object({{"apply_id", loner(5)}, {"is_batch", 0}})},
        {Cmd::REFUSE_APPLY, Value::object({{"apply_id", 0}, {"is_batch", 1}})},
        {Cmd::GET_APPLY_LIST, Value::object({})},
        {Cmd::FORCE_OUT_FAMILY, Value::object({{"member_id", loner(0)}})},
        {Cmd::FORCE_OUT_FAMILY, Value::object({{"member_id", player().id}})},
        {Cmd::CHANGE_LEADER, Value::object({{"member_id", peer->player().id}})},
        {Cmd::CHANGE_FAMILY_PLACE, Value::object({{"type", 1}, {"user_id", peer->player().id}})},
        {Cmd::INVITE_USER, Value::object({{"nickname", "司马长风"}})},
        {Cmd::FAMILY_DEVOTE_TECH, Value::object({{"tid", 101}})},
        {Cmd::BUILD_NEWHUI, Value::object({{"pos1", 2}, {"pos2", 1}, {"pos3", 1}, {"pos4", 1}})},
        {Cmd::CREATE_CORPS_BADGE, Value::object({{"desc", "x"}, {"hnum", 2}})},
        {Cmd::VOTE_CHANGE, Value::object({{"type", 2}})},
        {Cmd::VOTE_TICKET, Value::object({{"type", 2}, {"flag", 1}})},
        {Cmd::ASSENT_INVITE, Value::object({{"family_id", 1}})},
        {Cmd::FAMILY_BUY_SHOP,
         Value::object({{"item_id", 1111072}, {"shop_type", 2}, {"ctype", 2}, {"num", 1}})},
    };
    for (const auto& [cmd, wish] : wishes)
        EXPECT_FALSE(isDone(peer->ask(GUILD, cmd, wish))) << cmd;
    EXPECT_EQ(guild.members().size(), 5u);
    EXPECT_EQ(guild.applicants().size(), 1);
    EXPECT_EQ(guild.get("allscore").toInt(), 50000);
    EXPECT_EQ(ownPlace(), Guild::Member::LEADER);
}

TEST_F(Guilds, EveryDonationTechAndArticleCountsOnBothSides) {
    const Guild guild = lead();
    server().switches.setTimeOfDay(12 * 60);
    guild.set("allscore", 30000);
    player().user().set("gold", 5000);
    press("军团");
    press("军团建设");
    for (int way = 0; way < 3; ++way) {
        tap("捐献");
        step(0.5);
        if (way == 0)
            save("guild-donate");
        expectToast(list("donations").cellAt(way)->childAt(list("donations").cellAt(way)->count() - 1),
                    "捐献成功");
    }
    EXPECT_EQ(guild.get("allscore").toInt(), 30420);
    EXPECT_EQ(player().own("guild")["devote"].toInt(), 420);
    EXPECT_FALSE(find<Button>("donate")->isEnabled()) << "three a day";

    for (int tech = 0; tech < 5; ++tech) {
        tap(list("techs").cellAt(tech));
        tap("upgrade");
        expectToast(text("comfirm").c_str(), "升级成功");
        EXPECT_EQ(list("techs").selectedIndex(), tech);
    }
    for (const int tech : {101, 201, 301, 401, 501})
        EXPECT_EQ(guild.level(tech), 1) << tech;
    EXPECT_EQ(localserver::withGuildTech(player(), 401, 1000), 1030) << "its techs raise what he earns";
    save("guild-techs");

    const int silver = player().number("silver"), stamina = player().number("order");
    press("每日福利");
    tap("chest");
    const auto isStripShown = [] { return kit::PopUps::isShown(&single<RewardListTip>()); };
    EXPECT_TRUE(until(isStripShown));
    step(0.3);
    save("guild-welfare-claimed");
    EXPECT_TRUE(until([&] { return !isStripShown(); })) << "it goes by itself";
    EXPECT_EQ(player().number("silver") - silver, 10000);
    EXPECT_EQ(player().number("order") - stamina, 10);
    EXPECT_FALSE(find<Button>("chest")->isEnabled());

    press("军团商店");
    save("guild-shop");
    const int before = player().items(1111072);
    expectToast(in("normal", 0, "buy"), "购买成功");
    EXPECT_EQ(player().items(1111072), before + 1);
    EXPECT_TRUE(isReadable("数量：4"));
    EXPECT_TRUE(isReadable(std::to_string(420 - 20)));
}

TEST_F(Guilds, AFounderWhoWritesTooMuchKeepsTheBadgeThatHeChose) {
    found("桃花岛");
    tap(list("badges").cellAt(3));
    tap("manifesto");
    type(std::string(41, 'x').c_str());
    tap(findShown("close"));
    EXPECT_TRUE(reads("最多输入40个字"));
    settle();
    EXPECT_EQ(own().get("huid").toText(), "4,1,1,1");
}

TEST_F(Guilds, TheFoundingFormCanAlwaysBeLeft) {
    found("桃花岛");
    server().switches.refuseNext = "军旗已经存在";
    tap(findShown("close"));
    EXPECT_TRUE(reads("军旗已经存在"));
    settle();
    EXPECT_TRUE(isReadable("桃花岛")) << "the guild stands, whatever became of its badge";
}

TEST_F(Guilds, ABadgeIsForgedOfWhatTheGuildHas) {
    const Guild guild = lead();
    press("军团");
    press("badge");
    save("guild-badge");
    expectToast("军旗打造", "没有任何改变");
    tap("badgeSupport");
    tap(list("parts").cellAt(2));
    save("guild-badge-chosen");
    tap("军旗打造");
    agree();
    EXPECT_EQ(guild.get("huid").toText(), "1,3,1,1");
    tap("badgeBody");
    tap(list("parts").cellAt(1));
    tap("重置");
    EXPECT_EQ(list("parts").selectedIndex(), 0);
}

TEST_F(Guilds, AnInvitationIsGoodOnceAndOnlyForWhoWasInvited) {
    const Guild guild = lead();
    const auto guest = make<Peer>(*this, "阿青"), stranger = make<Peer>(*this, "阿紫");
    press("军团");
    tap("邀请加入");
    tap("playerName");
    type("阿青");
    press("确定");
    ASSERT_FALSE(guest->heard(CopyCmd::COMMONDEST, CopyCmd::INVITE_ACTION).empty());
    const Value invitation = guest->heard(CopyCmd::COMMONDEST, CopyCmd::INVITE_ACTION).back();
    EXPECT_EQ(invitation["family_name"].toText(), guild.name());
    EXPECT_EQ(invitation["roomCode"].toInt(), 0);
    EXPECT_FALSE(isDone(stranger->ask(GUILD, Cmd::ASSENT_INVITE, invitation)));
    EXPECT_TRUE(isDone(guest->ask(GUILD, Cmd::ASSENT_INVITE, invitation)));
    EXPECT_TRUE(isDone(ask(*guest, Cmd::GET_OUT_FAMILY)));
    EXPECT_FALSE(isDone(guest->ask(GUILD, Cmd::ASSENT_INVITE, invitation)));
}

TEST_F(Guilds, AnInvitationLeadsIntoTheGuild) {
    const auto leader = make<Peer>(*this, "阿青");
    const Guild guild = localserver::foundGuild(server(), leader->player().id, "桃&花");
    press("军团");
    EXPECT_TRUE(isDone(ask(*leader, Cmd::INVITE_USER, {{"nickname", player().name()}})));
    tap("invitations");
    step(0.5);
    expectToast("同意", "成功加入军团");
    EXPECT_EQ(own().id(), guild.id());
    EXPECT_TRUE(until([] { return tabs() == 5; }));
}

TEST_F(Guilds, ADoubleClickAnswersOneApplicant) {
    const Guild guild = lead();
    for (int number = 5; number < 8; ++number)
        guild.applicants().add(loner(number));
    press("军团");
    press("申请列表");
    const Point refuse = in("players", 0, "refuse")->toStage({20, 20});
    tap(refuse);
    tapAtOnce(refuse);
    EXPECT_TRUE(reads("已拒绝对方的申请"));
    EXPECT_TRUE(until([&] { return !isReadable("已拒绝对方的申请"); }));
    EXPECT_EQ(guild.applicants().size(), 2);
    server().switches.refuseNext = "服务器繁忙";
    expectToast(in("players", 0, "refuse"), "服务器繁忙");
    EXPECT_TRUE(until([&] { return list("players").dataProvider()->size() == 2; })) << "he is listed again";

    const Point agree = in("players", 0, "accept")->toStage({20, 20});
    server().switches.next = localserver::Mishap::Late;
    tap(agree);
    EXPECT_TRUE(until([&] { return list("players").dataProvider()->size() == 1; }));
    tapAtOnce(agree);
    settle();
    EXPECT_EQ(guild.applicants().size(), 1) << "the next one came under the finger with the answer";
    press("全部同意");
    EXPECT_EQ(guild.members().size(), 6u);
    expectToast("全部拒绝", "不存在申请用户");
}

TEST_F(Guilds, WhoIsDismissedWhileHeLooksIsBackAmongAllGuilds) {
    const Guild guild = localserver::guilds(server())[1];
    press("军团");
    localserver::join(server(), guild, player().id);
    EXPECT_TRUE(until([] { return tabs() == 5; }));
    EXPECT_TRUE(until([&] { return isReadable(text("corps_juntuangonggao")); }));
    localserver::leave(server(), guild, player().id);
    EXPECT_TRUE(until([] { return tabs() == 1; }));

    // The same must happen while a pop-up is open, and on the page with all guilds.
    for (const char* place : {"badge", "军团排行"}) {
        localserver::join(server(), guild, player().id);
        EXPECT_TRUE(until([] { return tabs() == 5; }));
        press("军团成员");
        press(place);
        localserver::leave(server(), guild, player().id);
        step(1);
        if (place == std::string("badge"))
            closePopUp();
        EXPECT_TRUE(until([] { return tabs() == 1; })) << place;
    }
}

TEST_F(Guilds, WhoRisesOrFallsWhileHeLooksSeesWhatHeMayDo) {
    const auto peer = make<Peer>(*this, "阿青");
    const Guild guild = localserver::foundGuild(server(), peer->player().id, "忠义堂");
    localserver::join(server(), guild, player().id);
    press("军团");
    press("军团成员");
    const auto mayDecide = [&] { return isReadable("申请列表"); };
    ASSERT_FALSE(mayDecide());
    ask(*peer, Cmd::CHANGE_FAMILY_PLACE, {{"user_id", player().id}, {"type", 1}});
    EXPECT_TRUE(until(mayDecide));
    ask(*peer, Cmd::CHANGE_FAMILY_PLACE, {{"user_id", player().id}, {"type", 2}});
    EXPECT_TRUE(until([&] { return !mayDecide(); }));
    ask(*peer, Cmd::CHANGE_LEADER, {{"member_id", player().id}});
    EXPECT_TRUE(until(mayDecide));
}

TEST_F(Guilds, ARefusedWishLeavesTheSearchAsItIs) {
    press("军团");
    tap(text("corps_search").c_str());
    tap("playerName");
    type(localserver::guilds(server())[2].name().c_str());
    press("确定");
    ASSERT_EQ(list("guilds").dataProvider()->size(), 1);
    tap(list("guilds").cellAt(0));
    server().switches.refuseNext = "该军团已满员";
    expectToast("申请加入", "该军团已满员");
    EXPECT_EQ(list("guilds").dataProvider()->size(), 1);
    for (const char* wish : {"assent_invite", "create_corps_badge"}) {
        server().switches.next = localserver::Mishap::Refused;
        ModuleManager::model<corps::CorpsModel>()->request(wish);
        step(1);
        EXPECT_EQ(list("guilds").dataProvider()->size(), 1) << wish;
    }
}

TEST_F(Guilds, ALostReplyIsToldAndThePageShowsWhatIsSo) {
    lead();
    press("军团");
    press("军团建设");
    tap("捐献");
    server().switches.next = localserver::Mishap::Lost;
    tap("普通捐献");
    step(20);
    settle();
    // Wait until the message has disappeared.
    step(3);
    closePopUp();
    EXPECT_TRUE(reads("军团贡献：20"));
}

TEST_F(Guilds, ItsTalkReachesItsMembersAndOnlyThem) {
    const Guild guild = lead();
    const auto member = make<Peer>(*this, "阿青"), stranger = make<Peer>(*this, "阿紫");
    localserver::join(server(), guild, member->player().id);
    ModuleManager::tell("chat", "talking",
                        Value::object({{"msg", "今晚集合"}, {"channelID", ChatChannel::FAMILY}}));
    EXPECT_TRUE(until([&] { return !member->heard(ChatCmd::PUSH_DEST, ChatCmd::TALKING).empty(); }));
    EXPECT_TRUE(stranger->heard(ChatCmd::PUSH_DEST, ChatCmd::TALKING).empty());
}

TEST(GuildFile, GuildsLastOverARestartOfTheServer) {
    const std::string file = testing::TempDir() + "guilds" + std::to_string(getpid()) + ".db";
    const localserver::Server::Options options{.file = file};
    for (const bool isFirst : {true, false}) {
        const auto server = make<localserver::Server>(options);
        if (isFirst)
            localserver::foundGuild(*server, loner(0), "燕子坞");
        EXPECT_EQ(guildOf(*server, loner(0)).name(), "燕子坞");
        server->dispose();
    }
    std::remove(file.c_str());
}

TEST_F(Guilds, AMembersGeneralCanBeLookedAt) {
    lead();
    press("军团");
    chooseMember(localserver::otherById(loner(0))->name, "查看");
    settle();
    save("guild-general");
    EXPECT_TRUE(kit::PopUps::isCovered(ModuleManager::showingWindow()));
    closePopUp();
    EXPECT_FALSE(kit::PopUps::isCovered(ModuleManager::showingWindow()));
}
