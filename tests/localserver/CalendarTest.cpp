// The server's clock and calendar: on days on which summer time begins or ends, and after the computer's clock
// was set back.
#include "localserver/Calendar.h"

#include "game/ConnectedTest.h"
#include "game/net/cmd/AdventureCmd.h"
#include "game/net/cmd/BossBattleCmd.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/net/cmd/FishCmd.h"
#include "game/net/cmd/MotorcadeCmd.h"
#include "game/net/cmd/SmeltingCmd.h"
#include "localserver/arena/Periods.h"

using namespace localserver;

namespace {

// The rules of time zones as the variable TZ contains them, so that the tests need no database of time zones.
// The clocks change at two or three in the morning, at three or four, or at midnight.
constexpr const char *GERMANY = "CET-1CEST,M3.5.0,M10.5.0/3", *FINLAND = "EET-2EEST,M3.5.0/3,M10.5.0/4",
                     *SYDNEY = "AEST-10AEDT,M10.1.0,M4.1.0/3", *CUBA = "CST5CDT,M3.2.0/0,M11.1.0/1",
                     *LEBANON = "EET-2EEST,M3.5.0/0,M10.5.0/0", *CHINA = "CST-8";

// The time zone belongs to the whole process, so the destructor sets it back. Otherwise later
// tests would run with the rules of the last zone.
struct SummerTime : game::ConnectedTest {
    ~SummerTime() override { setTimeZone("UTC"); }

    // Changing the variable is not enough: tzset() makes the C library read the new rules.
    static void setTimeZone(const char* rules) {
        setenv("TZ", rules, 1);
        tzset();
    }
    /// Sets the real time to a local time.
    static void setTime(int year, int month, int day, int hour, int minute = 0) {
        // The structure counts years from 1900 and months from 0, so March 2026 becomes 126 and 2.
        // The value -1 for tm_isdst lets mktime() find out whether summer time applies. With 0, a
        // time in summer would come out an hour wrong.
        std::tm time{};
        time.tm_year = year - 1900;
        time.tm_mon = month - 1;
        time.tm_mday = day;
        time.tm_hour = hour;
        time.tm_min = minute;
        time.tm_isdst = -1;
        RealTime::stopAt(static_cast<double>(std::mktime(&time)));
    }
};

using ClockSetBack = game::ConnectedTest;

}  // namespace

TEST_F(ClockSetBack, NobodyWaitsForADateThatWasNeverRight) {
    enter();
    player().set("level", 60);
    // The server starts 30 days ahead, so each date that it stores now lies far in the future once
    // the clock is right again.
    server->switches.clockShiftSeconds = 30 * 24 * 60 * 60;
    const Value silverPack = {{"p_type", 1100}, {"p_id", 1}, {"b_type", 1}};
    // Each case sends a request that starts a waiting time and then reads a number that depends on
    // that time from the reply to a second request.
    const struct {
        const char* name;
        game::Command changeCommand;
        Value change;
        game::Command openCommand;
        std::function<int(const Value&)> numberIn;
        // The number that the reply must contain after the clock was set back.
        int expected;
    } CASES[] = {
        {"a fish grows",
         game::FishCmd::BUY_FISH,
         {{"fid", 3001}},
         game::FishCmd::FISH_BOX_LIST,
         [](const Value& reply) { return reply["fishInfoVO"][0]["ctime"].toInt(); },
         0},
        {"a caravan travels",
         game::MotorcadeCmd::BEGIN_TRADE,
         {},
         game::MotorcadeCmd::OPEN_TRADE,
         [](const Value& reply) { return reply["left_time"].toInt(); },
         0},
        {"the next free pack", game::CardSetCmd::TEAR_PACKAGE, silverPack,
         game::CardSetCmd::OPEN_TEAR_PACKAGE,
         [](const Value& reply) { return reply["shopPackageListVO"][0]["downtime"].toInt(); }, 0},
        {"new cards in the smelting shop",
         game::SmeltingCmd::MELTING_FLASH,
         {},
         game::SmeltingCmd::OPEN_MELTING_LIST,
         [](const Value& reply) { return reply["meltingCardInfo"]["count_time"].toInt(); },
         12},
    };
    // While the clock is still ahead, the numbers must differ from the expected ones. This proves
    // that the first request had an effect, without which the second loop would prove nothing.
    for (const auto& one : CASES) {
        sendRequest(one.changeCommand, one.change);
        EXPECT_NE(one.numberIn(sendRequest(one.openCommand)), one.expected) << one.name;
    }
    // This request is made once before and once after the change of the clock. The start that was
    // noted 30 days ahead must give way to the real day.
    sendRequest(game::AdventureCmd::OPEN_CONTINUOUS_PAY);
    server->switches.clockShiftSeconds = 0;
    for (const auto& one : CASES)
        EXPECT_EQ(one.numberIn(sendRequest(one.openCommand)), one.expected) << one.name;
    sendRequest(game::AdventureCmd::OPEN_CONTINUOUS_PAY);
    EXPECT_EQ(player().own("continuous")["start"].toInt(), today(*server))
        << "the top-ups of today must count";
}

TEST_F(SummerTime, EachDayEndsAtMidnightAndAtFourOnTheClock) {
    // A whole year in each zone contains both changes of the clock, on days of 23 and 25 hours.
    // The last zone has no summer time and serves as a comparison.
    for (const char* timeZone : {GERMANY, FINLAND, SYDNEY, CUBA, LEBANON, CHINA}) {
        setTimeZone(timeZone);
        setTime(2026, 1, 1, 12);
        const int firstDay = today(*server);
        for (int day = firstDay; day < firstDay + 365; ++day) {
            SCOPED_TRACE(timeZone + (" " + std::to_string(day - firstDay)));
            // Stops the real time at the given second and leaves it there, so each check below
            // sets the time that it needs.
            const auto dayAt = [&](int moment) {
                RealTime::stopAt(moment);
                return today(*server);
            };
            // The end of a day is its last second: one second later, the next day has begun.
            ASSERT_EQ(dayAt(endOfDay(day)), day);
            ASSERT_EQ(dayAt(endOfDay(day) + 1), day + 1);

            // The moment is found by the clock and not by adding four hours to midnight. In
            // Germany the clock jumps from 2:00 to 3:00 in March, so four hours after midnight it
            // is already 5:00.
            const int four = momentAt(day, 4 * 60);
            RealTime::stopAt(four);
            ASSERT_EQ(server->timeOfDay(), "04:00");
            ASSERT_EQ(dayStartingAtFour(*server), day);
            // Both values are read while the time stands at four. Unlike endOfDay(), periodEnd()
            // is not the last second of its day but four o'clock on the next one, so the second
            // before it still belongs to the period.
            const int arenaDay = periodNumber(*server, DAY), arenaDayEnd = periodEnd(*server, DAY);
            ASSERT_EQ(arenaDayEnd, momentAt(day + 1, 4 * 60));
            RealTime::stopAt(arenaDayEnd - 1);
            ASSERT_EQ(periodNumber(*server, DAY), arenaDay);
            // One second before four still belongs to the day before. In Finland this second is
            // 2:59:59 on the day in March on which the clock jumps from 3:00 to 4:00.
            RealTime::stopAt(four - 1);
            ASSERT_EQ(dayStartingAtFour(*server), day - 1);
        }
    }
}

TEST_F(SummerTime, TheClockCanBeSetToAnyTimeOfTheDay) {
    setTimeZone(GERMANY);
    // On these two dates the clocks change in Germany in 2026.
    for (const auto& [month, day] : {std::pair(3, 29), std::pair(10, 25)}) {
        // One o'clock is before the change and 20:35 is after it. In March only 18 hours and 35
        // minutes lie between them, so a shift by the plain difference of 19:35 would show 21:35.
        setTime(2026, month, day, 1);
        const int date = today(*server);
        server->switches.setTimeOfDay(20 * 60 + 35);
        EXPECT_EQ(server->timeOfDay(), "20:35");
        EXPECT_EQ(today(*server), date);
        // Two days later, it is the same time of day.
        server->switches.clockShiftSeconds += 2 * 24 * 60 * 60;
        EXPECT_EQ(server->timeOfDay(), "20:35");
        // Without this, the shift from March would also apply to the date in October.
        server->switches.clockShiftSeconds = 0;
    }
}

TEST_F(SummerTime, TheWorldBossIsAliveWhenHisBattleBegins) {
    setTimeZone(GERMANY);
    // The player signs in on the day before the change in October, while summer time still
    // applies.
    setTime(2026, 10, 24, 12);
    enter();
    const auto bossInfo = [&](int month, int day) {
        setTime(2026, month, day, 20, 31);
        return sendRequest(game::BossBattleCmd::GET_BOSS_INFO);
    };
    // The day before the change gives the usual values, with which the two special days are
    // compared.
    const Value usualInfo = bossInfo(10, 24);
    // At 20:31 there are 29 minutes left, so the battle ends at 21:00.
    EXPECT_EQ(usualInfo["lift_time"].toInt(), 29 * 60);
    // The date in March comes after the one in October, so the server's date also goes back by
    // seven months here.
    for (const auto& [month, day] : {std::pair(10, 25), std::pair(3, 29)}) {
        const Value info = bossInfo(month, day);
        EXPECT_EQ(info["open_flag"].toInt(), 1);
        EXPECT_EQ(info["boss_hp"].toInt(), usualInfo["boss_hp"].toInt());
        EXPECT_EQ(info["lift_time"].toInt(), usualInfo["lift_time"].toInt());
    }
}
