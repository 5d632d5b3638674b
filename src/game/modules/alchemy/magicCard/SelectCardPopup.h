// The pop-up in which the player chooses one of his cards for a slot of the altar.
#pragma once

#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/controls/windows/Popup.h"
#include "game/modules/alchemy/magicCard/MagicCardModel.h"
#include "kit/PickerList.h"

namespace game::alchemy {

class SelectCardItemRenderer : public BaseCardItemRenderer {
protected:
    void initialize() override;
    void draw() override;

private:
    Ref<Image> frame;
};

/// Each of the three set functions opens the pop-up for one slot. When the player confirms a card,
/// "confirmMagicCard", "confirmLeftCard" or "confirmRightCard" is raised with this card. `altarCards`
/// contains the ids of the cards in the other slots.
class SelectCardPopup : public Popup {
public:
    explicit SelectCardPopup(MagicCardModel* model) : model(model) { setName("selectCard"); }

    /// Offers the cards that can be demonized.
    void setCard();
    /// Offers the cards of the same family as `familyExample` that the player can give away.
    void setLeftCard(const CardData& familyExample, std::initializer_list<int> altarCards);
    /// Offers the units of this quality that the player can give away.
    void setRightCard(int quality, std::initializer_list<int> altarCards);

protected:
    void initialize() override;

private:
    void open(std::string_view eventName, MagicCardModel::Cards cards);
    void pickCardSet();
    void onConfirm();

    const Weak<MagicCardModel> model;
    std::string confirmEvent;
    MagicCardModel::Cards candidates;
    Ref<List> pickCardList;
    Ref<PickerList> pickQuality, pickCareer;
    Ref<CustomButton> btnConfirm;
};

}  // namespace game::alchemy
