// Plays a report with every kind of action on the real battle screen. Saves the pictures
// build/pictures/battle-gallery-*.
#include "game/controls/fighters/OptionalTextures.h"
#include "game/manager/DataManager.h"
#include "game/modules/battle/BattleGame.h"
#include "game/modules/battle/board/BattleActionPlayer.h"
#include "game/modules/battle/board/BattleEffect.h"
#include "game/modules/battle/board/BattleFormation.h"
#include "game/modules/battle/board/Film.h"
#include "game/records/battle/ActionStatus.h"
#include "game/records/common/ActiveSkillData.h"
#include "support/LogCapture.h"

using namespace game;
using namespace game::battle;
using Act = ActionStatus;

namespace {

/// Returns the seconds after which the action shows most of its effects.
double secondsToPeak(const BattleActionData& step) {
    // True if at least one skill of the step has pictures named "track". A step without skills
    // gives false and so gets the earlier time.
    const bool flies = std::ranges::any_of(
        step.skill_id, [](int id) { return !framesOf(DataManager::getSkillByID(id)->res, "track").empty(); });
    switch (step.action) {
        case Act::ACTIVE_SKILL:
            // The first target is read without a check, so an active skill must have at least one.
            // The later time needs both a "track" and a first target that is hit. A spell with a
            // track whose first target has another action is still filmed at 0.68 s.
            return step.df_list->front()->action == Act::HIT && flies ? 1.22 : 0.68;
        case Act::ATTACK:
        case Act::ATTACK_REFLEX:
        case Act::MULTI_ATTACK:
        case Act::AUTO_SKILL:
            return flies ? 0.7 : 0.6;
        default:
            return 0.14;
    }
}

/// Returns a text that is the same for all actions that look alike.
std::string kindOf(const BattleActionData& step) {
    // An action 5 with one skill of the picture "x" and two targets of action 7 would give "5
    // x:7:7". The number of targets therefore counts as part of the look.
    std::string kind = std::to_string(step.action);
    for (const int skill : step.skill_id)
        kind += ' ' + DataManager::getSkillByID(skill)->res;
    for (const auto& target : *step.df_list)
        kind += ':' + std::to_string(target->action);
    return kind;
}

}  // namespace

TEST(BattleGallery, PlaysEveryKindOfStep) {
    BattleGame game(960);
    ModuleManager::tell("battle", "Report", "gallery");
    ASSERT_TRUE(BattleGame::view());
    BattleGame::view()->isStopping = true;
    ASSERT_TRUE(game.runFastUntil([] { return BattleGame::view()->formation != nullptr; }));
    game.passSeconds(1);

    // The test plays the actions itself, instead of the battle screen, so that it knows which one is visible.
    BattleView& view = *BattleGame::view();
    // The player gets plain pointers to parts of the view, which is why the test first waited
    // until the formation existed.
    const auto player = make<BattleActionPlayer>(
        BattleActionPlayer::Parts{BattleGame::model(), &view, view.formation.get(), view.effect.get(),
                                  view.cardList.get(), view.bloodInfo.get()});
    const LogCapture log;
    Film steps(560, 300, 6), spells(760, 400, 3);
    std::set<std::string> kinds;
    std::set<int> areas;
    while (const Ref<BattleActionData> step = BattleGame::model()->nextAction()) {
        if (step->action < 0)
            continue;
        // Only the first step of a kind is filmed, but repeated kinds are still played and checked
        // below.
        const bool isNew = kinds.insert(kindOf(*step)).second, isSpell = step->action == Act::ACTIVE_SKILL;
        int endings = 0;
        player->play(step, {player.get(), [&] { ++endings; }});
        if (isNew) {
            game.step(secondsToPeak(*step));
            (isSpell ? spells : steps).addFrame(game, {isSpell ? 380.0 : 450.0, 250});
        }
        // The areas are empty only at the first spell, because they are filled below. That spell
        // is also the first of its kind, so the game already stands at its peak here.
        if (isSpell && areas.empty())
            game.save("battle-gallery-screen");
        if (isSpell) {
            const std::string& res = DataManager::getCardByID(step->id)->res;
            areas.insert(DataManager::getActiveSkillDataByID(step->id)->effect_type);
            EXPECT_FALSE(framesOf(res, "hit").empty()) << res;
            EXPECT_TRUE(optionalTexture("battleEffect", "name/big_" + res)) << res;
        }
        // The callback refers to a variable of this pass, so the action must end before the pass
        // does. Exactly one ending is expected, neither none nor two.
        game.passSeconds(2.2);
        EXPECT_EQ(endings, 1) << kindOf(*step);
    }
    player->dispose();
    steps.save("battle-gallery-steps");
    spells.save("battle-gallery-spells");
    EXPECT_EQ(areas, (std::set{0, 1, 2, 3}));
    // Every effect must have removed itself or have gone with the player.
    EXPECT_EQ(view.effect->count(), 0);
    for (const char* complaint : {"无法识别", "不存在"})
        EXPECT_EQ(log.lines.find(complaint), std::string::npos) << log.lines;
}
