/*
 * Shows a row of shadows with a countdown, and lets the player challenge one of them. setData()
 * replaces the shadows and restarts the countdown, whose ticks update the text through onSecond().
 * Near the end onSecond() marks the shadows as gone, and the renderers then disable their buttons
 * and dim their beams. The popup removes itself when the countdown completes. A challenge leaves
 * the renderer as a bubbling event.
 */
#include "game/modules/arena/parts/ArenaShadowBattlePopup.h"

#include <cmath>

#include "engine/core/Event.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/manager/Atlases.h"
#include "kit/List.h"

namespace game::arena {

namespace {

constexpr int CHOICE_SECONDS = 30;
/// The popup closes by itself this long after the player's time is over. Normally the server closes it
/// earlier. Without this limit the popup would stay open if the server's message is lost.
constexpr int SECONDS_UNTIL_CLOSING = 5;
constexpr double CENTRE_X = 65;

// The look of one tier. beamColour is the last part of a texture name, such as "arena/light-blue",
// while colour is used for the text.
struct Tier {
    const char* textKey;
    Colour colour;
    const char* beamColour;
};
// The server's tiers start at 1, so tier 1 is the first entry. A new entry also extends the range
// that showTier() accepts.
constexpr Tier TIERS[] = {{"arena_xiaoshishenshou", 0x00C6FF, "blue"},
                          {"arena_tiaozhanqiangdi", 0xFF00D2, "purple"},
                          {"arena_dianfengduijue", 0xFFA800, "orange"}};

}  // namespace

void ArenaShadowPlayerItemRenderer::initialize() {
    setSize(130, 275);
    beam = add(make<Image>());
    centreOn(add(picture("arena/fight-platform", "arenaShadows")), {CENTRE_X, 184});
    // The clip starts without frames. showHero() sets them once the data is known.
    hero = add(make<FrameClip>(std::vector<Ref<Texture>>(), 8));
    hero->setScale(0.8);
    hero->setTouchable(false);
    lblName = add(label({.size = 20, .colour = 0xFFEFB8, .bold = true}));
    lblScore = add(label("font18_bold"));
    lblScore->setMarkup(true);
    lblTier = add(label("font18_bold"));
    btnFight = add(button("red40", text("rank_tiaozhan")), CENTRE_X - 46, 233, 92, 42);
    btnFight->setName("challenge");
    btnFight->onTap(this, [this] {
        bubble("shadowBattleStartRequest", {{"user_id", data()["userid"]}, {"rid", data()["rid"]}});
    });
    // One clock drives both the beam's pulse and the hero's animation.
    sceneryClock = make<SceneryClock>(this, 8);
    sceneryClock->onStep(this, &ArenaShadowPlayerItemRenderer::pulseBeam);
    sceneryClock->add(hero->motion());
}

void ArenaShadowPlayerItemRenderer::commitData() {
    const Value shadow = data();
    setName("shadow" + shadow["userid"].toText());
    // The score is shown times ten, so 7 appears as +70. The factor is a long long so that a large
    // score does not overflow.
    lblScore->setText(text("arena_jisha") + "+" +
                      coloured(0xAEFF00, std::to_string(shadow["score"].toInt() * 10LL)) + text("wan"));
    writeCentred(lblName, shadow["nickname"].toText(), 144, {CENTRE_X, 12});
    centreOn(lblScore, {CENTRE_X, 36});
    showTier(shadow["aliases"].toInt());
    showHero();
    btnFight->setEnabled(!isGone());
}

void ArenaShadowPlayerItemRenderer::showTier(int tier) {
    // Tiers 1 to 3 have a style. For any other value, such as 0 or 4, the beam and the label are
    // hidden and the table is not read.
    const bool hasTier = tier >= 1 && tier <= std::ssize(TIERS);
    setAllVisible(hasTier, beam, lblTier);
    if (!hasTier)
        return;
    const Tier& tierStyle = TIERS[tier - 1];
    beam->setTexture(texture(std::string("arena/light-") + tierStyle.beamColour, "arenaShadows"));
    // The beam was created without a texture, and the textures may differ in size, so the size is
    // taken over before centring.
    beam->adoptTextureSize();
    centreOn(beam, {CENTRE_X, 120});
    lblTier->setFormat(textFormat(18, readableOnLeather(tierStyle.colour), true));
    lblTier->setText(text(tierStyle.textKey));
    centreOn(lblTier, {CENTRE_X, 218});
}

void ArenaShadowPlayerItemRenderer::showHero() {
    const std::string newHeroKey = data()["career_id"].toText() + "-" + std::to_string(data()["sex"].toInt());
    // Stores the new key and compares the old one with it. If career and sex are unchanged, the
    // frames are kept, so an update of the row does not restart the animation. Career 3 and sex 1
    // give the key "3-1" and the textures "3-1/stand".
    if (std::exchange(heroKey, newHeroKey) == newHeroKey)
        return;
    hero->setFrames(textures(newHeroKey + "/stand", "hero"));
    centreOn(hero, {CENTRE_X, 163});
}

void ArenaShadowPlayerItemRenderer::pulseBeam(double seconds) {
    beamSeconds += seconds;
    // For a shadow that can be chosen, the opacity swings between 0.8 and 1.0, about once in 2.4
    // seconds. A gone shadow stays at 0.3.
    beam->setAlpha(isGone() ? 0.3 : 0.9 + 0.1 * std::sin(beamSeconds * 2.6));
}

void ArenaShadowBattlePopup::initialize() {
    Popup::initialize();
    Atlases::loadForWindow(this, "arenaShadows");
    setSize(630, 490);
    add(paragraph({.size = 18, .colour = Ink::PLAIN, .bold = true, .align = Align::Centre},
                  text("arena_shadowDesc")),
        40, 34, 550);
    add(panel(Panel::PANEL_EIGHTTEEN), 124, 100, 382, 42);
    lblSecondsLeft = add(label("font20_bold"));
    lblSecondsLeft->setMarkup(true);
    add(picture("arena/grove", "arenaShadows"), 50, 162);
    const auto list = add(
        make<List>(cells<ArenaShadowPlayerItemRenderer>(), Row{.gap = 20, .horizontal = EntryAlign::Centre}),
        51, 170, 528, 285);
    list->setName("shadows");
    list->setSelectable(false);
    shadows->setKey("userid");
    list->setDataProvider(shadows);
    countdown->on("change", this, &ArenaShadowBattlePopup::onSecond);
    countdown->on("complete", this, [this] { removeFromParent(); });
}

void ArenaShadowBattlePopup::setData(const Value& shadowList) {
    // The label and the countdown's listeners are created in initialize(), so this must run before
    // the countdown starts.
    validate();
    shadows->replaceAll(shadowList);
    countdown->start(CHOICE_SECONDS + SECONDS_UNTIL_CLOSING);
}

void ArenaShadowBattlePopup::onSecond() {
    // The countdown runs for 35 seconds, but the player sees only his 30. With 35 left it shows
    // 30, with 6 left it shows 1, and for the last 5 it stays at 0.
    const int secondsLeft = std::max(0, countdown->secondsLeft() - SECONDS_UNTIL_CLOSING);
    // The choice already ends when the display reaches 1, not 0. The shadows are marked first, and
    // updateAll() then makes the renderers read the mark.
    if (secondsLeft <= 1) {
        for (Value shadow : shadows->items())
            shadow.set("time", ArenaShadowPlayerItemRenderer::GONE);
        shadows->updateAll();
    }
    constexpr Colour ORANGE = 0xFFAE00;
    // The hint about choosing is added only if there is more than one shadow.
    lblSecondsLeft->setText(coloured(ORANGE, text("arena_shadowTimeDesc")) +
                            coloured(Ink::BAD, std::to_string(secondsLeft) + text("seconds")) +
                            (shadows->size() > 1 ? coloured(ORANGE, text("arena_shadowXuanzhe")) : ""));
    // The width changes with the text, so the label is centred again after each change.
    centreOn(lblSecondsLeft, {315, 121});
}

}  // namespace game::arena
