// The window with the notices. The left side lists their titles, and the right side shows the text of the
// selected notice.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Window.h"
#include "game/records/noticeBoard/NoticeBoardVO.h"
#include "kit/List.h"

namespace game::noticeBoard {

class NoticeBoardView : public Window {
public:
    NoticeBoardView();

    void fillData(const std::vector<Ref<NoticeBoardVO>>& notices);
    /// Scrolls the text back to its start, for the next time the window is opened.
    void closeWindow();

protected:
    void initialize() override;
    void onTriggeredClose() override;

private:
    void onSelected();
    void selectFirst();
    void selectByTitle(const std::string& title);

    /// 0 means that the player can still claim today's login reward. Then the activities open once, when he
    /// closes this window.
    int isFirstLogin;
    bool hasShownText = false;
    Ref<ListCollection> notices = make<ListCollection>();
    Ref<List> titleList;
    Ref<ScrollContainer> page;
    Ref<CustomLabel> content;
};

}  // namespace game::noticeBoard
