// The pop-ups in which the player chooses a deck or enters the name of a new one.
//
//     EditorCardSetKitListPopup::instance().open();
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/Create.h"
#include "game/controls/windows/Popup.h"
#include "game/records/cardSet/CardSetKitData.h"
#include "kit/CheckBox.h"
#include "kit/TextInput.h"

namespace game {

/// Returns the flag of a career, which marks the player's decks; null for an id that is not a career.
Ref<Texture> careerFlag(int career);

/// A deck in the list.
class CardSetKitItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    void draw() override;

private:
    Ref<CheckBox> selectionMark;
    Ref<Image> imgCareerFlag, imgInUse;
    Ref<CustomLabel> lblKitName, lblWrongCareer, lblTooFewCards;
};

/// A list of decks. Raises "ChangeKit" with the CardSetKitInfoData that the player has chosen.
class BaseCardSetKitListPopup : public Popup {
public:
    void setListDataProvider(Ref<ListCollection> kits) { list->setDataProvider(std::move(kits)); }
    Ref<CardSetKitInfoData> listSelectedItem() const { return list->selectedItem<CardSetKitInfoData>(); }
    /// Selects a deck in the list. Does nothing for null.
    void setListSelectedItem(const Ref<CardSetKitInfoData>& kit);
    /// Null before the pop-up has been shown for the first time.
    CustomButton* btnConfirm() const { return btnConfirm_.get(); }

protected:
    /// The position of a button below the list.
    enum class ButtonPosition { Left, Middle, Right };

    void initialize() override;
    virtual void onConfirm() { raiseWithChosen("ChangeKit"); }
    Ref<CustomButton> addButton(std::string_view textKey, ButtonPosition position);
    static double xOf(ButtonPosition position) { return 45 + 185 * static_cast<int>(position); }
    void raiseWithChosen(std::string_view event);

private:
    const Ref<List> list = make<List>(cells<CardSetKitItemRenderer>(), TiledRows{});
    Ref<CustomButton> btnConfirm_;
};

/// A list in which the player can also create and delete decks. Raises "CreateKit", and "DeleteKit" with the
/// chosen deck.
class CreateCardSetKitListPopup : public BaseCardSetKitListPopup {
public:
    CustomButton* btnCreate() const { return btnCreate_.get(); }
    CustomButton* btnDelete() const { return btnDelete_.get(); }

protected:
    void initialize() override;

private:
    Ref<CustomButton> btnCreate_, btnDelete_;
};

/// A list whose confirming button changes the deck in use. A button opens the deck editor. It raises:
/// - CHANGE_KIT_SUCCESS with the name of the deck in use, whenever the list or the loaded deck changes
/// - "openCardSetWin" when the player opens the editor
/// - "closeCardSetWin" when the player closes the editor
class EditorCardSetKitListPopup : public BaseCardSetKitListPopup {
public:
    static constexpr const char* CHANGE_KIT_SUCCESS = "change_kit_success";
    static EditorCardSetKitListPopup& instance();

    void open();
    /// Returns the deck that is loaded; null until one has arrived.
    Ref<CardSetKitData> currentKit() const;

protected:
    void initialize() override;
    void onConfirm() override;

private:
    void onEdit();
    void onEditorClosed() { dispatch("closeCardSetWin"); }
    void onKitsChanged();
};

/// The pop-up for the name of a new deck. Raises "Confirm" with the name, which can be empty, or "Cancel".
class CardSetCreateKitPopup : public Popup {
public:
    CardSetCreateKitPopup() { setIsHasCloseButton(false); }
    /// Deletes the text that the player has entered.
    void reset();

protected:
    void initialize() override;

private:
    void onConfirm();

    Ref<TextInput> input;
};

}  // namespace game
