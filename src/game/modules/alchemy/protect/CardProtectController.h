// Joins the list of protected cards with its model.
#pragma once

#include "game/base/Controller.h"

namespace game::alchemy {

class CardProtectController : public Controller {
public:
    /// The ids of the protected cards: "11,7,205"
    std::string combinAllLockCard() const;

protected:
    void initialize() override;
};

}  // namespace game::alchemy
