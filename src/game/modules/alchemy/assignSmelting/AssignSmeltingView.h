// The page of smelting on demand: a card is carried from the list onto the furnace.
#pragma once

#include "game/controls/PageTurner.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/modules/alchemy/parts/Hearth.h"
#include "game/modules/alchemy/parts/SubModuleView.h"
#include "game/records/smelting/CardSmeltItemData.h"
#include "kit/Check.h"
#include "kit/PickerList.h"

namespace game::alchemy {

class AssignSmeltingModel;

/// A card to carry off, unless the player's level is too low for it.
class SmeltCardItemRenderer : public BaseCardItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    void touchHandler(Event& event) override;

private:
    Ref<Image> mask;
    Ref<CustomLabel> tooLow;
};

/// The chosen card and what it is smelted from.
class SmeltItemCanvas : public Hearth {
public:
    /// Null clears it.
    void showData(const Ref<CardSmeltItemData>& card, const AssignSmeltingModel& materials);

protected:
    void initialize() override;

private:
    struct Row {
        Ref<Container> all;
        Ref<Image> icon;
        Ref<CustomLabel> name, amount;
    };

    Ref<TapCardItemRenderer> face;
    std::vector<Row> rows;
};

/// Raises "openMeltAppointRequest", and "smeltCard" with {cid, is_full}.
class AssignSmeltingView : public SubModuleView {
public:
    AssignSmeltingView() { setName("assignSmeltingView"); }

    void resetData();
    void showList(bool isShown);
    /// Shows the new card, whose id comes with the event.
    void onSmelted(const Event& event);
    void onTooPoor();

protected:
    void initialize() override;

private:
    void lay(Ref<CardSmeltItemData> card);
    void smelt();

    Ref<SmeltItemCanvas> smeltAppointItemCanvas;
    Ref<CustomButton> btnSmelt;
    Ref<Check> check;
    Ref<PickerList> pickCareer;
    Ref<Container> offers;
    /// What lies on the furnace.
    Ref<CardSmeltItemData> chosen;
};

}  // namespace game::alchemy
