// A page of the activities window: it asks the server whenever it is shown, and again after every claim.
// modules/mealCare is a small one, whole.
//
//     void LanternModel::initialize() {
//         addOpen("openLanterns", LanternCmd::DEST, LanternCmd::OPEN);
//         addClaim("takeLantern", LanternCmd::DEST, LanternCmd::TAKE, {this, &LanternModel::onTaken});
//     }
//     void LanternView::initialize() {
//         addBackdrop();
//         addPeriod(300, 30);
//         add(button("blue48", text("lantern_take")), 700, 380)->onTap(this, [this] { dispatch("takeLantern"); });
//     }
//     void LanternView::commitData() { list->setDataProvider(make<ListCollection>(data()["list"])); }
//
// The module builds these two and an EventPageController. Its pictures come by Atlases::keepFor().
#pragma once

#include "game/base/Controller.h"
#include "game/controls/CustomLabel.h"
#include "game/records/activity/ActivityListData.h"

namespace game {

/// "2014-10-9 08:05 ~ 2014-10-16 23:59", in the device's time.
std::string eventPeriod(std::int64_t start, std::int64_t end, char dateSeparator = '-');

class EventPage : public View {
public:
    static constexpr double WIDTH = 960;
    static constexpr double HEIGHT = 475;

    EventPage() { setSize(WIDTH, HEIGHT); }

    /// The window hands over the server's event at every selection; pages that are always there get none.
    virtual void setSelectedData(Ref<ActivityListData> event);
    /// Whether its data, if there is any, belongs to this event. A page may serve several, and comes again with
    /// the next season.
    bool isFor(const ActivityListData& other) const;
    /// What the server said of the page. It is kept until the page is built.
    void setData(Value data);
    const Value& data() const { return reply; }
    /// Whether the player looks at something of his own, which no news may take from him. A page says with
    /// "pageFree", which bubbles, that he has closed it.
    virtual bool isBusy() const { return false; }

protected:
    /// Null until there is one.
    const Ref<ActivityListData>& selectedData() const { return event; }
    /// Fill the parts; each is called only once there is something to show.
    virtual void commitSelectedData() {}
    virtual void commitData() {}
    void draw() override;

    static constexpr Colour PERIOD_COLOUR = 0x8FC8FF;

    /// The usual panel behind a page.
    void addBackdrop();
    /// A painted ground in its place: the page's host on the left, and shade for the words.
    Ref<DisplayObject> addNook(std::string_view picture, const std::string& atlas);
    /// The caption and, behind it, the event's period, or `otherwise` while there is no event.
    Ref<CustomLabel> addPeriod(double x, double y, std::string_view otherwise = {}, char dateSeparator = '-');

private:
    void showPeriod(std::string_view words);

    Ref<ActivityListData> event;
    Value reply;
    Ref<CustomLabel> period;
    char dateSeparator = '-';
};

/// Raises `opened` with the value of every good reply to its opening request.
class EventPageModel : public Model {
public:
    static constexpr const char* OPENED = "pageOpened";

    explicit EventPageModel(const char* opened = OPENED) : opened(opened) {}

    const char* const opened;

    /// Sends the opening request, if there is one.
    virtual void refresh();
    const std::vector<std::string>& claims() const { return claimNames; }

protected:
    /// A refusal leaves the page as it is, without a word.
    void addOpen(std::string_view name, int dest, int cmd, ServiceOptions options = {});
    /// The same, but a refusal shows the server's reason.
    void addOpenAloud(std::string_view name, int dest, int cmd, ServiceOptions options = {});
    /// Sent, one at a time, when the view raises an event of this name. A refusal shows the server's reason; a
    /// success calls `onClaimed` and refreshes the page.
    void addClaim(std::string_view name, int dest, int cmd, Callback<const Reply&> onClaimed = {},
                  ServiceOptions options = {});

private:
    std::string openName;
    std::vector<std::string> claimNames;
};

/// Joins an EventPage and its EventPageModel. Derived ones call initialize() first.
class EventPageController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game
