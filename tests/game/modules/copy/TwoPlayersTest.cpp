// Two players do random things with the same rooms. They do them at the same time, so that their requests can
// reach the server in any order.
#include "engine/text/Text.h"
#include "game/controls/rooms/LookOtherCardsWin.h"
#include "game/modules/copy/InDungeons.h"
#include "game/records/copy/DungeonRules.h"

using namespace game;
using namespace game::copy;

namespace {

void collectTexts(const Container& part, std::set<std::string>& texts) {
    for (const auto& child : part.children())
        if (const auto* words = dynamic_cast<const Text*>(child.get()); words && child->isVisible())
            texts.insert(words->text());
        else if (const auto* below = dynamic_cast<const Container*>(child.get()); below && child->isVisible())
            collectTexts(*below, texts);
}

struct TwoPlayers : testing::Test, InDungeons {
    int roll(int sides) { return static_cast<int>(dice() % sides); }

    /// Returns the names of the controls that the user can tap on the current screen. A name that stands here
    /// twice is chosen more often.
    std::vector<std::string> targets() {
        if (window().copyCreateRoomWin->isOnStage())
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
        return {"创建", matesRoom, matesRoom};
    }

    void tapAnything() {
        const auto names = targets();
        const std::string& name = names[roll(std::ssize(names))];
        Container& screen = isInRoom() ? *window().copyRoomWin : static_cast<Container&>(stage());
        if (const DisplayObject* target = screen.find(name))
            tap(target);
        else if (name == "创建" || name == "确定" || name == "返回")
            tap(name.c_str());
    }

    void letMateAct() {
        constexpr int WISHES[] = {CopyCmd::COPY_ROOM_READY,    CopyCmd::COPY_CANCEL_READY,
                                  CopyCmd::COPY_LEFT_ROOM,     CopyCmd::COPY_ROOM_CHANGE_POS,
                                  CopyCmd::COPY_ROOM_OPEN_POS, CopyCmd::COPY_ROOM_CLOSE_POS};
        const auto ask = [&](int cmd, const char* field, int value) {
            mate().send(CopyCmd::DEST, cmd, Value::object({{field, value}}));
        };
        const int deed = roll(16);
        if (deed == 0)
            ask(CopyCmd::COPY_MAKE_ROOM, "copy_id", roll(6) ? 170002 : FIRST_DUNGEON);
        else if (deed <= 4)
            ask(CopyCmd::COPY_JOIN_ROOM, "room_id", rooms().session->roomId());
        else if (deed == 5 && roll(6) == 0)
            mate().connect();
        else if (deed <= 12)
            mate().wish(WISHES[roll(std::size(WISHES))], Value::object({{"pos", roll(4)}}));
        else if (deed == 13 && rooms().session->roomId() == mate().session->roomId())
            mate().wish(CopyCmd::COPY_MATCH_ROOM);
    }

    void comeToRest() {
        for (int turn = 0; turn < 8; ++turn) {
            RealTime::step(1);
            TcpClient::pollAll();
            Timer::fireDue();
        }
        if (!mate().isAnswered())
            settle();
        step();
    }

    void removeToasts() {
        for (const auto& popUp : PopUps::all())
            if (auto* matesDeck = dynamic_cast<LookOtherCardsWin*>(popUp.get()))
                matesDeck->find("close")->dispatch("triggered");
            else if (popUp.get() != &window() && popUp.get() != window().copyCreateRoomWin.get())
                popUp->removeFromParent();
    }

    void fightItOut() {
        const bool isWon = ++battles % 4 == 0;
        decide(isWon ? 1 : 2);
        if (isWon) {
            ASSERT_TRUE(awaitDrawEnd());
            draw().closeButton()->dispatch("triggered");
        }
        for (localserver::Player* one : {&player(), &mate().player()})
            one->own("dungeons").set("runs", 0);
        settle();
    }

    void expectSeatsShown(const localserver::Room& room) {
        for (int pos = 1; pos <= 2; ++pos) {
            const auto& sitter = room.seats()[pos - 1];
            std::set<std::string> shown;
            collectTexts(*window().find<Container>("seat" + std::to_string(pos)), shown);
            for (localserver::Player* one : {&player(), &mate().player()})
                EXPECT_EQ(shown.contains(one->name()), sitter.id == one->id);
            EXPECT_EQ(shown.contains(text("fangzhu")), sitter.id == room.owner());
            EXPECT_EQ(shown.contains(text("zhunbei")), sitter.isReady);
        }
    }

    std::mt19937 dice{13};
    int battles = 0;
};

}  // namespace

TEST_F(TwoPlayers, WhateverTheyDoBothSeeTheServersRoom) {
    mate();
    openHall();
    int together = 0, asGuest = 0;
    for (int done = 0; done < 3000 && !HasFailure(); ++done) {
        SCOPED_TRACE("step " + std::to_string(done));
        // The hall may show an old list of rooms. Often load it again before the next tap.
        if (isInHall() && roll(2)) {
            rooms().request("open_hall");
            comeToRest();
        }
        awaitPopUps();
        letMateAct();
        tapAnything();
        comeToRest();
        if (localserver::Battle::of(player())) {
            fightItOut();
        } else if (auto* matesOwn = localserver::Battle::of(mate().player())) {
            matesOwn->decide(2);
            comeToRest();
        }
        removeToasts();

        const auto room = serverRoom();
        const int matesId = mate().player().id;
        ASSERT_EQ(seatsOf(*rooms().session), seatsOf(room, player().id));
        ASSERT_EQ(seatsOf(*mate().session), seatsOf(serverRooms().roomOf(matesId), matesId));
        if (window().copyCreateRoomWin->isOnStage())
            continue;
        ASSERT_EQ(isInRoom(), room != nullptr);
        ASSERT_NE(isInRoom(), isInHall());
        if (room)
            expectSeatsShown(*room);
        together += room && room->players().size() == 2;
        asGuest += room && room->owner() == matesId;
    }
    EXPECT_GT(together, 300);
    EXPECT_GT(asGuest, 50);
    EXPECT_GT(battles, 4);
}
