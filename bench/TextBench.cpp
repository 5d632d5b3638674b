// Measures how long it takes to lay out a new text. This must be fast: texts change in every frame of a
// battle, and a chat window opens with a hundred of them.
#include <SDL_ttf.h>

#include "bench/Compare.h"
#include "engine/text/TextLayout.h"

using namespace engine;

namespace {

constexpr const char* FONT = "/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc";
constexpr int WIDTH = 440;

// Returns a new text each time, because damage, prices and names change all the time in the game.
std::string paragraph() {
    static int damage = 0;
    return "夜色笼罩着大陆，古老的卡牌在祭坛上闪烁着微光。Lv.35 的勇士们正从四面八方赶来，造成 " +
           std::to_string(++damage) + " 点伤害，防御力-15%。";
}

void layOut(benchmark::State& state) {
    TTF_Init();
    TTF_Font* font = TTF_OpenFont(FONT, 20);
    const auto look = format({.size = 20});
    compare(
        state,
        [&] {
            const TextLayout layout(readMarkup(paragraph(), *look), *look, WIDTH);
            benchmark::DoNotOptimize(layout.height());
        },
        [&] {
            SDL_FreeSurface(TTF_RenderUTF8_Blended_Wrapped(font, paragraph().c_str(), {0, 0, 0, 255}, WIDTH));
        });
    TTF_CloseFont(font);
    TTF_Quit();
}

}  // namespace

BENCHMARK(layOut)->Name("a new text, against drawing it with SDL_ttf")->Iterations(100)->UseManualTime();
