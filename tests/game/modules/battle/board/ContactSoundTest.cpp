// Which sounds an attack makes, and when.
#include "engine/core/Background.h"
#include "engine/io/Sound.h"
#include "game/manager/GameConfig.h"
#include "game/manager/ResourceManager.h"
#include "game/manager/SoundManager.h"
#include "game/modules/battle/board/Board.h"

using namespace game;
using namespace game::battle;
using Names = std::vector<std::string>;

namespace {

// A spearman in column 4 faces two bowmen in column 5. Both hits are prepared here, so that a test
// can play an attack on one target or on two.
struct ContactSound : testing::Test {
    ContactSound() {
        bool isLoaded = false;
        ResourceManager& assets = ResourceManager::instance();
        assets.enqueue(Folder::application(), GameConfig::soundUrl);
        assets.loadQueue(board.screen.get(), [&](double ratio) { isLoaded = ratio == 1; });
        for (int frames = 0; !isLoaded && frames < 3000; ++frames) {
            // Without this wait the frames could run out before the work in the background is
            // done.
            Background::waitForAll();
            board.step();
        }
        SoundManager::setEffectsOn(1);
    }
    // The switch belongs to SoundManager and not to the board, so it would otherwise stay on for
    // later tests.
    ~ContactSound() override { SoundManager::setEffectsOn(0); }

    /// Runs the board for this time, and returns the sounds that begin. Those of the same frame are ordered
    /// by name.
    Names soundsBegunIn(double seconds) {
        Names newSounds;
        // Rounding matters because the division is not exact: 0.5 seconds less one frame must give
        // 29 frames, not 28.
        for (int frame = 0; frame < std::lround(seconds / Board::FRAME_SECONDS); ++frame) {
            board.step();
            Names currentSounds = Sound::playingNames();
            std::ranges::sort(currentSounds);
            // std::exchange hands over the names of the previous frame and stores the current ones
            // for the next. With {a} before and {a, b} now, only b is new. Both lists must be
            // sorted for set_difference.
            std::ranges::set_difference(currentSounds, std::exchange(lastSounds, currentSounds),
                                        std::back_inserter(newSounds));
        }
        return newSounds;
    }

    Board board;
    Names lastSounds;
    const Step spearman = board.addUnit(Card::SHU_SPEARMAN, Board::LEFT, 1, 4),
               bowman = board.addUnit(Card::CROSSBOWMAN, Board::RIGHT, 1, 5),
               neighbour = board.addUnit(Card::CROSSBOWMAN, Board::RIGHT, 0, 5);
    const Step hit = Board::createStep(bowman, Act::HIT, {{"hp", 28}}),
               neighbourHit = Board::createStep(neighbour, Act::HIT, {{"hp", 34}});
};

}  // namespace

TEST_F(ContactSound, OfAnAttackPlaysOnceTogetherWithTheNumber) {
    // Lets sounds from the set-up pass, so that they are not counted below.
    soundsBegunIn(2);
    hit->ak_id = neighbourHit->ak_id = Card::SHU_SPEARMAN;
    board.beginAction(Board::createStep(spearman, Act::ATTACK, {}, {hit, neighbourHit}));
    EXPECT_EQ(soundsBegunIn(0.5 - Board::FRAME_SECONDS), Names{"spear-release"});
    EXPECT_EQ(board.label(bowman, "hp")->text(), "40");
    // The 30th frame brings both the sound and the new number. Two targets are hit, yet the sound
    // begins once.
    EXPECT_EQ(soundsBegunIn(Board::FRAME_SECONDS), Names{"spear-hit"});
    EXPECT_EQ(board.label(bowman, "hp")->text(), "28");
    EXPECT_EQ(soundsBegunIn(2), Names{});

    SoundManager::setEffectsOn(0);
    board.beginAction(Board::createStep(spearman, Act::ATTACK, {}, {hit}));
    EXPECT_EQ(soundsBegunIn(1), Names{});
}

TEST_F(ContactSound, OfASpellPlaysTogetherWithTheGeneralsVoice) {
    soundsBegunIn(2);
    hit->ak_id = Card::BREAKING_SLASH;
    // The tid 99 belongs to no unit here, as addUnit() has given out only 1 to 3.
    board.beginAction(
        Board::createStep(spearman, Act::ACTIVE_SKILL, {{"id", Card::BREAKING_SLASH}, {"tid", 99}}, {hit}));
    EXPECT_EQ(soundsBegunIn(2), (Names{"skill-effect0", "sword-hit", "sword-release"}));
}
