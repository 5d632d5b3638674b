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

constexpr int SPEARMAN = 1, BOWMAN = 21, PUNCH = 11001;

struct ContactSound : testing::Test {
    ContactSound() {
        bool isLoaded = false;
        ResourceManager& assets = ResourceManager::instance();
        assets.enqueue(Folder::application(), GameConfig::soundUrl);
        assets.loadQueue(board.screen.get(), [&](double ratio) { isLoaded = ratio == 1; });
        for (int frames = 0; !isLoaded && frames < 3000; ++frames) {
            Background::finish();
            board.step();
        }
        SoundManager::setIsEffect(1);
    }
    ~ContactSound() override { SoundManager::setIsEffect(0); }

    /// Runs the board for this time, and returns the sounds that begin. Those of the same frame are ordered
    /// by name.
    Names begunIn(double seconds) {
        Names begun;
        for (int frame = 0; frame < std::lround(seconds / Board::FRAME); ++frame) {
            board.step();
            Names now = Sound::heardNow();
            std::ranges::sort(now);
            std::ranges::set_difference(now, std::exchange(heard, now), std::back_inserter(begun));
        }
        return begun;
    }

    Board board;
    Names heard;
    const Step spearman = board.put(SPEARMAN, Board::LEFT, 1, 4),
               bowman = board.put(BOWMAN, Board::RIGHT, 1, 5), other = board.put(BOWMAN, Board::RIGHT, 0, 5);
    const Step hit = Board::act(bowman, Act::HIT, {{"hp", 28}}),
               splash = Board::act(other, Act::HIT, {{"hp", 34}});
};

}  // namespace

TEST_F(ContactSound, IsTheStrikersComesWithTheNumberAndOnlyOnce) {
    begunIn(2);
    hit->ak_id = splash->ak_id = SPEARMAN;
    board.begin(Board::act(spearman, Act::ATTACK, {}, {hit, splash}));
    EXPECT_EQ(begunIn(0.5 - Board::FRAME), Names{"spear-release"});
    EXPECT_EQ(board.label(bowman, "hp")->text(), "40");
    EXPECT_EQ(begunIn(Board::FRAME), Names{"spear-hit"});
    EXPECT_EQ(board.label(bowman, "hp")->text(), "28");
    EXPECT_EQ(begunIn(2), Names{});

    SoundManager::setIsEffect(0);
    board.begin(Board::act(spearman, Act::ATTACK, {}, {hit}));
    EXPECT_EQ(begunIn(1), Names{});
}

TEST_F(ContactSound, OfASpellComesWithTheGeneralsCall) {
    begunIn(2);
    hit->ak_id = PUNCH;
    board.begin(Board::act(spearman, Act::ACTIVE_SKILL, {{"id", PUNCH}, {"tid", 99}}, {hit}));
    EXPECT_EQ(begunIn(2), (Names{"skill-effect0", "sword-hit", "sword-release"}));
}
