// Visits to the pages of activities, to the card lottery and to the blue-diamond race.
#include "game/manager/ModuleManager.h"
#include "localserver/Calendar.h"
#include "localserver/player/Payments.h"
#include "visits/Visit.h"

namespace {

using game::Card;

void topUpToday(localserver::Player& player) {
    // The division turns seconds into whole days since 1970: 1798416000 / 86400 = 20815. The clock
    // is already fixed when `prepare` runs, so the payment falls on the day of the visit.
    localserver::recordPayment(player, {13200, static_cast<int>(engine::RealTime::unixSeconds() / 86400)});
}

const RegisteredVisit letters({.feature = "loveLetter",
                               .prepare = topUpToday,
                               .tapSequences = {{"展开1封"}, {"展开5封", "展开1封"}}});

const RegisteredVisit wine({.feature = "midasTouch",
                            .tour =
                                [](Visitor& visitor) {
                                    visitor.tap("gift1");
                                    // Without a number of seconds, savePicture() waits one second
                                    // after the tap.
                                    visitor.savePicture("gift");
                                },
                            .tapSequences = {{"gift0", "claimGift"}, {"gift1", "claimGift"}}});

const RegisteredVisit groups(
    {.feature = "Assemble", .prepare = [](localserver::Player& player) {
         for (const int card : {Card::XIAO_QIAO, Card::DA_QIAO, Card::GUAN_YU, Card::MA_CHAO})
             player.addCard(card, 1);
     }});

const RegisteredVisit flips({.feature = "flipIntegral", .prepare = [](localserver::Player& player) {
                                 // The points belong to this week's activity, which began on Monday.
                                 const int today = static_cast<int>(engine::RealTime::unixSeconds() / 86400);
                                 // Going back by the weekday gives the day on which the week
                                 // began, with Monday counted as 0. On day 20817, a Wednesday,
                                 // this is 20817 - 2 = 20815.
                                 player.own("flipPoints")
                                     .set("season", engine::Value::object(
                                                        {{"begun", today - localserver::weekdayOf(today)},
                                                         {"points", 400}}));
                             }});

const RegisteredVisit lottery(
    {.feature = "luckyDraw",
     .prepare = [](localserver::Player& player) { player.userData().set("vip_lv", 4); },
     .tour =
         [](Visitor& visitor) {
             // The timing matters here. The first picture is taken 1.6 seconds after this tap, and
             // the first card is tapped 3 seconds after that, so 4.6 seconds after the start.
             visitor.tap("startDraw");
             visitor.savePicture("shuffle", 1.6);
             visitor.passSeconds(3);
             // Each card gets a second before the next tap. The last one gets two, because
             // savePicture() waits one more.
             for (const char* card : {"lottery2", "lottery7", "lottery8", "lottery0"}) {
                 visitor.tap(card);
                 visitor.passSeconds(1);
             }
             visitor.savePicture("turned");
         },
     .tapSequences = {{"startDraw", "lottery0"}, {"lottery3", "lottery5", "lottery9"}}});

// As `open` is set, Visitor::open() calls it instead of looking at the module's view. It then
// waits a second and returns true, whether or not a window has appeared.
const RegisteredVisit race(
    {.feature = "onlineActivity",
     .open =
         [](Visitor& visitor) {
             localserver::Server& server = visitor.server();
             // The end is set to one hour from now on the server before the window opens, so the
             // race is still running during the tour.
             server.switches.diamondRaceEnd = localserver::secondsNow(server) + 3600;
             visitor.passSeconds(6);
             game::ModuleManager::openByName("onlineActivity", false);
         },
     .tour =
         [](Visitor& visitor) {
             visitor.tap("dig");
             visitor.savePicture("digging", 12);
         },
     .tapSequences = {{"dig"}, {"cancelDig"}, {"dig", "close", "确定"}, {"dig", "diamondShop", "确定"}}});

}  // namespace
