// Two players do random things with the same rooms. They do them at the same time, so that their requests can
// reach the server in any order.
#include "engine/text/Text.h"
#include "game/controls/rooms/LookOtherCardsWin.h"
#include "game/modules/copy/InDungeons.h"
#include "game/records/copy/DungeonRules.h"

using namespace game;
using namespace game::copy;

namespace {

// A hidden child is skipped together with everything below it, so a text counts only if it and the
// containers between it and part are visible. The visibility of part itself is not tested. The
// texts go into a set, so words that stand twice in a seat count once.
void collectTexts(const Container& part, std::set<std::string>& texts) {
    for (const auto& child : part.children())
        if (const auto* words = dynamic_cast<const Text*>(child.get()); words && child->isVisible())
            texts.insert(words->text());
        else if (const auto* container = dynamic_cast<const Container*>(child.get());
                 container && child->isVisible())
            collectTexts(*container, texts);
}

struct TwoPlayers : testing::Test, InDungeons {
    // The generator returns unsigned numbers, so the remainder lies between 0 and limit - 1. The
    // limit must be greater than 0.
    int randomBelow(int limit) { return static_cast<int>(random() % limit); }

    /// Returns the names of the controls that the user can tap on the current screen. A name that stands here
    /// twice is chosen more often.
    std::vector<std::string> tapTargets() {
        // The dialog for a new room is tested first, so while it is on the stage only its own
        // controls are chosen. Dungeon 170002 and 确定 stand here twice, so each has two chances in
        // six.
        if (copyView().copyCreateRoomWin->isOnStage())
            return {"dungeon170001", "dungeon170002", "dungeon170002", "确定", "确定", "返回"};
        if (isInRoom())
            return {"main",
                    "seat1",
                    "seat2",
                    "closeSeat",
                    "changeCopy",
                    "close",
                    "invite" + std::to_string(mate().player().id)};
        const std::string matesRoom = "room" + std::to_string(mate().session->roomId());
        // The mate's room has two chances in three, which brings the two players together often.
        return {"创建", matesRoom, matesRoom};
    }

    void tapAnything() {
        const auto names = tapTargets();
        const std::string& name = names[randomBelow(std::ssize(names))];
        // In a room, the search begins at the room window, so a control with the same name
        // elsewhere on the stage is not tapped.
        Container& screen = isInRoom() ? *copyView().copyRoomWin : static_cast<Container&>(stage());
        // The three Chinese names are button labels and can be tapped by their text. If another
        // name is not found, such as a room that the list does not show, this step passes without
        // a tap.
        if (const DisplayObject* target = screen.find(name))
            tap(target);
        else if (name == "创建" || name == "确定" || name == "返回")
            tap(name.c_str());
    }

    void letMateAct() {
        constexpr Command ROOM_COMMANDS[] = {CopyCmd::COPY_ROOM_READY,    CopyCmd::COPY_CANCEL_READY,
                                             CopyCmd::COPY_LEFT_ROOM,     CopyCmd::COPY_ROOM_CHANGE_POS,
                                             CopyCmd::COPY_ROOM_OPEN_POS, CopyCmd::COPY_ROOM_CLOSE_POS};
        const auto sendField = [&](Command command, const char* field, int value) {
            mate().send(command, {{field, value}});
        };
        // Of the 16 numbers, 0 makes a room, 1 to 4 join the player's room, and 6 to 12 send a
        // room command. A 5 connects again in one case of six and otherwise falls through to the
        // room commands. A 13 asks for a match if both sessions have the same room number. With 14
        // and 15 the mate does nothing.
        const int choice = randomBelow(16);
        if (choice == 0)
            sendField(CopyCmd::COPY_MAKE_ROOM, "copy_id", randomBelow(6) ? 170002 : FIRST_DUNGEON_ID);
        else if (choice <= 4)
            sendField(CopyCmd::COPY_JOIN_ROOM, "room_id", copyModel().session->roomId());
        else if (choice == 5 && randomBelow(6) == 0)
            mate().connect();
        else if (choice <= 12)
            mate().sendForRoom(ROOM_COMMANDS[randomBelow(std::size(ROOM_COMMANDS))],
                               {{"pos", randomBelow(4)}});
        else if (choice == 13 && copyModel().session->roomId() == mate().session->roomId())
            mate().sendForRoom(CopyCmd::COPY_MATCH_ROOM);
    }

    void exchangeMessages() {
        // The clock moves before the connections are polled and the timers fire, so each round
        // works with the new time. waitForServer() follows only if the mate still lacks a reply.
        for (int round = 0; round < 8; ++round) {
            RealTime::step(1);
            TcpClient::pollAll();
            Timer::fireDue();
        }
        if (!mate().hasAllReplies())
            waitForServer();
        step();
    }

    // The deck window is closed through its own button, so its handler for closing runs. The room
    // window and the dialog for a new room stay open, because the next step goes on with them.
    void closePopUps() {
        for (const auto& popUp : PopUps::all())
            if (auto* matesDeck = dynamic_cast<LookOtherCardsWin*>(popUp.get()))
                matesDeck->find("close")->dispatch("triggered");
            else if (popUp.get() != &copyView() && popUp.get() != copyView().copyCreateRoomWin.get())
                popUp->removeFromParent();
    }

    void finishBattle() {
        // Battles 4, 8, 12 and so on are won, and the others are lost. Only after a victory is
        // there a draw window to close.
        const bool isWon = ++battleCount % 4 == 0;
        decideBattle(isWon ? 1 : 2);
        if (isWon) {
            ASSERT_TRUE(awaitDrawEnd());
            drawWindow().closeButton()->dispatch("triggered");
        }
        // Both counts of runs go back to 0 after the battle, so they do not add up over the many
        // steps.
        for (localserver::Player* serverPlayer : {&player(), &mate().player()})
            serverPlayer->own("dungeons").set("runs", 0);
        waitForServer();
    }

    void expectSeatsShown(const localserver::Room& room) {
        for (int pos = 1; pos <= 2; ++pos) {
            // Positions count from 1, but the server's list of seats counts from 0.
            const auto& serverSeat = room.seats()[pos - 1];
            std::set<std::string> texts;
            collectTexts(*copyView().find<Container>("seat" + std::to_string(pos)), texts);
            // Each comparison works in both directions: a name must stand in the seat of its
            // player and must be absent from the other seat.
            for (localserver::Player* serverPlayer : {&player(), &mate().player()})
                EXPECT_EQ(texts.contains(serverPlayer->name()), serverSeat.id == serverPlayer->id);
            EXPECT_EQ(texts.contains(text("fangzhu")), serverSeat.id == room.owner());
            EXPECT_EQ(texts.contains(text("zhunbei")), serverSeat.isReady);
        }
    }

    // The fixed seed gives the same sequence of numbers in each run of the test.
    std::mt19937 random{13};
    int battleCount = 0;
};

}  // namespace

TEST_F(TwoPlayers, BothPlayersAlwaysSeeTheRoomAsItIsOnTheServer) {
    mate();
    openHall();
    int stepsTogether = 0, stepsAsGuest = 0;
    // An ASSERT in a helper leaves only that helper, so the loop itself must look for failures.
    for (int stepNumber = 0; stepNumber < 3000 && !HasFailure(); ++stepNumber) {
        SCOPED_TRACE("step " + std::to_string(stepNumber));
        // The hall may show an old list of rooms. Often load it again before the next tap.
        if (isInHall() && randomBelow(2)) {
            copyModel().request("open_hall");
            exchangeMessages();
        }
        awaitPopUps();
        // Both players act before any messages are exchanged, so neither knows what the other has
        // just done.
        letMateAct();
        tapAnything();
        exchangeMessages();
        if (localserver::Battle::of(player())) {
            finishBattle();
        } else if (auto* matesBattle = localserver::Battle::of(mate().player())) {
            // The player is not in a battle here, so there is no result screen to close, and the
            // server can end the mate's battle directly.
            matesBattle->endNow(2);
            exchangeMessages();
        }
        closePopUps();

        const auto room = serverRoom();
        const int matesId = mate().player().id;
        ASSERT_EQ(seatsOf(*copyModel().session), seatsOf(room, player().id));
        // The mate's room is looked up separately, because the two players can be in different
        // rooms.
        ASSERT_EQ(seatsOf(*mate().session), seatsOf(serverRooms().roomOf(matesId), matesId));
        // The seat data has been compared by now. The checks of the screen and the two counters
        // are skipped while the dialog is open.
        if (copyView().copyCreateRoomWin->isOnStage())
            continue;
        ASSERT_EQ(isInRoom(), room != nullptr);
        ASSERT_NE(isInRoom(), isInHall());
        if (room)
            expectSeatsShown(*room);
        stepsTogether += room && room->players().size() == 2;
        stepsAsGuest += room && room->owner() == matesId;
    }
    // These limits show that the random steps really reached the interesting situations. More than
    // four battles also means that at least one, the fourth, was won.
    EXPECT_GT(stepsTogether, 300);
    EXPECT_GT(stepsAsGuest, 50);
    EXPECT_GT(battleCount, 4);
}
