#include "game/controls/Doors.h"

#include "game/controls/Create.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/BuildSettings.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/PlatformManager.h"

namespace game {

namespace {

CustomAlert::CloseHandler toTopUp(Callback<> answered) {
    return {&gameEvents(), [answered](unsigned answer) {
                answered();
                if (answer == CustomAlert::OK)
                    openTopUp();
            }};
}

}  // namespace

Module* openFeature(std::string_view name) {
    if (ModuleManager::isOffered(name))
        return ModuleManager::openByName(name, false);
    sayNotOpenYet();
    return nullptr;
}

void sayNotOpenYet() {
    CustomAlert::show(text("role_weikaifang"));
}

bool areAllDoorsOpen() {
    return BuildSettings::number("allDoors") != 0;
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
    CustomAlert::show(question.empty() ? text("common_goldShort") : std::string(question), true, toTopUp({}),
                      text("vip_OpenPay"));
}

void offerGold(std::string_view question, Callback<> answered) {
    CustomAlert::show(question, true, toTopUp(std::move(answered)), text("map_go"), text("quxiao"));
}

}  // namespace game
