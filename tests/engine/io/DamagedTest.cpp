/*
 * Feeds damaged input to the readers for AMF3, markup, atlases, pictures and packs. Each test
 * hands intact samples and a function to testWithDamagedInput. The function may find its input
 * refused, but whatever a reader accepts has to be usable afterwards. Most results are therefore
 * ignored, and only a few limits are checked.
 */
#include "support/Damaged.h"

#include <gtest/gtest.h>

#include <fstream>

#include "engine/io/Amf3.h"
#include "engine/io/Compression.h"
#include "engine/render/TextureAtlas.h"
#include "engine/render/TexturePage.h"
#include "engine/text/TextLayout.h"

using namespace engine;

namespace {

Bytes bytes(std::string_view text) {
    return {text.begin(), text.end()};
}

// The view only borrows the bytes, so they must outlive it.
std::string_view viewOf(const Bytes& bytes) {
    return {reinterpret_cast<const char*>(bytes.data()), bytes.size()};
}

Bytes encodeAmf3(const Value& value) {
    Bytes out;
    writeAmf3(value, out);
    return out;
}

}  // namespace

TEST(Damaged, Amf3IsRefusedOrMakesValuesThatCanBeWritten) {
    const Value card = {{"id", 500017}, {"name", "龙女"}, {"rate", 0.25}, {"day", Date{1.4e12}}};
    // The same card appears twice, so the sample also contains references that can be damaged.
    const Value reply = {{"result", true}, {"cards", Value::array({card, card, -1})}};
    const Bytes classes{9, 5, 1, 10, 0x23, 3, 'C', 3, 'a', 3, 'b', 4, 1, 4, 2, 10, 1, 4, 3, 4, 4};
    const Bytes numbers{13, 5, 0, 255, 255, 255, 254, 0, 0, 0, 9}, dictionary{17, 3, 0, 4, 7, 6, 3, 'x'};
    testWithDamagedInput({encodeAmf3(reply), encodeAmf3(Bytes{1, 2, 3}), classes, numbers, dictionary},
                         [](const Bytes& input) {
                             // Writing the accepted value again visits all of its content, which
                             // would reveal a broken part that reading alone does not touch.
                             if (const auto value = parseAmf3(input.data(), input.size()))
                                 encodeAmf3(*value);
                         });
}

TEST(Damaged, MarkupIsAlwaysLaidOut) {
    const auto textFormat = format({.size = 20});
    // The samples mix both kinds of quotes, nested tags, entities, line breaks and letters of
    // several bytes, so that damage can hit each of them.
    testWithDamagedInput({bytes("要<font color='#ff0000' size=\"30\">红色</font>的<b>x</b>&lt;&#x5361;"),
                          bytes("<a href='event:go'><u>甲</u></a> wins<br/>\n\t10   gold")},
                         [&](const Bytes& input) {
                             // The width follows from the length of the input, so narrow and wide
                             // layouts occur, and even 0 for a length of 99.
                             const TextLayout layout(readMarkup(viewOf(input), *textFormat), *textFormat,
                                                     double(input.size() % 99));
                             EXPECT_GE(layout.width(), 0);
                             layout.pieceAt({5, 5});
                             // The position from byteAt goes straight into caretAt, so the two
                             // must agree even for broken text.
                             layout.caretAt(layout.byteAt({20, 30}));
                         });
}

TEST(Damaged, AnAtlasHoldsOnlyWhatLiesOnItsPage) {
    // The page is 64 wide, which is the limit checked below.
    const auto page = make<TexturePage>(Picture(64, 64));
    testWithDamagedInput(
        {bytes("<?xml version='1.0'?><TextureAtlas imagePath='city.atf'><SubTexture name='a' x='0' y='9' "
               "width='20' height='10' frameX='-2' frameY='-3' frameWidth='30' frameHeight='40'/>"
               "<SubTexture name=\"b\"x=\"1\"y=\"2\"width=\"3\"height=\"4\"/></TextureAtlas>")},
        [&](const Bytes& input) {
            // Damage can turn a width of 20 into a much larger number. Such a region must not get
            // into the atlas, because it would reach beyond the page.
            const TextureAtlas atlas(page, XmlDocument::parse(input, "city.xml"));
            for (const NamedTexture& named : atlas.allTextures())
                EXPECT_LE(named.texture->pageRegion().right(), 64);
        });
}

TEST(Damaged, PicturesAndPacksAreRefusedOrRead) {
    Picture(8, 8).save("build/pictures/damaged.png");
    std::ifstream file("build/pictures/damaged.png", std::ios::binary);
    // The picture is saved to a file first, so its bytes are read back from there. The stream is
    // binary and the iterator skips no white space, which keeps them unchanged.
    const Bytes png(std::istreambuf_iterator<char>(file), {});
    // One entry lies in a folder, and the other repeats a single letter, so the two differ in name
    // and content.
    const Bytes zip = writeZip({{"a/b.xml", bytes("<a/>")}, {"c.xml", Bytes(50, 'x')}});
    testWithDamagedInput({png, zip}, [](const Bytes& input) {
        Picture::decode(input, "damaged");
        readZip(input, 1 << 20);
    });
}
