/*
 * Registers the school's server requests and turns their replies into collections and events. An
 * accepted loading reply first replaces the entries of the shared collections and then raises an
 * event, because the view reads the collections when it handles that event. A refused loading
 * reply changes nothing, so the pages keep their earlier entries.
 */
#include "game/modules/cardSchool/CardSchoolModel.h"

#include "game/base/Notices.h"
#include "game/controls/decks/CardSetModel.h"
#include "game/net/cmd/CardSetCmd.h"

namespace game::cardSchool {

void CardSchoolModel::initialize() {
    using Cmd = CardSetCmd;
    const auto reloadOptions = [](const char* serviceName) {
        return ServiceOptions{.success = SuccessIf::NotZero, .reloadService = serviceName};
    };
    // The loading services name themselves for the reload; a claim names the one that loads the
    // rewards, because onClaimed stores nothing itself.
    constexpr ServiceOptions CLAIM_OPTIONS{.result = ResultAt::TopLevel,
                                           .success = SuccessIf::NotZero,
                                           .dropsRepeats = true,
                                           .reloadService = "GET_COLLEGE_AWARD_INFO"};
    constexpr ServiceOptions BUILD_OPTIONS{
        .result = ResultAt::TopLevel, .success = SuccessIf::NotZero, .dropsRepeats = true};
    addService("GET_CARD_COLLEGE", Cmd::GET_CARD_COLLEGE, &CardSchoolModel::onOverview,
               reloadOptions("GET_CARD_COLLEGE"));
    addService("GET_SER_LIST", Cmd::GET_SER_LIST, &CardSchoolModel::onSeries, reloadOptions("GET_SER_LIST"));
    addService(
        "GET_COLLEGE_AWARD_INFO", Cmd::GET_COLLEGE_AWARD_INFO, &CardSchoolModel::onRewards,
        {.success = SuccessIf::NotZero, .reloadService = "GET_COLLEGE_AWARD_INFO", .bringsList = true});
    addService("GET_COLLEGE_AWARD", Cmd::GET_COLLEGE_AWARD, &CardSchoolModel::onClaimed, CLAIM_OPTIONS);
    addService("NEW_CARD_SET_UP", Cmd::NEW_CARD_SET_UP, &CardSchoolModel::onDeckBuilt, BUILD_OPTIONS);
    // No page uses the next two services.
    addService("PUT_CARD_IN", Cmd::PUT_CARD_IN, BUILD_OPTIONS);
    addService("BUILD_SET_AND_PUT", Cmd::BUILD_SET_AND_PUT, BUILD_OPTIONS);
}

void CardSchoolModel::onOverview(const Reply& reply) {
    if (!reply.accepted())
        return;
    // The position in type_list decides the tab: entry 0 feeds the second tab and entry 1 the
    // third, while new_list feeds the first.
    normalCardCollegeCollection->replaceAll(reply.value["type_list"][0]);
    highCardCollegeCollection->replaceAll(reply.value["type_list"][1]);
    actionCardCollegeCollection->replaceAll(reply.value["new_list"]);
    dispatch("getCardCollegeResult");
}

void CardSchoolModel::onSeries(const Reply& reply) {
    if (!reply.accepted())
        return;
    serCardCollection->replaceAll(reply.value["list"]);
    dispatch("getSerListResult", reply.value);
}

void CardSchoolModel::onRewards(const Reply& reply) {
    if (!reply.accepted())
        return;
    // The rewards are told apart by position alone: entry 0 is the one for 75 % and entry 1 the
    // one for 100 %.
    cardSchoolGiftsCollection75->replaceAll(reply.value[0]["award_list"]);
    cardSchoolGiftsCollection100->replaceAll(reply.value[1]["award_list"]);
    dispatch("getCollegeAwardInfoResult", reply.value);
}

void CardSchoolModel::onClaimed(const Reply& reply) {
    if (reply.accepted())
        showNotice("cardSchool_lingquchenggong");
}

// The message and the reload of the decks happen for a refused reply too; only the event depends
// on acceptance.
void CardSchoolModel::onDeckBuilt(const Reply& reply) {
    showMessageOf(reply);
    // The server may have added a deck, so load the decks again.
    CardSetModel::instance().reloadAll();
    if (reply.accepted())
        dispatch("newCardSetUpResult");
}

}  // namespace game::cardSchool
