#include "game/modules/corps/parts/CorpsRankView.h"

#include "game/controls/vip/VipButtons.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/corps/CorpsView.h"
#include "game/modules/corps/items/CorpsRankListItemRenderer.h"
#include "game/modules/corps/parts/CorpsForms.h"

namespace game::corps {

namespace {

constexpr int A_PAGE = 10;
constexpr double BAR_Y = 562;

}  // namespace

CorpsRankView::CorpsRankView(CorpsModel& guild)
    : CorpsPage(guild),
      createPopup(make<CorpsCreatePopup>()),
      searchPopup(make<CorpsSearchPopup>(guild)),
      describing(make<CorpsUpdataDesc>(guild)) {
}

CorpsRankView::~CorpsRankView() = default;

void CorpsRankView::initialize() {
    addVeil(756, 476);
    add(picture("ArmyGroup/drummer", "guild"), 796, 310);
    list = add(make<List>(cells<CorpsRankListItemRenderer>(), Column{.gap = 2}), 20, 92, 780, 468);
    list->setName("guilds");
    list->on("change", this, &CorpsRankView::showChoice);
    addBar();
    guild.on("openCorpsRankResult", this, [this](Event& event) { setData(event.data); });
    guild.on("rankSearch", this, [this](Event& event) { showGuilds(event.data.records<CorpsVO>(), true); });
    guild.on("applyFamilyResult", this, [this](Event& event) { markApplied(event.data, true); });
    guild.on("cancelApplyResult", this, [this](Event& event) { markApplied(event.data, false); });
    guild.on("createCorpsResult", this, [this](Event& event) { describing->showFor(event.data); });
}

void CorpsRankView::addBar() {
    add(panel(Panel::PANEL_EIGHTTEEN), 22, BAR_Y, 916, 66);
    search = add(button("blue48", text("corps_search")), 36, BAR_Y + 7, 118, 50);
    search->onTap(this, [this] { CustomPopUpManager::show(searchPopup.get()); });
    back = add(button("blue48", text("fanhui")), 166, BAR_Y + 7, 118, 50);
    back->onTap(this, [] { CorpsView::ask("openCorpsRankRequest"); });
    previous = add(make<VipArrowButton>("left"), 382, BAR_Y + 8);
    previous->onTap(this, [this] { turn(-1); });
    number = add(label({.size = 22, .bold = true, .align = Align::Centre}, "00/00"), 428, BAR_Y + 17, 104);
    next = add(make<VipArrowButton>("right"), 538, BAR_Y + 8);
    next->onTap(this, [this] { turn(1); });
    join = add(button("blue48", text("corps_shenqingjiaru")), 622, BAR_Y + 7, 150, 50);
    join->onTap(this, &CorpsRankView::onJoin);
    create = add(button("red48", text("corps_chuangjian")), 782, BAR_Y + 7, 150, 50);
    create->onTap(this, [this] { createPopup->showWith(cost); });
    setAllVisible(false, back, join, create);
    for (const auto& arrow : {previous, next, join})
        arrow->setEnabled(false);
}

void CorpsRankView::setData(const Value& reply) {
    const auto ranks = reply.as<CorpsRankVO>();
    cost = ranks->spend_list;
    setAllVisible(ranks->can_create != 0, join, create);
    showGuilds(ranks->listVO, false);
    ModuleManager::view<CorpsView>()->setTabBar(ranks->can_create);
}

void CorpsRankView::showGuilds(Guilds guilds, bool areFound) {
    shown = std::move(guilds);
    page = 1;
    back->setVisible(areFound);
    showPage();
}

void CorpsRankView::turn(int pages) {
    page += pages;
    showPage();
}

void CorpsRankView::showPage() {
    const int count = static_cast<int>(shown.size()), pages = (count + A_PAGE - 1) / A_PAGE;
    number->setText(std::to_string(page) + " / " + std::to_string(pages));
    previous->setEnabled(page > 1);
    next->setEnabled(page < pages);
    const int first = std::min(count, (page - 1) * A_PAGE), last = std::min(count, first + A_PAGE);
    list->setDataProvider(make<ListCollection>(Guilds(shown.begin() + first, shown.begin() + last)));
    showChoice();
}

void CorpsRankView::showChoice() {
    const auto chosen = list->selectedItem<CorpsVO>();
    join->setEnabled(chosen != nullptr);
    join->setLabel(text(chosen && chosen->have_apply ? "corps_quxiaoshenqing" : "corps_shenqingjiaru"));
}

void CorpsRankView::onJoin() {
    if (const auto chosen = list->selectedItem<CorpsVO>())
        CorpsView::ask(chosen->have_apply ? "cancelApplyRequest" : "applyFamilyRequest",
                       Value::object({{"family_id", chosen->family_id}}));
}

void CorpsRankView::markApplied(const Value& familyId, bool isPending) {
    for (const auto& one : shown)
        if (one->family_id == familyId.toInt()) {
            one->have_apply = isPending;
            list->dataProvider()->update(one);
        }
    showChoice();
}

void CorpsRankView::onDispose() {
    createPopup->dispose();
    searchPopup->dispose();
    describing->dispose();
    CorpsPage::onDispose();
}

}  // namespace game::corps
