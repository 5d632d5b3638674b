// The page on which the player makes a card of his choice out of materials. He drags the card from the list
// on the right to the hearth on the left.
#pragma once

#include "game/controls/PageButtons.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/modules/alchemy/assignSmelting/AssignSmeltingModel.h"
#include "game/modules/alchemy/parts/Hearth.h"
#include "game/modules/alchemy/parts/SubModuleView.h"
#include "game/records/smelting/CardSmeltItemData.h"
#include "kit/CheckBox.h"
#include "kit/PickerList.h"

namespace game::alchemy {

/// A card in the list. The player can drag it away if his level is high enough for it.
class SmeltCardItemRenderer : public BaseCardItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    void touchHandler(Event& event) override;

private:
    Ref<Image> mask;
    Ref<CustomLabel> levelLabel;
};

/// The left side of the page: the chosen card and the materials that it needs.
class SmeltItemCanvas : public Hearth {
public:
    /// Shows this card and its materials. Null clears the panel.
    void showData(const Ref<CardSmeltItemData>& card, const AssignSmeltingModel& model);

protected:
    void initialize() override;

private:
    struct MaterialRow {
        Ref<Container> container;
        Ref<Image> icon;
        Ref<CustomLabel> name, amount;
    };

    Ref<TapCardItemRenderer> cardFace;
    std::vector<MaterialRow> materialRows;
};

/// Raises "openMeltAppointRequest", and "smeltCard" with {cid, is_full}, where `is_full` is 1 if missing
/// materials are bought with gold.
class AssignSmeltingView : public ViewOf<AssignSmeltingModel, SubModuleView> {
public:
    AssignSmeltingView() { setName("assignSmeltingView"); }

    /// Requests the data of the page again, and empties the hearth.
    void resetData();
    void showList(bool isShown);
    /// Shows the new card, or only a message if the player has left the page. The event contains the card's
    /// id.
    void onSmelted(const Event& event);
    void showGoldMissing();

protected:
    void initialize() override;

private:
    void chooseCard(Ref<CardSmeltItemData> card);
    void confirmSmelting();

    Ref<SmeltItemCanvas> smeltAppointItemCanvas;
    Ref<CustomButton> btnSmelt;
    Ref<CheckBox> buyMissingCheck;
    Ref<PickerList> pickCareer;
    Ref<Container> cardListArea;
    /// The card that the player has dragged to the hearth, or null.
    Ref<CardSmeltItemData> chosenCard;
};

}  // namespace game::alchemy
