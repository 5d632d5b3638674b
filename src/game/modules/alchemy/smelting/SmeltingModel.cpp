/*
 * Registers the requests of the shop and turns their replies into events. Requests that answer
 * with a whole shop share one helper; the request for a game has its own handler, because it must
 * also report a refusal and keep its reply.
 */
#include "game/modules/alchemy/smelting/SmeltingModel.h"

#include "game/net/cmd/SmeltingCmd.h"

namespace game::alchemy {

void SmeltingModel::initialize() {
    constexpr const char* SHOP_SERVICE = "openMelting";
    const auto addShopService = [this](std::string_view name, Command command, std::string result,
                                       ServiceOptions options = {}) {
        options.success = SuccessIf::NotZero;
        addRequest(
            name, command, [this, result](const Reply& reply) { dispatch(result, reply.value); }, options);
    };
    addShopService(SHOP_SERVICE, SmeltingCmd::OPEN_MELTING_LIST, "openSmeltingResult");
    addShopService("meltingForceReflash", SmeltingCmd::MELTING_FORCE_REFLASH, "meltingForceReflashResult",
                   {.dropsRepeats = true,
                    .unansweredNotice = UnansweredNotice::MaybePaid,
                    .reloadService = SHOP_SERVICE});
    addShopService("meltingFlash", SmeltingCmd::MELTING_FLASH, "meltingFlashResult",
                   {.dropsRepeats = true, .reloadService = SHOP_SERVICE});
    addService("meltingCard", SmeltingCmd::MELTING_CARD,
               [this](const Reply& reply) {
                   // A refusal raises an event too, because the choice pop-up is empty after the
                   // choice and has to be closed.
                   if (!reply.acceptedOrShowRefusal())
                       return dispatch("meltingCardRefused");
                   // Stored before the event, which carries only `flag`.
                   // SmeltingView::showResult() reads the rest after the animation.
                   fingerGuessData = reply.value;
                   dispatch("meltingCardResult", reply.value["flag"]);
               },
               {.success = SuccessIf::NotZero,
                .dropsRepeats = true,
                .unansweredNotice = UnansweredNotice::MaybePaid,
                .reloadService = SHOP_SERVICE});
}

}  // namespace game::alchemy
