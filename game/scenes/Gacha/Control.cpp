/*
 * Runs the screen for summoning, exchanging and selling. The lobby is loaded first, then the view
 * is built from it, and messages and lessons follow. After that the view reports taps through
 * callbacks, each of which starts a routine that checks what is needed, asks the player, sends the
 * request and brings the purse, the devil box or the entry up to date. A draw leaves for another
 * scene, whose result comes back through receive and has to arrive before the view is built, as it
 * picks the first tab.
 */
#include "game/scenes/Gacha/Control.h"

#include "engine/templates/Template.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ui/flytext/View.h"
#include "game/common/ways/Fade.h"
#include "game/common/ways/returns.h"
#include "game/features/devillist/DevilBox.h"
#include "game/features/payment/pay.h"
#include "game/features/tutorial/steps.h"
#include "game/http/define/Tutorial.h"
#include "game/http/master/master.h"
#include "game/scenes/GachaLineup/Argument.h"
#include "game/scenes/GachaScene/Argument.h"

namespace Ashgrove::Scenes::Gacha {

namespace Numbers = Server::Define::Game;
namespace Lessons = Server::Define::Tutorial;
namespace Tutorial = Game::Tutorial;
namespace Purse = Game::PlayerInfo::Model;

namespace {

bool isExchange(const SCGacha& gacha) { return gacha.category == Numbers::GACHA_CATEGORY_EXCHANGE; }

const std::string& hintOf(const SCGacha& gacha) {
    return isExchange(gacha) ? Common::Context::master().piece_how_to_get : gacha.how_to_get;
}

}  // namespace

void Control::receive(const Handover& result) {
    const auto drawn = result.as<GachaScene::Result>();
    // A handover from any other screen changes nothing, so the summoning tab and the usual
    // greeting remain.
    if (!drawn) return;
    initCategory_ = drawn->gacha_category == Numbers::GACHA_CATEGORY_PREMIUM ? Category::Summon : Category::Generate;
    isBuy_ = true;
    use_present_msg_ = drawn->use_present_msg;
}

Task<bool> Control::load() {
    lobby_ = co_await ask(Http::Gacha::GachaRequest::Create());
    if (!lobby_) co_return false;
    Purse::take(lobby_->usr);
    co_return co_await needs({"gacha.scene"});
}

void Control::open() {
    own(engine::Template::find("gacha")->create(&node()));
    frame({.music = "bgm_home"});
    // For the first lesson teachFirstDraw builds the view itself, behind a fade; building it here
    // too would create it twice.
    if (!isTaught(Lessons::INGAME_GACHA)) build();
}

void Control::build() {
    frame({.tab = Tab::Gacha,
           .music = "bgm_home",
           .title = "gacha_title",
           .banner = "gacha_msg",
           .back = true,
           .resources = Resources::Continue});  // CP alone
    view_ = create<View>("Prefabs/Gacha/gacha_ui");
    view_->Setup(lobby_->gachas, initCategory_);
    // While a lesson is due the greeting is left out here, and the lesson's routine makes up for
    // it if the player stays.
    if (!isTaught(Lessons::INGAME_GACHA) && !isTaught(Lessons::INGAME_EXCHANGE)) view_->SetupChara(isBuy_);
    // The server gives this draw only, also when the lesson is over for this visit.
    if (lobby_->igt && lobby_->igt->id == Lessons::INGAME_GACHA && !lobby_->gachas.empty())
        firstDraw_ = view_->offerOneDrawOf(lobby_->gachas[0]);
    view_->onExec = [this](const GachaRef& gacha, bool multi) { act(choose(gacha, multi)); };
    view_->onSell = [this](const GachaRef& gacha) { act(sell(gacha)); };
    view_->onDetail = [this](const GachaRef& gacha) { act(showDetail(gacha)); };
}

Routine Control::begin() {
    const engine::Hold hold;
    if (!use_present_msg_.empty()) co_await reads(use_present_msg_);
    // Returns, so the two lessons never follow each other in one visit.
    if (isTaught(Lessons::INGAME_GACHA)) co_return co_await teachFirstDraw();
    if (isTaught(Lessons::INGAME_EXCHANGE)) co_await teachExchange();
}

// Without entries there would be nothing to point at.
bool Control::isTaught(int tutorial) const {
    return Tutorial::isDue(lobby_->igt, tutorial) && !lobby_->gachas.empty() && lobby_->gachas[0];
}

// The server ends this tutorial with the draw.
Routine Control::teachFirstDraw() {
    const GachaRef first = lobby_->gachas[0];
    // The entry's category is one higher than the tab's value: category 2 gives the tab with value
    // 1. This has to be set before build, which hands it to the view.
    initCategory_ = Category(first->category - 1);
    if (!co_await Tutorial::step(lobby_->igt, 1)) co_return build();
    const auto fade = create<Common::Fade>("Prefabs/Common/fade");
    // The view is built only once the screen is black, and the second fade then uncovers it.
    fade->Run(engine::black, 1);
    while (!fade->IsDone()) co_await engine::nextFrame;
    build();
    fade->Run(engine::clear, 1);
    // The button comes from build, so this step can't be moved before it.
    if (!co_await Tutorial::step(lobby_->igt, 2, {firstDraw_})) co_return view_->SetupChara(false);
    // The 0 asks for a single draw, just as draw sends 0 when multi is false.
    const auto reply = co_await ask(Http::Gacha::GachaExecRequest::Create(first->id, 0));
    // The lesson can't go on without its draw, so a failure leads back to the title, whereas draw
    // simply ends.
    if (!reply) co_return Common::Static::ReturnTitle();
    if (!reply->devils.empty() && reply->devils[0] && reply->devils[0]->BD())
        ZORNFW::Text::Manager::SetSystemData("tutorialgacha_devil", reply->devils[0]->BD()->name);
    showDrawn(*reply, *first, lobby_->igt);
}

Routine Control::teachExchange() {
    // The tab is opened and the second step taught only if the first step was completed; the
    // greeting comes either way.
    if (co_await Tutorial::step(lobby_->igt, 1, {view_->tabOf(Category::Exchange)})) {
        view_->ChangeTab(Category::Exchange);
        co_await Tutorial::teach(lobby_->igt, {}, 2);
    }
    view_->SetupChara(false);
}

Routine Control::choose(GachaRef gacha, bool multi) {
    const auto draws = Game::Gacha::drawsOf(*gacha, ownOf(*gacha), multi);
    // Checked before room and confirmation, so the player isn't asked to agree to something that
    // can't be paid.
    if (!draws.canBePaid) co_return co_await explainShortage(gacha, draws.cost);
    // What a premium summoning finds no room for goes to the present box.
    if (gacha->category != Numbers::GACHA_CATEGORY_PREMIUM && !co_await hasRoom(draws.num)) co_return;
    view_->PlayBalloon(Game::Facility::Serif::GetGachaConfirm());
    const std::string msg = isExchange(*gacha) ? GetText("gacha_exchange_msg") : gacha->desc;
    // Any answer but 1 ends here, before a request is sent.
    if (co_await answerOf(ConfirmView::CreateBuy(*gacha, msg, draws.cost)) != 1) co_return;
    co_await (isExchange(*gacha) ? exchange(gacha) : draw(gacha, multi));
}

Routine Control::explainShortage(GachaRef gacha, int64_t cost) {
    // Only CP can be bought. For other materials the player just reads how to get them.
    if (gacha->material.type != Numbers::PRIZE_TYPE_CP)
        co_return co_await reads(hintOf(*gacha), GetText("gacha_fail_msg"));
    // The answer is not used: after buying CP the player has to tap the draw again.
    co_await Game::Payment::affords(Game::Payment::Price::cp(cost));
}

Task<bool> Control::hasRoom(int devils) {
    using Game::DevilBox;
    // Safety lets the draw go on. With NotExec there is only a message; otherwise an expansion is
    // offered, and accepting it opens the shop. Both of these return false, so the draw has to be
    // started anew.
    const auto room = Game::devilBox().IsCapacityUp(devils);
    if (room == DevilBox::Safety) co_return true;
    if (room == DevilBox::NotExec)
        co_await reads(GetText("pictures_summon_limit"));
    else if (co_await DevilBox::expand())
        go(Shop::Argument());
    view_->Refresh();
    co_return false;
}

Routine Control::draw(GachaRef gacha, bool multi) {
    if (const auto reply = co_await ask(Http::Gacha::GachaExecRequest::Create(gacha->id, int(multi))))
        showDrawn(*reply, *gacha);
}

void Control::showDrawn(const Http::Gacha::GachaExecResponse& drawn, const SCGacha& gacha,
                        std::shared_ptr<Http::Tutorial::SCInGameTutorial> lesson) {
    Game::Devils boxed;
    // Devils with uniq 0 don't enter the box, but the scene still gets them, since it is passed
    // the whole reply.
    for (const auto& devil : drawn.devils.present())
        if (devil->uniq != 0) boxed.entries().push_back(devil);
    Game::devilBox().AddOwnDevils(boxed);
    Purse::take(drawn.usr);
    change(Attribute::BackableNoAnim(GachaScene::Argument::of(drawn, gacha.category, std::move(lesson))));
}

Routine Control::exchange(GachaRef gacha) {
    const auto reply = co_await ask(Http::Gacha::ExchangeExecRequest::Create(gacha->id));
    if (!reply) co_return;
    if (reply->devil) Game::devilBox().AddOwnDevils(Game::Devils(std::vector{reply->devil}));
    // The count is lowered here because nothing else in this routine updates it: 50 pieces at a
    // price of 30 leave 20. Refresh has to come after it to show the new count.
    gacha->material.own -= gacha->material.num;
    view_->Refresh();
    const auto kind = reply->devil ? reply->devil->BD() : nullptr;
    co_await reads(GetText("gacha_exchange_exec_msg", kind ? kind->name : ""));
}

Routine Control::sell(GachaRef gacha) {
    if (gacha->material.own < 1) co_return Common::UI::FlyText::View::Add(GetText("gacha_exchange_not_own"));
    view_->PlayBalloon(Game::Facility::Serif::GetGachaSell());
    if (co_await answerOf(ConfirmView::CreateSell(*gacha)) != 1) co_return;
    const auto reply = co_await ask(Http::Gacha::ExchangeSellRequest::Create(gacha->id));
    if (!reply) co_return;
    Purse::take(reply->usr);
    // A sale takes all the pieces at once, so the count drops to zero whatever it was.
    gacha->material.own = 0;
    // An entry that doesn't keep its place leaves the lobby, hence RefreshList and not Refresh.
    // The routine's own reference keeps it alive until the end.
    if (!gacha->is_keep_piece) std::erase(lobby_->gachas.entries(), gacha);
    view_->RefreshList();
    co_await reads(GetText("gacha_exchange_sell_end_msg"));
}

Routine Control::showDetail(GachaRef gacha) {
    // A premium entry has a screen of its own for its details; the others only have a hint to
    // read.
    if (gacha->category == Numbers::GACHA_CATEGORY_PREMIUM) co_return add(GachaLineup::Argument{gacha});
    co_await choice({.msg = hintOf(*gacha),
                     .buttons = {Common::UI::Dialog::Button::Close()},
                     .openSE = Common::SE::Cue::DialogErrorOpen});
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View, ItemView, ButtonView, ConfirmView>();
}

}  // namespace Ashgrove::Scenes::Gacha
