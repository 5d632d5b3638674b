// Connects the mail window with its model.
#pragma once

#include "game/base/Controller.h"

namespace game::mail {

class MailController : public Controller {
protected:
    void initialize() override;

private:
    void listenToView();
    void listenToModel();
};

}  // namespace game::mail
