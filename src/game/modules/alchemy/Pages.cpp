#include "game/modules/alchemy/Pages.h"

#include "game/controls/OpenLevels.h"
#include "game/modules/alchemy/assignSmelting/AssignSmeltingController.h"
#include "game/modules/alchemy/assignSmelting/AssignSmeltingModel.h"
#include "game/modules/alchemy/assignSmelting/AssignSmeltingView.h"
#include "game/modules/alchemy/decompose/DecomposeController.h"
#include "game/modules/alchemy/decompose/DecomposeModel.h"
#include "game/modules/alchemy/decompose/DecomposeView.h"
#include "game/modules/alchemy/evolution/EvolutionController.h"
#include "game/modules/alchemy/evolution/EvolutionModel.h"
#include "game/modules/alchemy/evolution/EvolutionView.h"
#include "game/modules/alchemy/fast/FastDecomposeController.h"
#include "game/modules/alchemy/fast/FastDecomposeModel.h"
#include "game/modules/alchemy/fast/FastDecomposeView.h"
#include "game/modules/alchemy/lock/LockController.h"
#include "game/modules/alchemy/lock/LockModel.h"
#include "game/modules/alchemy/lock/LockView.h"
#include "game/modules/alchemy/magicCard/MagicCardController.h"
#include "game/modules/alchemy/magicCard/MagicCardModel.h"
#include "game/modules/alchemy/magicCard/MagicCardView.h"
#include "game/modules/alchemy/smelting/SmeltingController.h"
#include "game/modules/alchemy/smelting/SmeltingModel.h"
#include "game/modules/alchemy/smelting/SmeltingView.h"
#include "game/modules/alchemy/waking/WakingModel.h"
#include "game/modules/alchemy/waking/WakingView.h"

namespace game::alchemy {

namespace {

template <class M, class V, class C>
Page::Parts of() {
    return {[]() -> Ref<Model> { return make<M>(); }, []() -> Ref<View> { return make<V>(); },
            []() -> Ref<Controller> { return make<C>(); }};
}

}  // namespace

const std::vector<Page>& pages() {
    static const std::vector<Page> all{
        {.tab = "smelt_fenjiekapai", .parts = of<DecomposeModel, DecomposeView, DecomposeController>()},
        {.tab = "rankArena_shenji", .parts = of<EvolutionModel, EvolutionView, EvolutionController>()},
        {.tab = "smelt_yijianjinjie",
         .parts = of<FastDecomposeModel, FastDecomposeView, FastDecomposeController>()},
        {.tab = "magicCard_breach",
         .level = openLevel("魔化卡牌"),
         .parts = of<MagicCardModel, MagicCardView, MagicCardController>()},
        {.tab = "smelt_shop",
         .isAside = true,
         .parts = of<SmeltingModel, SmeltingView, SmeltingController>()},
        {.tab = "smelt_assign",
         .isAside = true,
         .parts = of<AssignSmeltingModel, AssignSmeltingView, AssignSmeltingController>()},
        {.tab = "smelt_awaken", .isAside = true, .parts = of<AwakenModel, AwakenView, WakingController>()},
        {.tab = "smelt_restore",
         .isAside = true,
         .parts = of<AkReductionModel, AkReductionView, WakingController>()},
        {.parts = of<LockModel, LockView, LockController>()},
    };
    return all;
}

}  // namespace game::alchemy
