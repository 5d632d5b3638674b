#include "game/modules/mail/MailController.h"

#include "game/manager/ModuleManager.h"
#include "game/modules/mail/MailModel.h"
#include "game/modules/mail/MailView.h"

namespace game::mail {

void MailController::initialize() {
    listenToView();
    listenToModel();
    // Mail that came while the line was down was not announced.
    gameEvents().on("BackInGame", model<MailModel>(), &MailModel::checkForNews);
    model<MailModel>()->checkForNews();
}

void MailController::listenToView() {
    view()->on("addedToStage", this, [this] {
        model()->request("getMailListRequest");
        model()->request("GetEnergyInfoRequest");
    });
    // How many gifts of stamina may be taken today.
    whileShown("DayBegan", [this] { model()->request("GetEnergyInfoRequest"); });
    const auto requestForMail = [this](const char* wish, const char* service) {
        view()->on(wish, this, [this, service](Event& event) {
            model()->request(service, {{"id", event.data}});
        });
    };
    requestForMail("openMail", "openMailRequest");
    requestForMail("getMailReward", "getMailRewardRequest");
    requestForMail("deleteMail", "deleteMailRequest");
    requestOn("sendMail", "sendMailRequest");
    requestOn("dealMail", "dealMailRequest");
    requestOn("getOrderRequest", "ReturnEnergyRequest");
}

void MailController::listenToModel() {
    MailView* window = view<MailView>();
    model()->on("getMailListResult", window, [this, window] {
        // Showing a list opens a mail, which nobody reads while the window is closed.
        if (window->isOnStage())
            window->setData(model<MailModel>()->mailList);
    });
    model()->on("getMailRewardResult", window, &MailView::closeRwardIcon);
    model()->on("deleteMailResult", window, &MailView::clearPane);
    model()->on("deleteEnergyMailResult", window, &MailView::removeEnergy);
    model()->on("sendMailResult", window, &MailView::changeWriteWin);
    model()->on("energyInfoResult", window, &MailView::showGiftCount);
    model()->on("badgeResult", this,
                [](Event& event) { ModuleManager::tell("scene", "setMailFlag", event.data); });
}

}  // namespace game::mail
