// The screen must show a battle exactly as the server has it.
#include "engine/io/Json.h"
#include "game/manager/DataManager.h"
#include "game/modules/battle/PlayByHand.h"
#include "game/modules/battle/finish/BattleArenaFinish.h"
#include "game/modules/battle/finish/RewardRow.h"
#include "game/net/cmd/BattleFinishCmd.h"
#include "game/net/cmd/BattlePushCmd.h"
#include "game/records/battle/ActionStatus.h"
#include "game/records/common/ItemData.h"
#include "localserver/player/Bag.h"

using namespace game;
using namespace game::battle;

// After each battle, every unit on the board must have the life, the attack, the position and the buffs that
// it has on the server.
TEST(ShownBattle, AfterSkillsAndSpellsTheBoardIsTheSameAsOnTheServer) {
    BattleGame game(1136);
    BattleModel::selectPlayRate = 3;
    // Collected from the lists that the server side produces, not from the screen, so it tells
    // which kinds of step the client was given to play.
    std::set<int> shownActions;
    using Act = ActionStatus;
    // Both this and `shownActions` must be sorted for `std::ranges::includes`, which a `std::set`
    // guarantees.
    const std::set<int> expectedActions{
        Act::BUFF,         Act::HP_CHANGE,  Act::AUTO_SKILL,  Act::ACTIVE_SKILL, Act::REPULSE,
        Act::MULTI_ATTACK, Act::BUFF_ROUND, Act::REMOVE_BUFF, Act::TREAT,        Act::ATTRIBUTE_CHANGE};
    // The seed is constant, so the same card table gives the same decks and fights in each run,
    // and a failure can be repeated.
    std::minstd_rand random(7);
    // The decks are random, and change with every new card in the table. So play until every expected kind of
    // step has appeared.
    for (int number = 0; number < 6 || (number < 40 && !std::ranges::includes(shownActions, expectedActions));
         ++number) {
        // The first side takes the id of the signed-in player, so that the client recognises it as
        // its own. The named cards are in each deck whatever the random numbers are.
        std::vector<localserver::Fighter> sides{
            {.id = game.player().id,
             .name = "甲",
             .hp = 5000,
             .deck = {Card::MA_CHAO, Card::MA_CHAO, Card::LIU_BEI, Card::PANG_TONG, Card::CAO_REN}},
            {.id = -1, .name = "乙", .hp = 5000, .deck = {Card::MENG_HUO, Card::TIGER_GUARD}}};
        // Fill both decks to 14 cards: the first gets 9 random cards after its 5 named ones, the
        // second gets 12 after its 2.
        for (auto& side : sides)
            while (side.deck.size() < 14)
                side.deck.push_back(
                    std::next(DataManager::cardMap.begin(), random() % DataManager::cardMap.size())->first);
        // The whole fight is computed here before the client sees any of it. The client then gets
        // only the finished list of pushes, so any difference at the end comes from how it applied
        // them.
        localserver::Fight fight({sides[0]}, {sides[1]}, 3, random());
        Value opening = Value::object({{"battle_vo", {{"list", fight.boardElements()}}}, {"sn_battle", 1}});
        fight.addOpeningFields(opening);
        localserver::Report report{{BattlePushCmd::BATTLE_INIT, opening}};
        for (int round = 0; round < 16; ++round) {
            fight.beginTurn(1 + round % 2);
            // The elements of a braced list are evaluated from left to right, so the cards are
            // played before the units act. Both calls have finished before the body runs for the
            // first list. In round 0, side 1 plays with `sides[0]`; in round 1, side 2 plays with
            // `sides[1]`.
            for (const Value& list :
                 {fight.playAutomatically(sides[round % 2].id), fight.letUnitsAct(1 + round % 2)}) {
                // The serial numbers must follow the opening, which has number 1. The size is read
                // before the push is added: the first action gets 1 + 1 = 2, the 32nd gets 33, and
                // the finish gets 34.
                report.push_back(
                    {BattlePushCmd::BATTLE_ACTION, {{"list", list}, {"sn_battle", report.size() + 1}}});
                for (const Value& element : list)
                    for (const char* part : {"ak_list", "df_list"})
                        for (const Value& entry : element[part])
                            shownActions.insert(entry["action"].toInt());
            }
        }
        report.push_back({BattlePushCmd::BATTLE_FINISH, {{"sn_battle", report.size() + 1}}});
        localserver::sendReport(game.player(), report);
        ASSERT_TRUE(game.runFastUntil([&] { return game.model() && game.model()->hasBattle(); }));
        ASSERT_TRUE(game.awaitEnd());
        // `fight` has run to its last round, so the same call that described the opening now
        // describes the final board. The first entry of `ak_list` is the unit itself, and
        // `df_list` has one entry for each of its buffs.
        for (const Value& element : fight.boardElements()) {
            const Value serverUnit = element["ak_list"][0];
            SCOPED_TRACE(std::to_string(number) + ": card " + serverUnit["id"].toText());
            // Look the unit up by `tid`, not by `id`: a deck can hold the same card twice, as the
            // two `MA_CHAO` show, and then `id` would not tell the units apart.
            const BattleRoleAnimation* unit =
                game.view()->formation->findAnimation(serverUnit["tid"].toInt());
            ASSERT_TRUE(unit);
            EXPECT_EQ(unit->data()->hp, serverUnit["hp"].toInt());
            EXPECT_EQ(unit->data()->ak_demage, serverUnit["ak_demage"].toInt());
            EXPECT_EQ(unit->data()->pos_x, serverUnit["pos_x"].toInt());
            // Only the number of buffs is compared, not their kinds or their remaining rounds.
            EXPECT_EQ(unit->tipData.buffs->size(), std::ssize(element["df_list"]));
        }
        // Hide the result so that the saved picture shows the board, then close the battle,
        // because the next pass sends a new one to the same game.
        game.view()->finishPanel->setVisible(false);
        game.save("battle-skills");
        game.view()->finishPanel->closeBattle();
    }
    for (const int action : expectedActions)
        EXPECT_TRUE(shownActions.contains(action)) << action;
}

TEST(ShownBattle, ACardThatIsNotPlayedWaitsAsLongAsTheHandShows) {
    BattleGame game;
    auto plan = game.createPlan();
    plan.attackers[0].deck = {Card::ZHUGE_LIANG};
    plan.attackers[0].hp = 5000;
    game.start(plan);
    // The card can be played after four rounds.
    while (game.awaitTurn() && (game.passSeconds(1.5), !readySoldier()))
        game.tap("endround");
    // Keep the data of the card itself. `readySoldier()` returns only cards that are ready, so it
    // could not find this one while it waits.
    const Ref<BattleCardData> card(readySoldier()->card());
    std::vector<int> rounds;
    for (int turn = 0; turn < 2; ++turn) {
        game.tap("endround");
        // The condition also takes the samples: it runs again and again until the next own turn,
        // and notes the waiting time only when it differs from the last one noted.
        game.runFastUntil([&] {
            if (rounds.empty() || rounds.back() != card->round)
                rounds.push_back(card->round);
            return game.isOwnTurn();
        });
        game.passSeconds(1.5);
    }
    // The card starts ready at 0. Since it was not played, it is set back to 2 and then counts
    // down over the two turns, 1 and 0.
    EXPECT_EQ(rounds, (std::vector{0, 2, 1, 0}));
}

TEST(ShownBattle, TheGeneralFightsWithHisEquipment) {
    BattleGame game;
    // Wear the first piece of each kind of equipment. Their levels differ, so that no two values are the
    // same.
    localserver::Bag bag(game.player());
    // Once a kind has a worn piece, `wornItem` finds it and later items of that kind are skipped.
    // The level is three times the kind, so kind 1 gets level 3 and kind 2 gets level 6.
    for (const auto& [id, item] : DataManager::itemMap)
        if (item->equip_type > 0 && bag.wornItem(item->equip_type).isNone()) {
            Value piece = bag.add(id).front();
            piece.set("is_on", 1);
            piece.set("intensifyLv", 3 * item->equip_type);
        }
    // Read the values after the pieces are put on, or they would lack the equipment.
    const Value role = localserver::generalInfoOf(game.player());
    game.start(game.createPlan());
    ASSERT_TRUE(game.awaitTurn());
    game.passSeconds(1.5);
    EXPECT_TRUE(game.view()->formation->getUserAnimationByID(game.player().id)->find("wing"));

    game.tap(cellOnStage(1, 0));
    game.passSeconds(0.3);
    std::string lines;
    // Each value must be above zero, or the comparison below would also pass for equipment that
    // adds nothing. The values are joined with line breaks because the details show them as one
    // text of several lines.
    for (const char* field : {"hbaoji", "s_tough", "s_hit", "sbaoji", "gedang"}) {
        EXPECT_GT(role[field].toInt(), 0) << field;
        lines += role[field].toText() + "\n";
    }
    EXPECT_TRUE(game.isReadable(lines));
    game.save("battle-general");
}

TEST(ShownBattle, EachKindOfRewardReachesTheResultScreen) {
    using Cmd = BattleFinishCmd;
    BattleGame game;
    // Each row has a command, the reward that is pushed with it, and whether the special result
    // screen must open. The first two rows use the same command, so the command alone cannot
    // decide: only battle type 1 with the list of users counts as rated.
    for (const auto& [command, rewardJson, isRated] :
         {std::tuple{
              Cmd::ARENA_FIGHT_FINISH,
              R"({"battleType": 1, "getPoint": 3, "your_users": [{"userName": "江东女王", "point": 98}]})",
              true},
          {Cmd::ARENA_FIGHT_FINISH, R"({"battleType": 5, "getPoint": 3})", false},
          {Cmd::ARENA_RANK_FINISH, R"({"score": 8})", false},
          {Cmd::SKY_CITY_FINISH, R"({"silver_award": 5})", false}}) {
        SCOPED_TRACE(rewardJson);
        auto plan = game.createPlan();
        plan.key = "BTROOM";
        // The reward is given later, when the battle ends, so the lambda keeps its own copies of
        // the command and of the pointer to the text. The pointer stays valid because it refers to
        // a string literal.
        plan.giveReward = [command = command, pushed = rewardJson](localserver::Player& player, bool) {
            player.push(command, *parseJson(pushed));
        };
        const auto battle = game.start(plan);
        ASSERT_TRUE(game.awaitTurn());
        battle->endNow(1);
        ASSERT_TRUE(game.awaitEnd());
        game.passSeconds(2);
        EXPECT_EQ(dynamic_cast<BattleArenaFinish*>(game.view()->finishPanel.get()) != nullptr, isRated);
        EXPECT_EQ(game.isReadable("江东女王"), isRated);
        // Each push must give exactly one row, whichever field its value arrives in.
        EXPECT_EQ(rewardsOf(game.model()->reward).size(), 1u);
        game.closeResultScreen();
    }
}
