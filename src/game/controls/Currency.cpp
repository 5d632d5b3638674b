#include "game/controls/Currency.h"

#include <algorithm>

namespace game {

namespace {

struct Picture {
    std::string_view code;
    std::string_view amount;
    const char* name;
};

constexpr Picture PICTURES[] = {
    {"S", "silver", "1111074"},   {"G", "redDiamond", "1111077"}, {"B", "blueDiamond", "2222222"},
    {"E", "exp", "1111080"},      {"BE", "", "1111089"},          {"J", "cardExp", "1111997"},
    {"M", "huizhang", "2222223"}, {"H", "huizhang", "2222223"},   {"STAR", "jixing", "2222224"},
    {"MAG1", "mag1", "2222225"},  {"MAG2", "mag2", "2222226"},    {"MAG3", "mag3", "2222227"},
    {"", "sexp", "1111086"},      {"", "rongyu", "2222228"},      {"", "jingji", "1111162"},
    {"", "jingli", "3333333"},
};

}  // namespace

std::string currencyPicture(std::string_view name) {
    for (const Picture& picture : PICTURES)
        if (!name.empty() && (picture.code == name || picture.amount == name))
            return picture.name;
    return {};
}

}  // namespace game
