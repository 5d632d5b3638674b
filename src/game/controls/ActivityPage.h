// The base classes for a page of the activities window. The page requests its data whenever it appears, after
// the player has claimed a reward, and when the data may have changed. The feature mealCare is a small
// complete example.
//
//     void LanternModel::initialize() {
//         addOpenRequest("openLanterns", LanternCmd::OPEN);
//         addClaimRequest("takeLantern", LanternCmd::TAKE, {this, &LanternModel::onTaken});
//     }
//     void LanternView::initialize() {
//         addBackdrop();
//         addPeriod(300, 30);
//         add(button("blue48", text("lantern_take")), 700, 380)
//             ->onTap(this, [this] { dispatch("takeLantern"); });
//     }
//     void LanternView::commitData() { list->setDataProvider(make<ListCollection>(data()["list"])); }
//
// The feature's module builds the model, the view and an ActivityPageController. Atlases::loadForWindow()
// loads the pictures of the page.
#pragma once

#include "game/base/Controller.h"
#include "game/controls/CustomLabel.h"
#include "game/records/activity/ActivityListData.h"

namespace game {

/// Returns a period in the time zone of the device, such as "2014-10-9 08:05 ~ 2014-10-16 23:59". `start` and
/// `end` are in Unix seconds.
std::string activityPeriod(std::int64_t start, std::int64_t end, char dateSeparator = '-');

/// Turns off the light around the city's button for activities. Call this when the player has seen what is new,
/// or has claimed it.
void markActivitiesSeen();

class ActivityPage : public View {
public:
    static constexpr double WIDTH = 960;
    static constexpr double HEIGHT = 475;

    ActivityPage() { setSize(WIDTH, HEIGHT); }

    /// The activities window calls this function with the server's record of the activity, whenever the page
    /// is selected. A page without an activity gets no call.
    virtual void setSelectedData(Ref<ActivityListData> activity);
    /// Returns false if the page shows data of an activity other than `activity`. The same page can serve
    /// several activities, and each season counts as an activity of its own.
    bool isFor(const ActivityListData& activity) const;
    /// Takes the data that the server has sent for this page. If the page is not built yet, it shows the data
    /// later.
    void setData(Value data);
    const Value& data() const { return data_; }
    /// True while the player is doing something on the page that must not be interrupted, such as looking at
    /// new cards. The window then changes its list of activities only after the page has raised the bubbling
    /// event "pageFree".
    virtual bool isBusy() const { return false; }

protected:
    /// The server's record of the activity, or null if there is none.
    const Ref<ActivityListData>& selectedData() const { return selectedData_; }
    /// Fills the parts that show selectedData(). Called when there is such a record, and again after every
    /// change.
    virtual void commitSelectedData() {}
    /// Fills the parts that show data(). Called when there is such data, and again after every change.
    virtual void commitData() {}
    void draw() override;

    static constexpr Colour PERIOD_COLOUR = 0x8FC8FF;

    /// Adds the usual panel behind the content of the page.
    void addBackdrop();
    /// Adds a painted background instead of the usual panel, and loads the atlas that contains it.
    Ref<DisplayObject> addPaintedBackdrop(std::string_view picture, const std::string& atlas);
    /// Adds a line with the period of the activity. Until the page has an activity, `fallback` is shown
    /// instead of the period.
    Ref<CustomLabel> addPeriod(double x, double y, std::string_view fallback = {}, char dateSeparator = '-');

private:
    void showPeriod(std::string_view periodText);

    Ref<ActivityListData> selectedData_;
    Value data_;
    Ref<CustomLabel> periodLabel;
    char dateSeparator = '-';
};

/// The model of an activity page. Its opening request loads the data of the page. When the server has
/// accepted it, the model raises `openedEvent` with the reply's value.
class ActivityPageModel : public Model {
public:
    static constexpr const char* OPENED = "pageOpened";

    explicit ActivityPageModel(const char* openedEvent = OPENED) : openedEvent(openedEvent) {}

    const char* const openedEvent;

    /// Sends the opening request again, if there is one.
    virtual void refresh();
    const std::vector<std::string>& claimRequests() const { return claimRequests_; }

protected:
    /// Adds the opening request. If the server refuses it, the page stays unchanged and the player gets no
    /// message.
    void addOpenRequest(std::string_view name, Command command, ServiceOptions options = {});
    /// Adds the opening request. If the server refuses it, the player reads the reason.
    void addOpenRequestShowingRefusal(std::string_view name, Command command, ServiceOptions options = {});
    /// Adds a request that is sent when the view raises an event with the same name. While the request has no
    /// reply, it is not sent again. If the server refuses it, the player reads the reason. If it succeeds,
    /// `onClaimed` is called. In every case, the page is loaded again.
    void addClaimRequest(std::string_view name, Command command, Callback<const Reply&> onClaimed = {},
                         ServiceOptions options = {});

private:
    std::string openRequestName;
    std::vector<std::string> claimRequests_;
};

/// Connects an ActivityPage with its ActivityPageModel. A derived class must call initialize() of this class
/// first.
class ActivityPageController : public ControllerOf<ActivityPageModel, ActivityPage> {
protected:
    void initialize() override;
};

}  // namespace game
