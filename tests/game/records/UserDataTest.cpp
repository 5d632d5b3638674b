/*
 * Checks how UserData stores the player's values and which events it sends when they change. A
 * listener turns the events into one text, and the tests compare this text after each group of
 * calls. The last test needs no listener, because it only checks how an amount is written.
 */
#include "game/records/common/UserData.h"

#include <gtest/gtest.h>

#include "engine/core/Event.h"

using namespace engine;
using namespace game;

namespace {

/// A screen that writes each change into a text: "level 12 (11)" means that the level is now 12 and was 11
/// before.
struct Listener : Object {
    explicit Listener(UserData* user) { user->on(UserData::UPDATE_VALUE, this, &Listener::onUpdate); }
    void onUpdate(Event& event) {
        const Value& data = event.data;
        changes += data["type"].toText() + " " + data["value"].toText();
        changes += data.has("oldValue") ? " (" + data["oldValue"].toText() + ") " : " ";
    }
    // Empties the text as well, so that the next check sees only the changes made after this one.
    std::string takeChanges() { return std::exchange(changes, {}); }

    std::string changes;
};

}  // namespace

TEST(UserData, ReportsOnlyChanges) {
    const Ref<UserData> user = make<UserData>();
    const Ref<Listener> screen = make<Listener>(user.get());
    user->updateValue("level", 12);
    // The text "12" equals the number 12 that is already stored, so no event is expected.
    user->updateValue("level", "12");
    user->updateValue(std::string("hat"), 1);
    user->updateValue("playerName", "阿宝");
    EXPECT_EQ(screen->takeChanges(), "level 12 (0) playerName 阿宝 () ");

    const Value list = Value::array({1, 2});
    user->updateValue("ext_flag", list);
    user->updateValue("ext_flag", list);
    EXPECT_EQ(screen->takeChanges(), "ext_flag 1,2 () ")
        << "setting the same list again must not count as a change";
    // The contents equal those of the stored list, so a comparison by contents would drop this
    // event.
    user->updateValue("ext_flag", Value::array({1, 2}));
    EXPECT_EQ(screen->takeChanges(), "ext_flag 1,2 (1,2) ") << "a new list must always count as a change";
    user->updateValue("first_pay_flag", {{"flag", 2}});
    EXPECT_EQ(user->first_pay_flag->flag, 2);
}

TEST(UserData, StaminaStopsAtItsMaximum) {
    const Ref<UserData> user = make<UserData>();
    user->order = 90;
    const Ref<Listener> screen = make<Listener>(user.get());
    // 90 + 30 would be 120, but the value stops at 100. Adding 5 more leaves it at 100 and still
    // sends an event, and none of these events has an old value.
    user->addValue("order", 30);
    user->addValue("order", 5);
    user->addValue("silver", -500);
    user->addValue(std::string("hat"), 1);
    user->addValue("playerName", 1);
    EXPECT_EQ(screen->takeChanges(), "order 100 order 100 silver -500 ");
}

TEST(UserData, ScreensStillReceiveChangesWhenAnotherPlayerSignsIn) {
    const Ref<UserData> user = make<UserData>();
    user->replacePlayer({{"playerName", "阿宝"},
                         {"level", 30},
                         {"vip_lv", 5},
                         {"order", 7},
                         {"first_pay_flag", {{"flag", 0}}}});
    // Created after the first player is in place, so that the text contains only the events of the
    // second sign-in.
    const Ref<Listener> screen = make<Listener>(user.get());
    user->replacePlayer({{"playerName", "小青"}, {"level", 30}, {"order", 8}});
    // The second player has no VIP level: the server leaves out the field.
    const std::string changes = screen->takeChanges();
    for (const char* change : {"playerName 小青 (阿宝) ", "order 8 (7) ", "vip_lv 0 (5) "})
        EXPECT_NE(changes.find(change), std::string::npos) << changes;
    // Both players have level 30, so replacing the player must not report it.
    EXPECT_EQ(changes.find("level"), std::string::npos) << changes;
    EXPECT_FALSE(user->first_pay_flag) << "the second player must not be promised twice the gold";
}

TEST(UserData, ShortensLargeAmountsOfSilver) {
    const Ref<UserData> user = make<UserData>();
    // From 100000 on, the amount is given in units of 10000, rounded down, and a plus marks a
    // remainder: 123456 is 12 units and 3456 left over, while 120000 is exactly 12.
    const std::pair<int, const char*> cases[] = {
        {0, "0"}, {99999, "99999"}, {100000, "10万"}, {120000, "12万"}, {123456, "12万+"}};
    for (const auto& [silver, text] : cases) {
        user->silver = silver;
        EXPECT_EQ(user->getSilver("万"), text);
    }
}
