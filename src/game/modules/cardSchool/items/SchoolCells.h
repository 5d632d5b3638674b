// The cells of the school's lists.
#pragma once

#include "game/controls/Create.h"
#include "game/controls/TaskListItemRenderer.h"
#include "game/controls/items/BaseAwardItemRenderer.h"
#include "game/records/cardSchool/CardSchoolData.h"
#include "kit/ProgressBar.h"

namespace game::cardSchool {

/// Texts and ratings of the series that an entry names by `type_id`; blank where the table has none.
Ref<CardSchoolData> seriesOf(const Value& entry);
/// What a request about that series is sent with.
Value aboutSeries(const Value& entry);
/// "1/2" from `my_num` and `ser_num`, with markup: the first is red while cards are missing.
std::string countOf(const Value& entry, std::string_view enough);

/// A series with how much of it is collected. A tap raises "getSerListRequest", which bubbles.
class CardSchoolItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    void draw() override;

private:
    Ref<CustomLabel> title, completion;
    Ref<Image> emblem, shine;
    Ref<Panel> frame;
    Ref<ProgressBar> bar;
};

/// A card with the copies that are owned and called for.
class CardSchoolCardRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<TapCardItemRenderer> tile;
    Ref<CustomLabel> count;
};

/// A row of such cards, scrolled sideways.
Ref<List> cardRow(Side along = Side::Start);

/// A deck that is taught.
class CardSchoolActionItemRenderer : public TaskListItemRenderer {
protected:
    void createCustomLabel() override;
    void commitData() override { showName(seriesOf(data())->name); }
};

/// One thing of a gift. Of a currency `award_id` is the amount.
class CardSchoolGiftsItemRenderer : public BaseAwardItemRenderer {
protected:
    void commitData() override;
    Ref<BaseAwardData> dataVO() const override;
};

}  // namespace game::cardSchool
