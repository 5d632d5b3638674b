// The data of the card school, as the server sent it: example decks, and series, which are groups of cards
// that the player collects for rewards. New data replaces the entries of the collections, but the collections
// stay the same objects.
#pragma once

#include "game/base/Model.h"
#include "kit/ListCollection.h"

namespace game::cardSchool {

/// Raises these events:
/// - "getCardCollegeResult": the decks and the list of series have arrived
/// - "getSerListResult" {type_id, type_rate, ser_num, my_num}: the cards of one series have arrived
/// - "getCollegeAwardInfoResult" with both rewards of a series
/// - "newCardSetUpResult": the server has built a deck, or the player already had it
class CardSchoolModel : public Model {
public:
    using Collection = const Ref<kit::ListCollection>;

    void initialize() override;

    /// The decks that the school teaches: entries with `type_id`, `core_list`, `alter_list` and `skill_list`.
    Collection actionCardCollegeCollection = make<kit::ListCollection>();
    /// The series on the second and on the third tab: entries with `type_id` and `type_rate`.
    Collection normalCardCollegeCollection = make<kit::ListCollection>();
    Collection highCardCollegeCollection = make<kit::ListCollection>();
    /// The cards of the chosen series: entries with `cid`, `my_num` and `ser_num`.
    Collection serCardCollection = make<kit::ListCollection>();
    /// What the two rewards of the chosen series contain, for 75 % and 100 % of its cards: entries with
    /// `award_type` and `award_id`.
    Collection cardSchoolGiftsCollection75 = make<kit::ListCollection>();
    Collection cardSchoolGiftsCollection100 = make<kit::ListCollection>();

private:
    void onOverview(const Reply& reply);
    void onSeries(const Reply& reply);
    void onRewards(const Reply& reply);
    void onClaimed(const Reply& reply);
    void onDeckBuilt(const Reply& reply);
};

}  // namespace game::cardSchool
