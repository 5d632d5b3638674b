// The player's decks for normal battles: their list, and the deck that is loaded. This model exists as long
// as the program runs. Screens use it to show the deck in use, or to change to another deck:
//
//     CardSetModel& deckModel = CardSetModel::instance();
//     deckModel.on("UpdateKitInfo", this, &LanternView::showDeck);
//     deckModel.switchTo(kid);
//
// Services:
// - "openCard" {str} loads the deck in use, "openKitList" loads the list of decks.
// - "createNewKit" {name}, "changeKit" {kid} and "deleteKit" {kid} create, change and delete decks.
// - "addCard" saves a deck, see saveRequest(). "autoChooseCard" {kid} lets the server fill a deck.
// - "setStatus" {cid} removes the mark "new" from a card.
// It raises the events of DeckModel, and also "UpdateKitList" and "CreateKitSucc".
#pragma once

#include "game/controls/decks/DeckModel.h"

namespace game {

class CardSetModel : public DeckModel {
public:
    /// The feature to which this model belongs. Its view is the deck editor.
    static constexpr const char* FEATURE = "CardSet";
    /// Returns the model. Registers the feature first, if necessary.
    static CardSetModel& instance();

    /// If this is 2 when the editor opens, its list of decks opens, too.
    static inline int open_type = 0;
    /// Whether the alchemy building opens on the page on which the player locks cards.
    static inline bool isLockView = false;

    void initialize() override;
    /// Requests the deck in use from the server. If CardModel doesn't have the same cards as the server, the
    /// reply also contains the cards.
    void reload();
    /// Requests the deck in use and the list of decks. For cases in which the server may have put another
    /// deck into use.
    void reloadAll();

    /// The player's decks for normal battles, as CardSetKitInfoData.
    const Ref<kit::ListCollection> allKitCollection = make<kit::ListCollection>();
    /// The list entry of the deck that was last put into use. Null until the list has arrived, and after a
    /// deck was loaded that is not in the list.
    Ref<CardSetKitInfoData> selectedKit;

    /// Returns the list entry of the deck with this id, or null.
    Ref<CardSetKitInfoData> getKitInfoDataByTID(int tid) const;
    /// Returns whether the player has a deck with this name.
    bool checkKitName(std::string_view name) const;
    /// Returns how many copies of the card are in the deck with which the player fights. The player may be
    /// editing another deck.
    int copiesInUse(int card) const;
    /// Returns whether this deck is in use and also loaded, so that the client need not change to it.
    bool isCurrent(int kid) const;
    /// Puts another deck into use and loads it.
    void switchTo(int kid);
    /// Takes the list of decks from a reply, and raises "UpdateKitList".
    void setKitList(const Value& entries);

    /// Must be called after one copy of the card `from` has become the card `to`. Replaces the card in the
    /// unsaved decks, and requests the deck in use again. If the new card is unknown, `to` is 0, and the
    /// unsaved decks stay unchanged.
    void handleReplacedCard(int from, int to);

protected:
    void onDeckConfirmed(const CardSetKitData& kit) override;

private:
    /// The copies of each card in the deck in use, by card id.
    std::map<int, int> cardsInUse;
    /// The id of the deck in use.
    int kitInUseId = 0;

    void onOpened(const Reply& reply);
    void onKitList(const Reply& reply);
    void onCreated(const Reply& reply);
    void onChanged(const Reply& reply);
    void onDeleted(const Reply& reply);
    void onAutoChosen(const Reply& reply);
    void reloadIfUnanswered(const Reply& reply);
    void loadDeck(const Reply& reply);
};

}  // namespace game
