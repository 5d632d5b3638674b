/*
 * Loads the rows of a calendar and claims their rewards. The reply to the open request is grouped
 * into rows, which replace the old ones before "calendarOpened" is raised. A claim marks its row
 * at once and remembers the earlier flag. An accepted claim shows the rewards and loads all rows
 * again, and any other outcome puts the flag back.
 */
#include "game/controls/calendars/CalendarModel.h"

#include <algorithm>

#include "game/controls/ActivityPage.h"
#include "game/net/cmd/LoginRawardCmd.h"

namespace game {

namespace {

// The server's codes for the types of rewards: silver, cards, items and medals.
const RewardFormat DAILY_REWARD_FORMAT{
    "type", "item_id", "item_num", {{"1", "S"}, {"2", "card"}, {"3", "item"}, {"4", "M"}}};

}  // namespace

CalendarModel::CalendarModel(Services services) : services(std::move(services)) {
}

// For 7 days, the services are "openLoginRaward7Day" and "giveLoginRaward7Day".
CalendarModel::Services CalendarModel::signInServices(int days, Command openCommand, Command claimCommand) {
    const std::string calendar = "LoginRaward" + std::to_string(days) + "Day";
    return {.open = "open" + calendar,
            .openCommand = openCommand,
            .claim = "give" + calendar,
            .claimCommand = claimCommand,
            .lastDay = days};
}

void CalendarModel::initialize() {
    addRequest(services.open, services.openCommand, &CalendarModel::onOpen);
    addService(services.claim, services.claimCommand, &CalendarModel::onClaim,
               {.result = ResultAt::TopLevel, .dropsRepeats = true, .reloadService = services.open.c_str()});
}

void CalendarModel::onOpen(const Reply& reply) {
    curDay = reply.value["curDay"].toInt();
    rows->replaceAll(rowsIn(reply.value));
    dispatch("calendarOpened");
}

// The reply has one list with the rewards of all days. Group them by day.
std::vector<Ref<CalendarRow>> CalendarModel::rowsIn(const Value& reply) const {
    // The map sorts the days, and CalendarPage::rowToShow() needs this order. Entries for days 2,
    // 1, 2 give a row for day 1 with one entry and a row for day 2 with two. Days outside 1 to
    // lastDay are dropped.
    std::map<int, Value> days;
    for (const Value& entry : reply["loginAwardVO"])
        if (const int day = entry[services.field].toInt(); day >= 1 && day <= services.lastDay)
            days.try_emplace(day, Value::array()).first->second.append(entry);
    std::vector<Ref<CalendarRow>> found;
    for (const auto& [day, entries] : days)
        found.push_back(createRow(entries, DAILY_REWARD_FORMAT));
    return found;
}

// Number and flag come from the first entry, so `entries` must not be empty and must all belong to
// one row.
Ref<CalendarRow> CalendarModel::createRow(const Value& entries, const RewardFormat& format) const {
    const auto row = make<CalendarRow>();
    row->number = entries[0][services.field].toInt();
    row->flag = entries[0]["flag"].toInt();
    row->rewards = rewardsOf(entries, format);
    return row;
}

void CalendarModel::claim(int number) {
    // A second claim now could save CLAIMED as the flag to go back to, and a refusal would then
    // leave the row claimed.
    if (isWaiting(services.claim))
        return;
    if (const auto row = findRow(number))
        flagsBeforeClaim[number] = row->flag;
    setFlag(number, CalendarRow::CLAIMED);
    request(services.claim, {{services.field, number}});
}

void CalendarModel::onClaim(const Reply& reply) {
    const int number = reply.request[services.field].toInt();
    // The Ref keeps the row usable even when the rows are replaced.
    const Ref<CalendarRow> row = findRow(number);
    if (reply.acceptedOrShowRefusal()) {
        markActivitiesSeen();
        if (row)
            showClaimedRewards(reply, *row);
        return refresh();
    }
    setFlag(number, flagsBeforeClaim[number]);
}

void CalendarModel::showClaimedRewards(const Reply&, const CalendarRow& claimed) {
    showRewards(claimed.rewards);
}

void CalendarModel::setFlag(int number, int flag) {
    if (const auto row = findRow(number)) {
        row->flag = flag;
        // The flag changed inside the same record, so the collection has to be told.
        rows->update(row);
    }
}

Ref<CalendarRow> CalendarModel::findRow(int number) const {
    for (const Value& entry : rows->items())
        if (const auto row = entry.as<CalendarRow>(); row->number == number)
            return row;
    return nullptr;
}

}  // namespace game
