// The local server as a program of its own: server [port=8443] [webPort=8080] [file=build/players.db] [seasoned=1]
//
// New accounts meet the tutorial first, unless they are to be seasoned.
// Whoever tries things out writes his wishes into the game's chat: "/level 31" is a level-up, "/silver 5000"
// wealth, "/time 12:30" another hour for the city, "/drop" a lost connection. features/Chat.cpp lists them
// all.
#include <fcntl.h>
#include <sys/file.h>
#include <sys/resource.h>

#include <boost/asio/io_context.hpp>
#include <csignal>
#include <iostream>

#include "localserver/Server.h"

namespace {

volatile std::sig_atomic_t running = true;

localserver::Server::Options optionsFrom(int argc, char** argv, bool& areSeasoned) {
    localserver::Server::Options options{
        .port = 8443, .webPort = 8080, .file = "build/players.db", .lively = true, .keepsHistory = false};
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
            areSeasoned = engine::Value(value).toInt() == 1;
        else
            std::cerr << "not understood: " << argument << "\n";
    }
    return options;
}

// Two servers on one file would overwrite each other's players. The lock ends with the process.
void claim(const std::string& file) {
    if (file == ":memory:")
        return;
    const int lock = open((file + ".lock").c_str(), O_WRONLY | O_CREAT | O_CLOEXEC, 0644);
    if (lock < 0)
        throw std::runtime_error("can't write beside " + file);
    if (flock(lock, LOCK_EX | LOCK_NB) != 0)
        throw std::runtime_error("another server keeps " + file);
}

// Each player takes a file descriptor, and many systems begin with few.
void allowManyLines() {
    rlimit files{};
    if (getrlimit(RLIMIT_NOFILE, &files) != 0)
        return;
    files.rlim_cur = files.rlim_max;
    setrlimit(RLIMIT_NOFILE, &files);
}

}  // namespace

int main(int argc, char** argv) try {
    using engine::Timer;
    bool areSeasoned = false;
    const auto options = optionsFrom(argc, argv, areSeasoned);
    claim(options.file);
    allowManyLines();
    // A file that may not grow is an error to deal with, not the end.
    std::signal(SIGXFSZ, SIG_IGN);
    const auto server = engine::make<localserver::Server>(options);
    server->switches.seasoned = areSeasoned;
    if (server->port() == 0 || server->web.port() == 0)
        return 1;
    std::cout << "game socket " << server->port() << ", web " << server->web.port() << std::endl;
    for (const int signal : {SIGINT, SIGTERM})
        std::signal(signal, [](int) { running = false; });
    while (running) {
        const double wait = Timer::nextDue();
        engine::TcpClient::context().restart();
        engine::TcpClient::context().run_one_for(
            std::chrono::milliseconds(wait < 0 ? 1000 : static_cast<int>(std::min(std::ceil(wait), 1000.0))));
        engine::TcpClient::pollAll();
        Timer::fireDue();
    }
    server->dispose();
} catch (const std::exception& fault) {
    std::cerr << "the server ends: " << fault.what() << "\n";
    return 1;
}
