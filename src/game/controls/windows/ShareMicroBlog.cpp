/*
 * Builds the sharing pop-up once and refills it when its record changes. setData() hands over the
 * record under the data flag, draw() then calls commitData(), and share() sends the record's text
 * and type to the listeners. Without a record, nothing is filled in or sent.
 */
#include "game/controls/windows/ShareMicroBlog.h"

#include "game/controls/Create.h"

namespace game {

ShareMicroBlog::ShareMicroBlog() {
    setIsHasCloseButton(false);
}

void ShareMicroBlog::initialize() {
    Popup::initialize();
    setSize(560, 500);
    addCentred(picture("title/weibo", "modulesUI"), 20);
    add(parchment(), 45, 64, 470, 42);
    rewardDescription = add(label("font24_bold"), 0, 70);
    rewardDescription->setMarkup(true);
    silverIcon = add(picture("silver-icon", "sceneIcons"), 0, 67);
    rewardLabel = add(label(24, 0xFF4500, text("reward")), 0, 70);

    auto textPanel = add(panel(Panel::PANEL_THREE), (width() - 470) / 2, 110, 470, 280);
    content = textPanel->add(paragraph("font20_bold"), 10, 10, 450, 270);

    auto cancel = add(button(CustomButton::BLUE48, text("fangqi")));
    // Validated at once, because the next lines place both buttons by the size of this one.
    cancel->onTap(this, &ShareMicroBlog::onTapClose)->validate();
    cancel->place(135, height() - cancel->height() - 35);
    add(button(CustomButton::RED48, text("share")), cancel->x() + cancel->width() + 85, cancel->y())
        ->onTap(this, &ShareMicroBlog::share);
    dispatch("initComplete");
}

void ShareMicroBlog::setData(Ref<WeiboConfirm> value) {
    update(this, data, std::move(value), Flag::Data);
}

void ShareMicroBlog::draw() {
    Popup::draw();
    if (data && isInvalid(Flag::Data))
        commitData();
}

void ShareMicroBlog::commitData() {
    rewardDescription->setText(
        coloured("#ff4500", text("shareReward") + std::to_string(data->num) + text("ci")) +
        coloured("#000000", std::to_string(data->sivler)));
    // Description, icon and last label form one row. The description is centred, then moved 50 to
    // the left to make room for the other two, which each start 3 pixels after their left
    // neighbour. The order matters, as each position builds on the one before.
    centreHorizontally(rewardDescription.get());
    rewardDescription->setX(rewardDescription->x() - 50);
    silverIcon->setX(rewardDescription->x() + rewardDescription->width() + 3);
    rewardLabel->setX(silverIcon->x() + silverIcon->width() + 3);
    content->setText(data->content);
}

void ShareMicroBlog::share() {
    // Only reports the wish to share; the pop-up is not closed here.
    if (data)
        dispatch("shareMicroBlogContent", {{"content", data->content}, {"type", data->type}});
}

}  // namespace game
