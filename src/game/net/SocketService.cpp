#include "game/net/SocketService.h"

#include "engine/core/Log.h"
#include "game/net/SocketManager.h"
#include "game/net/cmd/ChatCmd.h"
#include "game/net/cmd/SceneCmd.h"
#include "kit/Spending.h"

namespace game {

namespace {

// Returns whether a reply holds nothing but a refusal. A service with ResultAt::None must not read such a
// reply as its data, because all values would be 0.
bool isOnlyRefusal(const Value& reply) {
    return !Reply(reply, {}, {.success = SuccessIf::NotZero}).accepted() &&
           std::ranges::all_of(reply.members(), [](const auto& member) {
               const auto& name = member.first;
               return name == "actionResult" || name == "actionresult" || ActionResult().has(name);
           });
}

// Returns whether the pushes with this number only contain general information: the player's current data, or
// the chat. They are not the answer to a purchase, so they must not make changed buttons ignore touches (see
// kit/Spending.h).
bool isGeneralPush(Command command) {
    return command.dest == SceneCmd::PUSH_DEST || command.dest == ChatCmd::PUSH_DEST;
}

}  // namespace

SocketService::SocketService(Command command, Callback<const Reply&> callback, ServiceOptions options)
    : command(command), options(options), callback(std::move(callback)) {
    if (options.acceptsPushes)
        SocketManager::registerCallback(command, {this, &SocketService::response});
}

void SocketService::request(Value data) {
    if (options.dropsRepeats && isWaiting())
        return;
    if (options.dropsRepeats || options.spends)
        kit::beginSpending();
    if (data.isNone())
        data = SocketManager::lastRequest(command);
    SocketManager::sendMessage(command, std::move(data), {this, &SocketService::response},
                               options.coversScreen);
}

void SocketService::response(const Value& value, const Value& request, bool isAnswered) {
    const bool isReadable = value.isObject() || options.bringsList || options.acceptsPushes || !callback;
    Value readableValue = isReadable ? value : Value();
    // An empty list can be sent as nothing at all.
    if (options.bringsList && isAnswered && value.isNone())
        readableValue = Value::array();
    if (isGeneralPush(command))
        return deliver(readableValue, request);
    kit::showAnswer([&] { deliver(readableValue, request); });
}

void SocketService::deliver(const Value& value, const Value& request) {
    const bool isUnanswered = value.isNone() && !request.isNone();
    if (isUnanswered && (options.coversScreen || options.dropsRepeats))
        showUnansweredNotice(options.unansweredNotice);
    // A push can consist of a refusal: a room that the player can't enter. Its receiver reads it.
    const bool isUsable = options.result != ResultAt::None || options.acceptsPushes || !isOnlyRefusal(value);
    // Show the server's reason to the player here, because the feature receives an empty value instead of the
    // reply.
    if (!isUsable && options.coversScreen)
        Reply(value, request).showRefusal();
    const Reply reply(isUsable ? value : Value(), request, options);
    if (callback)
        callback(reply);
    else
        log("Service:" + command.toString() + " 没有注册回调函数.");
    if (isUnanswered)
        dispatch("unanswered", request);
    else if (!reply.accepted() && !request.isNone())
        dispatch("refused", request);
}

bool SocketService::isWaiting() const {
    return SocketManager::isWaiting(command, this);
}

void SocketService::onDispose() {
    SocketManager::removeCallback(command, this);
    callback = {};
    Object::onDispose();
}

}  // namespace game
