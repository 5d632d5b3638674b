// Plays random battles. Each one must end and leave nothing in memory, even if pushes are damaged, missing or
// in the wrong order.
//
// The environment variable BATTLES sets how many battles of each kind are played.
#include <malloc.h>

#include <cstdlib>
#include <random>
#include <ranges>

#include "engine/core/Mistakes.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/manager/ResourceManager.h"
#include "game/modules/battle/BattleGame.h"
#include "game/modules/battle/board/BattleFormation.h"
#include "game/net/cmd/BattlePushCmd.h"
#include "game/records/battle/ActionStatus.h"
#include "localserver/battle/BattleGallery.h"

using namespace game;
using namespace game::battle;
using localserver::Report;

#ifdef __SANITIZE_ADDRESS__
// The address sanitizer replaces malloc, so the statistics of the C library would not show what
// the program has allocated.
extern "C" std::size_t __sanitizer_get_current_allocated_bytes();
#endif

namespace {

double megabytesInUse() {
#ifdef __SANITIZE_ADDRESS__
    return static_cast<double>(__sanitizer_get_current_allocated_bytes()) / 1e6;
#else
    return static_cast<double>(mallinfo2().uordblks) / 1e6;
#endif
}

// Counts the descendants at all depths, but not the container itself. A container whose only child
// holds two pictures gives 3.
int objectsBelow(const Container& container) {
    int count = 0;
    for (const auto& child : container.children()) {
        const auto* inner = dynamic_cast<const Container*>(child.get());
        count += 1 + (inner ? objectsBelow(*inner) : 0);
    }
    return count;
}

/// The number of battles in a row that use the same cards and pictures. Loading the pictures takes ten times
/// as long as playing, so new ones for each battle would be too slow.
constexpr int BATTLES_PER_SERIES = 50;

// Creates battles that depend only on the seed and the order of the calls, so a failing battle can
// be repeated by its number. The cards come from a second generator that is seeded with the number
// of the series: seeds 0 to 49 share the same 24 cards, and seed 50 gets new ones.
class BattleGenerator {
public:
    // The 1 is added because minstd_rand treats a seed of 0 like 1, which would make the first two
    // battles alike.
    explicit BattleGenerator(int seed) : random(static_cast<unsigned>(seed) + 1) {
        std::ranges::sample(DataManager::cardMap | std::views::keys, std::back_inserter(cardIds), 24,
                            std::mt19937(static_cast<unsigned>(seed / BATTLES_PER_SERIES)));
    }

    /// Returns a correct battle: two to four generals with random cards, on two to four rows.
    Report createBattle(int viewer) {
        std::vector<localserver::Fighter> sides[2];
        int id = 0;
        for (auto& side : sides)
            for (int count = 1 + randomBelow(2); count > 0; --count)
                side.push_back({.id = --id, .name = "将军", .hp = 20 + randomBelow(80), .deck = deck()});
        // The ids given above are negative, so they can't collide with the player's. One general
        // then gets the viewer's id, on either side, so that the player takes part in the battle.
        sides[randomBelow(2)].front().id = viewer;
        localserver::Fight fight(sides[0], sides[1], 2 + randomBelow(3), random() | 1);
        Value opening = {{"key", "BTMAP_0"},
                         {"count_down", randomBelow(2) * 30},
                         {"battle_vo", {{"list", fight.boardElements()}}}};
        fight.addOpeningFields(opening);
        Report report{{BattlePushCmd::BATTLE_INIT, opening}};
        // What the units do at the end of a turn is sent with the push that opens the next turn.
        // The first such push therefore carries an empty list, and the actions of the last turn
        // need a push of their own after the loop.
        Value lastActions = Value::array();
        // Odd rounds belong to side 1 and even ones to side 2. If nobody has won after 11 rounds,
        // the battle stops, and the less hurt side is declared the winner.
        for (int round = 1; round < 12 && !fight.winner(); ++round) {
            const int side = 2 - round % 2;
            fight.beginTurn(side);
            report.push_back(
                {BattlePushCmd::BATTLE_LIST,
                 {{"battle", {{"list", lastActions}}}, {"list", fight.cardStatuses(side, round)}}});
            for (const int player : fight.playersOf(side))
                report.push_back({BattlePushCmd::BATTLE_ACTION, {{"list", fight.playAutomatically(player)}}});
            lastActions = fight.letUnitsAct(side);
        }
        report.push_back({BattlePushCmd::BATTLE_ACTION, {{"list", lastActions}}});
        report.push_back({BattlePushCmd::BATTLE_FINISH, {{"win_side", fight.lessHurtSide()}}});
        // The pushes are numbered from 1 after the report is complete, so the numbers follow the
        // order in which they must be played.
        int number = 0;
        for (auto& [command, fields] : report)
            fields.set("sn_battle", ++number);
        return report;
    }

    /// Returns a damaged copy of a battle: most pushes may be missing, repeated, in the wrong order, or
    /// contain wrong values. Only the first push keeps its place, and the result always comes.
    Report damagedCopy(const Report& battle) {
        Report report;
        for (const auto& [command, fields] : battle) {
            // The opening and the result occur once or twice. Any other push can also be missing.
            const int copies =
                command == BattlePushCmd::BATTLE_INIT || command == BattlePushCmd::BATTLE_FINISH
                    ? 1 + randomBelow(2)
                    : randomCopies();
            for (int copy = 0; copy < copies; ++copy)
                report.push_back({command, damage(fields)});
        }
        // The shuffled pushes keep their numbers, because the numbers are copied with them. The
        // shuffle starts at the second push, so the battle still begins with an opening.
        std::shuffle(report.begin() + 1, report.end(), random);
        return report;
    }

private:
    int randomBelow(int possibilities) {
        return static_cast<int>(random() % static_cast<unsigned>(possibilities));
    }
    // Gives one copy in 9 of 10 cases. The remaining case is split evenly between none and two.
    int randomCopies() { return randomBelow(10) ? 1 : randomBelow(2) * 2; }

    std::vector<int> deck() {
        std::vector<int> cards;
        while (cards.size() < 4)
            cards.push_back(cardIds[randomBelow(std::ssize(cardIds))]);
        return cards;
    }

    // Rebuilds lists and objects from damaged copies of their contents, at all depths. Simple
    // values come back unchanged here; they are replaced only as fields of an object.
    Value damage(const Value& value) {
        Value copy = value.isArray() ? Value::array() : value.isObject() ? Value::object() : value;
        for (const Value& item : value)
            for (int times = randomCopies(); times > 0; --times)
                copy.append(damage(item));
        // One in five lists with at least two items is rotated by one place, so that a, b, c
        // becomes b, c, a.
        if (copy.size() > 1 && copy.isArray() && randomBelow(5) == 0) {
            const Value first = copy[0];
            copy.removeItem(0);
            copy.append(first);
        }
        for (const auto& [name, field] : value.members()) {
            // A field gets a wrong value in 1 of 25 cases. The number and the key are exempt,
            // since the number gives the push its place in the battle.
            const bool isSpared = name == "sn_battle" || name == "key" || randomBelow(25);
            copy.set(name, isSpared ? damage(field) : wrongValue());
        }
        return copy;
    }

    // Picks one of nine values: nothing, small numbers that may resemble real ids or positions,
    // numbers far out of range, a text and an empty list. The small ones range from -6 to 35 or
    // from 0 to 11.
    Value wrongValue() {
        const Value wrongValues[] = {
            {},   randomBelow(42) - 6, randomBelow(42) - 6, randomBelow(12), 99, -1000000, 2000000000,
            "三", Value::array()};
        return wrongValues[randomBelow(std::size(wrongValues))];
    }

    std::minstd_rand random;
    std::vector<int> cardIds;
};

// Plays a report to its end, closes the result and checks that the view, the model and the
// formation are destroyed. With a keepAlive object, the pictures stay loaded for the next battle.
// With null, nothing else should hold them, so the effects atlas must be gone too.
void playThrough(BattleGame& game, const Report& report, Object* keepAlive) {
    localserver::sendReport(game.player(), report);
    ASSERT_TRUE(game.awaitEnd());
    // This must happen before the battle is closed, while the model still exists and the pictures
    // are loaded.
    if (keepAlive)
        Atlases::loadAllFor(game.model()->needLoadResource, keepAlive, [] {});
    // Weak references don't keep the parts alive, so they turn empty as soon as the last owner
    // lets go.
    const Weak<Object> parts[] = {game.view(), game.model(), game.view()->formation.get()};
    game.view()->finishPanel->closeBattle();
    game.passSeconds(0.2);
    for (const auto& part : parts)
        EXPECT_FALSE(part);
    if (keepAlive)
        return;
    // The GPU frees its memory only after a frame.
    game.runningProgram().draw();
    EXPECT_FALSE(ResourceManager::instance().getTextureAtlas("battleEffect"));
}

// Plays the reports one after another in the same game and compares the objects and the memory
// before and after. The loop stops at the first failure, so the trace names the battle that caused
// it.
void playBattles(const std::function<Report(BattleGenerator&, BattleGame&, int)>& createReport) {
    BattleGame game;
    BattleModel::selectPlayRate = 3;
    const int battles = getenv("BATTLES") ? std::atoi(getenv("BATTLES")) : 24;
    // Leave out the city and its chat, because their objects change all the time.
    const auto objects = [&] {
        return objectsBelow(game.stage()) - objectsBelow(*LayerManager::scene()) -
               objectsBelow(*LayerManager::ui());
    };
    const int objectsBefore = objects();
    double megabytesBefore = 0;
    Ref<Object> keepAlive = make<Object>();
    for (int number = 0; number < battles && !testing::Test::HasFailure(); ++number) {
        SCOPED_TRACE(number);
        BattleGenerator generator(number);
        // With 24 battles, series end at numbers 3 and 23. Number 3 is included so that the first
        // measurement, like the last, is taken without pictures kept for later battles.
        const bool endsSeries =
            number == 3 || (number + 1) % BATTLES_PER_SERIES == 0 || number + 1 == battles;
        // Lets go of the pictures of the series before its last battle, so that only this battle
        // can hold them. The new object serves the next series.
        if (endsSeries)
            std::exchange(keepAlive, make<Object>())->dispose();
        playThrough(game, createReport(generator, game, number), endsSeries ? nullptr : keepAlive.get());
        // The first battles fill the caches. Measure the memory after them.
        if (number == 3)
            megabytesBefore = megabytesInUse();
    }
    EXPECT_EQ(objects(), objectsBefore);
    EXPECT_LT(megabytesInUse(), megabytesBefore + 4);
}

// Builds one entry of an action list. The further fields are set last, so they can replace the
// three defaults.
Value entry(int action, int tid, localserver::ReplyFields moreFields = {}) {
    Value result = {{"action", action}, {"tid", tid}, {"id", 1001}};
    for (const auto& [name, value] : moreFields)
        result.set(name, value);
    return result;
}

}  // namespace

TEST(BattleStream, AnyCorrectBattleEnds) {
    playBattles([](BattleGenerator& generator, BattleGame& game, int) {
        return generator.createBattle(game.player().id);
    });
}

TEST(BattleStream, AnyDamagedBattleEnds) {
    // The wrong values can name pictures, sounds, cards and skills that don't exist.
    const MistakeHandler formerHandler = setMistakeHandler([](std::string_view mistake) {
        // Only complaints about things that don't exist are accepted. Any other mistake still
        // fails the test.
        EXPECT_TRUE(mistake.starts_with("There is no texture") || mistake.starts_with("There is no sound") ||
                    mistake.find("不存在") != mistake.npos)
            << mistake;
    });
    playBattles([](BattleGenerator& generator, BattleGame& game, int number) {
        // Battles 0, 3, 6 and so on damage the gallery report, and the others a random battle.
        return generator.damagedCopy(number % 3 ? generator.createBattle(game.player().id)
                                                : localserver::galleryReport(game.player()));
    });
    // The handler applies beyond this test, so the former one has to be put back.
    setMistakeHandler(formerHandler);
}

TEST(BattleStream, ClosingAtAnyMomentLeavesNothingRunning) {
    BattleGame game;
    BattleModel::selectPlayRate = 3;
    // Closes the battle after 0.6 seconds, then 0.96, and so on up to about 16.1. The moments lie
    // closest together at the start.
    for (double seconds = 0.6; seconds < 25; seconds *= 1.6) {
        ModuleManager::tell("battle", "Report", "gallery");
        game.passSeconds(seconds);
        // The reference must be taken before the battle is closed. The layer has to be empty at
        // once, but the view itself may live a little longer.
        const Weak<Object> screen = game.view();
        ModuleManager::tell("battle", "Close");
        EXPECT_TRUE(LayerManager::battle()->children().empty()) << seconds;
        game.passSeconds(0.3);
        EXPECT_FALSE(screen) << seconds;
    }
}

TEST(BattleStream, IsPlayedInTheOrderOfItsNumbersAndCanBePaused) {
    BattleGame game;
    Report report = BattleGenerator(1).createBattle(game.player().id);
    // Takes the push with number 2 out of the report and puts the result in its place. The game
    // then gets the result right after the opening, and must hold it back together with all the
    // others until number 2 arrives.
    std::swap(report[1], report.back());
    const auto latePush = report.back();
    report.pop_back();
    game.starter->expectBattle();
    // Pauses the battle as soon as it starts. Even when the late push has closed the gap, the
    // round must stay 0 until the pause ends.
    game.starter->on("BattleStart", game.starter.get(), [&] { game.view()->isStopping = true; });
    localserver::sendReport(game.player(), report);
    game.passSeconds(1);
    localserver::sendReport(game.player(), {latePush});
    game.passSeconds(10);
    EXPECT_EQ(game.model()->curRound, 0);
    game.view()->isStopping = false;
    // Clearing the flag is followed by this call, which makes the waiting actions go on.
    game.view()->onDoAction();
    EXPECT_EQ(game.model()->curRound, 1);
    EXPECT_TRUE(game.awaitEnd());
}

TEST(BattleStream, ChangesOfLifeAndFlightsAreMerged) {
    using Act = ActionStatus;
    const auto model = make<BattleModel>();
    const auto play = [&](std::initializer_list<Value> acting, std::initializer_list<Value> affected) {
        return model->actionsOf({{"ak_list", Value::array(acting)}, {"df_list", Value::array(affected)}});
    };
    const Value first = entry(Act::HP_CHANGE, 7, {{"hp", 50}}), last = entry(Act::HP_CHANGE, 7, {{"hp", 30}});

    // The two flights of unit 7 become one that ends at 5, and the attack stays separate, which
    // leaves two actions. Both share one list of effects, in which the changes to 50 and 30 become
    // a single one to 30, in front of the buff.
    const BattleActions merged =
        play({entry(Act::FLY, 7, {{"pos_x", 2}}), entry(Act::FLY, 7, {{"pos_x", 5}}), entry(Act::ATTACK, 7)},
             {first, entry(Act::BUFF, 7), last});
    ASSERT_EQ(merged.size(), 2u);
    EXPECT_EQ(merged[0]->pos_x, 5);
    EXPECT_EQ(merged[0]->df_list, merged[1]->df_list);
    ASSERT_EQ(merged[1]->df_list->size(), 2u);
    EXPECT_EQ(merged[1]->df_list->front()->hp, 30);
    EXPECT_EQ(merged[1]->df_list->front()->ak_id, 1001);

    // A rebirth between two changes of life keeps them apart, so all three entries remain.
    EXPECT_EQ(play({entry(Act::ATTACK, 4)}, {first, entry(Act::REBIRTH, 7), last})[0]->df_list->size(), 3u);
    // Effects without an acting unit yield no action at all.
    EXPECT_TRUE(play({}, {first}).empty());
}
