#include "game/modules/passFuns/PassFunsController.h"

#include "engine/core/Event.h"
#include "game/modules/passFuns/PassFunsView.h"

namespace game::passFuns {

void PassFunsController::initialize() {
    requestWhenShown("openPassFunsView");
    requestOn("updataView", "openPassFunsView");
    for (const char* wish : {"throwProc", "openTaskCanvas", "giveUpTask", "finishTask", "onGetAward"})
        requestOn(wish, wish);
    requestOn("RequestOpenAwardView", "openAwardView");

    const auto show = [this](const char* news, auto shown) {
        model()->on(news, this, [this, shown](Event& event) { shown(*view<PassFunsView>(), event.data); });
    };
    show("openView", [this](PassFunsView& board, const Value& data) {
        board.setView(data.as<PassFunsInfoVO>());
        if (board.isOpen())
            model()->request("openTaskCanvas");
    });
    show("throwProcCallback", [](PassFunsView& board, const Value& data) {
        board.throwProcCallback(data.as<PassFunsThrowInfoVO>());
    });
    show("openTaskCanvaCallback",
         [](PassFunsView& board, const Value& data) { board.setTaskCanvas(data.as<PassFunsTaskVO>()); });
    show("openAwardView", [](PassFunsView& board, const Value& data) { board.openAwardView(data); });
    show("giveUpTaskCallback", [](PassFunsView& board, const Value&) { board.onGiveUpTaskCallback(); });
}

}  // namespace game::passFuns
