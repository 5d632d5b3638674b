#include <gtest/gtest.h>

#include <cstdio>

#include "engine/io/Xml.h"
#include "engine/render/TexturePage.h"
#include "engine/text/Characters.h"
#include "engine/text/GlyphAtlas.h"
#include "engine/text/Text.h"
#include "engine/text/TextLayout.h"
#include "support/Screen.h"

using namespace engine;

namespace {

// Returns the lines as they are displayed, with "|" between them.
std::string linesOf(const Text& text) {
    std::string lines;
    for (const auto& line : text.layout().lines()) {
        if (line.firstGlyph > 0)
            lines += '|';
        for (std::size_t i = line.firstGlyph; i < line.endGlyph; ++i)
            appendCodePoint(lines, text.layout().glyphs()[i].character);
    }
    return lines;
}

// Returns the pieces of a text, each with its format in brackets: "[FF0000 30]red".
std::string piecesOf(std::string_view markup) {
    std::string pieces;
    for (const TextPiece& piece : readMarkup(markup, *format({.size = 20}))) {
        char style[64];
        std::snprintf(style, sizeof style, "[%X %g%s%s%s%s]", piece.colour, piece.size,
                      piece.bold ? " b" : "", piece.underline ? " u" : "", piece.link.empty() ? "" : " ->",
                      piece.link.c_str());
        pieces += style + piece.text;
    }
    return pieces;
}

int largestDifference(const Picture& a, const Picture& b) {
    int largest = 0;
    for (std::size_t i = 0; i < a.pixels.size(); ++i)
        largest = std::max(largest, std::abs(a.pixels[i] - b.pixels[i]));
    return largest;
}

}  // namespace

TEST(Characters, AreCountedAndCutAsPlayersSeeThem) {
    struct Case {
        const char* text;
        std::size_t count;
        const char* firstTwo;
    } cases[] = {
        {"", 0, ""},
        {"卡牌abc", 5, "卡牌"},
        {"e\u0301te\u0301", 3, "e\u0301t"},
        {"👍🏽👨‍👩‍👧好", 3, "👍🏽👨‍👩‍👧"},
        {"🇨🇳🇩🇪🇫", 3, "🇨🇳🇩🇪"},
        {"\r\n\n", 2, "\r\n\n"},
        {"\xE5\x8D", 2, "\xE5\x8D"},
    };
    for (const Case& c : cases) {
        EXPECT_EQ(characterCount(c.text), c.count) << c.text;
        EXPECT_EQ(firstCharacters(c.text, 2), c.firstTwo);
        EXPECT_EQ(firstCharacters(c.text, 99), c.text);
    }
    EXPECT_EQ(previousCharacter("a👨‍👩‍👧", std::string("a👨‍👩‍👧").size()), 1u);
}

TEST(Characters, PlaceholdersAreReplacedByValues) {
    EXPECT_EQ(withValues("{0}杀了{1}, {2} {x} {", {"甲", 5}), "甲杀了5, {2} {x} {");
    EXPECT_EQ(withValues("{1}{0}", {"{1}", 1.5}), "1.5{1}");
    EXPECT_EQ(withLineBreaks("一\\n二\\"), "一\n二\\");
    EXPECT_EQ(piecesOf(escaped("<b>&amp;")), "[0 20]<b>&amp;");
}

TEST(Markup, ReadsCorrectAndFaultyTags) {
    struct Case {
        const char* markup;
        const char* pieces;
    } cases[] = {
        {"<font color='#ff0000' size=\"30\">红</font>黑", "[FF0000 30]红[0 20]黑"},
        {"<FONT COLOR='#c0ff'>x", "[C0FF 20]x"},
        {"<font color=#00ff00 size=12>x<b>y</font>z", "[FF00 12]x[FF00 12 b]y[0 20]z"},
        {"<a href='event:user|5'><u>甲</u></a>说", "[0 20 u ->user|5]甲[0 20]说"},
        {"一<br/>二<BR>三", "[0 20]一\n二\n三"},
        {"&lt;&#20013;&#x4e2d;&nbsp;&what;&", "[0 20]<中中\u00A0&what;&"},
        {"1 < 2 > 0 <3 <font color='", "[0 20]1 < 2 > 0 <3 <font color='"},
        {"<font color='#ff0000>x</font>y", "[FF0000 20]x[0 20]y"},
        {"</b></font>x<span>y</span>", "[0 20]x[0 20]y"},
        {"<font color='green' size='-3'>x", "[0 20]x"},
    };
    for (const Case& c : cases)
        EXPECT_EQ(piecesOf(c.markup), c.pieces) << c.markup;
}

TEST(Text, BreaksLinesWhereReadersExpectIt) {
    struct Case {
        const char* text;
        double wrap;
        const char* lines;
    } cases[] = {
        {"一二三四五", 45, "一二|三四|五"},
        {"一二三四五", 35, "一|二|三|四|五"},
        {"一二，三四", 45, "一|二，|三四"},
        {"一，", 25, "一|，"},
        {"hello big world", 75, "hello |big |world"},
        {"wwwww", 45, "ww|ww|w"},
        {"获得iron剑", 75, "获得|iron剑"},
        {"一\n\n二", 0, "一||二"},
        {"一\r二\r\n三", 0, "一|二\r|三"},
    };
    for (const Case& c : cases) {
        Text text(c.text);
        text.setWrapWidth(c.wrap);
        EXPECT_EQ(linesOf(text), c.lines);
        EXPECT_LE(text.width(), std::max(c.wrap, 20.0));
    }
}

TEST(Text, HasItsSizeBeforeItIsDrawn) {
    Text text("攻击力");
    EXPECT_EQ(text.width(), 60);
    EXPECT_EQ(text.height(), 24);
    const double widthWithOneBlank = Text("a b").width();
    EXPECT_GT(Text("a  b").width(), widthWithOneBlank);
    EXPECT_GT(Text("a b ").width(), widthWithOneBlank);

    text.setWrapWidth(text.width());
    EXPECT_EQ(text.height(), 24);
    text.setMarkup(true);
    text.setText("小<font size='40'>大</font>\n小");
    EXPECT_EQ(text.width(), 60);
    EXPECT_EQ(text.height(), 48 + 24);
    text.setFormat(format({.size = 30, .leading = 5}));
    EXPECT_EQ(text.height(), 36 + 5 + 48 + 5 + 36);
    text.setText("");
    EXPECT_EQ(text.height(), 0);
}

TEST(Text, FindsTheLinkAtAPoint) {
    Text text("<a href='event:甲'>甲</a>说");
    text.setMarkup(true);
    EXPECT_EQ(text.linkAt({10, 10}), "甲");
    EXPECT_EQ(text.linkAt({30, 10}), "");
    EXPECT_EQ(text.linkAt({10, 50}), "");
}

TEST(Text, IsDrawnWhereItWasMeasured) {
    Screen screen(200, 100);
    screen.stage().add(make<Text>("国国", format({.size = 40, .colour = 0xFF0000, .underline = true})), 20,
                       10);
    const Picture picture = screen.picture();
    Rect drawn;
    for (int y = 0; y < picture.height; ++y)
        for (int x = 0; x < picture.width; ++x)
            if (picture.pixel(x, y) >> 24 > 0x80)
                drawn = drawn.isEmpty() ? Rect{double(x), double(y), 1, 1}
                                        : drawn.united({double(x), double(y), 1, 1});
    EXPECT_NEAR(drawn.x, 20, 1);
    EXPECT_NEAR(drawn.right(), 100, 1);
    EXPECT_GT(drawn.y, 11);
    EXPECT_LT(drawn.bottom(), 58);
    EXPECT_EQ(picture.pixel(60, 53) >> 8, 0xFF0000u);
}

TEST(Text, IsDrawnCorrectlyWhenTheGlyphPageIsFull) {
    Screen screen(120, 60);
    const auto white = format({.size = 40, .colour = 0xFFFFFF});
    screen.stage().add(make<Text>("国", white), 5, 5);
    const Picture before = screen.picture();
    // About twenty of these characters fill the largest page for glyphs, in the same frame that shows the
    // first text.
    auto largeText = screen.stage().add(
        make<Text>("一二三四五六七八九十甲乙丙丁戊己庚辛壬癸子丑寅卯", format({.size = 400})), 0, 600);
    const unsigned edition = GlyphAtlas::shared().edition();
    EXPECT_LT(largestDifference(screen.picture(), before), 10);
    EXPECT_GT(GlyphAtlas::shared().edition(), edition);
    largeText->removeFromParent();
    EXPECT_LT(largestDifference(screen.picture(), before), 10);

    // Two large characters do not reach the right edge. The free space must be transparent, because a scaled
    // character also shows a little of what is beside it.
    const Picture& page = GlyphAtlas::shared().texture().page()->pixels();
    for (int y = 0; y < page.height; ++y)
        ASSERT_EQ(page.pixel(page.width - 1, y), 0u) << y;
}

TEST(Text, TakesCharactersFromABitmapFont) {
    const auto description = XmlDocument::parse(
        R"(<font><info size="10"/><common base="8"/><chars>
           <char id="49" x="0" y="0" width="4" height="8" xoffset="0" yoffset="0" xadvance="5"/>
           <char id="50" x="4" y="0" width="4" height="8" xoffset="1" yoffset="0" xadvance="7"/>
           </chars></font>)",
        "numbers.fnt");
    Picture white(8, 8);
    std::fill(white.pixels.begin(), white.pixels.end(), std::uint8_t(255));
    const auto picture = make<Texture>(make<TexturePage>(std::move(white)));
    BitmapFont::registerFont("numbers", make<BitmapFont>(description, picture));

    Screen screen(100, 50);
    auto text = screen.stage().add(
        make<Text>("12", format({.font = "numbers", .size = 20, .colour = 0xFF8000})), 10, 10);
    EXPECT_EQ(text->width(), 24);
    // The baseline is 20 pixels below the top of the text, and the digits are 16 pixels high.
    EXPECT_EQ(screen.colourAt(17, 15), 0xFF8000u);
    EXPECT_EQ(screen.colourAt(19, 20), 0u);
    EXPECT_EQ(screen.colourAt(23, 29), 0xFF8000u);
    EXPECT_EQ(screen.colourAt(23, 31), 0u);
    text->setText("1级");
    EXPECT_EQ(text->width(), 30);
}

TEST(Characters, PlainTextsContainOnlyVisibleCharacters) {
    for (const char* name : {"赵子龙", "a b", "e\u0301", "一二三四"})
        EXPECT_TRUE(isPlainText(name, 4)) << name;
    for (const char* name : {"", " a", "a ", "a  b", "a\n", "a\u200B", "\u3164", "\xFF", "\u0301",
                             "一二三四五", "e\u0301\u0301\u0301"})
        EXPECT_FALSE(isPlainText(name, 4)) << name;
    EXPECT_FALSE(isPlainText(std::string_view("a\0b", 3), 4));
}

TEST(Characters, ReadableTextsCanHaveAnyLanguageButNotTooManyAccents) {
    for (const char* text : {"", "你好！\n 再见", "Việt", "👩🏻‍❤️‍💋‍👨🏼",
                             "\U0001F3F4\U000E0067\U000E0062\U000E0073\U000E0063\U000E0074\U000E007F"})
        EXPECT_TRUE(isReadableText(text)) << text;
    std::string chain = "火";
    for (int i = 0; i < 20; ++i)
        chain += "\u200D火";
    for (const std::string& text : {std::string("e\u0301\u0301\u0301\u0301\u0301\u0301\u0301"), chain,
                                    std::string("a\0b", 3), std::string("\x1B[31m"), std::string("\xC3(")})
        EXPECT_FALSE(isReadableText(text)) << text;
}

TEST(Markup, AnInvalidSizeIsIgnored) {
    EXPECT_EQ(readMarkup("<font size='1e999'>甲</font>", *format({.size = 20})).at(0).size, 20);
}
