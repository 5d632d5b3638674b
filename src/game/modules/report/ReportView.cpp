/*
 * Builds the window that lists saved battle reports and opens the popup for sharing one. The list
 * takes its rows from the model's report collection, and a row sends its button taps upwards as
 * events that carry the key of its report. The window answers the share event itself by opening
 * the popup, while saving and deleting leave it as events for others to handle. The popup closes
 * when the model says that sharing succeeded, or when another one is opened.
 */
#include "game/modules/report/ReportView.h"

#include "engine/core/Event.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/controls/windows/Popup.h"
#include "game/modules/report/ReportSharePopup.h"
#include "game/records/report/ReportData.h"

namespace game::report {

namespace {

class ReprotItemRenderer : public BaseListItemRenderer {
    void initialize() override {
        setSize(840, 68);
        add(panel("panel_SEVENTEEN"), 0, 0, 840, 68);
        // This button looks like a close button but deletes the report, so it needs a name of its own.
        // Otherwise the Escape key would press it.
        add(makeCloseButton(), 14, 9, 50, 50)
            ->onTap(this, [this] { bubbleWithKey("DeleteReport"); })
            ->setName("deleteReport");
        lblDate = add(label("font24"), 90, 18);
        add(button("blue48", text("report_share")), 700, 9, 120, 50)
            ->onTap(this, [this] { bubbleWithKey("ShowSharePopup"); })
            ->setName("shareReport");
    }
    void commitData() override { lblDate->setText(text("report_date") + data<ReportData>()->mtime); }
    // Reads the key at the moment of the tap, so a row that has been given another report sends
    // the new key.
    void bubbleWithKey(std::string_view event) { bubble(event, data<ReportData>()->rpt_key); }

    Ref<CustomLabel> lblDate;
};

}  // namespace

void ReportView::initialize() {
    Window::initialize();
    setHasMiddle(false);
    add(label({.size = 32, .colour = Ink::ACCENT, .bold = true}, text("report_latest")), 60, 42);
    add(button("blue48", text("report_save")), 230, 38, 120, 50)->onTap(this, [this] {
        dispatch("SaveReport", "");
    });
    add(button("blue48", text("report_share")), 370, 38, 120, 50)->onTap(this, [this] {
        openSharePopup("");
    });
    add(panel("panel_three"), 40, 108, 880, 448);
    const auto list = add(make<List>(cells<ReprotItemRenderer>(), Column{.gap = 17}), 60, 128, 840, 408);
    list->setScrollBarsVisible(false);
    list->setEmptyText(text("report_none"));
    list->setDataProvider(model()->reportCollection);
    list->on("ShowSharePopup", this, [this](Event& event) { openSharePopup(event.data); });
    add(label({.size = 20, .colour = Ink::PLAIN, .align = Align::Centre}, text("report_limit")), 40, 572,
        880);
    model()->on("ShareSucceed", this, [this] {
        if (sharePopup)
            sharePopup->dispose();
    });
}

void ReportView::openSharePopup(const Value& key) {
    // The old popup must go before the field is overwritten, because afterwards nothing here could
    // reach it.
    if (sharePopup)
        sharePopup->dispose();
    sharePopup = make<ReportSharePopup>(key);
    CustomPopUpManager::addPopUp(sharePopup.get(), this, true);
}

}  // namespace game::report
