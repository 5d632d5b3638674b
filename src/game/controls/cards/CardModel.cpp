#include "game/controls/cards/CardModel.h"

#include "engine/core/Log.h"
#include "engine/time/Clock.h"
#include "game/base/Module.h"
#include "game/controls/Create.h"
#include "game/controls/cards/CardFilter.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/net/SocketConnection.h"
#include "game/net/cmd/CardPushCmd.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/common/CareerData.h"

namespace game {

namespace {

// Creates a card from an entry of the server's list. Returns null if the tables don't contain the card.
// DataManager would return another card in its place, and the player would seem to own that card.
Ref<CardItemData> createCard(const Value& entry) {
    const int id = entry["cid"].toInt();
    if (!DataManager::cardMap.contains(id)) {
        log("the server speaks of the unknown card " + std::to_string(id));
        return nullptr;
    }
    auto card = make<CardItemData>();
    card->copy(DataManager::getCardByID(id).get());
    card->tid = entry["tid"].toInt();
    card->num = entry["num"].toInt();
    card->status = entry["status"].toInt();
    card->isLock = entry["locked"].toInt() == 1;
    return card;
}

// Returns the fields that come from the server and not from the tables.
auto serverFields(CardItemData& card) {
    return std::tie(card.tid, card.num, card.status, card.isLock);
}

// Returns the rows for a drop-down list: first a row for all careers, then a row for each career.
Ref<kit::ListCollection> careerRows(std::string_view textKeyOfAll, int firstId, int lastId) {
    auto rows = make<kit::ListCollection>();
    rows->append({{"text", text(textKeyOfAll)}, {"career", firstId}});
    for (int id = firstId + 1; id <= lastId; ++id)
        if (const auto career = DataManager::careerMap.find(id); career != DataManager::careerMap.end())
            rows->append({{"text", career->second->name}, {"career", id}});
    return rows;
}

}  // namespace

CardModel& CardModel::instance() {
    if (!ModuleManager::model<CardModel>())
        ModuleManager::registerModule("main");
    if (auto* cardModel = ModuleManager::model<CardModel>())
        return *cardModel;
    throw std::logic_error("the game offers no card store");
}

void CardModel::initialize() {
    addService("initCard", CardSetCmd::INIT_CARD, &CardModel::onCards, {.coversScreen = false});
    addPush(CardPushCmd::UPDATE_CARD, [this](const Reply& push) { updateCardCallback(push.value); });
    gameEvents().on("BackInGame", this, [this] {
        if (isLoaded)
            reload();
    });
}

int CardModel::copiesOwned(int card) const {
    const auto owned = cardMap.find(card);
    return owned == cardMap.end() ? 0 : owned->second->num;
}

void CardModel::reload() {
    isUpToDate_ = false;
    request("initCard");
}

void CardModel::onCards(const Reply& reply) {
    retryTimer->stop();
    if (!reply.accepted()) {
        log("获取卡牌列表失败, msg:" + reply.result().msg);
        // Request the list again: cards may have changed while the connection was lost, and the server
        // doesn't repeat such changes.
        if (isLoaded && SocketConnection::instance().isConnected())
            retryTimer->start();
        owner()->dispatch("InitCardFailed", reply.result().msg);
        return;
    }
    replaceCards(reply.value["cardInfoListVO"]["listVO"]);
    isLoaded = isUpToDate_ = true;
    dispatch("CardsRenewed");
    owner()->dispatch("InitCardComplete");
}

// Screens keep references to the cards. So change the existing objects, and don't replace them. Some servers also
// list cards of which the player has no copy left.
void CardModel::replaceCards(const Value& list) {
    auto previousCards = std::exchange(cardMap, {});
    for (const Value& entry : list) {
        const auto newCard = createCard(entry);
        if (!newCard || newCard->num <= 0)
            continue;
        const auto previousCard = previousCards.extract(newCard->id);
        const auto& card = cardMap[newCard->id] = previousCard ? previousCard.mapped() : newCard;
        if (previousCard && serverFields(*card) == serverFields(*newCard))
            continue;
        serverFields(*card) = serverFields(*newCard);
        if (isLoaded)
            reportChange(card);
    }
    for (const auto& [id, gone] : previousCards) {
        gone->num = 0;
        reportChange(gone);
    }
}

void CardModel::updateCardCallback(const Value& entry) {
    Ref<CardItemData> card;
    if (const auto owned = cardMap.find(entry["cid"].toInt()); owned != cardMap.end()) {
        card = owned->second;
        const int newCount = entry["num"].toInt();
        // Some servers send all cards again although nothing has changed.
        if (std::exchange(card->num, newCount) == newCount)
            return;
    } else if (!(card = createCard(entry))) {
        return;
    }
    if (card->num > 0)
        cardMap[card->id] = card;
    else
        cardMap.erase(card->id);
    reportChange(card);
}

void CardModel::reportChange(Ref<CardItemData> card) {
    if (changedCards.empty())
        after(0, this, &CardModel::raiseUpdate);
    if (std::find(changedCards.begin(), changedCards.end(), card) == changedCards.end())
        changedCards.push_back(std::move(card));
}

void CardModel::raiseUpdate() {
    dispatch("UpdateCard", std::exchange(changedCards, {}));
}

std::vector<Ref<CardItemData>> CardModel::getAllCard(bool isClone) const {
    std::vector<Ref<CardItemData>> all;
    for (const auto& [id, card] : cardMap)
        all.push_back(isClone ? card->clone() : card);
    return all;
}

std::string CardModel::md5String() const {
    std::string text;
    for (const auto& [id, card] : cardMap)
        text += std::to_string(id) + ":" + std::to_string(card->num) + "|";
    return text;
}

Ref<kit::ListCollection> CardModel::qualityPickData() {
    constexpr int MAX_QUALITY = 5;
    auto rows = make<kit::ListCollection>();
    for (int quality = 0; quality <= MAX_QUALITY; ++quality) {
        const std::string key = quality == 0 ? "quality_all" : "quality_" + std::to_string(quality);
        rows->append({{"text", text(key)}, {"quality", quality}});
    }
    return rows;
}

Ref<kit::ListCollection> CardModel::armyCareerPickData() {
    return careerRows("race_all", 0, 5);
}

Ref<kit::ListCollection> CardModel::expCareerPickData() {
    return careerRows("race_all", 0, 8);
}

Ref<kit::ListCollection> CardModel::skillCareerPickData() {
    return careerRows("career_all", CardFilter::ALL_SPELLS, 53);
}

}  // namespace game
