/*
 * Times a frame of ten thousand small moving pictures in the game's display tree against SDL's
 * renderer, and a frame without changes against one in which everything changes. Both sides take
 * place, angle and tint from the same functions of a picture's number and the shared frame
 * counter. Each drawFrame() raises that counter first, so the pictures really move. Only the time
 * of the calling thread is compared.
 */
#include <GLES3/gl3.h>

#include <algorithm>

#include "bench/Compare.h"
#include "bench/TwoWindows.h"
#include "engine/display/Image.h"
#include "engine/render/TexturePage.h"

using namespace engine;

namespace {

constexpr int PICTURE_COUNT = 10000;
constexpr int SIDE_PIXELS = 8;
constexpr int WIDTH = 960, HEIGHT = 640;

// Shared by both sides. When they alternate, each of them sees every second value.
int frame = 0;

// The factors spread the pictures over the window: at frame 0, picture 30 is at 1110 % 960 = 150.
// The modulo brings a picture back in at the left.
double positionX(int i) {
    return (i * 37 + frame * 3) % WIDTH;
}
double positionY(int i) {
    return (i * 61 + frame * 2) % HEIGHT;
}
double angleOf(int i) {
    return (i + frame * 5) % 360;
}
Colour tintOf(int i) {
    // The modulo is taken first. The OR then keeps each colour channel at 128 or more, so no
    // picture gets dark.
    return 0x808080u | static_cast<unsigned>(i * 7919 + frame) % 0xFFFFFFu;
}

Picture whitePicture() {
    Picture picture(SIDE_PIXELS, SIDE_PIXELS);
    std::fill(picture.pixels.begin(), picture.pixels.end(), std::uint8_t(255));
    return picture;
}

/// Moves and draws many pictures in the game's display tree.
class GamePictures {
public:
    GamePictures() {
        program = make<Program>("bench", WIDTH, HEIGHT);
        window.emplace(*program);
        const auto texture = make<Texture>(make<TexturePage>(whitePicture()));
        for (int i = 0; i < PICTURE_COUNT; ++i) {
            pictures.push_back(program->stage().add(make<Image>(texture)));
            pictures.back()->centrePivot();
        }
    }

    void drawFrame() {
        window->makeCurrent();
        ++frame;
        for (int i = 0; i < PICTURE_COUNT; ++i) {
            Image& picture = *pictures[static_cast<std::size_t>(i)];
            picture.place(positionX(i), positionY(i));
            picture.setRotation(angleOf(i));
            picture.setTint(tintOf(i));
        }
        program->draw();
        glFinish();
    }

    /// Runs a frame in which nothing has changed.
    void runIdleFrame() {
        // Unlike drawFrame(), this leaves the pictures and the counter alone.
        window->makeCurrent();
        program->runOnce(1.0 / 60);
        program->draw();
    }

    static GamePictures& instance() {
        // Made at the first call and kept until the process ends. The library may call a benchmark
        // several times to find its number of iterations, and this way the pictures are set up
        // only once.
        static GamePictures game;
        return game;
    }

private:
    Ref<Program> program;
    // Optional because the window needs the program, which is made in the constructor's body. It
    // stands below `program` so that it is destroyed first.
    std::optional<GameWindow> window;
    std::vector<Ref<Image>> pictures;
};

// Draws the same pictures with SDL's renderer.
class SdlPictures {
public:
    SdlPictures() {
        texture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, SIDE_PIXELS,
                                    SIDE_PIXELS);
        SDL_UpdateTexture(texture, nullptr, whitePicture().pixels.data(), SIDE_PIXELS * 4);
        SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
        SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
    }

    void drawFrame() {
        ++frame;
        SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
        SDL_RenderClear(renderer);
        for (int i = 0; i < PICTURE_COUNT; ++i) {
            const Colour colour = tintOf(i);
            // The tint belongs to the one texture that all copies share, so it is set before each
            // copy. The casts cut red, green and blue out of 0xRRGGBB.
            SDL_SetTextureColorMod(texture, Uint8(colour >> 16), Uint8(colour >> 8), Uint8(colour));
            const SDL_FRect target{float(positionX(i)), float(positionY(i)), SIDE_PIXELS, SIDE_PIXELS};
            SDL_RenderCopyExF(renderer, texture, nullptr, &target, angleOf(i), nullptr, SDL_FLIP_NONE);
        }
        SDL_RenderPresent(renderer);
        glFinish();
    }

    static SdlPictures& instance() {
        static SdlPictures other;
        return other;
    }

private:
    const SdlWindow window{WIDTH, HEIGHT};
    SDL_Renderer* const renderer = window.renderer;
    SDL_Texture* texture;
};

void drawPictures(benchmark::State& state) {
    GamePictures& gamePictures = GamePictures::instance();
    SdlPictures& sdlPictures = SdlPictures::instance();
    compare<ThreadTime>(
        state, [&] { gamePictures.drawFrame(); }, [&] { sdlPictures.drawFrame(); });
}

void drawNothing(benchmark::State& state) {
    GamePictures& gamePictures = GamePictures::instance();
    // The two alternate, so each idle frame follows a full one and has nothing left to update.
    compare<ThreadTime>(
        state, [&] { gamePictures.runIdleFrame(); }, [&] { gamePictures.drawFrame(); });
}

}  // namespace

BENCHMARK(drawPictures)->Name("ten thousand moving pictures, against SDL's renderer")->UseManualTime();
// Only the idle frame counts as iteration time. Without a fixed number, the library would ask for
// very many iterations, each with a full frame as well.
BENCHMARK(drawNothing)
    ->Name("a frame with nothing new, against one with everything new")
    ->Iterations(100)
    ->UseManualTime();
