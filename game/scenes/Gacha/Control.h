#pragma once

#include "game/features/frame/Screen.h"
#include "game/http/gacha/messages.h"
#include "game/scenes/Gacha/View.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Gacha {

// Where devils are summoned for CP or tickets, and where their pieces are exchanged for them or sold.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
protected:
    void receive(const Handover& result) override;
    Task<bool> load() override;
    void open() override;
    Routine begin() override;

private:
    void build();
    bool isTaught(int tutorial) const;
    Routine teachFirstDraw();
    Routine teachExchange();

    Routine choose(GachaRef gacha, bool multi);
    Routine explainShortage(GachaRef gacha, int64_t cost);
    Task<bool> hasRoom(int devils);
    Routine draw(GachaRef gacha, bool multi);
    void showDrawn(const Http::Gacha::GachaExecResponse& drawn, const SCGacha& gacha,
                   std::shared_ptr<Http::Tutorial::SCInGameTutorial> lesson = {});
    Routine exchange(GachaRef gacha);
    Routine sell(GachaRef gacha);
    Routine showDetail(GachaRef gacha);

    std::shared_ptr<Http::Gacha::GachaResponse> lobby_;
    Category initCategory_ = Category::Summon;
    bool isBuy_ = false;  // the player comes back from a draw
    std::string use_present_msg_;
    Ref<View> view_;
    Ref<Node> firstDraw_;  // the button of the draw that the lesson has the player make
};

}  // namespace Ashgrove::Scenes::Gacha
