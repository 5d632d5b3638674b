// The page on which cards are demonized. It shows an altar with slots for the cards and materials.
#pragma once

#include "game/controls/SceneryClock.h"
#include "game/modules/alchemy/magicCard/MagicCardModel.h"
#include "game/modules/alchemy/magicCard/MagicItemRenderer.h"
#include "game/modules/alchemy/magicCard/SelectCardPopup.h"
#include "game/modules/alchemy/parts/SubModuleView.h"

namespace game::alchemy {

/// Raises "confirmCard" with the main card that the player has chosen, and "magicCardRequst" with {cid, scid,
/// mcid}: the ids of the main card, the left card and the right card.
class MagicCardView : public ViewOf<MagicCardModel, SubModuleView> {
public:
    MagicCardView() { setName("magicCardView"); }

    /// Shows what demonizing the chosen card costs. The event contains the card's id.
    void showRequirements(const Event& event);
    /// Empties the altar, and shows the new demon.
    void showMagicCard(int card);
    /// Empties the altar.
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
    Ref<MagicItemRenderer> addCardSlot(Point position, const char* name, bool hasNum);
    Cost addCost(double y, const char* currency);
    void setCost(const Cost& cost, int price, int owned);
    void showCosts(bool isShown);
    void openMainCardPopup();
    void openLeftCardPopup();
    void openRightCardPopup();
    /// Puts the card that comes with the event into the left or the right slot.
    void putIntoSlot(MagicItemRenderer& slot, const Event& event);
    /// Enables the button if the player has chosen all cards and owns enough materials. Otherwise disables
    /// the button, and hides the fire.
    void cheakEnable();
    void animateFire(double seconds);
    void requestDemonize();

    Ref<MagicItemRenderer> mainCardSlot, demonSlot, leftCardSlot, rightCardSlot;
    Ref<NormalItemRenderer> leftMaterialSlot, rightMaterialSlot;
    Cost silverCost, honourCost;
    Ref<CustomButton> btnMagic;
    Ref<SelectCardPopup> selectPopup;
    /// The main card that the player chose last. Its slot shows it when the server has sent what demonizing
    /// it costs.
    Ref<CardItemData> chosenMainCard;
    Ref<Image> fire, glow;
    Ref<SceneryClock> fireClock;
    double burningSeconds = 0;
};

}  // namespace game::alchemy
