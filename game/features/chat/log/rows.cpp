/*
 * Turns chat lines into the rows of the log. TableView keeps its own copy of the lines, gives each
 * a height by its kind and scrolls along with new ones. ItemView picks one of three looks for a
 * line, and BalloonView fills in the text, picture and buttons of a spoken one.
 */
#include "game/features/chat/log/rows.h"

#include "game/common/labels/texts.h"
#include "game/common/session/Session.h"
#include "game/common/sound/se/Player.h"
#include "game/common/ways/Manager.h"
#include "game/features/devil/compendium.h"
#include "game/features/playerinfo/Model.h"
#include "game/features/playerinfo/panels.h"
#include "game/http/define/Game.h"
#include "game/http/master/master.h"
#include "game/scenes/DevilSimple/Argument.h"
#include "game/scenes/PlayerSimple/Argument.h"

namespace Ashgrove::Game::ChatLog {

namespace {

// A notice of the system has the channel -1 as well, so it isn't a marker and gets a balloon.
bool marksChannel(const ChatData& line) { return line.uid == -1 && line.channel != -1; }

}  // namespace

// The handlers are added once and read line_ at the tap, so a balloon can be set up again for
// another line.
void BalloonView::created() {
    user_btn->onClick.add([this] {
        Sys::Scene::Manager::Add(
            Scenes::PlayerSimple::Argument{line_.user_id, Server::Define::Game::FRIEND_OFFER_ROUTE_CHAT});
    });
    btn_gacha_devil->onClick.add([this] { showDevil(); });
}

void BalloonView::Setup(const ChatData& line) {
    namespace Static = Common::Static;
    line_ = line;
    txtName->setText(Literal(line.user));
    txtMsg->setText(Literal(line.msg));
    txtTime->setText(line.msg_ts == 0 ? "" : Static::TimeToString(line.msg_ts, "HH:mm"));
    txtLevel->setText(line.level > 0 ? GetText("chat_level", line.level) : "");
    user_btn->node().setActive(line.user_id >= 0 && (line.uid != -1 || line.IsSecretQuest()));
    // showDevil uses the kind without a check, so the button may only be there when the kind is
    // found.
    btn_gacha_devil->node().setActive(line.IsGacha() && Common::Context::FindDevil(line.devil_id));
    PlayerInfo::showSummoner(rimg, line.smn_id, Static::Icon::SummonerBustup);
    // Has to follow showSummoner, since it reads whether the picture is on.
    goSystem->setActive(!rimg->isEnabled());
}

void BalloonView::showDevil() const {
    const auto& kind = *Common::Context::FindDevil(line_.devil_id);
    Sys::Scene::Manager::Add(Scenes::DevilSimple::Argument{Devil::specimenOf(kind, line_.arche_type)});
}

void ItemView::UpdateContent(const ChatData& line, int) {
    // Notices never count as the player's own, and so land in the other balloon.
    const bool isMarker = marksChannel(line), isOwn = line.uid != -1 && line.user_id == session.UserID();
    changeChannelView->setActive(isMarker);
    balloonUser->node().setActive(isOwn);
    balloonOther->node().setActive(!isOwn && !isMarker);
    if (isMarker)
        txtChannel->setText(GetText("chat_channel_change", line.channel));
    else
        (isOwn ? balloonUser : balloonOther)->Setup(line);
    // Markers and notices have the uid -1 and make no sound.
    if (!isOwn && line.uid != -1) Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::CHAT_WRITE_OTHERS);
}

void TableView::append(const std::vector<ChatData>& lines) {
    engine::ScrollView& scroll = CachedScrollRect();
    engine::RectTransform& content = *scroll.content->rect();
    // The offset at which the content ends at the viewport's lower edge: 900 in a viewport of 600
    // gives 300, shorter content 0.
    const auto lowest = [&] { return std::max(content.size().y - scroll.viewport->rect()->size().y, 0.0f); };
    // Has to be measured before the new rows change the height. Less than one balloon from the end
    // still counts as the end: with a lowest of 300 and a boxSize of 80, the view follows from
    // above 220.
    const bool follows = content.anchoredPosition().y > lowest() - boxSize;
    const int firstNew = int(tableData.size());
    tableData.insert(tableData.end(), lines.begin(), lines.end());
    if (follows) {
        Clear();
        UpdateContentSize();
        content.setAnchoredPosition({0, lowest()});
    }
    UpdateContents();
    // Only rows added by this call play their entry: after 40 old lines, those from index 40 on.
    for (const auto& row : scroll.content->below<ItemView>())
        if (row->DataIndex >= firstNew) row->Entry();
}

float TableView::CellSizeAtIndex(int index) const {
    // A negative index becomes huge as size_t and gets the height 0 too.
    if (size_t(index) >= tableData.size()) return 0;
    return marksChannel(tableData[size_t(index)]) ? chSize : boxSize;
}

}  // namespace Ashgrove::Game::ChatLog
