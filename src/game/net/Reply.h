// The server's answer to a request, or a push, in the form in which a model receives it.
#pragma once

#include "game/net/UnansweredNotice.h"
#include "game/records/common/ActionResult.h"
#include "game/utils/Basics.h"

namespace game {

/// Where a reply holds its result record, an ActionResult with `result` and `msg`.
enum class ResultAt {
    /// In the field "actionResult" or "actionresult", or the reply itself is the record. A reply without a
    /// record counts as a success.
    Anywhere,
    /// The reply itself is the record.
    TopLevel,
    /// The reply has no result record, even if a field looks like one. Any reply with a value counts as a
    /// success, except a reply that contains nothing but a refusal.
    None
};

/// Which values of the record's `result` mean success: only 1, or every value except 0.
enum class SuccessIf { One, NotZero };

/// How a service reads its replies, and how its requests affect the screen.
struct ServiceOptions {
    ResultAt result = ResultAt::Anywhere;
    SuccessIf success = SuccessIf::One;
    /// Covers the screen until the reply has arrived or the request has failed.
    bool coversScreen = true;
    /// Ignores a second request while the first one has no reply yet. Use this for everything that spends or
    /// destroys something.
    bool dropsRepeats = false;
    /// The request spends something, but may be repeated before the reply has arrived. As with
    /// `dropsRepeats`, buttons that the reply changes ignore taps for a short time (see kit/Spending.h).
    bool spends = false;
    /// The message for the player when no reply has come. It is shown only if the request covers the screen
    /// or has `dropsRepeats`.
    UnansweredNotice unansweredNotice = UnansweredNotice::Standard;
    /// The name of the service that loads the data on the screen. The model uses it to load the data again
    /// after a request was refused or got no reply. If this is the service's own name, a request without a
    /// reply is sent once more.
    const char* reloadService = nullptr;
    /// Set this if the reply is a list or anything else but an object. Otherwise it counts as a missing reply.
    bool bringsList = false;
    /// Receives pushes with the same numbers, too. Other services receive only replies to their own requests.
    bool acceptsPushes = false;
};

class Reply {
public:
    Reply(Value value, Value request, const ServiceOptions& options = {});

    /// The server's data. None if there is no usable data, for instance because the server reported an error,
    /// did not answer, or the connection was lost.
    const Value value;
    /// The data that was sent with the request. None for a push.
    const Value request;

    /// Returns whether the server did what was requested.
    bool accepted() const { return accepted_; }
    /// Like accepted(), but also shows the server's reason if the request was refused.
    bool acceptedOrShowRefusal() const;
    /// Shows the server's reason to the player if the request was refused with a reason.
    void showRefusal() const;
    /// The result record. Its fields have their default values if the reply had no record.
    const ActionResult& result() const { return *result_; }

private:
    Ref<ActionResult> result_;
    bool accepted_ = false;
};

}  // namespace game
