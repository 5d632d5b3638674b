// One kind of request: its numbers, and the function that receives the replies.
#pragma once

#include "game/net/Command.h"
#include "game/net/Reply.h"

namespace game {

/// Raises "unanswered" if no reply came, and "refused" if the server refused the request. Both events contain
/// the data of the request, and are raised after the call of the callback.
class SocketService : public Object {
public:
    SocketService(Command command, Callback<const Reply&> callback, ServiceOptions options = {});

    void request(Value data);
    /// Passes a reply or a push to the callback. The arguments are those of SocketManager::MessageHandler.
    void response(const Value& value, const Value& request, bool isAnswered);

    /// Returns whether a request of this service still waits for its reply.
    bool isWaiting() const;

protected:
    void onDispose() override;

private:
    void deliver(const Value& value, const Value& request);

    const Command command;
    const ServiceOptions options;
    Callback<const Reply&> callback;
};

}  // namespace game
