#include "game/modules/noticeBoard/NoticeBoardView.h"

#include "engine/time/Clock.h"
#include "game/controls/Create.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/noticeBoard/NoticeBoardItemRenderer.h"
#include "game/records/common/UserData.h"

namespace game::noticeBoard {

namespace {

constexpr double TIME_TO_FIRST = 0.3;

}  // namespace

NoticeBoardView::NoticeBoardView() : isFirstLogin(DataManager::userData->login_award_flag) {
}

void NoticeBoardView::initialize() {
    Window::initialize();
    add(panel(Panel::PANEL_THREE), 32, 32, 304, 576);
    titles = add(make<List>(cells<NoticeBoardItemRenderer>(), Column{.gap = 8}), 44, 44, 280, 552);
    titles->setName("notices");
    titles->setDataProvider(notices);
    titles->on("change", this, &NoticeBoardView::onPicked);

    const auto heading = add(picture("notice/txt-gonggao"));
    heading->place(632 - heading->width() / 2, 30);
    add(panel(Panel::PANEL_THREE), 350, 92, 578, 516);
    page = add(make<ScrollContainer>(), 372, 108, 534, 484);
    page->setName("notice");
    page->setScrolling(Scrolling::Off, Scrolling::Auto);
    content = page->add(paragraph({.size = 28, .colour = 0xFFFFFF, .leading = 8}), 0, 0, 534);
}

void NoticeBoardView::fillData(const std::vector<Ref<NoticeBoardVO>>& list) {
    const auto read = titles ? titles->selectedItem<NoticeBoardVO>() : nullptr;
    notices->replaceAll(list);
    if (!hasShownText)
        after(TIME_TO_FIRST, this, &NoticeBoardView::pickFirst);
    else if (read)
        pickAgain(read->title);
}

void NoticeBoardView::pickFirst() {
    if (!hasShownText)
        titles->setSelectedIndex(0);
}

// Selects the notice with this title again. If newer notices have been added, its position has changed.
void NoticeBoardView::pickAgain(const std::string& title) {
    const auto same =
        std::ranges::find(notices->items(), title, [](const Value& one) { return one["title"].toText(); });
    const bool isThere = same != notices->items().end();
    titles->setSelectedIndex(isThere ? static_cast<int>(same - notices->items().begin()) : -1);
}

void NoticeBoardView::onPicked() {
    const auto notice = titles->selectedItem<NoticeBoardVO>();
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
    const bool leadsOn = !isFirstLogin && !DataManager::userData->isBeingTaught();
    if (leadsOn)
        isFirstLogin = 1;
    if (!leadsOn || !ModuleManager::openByName("activities"))
        Window::onTriggeredClose();
}

}  // namespace game::noticeBoard
