/*
 * Plays the tutorial for new players against a local server and checks that they can get through
 * it, even after restarts, refused or lost requests, wrong drops and skipped battles. Handlers
 * that change the entering player are set first, then the guide is started at a step, and
 * followGuideTo or followGuideOnce acts as an obedient player. A step number divided by 1000 gives
 * its part, so 13007 belongs to part 13000. followGuideTo can succeed with the guide beyond the
 * wanted step or already finished, which is why several tests compare the step again.
 */
#include "game/controls/AfterLesson.h"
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
    // Reads back what the client reported, in the order in which the server received it. Repeated
    // steps stay in the list, so a test can notice a step that was sent twice.
    std::vector<int> checkpoints() {
        std::vector<int> steps;
        for (const auto& request : server().receivedRequests())
            if (request.command == LoginCmd::SET_USER_STEP)
                steps.push_back(request.data["step_id"].toInt());
        return steps;
    }
    /// Plays from the second battle until the guide returns to the first one, which the player has skipped.
    bool followGuideToFirstBattle() {
        // The limit of 60 seconds allows 120 rounds, so a guide that is stuck fails the test
        // instead of hanging it. The loop can end for either reason, so the step is compared once
        // more for the result.
        for (double seconds = 0; seconds < 60 && lessonStep() != 10002; seconds += 0.5) {
            followGuideOnce();
            passSeconds(0.5);
        }
        return lessonStep() == 10002;
    }
    /// Drops the card of this lesson on a highlighted cell that is not the one of the lesson.
    void dropElsewhere() {
        // The three touch events must carry the same number to count as one drag of one finger.
        constexpr std::int64_t FINGER = 1;
        const auto& board = *ModuleManager::view<battle::BattleView>()->formation;
        const Point card = findShown("hand/0")->boundsIn(stage()).centre();
        awaitPopUps();
        stage().touchBegan(FINGER, card);
        step(0.1);
        // Takes the first cell whose name differs from the allowed one: cell 0 in most lessons, or
        // cell 1 if the lesson wants cell 0. The board must have such a cell, because nothing else
        // ends the search.
        const battle::BattleQuad* otherCell = board.getDropGrid(0);
        for (int i = 1; otherCell->name() == board.allowedCell; ++i)
            otherCell = board.getDropGrid(i);
        // A drop on a hidden cell would not be a mistake that a player can make, so it would prove
        // nothing about the lesson.
        EXPECT_TRUE(otherCell->isVisible());
        const Point dropPosition = otherCell->boundsIn(stage()).centre();
        stage().touchMoved(FINGER, dropPosition);
        step(0.1);
        stage().touchEnded(FINGER, dropPosition);
        step(0.1);
    }
    /// Plays up to this step, and saves a picture of each step.
    void saveStepsUpTo(int end) {
        // The first round asks for the current step, so the starting step gets a picture too.
        // Later rounds count from the step that was really reached, because the guide may have
        // gone past the one asked for. The loop also ends when the guide does.
        for (int step = lessonStep(); isGuided() && lessonStep() < end; step = lessonStep() + 1) {
            // A failed ASSERT leaves just this helper. The calling test still runs its own checks
            // afterwards.
            ASSERT_TRUE(followGuideTo(step)) << "the guide must go on after step " << lessonStep();
            passSeconds(0.4);
            save("guide-" + std::to_string(lessonStep()));
        }
    }
};

// The parameter is the career of the player, which decides the spell that the battle teaches.
struct SecondBattle : testing::TestWithParam<int>, Pupil {};

/// Skips the rest of each part after some steps. The parameter is the number of these steps.
struct Hurried : testing::TestWithParam<int>, Pupil {
    // Leaves the current part through the skip button. If the player is then in a battle, it also
    // wins that battle and closes the result, so that the caller finds the guide ready for the
    // next part.
    void skip() {
        // Close the pop-ups that cover the lesson first. Each new step removes the skip button again, so more
        // than one attempt may be needed.
        passSeconds(1);
        while (guide()->pointer.isObstructed(guide()->layer())) {
            tap({480, 320});
            passSeconds(1);
        }
        // Offers the button up to 20 times, a tenth of a second apart, and stops as soon as it
        // stays on the screen.
        for (int offers = 0; offers < 20 && !findShown("skip"); ++offers) {
            guide()->showSkipButton();
            passSeconds(0.1);
        }
        tap("skip");
        passSeconds(1);
        if (!hooks().isInBattle())
            return;
        // The tutorial continues only after the battle, so let the player win it.
        localserver::Battle::of(player())->endNow(1);
        ASSERT_TRUE(waitForObject("finishPanel/exit"));
        passSeconds(1);
        tap(findShown("finishPanel/exit"));
        passSeconds(2);
    }
};

/// The parameter is the first step of a part of the tutorial.
struct TutorialPart : testing::TestWithParam<int>, Pupil {
    // The step number alone is not enough, because lessonStep keeps its last value after the guide
    // has ended. The integer division drops the last three digits: 13007 / 1000 * 1000 is 13000.
    static bool isInPart(int part) { return isGuided() && lessonStep() / 1000 * 1000 == part; }
    /// Begins the part with everything that the player gets in the parts before.
    void beginPart() {
        const int part = GetParam();
        // The handler may run again at later sign-ins, so it fills in just what is lacking: a
        // career above 50 and existing progress in the campaign stay as they are. The comparisons
        // rely on the part numbers rising in the order of play. `part` is copied, because the
        // handler outlives this method.
        server().on.onEnter([=](localserver::Player& player) {
            if (part > CAREER && player.number("career_id") <= 50)
                player.userData().set("career_id", 53);
            if (part > FIRST_DECK && !player.own("campaign")["beaten"].toInt())
                player.own("campaign").set("beaten", 162001);
        });
        beginAtStep(part);
    }
};

}  // namespace

TEST(TheStory, FillsAnyScreen) {
    // The sizes have the ratios 1.5, 1.775 and 1.33, so a picture that is scaled for one of them
    // can leave a gap on another.
    for (const auto& [width, height] : {std::pair{960, 640}, {1136, 640}, {1024, 768}}) {
        GameScreen screen(width, height);
        const auto story = screen.stage().add(make<OpeningStory>());
        story->showFourStory();
        screen.step(2);
        for (int picture = 1; picture <= 4; ++picture) {
            story->moveStory(picture);
            screen.step(2);
            // The cast to a reference throws if the first child is no container, so a changed
            // layout of the story fails here.
            const Container& pictures = dynamic_cast<Container&>(*story->children().front());
            // One child that covers the screen is enough, so smaller children beside it do no
            // harm.
            EXPECT_TRUE(std::ranges::any_of(pictures.children(),
                                            [&](const auto& child) {
                                                const Rect bounds = child->bounds();
                                                // The bounds of a child are relative to its
                                                // container, so the offset of the container is
                                                // added. A child at 960 in a container at -960
                                                // starts at 0. To cover a width of 1136, it must
                                                // start at 0 or less and end at 1136 or more.
                                                const double x = bounds.x + pictures.x(),
                                                             y = bounds.y + pictures.y();
                                                return x <= 0 && y <= 0 && x + bounds.width >= width &&
                                                       y + bounds.height >= height;
                                            }))
                << "picture " << picture << " must fill a screen of " << width << "x" << height;
        }
    }
}

TEST_F(Tutorial, LeadsThroughTheStoryAndTheFirstBattle) {
    beginTutorial();
    ASSERT_TRUE(waitForObject("skip"));
    save("guide-story-words");
    passSeconds(6);
    save("guide-story-pictures");
    // Nothing is tapped here, so the story has to reach its dialogue at step 9014 by the passing
    // of time alone.
    while (isGuided() && lessonStep() < 9014)
        passSeconds(1);
    EXPECT_FALSE(findShown("skip")) << "the dialogue must have no skip button";
    save("guide-story-dialogue");
    ASSERT_TRUE(followGuideTo(10002));
    save("guide-map");
    for (const int step : {10004, 10008, 10013, 10019, 10021, 10026, 10032, 10034, 10036}) {
        ASSERT_TRUE(followGuideTo(step)) << "the guide must go on after step " << lessonStep();
        passSeconds(0.5);
        save("guide-" + std::to_string(step));
    }
    ASSERT_TRUE(followGuideTo(11000));
    // The comparison is exact: a report that is missing, repeated or out of order fails. Step
    // 10002 is reported before 10001, and nothing is reported between 10008 and the start of part
    // 11000.
    EXPECT_EQ(checkpoints(), (std::vector{10002, 10001, 10003, 10004, 10005, 10006, 10007, 10008}));
}

TEST_F(Tutorial, RepeatsTheLessonAfterACardIsDroppedOnAnotherCell) {
    server().on.onEnter([](localserver::Player& player) { player.userData().set("career_id", 51); });
    beginAtStep(FIRST_BATTLE);
    // The first four lessons belong to the first battle and the last two to the second, so the
    // test plays through the parts between them as well.
    for (const int lesson : {10008, 10015, 10022, 10026, 14009, 14019}) {
        ASSERT_TRUE(followGuideTo(lesson)) << "the guide must go on after step " << lessonStep();
        passSeconds(1);
        EXPECT_TRUE(findShown("guideFrame")) << "the player must see where to drop the card";
        // The second wrong drop shows that the card and the board still react after the lesson has
        // been repeated once.
        for (int tries = 0; tries < 2; ++tries) {
            dropElsewhere();
            EXPECT_EQ(lessonStep(), lesson);
        }
        save("guide-again-" + std::to_string(lesson));
        // After the mistakes, the right move must still work. For lesson 10008 the guide has to
        // get to 10011.
        ASSERT_TRUE(followGuideTo(lesson + 3)) << "the guide must go on after step " << lessonStep();
    }
}

TEST_F(Tutorial, RepeatsABattleThatEndsEarlyOnlyAfterADefeat) {
    beginAtStep(FIRST_BATTLE);
    ASSERT_TRUE(followGuideTo(10008));
    // Ends the battle with a defeat in the middle of a lesson. The guide must then go back to
    // 10002, from where the player can fight again.
    localserver::Battle::of(player())->endNow(2);
    ASSERT_TRUE(waitForObject("finishPanel/exit"));
    passSeconds(1);
    tap(findShown("finishPanel/exit"));
    ASSERT_TRUE(waitUntil([] { return isGuided() && lessonStep() == 10002; }));
    ASSERT_TRUE(followGuideTo(10014));
    // The repeated battle also ends early, but with a victory. The same interruption must now lead
    // to the next part and not back to 10002.
    localserver::Battle::of(player())->endNow(1);
    EXPECT_TRUE(followGuideTo(CAREER)) << "the guide must go on after step " << lessonStep();
    EXPECT_EQ(lessonStep(), CAREER);
}

TEST_F(Tutorial, GivesAPlayerACareerCardsAndADeck) {
    beginAtStep(11000);
    saveStepsUpTo(14000);
    // A career of 50 or less counts as none, as in beginPart, so 51 is the lowest value that shows
    // a choice.
    EXPECT_GE(player().number("career_id"), 51);
}

TEST_F(Tutorial, ATouchBesideTheHoleShowsThePlayerWhereToTap) {
    beginAtStep(11000);
    ASSERT_TRUE(followGuideTo(11004));
    // The first tap closes the reward.
    passSeconds(1);
    tap({480, 320});
    ASSERT_TRUE(waitForObject("guideArrow"));
    // The hole has to be invisible before the missed tap, or finding it afterwards would prove
    // nothing.
    ASSERT_FALSE(findShown("guideHole")) << "the step must have an invisible hole";
    tap(findShown("listAllItem"));
    // The hint is short. It is checked after 0.2 seconds, while the arrow is enlarged, and again a
    // second later, when the hole must be hidden and the arrow back at scale 1. The missed tap
    // must not count as progress either.
    step(0.2);
    EXPECT_TRUE(findShown("guideHole"));
    EXPECT_GT(findShown("guideArrow")->scale(), 1.2);
    save("guide-missed-hole");
    passSeconds(1);
    EXPECT_FALSE(findShown("guideHole"));
    EXPECT_EQ(findShown("guideArrow")->scale(), 1);
    EXPECT_EQ(lessonStep(), 11004);
}

TEST_F(Tutorial, PointsAtTheWayToTheSecondBattle) {
    beginAtStep(14000);
    passSeconds(3);
    const DisplayObject* arrow = findShown("guideArrow");
    ASSERT_TRUE(arrow);
    // The top of the arrow may be at most 40 away from the lower edge of the hole, so the arrow
    // has to sit right at the hole.
    EXPECT_NEAR(arrow->boundsIn(stage()).y, guideHole().bottom(), 40);
}

TEST_P(SecondBattle, TeachesTheSpellOfEachCareer) {
    // The victory 162001 opens the mission of the second battle. Without it the guide returns to
    // the first battle, as NeverLeadsToALockedMission shows. GetParam is static, so the lambda
    // needs no capture.
    server().on.onEnter([](localserver::Player& player) {
        player.userData().set("career_id", GetParam());
        player.own("campaign").set("beaten", 162001);
    });
    beginAtStep(14000);
    for (const int step : {14009, 14013, 14015, 14019, 14024, 15000}) {
        ASSERT_TRUE(followGuideTo(step)) << "the guide must go on after step " << lessonStep();
        passSeconds(0.4);
        save("guide-" + std::to_string(GetParam()) + "-" + std::to_string(step));
    }
    EXPECT_EQ(lessonStep(), 15000);
}

INSTANTIATE_TEST_SUITE_P(, SecondBattle, testing::Values(51, 52, 53));

TEST_F(Tutorial, SaysGoodbyeAndLetsThePlayerGo) {
    beginAtStep(15000);
    // No tutorial part begins at 17000, so the loop ends because the guide does.
    saveStepsUpTo(17000);
    EXPECT_FALSE(isGuided());
    // The server and the client hold their own copies of this flag, and both must say that the
    // tutorial is over.
    EXPECT_EQ(player().number("is_newer"), 1);
    EXPECT_EQ(DataManager::userData->is_newer, 1);
    EXPECT_FALSE(findShown("guideOverlay"));
}

TEST_F(Tutorial, PointsAtTheRewardOfTheDayOnWhichThePlayerReturns) {
    beginAtStep(FAREWELL);
    // Moves the clock of the server on by 86400 seconds, which is one day. The restart then lets
    // the player come back on that day.
    server().switches.clockShiftSeconds += 24 * 3600;
    restartTutorial();
    ASSERT_TRUE(followGuideTo(16004));
    EXPECT_EQ(lessonStep(), 16004) << "the guide must not skip the reward";
}

TEST_F(Tutorial, ContinuesAfterARestartAtAnyStep) {
    struct Case {
        int step, resumedPart;
    };
    beginAtStep(10000);
    // One player goes through these cases in turn, so the steps must rise. Neighbouring cases show
    // where a part counts as done: a restart at 11003 repeats part 11000, but one at 11004 goes on
    // with 12000.
    for (const Case& testCase : std::vector<Case>{{10002, 10000},
                                                  {10012, 10000},
                                                  {10034, 11000},
                                                  {11003, 11000},
                                                  {11004, 12000},
                                                  {12003, 12000},
                                                  {12004, 13000},
                                                  {13004, 13000},
                                                  {13007, 14000}}) {
        ASSERT_TRUE(followGuideTo(testCase.step)) << "the guide must go on after step " << lessonStep();
        passSeconds(0.5);
        restartTutorial();
        EXPECT_EQ(lessonStep() / 1000 * 1000, testCase.resumedPart)
            << "after a restart at step " << testCase.step;
    }
}

TEST_P(TutorialPart, CanBeFinishedDespiteManyRestarts) {
    const int part = GetParam();
    beginPart();
    // Each start of the game keeps some memory in this process, so long parts are interrupted only at every
    // third step.
    const auto& steps = lessonOf(part)->steps;
    // A part of 13 steps is interrupted at the indexes 0, 3, 6, 9 and 12, and a part of 12 steps
    // at each index. A restart may throw the player back to the start of the part, so the next
    // round may have to replay earlier steps.
    for (std::size_t index = 0; index<steps.size(); index += steps.size()> 12 ? 3 : 1) {
        ASSERT_TRUE(followGuideTo(steps[index].number)) << "the guide must go on after step " << lessonStep();
        // The guide has left the part, so the part was finished despite the restarts.
        if (!isInPart(part))
            return;
        passSeconds(0.7);
        const int lastStep = lessonStep();
        restart();
        signIn();
        pickServer();
        // A player who is no longer new gets no tutorial after signing in, and waiting for the
        // guide would fail.
        if (player().number("is_newer"))
            return;
        ASSERT_TRUE(waitUntil(isGuided)) << "the guide must continue after step " << lastStep;
        // The restart may complete the part, so a later part is fine, but an earlier one is not.
        EXPECT_GE(lessonStep() / 1000, part / 1000);
    }
}

TEST_P(TutorialPart, CanBeFinishedIfEachRequestIsLateThenRefusedThenLost) {
    using localserver::RequestFault;
    beginPart();
    // Attempts are counted per command: the first is late, the second refused, the third lost, and
    // from the fourth on the server answers normally. Commands for signing in are spared. The
    // handler is set after beginPart, so the faults begin once the part is running.
    server().switches.faultOf = [tries = std::map<Command, int>()](Command command) mutable {
        constexpr RequestFault IN_TURN[] = {RequestFault::Late, RequestFault::Refused, RequestFault::Lost};
        const int attempt = tries[command]++;
        return command.dest != LoginCmd::DEST && attempt < 3 ? IN_TURN[attempt] : RequestFault::None;
    };
    EXPECT_TRUE(followGuideTo(GetParam() + 1000)) << "the guide must go on after step " << lessonStep();
}

INSTANTIATE_TEST_SUITE_P(, TutorialPart,
                         testing::Values(FIRST_BATTLE, CAREER, FIRST_PACK, FIRST_DECK, SECOND_BATTLE,
                                         FIRST_TASK, FAREWELL));

TEST_F(Tutorial, ContinuesWithAStepThatNeedsNoOpenWindow) {
    // Pairs of a saved step and the step to go on with. Most steps return to the start of their
    // part, like 14006 to 14000, but some, such as 10036 and 12007, are kept. The unknown step
    // 10777 falls back to its part, while 17002 and 0 lead to the story at 9000.
    constexpr std::pair<int, int> CASES[] = {{9000, 9000},   {9008, 9000},   {10001, 10001}, {10003, 10000},
                                             {10036, 10036}, {11003, 11000}, {12004, 12000}, {12007, 12007},
                                             {13003, 13000}, {14006, 14000}, {15001, 15000}, {16003, 16000},
                                             {16006, 16006}, {10777, 10000}, {17002, 9000},  {0, 9000}};
    for (const auto& [sent, expected] : CASES)
        EXPECT_EQ(stepToResume(sent), expected) << sent;
    // The table tests the calculation alone. This run shows that the guide can really go on from
    // such a step.
    beginAtStep(14006);
    EXPECT_TRUE(followGuideTo(15000)) << "the guide must go on after step " << lessonStep();
}

TEST_F(Tutorial, NeverLeadsToALockedMission) {
    // The player has skipped the first battle, and has to win it now.
    beginAtStep(14000);
    ASSERT_TRUE(followGuideToFirstBattle());
    passSeconds(1);
    save("guide-makes-up");
    EXPECT_TRUE(followGuideTo(15000)) << "the guide must go on after step " << lessonStep();
    // The last victory is the second mission, so the player has won the missed battle and then the
    // one of this part.
    EXPECT_EQ(player().own("campaign")["beaten"].toInt(), 162002);
}

TEST_F(Tutorial, ContinuesAfterThePlayerHasSkippedBothBattles) {
    beginAtStep(14000);
    ASSERT_TRUE(followGuideToFirstBattle());
    // A message about the new chapter covers the map.
    passSeconds(2);
    tap({480, 320});
    // The skip button appears after a long time without a touch, so nothing is tapped for 41
    // seconds.
    passSeconds(41);
    tap("skip");
    passSeconds(1);
    EXPECT_EQ(lessonStep(), 15000);
}

TEST_F(Tutorial, OffersTheSkipButtonOnlyToAPlayerWhoIsStuck) {
    beginAtStep(11000);
    ASSERT_TRUE(followGuideTo(11003));
    // These attempts last at least 60 seconds, longer than the wait below, but each touch puts off
    // the button.
    for (int attempt = 0; attempt < 30; ++attempt) {
        tap("turn-right");
        passSeconds(2);
        EXPECT_FALSE(findShown("skip")) << "after attempt " << attempt;
    }
    passSeconds(41);
    ASSERT_TRUE(findShown("skip"));
    tap("turn-right");
    passSeconds(0.5);
    EXPECT_FALSE(findShown("skip"));
    // A player who touches the hole for minutes without success gets the button too.
    for (int attempt = 0; attempt < 80; ++attempt) {
        // Together the attempts last at least 160 seconds, well beyond the first loop, which had
        // to end without the button.
        tap("turn-right");
        passSeconds(2);
    }
    EXPECT_TRUE(findShown("skip"));
}

TEST_F(Tutorial, TeachesTheDeckWithACardThatFitsIntoIt) {
    constexpr int STRANGE_SPELL = Card::FIRE_ARROWS, SOLDIER = Card::CROSSBOWMAN;
    server().on.onEnter([](localserver::Player& player) { player.userData().set("career_id", 51); });
    beginAtStep(13000);
    for (const int card : {STRANGE_SPELL, SOLDIER})
        player().addCard(card, 1);
    // Makes the guide believe that the first pack held the spell that the deck refuses. It then
    // has to teach the step with a card that fits.
    guide()->cardFromFirstPack = DataManager::getCardByID(STRANGE_SPELL);
    ASSERT_TRUE(followGuideTo(13003));
    passSeconds(1);
    save("guide-deck-card");
    const auto* cards = findShown<kit::List>("pickCardList");
    for (const auto& tile : cards->visibleCells())
        if (tile->data()["id"].toInt() == STRANGE_SPELL)
            drag(tile.get(), findShown("kitCardList"), 0.3);
    passSeconds(1);
    EXPECT_EQ(lessonStep(), 13003) << "a refused card must not count as added";
    EXPECT_TRUE(followGuideTo(13004));
}

TEST_P(Hurried, CanAlwaysContinue) {
    beginAtStep(FIRST_BATTLE);
    bool isMessageShown = false;
    // The callback is registered while the tutorial runs and must wait for its end. It writes to a
    // local variable, which is read after the guide has ended.
    afterLesson(guide(), [&] { isMessageShown = true; });
    for (const int part :
         {FIRST_BATTLE, CAREER, FIRST_PACK, FIRST_DECK, SECOND_BATTLE, FIRST_TASK, FAREWELL}) {
        ASSERT_TRUE(followGuideTo(part + GetParam())) << "the guide must go on after step " << lessonStep();
        // A short part may be over before the step asked for, above all with the parameter 14.
        // Then there is nothing left to skip.
        if (!isGuided() || lessonStep() / 1000 * 1000 != part)
            continue;
        skip();
        // No part follows the farewell, so the guide is expected to come back just after the other
        // parts.
        if (part != FAREWELL) {
            ASSERT_TRUE(waitUntil(isGuided)) << "the guide must continue after step " << part;
            EXPECT_GE(lessonStep(), part + 1000);
        }
    }
    EXPECT_TRUE(waitUntil([] { return !isGuided(); }));
    EXPECT_TRUE(isMessageShown) << "messages that wait for the end of the tutorial must appear";
    EXPECT_EQ(player().number("is_newer"), 1);
    passSeconds(2);
    // If the last part was played to its end, the map is already open.
    if (!findShown("orvaliaWarMapWin"))
        tap("冒险");
    EXPECT_TRUE(waitForObject("orvaliaWarMapWin")) << "nothing may cover the city after the tutorial";
}

INSTANTIATE_TEST_SUITE_P(, Hurried, testing::Values(1, 2, 5, 14));

TEST_F(Tutorial, ContinuesAfterRefusalsAndAnUnknownStep) {
    beginAtStep(10777);
    EXPECT_EQ(lessonStep() / 1000, 10);
    ASSERT_TRUE(followGuideTo(10002));
    // One counter serves all commands, so the first two requests that are not for signing in are
    // refused, whatever they are. The condition is true for 2 and 1, and at 0 the counter stops.
    server().switches.faultOf = [left = 2](Command command) mutable {
        return command.dest != LoginCmd::DEST && left > 0 && left-- ? localserver::RequestFault::Refused
                                                                    : localserver::RequestFault::None;
    };
    ASSERT_TRUE(followGuideTo(10004)) << "the guide must go on after step " << lessonStep();
}
