/*
 * Finds a stone's kind by its id at each call; the stone itself stores none.
 */
#include "game/http/magatama/records.h"

#include "game/http/master/master.h"

namespace Ashgrove::Http::Magatama {

const std::shared_ptr<const SCBD>& SCMagatama::BD() const { return Common::Context::FindMagatama(id); }

}  // namespace Ashgrove::Http::Magatama
