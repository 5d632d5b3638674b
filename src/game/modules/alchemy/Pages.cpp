#include "game/modules/alchemy/Pages.h"

#include "game/controls/OpenLevels.h"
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
        {.parts = of<LockModel, LockView, LockController>()},
    };
    return all;
}

}  // namespace game::alchemy
