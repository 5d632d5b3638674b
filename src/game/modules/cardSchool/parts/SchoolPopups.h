// The two pop-ups about a series: its cards, and its gifts. They are filled once they are shown.
#pragma once

#include "game/controls/Create.h"
#include "game/controls/windows/BaseAlert.h"
#include "kit/List.h"
#include "kit/ProgressBar.h"

namespace game::cardSchool {

class CardSchoolModel;

class CardSchoolCheckPopup : public BaseAlert {
public:
    void setData(const Value& series, Ref<ListCollection> cards);

protected:
    void initialize() override;

private:
    Ref<CustomLabel> title, count;
    Ref<List> row;
};

/// One gift at 75 % of the series and one at 100 %; it shows the one that is next. Raises "giveGiftRequset".
class CardSchoolGiftsPopup : public BaseAlert {
public:
    explicit CardSchoolGiftsPopup(const CardSchoolModel& school);

    void setProgress(const Value& series);
    /// Both gifts, each with `can_get`.
    void setCanGetData(const Value& gifts);

protected:
    void initialize() override;

private:
    const std::array<Ref<ListCollection>, 2> contents;
    Value shown;
    Ref<CustomLabel> title, percent;
    Ref<List> list;
    Ref<ProgressBar> bar;
    std::array<Ref<Image>, 2> chests;
    Ref<CustomButton> claim;
};

}  // namespace game::cardSchool
