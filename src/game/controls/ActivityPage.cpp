/*
 * Carries an activity page's data from request to screen. The controller has the model send its
 * opening request when the page appears or certain game events arrive, and passes the value of an
 * accepted reply to the view. The view's setters only store what they get and mark it invalid;
 * draw() fills the parts later. A claim that gets its reply ends in the same opening request, so
 * the page shows the state after the claim.
 */
#include "game/controls/ActivityPage.h"

#include <ctime>

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"

namespace game {

namespace {

std::string dateAndTime(std::time_t unixSeconds, char separator) {
    std::tm localTime{};
    localtime_r(&unixSeconds, &localTime);
    char timeText[8];
    std::strftime(timeText, sizeof timeText, " %H:%M", &localTime);
    // tm_year counts from 1900 and tm_mon from 0, so 114 and 9 give "2014-10". Month and day get
    // no leading zero, unlike the hours and minutes.
    return std::to_string(localTime.tm_year + 1900) + separator + std::to_string(localTime.tm_mon + 1) +
           separator + std::to_string(localTime.tm_mday) + timeText;
}

}  // namespace

std::string activityPeriod(std::int64_t start, std::int64_t end, char dateSeparator) {
    return dateAndTime(start, dateSeparator) + " ~ " + dateAndTime(end, dateSeparator);
}

void ActivityPage::setSelectedData(Ref<ActivityListData> selected) {
    selectedData_ = std::move(selected);
    invalidate(Flag::Selected);
}

bool ActivityPage::isFor(const ActivityListData& activity) const {
    // Until both a record and data are present, the page shows nothing of another activity, so the
    // answer is true. The start time tells apart two seasons of the same type.
    return !selectedData_ || data_.isNone() ||
           (selectedData_->type == activity.type && selectedData_->stime == activity.stime);
}

void ActivityPage::setData(Value data) {
    data_ = std::move(data);
    invalidate(Flag::Data);
}

void ActivityPage::draw() {
    if (isInvalid(Flag::Selected) && selectedData_) {
        // The label exists only if the derived page has called addPeriod().
        if (periodLabel)
            showPeriod(activityPeriod(selectedData_->stime, selectedData_->etime, dateSeparator));
        commitSelectedData();
    }
    // Data comes after the record, so when both have changed, commitData() runs with
    // selectedData() already committed.
    if (isInvalid(Flag::Data) && !data_.isNone())
        commitData();
}

void ActivityPage::addBackdrop() {
    add(panel(Panel::PANEL_THIRTEEN), 19, -1, 922, 457);
}

Ref<DisplayObject> ActivityPage::addPaintedBackdrop(std::string_view picture, const std::string& atlas) {
    Atlases::loadForWindow(this, atlas);
    const auto backdrop = add(game::picture(picture, atlas), 11, -10);
    backdrop->setTouchable(false);
    return backdrop;
}

Ref<CustomLabel> ActivityPage::addPeriod(double x, double y, std::string_view fallback, char separator) {
    dateSeparator = separator;
    periodLabel = add(label({.size = 22, .colour = Ink::ACCENT}), x, y);
    periodLabel->setMarkup(true);
    showPeriod(fallback);
    return periodLabel;
}

void ActivityPage::showPeriod(std::string_view periodText) {
    periodLabel->setText(text("activity_time") + coloured(PERIOD_COLOUR, periodText));
}

void markActivitiesSeen() {
    DataManager::userData->updateValue("activity_flag", 0);
}

void ActivityPageModel::refresh() {
    if (!openRequestName.empty())
        request(openRequestName);
}

void ActivityPageModel::addOpenRequest(std::string_view name, Command command, ServiceOptions options) {
    openRequestName = name;
    // The pointer must refer to the member, because it has to outlive this call and end in a null
    // character, which a string_view does not guarantee. Changing openRequestName later would
    // affect it.
    options.reloadService = openRequestName.c_str();
    const auto onReply = [this](const Reply& reply) {
        if (reply.accepted())
            dispatch(openedEvent, reply.value);
    };
    addService(name, command, onReply, options);
}

void ActivityPageModel::addOpenRequestShowingRefusal(std::string_view name, Command command,
                                                     ServiceOptions options) {
    openRequestName = name;
    options.reloadService = openRequestName.c_str();
    const auto onReply = [this](const Reply& reply) {
        if (reply.acceptedOrShowRefusal())
            dispatch(openedEvent, reply.value);
    };
    addService(name, command, onReply, options);
}

void ActivityPageModel::addClaimRequest(std::string_view name, Command command,
                                        Callback<const Reply&> onClaimed, ServiceOptions options) {
    // The controller reads this list to connect the view's events, so claims must be added before
    // its initialize() runs.
    claimRequests_.emplace_back(name);
    const auto onReply = [this, onClaimed](const Reply& reply) {
        if (reply.acceptedOrShowRefusal()) {
            markActivitiesSeen();
            onClaimed(reply);
        }
        // Load the page again in every case: if the reply was lost, the reward may still have been granted,
        // and a refused reward is no longer available.
        refresh();
    };
    // Set here, so it overrides whatever the caller has passed in the options.
    options.dropsRepeats = true;
    addService(name, command, onReply, options);
}

void ActivityPageController::initialize() {
    const auto refresh = [this] { model()->refresh(); };
    view()->on("addedToStage", this, refresh);
    for (const char* eventName : {"BackInGame", "HourBegan", "PaymentArrived"})
        onGameEventWhileShown(eventName, refresh);
    model()->on(model()->openedEvent, this, [this](Event& event) { view()->setData(event.data); });
    // The claim's name serves both as the view's event and as the model's request.
    for (const std::string& claim : model()->claimRequests())
        requestOn(claim, claim);
}

}  // namespace game
