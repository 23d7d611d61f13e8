/*
 * Derives what a store holds from the time when it will be full, so no running count is needed.
 * The status builds on that amount.
 */
#include "game/features/facility/production.h"

#include <algorithm>

#include "game/http/define/Game.h"

namespace Ashgrove::Game::Facility {

constexpr double productionHour = 3'600'000;

bool IsResourceFacility(const SCFacility& facility) {
    return facility.product && facility.type == Server::Define::Game::FACILITY_TYPE_HARVEST;
}

int GetProductionVolume(const SCFacility& facility, int64_t now) {
    const auto& product = facility.product;
    if (!product || facility.max_value_ts == INT64_MAX) return 0;
    if (facility.max_value_ts <= now) return product->resource_max;
    // With a maximum of 100, 40 an hour and 30 minutes to go, 20 are missing and the store holds
    // 80. The clamp keeps a distant full time from giving less than 0.
    const double missing = product->resource_value * (double(facility.max_value_ts - now) / productionHour);
    return int(std::clamp<double>(product->resource_max - missing, 0, INT32_MAX));
}

ResourceStatus GetResourceStatus(const SCFacility& facility, int64_t now) {
    const int amount = GetProductionVolume(facility, now);
    // The facility test comes first because it also makes sure that there is a product to read.
    if (!IsResourceFacility(facility) || amount < facility.product->map_min_value) return ResourceStatus::None;
    return amount >= facility.product->resource_max ? ResourceStatus::Max : ResourceStatus::Can;
}

int64_t fullTimeFrom(const SCFacility& facility, int64_t now) {
    const auto& product = facility.product;
    // This also keeps the division below from a rate of zero.
    if (!product || product->resource_value <= 0) return INT64_MAX;
    return now + int64_t(double(product->resource_max) / product->resource_value * productionHour);
}

}  // namespace Ashgrove::Game::Facility
