/*
 * Keeps the client's decks in step with the server. Requests go out under the service names
 * registered in initialize(), and the handlers of the replies load a deck, replace the list or
 * drop a draft. The deck in use is tracked apart from the loaded one, because the player can edit
 * a deck with which he doesn't fight. If a changing request stays unanswered, the handlers keep
 * the unsaved cards and ask the server for its state.
 */
#include "game/controls/decks/CardSetModel.h"

#include "engine/core/Log.h"
#include "engine/io/Digest.h"
#include "game/base/Notices.h"
#include "game/controls/cards/CardModel.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/common/LevelData.h"
#include "game/records/common/UserData.h"

namespace game {

namespace {

using Cmd = CardSetCmd;

constexpr int MORE_CARDS_LESSON = 26000;
constexpr int MORE_CARDS_LESSON_LEVEL = 5;

bool acceptedOrLog(const Reply& reply) {
    if (!reply.accepted())
        log("切换卡套失败, msg:" + reply.result().msg);
    return reply.accepted();
}

}  // namespace

CardSetModel& CardSetModel::instance() {
    if (!ModuleManager::getModuleByName(FEATURE))
        ModuleManager::registerModule(FEATURE);
    return *ModuleManager::model<CardSetModel>();
}

void CardSetModel::initialize() {
    addService("openCard", Cmd::OPEN_CARD, &CardSetModel::onOpened);
    constexpr const char* LIST_SERVICE = "openKitList";
    constexpr ServiceOptions CHANGE_OPTIONS{.dropsRepeats = true, .reloadService = LIST_SERVICE};
    addService(LIST_SERVICE, Cmd::OPEN_KIT_LIST, &CardSetModel::onKitList);
    addService("createNewKit", Cmd::CREATE_NEW_KIT, &CardSetModel::onCreated, CHANGE_OPTIONS);
    addService("addCard", Cmd::ADD_CARD_TO_KIT, [this](const Reply& reply) { onSaved(reply); },
               {.unansweredNotice = UnansweredNotice::None});
    addService("changeKit", Cmd::CHANGE_KIT, &CardSetModel::onChanged, {.reloadService = LIST_SERVICE});
    addService("deleteKit", Cmd::DELETE_KIT, &CardSetModel::onDeleted, CHANGE_OPTIONS);
    addService("autoChooseCard", Cmd::AUTO_CHOOSE_CARD, &CardSetModel::onAutoChosen, {.dropsRepeats = true});
    addService("setStatus", Cmd::SET_STATUS, [] {}, {.coversScreen = false});

    useOwnedCards();
    // The quality -1 fits no card, so the list is empty until a screen filters the cards again.
    CardModel::instance().on("UpdateCardWithoutItem", this, [this] { pickCardSet(-1, -1, 0, 0, isAll); });
    gameEvents().on("BackInGame", this, &CardSetModel::reloadAll);
}

// Loading ---------------------------------------------------------------------------------------------------

void CardSetModel::reload() {
    request("openCard", {{"str", md5(CardModel::instance().md5String())}});
}

void CardSetModel::reloadAll() {
    request("openKitList");
    reload();
}

// Without a reply, the client doesn't know which deck the player now fights with. So request the decks again.
void CardSetModel::reloadIfUnanswered(const Reply& reply) {
    if (!reply.value.isNone())
        return;
    // Comes before the requests, because the reply to "openCard" loads a deck over the one being
    // edited. A refusal doesn't get this far: it has a value, and the server's state is known.
    keepUnsaved();
    reloadAll();
}

void CardSetModel::onOpened(const Reply& reply) {
    // The limits depend on the level and not on the reply, so they are set even if the request was
    // refused.
    setLimitsOfLevel();
    if (!reply.accepted())
        return log("请求卡牌初始化数据失败.");
    // Take the cards before the deck. The deck can contain a card that CardModel doesn't know yet, and the
    // next save would lose it.
    updateCardInfo(reply.value["cardInfoListVO"]);
    // Set the id before loading, because onDeckConfirmed() ignores a deck with another id.
    kitInUseId = reply.value["currentKitInfoVO"]["kid"].toInt();
    loadDeck(reply);
}

// Counts the copies of the deck in use anew. A card may have several entries, so their copies are
// added up: entries with 1 and 2 copies of a card give 3. Any other deck leaves the counts as they
// are.
void CardSetModel::onDeckConfirmed(const CardSetKitData& kit) {
    if (kit.kid != kitInUseId)
        return;
    cardsInUse.clear();
    for (const Value& entry : kit.kit_card)
        cardsInUse[entry["cid"].toInt()] += copyCount(entry);
}

int CardSetModel::copiesInUse(int card) const {
    const auto found = cardsInUse.find(card);
    return found == cardsInUse.end() ? 0 : found->second;
}

void CardSetModel::handleReplacedCard(int from, int to) {
    if (to > 0)
        exchangeInAllDrafts(from, to);
    // Adjusts the counts at once, so that copiesInUse() is right before the reply arrives. With
    // two copies of `from` and none of `to`, each then has one. The check keeps a count from
    // falling below 0 if the card isn't in the deck.
    if (to > 0 && copiesInUse(from) > 0) {
        --cardsInUse[from];
        ++cardsInUse[to];
    }
    reload();
}

void CardSetModel::loadDeck(const Reply& reply) {
    load(reply.value["currentKitInfoVO"].to<CardSetKitData>());
}

void CardSetModel::onChanged(const Reply& reply) {
    if (!acceptedOrLog(reply))
        return reloadIfUnanswered(reply);
    const int kid = reply.value["currentKitInfoVO"]["kid"].toInt();
    // The `tid` of a list entry is the same id as the `kid` of a deck.
    selectedKit = getKitInfoDataByTID(kid);
    // A deck for a special purpose, such as the defence, is not in the list and is not put into use.
    if (selectedKit)
        kitInUseId = kid;
    loadDeck(reply);
}

void CardSetModel::onAutoChosen(const Reply& reply) {
    // After a lost reply, the server may still have filled the deck. Load exactly this deck again, because it
    // need not be the deck in use.
    if (reply.value.isNone()) {
        // Keep the draft first, because the reply to "changeKit" loads a deck in place of the
        // edited one.
        keepUnsaved();
        request("changeKit", {{"kid", reply.request["kid"]}});
    }
    if (!acceptedOrLog(reply))
        return;
    // The deck filled by the server replaces what the player had not saved in it, so the draft
    // goes before the deck is loaded.
    forgetDraft(reply.request["kid"].toInt());
    loadDeck(reply);
    showNotice("cardSet_alert6");
    // Runs after loadDeck(), so that the filled deck is counted. If even this deck is below the
    // lower limit, the player has too few cards, and from level 5 the guide is told.
    if (DataManager::userData->level >= MORE_CARDS_LESSON_LEVEL && kitCardNum() < lowerLimitNum)
        ModuleManager::tell("NewGuide", "Action", MORE_CARDS_LESSON);
}

// All decks -------------------------------------------------------------------------------------------------

void CardSetModel::onKitList(const Reply& reply) {
    if (reply.accepted())
        setKitList(reply.value["kitInfoVoArray"]);
    else
        log("请求卡套初试化数据失败.");
}

void CardSetModel::setKitList(const Value& entries) {
    // The entry with `is_on` 1 becomes the selected deck. If no entry has it, selectedKit keeps
    // its former value. Both the selection and the collection are replaced before the event, so
    // listeners see them together.
    const auto kits = entries.records<CardSetKitInfoData>();
    for (const auto& kit : kits)
        if (kit->is_on == 1)
            selectedKit = kit;
    allKitCollection->replaceAll(kits);
    dispatch("UpdateKitList");
}

void CardSetModel::onCreated(const Reply& reply) {
    if (!reply.acceptedOrShowRefusal())
        return reloadIfUnanswered(reply);
    // The new deck is in use at once. Its id must be set before onDeckConfirmed(), which would
    // otherwise skip the deck and leave the old counts.
    if (const auto created = reply.value["currentKitInfoVO"].to<CardSetKitData>()) {
        kitInUseId = created->kid;
        changeKit(created);
        onDeckConfirmed(*created);
    }
    request("openKitList");
    dispatch("CreateKitSucc");
}

void CardSetModel::onDeleted(const Reply& reply) {
    if (!reply.acceptedOrShowRefusal())
        return reloadIfUnanswered(reply);
    forgetDraft(reply.request["kid"].toInt());
    kitInUseId = reply.value["currentKitInfoVO"]["kid"].toInt();
    // Load a deck only if the loaded one isn't the deck in use. If deck 3 is loaded and in use and
    // the player deletes deck 5, the reply names 3, and his unsaved changes to it stay.
    if (!currentKit || currentKit->kid != reply.value["currentKitInfoVO"]["kid"].toInt())
        loadDeck(reply);
    request("openKitList");
}

Ref<CardSetKitInfoData> CardSetModel::getKitInfoDataByTID(int tid) const {
    for (const Value& kit : allKitCollection->items())
        if (kit["tid"].toInt() == tid)
            return kit.as<CardSetKitInfoData>();
    return nullptr;
}

bool CardSetModel::checkKitName(std::string_view name) const {
    return std::ranges::any_of(allKitCollection->items(),
                               [&](const Value& kit) { return kit["kit_name"].text() == name; });
}

// Both conditions are needed, because the two decks can differ. After a deck for the defence was
// loaded, selectedKit is null, so switchTo() sends a request even for the deck that is still in
// use, and it is loaded again.
bool CardSetModel::isCurrent(int kid) const {
    return selectedKit && selectedKit->tid == kid && currentKit && currentKit->kid == kid;
}

void CardSetModel::switchTo(int kid) {
    if (!isCurrent(kid))
        request("changeKit", {{"kid", kid}});
}

}  // namespace game
