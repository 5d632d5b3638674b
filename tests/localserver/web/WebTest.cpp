#include <gtest/gtest.h>

#include <boost/asio/io_context.hpp>

#include "engine/io/Http.h"
#include "engine/time/Timer.h"
#include "localserver/web/WebServer.h"

using namespace engine;
using namespace localserver;

namespace {

struct Web : testing::Test {
    boost::asio::io_context context;
    WebServer server{context};
    Ref<Object> owner = make<Object>();
    HttpReply reply;
    bool hasReply = false;

    void storeReply(const HttpReply& newReply) {
        reply = newReply;
        hasReply = true;
    }
    auto replyHandler() {
        return [this](const HttpReply& newReply) { storeReply(newReply); };
    }
    void runConnections(int times = 1) {
        while (times-- > 0) {
            context.poll();
            HttpRequest::pollAll();
        }
    }
    const HttpReply& waitForReply() {
        hasReply = false;
        for (int i = 0; i < 1000000 && !hasReply; ++i)
            runConnections();
        return reply;
    }
    const HttpReply& get(const std::string& path) {
        HttpRequest::get(server.url(path), owner.get(), replyHandler());
        return waitForReply();
    }
};

}  // namespace

TEST_F(Web, AnswersFormsAndQueries) {
    server.route("/login.php", [](const WebRequest& request) {
        return WebAnswer{request.method + ":" + request["name"] + ":" + request["id"]};
    });
    HttpRequest::post(server.url("/login.php?id=7"), {{"name", "阿宝 &+=%"}, {"x", 1}}, owner.get(),
                      replyHandler());
    EXPECT_EQ(waitForReply().text(), "POST:阿宝 &+=%:7");
    EXPECT_EQ(get("/login.php?name=" + encodeForUrl("a b+")).text(), "GET:a b+:");
    HttpRequest::post(server.url("/login.php"), {{"name", std::string(100'000, 'x')}}, owner.get(),
                      replyHandler());
    EXPECT_FALSE(waitForReply().succeeded()) << "the server must refuse a form of this size";
    EXPECT_EQ(get("/nothing").status, 404);
    EXPECT_FALSE(reply.succeeded());
    EXPECT_EQ(server.requestedPaths(), (std::vector<std::string>{"/login.php", "/login.php", "/nothing"}));
}

TEST_F(Web, FilesArriveCompleteOrAsAnError) {
    const Folder& cache = Folder::cache();
    const std::string content(3 << 20, 'p');
    cache.write("host/assets/pack 1.zip", content);
    cache.write("secret", content);
    server.serveFolder("/android/", Folder(cache.path() + "/host", Folder::Access::Read));
    const std::string url = server.url("/android/assets/pack%201.zip");
    for (const WebFault fault : {WebFault::Refuse, WebFault::CutOff}) {
        server.failNextRequests(fault);
        HttpRequest::get(url, owner.get(), replyHandler());
        EXPECT_NE(waitForReply().error, "");
    }
    double last = 0, total = 0;
    HttpRequest::get(url, owner.get(), replyHandler())
        ->onProgress(owner.get(), [&](double received, double totalBytes) {
            EXPECT_GT(received, last);
            last = received;
            total = totalBytes;
        });
    EXPECT_EQ(waitForReply().error, "");
    EXPECT_EQ(total, 3 << 20);
    EXPECT_EQ(reply.body.size(), content.size());
    EXPECT_EQ(get("/android/../secret").status, 404);
    EXPECT_EQ(get("/android/%2e%2e/secret").status, 404);
}

TEST_F(Web, ARequestFailsIfTheServerStaysSilent) {
    RealTime::stop();
    server.failNextRequests(WebFault::Stall);
    HttpRequest::get(server.url("/"), owner.get(), replyHandler());
    runConnections(100);
    RealTime::step(29000);
    runConnections(10);
    EXPECT_FALSE(hasReply);
    RealTime::step(2000);
    runConnections();
    EXPECT_TRUE(hasReply);
    EXPECT_FALSE(reply.succeeded());
}

TEST_F(Web, CancelledRequestsAndThoseOfDisposedOwnersGetNoReply) {
    server.route("/", [](const WebRequest&) { return WebAnswer{"late"}; });
    const auto cancelled = HttpRequest::get(server.url("/"), owner.get(), replyHandler());
    cancelled->cancel();
    EXPECT_FALSE(cancelled->isRunning());
    const auto otherOwner = make<Object>();
    const auto requestWithoutOwner = HttpRequest::get(server.url("/"), otherOwner.get(), replyHandler());
    otherOwner->dispose();
    // A later request still gets its answer if its owner exists.
    bool hasLaterReply = false;
    HttpRequest::get(server.url("/"), owner.get(), [&](const HttpReply&) { hasLaterReply = true; });
    for (int i = 0; i < 1000000 && !hasLaterReply; ++i)
        runConnections();
    EXPECT_TRUE(hasLaterReply);
    EXPECT_FALSE(hasReply);
    EXPECT_FALSE(requestWithoutOwner->isRunning());
}

TEST_F(Web, InvalidAddressesAndRedirectsCauseAnError) {
    for (const char* url :
         {"file:///etc/hostname", "ftp://127.0.0.1/", "", "no address", "http://127.0.0.1:1/"}) {
        HttpRequest::get(url, owner.get(), replyHandler());
        EXPECT_NE(waitForReply().error, "") << url;
        EXPECT_TRUE(reply.body.empty());
    }
    server.route("/away", [](const WebRequest&) { return WebAnswer{"", 302}; });
    EXPECT_FALSE(get("/away").succeeded());
}
