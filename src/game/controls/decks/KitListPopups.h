// The lists from which the player chooses a deck, and the pop-up in which he names a new one.
//
//     EditorCardSetKitListPopup::instance().open();      // wherever decks are only switched
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/Create.h"
#include "game/controls/windows/Popup.h"
#include "game/records/cardSet/CardSetKitData.h"
#include "kit/Check.h"
#include "kit/TextInput.h"

namespace game {

/// The flag of a deck's calling; null when it has none.
Ref<Texture> careerFlag(int career);

class CardSetKitItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    void draw() override;

private:
    Ref<Check> chosen;
    Ref<Image> flag, inUse;
    Ref<CustomLabel> kitName, notMatch, lessCard;
};

/// Raises "ChangeKit" with the chosen CardSetKitInfoData.
class BaseCardSetKitListPopup : public Popup {
public:
    void setListDataProvider(Ref<ListCollection> kits) { list->setDataProvider(std::move(kits)); }
    Ref<CardSetKitInfoData> listSelectedItem() const { return list->selectedItem<CardSetKitInfoData>(); }
    /// Null changes nothing.
    void setListSelectedItem(const Ref<CardSetKitInfoData>& kit);
    /// The buttons exist once it has been shown.
    CustomButton* btnConfirm() const { return confirm.get(); }

protected:
    enum class Place { Left, Middle, Right };

    void initialize() override;
    virtual void onConfirm() { raiseWithChosen("ChangeKit"); }
    Ref<CustomButton> addButton(std::string_view textKey, Place place);
    static double xOf(Place place) { return 45 + 185 * static_cast<int>(place); }
    void raiseWithChosen(std::string_view event);

private:
    const Ref<List> list = make<List>(cells<CardSetKitItemRenderer>(), TiledRows{});
    Ref<CustomButton> confirm;
};

/// Also raises "CreateKit", and "DeleteKit" with the chosen deck.
class CreateCardSetKitListPopup : public BaseCardSetKitListPopup {
public:
    CustomButton* btnCreate() const { return create.get(); }
    CustomButton* btnDelete() const { return erase.get(); }

protected:
    void initialize() override;

private:
    Ref<CustomButton> create, erase;
};

/// Switches the deck in use by itself. Raises "openCardSetWin" when the player goes on to the editor,
/// "closeCardSetWin" when he is done there, and CHANGE_KIT_SUCCESS with the name of the deck in use.
class EditorCardSetKitListPopup : public BaseCardSetKitListPopup {
public:
    static constexpr const char* CHANGE_KIT_SUCCESS = "change_kit_success";
    static EditorCardSetKitListPopup& instance();

    void open();
    /// Null until a deck has come.
    Ref<CardSetKitData> currentKit() const;

protected:
    void initialize() override;
    void onConfirm() override;

private:
    void onEdit();
    void onEditorClosed() { dispatch("closeCardSetWin"); }
    void onKitsChanged();
};

/// Raises "Confirm" with the name, which may be empty, or "Cancel".
class CardSetCreateKitPopup : public Popup {
public:
    CardSetCreateKitPopup() { setIsHasCloseButton(false); }
    void reset();

protected:
    void initialize() override;

private:
    void onConfirm();

    Ref<TextInput> input;
};

}  // namespace game
