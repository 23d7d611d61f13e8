/*
 * Fills the ComponentTable with the names templates may use, and ties each to the getter and
 * setter, or the single member, behind it. addComponents is the entry point; the helpers above it
 * add the values that several components share. They take a row by value and often drop what with
 * returns, so they rely on a row being a handle whose copies write to the same table entry. Each
 * element is declared after the components it is made of.
 */
#include "engine/templates/components.h"

#include "engine/animation/Animator.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/ContentSizeFitter.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/InputField.h"
#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/LayoutGroup.h"
#include "engine/canvas/Mask.h"
#include "engine/canvas/Outline.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/ScrollView.h"
#include "engine/canvas/Shadow.h"
#include "engine/canvas/Slider.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/Toggle.h"
#include "engine/canvas/Tween.h"
#include "engine/media/Movie.h"
#include "engine/space/Camera.h"
#include "engine/space/Collider.h"
#include "engine/space/Environment.h"
#include "engine/space/Light.h"
#include "engine/space/Material.h"
#include "engine/space/Model.h"
#include "engine/space/ParticleSystem.h"
#include "engine/space/Solid.h"
#include "engine/world/ComponentTable.h"

namespace engine {

// The argument only picks the overload by its enum type; its value is ignored. These stand in
// engine, not in the unnamed namespace, so that templates elsewhere can find them through the
// argument's type.
constexpr std::string_view valueNames(Image::Type) { return "simple, sliced, tiled, filled"; }
constexpr std::string_view valueNames(Image::Fill) { return "left, right, bottom, top, clockwise, counterclockwise"; }
constexpr std::string_view valueNames(Align) {
    return "top left, top, top right, left, center, right, bottom left, bottom, bottom right";
}

namespace {

// T must derive from Graphic, whose members are used here. Color and material go through setters,
// while touch is a single member without one. Returning the row lets the caller add what is
// special to T.
template <class T>
ComponentRow<T> graphic(ComponentRow<T> row) {
    return row.with("color", &Graphic::color, &Graphic::setColor)
        .with("material", &Graphic::material, &Graphic::setMaterial)
        .with("touch", &Graphic::raycastTarget);
}

// One of the things that make up a text's style.
template <class T, class Value>
ComponentRow<T> style(ComponentRow<T> row, const char* name, Value TextStyle::*member) {
    return row.with(
        name, [member](const T& text) { return text.style().*member; },
        [member](T& text, const Value& value) {
            // The style is only changed as a whole: copy it, replace one member, hand it back
            // through setStyle. The other members keep what they had, so with a fontSize of 40 and
            // a bold of true both hold, whichever is set first.
            TextStyle style = text.style();
            style.*member = value;
            text.setStyle(std::move(style));
        });
}

// How a widget looks in each of its states.
template <class T>
ComponentRow<T> widget(ComponentRow<T> row) {
    // The outer lambda may refer to row, since it runs only inside this function; the two inner
    // ones outlive it and so hold their own copy of member.
    const auto tint = [&](const char* name, Color Widget::Tints::*member) {
        row.with(
            name, [member](const T& widget) { return widget.tints.*member; },
            [member](T& widget, Color color) { widget.tints.*member = color; });
    };
    tint("highlightTint", &Widget::Tints::highlighted);
    tint("pressTint", &Widget::Tints::pressed);
    tint("disabledTint", &Widget::Tints::disabled);
    return row.with("interactable", &Widget::isInteractable, &Widget::setInteractable);
}

// T needs space and setSpace. As with a text's style, the whole LayoutSpace is copied, changed in
// one member and set again, so a new left leaves the other sides, spacing and align alone.
template <class T>
ComponentRow<T> layout(ComponentRow<T> row) {
    const auto space = [&row](const char* name, auto LayoutSpace::*member) {
        row.with(
            name, [member](const T& layout) { return layout.space().*member; },
            [member](T& layout, const auto& value) {
                LayoutSpace space = layout.space();
                space.*member = value;
                layout.setSpace(space);
            });
    };
    space("left", &LayoutSpace::left);
    space("right", &LayoutSpace::right);
    space("top", &LayoutSpace::top);
    space("bottom", &LayoutSpace::bottom);
    space("spacing", &LayoutSpace::spacing);
    space("align", &LayoutSpace::align);
    return row;
}

// Adds to layout what the horizontal and vertical layouts have in common. The grid goes through
// layout alone, and so gets neither sizesChildren nor fill.
template <class T>
ComponentRow<T> line(ComponentRow<T> row) {
    return layout(row)
        .with("sizesChildren", &LineLayout::sizesChildren, &LineLayout::setSizesChildren)
        .with("fill", &LineLayout::fillsBreadth, &LineLayout::setFillsBreadth);
}

// The particles of an effect, as templates describe them.
void particles(ComponentRow<ParticleSystem> row) {
    using P = ParticleSystem;
    // Only order has a getter and a setter; each of the others is given by one member pointer.
    // Nothing is returned, since no caller adds to the row.
    row.with("order", &P::sortingOrder, &P::setSortingOrder)
        .with("playsAtOnce", &P::playsAtOnce)
        .with("loop", &P::loops)
        .with("time", &P::duration)
        .with("delay", &P::delay)
        .with("rate", &P::rate)
        .with("bursts", &P::bursts)
        .with("maxCount", &P::maxCount)
        .with("shape", &P::shape)
        .with("radius", &P::radius)
        .with("angle", &P::angle)
        .with("box", &P::box)
        .with("inside", &P::inside)
        .with("life", &P::startLife)
        .with("speed", &P::startSpeed)
        .with("particleSize", &P::startSize)
        .with("turn", &P::startRotation)
        .with("startColor", &P::startColor)
        .with("sizeOverLife", &P::sizeOverLife)
        .with("speedOverLife", &P::speedOverLife)
        .with("colorOverLife", &P::colorOverLife)
        .with("spin", &P::spin)
        .with("gravity", &P::gravity)
        .with("drag", &P::drag)
        .with("space", &P::space)
        .with("facing", &P::facing)
        .with("lengthScale", &P::lengthScale)
        .with("material", &P::material)
        .with("texture", &P::texture)
        .with("glows", &P::glows);
}

// The timing comes from the Tween base, but from and to are taken from T, so that each kind of
// tween decides what type they have.
template <class T>
ComponentRow<T> tween(ComponentRow<T> row) {
    return row.with("time", &Tween::duration)
        .with("delay", &Tween::delay)
        .with("ease", &Tween::curve)
        .with("realTime", &Tween::realTime)
        .with("from", &T::from)
        .with("to", &T::to);
}

}  // namespace

void addComponents(ComponentTable& table) {
    // Reading alpha must not change the node: without a CanvasGroup it answers 1 and adds nothing.
    // Writing creates the group, so an alpha of 0.5 on a bare node leaves it with a CanvasGroup.
    // The CanvasGroup row below therefore works without an alpha of its own.
    table.node().with(
        "alpha",
        [](const Node& node) {
            const auto group = node.get<CanvasGroup>();
            return group ? group->alpha() : 1;
        },
        [](Node& node, float alpha) { node.getOrAdd<CanvasGroup>()->setAlpha(alpha); });

    // Writing an order also marks it as the canvas's own, even when the number stays the same, so
    // writing 0 isn't the same as leaving order out. The camera is a part with a setter and no
    // getter.
    table.add<Canvas>("Canvas")
        .with("order", &Canvas::sortingOrder,
              [](Canvas& canvas, int order) {
                  canvas.setSortingOrder(order);
                  canvas.setOwnOrder(true);
              })
        .with("planeDistance", &Canvas::planeDistance, &Canvas::setPlaneDistance)
        .part<Camera>("camera", &Canvas::setCamera);
    table.add<CanvasGroup>("CanvasGroup")
        .with("interactable", &CanvasGroup::interactable)
        .with("blocksTouches", &CanvasGroup::blocksRaycasts)
        .with("ignoresParents", &CanvasGroup::ignoresParentGroups);
    table.add<RectMask>("RectMask");
    table.add<Mask>("Mask").with("shown", &Mask::showsShape, &Mask::setShowsShape);

    graphic(table.add<Image>("Image"))
        .with("sprite", &Image::sprite, &Image::setSprite)
        .with("type", &Image::type, &Image::setType)
        .with("fill", &Image::fill, &Image::setFill)
        .with("amount", &Image::fillAmount, &Image::setFillAmount)
        .with("keepShape", &Image::preservesAspect, &Image::setPreservesAspect);
    // The getter answers with an empty pointer whatever the image shows; this value can be set but
    // not read back.
    graphic(table.add<RawImage>("RawImage"))
        .with(
            "texture", [](const RawImage&) { return std::shared_ptr<Texture>(); },
            [](RawImage& image, std::shared_ptr<Texture> texture) { image.setTexture(std::move(texture)); });
    // The row is kept in a variable for the calls of style that follow. Each of them gets a copy
    // and its result is dropped, yet the names reach the table.
    auto text = graphic(table.add<Text>("Text")).with("text", &Text::text, &Text::setText);
    style(text, "font", &TextStyle::font);
    style(text, "fontSize", &TextStyle::size);
    style(text, "bold", &TextStyle::bold);
    style(text, "italic", &TextStyle::italic);
    style(text, "align", &TextStyle::align);
    style(text, "lineSpacing", &TextStyle::lineSpacing);
    style(text, "wrap", &TextStyle::wraps);
    style(text, "truncate", &TextStyle::truncates);
    style(text, "markup", &TextStyle::markup);
    style(text, "fit", &TextStyle::fitMinimum);

    table.add<Shadow>("Shadow")
        .with("color", &Shadow::color, &Shadow::setColor)
        .with("offset", &Shadow::offset, &Shadow::setOffset);
    table.add<Outline>("Outline")
        .with("color", &Outline::color, &Outline::setColor)
        .with("width", &Outline::width, &Outline::setWidth);

    line(table.add<HorizontalLayout>("HorizontalLayout"));
    line(table.add<VerticalLayout>("VerticalLayout"));
    layout(table.add<GridLayout>("GridLayout"))
        .with("cell", &GridLayout::cellSize, &GridLayout::setCellSize)
        .with("columns", &GridLayout::columns, &GridLayout::setColumns);
    table.add<LayoutElement>("LayoutElement")
        .with("size", &LayoutElement::size, &LayoutElement::setSize)
        .with("ignored", &LayoutElement::isIgnored, &LayoutElement::setIgnored);
    auto fitter = table.add<ContentSizeFitter>("ContentSizeFitter");
    // Axis 0 is the width and axis 1 the height, and both use the same fits and setFits. The
    // lambdas copy axis, as the loop variable is gone by the time they run.
    for (const int axis : {0, 1})
        fitter.with(
            axis == 0 ? "width" : "height", [axis](const ContentSizeFitter& fitter) { return fitter.fits(axis); },
            [axis](ContentSizeFitter& fitter, bool fits) { fitter.setFits(axis, fits); });

    particles(table.add<ParticleSystem>("ParticleSystem"));
    table.add<Model>("Model")
        .with("file", &Model::file, &Model::setFile)
        .with("order", &Model::sortingOrder, &Model::setSortingOrder)
        .with("casts", &Model::casts, &Model::setCasts);
    table.add<Light>("Light")
        .with("color", &Light::color)
        .with("intensity", &Light::intensity)
        .with("reach", &Light::reach)
        .with("shadow", &Light::shadow);
    table.add<Environment>("Environment")
        .with("above", &Environment::above)
        .with("below", &Environment::below)
        .with("sky", &Environment::sky)
        .with("fog", &Environment::fog)
        .with("fogStart", &Environment::fogStart)
        .with("fogEnd", &Environment::fogEnd)
        .with("fogDensity", &Environment::fogDensity)
        .with("fogSquared", &Environment::fogSquared);
    table.add<Camera>("Camera")
        .with("depth", &Camera::depth)
        .with("layers", &Camera::layers)
        .with("clear", &Camera::clear)
        .with("background", &Camera::background)
        .with("smooth", &Camera::smooth)
        .with("orthographic", &Camera::orthographic)
        .with("halfHeight", &Camera::halfHeight)
        .with("fieldOfView", &Camera::fieldOfView)
        .with("near", &Camera::near)
        .with("far", &Camera::far);

    // Only the plain values are tied here; the states of an animator are read by readClips. Its
    // name is in lower case, like those of the elements, and no element line below mentions it.
    table.add<Animator>("animator").with("speed", &Animator::speed).with("realTime", &Animator::realTime);
    tween(table.add<PositionTween>("PositionTween"));
    tween(table.add<ScaleTween>("ScaleTween"));
    tween(table.add<AlphaTween>("AlphaTween"));

    // The elements for things in space, here and at solid, pass false as the third argument; those
    // of the canvas further down leave it at its default.
    table.element("camera", {"Camera"}, false);
    table.element("light", {"Light"}, false);
    table.element("model", {"Model"}, false);
    table.element("particles", {"ParticleSystem"}, false);

    // The widget rows hold the tints, whether the widget can be used and, but for the button, its
    // value. Sprite, color and touch come from the Image that the button, toggle, input and slider
    // elements carry beside the widget.
    widget(table.add<Button>("Button"));
    widget(table.add<Toggle>("Toggle")).with("on", &Toggle::isOn, &Toggle::setOn);
    table.add<ToggleGroup>("ToggleGroup").with("allowsNone", &ToggleGroup::allowsNone);
    widget(table.add<Slider>("Slider")).with("value", &Slider::value, &Slider::setValue);
    widget(table.add<InputField>("InputField")).with("text", &InputField::text, &InputField::setText);
    table.add<ScrollView>("ScrollView");
    table.add<Solid>("Solid");
    table.element("solid", {"Solid"}, false);
    table.add<Collider>("Collider");
    table.add<Movie>("Movie");

    table.element("canvas", {"Canvas"});
    table.element("button", {"Image", "Button"});
    table.element("toggle", {"Image", "Toggle"});
    table.element("input", {"Image", "InputField"});
    table.element("row", {"HorizontalLayout"});
    table.element("column", {"VerticalLayout"});
    table.element("grid", {"GridLayout"});
    table.element("slider", {"Slider", "Image"});
    table.element("scroll", {"Image", "ScrollView"});  // an image, so that fingers meet something everywhere
    table.element("image", {"Image"});
    table.element("picture", {"RawImage"});
    table.element("text", {"Text"});
}

}  // namespace engine
