/*
 * Builds the task panel once and refills it from each task that setView() receives. The task's
 * award_get_flag decides which buttons can be used and what the claim button says and does. The
 * handlers never change the task themselves: they raise events, or lead the player to another
 * feature. A new state therefore appears only when setView() is called again. onClaim() and onGo()
 * read the task that the last setView() stored.
 */
#include "game/modules/passFuns/parts/TaskCanva.h"

#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/TaskGoto.h"
#include "game/controls/windows/QuestionPopup.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/passFuns/BoardRewards.h"
#include "game/records/passFuns/PassFunsTaskData.h"

namespace game::passFuns {

namespace {

// onGo() handles this id before it searches the map, because the task leads to the chat of the
// scene and not to a feature.
constexpr int GUILD_CHAT_TASK = 1007;

// The name in `feature` has three uses in onGo(): the check whether the feature is open, the
// opening itself, and the address of the "showTab" message.
struct Destination {
    const char* feature;
    /// The tab in the window of the feature, or -1 for none.
    int tab = -1;
};

// A tab number has a meaning only together with its feature. For example, 0 is DECOMPOSE_TAB in
// "alchemy" but STRENGTHEN_TAB in "smithy".
constexpr int DECOMPOSE_TAB = 0, UPGRADE_TAB = 1, STRENGTHEN_TAB = 0, PACKS_TAB = 0, ITEMS_TAB = 1;

/// The feature in which the player does a task, by the id of the task. GUILD_CHAT_TASK has no entry.
const std::map<int, Destination> GOTOMODULE{{1002, {"smithy", STRENGTHEN_TAB}},
                                            {1003, {"rankArena"}},
                                            {1004, {"map"}},
                                            {1005, {"shop", PACKS_TAB}},
                                            {1008, {"astrology"}},
                                            {1009, {"alchemy", DECOMPOSE_TAB}},
                                            {1010, {"astrology"}},
                                            {1012, {"rankArena"}},
                                            {1013, {"amining"}},
                                            {1014, {"alchemy", UPGRADE_TAB}},
                                            {1015, {"map"}},
                                            {1017, {"copy"}},
                                            {1018, {"smithy", STRENGTHEN_TAB}},
                                            {1019, {"trade"}},
                                            {1020, {"shop", PACKS_TAB}},
                                            {2001, {"shop", ITEMS_TAB}},
                                            {2002, {"skyCity"}},
                                            {2003, {"trade"}},
                                            {2004, {"shop", ITEMS_TAB}}};

}  // namespace

void TaskCanva::initialize() {
    setSize(630, 638);
    add(panel(Panel::PANEL_TWELVE), 10, 5, 610, 628);
    addCentred(picture("chuangGuan/tast", "modulesUI5"), 22);
    add(panel(Panel::PANEL_FIFTEEN), 190, 68, 250, 44);
    nameLabel = add(label({.size = 24, .bold = true, .align = Align::Centre}), 190, 74, 250);

    add(panel(Panel::PANEL_THREE), 30, 126, 570, 130);
    add(picture("flag", "sceneIcons"), 30, 130);
    add(picture("chuangGuan/tastdetil", "modulesUI5"), 48, 132);
    detailLabel = add(paragraph(CustomLabel::FONT24), 50, 186, 420);
    btnGo = add(button(CustomButton::BLUE48, text("provisions_state1")), 484, 184, 100, 52)
                ->onTap(this, &TaskCanva::onGo);
    btnGo->setName("go");

    add(panel(Panel::PANEL_THREE), 30, 268, 570, 260);
    add(picture("flag", "sceneIcons"), 30, 272);
    add(picture("renwujiangli", "wordart"), 48, 274);
    rewards = add(make<List>(cells<BoxAwardItemRenderer>(), TiledRows{.gap = {55, 8}}), 90, 342, 450, 150);
    rewards->setSelectable(false);

    btnGiveUp = add(button(CustomButton::RED48, text("passFuns_fangqi")), 156, 550, 120, 60)
                    ->onTap(this, &TaskCanva::onGiveUp);
    btnGiveUp->setName("giveUp");
    btnClaim = add(button(CustomButton::BLUE48), 314, 550, 120, 60)->onTap(this, &TaskCanva::onClaim);
    btnClaim->setName("claimTask");
    // The buttons stay disabled until the server has sent the task.
    for (const auto& taskButton : {btnGo, btnGiveUp, btnClaim})
        taskButton->setEnabled(false);
}

void TaskCanva::setView(Ref<PassFunsTaskVO> newTask) {
    // The labels, the buttons and the reward list are created in initialize(), and the code below
    // uses them without a null check. So this call must stay first.
    validate();
    task = std::move(newTask);
    // With the id 0, the name and the details keep their old text, while the buttons and rewards
    // below are still updated. If the id has no data row, the name becomes empty and the details
    // show only the progress, such as （2/5）.
    if (task->task_id != 0) {
        const auto row = DataManager::getPassFunsTaskDataById(std::to_string(task->task_id));
        nameLabel->setText(row ? row->name : "");
        detailLabel->setText((row ? row->xiangxi : "") + "（" + std::to_string(task->proc_time) + "/" +
                             std::to_string(task->total_time) + "）");
    }
    // A flag that is neither READY nor UNDER_WAY gets the last of the three labels and disables
    // all three buttons.
    const bool isReady = task->award_get_flag == PassFunsTaskVO::READY;
    const bool isUnderWay = task->award_get_flag == PassFunsTaskVO::UNDER_WAY;
    btnClaim->setLabel(text(isReady      ? "passFuns_lingqu"
                            : isUnderWay ? "passFuns_wancheng"
                                         : "passFuns_yilingqu"));
    btnClaim->setEnabled(isReady || isUnderWay);
    btnGiveUp->setEnabled(isUnderWay);
    btnGo->setEnabled(isReady || isUnderWay);
    rewards->setDataProvider(boardRewards(task->award_list));
}

// One button does two jobs. For a READY task it raises "onGetAward" at once. Otherwise the task is
// under way, since setView() disables the button for other flags, and "finishTask" is raised only
// after the player has confirmed.
void TaskCanva::onClaim() {
    if (task->award_get_flag == PassFunsTaskVO::READY)
        return dispatch("onGetAward", {{"task_id", task->task_id}});
    QuestionPopup::confirm({.lines = {text("passFuns_wanchengrenwu")},
                            .confirmLabel = text("passFuns_queding"),
                            .cancelLabel = text("passFuns_guanbi")},
                           this, [this] { dispatch("finishTask"); });
}

// Like "finishTask", this event carries no task id, in contrast to "onGetAward".
void TaskCanva::onGiveUp() {
    QuestionPopup::confirm({.lines = {text("passFuns_fangqirenwu")},
                            .confirmLabel = text("passFuns_queding"),
                            .cancelLabel = text("passFuns_guanbi")},
                           this, [this] { dispatch("giveUpTask"); });
}

// For example, task 1009 leads to "alchemy", which is then told to show tab 0. Task 1003 has the
// tab -1, so "rankArena" is opened without a "showTab" message.
void TaskCanva::onGo() {
    if (task->task_id == GUILD_CHAT_TASK)
        return ModuleManager::tell("scene", "showChat");
    // A task without an entry does nothing. The test for end() must come first, because the second
    // test reads the entry that was found.
    const auto found = GOTOMODULE.find(task->task_id);
    if (found == GOTOMODULE.end() || !TaskGoto::isOpenOrShowLevel(found->second.feature))
        return;
    const auto [feature, tab] = found->second;
    // The message about the tab is sent only if the feature was opened. The comparison includes 0,
    // which is a real tab.
    if (openFeature(feature) && tab >= 0)
        ModuleManager::tell(feature, "showTab", tab);
}

}  // namespace game::passFuns
