/*
 * Checks how values, durations and tags become text. The Tracer tests compare what dumpOf leaves
 * after it has cut the frame off a trace. Hooks are shared, so the test that replaces one puts the
 * former hooks back.
 */
#include <gtest/gtest.h>

#include "game/manager/GameConfig.h"
#include "game/records/common/ActionResult.h"
#include "game/utils/Hooks.h"
#include "game/utils/HtmlTranslator.h"
#include "game/utils/ObjectTranslator.h"
#include "game/utils/StringTranslator.h"
#include "game/utils/Tracer.h"

using namespace game;

namespace {

// The marker is 19 characters long, so 20 also skips the character behind it. The last 27
// characters close the trace. If the frame of a trace changes, both numbers must change too.
std::string dumpOf(const Value& value, int depth = Tracer::MAX_NUMBER_LEVELS) {
    const std::string info = Tracer(value, "", depth).getInfo();
    const std::size_t start = info.find("Object content is: ") + 20;
    return info.substr(start, info.size() - start - 27);
}

}  // namespace

TEST(Tracer, WritesEverythingOnce) {
    EXPECT_EQ(dumpOf(Value::object({{"a", 1}, {"b", Value::array({"x"})}})),
              "{\n\ta: 1,\n\tb: [\n\t\t/*0*/\"x\"\n\t]\n}");
    EXPECT_EQ(dumpOf(Value::array({Value(), "say \"hi\""})), "[\n\t/*0*/null,\n\t/*1*/\"say \\\"hi\\\"\"\n]");
    EXPECT_EQ(dumpOf(Value::array()), "[\n]");

    Value circle = Value::object();
    circle.set("self", circle);
    EXPECT_NE(dumpOf(circle).find("Recursion - call to already traced object"), std::string::npos);
    circle.remove("self");
    EXPECT_NE(dumpOf(Value::array({Value::array({1})}), 2).find("limit of 2 levels"), std::string::npos);
    auto result = make<ActionResult>();
    EXPECT_NE(dumpOf(result).find("\tmsg: \"\",\n"), std::string::npos);
}

// The secret values all begin with "abc", so one search covers them, even the nested one. "signIn"
// must stay readable although it begins with the hidden key "sign".
TEST(Tracer, HidesPasswordsAndTokens) {
    const Value login = {{"token", "abc1"},     {"passWord", "abc2"},
                         {"room_pass", "abc3"}, {"sign", "abc4"},
                         {"sessionId", "abc5"}, {"deep", {{"roomPass", Value::array({"abc6"})}}},
                         {"signIn", "open"}};
    EXPECT_EQ(dumpOf(login).find("abc"), std::string::npos);
    EXPECT_NE(dumpOf(login).find("signIn: \"open\""), std::string::npos);
    GameConfig::isOpenLogger = false;
    EXPECT_EQ(ObjectTranslator::toString(login), "");
}

TEST(StringTranslator, WritesDurations) {
    EXPECT_EQ(StringTranslator::formatTime(59), "00:00:59");
    // 25 * 3600 + 61 seconds: the hours go on past 24 instead of turning into days.
    EXPECT_EQ(StringTranslator::formatTime(90061), "25:01:01");
    const Hooks former = hooks();
    hooks().textFor = [](const std::string& key) { return key.substr(12); };
    EXPECT_EQ(StringTranslator::formatChinaTime(3725), "01shi02fen05miao");
    hooks() = former;
}

TEST(HtmlTranslator, AddsAndRemovesTags) {
    EXPECT_EQ(HtmlTranslator::toFormat("a", 0x00C0FF), "<font color='#c0ff'>a</font>");
    EXPECT_EQ(HtmlTranslator::toFormat("a", 0, 20), "<font color='#0' size='20'>a</font>");
    EXPECT_EQ(HtmlTranslator::toLink("go", "map|1"), "<u><a href='event:map|1'>go</a></u>");
    // A bracket without a partner is dropped but the text beside it stays, so "1>0" becomes "10"
    // and "<font" becomes "font".
    EXPECT_EQ(HtmlTranslator::deleteHtmlCode("<b>卡<i<i>>牌</b> 1>0 <font"), "卡牌 10 font");
}
