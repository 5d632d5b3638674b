// The base of the tests about payments: the whole game, with the player in the city.
#pragma once

#include "engine/io/Http.h"
#include "game/FeatureGame.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/records/common/UserData.h"
#include "kit/Button.h"
#include "kit/List.h"

namespace game {

struct PaymentTest : testing::Test, FeatureGame {
    static constexpr int SECONDS_PER_DAY = 24 * 60 * 60;

    explicit PaymentTest(int width = 960) : FeatureGame(width) { enter(); }

    static UserData& user() { return *DataManager::userData; }

    /// Opens the page of the activities with this number.
    void openPage(int id) {
        ModuleManager::closeAllModule();
        ModuleManager::tell("activities", "showActivity", id);
        openFeature("activities");
        step(0.3);
    }
    /// Waits until a short message has disappeared.
    void waitForMessageToClose() { step(2.2); }

    /// Scrolls a list to this row, and returns the button with this name in the row.
    Button* buttonOf(const char* list, int row, const char* name) {
        find<List>(list)->scrollToIndex(row);
        step();
        return find<List>(list)->cellAt(row)->find<Button>(name);
    }

    /// Reports a payment to the server, as the payment channel does. Returns the HTTP status of the answer.
    int reportPayment(int price, bool isMonthCard = false) {
        const std::string order =
            std::to_string(player().id) + "_1_" + std::to_string(++orderCount) + (isMonthCard ? "_1" : "_0");
        int status = 0;
        HttpRequest::post(server().web.url("/api/quav/pay_api.php"),
                          {{"customInfo", order}, {"amount", price}}, &stage(),
                          [&](const HttpReply& reply) { status = reply.status; });
        EXPECT_TRUE(waitUntil([&] { return status != 0; }));
        return status;
    }

private:
    int orderCount = 0;
};

struct WidePaymentTest : PaymentTest {
    WidePaymentTest() : PaymentTest(1136) {}
};

}  // namespace game
