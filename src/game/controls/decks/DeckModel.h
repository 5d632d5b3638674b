// A deck while it is being built: the cards to pick from, those in the deck, and the rules by which one copy
// moves between them. CardSetModel is the one of the decks that the player fights with; a feature with a deck
// of its own derives its model from this, or takes a PurposeDeckModel.
//
// A derived model gives the service that saves the name "addCard" and answers it with onSaved(). What the
// player moved is then never lost: not with a refusal, a lost reply or a lost line.
// Raises "UpdateKitInfo" (another deck, or another card in it), "SetOperateBtnEnable", "StartCardMove" and
// "UpdateListPage".
#pragma once

#include "game/base/Model.h"
#include "game/records/cardSet/CardOperateRecordData.h"
#include "game/records/cardSet/DeckRules.h"
#include "kit/ListCollection.h"

namespace game {

class DeckModel : public Model {
public:
    using Model::request;
    void request(std::string_view name, Value data) override;
    /// Does what the player wants in an editor of this deck: "AddCard", "RemoveCard" and "OperateCard", and
    /// the requests "SaveCard", "AutoChooseCard" and "setCardStatus".
    void serve(Object& editor);

    // The deck ----------------------------------------------------------------------------------------------

    /// Null until the first one has come.
    Ref<CardSetKitData> currentKit;
    const Ref<kit::ListCollection> kitCardCollection = make<kit::ListCollection>();
    /// Copies in the deck, by family.
    std::map<int, int> cardNumByTypeMap;
    int upperLimitNum = 8;
    int lowerLimitNum = 8;
    bool isNeedSave = false;

    void changeKit(Ref<CardSetKitData> kit);
    /// The key of the text that says why a card can't go in; empty when it can.
    std::string_view objectionTo(const CardItemData& pick) const;
    /// These move one copy.
    void addCardToKit(const Ref<CardItemData>& pick);
    void removeCardFromKit(const Ref<CardItemData>& inKit);
    /// Null when the deck holds no such card.
    Ref<CardItemData> getKitItemDataByID(int id) const;
    int kitCardNum() const;
    bool isFullCard() const { return kitCardNum() >= upperLimitNum; }
    CardSetKitDetailData kitDetailData() const;
    std::string kitCardString() const;
    /// What "addCard" is sent with.
    Value saveRequest() const;
    /// The moves that were not saved survive until the line is back, and are saved then.
    virtual void keepUnsaved();

    // For all decks that wait to be saved, whoever edits them

    /// One copy of a card has become another card: they follow.
    static void exchangeCard(int from, int to);
    /// They are sent again: a battle is about to be fought with them.
    static void saveAll();

    // Undo and redo
    CardOperateButtonData opereteButtonState;
    std::vector<CardOperateRecordData> allBackOperateRecordCard, allForOperateRecordCard;
    /// Replays the newest record of one history: "backward" or "forward".
    void operateCard(std::string_view type);

    // The cards to pick from --------------------------------------------------------------------------------

    /// By id; `enabled` says whether one more may go into the deck.
    DeckCards allCard;
    /// Those of them that pass the last filter, in the player's order.
    const Ref<kit::ListCollection> pickCardCollection = make<kit::ListCollection>();
    int careerSelected = -1;
    int qualitySelcted = -1;
    int isExpSelected = 0;
    int isMaterialSelected = 0;
    /// Soldiers and spells together.
    bool isAll = true;

    void pickCardSet(int career = 0, int quality = 0, int isExp = 0, int isMaterial = 0, bool all = true);
    virtual void sortCard(DeckCards cards);
    /// Null when there is no such card to pick.
    Ref<CardItemData> getPickItemDataByID(int id) const;
    DeckCards getPickItemDataByType(int setType) const;
    void resetPickCard();
    void setCardEnabledByType(int setType);
    void setCardDisnabledByType(int setType);
    /// Takes the "new" mark off a card, in both lists and in the store.
    void markSeen(int id);
    /// Hands the entries of `listVO` to the store.
    void updateCardInfo(const Value& list);

protected:
    /// Copies of all the player's cards are to pick from, and follow the store.
    void offerOwnedCards();
    /// These alone, in the order of their ids.
    void offer(DeckCards cards);
    /// How many of the card's family the deck may hold.
    virtual int allowed(const CardData& card, DeckChange occasion) const;
    /// As many cards as a player of this level fights with.
    void takeLimitsOfLevel();

    /// What is not loaded can't be changed, nor saved by mistake.
    void unload();
    /// Shows a deck that the server named; if moves of the player are still to be saved, with these.
    void load(Ref<CardSetKitData> kit);
    void onSaved(const Reply& reply);
    /// The server holds this deck now.
    virtual void onDeckHeld(const CardSetKitData&) {}
    /// Sends again what the server has not confirmed: once the cards have come anew, and before a fight.
    virtual void saveDrafts();
    /// The server's own word on a deck is newer than what the player did to it.
    void forgetDraft(int kid) { drafts.erase(kid); }

private:
    /// A deck as the player left it, until the server has said that it is saved.
    struct Draft {
        Value request;
        Ref<CardSetKitData> kit;
        int refusals = 0;
    };

    void followExchange(int from, int to);
    void joinAll();
    void keepDraft(const Value& request);
    void sendDraft(Draft& draft);
    void onCardsChanged(Event& event);
    void onCardsRenewed();
    void follow(const CardItemData& owned);
    void putIn(const Ref<CardItemData>& pick, int copies, DeckChange occasion);
    void moved(int power);
    bool hasCopyLeft(const CardItemData& pick) const;
    void setPickable(const Ref<CardItemData>& pick, bool isPickable);

    bool followsStore = false;
    /// By the deck's id.
    std::map<int, Draft> drafts;
};

}  // namespace game
