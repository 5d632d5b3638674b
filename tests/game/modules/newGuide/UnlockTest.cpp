/*
 * Checks the lessons that begin when a player reaches the level of a new feature, and the short
 * hints that other events start. For a lesson, enterAt signs in an advanced player below that
 * level, setLevel raises him, and the test waits for the guide and follows it. Most hints are
 * started directly by telling the NewGuide module their first step. The thousands of a step number
 * name the lesson, so 21007 belongs to lesson 21. The tests also disturb the lessons with lost
 * connections, refusals, slow players and removal of the module.
 */
#include "engine/io/Sound.h"
#include "game/controls/OpenLevels.h"
#include "game/manager/BuildSettings.h"
#include "game/modules/newGuide/Pupil.h"
#include "game/net/cmd/AstrologyCmd.h"
#include "game/net/cmd/MotorcadeCmd.h"
#include "game/net/cmd/SmithyCmd.h"
#include "game/records/card/FirstSpell.h"
#include "localserver/battle/Battle.h"
#include "localserver/player/Experience.h"

using namespace game;
using namespace game::newGuide;

namespace {

struct Case {
    FeatureName door;
    int width;
};

// GoogleTest finds this function by the type of its argument and uses it to describe a failed
// case. It must therefore stay in the namespace of Case.
void PrintTo(const Case& testCase, std::ostream* out) {
    *out << testCase.door.text << " at " << testCase.width;
}

// The guide's voice is recognised by sound names that begin with "talk". Other sounds may play at
// the same time, and silence gives false.
bool isGuideSpeaking() {
    return std::ranges::any_of(Sound::playingNames(),
                               [](const std::string& name) { return name.starts_with("talk"); });
}

void enterAt(Pupil& pupil, int level) {
    pupil.server().switches.areNewPlayersAdvanced = true;
    // The handler can run again when the player reconnects. The exchange returns false just the
    // first time, so the level is set once and a level that the test raises later is kept. Both
    // switches must be in place before the player enters.
    pupil.server().on.onEnter([=, isSet = false](localserver::Player& player) mutable {
        if (!std::exchange(isSet, true))
            player.userData().set("level", level);
    });
    pupil.enter();
}

/// A player who has finished the first lessons of the guide, one level below the one that opens a feature.
struct Unlocking : testing::TestWithParam<Case>, Pupil {
    // GoogleTest sets the parameter before it builds the fixture, so the base class can already
    // use the width.
    Unlocking() : Pupil(GetParam().width) {}

    /// Taps next to the hole that the guide leaves free. This tap must neither close the window nor press a
    /// button.
    void tapBesideTheHole() {
        const Rect hole = guideHole();
        // Some steps leave no hole, and then there is nothing to miss.
        if (hole.isEmpty())
            return;
        // Taps 30 to the left of the hole, or 30 to its right if the hole is too close to the left
        // edge. A hole at x 100 is missed at 70. A hole from 40 to 120 is missed at 150.
        tap({hole.x > 60 ? hole.x - 30 : hole.right() + 30, hole.centre().y});
        passSeconds(0.5);
    }
};

}  // namespace

TEST_P(Unlocking, IsTaughtWithTapsOnlyWhereTheGuidePoints) {
    const int level = requiredLevel(GetParam().door);
    // The player must cross the required level while he is in the game, because the rise is what
    // starts the lesson.
    enterAt(*this, level - 1);
    localserver::setLevel(player(), level);
    ASSERT_TRUE(waitUntil(isGuided));
    std::string savedStep;
    for (double seconds = 0; seconds < 200 && isGuided(); seconds += 0.5) {
        // The exchange stores the current step and returns the one before, so the block runs once
        // when a step begins. The empty start value makes the first step count as new. The missed
        // tap comes before the right one, so it has to leave the step usable.
        if (const std::string step = std::to_string(lessonStep()); std::exchange(savedStep, step) != step) {
            passSeconds(0.5);
            save("unlock-" + step + "-" + std::to_string(GetParam().width));
            tapBesideTheHole();
        }
        followGuideOnce();
        passSeconds(0.5);
    }
    EXPECT_FALSE(isGuided()) << "the guide must go on after step " << lessonStep();
    // lessonStep keeps its value after the guide has ended. It shows whether the lesson was
    // completed or broken off early.
    const Lesson* lesson = lessonOf(lessonStep());
    EXPECT_EQ(lessonStep(), lesson->steps.back().number) << "the lesson must reach its last step";
    EXPECT_FALSE(findShown("guideOverlay"));
    EXPECT_FALSE(findShown("skip"));
    // The flag is static, so if a lesson left it off, it would stay off for the rest of the game.
    EXPECT_TRUE(RewardListTip::enbabled);
}

INSTANTIATE_TEST_SUITE_P(, Unlocking,
                         testing::Values(Case{"副本", 960}, Case{"副本", 1136}, Case{"铁匠铺", 960},
                                         Case{"铁匠铺", 1136}, Case{"卡牌进化", 960}, Case{"卡牌进化", 1136},
                                         Case{"军团", 960}, Case{"占星", 960}, Case{"占星", 1136},
                                         Case{"行商", 960}, Case{"行商", 1136}, Case{"竞技场", 960},
                                         Case{"竞技场", 1136}, Case{"天空之城", 960}, Case{"天空之城", 1136},
                                         Case{"魔化卡牌", 960}, Case{"魔化卡牌", 1136}, Case{"地下王城", 960},
                                         Case{"地下王城", 1136}, Case{"闯关", 960}, Case{"闯关", 1136},
                                         Case{"死亡游戏", 960}, Case{"死亡游戏", 1136}),
                         [](const auto& info) { return "Number" + std::to_string(info.index); });

TEST(Unlocks, FollowOneAnotherWhenALevelOpensSeveralBuildings) {
    Pupil pupil(1136);
    enterAt(pupil, 7);
    // One leap from level 7 to 14 opens several features at once. Their lessons must then come one
    // after another, in the order of the loop below.
    localserver::setLevel(pupil.player(), 14);
    for (const int last : {19007, 20005, 21013, 22015}) {
        ASSERT_TRUE(pupil.waitUntil(Pupil::isGuided)) << "the guide must begin lesson " << last / 1000;
        ASSERT_EQ(Pupil::lessonStep() / 1000, last / 1000);
        // Stops when the guide has ended, has reached the last step or has already moved on to
        // another lesson. Without the last condition, the loop could play part of the next lesson.
        while (Pupil::isGuided() && Pupil::lessonStep() < last && Pupil::lessonStep() / 1000 == last / 1000) {
            pupil.followGuideOnce();
            pupil.passSeconds(0.5);
        }
        // The lesson about the forge ends with a text that the player has to read.
        if (last == 21013) {
            pupil.passSeconds(2);
            EXPECT_TRUE(pupil.isReadable("人物属性介绍"));
            pupil.closeMessages();
        }
        // The lesson about dungeons leaves the player in a room. The next lesson begins only when he has left
        // it.
        if (Pupil::openFeatureName() == "copy" && !Pupil::isGuided())
            pupil.closeWindow();
    }
    pupil.passSeconds(3);
    EXPECT_FALSE(Pupil::isGuided());
    // The guide has stopped for good at the last step of lesson 22, so no further lesson was
    // waiting.
    EXPECT_EQ(Pupil::lessonStep(), 22015);
}

TEST(Unlocks, AreExplainedAfterTheClientHasReconnected) {
    Pupil pupil;
    enterAt(pupil, requiredLevel("副本") - 1);
    // This level opens two lessons, 19 and 20. The connection is lost during the first one while
    // the second is still waiting.
    localserver::setLevel(pupil.player(), requiredLevel("竞技场"));
    ASSERT_TRUE(pupil.waitUntil(Pupil::isGuided));
    pupil.server().setOpen(false);
    ASSERT_TRUE(pupil.waitForText("连接断开"));
    pupil.tap("重连中");
    // The first attempts to connect fail.
    pupil.passSeconds(15);
    // A lesson cannot go on without a server, so the guide must have withdrawn.
    EXPECT_FALSE(Pupil::isGuided());
    pupil.server().setOpen(true);
    // Both lessons must survive the loss of the connection: the interrupted one begins again, and
    // the waiting one follows.
    for (const int lesson : {19, 20}) {
        ASSERT_TRUE(pupil.waitUntil(Pupil::isGuided)) << "the guide must begin lesson " << lesson;
        EXPECT_EQ(Pupil::lessonStep() / 1000, lesson);
        // The target is the first number of the following lesson, 20000 for lesson 19, so the
        // guide is followed to the end of this one.
        pupil.followGuideTo((lesson + 1) * 1000);
        if (Pupil::openFeatureName() == "copy")
            pupil.closeWindow();
    }
}

TEST(Unlocks, BeginAgainIfTheConnectionIsLostBeforeAReply) {
    Pupil pupil;
    localserver::Switches& switches = pupil.server().switches;
    enterAt(pupil, requiredLevel("铁匠铺") - 1);
    localserver::setLevel(pupil.player(), requiredLevel("铁匠铺"));
    // The connection fails in two ways: the first round cuts it when the request arrives, and the
    // second leaves it open but silent.
    for (const bool isLineSilent : {false, true}) {
        switches.faultOf = [&](Command command) {
            if (command != SmithyCmd::SMITHY_START_STRENGTHEN)
                return localserver::RequestFault::None;
            // The silence starts with the request of the lesson and not before, so that the guide
            // can get to step 21007, where it waits for the reply.
            switches.isSilent = isLineSilent;
            return isLineSilent ? localserver::RequestFault::None : localserver::RequestFault::Cut;
        };
        ASSERT_TRUE(pupil.waitUntil(Pupil::isGuided));
        ASSERT_TRUE(pupil.followGuideTo(21007));
        ASSERT_TRUE(pupil.waitForText("连接断开"));
        // The silence must end first, or the new connection would get no answer either.
        switches.isSilent = false;
        pupil.reconnect();
        ASSERT_TRUE(pupil.waitUntil(Pupil::isGuided)) << (isLineSilent ? "silent" : "cut");
        EXPECT_EQ(Pupil::lessonStep() / 1000, 21);
    }
}

TEST(Unlocks, WaitForASlowPlayer) {
    constexpr int TAB_STEP = 22008;
    Pupil pupil;
    enterAt(pupil, requiredLevel("卡牌进化") - 1);
    localserver::setLevel(pupil.player(), requiredLevel("卡牌进化"));
    ASSERT_TRUE(pupil.waitUntil(Pupil::isGuided));
    ASSERT_TRUE(pupil.followGuideTo(TAB_STEP));
    // No tap for 20 seconds must neither end the lesson nor move it on.
    pupil.passSeconds(20);
    EXPECT_TRUE(Pupil::isGuided());
    EXPECT_EQ(Pupil::lessonStep(), TAB_STEP);
}

TEST(Unlocks, GiveTheSpellThatTheAstrologyLessonShows) {
    Pupil pupil;
    enterAt(pupil, requiredLevel("占星") - 1);
    // The spell depends on the career. The copies are counted before the level rises, so that the
    // gift of the lesson is not in the first count.
    const int spell = firstSpellOf(pupil.player().number("career_id"));
    const int copiesBefore = pupil.player().cardCount(spell);
    localserver::setLevel(pupil.player(), requiredLevel("占星"));
    ASSERT_TRUE(pupil.waitUntil(Pupil::isGuided));
    ASSERT_TRUE(pupil.followGuideTo(23016)) << "the guide must go on after step " << Pupil::lessonStep();
    // Exactly one more copy is expected, so a lesson that gives the spell twice fails as well.
    EXPECT_EQ(pupil.player().cardCount(spell), copiesBefore + 1);
}

TEST(Unlocks, EndTheLessonAfterARefusal) {
    struct Refused {
        FeatureName door;
        Command command;
        /// `requestNumber` says which of these requests is refused, counted from 1. `step` is the step that
        /// waits for the reply.
        int requestNumber, step;
    };
    for (const Refused& testCase : {Refused{"占星", AstrologyCmd::DIVINE_DEAL, 2, 23011},
                                    Refused{"铁匠铺", SmithyCmd::SMITHY_START_STRENGTHEN, 1, 21007},
                                    Refused{"行商", MotorcadeCmd::BEGIN_TRADE, 1, 24008}}) {
        Pupil pupil;
        enterAt(pupil, requiredLevel(testCase.door) - 1);
        // Requests are counted just when the command matches, because && skips the increment
        // otherwise. With the number 2, the first DIVINE_DEAL is answered, the second is refused
        // and later ones are answered again.
        pupil.server().switches.faultOf = [&testCase, requests = 0](Command command) mutable {
            const bool isRefused = command == testCase.command && ++requests == testCase.requestNumber;
            return isRefused ? localserver::RequestFault::Refused : localserver::RequestFault::None;
        };
        localserver::setLevel(pupil.player(), requiredLevel(testCase.door));
        ASSERT_TRUE(pupil.waitUntil(Pupil::isGuided)) << testCase.door.text;
        ASSERT_TRUE(pupil.followGuideTo(testCase.step))
            << testCase.door.text << ": the guide must go on after step " << Pupil::lessonStep();
        EXPECT_TRUE(pupil.waitUntil([] { return !Pupil::isGuided(); })) << testCase.door.text;
        // The guide must stop at the step that waited for the reply. Going on to a later step
        // would teach something that did not happen.
        EXPECT_EQ(Pupil::lessonStep(), testCase.step) << testCase.door.text;
    }
}

TEST(Unlocks, EndTheLessonAfterARefusalThatArrivesLate) {
    Pupil pupil;
    localserver::Switches& switches = pupil.server().switches;
    enterAt(pupil, requiredLevel("卡牌进化") - 1);
    localserver::setLevel(pupil.player(), requiredLevel("卡牌进化"));
    ASSERT_TRUE(pupil.waitUntil(Pupil::isGuided));
    ASSERT_TRUE(pupil.followGuideTo(22006));
    // The refusal is prepared after 22006 has been reached, so that it meets the request that
    // leads to step 22007.
    switches.nextRefusal = "稍后再试";
    switches.nextFault = localserver::RequestFault::Late;
    // Meanwhile, the heartbeats get no answer either.
    switches.delaySeconds = 12;
    ASSERT_TRUE(pupil.followGuideTo(22007));
    // The reply takes 12 seconds. After 10 the guide must still be waiting, and after 13 the
    // refusal has arrived and must have ended the lesson.
    pupil.passSeconds(10);
    EXPECT_TRUE(Pupil::isGuided());
    pupil.passSeconds(3);
    EXPECT_FALSE(Pupil::isGuided());
}

TEST(Unlocks, WaitForTheMessageAboutTheNewLevel) {
    Pupil pupil;
    enterAt(pupil, requiredLevel("副本") - 1);
    localserver::setLevel(pupil.player(), requiredLevel("副本"));
    ASSERT_TRUE(pupil.waitUntil([] { return findShown("levelUpPanel") != nullptr; }));
    DisplayObject* panel = findShown("levelUpPanel");
    // While the pictures of the panel are still loading, the panel is open but invisible.
    panel->setAlpha(0);
    pupil.passSeconds(0.5);
    ASSERT_TRUE(panel->isOnStage());
    EXPECT_EQ(Pupil::lessonStep(), 19000)
        << "the guide must wait until the message about the new level is closed";
}

TEST(Unlocks, AreNotExplainedToPlayersWhoWantNoLessons) {
    Pupil pupil;
    // The setting is made before the player enters, so it holds from the start of the game.
    BuildSettings::set("lessons", "0");
    enterAt(pupil, requiredLevel("铁匠铺") - 1);
    localserver::setLevel(pupil.player(), 31);
    // Checks once a second, because a lesson could begin some time after the level has risen.
    for (int second = 0; second < 5; ++second) {
        pupil.passSeconds(1);
        ASSERT_FALSE(Pupil::isGuided()) << "the guide explains lesson " << Pupil::lessonStep();
    }
    // The new building must open even though no lesson presents it.
    EXPECT_TRUE(findShown("scene/铁匠铺"));
}

TEST(Hints, PointOnceAtAButtonOfTheBattle) {
    Pupil pupil;
    pupil.server().switches.areNewPlayersAdvanced = true;
    pupil.enter();
    localserver::Battle::start(pupil.server(), {.key = "BTMAP",
                                                .attackers = {localserver::fighterOf(pupil.player())},
                                                .defenders = {localserver::simulatedFighter("黄巾", 1)},
                                                .turnSeconds = 0});
    ASSERT_TRUE(pupil.waitForObject("hand/0"));
    // The same battle serves for all three hints, so each one must end cleanly before the next is
    // started.
    for (const int hint : {17000, 18000, 28000}) {
        ModuleManager::tell("NewGuide", "Action", hint);
        pupil.passSeconds(0.5);
        pupil.save("hint-" + std::to_string(hint));
        EXPECT_TRUE(isGuideSpeaking()) << hint;
        // The hint is over by the time this returns, and the next line relies on that.
        EXPECT_TRUE(pupil.followGuideTo(hint + 4))
            << "the guide must go on after step " << Pupil::lessonStep();
        EXPECT_FALSE(Pupil::isGuided());
        EXPECT_FALSE(isGuideSpeaking()) << "the guide's voice must stop when her panel closes";
    }
}

TEST(Hints, EndWithTheBattle) {
    Pupil pupil;
    pupil.server().switches.areNewPlayersAdvanced = true;
    pupil.enter();
    // The steps lie inside their hints: 17001 / 1000 * 1000 gives 17000, where the hint begins.
    // The battle can thus end while the guide is still pointing at something in it.
    for (const int step : {17001, 18002}) {
        const auto battle = localserver::Battle::start(
            pupil.server(), {.key = "BTMAP",
                             .attackers = {localserver::fighterOf(pupil.player())},
                             .defenders = {localserver::simulatedFighter("黄巾", 1)},
                             .turnSeconds = 0});
        ASSERT_TRUE(pupil.waitForObject("hand/0"));
        ModuleManager::tell("NewGuide", "Action", step / 1000 * 1000);
        ASSERT_TRUE(pupil.followGuideTo(step));
        battle->endNow(1);
        ASSERT_TRUE(pupil.waitForObject("finishPanel/exit"));
        pupil.passSeconds(5);
        pupil.save("hint-over-" + std::to_string(step));
        EXPECT_FALSE(Pupil::isGuided())
            << "the hint must end with the battle, but it is at step " << Pupil::lessonStep();
        pupil.tap(findShown("finishPanel/exit"));
        // The next round starts a new battle with the same player, so he has to be out of this one
        // first.
        EXPECT_TRUE(pupil.waitUntil([] { return !hooks().isInBattle(); }));
        pupil.passSeconds(1);
    }
}

TEST(Hints, LeadFromADeckWithTooFewCardsToTheShop) {
    for (const int width : {960, 1136}) {
        Pupil pupil(width);
        // The player is no longer new, so the tutorial does not start and the guide is free for
        // this hint.
        pupil.server().on.onEnter([](localserver::Player& player) {
            player.userData().set("is_newer", 1);
            player.userData().set("level", 5);
        });
        pupil.enter();
        pupil.openFeature("CardSet");
        // Choosing cards automatically brings up a question, and confirming it starts the hint.
        pupil.tapAndWait("btnAutoChooseCard");
        pupil.tapAndWait("ok");
        ASSERT_TRUE(pupil.waitUntil(Pupil::isGuided));
        pupil.passSeconds(1);
        pupil.save("hint-26000-" + std::to_string(width));
        // The hint ends at 26001. followGuideTo still succeeds, although it never gets to the
        // number it was given.
        EXPECT_TRUE(pupil.followGuideTo(26002));
        EXPECT_EQ(Pupil::lessonStep(), 26001);
        EXPECT_EQ(Pupil::openFeatureName(), "shop");
    }
}

TEST(Guide, ThatIsRemovedLeavesNothingBehind) {
    Pupil pupil;
    pupil.server().switches.areNewPlayersAdvanced = true;
    pupil.enter();
    ModuleManager::tell("NewGuide", "Action", 21000);
    ASSERT_TRUE(pupil.followGuideTo(21003));
    // Removes the module in the middle of a lesson, when its overlay is open. The overlay must go
    // with it, and the static flag must be on again.
    ModuleManager::removeModule("NewGuide");
    pupil.step(1);
    EXPECT_FALSE(findShown("guideOverlay"));
    EXPECT_TRUE(RewardListTip::enbabled);
    // Without the guide, the city opens new buildings itself.
    ModuleManager::closeAllModule();
    localserver::setLevel(pupil.player(), 25);
    pupil.step(1);
    EXPECT_TRUE(findShown("scene/铁匠铺"));
}
