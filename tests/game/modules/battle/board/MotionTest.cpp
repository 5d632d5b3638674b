// How a battle looks and moves. Check these pictures by eye: build/pictures/battle-motion, battle-wings,
// battle-fields and battle-melee.
#include "game/manager/ResourceManager.h"
#include "game/manager/SoundManager.h"
#include "game/modules/battle/board/Board.h"
#include "game/modules/battle/board/Film.h"
#include "game/records/common/SubCareerData.h"
#include "support/ContainsPicture.h"
#include "support/Wave.h"

using namespace game;
using namespace game::battle;

namespace {

constexpr int BOAR = Card::ZHANG_FEI, TIGER = Card::SUN_CE, OX = Card::ASSAULT_FOOTMAN, FOX = Card::LU_XUN,
              LEOPARD = Card::TAISHI_CI, DRAGON = Card::ZHAO_YUN, ELEPHANT = Card::MENG_HUO,
              HORSE = Card::MA_CHAO, EAGLE = Card::FLYING_SOLDIER, TURTLE = Card::RATTAN_SOLDIER,
              CRAB = Card::WU_SAILOR, HEDGEHOG = Card::CROSSBOWMAN;
}  // namespace

TEST(BattleMotion, WeaponSoundNumberAndReactionOfABlowAppearInTheSameFrame) {
    Board board;
    const Step tiger = board.addUnit(TIGER, Board::LEFT, 1, 4), ox = board.addUnit(OX, Board::RIGHT, 1, 5);
    const FighterBody& targetBody = *board.figure(ox)->body();
    // The key of the map is a number, so the sub-career of the card is converted first. The name
    // of the sound is then built from the entry of that troop.
    const int troop = Value(DataManager::getCardByID(TIGER)->sub_career).toInt();
    const std::string hitSound = DataManager::subCareerMap.at(troop)->sound + "hit";
    // A silent sound is registered under the name that the blow will ask for. The test can then
    // find it among the playing sounds without any noise.
    ResourceManager::instance().addSound(hitSound, make<Sound>(makeSilentWave(400), hitSound));
    SoundManager::setEffectsOn(1);
    board.beginAction(Board::createStep(tiger, Act::ATTACK, {},
                                        {Board::createStep(ox, Act::HIT, {{"hp", 28}, {"ak_id", TIGER}})}));
    // Two pictures count as equal if they show the same region of the texture page, so a change
    // means that the figure has moved on to another frame of its animation.
    const auto picture = [&] { return board.figure(tiger)->mc()->texture()->pageRegion(); };
    const Rect raisedWeapon = picture();
    // The blow lands at 0.5 s. The test stops one frame earlier and proves that nothing has
    // happened yet, so that the single step below must bring all the changes at once.
    board.step(0.5 - Board::FRAME_SECONDS);
    EXPECT_TRUE(picture() == raisedWeapon);
    EXPECT_FALSE(targetBody.filter());
    EXPECT_EQ(board.effect->count(), 0);
    EXPECT_EQ(std::ranges::count(Sound::playingNames(), hitSound), 0);

    board.step();
    // The setting is shared by the whole program, so it is switched off before the checks, which
    // cannot end the test early with the sound still on.
    SoundManager::setEffectsOn(0);
    EXPECT_FALSE(picture() == raisedWeapon);
    EXPECT_EQ(std::ranges::count(Sound::playingNames(), hitSound), 1);
    EXPECT_TRUE(targetBody.filter());
    // Negative means backwards: the target has been pushed back by more than 10, while the
    // attacker stands about 36 in front of its place.
    EXPECT_LT(targetBody.pose().forward, -10);
    EXPECT_NEAR(board.figure(tiger)->body()->pose().forward, 36, 1);
    EXPECT_EQ(board.effect->count(), 2) << "the star of the hit and the number must be visible";
    EXPECT_EQ(board.label(ox, "hp")->text(), "28");

    // The flash may last two more frames at the most. The recoil and the number take longer and
    // are checked after another 1.1 s, when the target must stand exactly on its cell again.
    board.step(2 * Board::FRAME_SECONDS);
    EXPECT_FALSE(targetBody.filter());
    board.step(1.1);
    EXPECT_EQ(board.effect->count(), 0);
    EXPECT_EQ(targetBody.motion(), FighterBody::Motion::Rest);
    EXPECT_EQ(board.figure(ox)->toStage({}), board.onStage(1, 5));
}

TEST(BattleMotion, AUnitThatDodgesABlowDoesNotFlash) {
    Board board;
    const Step tiger = board.addUnit(TIGER, Board::LEFT, 1, 4), ox = board.addUnit(OX, Board::RIGHT, 1, 5);
    // The dodge comes first, and the same two units are used again for the real blow. The filter
    // must be missing in the first pass and present in the second, so a flash that never appears
    // would also be noticed.
    for (const bool isDodged : {true, false}) {
        board.beginAction(Board::createStep(
            tiger, Act::ATTACK, {},
            {Board::createStep(ox, Act::HIT, {{"hp", isDodged ? 40 : 30}, {"bk_flag", isDodged}})}));
        board.step(0.5);
        EXPECT_EQ(board.figure(ox)->body()->filter() == nullptr, isDodged);
        board.step(1.2);
    }
}

TEST(BattleMotion, AStrikeLooksLikeTheWeapon) {
    Board board;
    // Each picture is a path in the atlas "battleEffect": the part before the slash differs with
    // the kind of strike.
    for (const auto& [card, picture] : {std::pair{Card::GUAN_YU, "cut/1115"},
                                        {Card::SHU_SPEARMAN, "thrust/1101"},
                                        {Card::XU_CHU, "crush/1310"},
                                        {Card::ZHUGE_LIANG, "gust/1117"}}) {
        const Step attacker = board.addUnit(card, Board::LEFT, 1, 4),
                   ox = board.addUnit(OX, Board::RIGHT, 1, 5);
        board.beginAction(Board::createStep(attacker, Act::ATTACK, {}, {Board::createStep(ox, Act::HIT)}));
        // This is shortly before the blow lands at 0.5 s. The strike is looked for in the
        // formation, because it belongs to the attacker and not to the effects that a hit creates.
        board.step(0.48);
        EXPECT_TRUE(containsPicture(*board.formation, texture(picture, "battleEffect"))) << picture;
        board.step(1.2);
        // The next pass puts its units on the same two cells, so both must have left the board,
        // including the time that their disappearance takes.
        for (const Step& unit : {attacker, ox})
            board.formation->deadAction(unit);
        board.step(1.2);
    }
}

TEST(BattleMotion, SavesPicturesOfEachMotion) {
    Board board;
    board.load({"9304"});
    Film film(300, 200, 8);
    // Plays one action and films it at the given times, which count from its start. The column may
    // lie between two cells, for example 3.5 for a walk from 3 to 4. Every list below has eight
    // times, so each action fills one strip of the film.
    const auto addStrip = [&](const Step& action, double column, std::vector<double> times) {
        const Point middle = board.formation->toStage(BattleFormation::getPos(0.9, column));
        board.beginAction(action);
        long frame = 0;
        for (const double time : times) {
            // The frame counter runs on from one time to the next, so the times must ascend. Each
            // time is rounded to a whole frame counted from the start, which keeps rounding errors
            // from adding up. A time of 0 is filmed before any step.
            for (; frame < std::lround(time / Board::FRAME_SECONDS); ++frame)
                board.step();
            film.addFrame(board, middle);
        }
        // The rest of the action runs out here, so that the next strip starts from a board at
        // rest. One ending is expected after each strip, not a running total.
        board.step(1.2);
        EXPECT_EQ(board.endCount, 1);
    };
    // The value is what the unit has left: 28 sets the stay flag, while 0 clears it and lets the
    // unit die.
    const auto hit = [](const Step& unit, int hp) {
        return Board::createStep(unit, Act::HIT, {{"hp", hp}, {"stay_flag", hp > 0}});
    };
    const auto removeUnit = [&](const Step& unit) {
        board.formation->deadAction(unit);
        board.step(1.2);
    };

    const Step boar = board.addUnit(BOAR, Board::LEFT, 1, 3);
    addStrip(Board::createStep(boar, Act::WALK, {{"pos_x", 4}}), 3.5,
             {0.02, 0.04, 0.08, 0.12, 0.16, 0.24, 0.32, 0.42});
    removeUnit(boar);
    const Step tiger = board.addUnit(TIGER, Board::LEFT, 1, 4), ox = board.addUnit(OX, Board::RIGHT, 1, 5);
    addStrip(Board::createStep(tiger, Act::ATTACK, {}, {hit(ox, 28)}), 4.7,
             {0, 0.2, 0.42, 0.48, 0.5, 0.56, 0.66, 0.8});
    addStrip(Board::createStep(tiger, Act::ATTACK, {},
                               {Board::createStep(ox, Act::REPULSE, {{"pos_x", 6}, {"hp", 9}})}),
             5.3, {0.5, 0.54, 0.58, 0.63, 0.68, 0.74, 0.82, 0.92});
    removeUnit(tiger);
    // Later steps are created from this object, so its column must agree with the cell to which
    // the blow above pushed the unit: 6 instead of 5.
    ox->pos_x = 6;
    const Step fox = board.addUnit(FOX, Board::LEFT, 1, 4);
    addStrip(Board::createStep(fox, Act::ATTACK, {{"skill_id", skills({FIRE})}}, {hit(ox, 5)}), 5,
             {0.4, 0.5, 0.57, 0.65, 0.72, 0.77, 0.84, 0.94});
    addStrip(Board::createStep(fox, Act::ATTACK, {},
                               {Board::createStep(ox, Act::HIT, {{"hp", 1}, {"cr_flag", true}})}),
             5.2, {0.3, 0.4, 0.44, 0.48, 0.5, 0.56, 0.66, 0.8});
    removeUnit(fox);
    addStrip(hit(ox, 0), 6, {0, 0.12, 0.2, 0.28, 0.4, 0.5, 0.62, 0.72});
    const Step dragon = board.addUnit(DRAGON, Board::LEFT, 1, 3);
    // The step that adds a unit is itself an action. The dragon is removed and its step played
    // once more, so that the strip shows the arrival from the beginning.
    removeUnit(dragon);
    addStrip(dragon, 3, {0.05, 0.08, 0.12, 0.15, 0.17, 0.22, 0.28, 0.4});
    const Step general = board.addUnit(0, Board::RIGHT, 1, 5),
               horse = board.addUnit(HORSE, Board::LEFT, 0, 4);
    addStrip(Board::createStep(horse, Act::ATTACK, {}, {hit(general, 0)}), 4.8,
             {0.42, 0.48, 0.5, 0.56, 0.66, 0.76, 0.9, 1.1});
    film.save("battle-motion");
}

TEST(BattleMotion, EveryGeneralWearsEveryPairOfWings) {
    constexpr int WINGS[] = {Item::EAGLE_WINGS, Item::DOVE_WINGS, Item::BUTTERFLY_WINGS, Item::PHOENIX_WINGS};
    Film film(190, 170, 8);
    Board board;
    for (const char* general : {"50-0", "50-1", "51-0", "51-1", "52-0", "52-1", "53-0", "53-1"})
        for (const int wings : WINGS) {
            // Dove wings are shown on the defending side at column 6, the others on the attacking
            // side at column 4, so the film contains figures that face both ways. The data of the
            // user must be set before the unit is added.
            const bool isOwn = wings != Item::DOVE_WINGS;
            const Ref<BattleUserData> user = (isOwn ? board.model->akUsers : board.model->dfUsers)[0];
            user->img_id = general;
            user->onload_item = wings;
            const Step step = board.addUnit(0, isOwn ? Board::LEFT : Board::RIGHT, 1, isOwn ? 4 : 6);
            board.step(1);
            EXPECT_TRUE(board.figure(step)->find("wing")) << general << ' ' << wings;
            film.addFrame(board, board.onStage(1, step->pos_x));
            // Only the last wings are also shown during an attack, which has no target. The pauses
            // add up to 0.35, 0.5, 0.6 and 0.9 s. With the four pictures at rest, each general
            // gets 4 + 4 = 8 pictures, one strip.
            if (wings == WINGS[3]) {
                board.beginAction(Board::createStep(step, Act::ATTACK, {}, {}));
                for (const double seconds : {0.35, 0.15, 0.1, 0.3}) {
                    board.step(seconds);
                    film.addFrame(board, board.onStage(1, step->pos_x));
                }
            }
            board.formation->deadAction(step);
            board.step(1.2);
        }
    film.save("battle-wings");
}

TEST(BattleMotion, SavesAPictureOfAFullBoard) {
    Board board;
    board.model->akUsers[0]->img_id = "51-1";
    board.model->akUsers[0]->onload_item = Item::PHOENIX_WINGS;
    board.model->dfUsers[0]->blue_point = 12;
    const Step general = board.addUnit(0, Board::LEFT, 0, 0);
    board.addUnit(0, Board::RIGHT, 0, 9);
    EXPECT_TRUE(board.figure(general)->find("wing"));
    for (const auto& [card, row, column] :
         {std::tuple{EAGLE, 0, 2}, {HORSE, 0, 3}, {TURTLE, 1, 1}, {ELEPHANT, 1, 2}, {BOAR, 2, 3}})
        board.addUnit(card, Board::LEFT, row, column);
    const Step dragon = board.addUnit(DRAGON, Board::LEFT, 1, 5),
               tiger = board.addUnit(TIGER, Board::RIGHT, 1, 6);
    const Step leopard = board.addUnit(LEOPARD, Board::RIGHT, 0, 6),
               crab = board.addUnit(CRAB, Board::RIGHT, 2, 6);
    board.play(Board::createStep(board.addUnit(OX, Board::RIGHT, 1, 8), Act::BUFF,
                                 {{"status_id", 7}, {"status_round", 2}}));
    board.play(Board::createStep(board.addUnit(HEDGEHOG, Board::RIGHT, 2, 8), Act::BUFF,
                                 {{"status_id", 1}, {"status_round", 2}}));
    board.formation->showDropTips(-1);
    // One attack has three targets, one in each row of column 6, so that the picture shows a blow
    // with the cr_flag, a plain blow and a dodge side by side.
    board.beginAction(
        Board::createStep(dragon, Act::ATTACK, {},
                          {Board::createStep(tiger, Act::HIT, {{"hp", 2}, {"cr_flag", true}}),
                           Board::createStep(leopard, Act::HIT, {{"hp", 19}}),
                           Board::createStep(crab, Act::HIT, {{"hp", 33}, {"bk_flag", true}})}));
    // The blows land at 0.5 s, so their numbers and effects are still visible slightly later.
    board.step(0.55);
    board.save("battle-melee");
}

TEST(BattleMotion, SavesPicturesOfAllBackgrounds) {
    Board board;
    Film film(568, 320, 3);
    // The units and controls of the battle would cover the backgrounds, so only the bare picture
    // is left on the stage.
    board.screen->setVisible(false);
    for (int scene = 3101; scene <= 3112; ++scene) {
        const std::string name = "scene-" + std::to_string(scene);
        board.load({name});
        // The picture is 384 high and a frame of the film 320. The offset of -32 is half of the
        // difference of 64.
        const Ref<Image> field = board.stage().add(game::picture(name, name), 0, -32, 568, 384);
        EXPECT_TRUE(field->texture()) << name;
        film.addFrame(board, {});
        field->dispose();
        // The atlas is released after the image that uses it is gone, and before the next one is
        // loaded, so the twelve backgrounds are not all held at once.
        Atlases::release(name, board.screen.get());
    }
    film.save("battle-fields");
}
