// Compares scrolling through a long chat with scrolling through a short one. Both should take the same time.
#include "bench/Compare.h"
#include "bench/LoadedGame.h"
#include "game/modules/chat/items/ChatTextItemRenderer.h"
#include "kit/Theme.h"

using namespace game;

namespace {

Ref<ChatContentData> makeLine(int number) {
    const char* const remarks[] = {
        "有人一起打副本吗？", "看看我的<font color='#FFD200'>【关羽】</font>！",
        ("军团招人，二十级以上都来，每天晚上八点军团战，福利好，人也多，进来看看就知道了，"
         "老玩家带新玩家，一起称霸天下！")};
    auto line = make<ChatContentData>();
    line->channelId = number % 4;
    line->playerId = 20000 + number;
    line->playerName = "玩家" + std::to_string(number);
    line->msg = std::to_string(number) + " " + remarks[number % 3];
    return line;
}

struct ScrolledChat {
    ScrolledChat(Program& program, int lines) : program(program) {
        const auto data = make<ListCollection>();
        for (int i = 0; i < lines; ++i)
            data->append(makeLine(i));
        list = program.stage().add(make<List>(cells<chat::ChatTextItemRenderer>(), Column{.gap = 20}), 40,
                                   100, 880, 440);
        list->setDataProvider(data);
        list->setVisible(false);
    }

    // Scrolls one step further, as fast as after a quick swipe, and draws a frame. At an end of the chat, the
    // direction changes.
    void drawFrame() {
        list->setVisible(true);
        if (list->scrollY() + step < 0 || list->scrollY() + step > list->maxScrollY())
            step = -step;
        list->scrollTo(0, list->scrollY() + step);
        program.runOnce(1.0 / 60);
        program.draw();
        list->setVisible(false);
    }

    Program& program;
    Ref<List> list;
    double step = 25;
};

void scrollThousandLines(benchmark::State& state) {
    const auto program = startLoadedGame();
    {
        ScrolledChat longChat(*program, 1000), shortChat(*program, 20);
        compare(
            state, [&] { longChat.drawFrame(); }, [&] { shortChat.drawFrame(); });
    }
    kit::Theme::setCurrent(nullptr);
    program->dispose();
}

}  // namespace

BENCHMARK(scrollThousandLines)
    ->Name("a frame of a chat of a thousand lines being scrolled, against twenty")
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime();
