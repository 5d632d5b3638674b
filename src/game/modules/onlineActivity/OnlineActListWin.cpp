/*
 * Fills a pop-up with fixed headings and rules, and with the hours, the time left and the rewards
 * of one activity from the server's list. commitData() reads the activity and starts
 * startCountdown, whose events call showTimeLeft() until the time is over.
 */
#include "game/modules/onlineActivity/OnlineActListWin.h"

#include "game/controls/Centre.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/items/RoleItemItemRenderer.h"
#include "game/utils/StringTranslator.h"

namespace game::onlineActivity {

void OnlineActListWin::initialize() {
    RecordPopup::initialize();
    setSize(590, 520);
    const FontOptions heading{.size = 26, .colour = Ink::ACCENT, .bold = true};
    centreOn(add(picture("lanzuan/txt-shuoming", "scene")), {295, 38});
    add(label(heading, text("onlineAct_time")), 40, 66);
    hoursLabel = add(paragraph({.size = 20, .colour = Ink::PLAIN}), 52, 102, 486);
    timeLeftLabel = add(paragraph({.size = 20, .colour = Ink::GOOD}), 52, 130, 486);
    add(label(heading, text("onlineAct_award")), 40, 160);
    const auto rewardList =
        add(make<List>(cells<RoleItemItemRenderer>(false), TiledRows{.gap = 5}), 52, 198, 86, 86);
    rewardList->setSelectable(false);
    rewardList->setDataProvider(rewards);
    add(paragraph({.size = 20, .colour = Ink::PLAIN}, text("onlineAct_buleAwardDesc")), 152, 198, 390);
    add(label(heading, text("onlineAct_content")), 40, 290);
    add(paragraph({.size = 19, .colour = Ink::PLAIN}, text("onlineAct_Desc")), 52, 326, 490);
    // Listening to "complete" as well lets showTimeLeft() empty the label at the end.
    for (const char* eventName : {"change", "complete"})
        startCountdown->on(eventName, this, &OnlineActListWin::showTimeLeft);
}

void OnlineActListWin::commitData() {
    // An empty reward_desc in entry 0 leads to entry 1. With sizes 0 and 3 the second activity is
    // taken, and with sizes 2 and 3 the first.
    const Value activity = data()[data()[0]["reward_desc"].size() == 0 ? 1 : 0];
    const Value description = activity["reward_desc"][0];
    hoursLabel->setText(
        text("onlineAct_blueTime", description["time_str1"].toText(), description["time_str2"].toText()));
    startCountdown->start(activity["left_time"].toInt());
    // Writes the label at once, so that it does not show an old time until the countdown's next
    // event.
    showTimeLeft();
    // Without an "award" field, the rewards shown before stay in the list.
    if (activity.has("award"))
        rewards->replaceAll(activity["award"]);
}

void OnlineActListWin::showTimeLeft() {
    const int seconds = startCountdown->secondsLeft();
    timeLeftLabel->setText(seconds > 0 ? text("onlineAct_gapTime", StringTranslator::formatChinaTime(seconds))
                                       : std::string());
}

void OnlineActListWin::onTapClose() {
    dispatch(ControlsEvent::CLOSE);
}

}  // namespace game::onlineActivity
