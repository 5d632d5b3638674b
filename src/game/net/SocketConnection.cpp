/*
 * Links the TCP socket with the message layer. send() turns a request into a frame and writes it.
 * Arriving bytes go from onData() through the FrameReader to receiveMessage(), which decodes each
 * message and hands it to SocketManager. When the connection ends, the pending requests are failed
 * before "close" is raised.
 */
#include "game/net/SocketConnection.h"

#include <cstdio>

#include "engine/core/Guard.h"
#include "engine/core/Log.h"
#include "game/manager/GameConfig.h"
#include "game/net/Response.h"
#include "game/net/SocketManager.h"
#include "game/utils/ObjectTranslator.h"

namespace game {

namespace {

// Describes a message for the log window, without its content.
std::string describeMessage(const char* label, Command command, int sn, std::int64_t time,
                            std::size_t length) {
    return label + std::string("(dest:") + std::to_string(command.dest) +
           "  cmd:" + std::to_string(command.cmd) + "  sn:" + std::to_string(sn) +
           "  time:" + std::to_string(time) + "  length:" + std::to_string(length) + ")";
}

}  // namespace

SocketConnection& SocketConnection::instance() {
    // This object is never destroyed, so other global objects can use it until the program has ended.
    static SocketConnection* const connection = make<SocketConnection>().detach();
    return *connection;
}

SocketConnection::SocketConnection() : socket(make<TcpClient>()), frameReader(FrameReader::From::Server) {
    socket->on("connect", this, &SocketConnection::onConnect);
    socket->on("error", this, &SocketConnection::onError);
    socket->on("close", this, &SocketConnection::onClose);
    socket->on("data", this, &SocketConnection::onData);
}

void SocketConnection::connect(const std::string& host, int port) {
    if (isConnected())
        return;
    log("connecting:" + host + ":" + std::to_string(port));
    // An unfinished frame of the last connection would otherwise be joined to the first bytes of
    // the new one.
    frameReader.clear();
    socket->connect(host, port);
}

// Ends the connection from this side. Any `type` that is not empty keeps "close" from being raised
// here, but the pending requests fail in both cases.
void SocketConnection::disconnect(std::string_view type) {
    socket->close();
    SocketManager::failPendingRequests();
    if (type.empty())
        dispatch("close");
}

bool SocketConnection::isConnected() const {
    return socket->isConnected();
}

// True means only that the frame was handed to the socket, not that the server has received it.
bool SocketConnection::send(Request& request) {
    if (!isConnected()) {
        log("socket未连接,无法发送消息至服务器.");
        return false;
    }
    log("发送消息至服务器:" + request.toString());
    // toFrame() also sets `request.time`, so it must run before the time is described below.
    const Bytes frame = request.toFrame();
    socket->write(frame);
    // Subtract the header of 8 bytes, so that the length is that of the content: a request without
    // a value has a frame of 28 bytes and is shown with 20.
    if (GameConfig::isSocketLogger)
        dispatch("SendMessage",
                 describeMessage("发送", request.command, request.sn, request.time, frame.size() - 8));
    return true;
}

void SocketConnection::onConnect() {
    log("connect succeed.");
    // SocketManager is told first, so it already knows of the new connection when the listeners of
    // "connect" run.
    SocketManager::onConnect();
    dispatch("connect");
}

void SocketConnection::onError() {
    log("connect io error.");
    dispatch("error");
}

void SocketConnection::onClose() {
    log("socket disconnect.");
    SocketManager::failPendingRequests();
    dispatch("close");
}

void SocketConnection::onData() {
    const Bytes arrived = socket->read();
    // Counts bytes as they arrive, with headers and before decompression. connect() does not reset
    // the total, so it goes on across connections.
    receivedBytes += arrived.size();
    if (GameConfig::isDebugger) {
        char total[64];
        std::snprintf(total, sizeof total, "耗费流量：%.2fkb", static_cast<double>(receivedBytes) / 1024);
        log(total);
    }
    frameReader.append(arrived);
    // One arrival can hold several messages or just a part of one, so read until the buffer has no
    // whole frame left.
    while (true) {
        switch (frameReader.next()) {
            case FrameReader::Result::Message:
                // An error in one receiver must not stop the other messages.
                runGuarded([&] { receiveMessage(frameReader.body()); });
                break;
            case FrameReader::Result::Stray:
                // Each skipped byte is reported separately, and reading goes on at the byte after
                // it.
                reportError("数据头出错:" + std::to_string(frameReader.strayWord()));
                break;
            case FrameReader::Result::NeedsMore:
                if (!frameReader.isAligned())
                    reportError("读不到数据头!!");
                return;
            case FrameReader::Result::Broken:
                reportError("数据出错,断开连接.");
                // The reader cannot tell where the next frame begins, so the stream is given up.
                // connect() clears the rest of the buffer.
                return disconnect();
        }
    }
}

// A message with an error status or a damaged value is logged but still handed on, with `value`
// none, so SocketManager learns of failed replies too.
void SocketConnection::receiveMessage(const Bytes& body) {
    std::string error;
    const Response response = Response::fromByteArray(body, error);
    if (!error.empty())
        reportError("读取value失败:" + error);
    if (response.status != Response::SUCCEED)
        log("Response Error Status:" + std::to_string(response.status) + "  " + response.toString());
    if (GameConfig::isSocketLogger)
        dispatch("RecvMessage",
                 describeMessage("返回", response.command, response.sn, response.time(), body.size()));
    log("服务器返回消息:" + response.toString());
    SocketManager::callback(response);
}

void SocketConnection::reportError(const std::string& text) {
    log(text);
    dispatch("ErrorMessage", text);
}

}  // namespace game
