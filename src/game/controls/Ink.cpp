/*
 * Turns any colour into one with enough contrast against leather. The colour is split into
 * channels from 0 to 1, its luminance is compared with the least one that gives the contrast, and
 * it is brightened in two stages until it passes. Colours that are bright enough keep their value.
 */
#include "game/controls/Ink.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace game {

using engine::Colour;

namespace {

using Channels = std::array<double, 3>;

constexpr Colour LEATHER_COLOUR = 0x684A2C;
// The contrast that small text needs to be readable.
constexpr double MIN_CONTRAST = 4.5;

Channels channelsOf(Colour colour) {
    return {(colour >> 16 & 255) / 255.0, (colour >> 8 & 255) / 255.0, (colour & 255) / 255.0};
}

double luminance(const Channels& channels) {
    const auto linear = [](double part) { return std::pow((part + 0.055) / 1.055, 2.4); };
    return 0.2126 * linear(channels[0]) + 0.7152 * linear(channels[1]) + 0.0722 * linear(channels[2]);
}

}  // namespace

Colour readableOnLeather(Colour colour) {
    Channels channels = channelsOf(colour);
    // These are copies, so `brightest` keeps its value while the loop below changes the channels.
    const auto [darkest, brightest] = std::ranges::minmax(channels);
    // Both tests must hold: 0x303030 becomes PLAIN, but the dark blue 0x000060 has a spread of
    // 0.38 and keeps its hue. Black ends here too, so the division by `brightest` never meets
    // zero.
    if (brightest < 0.5 && brightest - darkest < 0.2)
        return Ink::PLAIN;
    const double minLuminance = MIN_CONTRAST * (luminance(channelsOf(LEATHER_COLOUR)) + 0.05) - 0.05;
    // First make the colour as bright as possible, then mix it with white.
    if (luminance(channels) < minLuminance)
        for (double& part : channels)
            part /= brightest;
    // Each round closes 5% of the gap to white, so the loop must end. Pure red relies on this
    // stage alone, because its brightest channel is already 1.
    while (luminance(channels) < minLuminance)
        for (double& part : channels)
            part += (1 - part) * 0.05;
    Colour lightened = 0;
    for (const double part : channels)
        lightened = lightened << 8 | static_cast<Colour>(std::lround(part * 255));
    return lightened;
}

}  // namespace game
