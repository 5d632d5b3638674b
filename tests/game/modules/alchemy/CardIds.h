// The ids of cards that several tests of the alchemy use.
#pragma once

constexpr int MA_CHAO = 71, GUAN_YU = 141, DEMON = 15005;
