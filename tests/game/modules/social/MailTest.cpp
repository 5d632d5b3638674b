/*
 * Plays the mail window against the local server and checks both sides: what the window shows and
 * what the player's mailbox holds. Letters are put into the mailbox with send(), or come from a
 * second connected player, and the test then taps through the window. Many checks name a row, and
 * the newest letter stands first, so the order of the sending calls decides which row is which.
 * Faults are switched on at the server before the requests they are meant for.
 */
#include "game/manager/DataManager.h"
#include "game/modules/social/SocialTest.h"
#include "game/net/cmd/MailCmd.h"
#include "game/records/common/UserData.h"

using namespace game;
using localserver::AttachmentKind;
using localserver::Mailbox;
using localserver::RequestFault;

namespace {

struct Mail : SocialTest {
    Mail() : SocialTest(1136) {}
    List& list() { return *find<List>("mails"); }
    // Reads the server's mailbox anew at each call, so the result can be ahead of what the window
    // has loaded.
    Value letters() { return Mailbox(player()).letters(); }
    // ASSERT_TRUE needs a function without a result. If it fails, only this helper returns, and
    // the test goes on.
    void send(const localserver::Letter& letter) { ASSERT_TRUE(sendLetter(server(), player(), letter)); }
    void openLetter(int row) {
        list().scrollToIndex(row);
        step();
        tapAndWait(list().cellAt(row));
    }
    void fillInLetter(const char* name, const char* title, const char* text) {
        fill("recipient", name);
        fill("subject", title);
        fill("body", text);
    }
};

}  // namespace

TEST_F(Mail, EveryKindOfAttachmentIsTakenOnce) {
    const int purseCount = player().itemCount(Item::COIN_PURSE),
              cardCount = player().cardCount(Card::WEI_YAN);
    // Only other game servers send these kinds. The last one does not exist yet.
    for (const AttachmentKind kind : {AttachmentKind::Merit, AttachmentKind::TowerCoins,
                                      AttachmentKind::FirstReputation, static_cast<AttachmentKind>(77)})
        send({.title = "未知", .text = "?", .attachment = {kind, 5}});
    // These nine are newer and take rows 0 to 8. The four above follow in reverse, from the
    // unknown kind in row 9 to Merit in row 12.
    sendSampleLetters(server(), player(), 9);
    EXPECT_TRUE(waitUntil([&] { return hasBadge("邮件"); }));
    tapAndWait("邮件");
    step(0.5);
    for (int row = 0; row < 13; ++row) {
        openLetter(row);
        if (row == 2 || row == 3 || row == 6 || row == 9 || row == 10)
            save("mail-attachment-" + std::to_string(row));
        // The attachment is still unclaimed, so this must not remove the letter: the next tap
        // claims from it, and the count after the loop is still 13.
        tapAndWait("删除");
        tapAndWait("收取附件");
        EXPECT_EQ(letters()[row]["attachment_status"].toInt(), 1) << row;
        // The button disappears with the claim, so the second request goes to the view directly.
        ModuleManager::getViewByName("mail")->dispatch("getMailReward", letters()[row]["id"]);
        ASSERT_TRUE(waitForText("附件已经领取过了"));
        tapAndWait({568, 620});
    }
    const UserData& userData = *DataManager::userData;
    EXPECT_EQ(
        (std::vector{userData.exp, userData.silver, userData.gold, userData.gold_ticket, userData.medal}),
        (std::vector{100, 200100, 5100, 600, 200}));
    EXPECT_EQ(player().itemCount(Item::COIN_PURSE), purseCount + 3);
    EXPECT_EQ(player().cardCount(Card::WEI_YAN), cardCount + 1);
    EXPECT_TRUE(isReadable("13/100"));
    // Row 12 is still selected and claimed by now, so this time the letter goes. No row is left
    // below it, and the selection returns to row 0.
    tapAndWait("删除");
    EXPECT_TRUE(isReadable("12/100"));
    EXPECT_EQ(list().selectedIndex(), 0);
}

TEST_F(Mail, ALetterThatAppearsInTheOpenWindowLeavesNoBadge) {
    open("mail");
    send({.title = "好友", .text = "早"});
    ASSERT_TRUE(waitUntil([&] { return hasBadge("邮件"); }));
    // The letter is unread and survives this, so there is a row 0 to open.
    tapAndWait("一键删除已读邮件");
    openLetter(0);
    EXPECT_FALSE(hasBadge("邮件"));
}

TEST_F(Mail, ReadLettersAreDeletedTogetherButUnreadAndUnclaimedOnesStay) {
    sendSampleLetters(server(), player(), 97);
    for (const Value& letter : letters())
        Mailbox(player()).takeAttachment(letter);
    send({.title = "好友", .text = "早", .sender = "阿青", .status = 4});
    send({.title = "未读", .text = "早"});
    send({.title = "未取", .text = "早", .attachment = {AttachmentKind::Gold, 1}});
    // 97 samples and the three letters above fill all 100 places, so this one pushes out a sample.
    EXPECT_TRUE(sendLetter(server(), player(), {.title = "太多", .text = "早"}))
        << "the oldest letter must make room for the new one";
    open("mail");
    EXPECT_TRUE(isReadable("100/100"));
    openLetter(0);
    // This removes the 96 remaining samples and 太多, which was just opened: 100 - 97 = 3.
    tapAndWait("一键删除已读邮件");
    EXPECT_TRUE(isReadable("3/100"));

    tapAndWait("好友邮件");
    // Opening the tab has already marked its first letter as read. In the whole mailbox it has
    // index 2, below the newer 未取 and 未读.
    EXPECT_EQ(letters()[2]["mtype"].toInt(), 1);
    tapAndWait("一键删除已读邮件");
    EXPECT_TRUE(isReadable("2/100"));
    EXPECT_FALSE(isReadable("阿青"));
}

TEST_F(Mail, AFullMailboxGivesOldAttachmentsToThePlayerToMakeRoom) {
    const int gold = player().number("gold"), helmets = player().itemCount(Item::CLOTH_HELMET);
    Mailbox mailbox(player());
    // Leaves one place, which the friend's letter takes. The next letter finds the mailbox full,
    // so the oldest 赏金 letter goes and its 10 gold are paid out. The new 100 gold stay unclaimed.
    while (mailbox.freeSpace() > 1)
        send({.title = "赏金", .text = "早", .attachment = {AttachmentKind::Gold, 10}});
    send({.title = "好友", .text = "早", .sender = "阿青", .status = 4});
    send({.title = "月卡奖励", .text = "早", .attachment = {AttachmentKind::Gold, 100}});
    EXPECT_EQ(mailbox.freeSpace(), 0);
    EXPECT_EQ(player().number("gold"), gold + 10);
    EXPECT_EQ(mailbox.letters()[1]["mtitle"].text(), "好友")
        << "letters from players must stay in the mailbox";

    // Items that do not fit into the bag wait together in one letter.
    player().set("bag_num", 0);
    for (int gift = 0; gift < 3; ++gift)
        player().addItem(Item::LARGE_RATION, 2);
    EXPECT_EQ(mailbox.letters()[0]["attachment_num"].toInt(), 6);
    // With no room in the bag, the helmet must go into the full mailbox without exceeding its
    // limit.
    player().addItem(Item::CLOTH_HELMET, 1);
    EXPECT_EQ(mailbox.freeSpace(), 0);
    EXPECT_EQ(player().itemCount(Item::CLOTH_HELMET), helmets);
}

TEST_F(Mail, ALetterIsAnsweredAndShownAsItWasTyped) {
    const auto peer = make<Peer>(*this, "阿青");
    // The tags must appear as escaped text, and the typed backslash and n as a line break.
    peer->sendRequest(
        MailCmd::SEND_NEW_MAIL,
        {{"name", player().name()}, {"title", "<b>问候</b>"}, {"content", "<font size='90'>好\\n久不见"}});
    open("mail");
    tapAndWait("好友邮件");
    openLetter(0);
    EXPECT_TRUE(isReadable("&lt;font size='90'&gt;好\n久不见"));
    save("mail-friend");
    tap("回复邮件");
    expectToast("发送信件", "请填写邮件主题");
    tap("subject");
    // Twelve characters are typed, but only the first eleven reach the peer.
    type("一二三四五六七八九十一二");
    expectToast("发送信件", "请填写邮件内容");
    fill("body", "我很好");
    save("mail-write");
    // Only the next request is refused. The second tap sends the same draft, so a refusal must not
    // empty the fields.
    server().switches.nextFault = RequestFault::Refused;
    expectToast("发送信件", "服务器繁忙");
    expectToast("发送信件", "邮件发送成功");
    EXPECT_EQ(peer->sendRequest(MailCmd::GET_MAIL_LIST)["mailInfoVO"][0]["mtitle"].toText(),
              "一二三四五六七八九十一");

    tap("写邮件");
    EXPECT_EQ(find<TextInput>("body")->text(), "");
    fillInLetter("司马长风", "战书", "明日决战");
    tapAndWait("发送信件");
    EXPECT_TRUE(waitUntil([&] { return letters()[0]["mtitle"].toText() == "回复：战书"; }));
}

TEST_F(Mail, ALostConnectionKeepsTheDraftAndSendsTheLetterOnce) {
    const auto peer = make<Peer>(*this, "阿青");
    open("mail");
    tap("写邮件");
    fillInLetter("阿青", "急报", "速回");
    // The cut hits the sending request. The draft is sent again after the reconnection, and the
    // peer must still have one letter, not two.
    server().switches.nextFault = RequestFault::Cut;
    tap("发送信件");
    ASSERT_TRUE(waitForText("连接断开"));
    send({.title = "不在时", .text = "早"});
    reconnect();
    EXPECT_TRUE(hasBadge("邮件"));
    open("mail");
    tap("写邮件");
    expectToast("发送信件", "邮件发送成功");
    EXPECT_EQ(Mailbox(peer->player()).letters().size(), 1u);
}

TEST_F(Mail, GiftsAreClaimedAndReturnedUpToTheDailyLimit) {
    const localserver::SimulatedPlayer& giver = localserver::simulatedPlayers().front();
    localserver::friendList(player()).add(giver.id);
    for (int gift = 0; gift < 22; ++gift)
        sendStamina(server(), player(), giver.name);
    open("mail");
    tapAndWait("好友邮件");
    openLetter(0);
    EXPECT_TRUE(isReadable("已领体力:0/20"));
    EXPECT_FALSE(isReadable("写邮件"));
    save("mail-gift");
    tapAndWait("收取附件");
    EXPECT_FALSE(isReadable("收取附件") || isReadable("已领体力"));
    openLetter(1);
    expectToast("一键领取并回馈", "已成功赠送对方体力");
    EXPECT_EQ(DataManager::userData->order, 140);
    EXPECT_TRUE(staminaReceiversToday(server(), player()).has(giver.id));
    // One gift was claimed alone and keeps its letter. Up to the limit of 20, the button claims 19
    // more and removes them: 22 - 19 = 3.
    EXPECT_TRUE(isReadable("3/100"));
    expectToast("一键领取并回馈", "已达上限");
}

TEST_F(Mail, LettersThatArriveMeanwhileAreNeitherOpenedNorDeleted) {
    // Finds a letter by title, because its index shifts when others arrive. It returns a copy,
    // since the list it searches is temporary.
    const auto& letterOf = [&](const char* title) {
        for (const Value& letter : letters())
            if (letter["mtitle"].text() == title)
                return letter;
        return Value();
    };
    send({.title = "其三", .text = "早", .sender = "阿青", .status = 4});
    sendStamina(server(), player(), "阿青");
    open("mail");
    tapAndWait("好友邮件");
    openLetter(0);
    // This takes row 0 and moves the opened gift to row 1, so the claim must follow the gift and
    // not the row number.
    send({.title = "新信", .text = "早", .sender = "阿紫", .status = 4});
    tapAndWait("收取附件");
    EXPECT_FALSE(letterOf("新信")["mtype"].toBool());
    EXPECT_EQ(list().selectedIndex(), 1) << "the opened gift must stay selected";
    EXPECT_FALSE(isReadable("收取附件"));

    // After a letter was deleted, the next one below is selected.
    openLetter(0);
    // The rows are now 又一封, 新信, the gift and 其三. Deleting 新信 lifts the gift to row 1.
    send({.title = "又一封", .text = "早", .sender = "阿紫", .status = 4});
    tapAndWait("删除");
    EXPECT_FALSE(letterOf("又一封")["mtype"].toBool());
    EXPECT_EQ(list().selectedIndex(), 1);
}

TEST_F(Mail, LettersFromFriendsCanContainWhatTheServerHasEscapedOrWritten) {
    // Both must be shown unchanged: the entities are not escaped again, and the tags of the gift
    // letter remain markup.
    const std::string letter = "盐&amp;糖 &lt;3", gift = "<b>阿青</b>送来体力";
    send({.title = "你好", .text = letter, .sender = "阿青", .status = 4});
    send({.title = "体力",
          .text = gift,
          .attachment = {AttachmentKind::Item, 1},
          .sender = "阿青",
          .status = 5});
    open("mail");
    tapAndWait("好友邮件");
    openLetter(0);
    EXPECT_TRUE(isReadable(gift));
    openLetter(1);
    EXPECT_TRUE(isReadable(letter));
}

TEST_F(Mail, TheWindowLoadsTheLettersAgainIfTheFirstAttemptFailed) {
    send({.title = "长信", .text = std::string(900, 'm') + "\\n<b>完</b>"});
    // Unlike nextFault, this stays until it is removed. It is set before the restart so that the
    // first loading of the letters already fails.
    server().switches.faultOf = [](Command command) {
        return command.dest == MailCmd::DEST ? RequestFault::Refused : RequestFault::None;
    };
    restart();
    enter();
    waitForServer();
    EXPECT_FALSE(hasBadge("邮件"));
    server().switches.faultOf = nullptr;
    open("mail");
    EXPECT_TRUE(hasBadge("邮件"));
    openLetter(0);
    EXPECT_TRUE(isReadable("m\n<b>完</b>"));
    drag({800, 360}, {800, 100});
    step(1);
    save("mail-long");
}
