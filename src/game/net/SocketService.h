// One kind of request: its numbers on the wire, and who hears the answer.
#pragma once

#include "game/net/Reply.h"

namespace game {

/// Raises "unanswered" when no reply has come, after the callback has heard of it.
class SocketService : public Object {
public:
    SocketService(int dest, int cmd, Callback<const Reply&> callback, ServiceOptions options = {});

    void request(Value data);
    /// Hands a reply or a push to the callback.
    void response(const Value& value, const Value& request);

    /// Whether a request is on its way.
    bool isWaiting() const;

protected:
    void onDispose() override;

private:
    void tell(const Value& value, const Value& request);

    const int dest;
    const int cmd;
    const ServiceOptions options;
    Callback<const Reply&> callback;
};

}  // namespace game
