// Measures how long it takes to lay out a new text and draw it. This must be fast: texts change in every frame
// of a battle, and a chat window opens with a hundred of them.
#include <GLES3/gl3.h>
#include <SDL_ttf.h>

#include "bench/Compare.h"
#include "bench/TwoWindows.h"
#include "engine/text/Text.h"

using namespace engine;

namespace {

constexpr const char* FONT_FILE = "/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc";
constexpr int WIDTH = 960, HEIGHT = 640;
constexpr int TEXTS = 100, FONT_SIZE = 20, WRAP = 440;

// Returns a new text each time, because damage, prices and names change all the time in the game.
std::string newParagraph() {
    static int damage = 0;
    return "夜色笼罩着大陆，古老的卡牌在祭坛上闪烁着微光。Lv.35 的勇士们正从四面八方赶来，造成 " +
           std::to_string(++damage) + " 点伤害，防御力-15%。";
}

Point placeOf(int text) {
    return {text % 2 * WIDTH / 2.0, text / 2 * 11.0};
}

class GameTexts {
public:
    GameTexts() {
        program = make<Program>("bench", WIDTH, HEIGHT);
        program->setStageSize(WIDTH, HEIGHT);
        window.emplace(*program);
        for (int i = 0; i < TEXTS; ++i) {
            texts.push_back(
                program->stage().add(make<Text>("", format({.size = FONT_SIZE, .colour = 0xFFFFFF}))));
            texts.back()->setWrapWidth(WRAP);
            texts.back()->place(placeOf(i).x, placeOf(i).y);
        }
    }

    void drawFrame() {
        window->makeCurrent();
        for (const auto& text : texts)
            text->setText(newParagraph());
        program->draw();
        glFinish();
    }

private:
    Ref<Program> program;
    std::optional<GameWindow> window;
    std::vector<Ref<Text>> texts;
};

class SdlTexts {
public:
    SdlTexts() {
        TTF_Init();
        font = TTF_OpenFont(FONT_FILE, FONT_SIZE);
    }

    void drawFrame() {
        SDL_RenderClear(window.renderer);
        for (int i = 0; i < TEXTS; ++i)
            draw(newParagraph(), placeOf(i));
        SDL_RenderPresent(window.renderer);
        glFinish();
    }

private:
    void draw(const std::string& text, Point place) {
        SDL_Surface* painted = TTF_RenderUTF8_Blended_Wrapped(font, text.c_str(), {255, 255, 255, 255}, WRAP);
        SDL_Texture* texture = SDL_CreateTextureFromSurface(window.renderer, painted);
        const SDL_FRect target{float(place.x), float(place.y), float(painted->w), float(painted->h)};
        SDL_RenderCopyF(window.renderer, texture, nullptr, &target);
        SDL_DestroyTexture(texture);
        SDL_FreeSurface(painted);
    }

    const SdlWindow window{WIDTH, HEIGHT};
    TTF_Font* font;
};

void drawTexts(benchmark::State& state) {
    GameTexts gameTexts;
    SdlTexts sdlTexts;
    compare(
        state, [&] { gameTexts.drawFrame(); }, [&] { sdlTexts.drawFrame(); });
}

}  // namespace

BENCHMARK(drawTexts)
    ->Name("a hundred new texts until they are drawn, against SDL_ttf and SDL's renderer")
    ->Unit(benchmark::kMillisecond)
    ->Iterations(30)
    ->UseManualTime();
