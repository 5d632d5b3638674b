/*
 * Holds the one table from which the alchemy creates its pages. AlchemyModel and AlchemyView walk
 * through it in order and call the functions of each entry, and the view then finds the model of a
 * page by its index. The position of an entry is therefore what ties the two together, so the
 * table must stay the same while the program runs. The last entry has no tab text and gets no tab.
 */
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

// Turns three types into plain function pointers, so that the table can name the classes of a page
// without creating them yet. The lambdas capture nothing, since only such lambdas convert to
// function pointers. They also state the base type as their result, because a pointer to a
// function returning Ref<M> would not fit the field.
template <class M, class V, class C>
Page::Parts createFunctionsFor() {
    return {[]() -> Ref<Model> { return make<M>(); }, []() -> Ref<View> { return make<V>(); },
            []() -> Ref<Controller> { return make<C>(); }};
}

}  // namespace

const std::vector<Page>& pages() {
    // Built at the first call and then kept, so requiredLevel() is asked only once, and references
    // to the entries stay valid.
    static const std::vector<Page> allPages{
        {.tabTextKey = "smelt_fenjiekapai",
         .parts = createFunctionsFor<DecomposeModel, DecomposeView, DecomposeController>()},
        {.tabTextKey = "rankArena_shenji",
         .parts = createFunctionsFor<EvolutionModel, EvolutionView, EvolutionController>()},
        {.tabTextKey = "smelt_yijianjinjie",
         .parts = createFunctionsFor<FastDecomposeModel, FastDecomposeView, FastDecomposeController>()},
        {.tabTextKey = "magicCard_breach",
         .minLevel = requiredLevel("魔化卡牌"),
         .parts = createFunctionsFor<MagicCardModel, MagicCardView, MagicCardController>()},
        {.tabTextKey = "smelt_shop",
         .isHiddenFeature = true,
         .parts = createFunctionsFor<SmeltingModel, SmeltingView, SmeltingController>()},
        {.tabTextKey = "smelt_assign",
         .isHiddenFeature = true,
         .parts = createFunctionsFor<AssignSmeltingModel, AssignSmeltingView, AssignSmeltingController>()},
        {.tabTextKey = "smelt_awaken",
         .isHiddenFeature = true,
         .parts = createFunctionsFor<AwakenModel, AwakenView, WakingController>()},
        {.tabTextKey = "smelt_restore",
         .isHiddenFeature = true,
         .parts = createFunctionsFor<AkReductionModel, AkReductionView, WakingController>()},
        {.parts = createFunctionsFor<LockModel, LockView, LockController>()},
    };
    return allPages;
}

}  // namespace game::alchemy
