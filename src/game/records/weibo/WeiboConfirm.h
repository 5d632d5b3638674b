// The server's conditions for sharing a text on a micro-blog.
#pragma once

#include "game/records/common/ActionResult.h"

namespace game {

struct WeiboConfirm : engine::Record {
    engine::Ref<ActionResult> actionresult;
    /// How often in a day the player receives a reward for sharing.
    int num = 0;
    /// The silver for each time.
    int sivler = 0;
    /// The text to share.
    std::string content;
    /// The web page on which the player connects his account.
    std::string url;
    /// The micro-blog that the player has chosen. The client fills this field.
    int type = 0;
    RECORD(WeiboConfirm, (Record), (actionresult, num, sivler, content, url, type))
};

}  // namespace game
