// The currencies and points of the game: one picture each, and several names.
#pragma once

#include <array>
#include <span>
#include <string>
#include <string_view>

namespace game {

/// So much of each; nothing is shown for 0.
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
    /// In rewards; some have two, some none.
    std::array<std::string_view, 2> codes;
    std::string_view name;
    /// In the atlas "items".
    const char* picture;
    /// Where a reward strip counts it; null when it is not shown there.
    int RewardAmounts::*amount;
    /// The small picture that stands among words, and its key in an iconText(); points have none.
    std::string_view icon = {};
    std::string_view key = {};
    /// Where the player's record counts it, if it does.
    std::string_view field = {};
};

/// In the order in which players know them.
std::span<const Currency> currencies();
/// By the code that rewards use ("G", "MAG1"), its name ("redDiamond"), its key ("g") or its field ("gold").
/// Null for what is none.
const Currency* currencyOf(std::string_view codeOrName);
/// Empty for what is none.
std::string currencyPicture(std::string_view codeOrName);
/// How much of it the player has; 0 for what the player's record does not count.
int amountOwned(std::string_view codeOrName);

}  // namespace game
