/*
 * Times a frame of a crowded battle board drawn by the game against the same pictures drawn by
 * SDL's renderer, and separately times building such a board. FullBoard loads the pictures, sets
 * up the board and moves it on by one frame for each call. SdlPainter is first handed the stage
 * after each game frame and notes every picture that reaches it, then replays these notes in a
 * loop. So the recording has to be complete before the comparison starts. The two sides draw in
 * separate windows, and the game's window is made current before each of its frames.
 */
#include <GLES3/gl3.h>

#include <thread>

#include "bench/Compare.h"
#include "bench/LoadedGame.h"
#include "bench/TwoWindows.h"
#include "engine/core/Log.h"
#include "engine/display/Painter.h"
#include "engine/render/TexturePage.h"
#include "game/controls/Create.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/modules/battle/BattleModel.h"
#include "game/modules/battle/board/BattleActionPlayer.h"
#include "game/modules/battle/board/BattleEffect.h"
#include "game/modules/battle/board/BattleFormation.h"
#include "game/modules/battle/hand/BattleCardList.h"
#include "game/records/battle/ActionStatus.h"
#include "game/records/generated/CardsAndItems.h"

using namespace game;
using namespace game::battle;

namespace {

constexpr int WIDTH = 960, HEIGHT = 640;
constexpr int ROWS = 4, COLUMNS = 10;
// Fighters take these ids in turn, so unit 13 has the card of unit 1. The hand takes them from the
// front.
constexpr std::array CARD_IDS{Card::SHU_SPEARMAN, Card::RATTAN_SOLDIER, Card::FLYING_SOLDIER,
                              Card::MA_CHAO,      Card::PANG_TONG,      Card::ZHANG_FEI,
                              Card::ZHAO_YUN,     Card::ZHUGE_LIANG,    Card::WU_SAILOR,
                              Card::TAISHI_CI,    Card::LU_XUN,         Card::SUN_CE};
constexpr int SPELL_ID = Card::SWEEPING_BLOW;
/// After this number of frames, all fighters start to walk again, and the spell hits all of them.
constexpr int ROUND_FRAMES = 40;

// Names the atlases that must be loaded before the board is built: the fixed ones, the spell's,
// and those of each card and its skills. Skills without a picture of their own are skipped.
std::vector<std::string> battleAtlases() {
    std::vector<std::string> atlases{"scene-3101", "battle", "battleHD", "battleEffect",
                                     DataManager::getCardByID(SPELL_ID)->res};
    for (const int id : CARD_IDS) {
        const Ref<CardData> card = DataManager::getCardByID(id);
        atlases.push_back(card->res);
        for (const auto& skill : card->skills)
            if (!skill->res.empty())
                atlases.push_back(skill->res);
    }
    return atlases;
}

/// A battle with forty walking fighters, a spell that hits all of them, the numbers of the damage, and six
/// cards in the player's hand.
class FullBoard {
public:
    explicit FullBoard(Program& program) : program(program), screen(program.stage().add(make<Container>())) {
        setLogOutput([](std::string_view) {});
        bool isLoaded = false;
        Atlases::loadAllFor(battleAtlases(), screen.get(), [&] { isLoaded = true; });
        // Loading goes on while the program runs, here with steps of zero seconds so that no game
        // time passes. The callback writes to a local variable, so the constructor must stay in
        // this loop until it has been called.
        while (!isLoaded) {
            program.runOnce(0);
            std::this_thread::yield();
        }
        screen->add(picture("scene-3101", "scene-3101"), 0, 0, WIDTH, HEIGHT);
        model->battleBg = "scene-3101";
        formation->settle(model.get(), nullptr);
        screen->add(formation, 2, 60);
        const auto effect = screen->add(make<BattleEffect>(), 2, 60);
        const auto hand = screen->add(make<BattleCardList>(), 0, 470);
        // The hand's cards are numbered from 100, apart from the fighters, whose tid is 0 to 39.
        // at() throws if the hand ever holds more cards than CARD_IDS has.
        for (int i = 0; i < BattleCardList::MAX_CARDS; ++i)
            hand->addCard(CARD_IDS.at(std::size_t(i)), 100 + i, 0);
        for (int unit = 0; unit < ROWS * COLUMNS; ++unit)
            formation->joinAction(makeAction(unit, ActionStatus::JOIN));
        player = make<BattleActionPlayer>(
            BattleActionPlayer::Parts{model.get(), screen.get(), formation.get(), effect.get()});
    }
    ~FullBoard() {
        // The player was given plain pointers to the screen, the formation and the effect, so it
        // is disposed of before the screen that holds them.
        player->dispose();
        screen->dispose();
        setLogOutput({});
    }

    void drawFrame() {
        // The counter goes up before makeAction() reads it. So the first call sees frame 1, which
        // is round 1, and the 41st call sees frame 41, which is round 2.
        if (frame++ % ROUND_FRAMES == 0)
            for (int unit = 0; unit < ROWS * COLUMNS; ++unit) {
                formation->walkAction(makeAction(unit, ActionStatus::WALK));
                player->playTargetStep(makeAction(unit, ActionStatus::HIT));
            }
        program.runOnce(1.0 / 60);
        program.draw();
        // Waits until the pixels are finished. Otherwise a wall clock would stop once the commands
        // are handed over.
        glFinish();
    }

private:
    Ref<BattleActionData> makeAction(int unit, int code) const {
        // Rounds up: frame 0, when the fighters join, is round 0, frames 1 to 40 are round 1, and
        // frame 41 starts round 2.
        const int round = (frame + ROUND_FRAMES - 1) / ROUND_FRAMES;
        const auto data = make<BattleActionData>();
        data->action = code;
        data->id = CARD_IDS.at(std::size_t(unit) % CARD_IDS.size());
        data->tid = unit;
        data->card_type = 1;
        data->pos_y = unit / COLUMNS;
        // In odd rounds, neighbours swap columns: 0 with 1, 2 with 3, up to 8 with 9. So everyone
        // walks in each round, nobody leaves the board, and no two fighters share a place.
        data->pos_x = (unit % COLUMNS) ^ (round % 2);
        data->ak_demage = 24;
        // A walking fighter still has the points that the last hit left. In round 2 it walks with
        // 87 and is hit down to 75. After seven hits it has 15, and the eighth sets it back to 99,
        // so the fight can go on for any number of rounds.
        data->hp = 99 - 12 * ((code == ActionStatus::HIT ? round : round - 1) % 8);
        data->stay_flag = true;
        data->skill_id = {SPELL_ID};
        return data;
    }

    Program& program;
    Ref<Container> screen;
    Ref<BattleModel> model = make<BattleModel>();
    Ref<BattleFormation> formation = make<BattleFormation>(ROWS, COLUMNS);
    Ref<BattleActionPlayer> player;
    int frame = 0;
};

/// Records which pictures the game draws in each frame. Then draws the same frames with SDL's renderer, from
/// grey textures of the same sizes.
class SdlPainter : public Painter {
public:
    void recordFrame(const Stage& stage) {
        // Opens the list for this frame first, because drawImage() appends to the last list while
        // draw() runs.
        frames.emplace_back();
        draw(stage);
    }

    void drawFrame() {
        SDL_RenderClear(renderer);
        // Starts again at the first recorded frame after the last one. At least one frame must
        // have been recorded, or the modulo would divide by zero.
        for (const RecordedPicture& copy : frames[drawnFrames++ % frames.size()]) {
            // Opacity and blend mode belong to the SDL texture, which all pictures of a page
            // share, so they are set anew before each copy.
            SDL_SetTextureAlphaMod(copy.page, copy.alpha);
            SDL_SetTextureBlendMode(copy.page, copy.blend);
            SDL_RenderCopyExF(renderer, copy.page, &copy.source, &copy.target, copy.angle, nullptr,
                              SDL_FLIP_NONE);
        }
        SDL_RenderPresent(renderer);
        glFinish();
    }

    // The average over the recorded frames. Replaying does not change it.
    double picturesPerFrame() const { return double(pictureCount) / double(frames.size()); }

private:
    struct RecordedPicture {
        SDL_Texture* page;
        SDL_Rect source;
        // The place in window pixels before turning. SDL then turns it by `angle` degrees around
        // its centre.
        SDL_FRect target;
        double angle;
        Uint8 alpha;
        SDL_BlendMode blend;
    };

    void drawImage(const Texture& texture, const Rect& part, const Rect& target, Colour) override {
        const Rect &region = texture.pageRegion(), &frame = texture.untrimmedFrame();
        // The page stores a picture without its empty border, and `frame` tells where the stored
        // region lies in the whole picture. Only the overlap of that region with the wanted part
        // has pixels to draw.
        const Rect visiblePart = Rect{frame.x, frame.y, region.width, region.height}.intersected(part);
        if (!texture.page() || visiblePart.isEmpty())
            return;
        // The length of the matrix's first column is the horizontal scale, whatever the rotation.
        // If 80 of 100 pixels are visible, the target is 50 wide and the scale is 2, the result is
        // 80 * 50 / 100 * 2 = 80 pixels.
        const double drawnWidth =
            visiblePart.width * target.width / part.width * std::hypot(matrixToStage_.a, matrixToStage_.b);
        const double drawnHeight =
            visiblePart.height * target.height / part.height * std::hypot(matrixToStage_.c, matrixToStage_.d);
        const Point centre = matrixToStage_ * target.centre();
        ++pictureCount;
        // The source begins at the region's corner even if `part` cuts off its left side. In an
        // evenly grey texture only the size matters. The angle comes from the matrix's second
        // column: c = -1 and d = 0 give 90 degrees.
        frames.back().push_back(
            {greyTextureFor(*texture.page()),
             {int(region.x), int(region.y), int(visiblePart.width), int(visiblePart.height)},
             {float(centre.x - drawnWidth / 2), float(centre.y - drawnHeight / 2), float(drawnWidth),
              float(drawnHeight)},
             std::atan2(-matrixToStage_.c, matrixToStage_.d) * 180 / M_PI,
             Uint8(255 * alpha),
             isAdditive() ? SDL_BLENDMODE_ADD : SDL_BLENDMODE_BLEND});
    }
    // Plain colours and filters are left out, which makes this renderer faster.
    void fillRect(const Rect&, Colour) override {}
    // The object renders into this same painter, so its pictures can still be recorded without the
    // filter.
    void renderFiltered(const DisplayObject& object, const Filter&) override { object.render(*this); }

    SDL_Texture* greyTextureFor(const TexturePage& page) {
        // The lookup adds a null entry for an unknown page, and the reference lets the code below
        // fill it in. The key is the page's address, so a page must not be replaced by another
        // while this painter is in use.
        SDL_Texture*& greyTexture = greyTextures[&page];
        if (!greyTexture) {
            greyTexture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC,
                                            page.width(), page.height());
            // The alpha byte is 128 too, so SDL really has to blend each picture.
            const Bytes grey(std::size_t(page.width() * page.height() * 4), 128);
            SDL_UpdateTexture(greyTexture, nullptr, grey.data(), page.width() * 4);
            SDL_SetTextureScaleMode(greyTexture, SDL_ScaleModeLinear);
        }
        return greyTexture;
    }

    // Must stay above `renderer`, which is initialised from it.
    const SdlWindow window{WIDTH, HEIGHT};
    SDL_Renderer* const renderer = window.renderer;
    std::map<const TexturePage*, SDL_Texture*> greyTextures;
    std::vector<std::vector<RecordedPicture>> frames;
    std::size_t drawnFrames = 0, pictureCount = 0;
};

// The game also moves and lays out everything, while SDL's renderer only draws. Without a GPU, the game's
// thread does additional work so that fewer pixels must be drawn. A phone has a GPU and needs no such work.
// So it is switched off if only the time of the game's thread is measured.
template <class Clock>
void drawFullBoard(benchmark::State& state) {
    const Ref<Program> program = startLoadedGame();
    if (std::is_same_v<Clock, ThreadTime>)
        program->replacePainter(false);
    const GameWindow window(*program);
    FullBoard board(*program);
    const auto drawWithGame = [&] {
        window.makeCurrent();
        board.drawFrame();
    };
    {
        SdlPainter sdlPainter;
        // Eighty frames cover an odd and an even round, so both positions of each fighter are
        // recorded. Afterwards both sides stand at the start of an odd round and go on in step.
        for (int frame = 0; frame < 2 * ROUND_FRAMES; ++frame) {
            drawWithGame();
            sdlPainter.recordFrame(program->stage());
        }
        compare<Clock>(state, drawWithGame, [&] { sdlPainter.drawFrame(); });
        state.counters["pictures"] = sdlPainter.picturesPerFrame();
    }
    // SDL's window was used last. The board and the program are destroyed after this line, so the
    // game's context is made current for them.
    window.makeCurrent();
}

void loadBattle(benchmark::State& state) {
    const Ref<Program> program = startLoadedGame();
    // The board is a temporary object, so its destruction is timed as well. Starting the program
    // is not.
    for (auto _ : state)
        FullBoard(*program).drawFrame();
}

}  // namespace

// Six whole rounds, so the costly frames in which all fighters start anew keep their share of one
// in forty.
BENCHMARK(drawFullBoard<ThreadTime>)
    ->Name("a frame of a full board, time of the game's thread as with a GPU, against SDL's renderer")
    ->Iterations(6 * ROUND_FRAMES)
    ->UseManualTime();
BENCHMARK(drawFullBoard<std::chrono::steady_clock>)
    ->Name("a frame of a full board until its last pixel, against SDL's renderer")
    ->Iterations(6 * ROUND_FRAMES)
    ->UseManualTime();
BENCHMARK(loadBattle)
    ->Name("a battle of twelve kinds of cards, from its files to its first frame (under 1000 ms)")
    ->Iterations(5)
    ->UseRealTime()
    ->Unit(benchmark::kMillisecond);
