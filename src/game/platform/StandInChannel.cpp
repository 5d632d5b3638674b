#include "game/platform/StandInChannel.h"

#include <algorithm>
#include <cstdlib>

#include "engine/core/Event.h"
#include "engine/display/Image.h"
#include "engine/display/Stage.h"
#include "engine/io/Http.h"
#include "engine/io/Store.h"
#include "engine/text/Characters.h"
#include "engine/time/Clock.h"
#include "game/manager/BuildSettings.h"
#include "game/manager/DataManager.h"
#include "game/net/SocketManager.h"
#include "game/records/common/UserData.h"

namespace game {

using namespace engine;

namespace {

constexpr int FIRST_BUTTON = 0;
constexpr std::size_t MAX_SHARED_CHARACTERS = 16;
constexpr double FLOAT_WIDTH = 16, FLOAT_HEIGHT = 30;
// The channel's button is this much lower than the requested position. So it lies between the player's
// portrait and the round icons.
constexpr double FLOAT_OFFSET_Y = 34;

constexpr const char* LAST_ACCOUNT_KEY = "account";
constexpr const char* UNREPORTED_ORDERS_KEY = "unreported";
constexpr int REFUSED_STATUS = 400;
constexpr double RETRY_MILLISECONDS = 3000;
constexpr const char* UNREACHABLE_MESSAGE =
    "已付款，但暂时联系不上游戏服务器。恢复后会自动到账或退款，请勿重复支付。";

Store& channelStore() {
    return Store::named("channelSdk");
}

// Returns whether the reply comes from the game's server. It confirms an order with the name of the order, or
// with one of the usual words. Other pages can answer without an error too, such as the sign-in page of a
// hotel's network.
bool isReceipt(const HttpReply& reply, const Value& form) {
    const std::string receipts[] = {form["customInfo"].toText(), "success", "SUCCESS", "ok", "OK"};
    return reply.succeeded() &&
           std::ranges::find(receipts, withoutOuterBlanks(reply.text())) != std::end(receipts);
}

}  // namespace

void StandInChannel::openWindow(Ref<SdkWindow> newWindow, ButtonHandler handler) {
    if (window)
        window->dispose();
    window = std::move(newWindow);
    window->on("closed", this, [this, handler](Event& event) { (this->*handler)(event.data.toInt()); });
    window->open();
}

void StandInChannel::initialize(int, int) {
    after(0, this, [this] { answer("InitSDK", DONE); });
    const Value unreportedOrders = channelStore()[UNREPORTED_ORDERS_KEY];
    for (auto [name, payment] : unreportedOrders.members()) {
        // The server's address may have changed: ./play starts each server with another port.
        payment.set("url", BuildSettings::text("payNotifyUrl"));
        reportPayment(payment, false);
    }
}

void StandInChannel::login() {
    auto loginWindow =
        make<SdkWindow>("渠道账号登录", "请输入账号名", std::vector<std::string>{"登录", "关闭"});
    loginWindow->addTextField("账号", channelStore().get(LAST_ACCOUNT_KEY, "player1"));
    openWindow(loginWindow, &StandInChannel::onLogin);
}

void StandInChannel::onLogin(int button) {
    const std::string account(withoutOuterBlanks(window->enteredText()));
    if (button != FIRST_BUTTON || account.empty()) {
        answer("Login", LOGIN_CLOSED);
        return;
    }
    channelStore().set(LAST_ACCOUNT_KEY, account);
    answer("Login", DONE, {{"sessionId", account}});
}

void StandInChannel::logout() {
    answer("Logout", DONE);
}

void StandInChannel::pay(const Payment& payment) {
    currentPayment = payment;
    std::string question = "为 " + payment.roleName + " 充值 " + std::to_string(payment.amount) + " 元？";
    if (const Value unreportedOrders = channelStore()[UNREPORTED_ORDERS_KEY];
        !unreportedOrders.members().empty())
        question += "\n上一笔付款还在路上；继续支付将再扣一次款。";
    openWindow(make<SdkWindow>("渠道支付", question, std::vector<std::string>{"支付", "取消"}),
               &StandInChannel::onPay);
}

void StandInChannel::onPay(int button) {
    if (button != FIRST_BUTTON) {
        showPaymentMessage("支付已取消，没有扣款。");
        answer("Pay", PAY_CLOSED);
        return;
    }
    const Value payment = {{"url", currentPayment.notifyUrl},
                           {"form",
                            {{"amount", currentPayment.amount},
                             {"serverId", currentPayment.serverId},
                             {"roleId", currentPayment.roleId},
                             {"customInfo", currentPayment.customInfo}}}};
    Value unreportedOrders = channelStore()[UNREPORTED_ORDERS_KEY];
    unreportedOrders.set(currentPayment.customInfo, payment);
    channelStore().set(UNREPORTED_ORDERS_KEY, unreportedOrders);
    channelStore().flush();
    reportPayment(payment, true);
}

// Reports a payment to the game's server. Like a real channel, repeats the report until the server has
// answered, if necessary after the next start of the game.
void StandInChannel::reportPayment(const Value& payment, bool isFirstTry) {
    if (!channelStore()[UNREPORTED_ORDERS_KEY].has(payment["form"]["customInfo"].toText()))
        return;
    const auto onReply = [this, payment, isFirstTry](const HttpReply& reply) {
        if (isReceipt(reply, payment["form"]) || reply.status == REFUSED_STATUS)
            return onPaymentReported(payment["form"], reply, isFirstTry);
        if (isFirstTry)
            unreachableWindow = showPaymentMessage(UNREACHABLE_MESSAGE);
        make<Timer>(
            RETRY_MILLISECONDS, this, [this, payment] { reportPayment(payment, false); }, 1)
            ->start();
    };
    HttpRequest::post(payment["url"].toText(), payment["form"], this, onReply);
}

// If this was not the first try, the player has already read that he has paid.
void StandInChannel::onPaymentReported(const Value& form, const HttpReply& reply, bool isFirstTry) {
    Value unreportedOrders = channelStore()[UNREPORTED_ORDERS_KEY];
    unreportedOrders.remove(form["customInfo"].toText());
    channelStore().set(UNREPORTED_ORDERS_KEY, unreportedOrders);
    // Save this at once. Otherwise the next run of the game would report a refused order again. The server
    // might then accept the order, although the player was told that nothing was paid.
    channelStore().flush();
    if (unreachableWindow && unreportedOrders.members().empty())
        unreachableWindow->dispose();
    if (reply.succeeded())
        return answer("Pay", DONE, {{"orderId", form["customInfo"]}, {"orderAmount", form["amount"]}});
    showPaymentMessage(isFirstTry ? "支付失败，没有扣款：游戏服务器拒绝了这笔订单。"
                                  : "充值失败，付款已退回：游戏服务器拒绝了这笔订单。");
    answer("Pay", PAY_FAILED, reply.error);
}

// Shows a message in a separate window, so that a question that is open stays on the screen.
Ref<SdkWindow> StandInChannel::showPaymentMessage(const std::string& message) {
    if (messageWindow)
        messageWindow->dispose();
    messageWindow = make<SdkWindow>("渠道支付", message, std::vector<std::string>{"知道了"});
    messageWindow->open();
    return messageWindow;
}

void StandInChannel::confirmExit() {
    openWindow(
        make<SdkWindow>("退出游戏", "确定要退出游戏吗？", std::vector<std::string>{"退出", "继续游戏"}),
        &StandInChannel::onExit);
}

void StandInChannel::onExit(int button) {
    answer("ExitSDK", button == FIRST_BUTTON ? EXIT_CONFIRMED : EXIT_DECLINED);
}

void StandInChannel::setFloatButtonVisible(bool isVisible, double x, double y) {
    if (!floatButton || floatButton->isDisposed()) {
        floatButton = make<Container>();
        // The button is only a narrow strip at the edge of the screen, so that it does not cover parts of the
        // game.
        floatButton->add(make<Quad>(FLOAT_WIDTH + 2, FLOAT_HEIGHT + 4, 0xD9A441), 0, -2);
        floatButton->add(make<Quad>(FLOAT_WIDTH, FLOAT_HEIGHT, 0x7A1C14));
        auto button = make<kit::Button>();
        button->setName("channelFloatButton");
        button->setLabel("›");
        button->setFormat(format({.size = 22, .colour = 0xFFE9A8, .bold = true}));
        floatButton->add(button, 0, 0, FLOAT_WIDTH, FLOAT_HEIGHT)
            ->onTap(this, &StandInChannel::openUserCentre);
    }
    floatButton->place(x, y + FLOAT_OFFSET_Y);
    if (isVisible && Stage::current())
        Stage::current()->add(floatButton);
    else
        floatButton->removeFromParent();
}

void StandInChannel::openUserCentre() {
    openWindow(make<SdkWindow>("渠道用户中心", "当前账号：" + channelStore().get(LAST_ACCOUNT_KEY, ""),
                               std::vector<std::string>{"切换账号", "返回游戏"}),
               &StandInChannel::onUserCentre);
}

void StandInChannel::onUserCentre(int button) {
    if (button == FIRST_BUTTON)
        logout();
    else
        answer("EnterUserCenter", DONE);
}

void StandInChannel::submitExtendData(const std::string&, const std::string&) {
}

void StandInChannel::share(const std::string& text) {
    openWindow(make<SdkWindow>("渠道分享", firstCharacters(text, MAX_SHARED_CHARACTERS),
                               std::vector<std::string>{"分享", "取消"}),
               &StandInChannel::onShare);
}

// Like a real channel, tells the game's server that the player has shared something.
void StandInChannel::onShare(int button) {
    if (button == FIRST_BUTTON)
        HttpRequest::post("http://" + BuildSettings::text("webHost") + "/share",
                          {{"player", DataManager::userData->id}, {"token", SocketManager::_token}}, this,
                          [](const HttpReply&) {});
}

void StandInChannel::release() {
    for (const auto& sdkWindow : {window, messageWindow})
        if (sdkWindow)
            sdkWindow->dispose();
    setFloatButtonVisible(false, 0, 0);
}

}  // namespace game
