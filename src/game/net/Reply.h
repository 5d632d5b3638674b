// What a model hears when the server answers.
#pragma once

#include "game/base/Basics.h"
#include "game/net/Unanswered.h"
#include "game/records/common/ActionResult.h"

namespace game {

/// Where in a reply the result record stands.
enum class ResultAt {
    /// Under "actionResult" or "actionresult", or the reply is the record itself. A reply without one is
    /// good.
    Anywhere,
    /// The reply is the record.
    TopLevel,
    /// There is none, though a field may look like one: any reply with a value is good.
    None
};

enum class SuccessIf { One, NotZero };

/// How a service answers, and what its requests do to the screen.
struct ServiceOptions {
    ResultAt result = ResultAt::Anywhere;
    SuccessIf success = SuccessIf::One;
    /// Covers the screen until the reply is there.
    bool covers = true;
    /// Drops a second request while the first one is on its way. For everything that spends or destroys.
    bool once = false;
    /// What is asked for is paid for, or used up, though it may be asked again before the reply: as if it was `once`,
    /// whatever the reply changes takes no press while it is new (kit/Spending.h).
    bool spends = false;
    /// What the player reads when no reply comes to a request that covers the screen or is `once`.
    Unanswered unanswered = Unanswered::Told;
    /// The model's service that is asked after a loss or a refusal. If the line was cut, windows open anew.
    const char* asksAgain = nullptr;
    /// The reply is a list. Everywhere else whatever is no record counts as no reply.
    bool bringsList = false;
    /// Also hears what the server says unasked. Other services are only made for what they asked.
    bool isPushed = false;
};

class Reply {
public:
    Reply(Value value, Value request, const ServiceOptions& options = {});

    /// What the server sent. None when it refused the request, or the connection was lost.
    const Value value;
    /// The very data that went out with the request; none when the server spoke unasked.
    const Value request;

    /// Whether the action was done.
    bool accepted() const { return good; }
    /// The same; if not, the player reads the server's reason.
    bool acceptedOrTold() const;
    /// Shows the server's reason, if the action was refused and it gave one.
    void tellRefusal() const;
    /// The result record; a blank one when none came.
    const ActionResult& result() const { return *record; }

private:
    Ref<ActionResult> record;
    bool good = false;
};

}  // namespace game
