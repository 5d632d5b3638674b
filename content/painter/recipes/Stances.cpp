/*
 * Decides how a figure stands, what it holds and what its blow looks like. stanceOf() starts from
 * the resting pose that the clothes name. For a blow, whose phase blowOf() reads from the
 * arguments, it takes the raised or the striking pose that suits the weapon instead. leftHand()
 * then works out the left hand's place if that hand shares a shaft with the right one. strikeOf()
 * separately picks the effect of a hit from the same clothes, so a new weapon may need an entry
 * there and in attackWith().
 */
#include "content/painter/recipes/Stances.h"

#include <cmath>
#include <map>
#include <optional>
#include <set>

#include "content/painter/recipes/Characters.h"

namespace painter {

namespace {

// The numbers after the two hands are in the order of Stance.
const std::map<std::string, Stance> STANCES{
    {"plant", {{84, -90}, {-58, -64}, 3, 0, 0, -3, 10}},
    {"guard", {{56, -94}, {}, 32, 64, 4, 5, 18, 0, 52}},
    {"raise", {{84, -118}, {-62, -74}, 2, 0, -5, -7, 14, -20, 34}},
    {"left", {{70, -78}, {-86, -98}, 0, 0, 6, 5, 18, -6}},
    {"thrust", {{42, -88}, {}, 48, 58, 9, 0, 24, 0, 64}},
    {"swing", {{84, -98}, {-62, -86}, 2, 0, 5, 2, 22}},
    {"twin", {{82, -92}, {-84, -98}, 8, 0, 4, 2, 22, -4}},
    {"aim", {{84, -94}, {22, -92}, 0, 0, -4, 5, 20, 90}},
    {"fan", {{70, -76}, {-54, -74}, 14, 0, -3, 5, 3}},
    {"advise", {{58, -60}, {-54, -74}, 42, 0, -3, 5, 3}},
    {"cast", {{88, -116}, {-70, -88}, 8, 0, -4, -5, 6}},
    {"dance", {{66, -88}, {-88, -98}, 28, 0, -5, 9, 4, -40}},
    {"play", {{62, -88}, {-30, -70}, 0, 0, 0, 3, 6}},
    {"present", {{78, -78}, {-76, -80}, 4, 0, 0, 3, 8, -4}},
};

// The two poses of one attack. If `thingAfterwards` has no value, the hand keeps its thing; a bow
// becomes "empty-bow" once it has shot.
struct Attack {
    Stance raise, strike;
    /// The thing that is in his right hand after the strike, if it has changed.
    std::optional<std::string> thingAfterwards = {};
};

// While the weapon is raised, the game leans the whole picture back by 18 degrees. When it hits, the picture
// leans forwards by 15 degrees.
const std::map<std::string, Attack> ATTACKS{
    // A spear
    {"stab",
     {{{122, -206}, {-66, -92}, 26, 36, -8, -6, 22, -10, 40},
      {{96, -142}, {-60, -80}, 52, 58, 10, 6, 30, -10, 6}}},
    // A long weapon with a blade or a heavy end
    {"hew",
     {{{122, -224}, {-66, -92}, 10, 36, -6, -6, 20, -10, 46},
      {{96, -142}, {-62, -80}, 42, 56, 12, 8, 30, -10, 36}}},
    // A short weapon
    {"cut",
     {{{126, -228}, {-66, -92}, 12, 0, -6, -6, 20, -10}, {{114, -148}, {-66, -84}, 44, 0, 12, 8, 30, -30}}},
    // Two weapons
    {"twin",
     {{{126, -228}, {-120, -200}, 12, 0, -6, -6, 20, -30}, {{114, -130}, {78, -170}, 54, 0, 12, 8, 30, 30}}},
    {"scratch",
     {{{118, -190}, {-108, -176}, -10, 0, -8, -8, 20, -20}, {{122, -126}, {106, -86}, 56, 0, 14, 8, 30, 70}}},
    {"shoot",
     {{{86, -116}, {24, -114}, -10, 0, -8, 0, 24}, {{96, -112}, {-54, -108}, 4, 0, 4, 4, 24}, "empty-bow"}},
    {"shoot low", {{{66, -96}, {}, 80, 40, -8, 0, 24}, {{56, -108}, {}, 66, 40, -8, -4, 24}}},
    {"throw", {{{108, -196}, {-70, -92}, 0, 0, -10, -6, 20}, {{110, -112}, {-84, -96}, 0, 0, 12, 8, 30}, ""}},
    {"strum", {{{62, -100}, {-30, -122}, -10, 0, -8, -8}, {{66, -86}, {18, -70}, 6, 0, 8, 8}}},
    // A fan, a lantern, a book or anything else
    {"cast",
     {{{124, -216}, {-88, -150}, 14, 0, -8, -8, 8, -16}, {{114, -142}, {-84, -96}, 48, 0, 10, 6, 16, -50}}},
};

// Things without an entry, such as fans and books, use "cast". Each name on the right side of the
// table must be a key of ATTACKS, or at() throws. "twin" is missing here because it depends on the
// pose, which stanceOf() checks.
const Attack& attackWith(const std::string& thing) {
    static const std::map<std::string, std::string> NAMES{
        {"spear", "stab"}, {"serpent-spear", "stab"}, {"trident", "stab"},
        {"glaive", "hew"}, {"halberd", "hew"},        {"axe", "hew"},
        {"hammer", "hew"}, {"sword", "cut"},          {"sabre", "cut"},
        {"bow", "shoot"},  {"short-halberd", "cut"},  {"🪨", "throw"},
        {"harp", "strum"}, {"claws", "scratch"},      {"crossbow", "shoot low"}};
    const auto found = NAMES.find(thing);
    return ATTACKS.at(found == NAMES.end() ? "cast" : found->second);
}

}  // namespace

Blow blowOf(const Arguments& arguments) {
    static const std::map<std::string, Blow> PARTS{
        {"", Blow::None}, {"raise", Blow::Raise}, {"strike", Blow::Strike}};
    return lookUp(PARTS, arguments.text("blow"));
}

// With a grip, the left hand lies on the shaft, `grip` pixels from the right hand, and turns with
// the weapon. A grip of 64 at 32 degrees puts it about 34 pixels to the left of the right hand and
// 54 below it. A grip of 0 means that the left hand has its own place.
Point Stance::leftHand() const {
    if (grip == 0)
        return left;
    const double turn = degrees / 360 * FULL_CIRCLE;
    return {right.x - grip * std::sin(turn), right.y + grip * std::cos(turn)};
}

Stance stanceOf(const Arguments& clothes, Blow blow) {
    const std::string pose = clothes.text("pose", "plant");
    std::string right = clothes.text("hold"), left = clothes.text("with");
    Stance stance = lookUp(STANCES, pose);
    if (blow != Blow::None) {
        // Empty hands fight with claws. Filling both hands here leads to the attack "scratch" and
        // also makes the grip 0 below.
        if (right.empty() && left.empty())
            right = left = "claws";
        // If he only has a weapon in his left hand, he strikes with both.
        if (right.empty())
            std::swap(right, left);
        // The pose "twin" uses the attack for two weapons whatever they are, except for claws,
        // which have their own.
        const Attack& attack = pose == "twin" && right != "claws" ? ATTACKS.at("twin") : attackWith(right);
        stance = blow == Blow::Raise ? attack.raise : attack.strike;
        stance.crouch = blow == Blow::Raise ? 5 : 13;
        // A left hand that holds something cannot hold the shaft too. Without a grip, leftHand()
        // returns the free position from the table, which is why attacks such as "stab" have both.
        if (!left.empty())
            stance.grip = 0;
        // This must follow the choice of the attack, which depends on the thing before the strike.
        // While a bow is raised, it is still "bow".
        if (blow == Blow::Strike)
            right = attack.thingAfterwards.value_or(right);
    }
    stance.rightThing = right;
    stance.leftThing = left;
    return stance;
}

Strike strikeOf(const std::string& figure) {
    static const Strike ARROW{"thrust", "arrow"}, IMPACT{"crush", "impact", "dust"};
    // The entry with the blades must stay first, because the check for two blades below uses
    // STRIKES[0].
    static const std::vector<std::pair<Strike, std::set<std::string>>> STRIKES{
        {{"cut", "blade"}, {"sabre", "sword", "short-halberd"}},
        {{"cut", "heavy blade"}, {"glaive", "halberd", "axe"}},
        {{"thrust", "point"}, {"spear", "serpent-spear", "trident"}},
        {IMPACT, {"hammer", "tower-shield", "🍖"}},
        {{"gust", "wind"}, {"feather-fan", "black-fan", "red-fan", "pink-fan", "silk"}},
        {{"gust", "wind", "white"}, {"🧹"}},
        {ARROW, {"bow"}},
        {{"thrust", "bolts"}, {"crossbow", "🚩"}},
        {{"thrust", "rock", "dust"}, {"🪨"}},
        {{"thrust", "sound"}, {"harp"}},
        {{"thrust", "spell", "red"}, {"torch", "🔥", "🏮", "🪔"}}};
    // Figures that are not characters have no clothes to look at, so they shoot arrows.
    if (!isCharacter(figure))
        return ARROW;
    const Arguments& clothes = characterOf(figure).clothes;
    const std::string right = clothes.text("hold"), left = clothes.text("with"), wear = clothes.text("wear");
    if (right.empty() && left.empty())
        return {"cut", "claws"};
    // Only the right hand is checked. A figure with this pose and an axe there goes on to the
    // search below and gets "heavy blade".
    if (clothes.text("pose") == "twin" && STRIKES[0].second.contains(right))
        return {"cut", "two blades"};
    // The right hand decides, and the left one counts only if the right one has nothing from the
    // table. A sword with a tower-shield cuts, but the shield alone crushes.
    for (const std::string& thing : {right, left})
        for (const auto& [strike, things] : STRIKES)
            if (things.contains(thing))
                return strike;
    // Scholars cast a spell with a thing that is not a weapon. All others hit with it.
    return wear == "robe" || wear == "dress" ? Strike{"thrust", "spell"} : IMPACT;
}

}  // namespace painter
