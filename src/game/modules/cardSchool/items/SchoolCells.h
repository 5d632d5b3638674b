// The cells of the lists in the card school, and functions that they share with its pages.
#pragma once

#include "game/controls/Create.h"
#include "game/controls/TaskListItemRenderer.h"
#include "game/controls/items/BaseAwardItemRenderer.h"
#include "game/records/cardSchool/CardSchoolData.h"
#include "kit/ProgressBar.h"

namespace game::cardSchool {

/// Returns the record of the series whose id is the entry's `type_id`. Returns an empty record if the table
/// has no such series.
Ref<CardSchoolData> seriesOf(const Value& entry);
/// Returns the data for a request about the entry's series: {ser_id}.
Value seriesRequestData(const Value& entry);
/// Returns the entry's owned and needed number of cards (`my_num` and `ser_num`), such as "1/2", as markup.
/// The first number is red while cards are missing.
std::string cardCountText(const Value& entry, std::string_view enoughColour);

/// A series, with the share of its cards that the player has collected. A tap raises "getSerListRequest",
/// which bubbles.
class CardSchoolItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    void draw() override;

private:
    Ref<CustomLabel> title, completion;
    Ref<Image> emblem, selectionLight;
    Ref<Panel> selectionFrame;
    Ref<ProgressBar> progressBar;
};

/// A card, with the owned and the needed number of copies.
class CardSchoolCardRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<TapCardItemRenderer> cardFace;
    Ref<CustomLabel> countLabel;
};

/// Creates a list that shows CardSchoolCardRenderer cells in a row. The player can scroll it sideways.
Ref<List> createCardRow(EntryAlign alignment = EntryAlign::Start);

/// A deck that the school teaches the player to build.
class CardSchoolActionItemRenderer : public TaskListItemRenderer {
protected:
    void createCustomLabel() override;
    void commitData() override { showName(seriesOf(data())->name); }
};

/// One part of a reward. If it is a currency, `award_id` is the amount.
class CardSchoolGiftsItemRenderer : public BaseAwardItemRenderer {
protected:
    void commitData() override;
    Ref<BaseAwardData> dataVO() const override;
};

}  // namespace game::cardSchool
