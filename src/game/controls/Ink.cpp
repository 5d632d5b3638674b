#include "game/controls/Ink.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace game {

using engine::Colour;

namespace {

using Channels = std::array<double, 3>;

constexpr Colour LEATHER = 0x684A2C;
// The contrast that small text needs to be readable.
constexpr double LEAST_CONTRAST = 4.5;

Channels channelsOf(Colour colour) {
    return {(colour >> 16 & 255) / 255.0, (colour >> 8 & 255) / 255.0, (colour & 255) / 255.0};
}

double luminance(const Channels& channels) {
    const auto linear = [](double part) { return std::pow((part + 0.055) / 1.055, 2.4); };
    return 0.2126 * linear(channels[0]) + 0.7152 * linear(channels[1]) + 0.0722 * linear(channels[2]);
}

}  // namespace

Colour onLeather(Colour colour) {
    Channels channels = channelsOf(colour);
    const auto [least, most] = std::ranges::minmax(channels);
    if (most < 0.5 && most - least < 0.2)
        return Ink::PLAIN;
    const double wanted = LEAST_CONTRAST * (luminance(channelsOf(LEATHER)) + 0.05) - 0.05;
    // First make the colour as bright as possible, then mix it with white.
    if (luminance(channels) < wanted)
        for (double& part : channels)
            part /= most;
    while (luminance(channels) < wanted)
        for (double& part : channels)
            part += (1 - part) * 0.05;
    Colour lifted = 0;
    for (const double part : channels)
        lifted = lifted << 8 | static_cast<Colour>(std::lround(part * 255));
    return lifted;
}

}  // namespace game
