/*
 * Fetches what demonizing a card costs, sends the request to demonize it, and tells the page how
 * it ended. The answer to "getMagicCard" is kept in `requirements`, from which transform() takes
 * the demon's id. A success clears it again, so the next card needs a new answer. The lists for
 * choosing a quality or an army are built on first use and then kept.
 */
#include "game/modules/alchemy/magicCard/MagicCardModel.h"

#include "engine/core/Log.h"
#include "game/controls/Create.h"
#include "game/controls/decks/CardSetModel.h"
#include "game/manager/DataManager.h"
#include "game/modules/alchemy/decompose/DecomposeModel.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/common/CareerData.h"

namespace game::alchemy {

namespace {

using kit::ListCollection;

// Returns nothing if the reply lacks a family or has fewer than two materials or owned amounts,
// because the code below reads these entries by index. Needed and owned amounts belong together by
// position: materials[1] goes with ownedItems[1].
std::optional<DemonRequirements> requirementsOf(const Value& reply) {
    const Value &families = reply["card_yellow"]["list"], &materials = reply["material"],
                &ownedItems = reply["cur_item_list"];
    if (families.size() < 1 || materials.size() < 2 || ownedItems.size() < 2)
        return {};
    const auto material = [&](int index) -> DemonRequirements::Material {
        return {materials[index]["item_id"].toInt(), materials[index]["num"].toInt(),
                ownedItems[index]["num"].toInt()};
    };
    return DemonRequirements{.ncid = reply["ncid"].toInt(),
                             .familyExample = DataManager::getCardByID(families[0].toInt()),
                             .quality = reply["card_purple"]["qua"].toInt(),
                             .materials = {material(0), material(1)},
                             .silver = reply["silver"].toInt(),
                             .honour = reply["honour"].toInt()};
}

}  // namespace

void MagicCardModel::initialize() {
    TransformModel::initialize();
    addRequest("getMagicCard", CardSetCmd::GET_CARD_WAKE, &MagicCardModel::onRequirements);
    addService("magicCard", CardSetCmd::CARD_WAKE, &MagicCardModel::onDemonized,
               {.dropsRepeats = true, .unansweredNotice = UnansweredNotice::MaybePaid});
    CardSetModel::instance().on("UpdateKitInfo", this, &MagicCardModel::refreshCardFlag);
}

const Ref<ListCollection>& MagicCardModel::qualityPickData() {
    if (!qualities) {
        qualities = make<ListCollection>();
        // Quality 0 is the entry for all qualities.
        for (const auto& [key, quality] : {std::pair{"cardSet_all", 0}, {"quality_4", 4}, {"quality_5", 5}})
            qualities->append({{"text", text(key)}, {"quality", quality}});
    }
    return qualities;
}

const Ref<ListCollection>& MagicCardModel::careerPickData() {
    if (!careers) {
        careers = make<ListCollection>();
        careers->append({{"text", text("race_all")}, {"career", 0}});
        // An army that is missing from careerMap gets no entry.
        for (int career = 1; career <= 4; ++career)
            if (const auto found = DataManager::careerMap.find(career); found != DataManager::careerMap.end())
                careers->append({{"text", found->second->name}, {"career", career}});
    }
    return careers;
}

// A card with two decomposable copies is spare while one of them lies on the altar (2 > 1), but no
// longer when its id is in altarCards twice (2 > 2 is false).
bool MagicCardModel::isSpare(const CardItemData& card, std::initializer_list<int> altarCards) const {
    return DecomposeModel::decomposableCopiesOf(card) > std::ranges::count(altarCards, card.id);
}

// An incomplete answer is only logged. The earlier requirements stay, and the page hears nothing.
void MagicCardModel::onRequirements(const Reply& reply) {
    if (auto newRequirements = requirementsOf(reply.value)) {
        requirements = std::move(newRequirements);
        dispatch("getMagicCardResult", reply.request["cid"]);
    } else {
        log("the needs of a card came incomplete");
    }
}

void MagicCardModel::transform(const Value& cards) {
    requestTransform("magicCard", cards, requirements ? requirements->ncid : 0);
}

// The first two calls see every reply, including failed ones. After a refusal that carries a
// value, no event is raised and the requirements stay, so the altar keeps its cards. Only a reply
// without a value raises "magicCardUnanswered".
void MagicCardModel::onDemonized(const Reply& reply) {
    DecomposeModel::reloadAfterFailure(reply);
    handleTransformReply(reply, reply.value["ncid"].toInt());
    if (!reply.acceptedOrShowRefusal())
        return reply.value.isNone() ? dispatch("magicCardUnanswered") : void();
    requirements.reset();
    dispatch("magicCardResult", reply.value["ncid"]);
}

}  // namespace game::alchemy
