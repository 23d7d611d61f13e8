#pragma once

#include "game/http/Message.h"
#include "game/http/devil/records.h"
#include "game/http/facility/records.h"
#include "game/http/prize/records.h"
#include "game/http/tutorial/records.h"

// Devils that are sent away, to grow and to work on a task. Times are Unix milliseconds.
namespace Ashgrove::Http::Dispatch {

// A slot.
struct SCDispatchDevil {
    int64_t uniq = 0;           // 0 while it is empty
    int64_t next_exp_time = 0;  // when its devil next changes; 0 when it won't
    int64_t max_lv_time = 0;
    FIELDS(uniq, next_exp_time, max_lv_time)
};

// The task that all slots work on.
struct SCDispatchInfo {
    int level = 0;
    Array<Prize::SCPrize> reward;
    int bonus_race = 0;
    int exp = 0, exp_max = 0;
    int64_t comp_ts = 0;  // when it is expected to be done
    FIELDS(level, reward, bonus_race, exp, exp_max, comp_ts)

    bool isDone() const { return exp >= exp_max; }
};

struct DispatchResponse : Response {
    Array<Devil::SCDevil> stock;
    int devil_max = 0;
    Array<SCDispatchDevil> selected;  // may be shorter than slot_num
    int slot_num = 0;
    std::shared_ptr<SCDispatchInfo> info;  // none when all tasks are done
    std::shared_ptr<Facility::SCFacility> facility;
    std::shared_ptr<Tutorial::SCInGameTutorial> igt;
    FIELDS_BEFORE(Response, stock, devil_max, selected, slot_num, info, facility, igt)
    NEEDS(slot_num)
};
struct DispatchRequest : Message<DispatchRequest, DispatchResponse> {
    static constexpr Route route{.url = "Dispatch.do", .timeout = 10};
};

struct DispatchSetResponse : Response {
    std::shared_ptr<SCDispatchDevil> dispt;
    std::shared_ptr<SCDispatchInfo> info;
    FIELDS_BEFORE(Response, dispt, info)
};
struct DispatchSetRequest : Message<DispatchSetRequest, DispatchSetResponse> {
    static constexpr Route route{.url = "DispatchSet.do"};
    int idx = 0;  // the slot, from 1
    int is_remove = 0;
    int64_t uniq = 0;
    FIELDS(idx, is_remove, uniq)
};

struct DispatchDevilUpdateResponse : Response {
    std::shared_ptr<Devil::SCDevil> devil;
    std::shared_ptr<SCDispatchDevil> dispt;
    std::shared_ptr<SCDispatchInfo> info;
    FIELDS_BEFORE(Response, devil, dispt, info)
    NEEDS(devil)
};
struct DispatchDevilUpdateRequest : Message<DispatchDevilUpdateRequest, DispatchDevilUpdateResponse> {
    static constexpr Route route{.url = "DispatchDevilUpdate.do"};
    int64_t uniq = 0;
    FIELDS(uniq)
};

struct DispatchRewardResponse : Response {
    Array<Prize::SCPrizeText> item;
    std::shared_ptr<SCDispatchInfo> info;  // the next task
    FIELDS_BEFORE(Response, item, info)
    NEEDS(item)
};
struct DispatchRewardRequest : Message<DispatchRewardRequest, DispatchRewardResponse> {
    static constexpr Route route{.url = "DispatchReward.do"};
};

}  // namespace Ashgrove::Http::Dispatch
