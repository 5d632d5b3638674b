// The events that LoadZipBatchManager raises while it downloads resource packs.
#pragma once

namespace game {

struct BatchLoadEvent {
    /// The number of finished packs and the number of all packs, such as "2/5". Starts with 1, even before
    /// the first pack is finished.
    static constexpr const char* LOAD_ASSETS_NUM = "load_assets_num";
    /// The received size and the full size of the current pack, such as "12.00Kb/1.50Mb".
    static constexpr const char* LOAD_BYTES_NUM = "load_bytes_num";
    /// The progress of the current pack, from 0 to 1.
    static constexpr const char* LOAD_ASSETS_PROGRESS = "load_assets_progress";
    /// Raised every two seconds. The data is an array with the bytes received in this time: as text and as a
    /// number.
    static constexpr const char* LOAD_CUR_VELOCITY = "load_cur_velocity";
    /// A pack could not be downloaded or read. The data is the reason. The download stops.
    static constexpr const char* LOAD_ERROR = "load_error";
    /// A file could not be written. The data is the reason. The download stops.
    static constexpr const char* LOAD_NO_ROOM = "load_no_room";
    /// All packs are unpacked.
    static constexpr const char* LOAD_COMPLETE = "load_complete";
};

}  // namespace game
