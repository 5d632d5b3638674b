/*
 * Fills the cells that show techs, the goods a tech opens, and the ways to donate. Each cell
 * creates its children once in initialize() and refreshes them from its record in commitData().
 * The tech cell leaves everything that depends on the selection to draw(). The goods cell
 * translates its pair for the base class through dataVO(), but draws emblem parts itself. The
 * donation cell takes its look from DONATIONS and only dispatches an event when its button is
 * tapped.
 */
#include "game/modules/corps/items/CorpsTechItems.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/IconText.h"
#include "game/controls/Ink.h"
#include "game/controls/fighters/OptionalTextures.h"
#include "game/manager/DataManager.h"
#include "game/records/corps/CorpsTechsData.h"
#include "game/records/generated/CardsAndItems.h"

namespace game::corps {

namespace {

// The codes for cards, items and parts of an emblem in the table of techs.
constexpr const char *CARD = "2", *ITEM = "3", *EMBLEM_PART = "4";

// An entry without a scale keeps its picture at full size, as the third donation does.
struct DonationStyle {
    const char* labelKey;
    std::string image;
    const char* atlas;
    double scale = 1;
};
// The heaps of gems are wider than their frames, so they are made smaller.
const DonationStyle DONATIONS[] = {{"corps_rongyaojingong", "pay/pay_red_diamond_img4", "pay", 0.65},
                                   {"corps_gaojijingong", "pay/pay_red_diamond_img2", "pay", 0.65},
                                   {"corps_putongjingong", std::to_string(Item::SILVER), "items"}};

}  // namespace

TechPicture::TechPicture(int levelFontSize) {
    // The image is added by its member initialiser, which runs before this body, so the level lies
    // on top of it.
    level = add(make<CustomLabel>("", true));
    level->setBitmapTextFormat(levelFontSize);
}

void TechPicture::show(const CorpsTechVO& tech) {
    image->setTexture(optionalTexture("modulesUI5", "ArmyGroup/tech_" + std::to_string(tech.tid)));
    level->setText(std::to_string(tech.lv));
    // The width must be up to date before the label is aligned to the right. A level 30 pixels
    // wide goes to x = 85 - 6 - 30 = 49.
    level->validate();
    level->place(SIZE - 6 - level->width(), 4);
}

void CorpsTechsItemRenderer::initialize() {
    setSize(95, 120);
    image = add(make<TechPicture>(23), 5, 0);
    selectionFrame = add(picture("ArmyGroup/science_border", "modulesUI5"));
    selectionFrame->setTouchable(false);
    // The picture starts at x = 5, so its centre is at (47.5, 42.5).
    centreOn(selectionFrame, {5 + TechPicture::SIZE / 2, TechPicture::SIZE / 2});
    name = add(label(20, 0x4C241F));
}

void CorpsTechsItemRenderer::commitData() {
    const auto tech = data<CorpsTechVO>();
    if (!tech)
        return;
    image->show(*tech);
    // A tech that is not in the map gets an empty name, but its picture and level are still shown.
    const auto techEntry = DataManager::corpsTechsNameMap.find(tech->tid);
    name->setText(techEntry == DataManager::corpsTechsNameMap.end() ? "" : techEntry->second->name);
}

void CorpsTechsItemRenderer::draw() {
    BaseListItemRenderer::draw();
    selectionFrame->setVisible(isSelected());
    name->setFormat(textFormat(20, isSelected() ? 0xBE1414 : 0x4C241F, true));
    // The name is centred after its format is set, because the format affects its width.
    centreOn(name, {5 + TechPicture::SIZE / 2, 108});
}

void CorpsTechsCheckItemRenderer::initialize() {
    BaseAwardItemRenderer::initialize();
    emblemPartImage = add(make<Image>());
    lblCaption->setTextFormat(16, 0xFFFFFF, true);
}

// Builds a new object on each call, so changes to a returned object are lost. The pair {"3", 25}
// becomes type "item" with id 25. An emblem part gets an empty type.
Ref<BaseAwardData> CorpsTechsCheckItemRenderer::dataVO() const {
    auto goods = make<BaseAwardData>();
    const std::string kind = data()[0].text();
    goods->type = kind == CARD ? "card" : kind == ITEM ? "item" : "";
    goods->id = data()[1].toInt();
    return goods;
}

void CorpsTechsCheckItemRenderer::commitData() {
    BaseAwardItemRenderer::commitData();
    const auto item = DataManager::itemMap.find(dataVO()->id);
    // The type is checked too, because the id of a card or an emblem part could also be a key in
    // itemMap.
    const bool isNamed = dataVO()->type == "item" && item != DataManager::itemMap.end();
    writeCentred(lblCaption, isNamed ? item->second->item_name : "", width() - 14,
                 {width() / 2, height() - 18});
    const bool isEmblemPart = data()[0].text() == EMBLEM_PART;
    // The null texture removes an emblem part that the cell showed for earlier data.
    emblemPartImage->setTexture(
        isEmblemPart ? optionalTexture("modulesUI5", "ArmyGroup/" + data()[1].toText()) : nullptr);
    emblemPartImage->adoptTextureSize();
    centreIn(emblemPartImage, contentBounds());
    imgCardBack->setVisible(!isEmblemPart);
}

void CorpsTechsDonateItem::initialize() {
    setSize(196, 250);
    add(panel(Panel::PANEL_EIGHTTEEN), 0, 0, 196, 250);
    centreOn(add(picture("unlock-bg", "sceneIcons")), {98, 62});
    image = add(make<Image>());
    contributionGain =
        add(label({.size = 20, .colour = 0xFFD800, .bold = true, .align = Align::Centre}), 0, 122, 196);
    cost = add(iconText({.size = 20, .colour = Ink::PLAIN, .align = Align::Centre}), 0, 150, 196);
    btnDonate = add(button("red48"), 23, 186, 150, 54);
    // The type is read at the time of the tap, so the button follows the cell's current data.
    btnDonate->onTap(this, [this] { dispatch("donateRequest", data()["type"]); });
}

void CorpsTechsDonateItem::commitData() {
    const auto donation = data<CorpsDonationVO>();
    if (!donation)
        return;
    const int lastIndex = static_cast<int>(std::size(DONATIONS)) - 1;
    // Types count from 1 and the table from 0. Type 2 uses entry 1; a type outside the table uses
    // the nearest entry, so 0 gives the first and 7 the last.
    const DonationStyle& style = DONATIONS[std::clamp(donation->type - 1, 0, lastIndex)];
    image->setTexture(texture(style.image, style.atlas));
    image->adoptTextureSize();
    // The scale is set for every donation, so that a cell doesn't keep 0.65 from earlier data.
    // Centring comes last because it depends on the size.
    image->setScale(style.scale);
    centreOn(image, {98, 62});
    btnDonate->setLabel(text(style.labelKey));
    contributionGain->setText(text("corps_huodegongxian", donation->give));
    cost->setText(text("tarde_huafei") + priceText(donation->consume, donation->spend_type));
}

}  // namespace game::corps
