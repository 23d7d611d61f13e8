#include "engine/templates/Template.h"

#include <gmock/gmock.h>

#include "engine/animation/Animator.h"
#include "engine/assets/Resources.h"
#include "engine/world/ComponentTable.h"
#include "engine/world/World.h"

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

namespace {

enum class Side { Left, Right };
constexpr std::string_view valueNames(Side) { return "left, right"; }

struct Lamp : Component {
    float power = 1;
    Side side = Side::Left;
    std::string text;
    Ref<Node> target;
    FIELDS(power, side, text, target)
};

struct Row {
    Ref<Lamp> lamp;
    Ref<Node> mark;
    FIELDS(lamp, mark)
};

class Room : public Component {
public:
    int speed = 5;
    std::vector<Ref<Lamp>> lamps;
    std::vector<Row> rows;
    Ref<Node> door;
    Ref<Animator> anim;
    int seen = -1;

protected:
    void created() override { seen = int(lamps.size() + rows.size()); }

private:
    FIELDS(speed, lamps, rows, door, anim)
    static constexpr Awaited awaited[] = {{"anim", "entry"}, {"anim", "out", 0}};
};

constexpr char animator[] = R"(<animator name="anim"><clip trigger="entry" time="0.2" pos="0>10"/>
    <clip trigger="out" time="0.15" pos="10>0" event="0@end"/></animator>)";

struct TemplateTest : testing::Test {
    TemplateTest() {
        ComponentTable& table = ComponentTable::shared();
        table.add<Lamp>("Test.Lamp");
        table.add<Room>("Test.Room");
        table.add<Animator>("animator");
        table.element("lamp", {"Lamp"});
        source = Resources::mount([this](std::string_view name) {
            const auto found = files.find(name);
            return found == files.end() ? std::optional<std::string>() : found->second;
        });
    }
    ~TemplateTest() override {
        Resources::unmount(source);
        Template::forgetAll();
    }
    Ref<Node> make(const std::string& xml) { return Template::read("Test/room", xml)->create(); }

    World world;
    std::map<std::string, std::string, std::less<>> files;
    int source;
};

TEST_F(TemplateTest, FillsAViewBeforeItWakes) {
    const auto root = make(std::string(R"(<group view="Test.Room" speed="7">)") + animator + R"(
        <group name="door" active="false"><lamp name="lamps[1]" power="3" side="right" target="door"/></group>
        <lamp name="lamps[0]"/>
        <group repeat="2" name="rows[{i}].mark" pos="0,10" step="0,-40"><lamp name="rows[{i}].lamp"/></group>
        <lamp name="lamps[]" text="{0} of {name}"/></group>)");
    const auto room = root->get<Room>();
    EXPECT_EQ(root->name(), "room");
    EXPECT_EQ(room->speed, 7);
    EXPECT_EQ(room->seen, 5);
    EXPECT_EQ(room->lamps[1]->power, 3);
    EXPECT_EQ(room->lamps[1]->side, Side::Right);
    EXPECT_EQ(room->lamps[1]->target, room->door);
    EXPECT_FALSE(room->door->isActive());
    EXPECT_EQ(room->rows[1].mark->rect()->anchoredPosition(), glm::vec2(0, -30));
    EXPECT_EQ(room->rows[1].lamp->node().parent(), room->rows[1].mark);
    EXPECT_TRUE(room->anim->has("entry"));
}

TEST_F(TemplateTest, SaysWhatIsWrongAndWhere) {
    files["Test/ring.xml"] = "<group><template path='Test/ring'/></group>";
    files["theme.xml"] = "<theme><egg like='hen'/><hen like='egg'/><box is='group'><box/></box></theme>";
    const std::string full = std::string(animator) + R"(<group name="door"/><lamp name="lamps[0]"/>)";
    const std::pair<std::string, const char*> wrong[] = {
        {"<group>", "room.xml:1: "},
        {"<group>\n<chair/></group>", "room.xml:2: there is no <chair>"},
        {"<group>\n<lamp power='much'/></group>", "room.xml:2: power can't be much"},
        {"<group colour='red'/>", "group has no colour"},
        {"<group view='Test.Hall'/>", "there is no view Test.Hall"},
        {"<group view='Test.Room' without='rows'>" + full + "<lamp name='lamps[2]'/></group>",
         "nothing is named lamps[1]"},
        {"<group view='Test.Room'>" + full + "</group>", "nothing is named rows[0].lamp"},
        {"<group view='Test.Room'>" + full + "<lamp name='rows[0].lamp'/></group>", "nothing is named rows[0].mark"},
        {"<group view='Test.Room' without='rows'>" + full + "<group name='door'/></group>", "two parts are named door"},
        {"<group view='Test.Room' without='rows, lamps[1]'>" + full + "<group name='lamps[2]'/></group>",
         "the part lamps[2] isn't of the class"},
        {"<group><template path='Test/ring'/></group>", "Test/ring lies in itself"},
        {"<group><egg/></group>", "the theme makes <egg> of itself"},
        {"<group><box/></group>", "the theme puts <box> into itself"},
        {"<group><lamp target='nobody'/></group>", "nothing of the right class is named nobody"},
        {"<group><animator><clip trigger='a' pos='0>x'/></animator></group>", "the clip a: no value: x"},
    };
    for (const auto& entry : wrong) {
        const auto build = [&] { make(entry.first); };
        EXPECT_THAT(build, ThrowsMessage<TemplateError>(HasSubstr(entry.second)));
    }
    EXPECT_TRUE(world.roots().empty());
    make("<group view='Test.Room' without='rows[].lamp'>" + full + "<lamp name='rows[0].mark'/></group>");
}

TEST_F(TemplateTest, LaysPartsOutByWords) {
    const auto root = make(R"(<group anchor="center" size="200,100">
        <group/>
        <group anchor="top" size="50,20" pos="0,-5"/>
        <group anchor="fill top" size="10" margin="20,3,30,0"/>
        <group anchor="fill" margin="10,5"/>
        <group anchor="bottom right" size="20" margin="4"/>
        <group anchor="0,0,0.5,1" size="1" pivot="left"/>
        </group>)");
    const std::pair<glm::vec2, glm::vec2> expected[] = {{{0, 0}, {200, 100}},  {{0, 35}, {50, 20}},
                                                        {{-5, 42}, {150, 10}}, {{0, 0}, {180, 90}},
                                                        {{86, -36}, {20, 20}}, {{-50, 0}, {100, 100}}};
    for (int i = 0; i < root->childCount(); ++i) {
        const auto child = root->child(i);
        const Rect rect = child->rect()->rect();
        EXPECT_EQ(glm::vec2(child->localPosition()) + rect.center(), expected[i].first) << i;
        EXPECT_EQ(rect.size(), expected[i].second) << i;
    }
}

TEST_F(TemplateTest, TakesItsLookFromTheTheme) {
    files["theme.xml"] = R"(<theme>
        <lamp power="2" side="right"/>
        <lamp style="bright" power="9"/>
        <desk is="group" size="30"><lamp name="{name}" text="{label}"/><lamp when="second third" power="{second}"/>
            <group name="drawer"><content/></group></desk>
        <torch like="lamp"/>
        </theme>)";
    ComponentTable::shared().element("torch", {"Lamp"});
    files["Test/inner.xml"] =
        R"(<group view="Test.Room" without="rows,door,anim" size="70,50"><lamp name="lamps[]"/></group>)";
    const auto root = make(R"(<group>
        <lamp/><lamp style="bright" side="left"/>
        <desk name="drawn" label="hello" pos="5,0"><lamp text="inside"/></desk>
        <template path="Test/inner" name="guest" speed="8" anchor="top"/><torch style="bright"/></group>)");
    EXPECT_EQ(root->child(4)->get<Lamp>()->power, 9);
    EXPECT_EQ(root->child(0)->get<Lamp>()->power, 2);
    EXPECT_EQ(root->child(1)->get<Lamp>()->power, 9);
    EXPECT_EQ(root->child(1)->get<Lamp>()->side, Side::Left);
    const auto desk = root->child(2);
    EXPECT_EQ(desk->name(), "desk");
    EXPECT_EQ(desk->rect()->size(), glm::vec2(30));
    EXPECT_EQ(desk->childCount(), 2);
    EXPECT_EQ(desk->find("drawn")->get<Lamp>()->text, "hello");
    EXPECT_EQ(desk->find("drawer/lamp")->get<Lamp>()->text, "inside");
    const auto guest = root->find("guest");
    EXPECT_EQ(guest->get<Room>()->speed, 8);
    EXPECT_EQ(guest->get<Room>()->seen, 1);
    EXPECT_EQ(guest->rect()->size(), glm::vec2(70, 50));
    EXPECT_EQ(guest->rect()->anchorMin(), glm::vec2(0.5f, 1));
}

TEST_F(TemplateTest, FindsWhatTheCodeWouldWaitForInVain) {
    const auto faults = [](const std::string& clips) {
        return Template::read("t", "<group view='Test.Room' without='rows,lamps,door'><animator name='anim'>" + clips +
                                       "</animator></group>")
            ->findFaults();
    };
    EXPECT_THAT(
        faults("<clip trigger='entry' time='1'/><clip trigger='out' then='last'/><clip name='last' event='0'/>"),
        ElementsAre());
    EXPECT_THAT(
        faults("<clip trigger='entry' glow='0>1'/><clip trigger='out' event='1'/>"),
        ElementsAre("t: t: anim sends no event 0 after out", "t: t: the clip entry moves  glow, which isn't there"));
    EXPECT_THAT(faults(""), ElementsAre("t: t: anim has no trigger entry", "t: t: anim has no trigger out"));
}

TEST_F(TemplateTest, PlaysItsClips) {
    const auto root = make(R"(<group><lamp name="lamp" active="false"/><animator>
        <clip name="wait"/>
        <clip trigger="entry" time="1" ease="linear" pos="0>10@0.5>0" event="Play bell@0.5, 3" then="on">
            <part name="lamp" active="true" power="1>3" delay="0.5"/></clip>
        <clip name="on" if="level > 2" from="wait" loop="true" time="1"/>
        </animator></group>)");
    const auto animator = root->get<Animator>();
    const auto lamp = root->child(0);
    std::vector<std::string> heard;
    animator->onEvent.add([&](const AnimationEvent& event) {
        heard.push_back(event.action + event.text + std::to_string(event.number));
    });
    world.step(0.25f);
    EXPECT_EQ(animator->state(), "wait");
    animator->trigger("entry");
    world.step(0.25f);
    EXPECT_TRUE(lamp->isActive());
    for (int i = 0; i < 3; ++i) world.step(0.25f);
    EXPECT_EQ(root->rect()->anchoredPosition().x, 5);
    EXPECT_EQ(lamp->get<Lamp>()->power, 2);
    EXPECT_THAT(heard, ElementsAre("Playbell0"));
    world.step(0.25f);
    EXPECT_EQ(animator->state(), "on");
    EXPECT_FALSE(lamp->isActive());
    EXPECT_THAT(heard, ElementsAre("Playbell0", "3"));
    animator->reset();
    animator->set("level", 3);
    world.step(0.25f);
    EXPECT_EQ(animator->state(), "on");
}

}  // namespace
