// What a running batch of downloads tells.
#pragma once

namespace game {

struct BatchLoadEvent {
    /// "2/5": the packs that are done, of all.
    static constexpr const char* LOAD_ASSETS_NUM = "load_assets_num";
    /// "12.00Kb/1.50Mb" of the current pack.
    static constexpr const char* LOAD_BYTES_NUM = "load_bytes_num";
    /// From 0 to 1 of the current pack.
    static constexpr const char* LOAD_ASSETS_PROGRESS = "load_assets_progress";
    /// Every two seconds: what came in that time, as text and as a number.
    static constexpr const char* LOAD_CUR_VELOCITY = "load_cur_velocity";
    /// The reason; nothing follows.
    static constexpr const char* LOAD_ERROR = "load_error";
    /// A file could not be written; nothing follows.
    static constexpr const char* LOAD_NO_ROOM = "load_no_room";
    static constexpr const char* LOAD_COMPLETE = "load_complete";
};

}  // namespace game
