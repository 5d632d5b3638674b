// The editor of the decks that the player fights with. Beside the two halves it has the list of decks, the
// order of the cards and their locks.
#pragma once

#include "game/controls/decks/CardSetModel.h"
#include "game/controls/decks/DeckEditor.h"

namespace game {

class KitChooser;

class CardSetView : public DeckEditor {
public:
    CardSetView();
    ~CardSetView() override;

    /// The banner that leads to the card packs; raises "GuideOpenShop" on this view.
    DisplayObject* imgCardKitDetail() const { return banner.get(); }
    void onSetOperateBtnEnable();
    /// Shows the list of decks, or takes it away.
    virtual void onOpenKitList();

    // The parts exist once it has been shown.
    Ref<KitChooser> kitChooser;
    Ref<CustomButton> btnKitName;
    /// Whether the next change of the count blinks.
    bool isNeedShare = true;

protected:
    /// An editor of another deck.
    CardSetView(Ref<DeckModel> deck, std::vector<CardPickers::Kind> kinds);

    void initialize() override;
    void createCanvas() override;
    void createSideButtons() override;
    virtual void createKitList();
    void showHeader() override;
    void showCount() override;
    void onTriggeredClose() override;
    /// Opens another feature over the editor, or in its place. Null when that can't be.
    virtual Module* leadTo(std::string_view feature);
    void onDispose() override;

private:
    void onChangeKit(Event& event);
    void onSort();
    void onLock();
    void onBanner(Event& event);

    Ref<Image> banner;
};

}  // namespace game
