/*
 * Draws the two kinds of altar slot on a common background that can be locked. A card slot gets
 * its card as list data: commitData() fills the face and the name, and updateVisibleParts() then
 * chooses between lock, hint and card. A material slot keeps its own copy of the material instead;
 * setMaterial() only marks the slot as changed, and draw() updates the parts. The enabled state
 * and the grey example look of a card slot do not follow from its data, so the caller has to set
 * them along with the card.
 */
#include "game/modules/alchemy/magicCard/MagicItemRenderer.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/items/ItemTip.h"
#include "game/manager/DataManager.h"
#include "game/manager/FilterManager.h"
#include "game/modules/alchemy/parts/Hearth.h"

namespace game::alchemy {

namespace {

constexpr Point MIDDLE{MagicSlot::WIDTH / 2, MagicSlot::HEIGHT / 2};

}  // namespace

void MagicSlot::initialize() {
    setSize(WIDTH, HEIGHT);
    add(picture("magic/card_cao", "magicCard"));
    lock = picture("jinhua/lock-icon", "scene");
    centreOn(add(lock), MIDDLE);
    // Applies a state that was set before the picture existed. The call is virtual, so in a card
    // slot it also reaches updateVisibleParts() before the labels are made.
    setIsLock(isLock_);
}

void MagicSlot::setIsLock(bool isLock) {
    isLock_ = isLock;
    setTouchable(!isLock);
    if (lock)
        lock->setVisible(isLock);
}

// A card ----------------------------------------------------------------------------------------------------

void MagicItemRenderer::initialize() {
    MagicSlot::initialize();
    hintLabel =
        add(paragraph({.size = 20, .colour = Ink::PLAIN, .align = Align::Centre}), 16, 58, WIDTH - 32);
    face = add(make<BaseCardItemRenderer>(), 11, 10);
    face->setTouchable(false);
    countPlate = add(panel(Panel::PANEL_EIGHTTEEN), 37, HEIGHT - 12, 52, 24);
    countLabel = add(label({.size = 18, .align = Align::Centre}), 37, HEIGHT - 13, 52);
    countLabel->setMarkup(true);
    namePlate = add(panel(Panel::PANEL_EIGHTTEEN), 3, HEIGHT + 13, WIDTH - 6, 28);
    nameLabel = add(label({.size = 19, .align = Align::Centre}), 3, HEIGHT + 14, WIDTH - 6);
    nameLabel->setMarkup(true);
    setHint(text("magicCard_dianji"));
    // Writes the first count text, "0/1". setEnable() uses countLabel without a check, so it must
    // not be called before the label exists.
    setEnable(false);
    updateVisibleParts();
}

void MagicItemRenderer::setIsLock(bool isLock) {
    MagicSlot::setIsLock(isLock);
    updateVisibleParts();
}

// Treats the flag as owning one or none of one needed card: true gives "1/1" in Ink::GOOD, false
// gives "0/1" in Ink::BAD.
void MagicItemRenderer::setEnable(bool enable) {
    enable_ = enable;
    countLabel->setText(ownedCountText(enable ? 1 : 0, 1, Ink::GOOD));
}

void MagicItemRenderer::setHint(std::string_view hintText) {
    hintLabel->setText(hintText);
}

void MagicItemRenderer::setExample(bool isExample) {
    face->setFilter(isExample ? FilterManager::disabledFilter() : nullptr);
}

void MagicItemRenderer::commitData() {
    if (const auto card = data<CardData>()) {
        face->setData(card);
        // Keeps the index within 0 to 5: a card with lv 7 gets the colour of 5, and a negative lv
        // gets that of 0.
        const auto colour = static_cast<Colour>(DataManager::CARD_COLOR[std::clamp(card->lv, 0, 5)]);
        nameLabel->setText(coloured(readableOnLeather(colour), card->name));
    }
    // Also runs without a card, so that an emptied slot returns to its hint. The old face and name
    // stay set, but hidden.
    updateVisibleParts();
}

void MagicItemRenderer::updateVisibleParts() {
    if (!namePlate)
        return;
    // The lock wins over a card that is still set. An unlocked slot shows either the card or the
    // hint.
    const bool hasCard = !isLock() && data<CardData>();
    setAllVisible(hasCard, face, namePlate, nameLabel);
    hintLabel->setVisible(!isLock() && !hasCard);
    setAllVisible(!isLock() && hasNum, countLabel, countPlate);
}

// A material ------------------------------------------------------------------------------------------------

void NormalItemRenderer::initialize() {
    MagicSlot::initialize();
    content = add(make<Container>());
    centreOn(content->add(picture("default", "cardParts")), MIDDLE);
    centreOn(content->add(picture("unlock-bg", "sceneIcons")), {MIDDLE.x, MIDDLE.y - 12});
    icon = content->add(make<Image>());
    content->add(panel(Panel::PANEL_EIGHTTEEN), 17, HEIGHT - 44, WIDTH - 34, 28);
    amountLabel = content->add(label({.size = 20, .align = Align::Centre}), 19, HEIGHT - 42, WIDTH - 38);
    amountLabel->setMarkup(true);
}

// Copies the material, so the pointer need not stay valid until draw() runs.
void NormalItemRenderer::setMaterial(const DemonRequirements::Material* material) {
    shownMaterial = material ? *material : DemonRequirements::Material();
    invalidate(Flag::Data);
}

void NormalItemRenderer::draw() {
    content->setVisible(shownMaterial.item != 0);
    if (shownMaterial.item == 0)
        return;
    icon->setTexture(texture(DataManager::getItemByID(shownMaterial.item)->item_img, "items"));
    icon->adoptTextureSize();
    centreOn(icon, {MIDDLE.x, MIDDLE.y - 12});
    // The icon and the text change together: with 3 of 15 owned, the icon is grey and the text has
    // the colour for too few; from 15 on, both look normal.
    icon->setFilter(isEnough() ? nullptr : FilterManager::disabledFilter());
    amountLabel->setText(ownedCountText(shownMaterial.owned, shownMaterial.needed, Ink::PLAIN));
}

void NormalItemRenderer::touchHandler(Event& event) {
    const Touch& touch = Touch::of(event);
    if (trackTouch(touch) && !touch.began() && touch.isOver(*this) && shownMaterial.item != 0)
        ItemTip::show(DataManager::getItemByID(shownMaterial.item));
}

}  // namespace game::alchemy
