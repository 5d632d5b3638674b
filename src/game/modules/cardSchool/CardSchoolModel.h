// What the server says of the school's series. The collections are refilled in place.
#pragma once

#include "game/base/Model.h"
#include "kit/ListCollection.h"

namespace game::cardSchool {

/// Raises "getCardCollegeResult", "getSerListResult" {type_id, type_rate, ser_num, my_num},
/// "getCollegeAwardInfoResult" with both gifts, and "newCardSetUpResult".
class CardSchoolModel : public Model {
public:
    using Collection = const Ref<kit::ListCollection>;

    void initialize() override;

    /// The decks that are taught: `type_id`, `core_list`, `alter_list`, `skill_list`.
    Collection actionCardCollegeCollection = make<kit::ListCollection>();
    /// The series of the two tabs: `type_id`, `type_rate`.
    Collection normalCardCollegeCollection = make<kit::ListCollection>();
    Collection highCardCollegeCollection = make<kit::ListCollection>();
    /// The cards of one series: `cid`, `my_num`, `ser_num`.
    Collection serCardCollection = make<kit::ListCollection>();
    /// Its two gifts: `award_type`, `award_id`.
    Collection cardSchoolGiftsCollection75 = make<kit::ListCollection>();
    Collection cardSchoolGiftsCollection100 = make<kit::ListCollection>();

private:
    void onOverview(const Reply& reply);
    void onSeries(const Reply& reply);
    void onGifts(const Reply& reply);
    void onClaimed(const Reply& reply);
    void onSetUp(const Reply& reply);
};

}  // namespace game::cardSchool
