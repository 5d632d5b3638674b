#include "game/controls/Doors.h"

#include "game/controls/Create.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/PlatformManager.h"

namespace game {

Module* openFeature(std::string_view name) {
    if (ModuleManager::isOffered(name))
        return ModuleManager::openByName(name, false);
    sayNotOpenYet();
    return nullptr;
}

void sayNotOpenYet() {
    CustomAlert::show(text("role_weikaifang"));
}

bool isTopUpOpen() {
    return PlatformManager::channelData().isPay == 1;
}

bool openTopUp() {
    if (isTopUpOpen())
        return openFeature("pay");
    CustomAlert::show(text("common_payClose"));
    return false;
}

void offerTopUp(std::string_view question) {
    const auto onAnswer = [](unsigned answer) {
        if (answer == CustomAlert::OK)
            openTopUp();
    };
    CustomAlert::show(question.empty() ? text("common_goldShort") : std::string(question), true,
                      {&gameEvents(), onAnswer}, text("vip_OpenPay"));
}

}  // namespace game
