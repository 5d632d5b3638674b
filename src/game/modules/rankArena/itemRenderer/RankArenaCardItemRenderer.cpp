/*
 * Shows soldiers in two forms. The card for dragging extends the common draggable card and takes
 * both its tap state and its grey mask from one flag. The card for hiring wraps a plain card and
 * lays two pictures over it, one controlled by the data and one by the selection.
 */
#include "game/modules/rankArena/itemRenderer/RankArenaCardItemRenderer.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/records/rankArena/DefendCardVO.h"

namespace game::rankArena {

void RankArenaCardItemRenderer::initialize() {
    DragBaseCardItemRenderer::initialize();
    disabledMask = add(picture("disabled-mask", "cardParts"), 0, 0, BaseCardItemRenderer::WIDTH,
                       BaseCardItemRenderer::HEIGHT);
}

void RankArenaCardItemRenderer::commitData() {
    DragBaseCardItemRenderer::commitData();
    const auto soldier = data<CardItemData>();
    // A cell without a soldier counts as disabled too: the null check fails, so taps are off and
    // the mask shows.
    setTapEnabled(soldier && soldier->enabled);
    disabledMask->setVisible(!isTapEnabled());
}

void RankArenaDefendCardItemRenderer::initialize() {
    setSize(WIDTH, HEIGHT);
    card = add(make<BaseCardItemRenderer>(), (WIDTH - BaseCardItemRenderer::WIDTH) / 2,
               (HEIGHT - BaseCardItemRenderer::HEIGHT) / 2);
    notHiredSign = centreOn(add(picture("arenaRank/no-hire")), {WIDTH / 2, HEIGHT / 2});
    frame = add(picture("arenaRank/selected", "", {20, 20, 24, 24}), 0, 0, WIDTH, HEIGHT);
    // Touches pass through the parts and land on the renderer itself, so that the whole tile
    // reacts as one item.
    for (const auto& part : children())
        part->setTouchable(false);
}

void RankArenaDefendCardItemRenderer::commitData() {
    card->setData(data());
    notHiredSign->setVisible(data()["flag"].toInt() == 0);
}

void RankArenaDefendCardItemRenderer::draw() {
    BaseListItemRenderer::draw();
    // Set here and not in commitData(), because the selection can change while the data stays the
    // same.
    frame->setVisible(isSelected());
}

}  // namespace game::rankArena
