/*
 * Shows guilds page by page and lets the player search, apply to a guild or found one. The ranking
 * and the search results both pass through showGuilds(), which replaces shownGuilds and returns to
 * page one. showPage() then hands one page of them to the list, and updateJoinButton() fits the
 * button to the selection. To found a guild, the player first gets the pop-up with the price;
 * createCorpsResult then opens the one for the manifesto.
 */
#include "game/modules/corps/parts/CorpsRankView.h"

#include "game/controls/vip/VipButtons.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/corps/CorpsView.h"
#include "game/modules/corps/items/CorpsRankListItemRenderer.h"
#include "game/modules/corps/parts/CorpsForms.h"

namespace game::corps {

namespace {

constexpr int GUILDS_PER_PAGE = 10;
constexpr double BAR_Y = 562;

}  // namespace

CorpsRankView::CorpsRankView(CorpsModel& guild)
    : CorpsPage(guild),
      createPopup(adopt(make<CorpsCreatePopup>())),
      searchPopup(adopt(make<CorpsSearchPopup>(guild))),
      manifestoPopup(adopt(make<CorpsUpdataDesc>(guild))) {
}

// Defined here because the header only declares the classes of the pop-ups, while their full
// definitions are known in this file.
CorpsRankView::~CorpsRankView() = default;

void CorpsRankView::initialize() {
    addDarkPanel(756, 476);
    add(picture("ArmyGroup/drummer", "guild"), 796, 310);
    list = add(make<List>(cells<CorpsRankListItemRenderer>(), Column{.gap = 2}), 20, 92, 780, 468);
    list->setName("guilds");
    list->on("change", this, &CorpsRankView::updateJoinButton);
    addBar();
    guild.on("openCorpsRankResult", this, [this](Event& event) { setData(event.data); });
    guild.on("rankSearch", this, [this](Event& event) { showGuilds(event.data.records<CorpsVO>(), true); });
    guild.on("applyFamilyResult", this, [this](Event& event) { markApplied(event.data, true); });
    guild.on("cancelApplyResult", this, [this](Event& event) { markApplied(event.data, false); });
    guild.on("createCorpsResult", this, [this](Event& event) { manifestoPopup->showFor(event.data); });
}

void CorpsRankView::addBar() {
    add(panel(Panel::PANEL_EIGHTTEEN), 22, BAR_Y, 916, 66);
    btnSearch = add(button("blue48", text("corps_search")), 36, BAR_Y + 7, 118, 50);
    btnSearch->onTap(this, [this] { CustomPopUpManager::show(searchPopup.get()); });
    btnBack = add(button("blue48", text("fanhui")), 166, BAR_Y + 7, 118, 50);
    // Leaves the search results by asking the server for the ranking again. The answer reaches
    // setData(), which hides this button.
    btnBack->onTap(this, [] { CorpsView::raiseRequest("openCorpsRankRequest"); });
    btnPrevious = add(make<VipArrowButton>("left"), 382, BAR_Y + 8);
    btnPrevious->onTap(this, [this] { changePage(-1); });
    pageLabel = add(label({.size = 22, .bold = true, .align = Align::Centre}, "00/00"), 428, BAR_Y + 17, 104);
    btnNext = add(make<VipArrowButton>("right"), 538, BAR_Y + 8);
    btnNext->onTap(this, [this] { changePage(1); });
    btnJoin = add(button("blue48", text("corps_shenqingjiaru")), 622, BAR_Y + 7, 150, 50);
    btnJoin->onTap(this, &CorpsRankView::onJoin);
    btnCreate = add(button("red48", text("corps_chuangjian")), 782, BAR_Y + 7, 150, 50);
    // The price is read at the moment of the tap. The button stays hidden until setData() has run,
    // and setData() stores the price before it shows the button.
    btnCreate->onTap(this, [this] { createPopup->showWith(foundingPrice); });
    setAllVisible(false, btnBack, btnJoin, btnCreate);
    for (const auto& control : {btnPrevious, btnNext, btnJoin})
        control->setEnabled(false);
}

void CorpsRankView::setData(const Value& reply) {
    const auto ranking = reply.as<CorpsRankVO>();
    foundingPrice = ranking->spend_list;
    // Both buttons depend on can_create, so a player who may not found a guild cannot apply to one
    // here either.
    setAllVisible(ranking->can_create != 0, btnJoin, btnCreate);
    showGuilds(ranking->listVO, false);
    ModuleManager::view<CorpsView>()->setTabBar(ranking->can_create);
}

void CorpsRankView::showGuilds(Guilds guilds, bool areSearchResults) {
    shownGuilds = std::move(guilds);
    // Must be reset before showPage(). Otherwise a search with three hits, made from page 4, would
    // show an empty page.
    pageNumber = 1;
    btnBack->setVisible(areSearchResults);
    showPage();
}

// Does not check the range itself. It relies on showPage(), which disables the arrows at the first
// and the last page.
void CorpsRankView::changePage(int step) {
    pageNumber += step;
    showPage();
}

void CorpsRankView::showPage() {
    // Rounds up: 23 guilds give (23 + 9) / 10 = 3 pages. Without guilds the count is 0, and both
    // arrows are disabled.
    const int count = static_cast<int>(shownGuilds.size()),
              pageCount = (count + GUILDS_PER_PAGE - 1) / GUILDS_PER_PAGE;
    pageLabel->setText(std::to_string(pageNumber) + " / " + std::to_string(pageCount));
    btnPrevious->setEnabled(pageNumber > 1);
    btnNext->setEnabled(pageNumber < pageCount);
    // The limits keep both positions inside the vector. Page 3 of 23 guilds runs from 20 to
    // min(23, 30) = 23, so it has three entries.
    const int first = std::min(count, (pageNumber - 1) * GUILDS_PER_PAGE),
              last = std::min(count, first + GUILDS_PER_PAGE);
    // The page copies references, not records, so a change that markApplied() makes to a record
    // also holds for the list.
    list->setDataProvider(
        make<ListCollection>(Guilds(shownGuilds.begin() + first, shownGuilds.begin() + last)));
    updateJoinButton();
}

void CorpsRankView::updateJoinButton() {
    // Without a selection, the button is disabled and keeps the caption for applying.
    const auto chosen = list->selectedItem<CorpsVO>();
    btnJoin->setEnabled(chosen != nullptr);
    btnJoin->setLabel(text(chosen && chosen->have_apply ? "corps_quxiaoshenqing" : "corps_shenqingjiaru"));
}

void CorpsRankView::onJoin() {
    // Uses the same have_apply as the caption, so the request matches what the button says.
    if (const auto chosen = list->selectedItem<CorpsVO>())
        CorpsView::raiseRequest(chosen->have_apply ? "cancelApplyRequest" : "applyFamilyRequest",
                                {{"family_id", chosen->family_id}});
}

void CorpsRankView::markApplied(const Value& familyId, bool hasApplied) {
    // Searches all pages, not just the visible one, because the player may have turned the page
    // before the answer came. A match also means that showGuilds() has run, so the list has a data
    // provider.
    for (const auto& entry : shownGuilds)
        if (entry->family_id == familyId.toInt()) {
            entry->have_apply = hasApplied;
            list->dataProvider()->update(entry);
        }
    // The changed guild may be the selected one, whose button must now offer the opposite action.
    updateJoinButton();
}

}  // namespace game::corps
