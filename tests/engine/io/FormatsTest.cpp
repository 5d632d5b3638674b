/*
 * Checks zip archives, deflated data, JSON text and MD5 digests by sending small inputs through
 * the engine's writers and readers and comparing what comes back. The zip tests build their
 * archives in memory with zipOf, and damaged archives are made by changing or cutting the bytes of
 * a good one. Refusal is expected as a value: an error text without entries for a zip, an empty
 * result for deflated data and JSON. The tests share no state, so their order does not matter.
 */
#include <gtest/gtest.h>
#include <sys/stat.h>

#include <algorithm>
#include <cmath>

#include "engine/io/Compression.h"
#include "engine/io/Digest.h"
#include "engine/io/Json.h"

using namespace engine;

namespace {

using NamesAndContents = std::vector<std::pair<std::string, std::string>>;

Bytes zipOf(const NamesAndContents& files) {
    std::vector<ZipEntry> entries;
    for (const auto& [name, content] : files)
        entries.push_back({name, {content.begin(), content.end()}});
    return writeZip(entries);
}

// Returns a zip file with a symbolic link. The list at the end of a zip file contains the kind of each file,
// and is changed here.
Bytes zipWithLink() {
    // Entries of the central directory begin with this signature, while the local header in front
    // of each content begins with "PK\3\4". The search from the start therefore skips the local
    // header.
    constexpr std::string_view ENTRY_SIGNATURE = "PK\1\2";
    // The external attributes begin at byte 38 of the directory entry, with the lowest byte first.
    // The Unix mode takes the upper two bytes, so byte 41 holds its high half, which includes the
    // file type. S_IFLNK is 0xA000, which makes this byte 0xA0.
    constexpr std::ptrdiff_t KIND_OFFSET = 41;
    Bytes pack = zipOf({{"link", "/etc"}});
    *(std::search(pack.begin(), pack.end(), ENTRY_SIGNATURE.begin(), ENTRY_SIGNATURE.end()) + KIND_OFFSET) =
        S_IFLNK >> 8;
    return pack;
}

std::string text(const Bytes& bytes) {
    return {bytes.begin(), bytes.end()};
}

}  // namespace

TEST(Zip, FilesAreReadInTheirOrderAndWithoutFolders) {
    // Five files go in and four come out, because "sub/" is a folder. "stored" therefore has index
    // 3, although it was given as the fifth.
    const ZipContent pack = readZip(zipOf({{"z.xml", "last first"},
                                           {"sub/", ""},
                                           {"sub/卡.xml", std::string(9999, 'a')},
                                           {"empty", ""},
                                           {"stored", "as it is"}}));
    EXPECT_EQ(pack.error, "");
    ASSERT_EQ(pack.entries.size(), 4u);
    EXPECT_EQ(pack.entries[0].name, "z.xml");
    EXPECT_EQ(pack.entries[1].name, "sub/卡.xml");
    EXPECT_EQ(pack.entries[1].content.size(), 9999u);
    EXPECT_EQ(text(pack.entries[3].content), "as it is");
}

TEST(Zip, ADamagedOrUnsafeFileIsRefusedCompletely) {
    // The damage is in the second file: the lowest bit of its first byte changes, so "the content"
    // becomes "uhe content" and no longer matches its checksum. The good file "a" before it must
    // not be returned either.
    Bytes flipped = zipOf({{"a", "fine"}, {"b", "the content"}});
    // Such a short text is stored without compression.
    const std::string_view content = "the content";
    *std::search(flipped.begin(), flipped.end(), content.begin(), content.end()) ^= 1;
    Bytes cut = zipOf({{"a", "fine"}});
    cut.resize(cut.size() / 2);
    // The last archive tests the limit of 1000 bytes passed to readZip below. Each of its files
    // has only 600 bytes, but together they have 1200, so the limit must apply to the sum.
    const Bytes refused[] = {flipped,
                             cut,
                             {},
                             {'<', 'x', '>'},
                             zipOf({{"a", "fine"}, {"../b", "evil"}}),
                             zipOf({{"/b", "evil"}}),
                             zipOf({{"b\\c", "evil"}}),
                             zipWithLink(),
                             zipOf({{"a", std::string(600, 'a')}, {"b", std::string(600, 'a')}})};
    for (const Bytes& pack : refused) {
        const ZipContent read = readZip(pack, 1000);
        // The message is the index of the archive in the list. This needs the loop to use a
        // reference, because the address of a copy would not lie in the array.
        EXPECT_NE(read.error, "") << &pack - refused;
        EXPECT_TRUE(read.entries.empty()) << &pack - refused;
    }
}

TEST(Compression, InflatesOnlyDataThatFitsTheLimit) {
    const Bytes plain(100000, 'x');
    const Bytes small = deflate(plain.data(), plain.size());
    EXPECT_LT(small.size(), 1000u);
    // The limit is inclusive: 100000 bytes fit a limit of 100000, and a limit of 99999 refuses
    // them.
    EXPECT_EQ(inflate(small.data(), small.size(), 100000), plain);
    EXPECT_FALSE(inflate(small.data(), small.size(), 99999));
    // Here the limit is generous, so the refusal can only come from the missing end of the data.
    EXPECT_FALSE(inflate(small.data(), small.size() - 5, 200000));
    EXPECT_FALSE(inflate(plain.data(), plain.size(), 200000));
    EXPECT_FALSE(inflate(nullptr, 0, 100));
    // Deflating nothing still gives a valid stream. It inflates to empty bytes, which differs from
    // the empty result for an input of zero bytes above.
    const Bytes nothing = deflate(nullptr, 0);
    EXPECT_EQ(inflate(nothing.data(), nothing.size(), 100), Bytes());
}

TEST(Json, KeepsTypesAndRefusesInvalidText) {
    // The first number is 2^53 + 1, which a double cannot hold. A parser that reads every number
    // as a double would return 9007199254740992.
    const char* source =
        R"({"id":9007199254740993,"rate":0.5,"on":true,"none":null,"list":["卡\n",-1,[]],"id2":1e3})";
    const std::optional<Value> value = parseJson(source);
    ASSERT_TRUE(value);
    EXPECT_EQ((*value)["id"].toInt64(), 9007199254740993);
    EXPECT_EQ((*value)["rate"].toReal(), 0.5);
    EXPECT_EQ((*value)["on"], Value(true));
    EXPECT_EQ((*value)["list"][0].toText(), "卡\n");
    EXPECT_EQ(parseJson(toJson(*value))->members().size(), 6u);
    // JSON has no NaN, so it is written as null, just like the empty value before it.
    EXPECT_EQ(toJson(Value::array({1, "a", Value(), NAN, Value::object({{"b", false}})})),
              R"([1,"a",null,null,{"b":false}])");

    // The last text opens 100000 lists. It must be refused without using up the stack by
    // recursion.
    for (const std::string& broken : {std::string(""), std::string("{"), std::string("[1,]"),
                                      std::string("1 2"), std::string(100000, '[')})
        EXPECT_FALSE(parseJson(broken));
    Value circle = Value::array();
    // The list now contains itself. Writing has to stop at some depth, and the short result shows
    // that it does.
    circle.append(circle);
    EXPECT_LT(toJson(circle).size(), 200u);
    // Takes the list out of itself again, so that it does not keep itself alive.
    circle.removeItem(0);
}

TEST(Digest, EqualsKnownMd5Values) {
    EXPECT_EQ(md5(""), "d41d8cd98f00b204e9800998ecf8427e");
    EXPECT_EQ(md5("1001|6"), "1e7c4ceb2fa953aab5b79c6e8da791c2");
    EXPECT_EQ(md5("The quick brown fox jumps over the lazy dog"), "9e107d9d372bb6826bd81d3542a419d6");
}

TEST(Json, DeeplyNestedListsCanBeReadAfterWriting) {
    // Each round wraps the previous value in one more list, up to 70 levels. Whatever depth toJson
    // writes, parseJson must accept, so the limits of the two have to agree.
    Value nested = 1;
    for (int depth = 0; depth < 70; ++depth) {
        nested = Value::array({nested, 2});
        EXPECT_TRUE(parseJson(toJson(nested))) << depth;
    }
}
