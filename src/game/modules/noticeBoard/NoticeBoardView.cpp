/*
 * Fills the list of titles and shows the text of the selected notice. fillData() replaces the
 * rows, and a selection by the player or by the code reaches onSelected() through the list's
 * "change" event. hasShownText separates the first filling, which selects the first row after a
 * short delay, from later ones, which restore the selection.
 */
#include "game/modules/noticeBoard/NoticeBoardView.h"

#include "engine/time/Clock.h"
#include "game/controls/Create.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/noticeBoard/NoticeBoardItemRenderer.h"
#include "game/records/common/UserData.h"

namespace game::noticeBoard {

namespace {

constexpr double FIRST_NOTICE_DELAY_SECONDS = 0.3;

}  // namespace

// Copied once when the window is built, so a later change of login_award_flag is not seen here.
NoticeBoardView::NoticeBoardView() : isFirstLogin(DataManager::userData->login_award_flag) {
}

void NoticeBoardView::initialize() {
    Window::initialize();
    add(panel(Panel::PANEL_THREE), 32, 32, 304, 576);
    titleList = add(make<List>(cells<NoticeBoardItemRenderer>(), Column{.gap = 8}), 44, 44, 280, 552);
    titleList->setName("notices");
    titleList->setDataProvider(notices);
    titleList->on("change", this, &NoticeBoardView::onSelected);

    const auto heading = add(picture("notice/txt-gonggao"));
    heading->place(632 - heading->width() / 2, 30);
    add(panel(Panel::PANEL_THREE), 350, 92, 578, 516);
    page = add(make<ScrollContainer>(), 372, 108, 534, 484);
    page->setName("notice");
    page->setScrolling(Scrolling::Off, Scrolling::Auto);
    content = page->add(paragraph({.size = 28, .colour = 0xFFFFFF, .leading = 8}), 0, 0, 534);
}

void NoticeBoardView::fillData(const std::vector<Ref<NoticeBoardVO>>& list) {
    // The selection must be read before replaceAll() changes the rows. The list is null until
    // initialize() has run, while `notices` exists from construction.
    const auto openNotice = titleList ? titleList->selectedItem<NoticeBoardVO>() : nullptr;
    notices->replaceAll(list);
    if (!hasShownText)
        after(FIRST_NOTICE_DELAY_SECONDS, this, &NoticeBoardView::selectFirst);
    else if (openNotice)
        selectByTitle(openNotice->title);
}

void NoticeBoardView::selectFirst() {
    // The player may have chosen a row himself during the delay, and that choice must stay.
    if (!hasShownText)
        titleList->setSelectedIndex(0);
}

// Selects the notice with this title again, because newer notices may have changed its position. If it is
// gone, selects none.
void NoticeBoardView::selectByTitle(const std::string& title) {
    const auto found = std::ranges::find(notices->items(), title,
                                         [](const Value& notice) { return notice["title"].toText(); });
    const bool isFound = found != notices->items().end();
    titleList->setSelectedIndex(isFound ? static_cast<int>(found - notices->items().begin()) : -1);
}

void NoticeBoardView::onSelected() {
    const auto notice = titleList->selectedItem<NoticeBoardVO>();
    // If selectByTitle() finds nothing, the index is -1 and the text shown last stays on the page.
    if (!notice)
        return;
    page->scrollToStart();
    content->setText(notice->notice_content + "\n");
    hasShownText = true;
}

void NoticeBoardView::closeWindow() {
    if (page)
        page->scrollToStart();
}

void NoticeBoardView::onTriggeredClose() {
    const bool opensActivities = !isFirstLogin && !DataManager::userData->isGuideRunning();
    if (opensActivities)
        isFirstLogin = 1;
    // The window closes in the usual way unless openByName() reports success for the activities.
    if (!opensActivities || !ModuleManager::openByName("activities"))
        Window::onTriggeredClose();
}

}  // namespace game::noticeBoard
