// The altar on which a card becomes a demon.
#pragma once

#include "game/controls/SceneryClock.h"
#include "game/modules/alchemy/magicCard/MagicItemRenderer.h"
#include "game/modules/alchemy/magicCard/SelectCardPopup.h"
#include "game/modules/alchemy/parts/SubModuleView.h"

namespace game::alchemy {

/// Raises "confirmCard" with the chosen main card, and "magicCardRequst" with {cid, scid, mcid}.
class MagicCardView : public SubModuleView {
public:
    MagicCardView() { setName("magicCardView"); }

    /// Shows what the model knows that the chosen card needs.
    void showNeeds(const Event& event);
    void showMagicCard(int card);
    void clearWin();

protected:
    void initialize() override;

private:
    struct Cost {
        Ref<Panel> plate;
        Ref<Image> icon;
        Ref<CustomLabel> amount;
    };

    void addSlots();
    void addPriceAndButtons();
    void addSelection();
    Ref<MagicItemRenderer> addCard(Point place, const char* name, bool hasNum);
    Cost addCost(double y, const char* currency);
    void setCost(const Cost& cost, int price, int purse);
    void showCosts(bool isShown);
    void onMain();
    void onLeft();
    void onRight();
    /// Lays a material card into its slot.
    void lay(MagicItemRenderer& slot, const Event& event);
    void cheakEnable();
    void flicker(double seconds);
    void onMagicCard();

    Ref<MagicItemRenderer> cardSold, magicSold, cardLeft, cardRight;
    Ref<NormalItemRenderer> itemLeft, itemRight;
    Cost silver, honour;
    Ref<CustomButton> btnMagic;
    Ref<SelectCardPopup> selectPopup;
    /// What was chosen last; it is shown once its needs have come.
    Ref<CardItemData> curCard;
    Ref<Image> fire, halo;
    Ref<SceneryClock> scenery;
    double burnt = 0;
};

}  // namespace game::alchemy
