#include "game/battle/flow/Connect.h"

#include "game/battle/rules/Model.h"
#include "game/common/connect/Connect.h"
#include "game/common/settings/language.h"
#include "game/http/tutorial/messages.h"

namespace Ashgrove::Scenes::Battle {

using namespace Http::Battle;

void Connect::RequestNext(const Model& model, Finished<BattleNextResponse> finished) {
    const int wave = model.wave().wave;
    const std::string analyzed = Game::Devil::Analyze::ToJson(model.EnemyGroup().AnalizeInfo());
    if (model.IsTutorial())
        return Game::Connect::Request(Http::Tutorial::TutorialBattleNextRequest::Create(wave, analyzed),
                                      std::move(finished));
    Game::Connect::Request(BattleNextRequest::Create(model.argument.id, wave, Http::Array<int64_t>(model.getThanks()),
                                                     Http::Array<int64_t>(model.getReceiveAssists()), analyzed,
                                                     Http::Item::SCItem::ToJson(model.UseItem()),
                                                     model.EnemyGroup().getDefeatTypesAsJson()),
                           std::move(finished));
}

void Connect::RequestGateKeeperSupport(Finished<GateKeeperSupportDamageResponse> finished) {
    Game::Connect::Request(GateKeeperSupportDamageRequest::Create(), std::move(finished));
}

void Connect::RequestBattleAssistAdd(Finished<BattleAssistAddResponse> finished) {
    Game::Connect::Request(BattleAssistAddRequest::Create(), std::move(finished));
}

void Connect::RequestDrama(const std::string& path, Finished<Http::Drama::DramaResponse> finished) {
    Game::Connect::Request(Http::Drama::DramaRequest::Create(Common::Static::LanguageServerCode(), path),
                           std::move(finished));
}

Task<Answer<BattleTalkResponse>> Connect::RequestTalk(int64_t tgt, int select, int talk_type, bool is_contract) {
    return ask(BattleTalkRequest::Create(tgt, select, talk_type, int(is_contract)));
}

Task<Answer<BattleAssistSelectResponse>> Connect::RequestBattleSelectAction(int64_t card, int skill) {
    return ask(BattleAssistSelectRequest::Create(card, skill));
}

Task<Answer<BattleAssistSendResponse>> Connect::RequestAssistSend(int type, int64_t card, int skill) {
    return ask(BattleAssistSendRequest::Create(type, card, skill));
}

}  // namespace Ashgrove::Scenes::Battle
