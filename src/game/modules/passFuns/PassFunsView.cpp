/*
 * Builds the window around the dice board and decides when new data may be shown. A board that
 * arrives while the die or the figure is moving waits in `pendingBoard`, and onArrival() shows it
 * at the end of the walk. That method then asks for the board again, so the window ends up with
 * the state after the throw. The task arrives separately and only fills its panel. Whether the
 * panel is open is kept in `isOpen_`, which the controller also reads.
 */
#include "game/modules/passFuns/PassFunsView.h"

#include "engine/core/Event.h"
#include "engine/display/Motion.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/controls/windows/RulesPopup.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/passFuns/BoardRewards.h"
#include "game/records/common/UserData.h"

namespace game::passFuns {

namespace {

constexpr Point TASK_BUTTON_POSITION{11, 293};
constexpr double TASK_WIDTH = 630, SLIDE_SECONDS = 0.2, SLOW_SLIDE_SECONDS = 1;
constexpr double FILL_HEIGHT_PER_BOX = 77, MAX_FILL_HEIGHT = 460, BOX_DISTANCE = 82;

// Returns the number as icons, one for each digit.
std::string digitIcons(int number) {
    std::string icons;
    // A negative number counts as 0. For 12, the result is "#!magic_1##!magic_2#".
    for (const char digit : std::to_string(std::max(0, number)))
        icons += std::string("#!magic_") + digit + "#";
    return icons;
}

void tapCityButton(const char* name) {
    ModuleManager::tell("scene", "TapNavition", name);
}

}  // namespace

void PassFunsView::initialize() {
    Atlases::loadForWindow(this, "passFuns");
    add(tiles("window-background2", "sceneIcons"), 15, 15, 930, 66);
    add(picture("chuangGuan/lake", "passFuns"), 11, 84);
    add(picture("border-middle", "windows", {5, 6, 2, 2}), 12, 80, 936, 5);
    Window::initialize();
    addMoneyBar();
    addTower();
    activityView_ = add(make<ActivityCanva>(), 424, 102);
    activityView_->setName("activityView");
    activityView_->on("throwProc", this, [this] { dispatch("throwProc"); });
    // Both ends of a walk go through onArrival() and not straight to the controller, so that a
    // waiting board is shown before the next one is requested.
    activityView_->on("updataView", this, [this] { onArrival(false); });
    activityView_->on("popupActivityCanva", this, [this] { onArrival(true); });
    addTaskPanel();
}

void PassFunsView::addMoneyBar() {
    const auto addMoneyLabel = [this](double x, const char* icon, const char* cityButton) {
        add(panel(Panel::PANEL_SIX), x, 24, 200, 42);
        centreOn(add(picture(icon, "sceneIcons")), {x + 22, 45});
        const auto amount = add(label({.size = 24, .bold = true}), x + 48, 29);
        add(button(CustomButton::ADD), x + 156, 23)->onTap(this, [cityButton] { tapCityButton(cityButton); });
        return amount;
    };
    goldLabel = addMoneyLabel(42, "red-diamond", "PAY");
    silverLabel = addMoneyLabel(262, "silver-icon", "摇钱树");
    add(picture("chuangGuan/text", "modulesUI5"), 526, 26);
    throwsLabel = add(label({.size = 30, .colour = 0xFFFF00, .bold = true}), 670, 25);
    add(button(CustomButton::BLUE40, text("bossBattle_guize")), 772, 22, 88, 44)
        ->onTap(this, &PassFunsView::showRules);
}

void PassFunsView::addTower() {
    add(picture("chuangGuan/waikuang", "modulesUI5"), 56, 140);
    towerFill = add(picture("chuangGuan/par", "modulesUI5"), 62, 146);
    towerFill->setTouchable(false);
    // The boxes stand on top of each other, with the first at the bottom: box 1 is at y 547, box 3
    // at 547 - 2 * 82 = 383.
    for (int number = 1; number <= PassFunsInfoVO::REWARDED_ROUNDS; ++number) {
        const std::string name = "chuangGuan/closebox" + std::to_string(number);
        boxButtons.push_back(
            add(pictureButton(name, {}, {}, "modulesUI5"), 153, 547 - (number - 1) * BOX_DISTANCE));
        boxButtons.back()->setName("box" + std::to_string(number));
        boxButtons.back()->onTap(this, [this, number] {
            dispatch("RequestOpenAwardView", {{"round_id", number}});
        });
    }
    add(picture("chuangGuan/XXX", "modulesUI5"), 278, 404)->setTouchable(false);
    roundLabel = add(make<AddImageLabel>());
    openedBoxesLabel = add(make<AddImageLabel>());
}

void PassFunsView::addTaskPanel() {
    taskArea = add(make<Container>());
    // The closed panel lies at x -630, outside this clip, so it is invisible until it slides in.
    taskArea->setClip(Rect{0, 0, 660, 638});
    taskPanel = taskArea->add(make<TaskCanva>(), -TASK_WIDTH, 0);
    taskPanel->setName("taskPanel");
    // The events keep their type and data, so the `task_id` of "onGetAward" reaches the model
    // unchanged.
    for (const char* request : {"giveUpTask", "finishTask", "onGetAward"})
        taskPanel->on(request, this, [this](Event& event) { dispatch(event.type, event.data); });
    taskButton = add(make<ChatButton>(), TASK_BUTTON_POSITION.x, TASK_BUTTON_POSITION.y);
    taskButton->setName("taskButton");
    taskButton->onTap(this, &PassFunsView::onTapTaskButton);
    taskButton->setVisible(false);
}

void PassFunsView::setView(Ref<PassFunsInfoVO> board) {
    // The controls used below exist only after initialize(), so the window is validated first.
    validate();
    if (activityView_->isMoving()) {
        // Only the newest board is kept. It replaces one that was already waiting.
        pendingBoard = std::move(board);
        return;
    }
    // This board is newer than one that may still be waiting, so the older one must not be shown
    // later.
    pendingBoard = nullptr;
    goldLabel->setText(std::to_string(DataManager::userData->gold));
    silverLabel->setText(DataManager::userData->getSilver(text("wan")));
    // throwProcCallback() compares the next result with this number to find extra throws, so it
    // must be the count from before the throw.
    throwsLeft = board->throw_time;
    throwsLabel->setText(std::to_string(throwsLeft));
    showBoxes(*board);
    const bool hasTask =
        board->task_fnsh_st == PassFunsInfoVO::UNDER_WAY || board->task_fnsh_st == PassFunsInfoVO::DONE;
    taskButton->setVisible(hasTask);
    // Without a task, its button is hidden, so the player could not close the panel. The panel can still be
    // open here if the reply that ended the task was lost.
    if (!hasTask && isOpen_)
        slideTaskPanel(false, SLIDE_SECONDS);
    activityView_->setView(std::move(board));
}

void PassFunsView::showBoxes(const PassFunsInfoVO& board) {
    int count = 0;
    for (int number = 1; number <= PassFunsInfoVO::REWARDED_ROUNDS; ++number) {
        const bool isOpen = board.get_round_award_record[std::to_string(number)].toBool();
        count += isOpen;
        boxButtons[static_cast<std::size_t>(number - 1)]->setSkins(Skin(texture(
            (isOpen ? "chuangGuan/openbox" : "chuangGuan/closebox") + std::to_string(number), "modulesUI5")));
    }
    // The clip's upper edge rises by 77 for each opened box: without any it is at 460, with two at
    // 460 - 154 = 306. Only the number of opened boxes matters, not which ones they are.
    towerFill->setClip(Rect{0, MAX_FILL_HEIGHT - FILL_HEIGHT_PER_BOX * count, 50, MAX_FILL_HEIGHT});
    roundLabel->setText(digitIcons(board.cur_round));
    centreOn(roundLabel, {350, 485});
    openedBoxesLabel->setText(digitIcons(count));
    centreOn(openedBoxesLabel, {350, 551});
}

// A throw reduces the number of throws by one. If more throws remain than that, the new square has
// brought extra throws.
void PassFunsView::throwProcCallback(Ref<PassFunsThrowInfoVO> result) {
    validate();
    // If the figure is still walking after an earlier throw, show only the rewards of the new throw. The
    // board is loaded again at the end of the walk.
    if (activityView_->isMoving())
        return showBoardRewards(result->award_list, text("passFuns_start"));
    // With 5 throws before and 4 after, the result is 4 - 5 + 1 = 0 extra throws. With 7 after, it
    // is 3. Above 1, the board is told not to open the task panel after the walk. The count is
    // handed over before the throw starts, because the board reports it on arrival.
    const int extraThrows = result->throw_time - throwsLeft + 1;
    activityView_->addTimes = std::max(0, extraThrows);
    activityView_->throwProcCallback(std::move(result), extraThrows <= 1);
}

void PassFunsView::onArrival(bool hasTask) {
    // The waiting board comes first, because setView() may hide the task button and the code below
    // shows it again. The board must no longer count as moving at this point, or setView() would
    // only store the data again.
    if (pendingBoard)
        setView(std::exchange(pendingBoard, nullptr));
    if (hasTask) {
        // While no task has been received, `taskId` is 0. The panel then stays closed, and only
        // its button appears.
        if (taskId != 0 && !isOpen_)
            slideTaskPanel(true, SLOW_SLIDE_SECONDS);
        taskButton->setVisible(true);
    }
    dispatch("updataView");
}

// The task --------------------------------------------------------------------------------------------------

void PassFunsView::setTaskCanvas(Ref<PassFunsTaskVO> task) {
    validate();
    // The id must be read before the next line, which moves `task` away.
    taskId = task->task_id;
    taskPanel->setView(std::move(task));
}

void PassFunsView::onTapTaskButton() {
    slideTaskPanel(!isOpen_, SLIDE_SECONDS);
    // slideTaskPanel() has already changed `isOpen_`, so this is true if the tap has just opened
    // the panel. Closing it sends no request.
    if (isOpen_)
        dispatch("openTaskCanvas");
}

void PassFunsView::onGiveUpTaskCallback() {
    dispatch("updataView");
    // This sets `isOpen_` to false at once. When the reloaded board arrives, the controller
    // therefore does not request the task again.
    slideTaskPanel(false, SLIDE_SECONDS);
}

void PassFunsView::slideTaskPanel(bool isOpening, double seconds) {
    // The flag changes when the slide starts, not when it ends. A second tap during the slide thus
    // reverses the direction.
    isOpen_ = isOpening;
    // A slide that is still running would pull the panel and the button towards the old position.
    for (const auto& slide : slideTweens)
        slide->cancel();
    // The button travels with the panel, but 13 less than the panel's width: it goes from x 11 to
    // 11 + 617 = 628.
    const double distance = isOpening ? TASK_WIDTH - 13 : 0;
    slideTweens = {
        moveTo(taskPanel.get(), isOpening ? 0 : -TASK_WIDTH, 0, seconds),
        moveTo(taskButton.get(), TASK_BUTTON_POSITION.x + distance, TASK_BUTTON_POSITION.y, seconds)};
    isOpening ? taskButton->open() : taskButton->close();
}

// Pop-ups ---------------------------------------------------------------------------------------------------

void PassFunsView::openAwardView(const Value& rewards) {
    // The same pop-up is used for all boxes, so it is filled anew before it is shown.
    boxPopup->liscollect(rewards);
    CustomPopUpManager::show(boxPopup.get());
}

void PassFunsView::showRules() {
    std::string rules;
    for (const char* key : {"passFuns_tip0", "passFuns_tip1", "passFuns_tip2", "passFuns_tip3"})
        rules += text(key) + "<br/>";
    RulesPopup::show(text("bossBattle_guize"), rules, {640, 580});
}

}  // namespace game::passFuns
