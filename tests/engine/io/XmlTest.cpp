/*
 * Parses XML texts and checks how rows are found, how attributes become numbers, texts and record
 * fields, and what happens to invalid input. Reading is tolerant: missing elements and unreadable
 * numbers give defaults instead of errors. Invalid documents become empty and leave a line in the
 * log that begins with their name.
 */
#include "engine/io/Xml.h"

#include <gtest/gtest.h>

#include <cmath>

#include "engine/core/Record.h"
#include "support/LogCapture.h"

using namespace engine;

namespace {

struct Reward : Record {
    int id = 0;
    std::int64_t worth = 0;
    double rate = 0;
    bool rare = false;
    std::string name;
    RECORD(Reward, (Record), (id, worth, rate, rare, name))
};

}  // namespace

TEST(Xml, RowsAreFoundByPathInTheOrderOfTheDocument) {
    const XmlDocument document = XmlDocument::parse(
        "\xEF\xBB\xBF<?xml version='1.0' encoding='utf-8'?><!DOCTYPE data [<!ENTITY x SYSTEM "
        "'/etc/hostname'>]>"
        "<data><!-- <Copy/> --><Copy><copy id='1,1' cards='3|4|'/></Copy><copy id='9'/>"
        "<Copy><copy id='abc'/><copy id='2' "
        "name='&#x5361;&lt;&quot;'>&x;one<b/><![CDATA[<two>]]></copy></Copy></data>",
        "copy.xml");
    std::string ids;
    for (const XmlElement& row : document.root().all("Copy/copy"))
        ids += std::to_string(row.integer("id")) + ' ';
    // The id '1,1' is read up to the comma and gives 1, while 'abc' gives 0. The row with id 9 is
    // missing because it lies directly below the root and not in a Copy element.
    EXPECT_EQ(ids, "1 0 2 ");
    const XmlElement last = document.root().all("Copy/copy").back();
    EXPECT_EQ(last.text("name"), "卡<\"");
    // The external entity stays as plain text, so the file it names is not read. The element
    // between the texts adds nothing, and the CDATA section is joined to them.
    EXPECT_EQ(last.content(), "&x;one<two>");
    EXPECT_EQ(document.root().first("Copy/copy").list("cards", '|'),
              (std::vector<std::string>{"3", "4", ""}));
    // Without a path, the direct children are returned: Copy, copy and Copy. The comment does not
    // count.
    EXPECT_EQ(document.root().all().size(), 3u);

    // The document is a temporary object that is gone after this statement. The element must keep
    // the parsed data alive by itself.
    const XmlElement kept =
        XmlDocument::parse(std::string_view("<a><b c='1'/></a>"), "gone").root().first("b");
    EXPECT_EQ(kept.integer("c"), 1);

    // Searching in a missing element gives another missing element, so calls can be chained
    // without checks in between.
    const XmlElement none = last.first("no/such").first("thing");
    EXPECT_FALSE(none);
    EXPECT_EQ(none.integer("id"), 0);
    EXPECT_TRUE(std::isnan(none.real("id")));
    EXPECT_EQ(none.list("id", ','), std::vector<std::string>{""});
}

TEST(Xml, ARowFillsTheFieldsOfARecord) {
    const XmlDocument document = XmlDocument::parse(
        "<r id='7,5' worth='9999999999' rate='0.5x' rare='0' name='5' other='1'/>", "r.xml");
    // Numbers end at the first character that does not fit: '7,5' gives 7 and '0.5x' gives 0.5.
    // The worth is too large for 32 bits, and the attribute without a field is ignored.
    const auto reward = document.root().to<Reward>();
    EXPECT_EQ(reward->id, 7);
    EXPECT_EQ(reward->worth, 9999999999);
    EXPECT_EQ(reward->rate, 0.5);
    EXPECT_FALSE(reward->rare);
    EXPECT_EQ(reward->name, "5");
}

TEST(Xml, AttributesMayFollowEachOtherWithoutABlank) {
    // The comment and the CDATA section contain the same pattern as the rows, a quote followed
    // directly by a letter. They must stay as they are, and so must the '>' and the quotes inside
    // attribute values.
    const XmlDocument document = XmlDocument::parse(
        "<!-- a=\"1\"b --><data><![CDATA[x=\"1\"y]]><row a=\"1\"b='\"2>'c=\"\" /><row "
        "a=\"3\"b=\"it's\"></row></data>",
        "rows.xml");
    const auto rows = document.root().all("row");
    ASSERT_EQ(rows.size(), 2u);
    EXPECT_EQ(rows[0].text("b"), "\"2>");
    EXPECT_TRUE(rows[0].has("c"));
    EXPECT_EQ(rows[1].text("b"), "it's");
    EXPECT_EQ(document.root().content(), "x=\"1\"y");
}

TEST(Xml, InvalidXmlGivesAnEmptyDocumentAndALineInTheLog) {
    LogCapture log;
    // The last text ends within an attribute that follows another one without a blank, so the
    // tolerance for missing blanks must not read past the end.
    for (const char* broken :
         {"", "plain", "<a", "<a b='1", "<a b='1'c", "<a><b></a>", "<a b=1/>", "<!--", "<a b='1'c='"}) {
        log.lines.clear();
        const XmlDocument document = XmlDocument::parse(std::string_view(broken), "card.xml");
        EXPECT_FALSE(document) << broken;
        EXPECT_TRUE(document.root().all("card").empty());
        EXPECT_EQ(log.lines.find("card.xml"), 0u) << broken;
    }
}
