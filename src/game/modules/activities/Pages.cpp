#include "game/modules/activities/Pages.h"

#include <algorithm>

#include "engine/core/Mistakes.h"
#include "game/controls/Doors.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/PlatformManager.h"
#include "game/modules/activities/ActivitiesModule.h"
#include "game/records/activity/ActivityType.h"
#include "game/records/common/UserData.h"

namespace game::activities {

namespace {

constexpr int NO_ACTIVITY = -1;

bool isForEveryPlayer(const UserData&) {
    return true;
}

struct Page {
    int id;
    const char* module;
    /// The type of the activity that this page shows. NO_ACTIVITY for a page that does not depend on
    /// an activity.
    int activityType = NO_ACTIVITY;
    bool (*isForPlayer)(const UserData& player) = isForEveryPlayer;
    // If true, the page is shown only while areHiddenFeaturesShown() returns true.
    bool isHiddenByDefault = false;

    bool isHidden() const { return isHiddenByDefault && !areHiddenFeaturesShown(); }
};

bool channelHasVip(const UserData&) {
    return PlatformManager::channelData().isVip == 1;
}

const Page PAGES[] = {
    {1, "loginRaward7Day"},
    {ActivitiesModule::MONTH, "loginRaward30Day"},
    {3, "levelReward", NO_ACTIVITY, isForEveryPlayer, true},
    {ActivitiesModule::VIP, "VIP", NO_ACTIVITY, channelHasVip},
    {5, "vipDayReward", NO_ACTIVITY, channelHasVip},
    {25, "goddessRock", NO_ACTIVITY, [](const UserData& player) { return player.nvshen_flag >= 1; }},
    {28, "wishingWell", NO_ACTIVITY,
     [](const UserData& player) { return player.ext_flag[UserData::WISHING_WELL].toInt() == 1; }},
    {20, "levyActivity", ActivityType::MONEY_TREE},
    {6, "Explore", ActivityType::VOYAGE},
    {7, "midasTouch", ActivityType::WINE},
    {24, "tradeConversion", ActivityType::CARAVANS},
    {22, "miner", ActivityType::GEM_MINE},
    {32, "buyone", ActivityType::POINT_EXCHANGE},
    {ActivitiesModule::MEAL, "mealCare", ActivityType::MEALS},
    {33, "yiZheGod", ActivityType::HERO_OF_THE_DAY},
    {34, "awardCouple", ActivityType::TOP_UP_AWARD},
    {35, "reStoreValue", ActivityType::DAILY_TOP_UP},
    {36, "flipIntegral", ActivityType::FLIP_POINTS},
    {32, "buyone", ActivityType::WEEKEND_EXCHANGE,
     [](const UserData& player) { return player.buy_give_one != 0; }},
    {37, "Assemble", ActivityType::CARD_GROUPS},
    {4, "loveLetter", ActivityType::LOVE_LETTERS, isForEveryPlayer, true},
    {38, "undeadTearPackage", ActivityType::CARD_PACKS, isForEveryPlayer, true},
};

// Activities of this type and of all higher types are only for the server itself. They are not listed.
constexpr int FIRST_INTERNAL_TYPE = 9999998;

// Returns the general page, for an activity whose own page is hidden or does not exist. Its id is the type
// plus 10. If another page already has this id, the id is negative.
Page generalPage(int type) {
    const int id = type + 10;
    const bool isTaken = std::ranges::find(PAGES, id, &Page::id) != std::end(PAGES);
    return {isTaken ? -id : id, "activity"};
}

bool hasNoTexts(const ActivityListData& activity) {
    return activity.active_desc.empty() && activity.reward_desc.size() == 0;
}

}  // namespace

std::vector<Ref<ActivityEntry>> entriesFor(const std::vector<Ref<ActivityListData>>& activities) {
    std::vector<Ref<ActivityEntry>> entries;
    const auto addEntry = [&](const Page& page, Ref<ActivityListData> activity) {
        if (!page.isForPlayer(*DataManager::userData))
            return;
        if (!ModuleManager::isAvailable(page.module))
            return reportMistake(std::string("Modules.cpp lacks the line of the page ") + page.module);
        entries.push_back(make<ActivityEntry>());
        entries.back()->id = page.id;
        entries.back()->module = page.module;
        entries.back()->vo = std::move(activity);
    };
    for (const Page& page : PAGES)
        if (page.activityType == NO_ACTIVITY && !page.isHidden())
            addEntry(page, nullptr);
    for (const auto& activity : activities) {
        if (activity->type < 0 || activity->type >= FIRST_INTERNAL_TYPE)
            continue;
        const Page* ownPage = std::ranges::find(PAGES, activity->type, &Page::activityType);
        const bool isOwnPageHidden = ownPage != std::end(PAGES) && ownPage->isHidden();
        // Leave out the activity if its own page is hidden and the general page would be empty.
        if (isOwnPageHidden && hasNoTexts(*activity))
            continue;
        addEntry(ownPage == std::end(PAGES) || isOwnPageHidden ? generalPage(activity->type) : *ownPage,
                 activity);
    }
    return entries;
}

}  // namespace game::activities
