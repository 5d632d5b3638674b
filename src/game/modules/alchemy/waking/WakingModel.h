// The models of the pages on which cards are awakened and restored, and their common base class. The player
// chooses a card, the server tells what the card becomes and what this costs, and the player confirms.
#pragma once

#include "game/modules/alchemy/parts/TransformModel.h"

namespace game::alchemy {

struct WakingPreview {
    struct RequiredCard {
        Ref<CardData> card;
        int num = 0, owned = 0;
        bool isOwned() const { return owned >= num; }
    };

    Ref<CardData> newCard;
    /// The cards that are used up.
    std::vector<RequiredCard> requiredCards;
    /// The numbers that the page puts into the text about the cost.
    std::vector<Value> costs;

    bool areCardsOwned() const {
        return std::ranges::all_of(requiredCards,
                                   [](const RequiredCard& requiredCard) { return requiredCard.isOwned(); });
    }
};

/// Raises "changed" when the chosen card or its preview has changed, and "transformed" with {before, cid}:
/// the old card, and the id of the new card.
class WakingModel : public TransformModel {
public:
    WakingModel() : TransformModel({.copiesLock = true}) {}

    Ref<CardItemData> mainCardItemData;
    /// The preview for the chosen card; none until the server has sent it.
    std::optional<WakingPreview> preview;

    /// Chooses a card and requests its preview. Null clears the choice.
    void choose(Ref<CardItemData> card);
    /// Sends the request to awaken or restore the chosen card. Does nothing before the preview has arrived,
    /// or if the player does not own the required cards. If he has protected one of them, he only reads this.
    void transform();

protected:
    /// Adds the two services with these names and commands: one for the preview, and one for the change
    /// itself.
    void addServices(std::string_view previewName, Command previewCommand, std::string_view changeName,
                     Command changeCommand);
    virtual WakingPreview previewOf(const Value& reply) const = 0;
    void onUpdateCard(const Cards& changedCards) override;

private:
    void onPreview(const Reply& reply);
    void onTransformed(const Reply& reply);
    void refreshMarks();

    std::string previewService, changeService;
};

/// Awakens a card. This costs honour, silver, and up to two kinds of token cards.
class AwakenModel : public WakingModel {
public:
    void initialize() override;

protected:
    WakingPreview previewOf(const Value& reply) const override;
};

/// Restores an awakened card to its normal form. This costs gold. The player does not get back what the
/// awakening has cost.
class AkReductionModel : public WakingModel {
public:
    void initialize() override;

protected:
    WakingPreview previewOf(const Value& reply) const override;
};

}  // namespace game::alchemy
