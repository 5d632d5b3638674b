// The requests of the dice board. What they bring is kept by its view.
#pragma once

#include "game/base/Model.h"

namespace game::passFuns {

/// Raises "openView", "throwProcCallback", "openTaskCanvaCallback" and "openAwardView" with what the server
/// says, and "giveUpTaskCallback" when a task is over, however it ended.
class PassFunsModel : public Model {
public:
    void initialize() override;

private:
    void onThrow(const Reply& reply);
    void onTaskOver(const Reply& reply);
};

}  // namespace game::passFuns
