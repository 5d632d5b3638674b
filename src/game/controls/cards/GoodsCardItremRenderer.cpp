#include "game/controls/cards/GoodsCardItremRenderer.h"

#include "game/controls/Create.h"
#include "game/manager/DataManager.h"
#include "game/manager/ResourceManager.h"
#include "game/records/common/BaseAwardData.h"
#include "game/records/common/ItemData.h"

namespace game {

void GoodsCardItremRenderer::initialize() {
    setSize(BaseCardItemRenderer::WIDTH, BaseCardItemRenderer::HEIGHT);
    baseCardItemRenderer = add(make<BaseCardItemRenderer>());
    baseCardItemRenderer->setTouchable(false);
    imgBg = add(picture("unlock-bg", "sceneIcons"));
    imgGoodsIcon = add(make<Image>());
    lblDesc = add(make<CustomLabel>());
}

void GoodsCardItremRenderer::setTextFormat(int size, Colour color, bool bold, Align align, bool italic,
                                           bool underline, double leading) {
    const auto format =
        ResourceManager::instance().createTextFormat(size, color, bold, align, italic, underline, leading);
    update(this, textFormat, format, Flag::Data);
}

void GoodsCardItremRenderer::commitData() {
    lblDesc->setFormat(textFormat ? textFormat : game::textFormat(24, 0xFFFFFF));
    if (const auto item = data<ItemData>())
        return showItem(item->item_img, item->item_num);
    if (data<CardData>())
        return showCard(data());
    const auto award = data().to<BaseAwardData>();
    if (award && award->type == "card")
        showCard(DataManager::getCardByID(award->id));
    else if (award && award->type == "item")
        showItem(DataManager::getItemByID(award->id)->item_img, award->num);
}

void GoodsCardItremRenderer::showCard(const Value& card) {
    baseCardItemRenderer->setData(card);
    setAllVisible(false, imgBg, imgGoodsIcon, lblDesc);
}

void GoodsCardItremRenderer::showItem(std::string_view image, int count) {
    baseCardItemRenderer->setData({});
    setAllVisible(true, imgBg, imgGoodsIcon, lblDesc);

    imgGoodsIcon->setTexture(texture(image, "items"));
    imgGoodsIcon->adoptSize();
    imgGoodsIcon->place((width() - imgGoodsIcon->width()) / 2, (height() - imgGoodsIcon->height()) / 2);
    imgBg->place((width() - imgBg->width()) / 2, (height() - imgBg->height()) / 2);
    lblDesc->setText(count != 0 ? std::to_string(count) : "");
    lblDesc->validate();
    lblDesc->place((width() - lblDesc->width()) / 2, imgGoodsIcon->y() + imgGoodsIcon->height() + 7);
}

}  // namespace game
