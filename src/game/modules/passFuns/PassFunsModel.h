// Sends the requests of the dice board. The view keeps the data of the replies.
#pragma once

#include "game/base/Model.h"

namespace game::passFuns {

/// Raises "openView", "throwProcCallback", "openTaskCanvaCallback" and "openAwardView" with the server's
/// data. Raises "giveUpTaskCallback" when a task has ended: the player has given it up, paid to finish it, or
/// claimed its reward.
class PassFunsModel : public Model {
public:
    void initialize() override;

private:
    void onThrow(const Reply& reply);
    void onTaskOver(const Reply& reply);
};

}  // namespace game::passFuns
