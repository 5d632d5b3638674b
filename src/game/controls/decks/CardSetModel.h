// The player's decks: the one being edited, and the list of all. It lives for the whole run, and whoever shows
// or switches the deck in use asks it:
//
//     CardSetModel& decks = CardSetModel::instance();
//     decks.on("UpdateKitInfo", this, &TowerPanel::showDeck);
//     decks.request("changeKit", {{"kid", kid}});
//
// Services: "openCard" {str}, "openKitList", "createNewKit" {name}, "addCard" (saves: see saveRequest()),
// "changeKit" {kid}, "deleteKit" {kid}, "autoChooseCard" {kid}, "setStatus" {cid}.
// Raises what every DeckModel does, "UpdateKitList" and "CreateKitSucc".
#pragma once

#include "game/controls/decks/DeckModel.h"

namespace game {

class CardSetModel : public DeckModel {
public:
    /// The feature that holds it, and whose view is the deck editor.
    static constexpr const char* FEATURE = "CardSet";
    /// Built first if need be.
    static CardSetModel& instance();

    /// 2 opens the editor with its list of decks.
    static inline int open_type = 0;
    /// Alchemy is to open on its page of locks.
    static inline bool isLockView = false;

    void initialize() override;
    /// Asks for the deck in use, and for all cards should the server know others than the store.
    void reload();
    /// The same, and for the list of decks too: the server may have put another deck into use.
    void reloadAll();

    const Ref<kit::ListCollection> allKitCollection = make<kit::ListCollection>();
    /// The entry of the deck in use, or null.
    Ref<CardSetKitInfoData> selectedKit;

    Ref<CardSetKitInfoData> getKitInfoDataByTID(int tid) const;
    /// Whether a deck of this name exists.
    bool checkKitName(std::string_view name) const;
    /// Copies of a card in the deck that the player fights with, as the server last told, whichever deck is being
    /// edited.
    int copiesInUse(int card) const;
    /// Both in use and loaded, so that there is nothing to switch.
    bool isCurrent(int kid) const;
    /// Puts another deck into use and loads it.
    void switchTo(int kid);
    /// Takes over a reply's list of decks, and raises "UpdateKitList".
    void takeKitList(const Value& entries);

    /// One copy of a card has become another card, or 0 if nobody said which. The decks that held it follow at
    /// once, and are asked for.
    void followCard(int from, int to);

protected:
    void onDeckHeld(const CardSetKitData& kit) override;

private:
    std::map<int, int> cardsInUse;
    int kitInUse = 0;

    void onOpened(const Reply& reply);
    void onKitList(const Reply& reply);
    void onCreated(const Reply& reply);
    void onChanged(const Reply& reply);
    void onDeleted(const Reply& reply);
    void onAutoChosen(const Reply& reply);
    void askAgainIfLost(const Reply& reply);
    void loadFrom(const Reply& reply);
};

}  // namespace game
