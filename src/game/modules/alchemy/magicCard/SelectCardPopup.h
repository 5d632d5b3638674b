// Offers the player's cards for one slot of the altar.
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

/// Each opening names the slot, and raises the event of that name with the chosen card. `onAltar` holds the
/// cards that lie in the other slots already.
class SelectCardPopup : public Popup {
public:
    explicit SelectCardPopup(MagicCardModel* model) : model(model) { setName("selectCard"); }

    /// A card that can become a demon.
    void setCard();
    /// One of a family.
    void setLeftCard(const CardData& family, std::initializer_list<int> onAltar);
    /// One of a quality.
    void setRightCard(int quality, std::initializer_list<int> onAltar);

protected:
    void initialize() override;

private:
    void open(std::string_view event, MagicCardModel::Cards cards);
    void pickCardSet();
    void onConfirm();

    const Weak<MagicCardModel> model;
    std::string event;
    MagicCardModel::Cards candidates;
    Ref<List> pickCardList;
    Ref<PickerList> pickQuality, pickCareer;
    Ref<CustomButton> btnConfirm;
};

}  // namespace game::alchemy
