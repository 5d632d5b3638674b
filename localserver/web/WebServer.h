// The web server of the local server. It answers each request with a function or with a file.
//
//     WebServer web(context);
//     web.route("/hello", [](const WebRequest& request) { return WebAnswer{"Hello " + request["name"]}; });
//     web.serveFolder("/android/", Folder("build/host", Folder::Access::Read));
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/io/Files.h"

namespace boost::asio {
class io_context;
}

namespace localserver {

struct WebRequest {
    std::string method;
    std::string path;
    /// The fields in the address, and those of a sent form.
    std::map<std::string, std::string> fields;

    /// Returns "" if there is no such field.
    std::string operator[](const std::string& field) const {
        const auto found = fields.find(field);
        return found == fields.end() ? std::string() : found->second;
    }
};

struct WebAnswer {
    std::string body;
    int status = 200;
    std::string type = "text/plain; charset=utf-8";
};

/// The faults that a test can cause.
enum class WebFault {
    None,
    Refuse,       // The answer has status 503.
    Stall,        // There is no answer.
    CutOff,       // The connection is closed in the middle of the content.
    WrongLength,  // The answer's header contains half the length, so the client only reads half the content.
};

/// Only programs on the same computer can connect. The server works whenever the program runs or polls
/// `context`.
class WebServer {
public:
    using Handler = std::function<WebAnswer(const WebRequest&)>;

    /// Port 0 means any free port.
    explicit WebServer(boost::asio::io_context& context, int port = 0);
    ~WebServer();

    int port() const;
    /// Returns the complete address of a path. It begins with "http://127.0.0.1:" and the port.
    std::string url(const std::string& path = "") const;

    /// Sets the function that answers requests for this path. One "*" in the path stands for any text.
    void route(const std::string& path, Handler handler);
    /// Serves the files of a folder. The folder is used for all paths that begin with `prefix` and have no
    /// handler. If several folders fit, the last one is searched first.
    void serveFolder(const std::string& prefix, engine::Folder folder);

    /// The next `times` requests for paths that begin with `path` have this fault.
    void failNextRequests(WebFault fault, int times = 1, const std::string& path = "");
    /// Returns whether a client is waiting for an answer because of WebFault::Stall.
    bool isStalling() const;
    /// The paths of the first 1000 requests, in their order.
    const std::vector<std::string>& requestedPaths() const;

private:
    struct State;
    class Connection;
    static void accept(const std::shared_ptr<State>& state);
    std::shared_ptr<State> state;
};

}  // namespace localserver
