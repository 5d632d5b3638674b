/*
 * Holds two lists that belong together. The first registers the module classes with ModuleManager,
 * which makes the features known by name but is not what selects them for early creation. The
 * second returns the names of those to create when the city opens, and it depends on the settings
 * and on the player at the time of the call. A new feature needs its include and a line in the
 * first list, and a name in the second only if it must exist before someone opens it.
 */
#include "game/modules/Modules.h"

#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/Buyone/BuyModule.h"
#include "game/modules/achievement/AchievementModule.h"
#include "game/modules/activities/ActivitiesModule.h"
#include "game/modules/activity/ActivityModule.h"
#include "game/modules/adventure/AdventureModule.h"
#include "game/modules/alchemy/AlchemyModule.h"
#include "game/modules/alchemy/CardProtectModule.h"
#include "game/modules/amining/AminingModule.h"
#include "game/modules/arena/ArenaModule.h"
#include "game/modules/arenaInfo/ArenaInfoModule.h"
#include "game/modules/assemble/AssembleModule.h"
#include "game/modules/astrology/AstrologyModule.h"
#include "game/modules/award/AwardModule.h"
#include "game/modules/awardCouple/AwardCoupleModule.h"
#include "game/modules/battle/BattleModule.h"
#include "game/modules/bliss/BlissModule.h"
#include "game/modules/bossBattle/BossBattleModule.h"
#include "game/modules/boxConsume/BoxConsumeModule.h"
#include "game/modules/card/CardModule.h"
#include "game/modules/cardSchool/CardSchoolModule.h"
#include "game/modules/cardSet/CardSetModule.h"
#include "game/modules/cardsManual/CardsManualModule.h"
#include "game/modules/chat/ChatModule.h"
#include "game/modules/copy/CopyModule.h"
#include "game/modules/corps/CorpsModule.h"
#include "game/modules/createCharacter/CreateCharacterModule.h"
#include "game/modules/deathGame/DeathGameModule.h"
#include "game/modules/downCity/DownCityModule.h"
#include "game/modules/downloadRes/DownloadResModule.h"
#include "game/modules/explore/ExploreModule.h"
#include "game/modules/fish/FishModule.h"
#include "game/modules/flipIntegral/FlipIntegralModule.h"
#include "game/modules/friendShip/FriendShipModule.h"
#include "game/modules/fund/FundModule.h"
#include "game/modules/goddessRock/GoddessRockModule.h"
#include "game/modules/invite/InviteModule.h"
#include "game/modules/levelReward/LevelRewardModule.h"
#include "game/modules/levyActivity/LevyActivityModule.h"
#include "game/modules/logger/LoggerModule.h"
#include "game/modules/login/LoginModule.h"
#include "game/modules/loginRaward30Day/LoginRaward30DayModule.h"
#include "game/modules/loginRaward7Day/LoginRaward7DayModule.h"
#include "game/modules/loveLetter/LoveLetterModule.h"
#include "game/modules/luckyDraw/LuckyDrawModule.h"
#include "game/modules/mail/MailModule.h"
#include "game/modules/map/MapModule.h"
#include "game/modules/mealCare/MealCareModule.h"
#include "game/modules/midasTouch/MidasTouchModule.h"
#include "game/modules/miner/MinerModule.h"
#include "game/modules/month/MonthModule.h"
#include "game/modules/more/MoreModule.h"
#include "game/modules/newGuide/NewGuideModule.h"
#include "game/modules/noticeBoard/NoticeBoardModule.h"
#include "game/modules/onlineActivity/OnlineActivityModule.h"
#include "game/modules/passFuns/PassFunsModule.h"
#include "game/modules/pay/PayModule.h"
#include "game/modules/payReward/PayRewardModule.h"
#include "game/modules/provisions/ProvisionsModule.h"
#include "game/modules/rank/RankModule.h"
#include "game/modules/rankArena/RankArenaModule.h"
#include "game/modules/reStoredValue/ReStoreValueModule.h"
#include "game/modules/report/ReportModule.h"
#include "game/modules/role/RoleModule.h"
#include "game/modules/scene/SceneModule.h"
#include "game/modules/setting/SettingModule.h"
#include "game/modules/shop/ShopModule.h"
#include "game/modules/skyCity/SkyCityModule.h"
#include "game/modules/smithy/SmithyModule.h"
#include "game/modules/task/TaskModule.h"
#include "game/modules/tower/TowerModule.h"
#include "game/modules/trade/TradeModule.h"
#include "game/modules/tradeConversion/TradeConversionModule.h"
#include "game/modules/vip/VipModule.h"
#include "game/modules/vipDayReward/VipDayRewardModule.h"
#include "game/modules/vipReward/VipRewardModule.h"
#include "game/modules/wishingWell/WishingWellModule.h"
#include "game/modules/yiZheGod/YiZheGodModule.h"
#include "game/records/common/UserData.h"

namespace game {

// Must run before a feature is opened by name, as BuyCanvas does with "shop" and "corps". The
// class is given as a template argument and no object is passed, so each header above is needed
// here for the full class. A feature left out of this list still compiles, and its absence shows
// only when something asks for it.
void makeModulesAvailable() {
    ModuleManager::makeAvailable<achievement::AchievementModule>();
    // Not the same as the ActivityModule below, despite the similar name. permanentModules() adds
    // the name "activities" while the guide runs.
    ModuleManager::makeAvailable<activities::ActivitiesModule>();
    ModuleManager::makeAvailable<activity::ActivityModule>();
    ModuleManager::makeAvailable<adventure::AdventureModule>();
    ModuleManager::makeAvailable<alchemy::AlchemyModule>();
    // Shares the namespace of AlchemyModule but is a module of its own, with its own header and
    // registration.
    ModuleManager::makeAvailable<alchemy::CardProtectModule>();
    ModuleManager::makeAvailable<amining::AminingModule>();
    ModuleManager::makeAvailable<arena::ArenaModule>();
    ModuleManager::makeAvailable<arenaInfo::ArenaInfoModule>();
    ModuleManager::makeAvailable<assemble::AssembleModule>();
    ModuleManager::makeAvailable<awardCouple::AwardCoupleModule>();
    ModuleManager::makeAvailable<flipIntegral::FlipIntegralModule>();
    ModuleManager::makeAvailable<loveLetter::LoveLetterModule>();
    ModuleManager::makeAvailable<luckyDraw::LuckyDrawModule>();
    ModuleManager::makeAvailable<midasTouch::MidasTouchModule>();
    ModuleManager::makeAvailable<onlineActivity::OnlineActivityModule>();
    ModuleManager::makeAvailable<wishingWell::WishingWellModule>();
    ModuleManager::makeAvailable<yiZheGod::YiZheGodModule>();
    ModuleManager::makeAvailable<astrology::AstrologyModule>();
    ModuleManager::makeAvailable<award::AwardModule>();
    ModuleManager::makeAvailable<battle::BattleModule>();
    ModuleManager::makeAvailable<bliss::BlissModule>();
    ModuleManager::makeAvailable<bossBattle::BossBattleModule>();
    ModuleManager::makeAvailable<boxConsume::BoxConsumeModule>();
    // The name to open it with is the class's NAME, "buyone", and not the name of the class or the
    // spelling of its folder.
    ModuleManager::makeAvailable<buyone::BuyModule>();
    ModuleManager::makeAvailable<card::CardModule>();
    ModuleManager::makeAvailable<cardSchool::CardSchoolModule>();
    // Names are not spelled by one rule: permanentModules() has "CardSet" and "NewGuide" with a
    // capital, but "rankArena" and "friendShip" without. Copy the name a module declares and do
    // not derive it from the namespace.
    ModuleManager::makeAvailable<cardSet::CardSetModule>();
    ModuleManager::makeAvailable<cardsManual::CardsManualModule>();
    ModuleManager::makeAvailable<chat::ChatModule>();
    ModuleManager::makeAvailable<copy::CopyModule>();
    ModuleManager::makeAvailable<corps::CorpsModule>();
    ModuleManager::makeAvailable<createCharacter::CreateCharacterModule>();
    ModuleManager::makeAvailable<deathGame::DeathGameModule>();
    ModuleManager::makeAvailable<downCity::DownCityModule>();
    ModuleManager::makeAvailable<downloadRes::DownloadResModule>();
    ModuleManager::makeAvailable<explore::ExploreModule>();
    ModuleManager::makeAvailable<friendShip::FriendShipModule>();
    ModuleManager::makeAvailable<invite::InviteModule>();
    ModuleManager::makeAvailable<fund::FundModule>();
    ModuleManager::makeAvailable<fish::FishModule>();
    ModuleManager::makeAvailable<goddessRock::GoddessRockModule>();
    ModuleManager::makeAvailable<levyActivity::LevyActivityModule>();
    ModuleManager::makeAvailable<levelReward::LevelRewardModule>();
    // Registered whatever GameConfig::isSocketLogger says. That setting only decides whether
    // permanentModules() lists "Logger".
    ModuleManager::makeAvailable<logger::LoggerModule>();
    // The rewards for 7 and for 30 days are two separate modules, so a change to one registration
    // leaves the other alone.
    ModuleManager::makeAvailable<loginRaward7Day::LoginRaward7DayModule>();
    ModuleManager::makeAvailable<loginRaward30Day::LoginRaward30DayModule>();
    ModuleManager::makeAvailable<login::LoginModule>();
    ModuleManager::makeAvailable<mail::MailModule>();
    ModuleManager::makeAvailable<map::MapModule>();
    ModuleManager::makeAvailable<mealCare::MealCareModule>();
    ModuleManager::makeAvailable<month::MonthModule>();
    ModuleManager::makeAvailable<miner::MinerModule>();
    ModuleManager::makeAvailable<more::MoreModule>();
    ModuleManager::makeAvailable<newGuide::NewGuideModule>();
    ModuleManager::makeAvailable<noticeBoard::NoticeBoardModule>();
    ModuleManager::makeAvailable<passFuns::PassFunsModule>();
    ModuleManager::makeAvailable<pay::PayModule>();
    ModuleManager::makeAvailable<payReward::PayRewardModule>();
    ModuleManager::makeAvailable<rank::RankModule>();
    ModuleManager::makeAvailable<rankArena::RankArenaModule>();
    ModuleManager::makeAvailable<provisions::ProvisionsModule>();
    ModuleManager::makeAvailable<report::ReportModule>();
    // The namespace and the class are spelled differently here, reStoredValue and
    // ReStoreValueModule, so a search for one does not find the other.
    ModuleManager::makeAvailable<reStoredValue::ReStoreValueModule>();
    ModuleManager::makeAvailable<role::RoleModule>();
    ModuleManager::makeAvailable<scene::SceneModule>();
    ModuleManager::makeAvailable<setting::SettingModule>();
    ModuleManager::makeAvailable<skyCity::SkyCityModule>();
    ModuleManager::makeAvailable<smithy::SmithyModule>();
    ModuleManager::makeAvailable<shop::ShopModule>();
    // A second module in the namespace of the shop. It has no include line named after it, so take
    // care when changing the shop's include.
    ModuleManager::makeAvailable<shop::UndeadTearPackageModule>();
    ModuleManager::makeAvailable<task::TaskModule>();
    ModuleManager::makeAvailable<vip::VipModule>();
    ModuleManager::makeAvailable<vipDayReward::VipDayRewardModule>();
    ModuleManager::makeAvailable<vipReward::VipRewardModule>();
    ModuleManager::makeAvailable<tower::TowerModule>();
    ModuleManager::makeAvailable<trade::TradeModule>();
    ModuleManager::makeAvailable<tradeConversion::TradeConversionModule>();
}

// DataManager::userData must be set before the call, because it is used without a check to ask
// about the guide. Both conditions are read anew in each call and are not watched afterwards: a
// guide that starts later does not add "activities" to a list already returned. The result has 19
// names, or up to 21 when both conditions hold.
std::vector<const char*> permanentModules() {
    // These 17 names are in the list under all conditions. Their order matters: a feature moved
    // forward is created earlier and also gets a shared push before those behind it. The vector
    // holds plain pointers, which works because string literals last as long as the program. A
    // name put together at run time would need storage that outlives the list.
    std::vector<const char*> names{
        "chat",  "shop", "CardSet",    "rankArena", "provisions", "role",  "scene", "setting", "copy",
        "arena", "map",  "friendShip", "luckyDraw", "NewGuide",   "trade", "mail",  "corps"};
    // Comes after the fixed names, so switching the logger on does not change their order.
    if (GameConfig::isSocketLogger)
        names.push_back("Logger");
    // The new player's guide shows a page of the activities window, so create this window too.
    if (DataManager::userData->isGuideRunning())
        names.push_back("activities");
    // Added after the optional names, so its position varies: index 17 without them, and 19 when
    // both "Logger" and "activities" are present. Do not look it up by a fixed index.
    names.push_back("pay");
    // Last in the list, so any earlier feature registered for the same push gets it instead.
    names.push_back("awardCouple");
    return names;
}

}  // namespace game
