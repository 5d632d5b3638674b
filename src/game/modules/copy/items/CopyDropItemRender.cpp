/*
 * Shows one reward that a dungeon can drop, with a picture and a caption. The cell's data is a
 * text, which DungeonReward parses anew wherever it is needed, so no parsed state can become
 * outdated. dataVO() turns it into the award record, which the click handler also uses to find the
 * item.
 */
#include "game/modules/copy/items/CopyDropItemRender.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/cards/CardFace.h"
#include "game/controls/items/ItemTip.h"
#include "game/manager/DataManager.h"
#include "game/records/copy/DungeonRules.h"
#include "game/records/smithy/EquipData.h"

namespace game::copy {

namespace {

std::string captionOf(const DungeonReward& reward) {
    // For money `id` holds the amount as text, so 500 silver gives "×500".
    if (reward.isSilver() || reward.isGold())
        return "×" + reward.id;
    // An item that is missing from the map gets an empty caption, and so does a card. find() does
    // not add an entry for an unknown id.
    const auto item = DataManager::itemMap.find(reward.idOrAmount());
    return reward.isItem() && item != DataManager::itemMap.end() ? item->second->item_name : "";
}

}  // namespace

void CopyDropItemRender::initialize() {
    BaseAwardItemRenderer::initialize();
    rewardPicture = add(make<Image>());
    lblCaption->setTextFormat(16, 0xFFFFFF, true);
}

Ref<BaseAwardData> CopyDropItemRender::dataVO() const {
    const DungeonReward reward(data().toText());
    const auto award = make<BaseAwardData>();
    // A reward of another kind, such as "img", gets an empty type.
    award->type = reward.isItem()     ? "item"
                  : reward.isCard()   ? "card"
                  : reward.isGold()   ? "G"
                  : reward.isSilver() ? "S"
                                      : "";
    award->id = reward.idOrAmount();
    return award;
}

void CopyDropItemRender::commitData() {
    BaseAwardItemRenderer::commitData();
    const DungeonReward reward(data().toText());
    // Cells can get new data, so the picture is hidden again when the next reward is not an "img".
    rewardPicture->setVisible(reward.kind == "img");
    if (rewardPicture->isVisible()) {
        setPicture(*rewardPicture, "copy/" + reward.id, "");
        // Centring comes after the new picture is set, because it depends on the picture's size.
        centreIn(rewardPicture, contentBounds());
    }
    writeCentred(lblCaption, captionOf(reward), width() - 14, {width() / 2, height() - 18});
}

void CopyDropItemRender::onClickItemHandler(Event&) {
    const auto piece = make<EquipData>();
    // The item's values are copied into a new EquipData, so the tip does not work on the record in
    // DataManager.
    piece->copy(DataManager::getItemByID(dataVO()->id).get());
    ItemTip::show(piece, {}, ItemTip::NO_BUTTONS);
}

}  // namespace game::copy
