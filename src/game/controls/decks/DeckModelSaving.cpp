// How decks are saved on the server, and loaded from it.
#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "game/base/Notices.h"
#include "game/controls/cards/CardModel.h"
#include "game/controls/decks/DeckModel.h"
#include "game/manager/DataManager.h"
#include "game/records/common/LevelData.h"
#include "game/records/common/UserData.h"

namespace game {

namespace {

constexpr int MAX_REFUSALS = 2;

// Returns the number of copies of each card, by card id.
std::map<int, int> copiesByCard(const Value& entries) {
    // Adds up entries with the same id and orders them by id, so that load() can compare decks
    // whose entries differ in order. Two entries for card 5, with 1 and 2 copies, give 3 copies of
    // card 5.
    std::map<int, int> content;
    for (const Value& entry : entries)
        if (const int copies = copyCount(entry); copies > 0)
            content[entry["cid"].toInt()] += copies;
    return content;
}

// The references are weak, so this list keeps no model alive. Whoever goes through it must check
// each entry.
std::vector<Weak<DeckModel>>& allDeckModels() {
    static std::vector<Weak<DeckModel>> all;
    return all;
}

Value entriesOf(const std::map<int, int>& content) {
    Value entries = Value::array();
    for (const auto& [card, copies] : content)
        if (copies > 0)
            entries.append({{"cid", card}, {"num", copies}});
    return entries;
}

}  // namespace

void DeckModel::handleEvents(Object& editor) {
    editor.on("AddCard", this, [this](Event& event) { addCardToKit(event.data.as<CardItemData>()); });
    editor.on("RemoveCard", this, [this](Event& event) { removeCardFromKit(event.data.as<CardItemData>()); });
    editor.on("OperateCard", this, [this](Event& event) { operateCard(event.data["operateType"].text()); });
    editor.on("SaveCard", this, [this](Event& event) { request("addCard", event.data); });
    editor.on("AutoChooseCard", this, [this](Event& event) { request("autoChooseCard", event.data); });
    editor.on("setCardStatus", this, [this](Event& event) { request("setStatus", event.data); });
}

void DeckModel::setLimitsOfLevel() {
    if (const auto level = DataManager::getLevelDataByID(DataManager::userData->level)) {
        upperLimitNum = level->cardUpperNum;
        lowerLimitNum = level->cardLowerNum;
    }
}

void DeckModel::load(Ref<CardSetKitData> kit) {
    if (!kit)
        return;
    onDeckConfirmed(*kit);
    auto draft = drafts.find(kit->kid);
    // The server already has the cards of the draft, so nothing is left to send. This compares ids
    // and copies, not battle_num.
    if (draft != drafts.end() && copiesByCard(kit->kit_card) == copiesByCard(draft->second.kit->kit_card)) {
        drafts.erase(draft);
        draft = drafts.end();
    }
    // The draft is cloned, because the player's next moves change battle_num in currentKit, and
    // this must not reach the draft.
    changeKit(draft == drafts.end() ? kit : draft->second.kit->clone());
    if (draft != drafts.end())
        sendDraft(draft->second);
    dispatch("UpdateKitInfo");
    opereteButtonState = {};
    dispatch("SetOperateBtnEnable");
}

Value DeckModel::saveRequest() const {
    return Value::object(
        {{"kid", currentKit->kid}, {"str", kitCardString()}, {"battle_num", currentKit->battle_num}});
}

// The request saves only the changes until now. Later changes need another one.
void DeckModel::request(std::string_view name, Value data) {
    // sendDraft() calls Model::request() directly and so skips this step. Otherwise keepDraft()
    // could replace the draft, with its count of refusals, while it is being sent.
    if (name == "addCard" && currentKit && data["kid"].toInt() == currentKit->kid) {
        keepDraft(data);
        drafts[currentKit->kid].isBeingSaved = true;
        isNeedSave = false;
    }
    Model::request(name, std::move(data));
}

void DeckModel::keepUnsaved() {
    if (isNeedSave)
        keepDraft(saveRequest());
}

void DeckModel::keepDraft(const Value& request) {
    // The player's moves change kitCardCollection, but not currentKit->kit_card. So the entries of
    // the clone are built anew from the collection.
    const auto kit = currentKit->clone();
    kit->kit_card = Value::array();
    for (const Value& card : kitCardCollection->items())
        kit->kit_card.append({{"cid", card["id"]}, {"num", card["num"]}});
    // Replaces an older draft of this deck. `refusals` starts at 0 again, so a deck that was
    // refused twice gets new attempts once the player saves it anew.
    drafts[kit->kid] = {request, kit};
}

void DeckModel::onSaved(const Reply& reply) {
    if (reply.accepted()) {
        // If the player has changed and kept the deck again since the request, the data differs,
        // and the late reply leaves the newer draft in place.
        std::erase_if(drafts, [&](const auto& draft) {
            const bool isSaved = draft.second.request == reply.request;
            if (isSaved)
                onDeckConfirmed(*draft.second.kit);
            return isSaved;
        });
        return;
    }
    for (auto& [kid, draft] : drafts)
        if (draft.request == reply.request) {
            // A reply without a value adds 0, so it doesn't use up one of the attempts.
            draft.refusals += !reply.value.isNone();
            draft.isBeingSaved = false;
        }
    const std::string& reason = reply.result().msg;
    log("保存卡套失败, msg:" + reason);
    // request() cleared this flag when it sent the deck. The open deck now counts as changed
    // again.
    isNeedSave |= currentKit && currentKit->kid == reply.request["kid"].toInt();
    hooks().showMessage(reason.empty() ? hooks().textFor("cardSet_unsaved") : reason);
}

// A deck that the server has refused twice is not sent again: the server would refuse it again.
void DeckModel::saveDrafts() {
    for (auto& [kid, draft] : drafts)
        if (draft.refusals < MAX_REFUSALS)
            sendDraft(draft);
}

void DeckModel::registerForSaving() {
    // Also removes this model's own entry, so that registering twice doesn't make saveAll() visit
    // it twice.
    std::erase_if(allDeckModels(),
                  [this](const auto& model) { return !model || model->isDisposed() || model.get() == this; });
    allDeckModels().emplace_back(this);
}

void DeckModel::saveAll() {
    // Goes through a copy, so that a model which registers during the loop can't invalidate the
    // iteration.
    for (const auto& model : std::vector(allDeckModels()))
        if (model && !model->isDisposed() && !model->isWaiting("addCard"))
            model->saveDrafts();
}

void DeckModel::exchangeInAllDrafts(int from, int to) {
    for (const auto& model : allDeckModels())
        if (model && !model->isDisposed())
            model->exchangeInDrafts(from, to);
}

// Takes the `tid` of each card from CardModel, because it can have changed. While CardModel waits for a new
// list, don't save: a card that has just become another card would be missing from the deck.
void DeckModel::sendDraft(Draft& draft) {
    if (draft.isBeingSaved || !CardModel::instance().isUpToDate())
        return;
    DeckCards cards;
    for (const Value& entry : draft.kit->kit_card)
        if (const auto owned = CardModel::instance().cardMap.find(entry["cid"].toInt());
            owned != CardModel::instance().cardMap.end()) {
            cards.push_back(owned->second->clone());
            // The copies are cut to what the player owns: if the draft has 3 and he owns 2, then 2
            // are sent. Cards that he no longer owns are left out.
            cards.back()->num = std::min(entry["num"].toInt(), owned->second->num);
        }
    // The draft must hold exactly the data that is sent, because onSaved() finds it by comparing
    // the two.
    draft.request = Value::object(
        {{"kid", draft.kit->kid}, {"str", deckText(cards)}, {"battle_num", draft.kit->battle_num}});
    draft.isBeingSaved = true;
    Model::request("addCard", draft.request);
}

void DeckModel::exchangeInDrafts(int from, int to) {
    for (auto& [kid, draft] : drafts) {
        std::map<int, int> content = copiesByCard(draft.kit->kit_card);
        if (const auto found = content.find(from); found != content.end() && found->second > 0) {
            // Moves one copy: with from = 5 and to = 8, 2 copies of card 5 become 1 of card 5 and
            // 1 of card 8. If the old count falls to 0, entriesOf() leaves that card out.
            --found->second;
            ++content[to];
            draft.kit->kit_card = entriesOf(content);
            // A request that is on its way still contains the old card.
            draft.isBeingSaved = false;
        }
    }
}

}  // namespace game
