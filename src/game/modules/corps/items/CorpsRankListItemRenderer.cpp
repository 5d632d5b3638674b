/*
 * Shows one guild of the ranking in a list cell. The labels are created once, and commitData()
 * fills them from the record. The two texts that guilds write themselves are fitted in different
 * ways: the name is scaled down to its maximum width, while a long manifesto gets a smaller font
 * and a higher position. The rank selects the banner and the colour of its number.
 */
#include "game/modules/corps/items/CorpsRankListItemRenderer.h"

#include "engine/text/Characters.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/manager/DataManager.h"
#include "game/modules/corps/parts/CorpsPage.h"
#include "game/records/common/UserData.h"

namespace game::corps {

namespace {

constexpr double TEXT_X = 138, NAME_WIDTH = 340;
constexpr Point RANK_CENTRE{702, 41};
constexpr int MAX_SHOWN_RANK = 99;
// The length of a manifesto that fits into one line of large text. A Chinese character counts as two.
constexpr int MAX_LINE_LENGTH = 50;
constexpr Colour RANK_COLOURS[] = {0xFF0000, 0xFFA800, 0xFF00D2, 0x00C6FF, 0x8AFF00};
constexpr Colour CREAM_COLOUR = 0xF4E3BC;

// Counts characters and not bytes: two Latin letters and one Chinese character give 4.
// readCodePoint() moves the position forward, so the loop has no step of its own.
int displayLength(std::string_view manifestoText) {
    int length = 0;
    for (std::size_t position = 0; position < manifestoText.size();)
        length += readCodePoint(manifestoText, position) > 255 ? 2 : 1;
    return length;
}

}  // namespace

void CorpsRankListItemRenderer::initialize() {
    setSize(WIDTH, HEIGHT);
    banner = add(make<Image>());
    emblem = add(make<CorpsBadgeItem>());
    centreOn(emblem, {72, 59});
    name = add(label({.size = 24, .colour = Ink::ACCENT, .bold = true}), TEXT_X, 12);
    membership = add(label({.size = 18, .colour = 0x7CFF6A, .bold = true}), TEXT_X, 17);
    const FontOptions numberFormat{.size = 18, .bold = true};
    level = add(label(numberFormat), TEXT_X, 45);
    memberCount = add(label(numberFormat), 290, 45);
    leader = add(label(numberFormat), 480, 45, 184);
    add(label({.size = 16, .colour = CREAM_COLOUR, .bold = true}, text("corps_juntuanxuanyan") + "："),
        TEXT_X, 79);
    manifesto = add(paragraph({.size = 20, .colour = CREAM_COLOUR}), 222, 76, 525);
    // Hides the lines of a manifesto that do not fit into 46 pixels.
    manifesto->setClip(Rect{0, 0, 525, 46});
    rank = add(label({.size = 48, .bold = true}));
    selectionFrame = add(picture("arenaRank/selected", "modulesUI", {16, 16, 32, 32}), 0, 0, WIDTH, HEIGHT);
    selectionFrame->setTouchable(false);
}

void CorpsRankListItemRenderer::commitData() {
    const auto guild = data<CorpsVO>();
    if (!guild)
        return;
    emblem->setData(guild->huid);
    name->setText(guild->family_name);
    name->validate();
    name->setScale(std::min(1.0, NAME_WIDTH / std::max(1.0, name->width())));
    // Starts behind the name as it is drawn. A name of 400 pixels is scaled by 0.85 to 340, so
    // this text starts at 138 + 340 + 16 = 494.
    membership->setX(TEXT_X + name->width() * name->scaleX() + 16);
    const bool isMine = guild->family_id == DataManager::userData->family_id;
    // The player's own guild takes precedence over an application.
    membership->setText(isMine              ? text("corps_wodejuntuan")
                        : guild->have_apply ? text("corps_yishenqing")
                                            : "");
    level->setText(withCaption("corps_juntuanLv", guild->level));
    memberCount->setText(memberCountText(*guild));
    leader->setText(withCaption("corps_juntuanzhang", guild->owner_name));
    showManifesto(guild->outside_desc);
    showRank(guild->rank);
}

// A manifesto can have many lines, but the cell has room for only two. So line breaks become spaces, and a
// long text gets a smaller font.
void CorpsRankListItemRenderer::showManifesto(std::string manifestoText) {
    const bool isWritten = !manifestoText.empty();
    manifesto->setAlpha(isWritten ? 1 : 0.7);
    if (!isWritten)
        manifestoText = text("corps_noManifesto");
    std::ranges::replace(manifestoText, '\n', ' ');
    // Measured before the text is escaped, because escaping can lengthen it. 25 Chinese characters
    // count as 50 and keep the large font, while 26 count as 52 and get the small one.
    const bool isLong = displayLength(manifestoText) > MAX_LINE_LENGTH;
    manifesto->setTextFormat(isLong ? 16 : 20, CREAM_COLOUR, false, Align::Left, false, false, 0);
    manifesto->setText(escaped(manifestoText));
    manifesto->setY(isLong ? 70 : 76);
}

void CorpsRankListItemRenderer::showRank(int rankNumber) {
    // Ranks 1 to 5 have their own colours, but only 1 to 3 have their own banners, so rank 4 gets
    // the fourth colour on "row-other". The check also keeps the index inside RANK_COLOURS, for
    // example for rank 0, which becomes white.
    const bool hasColour = rankNumber >= 1 && rankNumber <= std::ssize(RANK_COLOURS);
    const std::string bannerName = rankNumber >= 1 && rankNumber <= 3 ? std::to_string(rankNumber) : "other";
    banner->setTexture(texture("ArmyGroup/row-" + bannerName, "guild"));
    rank->setFormat(
        textFormat(48, hasColour ? RANK_COLOURS[static_cast<std::size_t>(rankNumber - 1)] : 0xFFFFFF, true));
    rank->setText(rankNumber > MAX_SHOWN_RANK ? "" : std::to_string(rankNumber));
    // Comes after the format and the text, because both affect the size that is centred.
    centreOn(rank, RANK_CENTRE);
}

void CorpsRankListItemRenderer::draw() {
    BaseListItemRenderer::draw();
    selectionFrame->setVisible(isSelected());
}

}  // namespace game::corps
