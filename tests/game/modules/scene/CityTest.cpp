#include "game/controls/ControlHooks.h"
#include "game/manager/DataManager.h"
#include "game/manager/LayerManager.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/PlatformManager.h"
#include "game/modules/newGuide/NewGuideModule.h"
#include "game/modules/scene/SceneModule.h"
#include "game/modules/scene/SceneView.h"
#include "game/records/common/UserData.h"
#include "game/support/GameScreen.h"

using namespace game;
using namespace game::scene;

TEST(City, Picture) {
    for (const auto& [width, height] : {std::pair{960, 640}, std::pair{1136, 640}, std::pair{1024, 768}}) {
        GameScreen screen(width, height);
        DataManager::userData->signIn(Value::object({{"playerName", "桃园小将"}, {"sex", 1}, {"level", 12}, {"silver", 123456},
            {"gold", 5000}, {"order", 37}, {"vip_lv", 3}, {"ext_flag", Value::array({0,1,0,1,1})}, {"month_reward_data", Value::array({1,1,0})}, {"army_pay", true}, {"activity_flag", 1}}));
        PlatformManager::channelData().isVip = 1;
        auto* module = ModuleManager::registerModule<SceneModule>();
        screen.step(1);
        screen.save("city-" + std::to_string(width));
        module->view<SceneView>()->updateTimeHandler("12:30");
        screen.step(3);
        screen.save("city-noon-" + std::to_string(width));
        ModuleManager::removeModule<SceneModule>();
    }
}
