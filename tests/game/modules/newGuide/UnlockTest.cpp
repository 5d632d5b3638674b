#include "engine/io/Sound.h"
#include "game/controls/OpenLevels.h"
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
    const char* house;
    int width;
};

void PrintTo(const Case& one, std::ostream* out) {
    *out << one.house << " at " << one.width;
}

bool isGuideHeard() {
    return std::ranges::any_of(Sound::heardNow(),
                               [](const std::string& name) { return name.starts_with("talk"); });
}

void enterAt(Pupil& pupil, int level) {
    pupil.server().switches.seasoned = true;
    pupil.server().on.enter([=, isSet = false](localserver::Player& player) mutable {
        if (!std::exchange(isSet, true))
            player.user().set("level", level);
    });
    pupil.enter();
}

/// A player who has finished the tutorial, one level below the one that opens a feature.
struct Unlocking : testing::TestWithParam<Case>, Pupil {
    Unlocking() : Pupil(GetParam().width) {}

    /// Such a tap must neither close the window with the control nor press another control.
    void tapBesideTheHole() {
        const Rect hole = holeNow();
        if (hole.isEmpty())
            return;
        tap({hole.x > 60 ? hole.x - 30 : hole.right() + 30, hole.centre().y});
        pass(0.5);
    }
};

}  // namespace

TEST_P(Unlocking, IsLearntByTapsInTheHolesAlone) {
    const std::string house = GetParam().house;
    const int level = openLevel(house);
    enterAt(*this, level - 1);
    localserver::reachLevel(player(), level);
    ASSERT_TRUE(until(isLed));
    std::string pictured;
    for (double seconds = 0; seconds < 200 && isLed(); seconds += 0.5) {
        if (const std::string step = std::to_string(lessonStep()); std::exchange(pictured, step) != step) {
            pass(0.5);
            save("unlock-" + step + "-" + std::to_string(GetParam().width));
            tapBesideTheHole();
        }
        obey();
        pass(0.5);
    }
    EXPECT_FALSE(isLed()) << "he waits at " << lessonStep();
    const Lesson* lesson = lessonOf(lessonStep());
    EXPECT_EQ(lessonStep(), lesson->steps.back().number) << "it was broken off";
    EXPECT_FALSE(findShown("guideOverlay"));
    EXPECT_FALSE(findShown("skip"));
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

TEST(Unlocks, FollowOneAnotherWhenALevelOpensSeveralHouses) {
    Pupil pupil(1136);
    enterAt(pupil, 7);
    localserver::reachLevel(pupil.player(), 14);
    for (const int last : {19007, 20005, 21013, 22015}) {
        ASSERT_TRUE(pupil.until(Pupil::isLed)) << "nobody explains " << last / 1000;
        ASSERT_EQ(Pupil::lessonStep() / 1000, last / 1000);
        while (Pupil::isLed() && Pupil::lessonStep() < last && Pupil::lessonStep() / 1000 == last / 1000) {
            pupil.obey();
            pupil.pass(0.5);
        }
        // The lesson about the forge ends with a text that the player has to read.
        if (last == 21013) {
            pupil.pass(2);
            EXPECT_TRUE(pupil.isReadable("人物属性介绍"));
            pupil.dismiss();
        }
        // The lesson about dungeons leaves the player in a room. The next lesson begins only when he has left
        // it.
        if (Pupil::shown() == "copy" && !Pupil::isLed())
            pupil.closeWindow();
    }
    pupil.pass(3);
    EXPECT_FALSE(Pupil::isLed());
    EXPECT_EQ(Pupil::lessonStep(), 22015);
}

TEST(Unlocks, AreToldOnceALostLineIsBack) {
    Pupil pupil;
    enterAt(pupil, openLevel("副本") - 1);
    localserver::reachLevel(pupil.player(), openLevel("竞技场"));
    ASSERT_TRUE(pupil.until(Pupil::isLed));
    pupil.server().setOpen(false);
    ASSERT_TRUE(pupil.reads("连接断开"));
    pupil.tap("重连中");
    // The first attempts to connect fail.
    pupil.pass(15);
    EXPECT_FALSE(Pupil::isLed());
    pupil.server().setOpen(true);
    for (const int lesson : {19, 20}) {
        ASSERT_TRUE(pupil.until(Pupil::isLed)) << "nobody explains " << lesson;
        EXPECT_EQ(Pupil::lessonStep() / 1000, lesson);
        pupil.goOnTo((lesson + 1) * 1000);
        if (Pupil::shown() == "copy")
            pupil.closeWindow();
    }
}

TEST(Unlocks, WaitForWhoeverTakesHisTime) {
    constexpr int POINTS_AT_A_TAB = 22008;
    Pupil pupil;
    enterAt(pupil, openLevel("卡牌进化") - 1);
    localserver::reachLevel(pupil.player(), openLevel("卡牌进化"));
    ASSERT_TRUE(pupil.until(Pupil::isLed));
    ASSERT_TRUE(pupil.goOnTo(POINTS_AT_A_TAB));
    pupil.pass(20);
    EXPECT_TRUE(Pupil::isLed());
    EXPECT_EQ(Pupil::lessonStep(), POINTS_AT_A_TAB);
}

TEST(Unlocks, GiveTheSpellThatTheyShowComingFromTheStars) {
    Pupil pupil;
    enterAt(pupil, openLevel("占星") - 1);
    const int spell = firstSpellOf(pupil.player().number("career_id"));
    const int owned = pupil.player().cards(spell);
    localserver::reachLevel(pupil.player(), openLevel("占星"));
    ASSERT_TRUE(pupil.until(Pupil::isLed));
    ASSERT_TRUE(pupil.goOnTo(23016)) << "he waits at " << Pupil::lessonStep();
    EXPECT_EQ(pupil.player().cards(spell), owned + 1);
}

TEST(Unlocks, TakeNoRefusalForSuccess) {
    struct Refused {
        const char* house;
        int dest, cmd;
        /// Which of these requests is refused, counted from 1, and the step that waits for its reply.
        int turn, step;
    };
    for (const Refused& c : {Refused{"占星", AstrologyCmd::DEST, AstrologyCmd::DIVINE_DEAL, 2, 23011},
                             Refused{"铁匠铺", SmithyCmd::DEST, SmithyCmd::SMITHY_START_STRENGTHEN, 1, 21007},
                             Refused{"行商", MotorcadeCmd::DESC, MotorcadeCmd::BEGIN_TRADE, 1, 24008}}) {
        Pupil pupil;
        enterAt(pupil, openLevel(c.house) - 1);
        pupil.server().switches.mishapOf = [&c, turn = 0](int dest, int cmd) mutable {
            const bool isMeant = dest == c.dest && cmd == c.cmd && ++turn == c.turn;
            return isMeant ? localserver::Mishap::Refused : localserver::Mishap::None;
        };
        localserver::reachLevel(pupil.player(), openLevel(c.house));
        ASSERT_TRUE(pupil.until(Pupil::isLed)) << c.house;
        ASSERT_TRUE(pupil.goOnTo(c.step)) << c.house << " waits at " << Pupil::lessonStep();
        EXPECT_TRUE(pupil.until([] { return !Pupil::isLed(); })) << c.house;
        EXPECT_EQ(Pupil::lessonStep(), c.step) << c.house;
    }
}

TEST(Unlocks, SpeakOnceTheNewLevelIsRead) {
    Pupil pupil;
    enterAt(pupil, openLevel("副本") - 1);
    localserver::reachLevel(pupil.player(), openLevel("副本"));
    ASSERT_TRUE(pupil.until([] { return findShown("levelUpPanel") != nullptr; }));
    DisplayObject* panel = findShown("levelUpPanel");
    // While the pictures of the panel are still loading, the panel is open but invisible.
    panel->setAlpha(0);
    pupil.pass(0.5);
    ASSERT_TRUE(panel->isOnStage());
    EXPECT_EQ(Pupil::lessonStep(), 19000) << "the guide talks at the same time";
}

TEST(Hints, PointOnceAtAButtonOfTheBattle) {
    Pupil pupil;
    pupil.server().switches.seasoned = true;
    pupil.enter();
    localserver::Battle::start(pupil.server(), {.key = "BTMAP",
                                                .attackers = {localserver::fighterOf(pupil.player())},
                                                .defenders = {localserver::computer("黄巾", 1)},
                                                .seconds = 0});
    ASSERT_TRUE(pupil.sees("hand/0"));
    for (const int hint : {17000, 18000, 28000}) {
        ModuleManager::tell("NewGuide", "Action", hint);
        pupil.pass(0.5);
        pupil.save("hint-" + std::to_string(hint));
        EXPECT_TRUE(isGuideHeard()) << hint;
        EXPECT_TRUE(pupil.goOnTo(hint + 4)) << "he waits at " << Pupil::lessonStep();
        EXPECT_FALSE(Pupil::isLed());
        EXPECT_FALSE(isGuideHeard()) << "she goes on without her panel";
    }
}

TEST(Hints, EndWithTheBattle) {
    Pupil pupil;
    pupil.server().switches.seasoned = true;
    pupil.enter();
    for (const int step : {17001, 18002}) {
        const auto battle =
            localserver::Battle::start(pupil.server(), {.key = "BTMAP",
                                                        .attackers = {localserver::fighterOf(pupil.player())},
                                                        .defenders = {localserver::computer("黄巾", 1)},
                                                        .seconds = 0});
        ASSERT_TRUE(pupil.sees("hand/0"));
        ModuleManager::tell("NewGuide", "Action", step / 1000 * 1000);
        ASSERT_TRUE(pupil.goOnTo(step));
        battle->decide(1);
        ASSERT_TRUE(pupil.sees("finishPanel/exit"));
        pupil.pass(5);
        pupil.save("hint-over-" + std::to_string(step));
        EXPECT_FALSE(Pupil::isLed()) << "at " << Pupil::lessonStep();
        pupil.tap(findShown("finishPanel/exit"));
        EXPECT_TRUE(pupil.until([] { return !hooks().isInBattle(); }));
        pupil.pass(1);
    }
}

TEST(Hints, LeadFromADeckWithTooFewCardsToTheShop) {
    for (const int width : {960, 1136}) {
        Pupil pupil(width);
        pupil.server().on.enter([](localserver::Player& player) {
            player.user().set("is_newer", 1);
            player.user().set("level", 5);
        });
        pupil.enter();
        pupil.open("CardSet");
        pupil.press("btnAutoChooseCard");
        pupil.press("ok");
        ASSERT_TRUE(pupil.until(Pupil::isLed));
        pupil.pass(1);
        pupil.save("hint-26000-" + std::to_string(width));
        EXPECT_TRUE(pupil.goOnTo(26002));
        EXPECT_EQ(Pupil::lessonStep(), 26001);
        EXPECT_EQ(Pupil::shown(), "shop");
    }
}

TEST(Guide, ThatFailsLeavesNothingBehind) {
    Pupil pupil;
    pupil.server().switches.seasoned = true;
    pupil.enter();
    ModuleManager::tell("NewGuide", "Action", 21000);
    ASSERT_TRUE(pupil.goOnTo(21003));
    ModuleManager::removeModule("NewGuide");
    pupil.step(1);
    EXPECT_FALSE(findShown("guideOverlay"));
    EXPECT_TRUE(RewardListTip::enbabled);
    // Without the guide, the city opens new buildings itself.
    ModuleManager::closeAllModule();
    localserver::reachLevel(pupil.player(), 25);
    pupil.step(1);
    EXPECT_TRUE(findShown("scene/铁匠铺"));
}
