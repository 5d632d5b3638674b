#include "game/base/MirrorModel.h"

#include <algorithm>

#include "game/base/Module.h"

namespace game {

void MirrorModel::request(std::string_view name, Value data) {
    if (name != listService && isWaiting(name))
        return;
    // A reply brings back the very object that was sent, so each request needs one of its own.
    last = {std::string(name), data.isNone() ? Value::object({{"a1", "1"}}) : std::move(data)};
    open.push_back(last);
    Model::request(name, last.data);
    if (!isWaiting(name))
        open.pop_back();
}

bool MirrorModel::isInTurn(const Reply& reply) {
    // An answer that nobody brought here must not make all later ones look early, and the list be read for ever.
    std::erase_if(open,
                  [&](const Asked& one) { return one.data != reply.request && !isWaiting(one.service); });
    const auto asked =
        std::find_if(open.begin(), open.end(), [&](const Asked& one) { return one.data == reply.request; });
    const bool isOpen = asked != open.end();
    // A list is good however late it comes, as long as nothing was asked after it.
    const bool isLastList = last.service == listService && last.data == reply.request;
    const bool isList = isLastList || (isOpen && asked->service == listService);
    // It is also read for a closed window, of which the player knows nothing.
    if (isList && reply.value.isNone() && owner()->view()->isOnStage())
        tellUnanswered(Unanswered::Told);
    const bool isGood = !reply.value.isNone() && (isOpen ? asked == open.begin() : isLastList);
    if (isOpen)
        open.erase(asked);

    isDoubtful = !isGood || (isDoubtful && !(isList && reply.accepted()));
    // A server that sends no list is not asked for it again and again.
    if (isDoubtful && (!isList || reply.accepted()))
        refresh();
    return isGood;
}

}  // namespace game
