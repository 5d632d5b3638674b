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

std::string captionOf(const Drop& drop) {
    if (drop.isSilver() || drop.isGold())
        return "×" + drop.id;
    const auto item = DataManager::itemMap.find(drop.idOrAmount());
    return drop.isItem() && item != DataManager::itemMap.end() ? item->second->item_name : "";
}

}  // namespace

void CopyDropItemRender::initialize() {
    BaseAwardItemRenderer::initialize();
    rewardPicture = add(make<Image>());
    lblTips->setTextFormat(16, 0xFFFFFF, true);
}

Ref<BaseAwardData> CopyDropItemRender::dataVO() const {
    const Drop drop(data().toText());
    const auto award = make<BaseAwardData>();
    award->type = drop.isItem()     ? "item"
                  : drop.isCard()   ? "card"
                  : drop.isGold()   ? "G"
                  : drop.isSilver() ? "S"
                                    : "";
    award->id = drop.idOrAmount();
    return award;
}

void CopyDropItemRender::commitData() {
    BaseAwardItemRenderer::commitData();
    const Drop drop(data().toText());
    rewardPicture->setVisible(drop.kind == "img");
    if (rewardPicture->isVisible()) {
        setPicture(*rewardPicture, "copy/" + drop.id, "");
        centreIn(rewardPicture, contentBounds());
    }
    lblTips->setText(captionOf(drop));
    lblTips->validate();
    lblTips->setScaleX(std::min(1.0, (width() - 14) / std::max(1.0, lblTips->width())));
    centreOn(lblTips, {width() / 2, height() - 18});
}

void CopyDropItemRender::onClickItemHandler(Event&) {
    const auto piece = make<EquipData>();
    piece->copy(DataManager::getItemByID(dataVO()->id).get());
    ItemTip::show(piece, {}, ItemTip::NO_BUTTONS);
}

}  // namespace game::copy
