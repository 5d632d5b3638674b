/*
 * Carries an activity page from the request to the screen. The controller has the model refresh
 * when the view reaches the stage or one of three news events arrives; an accepted reply comes
 * back as the model's `opened` event and goes to setData(). The setters only store and invalidate,
 * and draw() later calls the commit methods. A claim starts from an event of the view, and its
 * reply causes another refresh.
 */
#include "game/controls/EventPage.h"

#include <ctime>

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/manager/Atlases.h"

namespace game {

namespace {

// std::tm counts years from 1900 and months from 0, hence the additions. Only the clock is padded
// to two digits, as in "2014-10-9 08:05". Its six characters and the closing null fit into the
// eight bytes.
std::string dateAndTime(std::time_t moment, char separator) {
    std::tm local{};
    localtime_r(&moment, &local);
    char clock[8];
    std::strftime(clock, sizeof clock, " %H:%M", &local);
    return std::to_string(local.tm_year + 1900) + separator + std::to_string(local.tm_mon + 1) + separator +
           std::to_string(local.tm_mday) + clock;
}

}  // namespace

std::string eventPeriod(std::int64_t start, std::int64_t end, char dateSeparator) {
    return dateAndTime(start, dateSeparator) + " ~ " + dateAndTime(end, dateSeparator);
}

void EventPage::setSelectedData(Ref<ActivityListData> selected) {
    event = std::move(selected);
    invalidate(Flag::Selected);
}

bool EventPage::isFor(const ActivityListData& other) const {
    return !event || reply.isNone() || (event->type == other.type && event->stime == other.stime);
}

void EventPage::setData(Value data) {
    reply = std::move(data);
    invalidate(Flag::Data);
}

void EventPage::draw() {
    // The event is committed before the reply, so when both are new, commitData() can build on
    // what commitSelectedData() has set up.
    if (isInvalid(Flag::Selected) && event) {
        if (period)
            showPeriod(eventPeriod(event->stime, event->etime, dateSeparator));
        commitSelectedData();
    }
    if (isInvalid(Flag::Data) && !reply.isNone())
        commitData();
}

void EventPage::addBackdrop() {
    add(panel(Panel::PANEL_THIRTEEN), 19, -1, 922, 457);
}

Ref<DisplayObject> EventPage::addNook(std::string_view picture, const std::string& atlas) {
    Atlases::keepFor(this, atlas);
    const auto nook = add(game::picture(picture, atlas), 11, -10);
    nook->setTouchable(false);
    return nook;
}

Ref<CustomLabel> EventPage::addPeriod(double x, double y, std::string_view otherwise, char separator) {
    // Kept in a member because draw() writes the period again when an event is selected.
    dateSeparator = separator;
    period = add(label({.size = 22, .colour = Ink::ACCENT}), x, y);
    period->setMarkup(true);
    showPeriod(otherwise);
    return period;
}

void EventPage::showPeriod(std::string_view words) {
    period->setText(text("activity_time") + coloured(PERIOD_COLOUR, words));
}

void EventPageModel::refresh() {
    if (!openName.empty())
        request(openName);
}

void EventPageModel::addOpen(std::string_view name, int dest, int cmd, ServiceOptions options) {
    openName = name;
    // Taken from the member, not from `name`, because a string_view need not end with a null
    // character. So openName must be assigned first.
    options.asksAgain = openName.c_str();
    const auto onReply = [this](const Reply& reply) {
        if (reply.accepted())
            dispatch(opened, reply.value);
    };
    addService(name, dest, cmd, onReply, options);
}

void EventPageModel::addOpenAloud(std::string_view name, int dest, int cmd, ServiceOptions options) {
    openName = name;
    options.asksAgain = openName.c_str();
    const auto onReply = [this](const Reply& reply) {
        if (reply.acceptedOrTold())
            dispatch(opened, reply.value);
    };
    addService(name, dest, cmd, onReply, options);
}

void EventPageModel::addClaim(std::string_view name, int dest, int cmd, Callback<const Reply&> onClaimed,
                              ServiceOptions options) {
    // The controller reads this list once, in its initialize(), so claims have to be added before
    // that.
    claimNames.emplace_back(name);
    const auto onReply = [this, onClaimed](const Reply& reply) {
        if (reply.acceptedOrTold())
            onClaimed(reply);
        // Load the page again in every case: if the reply was lost, the reward may still have been granted,
        // and a refused reward is no longer available.
        refresh();
    };
    // Set after the caller's options have come in, so a claim is sent this way whatever they say.
    options.once = true;
    addService(name, dest, cmd, onReply, options);
}

void EventPageController::initialize() {
    const auto refresh = [this] { model<EventPageModel>()->refresh(); };
    view()->on("addedToStage", this, refresh);
    for (const char* news : {"BackInGame", "HourBegan", "PaymentArrived"})
        whileShown(news, refresh);
    model()->on(model<EventPageModel>()->opened, this,
                [this](Event& event) { view<EventPage>()->setData(event.data); });
    for (const std::string& claim : model<EventPageModel>()->claims())
        requestOn(claim, claim);
}

}  // namespace game
