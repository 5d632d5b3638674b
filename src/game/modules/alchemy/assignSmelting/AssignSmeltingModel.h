// Makes a card that the player has chosen. This uses up the materials that the table of recipes lists for the
// card.
#pragma once

#include "game/base/Model.h"
#include "game/records/smelting/CardSmeltItemData.h"
#include "game/records/smelting/ItemMeltingVO.h"
#include "kit/ListCollection.h"

namespace game::alchemy {

/// Raises these events:
/// - "MeterialData" when the numbers of the player's materials have arrived
/// - "InitSmeltAppointData" with {state} after the request to open the page. `state` is false if it failed.
/// - "SmeltCardSucc" with the new card's id
/// - "SmeltCardFail" if the player does not have enough gold
class AssignSmeltingModel : public Model {
public:
    void initialize() override;
    using Model::request;
    void request(std::string_view name, Value data) override;

    const Ref<kit::ListCollection> pickCardMeltCollection = make<kit::ListCollection>();
    /// Lists the cards of one army; 0 lists those of all armies.
    void pickMeltCardSet(int career = 0);
    int ownedPiecesOf(int item) const;
    /// Returns how many pieces of this material a card needs. A player with a high VIP level needs fewer than
    /// the table says.
    int neededPiecesOf(const ItemMeltingVO& material) const;
    /// Returns the gold for which the player can buy all missing materials of this card.
    int goldForMissingMaterials(int card) const;

private:
    void changeKit();
    void onOpened(const Reply& reply);
    void onSmelted(const Reply& reply);
    void updateMeterialNums(const Value& reply);

    /// See savedPercentOf().
    int savedPercent = 0;
    /// All cards that can be smelted.
    std::vector<Ref<CardSmeltItemData>> smeltCard;
    /// The army whose cards are listed; 0 for all armies, and -1 if the list must be filled again.
    int careerSelected = -1;
    /// The number of pieces that the player owns, by the id of the material.
    std::map<int, int> ownedMaterials;
    /// The player's gold when he last asked to smelt a card.
    int goldBeforeSmelting = 0;
};

}  // namespace game::alchemy
