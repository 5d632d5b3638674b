// A player in the city whose bag holds what the test has put there.
#pragma once

#include <map>
#include <random>

#include "game/Playing.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/records/common/OwnedItem.h"
#include "game/records/common/UserData.h"
#include "kit/List.h"
#include "kit/PopUps.h"
#include "localserver/player/Bag.h"

struct WithBag : testing::Test, Playing {
    static constexpr int HELMET = 1111001, LEATHER_HELMET = 1111002, ARMOUR = 1111018, WINGS = 1111053;

    explicit WithBag(int width = 960) : Playing(width, 640) {
        enter();
        player().own("bag").set("list", engine::Value::array());
    }

    localserver::Bag bag() { return localserver::Bag(player()); }
    /// The server's entry.
    engine::Value give(int item, int number = 1, int level = 0) {
        engine::Value entry = bag().give(item, number).front();
        entry.set("intensifyLv", level);
        return entry;
    }
    int requests(int cmd) { return Playing::requests(5, cmd); }

    /// From now on one reply in six is late, doubled, refused or lost; never that of the list.
    void spoilReplies(std::mt19937& dice, int listCmd) {
        using localserver::Mishap;
        server().switches.mishapOf = [&dice, listCmd](int, int cmd) {
            constexpr Mishap MISHAPS[] = {Mishap::Late, Mishap::Doubled, Mishap::Refused, Mishap::Lost};
            return cmd != listCmd && dice() % 6 == 0 ? MISHAPS[dice() % 4] : Mishap::None;
        };
    }

    /// Until replies and pushes are there.
    void settle() override { step(0.1); }
    /// However long they take; then all that has popped up is taken away.
    bool awaitReplies() {
        // The cover's own time may run out just before that of a request which followed another.
        int turn = 0;
        do {
            for (; turn < 400 && isBusy(); ++turn)
                pass(0.25);
            pass(0.5);
        } while (turn < 400 && isBusy());
        for (const auto& popUp : kit::PopUps::all())
            if (popUp != game::ModuleManager::showingWindow() && !isBusy())
                popUp->removeFromParent();
        return !isBusy();
    }
    void open(const char* feature) {
        game::ModuleManager::openByName(feature);
        settle();
    }
    void doubleTap(const Place& place) {
        tap(place);
        tap(place);
        settle();
    }
    /// A single tap selects only after a moment.
    void pick(const Place& place) {
        tap(place);
        pass(0.5);
    }
    /// Takes the toast away too.
    testing::AssertionResult says(std::string_view words) {
        if (!isReadable(words))
            return testing::AssertionFailure() << "'" << words << "' is not on the screen";
        for (const auto& popUp : kit::PopUps::all())
            if (dynamic_cast<game::BaseAlert*>(popUp.get()))
                popUp->removeFromParent();
        return testing::AssertionSuccess();
    }

    /// What matters of each item, by its tid: of the server's entries, or of the client's places.
    static std::map<int, std::string> summary(const std::vector<engine::Value>& items) {
        std::map<int, std::string> all;
        for (const engine::Value& item : items)
            if (item["item_id"].toBool())
                for (const char* field : {"item_id", "num", "is_on", "intensifyLv", "durable"})
                    all[item["tid"].toInt()] += item[field].toText() + " ";
        return all;
    }
    void expectSamePurse() {
        for (const char* field : {"silver", "gold", "order", "bag_num", "career_id"})
            EXPECT_EQ(game::DataManager::userData->get(field).toInt(), player().number(field)) << field;
    }
};
