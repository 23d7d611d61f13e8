/*
 * Looks up tuned values in step tables, by border or by buff level.
 */
#include "game/http/const/records.h"

namespace Ashgrove::Http::Const {

float SCConst::getSegment(const Array<SCSegment>& segments, float d) {
    // Searches from the end, so borders must ascend: with 0, 10 and 20, a d of 15 takes the step
    // at 10.
    for (size_t i = segments.size(); i-- > 0;)
        if (segments[i] && segments[i]->border <= d) return segments[i]->val;
    return segments.empty() || !segments[0] ? 0 : segments[0]->val;
}

float SCConst::getBuffRatio(const Array<SCSegment>& ratios, int buff) {
    // Levels -1, 0 and 1 become places 0, 1 and 2; a missing entry gives 1, which changes nothing.
    const auto place = size_t(std::clamp(buff, MaxDebuff, MaxBuff) - MaxDebuff);
    return place < ratios.size() && ratios[place] ? ratios[place]->val : 1;
}

}  // namespace Ashgrove::Http::Const
