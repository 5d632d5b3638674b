/*
 * These tests check how controls get their styles, how lists explain that they are empty, how
 * amounts and changing numbers are written, and that tolerated mistakes still fail a test. A
 * control is first added to the stage, then the screen is stepped where needed, and only then is
 * the result read. Code that provokes complaints runs under a log capture or inside an expected
 * failure, so that the complaint itself can be checked.
 */
#include <gtest/gtest-spi.h>

#include "engine/core/Guard.h"
#include "game/controls/Create.h"
#include "game/controls/DropTargets.h"
#include "game/controls/Ranking.h"
#include "game/controls/StyleLabel.h"
#include "game/support/GameScreen.h"
#include "kit/CheckBox.h"
#include "support/LogCapture.h"

using namespace game;

namespace {

struct ThemeTest : testing::Test {
    GameScreen screen;
};

// It adds nothing but a type of its own. Its height stays 0 although "blue48" gives a CustomButton
// 64, because styles do not pass to derived classes.
struct DerivedButton : CustomButton {
    using CustomButton::CustomButton;
};

}  // namespace

TEST_F(ThemeTest, AStyleAppliesOnlyToItsClassAndOnlyOnce) {
    // The capture must begin before the first control is added, since the names of missing styles
    // are looked up in it at the end.
    const LogCapture capturedLog;
    auto blue = screen.stage().add(make<CustomButton>("blue48"));
    auto derived = screen.stage().add(make<DerivedButton>("blue48"));
    auto unstyled = screen.stage().add(make<CustomButton>("red214"));
    screen.step();
    EXPECT_EQ(blue->height(), 64);
    EXPECT_EQ(derived->height(), 0);
    EXPECT_EQ(unstyled->height(), 0);

    auto label = make<CustomLabel>("no such font");
    // The first adding applies the style, and the unknown font leaves the label without a format
    // despite the 30 set before. The second adding applies no style any more, so the 30 set in
    // between stays.
    label->setTextFormat(30);
    screen.stage().add(label);
    EXPECT_FALSE(label->format());
    label->setTextFormat(30);
    screen.stage().add(label);
    EXPECT_EQ(label->format()->size, 30);

    EXPECT_TRUE(screen.stage().add(make<Panel>("panel_EIGHTTEEN"))->background());
    EXPECT_FALSE(screen.stage().add(make<Panel>("panel_unknown"))->background());
    EXPECT_FALSE(screen.stage().add(make<Canvas>())->background());
    for (const char* unknown : {"'blue48'", "'no such font'", "'panel_unknown'"})
        EXPECT_NE(capturedLog.lines.find(unknown), std::string::npos) << unknown;
}

TEST_F(ThemeTest, AnEmptyListSaysWhy) {
    constexpr const char* REASON = "还没有花灯";
    for (const Point size : {Point{400, 300}, {200, 60}})
        for (const Ref<List>& list :
             {make<List>(cells<ListCell>()), Ref<List>(make<Ranking>(cells<ListCell>())),
              Ref<List>(make<DropList>(cells<ListCell>()))}) {
            // Without a data provider the list does not know yet whether it is empty and says
            // nothing. The reason appears with an empty collection and goes away with the first
            // entry.
            const auto entries = make<ListCollection>();
            screen.stage().add(list, 20, 20, size.x, size.y);
            list->setEmptyText(REASON);
            screen.step(1);
            EXPECT_FALSE(screen.isReadable(REASON)) << "the entries may still be on their way";
            list->setDataProvider(entries);
            screen.step();
            EXPECT_TRUE(screen.isReadable(REASON));
            entries->append(1);
            screen.step();
            EXPECT_FALSE(screen.isReadable(REASON));
            list->dispose();
        }
}

TEST_F(ThemeTest, MistakesThatTheGameToleratesMakeATestFail) {
    // The macro passes only if the statement raises exactly one non-fatal failure that contains
    // the given text.
    EXPECT_NONFATAL_FAILURE(text("no_such_key"), "no text no_such_key");
    EXPECT_NONFATAL_FAILURE(picture("no-such-picture"), "no texture no-such-picture");
    EXPECT_NONFATAL_FAILURE(button("green48")->validate(), "no style 'green48'");
    EXPECT_NONFATAL_FAILURE(make<Model>()->request("noSuchService"), "noSuchService");
    // Using an empty reference throws. The guard must turn that into a failure instead of letting
    // the error leave the call.
    EXPECT_NONFATAL_FAILURE(runGuarded([] { Ref<Panel>()->setX(1); }), "uncaught error");
    EXPECT_NONFATAL_FAILURE(runGuarded([] { Weak<Panel>()->setX(1); }), "uncaught error");
}

TEST_F(ThemeTest, LargeAmountsAreWrittenInTenThousands) {
    // Below 10000 the number stays as it is. Above, 123456 becomes 12 ten thousands and the rest
    // 3456, and a rest of 0 is left out. From ten million on the rest is dropped, so 12345678
    // gives 1234. Fractions and numbers out of range give 0.
    const std::pair<Value, const char*> amounts[] = {
        {9999, "9999"},         {10000, "1万"},       {10001, "1万1"}, {120000, "12万"}, {123456, "12万3456"},
        {9999999, "999万9999"}, {12345678, "1234万"}, {12.5, "0"},     {-50, "-50"},     {1e300, "0"}};
    for (const auto& [amount, written] : amounts)
        EXPECT_EQ(StyleLabel::getSilver(amount, "万"), written);
}

TEST_F(ThemeTest, AChangedNumberBlinksAndEndsWithTheNewestValue) {
    auto label = screen.stage().add(make<StyleLabel>("normal"));
    const auto shows = [&](const char* colour, const char* number) {
        return label->text() == std::string("<font color='") + colour + "'>" + number + "</font>";
    };
    label->fadeLabel(5);
    EXPECT_TRUE(shows("#ffffff", "5"));
    // The old number 5 blinks first, green or red depending on the second argument. The 9 arrives
    // before the 7 was ever shown, so the 7 is skipped.
    label->fadeLabel(7, 1);
    screen.step(0.21);
    EXPECT_TRUE(shows("#00FF00", "5"));
    label->fadeLabel(9, 0, "#ffe000");
    screen.step(0.21);
    EXPECT_TRUE(shows("#FF0000", "5"));
    screen.step(0.31);
    EXPECT_TRUE(shows("#ffe000", "9"));
    EXPECT_EQ(label->oldData().toInt(), 9);
    // After another second the text is unchanged, so nothing left over from the first blink
    // overwrites the newest value.
    screen.step(1);
    EXPECT_TRUE(shows("#ffe000", "9"));
}
