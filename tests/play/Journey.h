#pragma once

#include "game/common/settings/identity.h"
#include "game/common/ways/Manager.h"
#include "game/features/playerinfo/Model.h"
#include "game/scenes/Prepare/Control.h"
#include "game/scenes/Title/Control.h"
#include "server/profile.h"
#include "tests/play/Phone.h"
#include "tests/play/replies.h"

namespace tests {

// A seasoned player, whose box and purse reach every feature, and who begins on any screen.
//
//     TEST_F(Journey, KeepsAGreeting) {
//         own->macca = 500;                        // what the server knows, before the login
//         begin("Greeting");
//         player().tap("field");
//         player().type("Good evening");
//         player().tap("btnSend");
//         waitForReplies(player());                // find() would be content with the words in the field
//         begin("Greeting");                       // the client is closed and opened again
//         player().find("Good evening");
//         picture("greeting");
//     }
//
// An error in the client's log fails the test.
class Journey : public testing::Test, public Servers {
protected:
    ~Journey() override {
        if (phone) EXPECT_THAT(phone->errors, testing::IsEmpty());
    }

    // Before begin
    std::string language = usualLanguage;
    glm::ivec2 size = usualSize;
    std::shared_ptr<GameServer::Player> own = game.addSeasonedPlayer();

    using Destination = Ashgrove::Sys::Scene::Destination;
    // Opens the client, or opens it again, and logs in. Without a destination the client goes where it would by itself.
    void begin(const std::string& scene) { begin(Destination::named(scene)); }
    void begin(const std::optional<Destination>& to = {}) {
        using namespace Ashgrove;
        const std::string first = std::exchange(Scenes::Prepare::Control::next, "Init");
        phone ? phone->open() : void(phone.emplace(server, language, size));
        Common::Static::ServerID = "local";
        Common::Static::SaveAccount(own->account, own->uuid, own->transferId);
        player().waitUntil([&] { return phone->scene() == "Title" || player().sees(text("common_ok")); });
        Scenes::Prepare::Control::next = first;
        if (phone->scene() != "Title") player().tap(text("common_ok"));  // to the download
        phone->reach("Title");
        logIn(to);
    }
    // At the title.
    void logIn(const std::string& scene) { logIn(Destination::named(scene)); }
    void logIn(const std::optional<Destination>& to = {}) {
        using namespace Ashgrove;
        if (to)
            Scenes::Title::Control::afterLogin = [=, this] {
                Game::PlayerInfo::Model::Setup(usr(*own));  // as the home screen would
                Sys::Scene::Manager::Change(Sys::Scene::Attribute::NoReturnNoAnim(*to));
            };
        player().waitUntil([&] { return player().sees("btnStart") || player().sees("btnPermitStart"); });
        player().tap(player().sees("btnStart") ? "btnStart" : "btnPermitStart");
        if (to) phone->reach(to->scene);
    }

    // As if a button led there.
    static void goTo(const Destination& to) {
        using namespace Ashgrove::Sys::Scene;
        Manager::Change(Attribute::Backable(to));
    }

    Player& player() { return *phone->player; }
    // Reads what the client has to say.
    void closeDialog() {
        bool isOk = false;  // or says that it closes
        for (const auto& word : player().find("buttonRow")->below<engine::Text>())
            isOk |= word->text() == text("common_ok");
        player().tap(text(isOk ? "common_ok" : "common_close"));
        player().wait(0.5f);  // until it has gone
    }
    // What the server's world says to players, in the language of this one.
    std::string worded(const char* japanese, const char* chinese) const {
        return language == "zh" ? chinese : japanese;
    }
    // What the server says to a message that no button sends: 0 when it agrees.
    template <class Message>
    int codeOf(const std::shared_ptr<Message>& message) {
        std::optional<int> answer;
        Ashgrove::Game::Connect::Request(message, [&](const auto&, int code) { answer = code; },
                                         {.isDisableDialog = true});
        player().waitUntil([&] { return answer.has_value(); });
        return answer.value_or(-1);
    }
    // A devil in a list
    static std::string iconOf(int64_t uniq) { return "devil_" + std::to_string(uniq); }
    template <class Devil>
    static std::string iconOf(const std::shared_ptr<Devil>& devil) {
        return iconOf(devil->uniq);
    }
    void reach(const std::string& scene) { phone->reach(scene); }
    // Leaves it in build/pictures, once its pictures have come and what moves in is at rest.
    void picture(const std::string& name) {
        int quietFrames = 0;
        player().waitUntil([&] { return (quietFrames = engine::HttpExchange::count() > 0 ? 0 : quietFrames + 1) > 4; });
        player().wait(0.5f);
        phone->keepPicture(name);
    }

    std::optional<Phone> phone;
};

}  // namespace tests
