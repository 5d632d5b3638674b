// A deck that the player edits: the cards in the deck, the cards that he can add, and the rules for moving a
// card between them. CardSetModel is the model for the decks with which the player fights. A feature with a
// deck of its own uses a PurposeDeckModel, or derives another model from this class.
//
// A derived model must give the name "addCard" to the service that saves a deck, and pass its replies to
// onSaved(). Then the player's changes are kept and sent again if the server refuses to save them once, or if
// the connection is lost.
//
// It raises:
// - "UpdateKitInfo" when a deck was loaded, or the player has moved a card
// - "StartCardMove" when the player has moved a card
// - "SetOperateBtnEnable" when a deck was loaded
// - "UpdateListPage" when the list of cards that the player can add was filled again
#pragma once

#include "game/base/Model.h"
#include "game/records/cardSet/CardOperateRecordData.h"
#include "game/records/cardSet/DeckRules.h"
#include "kit/ListCollection.h"

namespace game {

class DeckModel : public Model {
public:
    using Model::request;
    /// Sends a request. "addCard" also keeps the deck until the server has confirmed that it is saved.
    void request(std::string_view name, Value data) override;
    /// Handles the events of an editor for this deck: moves cards after "AddCard", "RemoveCard" and
    /// "OperateCard", and sends requests after "SaveCard", "AutoChooseCard" and "setCardStatus".
    void handleEvents(Object& editor);

    // The deck ----------------------------------------------------------------------------------------------

    /// The deck; null while none is loaded.
    Ref<CardSetKitData> currentKit;
    /// The cards in the deck. `num` is the number of copies in the deck.
    const Ref<kit::ListCollection> kitCardCollection = make<kit::ListCollection>();
    /// The number of copies in the deck, by the `set_type` of the cards.
    std::map<int, int> cardNumByTypeMap;
    /// The largest number of cards in the deck.
    int upperLimitNum = 8;
    /// The smallest number of cards with which the deck is complete.
    int lowerLimitNum = 8;
    /// Whether the deck has changes of the player that still need to be saved.
    bool isNeedSave = false;

    /// Replaces the deck, without raising "UpdateKitInfo". Changes of the old deck that were not saved are
    /// lost, unless keepUnsaved() was called before.
    void changeKit(Ref<CardSetKitData> kit);
    /// Returns the key of the text that says why the deck can't take this card: the card belongs to another
    /// career, or the deck is full. Otherwise returns an empty text. Doesn't check the number of copies.
    std::string_view refusalFor(const CardItemData& pick) const;
    /// Adds one copy of a card from `allCard`. If refusalFor() returns a reason, shows it to the player
    /// instead. Does nothing if the card is not `enabled`.
    void addCardToKit(const Ref<CardItemData>& pick);
    /// Removes one copy of a card in `kitCardCollection`.
    void removeCardFromKit(const Ref<CardItemData>& inKit);
    /// Returns the card in the deck; null if the deck doesn't have it.
    Ref<CardItemData> getKitItemDataByID(int id) const;
    /// Returns the number of cards in the deck, with all copies.
    int kitCardNum() const;
    bool isFullCard() const { return kitCardNum() >= upperLimitNum; }
    CardSetKitDetailData kitDetailData() const;
    /// Returns the cards as the text in which the server saves them.
    std::string kitCardString() const;
    /// Returns the data of the request "addCard".
    Value saveRequest() const;
    /// Keeps the changes that are not saved yet. They are sent when this deck or the list of the player's
    /// cards is loaded again, and before the next battle.
    virtual void keepUnsaved();

    // The next two functions are for the unsaved decks of all models.

    /// Must be called after one copy of the card `from` has become the card `to`. Changes the decks that wait
    /// to be saved.
    static void exchangeInAllDrafts(int from, int to);
    /// Sends all decks that wait to be saved, except those that the server has refused twice. Called before a
    /// battle.
    static void saveAll();

    // For undoing and redoing the player's steps. This has no effect, because nothing records the steps.
    CardOperateButtonData opereteButtonState;
    std::vector<CardOperateRecordData> allBackOperateRecordCard, allForOperateRecordCard;
    /// Undoes or redoes the last step: `type` is "backward" or "forward".
    void operateCard(std::string_view type);

    // The cards that the player can add ---------------------------------------------------------------------

    /// All cards from which the deck can be made, sorted by id. `enabled` says whether one more copy can be
    /// added.
    DeckCards allCard;
    /// Those cards in `allCard` that fit the last filter, in the order that the player has chosen.
    const Ref<kit::ListCollection> pickCardCollection = make<kit::ListCollection>();
    /// Nothing reads the next four fields.
    int careerSelected = -1;
    int qualitySelcted = -1;
    int isExpSelected = 0;
    int isMaterialSelected = 0;
    /// Whether the last filter of the editor included all spells.
    bool isAll = true;

    /// Fills pickCardCollection with the cards that fit this filter.
    void pickCardSet(int career = 0, int quality = 0, int isExp = 0, int isMaterial = 0, bool all = true);
    /// Sorts the cards, and puts them into pickCardCollection.
    virtual void sortCard(DeckCards cards);
    /// Returns the card with this id from `allCard`, or null.
    Ref<CardItemData> getPickItemDataByID(int id) const;
    /// Returns the cards from `allCard` with this `set_type`, such as the same card in several grades.
    DeckCards getPickItemDataByType(int setType) const;
    /// Sets `enabled` for all cards and clears `cardNumByTypeMap`, as for an empty deck.
    void resetPickCard();
    void setCardEnabledByType(int setType);
    void setCardDisnabledByType(int setType);
    /// Removes the mark "new" from a card, here and in CardModel.
    void markSeen(int id);
    /// Passes the entries in the field `listVO` to CardModel.
    void updateCardInfo(const Value& list);

protected:
    /// Lets the player choose from copies of all his cards. The copies follow the changes in CardModel.
    void useOwnedCards();
    /// Lets the player choose only from these cards.
    void useCards(DeckCards cards);
    /// Returns how many copies of the card the deck may hold. All grades of a card count together.
    virtual int copyLimit(const CardData& card, DeckChange change) const;
    /// Sets the smallest and the largest number of cards for the player's level.
    void setLimitsOfLevel();

    /// Removes the deck, so that it can't be changed or saved by mistake.
    void unload();
    /// Loads a deck that the server has sent. If the player has unsaved changes in this deck, loads the
    /// changed deck instead, and sends it to the server again.
    void load(Ref<CardSetKitData> kit);
    /// Handles the reply to "addCard".
    void onSaved(const Reply& reply);
    /// Called when the server has sent or saved this deck.
    virtual void onDeckConfirmed(const CardSetKitData&) {}
    /// Sends the decks again that the server has not confirmed, except those that it has refused twice.
    virtual void saveDrafts();
    /// Forgets the changes that wait to be saved, because the server has newer data for this deck.
    void forgetDraft(int kid) { drafts.erase(kid); }

private:
    /// A deck with the player's changes. It is kept until the server has confirmed that it is saved.
    struct Draft {
        /// The data of the last request for saving this deck. Its reply is recognised by this data.
        Value request;
        Ref<CardSetKitData> kit;
        /// How often the server has refused to save the deck.
        int refusals = 0;
        /// A request to save the deck as it is now has not been answered yet.
        bool isBeingSaved = false;
    };

    void exchangeInDrafts(int from, int to);
    void registerForSaving();
    void keepDraft(const Value& request);
    void sendDraft(Draft& draft);
    void onCardsChanged(Event& event);
    void onCardsRenewed();
    void updateCard(const CardItemData& owned);
    void addCopies(const Ref<CardItemData>& pick, int copies, DeckChange change);
    void onCardMoved(int powerChange);
    bool hasCopyLeft(const CardItemData& pick) const;
    void setPickable(const Ref<CardItemData>& pick, bool isPickable);

    bool followsCardModel = false;
    /// The unsaved decks, by their ids.
    std::map<int, Draft> drafts;
};

/// Returns the cards in a list that the server has sent, such as another player's deck. Some servers also list
/// cards of which no copy is left. This function leaves them out.
DeckCards cardsInList(const Value& entries);

}  // namespace game
