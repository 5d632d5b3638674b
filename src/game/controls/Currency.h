// All currencies and points that the game shows as pictures. The server and the client use several names for
// the same currency.
#pragma once

#include <array>
#include <span>
#include <string>
#include <string_view>

#include "game/records/generated/CardsAndItems.h"

namespace game {

/// The amounts of currencies and points in a reward. An amount of 0 is not shown. `redDiamond` is gold,
/// `rongyu` honour, `jingji` points of the arena, `jingli` stamina, `huizhang` medals, `jixing` stars, `mag1`
/// to `mag3` the green, blue and purple chips of the divination, and `sexp` skill experience.
struct RewardAmounts {
    int silver = 0;
    int exp = 0;
    int redDiamond = 0;
    int blueDiamond = 0;
    int rongyu = 0;
    int jingji = 0;
    int jingli = 0;
    int huizhang = 0;
    int jixing = 0;
    int mag1 = 0;
    int mag2 = 0;
    int mag3 = 0;
    int sexp = 0;
    int cardExp = 0;
};

struct Currency {
    /// The codes that the server uses in rewards: none, one or two.
    std::array<std::string_view, 2> rewardCodes;
    std::string_view name;
    /// The item that stands for this currency.
    Item::Id item;
    /// The member of RewardAmounts that holds the amount, or null if reward strips do not show this currency.
    int RewardAmounts::*rewardAmount;
    /// The name of the small picture for use between words, or "" if there is none.
    std::string_view icon = {};
    /// The key of the small picture in an iconText(), or "" if there is none.
    std::string_view iconKey = {};
    /// The field of UserData that holds the player's amount, or "" if there is none.
    std::string_view userDataField = {};
};

/// The currencies in the order in which reward strips show them. Only card experience is shown later, after
/// the cards and items.
std::span<const Currency> currencies();
/// Finds a currency by its code in rewards ("G", "MAG1"), its name ("redDiamond"), its icon key ("g") or its
/// field in UserData ("gold"). Returns null if there is none.
const Currency* currencyOf(std::string_view codeOrName);
/// Returns the name of the large picture in the atlas "items", or "" if there is no such currency.
std::string currencyPicture(std::string_view codeOrName);
/// Returns the amount that the player has, or 0 if UserData has no field for it.
int amountOwned(std::string_view codeOrName);

}  // namespace game
