/*
 * Shows two lists of articles side by side, with the contribution below them. The
 * openCorpsShopResult event fills all three. A cell reports a confirmed purchase to the page,
 * which passes it on as a request. When familyBuyShopResult confirms it, onBought() lowers the
 * limit of that article in its list.
 */
#include "game/modules/corps/parts/CorpsNewShopWin.h"

#include "game/modules/corps/CorpsView.h"
#include "game/modules/corps/items/CorpsShopItemRenderer.h"

namespace game::corps {

void CorpsNewShopWin::initialize() {
    addDarkPanel(938, 545);
    specialGoods = addGoods("special", 24, "corps_newShopSpe", "corps_newShopSpeDesc");
    normalGoods = addGoods("normal", 490, "corps_newShopNor", "corps_newShopNorDesc");
    add(panel(Panel::PANEL_EIGHTTEEN), 330, 578, 300, 42);
    contribution = add(label({.size = 22, .colour = 0xFFE400, .bold = true, .align = Align::Centre},
                             text("corps_newShopgongxian") + LOADING_TEXT),
                       330, 585, 300);
    guild.on("openCorpsShopResult", this, [this](Event& event) { setData(*event.data.as<CorpsShopVO>()); });
    guild.on("familyBuyShopResult", this, [this](Event& event) { onBought(event.data); });
}

Ref<List> CorpsNewShopWin::addGoods(std::string_view name, double x, std::string_view title,
                                    std::string_view explanation) {
    constexpr double WIDTH = CorpsShopItemRenderer::WIDTH;
    add(label({.size = 24, .colour = 0xFFDF80, .bold = true, .align = Align::Centre}, text(title)), x, 96,
        WIDTH);
    add(paragraph({.size = 18, .colour = 0xFFF4DC, .align = Align::Centre}, text(explanation)), x, 128,
        WIDTH);
    const auto goods = add(make<List>(cells<CorpsShopItemRenderer>(), Column{.gap = 6}), x, 158, WIDTH, 412);
    goods->setName(name);
    goods->setSelectable(false);
    // The list gets an empty collection at once, so that setData() and onBought() can rely on
    // dataProvider().
    goods->setDataProvider(make<ListCollection>());
    // The list makes its cells itself, so the page attaches its listener to each cell as it is
    // added.
    goods->on("cellAdded", this, [this](Event& event) {
        event.data.as<ListCell>()->on("confirmBuyItem", this, [](Event& request) {
            CorpsView::raiseRequest("buyShopItem", request.data);
        });
    });
    return goods;
}

void CorpsNewShopWin::setData(const CorpsShopVO& shop) {
    contribution->setText(text("corps_newShopgongxian") + std::to_string(shop.devote));
    specialGoods->dataProvider()->replaceAll(shop.shopListVO);
    normalGoods->dataProvider()->replaceAll(shop.selfList);
}

// Subtracts the purchase from the article's stock. A moment later, the server's new list of articles arrives.
void CorpsNewShopWin::onBought(const Value& purchase) {
    // Any ctype other than SPECIAL means the list of normal goods.
    ListCollection& goods =
        *(purchase["ctype"].toInt() == CorpsArticleVO::SPECIAL ? specialGoods : normalGoods)->dataProvider();
    // The loop runs over a copy of the entries, so that `entry` does not point into the collection
    // while update() works on it.
    for (const Value& entry : std::vector(goods.items())) {
        const auto article = entry.as<CorpsArticleVO>();
        // Both numbers must match: an article with the same id but another type stays untouched.
        // If none matches, nothing changes.
        if (article->id != purchase["item_id"].toInt() || article->type != purchase["shop_type"].toInt())
            continue;
        // The record is shared with the collection, so a limit of 5 becomes 3 there after a
        // purchase of 2. update() then tells the list about it.
        article->limit -= purchase["num"].toInt();
        return goods.update(entry);
    }
}

}  // namespace game::corps
