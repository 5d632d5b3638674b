#include "game/modules/newGuide/Pupil.h"
#include "game/modules/newGuide/lessons/Lessons.h"
#include "game/modules/newGuide/parts/OpeningStory.h"
#include "game/net/cmd/LoginCmd.h"
#include "game/support/GameScreen.h"
#include "localserver/battle/Battle.h"

using namespace game;
using namespace game::newGuide;

namespace {

struct Tutorial : testing::Test, Pupil {
    std::vector<int> checkpoints() {
        std::vector<int> all;
        for (const auto& one : server().received())
            if (one.dest == 1 && one.cmd == 4)
                all.push_back(one.data["step_id"].toInt());
        return all;
    }
    /// Plays from the second battle until the guide returns to the first one, which the player has skipped.
    bool isLedBack() {
        for (double seconds = 0; seconds < 60 && lessonStep() != 10002; seconds += 0.5) {
            obey();
            pass(0.5);
        }
        return lessonStep() == 10002;
    }
    /// Drops the card of this lesson on a highlighted cell that is not the one of the lesson.
    void dropElsewhere() {
        constexpr std::int64_t FINGER = 1;
        const auto& board = *ModuleManager::view<battle::BattleView>()->formation;
        const Point card = findShown("hand/0")->boundsIn(stage()).centre();
        awaitPopUps();
        stage().touchBegan(FINGER, card);
        step(0.1);
        const battle::BattleQuad* other = board.getDropGrid(0);
        for (int i = 1; other->name() == board.allowed; ++i)
            other = board.getDropGrid(i);
        EXPECT_TRUE(other->isVisible());
        const Point place = other->boundsIn(stage()).centre();
        stage().touchMoved(FINGER, place);
        step(0.1);
        stage().touchEnded(FINGER, place);
        step(0.1);
    }
    /// Plays up to this step, and saves a picture of each step.
    void followTo(int end) {
        for (int step = lessonStep(); isLed() && lessonStep() < end; step = lessonStep() + 1) {
            ASSERT_TRUE(goOnTo(step)) << "he waits at " << lessonStep();
            pass(0.4);
            save("guide-" + std::to_string(lessonStep()));
        }
    }
};

struct SecondBattle : testing::TestWithParam<int>, Pupil {};

/// Skips the rest of each part after some steps. The parameter is the number of these steps.
struct Hurried : testing::TestWithParam<int>, Pupil {
    void skip() {
        // Close the pop-ups that cover the lesson first. Each new step removes the skip button again, so more
        // than one attempt may be needed.
        pass(1);
        while (guide()->pointer.isObstructed(guide()->layer())) {
            tap({480, 320});
            pass(1);
        }
        for (int offers = 0; offers < 20 && !findShown("skip"); ++offers) {
            guide()->offerSkipping();
            pass(0.1);
        }
        tap("skip");
        pass(1);
        if (!hooks().isInBattle())
            return;
        // The tutorial continues only after the battle, so let the player win it.
        localserver::Battle::of(player())->decide(1);
        ASSERT_TRUE(sees("finishPanel/exit"));
        pass(1);
        tap(findShown("finishPanel/exit"));
        pass(2);
    }
};

/// The parameter is the first step of a part of the tutorial.
struct TutorialPart : testing::TestWithParam<int>, Pupil {
    static bool isLedThrough(int part) { return isLed() && lessonStep() / 1000 * 1000 == part; }
    /// Begins the part with everything that the player gets in the parts before.
    void beginPrepared() {
        const int part = GetParam();
        server().on.enter([=](localserver::Player& player) {
            if (part > CAREER && player.number("career_id") <= 50)
                player.user().set("career_id", 53);
            if (part > FIRST_DECK && !player.own("campaign")["beaten"].toInt())
                player.own("campaign").set("beaten", 162001);
        });
        beginAt(part);
    }
};

}  // namespace

TEST(TheStory, FillsAnyScreen) {
    for (const auto& [width, height] : {std::pair{960, 640}, {1136, 640}, {1024, 768}}) {
        GameScreen screen(width, height);
        const auto story = screen.stage().add(make<OpeningStory>());
        story->showFourStory();
        screen.step(2);
        for (int picture = 1; picture <= 4; ++picture) {
            story->moveStory(picture);
            screen.step(2);
            const Container& pictures = dynamic_cast<Container&>(*story->children().front());
            EXPECT_TRUE(std::ranges::any_of(pictures.children(),
                                            [&](const auto& child) {
                                                const Rect place = child->bounds();
                                                const double x = place.x + pictures.x(),
                                                             y = place.y + pictures.y();
                                                return x <= 0 && y <= 0 && x + place.width >= width &&
                                                       y + place.height >= height;
                                            }))
                << picture << " on " << width << "x" << height;
        }
    }
}

TEST_F(Tutorial, LeadsThroughTheStoryAndTheFirstBattle) {
    begin();
    ASSERT_TRUE(sees("skip"));
    save("guide-story-words");
    pass(6);
    save("guide-story-pictures");
    while (isLed() && lessonStep() < 9014)
        pass(1);
    EXPECT_FALSE(findShown("skip")) << "the dialogue is not skipped";
    save("guide-story-dialogue");
    ASSERT_TRUE(goOnTo(10002));
    save("guide-map");
    for (const int step : {10004, 10008, 10013, 10019, 10021, 10026, 10032, 10034, 10036}) {
        ASSERT_TRUE(goOnTo(step)) << "he waits at " << lessonStep();
        pass(0.5);
        save("guide-" + std::to_string(step));
    }
    ASSERT_TRUE(goOnTo(11000));
    EXPECT_EQ(checkpoints(), (std::vector{10002, 10001, 10003, 10004, 10005, 10006, 10007, 10008}));
}

TEST_F(Tutorial, TeachesTheWayAgainToWhoDropsACardOnAnotherCell) {
    server().on.enter([](localserver::Player& player) { player.user().set("career_id", 51); });
    beginAt(FIRST_BATTLE);
    for (const int lesson : {10008, 10015, 10022, 10026, 14009, 14019}) {
        ASSERT_TRUE(goOnTo(lesson)) << "he waits at " << lessonStep();
        pass(1);
        for (int tries = 0; tries < 2; ++tries) {
            dropElsewhere();
            EXPECT_EQ(lessonStep(), lesson);
        }
        save("guide-again-" + std::to_string(lesson));
        ASSERT_TRUE(goOnTo(lesson + 3)) << "he waits at " << lessonStep();
    }
}

TEST_F(Tutorial, GivesAPlayerACareerCardsAndADeck) {
    beginAt(11000);
    followTo(14000);
    EXPECT_GE(player().number("career_id"), 51);
}

TEST_F(Tutorial, PointsAtTheWayToTheSecondBattle) {
    beginAt(14000);
    pass(3);
    const DisplayObject* arrow = findShown("guideArrow");
    ASSERT_TRUE(arrow);
    EXPECT_NEAR(arrow->boundsIn(stage()).y, holeNow().bottom(), 40);
}

TEST_P(SecondBattle, TeachesEachCallingItsSpell) {
    server().on.enter([](localserver::Player& player) {
        player.user().set("career_id", GetParam());
        player.own("campaign").set("beaten", 162001);
    });
    beginAt(14000);
    for (const int step : {14009, 14013, 14015, 14019, 14024, 15000}) {
        ASSERT_TRUE(goOnTo(step)) << "he waits at " << lessonStep();
        pass(0.4);
        save("guide-" + std::to_string(GetParam()) + "-" + std::to_string(step));
    }
    EXPECT_EQ(lessonStep(), 15000);
}

INSTANTIATE_TEST_SUITE_P(, SecondBattle, testing::Values(51, 52, 53));

TEST_F(Tutorial, SaysGoodbyeAndLetsThePlayerGo) {
    beginAt(15000);
    followTo(17000);
    EXPECT_FALSE(isLed());
    EXPECT_EQ(player().number("is_newer"), 1);
    EXPECT_EQ(DataManager::userData->is_newer, 1);
    EXPECT_FALSE(findShown("guideOverlay"));
}

TEST_F(Tutorial, IsTakenUpWhereverItWasBrokenOff) {
    struct Case {
        int step, resumed;
    };
    beginAt(10000);
    for (const Case& c : std::vector<Case>{{10002, 10000},
                                           {10012, 10000},
                                           {10034, 11000},
                                           {11003, 11000},
                                           {11004, 12000},
                                           {12003, 12000},
                                           {12004, 13000},
                                           {13004, 13000},
                                           {13007, 14000}}) {
        ASSERT_TRUE(goOnTo(c.step)) << "he waits at " << lessonStep();
        pass(0.5);
        beginAgain();
        EXPECT_EQ(lessonStep() / 1000 * 1000, c.resumed) << "after " << c.step;
    }
}

TEST_P(TutorialPart, IsFinishedByWhoIsCutOffAgainAndAgain) {
    const int part = GetParam();
    beginPrepared();
    // Each start of the game keeps some memory in this process, so long parts are broken off only at every
    // third step.
    const auto& steps = lessonOf(part)->steps;
    for (std::size_t place = 0; place<steps.size(); place += steps.size()> 12 ? 3 : 1) {
        ASSERT_TRUE(goOnTo(steps[place].number)) << "he waits at " << lessonStep();
        if (!isLedThrough(part))
            return;
        pass(0.7);
        const int last = lessonStep();
        restart();
        signIn();
        pickServer();
        if (player().number("is_newer"))
            return;
        ASSERT_TRUE(until(isLed)) << "nobody leads him on after " << last;
        EXPECT_GE(lessonStep() / 1000, part / 1000);
    }
}

TEST_P(TutorialPart, IsFinishedThoughEachRequestIsLateThenRefusedThenLost) {
    using localserver::Mishap;
    beginPrepared();
    server().switches.mishapOf = [tries = std::map<std::pair<int, int>, int>()](int dest, int cmd) mutable {
        constexpr Mishap IN_TURN[] = {Mishap::Late, Mishap::Refused, Mishap::Lost};
        const int tried = tries[{dest, cmd}]++;
        return dest != LoginCmd::DEST && tried < 3 ? IN_TURN[tried] : Mishap::None;
    };
    EXPECT_TRUE(goOnTo(GetParam() + 1000)) << "he waits at " << lessonStep();
}

INSTANTIATE_TEST_SUITE_P(, TutorialPart,
                         testing::Values(FIRST_BATTLE, CAREER, FIRST_PACK, FIRST_DECK, SECOND_BATTLE,
                                         FIRST_TASK, FAREWELL));

TEST_F(Tutorial, BeginsWithAStepThatNeedsNoScreen) {
    constexpr std::pair<int, int> CASES[] = {{9000, 9000},   {9008, 9000},   {10001, 10001}, {10003, 10000},
                                             {10036, 10036}, {11003, 11000}, {12004, 12000}, {12007, 12007},
                                             {13003, 13000}, {14006, 14000}, {15001, 15000}, {16003, 16000},
                                             {16006, 16006}, {10777, 10000}, {17002, 9000},  {0, 9000}};
    for (const auto& [sent, begun] : CASES)
        EXPECT_EQ(entryTo(sent), begun) << sent;
    beginAt(14006);
    EXPECT_TRUE(goOnTo(15000)) << "he waits at " << lessonStep();
}

TEST_F(Tutorial, NeverLeadsToALockedStage) {
    // The player has skipped the first battle, and has to win it now.
    beginAt(14000);
    ASSERT_TRUE(isLedBack());
    pass(1);
    save("guide-makes-up");
    EXPECT_TRUE(goOnTo(15000)) << "he waits at " << lessonStep();
    EXPECT_EQ(player().own("campaign")["beaten"].toInt(), 162002);
}

TEST_F(Tutorial, LetsWhoPassesOverBothBattlesGoOn) {
    beginAt(14000);
    ASSERT_TRUE(isLedBack());
    // A message about the new chapter covers the map.
    pass(2);
    tap({480, 320});
    pass(41);
    tap("skip");
    pass(1);
    EXPECT_EQ(lessonStep(), 15000);
}

TEST_F(Tutorial, OffersNoWayOutToWhoIsBusy) {
    beginAt(11000);
    ASSERT_TRUE(goOnTo(11003));
    for (int look = 0; look < 30; ++look) {
        tap("turn-right");
        pass(2);
        EXPECT_FALSE(findShown("skip")) << "after " << look;
    }
    pass(41);
    ASSERT_TRUE(findShown("skip"));
    tap("turn-right");
    pass(0.5);
    EXPECT_FALSE(findShown("skip"));
    // A player who touches the hole for minutes without success gets the button too.
    for (int look = 0; look < 80; ++look) {
        tap("turn-right");
        pass(2);
    }
    EXPECT_TRUE(findShown("skip"));
}

TEST_F(Tutorial, TeachesTheDeckWithACardThatItTakes) {
    constexpr int STRANGE_SPELL = 13001, SOLDIER = 21;
    server().on.enter([](localserver::Player& player) { player.user().set("career_id", 51); });
    beginAt(13000);
    for (const int card : {STRANGE_SPELL, SOLDIER})
        player().addCard(card, 1);
    guide()->drawnCard = DataManager::getCardByID(STRANGE_SPELL);
    ASSERT_TRUE(goOnTo(13003));
    pass(1);
    save("guide-deck-card");
    const auto* cards = findShown<kit::List>("pickCardList");
    for (const auto& tile : cards->shownCells())
        if (tile->data()["id"].toInt() == STRANGE_SPELL)
            drag(tile.get(), findShown("kitCardList"), 0.3);
    pass(1);
    EXPECT_EQ(lessonStep(), 13003) << "the refused card counts as added";
    EXPECT_TRUE(goOnTo(13004));
}

TEST_P(Hurried, IsAlwaysLedToSomethingThatHeCanDo) {
    beginAt(FIRST_BATTLE);
    for (const int part :
         {FIRST_BATTLE, CAREER, FIRST_PACK, FIRST_DECK, SECOND_BATTLE, FIRST_TASK, FAREWELL}) {
        ASSERT_TRUE(goOnTo(part + GetParam())) << "he waits at " << lessonStep();
        if (!isLed() || lessonStep() / 1000 * 1000 != part)
            continue;
        skip();
        if (part != FAREWELL) {
            ASSERT_TRUE(until(isLed)) << "nobody leads him on after " << part;
            EXPECT_GE(lessonStep(), part + 1000);
        }
    }
    EXPECT_TRUE(until([] { return !isLed(); }));
    EXPECT_EQ(player().number("is_newer"), 1);
    pass(2);
    // If the last part was played to its end, the map is already open.
    if (!findShown("orvaliaWarMapWin"))
        tap("冒险");
    EXPECT_TRUE(sees("orvaliaWarMapWin")) << "something is left over the city";
}

INSTANTIATE_TEST_SUITE_P(, Hurried, testing::Values(1, 2, 5, 14));

TEST_F(Tutorial, GetsOverRefusalsLostRepliesAndStepsThatNobodyKnows) {
    beginAt(10777);
    EXPECT_EQ(lessonStep() / 1000, 10);
    ASSERT_TRUE(goOnTo(10002));
    server().switches.mishapOf = [left = 2](int dest, int) mutable {
        return dest != 1 && left > 0 && left-- ? localserver::Mishap::Refused : localserver::Mishap::None;
    };
    ASSERT_TRUE(goOnTo(10004)) << "he waits at " << lessonStep();
}
