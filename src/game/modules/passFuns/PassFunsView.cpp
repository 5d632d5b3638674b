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

constexpr Point TASK_BUTTON{11, 293};
constexpr double TASK_WIDTH = 630, SLIDE = 0.2, SLOW_SLIDE = 1;
constexpr double GAUGE_STEP = 77, GAUGE_HEIGHT = 460, STOREY = 82;

// Returns the number as icons, one for each digit.
std::string inDigits(int number) {
    std::string icons;
    for (const char digit : std::to_string(std::max(0, number)))
        icons += std::string("#!magic_") + digit + "#";
    return icons;
}

void tapCity(const char* name) {
    ModuleManager::tell("scene", "TapNavition", name);
}

}  // namespace

void PassFunsView::initialize() {
    Atlases::keepFor(this, "passFuns");
    add(tiles("window-background2", "sceneIcons"), 15, 15, 930, 66);
    add(picture("chuangGuan/lake", "passFuns"), 11, 84);
    add(picture("border-middle", "windows", {5, 6, 2, 2}), 12, 80, 936, 5);
    Window::initialize();
    addBar();
    addTower();
    activity = add(make<ActivityCanva>(), 424, 102);
    activity->setName("activityView");
    activity->on("throwProc", this, [this] { dispatch("throwProc"); });
    activity->on("updataView", this, [this] { onArrival(false); });
    activity->on("popupActivityCanva", this, [this] { onArrival(true); });
    addTaskPanel();
}

void PassFunsView::addBar() {
    const auto purse = [this](double x, const char* icon, const char* more) {
        add(panel(Panel::PANEL_SIX), x, 24, 200, 42);
        centreOn(add(picture(icon, "sceneIcons")), {x + 22, 45});
        const auto amount = add(label({.size = 24, .bold = true}), x + 48, 29);
        add(button(CustomButton::ADD), x + 156, 23)->onTap(this, [more] { tapCity(more); });
        return amount;
    };
    gold = purse(42, "red-diamond", "PAY");
    silver = purse(262, "silver-icon", "摇钱树");
    add(picture("chuangGuan/text", "modulesUI5"), 526, 26);
    throws = add(label({.size = 30, .colour = 0xFFFF00, .bold = true}), 670, 25);
    add(button(CustomButton::BLUE40, text("bossBattle_guize")), 772, 22, 88, 44)
        ->onTap(this, &PassFunsView::showRules);
}

void PassFunsView::addTower() {
    add(picture("chuangGuan/waikuang", "modulesUI5"), 56, 140);
    gauge = add(picture("chuangGuan/par", "modulesUI5"), 62, 146);
    gauge->setTouchable(false);
    for (int number = 1; number <= PassFunsInfoVO::ROUNDS; ++number) {
        const std::string name = "chuangGuan/closebox" + std::to_string(number);
        boxes.push_back(add(pictureButton(name, {}, {}, "modulesUI5"), 153, 547 - (number - 1) * STOREY));
        boxes.back()->setName("box" + std::to_string(number));
        boxes.back()->onTap(this, [this, number] {
            dispatch("RequestOpenAwardView", Value::object({{"round_id", number}}));
        });
    }
    add(picture("chuangGuan/XXX", "modulesUI5"), 278, 404)->setTouchable(false);
    round = add(make<AddImageLabel>());
    opened = add(make<AddImageLabel>());
}

void PassFunsView::addTaskPanel() {
    pocket = add(make<Container>());
    pocket->setClip(Rect{0, 0, 660, 638});
    taskPanel = pocket->add(make<TaskCanva>(), -TASK_WIDTH, 0);
    taskPanel->setName("taskPanel");
    for (const char* wish : {"giveUpTask", "finishTask", "onGetAward"})
        taskPanel->on(wish, this, [this](Event& event) { dispatch(event.type, event.data); });
    taskButton = add(make<ChatButton>(), TASK_BUTTON.x, TASK_BUTTON.y);
    taskButton->setName("taskButton");
    taskButton->onTap(this, &PassFunsView::onTapTask);
    taskButton->setVisible(false);
}

void PassFunsView::setView(Ref<PassFunsInfoVO> board) {
    validate();
    if (activity->isMoving()) {
        held = std::move(board);
        return;
    }
    held = nullptr;
    gold->setText(std::to_string(DataManager::userData->gold));
    silver->setText(DataManager::userData->getSilver(text("wan")));
    throwsLeft = board->throw_time;
    throws->setText(std::to_string(throwsLeft));
    showBoxes(*board);
    const bool hasTask =
        board->task_fnsh_st == PassFunsInfoVO::UNDER_WAY || board->task_fnsh_st == PassFunsInfoVO::DONE;
    taskButton->setVisible(hasTask);
    // Without a task, its button is hidden, so the player could not close the panel. The panel can still be
    // open here if the reply that ended the task was lost.
    if (!hasTask && isTaskOpen)
        slideTask(false, SLIDE);
    activity->setView(std::move(board));
}

void PassFunsView::showBoxes(const PassFunsInfoVO& board) {
    int count = 0;
    for (int number = 1; number <= PassFunsInfoVO::ROUNDS; ++number) {
        const bool isOpen = board.get_round_award_record[std::to_string(number)].toBool();
        count += isOpen;
        boxes[static_cast<std::size_t>(number - 1)]->setSkins(Skin(texture(
            (isOpen ? "chuangGuan/openbox" : "chuangGuan/closebox") + std::to_string(number), "modulesUI5")));
    }
    gauge->setClip(Rect{0, GAUGE_HEIGHT - GAUGE_STEP * count, 50, GAUGE_HEIGHT});
    round->setText(inDigits(board.cur_round));
    centreOn(round, {350, 485});
    opened->setText(inDigits(count));
    centreOn(opened, {350, 551});
}

// Each throw takes one from the number of throws. If more than expected are left, the new square has brought
// extra throws.
void PassFunsView::throwProcCallback(Ref<PassFunsThrowInfoVO> thrown) {
    validate();
    // While the figure still walks, this is a late reply to another throw. Show only its rewards: at the end
    // of the walk, the state is loaded anyway.
    if (activity->isMoving())
        return showBoardRewards(thrown->award_list, text("passFuns_start"));
    const int gained = thrown->throw_time - throwsLeft + 1;
    activity->addTimes = std::max(0, gained);
    activity->throwProcCallback(std::move(thrown), gained <= 1);
}

void PassFunsView::onArrival(bool bringsTask) {
    if (held)
        setView(std::exchange(held, nullptr));
    if (bringsTask) {
        if (taskId != 0 && !isTaskOpen)
            slideTask(true, SLOW_SLIDE);
        taskButton->setVisible(true);
    }
    dispatch("updataView");
}

// The task ---------------------------------------------------------------------------------------------------

void PassFunsView::setTaskCanvas(Ref<PassFunsTaskVO> task) {
    validate();
    taskId = task->task_id;
    taskPanel->setView(std::move(task));
}

void PassFunsView::onTapTask() {
    slideTask(!isTaskOpen, SLIDE);
    if (isTaskOpen)
        dispatch("openTaskCanvas");
}

void PassFunsView::onGiveUpTaskCallback() {
    dispatch("updataView");
    slideTask(false, SLIDE);
}

void PassFunsView::slideTask(bool isIn, double seconds) {
    isTaskOpen = isIn;
    for (const auto& slide : slides)
        slide->cancel();
    const double way = isIn ? TASK_WIDTH - 13 : 0;
    slides = {moveTo(taskPanel.get(), isIn ? 0 : -TASK_WIDTH, 0, seconds),
              moveTo(taskButton.get(), TASK_BUTTON.x + way, TASK_BUTTON.y, seconds)};
    isIn ? taskButton->open() : taskButton->close();
}

// Pop-ups ----------------------------------------------------------------------------------------------------

void PassFunsView::openAwardView(const Value& rewards) {
    preview->liscollect(rewards);
    CustomPopUpManager::show(preview.get());
}

void PassFunsView::showRules() {
    std::string rules;
    for (const char* key : {"passFuns_tip0", "passFuns_tip1", "passFuns_tip2", "passFuns_tip3"})
        rules += text(key) + "<br/>";
    RulesPopup::show(text("bossBattle_guize"), rules, {640, 580});
}

void PassFunsView::onDispose() {
    preview->dispose();
    Window::onDispose();
}

}  // namespace game::passFuns
