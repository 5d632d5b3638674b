// The hand for testers. It contains every card that the server has listed in this battle. It has filters, and
// a tap selects a card.
#pragma once

#include "game/modules/battle/hand/BattleCardList.h"
#include "kit/PickerList.h"

namespace game::battle {

/// A card for testers. It flickers as soon as it can be played. A second tap deselects it.
class BattleTestCard : public BattleCard {
protected:
    void initialize() override;
    void commitData() override;
    void draw() override;
    void touchHandler(Event& event) override;

private:
    Ref<Image> selectionMark;
};

/// The six slots of BattleCardList stay empty here, so its functions that find, remove or reset cards do
/// nothing.
class BattleTestCardList : public BattleCardList {
public:
    BattleTestCardList();

    void updateStatus(const BattleStatusData& status) override;
    using BattleCardList::addCard;
    void addCard(Ref<BattleCardData> card) override;

private:
    void onCardTypeChosen();
    void applyFilter();
    bool passesFilter(const CardData& card) const;
    void onCardChosen();

    std::vector<Ref<BattleCardData>> allCard;
    const Ref<ListCollection> pickCollection = make<ListCollection>();
    /// The filters that the player has selected. Until the first updateStatus(), they are -1, and no card is
    /// listed.
    int careerSelected = -1;
    int qualitySelcted = -1;
    /// Whether a card is selected that can be played now.
    bool isSelected = false;
    Ref<List> cardList;
    Ref<PickerList> pickQuality;
    Ref<PickerList> pickType;
    Ref<PickerList> pickCareer;
};

}  // namespace game::battle
