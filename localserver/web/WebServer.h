// The web side of the local server: addresses with an answer each, and folders of files.
//
//     WebServer web(context);
//     web.route("/hello", [](const WebRequest& request) { return WebAnswer{"Hello " + request["name"]}; });
//     web.serve("/android/", Folder("build/host", Folder::Access::Read));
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
    /// Those of the address and of a sent form.
    std::map<std::string, std::string> fields;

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

/// What a test makes go wrong.
enum class WebFault {
    None,
    Refuse,       // status 503
    Stall,        // no answer at all
    CutOff,       // ends in the middle of the content
    WrongLength,  // tells half the length, so that the client keeps half the content
};

/// Answers on this machine only, as the context is run or polled.
class WebServer {
public:
    using Handler = std::function<WebAnswer(const WebRequest&)>;

    /// Port 0 takes a free one.
    explicit WebServer(boost::asio::io_context& context, int port = 0);
    ~WebServer();

    int port() const;
    /// "http://127.0.0.1:port" and the path.
    std::string url(const std::string& path = "") const;

    /// One "*" in the path stands for anything.
    void route(const std::string& path, Handler handler);
    /// Files for all addresses that begin with `prefix` and have no handler. The last folder is searched
    /// first.
    void serve(const std::string& prefix, engine::Folder folder);

    /// The next requests whose path begins so go wrong.
    void fail(WebFault fault, int times = 1, const std::string& path = "");
    /// Whether somebody waits for an answer that a Stall keeps back.
    bool isStalling() const;
    /// The paths that were asked for, in their order.
    const std::vector<std::string>& asked() const;

private:
    struct Site;
    class Visit;
    static void accept(const std::shared_ptr<Site>& site);
    std::shared_ptr<Site> site;
};

}  // namespace localserver
