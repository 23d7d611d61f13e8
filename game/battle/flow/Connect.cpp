/*
 * Builds the requests that a battle sends to the server and passes each to ask, whose task yields
 * the typed answer. The functions keep no state of their own and leave it to the caller to wait
 * for the answer and act on it.
 */
#include "game/battle/flow/Connect.h"

#include "game/battle/rules/Model.h"
#include "game/common/settings/language.h"
#include "game/http/tutorial/messages.h"

namespace Ashgrove::Scenes::Battle {

using namespace Http::Battle;

// This is no coroutine, so the model is read at the moment of the call and not when the answer is
// awaited.
Task<Answer<BattleNextResponse>> Connect::RequestNext(const Model& model) {
    const int wave = model.wave().wave;
    const std::string analyzed = Game::Devil::Analyze::ToJson(model.EnemyGroup().AnalizeInfo());
    // A tutorial reports only the wave and what was analyzed, without thanks, assists, items or
    // defeats. Both requests give the same type of answer, so the caller needn't tell them apart.
    if (model.IsTutorial()) return ask(Http::Tutorial::TutorialBattleNextRequest::Create(wave, analyzed));
    return ask(BattleNextRequest::Create(model.argument.id, wave, Http::Array<int64_t>(model.getThanks()),
                                         Http::Array<int64_t>(model.getReceiveAssists()), analyzed,
                                         Http::Item::SCItem::ToJson(model.UseItem()),
                                         model.EnemyGroup().getDefeatTypesAsJson()));
}

Task<Answer<GateKeeperSupportDamageResponse>> Connect::RequestGateKeeperSupport() {
    return ask(GateKeeperSupportDamageRequest::Create());
}

Task<Answer<BattleAssistAddResponse>> Connect::RequestBattleAssistAdd() {
    return ask(BattleAssistAddRequest::Create());
}

Task<Answer<Http::Drama::DramaResponse>> Connect::RequestDrama(const std::string& path) {
    return ask(Http::Drama::DramaRequest::Create(Common::Static::LanguageServerCode(), path));
}

Task<Answer<BattleTalkResponse>> Connect::RequestTalk(int64_t tgt, int select, int talk_type, bool is_contract) {
    // The flag travels as a number, 1 for a contract and 0 otherwise.
    return ask(BattleTalkRequest::Create(tgt, select, talk_type, int(is_contract)));
}

Task<Answer<BattleAssistSelectResponse>> Connect::RequestBattleSelectAction(int64_t card, int skill) {
    return ask(BattleAssistSelectRequest::Create(card, skill));
}

Task<Answer<BattleAssistSendResponse>> Connect::RequestAssistSend(int type, int64_t card, int skill) {
    return ask(BattleAssistSendRequest::Create(type, card, skill));
}

}  // namespace Ashgrove::Scenes::Battle
