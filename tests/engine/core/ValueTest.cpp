/*
 * Checks how a Value converts, shares and compares its content, and how records are filled from it
 * by field name. The three structs form a small family with defaults, so that a test can tell a
 * field that was filled from one that kept its default. Data goes from a Value into a record with
 * to or records, and back with toObject or by wrapping the record in a Value.
 */
#include <gtest/gtest.h>

#include <cmath>

#include "engine/core/Record.h"

using namespace engine;

namespace {

struct Wick : Record {
    int length = 3;
    RECORD(Wick, (Record), (length))
};

struct Lantern : Record {
    int id = 0;
    std::string name = "unnamed";
    double glow = 0.5;
    bool lit = false;
    Ref<Wick> wick;
    std::vector<int> prices;
    Value extra;
    RECORD(Lantern, (Record), (id, name, glow, lit, wick, prices, extra))
};

struct PaperLantern : Lantern {
    std::int64_t owner = 0;
    // The fields of the base count too: seven from Lantern and this one make the eight members
    // that toObject returns.
    RECORD(PaperLantern, (Lantern), (owner))
};

}  // namespace

TEST(Value, EveryValueCanBeConverted) {
    struct Case {
        Value value;
        int integer;
        std::string text;
        bool boolean;
    };
    // Whole numbers are read from the start of a text up to the first unsuitable character, so
    // "12,3" gives 12 and "abc" gives 0. Fractions are cut towards zero, and numbers that are too
    // large stop at 2147483647. The text "0" is false, although other texts with content are true.
    const Case cases[] = {
        {{}, 0, "", false},         {"12,3", 12, "12,3", true},
        {" -7x", -7, " -7x", true}, {"abc", 0, "abc", true},
        {"", 0, "", false},         {-2.9, -2, "-2.9", true},
        {3.0, 3, "3", true},        {1e300, 2147483647, "1e+300", true},
        {NAN, 0, "NaN", false},     {"99999999999999999999", 2147483647, "99999999999999999999", true},
        {true, 1, "true", true},    {Value::array({1, "b"}), 0, "1,b", true},
        {"0", 0, "0", false},
    };
    for (const Case& c : cases) {
        EXPECT_EQ(c.value.toInt(), c.integer) << c.text;
        EXPECT_EQ(c.value.toText(), c.text);
        EXPECT_EQ(c.value.toBool(), c.boolean) << c.text;
    }
    // Unlike toInt, toReal accepts no trailing words, only spaces around the number.
    EXPECT_TRUE(std::isnan(Value("4 cards").toReal()));
    EXPECT_EQ(Value(" 4.5 ").toReal(), 4.5);
}

TEST(Value, MissingFieldsReadAsNoneAndContentIsShared) {
    Value reply = {{"cards", Value::array({Value::object({{"id", 5}})})}};
    // Reading a missing member gives none, which can be indexed again, so a long path needs no
    // checks in between.
    EXPECT_TRUE(reply["no"]["such"][3]["thing"].isNone());
    EXPECT_EQ(reply["cards"][0]["id"].toInt(), 5);

    Value same = reply;
    // The copy refers to the same content, so the new member also appears in reply.
    same.set("seen", true);
    EXPECT_TRUE(reply["seen"].toBool());
    EXPECT_EQ(reply, same);
    EXPECT_FALSE(reply == Value::object());

    // This starts as none and becomes an object with the first set.
    Value players;
    for (int i = 0; i < 100; ++i)
        players.set(std::to_string(i), i);
    players.remove("50");
    players.set("7", "seven");
    EXPECT_EQ(players["99"].toInt(), 99);
    EXPECT_TRUE(players["50"].isNone());
    EXPECT_EQ(players["7"].toText(), "seven");
    // Of 100 names one was removed, and replacing "7" added none.
    EXPECT_EQ(players.members().size(), 99u);
}

TEST(Record, IsFilledByNameAndIgnoresUnsuitableValues) {
    const Value sent = {{"id", "42"},
                        {"name", 7},
                        {"glow", "bright"},
                        {"lit", 1},
                        {"wick", {{"length", 9.9}}},
                        {"prices", Value::array({3, "4", "x"})},
                        {"owner", 12345678901},
                        {"unknown", 1}};
    auto lantern = sent.to<PaperLantern>();
    EXPECT_EQ(lantern->id, 42);
    EXPECT_EQ(lantern->name, "7");
    // "bright" is no number, so the default stays.
    EXPECT_EQ(lantern->glow, 0.5);
    EXPECT_TRUE(lantern->lit);
    EXPECT_EQ(lantern->wick->length, 9);
    // The unsuitable "x" is left out instead of becoming 0.
    EXPECT_EQ(lantern->prices, (std::vector<int>{3, 4}));
    // This number does not fit into 32 bits, so it shows that the field is filled at its full
    // width.
    EXPECT_EQ(lantern->owner, 12345678901);
    EXPECT_FALSE(lantern->has("unknown"));
    EXPECT_EQ(Value(lantern)["owner"].toInt64(), 12345678901);

    auto copy = lantern->clone();
    copy->id = 1;
    EXPECT_EQ(lantern->id, 42);
    // A clone has its own fields, but a referenced record is shared and not cloned along.
    EXPECT_EQ(copy->wick, lantern->wick);
    EXPECT_EQ(copy->toObject().members().size(), 8u);
}

TEST(Record, AListOfRecordsSkipsValuesThatAreNoObjects) {
    auto existingWick = make<Wick>();
    const Value list = Value::array({Value::object({{"length", 1}}), 5, existingWick, Value()});
    auto wicks = list.records<Wick>();
    ASSERT_EQ(wicks.size(), 2u);
    EXPECT_EQ(wicks[0]->length, 1);
    // A value that already holds a Wick gives that very record, while the plain object before it
    // became a new one. The 5 and the none are skipped.
    EXPECT_EQ(wicks[1], existingWick);
}
