#include "game/modules/corps/parts/CorpsBadgeSetPopup.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/IconText.h"
#include "game/controls/Ink.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/modules/corps/CorpsView.h"

namespace game::corps {

namespace {

constexpr double WIDTH = 845, HEIGHT = 575;
constexpr double PREVIEW_Y = 384;
constexpr double SCROLL_SECONDS = 0.2;
constexpr const char* LAYER_NAMES[] = {"badgeBody", "badgeSupport", "badgeCheek"};

}  // namespace

// One part of the badge ---------------------------------------------------------------------------------

void CorpsBadgeSetItemRenderer::initialize() {
    setSize(SIZE, SIZE);
    highlight = add(panel(Panel::PANEL_FOUR), -5, -5, SIZE + 10, SIZE + 10);
    highlight->setVisible(false);
    imgIn = add(picture("border_in", "sceneIcons"));
    imgItem = add(make<Image>());
    imgOut = add(picture("border_out", "sceneIcons"));
    for (const auto& frame : {imgIn, imgOut})
        centreOn(frame, {SIZE / 2, SIZE / 2});
}

void CorpsBadgeSetItemRenderer::show(int layer, int part) {
    validate();
    imgItem->setTexture(badgePart(layer, part));
    imgItem->adoptSize();
    imgItem->setScale(std::min(1.0, SIZE / std::max(1.0, imgItem->width())));
    centreOn(imgItem, {SIZE / 2, SIZE / 2});
    setAllVisible(layer != CorpsBadge::CHEEK, imgIn, imgOut);
}

void CorpsBadgeSetItemRenderer::commitData() {
    const auto part = data<CorpsPartVO>();
    if (!part)
        return;
    setVisible(part->flag);
    show(part->type - 1, part->id);
}

void CorpsBadgeSetItemRenderer::draw() {
    BaseListItemRenderer::draw();
    highlight->setVisible(isSelected());
}

// The pop-up ----------------------------------------------------------------------------------------------

void CorpsBadgeSetPopup::initialize() {
    Popup::initialize();
    setSize(WIDTH, HEIGHT);
    addChoices();
    addPreviews();
    add(button("red48", text("corps_chongzhi")), 60, 490, 150, 56)->onTap(this, &CorpsBadgeSetPopup::reset);
    add(button("blue48", text("corps_junhuidazao")), 635, 490, 150, 56)
        ->onTap(this, &CorpsBadgeSetPopup::onForge);
    price = add(iconText({.size = 22, .colour = Ink::PLAIN, .align = Align::Centre}, "loading..."), 250, 504,
                345);
}

void CorpsBadgeSetPopup::addChoices() {
    constexpr double APART = 150;
    double x = WIDTH / 2 - 1.5 * APART + (APART - CorpsBadgeSetItemRenderer::SIZE) / 2;
    for (int layer = 0; layer < std::ssize(layers); ++layer, x += APART) {
        auto& shown = layers[static_cast<std::size_t>(layer)];
        shown = add(make<CorpsBadgeSetItemRenderer>(), x, 28);
        const auto choose =
            add(button(""), x, 28, CorpsBadgeSetItemRenderer::SIZE, CorpsBadgeSetItemRenderer::SIZE);
        choose->setName(LAYER_NAMES[layer]);
        choose->onTap(this, [this, layer] { showLayer(layer); });
    }
    add(panel(Panel::PANEL_EIGHTTEEN), 70, 150, 705, 138);
    parts = add(make<List>(cells<CorpsBadgeSetItemRenderer>(), Row{.gap = 10}), 78, 156, 689, 126);
    parts->setPadding(6, 6);
    parts->setName("parts");
    parts->on("change", this, &CorpsBadgeSetPopup::onChoose);
    add(pictureButton("arrow-left", {}, {}, "sceneIcons"), 22, 190)->onTap(this, [this] {
        parts->scrollToStart(SCROLL_SECONDS);
    });
    add(pictureButton("arrow-right", {}, {}, "sceneIcons"), 779, 190)->onTap(this, [this] {
        parts->scrollToEnd(SCROLL_SECONDS);
    });
}

void CorpsBadgeSetPopup::addPreviews() {
    const FontLook caption{.size = 20, .colour = Ink::ACCENT, .bold = true, .align = Align::Centre};
    const auto addPreview = [&](double x, std::string_view key) {
        add(label(caption, text(key)), x - 100, 298, 200);
        return centreOn(add(make<CorpsBadgeItem>()), {x, PREVIEW_Y});
    };
    current = addPreview(262, "corps_dangqianjunhui");
    forged = addPreview(582, "corps_dazaohuijunhui");
    centreOn(add(picture("arrow-right", "sceneIcons")), {WIDTH / 2, PREVIEW_Y});
}

void CorpsBadgeSetPopup::commitData() {
    const auto shop = data<CorpsBadgeSetVO>();
    reset();
    price->setText(text("map_cost") + priceText(shop->spend_list->money, shop->spend_list->type));
}

void CorpsBadgeSetPopup::reset() {
    if (data().isNone())
        return;
    chosen = data<CorpsBadgeSetVO>()->huid;
    current->setData(chosen);
    showLayer(CorpsBadge::BODY);
    showChoice();
}

void CorpsBadgeSetPopup::showLayer(int layer) {
    if (data().isNone())
        return;
    const auto& all = data<CorpsBadgeSetVO>()->huiList;
    const auto place = static_cast<std::size_t>(layer);
    std::vector<int> flags = place < all.size() ? all[place] : std::vector<int>();
    // Leave out the unavailable parts at the end of the list, so that the player can't scroll into an empty
    // area.
    while (!flags.empty() && flags.back() == 0)
        flags.pop_back();
    std::vector<Ref<CorpsPartVO>> entries;
    for (const int flag : flags) {
        auto part = make<CorpsPartVO>();
        part->flag = flag != 0;
        part->id = static_cast<int>(entries.size()) + 1;
        part->type = layer + 1;
        entries.push_back(part);
    }
    parts->setDataProvider(make<ListCollection>(entries));
    const int worn = chosen[place];
    parts->setSelectedIndex(worn <= std::ssize(entries) ? worn - 1 : -1);
    parts->scrollToIndex(std::max(0, parts->selectedIndex()));
}

void CorpsBadgeSetPopup::onChoose() {
    const auto part = parts->selectedItem<CorpsPartVO>();
    if (part && part->flag)
        chosen[static_cast<std::size_t>(part->type - 1)] = part->id;
    showChoice();
}

void CorpsBadgeSetPopup::showChoice() {
    forged->setData(chosen);
    for (std::size_t layer = 0; layer < layers.size(); ++layer)
        layers[layer]->show(static_cast<int>(layer), chosen[layer]);
}

void CorpsBadgeSetPopup::onForge() {
    const auto shop = data<CorpsBadgeSetVO>();
    if (!shop)
        return;
    if (chosen == shop->huid && shop->can_build == 1)
        return void(CustomAlert::show(text("corps_junhuizuixin")));
    Value wish = Value::object();
    for (std::size_t layer = 0; layer < CorpsBadge::LAYERS; ++layer)
        wish.set("pos" + std::to_string(layer + 1), std::to_string(chosen[layer]));
    CustomAlert::confirm(text("corps_quedingjunhuidazao"), this,
                         [wish] { CorpsView::ask("buildNewhuiRequest", wish); });
}

}  // namespace game::corps
