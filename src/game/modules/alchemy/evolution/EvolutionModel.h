// Takes one card one grade higher, and pays for it from the pool.
#pragma once

#include "game/modules/alchemy/parts/ExchangeModel.h"
#include "game/records/alchemy/AlchemyRecords.h"

namespace game::alchemy {

/// Raises "MainCardChanged", "EvolutionInfoReturn" (the chosen card's progress has come), "ShowEvolutionEffect"
/// (an upgrade is done and waits to be shown), "ShowEvolutionSuccEffect" and "EvolutionRefused" (there is nothing to show).
class EvolutionModel : public ExchangeModel {
public:
    /// 1 while the player is away at the list of protected cards: the chosen card waits for him.
    static inline int close_type = 0;

    EvolutionModel() : ExchangeModel({.status = true, .appends = true}) {}
    void initialize() override;

    /// The chosen card, or null.
    Ref<CardItemData> mainCardItemData;
    /// Of the chosen card; null until it has come.
    Ref<EvolutionInfoVO> evolutionInfo;
    /// What the last upgrade produced, and whether it was a critical one.
    int up_cid = 0;
    int crit_flag = 0;
    /// From the request until it was refused or has been shown.
    bool isUpgrading = false;

    /// The ids that the server lists as protected; whoever reads them clears the flag.
    std::vector<int> arrAllLockCard;
    bool isChangeProtectCardData = false;

    /// The key of the text that says why a card can't be upgraded; empty when it can.
    static std::string_view objectionTo(const CardItemData& card);
    /// Chooses a card and asks for its progress; null chooses none.
    void choose(Ref<CardItemData> card);
    void upgrade();
    /// The upgrade has been shown. The card it produced is chosen next, if it can go further.
    void playEffectComplete();
    void resetPickCardLockAndUse();
    /// Takes the mark "new" off a card.
    void markSeen(int id);

protected:
    void onUpdateCard(const Cards& touched) override;

private:
    void onProgress(const Reply& reply);
    void onUpgraded(const Reply& reply);
    void onLockList(const Reply& reply);
    /// A card is grey while its only copy is the chosen one, and leaves the box when there is none left.
    void checkMainCard();
};

}  // namespace game::alchemy
