/*
 * Checks the AMF3 writer and reader against each other and against bytes written by hand. Values
 * that the writer produces go through readBack. Damaged or hostile forms go through faultOf, which
 * returns the reader's message, or an empty text if the bytes were accepted. In the handwritten
 * bytes, lengths and references share one number: an odd one is a length that follows in place,
 * and an even one points back to something read before.
 */
#include <gtest/gtest.h>

#include "engine/core/Record.h"
#include "engine/io/Amf3.h"

using namespace engine;

namespace {

// The two lists differ in length and content, so a mix-up between them shows.
struct Order : Record {
    int id = 7;
    std::vector<int> counts{1, 2};
    std::vector<int> prices{3};
    RECORD(Order, (Record), (id, counts, prices))
};

Bytes amf3Of(const Value& value) {
    Bytes bytes;
    writeAmf3(value, bytes);
    return bytes;
}

std::string faultOf(const Bytes& bytes) {
    std::string fault;
    return parseAmf3(bytes.data(), bytes.size(), &fault) ? "" : fault;
}

Value readBack(const Value& value) {
    const Bytes bytes = amf3Of(value);
    // Bytes that cannot be read become a text, so a comparison fails with a visible value instead
    // of an exception.
    return parseAmf3(bytes.data(), bytes.size()).value_or("unreadable");
}

}  // namespace

TEST(Amf3, SimpleValuesStayTheSameWhenTheyAreWrittenAndRead) {
    const std::int64_t limit = 1 << 28;
    // The numbers lie on both sides of the points where an integer needs one more byte: 7, 14 and
    // 21 bits. limit - 1 and -limit are the ends of the 29-bit range.
    for (const Value& value : std::vector<Value>{{},
                                                 true,
                                                 false,
                                                 0,
                                                 127,
                                                 128,
                                                 16383,
                                                 16384,
                                                 2097151,
                                                 2097152,
                                                 -1,
                                                 limit - 1,
                                                 -limit,
                                                 1.5,
                                                 "",
                                                 "卡牌",
                                                 std::string(200, 'x'),
                                                 Date{1.4e12}})
        EXPECT_EQ(readBack(value), value) << value.toText();
    // This is one above the integer range and has to travel as a double, so only the number is
    // compared.
    EXPECT_EQ(readBack(limit).toInt64(), limit);
    EXPECT_EQ(readBack(Bytes{0, 255, 3}).bytes(), (Bytes{0, 255, 3}));
    // The 9 is the length 4 doubled plus 1.
    EXPECT_EQ(amf3Of("ping"), (Bytes{6, 9, 'p', 'i', 'n', 'g'}));
    // The 11 stands for a new class with free members and no fixed fields. The first 1 is its
    // empty name, and the second ends the members.
    EXPECT_EQ(amf3Of(Value::object()), (Bytes{10, 11, 1, 1}));
}

TEST(Amf3, SharedContentIsWrittenOnceAndStaysShared) {
    const Value list = Value::array({1, "two"});
    // The date between the two lists takes a number in the table of objects too. If writer and
    // reader counted it differently, "b" would point to the wrong entry.
    const Value back = readBack({{"a", list}, {"day", Date{5}}, {"b", list}, {"text", "two"}});
    EXPECT_EQ(back["a"], back["b"]);
    EXPECT_EQ(back["b"][1].text(), "two");
    EXPECT_EQ(back["text"].text(), "two");

    // A record creates a new list each time it is written. These lists must not be taken for the same one.
    const Value order = readBack(Value::array({make<Order>(), make<Order>()}));
    // The second order is the one that would point to lists of the first if they were confused.
    EXPECT_EQ(order[1]["counts"].size(), 2u);
    EXPECT_EQ(order[1]["prices"][0].toInt(), 3);
}

TEST(Amf3, ReadsWhatOnlyServersWrite) {
    // Two objects of a class with two fixed fields.
    const Bytes classes{9, 5, 1, 10, 0x23, 3, 'C', 3, 'a', 3, 'b', 4, 1, 4, 2, 10, 1, 4, 3, 4, 4};
    // 0x23 describes a new class with two fixed fields. The second object has only a 1 there,
    // which refers to class 0, so its values 3 and 4 follow without any names.
    const Value two = parseAmf3(classes.data(), classes.size()).value();
    EXPECT_EQ(two[0]["b"].toInt(), 2);
    EXPECT_EQ(two[1]["a"].toInt(), 3);
    // Null is the same as a missing member.
    EXPECT_FALSE(readBack({{"gold", Value()}, {"silver", 5}}).has("gold"));
    // A list that also has a named item.
    const Bytes mixed{9, 3, 3, 'n', 4, 5, 1, 4, 6};
    const Value named = parseAmf3(mixed.data(), mixed.size()).value();
    // A list cannot hold names, so the whole becomes an object and the item gets its position "0"
    // as its name.
    EXPECT_EQ(named["n"].toInt(), 5);
    EXPECT_EQ(named["0"].toInt(), 6);
    const Bytes numbers{13, 5, 0, 255, 255, 255, 254, 0, 0, 0, 9};
    // Each number takes four bytes with the highest first, so 255, 255, 255, 254 is -2.
    EXPECT_EQ(parseAmf3(numbers.data(), numbers.size())->toText(), "-2,9");
    const Bytes dictionary{17, 3, 0, 4, 7, 6, 3, 'x'};
    // The key is the number 7, which becomes the member name "7".
    EXPECT_EQ((*parseAmf3(dictionary.data(), dictionary.size()))["7"].text(), "x");
}

TEST(Amf3, DamagedBytesAreRefused) {
    EXPECT_EQ(faultOf({}), "ends too early");
    EXPECT_EQ(faultOf({6, 9, 'p'}), "ends too early");
    EXPECT_EQ(faultOf({99, 1}), "unknown type");
    // The 2 is even and means text number 1, but no text has been read yet.
    EXPECT_EQ(faultOf({6, 2}), "reference to a text that is not there");
    EXPECT_EQ(faultOf({10, 3}), "ends too early");
    EXPECT_EQ(faultOf({10, 5}), "reference to a class that is not there");
    EXPECT_EQ(faultOf({10, 7, 1}), "an object in a format of its own");
    // A list that announces 99 million items, and a list that contains itself.
    EXPECT_EQ(faultOf({9, 0xAF, 0xAF, 0xAF, 0xAF, 1, 1}), "ends too early");
    // The last 0 refers to the outer list, which is not finished yet. Accepting it would make a
    // value without an end.
    EXPECT_EQ(faultOf({9, 3, 1, 9, 0}), "reference to an object that is not there");
    Bytes nestedLists;
    for (int i = 0; i < 1000; ++i)
        nestedLists.insert(nestedLists.end(), {9, 3, 1});
    // Each three bytes open one more level and none is closed. The limit must stop this before the
    // bytes run out.
    EXPECT_EQ(faultOf(nestedLists), "nested too deeply");
    // Each item is a list with the previous item in it.
    Bytes growing{9, 0x81, 0x49, 1, 9, 1, 1};
    // The outer list is number 0 and the first item number 1, so step i refers to number i, the
    // item before it. The bytes are never nested deeply, only the values are, so the depth must be
    // counted through references.
    for (int i = 1; i < 100; ++i) {
        growing.insert(growing.end(), {9, 3, 1, 9});
        // From 64 on, i * 2 no longer fits into 7 bits. 0x81 carries the 128, and the next byte
        // carries the rest.
        if (i >= 64)
            growing.push_back(0x81);
        growing.push_back(static_cast<std::uint8_t>(i * 2 % 128));
    }
    EXPECT_EQ(faultOf(growing), "nested too deeply");
}

TEST(Amf3, AFewBytesCannotBecomeGigabytesOfData) {
    // Each list contains the next one twice: first complete, then as a reference.
    Bytes doubling;
    constexpr std::uint8_t LEVELS = 30;
    for (int level = 0; level < LEVELS; ++level)
        doubling.insert(doubling.end(), {9, 5, 1});
    doubling.insert(doubling.end(), {9, 1, 1});
    // The innermost list is closed first, so the references count down from 30 to 1. Written out
    // in full, these 153 bytes would hold 2^30 empty lists.
    for (int level = LEVELS; level > 0; --level)
        doubling.insert(doubling.end(), {9, static_cast<std::uint8_t>(level << 1)});
    EXPECT_EQ(faultOf(doubling), "too many values");

    // A list of 8,191 items: an XML text of 16,383 bytes, followed by references to it.
    Bytes repeated{9, 0xFF, 0x7F, 1, 11, 0x81, 0xFF, 0x7F};
    repeated.resize(repeated.size() + 16383, 'x');
    // The XML is number 1 after the outer list, hence the 2. About 32,000 bytes would become 8,191
    // * 16,383, or some 134 million, bytes of text.
    for (int i = 1; i < 8191; ++i)
        repeated.insert(repeated.end(), {11, 2});
    EXPECT_EQ(faultOf(repeated), "too much text");

    EXPECT_EQ(faultOf({17, 3, 0, 9, 1, 1, 4, 1}), "a key that is neither text nor number");

    // A caller can set lower limits. This list contains the same text of ten letters ten times.
    Bytes few{9, 21, 1, 6, 21};
    few.resize(few.size() + 10, 'x');
    for (int i = 1; i < 10; ++i)
        few.insert(few.end(), {6, 0});
    std::string fault;
    // References count with their full length: ten times ten letters reach 100 exactly, which is
    // still allowed.
    EXPECT_TRUE(parseAmf3(few.data(), few.size(), &fault, {.maxTextBytes = 100}));
    EXPECT_FALSE(parseAmf3(few.data(), few.size(), &fault, {.maxTextBytes = 99}));
    EXPECT_EQ(fault, "too much text");
    // The list and its ten texts are eleven values.
    EXPECT_FALSE(parseAmf3(few.data(), few.size(), &fault, {.maxValues = 10}));
    EXPECT_EQ(fault, "too many values");
}
