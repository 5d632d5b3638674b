// Numbers of the requests and pushes for sharing on a micro-blog.
#pragma once

#include "game/net/Command.h"

namespace game {

struct WeiboCmd {
    static constexpr int DEST = 22;
    static constexpr Command WEIBO_CONFIRM{DEST, 1};
    static constexpr Command WEIBO_SHARE{DEST, 2};
    static constexpr Command WEIBO_CANCEL{DEST, 3};
    static constexpr int PUSH_DEST = 100;
    static constexpr Command BINDING_MICROBLOG{PUSH_DEST, 116};
};

}  // namespace game
