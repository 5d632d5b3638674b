// Rewards that wait for their day or level, each claimed once. A claimed row says so at once, and takes it back
// when the server refuses.
//
//     struct WeekModel : CalendarModel {
//         WeekModel() : CalendarModel({"openWeek", WeekCmd::DEST, WeekCmd::OPEN, "takeDay", WeekCmd::TAKE}) {}
//     };
#pragma once

#include "game/base/Model.h"
#include "game/controls/items/Rewards.h"
#include "game/records/loginRaward/CalendarRow.h"
#include "kit/ListCollection.h"

namespace game {

/// Raises "calendarOpened" when the server has told of the rows.
class CalendarModel : public Model {
public:
    struct Services {
        std::string open;
        int dest, openCmd;
        std::string claim;
        int claimCmd;
        /// What a claim and the rewards call the day, and how many there are.
        std::string field = "day";
        int last = 7;
    };
    explicit CalendarModel(Services services);
    /// Of a calendar of the player's sign-ins.
    static Services servicesFor(int days, int openCmd, int claimCmd);

    void initialize() override;
    void refresh() { request(services.open); }
    /// By the number of a row, which is told as claimed from now on.
    void claim(int number);

    /// Of CalendarRow.
    const Ref<kit::ListCollection> rows = make<kit::ListCollection>();
    int curDay = 1;

protected:
    virtual std::vector<Ref<CalendarRow>> rowsIn(const Value& reply) const;
    virtual void tell(const Reply& reply, const CalendarRow& claimed);
    Ref<CalendarRow> rowOf(const Value& entries, const RewardSource& source) const;

private:
    void onOpen(const Reply& reply);
    void onClaim(const Reply& reply);
    void mark(int number, int flag);
    Ref<CalendarRow> find(int number) const;

    const Services services;
    std::map<int, int> flagsBefore;
};

/// What signing in on so many days brings.
template <int DAYS, int OPEN_CMD, int CLAIM_CMD>
class SignInModel : public CalendarModel {
public:
    SignInModel() : CalendarModel(servicesFor(DAYS, OPEN_CMD, CLAIM_CMD)) {}
};

}  // namespace game
