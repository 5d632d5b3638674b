// The deck model and the server. The rules by which cards move are in CardSetModelCards.cpp.
#include "game/controls/decks/CardSetModel.h"

#include "engine/core/Log.h"
#include "engine/io/Digest.h"
#include "game/base/Say.h"
#include "game/base/Unanswered.h"
#include "game/controls/cards/CardModel.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/common/LevelData.h"
#include "game/records/common/UserData.h"

namespace game {

namespace {

using Cmd = CardSetCmd;

constexpr int GUIDE_TO_MORE_CARDS = 26000;
constexpr int LEVEL_OF_THAT_GUIDE = 5;

bool isSwitched(const Reply& reply) {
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
    addService("openCard", Cmd::DEST, Cmd::OPEN_CARD, &CardSetModel::onOpened);
    addService("openKitList", Cmd::DEST, Cmd::OPEN_KIT_LIST, &CardSetModel::onKitList);
    addService("createNewKit", Cmd::DEST, Cmd::CREATE_NEW_KIT, &CardSetModel::onCreated, {.once = true});
    addService("addCard", Cmd::DEST, Cmd::ADD_CARD_TO_KIT, &CardSetModel::onSaved);
    addService("changeKit", Cmd::DEST, Cmd::CHANGE_KIT, &CardSetModel::onChanged);
    addService("deleteKit", Cmd::DEST, Cmd::DELETE_KIT, &CardSetModel::onDeleted, {.once = true});
    addService("autoChooseCard", Cmd::DEST, Cmd::AUTO_CHOOSE_CARD, &CardSetModel::onAutoChosen,
               {.once = true});
    addService("setStatus", Cmd::DEST, Cmd::SET_STATUS, [] {}, {.covers = false});

    CardModel& store = CardModel::instance();
    allCard = store.getAllCard();
    store.on("UpdateCard", this, &CardSetModel::onCardsChanged);
    store.on("UpdateCardWithoutItem", this, &CardSetModel::onOrderChanged);
    gameEvents().on("BackInGame", this, &CardSetModel::onBackInGame);
}

void CardSetModel::onDispose() {
    leaveBossBattle();
    Model::onDispose();
}

// Loading ---------------------------------------------------------------------------------------------------

void CardSetModel::reload() {
    request("openCard", {{"str", md5(CardModel::instance().md5String())}});
}

void CardSetModel::reloadAll() {
    request("openKitList");
    reload();
}

// Without an answer nobody knows which deck the next battle is fought with.
void CardSetModel::askAgainIfLost(const Reply& reply) {
    if (!reply.value.isNone())
        return;
    sayIfUnanswered(reply);
    keepUnsaved();
    reloadAll();
}

void CardSetModel::onOpened(const Reply& reply) {
    if (const auto level = DataManager::getLevelDataByID(DataManager::userData->level)) {
        upperLimitNum = level->cardUpperNum;
        lowerLimitNum = level->cardLowerNum;
    }
    if (reply.accepted() && !isBossBattleCallBack) {
        // The cards first: the deck may hold one that the store did not know, and the next save would drop it.
        updateCardInfo(reply.value["cardInfoListVO"]);
        load(reply);
    } else {
        log("请求卡牌初始化数据失败.");
    }
    isBossBattleCallBack |= isBossBattle;
}

void CardSetModel::load(const Reply& reply) {
    const auto kit = reply.value["currentKitInfoVO"].to<CardSetKitData>();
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

void CardSetModel::onChanged(const Reply& reply) {
    if (!isSwitched(reply))
        return askAgainIfLost(reply);
    if (isBossBattle) {
        isBossBattleCallBack = true;
        pickCardSet(0, 0, 0, 0, false);
    }
    selectedKit = getKitInfoDataByTID(reply.value["currentKitInfoVO"]["kid"].toInt());
    load(reply);
}

void CardSetModel::onAutoChosen(const Reply& reply) {
    sayIfUnanswered(reply);
    // It may have been filled all the same, and it need not be the deck in use.
    if (reply.value.isNone()) {
        keepUnsaved();
        request("changeKit", {{"kid", reply.request["kid"]}});
    }
    if (!isSwitched(reply))
        return;
    drafts.erase(reply.request["kid"].toInt());
    load(reply);
    say("cardSet_alert6");
    if (DataManager::userData->level >= LEVEL_OF_THAT_GUIDE && kitCardNum() < lowerLimitNum)
        ModuleManager::tell("NewGuide", "Action", GUIDE_TO_MORE_CARDS);
}

// Saving ----------------------------------------------------------------------------------------------------

Value CardSetModel::saveRequest() const {
    return Value::object(
        {{"kid", currentKit->kid}, {"str", kitCardString()}, {"battle_num", currentKit->battle_num}});
}

// What is moved after a save went out is not saved by it.
void CardSetModel::request(std::string_view name, Value data) {
    if (name == "addCard" && currentKit && data["kid"].toInt() == currentKit->kid) {
        keepDraft(data);
        isNeedSave = false;
    }
    Model::request(name, std::move(data));
}

void CardSetModel::keepUnsaved() {
    if (isNeedSave)
        keepDraft(saveRequest());
}

void CardSetModel::keepDraft(const Value& request) {
    const auto kit = currentKit->clone();
    kit->kit_card = Value::array();
    for (const Value& card : kitCardCollection->items())
        kit->kit_card.append(Value::object({{"cid", card["id"]}, {"num", card["num"]}}));
    drafts[kit->kid] = {request, kit};
}

void CardSetModel::onSaved(const Reply& reply) {
    if (reply.accepted()) {
        std::erase_if(drafts, [&](const auto& draft) { return draft.second.request == reply.request; });
        return;
    }
    const std::string& reason = reply.result().msg;
    log("保存卡套失败, msg:" + reason);
    isNeedSave |= currentKit && currentKit->kid == reply.request["kid"].toInt();
    hooks().showMessage(reason.empty() ? hooks().language("cardSet_unsaved") : reason);
}

void CardSetModel::onBackInGame() {
    for (const auto& [kid, draft] : std::map(drafts))
        Model::request("addCard", draft.request);
    reloadAll();
}

// All decks -------------------------------------------------------------------------------------------------

void CardSetModel::onKitList(const Reply& reply) {
    if (reply.accepted())
        takeKitList(reply.value["kitInfoVoArray"]);
    else
        log("请求卡套初试化数据失败.");
}

void CardSetModel::takeKitList(const Value& entries) {
    const auto kits = entries.records<CardSetKitInfoData>();
    for (const auto& kit : kits)
        if (kit->is_on == 1)
            selectedKit = kit;
    allKitCollection->replaceAll(kits);
    dispatch("UpdateKitList");
}

void CardSetModel::onCreated(const Reply& reply) {
    if (!reply.succeeded())
        return askAgainIfLost(reply);
    changeKit(reply.value["currentKitInfoVO"].to<CardSetKitData>());
    request("openKitList");
    dispatch("CreateKitSucc");
}

void CardSetModel::onDeleted(const Reply& reply) {
    if (!reply.succeeded())
        return askAgainIfLost(reply);
    drafts.erase(reply.request["kid"].toInt());
    if (!currentKit || currentKit->kid != reply.value["currentKitInfoVO"]["kid"].toInt())
        load(reply);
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

bool CardSetModel::isCurrent(int kid) const {
    return selectedKit && selectedKit->tid == kid && currentKit && currentKit->kid == kid;
}

}  // namespace game
