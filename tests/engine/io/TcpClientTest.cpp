/*
 * Sends 16 MiB through a local connection and checks that one poll never delivers more than 5 MiB,
 * so that at least four polls are needed.
 */
#include "engine/io/TcpClient.h"

#include <gtest/gtest.h>

#include "engine/core/Event.h"

using namespace engine;

TEST(TcpClient, ReceivesAFloodOfDataInPartsSoThatTheScreenDoesNotFreeze) {
    constexpr std::size_t SIZE = 16 << 20, MAX_BYTES_PER_POLL = 5 << 20;
    // Port 0 lets the system choose a free port, which port() then returns.
    const auto listener = make<TcpListener>(0);
    const auto sender = make<TcpClient>();
    Ref<TcpClient> receiver;
    listener->on("accept", listener.get(), [&](Event& event) { receiver = event.data.as<TcpClient>(); });
    sender->connect("127.0.0.1", listener->port());
    // Both ends live in this thread, so polling must go on until each side has its connection.
    while (!receiver || !sender->isConnected())
        TcpClient::pollAll();

    sender->write(Bytes(SIZE));
    for (std::size_t receivedBytes = 0; receivedBytes < SIZE;) {
        TcpClient::pollAll();
        const std::size_t newBytes = receiver->read().size();
        ASSERT_LE(newBytes, MAX_BYTES_PER_POLL);
        receivedBytes += newBytes;
    }
}
