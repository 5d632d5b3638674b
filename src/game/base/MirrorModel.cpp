#include "game/base/MirrorModel.h"

#include <algorithm>

#include "game/base/Module.h"

namespace game {

void MirrorModel::request(std::string_view name, Value data) {
    if (name != listService && isWaiting(name))
        return;
    // Each request needs its own data object, because isInTurn() recognises a reply by it.
    last = {std::string(name), data.isNone() ? Value::object({{"a1", "1"}}) : std::move(data)};
    open.push_back(last);
    Model::request(name, last.data);
    // The service has not sent the request, because an earlier one still waits for its reply.
    if (!isWaiting(name))
        open.pop_back();
}

bool MirrorModel::isInTurn(const Reply& reply) {
    // Forget requests whose replies were not passed to this function. Otherwise all later replies would seem
    // to be in the wrong order, and the list would be requested again and again.
    std::erase_if(open,
                  [&](const Asked& one) { return one.data != reply.request && !isWaiting(one.service); });
    const auto asked =
        std::find_if(open.begin(), open.end(), [&](const Asked& one) { return one.data == reply.request; });
    const bool isOpen = asked != open.end();
    // A list is also correct if it comes late, as long as no request was sent after it.
    const bool isLastList = last.service == listService && last.data == reply.request;
    const bool isList = isLastList || (isOpen && asked->service == listService);
    // Tell the player only while the window is open. The list is also requested while it is closed.
    if (isList && reply.value.isNone() && owner()->view()->isOnStage())
        tellUnanswered(Unanswered::Told);
    const bool isGood = !reply.value.isNone() && (isOpen ? asked == open.begin() : isLastList);
    if (isOpen)
        open.erase(asked);

    isDoubtful = !isGood || (isDoubtful && !(isList && reply.accepted()));
    // If the server does not send the list, do not request it again and again.
    if (isDoubtful && (!isList || reply.accepted()))
        refresh();
    return isGood;
}

}  // namespace game
