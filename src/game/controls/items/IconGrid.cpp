/*
 * Shows items in a grid that scrolls page by page, with a page indicator beneath it. The list and
 * the indicator drive each other: scrolling the list updates the indicator, and choosing a page
 * there scrolls the list. A flag breaks the loop between the two.
 */
#include "game/controls/items/IconGrid.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/manager/ResourceManager.h"

namespace game {

namespace {

constexpr double PAGE_SCROLL_SECONDS = 0.25;

}  // namespace

void IconCell::initialize() {
    BaseItemItemRenderer::initialize();
    setSize(SLOT_SIZE, SLOT_SIZE);
    // Index 0 puts the frame behind the icon that the base class has already added.
    imgSlot = addAt(picture("border-in", "sceneIcons"), 0);
    imgSlot->place(0, 0, SLOT_SIZE, SLOT_SIZE);
    const double margin = (SLOT_SIZE - SIZE) / 2;
    imgIcon->place(margin, margin);
    imgSelected->place((SLOT_SIZE - imgSelected->width()) / 2, (SLOT_SIZE - imgSelected->height()) / 2);
    lblCount = add(make<Text>("", ResourceManager::instance().createBitmapFontTextFormat(24, 0xFFFFFF)));
}

void IconCell::commitData() {
    BaseItemItemRenderer::commitData();
    const Ref<ItemData> item = data<ItemData>();
    const bool hasItem = item && item->item_id != 0;
    const int count = hasItem ? data()["num"].toInt() : 0;
    // The base class sets a default picture for an empty slot. Here it is hidden, so that only the
    // frame remains.
    imgIcon->setVisible(hasItem);
    lblCount->setText(count > 1 ? std::to_string(count) : "");
    fitWidth(lblCount, SLOT_SIZE - 8);
    lblCount->place(SLOT_SIZE - 8 - lblCount->width(), SLOT_SIZE - 6 - lblCount->height());
}

IconGrid::IconGrid(CellFactory factory, int columns, int rows)
    : list_(add(make<List>(std::move(factory), TiledRows{.pages = Pages::Across}))),
      pageIndicator(add(make<PageIndicator>())) {
    list_->setSize(columns * IconCell::SLOT_SIZE, rows * IconCell::SLOT_SIZE);
    list_->setScrollBarsVisible(false);
    list_->on("scroll", this, &IconGrid::updatePageIndicator);
    pageIndicator->on("change", this, &IconGrid::onPageSelected);
}

void IconGrid::updatePageIndicator() {
    // Setting the index can raise "change", and without the flag onPageSelected would then scroll
    // the list that is already moving.
    isFollowingList = true;
    pageIndicator->setPageCount(list_->pageCount());
    pageIndicator->setSelectedIndex(list_->pageIndex());
    isFollowingList = false;
    invalidate(Flag::Layout);
}

void IconGrid::onPageSelected() {
    if (!isFollowingList)
        list_->scrollToPage(pageIndicator->selectedIndex(), PAGE_SCROLL_SECONDS);
}

void IconGrid::draw() {
    // The indicator's width depends on its pages, so it must be up to date before it is centred.
    pageIndicator->validate();
    pageIndicator->place((list_->width() - pageIndicator->width()) / 2, list_->height() + 5);
    setNaturalSize(list_->width(), pageIndicator->y() + pageIndicator->height());
}

}  // namespace game
