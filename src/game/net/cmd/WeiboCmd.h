// Numbers of the requests and pushes for sharing on a micro-blog.
#pragma once

namespace game {

struct WeiboCmd {
    static constexpr int DEST = 22;
    static constexpr int WEIBO_CONFIRM = 1;
    static constexpr int WEIBO_SHARE = 2;
    static constexpr int WEIBO_CANCEL = 3;
    static constexpr int PUSH_DEST = 100;
    static constexpr int BINDING_MICROBLOG = 116;
};

}  // namespace game
