// The local server as a program of its own:
//
//     server [port=8443] [webPort=8080] [file=build/players.db] [seasoned=1]
//
// New players begin with the guide. With seasoned=1, they begin as if they had played for weeks. Chat
// commands help to try things out: "/level 31" changes the player's level, "/silver 5000" gives him silver,
// "/time 12:30" sets the server's clock, and "/drop" closes all connections. features/Chat.cpp lists all
// commands.
#include <fcntl.h>
#include <sys/file.h>
#include <sys/resource.h>

#include <algorithm>
#include <boost/asio/io_context.hpp>
#include <chrono>
#include <csignal>
#include <iostream>

#include "localserver/Server.h"

namespace {

volatile std::sig_atomic_t isRunning = true;

localserver::Server::Options optionsFrom(int argc, char** argv, bool& areNewPlayersAdvanced) {
    localserver::Server::Options options{.port = 8443,
                                         .webPort = 8080,
                                         .file = "build/players.db",
                                         .hasActiveSimulatedPlayers = true,
                                         .keepsHistory = false};
    for (int i = 1; i < argc; ++i) {
        const std::string argument = argv[i];
        const std::string value = argument.substr(std::min(argument.size(), argument.find('=') + 1));
        if (argument.starts_with("port="))
            options.port = engine::Value(value).toInt();
        else if (argument.starts_with("webPort="))
            options.webPort = engine::Value(value).toInt();
        else if (argument.starts_with("file="))
            options.file = value;
        else if (argument.starts_with("seasoned="))
            areNewPlayersAdvanced = engine::Value(value).toInt() == 1;
        else
            std::cerr << "not understood: " << argument << "\n";
    }
    return options;
}

// Makes sure that no other server uses this file: two servers would overwrite each other's players. Throws if
// another server uses it. The lock ends with the process.
void lockFile(const std::string& file) {
    if (file == ":memory:")
        return;
    const int lock = open((file + ".lock").c_str(), O_WRONLY | O_CREAT | O_CLOEXEC, 0644);
    if (lock < 0)
        throw std::runtime_error("can't write beside " + file);
    if (flock(lock, LOCK_EX | LOCK_NB) != 0)
        throw std::runtime_error("another server keeps " + file);
}

// Each connection needs a file descriptor, and the default limit of many systems is low.
void allowManyConnections() {
    rlimit files{};
    if (getrlimit(RLIMIT_NOFILE, &files) != 0)
        return;
    files.rlim_cur = files.rlim_max;
    setrlimit(RLIMIT_NOFILE, &files);
}

}  // namespace

int main(int argc, char** argv) try {
    using engine::Timer;
    bool areNewPlayersAdvanced = false;
    const auto options = optionsFrom(argc, argv, areNewPlayersAdvanced);
    lockFile(options.file);
    allowManyConnections();
    // If the players' file reaches the system's size limit, writing must fail with an error. Without this
    // line, the process would end.
    std::signal(SIGXFSZ, SIG_IGN);
    const auto server = engine::make<localserver::Server>(options);
    server->switches.areNewPlayersAdvanced = areNewPlayersAdvanced;
    if (server->port() == 0 || server->web.port() == 0)
        return 1;
    std::cout << "game socket " << server->port() << ", web " << server->web.port() << std::endl;
    for (const int signal : {SIGINT, SIGTERM})
        std::signal(signal, [](int) { isRunning = false; });
    while (isRunning) {
        const double waitMilliseconds = Timer::millisecondsUntilNext();
        engine::TcpClient::context().restart();
        engine::TcpClient::context().run_one_for(std::chrono::milliseconds(
            waitMilliseconds < 0 ? 1000 : static_cast<int>(std::min(std::ceil(waitMilliseconds), 1000.0))));
        engine::TcpClient::pollAll();
        Timer::fireDue();
    }
    server->dispose();
} catch (const std::exception& error) {
    std::cerr << "the server ends: " << error.what() << "\n";
    return 1;
}
