// The six values of a general, in three rows of two. A tap on the name of a value explains it.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/records/role/RoleUserData.h"

namespace game {

class RoleStatBoxes : public Control {
public:
    void show(const RoleUserData& general);

protected:
    void initialize() override;

private:
    struct Box {
        Ref<CustomLabel> value, rate;
    };

    void addBox(std::size_t index);

    std::vector<Box> boxes;
};

}  // namespace game
