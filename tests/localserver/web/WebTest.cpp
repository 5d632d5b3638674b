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
    bool answered = false;

    void take(const HttpReply& given) {
        reply = given;
        answered = true;
    }
    auto taker() {
        return [this](const HttpReply& given) { take(given); };
    }
    void turn(int times = 1) {
        while (times-- > 0) {
            context.poll();
            HttpRequest::pollAll();
        }
    }
    const HttpReply& wait() {
        answered = false;
        for (int i = 0; i < 1000000 && !answered; ++i)
            turn();
        return reply;
    }
    const HttpReply& get(const std::string& path) {
        HttpRequest::get(server.url(path), owner.get(), taker());
        return wait();
    }
};

}  // namespace

TEST_F(Web, AnswersFormsAndQueries) {
    server.route("/login.php", [](const WebRequest& request) {
        return WebAnswer{request.method + ":" + request["name"] + ":" + request["id"]};
    });
    HttpRequest::post(server.url("/login.php?id=7"), Value::object({{"name", "阿宝 &+=%"}, {"x", 1}}),
                      owner.get(), taker());
    EXPECT_EQ(wait().text(), "POST:阿宝 &+=%:7");
    EXPECT_EQ(get("/login.php?name=" + encodeForUrl("a b+")).text(), "GET:a b+:");
    HttpRequest::post(server.url("/login.php"), Value::object({{"name", std::string(100'000, 'x')}}),
                      owner.get(), taker());
    EXPECT_FALSE(wait().succeeded()) << "larger than any form";
    EXPECT_EQ(get("/nothing").status, 404);
    EXPECT_FALSE(reply.succeeded());
    EXPECT_EQ(server.asked(), (std::vector<std::string>{"/login.php", "/login.php", "/nothing"}));
}

TEST_F(Web, FilesComeWholeOrAsAnError) {
    const Folder& cache = Folder::cache();
    const std::string content(3 << 20, 'p');
    cache.write("host/assets/pack 1.zip", content);
    cache.write("secret", content);
    server.serve("/android/", Folder(cache.path() + "/host", Folder::Access::Read));
    const std::string url = server.url("/android/assets/pack%201.zip");
    for (const WebFault fault : {WebFault::Refuse, WebFault::CutOff}) {
        server.fail(fault);
        HttpRequest::get(url, owner.get(), taker());
        EXPECT_NE(wait().error, "");
    }
    double last = 0, total = 0;
    HttpRequest::get(url, owner.get(), taker())->onProgress(owner.get(), [&](double received, double all) {
        EXPECT_GT(received, last);
        last = received;
        total = all;
    });
    EXPECT_EQ(wait().error, "");
    EXPECT_EQ(total, 3 << 20);
    EXPECT_EQ(reply.body.size(), content.size());
    EXPECT_EQ(get("/android/../secret").status, 404);
    EXPECT_EQ(get("/android/%2e%2e/secret").status, 404);
}

TEST_F(Web, ASilentServerIsGivenUp) {
    RealTime::stop();
    server.fail(WebFault::Stall);
    HttpRequest::get(server.url("/"), owner.get(), taker());
    turn(100);
    RealTime::step(29000);
    turn(10);
    EXPECT_FALSE(answered);
    RealTime::step(2000);
    turn();
    EXPECT_TRUE(answered);
    EXPECT_FALSE(reply.succeeded());
}

TEST_F(Web, WhoIsGoneOrHasCancelledHearsNothing) {
    server.route("/", [](const WebRequest&) { return WebAnswer{"late"}; });
    const auto cancelled = HttpRequest::get(server.url("/"), owner.get(), taker());
    cancelled->cancel();
    EXPECT_FALSE(cancelled->isRunning());
    const auto other = make<Object>();
    const auto orphan = HttpRequest::get(server.url("/"), other.get(), taker());
    other->dispose();
    // A later request still gets its answer if its owner exists.
    bool heard = false;
    HttpRequest::get(server.url("/"), owner.get(), [&](const HttpReply&) { heard = true; });
    for (int i = 0; i < 1000000 && !heard; ++i)
        turn();
    EXPECT_TRUE(heard);
    EXPECT_FALSE(answered);
    EXPECT_FALSE(orphan->isRunning());
}

TEST_F(Web, OnlyWebAddressesAreAsked) {
    for (const char* url :
         {"file:///etc/hostname", "ftp://127.0.0.1/", "", "no address", "http://127.0.0.1:1/"}) {
        HttpRequest::get(url, owner.get(), taker());
        EXPECT_NE(wait().error, "") << url;
        EXPECT_TRUE(reply.body.empty());
    }
    server.route("/away", [](const WebRequest&) { return WebAnswer{"", 302}; });
    EXPECT_FALSE(get("/away").succeeded());
}
