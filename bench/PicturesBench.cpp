#include <GLES3/gl3.h>

#include "bench/Compare.h"
#include "bench/TwoWindows.h"
#include "engine/display/Image.h"
#include "engine/render/TexturePage.h"

using namespace engine;

namespace {

constexpr int COUNT = 10000;
constexpr int SIDE = 8;
constexpr int WIDTH = 960, HEIGHT = 640;

int frame = 0;

double placeX(int i) {
    return (i * 37 + frame * 3) % WIDTH;
}
double placeY(int i) {
    return (i * 61 + frame * 2) % HEIGHT;
}
double angle(int i) {
    return (i + frame * 5) % 360;
}
Colour tint(int i) {
    return 0x808080u | static_cast<unsigned>(i * 7919 + frame) % 0xFFFFFFu;
}

Picture face() {
    Picture picture(SIDE, SIDE);
    std::fill(picture.pixels.begin(), picture.pixels.end(), std::uint8_t(255));
    return picture;
}

/// Moves and draws many pictures in the game's display tree.
class Game {
public:
    Game() {
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
        program = make<Program>("bench", WIDTH, HEIGHT);
        window.emplace(*program);
        const auto texture = make<Texture>(make<TexturePage>(face()));
        for (int i = 0; i < COUNT; ++i) {
            pictures.push_back(program->stage().add(make<Image>(texture)));
            pictures.back()->centrePivot();
        }
    }

    void drawFrame() {
        window->makeCurrent();
        ++frame;
        for (int i = 0; i < COUNT; ++i) {
            Image& picture = *pictures[static_cast<std::size_t>(i)];
            picture.place(placeX(i), placeY(i));
            picture.setRotation(angle(i));
            picture.setTint(tint(i));
        }
        program->draw();
        glFinish();
    }

    /// Runs a frame in which nothing has changed.
    void idleFrame() {
        window->makeCurrent();
        program->turn(1.0 / 60);
        program->draw();
    }

    static Game& instance() {
        static Game game;
        return game;
    }

private:
    Ref<Program> program;
    std::optional<GameWindow> window;
    std::vector<Ref<Image>> pictures;
};

// Draws the same pictures with SDL's renderer.
class Other {
public:
    Other() {
        texture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, SIDE, SIDE);
        SDL_UpdateTexture(texture, nullptr, face().pixels.data(), SIDE * 4);
        SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
        SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
    }

    void drawFrame() {
        ++frame;
        SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
        SDL_RenderClear(renderer);
        for (int i = 0; i < COUNT; ++i) {
            const Colour colour = tint(i);
            SDL_SetTextureColorMod(texture, Uint8(colour >> 16), Uint8(colour >> 8), Uint8(colour));
            const SDL_FRect place{float(placeX(i)), float(placeY(i)), SIDE, SIDE};
            SDL_RenderCopyExF(renderer, texture, nullptr, &place, angle(i), nullptr, SDL_FLIP_NONE);
        }
        SDL_RenderPresent(renderer);
        glFinish();
    }

    static Other& instance() {
        static Other other;
        return other;
    }

private:
    const SdlWindow window{WIDTH, HEIGHT};
    SDL_Renderer* const renderer = window.renderer;
    SDL_Texture* texture;
};

void drawPictures(benchmark::State& state) {
    Game& game = Game::instance();
    Other& other = Other::instance();
    compare<ThreadTime>(
        state, [&] { game.drawFrame(); }, [&] { other.drawFrame(); });
}

void drawNothing(benchmark::State& state) {
    Game& game = Game::instance();
    compare<ThreadTime>(
        state, [&] { game.idleFrame(); }, [&] { game.drawFrame(); });
}

}  // namespace

BENCHMARK(drawPictures)->Name("ten thousand moving pictures, against SDL's renderer")->UseManualTime();
BENCHMARK(drawNothing)
    ->Name("a frame with nothing new, against one with everything new")
    ->Iterations(100)
    ->UseManualTime();
