/*
 * Checks that a store keeps its values in a file, saves itself after a delay and survives a
 * damaged file. Saved data is verified by making a new Store with the same name, which reads what
 * the earlier one has written. The test of the delay steps a stopped clock instead of waiting.
 */
#include "engine/io/Store.h"

#include <gtest/gtest.h>

#include "engine/core/Background.h"
#include "engine/io/Files.h"
#include "support/LogCapture.h"

using namespace engine;

namespace {

struct Account : Record {
    std::string name;
    int server = 0;
    RECORD(Account, (Record), (name, server))
};

}  // namespace

TEST(Store, RemembersItsValuesAndReturnsDefaultsForMissingOnes) {
    auto store = make<Store>("setting");
    EXPECT_TRUE((*store)["isMusic"].isNone());
    EXPECT_EQ(store->get("isMusic", 1), 1);
    auto account = make<Account>();
    // The name contains an invalid UTF-8 byte and a quotation mark. Both must come back unchanged
    // from the file.
    account->name = "阿宝\xFF\"";
    account->server = 3;
    store->set("isMusic", 0);
    store->set("isShake", false);
    store->set("volume", 0.25);
    store->set("account", account);
    store->set("read", {{"1|a", 1}});
    EXPECT_TRUE(store->flush());

    store = make<Store>("setting");
    EXPECT_TRUE(store->has("isMusic"));
    EXPECT_EQ(store->get("isMusic", 1), 0);
    EXPECT_FALSE(store->get("isShake", true));
    EXPECT_EQ(store->get("volume", 1.0), 0.25);
    // The stored value is a bool and the default is a text, so the default is returned instead of
    // a converted value.
    EXPECT_EQ(store->get("isShake", "of another kind"), "of another kind");
    EXPECT_EQ((*store)["account"].to<Account>()->name, account->name);

    // This value shares its contents with the store. The change through it must be written by
    // flush, although set is not called on the store.
    Value read = (*store)["read"];
    read.set("2|a", 2);
    store->remove("volume");
    store->flush();
    store = make<Store>("setting");
    EXPECT_EQ((*store)["read"]["2|a"].toInt(), 2);
    EXPECT_FALSE(store->has("volume"));
}

TEST(Store, SavesItselfAMomentAfterAChange) {
    RealTime::stop();
    Store& store = Store::named("story");
    EXPECT_EQ(&store, &Store::named("story"));
    // Waits for the background work first, then reads the file through a new store, so unsaved
    // values of `store` are not seen.
    const auto savedStep = [] {
        Background::waitForAll();
        return make<Store>("story")->get("step", 0);
    };
    store.set("step", 1);
    // No time has passed since the change, so nothing may be saved yet.
    Timer::fireDue();
    EXPECT_EQ(savedStep(), 0);
    RealTime::step(1000);
    Timer::fireDue();
    EXPECT_EQ(savedStep(), 1);
    // A change after a completed save must start the delay again.
    store.set("step", 2);
    RealTime::step(1000);
    Timer::fireDue();
    EXPECT_EQ(savedStep(), 2);
    store.set("step", 3);
    Store::flushAll();
    EXPECT_EQ(savedStep(), 3);
}

TEST(Store, ADamagedFileIsAnEmptyStore) {
    LogCapture log;
    // "[1]" is valid JSON but not an object, so it must be treated as damaged too.
    for (const char* damaged : {"", "{\"a\":", "[1]", "\xFF"}) {
        log.lines.clear();
        Folder::cache().write("stores/damaged.json", damaged);
        EXPECT_FALSE(make<Store>("damaged")->has("a"));
        EXPECT_NE(log.lines, "") << damaged;
    }
}
