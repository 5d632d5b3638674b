// Connects the mail window with its model.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/mail/MailModel.h"
#include "game/modules/mail/MailView.h"

namespace game::mail {

class MailController : public ControllerOf<MailModel, MailView> {
protected:
    void initialize() override;

private:
    void listenToView();
    void listenToModel();
};

}  // namespace game::mail
