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

void offerModules() {
    ModuleManager::offer<achievement::AchievementModule>();
    ModuleManager::offer<activities::ActivitiesModule>();
    ModuleManager::offer<activity::ActivityModule>();
    ModuleManager::offer<adventure::AdventureModule>();
    ModuleManager::offer<alchemy::AlchemyModule>();
    ModuleManager::offer<alchemy::CardProtectModule>();
    ModuleManager::offer<amining::AminingModule>();
    ModuleManager::offer<arena::ArenaModule>();
    ModuleManager::offer<arenaInfo::ArenaInfoModule>();
    ModuleManager::offer<assemble::AssembleModule>();
    ModuleManager::offer<awardCouple::AwardCoupleModule>();
    ModuleManager::offer<flipIntegral::FlipIntegralModule>();
    ModuleManager::offer<loveLetter::LoveLetterModule>();
    ModuleManager::offer<luckyDraw::LuckyDrawModule>();
    ModuleManager::offer<midasTouch::MidasTouchModule>();
    ModuleManager::offer<onlineActivity::OnlineActivityModule>();
    ModuleManager::offer<wishingWell::WishingWellModule>();
    ModuleManager::offer<yiZheGod::YiZheGodModule>();
    ModuleManager::offer<astrology::AstrologyModule>();
    ModuleManager::offer<award::AwardModule>();
    ModuleManager::offer<battle::BattleModule>();
    ModuleManager::offer<bliss::BlissModule>();
    ModuleManager::offer<bossBattle::BossBattleModule>();
    ModuleManager::offer<boxConsume::BoxConsumeModule>();
    ModuleManager::offer<buyone::BuyModule>();
    ModuleManager::offer<card::CardModule>();
    ModuleManager::offer<cardSchool::CardSchoolModule>();
    ModuleManager::offer<cardSet::CardSetModule>();
    ModuleManager::offer<cardsManual::CardsManualModule>();
    ModuleManager::offer<chat::ChatModule>();
    ModuleManager::offer<copy::CopyModule>();
    ModuleManager::offer<corps::CorpsModule>();
    ModuleManager::offer<createCharacter::CreateCharacterModule>();
    ModuleManager::offer<deathGame::DeathGameModule>();
    ModuleManager::offer<downCity::DownCityModule>();
    ModuleManager::offer<downloadRes::DownloadResModule>();
    ModuleManager::offer<explore::ExploreModule>();
    ModuleManager::offer<friendShip::FriendShipModule>();
    ModuleManager::offer<invite::InviteModule>();
    ModuleManager::offer<fund::FundModule>();
    ModuleManager::offer<fish::FishModule>();
    ModuleManager::offer<goddessRock::GoddessRockModule>();
    ModuleManager::offer<levyActivity::LevyActivityModule>();
    ModuleManager::offer<levelReward::LevelRewardModule>();
    ModuleManager::offer<logger::LoggerModule>();
    ModuleManager::offer<loginRaward7Day::LoginRaward7DayModule>();
    ModuleManager::offer<loginRaward30Day::LoginRaward30DayModule>();
    ModuleManager::offer<login::LoginModule>();
    ModuleManager::offer<mail::MailModule>();
    ModuleManager::offer<map::MapModule>();
    ModuleManager::offer<mealCare::MealCareModule>();
    ModuleManager::offer<month::MonthModule>();
    ModuleManager::offer<miner::MinerModule>();
    ModuleManager::offer<more::MoreModule>();
    ModuleManager::offer<newGuide::NewGuideModule>();
    ModuleManager::offer<noticeBoard::NoticeBoardModule>();
    ModuleManager::offer<passFuns::PassFunsModule>();
    ModuleManager::offer<pay::PayModule>();
    ModuleManager::offer<payReward::PayRewardModule>();
    ModuleManager::offer<rank::RankModule>();
    ModuleManager::offer<rankArena::RankArenaModule>();
    ModuleManager::offer<provisions::ProvisionsModule>();
    ModuleManager::offer<report::ReportModule>();
    ModuleManager::offer<reStoredValue::ReStoreValueModule>();
    ModuleManager::offer<role::RoleModule>();
    ModuleManager::offer<scene::SceneModule>();
    ModuleManager::offer<setting::SettingModule>();
    ModuleManager::offer<skyCity::SkyCityModule>();
    ModuleManager::offer<smithy::SmithyModule>();
    ModuleManager::offer<shop::ShopModule>();
    ModuleManager::offer<shop::UndeadTearPackageModule>();
    ModuleManager::offer<task::TaskModule>();
    ModuleManager::offer<vip::VipModule>();
    ModuleManager::offer<vipDayReward::VipDayRewardModule>();
    ModuleManager::offer<vipReward::VipRewardModule>();
    ModuleManager::offer<tower::TowerModule>();
    ModuleManager::offer<trade::TradeModule>();
    ModuleManager::offer<tradeConversion::TradeConversionModule>();
}

std::vector<const char*> residentModules() {
    std::vector<const char*> names{
        "chat",  "shop", "CardSet",    "rankArena", "provisions", "role",  "scene", "setting", "copy",
        "arena", "map",  "friendShip", "luckyDraw", "NewGuide",   "trade", "mail",  "corps"};
    if (GameConfig::isSocketLogger)
        names.push_back("Logger");
    // The tutorial shows a page of this window.
    if (DataManager::userData->isBeingTaught())
        names.push_back("activities");
    names.push_back("pay");
    names.push_back("awardCouple");
    return names;
}

}  // namespace game
