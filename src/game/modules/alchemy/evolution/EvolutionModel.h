// Upgrades one card by one grade. The experience for this comes from the player's pool, which he fills by
// decomposing cards.
#pragma once

#include "game/modules/alchemy/parts/TransformModel.h"
#include "game/records/alchemy/AlchemyRecords.h"

namespace game::alchemy {

/// Raises these events:
/// - "MainCardChanged" after each call of choose()
/// - "EvolutionInfoReturn" when the server has sent the progress of the chosen card
/// - "ShowEvolutionEffect" after an upgrade, and "ShowEvolutionSuccEffect" when the animation has ended
/// - "EvolutionRefused" if the upgrade has failed
class EvolutionModel : public TransformModel {
public:
    /// 1 from the moment when the player opens the window of protected cards until he returns to the alchemy,
    /// otherwise 0. While it is 1, the chosen card stays in its slot.
    static inline int close_type = 0;

    EvolutionModel() : TransformModel({.copiesStatus = true, .appendsNewCards = true}) {}
    void initialize() override;

    /// The card that the player has chosen, or null.
    Ref<CardItemData> mainCardItemData;
    /// The progress of the chosen card; null until the server has sent it.
    Ref<EvolutionInfoVO> evolutionInfo;
    /// The id of the card that the last upgrade produced.
    int up_cid = 0;
    /// Not 0 if the last upgrade was a critical success.
    int crit_flag = 0;
    /// True from the request until the upgrade has failed, or until its animation has ended.
    bool isUpgrading = false;

    /// The ids of the protected cards, as the server last sent them.
    std::vector<int> arrAllLockCard;
    /// Whether the server has sent `arrAllLockCard`, but CardProtectModel has not read it yet.
    bool isChangeProtectCardData = false;

    /// Returns the key of the text that says why this card cannot be upgraded, or "" if it can.
    static std::string_view refusalKeyFor(const CardItemData& card);
    /// Chooses a card and requests its progress. Null clears the choice.
    void choose(Ref<CardItemData> card);
    void upgrade();
    /// Call this when the animation of an upgrade has ended. Shows the new card, and chooses it for the next
    /// upgrade if it can be upgraded again.
    void playEffectComplete();
    /// Removes the marks "protected" and "in use" from all cards.
    void resetPickCardLockAndUse();
    /// Removes the mark "new" from the card, here and on the server.
    void markAsSeen(int id);

protected:
    void onUpdateCard(const Cards& changedCards) override;

private:
    void onProgress(const Reply& reply);
    void onUpgraded(const Reply& reply);
    void onLockList(const Reply& reply);
    /// Makes the chosen card grey in the list if the player has no other copy of it. If he no longer owns the
    /// card, clears the choice. Does nothing during an upgrade.
    void updateMainCard();
};

}  // namespace game::alchemy
