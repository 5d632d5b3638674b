/*
 * Turns the connection's events for sent, received and faulty messages into chat lines. They go
 * into one collection, which the list shows.
 */
#include "game/modules/logger/LoggerView.h"

#include "engine/core/Event.h"
#include "engine/text/Characters.h"
#include "game/modules/chat/ChatModule.h"
#include "game/net/SocketConnection.h"
#include "kit/List.h"

namespace game::logger {

// Subscribes here and not in initialize(), so that lines are collected even before the list
// exists.
LoggerView::LoggerView() {
    for (const char* event : {"SendMessage", "RecvMessage", "ErrorMessage"})
        SocketConnection::instance().on(event, this, &LoggerView::onMessage);
}

void LoggerView::initialize() {
    Window::initialize();
    const auto list = add(chat::ChatModule::createLineList(20), 50, 60, 870, 540);
    list->setName("log");
    list->setDataProvider(messages);
}

void LoggerView::onMessage(Event& event) {
    const auto line = make<ChatContentData>();
    line->channelId = ChatChannel::WARN;
    line->msg = escaped(event.data.toText());
    messages->append(line);
}

}  // namespace game::logger
