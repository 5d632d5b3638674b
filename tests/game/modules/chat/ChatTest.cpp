/*
 * Runs the chat from both ends: taps and typed text drive the client, while a local server
 * receives its requests and pushes messages back. ChatModel keeps incoming messages in a common
 * list and in lists for single channels, which the tests compare with what the screen shows. The
 * fixture enters the city first. Its helpers look for controls in the panel that was opened last,
 * so a test must open the window or the board before it writes. The two tests at the end need no
 * server and hand their messages over directly.
 */
#include "engine/core/Event.h"
#include "engine/display/Image.h"
#include "engine/io/Http.h"
#include "engine/io/Sound.h"
#include "engine/io/Store.h"
#include "game/OtherPlayer.h"
#include "game/WholeGame.h"
#include "game/controls/OpenLevels.h"
#include "game/controls/windows/TabWindow.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/SoundManager.h"
#include "game/modules/chat/ChatController.h"
#include "game/modules/chat/ChatModel.h"
#include "game/modules/chat/ChatModule.h"
#include "game/modules/chat/ChatView.h"
#include "game/modules/chat/items/ChatTextItemRenderer.h"
#include "game/net/Response.h"
#include "game/net/SocketConnection.h"
#include "game/net/cmd/ChatCmd.h"
#include "game/platform/LirraPlatform.h"
#include "game/records/common/CardData.h"
#include "game/records/common/ItemData.h"
#include "game/records/common/SettingData.h"
#include "game/records/common/UserData.h"
#include "game/support/GameScreen.h"
#include "kit/Label.h"
#include "kit/List.h"
#include "kit/TextInput.h"
#include "localserver/people/Friends.h"
#include "localserver/people/SimulatedPlayers.h"
#include "support/LogCapture.h"

using namespace game;
using namespace game::chat;

namespace {

// Must be a player who is online, because one test writes to him privately and waits for his
// answer.
const localserver::SimulatedPlayer& speaker = localserver::simulatedPlayers()[4];

/// The player in the city. A simulated player writes a message when the test calls say().
struct Chat : testing::Test, WholeGame {
    // Fetched once in SetUp and not fetched again by restart().
    ChatModel* model = nullptr;
    /// The chat window or the chat board, whichever the test has opened last.
    Container* chatPanel = nullptr;

    // Removes the partner for private chats, because the channel data is static and could still
    // hold one from an earlier test. If an assertion fails here, the test body does not run.
    void SetUp() override {
        enter();
        model = ModuleManager::model<ChatModel>();
        ASSERT_TRUE(model);
        model->setPrivateChat("", 0);
        ModuleManager::closeAllModule();
        step(1);
    }

    // A failed assertion leaves just this function, and the test goes on. The same holds for
    // say().
    void openWindow() {
        tap("chatIcon");
        chatPanel = ModuleManager::view<ChatView>();
        step(0.5);
        ASSERT_TRUE(chatPanel->isOnStage());
    }
    /// Opens the board with a double click, because some players do this.
    void openBoard() {
        tap("chatHandle");
        tapImmediately("chatHandle");
        chatPanel = find<Container>("chatBoard");
        step(0.5);
    }

    // Sends a message through the server, so that it takes the whole way to the client, and
    // returns when the model has stored it. Battle messages are not stored, so there is nothing to
    // wait for.
    void say(int channel, const std::string& text, const std::string& link = "",
             const std::string& title = "") {
        const int before = model->chatContentCollection->size();
        server().pushToAll(ChatCmd::PUSH_TALKING, {{"channelId", channel},
                                                   {"playerId", speaker.id},
                                                   {"playerName", speaker.name},
                                                   {"msg", text},
                                                   {"tname", title},
                                                   {"common_id", link},
                                                   {"msg_id", 77}});
        if (channel != ChatChannel::BATTLE) {
            // The list stops growing at ChatModel::MAX_LENGTH. With a full list this wait would
            // fail, so the test that fills it calls onPushTalking() itself.
            ASSERT_TRUE(waitUntil([&] { return model->chatContentCollection->size() > before; }));
        }
        step();
    }

    template <class T>
    T* part(const char* name) {
        // Searches the open panel instead of the whole stage, because the window and the board
        // have parts with the same names.
        return chatPanel->find<T>(name);
    }
    /// Returns a part of the last visible message.
    DisplayObject* newestPart(const char* name) {
        // Needs at least one visible message. It is the newest one only while the list shows its
        // end.
        return part<List>("chatLines")->visibleCells().back()->find(name);
    }

    // Presses the button once and waits for nothing. If the chat holds the message back, the text
    // stays in the field and nobody sends it later.
    void write(const char* text) {
        part<TextInput>("chatInput")->setText(text);
        tap(part<DisplayObject>("chatSend"));
    }
    /// Returns one field of the last message that the client has sent.
    std::string lastSent(const char* field = "msg") {
        return server().lastRequest(ChatCmd::TALKING)[field].toText();
    }
    // Compares the last message alone, so it returns at once if the same text was already sent
    // before.
    bool waitUntilSent(const char* text) {
        return waitUntil([&] { return lastSent() == text; });
    }
};

}  // namespace

TEST_F(Chat, MessagesAppearInTheCityAndCanBeAnsweredInTheWindow) {
    say(ChatChannel::WORLD, "有人一起打副本吗？一共三个位置，先到先得", "", "3");
    // The line in the city shows the first 15 characters and three dots; 先到先得 is cut off. The
    // window below must show the rest.
    EXPECT_TRUE(isReadable("有人一起打副本吗？一共三个位置..."));
    say(ChatChannel::SYSTEM, "服务器即将维护");
    EXPECT_EQ(model->broadCastText, "服务器即将维护");
    // A system message goes to the broadcast text and must not push the player's message out of
    // the line.
    EXPECT_TRUE(isReadable("有人一起打副本吗？一共三个位置..."));
    save("chat-ticker");

    openWindow();
    EXPECT_TRUE(isReadable("先到先得"));
    // The tags are removed before the message leaves the client, so the server receives the bare
    // words.
    write("我来 <b>一个</b>");
    ASSERT_TRUE(waitUntilSent("我来 一个"));
    EXPECT_TRUE(waitForText("我来 一个"));
    EXPECT_EQ(lastSent("channelId"), "0");

    // The chat command makes simulated players talk, also in the player's guild.
    server().players.findOrCreate("bao")->userData().set("family_id", 1);
    // Without this pause, the command would come too soon after the message above and stay in the
    // input field.
    step(3);
    write("/talk 12");
    ASSERT_TRUE(waitUntil([&] { return model->chatContentCollection->size() > 12; }));
    step(0.5);
    save("chat-window");
}

TEST_F(Chat, AMessageIsNotLostWhileTheGameIsLoading) {
    restart();
    signIn();
    pickServer();
    // The player's data has arrived, but the city is not there yet. The message must fall into
    // this gap, so it is pushed now.
    ASSERT_TRUE(waitUntil([] { return DataManager::userData->id != 0; }));
    // Pushed without say(), whose wait reads the model that was fetched before the restart.
    server().pushToAll(ChatCmd::PUSH_TALKING, {{"channelId", ChatChannel::WORLD},
                                               {"playerId", speaker.id},
                                               {"playerName", speaker.name},
                                               {"msg", "早上好"}});
    ASSERT_TRUE(waitForObject("chatIcon"));
    ModuleManager::closeAllModule();
    EXPECT_TRUE(waitForText("早上好"));
}

TEST_F(Chat, ThePlayerCanSendOneMessageEveryThreeSeconds) {
    openWindow();
    write("一");
    write("二");
    EXPECT_TRUE(waitUntilSent("一"));
    // The second message is held back, not thrown away: it stays in the field, and a tap after the
    // pause sends it without typing it again.
    EXPECT_EQ(part<TextInput>("chatInput")->text(), "二");
    step(3);
    tap(part<DisplayObject>("chatSend"));
    EXPECT_TRUE(waitUntilSent("二"));
    // Lets the waiting time pass, so that it can't be the reason why the spaces are not sent.
    step(3);
    write("  ");
    EXPECT_EQ(part<TextInput>("chatInput")->text(), "  ")
        << "a message that consists of spaces must not be sent";

    for (const auto& [tab, reason] :
         {std::pair{"军团", "你没有加入军团."}, std::pair{"私聊", "你没有设置私聊对象."}}) {
        tap(tab);
        write("有人吗");
        EXPECT_TRUE(isReadable(reason));
        // In contrast to a message that comes too early, a refused one is removed from the field.
        EXPECT_EQ(part<TextInput>("chatInput")->text(), "");
    }
    // Neither the spaces nor the two refused messages have reached the server. They also start no
    // new waiting time, since the next message is sent without a pause.
    EXPECT_EQ(lastSent(), "二");

    // The player can write again after a refusal, and after a message without a reply.
    tap("全部");
    server().switches.nextRefusal = "您已被禁言";
    write("三");
    EXPECT_TRUE(waitUntilSent("三"));
    step(3);
    // The server now gives no reply at all. The fourth message stays unanswered, and the fifth
    // must still go out after the usual pause.
    server().switches.isSilent = true;
    write("四");
    step(3);
    server().switches.isSilent = false;
    write("五");
    EXPECT_TRUE(waitForText("五"));
    // The refused message must not appear among the lines, although the client has sent it.
    EXPECT_FALSE(isReadable("三"));
}

TEST_F(Chat, ThePlayerReadsThatAMessageWasSentOnADeadConnection) {
    openWindow();
    server().switches.isSilent = true;
    write("有人吗");
    EXPECT_TRUE(waitForText("服务器没有回应"));
    save("chat-no-answer");

    // The server may also answer with an empty reply. Then the message has arrived.
    server().switches.isSilent = false;
    step(6);
    // Applies to the next reply only. It has no content, but it is a reply, so the notice about a
    // silent server must not appear.
    server().switches.nextStatus = game::Response::NO_RESULTED;
    write("有人吗");
    step(1);
    EXPECT_FALSE(isReadable("服务器没有回应"));
}

TEST_F(Chat, ATapOnANameLeadsToAPrivateChat) {
    say(ChatChannel::WORLD, "谁来切磋");
    openBoard();
    tap(newestPart("speaker"));
    step(0.3);
    save("chat-board-menu");
    EXPECT_TRUE(find("PrivateChat")->parent()->find("for")) << "the menu must show for which player it is";
    tap("PrivateChat");
    EXPECT_TRUE(isReadable("发送给" + speaker.name + "："));
    write("我来！");
    EXPECT_TRUE(waitUntilSent("我来！"));
    // A private message carries the partner's name in this field.
    EXPECT_EQ(lastSent("specilId"), speaker.name);
    EXPECT_TRUE(waitForText("祝你旗开得胜"));
    // The player's own message and the simulated player's answer.
    EXPECT_EQ(model->priContentCollection->size(), 2);
    step(1);
    save("chat-board");

    // A tap on the player's own name opens no menu.
    model->onPushTalking({{"channelId", ChatChannel::PRIVATE}, {"playerId", DataManager::userData->id}});
    tap(newestPart("speaker"));
    EXPECT_FALSE(stage().find("PrivateChat"));
    tap("chatHandle");
    step(0.5);
    // The closed board is not removed. It lies just outside the left edge of the screen, moved by
    // its whole width.
    EXPECT_EQ(chatPanel->x(), -chatPanel->width());

    // Other features can choose the partner for a private chat, too.
    openWindow();
    model->owner()->dispatch("SetPrivateChatName", {{"nick_name", "小乔"}, {"msg_id", 8}});
    step();
    EXPECT_TRUE(isReadable("发送给小乔："));
    // The id from the event's msg_id ends up in this field, next to the name.
    EXPECT_EQ(ChatModel::channelData->zundaUserId, 8);
}

TEST_F(Chat, NewMessagesScrollTheListOnlyIfItShowsItsEnd) {
    openWindow();
    const auto receive = [&](const std::string& words) {
        // Goes past the server, because say() waits for a longer list and this one stays at its
        // limit.
        model->onPushTalking({{"channelId", ChatChannel::WORLD},
                              {"playerId", speaker.id},
                              {"playerName", speaker.name},
                              {"msg", words}});
        step();
    };
    // Fills the list up to its limit, so that each later message pushes an old one out.
    for (int line = 1; line <= ChatModel::MAX_LENGTH; ++line)
        receive("第" + std::to_string(line) + "句");
    EXPECT_TRUE(isReadable("第100句"));

    auto* lines = part<List>("chatLines");
    lines->scrollTo(0, lines->maxScrollY() / 2);
    step();
    const auto middleLineY = [&] {
        for (const auto& cell : lines->visibleCells())
            if (cell->data()["msg"].text() == "第55句")
                return cell->toStage({0, 0}).y;
        return 0.0;
    };
    const double yBefore = middleLineY();
    // Makes sure that the line was found. Otherwise two results of 0 would agree below and prove
    // nothing.
    ASSERT_GT(yBefore, 0);
    // The list is full, so each new message removes the oldest one.
    for (const char* words : {"新的", "更新的"})
        receive(words);
    // Two lines have disappeared above the visible ones. The list must correct its scroll position
    // by their height, or the text would jump while the player reads.
    EXPECT_NEAR(middleLineY(), yBefore, 0.5);
    write("我说");
    EXPECT_TRUE(waitForText("我说")) << "the list must scroll to the player's own message";
}

TEST_F(Chat, APrivateMessageToAnAbsentPlayerIsRefused) {
    openWindow();
    // Chooses the partner before the tab is opened, then expects the reason on the screen and no
    // trace in the private list. The pause at the end keeps the next case from being held back.
    const auto expectRefusal = [&](const char* name, const char* reason) {
        model->setPrivateChat(name, 0);
        tap("私聊");
        write("在吗");
        EXPECT_TRUE(waitForText(reason));
        EXPECT_TRUE(model->priContentCollection->isEmpty());
        step(3);
    };
    expectRefusal("无名氏", "该玩家不存在");
    // This account exists, but nobody ever connects with it, so its player counts as offline and
    // not as unknown.
    server().players.createToken("left");
    server().players.findOrCreate("left")->userData().set("playerName", "阿青");
    expectRefusal("阿青", "对方不在线");
    const auto& absent = localserver::simulatedPlayers()[3];
    // Checks the premise of the last case: if this simulated player were online, the expected
    // reason would be wrong.
    ASSERT_FALSE(localserver::personById(server(), absent.id)->isOnline);
    expectRefusal(absent.name.c_str(), "对方不在线");
}

TEST_F(Chat, OnlyOneStrangerGreetsThePlayerInASession) {
    const auto greetings = [&] { return model->priContentCollection->size(); };
    // Gives the command to the controller directly, so neither the window nor the board has to be
    // open.
    ModuleManager::controller<ChatController>()->talking("/talk 48", ChatChannel::WORLD);
    EXPECT_TRUE(waitUntil([&] { return model->chatContentCollection->size() > 30; }));
    step(1);
    EXPECT_EQ(greetings(), 1);
    // Each line must fit the person who says it. He is online and has at least level 20, or the
    // level that 死亡游戏 requires if his message mentions it.
    for (const Value& line : model->chatContentCollection->items()) {
        const auto person = *localserver::personById(server(), line["playerId"].toInt());
        EXPECT_TRUE(person.isOnline) << line["msg"].toText();
        const bool isAboutDeathGame = line["msg"].text().find("死亡游戏") != std::string::npos;
        EXPECT_GE(person.level, isAboutDeathGame ? requiredLevel("死亡游戏") : 20) << line["msg"].toText();
    }
}

TEST_F(Chat, ATapOnALinkShowsItsCardOrItem) {
    // Some of the links name a card or an item that does not exist.
    const LogCapture log;
    openWindow();
    const std::string card = DataManager::getCardByID(Card::WOODEN_OX)->name;
    const std::string item = DataManager::getItemByID(Item::LEATHER_HELMET)->item_name;
    // A link consists of a kind and an id. If the id is missing or is no number, as in "item" and
    // "card|x", the tip shows a default item or card.
    for (const auto& [link, shownName] :
         {std::pair<std::string, std::string>{"card|31", card},
          {"card|x", DataManager::getCardByID(Card::SHU_SPEARMAN)->name},
          {"item|1111002", item},
          {"item", DataManager::getItemByID(Item::CLOTH_HELMET)->item_name}}) {
        say(ChatChannel::WORLD, "看看这个", link);
        // The name must not be visible yet, or the wait after the tap would succeed without a tip.
        EXPECT_FALSE(isReadable(shownName)) << link;
        tap(newestPart("words"));
        EXPECT_TRUE(waitForText(shownName)) << link;
        step(0.5);
        // A tap into the corner closes the tip, so that it can't cover the next message.
        tap({5, 5});
        step(0.5);
    }
    // These links lead to no card and no item. No check follows the tap; the game just has to go
    // on.
    for (const char* link : {"", "gold|5", "|"}) {
        say(ChatChannel::WORLD, "没有链接", link);
        tap(newestPart("words"));
    }
    // Writes one message for each channel number in this range, so that the saved picture shows
    // them together.
    for (int channel = ChatChannel::SYSTEM; channel <= ChatChannel::TEAM; ++channel)
        say(channel, "这张<font color='#FFD200'>【" + card + "】</font>怎么搭配才好？", "card|31");
    save("chat-channels");
}

TEST_F(Chat, TheMusicIsQuieterDuringVoiceMessages) {
    SoundManager::setMusicOn(1);
    // Sets a known volume. Below, 0.1 means that the music is lowered, and 0.6 that it is back.
    SoundManager::setMusicTransform(0.6);
    openWindow();
    tap(part<DisplayObject>("chatMode"));
    // The touch begins but does not end, so the button stays pressed and the recording goes on
    // during the checks.
    stage().touchBegan(1, part<DisplayObject>("chatTalk")->toStage({20, 20}));
    step(0.5);
    EXPECT_EQ(SoundManager::musicVolume(), 0.1);
    save("chat-talking");
    // A phone call interrupts the game, which cancels the touch.
    stage().cancelTouches();
    EXPECT_EQ(SoundManager::musicVolume(), 0.6);
    // The cancelled touch ends the recording like a released one: the voice message is still sent.
    ASSERT_TRUE(waitUntil([&] { return !model->chatContentCollection->isEmpty(); }));
    step();

    const auto& playingSign = ModuleManager::view<ChatView>()->imgPlaying;
    tap(newestPart("voice"));
    EXPECT_TRUE(waitUntil([&] { return playingSign->isVisible(); }));
    EXPECT_EQ(SoundManager::musicVolume(), 0.1);
    EXPECT_TRUE(waitUntil([&] { return !playingSign->isVisible(); }));
    EXPECT_EQ(SoundManager::musicVolume(), 0.6);

    for (const char* tab : {"军团", "私聊"}) {
        tap(tab);
        // Only a service that records reacts when it is told to stop.
        LirraPlatform::getInstance().sdkExtraFunction(LirraPlatform::START_RECORDING);
        const int messagesBefore = model->chatContentCollection->size();
        // The short press is refused in both tabs. The message that arrives afterwards comes from
        // the recording started above, which shows that the stop has reached the service.
        hold(part<DisplayObject>("chatTalk"), 0.2);
        EXPECT_TRUE(isReadable("此游戏版本暂未开放")) << tab;
        EXPECT_TRUE(waitUntil([&] { return model->chatContentCollection->size() > messagesBefore; }))
            << "the voice service must be told to stop, even if the button was refused";
    }
}

TEST_F(Chat, TwoPlayersExchangeVoiceMessages) {
    // A second client on the same server. It keeps each message that is pushed to it, so the test
    // can see what other people receive.
    struct VoiceFriend : OtherPlayer {
        using OtherPlayer::OtherPlayer;
        void onResponse(const Response& response) override {
            if (response.command == ChatCmd::PUSH_TALKING)
                messages.push_back(response.value.to<ChatContentData>());
        }
        std::vector<Ref<ChatContentData>> messages;
    };
    const auto otherPlayer = make<VoiceFriend>(server(), "qing", "阿青");
    otherPlayer->connect();
    // The other player must have finished signing in before the voice message is recorded, or the
    // push could miss him.
    ASSERT_TRUE(waitUntil([&] { return otherPlayer->hasAllReplies(); }));

    openWindow();
    tap(part<DisplayObject>("chatMode"));
    hold(part<DisplayObject>("chatTalk"), 1);
    ASSERT_TRUE(waitUntil(
        [&] { return !otherPlayer->messages.empty() && !model->chatContentCollection->isEmpty(); }));
    EXPECT_TRUE(otherPlayer->messages[0]->isVoice());
    EXPECT_EQ(otherPlayer->messages[0]->playerName, DataManager::userData->playerName);
    EXPECT_EQ(otherPlayer->messages[0]->channelId, ChatChannel::WORLD);

    // Sends a voice message to the server in the same way as the other player's phone.
    const auto sendVoice = [&](const std::string& token, bool isAccepted) {
        // The reply arrives after this function has returned, so the callback holds a copy of the
        // expected result and not a reference to it.
        HttpRequest::post(
            server().web.url("/voice"), {{"player", otherPlayer->player().id}, {"token", token}},
            otherPlayer.get(),
            [=](const HttpReply& reply) { EXPECT_EQ(reply.succeeded(), isAccepted) << reply.error; });
    };
    // The request names the other player each time. Without a token, or with the token of the
    // player in this test, the server must refuse it; the player's own token is accepted.
    sendVoice("", false);
    sendVoice(server().players.tokenOf("bao"), false);
    sendVoice(server().players.tokenOf("qing"), true);
    // The player's own voice message and the one accepted message. The two refused ones must not
    // appear.
    ASSERT_TRUE(waitUntil([&] { return model->chatContentCollection->size() == 2; }));
    step(0.5);
    save("chat-voices");
    EXPECT_EQ(otherPlayer->messages.size(), 1u)
        << "the server must not push a voice message back to its speaker";
    // Voice messages are recognized by the beginning of their sound's name, so music and other
    // sounds don't count.
    const auto isVoicePlaying = [] {
        return std::ranges::any_of(Sound::playingNames(),
                                   [](const std::string& name) { return name.starts_with("voice-"); });
    };
    EXPECT_FALSE(isVoicePlaying());
    tap(newestPart("voice"));
    EXPECT_TRUE(waitUntil(isVoicePlaying));
    EXPECT_TRUE(waitUntil([&] { return !isVoicePlaying(); }));

    // If a voice message can't be sent, nobody receives it, and the speaker reads an error.
    server().web.failNextRequests(localserver::WebFault::Refuse, 1, "/voice");
    hold(part<DisplayObject>("chatTalk"), 1);
    EXPECT_TRUE(waitForText("语音没有发送成功"));
    // Still the one message from the beginning of the test; the failed one has not been passed on.
    EXPECT_EQ(otherPlayer->messages.size(), 1u);
    tap("sdkButton0");
}

TEST_F(Chat, TheChatInTheCityAllowsNoPrivateVoiceMessages) {
    openBoard();
    // Tab 2 is the private chat. The cast to a reference throws if the panel is no tab window, so
    // the test can't go on with a wrong panel.
    dynamic_cast<TabWindow&>(*chatPanel).setTabIndex(2);
    tap(part<DisplayObject>("chatMode"));
    hold(part<DisplayObject>("chatTalk"), 0.2);
    // The missing partner is reported first. Once a partner is set, the same press gets the other
    // reason, that voice is not available here.
    EXPECT_TRUE(isReadable("你没有设置私聊对象"));
    model->setPrivateChat(speaker.name, 0);
    hold(part<DisplayObject>("chatTalk"), 0.2);
    EXPECT_TRUE(isReadable("此游戏版本暂未开放"));
    save("chat-board-voice");
}

TEST_F(Chat, SimulatedGuildMembersSendEachMessageOnceInASession) {
    server().players.findOrCreate("bao")->userData().set("family_id", 1);
    // The time is given in minutes since midnight: 18 * 60 = 1080 is six in the evening.
    server().switches.setTimeOfDay(18 * 60);
    // The wait ends with the first new message; the second after it lets the others arrive before
    // they are counted.
    const auto runCommand = [&](const char* command) {
        const int before = model->chatContentCollection->size();
        ModuleManager::controller<ChatController>()->talking(command, ChatChannel::WORLD);
        EXPECT_TRUE(waitUntil([&] { return model->chatContentCollection->size() > before; }));
        step(1);
    };
    runCommand("/talk 48");
    // One of the two guild messages, the first, is an invitation to the world boss.
    EXPECT_EQ(model->familyContentCollection->size(), 2);
    EXPECT_NE(model->familyContentCollection->at<ChatContentData>(0)->msg.find("世界Boss"),
              std::string::npos);

    // At nine in the evening, the world boss is over, so the guild's members no longer invite anybody to it.
    server().players.findOrCreate("bao")->own("chat").remove("heard");
    server().switches.setTimeOfDay(21 * 60);
    runCommand("/talk 48");
    // The record of heard messages was deleted, so the members may repeat themselves. Of their two
    // messages, the invitation is left out this time, so 2 + 1 = 3.
    EXPECT_EQ(model->familyContentCollection->size(), 3);
}

TEST_F(Chat, AfterALostConnectionThePlayerCanChatUnlessHisAccountIsUsedElsewhere) {
    openBoard();
    write("一");
    server().dropConnections();
    ASSERT_TRUE(waitForText("连接断开，请重新连接!"));
    tap("重连中");
    ASSERT_TRUE(waitUntil([] { return SocketConnection::instance().isConnected(); }));
    // The message before the break still counts for the waiting time, so the next one needs a
    // pause.
    step(4);
    write("还在");
    EXPECT_TRUE(waitForText("还在"));
    step(3);

    // This command makes the server report that the account is used on another device.
    write("/elsewhere");
    ASSERT_TRUE(waitForText("您使用该账号登陆了其它设备"));
    save("chat-elsewhere");
    server().dropConnections();
    step(2);
    // The player already knows why he is offline, so the second break must not show the notice
    // about a lost connection.
    EXPECT_FALSE(isReadable("连接断开"));
    tap("确定");
    EXPECT_FALSE(ChatModel::_isRelogin);
}

TEST_F(Chat, TheChatKnowsThePlayersRoomAndHisMicroBlogs) {
    model->owner()->dispatch("SetRoomID", 1234);
    auto* chat = ModuleManager::controller<ChatController>();
    chat->talking("开始吧", ChatChannel::ROOM);
    EXPECT_TRUE(waitUntilSent("开始吧"));
    // A message to a room is addressed to a name made of a fixed beginning and the room's number.
    EXPECT_EQ(lastSent("specilId"), "GUserByRoom1234");
    model->owner()->dispatch("SetRoomID", "");
    EXPECT_EQ(ChatModel::channelData->roomID, "");
    // The list has two notices, for entering and leaving the room, and between them the player's message.
    EXPECT_TRUE(waitUntil([&] { return model->roomContentCollection->size() == 3; }));

    SettingData& settings = *DataManager::settingData;
    // Both start at 0, so the checks below can tell which of them the command has changed.
    settings.isBindingMicroBlog = settings.isBindingMicroBlogTencent = 0;
    chat->talking("/weibo 2", ChatChannel::WORLD);
    EXPECT_TRUE(waitUntil([&] { return settings.isBindingMicroBlogTencent == 2; }));
    EXPECT_EQ(settings.isBindingMicroBlog, 0);
    EXPECT_EQ(Store::named("setting").get("isBindingMicroBlogTencent", 0), 2);
    // Only the changed setting is written to the store; the other one gets no entry, not even a 0.
    EXPECT_FALSE(Store::named("setting").has("isBindingMicroBlog"));
}

TEST(ChatLines, OnlyTheNewestHundredMessagesAreKept) {
    const GameScreen screen;
    auto* chat = ModuleManager::registerModule<ChatModule>();
    auto& model = *chat->model<ChatModel>();
    for (int i = 1; i <= 130; ++i) {
        // Messages 1 to 5 go to the guild. From 6 on, odd numbers go to the world and even ones to
        // the team.
        const int channel = i <= 5 ? ChatChannel::FAMILY : i % 2 ? ChatChannel::WORLD : ChatChannel::TEAM;
        model.onPushTalking({{"channelId", channel}, {"msg", i}});
    }
    EXPECT_EQ(model.chatContentCollection->size(), 100);
    // Of 130 messages, the first 30 have been dropped, so the oldest one left is 31.
    EXPECT_EQ(model.chatContentCollection->at<ChatContentData>(0)->msg, "31");
    // The guild's messages have long left the common list, but their own list still has them: each
    // list has its own limit.
    EXPECT_EQ(model.familyContentCollection->size(), 5);
    // The odd numbers from 7 to 129: (129 - 7) / 2 + 1 = 62.
    EXPECT_EQ(model.worldContentCollection->size(), 62);

    // Messages from a battle are not kept. Only the battle receives them.
    std::string battleMessage;
    chat->on("BattleChat", chat, [&](Event& event) { battleMessage = event.data["msg"].toText(); });
    model.onPushTalking({{"channelId", ChatChannel::BATTLE}, {"msg", "快打他"}});
    EXPECT_EQ(battleMessage, "快打他");
    // The last entry is still message 130, so the battle message was not added to the list.
    EXPECT_EQ(model.chatContentCollection->at<ChatContentData>(99)->msg, "130");
    // The modules are registered globally, so the one from this test must not remain for the next
    // test.
    ModuleManager::removeAllModules();
}

TEST(ChatLines, MarkupInAMessageCannotMakeItLarger) {
    GameScreen screen;
    const auto lines = make<ListCollection>();
    // The first line is plain and serves as the measure. The second one tries to change its size
    // through the name as well as the message.
    for (const auto& [name, message] :
         {std::pair{"小乔", "你好"},
          {"<font size='300'>&lt;b", "<font size='400' color='#00FF00'>大<a href='event:x'>字</a><u>"}}) {
        auto line = make<ChatContentData>();
        line->playerName = name;
        line->msg = message;
        lines->append(line);
    }
    const auto list =
        screen.stage().add(make<List>(cells<ChatTextItemRenderer>(), Column{.gap = 20}), 20, 20, 900, 600);
    list->setDataProvider(lines);
    screen.step();
    screen.save("chat-strangers");
    // Equal heights show that neither the name nor the message could enlarge the line.
    EXPECT_EQ(list->cellAt(0)->height(), list->cellAt(1)->height());
    // The colour stays, while the size, the link and the underline are dropped. The colour is
    // written as a number without leading zeros, so #00FF00 becomes #ff00. It also covers the
    // second character, because the font tag was never closed.
    EXPECT_EQ(list->cellAt(1)->find<Label>("words")->text(),
              "<font color='#ff00'>大</font><font color='#ff00'>字</font>");
}
