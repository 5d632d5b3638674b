// The hand of testers: every card that the server ever listed, filtered, and chosen by a tap.
#pragma once

#include "game/modules/battle/hand/BattleCardList.h"
#include "kit/PickerList.h"

namespace game::battle {

/// Flickers by itself. A second tap takes the choice back.
class BattleTestCard : public BattleCard {
protected:
    void initialize() override;
    void commitData() override;
    void draw() override;
    void touchHandler(Event& event) override;

private:
    Ref<Image> mark;
};

/// Its six places stay empty, so that it never finds, removes or resets a card.
class BattleTestCardList : public BattleCardList {
public:
    BattleTestCardList();

    void updateStatus(const BattleStatusData& status) override;
    using BattleCardList::addCard;
    void addCard(Ref<BattleCardData> card) override;

private:
    void onType();
    void applyFilter();
    bool passes(const CardData& card) const;
    void onChosen();

    std::vector<Ref<BattleCardData>> allCard;
    const Ref<ListCollection> pickCollection = make<ListCollection>();
    /// Nothing passes before the first status.
    int careerSelected = -1;
    int qualitySelcted = -1;
    bool isSelected = false;
    Ref<List> cardList;
    Ref<PickerList> pickQuality;
    Ref<PickerList> pickType;
    Ref<PickerList> pickCareer;
};

}  // namespace game::battle
