#include <gmock/gmock.h>

#include "engine/animation/Animator.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/InputField.h"
#include "engine/canvas/ScrollView.h"
#include "engine/canvas/Slider.h"
#include "engine/canvas/Toggle.h"
#include "engine/device/Screen.h"
#include "engine/world/World.h"
#include "tests/support/Player.h"
#include "tests/support/Sheet.h"

using namespace engine;
using testing::ElementsAre;

namespace {

struct WidgetsTest : testing::Test {
    World world;
    tests::Sheet sheet;
    tests::Player player;
};

TEST_F(WidgetsTest, AButtonTakesTapsAsLongAsItMay) {
    const auto button = sheet.image("btnOk", {0, 0}, {200, 80})->add<Button>();
    sheet.text("label", "OK", {0, 0}, {200, 80}, &button->node());
    int clicks = 0;
    button->onClick.add([&] { ++clicks; });
    player.tap("btnOk");
    player.tap("OK");
    button->setInteractable(false);
    player.tap("btnOk");
    EXPECT_EQ(clicks, 2);
}

TEST_F(WidgetsTest, AButtonShowsHowItStands) {
    const auto button = sheet.image("btnOk", {0, 0}, {200, 80})->add<Button>();
    const auto states = std::make_shared<AnimatorStates>();
    for (const char* name : {"Normal", "Pressed", "Disabled"})
        states->parameters.push_back({name, AnimatorStates::Kind::Trigger});
    states->states.resize(1);
    button->animator = button->node().add<Animator>(states);
    const auto look = [&] {
        player.wait(0.2f);
        std::string look;
        for (const auto& parameter : states->parameters)
            if (button->animator->get(parameter.name) > 0) look += parameter.name + " ";
        const uint32_t color = button->node().get<Image>()->mesh().front().color;
        return look + std::to_string(color & 255) + " " + std::to_string(color >> 24);
    };
    player.wait(0.1f);
    player.touch({320, 568});
    EXPECT_EQ(look(), "Pressed 191 255");
    player.lift();
    EXPECT_EQ(look(), "Normal 255 255");
    button->setInteractable(false);
    EXPECT_EQ(look(), "Disabled 191 128");
}

TEST_F(WidgetsTest, OfTogglesInAGroupOneIsOn) {
    const auto group = sheet.root->add<ToggleGroup>();
    std::string changes;
    std::vector<Ref<Toggle>> toggles;
    for (const char* name : {"a", "b"}) {
        toggles.push_back(sheet.image(name, {*name == 'a' ? -100 : 100, 0}, {100, 100})->add<Toggle>());
        toggles.back()->setGroup(group);
        toggles.back()->onChange.add([&changes, name](bool on) { changes += name + std::string(on ? "+ " : "- "); });
    }
    player.tap("a");
    player.tap("b");
    player.tap("b");
    EXPECT_EQ(changes, "a+ a- b+ ");
    toggles[1]->setOn(false);
    EXPECT_EQ(changes, "a+ a- b+ b- ");
    EXPECT_FALSE(group->on());
}

TEST_F(WidgetsTest, ASliderGoesByWholeNumbers) {
    const auto track = sheet.image("slider", {0, 0}, {200, 20});
    const auto slider = track->add<Slider>();
    slider->handle = sheet.image("handle", {0, 0}, {20, 20}, track);
    slider->maximum = 10;
    slider->wholeNumbers = true;
    std::vector<float> values;
    slider->onChange.add([&](float value) { values.push_back(value); });
    slider->setValue(7.4f);
    player.drag("handle", {40, 0});
    EXPECT_THAT(values, ElementsAre(7, 8, 9));
    EXPECT_FLOAT_EQ(slider->handle->localPosition().x, 80);
}

// A view of 200 x 300 onto 1000 units, one above the other.
struct ScrollTest : WidgetsTest {
    Ref<Node> window = sheet.image("view", {0, 0}, {200, 300});
    Ref<ScrollView> scroll = window->add<ScrollView>();
    Ref<Node> content = sheet.node("content", {0, 0}, {200, 1000}, window);
    ScrollTest() {
        content->rect()->setAnchors({0.5f, 1}, {0.5f, 1});
        content->rect()->setPivot({0.5f, 1});
        scroll->content = content;
        player.wait(0.1f);
    }
    float scrolled() const { return content->rect()->anchoredPosition().y; }
};

TEST_F(ScrollTest, FollowsTheFingerAndRollsOn) {
    glm::vec2 reported{-1};
    scroll->onChange.add([&](glm::vec2 position) { reported = position; });
    player.drag("view", {30, 110});
    EXPECT_NEAR(scrolled(), 100, 11);  // less what it took to become a drag
    EXPECT_EQ(content->rect()->anchoredPosition().x, 0);
    EXPECT_NEAR(reported.y, 1 - scrolled() / 700, 1e-5f);

    const float before = scrolled();
    player.flick("view", {0, 100});
    EXPECT_GT(scroll->velocity().y, 200);
    player.wait(5);
    EXPECT_GT(scrolled(), before + 150);
    EXPECT_EQ(scroll->velocity().y, 0);
}

TEST_F(ScrollTest, ATouchThatStopsItPressesNothing) {
    int clicks = 0;
    sheet.image("row", {0, 0}, {200, 1000}, content)->add<Button>()->onClick.add([&] { ++clicks; });
    player.flick("view", {0, 100});
    player.touch({320, 568});
    player.lift();
    EXPECT_EQ(scroll->velocity().y, 0);
    EXPECT_EQ(clicks, 0);
    player.tap("view");
    EXPECT_EQ(clicks, 1);
}

TEST_F(ScrollTest, ComesBackFromBeyondItsEnds) {
    for (const auto movement : {ScrollView::Movement::Elastic, ScrollView::Movement::Clamped}) {
        scroll->movement = movement;
        player.touch({320, 500});
        player.move({320, 400});
        player.move({320, 300});
        const bool isElastic = movement == ScrollView::Movement::Elastic;
        EXPECT_LE(scrolled(), isElastic ? -20 : 0);
        EXPECT_GE(scrolled(), isElastic ? -150 : -0.01f);
        player.lift();
        player.wait(1);
        EXPECT_NEAR(scrolled(), 0, 0.01f);
    }
}

TEST_F(ScrollTest, GoesToANormalisedPosition) {
    scroll->setVerticalPosition(0);
    EXPECT_EQ(scrolled(), 700);
    EXPECT_EQ(scroll->normalizedPosition().y, 0);
    scroll->setVerticalPosition(NAN);
    EXPECT_EQ(scrolled(), 700);
    player.wheel("view", {0, 1});
    EXPECT_EQ(scrolled(), 640);
    // Content that is shorter than the view stays at the side of its pivot.
    content->rect()->setSizeDelta({200, 100});
    player.wait(1);
    EXPECT_NEAR(scrolled(), 0, 0.01f);
}

struct InputFieldTest : WidgetsTest {
    Ref<InputField> field = sheet.image("name", {0, 0}, {200, 40})->add<InputField>();
    InputFieldTest() {
        field->label = sheet.text("text", "", {0, 0}, {180, 40}, &field->node());
        field->placeholder = &sheet.text("hint", "Your name", {0, 0}, {180, 40}, &field->node())->node();
        for (auto* event : {&field->onChange, &field->onSubmit, &field->onEndEdit}) {
            const char* name = event == &field->onChange ? "" : event == &field->onSubmit ? "submit " : "end ";
            event->add([this, name](const std::string& text) { heard.push_back(name + text); });
        }
    }
    std::vector<std::string> heard;
};

TEST_F(InputFieldTest, TakesJapaneseFromAnInputMethod) {
    EXPECT_TRUE(player.sees("Your name"));
    player.tap("name");
    ASSERT_TRUE(world.screen().typing);
    world.screen().onComposition({"あくま", 3});
    EXPECT_TRUE(player.sees("あくま"));
    EXPECT_FALSE(player.sees("Your name"));
    EXPECT_EQ(field->text(), "");
    player.type("悪魔");
    player.press(Key::Left);
    player.type("大");
    player.press(Key::Return);
    EXPECT_THAT(heard, ElementsAre("悪魔", "悪大魔", "submit 悪大魔", "end 悪大魔"));
    EXPECT_FALSE(world.screen().typing);
}

TEST_F(InputFieldTest, KeepsToItsLimitInSixteenBitUnits) {
    field->characterLimit = 4;
    player.tap("name");
    player.type("a😀b\nc");
    EXPECT_EQ(field->text(), "a😀b");
    player.press(Key('a'), false, true);
    player.type("xyz");
    player.press(Key::Left, true);
    player.press(Key::Backspace);
    EXPECT_EQ(field->text(), "xy");
}

TEST_F(InputFieldTest, EndsWhenSomethingElseIsTouchedAndForgetsOnEscape) {
    sheet.image("other", {0, 200}, {100, 100});
    player.tap("name");
    player.type("abc");
    player.tap("other");
    EXPECT_THAT(heard, ElementsAre("abc", "end abc"));
    player.tap("name");
    player.type("d");
    player.press(Key::Escape);
    EXPECT_EQ(field->text(), "abc");
    EXPECT_FALSE(field->isFocused());
}

TEST_F(InputFieldTest, SurvivesThoseWhoListen) {
    field->onSubmit.add([&](const std::string&) {
        field->node().destroyNow();
        throw std::runtime_error("broken");
    });
    player.tap("name");
    player.press(Key::Return);
    EXPECT_FALSE(field);
    EXPECT_FALSE(world.screen().typing);
}

TEST_F(InputFieldTest, ShowsThePartWithTheCaretAndHidesPasswords) {
    field->isPassword = true;
    player.tap("name");
    player.type(std::string(50, 'x'));
    EXPECT_EQ(field->label->text().find('x'), std::string::npos);
    EXPECT_LT(field->label->node().rect()->anchoredPosition().x, 0);
    player.press(Key::Home);
    EXPECT_EQ(field->label->node().rect()->anchoredPosition().x, 0);
}

}  // namespace
