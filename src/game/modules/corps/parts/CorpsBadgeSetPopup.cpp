/*
 * Lets the player put together a new emblem and order it. chosenEmblem holds the working copy: it
 * starts as the guild's current emblem, changes with each part chosen in the list, and is sent
 * when the purchase is confirmed. The cells at the top show the chosen part of each layer, and a
 * tap on one loads that layer's parts into the list. Layers count from 0 and parts from 1, while
 * CorpsPartVO::type is the layer plus 1.
 */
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

// One part of the emblem --------------------------------------------------------------------------------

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

void CorpsBadgeSetItemRenderer::showPart(int layer, int part) {
    // initialize() creates the images used below, so the cell has to be validated before a direct
    // call from the pop-up can fill it.
    validate();
    imgItem->setTexture(emblemPartTexture(layer, part));
    imgItem->adoptTextureSize();
    // Wide pictures shrink to the cell and small ones keep their size: a width of 224 gives 0.5,
    // and a width of 56 gives 1. The inner max() avoids a division by zero when there is no
    // picture.
    imgItem->setScale(std::min(1.0, SIZE / std::max(1.0, imgItem->width())));
    centreOn(imgItem, {SIZE / 2, SIZE / 2});
    setAllVisible(layer != CorpsEmblem::CHEEK, imgIn, imgOut);
}

void CorpsBadgeSetItemRenderer::commitData() {
    const auto part = data<CorpsPartVO>();
    if (!part)
        return;
    // An unavailable part becomes invisible but keeps its place in the list.
    setVisible(part->flag);
    showPart(part->type - 1, part->id);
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
    add(button("red48", text("corps_chongzhi")), 60, 490, 150, 56)
        ->onTap(this, &CorpsBadgeSetPopup::showCurrentEmblem);
    add(button("blue48", text("corps_junhuidazao")), 635, 490, 150, 56)
        ->onTap(this, &CorpsBadgeSetPopup::confirmPurchase);
    price = add(iconText({.size = 22, .colour = Ink::PLAIN, .align = Align::Centre}, "loading..."), 250, 504,
                345);
}

void CorpsBadgeSetPopup::addChoices() {
    constexpr double CELL_DISTANCE = 150;
    // Centres three cells: 422.5 - 225 + 19 = 216.5, which leaves the same margin on the right.
    // The factor 1.5 is half the number of cells, so it has to change together with the number of
    // layers.
    double x = WIDTH / 2 - 1.5 * CELL_DISTANCE + (CELL_DISTANCE - CorpsBadgeSetItemRenderer::SIZE) / 2;
    for (int layer = 0; layer < std::ssize(layerCells); ++layer, x += CELL_DISTANCE) {
        auto& cell = layerCells[static_cast<std::size_t>(layer)];
        cell = add(make<CorpsBadgeSetItemRenderer>(), x, 28);
        // The button covers the cell and takes its taps. These cells stand outside of a list, so
        // there is no selection to react to.
        const auto btnLayer =
            add(button(""), x, 28, CorpsBadgeSetItemRenderer::SIZE, CorpsBadgeSetItemRenderer::SIZE);
        btnLayer->setName(LAYER_NAMES[layer]);
        btnLayer->onTap(this, [this, layer] { showPartsOfLayer(layer); });
    }
    add(panel(Panel::PANEL_EIGHTTEEN), 70, 150, 705, 138);
    partList = add(make<List>(cells<CorpsBadgeSetItemRenderer>(), Row{.gap = 10}), 78, 156, 689, 126);
    partList->setPadding(6, 6);
    partList->setName("parts");
    partList->on("change", this, &CorpsBadgeSetPopup::onPartChosen);
    add(pictureButton("arrow-left", {}, {}, "sceneIcons"), 22, 190)->onTap(this, [this] {
        partList->scrollToStart(SCROLL_SECONDS);
    });
    add(pictureButton("arrow-right", {}, {}, "sceneIcons"), 779, 190)->onTap(this, [this] {
        partList->scrollToEnd(SCROLL_SECONDS);
    });
}

void CorpsBadgeSetPopup::addPreviews() {
    const FontOptions caption{.size = 20, .colour = Ink::ACCENT, .bold = true, .align = Align::Centre};
    const auto addPreview = [&](double x, std::string_view key) {
        add(label(caption, text(key)), x - 100, 298, 200);
        return centreOn(add(make<CorpsBadgeItem>()), {x, PREVIEW_Y});
    };
    currentPreview = addPreview(262, "corps_dangqianjunhui");
    newPreview = addPreview(582, "corps_dazaohuijunhui");
    centreOn(add(picture("arrow-right", "sceneIcons")), {WIDTH / 2, PREVIEW_Y});
}

void CorpsBadgeSetPopup::commitData() {
    const auto emblemSet = data<CorpsEmblemSetVO>();
    showCurrentEmblem();
    price->setText(text("map_cost") + priceText(emblemSet->spend_list->money, emblemSet->spend_list->type));
}

// Serves both new data and the reset button, so new data also discards the player's choice.
// chosenEmblem must be set first, because showPartsOfLayer() selects the part that it contains.
void CorpsBadgeSetPopup::showCurrentEmblem() {
    if (data().isNone())
        return;
    chosenEmblem = data<CorpsEmblemSetVO>()->huid;
    currentPreview->setData(chosenEmblem);
    showPartsOfLayer(CorpsEmblem::BODY);
    showNewEmblem();
}

void CorpsBadgeSetPopup::showPartsOfLayer(int layer) {
    if (data().isNone())
        return;
    const auto& flagsByLayer = data<CorpsEmblemSetVO>()->huiList;
    const auto index = static_cast<std::size_t>(layer);
    // A layer for which the record has no flags gets an empty list.
    std::vector<int> flags = index < flagsByLayer.size() ? flagsByLayer[index] : std::vector<int>();
    // Leave out the unavailable parts at the end of the list, so that the player can't scroll into an empty
    // area.
    while (!flags.empty() && flags.back() == 0)
        flags.pop_back();
    std::vector<Ref<CorpsPartVO>> entries;
    for (const int flag : flags) {
        auto part = make<CorpsPartVO>();
        part->flag = flag != 0;
        // The id is the position in the list plus 1, so gaps must stay. The flags {1, 0, 1, 0} are
        // cut to {1, 0, 1} and give the ids 1, 2 and 3, with part 2 invisible.
        part->id = static_cast<int>(entries.size()) + 1;
        part->type = layer + 1;
        entries.push_back(part);
    }
    partList->setDataProvider(make<ListCollection>(entries));
    const int chosenId = chosenEmblem[index];
    // Part 3 of 5 selects index 2. If the chosen part lies beyond the shortened list, nothing is
    // selected.
    partList->setSelectedIndex(chosenId <= std::ssize(entries) ? chosenId - 1 : -1);
    // Without a selection the index is -1, so the list scrolls to its start.
    partList->scrollToIndex(std::max(0, partList->selectedIndex()));
}

void CorpsBadgeSetPopup::onPartChosen() {
    const auto part = partList->selectedItem<CorpsPartVO>();
    // An empty selection, such as after a change of layer, or an unavailable part leaves
    // chosenEmblem as it was.
    if (part && part->flag)
        chosenEmblem[static_cast<std::size_t>(part->type - 1)] = part->id;
    showNewEmblem();
}

void CorpsBadgeSetPopup::showNewEmblem() {
    newPreview->setData(chosenEmblem);
    for (std::size_t layer = 0; layer < layerCells.size(); ++layer)
        layerCells[layer]->showPart(static_cast<int>(layer), chosenEmblem[layer]);
}

void CorpsBadgeSetPopup::confirmPurchase() {
    const auto emblemSet = data<CorpsEmblemSetVO>();
    if (!emblemSet)
        return;
    // An unchanged emblem is turned away only while can_build is 1. With other values it goes on
    // to the confirmation.
    if (chosenEmblem == emblemSet->huid && emblemSet->can_build == 1)
        return void(CustomAlert::show(text("corps_junhuizuixin")));
    Value request = Value::object();
    // Sends every layer, including the background, which has no cell here and keeps its value from
    // the current emblem. The fields start at "pos1", and their values are strings.
    for (std::size_t layer = 0; layer < CorpsEmblem::LAYER_COUNT; ++layer)
        request.set("pos" + std::to_string(layer + 1), std::to_string(chosenEmblem[layer]));
    CustomAlert::confirm(text("corps_quedingjunhuidazao"), this,
                         [request] { CorpsView::raiseRequest("buildNewhuiRequest", request); });
}

}  // namespace game::corps
