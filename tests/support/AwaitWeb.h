// The web answers beside the program, in real time that no test moves.
#pragma once

#include <thread>

#include "engine/io/Http.h"
#include "engine/io/TcpClient.h"
#include "localserver/web/WebServer.h"

/// Until all is answered that this server means to answer.
inline void awaitWeb(const localserver::WebServer& web) {
    while (engine::HttpRequest::isAnyRunning() && !web.isStalling()) {
        engine::HttpRequest::pollAll();
        engine::TcpClient::pollAll();
        std::this_thread::yield();
    }
}
