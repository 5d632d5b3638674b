/*
 * Leads to other features through a check: openFeature() asks the ModuleManager, openTopUp() asks
 * the channel data, and a failed check shows an alert instead of a window. The confirming
 * functions only put a question in front of openTopUp(), so its payment check still runs after the
 * player has agreed.
 */
#include "game/controls/Doors.h"

#include "game/controls/Create.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/BuildSettings.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/PlatformManager.h"

namespace game {

namespace {

// Some servers refuse without a text.
std::string orNotEnoughGold(std::string_view question) {
    return question.empty() ? text("common_goldShort") : std::string(question);
}

CustomAlert::CloseHandler topUpIfConfirmed(Callback<> onAnswer) {
    return {&gameEvents(), [onAnswer](unsigned answer) {
                // The caller hears of the answer first, so its own work is done before the top-up
                // opens.
                onAnswer();
                if (answer == CustomAlert::OK)
                    openTopUp();
            }};
}

}  // namespace

Module* openFeature(std::string_view name) {
    if (ModuleManager::isAvailable(name))
        return ModuleManager::openByName(name, false);
    showNotOpenYet();
    return nullptr;
}

void showNotOpenYet() {
    CustomAlert::show(text("role_weikaifang"));
}

bool areHiddenFeaturesShown() {
    return BuildSettings::number("allDoors") != 0;
}

bool isTopUpOpen() {
    return PlatformManager::channelData().isPay == 1;
}

bool openTopUp() {
    // The module pointer becomes the result: a missing feature "pay" also gives false, after the
    // message from openFeature().
    if (isTopUpOpen())
        return openFeature("pay");
    CustomAlert::show(text("common_payClose"));
    return false;
}

void confirmTopUp(std::string_view question) {
    CustomAlert::show(orNotEnoughGold(question), true, topUpIfConfirmed({}), text("vip_OpenPay"));
}

void confirmTopUpAfterRefusal(std::string_view question, Callback<> onAnswer) {
    CustomAlert::show(orNotEnoughGold(question), true, topUpIfConfirmed(std::move(onAnswer)), text("map_go"),
                      text("quxiao"));
}

}  // namespace game
