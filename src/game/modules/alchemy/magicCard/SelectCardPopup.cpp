/*
 * One pop-up serves three slots of the altar. Each set function narrows the player's cards to the
 * candidates for its slot, and passes them to open() with the name of the event to raise. open()
 * resets the pickers, and pickCardSet() filters the candidates again by the pickers and writes the
 * result into the model's pickCardCollection, which the list shows. onConfirm() raises the stored
 * event with the selected card.
 */
#include "game/modules/alchemy/magicCard/SelectCardPopup.h"

#include "game/controls/Create.h"
#include "game/controls/PageButtons.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/DataManager.h"
#include "game/records/alchemy/DecomposeRules.h"

namespace game::alchemy {

namespace {

constexpr int MAX_GRADE = 10;
/// The `career` of cards that are only materials for awakening.
constexpr const char* MATERIAL_CAREER = "9";

template <class Test>
MagicCardModel::Cards cardsThat(const MagicCardModel::Cards& cards, Test isWanted) {
    MagicCardModel::Cards matchingCards;
    std::ranges::copy_if(cards, std::back_inserter(matchingCards),
                         [&](const auto& card) { return isWanted(*card); });
    return matchingCards;
}

}  // namespace

void SelectCardItemRenderer::initialize() {
    // Added before the base class adds its parts, so that the frame lies behind the card and
    // stands out by 5 on each side.
    frame = add(picture("magic/card_cao", "magicCard"), -5, -5);
    frame->setWidth(WIDTH + 10);
    frame->setHeight(HEIGHT + 10);
    BaseCardItemRenderer::initialize();
}

void SelectCardItemRenderer::draw() {
    BaseCardItemRenderer::draw();
    frame->setVisible(isSelected());
}

void SelectCardPopup::initialize() {
    Popup::initialize();
    setSize(470, 610);
    pickQuality = add(make<PickerList>("text"), 38, 28, 150, 45);
    pickQuality->setDataProvider(model->qualityPickData());
    pickCareer = add(make<PickerList>("text"), 204, 28, 150, 45);
    pickCareer->setDataProvider(model->careerPickData());
    add(panel(Panel::PANEL_TWO), 26, 82, 350, 450);
    pickCardList = add(make<List>(cells<SelectCardItemRenderer>(), TiledRows{.gap = 5, .pages = Pages::Down}),
                       38, 88, 330, 440);
    pickCardList->setName("offeredCards");
    pickCardList->setEmptyText(text("common_noCards"));
    pickCardList->setDataProvider(model->pickCardCollection);
    add(make<PageButtons>(pickCardList.get(), true), 390, 250);
    btnConfirm =
        add(button("red48", text("confirm")), 175, 540, 120, 52)->onTap(this, &SelectCardPopup::onConfirm);
    btnConfirm->setName("confirmCard");
    pickCardList->on("change", this, [this] { btnConfirm->setEnabled(pickCardList->selectedIndex() >= 0); });
    pickQuality->on("change", this, &SelectCardPopup::pickCardSet);
    pickCareer->on("change", this, &SelectCardPopup::pickCardSet);
}

void SelectCardPopup::setCard() {
    open("confirmMagicCard", cardsThat(model->allCard(), [](const CardItemData& card) {
             return card.grade == MAX_GRADE && DataManager::magicCardMap.contains(card.id);
         }));
    setAllVisible(true, pickQuality, pickCareer);
}

void SelectCardPopup::setLeftCard(const CardData& familyExample, std::initializer_list<int> altarCards) {
    open("confirmLeftCard", cardsThat(model->allCard(), [&](const CardItemData& card) {
             return card.sub_career == familyExample.sub_career && model->isSpare(card, altarCards);
         }));
    // The family alone decides here. pickCardSet() still reads the hidden pickers, with the first
    // entry that open() has selected.
    setAllVisible(false, pickQuality, pickCareer);
}

void SelectCardPopup::setRightCard(int quality, std::initializer_list<int> altarCards) {
    open("confirmRightCard", cardsThat(model->allCard(), [&](const CardItemData& card) {
             // Skills, ids from FIRST_EXPERIENCE_CARD upwards and cards that are only awakening
             // materials are excluded, even if their quality fits.
             return card.lv == quality && !card.isSkill && card.id < FIRST_EXPERIENCE_CARD &&
                    card.career != MATERIAL_CAREER && model->isSpare(card, altarCards);
         }));
    pickQuality->setVisible(false);
    pickCareer->setVisible(true);
}

void SelectCardPopup::open(std::string_view eventName, MagicCardModel::Cards cards) {
    CustomPopUpManager::show(this);
    // The lines below use the pickers, and initialize() must have created them by then.
    validate();
    confirmEvent = eventName;
    // Stored before the pickers are reset, because a reset can raise "change", and pickCardSet()
    // would then filter the candidates of the previous slot.
    candidates = std::move(cards);
    pickQuality->setSelectedIndex(0);
    pickCareer->setSelectedIndex(0);
    // The list needs the new candidates even if both pickers already stood at their first entry
    // and report no change.
    pickCardSet();
}

void SelectCardPopup::pickCardSet() {
    const int career = pickCareer->selectedItem()["career"].toInt(),
              quality = pickQuality->selectedItem()["quality"].toInt();
    pickCardList->clearSelection();
    model->pickCardCollection->replaceAll(cardsThat(candidates, [&](const CardItemData& card) {
        // A 0 from a picker sets no limit. A card's career is text and is converted for the
        // comparison: career 2 with quality 0 keeps the cards with career "2" in every quality.
        return (career == 0 || Value(card.career).toInt() == career) && (quality == 0 || card.lv == quality);
    }));
    pickCardList->scrollToStart();
    // After a refill no card is selected, so the button waits for the next choice.
    btnConfirm->setEnabled(false);
}

void SelectCardPopup::onConfirm() {
    // The selection is read before the pop-up closes, and the event is raised afterwards, so
    // listeners run when the pop-up is already removed. Without a selection, no event is raised.
    const auto card = pickCardList->selectedItem<CardItemData>();
    CustomPopUpManager::removePopUp(this);
    if (card)
        dispatch(confirmEvent, card);
}

}  // namespace game::alchemy
