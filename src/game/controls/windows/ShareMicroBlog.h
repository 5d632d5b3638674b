// Asks the player to share a text on a micro-blog for a reward. Raises "initComplete" when it is built, and
// "shareMicroBlogContent" with `content` and `type` when the player agrees.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Popup.h"
#include "game/records/weibo/WeiboConfirm.h"

namespace game {

class ShareMicroBlog : public Popup {
public:
    ShareMicroBlog();

    void setData(Ref<WeiboConfirm> data);

protected:
    void initialize() override;
    void draw() override;

private:
    void share();
    void commitData();

    Ref<WeiboConfirm> data;
    Ref<CustomLabel> rewardDescription;
    Ref<Image> silverIcon;
    Ref<CustomLabel> rewardLabel;
    Ref<CustomLabel> content;
};

}  // namespace game
