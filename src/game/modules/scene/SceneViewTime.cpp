// The parts of the city that change with time: icons for features that are open at certain hours, countdowns,
// and the arrow that shows new players the way.
#include "engine/core/Event.h"
#include "engine/display/Motion.h"
#include "game/controls/AfterLesson.h"
#include "game/controls/Create.h"
#include "game/controls/NewGuideArrow.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/activities/ActivitiesModule.h"
#include "game/modules/scene/SceneView.h"
#include "game/modules/scene/parts/TimedFeatureIcons.h"
#include "game/records/common/UserData.h"

namespace game::scene {

namespace {

constexpr double BUTTON_SLIDE_SECONDS = 0.5;

}  // namespace

void SceneView::createTimeIcons() {
    timedFeatureIcons = add(make<TimedFeatureIcons>());
    timedFeatureIcons->on("tap", this, [this](Event& event) { openActivity(event.data.toText()); });
    // Shows the meal icon from the stored flag, without waiting for the first time from the
    // server.
    if (DataManager::userData->ext_flag[UserData::MEAL_ICON].toInt() == 1)
        timedFeatureIcons->showMeal();
    // Ties a countdown to its button and label. The handlers hold references, so these controls
    // must not be replaced while the countdown can still run.
    const auto connect = [this](Countdown& countdown, CustomButton& button, CustomLabel& label) {
        // Only the first five characters fit the label: "12:34:56" becomes "12:34".
        countdown.on("change", this, [&countdown, &label] { label.setText(countdown.text().substr(0, 5)); });
        countdown.on("over", this, [&button, &label] { setAllVisible(false, &button, &label); });
    };
    connect(*timer, *btnBoxComsume, *lblTime);
    connect(*rescuitTimer, *btnRecruit, *lblRecriut);
}

void SceneView::updateTimeHandler(const std::string& time) {
    // An empty time leaves the last known time and the icons as they are.
    if (!timedFeatureIcons || time.empty())
        return;
    timeText_ = time;
    // Turns the text into minutes since midnight: "13:05" gives 13 * 60 + 5 = 785. The length is
    // checked before the minutes are cut out, so "13" counts as 780.
    const int hour = Value(time.substr(0, 2)).toInt();
    const int minute = time.size() > 3 ? Value(time.substr(3)).toInt() : 0;
    timedFeatureIcons->update(hour * 60 + minute);
    // Comes after update(), so that the answer can reflect the new time.
    ModuleManager::tell("activities", "setMealTime", timedFeatureIcons->isMealTime());
}

void SceneView::finishMeal() {
    timedFeatureIcons->finishMeal();
}

void SceneView::openActivity(const std::string& name) {
    // The windows are closed first, because closing them after raiseTap() would also close the one
    // it opens. The page is chosen last, when the activities have been asked to open.
    ModuleManager::closeAllModule();
    raiseTap(name);
    if (name == "活动")
        ModuleManager::tell("activities", "showActivity", activities::ActivitiesModule::MEAL);
}

void SceneView::showTimedButton(std::string_view name, int seconds) {
    // A positive number shows the pair and starts its countdown; 0 or less hides the pair and
    // stops it. The pairs must match those in createTimeIcons(). A name that fits neither button
    // has no effect.
    const auto show = [seconds](Countdown& countdown, CustomButton& button, CustomLabel& label) {
        setAllVisible(seconds > 0, &button, &label);
        if (seconds > 0)
            countdown.start(seconds);
        else
            countdown.stop();
    };
    if (name == btnRecruit->name())
        show(*rescuitTimer, *btnRecruit, *lblRecriut);
    else if (name == btnBoxComsume->name())
        show(*timer, *btnBoxComsume, *lblTime);
}

void SceneView::showWarLight() {
    warGlow->setOn(true);
}

void SceneView::hideWarLight() {
    warGlow->setOn(false);
}

void SceneView::stopButtonSlides() {
    for (const auto& slide : buttonSlides)
        slide->cancel();
    buttonSlides.clear();
}

// The slide belongs to buttonSlides, and stopButtonSlides() drops it. So use the returned pointer
// at once, as hideWarArrow() does for its callback, and do not store it.
Tween* SceneView::slideButton(DisplayObject& button, double x) {
    buttonSlides.push_back(moveTo(&button, x, button.y(), BUTTON_SLIDE_SECONDS, ease::in));
    return buttonSlides.back().get();
}

// The arrow moves up from the lower edge of the screen to the button of the campaign. The button for the
// first top-up lies in its way. So this top-up button moves to the left, and so does the offer 宝箱消费
// beside it.
void SceneView::showWarArrow() {
    // A lesson shows its own arrow, also after it has opened a building.
    if (isGuideRunning || isLessonRunning() || warArrow->isVisible())
        return;
    stopButtonSlides();
    const Rect war = btnWar->bounds();
    warArrow->setVisible(true);
    warArrow->place(war.centre().x, height());
    warArrowSlide = moveTo(warArrow.get(), war.centre().x, war.bottom(), 0.8, ease::in);
    // The arrow starts its own animation only after it has arrived beneath the button.
    warArrowSlide->onComplete(this, [this] { warArrow->play(); });

    // Gives the x at which the lower control is centred under the button. With x 854 and centre
    // 900, under a button with centre 798, the result is 854 + 798 - 900 = 752. Comparing centres
    // makes this work for scaled controls too.
    const auto centredX = [](const CustomButton& above, const DisplayObject& below) {
        return below.x() + above.bounds().centre().x - below.bounds().centre().x;
    };
    // The box goes beneath btnAdventure, unless the top-up button takes that place. Then the box
    // moves one further, beneath btnShop.
    const CustomButton* buttonAbove = btnAdventure.get();
    if (btnFirstPay->isVisible()) {
        slideButton(*btnFirstPay, centredX(*btnAdventure, *btnFirstPay));
        if (mcFirstPay)
            mcFirstPay->setOn(false);
        buttonAbove = btnShop.get();
    }
    // The box and its label are moved even while hidden, so they are in the right place if
    // showTimedButton() shows them meanwhile.
    slideButton(*btnBoxComsume, centredX(*buttonAbove, *btnBoxComsume));
    slideButton(*lblTime, centredX(*buttonAbove, *lblTime));
}

void SceneView::hideWarArrow() {
    // Stops slides that are still on their way out, so that they do not work against the way back.
    stopButtonSlides();
    if (warArrowSlide)
        warArrowSlide->cancel();
    warArrow->setVisible(false);
    warArrow->stop();
    if (!btnFirstPay->isVisible())
        return;
    // The light returns only when the button has arrived, and only if the button is still visible
    // then.
    slideButton(*btnFirstPay, width() - 10 - btnFirstPay->width())->onComplete(this, [this] {
        if (mcFirstPay)
            mcFirstPay->setOn(btnFirstPay->isVisible());
    });
    // These are the positions from createTimedButtons(), including the 9 by which the label is set
    // in. Change them together.
    slideButton(*btnBoxComsume, btnAdventure->x());
    slideButton(*lblTime, btnAdventure->x() + 9);
}

}  // namespace game::scene
