// What the server offers for sharing on a micro-blog.
#pragma once

#include "game/records/common/ActionResult.h"

namespace game {

struct WeiboConfirm : engine::Record {
    engine::Ref<ActionResult> actionresult;
    /// How many shares are rewarded a day.
    int num = 0;
    /// Silver for each.
    int sivler = 0;
    /// The text to share.
    std::string content;
    /// Where the player binds an account.
    std::string url;
    /// Which service; set by the client.
    int type = 0;
    RECORD(WeiboConfirm, (Record), (actionresult, num, sivler, content, url, type))
};

}  // namespace game
