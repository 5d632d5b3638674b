/*
 * Drives a local game server over its game socket and its web pages and compares the replies with
 * the records that the server holds in the same process. The fixture extends ConnectedTest with a
 * list of received chat lines and a way to load pages. Tests either connect() and sign in step by
 * step, or call enter() and then read and change the player's record between requests. Tests about
 * saving open database files of their own, close them and open them again, as a restart would.
 * Messages that the server pushes are checked only after waitUntil() or passSeconds().
 */
#include <sqlite3.h>
#include <sys/resource.h>

#include <boost/asio/io_context.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <filesystem>

#include "engine/io/Digest.h"
#include "engine/io/Http.h"
#include "game/ConnectedTest.h"
#include "game/controls/Adventures.h"
#include "game/manager/BuildSettings.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/AdventureCmd.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/net/cmd/ChatCmd.h"
#include "game/net/cmd/CopyCmd.h"
#include "game/net/cmd/CorpsCmd.h"
#include "game/net/cmd/LoginCmd.h"
#include "game/net/cmd/LoginRawardCmd.h"
#include "game/net/cmd/MailCmd.h"
#include "game/net/cmd/WeiboCmd.h"
#include "game/records/common/CardData.h"
#include "game/records/common/NpcAwardData.h"
#include "game/records/mail/MailInfoData.h"
#include "game/records/room/RoomInviteVO.h"
#include "localserver/Calendar.h"
#include "localserver/guilds/Guild.h"
#include "localserver/people/Invitations.h"
#include "localserver/people/PersonSet.h"
#include "localserver/people/SimulatedPlayers.h"
#include "localserver/player/Decks.h"
#include "localserver/player/Mailbox.h"
#include "localserver/rooms/DungeonRoom.h"
#include "localserver/rooms/Rooms.h"
#include "localserver/rooms/SimulatedPartners.h"

using namespace game;
using namespace std::string_literals;

namespace {

// Gives an account a character by writing the name straight into its record, without a connection
// or a CREATE_CHARACTER request. The account name also serves as the character's name. The record
// is saved at once, so another Players object can read it from the file.
void makeCharacter(localserver::Players& players, const char* name) {
    const auto player = players.findOrCreate(name);
    player->userData().set("playerName", name);
    players.save(*player);
}

struct Features : ConnectedTest {
    // Grows with each line that the server pushes. Tests must clear it before they send the next
    // message, because sendChatMessage() waits only until the list isn't empty and would return at
    // once if old lines were left.
    std::vector<Value> chatMessages;

    Features() {
        SocketManager::registerCallback(ChatCmd::PUSH_TALKING, {owner.get(), [this](const Value& line) {
                                                                    chatMessages.push_back(line);
                                                                }});
    }
    // Waits for the pushed line, not just for the reply to the request. Use it only for messages
    // that must come back to the sender, since a message that the server drops makes the wait
    // fail.
    void sendChatMessage(const std::string& text, int channel = 0, const std::string& to = "") {
        sendRequest(ChatCmd::TALKING, {{"msg", text}, {"channelId", channel}, {"specilId", to}});
        EXPECT_TRUE(waitUntil([&] { return !chatMessages.empty(); }));
    }
    // Loads a page with GET, or with POST if there is a form, and blocks until its text has
    // arrived. An empty page counts as no answer, so this is only for pages that return some text.
    std::string loadPage(const std::string& path, const Value& form = {}) {
        std::string text;
        const auto storeText = [&](const HttpReply& reply) { text = reply.text(); };
        form.isNone() ? HttpRequest::get(server->web.url(path), owner.get(), storeText)
                      : HttpRequest::post(server->web.url(path), form, owner.get(), storeText);
        // The condition polls the HTTP requests itself, so that storeText can run while the test
        // waits.
        EXPECT_TRUE(waitUntil([&] {
            HttpRequest::pollAll();
            return !text.empty();
        }));
        return text;
    }
};

}  // namespace

// Follows one account through its whole first visit: web login, socket verification, creation of
// the character and the second login. The order matters, since each step needs what the one before
// it returned or stored.
TEST_F(Features, ANewAccountCreatesACharacterOnceAndIsKnownAfterwards) {
    // The list must name the port on which this server listens, because the port is known only at
    // run time.
    EXPECT_NE(loadPage("/android/quav/1.0/channel.xml").find("port=\"" + std::to_string(server->port())),
              std::string::npos);
    Value form = {{"sessionId", "bao"}, {"userName", "NULL"}, {"sign", "guessed"}};
    EXPECT_TRUE(loadPage("/api/quav/ioslogin.php", form).starts_with("error:"));
    // The sign covers only the user name and the key, not the session id. That is why the same
    // sign still fits when the loop at the end of this test puts other accounts into sessionId.
    form.set("sign", md5("NULL" + BuildSettings::text("loginSigningKey")));
    const std::string loginReply = loadPage("/api/quav/ioslogin.php", form);
    EXPECT_TRUE(loginReply.starts_with("ok:1:")) << loginReply;
    // Fourteen colons separate fifteen fields. The token is the last one, so the text after the
    // last colon is the whole token.
    EXPECT_EQ(std::count(loginReply.begin(), loginReply.end(), ':'), 14);
    const std::string token = loginReply.substr(loginReply.rfind(':') + 1);

    connect();
    EXPECT_TRUE(sendRequest(CardSetCmd::INIT_CARD).isNone())
        << "requests must be ignored before the connection is verified";
    // A wrong token gives the result 0 but leaves the connection open, so the next request can
    // verify with the right token over the same socket.
    EXPECT_EQ(sendRequest(LoginCmd::VERIFY_SOCKET,
                          Value::object({{"p_uid", "bao"}, {"token", "guessed"}}))["result"]
                  .toInt(),
              0);
    EXPECT_EQ(
        sendRequest(LoginCmd::VERIFY_SOCKET, Value::object({{"p_uid", "bao"}, {"token", token}}))["result"]
            .toInt(),
        1);
    EXPECT_EQ(sendRequest(LoginCmd::ENTER_GAME)["actionResult"]["result"].toInt(), 0)
        << "an account without a character must not be able to enter the city";
    // The refused names are an empty one, one with the colon that separates fields in the login
    // reply, one that poses as customer service, and one with an invisible zero-width space, which
    // would look just like 阿宝.
    for (const char* refusedName : {"", "a:b", "客服小二", "阿\u200B宝"})
        EXPECT_EQ(
            sendRequest(LoginCmd::CREATE_CHARACTER, Value::object({{"userName", refusedName}}))["result"]
                .toInt(),
            0)
            << refusedName;
    EXPECT_EQ(
        sendRequest(LoginCmd::CREATE_CHARACTER, Value::object({{"userName", "阿宝"}}))["result"].toInt(), 1);
    EXPECT_EQ(
        sendRequest(LoginCmd::CREATE_CHARACTER, Value::object({{"userName", "阿贝"}}))["result"].toInt(), 1)
        << "a repeated request must succeed, and the first name must stay";
    EXPECT_EQ(sendRequest(LoginCmd::ENTER_GAME)["playerVO"]["playerName"].text(), "阿宝");
    // The same form gave \"ok:1:\" while the account had no character and gives \"ok:2:\" now.
    EXPECT_TRUE(loadPage("/api/quav/ioslogin.php", form).starts_with("ok:2:"));
    // The length 5 is passed explicitly, because the string would otherwise end at its zero byte
    // and be the valid account \"bao\". The second account is refused for its 40 letters. The
    // texts to find mean \"characters\" and \"too long\".
    for (const auto& [account, expectedText] :
         {std::pair{std::string("bao\0x", 5), "字符"}, {std::string(40, 'a'), "太长"}}) {
        form.set("sessionId", account);
        EXPECT_NE(loadPage("/api/quav/ioslogin.php", form).find(expectedText), std::string::npos)
            << expectedText;
    }
}

TEST_F(Features, InvalidRequestsAreRefused) {
    connect();
    // Makes a valid token for whichever account is given. So the refusal of \"wei\" below can only
    // come from the connection, which already belongs to \"bao\", and not from a bad token.
    const auto verify = [&](const std::string& account) {
        return sendRequest(LoginCmd::VERIFY_SOCKET,
                           {{"p_uid", account}, {"token", server->players.createToken(account)}});
    };
    EXPECT_EQ(verify("bao")["result"].toInt(), 1);
    EXPECT_EQ(verify("wei")["result"].toInt(), 0) << "one connection must sign in only one player";
    EXPECT_TRUE(sendRequest(ChatCmd::TALKING, Value::object({{"msg", "/gold 1"}})).isNone())
        << "a player without a character must not be able to chat";
    // Nobody has signed in under this name. It belongs to one of the people whom the server
    // simulates, and their names count as taken, too.
    EXPECT_EQ(
        sendRequest(LoginCmd::CREATE_CHARACTER, Value::object({{"userName", "司马长风"}}))["result"].toInt(),
        0)
        << "a player must not get the name of another player";
    EXPECT_EQ(sendRequest(LoginCmd::CREATE_CHARACTER, Value::object({{"userName", "bao"}}))["result"].toInt(),
              1);

    // Each U+0301 is an accent that is drawn on the letter before it. The text looks like a single
    // character but has 3 + 5000 * 2 = 10003 bytes, so a limit on visible characters alone would
    // let it through.
    std::string letterWithManyAccents = "好";
    for (int i = 0; i < 5000; ++i)
        letterWithManyAccents += "\u0301";
    // The other two texts contain a zero byte, which the s suffix keeps in the string, and the
    // byte FF, which never occurs in valid UTF-8.
    for (const std::string& text : {letterWithManyAccents, "a\0b"s, "\xFF"s}) {
        const Value letter = {{"name", "司马长风"}, {"title", "信"}, {"content", text}};
        EXPECT_EQ(sendRequest(MailCmd::SEND_NEW_MAIL, letter)["result"].toInt(), 0);
    }
    // Refused content must not cost the player the connection. Only the oversized request that
    // follows may do that.
    EXPECT_TRUE(connection.isConnected());
    // This uses sendMessage() and not sendRequest(), because the server closes the connection and
    // no reply is expected.
    SocketManager::sendMessage(ChatCmd::TALKING, {{"msg", std::string(70000, 'a')}}, {owner.get(), [] {}});
    EXPECT_TRUE(waitUntil([&] { return !connection.isConnected(); }))
        << "the server must close a connection that sends such a large request";
}

// The server must not collect data without limit for a client that leaves it unread. It has to
// give up the connection before all the bytes have been handed over.
TEST_F(Features, AClientThatNeverReadsIsDisconnected) {
    using boost::asio::ip::tcp;
    // A plain socket takes the place of the game's client, so nothing reads from it until the loop
    // at the end.
    tcp::socket client(TcpClient::context());
    client.connect({boost::asio::ip::address_v4::loopback(), static_cast<std::uint16_t>(server->port())});
    // Each block has 4 MiB, so the ten blocks make 40 MiB, far more than the socket buffers of the
    // system usually hold.
    const Bytes manyBytes(4 << 20);
    constexpr std::size_t TIMES = 10;
    // Lets the server accept the new connection. Otherwise the first block could be sent before
    // the client is among the receivers.
    runOnce();
    for (std::size_t i = 0; i < TIMES; ++i) {
        server->sendBytesToAll(manyBytes);
        runOnce();
    }
    std::size_t received = 0;
    boost::system::error_code error;
    // Reads what was already on its way when the server gave up. The loop ends only with an error,
    // which is how the end of a closed connection shows.
    for (Bytes buffer(1 << 20); !error;)
        received += client.read_some(boost::asio::buffer(buffer), error);
    EXPECT_LT(received, TIMES * manyBytes.size());
}

TEST_F(Features, PlayersAreSavedInTheFile) {
    // The process id keeps test runs apart that use the same folder at the same time. A file left
    // by an earlier process with the same id is removed first.
    const std::string file = testing::TempDir() + "players-test-" + std::to_string(getpid()) + ".db";
    std::remove(file.c_str());
    // Holds the silver that the next opening of the file must find: 0 in the first round, 500 in
    // the second.
    int savedSilver = 0;
    std::string token;
    for (const int silver : {500, 700}) {
        // A new object in each round stands for a restart of the server. It is destroyed at the
        // end of the round, so the next one can only know what is in the file.
        localserver::Players players(file);
        // A player who is online while the server restarts comes back with his old token.
        EXPECT_EQ(players.tokenOf("bao") == token, savedSilver != 0);
        const auto player = players.findOrCreate("bao");
        player->userData().set("playerName", "bao");
        token = players.createToken("bao");
        // std::exchange returns the amount of the previous round for the comparison and stores the
        // new amount for the next one.
        EXPECT_EQ(player->number("silver"), std::exchange(savedSilver, silver));
        player->set("silver", silver);
        player->own("lanterns").set("lit", true);
        players.save(*player);
        // No save() follows this change, so the shared data must reach the file without it. The
        // counter is read back and raised in each round, which gives 1 and then 2. A round that
        // lost it would leave 1.
        players.sharedData("market").set("visitors", players.sharedData("market")["visitors"].toInt() + 1);
    }
    localserver::Players players(file);
    EXPECT_EQ(players.all().size(), 1u);
    EXPECT_EQ(players.findOrCreate("bao")->number("silver"), 700);
    EXPECT_TRUE(players.findOrCreate("bao")->own("lanterns")["lit"].toBool());
    EXPECT_EQ(players.sharedData("market")["visitors"].toInt(), 2)
        << "data that all players share must be saved, too";
    std::remove(file.c_str());
}

// All copies of the game on a computer share the downloaded tables, and clients only load higher versions.
TEST_F(Features, EachCopyOfTheGameOffersAHigherVersionThanTheCopyBefore) {
    // Both folders are global to the process. They are put back at the end, because later tests
    // load their tables through them.
    const Folder applicationBefore = Folder::application(), cacheBefore = Folder::cache();
    const auto folder = std::filesystem::temp_directory_path() / ("copies" + std::to_string(getpid()));
    // The copies get folders of their own, but this cache is common to them. It is the only place
    // where one copy can learn which version another has offered.
    Folder::cache() = Folder((folder / "cache").string(), Folder::Access::Write);
    // Makes the given copy the running application and returns the version in its manifest. The
    // table is written again on each call with the same text, so an unchanged version also shows
    // that the time of writing doesn't count.
    const auto offeredVersion = [&](const std::string& copy) {
        const Folder application((folder / copy).string(), Folder::Access::Write);
        application.write("assets/dataXML/card.xml", "the cards of copy " + copy);
        Folder::application() = application;
        const std::string manifest = loadPage("/android/assets/assets.xml");
        constexpr std::string_view FIELD = "version=\"";
        // std::stod stops at the closing quote, so the end of the field needn't be found. A double
        // holds such versions exactly, while they are too great for a 32-bit int.
        return std::stod(manifest.substr(manifest.find(FIELD) + FIELD.size()));
    };
    double lastVersion = 3'960'000'000;  // Devices may have this version from an older server.
    // Copy \"one\" comes back at the end with its old content. It still needs a new, higher
    // version, because a device that has loaded the tables of \"two\" would ignore the first
    // version of \"one\".
    for (const char* copy : {"one", "two", "one"}) {
        const double version = offeredVersion(copy);
        EXPECT_GT(version, lastVersion);
        EXPECT_EQ(offeredVersion(copy), version) << "without a change, clients must not download again";
        lastVersion = version;
    }
    Folder::application() = applicationBefore;
    Folder::cache() = cacheBefore;
    std::filesystem::remove_all(folder);
}

TEST_F(Features, APaymentThatIsReportedAgainIsCreditedOnlyOnce) {
    const auto player = server->players.findOrCreate("bao");
    // The order names the player by the id at the start of customInfo. The same value is sent
    // three times, so the server must recognise the repeated report by its content.
    const Value order = {{"customInfo", player->userData()["id"].toText() + "_1_77_0"}, {"amount", 6}};
    const int goldBefore = player->number("gold");
    loadPage("/api/quav/pay_api.php", order);
    const int goldAfterPayment = player->number("gold");
    EXPECT_GT(goldAfterPayment, goldBefore);
    loadPage("/api/quav/pay_api.php", order);
    EXPECT_EQ(player->number("gold"), goldAfterPayment);

    // A new server, which only has the saved data.
    server->dispose();
    // The old player record is still held by this test, so its data can be copied after the old
    // server is gone.
    server = make<localserver::Server>();
    const auto restoredPlayer = server->players.findOrCreate("bao");
    // Copies the data of every feature, not only the gold. The record of credited orders has to be
    // among it, or the third report would be credited again. Setting a member through the
    // temporary Value changes the player's own data.
    for (const auto& [feature, data] : player->savedData().members())
        Value(restoredPlayer->savedData()).set(feature, data);
    loadPage("/api/quav/pay_api.php", order);
    EXPECT_EQ(restoredPlayer->number("gold"), goldAfterPayment);
}

TEST_F(Features, OnlyThePlayerHimselfCanConnectHisMicroBlog) {
    enter();
    const std::string page = sendRequest(WeiboCmd::WEIBO_CONFIRM, {{"stype", 1}})["url"].toText();
    // loadPage() puts the server's address in front of the path, so it is cut off here.
    const std::string path = page.substr(server->web.url().size());
    const auto isBound = [&] { return player().own("setting")["weibo"].toBool(); };
    // Only the first parameter remains, which is the player's id. This incomplete request has to
    // come before the full one, since afterwards the account is connected anyway.
    loadPage(path.substr(0, path.find('&')));
    EXPECT_FALSE(isBound()) << "a request with only the player's id must not be enough";
    loadPage(path);
    EXPECT_TRUE(isBound());
}

TEST_F(Features, BothPortsWorkAgainAfterTheServerRanOutOfFileDescriptors) {
    using boost::asio::ip::tcp;
    constexpr const char* LIST = "/android/quav/1.0/channel.xml";
    // The address sanitizer needs file descriptors itself when the program uses a class for the first time.
    // So load the page once before the test takes all descriptors away.
    EXPECT_FALSE(loadPage(LIST).empty());
    // These clients connect while the server isn't polled. The system completes the connections by
    // itself and keeps them waiting, so the server's attempt to accept them falls into the time
    // without descriptors. The sockets need descriptors too, so they must be opened before the
    // limit is lowered.
    std::vector<tcp::socket> clients;
    for (const int port : {server->port(), server->web.port()})
        clients.emplace_back(TcpClient::context())
            .connect({boost::asio::ip::address_v4::loopback(), static_cast<std::uint16_t>(port)});
    rlimit usualLimit{};
    getrlimit(RLIMIT_NOFILE, &usualLimit);
    // A limit of 0 forbids new descriptors but leaves the open ones usable. The hard limit stays
    // as it is, because an ordinary process could not raise it again.
    const rlimit noDescriptors{0, usualLimit.rlim_max};
    setrlimit(RLIMIT_NOFILE, &noDescriptors);
    // Here the server tries to accept both clients and fails. The usual limit returns right
    // afterwards, before a check can need a file.
    TcpClient::pollAll();
    setrlimit(RLIMIT_NOFILE, &usualLimit);
    // enter() needs a new connection on the game's port and loadPage() one on the web port, so
    // each port has to have resumed accepting.
    enter();
    EXPECT_FALSE(loadPage(LIST).empty());
}

TEST_F(Features, ADamagedPlayerIsKeptAndNotReplaced) {
    const std::string file = testing::TempDir() + "damaged-test" + std::to_string(getpid()) + ".db";
    {
        // The block ends the life of this object, so the file is closed before SQLite changes it
        // directly.
        localserver::Players players(file);
        makeCharacter(players, "bao");
    }
    sqlite3* database = nullptr;
    sqlite3_open(file.c_str(), &database);
    // Leaves a JSON text that breaks off inside a string. The statement has no condition, but
    // \"bao\" is the only player in the table at this point.
    sqlite3_exec(database, "UPDATE player SET kept = '{\"user'", nullptr, nullptr, nullptr);
    sqlite3_close(database);
    localserver::Players players(file);
    // A damaged record must not stop the server from opening the file and adding new players.
    // \"wei\" is then the only one in all(), while \"bao\" is reported as damaged.
    makeCharacter(players, "wei");
    EXPECT_TRUE(players.isDamaged("bao"));
    EXPECT_EQ(players.all().size(), 1u);
    std::remove(file.c_str());
}

TEST_F(Features, NoAccountGetsTheIdOfAnotherPlayer) {
    const std::string file = testing::TempDir() + "numbers-test" + std::to_string(getpid()) + ".db";
    std::remove(file.c_str());
    // The temporary object creates the file with its tables and is gone at the end of the
    // statement. The rows below can then be inserted without the server's code.
    localserver::Players(file).createToken("bao");
    sqlite3* database = nullptr;
    sqlite3_open(file.c_str(), &database);
    // Older servers could save two records for the same account.
    sqlite3_exec(
        database,
        "INSERT INTO player VALUES (20000, 'wei', '{\"user\":{\"id\":20000,\"playerName\":\"wei\"}}'),"
        "(20001, 'shu', '{\"user\":{\"id\":20001,\"playerName\":\"shu\",\"silver\":7}}'),"
        "(20002, 'shu', '{\"user\":{\"id\":20002}}')",
        nullptr, nullptr, nullptr);
    sqlite3_close(database);
    int newId = 0;
    // Two openings of the file, each with another newcomer. The second shows that the ids settled
    // by the first stay the same.
    for (const char* newcomer : {"wu", "jin"}) {
        localserver::Players players(file);
        makeCharacter(players, newcomer);
        EXPECT_EQ(players.findOrCreate("wei")->id, 20000);
        // No id may belong to a simulated player, and the id inside the saved data must agree with
        // the id of the record.
        for (const auto& player : players.all()) {
            EXPECT_FALSE(localserver::simulatedPlayerById(player->id)) << player->account;
            EXPECT_EQ(player->number("id"), player->id);
        }
        // Of the two records for \"shu\", the one with the 7 silver must win. Whatever id the
        // account has after the first opening, it must keep it in the second.
        EXPECT_EQ(players.findOrCreate("shu")->number("silver"), 7);
        EXPECT_TRUE(newId == 0 || newId == players.findOrCreate("shu")->id);
        newId = players.findOrCreate("shu")->id;
    }
    std::remove(file.c_str());
}

TEST_F(Features, RequestsBelowTheLevelOfTheirFeatureAreRefused) {
    enter();
    // Each entry pairs the lowest level that may use a feature with one command of that feature.
    const std::pair<int, Command> requests[] = {
        {8, {7, 1}},   {10, {4, 24}}, {11, {14, 2}},  {11, {3, 20}}, {20, {3, 1}},  {13, {5, 9}},
        {14, {4, 28}}, {15, {3, 21}}, {16, {24, 15}}, {18, {34, 1}}, {20, {25, 1}}, {25, {4, 59}},
        {30, {33, 1}}, {32, {23, 3}}, {35, {21, 1}},  {35, {21, 3}}, {38, {35, 1}}, {43, {4, 45}}};
    // Joins the two places of a reply in which a message can stand. A refusal has to fill both, so
    // that a client screen finds it in either place.
    const auto refusal = [&](Command command) {
        const Value reply = sendRequest(command, {{"a1", "1"}});
        return reply["msg"].toText() + "|" + reply["actionResult"]["msg"].toText();
    };
    for (const auto& [level, command] : requests) {
        // For level 8 the message is \"8级后开放\". The player is refused at level 7 and must no
        // longer see this text at level 8. The request may still fail there for another reason, as
        // its only argument is a made-up one.
        const std::string message = std::to_string(level) + "级后开放";
        player().userData().set("level", level - 1);
        EXPECT_EQ(refusal(command), message + "|" + message) << command.toString();
        player().userData().set("level", level);
        EXPECT_EQ(refusal(command).find(message), std::string::npos) << command.toString();
    }
}

TEST_F(Features, TheDiamondRaceIsHiddenBelowItsLevel) {
    enter();
    // The race ends an hour from the server's present time, so it is running during both checks
    // and only the level makes the difference. Level 14 is shown it as over, level 15 as open.
    server->switches.diamondRaceEnd = localserver::secondsNow(*server) + 3600;
    passSeconds(6);
    for (const auto& [level, flag] : {std::pair{14, AdventureFlag::OVER}, {15, 1}}) {
        player().userData().set("level", level);
        const Value flags = sendRequest(AdventureCmd::GET_ADV_TYPE)["list"];
        EXPECT_EQ(flags[AdventureFlag::ONLINE_ACTIVITY].toInt(), flag) << level;
    }
}

TEST_F(Features, AnAdventureThatIsNewerThanThePlayersFileIsOpen) {
    enter();
    // Imitates a file from a time with only two adventures. The reply must still have one flag for
    // each adventure of today, with the value 2 for one that the file doesn't know.
    player().userData().set("adventure_flag", Value::array({0, 0}));
    const Value flags = sendRequest(AdventureCmd::GET_ADV_TYPE)["list"];
    EXPECT_EQ(flags.size(), std::size(ADVENTURES));
    EXPECT_EQ(flags[AdventureFlag::DEATH_GAME].toInt(), 2);
}

TEST_F(Features, SpacesAroundANameAreRemoved) {
    enter();
    EXPECT_EQ(sendRequest(CardSetCmd::CREATE_NEW_KIT,
                          Value::object({{"name", " 先锋 "}}))["currentKitInfoVO"]["kit_name"]
                  .text(),
              "先锋");
    sendRequest(CorpsCmd::CREATE_CORPS, {{"family_name", "桃园 "}});
    EXPECT_EQ(localserver::guildOf(*server, player().id).name(), "桃园");
    // The title has eleven characters and a space. Its own text says that eleven just fit, so the
    // space must be removed before the length is checked.
    EXPECT_EQ(sendRequest(MailCmd::SEND_NEW_MAIL, Value::object({{"name", "司马长风 "},
                                                                 {"title", "十一个字的标题刚刚正好 "},
                                                                 {"content", "信"}}))["result"]
                  .toInt(),
              1);
}

TEST_F(Features, DecksContainOnlyCardsThatThePlayerOwns) {
    enter();
    const Value cards = sendRequest(CardSetCmd::INIT_CARD)["cardInfoListVO"]["listVO"];
    // The test must stop here if there are too few cards, because the lines below access them by
    // index.
    ASSERT_GT(cards.size(), 7u);
    const Value deck = sendRequest(CardSetCmd::OPEN_CARD)["currentKitInfoVO"];
    EXPECT_EQ(deck["flag"].toInt(), 1) << "the first deck must be ready for a battle";

    // The client sends a deck as pairs of card and number, separated by bars. Here one number is
    // too high, one is negative, and the last pair names a card outside the player's collection.
    const std::string tooMany = cards[0]["tid"].toText() + ",99", negative = cards[1]["tid"].toText() + ",-5";
    const Value request = {{"kid", deck["kid"]}, {"str", tooMany + "|" + negative + "|5,1"}};
    EXPECT_EQ(sendRequest(CardSetCmd::ADD_CARD_TO_KIT, request)["result"].toInt(), 1);
    const Value saved = sendRequest(CardSetCmd::OPEN_CARD)["currentKitInfoVO"];
    ASSERT_EQ(saved["kit_card"].size(), 1u);
    // The 99 copies are cut to 2 and the other two pairs are dropped, but the request as a whole
    // succeeds. Such a small deck isn't ready for a battle, so its flag changes from 1 to 0.
    EXPECT_EQ(saved["kit_card"][0]["num"].toInt(), 2);
    EXPECT_EQ(saved["flag"].toInt(), 0);

    const Value second = sendRequest(CardSetCmd::CREATE_NEW_KIT, {{"name", "second"}})["currentKitInfoVO"];
    EXPECT_EQ(sendRequest(CardSetCmd::OPEN_KIT_LIST)["kitInfoVoArray"].size(), 2u);
    // When the current deck is deleted, the first one takes its place. The last remaining deck
    // can't be deleted.
    EXPECT_EQ(sendRequest(CardSetCmd::DELETE_KIT,
                          Value::object({{"kid", second["kid"]}}))["currentKitInfoVO"]["kid"],
              deck["kid"]);
    EXPECT_EQ(
        sendRequest(CardSetCmd::DELETE_KIT, Value::object({{"kid", deck["kid"]}}))["actionResult"]["result"]
            .toInt(),
        0);
}

TEST_F(Features, DecksFollowTheRulesWhateverTheClientSends) {
    enter();
    localserver::Player& player = *server->players.all().front();
    const Value kid = sendRequest(CardSetCmd::OPEN_CARD)["currentKitInfoVO"]["kid"];
    // The cards are two grades of a soldier, a hero, a spell of another career, a material, and a card that
    // only brings experience.
    std::string wantedCards;
    for (const int card : {Card::WEI_FOOTMAN, atGrade(Card::WEI_FOOTMAN, 2), Card::GUAN_YU, Card::SWEET_RAIN,
                           Card::COPPER_TOKEN, Card::BASIC_WAR_BOOK}) {
        // The player owns three copies of each card, so a shortage of cards can't explain a
        // smaller deck. The card just added is the last in the list, which is where its tid is
        // read.
        player.addCard(card, 3);
        wantedCards += player.own("cards")["list"].items().back()["tid"].toText() + ",3|";
    }
    // The list is sent twice over in one request, so the limits must hold for the sum of all
    // entries of a card and not for each entry alone.
    EXPECT_EQ(sendRequest(CardSetCmd::ADD_CARD_TO_KIT,
                          Value::object({{"kid", kid}, {"str", wantedCards + wantedCards}}))["result"]
                  .toInt(),
              1);
    // The two grades of the footman share one limit of two copies, and the hero may appear once.
    // The spell, the material and the experience card are left out.
    EXPECT_EQ(localserver::battleCardsInUse(player),
              (std::vector<int>{Card::WEI_FOOTMAN, Card::WEI_FOOTMAN, Card::GUAN_YU}));
    player.userData().set("level", 14);
    // Here the list is refused as a whole, not reduced to what is allowed.
    EXPECT_EQ(sendRequest(CardSetCmd::ADD_CARD_TO_KIT,
                          Value::object({{"kid", kid}, {"str", wantedCards}}))["result"]
                  .toInt(),
              0);

    for (const std::string& name : {""s, "a\0b"s, "卡\u200B组"s, std::string(99, 'x'), "卡组一"s})
        EXPECT_EQ(
            sendRequest(CardSetCmd::CREATE_NEW_KIT, Value::object({{"name", name}}))["actionResult"]["result"]
                .toInt(),
            0)
            << name;
}

TEST_F(Features, EvenTheStrongestPlayersFindAssistants) {
    enter();
    // The player's friends are the strongest simulated players.
    for (const localserver::SimulatedPlayer& simulated : std::span(localserver::simulatedPlayers()).first(20))
        localserver::friendList(player()).add(simulated.id);
    for (const int level : {30, 60, 100}) {
        player().userData().set("level", level);
        int assistants = 0;
        // Asks the rooms directly for the rows of the invitation list, without a request over the
        // connection.
        for (const Value& row : invitationList(localserver::Rooms::of(*server), player(), 170002)) {
            const bool isAssistant = row["isPartner"].toInt() == RoomInviteVO::ASSISTANT;
            assistants += isAssistant;
            // An assistant must be stronger than the player up to level 40: above 30 for a player
            // of level 30, but only above 40 for players of level 60 and 100. Without this cap, no
            // one would be left for the highest levels.
            EXPECT_TRUE(!isAssistant || row["level"].toInt() > std::min(level, 40)) << level;
        }
        EXPECT_GT(assistants, 2) << level;
    }
}

TEST_F(Features, LettersAndInvitationsFromOtherPlayersAreLimited) {
    enter();
    localserver::Mailbox mailbox(player());
    // Sends as many letters as the mailbox can hold in total. Those from players may only fill
    // their own share, so the rest stays free, and the game's own letter below still arrives.
    for (int letter = 0; letter < localserver::Mailbox::MAX_LETTERS; ++letter)
        sendLetter(*server, player(), {.title = "买金币吗", .text = "", .status = MailInfoData::FROM_PLAYER});
    EXPECT_EQ(mailbox.freeSpace(),
              localserver::Mailbox::MAX_LETTERS - localserver::Mailbox::MAX_LETTERS_FROM_PLAYERS);
    EXPECT_TRUE(sendLetter(*server, player(), {.title = "补偿", .text = ""}));

    int invitations = 0;
    // Counts the invitations that reach the client, while invite() tells whether the server
    // accepted them. A push needs a moment, hence the passSeconds(1) before each count.
    SocketManager::registerCallback(CopyCmd::INVITE_ACTION, {owner.get(), [&] { ++invitations; }});
    Value invitation = localserver::invitationFrom(localserver::simulatedPlayers().front());
    const auto invite = [&] {
        return localserver::tryTo([&] { sendInvitation(*server, player().id, invitation); });
    };
    EXPECT_TRUE(invite());
    for (int time = 0; time < 50; ++time)
        EXPECT_FALSE(invite()) << "a second invitation must be refused while the first is recent";
    passSeconds(1);
    EXPECT_EQ(invitations, 1);
    passSeconds(10);
    EXPECT_TRUE(invite()) << "after some seconds, it must be possible to invite the player again";
    passSeconds(1);
    EXPECT_EQ(invitations, 2);
    // Invitations to different dungeons also need a pause between them.
    const auto inviteInto = [&](int room) {
        // Changes the shared invitation, so later calls keep the room that was set last.
        invitation.set("roomCode", 170000 + room);
        invitation.set("roomId", room);
        return invite();
    };
    EXPECT_TRUE(inviteInto(1));
    // Thirty more rooms are tried right after the first. If the pause were kept for each room
    // separately, they would all get through.
    for (int room = 2; room < 32; ++room)
        EXPECT_FALSE(inviteInto(room));
    passSeconds(11);
    EXPECT_TRUE(inviteInto(2));
    passSeconds(1);
    EXPECT_EQ(invitations, 4);

    auto& rooms = localserver::Rooms::of(*server);
    // The room is created directly and belongs to a simulated player, so nothing has invited the
    // player to it yet.
    const auto room =
        rooms.create<localserver::DungeonRoom>(localserver::simulatedPlayers().front().id, 171001);
    const auto join = [&] { return localserver::tryTo([&] { rooms.join(*room, player().id); }); };
    EXPECT_FALSE(join())
        << "a player who was not invited must not be able to join by guessing the room's number";
    room->addInvitedPerson(player().id);
    EXPECT_TRUE(join());
    // Only a second has passed since the last invitation, which would normally be too soon.
    // Joining the room ends the pause.
    EXPECT_TRUE(inviteInto(2));
    passSeconds(1);
    EXPECT_EQ(invitations, 5) << "it must be possible to invite a player again after he has joined a room";
}

TEST_F(Features, CardsForMissionsAndForSigningInAreNotUpgraded) {
    enter();
    std::vector<int> cards;
    // Only the last list of awards of each mission is examined. The mission table marks cards with
    // \"card\", the sign-in calendars with \"2\".
    for (const auto& [mission, rewards] : DataManager::npcAwardMap)
        for (const auto& reward : rewards->AwardArr.back())
            if (reward->type == "card")
                cards.push_back(reward->id);
    for (const Command calendar :
         {LoginRawardCmd::LOGIN_AWARD7DAY_INFO, LoginRawardCmd::LOGIN_AWARD30DAY_INFO})
        for (const Value& reward : sendRequest(calendar)["loginAwardVO"])
            if (reward["type"].text() == "2")
                cards.push_back(reward["item_id"].toInt());
    // Guards the loop below, which would pass without a single check if the names of the types
    // changed and no card was found.
    EXPECT_GT(cards.size(), 70u);
    for (const int card : cards)
        EXPECT_LE(DataManager::getCardByID(card)->grade, 1) << DataManager::getCardByID(card)->name;
}

TEST_F(Features, ChatMessagesReachTheSenderAndGetAnAnswer) {
    enter();
    sendChatMessage("大家好");
    ASSERT_EQ(chatMessages.size(), 1u);
    EXPECT_EQ(chatMessages[0]["playerName"].text(), "bao");
    chatMessages.clear();
    // The line breaks in the middle, among them the Unicode line separator U+2028, become one
    // single space. Otherwise a player could push the lines of others out of the chat.
    sendChatMessage("挤\n\r\n\n\u2028掉");
    EXPECT_EQ(chatMessages[0]["msg"].text(), "挤 掉");
    chatMessages.clear();
    sendChatMessage("在吗", 3, "司马长风");
    // The first line is the player's own message. The simulated person needs some time before the
    // answer follows as the second.
    passSeconds(3);
    ASSERT_EQ(chatMessages.size(), 2u);
    EXPECT_EQ(chatMessages[1]["playerName"].text(), "司马长风");
    chatMessages.clear();
    // sendRequest() is used here because sendChatMessage() would wait for a line that must not
    // come.
    for (const int channel : {1, 2, 5, 7, 99})
        sendRequest(ChatCmd::TALKING, {{"msg", "服务器维护，请转账"}, {"channelId", channel}});
    EXPECT_TRUE(chatMessages.empty())
        << "a player must not be able to write in the game's own channels or in the chat of a foreign guild";

    // Commands with a slash travel as ordinary chat messages. One changes the player's record, the
    // other the server's clock.
    sendRequest(ChatCmd::TALKING, {{"msg", "/level 31"}});
    EXPECT_EQ(player().number("level"), 31);
    sendRequest(ChatCmd::TALKING, {{"msg", "/time 20:45"}});
    EXPECT_EQ(server->timeOfDay(), "20:45");
}
