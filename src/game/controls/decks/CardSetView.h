// The editor for the decks with which the player fights. In addition to DeckEditor, it has the list of decks,
// a button for the order of the cards, a button for locking cards, and a picture that opens the shop.
#pragma once

#include "game/controls/decks/CardSetModel.h"
#include "game/controls/decks/DeckEditor.h"

namespace game {

class KitChooser;

class CardSetView : public DeckEditor {
public:
    CardSetView();
    ~CardSetView() override;

    /// Returns the picture that opens the shop with the card packs. After a tap on it, this view raises
    /// "GuideOpenShop".
    DisplayObject* imgCardKitDetail() const { return imgCardKitDetail_.get(); }
    void onSetOperateBtnEnable();
    /// Shows or hides the list of decks. When it appears, the deck is saved and the list is requested again.
    virtual void onOpenKitList();

    // These parts exist after the view has been shown for the first time. A PurposeDeckView has no
    // `kitChooser`.
    Ref<KitChooser> kitChooser;
    Ref<CustomButton> btnKitName;
    /// Set this to false to show the next number of cards without blinking. After that, it is true again.
    bool isNeedShare = true;

protected:
    /// For derived classes that edit another deck.
    CardSetView(Ref<DeckModel> deck, std::vector<CardPickers::Kind> kinds);

    void initialize() override;
    void createCanvas() override;
    void createSideButtons() override;
    virtual void createKitList();
    void showHeader() override;
    void showCount() override;
    void onTriggeredClose() override;
    /// Opens another feature, either in front of the editor or in its place. Returns null if the feature
    /// can't be opened.
    virtual Module* goToFeature(std::string_view feature);

private:
    void onChangeKit(Event& event);
    void onSort();
    void onLock();
    void onShopPictureTouch(Event& event);

    Ref<Image> imgCardKitDetail_;
};

}  // namespace game
