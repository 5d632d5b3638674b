// The window with the notices: their titles on the left, the one picked on the right.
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
    /// The next time the text begins at its top.
    void closeWindow();

protected:
    void initialize() override;
    void onTriggeredClose() override;

private:
    void onPicked();
    void pickFirst();
    void pickAgain(const std::string& title);

    /// 0 while the login reward waits: the first closing leads there.
    int isFirstLogin;
    bool hasShownText = false;
    Ref<ListCollection> notices = make<ListCollection>();
    Ref<List> titles;
    Ref<ScrollContainer> page;
    Ref<CustomLabel> content;
};

}  // namespace game::noticeBoard
