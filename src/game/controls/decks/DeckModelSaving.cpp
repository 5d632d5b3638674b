// A deck on its way to the server and back.
#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "game/base/Say.h"
#include "game/controls/decks/DeckModel.h"
#include "game/manager/DataManager.h"
#include "game/records/common/LevelData.h"
#include "game/records/common/UserData.h"

namespace game {

void DeckModel::serve(Object& editor) {
    editor.on("AddCard", this, [this](Event& event) { addCardToKit(event.data.as<CardItemData>()); });
    editor.on("RemoveCard", this, [this](Event& event) { removeCardFromKit(event.data.as<CardItemData>()); });
    editor.on("OperateCard", this, [this](Event& event) { operateCard(event.data["operateType"].text()); });
    editor.on("SaveCard", this, [this](Event& event) { request("addCard", event.data); });
    editor.on("AutoChooseCard", this, [this](Event& event) { request("autoChooseCard", event.data); });
    editor.on("setCardStatus", this, [this](Event& event) { request("setStatus", event.data); });
}

void DeckModel::takeLimitsOfLevel() {
    if (const auto level = DataManager::getLevelDataByID(DataManager::userData->level)) {
        upperLimitNum = level->cardUpperNum;
        lowerLimitNum = level->cardLowerNum;
    }
}

void DeckModel::load(Ref<CardSetKitData> kit) {
    if (!kit)
        return;
    const auto draft = drafts.find(kit->kid);
    changeKit(draft == drafts.end() ? kit : draft->second.kit->clone());
    isNeedSave = draft != drafts.end();
    if (isNeedSave)
        say("cardSet_unsaved");
    dispatch("UpdateKitInfo");
    opereteButtonState = {};
    dispatch("SetOperateBtnEnable");
}

Value DeckModel::saveRequest() const {
    return Value::object(
        {{"kid", currentKit->kid}, {"str", kitCardString()}, {"battle_num", currentKit->battle_num}});
}

// What is moved after a save went out is not saved by it.
void DeckModel::request(std::string_view name, Value data) {
    if (name == "addCard" && currentKit && data["kid"].toInt() == currentKit->kid) {
        keepDraft(data);
        isNeedSave = false;
    }
    Model::request(name, std::move(data));
}

void DeckModel::keepUnsaved() {
    if (isNeedSave)
        keepDraft(saveRequest());
}

void DeckModel::keepDraft(const Value& request) {
    const auto kit = currentKit->clone();
    kit->kit_card = Value::array();
    for (const Value& card : kitCardCollection->items())
        kit->kit_card.append(Value::object({{"cid", card["id"]}, {"num", card["num"]}}));
    drafts[kit->kid] = {request, kit};
}

void DeckModel::onSaved(const Reply& reply) {
    if (reply.accepted()) {
        std::erase_if(drafts, [&](const auto& draft) { return draft.second.request == reply.request; });
        return;
    }
    const std::string& reason = reply.result().msg;
    log("保存卡套失败, msg:" + reason);
    isNeedSave |= currentKit && currentKit->kid == reply.request["kid"].toInt();
    hooks().showMessage(reason.empty() ? hooks().language("cardSet_unsaved") : reason);
}

void DeckModel::saveDrafts() {
    for (const auto& [kid, draft] : std::map(drafts))
        Model::request("addCard", draft.request);
}

}  // namespace game
