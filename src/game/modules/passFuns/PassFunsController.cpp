/*
 * Passes the view's events to the model as requests, and the model's events to the view as method
 * calls. Most requests have the same name on both sides. The board and the task are loaded
 * separately, so a new board may lead to a request for the task.
 */
#include "game/modules/passFuns/PassFunsController.h"

#include "engine/core/Event.h"

namespace game::passFuns {

void PassFunsController::initialize() {
    requestWhenShown("openPassFunsView");
    requestOn("updataView", "openPassFunsView");
    for (const char* request : {"throwProc", "openTaskCanvas", "giveUpTask", "finishTask", "onGetAward"})
        requestOn(request, request);
    requestOn("RequestOpenAwardView", "openAwardView");

    // `showData` is captured by value, because the handler runs long after this function has
    // returned.
    const auto showOnEvent = [this](const char* eventName, auto showData) {
        model()->on(eventName, this, [this, showData](Event& event) { showData(*view(), event.data); });
    };
    showOnEvent("openView", [this](PassFunsView& board, const Value& data) {
        board.setView(data.as<PassFunsInfoVO>());
        // A closed panel needs no fresh task here, since tapping its button requests the task as
        // well.
        if (board.isOpen())
            model()->request("openTaskCanvas");
    });
    showOnEvent("throwProcCallback", [](PassFunsView& board, const Value& data) {
        board.throwProcCallback(data.as<PassFunsThrowInfoVO>());
    });
    showOnEvent("openTaskCanvaCallback", [](PassFunsView& board, const Value& data) {
        board.setTaskCanvas(data.as<PassFunsTaskVO>());
    });
    showOnEvent("openAwardView", [](PassFunsView& board, const Value& data) { board.openAwardView(data); });
    showOnEvent("giveUpTaskCallback",
                [](PassFunsView& board, const Value&) { board.onGiveUpTaskCallback(); });
}

}  // namespace game::passFuns
