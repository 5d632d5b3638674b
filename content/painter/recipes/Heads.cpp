/*
 * Builds the head of a character from the words of its description, painting layers from back to
 * front. The tables hold paths by name; a word selects an entry and often gives its colour as
 * well. drawHead() finds the words and the skull, bundles them with the mood, and passes this
 * bundle through the steps for the parts behind, the skull with its marks, the muzzle, the eyes
 * and the parts on top. Afterwards it rejects a description with a word that was not needed. Two
 * small functions give other code the fur colour and the height of the hat.
 */
#include "content/painter/recipes/Heads.h"

#include <cmath>
#include <map>

#include "content/painter/recipes/Characters.h"
#include "content/painter/recipes/Outfit.h"

namespace painter {

namespace {

// Besides being used for teeth and highlights, this is the fallback when a description gives no
// colour for a name.
const Colour WHITE{0xffffff};
/// The width of the line around the head and its larger parts, and of the lines inside it.
constexpr double OUTLINE = 5, LINE = 4;
/// How far the face is turned to the right.
constexpr double TURN = 11;

// ---- The shapes. Most of them are one half of a part; the other half is its mirror image.

/// The outline of a head. `eye` is the middle of the right eye.
struct Skull {
    // The right half only, from the top to the bottom. It has to start and end at x = 0, where
    // setMirroredShape() joins it to its reflection.
    const char* shape;
    // Given before the face is turned. For "round", x = 48 puts the right eye at 48 + 11 = 59 and
    // the left one at -48 + 11 = -37.
    Point eye;
    /// How much lower than usual the muzzle and the hats are.
    double muzzleOffset = 0, hatOffset = 0;
};

// The key is the first word of a description. The two optional numbers after the eye are the
// offsets of the muzzle and the hat, where negative means higher: "tall" begins at y = -150 and
// lifts its hat by 54, while "wide" begins at -66 and lowers it by 18. Do not add a skull called
// "emoji", because skullOf() gives that word another meaning.
const std::map<std::string, Skull> SKULLS{
    {"round", {"M 0 -88 C 62 -88 108 -50 108 2 C 108 56 62 86 0 86", {48, -4}}},
    {"fluffy",
     {"M 0 -86 C 58 -86 98 -56 106 -8 L 126 14 L 110 20 L 120 42 L 100 45 C 82 74 44 86 0 86", {48, -4}}},
    {"long", {"M 0 -92 C 54 -92 92 -66 92 -22 C 92 10 80 30 72 52 C 62 90 34 100 0 100", {52, -18}, 8, -14}},
    {"wide", {"M 0 -66 C 74 -70 124 -40 124 12 C 124 60 72 86 0 86", {58, -6}, 0, 18}},
    {"bird", {"M 0 -94 C 62 -94 100 -52 100 2 C 100 56 58 84 0 84", {50, -8}}},
    {"dome", {"M 0 -98 C 68 -96 112 -44 112 8 C 112 58 64 86 0 86", {60, 0}}},
    {"tall",
     {"M 0 -150 C 70 -150 106 -92 100 -36 C 96 0 104 10 100 40 C 92 74 44 86 0 86", {48, -2}, 0, -54}},
    {"heart", {"M 0 -72 C 50 -92 116 -84 122 -34 C 124 12 56 56 38 82 C 26 94 10 94 0 94", {64, -24}, 16, 8}},
    {"girl", {"M 0 -84 C 60 -84 96 -50 96 -2 C 96 46 50 84 0 86", {46, 8}, 0, -14}},
    {"man", {"M 0 -86 C 62 -86 99 -50 99 -4 C 99 36 74 88 0 88", {46, 4}, 0, -10}},
    {"block",
     {"M 0 -94 C 40 -94 70 -92 86 -82 C 98 -72 104 -50 106 -20 L 106 36 C 104 66 92 88 66 88 L 0 88",
      {48, -14}}},
    {"spirit",
     {"M 0 -94 C 66 -94 104 -52 102 0 C 100 40 112 66 136 84 C 112 98 92 90 80 74 C 72 100 44 112 24 88 C 16 "
      "96 8 98 0 98",
      {46, -2}}},
    {"pumpkin",
     {"M 0 -62 C 16 -84 48 -84 62 -72 C 102 -80 128 -40 126 8 C 124 56 96 88 64 78 C 46 94 16 92 0 82",
      {52, -4}}},
};

// Both paths describe the right ear and are mirrored for the left one. The inside is painted over
// the outside and has no line of its own.
struct Ear {
    const char *outside, *inside;
};

// The key is the text that follows "ears" in the description. The ears are drawn before the skull,
// so their paths start well inside the head: "cat" begins at (26, -68). A new ear should overlap
// the skull in the same way, or a gap will show.
const std::map<std::string, Ear> EARS{
    {"cat",
     {"M 26 -68 C 40 -112 70 -140 100 -144 C 120 -106 118 -64 98 -30 Z",
      "M 52 -70 C 62 -100 80 -116 95 -120 C 104 -92 102 -66 90 -46 Z"}},
    {"tufted",
     {"M 30 -70 C 40 -108 60 -130 96 -152 C 94 -136 98 -126 104 -120 C 112 -92 108 -62 92 -36 Z",
      "M 54 -72 C 62 -96 74 -108 90 -114 C 98 -92 96 -70 86 -52 Z"}},
    {"round",
     {"M 38 -70 C 30 -114 60 -134 90 -126 C 124 -114 128 -72 100 -38 Z",
      "M 58 -74 C 54 -104 74 -114 92 -106 C 108 -96 108 -72 94 -54 Z"}},
    {"small",
     {"M 60 -66 C 58 -96 80 -110 100 -100 C 118 -88 118 -58 96 -42 Z",
      "M 74 -68 C 74 -86 86 -94 98 -86 C 108 -78 106 -62 94 -54 Z"}},
    {"mouse",
     {"M 34 -60 C 16 -124 62 -166 112 -150 C 158 -132 158 -66 102 -32 Z",
      "M 56 -66 C 44 -116 78 -144 110 -132 C 142 -118 138 -70 100 -50 Z"}},
    {"koala",
     {"M 64 -56 C 66 -110 130 -122 156 -84 C 180 -42 154 8 104 4 Z",
      "M 90 -50 C 94 -88 128 -94 142 -70 C 156 -44 138 -16 108 -14 Z"}},
    {"rabbit",
     {"M 14 -72 C 0 -117 14 -175 44 -178 C 78 -172 86 -114 66 -60 Z",
      "M 30 -81 C 22 -119 30 -156 46 -161 C 64 -153 66 -114 54 -75 Z"}},
    {"side",
     {"M 64 -60 C 92 -98 144 -106 172 -82 C 164 -40 118 -16 80 -16 Z",
      "M 88 -52 C 110 -82 138 -88 154 -76 C 144 -50 118 -36 94 -34 Z"}},
    {"upright",
     {"M 30 -78 C 24 -124 42 -160 64 -164 C 90 -142 98 -100 80 -58 Z",
      "M 46 -84 C 42 -118 52 -140 64 -144 C 78 -126 80 -102 70 -74 Z"}},
    {"owl",
     {"M 14 -80 C 44 -92 80 -112 104 -138 C 114 -100 110 -60 96 -36 Z",
      "M 60 -80 C 74 -92 88 -104 97 -114 C 102 -88 98 -66 92 -54 Z"}},
    {"ape",
     {"M 88 -40 C 104 -64 148 -56 148 -12 C 148 28 112 38 92 20 Z",
      "M 104 -30 C 114 -42 132 -36 132 -12 C 132 12 116 18 104 10 Z"}},
    {"bat",
     {"M 16 -70 C 22 -130 80 -162 136 -160 C 150 -104 134 -60 100 -24 Z",
      "M 46 -75 C 54 -116 90 -140 122 -142 C 130 -103 118 -72 94 -46 Z"}},
    {"floppy",
     {"M 50 -78 C 106 -108 144 -62 142 -2 C 140 42 114 50 102 28 C 92 -2 84 -24 60 -44 Z",
      "M 92 -60 C 118 -56 126 -24 122 6 C 118 18 112 14 110 4 C 106 -20 102 -40 92 -60"}},
    {"mammoth",
     {"M 74 -50 C 108 -86 156 -66 158 -10 C 156 40 126 62 100 50 Z",
      "M 96 -42 C 118 -62 140 -46 140 -8 C 138 24 122 40 108 36 Z"}},
    {"elephant",
     {"M 70 -60 C 112 -124 206 -104 206 -16 C 204 56 156 88 116 66 C 100 54 92 20 84 0 Z",
      "M 98 -52 C 130 -92 184 -78 184 -14 C 182 38 150 62 122 48 C 108 30 102 0 98 -52"}},
    {"elf",
     {"M 84 -14 C 104 -34 140 -44 170 -42 C 158 -10 126 20 88 22 Z",
      "M 98 -10 C 114 -22 134 -30 150 -30 C 140 -10 120 6 98 10 Z"}},
    {"man",
     {"M 88 -18 C 104 -34 128 -24 124 4 C 120 28 102 36 86 28 Z",
      "M 98 -8 C 108 -16 116 -10 114 4 C 112 16 104 20 98 18 Z"}},
    // The joints of a wooden head
    {"joints",
     {"M 96 -30 L 116 -34 C 134 -30 140 -14 140 2 C 140 20 132 34 118 36 L 96 34 Z",
      "M 112 2 C 112 -10 128 -10 128 2 C 128 14 112 14 112 2"}},
    // The claws of a crab, which it holds beside its head.
    {"claws",
     {"M 84 -20 C 110 -30 116 -50 112 -66 C 84 -81 84 -117 118 -130 C 114 -114 120 -105 128 -101 C 130 -112 "
      "140 -122 156 -125 C 170 -101 156 -76 132 -66 C 138 -30 118 0 92 8 Z",
      "M 104 -81 C 98 -95 102 -107 108 -112 C 106 -101 112 -92 120 -89 Z"}},
};

/// A part that only some characters have. In their description, its name is followed by its colour.
struct Part {
    // The name is both the word that switches the part on and the key of its colour. "mane" and
    // "hair" occur in the list behind the head and in the one on top, so a single word draws both
    // halves of the hairstyle. The order within a list is the order of painting, whatever the
    // order of the words.
    const char *name, *shape;
    // If false, the path is drawn as it stands. This is for parts that are not symmetrical, such
    // as a ponytail or a patch over one eye.
    bool isMirrored = true;
};

/// Parts behind the head
const std::vector<Part> BEHIND{
    {"fins",
     "M 40 -86 C 84 -100 112 -84 128 -104 C 134 -80 126 -64 118 -56 C 134 -50 150 -52 162 -62 C 160 -34 146 "
     "-22 130 -18 C 144 -8 158 -6 168 -10 C 158 24 128 34 96 40 Z"},
    // The collar of a vulture
    {"ruff",
     "M 0 20 L 92 10 C 124 16 134 40 116 54 C 130 74 110 96 90 90 C 88 114 56 122 42 106 C 34 124 12 126 0 "
     "114 Z"},
    {"frill",
     "M 0 -152 C 16 -168 42 -164 50 -148 C 68 -158 92 -148 94 -128 C 114 -130 130 -112 124 -92 C 142 -84 148 "
     "-60 134 -44 C 146 -26 140 0 116 6 L 0 20"},
    // The tips of a lynx's ears
    {"tufts", "M 86 -132 C 96 -152 112 -170 130 -180 C 128 -152 124 -128 110 -106 Z"},
    {"wattles", "M 3 66 C 26 78 36 108 24 134 C 8 132 -2 100 3 66 Z"},
    // The end of a squid's body
    {"arrowhead", "M 0 -196 C 26 -178 78 -144 122 -92 C 104 -74 80 -74 62 -84 L 0 -90"},
    {"hood", "M 0 -90 C 90 -100 156 -50 150 20 C 146 70 110 100 60 110 L 0 110"},
    {"mane",
     "M 30 -96 C -20 -128 -76 -110 -96 -66 C -120 -30 -122 20 -112 66 C -104 84 -90 90 -76 92 L -40 20 Z",
     false},
    {"buns", "M 48 -84 C 48 -132 120 -132 120 -84 C 120 -36 48 -36 48 -84"},
    {"loops",
     "M 8 -84 C -6 -130 30 -182 62 -172 C 92 -160 74 -110 40 -84 Z M 28 -100 C 50 -120 62 -144 54 -148 C 42 "
     "-154 22 -130 28 -100 Z"},
    {"ponytail",
     "M -40 -100 C -90 -150 -170 -100 -156 -20 C -150 30 -130 50 -140 84 C -100 60 -92 20 -96 -20 Z", false},
    {"tresses",
     "M 30 -92 C 96 -84 122 -40 116 10 C 112 48 134 76 122 112 C 118 134 124 146 132 154 C 104 166 76 152 66 "
     "128 C 58 104 66 84 58 60 Z"},
    {"hair", "M 0 -104 C 74 -106 122 -62 118 0 C 116 50 124 70 112 104 C 84 118 40 112 0 100"},
    {"goathorns", "M 14 -78 C 14 -122 40 -160 84 -164 C 74 -146 60 -120 56 -70 Z"},
    {"bullhorns", "M 40 -74 C 80 -72 110 -92 108 -142 C 140 -106 134 -50 66 -42 Z"},
    {"buffalohorns",
     "M 4 -92 C 40 -110 84 -96 112 -82 C 142 -70 158 -96 146 -128 C 180 -96 176 -38 122 -38 C 84 -40 44 -60 "
     "4 -62 Z"},
    {"ramhorns",
     "M 22 -88 C 80 -128 150 -92 148 -30 C 146 24 92 32 84 -4 C 82 -24 104 -30 110 -14 C 122 -30 112 -62 84 "
     "-60 C 60 -58 42 -62 30 -56 Z"},
    {"antlers",
     "M 24 -80 C 26 -103 34 -113 38 -121 C 22 -129 16 -146 20 -164 C 30 -152 38 -143 50 -139 C 60 -151 62 "
     "-167 58 -182 C 78 -172 82 -154 74 -136 C 90 -138 104 -147 112 -159 C 118 -138 104 -120 72 -116 C 58 "
     "-110 50 -98 48 -75 Z"},
    {"longhorns", "M 16 -74 C 20 -110 32 -146 50 -174 C 56 -140 54 -104 48 -70 Z"},
    {"shovels",
     "M 26 -70 C 40 -82 50 -89 62 -94 C 50 -113 58 -138 82 -155 C 82 -143 86 -137 94 -133 C 96 -147 106 -160 "
     "122 -167 C 120 -154 124 -145 132 -140 C 140 -150 152 -157 168 -159 C 166 -121 138 -92 96 -82 C 78 -77 "
     "62 -66 54 -50 Z"},
    {"dragonhorns",
     "M 26 -76 C 34 -113 58 -128 66 -157 C 78 -148 82 -139 80 -128 C 96 -130 112 -139 124 -151 C 126 -121 98 "
     "-104 78 -99 C 70 -90 66 -79 62 -58 Z"},
};

/// Colours on the fur. They end at the outline of the head.
const std::vector<Part> MARKS{
    {"belly", "M 0 22 C 40 22 84 20 130 -6 L 130 100 L 0 100 Z"},
    {"cheeks", "M 0 40 C 30 40 44 22 74 18 C 96 14 110 10 130 10 L 124 90 L 0 96 Z"},
    {"face", "M 0 -34 C 20 -66 92 -56 88 -4 C 86 20 70 26 74 50 C 66 88 30 94 0 94 Z"},
    {"rings", "M 0 30 C 4 -50 40 -64 72 -52 C 108 -34 108 34 70 46 C 40 54 10 50 0 30"},
    {"cap", "M 0 -110 L 110 -110 L 100 -40 C 60 -50 24 -40 0 -28 Z"},
    {"bridle", "M 0 -14 C 16 -6 22 0 34 4 C 26 20 12 24 0 30 Z"},
    {"blaze", "M 0 -76 C 18 -70 16 -30 14 20 L 0 20 Z"},
    {"patches", "M 28 2 C 26 -26 50 -44 72 -30 C 92 -14 92 16 76 30 C 56 38 30 24 28 2"},
    // The stripes of a badger
    {"bands",
     "M 24 -110 L 76 -110 C 82 -60 94 -14 86 20 C 80 50 66 74 44 96 C 50 70 50 44 36 28 C 24 12 14 0 16 -40 "
     "Z"},
    // The rings of a tree in planed wood
    {"grain",
     "M -120 -74 C -50 -44 -10 -58 30 -62 C 60 -64 90 -66 110 -60 L 110 -54 C 90 -60 60 -58 30 -55 C -10 -50 "
     "-50 -36 -120 -64 Z M -120 -96 C -50 -66 -10 -80 30 -84 C 60 -86 90 -84 110 -78 L 110 -72 C 90 -78 60 "
     "-79 30 -77 C -10 -73 -50 -57 -120 -86 Z M -120 -40 C -86 -36 -84 -10 -84 8 C -84 40 -76 60 -66 100 L "
     "-74 100 C -84 60 -91 40 -91 8 C -91 -10 -94 -28 -120 -32 Z M -120 -6 C -106 10 -106 40 -90 100 L -98 "
     "100 C -112 50 -114 20 -120 10 Z M 112 -30 C 88 -24 84 -10 84 10 C 84 40 80 60 66 100 L 73 100 C 88 60 "
     "91 40 91 10 C 91 -6 94 -18 112 -23 Z",
     false},
    // The golden threads between the plates of a suit of jade
    {"threads",
     "M -120 -58 L 120 -58 L 120 -52 L -120 -52 Z M -120 -20 L 120 -20 L 120 -14 L -120 -14 Z M -120 18 L "
     "120 "
     "18 L 120 24 L -120 24 Z M -120 56 L 120 56 L 120 62 L -120 62 Z M -80 -100 L -74 -100 L -74 100 L -80 "
     "100 Z M -40 -100 L -34 -100 L -34 100 L -40 100 Z M 0 -100 L 6 -100 L 6 100 L 0 100 Z M 40 -100 L 46 "
     "-100 L 46 100 L 40 100 Z M 80 -100 L 86 -100 L 86 100 L 80 100 Z",
     false},
    // The ribs of a pumpkin
    {"ribs",
     "M 20 -90 C 52 -50 52 50 20 100 L 28 100 C 64 50 64 -50 28 -90 Z M 66 -80 C 104 -40 104 44 68 90 L 76 "
     "90 C 116 40 114 -44 74 -80 Z"},
    {"flush", "M 40 22 C 44 10 78 8 82 20 C 80 36 42 38 40 22"},
    {"tear", "M -76 28 C -62 46 -62 62 -76 63 C -90 62 -90 46 -76 28", false},
    {"brows", "M 26 -36 C 32 -62 70 -66 82 -46 C 70 -36 44 -32 26 -36"},
    {"streaks", "M 40 20 C 56 26 70 20 78 10 C 86 40 74 70 50 92 L 28 92 C 46 66 46 44 40 20 Z"},
    {"patch", "M -84 10 C -96 -40 -60 -70 -26 -50 C -6 -30 -10 20 -40 28 C -60 32 -76 28 -84 10", false},
    {"stripes",
     "M 0 -100 L 9 -100 C 9 -78 6 -62 0 -48 Z M 22 -100 L 44 -90 C 38 -70 30 -60 20 -54 C 22 -70 24 -84 22 "
     "-100 Z M 132 -34 L 84 -24 C 92 -14 104 -10 132 -14 Z M 132 2 L 84 12 C 96 22 110 24 132 22 Z"},
    {"scars",
     "M -70 -66 L -20 26 L -12 22 L -64 -70 Z M -62 -34 L -40 -46 L -37 -41 L -59 -29 Z M 34 -120 L 62 -78 L "
     "68 -82 L 40 -124 Z M 38 -92 L 58 -104 L 61 -99 L 41 -87 Z",
     false},
    {"scales",
     "M 0 -65 L 10 -56 L 0 -47 Z M 20 -47 L 30 -38 L 20 -29 L 10 -38 Z M 40 -57 L 50 -48 L 40 -39 L 30 -48 "
     "Z"},
    {"spots",
     "M 10 -72 C 10 -80 26 -80 26 -72 C 26 -64 10 -64 10 -72 M 46 -60 C 46 -68 62 -68 62 -60 C 62 -52 46 -52 "
     "46 -60 M 20 -48 C 20 -56 36 -56 36 -48 C 36 -40 20 -40 20 -48 M 86 -20 C 86 -28 102 -28 102 -20 C 102 "
     "-12 86 -12 86 -20 M 84 16 C 84 8 100 8 100 16 C 100 24 84 24 84 16 M 70 46 C 70 38 86 38 86 46 C 86 54 "
     "70 54 70 46"},
};

/// Parts in front of the forehead
const std::vector<Part> ON_TOP{
    {"tuft",
     "M -34 -74 C -42 -100 -24 -116 -4 -122 C -8 -112 -4 -106 0 -104 C 10 -116 26 -118 42 -112 C 34 -106 34 "
     "-98 34 -92 C 44 -92 50 -88 54 -80 C 36 -80 22 -70 14 -50 C 8 -60 2 -62 -4 -62 C -8 -54 -14 -50 -22 -48 "
     "C -20 -58 -26 -66 -34 -74 Z",
     false},
    {"mane",
     "M -44 -88 C -20 -124 30 -120 44 -92 C 36 -90 34 -84 36 -74 C 26 -78 20 -70 20 -58 C 8 -66 0 -60 -6 -44 "
     "C -10 -62 -22 -66 -32 -62 C -30 -74 -36 -82 -44 -88 Z",
     false},
    {"crest",
     "M -24 -84 C -40 -112 -70 -122 -92 -118 C -70 -140 -30 -140 -8 -118 C -6 -132 -14 -146 -26 -152 C 10 "
     "-156 36 -124 30 -84 Z",
     false},
    {"comb",
     "M -46 -80 C -70 -110 -50 -136 -30 -124 C -32 -152 2 -160 8 -132 C 24 -152 52 -138 42 -112 C 62 -114 66 "
     "-88 44 -76 Z",
     false},
    {"flames",
     "M -60 -70 C -92 -100 -86 -132 -66 -150 C -68 -132 -60 -122 -46 -122 C -50 -154 -30 -176 -4 -188 C -12 "
     "-166 0 -152 14 -138 C 20 -152 34 -160 50 -162 C 42 -142 62 -122 50 -78 Z",
     false},
    {"plumes",
     "M 0 -80 C 19 -106 22 -130 39 -147 C 55 -160 74 -143 63 -126 C 47 -107 24 -102 0 -80 Z M 0 -80 C 9 -111 "
     "3 -135 12 -157 C 22 -174 47 -165 42 -145 C 35 -122 14 -109 0 -80 Z M 0 -80 L 0 -172 C 12 -172 16 -164 "
     "16 -156 C 17 -132 3 -112 0 -80 Z"},
    {"antennae",
     "M 20 -82 C 22 -118 36 -138 54 -146 C 54 -162 78 -162 78 -144 C 78 -130 62 -128 58 -136 C 42 -128 32 "
     "-112 30 -82 Z"},
    {"topknot", "M 0 -86 C -10 -92 -26 -98 -26 -114 C -26 -146 26 -146 26 -114 C 26 -98 10 -92 0 -86", false},
    {"fin", "M -34 -84 C -30 -124 -6 -152 36 -160 C 26 -132 32 -104 40 -84 Z", false},
    {"wool",
     "M -52 -64 C -80 -82 -60 -112 -36 -104 C -30 -130 6 -132 14 -112 C 36 -128 64 -110 54 -90 C 74 -78 60 "
     "-54 42 -60 C 36 -44 14 -42 6 -56 C -6 -40 -30 -42 -34 -58 C -42 -54 -50 -56 -52 -64 Z",
     false},
    // The horns of a giraffe, a beetle and a dinosaur
    {"ossicones", "M 16 -78 L 22 -126 C 10 -150 48 -156 47 -134 C 47 -128 44 -126 41 -122 L 44 -74 Z"},
    {"mandibles",
     "M 12 -76 C 60 -82 94 -116 74 -148 C 64 -164 46 -172 26 -172 C 44 -158 52 -146 50 -134 L 32 -134 C 44 "
     "-118 38 -104 12 -100 Z"},
    {"browhorns", "M 24 -58 C 36 -92 58 -116 90 -126 C 92 -96 82 -66 64 -46 Z"},
    // The scales of a pangolin
    {"pinecone",
     "M -104 -26 C -100 2 -65 -18 -61 -46 C -57 -18 -22 -26 -18 -54 C -14 -26 21 -26 25 -54 C 29 -26 64 -18 "
     "68 -46 C 72 -18 106 2 110 -26 C 114 -90 66 -126 4 -126 C -60 -126 -110 -90 -104 -26 Z M -90 -58 C -86 "
     "-30 -46 -52 -42 -80 C -38 -52 0 -58 4 -86 C 8 -58 46 -52 50 -80 C 54 -52 92 -30 96 -58 M -56 -94 C -52 "
     "-70 -22 -82 -18 -106 C -14 -82 22 -82 26 -106 C 30 -82 60 -70 64 -94",
     false},
    // The light of an anglerfish
    {"lure",
     "M -18 -62 C -22 -110 -2 -146 40 -150 C 44 -174 84 -172 84 -146 C 84 -122 50 -118 42 -138 C 12 -132 0 "
     "-104 0 -62 Z",
     false},
    // Nails of bronze
    {"studs",
     "M 76 -66 C 76 -78 94 -78 94 -66 C 94 -54 76 -54 76 -66 M 80 66 C 80 54 98 54 98 66 C 98 78 80 78 80 "
     "66"},
    {"vine",
     "M -16 -62 C -16 -96 -26 -112 -44 -122 L -16 -146 C 4 -126 14 -106 14 -92 C 30 -128 78 -134 100 -106 C "
     "84 -78 44 -66 18 -72 L 20 -62 Z M 16 -86 C 40 -92 58 -100 74 -104",
     false},
    {"unicorn", "M -6 -72 L 20 -188 L 32 -70 Z", false},
    {"nosehorn",
     "M -14 -20 C -10 -40 4 -52 16 -58 C 20 -40 20 -30 14 -18 Z M -22 40 C -20 10 0 -20 30 -40 C 34 -10 34 "
     "14 26 42 Z",
     false},
    // The short hair of a man, and hair that is parted in the middle
    {"crop",
     "M -104 10 C -122 -64 -66 -110 4 -108 C 74 -108 118 -64 106 10 L 92 -4 L 90 -30 L 70 -18 L 62 -44 L 40 "
     "-26 L 24 -54 L 2 -30 L -16 -52 L -40 -22 L -58 -42 L -76 -14 L -88 -28 L -92 -2 Z",
     false},
    {"parted",
     "M -104 24 C -122 -64 -66 -108 4 -106 C 74 -108 118 -64 106 24 C 96 8 92 -10 88 -28 C 58 -34 26 -52 10 "
     "-76 C -6 -50 -46 -32 -84 -28 C -90 -10 -94 8 -104 24 Z",
     false},
    {"fringe",
     "M -102 24 C -118 -62 -64 -104 2 -104 C 68 -104 116 -62 102 24 C 94 8 90 -12 87 -34 C 76 -26 64 -28 56 "
     "-34 C 40 -24 24 -26 14 -34 C -4 -24 -22 -26 -32 -34 C -50 -22 -72 -24 -86 -36 C -90 -12 -94 8 -102 24 "
     "Z",
     false},
    {"goatee", "M 0 80 C 8 78 14 82 12 92 C 10 104 5 112 0 120 Z"},
    {"moustache", "M 0 44 C 14 36 34 42 46 62 C 32 58 14 60 0 52 Z"},
    // The fringe of a girl
    {"hair",
     "M -100 14 C -112 -60 -60 -100 0 -100 C 62 -100 110 -62 100 14 C 92 -6 86 -22 74 -38 C 50 -30 30 -42 16 "
     "-60 C 0 -34 -40 -18 -78 -22 C -90 -10 -96 0 -100 14 Z",
     false},
};

/// A layer of a muzzle. `colour` is the name of a colour, see Head::colourOf(). If it is empty, the shape is
/// only a line.
struct Layer {
    // drawLayers() knows one more name, "skin", which stands for the fur with the shading of the
    // face.
    const char *shape, *colour = "";
    // Entries list their values by position, so a layer that is not mirrored must also state
    // `hasLine`. A layer needs a colour or a line to be visible.
    bool hasLine = true, isMirrored = true;
};

/// A mouth or a nose. With size 0 it is not drawn.
struct Feature {
    // `y` is measured downwards from the middle of the head, before the muzzle offset of the skull
    // is added. The size scales a nose in both directions, but a mouth only in its width.
    double size = 0, y = 0;
};

/// A muzzle. Some have a mouth that can open, which lies above the first layers and below the others.
struct Muzzle {
    // These lie below the mouth, like the pale fur around it.
    std::vector<Layer> lowerLayers;
    // If the mouth is left out, the lower half of the face stays the same in every mood, and only
    // the eyes show the mood. This is the case for the beaks, whose mouth is part of their layers.
    Feature mouth = {}, nose = {};
    // This is a name for Head::colourOf(), not a colour. It is looked up only if there is a nose,
    // so "snout" can leave it empty.
    const char* noseColour = "black";
    // These cover the mouth, like the long teeth of "sabres", which must hang in front of the
    // lips.
    std::vector<Layer> upperLayers = {};
};

// An entry lists the lower layers, the mouth, the nose, the colour of the nose and the upper
// layers, and may stop early. For example, "narrow" has one pale layer without a line, a mouth of
// 0.9 times the usual width at y = 74, and a nose of 1.25 times the usual size at y = 48. Names
// such as "pale", "beak" or "horn" take their colour from the description, so a character with
// such a muzzle should provide them.
const std::map<std::string, Muzzle> MUZZLES{
    {"small", {{{"M 0 14 C 24 14 48 32 48 54 C 48 76 24 82 0 82", "pale", false}}, {1, 52}, {1, 30}}},
    {"tiny", {{}, {0.8, 50}, {0.72, 34}, "pink"}},
    {"narrow", {{{"M 0 14 C 26 16 48 38 50 66 C 50 92 26 104 0 104", "pale", false}}, {0.9, 74}, {1.25, 48}}},
    {"teeth", {{{"M 0 52 L 12 54 L 11 74 L 0 74 Z", "white"}}, {1, 54}, {0.8, 34}, "pink"}},
    {"fangs", {{{"M 12 56 L 18 74 L 25 54 Z", "white"}}, {1, 54}, {0.7, 36}}},
    {"sabres",
     {{{"M 0 14 C 24 14 48 32 48 54 C 48 76 24 82 0 82", "pale", false}},
      {1, 52},
      {1, 30},
      "black",
      {{"M 13 57 C 12 84 18 106 27 124 C 37 104 42 80 38 54 Z", "white"}}}},
    {"mandrill",
     {{{"M 0 40 C 34 38 50 54 46 70 C 40 86 16 88 0 88", "pale"},
       {"M 12 -6 C 36 -12 56 10 54 36 C 48 54 28 56 12 52 Z", "beak"},
       {"M 24 6 C 34 14 38 28 36 42 M 40 8 C 46 18 48 28 46 36"},
       {"M 0 -34 C 10 -32 12 10 20 36 C 24 54 8 58 0 58", "red"},
       {"M 6 44 C 8 38 16 40 14 48 C 10 50 6 48 6 44", "black", false}},
      {1, 68}}},
    {"snout",
     {{},
      {1.2, 70},
      {},
      "",
      {{"M 0 12 C 24 12 42 24 42 41 C 42 58 24 70 0 70", "pale"},
       {"M 10 40 C 10 28 24 28 24 40 C 24 54 10 54 10 40", "black", false}}}},
    {"large",
     {{{"M 0 22 C 44 20 78 40 80 72 C 80 104 44 116 0 116", "pale"},
       {"M 26 54 C 34 46 46 50 44 62 C 40 68 30 66 26 54", "black", false},
       {"M 0 92 C 16 96 32 92 42 82"}}}},
    {"hippo",
     {{{"M 0 20 C 50 14 94 36 96 72 C 96 108 50 120 0 120", "pale"},
       {"M 32 42 C 32 30 48 30 50 42 C 48 50 34 50 32 42", "black", false},
       {"M 24 90 L 26 108 L 42 108 L 42 89 Z", "white"},
       {"M 0 90 C 26 94 58 90 80 76"}}}},
    {"walrus",
     {{{"M 14 64 C 12 96 18 120 27 138 C 40 116 46 90 42 62 Z", "white"},
       {"M 0 24 C 32 8 70 26 68 52 C 64 78 22 82 0 68", "pale"},
       {"M 26 46 C 26 41 33 41 33 46 C 33 51 26 51 26 46 M 44 42 C 44 37 51 37 51 42 C 51 47 44 47 44 42 M "
        "38 58 C 38 53 45 53 45 58 C 45 63 38 63 38 58",
        "black", false}},
      {},
      {1.1, 28}}},
    // The snout of an anteater
    {"tube",
     {{{"M 128 104 C 146 112 160 108 164 94", "", true, false},
       {"M -26 0 C 30 -8 96 34 142 86 C 150 104 134 118 118 108 C 84 82 36 72 -14 66 C -40 50 -42 16 -26 0",
        "pale", true, false},
       {"M 128 72 L 142 86 C 150 104 134 118 118 108 C 114 92 118 80 128 72", "black", false, false}}}},
    {"dinosaur",
     {{{"M 0 14 C 34 10 58 32 54 58 C 46 80 18 84 0 100", "pale"},
       {"M 0 62 C 18 64 38 62 50 50 M 14 36 L 20 42"},
       {"M 0 -22 C 8 -6 18 8 20 24 C 12 30 6 30 0 30", "horn"}}}},
    // The nose of a star-nosed mole
    {"star",
     {{{"M 0 12 C 26 14 40 36 38 56 C 34 76 16 84 0 84", "pale", false},
       {"M 0 16 L 9 26 L 20 20 L 21 32 L 34 34 L 26 44 L 33 54 L 20 55 L 12 66 L 0 58", "pink"},
       {"M 5 40 C 6 34 13 36 12 42 C 10 46 5 46 5 40", "black", false}},
      {0.8, 76}}},
    {"koala", {{{"M 0 0 C 16 0 22 14 22 30 C 22 48 14 58 0 58", "black"}, {"M 0 66 C 10 70 20 68 26 60"}}}},
    {"ape", {{{"M 6 30 C 8 22 18 24 18 32 M 0 58 C 18 62 34 58 42 48"}}}},
    {"smile", {{{"M 0 50 C 24 52 44 44 56 28"}}}},
    {"girl",
     {{{"M 0 54 C 6 60 12 60 16 55"}, {"M 44 40 C 44 28 74 28 74 40 C 74 52 44 52 44 40", "blush", false}}}},
    {"man", {{{"M 0 60 C 14 62 26 56 34 46"}, {"M 2 30 C 12 32 12 40 2 40", "", true, false}}}},
    // The jaw of a wooden head, which hangs on two joints
    {"jaw",
     {{{"M 0 34 L 52 34 C 60 50 58 72 48 88 L 0 88", "pale"},
       {"M 0 42 L 36 42 L 33 60 L 0 60", "white"},
       {"M 0 42 L 0 60 M 18 42 L 17 60", "", true},
       {"M 0 6 C 12 6 16 14 14 20 C 10 28 4 28 0 28", "fur"}}}},
    // The mouth of a lantern
    {"lantern",
     {{{"M 0 42 C 26 44 50 36 62 22 C 60 56 34 74 0 74", "light"}, {"M 14 44 L 20 58 L 30 42 Z", "fur"}}}},
    {"lips", {{{"M 0 34 C 28 34 28 62 0 62", "red"}, {"M 0 44 C 12 44 12 52 0 52", "black", false}}}},
    {"carrot",
     {{{"M -10 14 C -2 4 16 10 16 20 C 40 26 70 30 92 40 C 60 46 20 44 -4 38 C -16 32 -16 20 -10 14", "beak",
        true, false},
       {"M 0 66 C 16 68 30 62 40 54"}}}},
    {"tongue",
     {{{"M 8 50 C 12 70 26 80 46 74 L 38 82 L 54 90 C 24 98 2 80 0 52 Z", "red", true, false},
       {"M 0 50 C 30 54 60 46 84 24 M 8 26 L 14 20"}}}},
    {"jaws",
     {{{"M 0 34 C 34 34 66 28 88 10 C 86 56 44 78 0 78", "red"},
       {"M 0 34 L 8 50 L 18 34 L 28 48 L 38 31 L 48 44 L 58 26 L 67 36 L 76 18 L 40 30 Z M 0 78 L 10 64 L 20 "
        "76 L 30 62 L 40 70 L 48 56 L 58 60 Z",
        "white", false},
       {"M 10 14 C 12 8 20 8 22 14"}}}},
    {"dragon",
     {{{"M 0 56 C 16 60 30 59 42 54 C 38 74 22 82 0 82", "pale"},
       {"M 34 54 L 41 71 L 49 52 Z", "white"},
       {"M 0 18 C 14 14 22 24 36 20 C 56 16 74 30 70 46 C 62 60 34 60 0 60", "fur"},
       {"M 26 36 C 32 28 44 30 44 39 C 38 45 30 43 26 36", "black", false},
       {"M 62 30 C 108 8 134 46 118 86 C 114 98 120 108 136 102 C 130 116 108 112 110 84 C 118 52 104 24 66 "
        "40 Z",
        "gold"}}}},
    {"trunk",
     {{{"M -34 8 C -40 50 -40 92 -18 122 C 6 146 54 142 72 112 C 78 100 64 88 54 96 C 44 110 24 112 14 94 C "
        "8 70 26 44 34 8",
        "skin", true, false},
       {"M -32 38 C -20 46 -8 46 2 42 M -32 58 C -20 66 -8 66 0 62 M -30 78 C -18 86 -8 86 2 82", "", true,
        false}}}},
    {"tentacles",
     {{{"M 0 62 C 34 62 66 50 92 34 C 100 70 92 100 108 122 C 114 138 92 144 84 130 C 76 114 76 98 74 84 C "
        "70 104 66 122 70 138 C 72 154 46 154 44 136 C 42 118 44 100 42 84 C 36 104 34 124 32 142 C 28 158 8 "
        "156 10 138 C 12 120 12 100 10 84 L 0 84",
        "fur"}}}},
    // Beaks point to the right, because the head does.
    {"cone",
     {{{"M -30 18 C -8 4 34 12 70 40 C 44 52 14 58 -14 52 C -32 46 -38 28 -30 18 Z", "beak", true, false},
       {"M -26 34 C 6 34 36 36 64 40", "", true, false}}}},
    {"point",
     {{{"M -18 14 C -8 4 14 4 22 14 C 24 34 12 52 2 62 C -10 52 -22 34 -18 14 Z", "beak", true, false}}}},
    {"hook",
     {{{"M -34 12 C 4 -16 62 0 74 50 C 76 70 64 80 56 66 C 46 50 20 52 -10 54 C -34 48 -42 28 -34 12 Z",
        "beak", true, false}}}},
    {"flat",
     {{{"M -34 20 C 4 4 46 26 98 30 C 118 36 114 58 94 60 C 56 68 10 66 -18 56 C -40 46 -42 30 -34 20 Z",
        "beak", true, false},
       {"M -32 40 C 20 46 60 46 108 44", "", true, false}}}},
    {"open",
     {{{"M -22 48 C 10 62 52 60 86 44 C 88 78 44 98 6 88 C -14 82 -28 66 -22 48", "beak", true, false},
       {"M -18 44 C 20 44 60 42 82 38 C 80 62 44 78 8 70 C -8 66 -20 58 -18 44", "red", true, false},
       {"M -34 14 C 0 -6 48 14 104 8 C 118 18 108 34 90 38 C 50 44 10 48 -16 48 C -40 42 -44 26 -34 14 Z",
        "beak", true, false}}}},
    {"straight",
     {{{"M -26 20 C 0 4 40 18 120 42 C 60 52 10 56 -16 52 C -36 44 -36 30 -26 20 Z", "beak", true, false},
       {"M -24 38 C 20 36 70 38 112 42", "", true, false}}}},
    // The beak of a pelican, with its pouch
    {"pouch",
     {{{"M -22 40 C 20 50 70 48 118 40 C 120 84 60 124 12 112 C -20 102 -36 70 -22 40", "gold", true, false},
       {"M -32 14 C 0 -2 60 14 126 32 C 134 42 126 50 114 50 C 60 56 10 54 -16 50 C -40 44 -40 24 -32 14 Z",
        "beak", true, false}}}},
    {"sword",
     {{{"M -14 24 C 20 14 60 20 176 30 C 100 46 40 52 -8 48 C -24 44 -26 32 -14 24 Z", "beak", true, false},
       {"M -8 48 C 14 66 46 64 66 48", "", true, false}}}},
    {"toucan",
     {{{"M -38 12 C -14 -28 70 -32 114 6 C 132 30 124 62 106 68 C 96 50 60 62 20 62 C -22 62 -48 38 -38 12 Z",
        "beak", true, false},
       {"M 88 -10 C 128 6 128 58 106 68 C 98 56 88 54 78 56 C 94 36 98 10 88 -10 Z", "black", false, false},
       {"M -36 36 C 20 30 66 30 98 42", "", true, false}}}},
    {"bent",
     {{{"M -30 10 C 10 -8 56 10 80 40 C 96 62 92 88 76 100 C 68 76 46 58 4 54 C -26 50 -38 28 -30 10 Z",
        "beak", true, false},
       {"M 56 50 C 70 50 80 46 84 46 C 94 66 90 88 76 100 C 72 84 66 66 56 50", "black", false, false}}}},
};

// ---- Drawing

/// What the functions below need to know about a character.
struct Head {
    // The members are references and own nothing, so a Head may live only as long as the call of
    // drawHead() that builds it.
    const Arguments& words;
    const Skull& skull;
    const std::string& mood;

    /// Returns a colour that is the same for all heads, such as "black", or the colour that follows this name
    /// in the character's description.
    Colour colourOf(const std::string& name) const {
        // Built once, on the first call. These names take precedence over the description: "red"
        // always gives 0xc83040 here, so a part with one of these names could not have a colour of
        // its own.
        static const std::map<std::string, unsigned> COLOURS{{"black", 0x2c2428}, {"white", 0xffffff},
                                                             {"red", 0xc83040},   {"pink", 0xf07888},
                                                             {"gold", 0xffd860},  {"blush", 0xff9ca0}};
        const auto found = COLOURS.find(name);
        return found == COLOURS.end() ? words.colour(name, WHITE) : Colour(found->second);
    }
};

// The light comes from above on the left.
Paint furPaint(Colour fur) {
    // The middle and the radius are fixed in the coordinates of the head instead of being fitted
    // to the shape. Separate parts therefore look lit by the same light, and those farther from it
    // are darker. For example, (100, 50) is about 162 from the middle, 85% of the way to the
    // darkest shade.
    return Paint::radialGradient({-24, -54}, 190,
                                 {fur.lighter(0.32), fur, fur.darker(0.12), fur.darker(0.4)});
}
// For parts of the muzzle and for tusks, which stand out from the face. They get their own run
// from light to dark, where furPaint() would give them the shade of their place on the head.
Paint reliefPaint(Colour colour) {
    return down({colour.lighter(0.35), colour, colour.darker(0.22)});
}

// Serves the lists behind the head and on top of it. The marks do not come through here, since
// they need flat colours without lines and must be cut off at the edge of the skull.
void drawParts(Canvas& c, const Head& head, const std::vector<Part>& parts) {
    for (const Part& part : parts)
        if (head.words.has(part.name))
            setShape(c, part.shape, part.isMirrored)
                .fill(furPaint(head.colourOf(part.name)))
                .stroke(INK, OUTLINE);
}

// Draws a ring of locks or spikes around the head.
void drawRing(Canvas& c, Colour colour, double inner, double outer, int count, bool isPointed) {
    // The outline alternates between tips on the outer radius and notches on the inner one, so
    // `count` tips need twice as many points.
    std::vector<Point> points;
    for (int i = 0; i < 2 * count; ++i) {
        // Even points are tips and odd ones are notches. With 13 locks there are 26 points, one
        // every 13.8 degrees. The multiplication by FULL_CIRCLE comes before the divisions, which
        // keeps the whole fractions of a turn from being lost.
        const double angle = i * FULL_CIRCLE / 2 / count, radius = i % 2 ? inner : outer;
        // An angle of 0 points upwards and the points go clockwise. The ring is flattened to 95%
        // of its height and raised by 6: an outer radius of 156 puts the first tip at y = -6 -
        // 148.2 = -154.2.
        points.push_back({radius * std::sin(angle), -6 - radius * 0.95 * std::cos(angle)});
    }
    (isPointed ? c.polygon(points) : c.smoothShape(points)).fill(furPaint(colour)).stroke(INK, OUTLINE);
}

// Must run before drawSkull(), which covers the inner parts of everything drawn here. The rings
// come first, then the ears, then the other parts, so ears stand in front of a mane and a hood
// lies over the ears.
void drawBehindHead(Canvas& c, const Head& head) {
    // The inner radius of 124 is larger than the half width of most skulls, for instance 108 for
    // "round", so even the notches between the locks remain visible.
    if (head.words.has("locks"))
        drawRing(c, head.colourOf("locks"), 124, 156, 13, false);
    if (head.words.has("wool"))
        drawRing(c, head.colourOf("wool"), 104, 130, 11, false);
    // The only ring with straight edges; the other two are smoothed into curls.
    if (head.words.has("spikes"))
        drawRing(c, head.colourOf("spikes"), 104, 152, 17, true);
    if (head.words.has("ears")) {
        const Ear& ear = lookUp(EARS, head.words.text("ears"));
        // "earfur" gives the ears a colour different from the head. It is asked for only if there
        // are ears, so a description with "earfur" but no "ears" ends in the error at the end of
        // drawHead().
        const Colour fur = head.colourOf(head.words.has("earfur") ? "earfur" : "fur");
        setMirroredShape(c, ear.outside).fill(furPaint(fur)).stroke(INK, OUTLINE);
        // With "earfur" the inside is a slightly lighter shade of the same colour; otherwise it is
        // based on the pale colour of the muzzle.
        setMirroredShape(c, ear.inside)
            .fill(head.words.has("earfur") ? fur.lighter(0.12) : head.colourOf("pale").darker(0.06));
    }
    // Comes after the ears, because the tufts have to cover their tips.
    drawParts(c, head, BEHIND);
}

void drawSkull(Canvas& c, const Head& head) {
    // The stroke comes before the fill and has twice the width. Half of it, 5, falls inside the
    // outline, where the fur covers it, and 5 remain visible outside. The marks can then be cut
    // off at the path without painting over the line.
    setMirroredShape(c, head.skull.shape)
        .stroke(INK, 2 * OUTLINE)
        .fill(furPaint(head.colourOf("fur")))
        .saveAndClip();
    // The marks belong to the face and turn with it, while the area they are cut to stays with the
    // skull. That is why many paths reach far beyond the head: the left edge of "belly" at x =
    // -130 moves to -119, still outside a "round" skull that ends at -108.
    drawAt(c, {TURN, 0}, {}, [&] {
        for (const Part& mark : MARKS)
            if (head.words.has(mark.name))
                setShape(c, mark.shape, mark.isMirrored).fill(head.colourOf(mark.name));
    });
    // Ends the clipping that began with the outline. Without this, the muzzle, the eyes and the
    // hair would be cut off at the edge of the head as well.
    c.restore();
}

// Layers are painted in the order of the list, so later ones cover earlier ones. A colour is a C
// string; comparing it through std::string compares the text and not the addresses.
void drawLayers(Canvas& c, const Head& head, const std::vector<Layer>& layers) {
    for (const Layer& layer : layers) {
        // The path is set once, and both the fill and the line below use it.
        setShape(c, layer.shape, layer.isMirrored);
        // Where a trunk begins, it has the same shade as the face.
        if (layer.colour == std::string("skin"))
            c.fill(furPaint(head.colourOf("fur")));
        else if (*layer.colour)
            c.fill(reliefPaint(head.colourOf(layer.colour)));
        // The line follows the fill, which would otherwise hide its inner half. For a layer
        // without a colour this is the only thing drawn.
        if (layer.hasLine)
            c.stroke(INK, LINE);
    }
}

// Draws around its own (0, 0); drawMuzzle() chooses the place and the width. Only "roaring" and
// "happy" open the mouth, and every other mood gets a single line.
void drawMouth(Canvas& c, const std::string& mood) {
    if (mood != "roaring" && mood != "happy") {
        // As y grows downwards, the corner at y = 16 pulls a sad mouth down, while the one at -2
        // ends above the lowest part of the curve and gives a slight smile.
        setMirroredShape(c,
                         mood == "sad" ? "M 0 -8 L 0 4 C 10 0 20 6 26 16" : "M 0 -8 L 0 0 C 7 9 20 8 27 -2")
            .stroke(INK, LINE);
        return;
    }
    // Both open mouths share a gradient that reaches down to 34, the depth of the roaring one. A
    // happy mouth ends at 26, so it shows a little less of the light end.
    setMirroredShape(c, mood == "happy" ? "M 0 -2 C 10 2 20 0 27 -6 C 28 14 16 26 0 26"
                                        : "M 0 -4 C 12 2 24 0 34 -8 C 34 20 18 34 0 34")
        .fill(gradientBetween(-8, 34, {0x601018, 0xa82030, 0xf07080}))
        .stroke(INK, LINE);
    // Two fangs, one of them mirrored. They follow the mouth, because they lie in front of its
    // dark inside.
    if (mood == "roaring")
        setMirroredShape(c, "M 14 -1 L 20 13 L 28 -4 Z").fill(WHITE).stroke(INK, 2.4);
}

// Expects the origin to be moved already for the turn of the face and for the muzzle offset of the
// skull, which drawHead() does.
void drawMuzzle(Canvas& c, const Head& head) {
    // Every head with a skull needs a muzzle, so the text after "muzzle" must be a key of the
    // table.
    const Muzzle& muzzle = lookUp(MUZZLES, head.words.text("muzzle"));
    // These come from the description and fit any muzzle. They are drawn first, so that the lips
    // cover their roots.
    if (head.words.has("tusks"))
        setMirroredShape(c, "M 30 62 C 54 70 74 50 76 14 C 92 40 84 84 50 92 C 38 92 30 82 30 62")
            .fill(reliefPaint(head.colourOf("tusks")))
            .stroke(INK, LINE);
    drawLayers(c, head, muzzle.lowerLayers);
    // Only the width is scaled, so an open mouth keeps its height. With the size 1.2 of "snout",
    // the corner of a closed mouth moves from x = 27 to 32.4.
    if (muzzle.mouth.size > 0)
        drawAt(c, {0, muzzle.mouth.y}, {muzzle.mouth.size, 1}, [&] { drawMouth(c, head.mood); });
    drawLayers(c, head, muzzle.upperLayers);
    // The nose comes after the mouth and all layers, so none of them can cover it.
    if (muzzle.nose.size > 0)
        drawAt(c, {0, muzzle.nose.y}, {muzzle.nose.size}, [&] {
            setMirroredShape(c, "M 0 -9 C 11 -9 19 -7 17 0 C 13 9 5 12 0 12")
                .fill(head.colourOf(muzzle.noseColour))
                .stroke(INK, 2);
            // This highlight is not mirrored: it covers x = -9 to 2, since the light comes from
            // the left.
            c.oval({-9, -6, 11, 5}).fill(Colour(0xffffff, 0.7));
        });
    // The whiskers are the last step, so they run across the muzzle and on over the cheeks.
    if (head.words.has("whiskers"))
        setMirroredShape(c, "M 44 50 L 96 42 M 44 58 L 98 62 M 42 66 L 90 80")
            .stroke(head.colourOf("whiskers"), 3);
}

/// How the right eye looks in a mood. If `lid` is empty, the eye is wide open.
struct Look {
    // Both paths are for the right eye, with the end near the nose at negative x. drawEyes()
    // mirrors the whole eye for the left side. A lid reaches up to y = -60, far above the eye,
    // because drawEye() cuts it to the shape of the eye.
    const char *lid, *brow;
};

// Shared by the proud and the fierce look. It is thick and slopes down towards the nose.
constexpr const char* FROWN = "M -28 -16 C -10 -32 10 -42 34 -46 C 30 -34 10 -28 -22 -6 Z";
// "fierce" and "roaring" have the same eyes and differ only in the mouth. The edge of the lid
// falls from y = -27 at the outer end to -5 near the nose, which makes the look angry; "sad"
// slopes the other way, from -24 near the nose to -6.
constexpr Look FIERCE_LOOK{"M -30 -5 L 30 -27 L 30 -60 L -30 -60 Z", FROWN};

// The keys are the moods a head can have. A new mood needs an entry here, and it gets the closed
// mouth with a slight smile unless drawMouth() also learns about it.
const std::map<std::string, Look> LOOKS{
    {"brave",
     {"M -30 -17 L 30 -23 L 30 -60 L -30 -60 Z",
      "M -22 -30 C -8 -42 12 -46 30 -40 C 16 -38 0 -34 -20 -24 Z"}},
    {"calm",
     {"M -30 -10 L 30 -15 L 30 -60 L -30 -60 Z",
      "M -20 -32 C -8 -46 12 -52 30 -46 C 12 -46 -4 -40 -18 -28 Z"}},
    {"proud", {"M -30 -2 L 30 -14 L 30 -60 L -30 -60 Z", FROWN}},
    {"fierce", FIERCE_LOOK},
    {"roaring", FIERCE_LOOK},
    {"old",
     {"M -30 -10 L 30 -12 L 30 -60 L -30 -60 Z",
      "M -26 -30 C -6 -54 24 -50 44 -16 C 26 -30 0 -30 -18 -16 Z"}},
    {"sad",
     {"M -30 -24 L 30 -6 L 30 -60 L -30 -60 Z",
      "M -26 -50 C -8 -48 16 -38 32 -20 C 12 -30 -8 -36 -28 -38 Z"}},
    {"happy", {"", "M -22 -40 C -8 -54 14 -54 28 -42 C 14 -46 -6 -46 -20 -34 Z"}},
    // Eyelashes instead of eyebrows
    {"bold",
     {"M -30 -13 L 30 -25 L 30 -60 L -30 -60 Z",
      "M -21 -8 C -12 -24 10 -32 22 -20 L 35 -28 L 25 -31 L 27 -42 L 16 -33 C 2 -36 -18 -26 -21 -8"}},
    {"sweet",
     {"", "M -19 -10 C -12 -30 14 -32 22 -12 L 33 -18 L 24 -22 L 27 -31 L 16 -25 C 4 -36 -16 -30 -19 -10"}},
};

// Draws an eye around (0, 0). `side` is -1 for the left one, which is mirrored.
void drawEye(Canvas& c, const Head& head, double side) {
    // The eye is 40 wide and 52 high around the origin; the pupil, the clipping and the final line
    // are all derived from this box.
    const Box eye{-20, -26, 40, 52};
    const Colour iris = head.words.colour("eyes", 0xe89828);
    const Look& look = lookUp(LOOKS, head.mood);
    // The eye is darkest at the top, as if in the shadow of the lid, and brightens to a light iris
    // at the bottom.
    c.oval(eye).fill(gradientBetween(-26, 26, {0x180808, iris.darker(0.6), iris, iris.lighter(0.4)}));
    // A round pupil leaves 10 of the iris on every side, so it is 20 wide and 32 high. A slit is
    // half as wide and a little higher.
    c.oval(head.words.has("slits") ? Box{-5, -20, 10, 40} : eye.inset(10)).fill(0x180808);
    // Light must fall on both eyes from the same side, but the left eye is drawn mirrored.
    // Multiplying by `side` cancels that: the large highlight is at -6 * 0.92 = -5.5 on the right,
    // and at 6 * -1.04 = -6.2 on the left, so both appear left of the middle.
    c.circle({-6 * side, -9}, 7.5).fill(WHITE).circle({7 * side, 11}, 3.4).fill(WHITE);
    // Cuts the lid to the eye. The area is larger than the eye by 1, so no gap opens between the
    // lid and the line around it; that line reaches 2 outwards and hides the edge of the cut.
    c.oval(eye.inset(-1)).saveAndClip();
    // The thick line along the lower edge of the lid looks like lashes. Its other sides lie
    // outside the clipped area and do not show.
    setShape(c, look.lid).fill(head.colourOf("fur").darker(0.16)).stroke(INK, 9);
    // Must come before the last two shapes: the clipping would cut away the outer half of the line
    // and nearly all of the brow.
    c.restore();
    c.oval(eye).stroke(INK, LINE);
    // Only the old have white eyebrows, and the dark line keeps them visible on light fur.
    setShape(c, look.brow).fill(head.mood == "old" ? WHITE : INK).stroke(INK, 2.4);
}

void drawEyes(Canvas& c, const Head& head) {
    // Eyes on stalks keep their distance from the middle, but they all sit at y = -62, whatever
    // the skull says. The ball of radius 36 behind them reaches up to -98, above the top of a
    // "round" head.
    const bool isOnStalk = head.words.has("stalks");
    // The scale below is negative for the left eye, which mirrors it. It also makes that eye 40 *
    // 1.04 = 41.6 wide, against 40 * 0.92 = 36.8 for the right one.
    for (const double side : {-1, 1}) {
        const Point at{head.skull.eye.x * side, isOnStalk ? -62 : head.skull.eye.y};
        if (isOnStalk)
            c.circle(at, 36).fill(furPaint(head.colourOf("stalks"))).stroke(INK, OUTLINE);
        // The right eye is farther away.
        drawAt(c, at, {side > 0 ? 0.92 : -1.04, side > 0 ? 1 : 1.04}, [&] { drawEye(c, head, side); });
    }
    // Four small eyes above the usual two, at fixed places that do not depend on the skull. They
    // are drawn last, so they lie over the brows where they meet. Their highlights are shifted up
    // and to the left, towards the light.
    if (head.words.has("moreeyes"))
        for (const Point at : {Point{-22, -50}, {22, -50}, {-50, -54}, {50, -54}})
            c.circle(at, 8)
                .fill(head.colourOf("moreeyes"))
                .stroke(INK, 3)
                .circle({at.x - 2, at.y - 3}, 2.4)
                .fill(WHITE);
}

// Returns null for a character whose head is an emoji.
const Skull* skullOf(const Character& character) {
    // The first word of a description is the skull and has no name in front of it. The pointer
    // leads into the table, which lasts as long as the program, so callers must not delete it.
    // They do have to check it for null.
    const std::string skull = character.head.text(0);
    return skull == "emoji" ? nullptr : &lookUp(SKULLS, skull);
}

}  // namespace

// Reads the description only, so it also works for a character whose head is an emoji. White is
// the fallback, as in Head::colourOf().
Colour furOf(const std::string& name) {
    return characterOf(name).head.colour("fur", WHITE);
}

// How far a hat has to move down to fit this head; negative values move it up, such as -54 for
// "tall". A head that is an emoji has no skull to ask, and its hat stays where it is.
double hatOffsetOf(const std::string& name) {
    const Skull* skull = skullOf(characterOf(name));
    return skull ? skull->hatOffset : 0;
}

// Draws around (0, 0) at full size, so callers move and scale the canvas first, as
// drawLionHelmet() does. `mood` must be a key of LOOKS for any head with a skull.
void drawHead(Canvas& c, const std::string& name, const std::string& mood) {
    const Arguments& words = characterOf(name).head;
    const Skull* skull = skullOf(characterOf(name));
    // An emoji is flipped from left to right and shows no mood. This path returns before the check
    // for unused words, so such a description may contain words that only other functions read,
    // such as "fur" for furOf().
    if (!skull)
        return c.drawEmoji(name, {0, -14}, 214, {.stretchX = -1, .rimColour = INK, .rimWidth = OUTLINE});
    const Head head{words, *skull, mood};
    // With cairo's usual pointed corners, thick lines would stick out as long tips at sharp
    // angles, such as those of spikes and teeth. The setting is not undone here.
    cairo_set_line_join(c.pen(), CAIRO_LINE_JOIN_ROUND);
    // The order of these five steps is the order of depth, and each step relies on covering the
    // raw edges of the one before.
    drawBehindHead(c, head);
    drawSkull(c, head);
    // Only the muzzle uses this offset. A "heart" skull, for example, lowers it by 16 while the
    // eyes stay in place.
    drawAt(c, {TURN, head.skull.muzzleOffset}, {}, [&] { drawMuzzle(c, head); });
    // The eyes follow the muzzle, so that a broad beak or snout that reaches up to them passes
    // below.
    drawAt(c, {TURN, 0}, {}, [&] { drawEyes(c, head); });
    // Hair and horns turn by only 40% of the face, 4.4 instead of 11, since they sit closer to the
    // axis of the head. The hats have their middle at about the same x.
    drawAt(c, {TURN * 0.4, 0}, {}, [&] { drawParts(c, head, ON_TOP); });
    // This check has to be last, because only now is it known which words the steps above have
    // used. It catches misspelt words, and also correct ones without effect, such as a colour for
    // a layer that the chosen muzzle lacks. The head is already on the canvas when the error is
    // thrown.
    if (const std::string word = words.unusedWord(); !word.empty())
        throw std::runtime_error("the head of " + name + " has no use for " + word);
}

}  // namespace painter
