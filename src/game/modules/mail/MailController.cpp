#include "game/modules/mail/MailController.h"

#include "game/manager/ModuleManager.h"

namespace game::mail {

void MailController::initialize() {
    listenToView();
    listenToModel();
    // While the connection was lost, the server could not announce new mail.
    gameEvents().on("BackInGame", model(), &MailModel::checkNewMail);
    model()->checkNewMail();
}

void MailController::listenToView() {
    view()->on("addedToStage", this, [this] {
        model()->request("getMailListRequest");
        model()->request("GetEnergyInfoRequest");
    });
    // The number of stamina gifts that the player has taken today starts from 0 again every day.
    onGameEventWhileShown("DayBegan", [this] { model()->request("GetEnergyInfoRequest"); });
    const auto requestWithId = [this](const char* event, const char* service) {
        view()->on(event, this, [this, service](Event& event) {
            model()->request(service, {{"id", event.data}});
        });
    };
    requestWithId("openMail", "openMailRequest");
    requestWithId("getMailReward", "getMailRewardRequest");
    requestWithId("deleteMail", "deleteMailRequest");
    requestOn("sendMail", "sendMailRequest");
    requestOn("dealMail", "dealMailRequest");
    requestOn("getOrderRequest", "ReturnEnergyRequest");
}

void MailController::listenToModel() {
    MailView* window = view();
    model()->on("getMailListResult", window, [this, window] {
        // A closed window must not get the list: it would open a letter, and the letter would count as read.
        if (window->isOnStage())
            window->setData(model()->mailList);
    });
    model()->on("getMailRewardResult", window, &MailView::closeRwardIcon);
    model()->on("deleteMailResult", window, &MailView::clearPane);
    model()->on("deleteEnergyMailResult", window, &MailView::removeEnergy);
    model()->on("sendMailResult", window, &MailView::changeWriteWin);
    model()->on("energyInfoResult", window, &MailView::showGiftCount);
    model()->on("badgeResult", this,
                [](Event& event) { ModuleManager::tell("scene", "setMailFlag", event.data); });
    // The player now sees all letters, also those that have arrived since he opened the window.
    model()->on("mailListLoaded", this, [window] {
        if (window->isOnStage())
            ModuleManager::tell("scene", "setMailFlag", 0);
    });
}

}  // namespace game::mail
