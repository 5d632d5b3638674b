// The model of a calendar: rewards for certain days or levels. The player can claim each of them once. After
// the player's tap, the row is shown as claimed at once. It changes back if the server refuses or does not
// answer.
//
//     struct WeekModel : CalendarModel {
//         WeekModel() : CalendarModel({"openWeek", WeekCmd::OPEN, "takeDay", WeekCmd::TAKE}) {}
//     };
#pragma once

#include "game/base/Model.h"
#include "game/controls/items/Rewards.h"
#include "game/records/loginRaward/CalendarRow.h"
#include "kit/ListCollection.h"

namespace game {

/// Raises "calendarOpened" when the rows have arrived.
class CalendarModel : public Model {
public:
    /// The two requests of a calendar: `open` loads the rows, and `claim` claims a reward. `openCommand` and
    /// `claimCommand` are their commands.
    struct Services {
        std::string open;
        Command openCommand;
        std::string claim;
        Command claimCommand;
        /// The name of the field that contains the day or level, both in the server's rewards and in the
        /// request for a claim.
        std::string field = "day";
        /// The last day of the calendar.
        int lastDay = 7;
    };
    explicit CalendarModel(Services services);
    /// Returns the services for a calendar that rewards the player for signing in on several days.
    static Services signInServices(int days, Command openCommand, Command claimCommand);

    void initialize() override;
    void refresh() { request(services.open); }
    /// Requests the rewards of the row with this number, and shows the row as claimed. Does nothing while an
    /// earlier request has no reply.
    void claim(int number);

    /// The rows, as CalendarRow records.
    const Ref<kit::ListCollection> rows = make<kit::ListCollection>();
    int curDay = 1;

protected:
    virtual std::vector<Ref<CalendarRow>> rowsIn(const Value& reply) const;
    virtual void showClaimedRewards(const Reply& reply, const CalendarRow& claimed);
    Ref<CalendarRow> createRow(const Value& entries, const RewardFormat& format) const;

private:
    void onOpen(const Reply& reply);
    void onClaim(const Reply& reply);
    void setFlag(int number, int flag);
    Ref<CalendarRow> findRow(int number) const;

    const Services services;
    std::map<int, int> flagsBeforeClaim;
};

/// The rewards for signing in on several days.
template <int DAYS, Command OPEN, Command CLAIM>
class SignInModel : public CalendarModel {
public:
    SignInModel() : CalendarModel(signInServices(DAYS, OPEN, CLAIM)) {}
};

}  // namespace game
