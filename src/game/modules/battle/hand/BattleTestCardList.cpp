/*
 * Replaces the six slots with a scrolling list that can be filtered. Since no card ever enters the
 * slots, BattleCardList::updateStatus() finds none by its tid and passes every entry to addCard(),
 * which here collects them in `allCard`. Those that pass the filters are copied to
 * `pickCollection`, which feeds the list on the screen. A tap changes the list's selection, and
 * onCardChosen() turns that into the same events that a drag raises in the normal hand.
 */
#include "game/modules/battle/hand/BattleTestCardList.h"

#include "game/controls/Create.h"
#include "game/controls/cards/CardFilter.h"
#include "game/controls/cards/CardList.h"
#include "game/controls/cards/CardModel.h"

namespace game::battle {

void BattleTestCard::initialize() {
    BattleCard::initialize();
    selectionMark = add(picture("selected", "items"), 0, 0, WIDTH, HEIGHT);
}

void BattleTestCard::commitData() {
    BattleCard::commitData();
    updateFlicker();
}

void BattleTestCard::draw() {
    BattleCard::draw();
    selectionMark->setVisible(isSelected());
}

void BattleTestCard::touchHandler(Event& event) {
    const Touch& touch = Touch::of(event);
    if (!trackTouch(touch) || !touch.ended() || touch.isClaimedByOtherThan(this))
        return;
    // The whole selection is cleared through the owner. To select, the finger must still be over
    // the card when it is lifted.
    if (isSelected())
        owner()->clearSelection();
    else if (touch.isOver(*this))
        setSelected(true);
}

// The filters lie where a normal hand has the deck and the graveyard. These two lie on the right here.
BattleTestCardList::BattleTestCardList() : BattleCardList(860) {
    cardList = add(make<CardList>(cells<BattleTestCard>(), Row{.gap = 6}), 154, 34, 660, 142);
    cardList->setName("testCards");
    cardList->setDataProvider(pickCollection);
    cardList->on("change", this, &BattleTestCardList::onCardChosen);

    pickQuality = add(make<PickerList>("text"), 40, 45, 105, 38);
    pickQuality->setDataProvider(CardModel::qualityPickData());
    pickType = add(make<PickerList>(), 40, 85, 105, 38);
    pickType->setDataProvider(make<ListCollection>(Value::array({"士兵", "技能"})));
    pickCareer = add(make<PickerList>("text"), 40, 125, 105, 38);
    pickCareer->setDataProvider(CardModel::armyCareerPickData());
    pickType->on("change", this, &BattleTestCardList::onCardTypeChosen);
    // The type picker is missing here because its own handler calls applyFilter() after it has
    // exchanged the careers.
    for (const auto& picker : {pickQuality, pickCareer})
        picker->on("change", this, &BattleTestCardList::applyFilter);
}

void BattleTestCardList::updateStatus(const BattleStatusData& status) {
    BattleCardList::updateStatus(status);
    // The first call replaces the initial -1 with the pickers' values and so fills the list. Later
    // calls usually find the same filters and return early.
    applyFilter();
}

void BattleTestCardList::addCard(Ref<BattleCardData> card) {
    const auto found =
        std::ranges::find(allCard, card->tid, [](const auto& listedCard) { return listedCard->tid; });
    // A tid that is already listed keeps its record, and only the round is taken over, so the list
    // and its selection go on referring to the same object.
    if (found == allCard.end()) {
        allCard.push_back(card);
        if (passesFilter(*card))
            pickCollection->append(card);
    } else if (std::exchange((*found)->round, card->round) != card->round) {
        pickCollection->update(*found);
    }
}

void BattleTestCardList::onCardTypeChosen() {
    // Soldiers and skills have different careers, so the picker gets its new choices before
    // applyFilter() reads the selected one.
    pickCareer->setDataProvider(pickType->selectedIndex() == 0 ? CardModel::armyCareerPickData()
                                                               : CardModel::skillCareerPickData());
    applyFilter();
}

void BattleTestCardList::applyFilter() {
    const int career = pickCareer->selectedItem()["career"].toInt();
    const int quality = pickQuality->selectedItem()["quality"].toInt();
    // Without this check, each status from the server would clear the tester's selection and
    // rebuild the list.
    if (career == careerSelected && quality == qualitySelcted)
        return;
    // passesFilter() reads these two fields, so they must be set before the cards are filtered.
    careerSelected = career;
    qualitySelcted = quality;
    std::vector<Ref<BattleCardData>> filteredCards;
    std::ranges::copy_if(allCard, std::back_inserter(filteredCards),
                         [this](const auto& card) { return passesFilter(*card); });
    cardList->clearSelection();
    pickCollection->replaceAll(filteredCards);
}

bool BattleTestCardList::passesFilter(const CardData& card) const {
    // The value for "all careers" depends on the kind of card: 0 admits every soldier but no skill
    // on this ground, and ALL_SPELLS does the opposite. Any other value must equal the card's
    // career. For quality, 0 admits all, while 3 admits only cards whose `lv` is 3.
    const bool isOfCareer = careerSelected == (card.isSkill ? CardFilter::ALL_SPELLS : 0) ||
                            careerSelected == Value(card.career).toInt();
    return isOfCareer && (qualitySelcted == 0 || qualitySelcted == card.lv);
}

void BattleTestCardList::onCardChosen() {
    const auto card = cardList->selectedItem<BattleCardData>();
    // Only a card with round 0 counts as selected. A change from such a card to a waiting one
    // therefore raises "UnselectedCard", while a change between two waiting cards raises nothing.
    const bool wasSelected = std::exchange(isSelected, card && card->round == 0);
    if (isSelected)
        dispatch("SelectedCard", card);
    else if (wasSelected)
        dispatch("UnselectedCard");
}

}  // namespace game::battle
