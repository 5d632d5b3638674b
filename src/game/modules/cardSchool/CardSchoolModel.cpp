#include "game/modules/cardSchool/CardSchoolModel.h"

#include "game/base/Say.h"
#include "game/controls/decks/CardSetModel.h"
#include "game/net/cmd/CardSetCmd.h"

namespace game::cardSchool {

void CardSchoolModel::initialize() {
    using Cmd = CardSetCmd;
    const auto asks = [](const char* itself) {
        return ServiceOptions{.success = SuccessIf::NotZero, .asksAgain = itself};
    };
    constexpr ServiceOptions CLAIMS{.result = ResultAt::TopLevel,
                                    .success = SuccessIf::NotZero,
                                    .once = true,
                                    .asksAgain = "GET_COLLEGE_AWARD_INFO"};
    constexpr ServiceOptions ACTS{.result = ResultAt::TopLevel, .success = SuccessIf::NotZero, .once = true};
    addService("GET_CARD_COLLEGE", Cmd::DEST, Cmd::GET_CARD_COLLEGE, &CardSchoolModel::onOverview,
               asks("GET_CARD_COLLEGE"));
    addService("GET_SER_LIST", Cmd::DEST, Cmd::GET_SER_LIST, &CardSchoolModel::onSeries,
               asks("GET_SER_LIST"));
    addService("GET_COLLEGE_AWARD_INFO", Cmd::DEST, Cmd::GET_COLLEGE_AWARD_INFO, &CardSchoolModel::onGifts,
               {.success = SuccessIf::NotZero, .asksAgain = "GET_COLLEGE_AWARD_INFO", .bringsList = true});
    addService("GET_COLLEGE_AWARD", Cmd::DEST, Cmd::GET_COLLEGE_AWARD, &CardSchoolModel::onClaimed, CLAIMS);
    addService("NEW_CARD_SET_UP", Cmd::DEST, Cmd::NEW_CARD_SET_UP, &CardSchoolModel::onSetUp, ACTS);
    addService("PUT_CARD_IN", Cmd::DEST, Cmd::PUT_CARD_IN, ACTS);
    addService("BUILD_SET_AND_PUT", Cmd::DEST, Cmd::BUILD_SET_AND_PUT, ACTS);
}

void CardSchoolModel::onOverview(const Reply& reply) {
    if (!reply.accepted())
        return;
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

void CardSchoolModel::onGifts(const Reply& reply) {
    if (!reply.accepted())
        return;
    cardSchoolGiftsCollection75->replaceAll(reply.value[0]["award_list"]);
    cardSchoolGiftsCollection100->replaceAll(reply.value[1]["award_list"]);
    dispatch("getCollegeAwardInfoResult", reply.value);
}

void CardSchoolModel::onClaimed(const Reply& reply) {
    if (reply.accepted())
        say("cardSchool_lingquchenggong");
}

void CardSchoolModel::onSetUp(const Reply& reply) {
    sayMessageOf(reply);
    // The server may have added a deck and put it into use, so load the decks again.
    CardSetModel::instance().reloadAll();
    if (reply.accepted())
        dispatch("newCardSetUpResult");
}

}  // namespace game::cardSchool
