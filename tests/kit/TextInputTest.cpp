/*
 * Checks a text field through simulated taps, typed text and key events that go straight to the
 * current keyboard receiver. The fixture records the type of each event in `events`, so the tests
 * can compare the order of events as well as the text. The tests cover focus, words that an input
 * method is still composing, limits on typed text, changes made by listeners, the prompt, and the
 * movement of the caret.
 */
#include "kit/TextInput.h"

#include <gtest/gtest.h>

#include "engine/Keyboard.h"
#include "engine/core/Event.h"
#include "support/Screen.h"

using namespace kit;

namespace {

struct TextInputTest : testing::Test {
    TextInputTest() {
        for (const char* type : {"change", "enter", "focusIn", "focusOut"})
            input->on(type, input.get(), [this](engine::Event& event) { events += event.type + " "; });
        input->setMargins({8, 14, 8, 14});
    }

    // A field must have the focus, because without one the receiver can be null.
    void press(const char* key) { engine::Keyboard::receiver()->dispatch("key", key); }

    Screen screen;
    Ref<TextInput> input = screen.stage().add(make<TextInput>(), 100, 100, 200, 50);
    std::string events;
};

}  // namespace

TEST_F(TextInputTest, AcceptsTextUntilThePlayerTapsElsewhere) {
    screen.tap({105, 105});
    EXPECT_TRUE(input->hasFocus());
    // The caret goes back between the two characters, so the text becomes "龙小女", and backspace at
    // the end removes "女". That makes three changes, as moving the caret is none.
    screen.type("龙女");
    press("left");
    screen.type("小");
    press("end");
    press("backspace");
    EXPECT_EQ(input->text(), "龙小");
    press("enter");
    screen.tap({500, 500});
    EXPECT_FALSE(input->hasFocus());
    EXPECT_EQ(events, "focusIn change change change enter focusOut ");

    // The tap lands near the left edge, so the caret goes before the first character.
    screen.tap({110, 125});
    screen.type("x");
    EXPECT_EQ(input->text(), "x龙小");
    input->setEnabled(false);
    EXPECT_EQ(engine::Keyboard::receiver(), nullptr);
}

TEST_F(TextInputTest, AWordThatIsStillBeingComposedIsKept) {
    const auto compose = [](const char* text) { engine::Keyboard::receiver()->dispatch("composing", text); };
    const auto secondInput = screen.stage().add(make<TextInput>(), 100, 300, 200, 50);
    std::string textAtEnter;
    input->on("enter", input.get(), [&] { textAtEnter = input->text(); });
    const struct {
        const char* cause;
        std::function<void()> act;
        bool isMultiline = false;
        const char* expectedText = "大海老虎";
    } CASES[] = {
        {"a tap elsewhere",
         [&] {
             screen.tap({500, 500});
         }},
        {"a tap on another field",
         [&] {
             screen.tap({110, 325});
         }},
        {"the focus goes to another field", [&] { secondInput->focus(); }},
        {"the escape key", [&] { press("escape"); }},
        {"the enter key", [&] { press("enter"); }},
        {"the enter key in a field with several lines", [&] { press("enter"); }, true, "大海老虎\n"},
        {"the field is disabled", [&] { input->setEnabled(false); }},
        {"the window is closed", [&] { input->removeFromParent(); }},
    };
    for (const bool isMasked : {false, true})
        for (const auto& testCase : CASES) {
            SCOPED_TRACE(testCase.cause);
            // Earlier cases may have removed or disabled the field, so each one restores it first.
            screen.stage().add(input);
            input->setEnabled(true);
            input->setMasked(isMasked);
            input->setMultiline(testCase.isMultiline);
            input->setText("大海");
            input->focus();
            // Drops the events of the set-up, so that the first one recorded must be the change
            // that adds the composed word.
            events.clear();
            compose("老虎");
            testCase.act();
            EXPECT_EQ(input->text(), testCase.expectedText);
            EXPECT_TRUE(events.starts_with("change ")) << events;
            // The input method has finished, so the word must not be added again.
            input->unfocus();
            EXPECT_EQ(input->text(), testCase.expectedText);
        }
    // The listener must already see the composed word when "enter" arrives.
    EXPECT_EQ(textAtEnter, "大海老虎");

    screen.stage().add(input);
    input->setMaxLength(3);
    input->setText("大海");
    input->focus();
    // Two characters are there and two are composed, so the limit of 3 cuts off the last one.
    compose("老虎");
    screen.tap({500, 500});
    EXPECT_EQ(input->text(), "大海老");
}

TEST_F(TextInputTest, OnlyTheBlanksOfTheInputMethodAreLeftOut) {
    const auto leaveWhileComposing = [this](const char* composition) {
        input->setText("");
        input->focus();
        engine::Keyboard::receiver()->dispatch("composing", composition);
        input->unfocus();
        return input->text();
    };
    // Blanks between Latin letters only separate syllables and are dropped. They stay if the
    // composition already contains Chinese characters, or if the player typed them.
    EXPECT_EQ(leaveWhileComposing("Ca r l"), "Carl");
    EXPECT_EQ(leaveWhileComposing("大海 lao"), "大海 lao");
    input->setText("");
    input->focus();
    screen.type("ca r l");
    input->unfocus();
    EXPECT_EQ(input->text(), "ca r l");
}

TEST_F(TextInputTest, LimitsApplyToPlayersButNotToCode) {
    struct Case {
        const char* allowed;
        int maxLength;
        const char* typedText;
        const char* expectedText;
    } cases[] = {
        {"0-9", 4, "1a2b3c4d5", "1234"},
        {"A-Za-z0-9_", 0, "小a_Z-9\n", "a_Z9"},
        {"", 2, "👍🏽好x", "👍🏽好"},
        {"", 0, "a\nb\x07", "ab"},
    };
    input->focus();
    for (const Case& c : cases) {
        input->setText("");
        input->setAllowed(c.allowed);
        input->setMaxLength(c.maxLength);
        screen.type(c.typedText);
        EXPECT_EQ(input->text(), c.expectedText);
    }
    // Code may exceed the limit with five characters. The player can then add nothing, but can
    // still delete.
    input->setMaxLength(2);
    input->setText("请输入名字");
    screen.type("x");
    EXPECT_EQ(input->text(), "请输入名字");
    press("backspace");
    EXPECT_EQ(input->text(), "请输入名");

    input->setMaxLength(0);
    input->setMultiline(true);
    press("enter");
    screen.type("一\n二");
    EXPECT_EQ(input->text(), "请输入名\n一\n二");
}

TEST_F(TextInputTest, ListenersMayChangeTheTextWithoutAnEndlessLoop) {
    // "123" arrives as one change. The listener sets "99", which causes a second change, and that
    // one ends the chain because the size is only 2.
    input->on("change", input.get(), [this] {
        if (input->text().size() > 2)
            input->setText("99");
    });
    input->focus();
    screen.type("123");
    EXPECT_EQ(input->text(), "99");
    EXPECT_EQ(events, "focusIn change change ");

    // This listener changes the text on every call, so the field itself has to end the chain for
    // `type` to return.
    input->on("change", input.get(), [this] { input->setText(input->text() + "1"); });
    screen.type("0");
    EXPECT_TRUE(input->hasFocus());
}

TEST_F(TextInputTest, ThePromptIsNotPartOfTheText) {
    const auto countLitPixels = [&] {
        const engine::Picture picture = screen.picture();
        int lit = 0;
        for (int x = 100; x < 300; ++x)
            for (int y = 100; y < 150; ++y)
                lit += picture.pixel(x, y) >> 8 != 0;
        return lit;
    };
    input->setFormat(engine::format({.size = 24, .colour = 0xFFFFFF}));
    input->setPrompt("请输入名字", 0x808080);
    screen.step();
    EXPECT_EQ(input->text(), "");
    EXPECT_GT(countLitPixels(), 200);
    input->focus();
    screen.step();
    // The prompt disappears with the focus, and the bound leaves room for a caret.
    EXPECT_LT(countLitPixels(), 100);
    engine::Keyboard::receiver()->dispatch("composing", "ni hao");
    EXPECT_EQ(input->text(), "");
    EXPECT_GT(countLitPixels(), 200);
    input->removeFromParent();
    EXPECT_FALSE(input->hasFocus());
}

TEST_F(TextInputTest, TheCaretMovesUpAndDownBetweenLines) {
    input->setHeight(66);
    input->setMultiline(true);
    input->setFormat(engine::format({.size = 20}));
    screen.step();
    input->focus();
    // From the end of the second line, up leads behind "二", where the x goes. The second down
    // finds no further line, so "六" is added at the end. Home and up then lead to the very start,
    // where delete removes "一".
    screen.type("一二三\n四五");
    press("up");
    screen.type("x");
    press("down");
    press("down");
    screen.type("六");
    press("home");
    press("up");
    press("delete");
    EXPECT_EQ(input->text(), "二x三\n四五六");
    // The up and down keys also work between the parts of a wrapped line. The field is eight characters wide.
    input->setText("一二三四五六七八九十");
    // The width of 200 less two margins of 14 leaves 172, which holds eight characters of 20. The
    // caret stands behind "十", the second character of the lower part, so up leads behind "二",
    // which backspace removes.
    press("end");
    press("up");
    press("backspace");
    EXPECT_EQ(input->text(), "一三四五六七八九十");
}
