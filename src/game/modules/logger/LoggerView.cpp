#include "game/modules/logger/LoggerView.h"

#include "engine/core/Event.h"
#include "engine/text/Characters.h"
#include "game/controls/Create.h"
#include "game/net/SocketConnection.h"
#include "game/records/chat/ChatContentData.h"
#include "kit/List.h"

namespace game::logger {

namespace {

// Shown in red, and without the name of a channel.
constexpr int LOG_CHANNEL = 7;
constexpr double WIDTH = 870;

class LogLine : public ListCell {
    void initialize() override {
        message = add(paragraph(FontLook{.size = 20, .colour = 0xFF0000}), 0, 0, WIDTH);
    }
    void draw() override {
        message->setText(escaped(data<ChatContentData>()->msg));
        message->validate();
        setSize(WIDTH, message->height());
    }

    Ref<CustomLabel> message;
};

}  // namespace

LoggerView::LoggerView() {
    for (const char* event : {"SendMessage", "RecvMessage", "ErrorMessage"})
        SocketConnection::instance().on(event, this, &LoggerView::onMessage);
}

void LoggerView::initialize() {
    Window::initialize();
    add(make<List>(cells<LogLine>(), Column{.gap = 20}), 50, 60, WIDTH, 540)->setDataProvider(lines);
}

void LoggerView::onMessage(Event& event) {
    const auto line = make<ChatContentData>();
    line->channelId = LOG_CHANNEL;
    line->msg = event.data.toText();
    lines->append(line);
}

}  // namespace game::logger
