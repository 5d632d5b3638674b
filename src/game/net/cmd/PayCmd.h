// The number of the push that confirms a payment.
#pragma once

namespace game {

struct PayCmd {
    static constexpr int DEST = 100;
    static constexpr int FINISH_PAY = 112;
};

}  // namespace game
