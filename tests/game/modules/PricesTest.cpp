/*
 * Checks that a purchase cannot happen while its price is missing, and that the price can still be
 * fetched later. The tests let the server refuse or lose requests while a window opens, then tap
 * the purchase and look at the player's money or at the question that asks for his consent.
 */
#include "game/FeatureGameTest.h"

using namespace game;
using localserver::RequestFault;

namespace {

struct Prices : FeatureGameTest {
    Prices() {
        server().switches.setTimeOfDay(12 * 60);
        setMoney(1000, 1000000);
    }
    std::pair<int, int> money() { return {gold(), silver()}; }
};

}  // namespace

TEST_F(Prices, NobodyPaysAPriceThatHeCannotRead) {
    const auto full = money();
    for (const auto& [feature, purchase, question] : {std::tuple{"downCity", "补充次数", "购买"},
                                                      {"amining", "摇一下", ""},
                                                      {"astrology", "btnAstrology", ""}}) {
        SCOPED_TRACE(feature);
        setMoney(full.first, full.second);
        // A feature without a question pays at once, so changed money shows the purchase. With a
        // question, the text on the screen counts instead.
        const auto isOffered = [&, question = std::string(question)] {
            return question.empty() ? money() != full : isReadable(question);
        };
        server().switches.faultOf = [](Command) { return RequestFault::Refused; };
        openFeature(feature);
        closeMessages();
        // The server answers again before the tap, so it is the missing price that holds back the
        // purchase and not another refusal.
        server().switches.faultOf = nullptr;
        save(std::string("no-price-") + feature);
        tapAndWait(purchase);
        EXPECT_FALSE(isOffered());
        closeWindow();

        // If the first reply is lost, the window requests its data again.
        server().switches.nextFault = RequestFault::Lost;
        openFeature(feature);
        passLongTime(21);
        closeMessages();
        tapAndWait(purchase);
        EXPECT_TRUE(isOffered());
        passLongTime(3);
        closeMessages();
        ModuleManager::closeAllModule();
        step();
    }
}

TEST_F(Prices, ATapOnTheMoneyTreeRequestsTheMissingPricesAgain) {
    server().switches.faultOf = [](Command) { return RequestFault::Refused; };
    openFeature("amining");
    closeMessages();
    server().switches.faultOf = nullptr;
    // The first tap fetches the prices and spends nothing, which lets the second one pay.
    tapAndWait("摇一下");
    EXPECT_EQ(gold(), 1000);
    tapAndWait("摇一下");
    EXPECT_LT(gold(), 1000);
}
