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

constexpr int SPEAK_TO_THE_GUILD = 1007;

struct Place {
    const char* feature;
    /// The tab in the window of the feature, or -1 for none.
    int tab = -1;
};

constexpr int DISSOLVING = 0, UPGRADING = 1, STRENGTHENING = 0, PACKS = 0, ITEMS = 1;

/// The feature in which the player does each task, by the id of the task.
const std::map<int, Place> GOTOMODULE{{1002, {"smithy", STRENGTHENING}},
                                      {1003, {"rankArena"}},
                                      {1004, {"map"}},
                                      {1005, {"shop", PACKS}},
                                      {1008, {"astrology"}},
                                      {1009, {"alchemy", DISSOLVING}},
                                      {1010, {"astrology"}},
                                      {1012, {"rankArena"}},
                                      {1013, {"amining"}},
                                      {1014, {"alchemy", UPGRADING}},
                                      {1015, {"map"}},
                                      {1017, {"copy"}},
                                      {1018, {"smithy", STRENGTHENING}},
                                      {1019, {"trade"}},
                                      {1020, {"shop", PACKS}},
                                      {2001, {"shop", ITEMS}},
                                      {2002, {"skyCity"}},
                                      {2003, {"trade"}},
                                      {2004, {"shop", ITEMS}}};

}  // namespace

void TaskCanva::initialize() {
    setSize(630, 638);
    add(panel(Panel::PANEL_TWELVE), 10, 5, 610, 628);
    addCentred(picture("chuangGuan/tast", "modulesUI5"), 22);
    add(panel(Panel::PANEL_FIFTEEN), 190, 68, 250, 44);
    name = add(label({.size = 24, .bold = true, .align = Align::Centre}), 190, 74, 250);

    add(panel(Panel::PANEL_THREE), 30, 126, 570, 130);
    add(picture("flag", "sceneIcons"), 30, 130);
    add(picture("chuangGuan/tastdetil", "modulesUI5"), 48, 132);
    detail = add(paragraph(CustomLabel::FONT24), 50, 186, 420);
    go = add(button(CustomButton::BLUE48, text("provisions_state1")), 484, 184, 100, 52)
             ->onTap(this, &TaskCanva::onGo);
    go->setName("go");

    add(panel(Panel::PANEL_THREE), 30, 268, 570, 260);
    add(picture("flag", "sceneIcons"), 30, 272);
    add(picture("renwujiangli", "wordart"), 48, 274);
    rewards = add(make<List>(cells<BoxAwardItemRenderer>(), TiledRows{.gap = {55, 8}}), 90, 342, 450, 150);
    rewards->setSelectable(false);

    giveUp = add(button(CustomButton::RED48, text("passFuns_fangqi")), 156, 550, 120, 60)
                 ->onTap(this, &TaskCanva::onGiveUp);
    giveUp->setName("giveUp");
    claim = add(button(CustomButton::BLUE48), 314, 550, 120, 60)->onTap(this, &TaskCanva::onClaim);
    claim->setName("claimTask");
    // The buttons stay disabled until the server has sent the task.
    for (const auto& choice : {go, giveUp, claim})
        choice->setEnabled(false);
}

void TaskCanva::setView(Ref<PassFunsTaskVO> shown) {
    validate();
    task = std::move(shown);
    if (task->task_id != 0) {
        const auto row = DataManager::getPassFunsTaskDataById(std::to_string(task->task_id));
        name->setText(row ? row->name : "");
        detail->setText((row ? row->xiangxi : "") + "（" + std::to_string(task->proc_time) + "/" +
                        std::to_string(task->total_time) + "）");
    }
    const bool isReady = task->award_get_flag == PassFunsTaskVO::READY;
    const bool isUnderWay = task->award_get_flag == PassFunsTaskVO::UNDER_WAY;
    claim->setLabel(text(isReady      ? "passFuns_lingqu"
                         : isUnderWay ? "passFuns_wancheng"
                                      : "passFuns_yilingqu"));
    claim->setEnabled(isReady || isUnderWay);
    giveUp->setEnabled(isUnderWay);
    go->setEnabled(isReady || isUnderWay);
    rewards->setDataProvider(boardRewards(task->award_list));
}

void TaskCanva::onClaim() {
    if (task->award_get_flag == PassFunsTaskVO::READY)
        return dispatch("onGetAward", Value::object({{"task_id", task->task_id}}));
    QuestionPopup::ask({.lines = {text("passFuns_wanchengrenwu")},
                        .confirm = text("passFuns_queding"),
                        .cancel = text("passFuns_guanbi")},
                       this, [this] { dispatch("finishTask"); });
}

void TaskCanva::onGiveUp() {
    QuestionPopup::ask({.lines = {text("passFuns_fangqirenwu")},
                        .confirm = text("passFuns_queding"),
                        .cancel = text("passFuns_guanbi")},
                       this, [this] { dispatch("giveUpTask"); });
}

void TaskCanva::onGo() {
    if (task->task_id == SPEAK_TO_THE_GUILD)
        return ModuleManager::tell("scene", "showChat");
    const auto found = GOTOMODULE.find(task->task_id);
    if (found == GOTOMODULE.end() || !TaskGoto::isOpen(found->second.feature))
        return;
    const auto [feature, tab] = found->second;
    if (openFeature(feature) && tab >= 0)
        ModuleManager::tell(feature, "showTab", tab);
}

}  // namespace game::passFuns
