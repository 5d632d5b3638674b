/*
 * Follows each request that turns a copy of one card into another until its result is known.
 * exchange() notes the copies of both cards and sends the request. follow() settles it when the
 * reply has a value; a reply without one leaves the entry marked, and onCardsRenewed() then
 * decides by the number of copies.
 */
#include "game/modules/alchemy/parts/ExchangeModel.h"

#include "game/controls/cards/CardModel.h"
#include "game/controls/decks/CardSetModel.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/alchemy/protect/CardProtectModel.h"

namespace game::alchemy {

namespace {

void tellOfExchange(int from, int to) {
    CardSetModel::instance().followCard(from, to);
    if (auto* list = ModuleManager::model<CardProtectModel>())
        list->onExchanged(from, to);
}

}  // namespace

bool ExchangeModel::Exchange::isDone() const {
    const CardModel& store = CardModel::instance();
    // Both numbers must have moved: from 3 and 0 copies, 2 and 1 count as done, but 2 and 0 do
    // not.
    return store.copiesOf(request["cid"].toInt()) < copiesOfCard && store.copiesOf(to) > copiesOfSuccessor;
}

void ExchangeModel::initialize() {
    CardPickModel::initialize();
    CardModel::instance().on("CardsRenewed", this, &ExchangeModel::onCardsRenewed);
}

void ExchangeModel::exchange(std::string_view service, const Value& data, int to) {
    if (isWaiting(service))
        return;
    const CardModel& store = CardModel::instance();
    // Noted before the request is sent, so that the numbers are those before the exchange.
    underway.push_back({data, to, store.copiesOf(data["cid"].toInt()), store.copiesOf(to)});
    request(service, data);
}

void ExchangeModel::follow(const Reply& reply, int to) {
    const auto found = std::ranges::find(underway, reply.request, &Exchange::request);
    // The reply came too late: onCardsRenewed() has already handled this request.
    if (found == underway.end())
        return;
    if (reply.value.isNone()) {
        found->isUnanswered = true;
        return;
    }
    underway.erase(found);
    if (reply.accepted())
        tellOfExchange(reply.request["cid"].toInt(), to);
}

void ExchangeModel::onCardsRenewed() {
    // Moves the unanswered entries to the end, and `settled` is that part. Entries that still wait
    // for a reply stay in `underway`.
    const auto settled = std::ranges::partition(underway, std::not_fn(&Exchange::isUnanswered));
    const std::vector<Exchange> unanswered(settled.begin(), settled.end());
    underway.erase(settled.begin(), settled.end());
    for (const Exchange& one : unanswered)
        if (one.isDone())
            tellOfExchange(one.request["cid"].toInt(), one.to);
}

}  // namespace game::alchemy
