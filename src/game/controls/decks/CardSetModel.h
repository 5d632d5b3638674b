// The player's decks: the one being edited, the list of all, and the owned cards to pick from. It lives for
// the whole run, and whoever picks, shows or switches decks uses it:
//
//     CardSetModel& decks = CardSetModel::instance();
//     decks.on("UpdateKitInfo", this, &TowerPanel::showDeck);
//     decks.request("changeKit", {{"kid", kid}});
//
// Services: "openCard" {str}, "openKitList", "createNewKit" {name}, "addCard" (saves: see saveRequest()),
// "changeKit" {kid}, "deleteKit" {kid}, "autoChooseCard" {kid}, "setStatus" {cid}.
// Raises "UpdateKitInfo" (another deck, or another card in it), "UpdateKitList", "CreateKitSucc",
// "SetOperateBtnEnable", "StartCardMove" and "UpdateListPage".
#pragma once

#include "game/base/Model.h"
#include "game/records/cardSet/CardOperateRecordData.h"
#include "game/records/cardSet/DeckRules.h"
#include "kit/ListCollection.h"

namespace game {

class CardSetModel : public Model {
public:
    /// The feature that holds it, and whose view is the deck editor.
    static constexpr const char* FEATURE = "CardSet";
    /// Built first if need be.
    static CardSetModel& instance();

    /// 2 opens the editor with its list of decks.
    static inline int open_type = 0;
    /// Alchemy is to open on its page of locks.
    static inline bool isLockView = false;
    /// The deck for the world's boss is being edited; and it has been loaded, so that no other may replace it.
    static inline bool isBossBattle = false;
    static inline bool isBossBattleCallBack = false;
    static inline int bossBattleTid = 0;
    static void leaveBossBattle() { isBossBattle = isBossBattleCallBack = false; }

    void initialize() override;
    using Model::request;
    void request(std::string_view name, Value data) override;
    /// Asks for the deck in use, and for all cards should the server know others than the store.
    void reload();
    /// The same, and for the list of decks too: the server may have put another deck into use.
    void reloadAll();

    // The deck being edited ---------------------------------------------------------------------------------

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
    void keepUnsaved();

    // Undo and redo
    CardOperateButtonData opereteButtonState;
    std::vector<CardOperateRecordData> allBackOperateRecordCard, allForOperateRecordCard;
    /// Replays the newest record of one history: "backward" or "forward".
    void operateCard(std::string_view type);

    // The cards to pick from --------------------------------------------------------------------------------

    /// Copies of the store's records, by id; `enabled` says whether one more may go into the deck.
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
    void sortCard(DeckCards cards);
    /// Null when the player has no such card.
    Ref<CardItemData> getPickItemDataByID(int id) const;
    DeckCards getPickItemDataByType(int setType) const;
    void resetPickCard();
    void setCardEnabledByType(int setType);
    void setCardDisnabledByType(int setType);
    /// Takes the "new" mark off a card, in both lists and in the store.
    void markSeen(int id);
    /// Hands the entries of `listVO` to the store.
    void updateCardInfo(const Value& list);

    // All decks ---------------------------------------------------------------------------------------------

    const Ref<kit::ListCollection> allKitCollection = make<kit::ListCollection>();
    /// The entry of the deck in use, or null.
    Ref<CardSetKitInfoData> selectedKit;

    Ref<CardSetKitInfoData> getKitInfoDataByTID(int tid) const;
    /// Whether a deck of this name exists.
    bool checkKitName(std::string_view name) const;
    /// Both in use and loaded, so that there is nothing to switch.
    bool isCurrent(int kid) const;
    /// Takes over a reply's list of decks, and raises "UpdateKitList".
    void takeKitList(const Value& entries);

protected:
    void onDispose() override;

private:
    /// A deck as the player left it, until the server has said that it is saved.
    struct Draft {
        Value request;
        Ref<CardSetKitData> kit;
    };

    void onOpened(const Reply& reply);
    void onKitList(const Reply& reply);
    void onCreated(const Reply& reply);
    void onSaved(const Reply& reply);
    void onChanged(const Reply& reply);
    void onDeleted(const Reply& reply);
    void onAutoChosen(const Reply& reply);
    void onBackInGame();
    void askAgainIfLost(const Reply& reply);
    void load(const Reply& reply);
    void keepDraft(const Value& request);

    void onCardsChanged(Event& event);
    void onOrderChanged();
    void follow(const CardItemData& owned);
    void putIn(const Ref<CardItemData>& pick, int copies, DeckChange occasion);
    void moved(int power);
    bool hasCopyLeft(const CardItemData& pick) const;
    void setPickable(const Ref<CardItemData>& pick, bool isPickable);

    /// By the deck's id.
    std::map<int, Draft> drafts;
};

}  // namespace game
