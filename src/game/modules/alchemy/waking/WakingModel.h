// What awakening a card and restoring it have in common: one card is chosen, the server tells what it becomes
// and what that takes, and then does it.
#pragma once

#include "game/modules/alchemy/parts/ExchangeModel.h"

namespace game::alchemy {

struct WakingPreview {
    struct Need {
        Ref<CardData> card;
        int num = 0, held = 0;
        bool isMet() const { return held >= num; }
    };

    Ref<CardData> becomes;
    /// Cards that are consumed.
    std::vector<Need> needs;
    /// The figures of the line that tells the cost.
    std::vector<Value> costs;

    bool isReady() const {
        return std::ranges::all_of(needs, [](const Need& need) { return need.isMet(); });
    }
};

/// Raises "changed" when the card or its preview has, and "transformed" with the new card's id.
class WakingModel : public ExchangeModel {
public:
    WakingModel() : ExchangeModel({.lock = true}) {}

    Ref<CardItemData> mainCardItemData;
    /// Of the chosen card; none until it has come.
    std::optional<WakingPreview> preview;

    /// Null chooses none.
    void choose(Ref<CardItemData> card);
    /// Does what the preview shows.
    void transform();

protected:
    /// `preview` and `change` are the names of its two services.
    void addServices(std::string_view preview, int previewCommand, std::string_view change,
                     int changeCommand);
    virtual WakingPreview previewOf(const Value& reply) const = 0;
    void onUpdateCard(const Cards& touched) override;

private:
    void onPreview(const Reply& reply);
    void onTransformed(const Reply& reply);
    void refreshMarks();

    std::string asking, doing;
};

/// Takes up to two kinds of cards, honour and silver.
class AwakenModel : public WakingModel {
public:
    void initialize() override;

protected:
    WakingPreview previewOf(const Value& reply) const override;
};

/// Takes gold, and gives back nothing of what the awakening took.
class AkReductionModel : public WakingModel {
public:
    void initialize() override;

protected:
    WakingPreview previewOf(const Value& reply) const override;
};

}  // namespace game::alchemy
