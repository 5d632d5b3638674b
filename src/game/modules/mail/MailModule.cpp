/*
 * Puts the mailbox together from its model, its window and the controller that connects them.
 */
#include "game/modules/mail/MailModule.h"

#include "game/modules/mail/MailController.h"
#include "game/modules/mail/MailModel.h"
#include "game/modules/mail/MailView.h"

namespace game::mail {

void MailModule::initialize() {
    build<MailModel, MailView, MailController>();
}

}  // namespace game::mail
