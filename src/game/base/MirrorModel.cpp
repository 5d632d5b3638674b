#include "game/base/MirrorModel.h"

#include <algorithm>

#include "game/base/Module.h"

namespace game {

void MirrorModel::request(std::string_view name, Value data) {
    if (name != listService && isWaiting(name))
        return;
    // Each request needs its own data object, because checkReplyOrder() recognises a reply by it.
    lastRequest = {std::string(name), data.isNone() ? Value::object({{"a1", "1"}}) : std::move(data)};
    openRequests.push_back(lastRequest);
    Model::request(name, lastRequest.data);
    // No request was sent, because there is no service with this name.
    if (!isWaiting(name))
        openRequests.pop_back();
}

bool MirrorModel::checkReplyOrder(const Reply& reply) {
    // Forget requests whose replies were not passed to this function. Otherwise all later replies would seem
    // to be in the wrong order, and the list would be requested again and again.
    std::erase_if(openRequests, [&](const SentRequest& openRequest) {
        return openRequest.data != reply.request && !isWaiting(openRequest.service);
    });
    const auto sentRequest =
        std::find_if(openRequests.begin(), openRequests.end(),
                     [&](const SentRequest& openRequest) { return openRequest.data == reply.request; });
    const bool isOpen = sentRequest != openRequests.end();
    // A list is also correct if it comes late, as long as no request was sent after it.
    const bool isNewestListReply = lastRequest.service == listService && lastRequest.data == reply.request;
    const bool isListReply = isNewestListReply || (isOpen && sentRequest->service == listService);
    // Report a missing reply only while the window is open, because the list is also requested while the
    // window is closed.
    if (isListReply && reply.value.isNone() && owner()->view()->isOnStage())
        showUnansweredNotice(UnansweredNotice::Standard);
    const bool isInOrder =
        !reply.value.isNone() && (isOpen ? sentRequest == openRequests.begin() : isNewestListReply);
    if (isOpen)
        openRequests.erase(sentRequest);

    mustReload = !isInOrder || (mustReload && !(isListReply && reply.accepted()));
    // If the server does not send the list, do not request it again and again.
    if (mustReload && (!isListReply || reply.accepted()))
        refresh();
    return isInOrder;
}

}  // namespace game
