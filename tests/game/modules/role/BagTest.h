// The base of the tests of the bag and the forge: a player in the city with an empty bag, which the test
// fills.
#pragma once

#include <map>
#include <random>

#include "game/FeatureGame.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/records/common/OwnedItem.h"
#include "game/records/common/UserData.h"
#include "kit/List.h"
#include "kit/PopUps.h"
#include "localserver/player/Bag.h"

struct BagTest : testing::Test, FeatureGame {
    explicit BagTest(int width = 960) : FeatureGame(width, 640) {
        enter();
        player().own("bag").set("list", engine::Value::array());
    }

    localserver::Bag bag() { return localserver::Bag(player()); }
    /// Puts an item into the player's bag on the server. Returns the server's entry for it.
    engine::Value give(int item, int number = 1, int level = 0) {
        engine::Value entry = bag().add(item, number).front();
        entry.set("intensifyLv", level);
        return entry;
    }

    /// From now on, one reply in six comes late or twice, is refused or gets lost. Replies to `list`
    /// always come.
    void spoilReplies(std::mt19937& dice, game::Command list) {
        using localserver::RequestFault;
        server().switches.faultOf = [&dice, list](game::Command command) {
            constexpr RequestFault MISHAPS[] = {RequestFault::Late, RequestFault::Doubled,
                                                RequestFault::Refused, RequestFault::Lost};
            return command != list && dice() % 6 == 0 ? MISHAPS[dice() % 4] : RequestFault::None;
        };
    }

    /// Waits a moment for replies and pushes.
    void waitForServer() override { step(0.1); }
    /// Waits until no request is open any more, and then removes all pop-ups except the open window. Returns
    /// false if a request never ends.
    bool awaitReplies() {
        // The loading cover can disappear shortly before the last request gives up. This request may then
        // load the list again, and the cover comes back.
        int waits = 0;
        do {
            for (; waits < 400 && isBusy(); ++waits)
                passSeconds(0.25);
            passSeconds(0.5);
        } while (waits < 400 && isBusy());
        for (const auto& popUp : kit::PopUps::all())
            if (popUp != game::ModuleManager::showingWindow() && !isBusy())
                popUp->removeFromParent();
        return !isBusy();
    }
    void open(const char* feature) {
        game::ModuleManager::openByName(feature);
        waitForServer();
    }
    void doubleTap(const TapTarget& target) {
        tap(target);
        tap(target);
        waitForServer();
    }
    /// Taps once, and waits until the list reports the selection.
    void pick(const TapTarget& target) {
        tap(target);
        passSeconds(0.5);
    }
    /// Returns whether the player reads these words. If so, also closes all short messages.
    testing::AssertionResult readAndCloseMessage(std::string_view words) {
        if (!isReadable(words))
            return testing::AssertionFailure() << "'" << words << "' is not on the screen";
        for (const auto& popUp : kit::PopUps::all())
            if (dynamic_cast<game::BaseAlert*>(popUp.get()))
                popUp->removeFromParent();
        return testing::AssertionSuccess();
    }

    /// Returns the most important fields of each item, by its `tid`. The items can be the server's entries or
    /// the client's slots, so the tests can compare them.
    static std::map<int, std::string> summary(const std::vector<engine::Value>& items) {
        std::map<int, std::string> summaries;
        for (const engine::Value& item : items)
            if (item["item_id"].toBool())
                for (const char* field : {"item_id", "num", "is_on", "intensifyLv", "durable"})
                    summaries[item["tid"].toInt()] += item[field].toText() + " ";
        return summaries;
    }
    void expectSameUserData() {
        for (const char* field : {"silver", "gold", "order", "bag_num", "career_id"})
            EXPECT_EQ(game::DataManager::userData->get(field).toInt(), player().number(field)) << field;
    }
};
