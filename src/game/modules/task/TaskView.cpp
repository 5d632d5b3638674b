/*
 * Builds the task window and keeps its two lists and the description in step. Both lists show
 * collections of the model. Selecting a row in one list clears the other and hands the task to the
 * description canvas. What the canvas reports, a claim or the wish to leave, goes on as an event
 * of this view. fillTaskList() shows the lists and selects a task, clear() hides them until the
 * next fill.
 */
#include "game/modules/task/TaskView.h"

#include "engine/core/Event.h"
#include "engine/core/RandomGenerator.h"
#include "game/controls/Centre.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/Lights.h"
#include "game/controls/TaskListItemRenderer.h"
#include "game/manager/Atlases.h"
#include "game/records/common/TaskData.h"

namespace game::task {

namespace {

constexpr double ROW_HEIGHT = 58, TITLE_X = 164, TOP = 84;

bool isFirstDone(const ListCollection& tasks) {
    return !tasks.isEmpty() && tasks.at<TaskData>(0)->task_status == TaskData::DONE;
}

}  // namespace

void TaskView::initialize() {
    Atlases::loadForWindow(this, "task");
    Atlases::loadForWindow(this, "lights");
    add(picture("task/tent", "task"), 11, 9);
    for (const Point lantern : {Point{369, 137}, Point{893, 137}})
        lanterns.push_back(add(light("glow", {130, 130}, 0xFF9030, 0.5), lantern.x, lantern.y));
    Window::initialize();
    add(picture("border-middle", "windows", {5, 6, 2, 2}), 308, 12, 5, 616);
    centreOn(add(picture("zhuxian", "wordart")), {TITLE_X, 58});
    branchTitle = add(picture("zhixian", "wordart"));
    lstMainTask = addList("lstMainTask", model()->allMainTaskCollection);
    lstBranchTask = addList("lstBranchTask", model()->allBranchTaskCollection);
    lstMainTask->on("change", this, [this] { showTask(*lstMainTask, *lstBranchTask); });
    lstBranchTask->on("change", this, [this] { showTask(*lstBranchTask, *lstMainTask); });

    taskDescriptionCanvas = add(make<TaskDescriptionCanvas>(), 326, 26);
    taskDescriptionCanvas->setName("taskDescriptionCanvas");
    taskDescriptionCanvas->on("getTaskReward", this,
                              [this](Event& event) { dispatch("getTaskReawardRequest", event.data); });
    taskDescriptionCanvas->on("hideTaskView", this, [this] { dispatch(ControlsEvent::CLOSE); });
    lanternClock = make<SceneryClock>(this, 4);
    lanternClock->onStep(this, &TaskView::flickerLanterns);
    // clear() uses the canvas, both lists and the branch title, so it has to come after all of
    // them.
    clear();
}

Ref<List> TaskView::addList(const char* name, Ref<ListCollection> tasks) {
    const auto list = add(make<List>(cells<TaskListItemRenderer>(), Column{.gap = 8}), 30, TOP, 280, 170);
    list->setName(name);
    list->setDataProvider(std::move(tasks));
    return list;
}

void TaskView::fillTaskList() {
    const ListCollection& mainLine = *lstMainTask->dataProvider();
    const ListCollection& branches = *lstBranchTask->dataProvider();
    layoutLists();
    // If both first tasks are finished, the main line still wins. An empty main line leaves the
    // choice to the branches.
    const bool isBranchFirst = mainLine.isEmpty() || (!isFirstDone(mainLine) && isFirstDone(branches));
    List& selectedList = isBranchFirst ? *lstBranchTask : *lstMainTask;
    // The first row may hold a different task now, so select it again.
    selectedList.clearSelection();
    selectedList.setSelectedIndex(0);
    selectedList.scrollToIndex(0);
}

void TaskView::layoutLists() {
    constexpr int MAX_MAIN_ROWS = 3;
    const int mainRows = std::min(lstMainTask->dataProvider()->size(), MAX_MAIN_ROWS);
    // With two main rows, bottom is 84 + 2 * 58 = 200, so the branch list begins at 252 and is 338
    // high. With three rows it begins at 310 and is 280 high. Both end at 590.
    const double bottom = TOP + mainRows * ROW_HEIGHT;
    lstMainTask->setHeight(mainRows == MAX_MAIN_ROWS ? 170 : mainRows * ROW_HEIGHT);
    centreOn(branchTitle, {TITLE_X, bottom + 26});
    lstBranchTask->place(30, bottom + 52);
    lstBranchTask->setHeight(280 + ROW_HEIGHT * (MAX_MAIN_ROWS - mainRows));
    setAllVisible(true, lstMainTask, lstBranchTask);
    branchTitle->setVisible(!lstBranchTask->dataProvider()->isEmpty());
}

void TaskView::clear(std::string_view reason) {
    taskDescriptionCanvas->cleanDesc(reason);
    // The collections keep their tasks. layoutLists() makes the lists visible again.
    setAllVisible(false, lstMainTask, lstBranchTask);
    centreOn(branchTitle, {TITLE_X, 280});
}

void TaskView::showTask(List& list, List& otherList) {
    // A list whose selection was cleared has nothing to show. Without this check, a "change"
    // raised by clearing would clear the other list in turn.
    if (list.selectedIndex() < 0)
        return;
    otherList.clearSelection();
    taskDescriptionCanvas->setData(list.selectedItem<TaskData>());
}

void TaskView::flickerLanterns() {
    // Each lantern draws its own value around the initial 0.5, so they do not flicker in step.
    for (const auto& lantern : lanterns)
        lantern->setAlpha(std::uniform_real_distribution(0.4, 0.6)(randomGenerator()));
}

}  // namespace game::task
