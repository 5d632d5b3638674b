// Web requests run in the background and in real time, so a test must wait for them.
#pragma once

#include <thread>

#include "engine/io/Http.h"
#include "engine/io/TcpClient.h"
#include "localserver/web/WebServer.h"

/// Waits until all web requests have an answer, except those that the server leaves unanswered on purpose.
inline void awaitWeb(const localserver::WebServer& web) {
    while (engine::HttpRequest::isAnyRunning() && !web.isStalling()) {
        engine::HttpRequest::pollAll();
        engine::TcpClient::pollAll();
        std::this_thread::yield();
    }
}
