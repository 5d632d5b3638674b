/*
 * Checks how AddImageLabel turns a text with keys between "#!" and "#" into a row of text and
 * picture elements. The fixture swaps the shared key table for a small one and puts an empty label
 * on the scene. Each test then sets a text, validates the label so that its children are laid out,
 * and compares them through contentOf or by their sizes. The former table comes back when the
 * fixture ends.
 */
#include "game/controls/AddImageLabel.h"

#include "game/controls/Create.h"
#include "game/controls/IconText.h"
#include "game/manager/DataManager.h"
#include "game/manager/LayerManager.h"
#include "game/records/common/AddImageLabelData.h"
#include "game/support/GameScreen.h"
#include "support/LogCapture.h"

using namespace game;

namespace {

struct AddImageLabelTest : testing::Test {
    AddImageLabelTest() { setPictureKeys({{"g", "red-diamond"}, {"s", "silver-icon"}, {"x", "no-such"}}); }
    ~AddImageLabelTest() override {
        DataManager::addImageLabelMap = formerPictureKeys;
        LayerManager::scene()->disposeChildren();
    }

    /// Replaces the table that says which picture belongs to a key such as "g". Only these keys then exist.
    static void setPictureKeys(std::initializer_list<std::pair<const char*, const char*>> marks) {
        DataManager::addImageLabelMap.clear();
        for (const auto& [type, res] : marks) {
            auto row = make<AddImageLabelData>();
            row->type = type;
            row->res = res;
            DataManager::addImageLabelMap[type] = row;
        }
    }

    // Returns the content of the label from left to right: its texts, "*" for a picture, and "|" where a new
    // row begins.
    static std::string contentOf(const AddImageLabel& label) {
        // Rows are found by position alone: an element that starts left of the previous element's
        // right edge must belong to a new row. Elements that overlap within a row would therefore
        // be counted as a new row too.
        std::string content;
        double right = 0;
        for (const auto& element : label.children()) {
            if (element->x() < right)
                content += '|';
            right = element->x() + element->width();
            const auto* text = dynamic_cast<const CustomLabel*>(element.get());
            content += text ? text->text() : "*";
        }
        return content;
    }

    // The order of these members matters. The copy is made before the constructor body replaces
    // the table, and the label comes last because it needs the scene after the screen has been set
    // up.
    const decltype(DataManager::addImageLabelMap) formerPictureKeys = DataManager::addImageLabelMap;
    GameScreen screen;
    Ref<AddImageLabel> label = LayerManager::scene()->add(make<AddImageLabel>(), 20, 20);
};

}  // namespace

TEST_F(AddImageLabelTest, KeysBecomePicturesAndLineBreaks) {
    const LogCapture expectedMistakes;
    struct Case {
        // Width 0 means that rows end only at explicit breaks. At 100 and size 20, a row beside
        // pictures takes four characters; at 30 it takes one, so even the picture gets its own
        // row.
        double width;
        // An unknown key such as 25 stays as plain text, and so does "#!" without a closing "#".
        // Breaks may be written as the key br, as a backslash with n, or as a real line break;
        // several in a row still show as one "|". A colour that runs over a row end is opened
        // again in the next row.
        const char* text;
        const char* expected;
    } cases[] = {
        {0, "花费：500#!g#", "花费：500*"},
        {0, "#!25##!s#", "25*"},
        {0, "一#!br#二\\n\n三#!br#", "一|二|三"},
        {0, "#!br#一#!##!x#", "一*"},
        {0, "1 < 2 #! 3", "1 < 2 #! 3"},
        {100, "一二三四五六七八九十", "一二三四五六七八九十"},
        {100, "一二三四五六#!g#七", "一二三四|五六*七"},
        {100, "<font color='#ff0000'>一二三四五六</font>七#!g#",
         "<font color='#ff0000'>一二三四|<font color='#ff0000'>五六</font>七*"},
        {30, "一二三四#!g#", "一|二|三|四|*"},
    };
    label->setTextFormat(textFormat(20, 0xFFFFFF));
    for (const Case& c : cases) {
        label->setWidth(c.width);
        label->setText(c.text);
        label->validate();
        EXPECT_EQ(contentOf(*label), c.expected);
    }
}

TEST_F(AddImageLabelTest, APriceShowsItsCurrencyEvenIfTheTableHasNoKeyForIt) {
    // The table has a key "5" but none for the four currencies, so the amount must stay text while
    // the currency still gets a picture.
    setPictureKeys({{"g", "red-diamond"}, {"5", "smithy/5"}});
    label->setTextFormat(textFormat(20, 0xFFFFFF));
    for (const char* currency : {"gold", "medal", "sum_score", "order"}) {
        label->setText(priceText(5, currency));
        label->validate();
        EXPECT_EQ(contentOf(*label), "5*") << currency;
    }
    // "5" is also a key, but here it is normal text, because it does not stand between "#!" and "#".
    label->setText("#!g#5");
    label->validate();
    EXPECT_EQ(contentOf(*label), "*5");
}

TEST_F(AddImageLabelTest, TheLabelIsAsLargeAsItsContent) {
    label->setText("#!g#");
    label->validate();
    const auto diamond = texture("red-diamond");
    ASSERT_TRUE(diamond);
    EXPECT_EQ(label->width(), diamond->width());
    EXPECT_EQ(label->height(), diamond->height());

    label->setTextFormat(textFormat(20, 0xFFFFFF, false, Align::Centre));
    label->setText("一二#!br#三");
    label->validate();
    // Two rows of 24 each.
    EXPECT_EQ(label->height(), 48);
    label->setWidth(100);
    label->setText("一二#!br#三 ");
    label->validate();
    // The first row is two characters of 20 wide, so centring it in 100 leaves (100 - 40) / 2 = 30
    // on its left.
    EXPECT_EQ(label->childAt(0)->x(), 30);
    EXPECT_EQ(label->width(), 100);

    label->setText("");
    label->validate();
    // An empty text must remove the children of the previous one.
    EXPECT_EQ(label->count(), 0);
    EXPECT_EQ(label->height(), 0);
}

// Saves a picture of texts with pictures between their words.
TEST_F(AddImageLabelTest, Gallery) {
    setPictureKeys({{"g", "red-diamond"},
                    {"s", "silver-icon"},
                    {"gongji", "smithy/gongji"},
                    {"plus", "smithy/plus"},
                    {"up", "smithy/up"},
                    {"2", "smithy/2"},
                    {"5", "smithy/5"},
                    {"shop_1", "shop/shop_1"},
                    {"shop_8", "shop/shop_8"},
                    {"shop_0", "shop/shop_0"}});
    for (const auto& [type, row] : DataManager::addImageLabelMap)
        EXPECT_TRUE(texture(row->res)) << type << " has no picture";
    Container& page = *LayerManager::scene();
    // Index 0 puts the panel behind the label that the fixture has already added.
    page.addAt(panel(Panel::PANEL_FIVE), 0)->place(0, 0, 960, 640);
    const auto line = [&](double y, const char* text, double width = 0, Align align = Align::Left) {
        auto line = page.add(make<AddImageLabel>(), 50, y);
        line->setTextFormat(textFormat(24, 0xFFF1D0, false, align));
        line->setWidth(width);
        line->setText(text);
        return line;
    };
    line(50, "花费：<font color='#ff8040'>500</font>#!g#  或  12000#!s#");
    const auto strength = line(110, "#!gongji##!plus##!2##!5##!up#");
    line(180, "#!shop_1##!shop_8##!shop_0#")->setImageLetterSpacing(-15);
    line(260,
         "购买宝箱需要花费<font color='#fff000'>VIP5</font>玩家20#!g#，每天可以购买三次，打开后随机获得<font "
         "color='#40c0ff'>稀有卡牌</font>、10000#!s#或者其他奖励。\\n祝您好运！",
         400);
    line(260, "恭喜你获得了100#!g#\\n和<font color='#40ff60'>神秘的礼物</font>，快去看看吧！", 400,
         Align::Centre)
        ->setX(500);
    screen.step();
    // The elements have their positions only after the step, and contentOf depends on them.
    EXPECT_EQ(contentOf(*strength), "*****");
    screen.save("gallery-texts-with-pictures");
}
