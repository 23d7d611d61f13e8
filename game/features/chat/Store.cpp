/*
 * Keeps the latest chat lines, and beside them the batch that came last. A change brings both
 * lists up to date and ends in announce, which cuts the log to its capacity before it fires the
 * event. A listener can so add just the arrivals or read the whole log. A batch that brings
 * nothing new fires no event.
 */
#include "game/features/chat/Store.h"

#include <sstream>

#include "engine/base/numbers.h"
#include "game/common/words.h"
#include "game/http/devil/records.h"
#include "game/http/master/master.h"

namespace Ashgrove::Sys::Chat {
namespace {

// Turns "id:10010,ahche:2" into a sentence.
void wordSummoning(ChatData& line) {
    std::istringstream pairs(line.msg);
    for (std::string pair; std::getline(pairs, pair, ',');) {
        // A pair without exactly one colon is passed over, and a value that is no number counts as
        // 0.
        if (std::ranges::count(pair, ':') != 1) continue;
        const int value = engine::parseNumber<int>(pair.substr(pair.find(':') + 1)).value_or(0);
        if (pair.starts_with("id:")) line.devil_id = value;
        if (pair.starts_with("ahche:")) line.arche_type = value;
    }
    const auto& devil = Common::Context::FindDevil(line.devil_id);
    if (!devil) {
        line.msg = GetText("chat_get_devil", "", "", "", "");
        return;
    }
    static constexpr const char* arches[] = {"devil_arche_basic", "devil_arche_str", "devil_arche_int",
                                             "devil_arche_dex", "devil_arche_con"};
    // As size_t a negative number becomes huge, so -1 and 5 both fall back to the basic name,
    // while 2 gives devil_arche_int.
    const size_t arche = size_t(line.arche_type) < std::size(arches) ? size_t(line.arche_type) : 0;
    line.msg = GetText("chat_get_devil", devil->rarity, Common::Context::FindDevilRaceName(devil->race), devil->name,
                       GetText(arches[arche]));
}

}  // namespace

void Store::AddMessage(const Http::Array<Http::Chat::SCChatData>& lines, int channel) {
    arrivals_.clear();
    for (const auto& sent : lines) {
        ChatData line{sent, 0, 0, channel};
        // The cast turns -1 into 255, so the upper bound below drops negative kinds too.
        line.msg_type = uint8_t(sent.msg_type);
        if (line.msg_type > int(MsgType::SecretQuest) || std::ranges::count(lines_, sent.uid, &ChatData::uid) > 0)
            continue;
        if (line.IsGacha()) wordSummoning(line);
        // The channel -1 keeps this notice from passing for a change of channel.
        if (line.IsNgWord(false)) line.uid = line.channel = -1;
        lines_.push_back(line);
        arrivals_.push_back(line);
    }
    if (!arrivals_.empty()) announce();
}

void Store::AddChanel(int channel) {
    ChatData marker;
    marker.uid = -1;
    marker.channel = channel;
    lines_.push_back(marker);
    arrivals_ = {marker};
    announce();
}

void Store::ClearMessage() {
    lines_.clear();
    arrivals_.clear();
    announce();
}

void Store::announce() {
    // Of 103 lines the oldest 3 go.
    if (lines_.size() > capacity) lines_.erase(lines_.begin(), lines_.end() - capacity);
    OnMessageUpdated();
}

}  // namespace Ashgrove::Sys::Chat
