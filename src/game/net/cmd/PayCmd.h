// What the server says when a payment has reached it.
#pragma once

namespace game {

struct PayCmd {
    static constexpr int DEST = 100;
    static constexpr int FINISH_PAY = 112;
};

}  // namespace game
