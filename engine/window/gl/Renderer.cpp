/*
 * Draws the live cameras in order of their depth, then the overlays, and skips the frame when
 * nothing has changed. For each camera it finds the lights, takes the draw list, draws the shadow
 * map if one is needed, fills the uniform block Scene and goes through the canvases and meshes.
 * The shadow pass and the picture share the buffer scene_, lit_ and the state of OpenGL, so their
 * order matters. Programs and the GPU's copies of shapes are made when first needed and then kept.
 */
#include "engine/window/gl/Renderer.h"

#include "engine/assets/Texture.h"
#include "engine/canvas/CanvasMesh.h"
#include "engine/device/Screen.h"
#include "engine/space/Camera.h"
#include "engine/space/Effort.h"
#include "engine/space/Environment.h"
#include "engine/space/Light.h"
#include "engine/space/RenderTexture.h"
#include "engine/window/gl/Program.h"
#include "engine/window/gl/pictures.h"
#include "engine/world/Node.h"

namespace engine::gl {
namespace {

const std::string canvasShader = "canvas", meshShader = "standard";
const Material plainCanvas(canvasShader);

// What all shaders know: the block Scene in common.glsl.
struct Scene {
    // Goes to the GPU byte for byte, so order and types have to match the block. mat4 and vec4
    // pack without gaps in std140; a vec3 would be padded there but not here.
    glm::mat4 view, projection;
    glm::vec4 eye, clock;
    glm::vec4 toLight, light, above, below;
    glm::vec4 fog, fogRange;
    glm::mat4 toShadows;
    glm::vec4 shadow, shadowPixel;
};

glm::vec4 vector(Color color) { return {color.r, color.g, color.b, color.a}; }

// Light adds up in other numbers than those that screens show.
glm::vec3 asLight(Color color) { return glm::pow(glm::vec3(vector(color)), glm::vec3(2.2f)); }

// The GPU's copy of a canvas's or figure's shape.
struct Shape {
    Object layout = Object::vertices(), vertices = Object::buffer(), indices = Object::buffer();
    std::optional<uint32_t> version;
    std::optional<MeshBalls> balls;  // of a figure that casts shadows
};

// These numbers are the attribute locations that Program::load binds.
enum Attribute { Position, Uv, Color, Normal, Bones, Weights };

// glVertexAttribPointer remembers the buffer bound to GL_ARRAY_BUFFER, so the vertices have to be
// bound before. The count of floats comes from the member's size, a vec3 giving 12 / 4 = 3, while
// byte members are taken as four. With share a byte from 0 to 255 arrives as 0 to 1; without it 7
// arrives as 7.0.
template <class Vertex, class Member>
void lay(Attribute attribute, Member Vertex::*member, GLenum type, bool share) {
    static const Vertex vertex{};
    const auto offset = reinterpret_cast<const char*>(&(vertex.*member)) - reinterpret_cast<const char*>(&vertex);
    const int size = type == GL_FLOAT ? sizeof(Member) / sizeof(float) : 4;
    glEnableVertexAttribArray(attribute);
    glVertexAttribPointer(attribute, size, type, share, sizeof(Vertex), reinterpret_cast<const void*>(offset));
}

// Leaves the buffer bound. The binding of an index buffer belongs to the bound vertex array, so
// the layout has to be bound first.
template <class T>
void upload(GLenum target, GLuint buffer, std::span<const T> content, GLenum use = GL_DYNAMIC_DRAW) {
    glBindBuffer(target, buffer);
    glBufferData(target, GLsizeiptr(content.size_bytes()), content.data(), use);
}

void setBlending(int source, int target) {
    // What a shader gives is multiplied by its opacity already.
    const auto factor = [](int number) {
        // 5, the opacity, becomes one as well, since the colour carries it already: the pair 5 and
        // 10 turns into GL_ONE and GL_ONE_MINUS_SRC_ALPHA.
        return number == 0 ? GL_ZERO : number == 10 ? GL_ONE_MINUS_SRC_ALPHA : GL_ONE;
    };
    const bool adds = target == 1;
    glBlendFuncSeparate(factor(source), factor(target), adds ? GL_ZERO : GL_ONE, adds ? GL_ONE : factor(target));
}

void toggle(GLenum ability, bool on) { on ? glEnable(ability) : glDisable(ability); }

// Each pixel's stencil has two halves: canvases count in the lower one how deep in their masks it lies, and materials
// leave marks in the upper one for each other.
void setStencil(const Material& material, const CanvasBatch& batch = {}) {
    using Mask = CanvasBatch::Mask;
    // Depths run from 0 to 15 and marks from 16 to 240, so neither spills into the other; a
    // _Stencil of 35 is cut to 32.
    constexpr GLuint depths = 0x0f, marks = 0xf0;
    const auto property = [&](const char* name, int missing = 0) {
        return int(material.get<float>(name, float(missing)));
    };
    const bool isShape = batch.mask != Mask::Cut;
    const int mark = isShape ? 0 : property("_Stencil") & int(marks);
    toggle(GL_STENCIL_TEST, isShape || batch.maskDepth > 0 || mark);

    GLenum test = GL_EQUAL, change = GL_KEEP;
    GLuint tested = depths, changed = depths;
    if (isShape) {
        // Counts only where the depth fits, and only in the lower half: writing at maskDepth 2
        // makes 2 into 3, and taking away at maskDepth 3 makes 3 into 2.
        change = batch.mask == Mask::Write ? GL_INCR : GL_DECR;
    } else if (mark && property("_StencilOp") == 8) {
        // GL_REPLACE would write the whole reference, mark and depth, but the stencil mask lets
        // only the mark through.
        change = GL_REPLACE;
        changed = marks;
    } else if (const int compared = mark ? property("_StencilComp") : 0; compared == 4) {
        // Both halves have to fit: mark 32 at depth 1 asks for a stencil of 33.
        tested = depths | marks;
    } else if (compared == 5) {
        test = GL_NOTEQUAL;
        tested = marks;
    }
    glStencilFunc(test, mark | batch.maskDepth, tested);
    glStencilMask(changed);
    glStencilOp(GL_KEEP, GL_KEEP, change);
    const GLboolean visible = !isShape && property("_ColorMask", 15) != 0;
    glColorMask(visible, visible, visible, visible);
}

}  // namespace

Renderer::Renderer()
    : list_([this](const Material& material) {
          if (material.queue >= 0) return material.queue;
          const Program* program = this->program(material.shader(), meshShader);
          return program ? int(program->missing("_Queue").x) : 0;
      }),
      white_(std::make_shared<Texture>(1, 1, std::vector<uint8_t>(4, 255))) {
    glEnable(GL_SCISSOR_TEST);
    glEnable(GL_BLEND);
    glBindBufferBase(GL_UNIFORM_BUFFER, 0, scene_);
    // Gives the buffer its full size, as drawMesh later overwrites just the start of it with
    // glBufferSubData.
    upload(GL_UNIFORM_BUFFER, bones_, std::span<const glm::mat4>(std::vector<glm::mat4>(Mesh::maxBones, glm::mat4(1))));
    glBindBufferBase(GL_UNIFORM_BUFFER, 1, bones_);
}

// Stands here because the header only declares Program, and unique_ptr needs the whole type to
// delete it.
Renderer::~Renderer() = default;

bool Renderer::draw() {
    // Comes before the early return, so that what was let go of is freed in still frames too.
    lifetime_.tidy();
    setAnisotropy(Effort::current().anisotropy);
    if (still_.isSame()) return false;
    const glm::ivec2 size = screen().size;
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glViewport(0, 0, size.x, size.y);
    // The scissor test stays on and bounds glClear as well, so the last camera's rectangle has to
    // be widened first.
    glScissor(0, 0, size.x, size.y);
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);

    std::vector<const Camera*> cameras;
    for (const Camera* camera : Listed<Camera>::all())
        if (camera->isLive()) cameras.push_back(camera);
    std::ranges::stable_sort(cameras, {}, &Camera::depth);
    for (const Camera* camera : cameras) {
        draw(*camera, "");
        camera->onDrawn(*this);
    }
    drawOverlays();
    return true;
}

void Renderer::fill(const RenderTexture* target, const Material& material) {
    const glm::ivec2 size = target ? glm::ivec2(target->width(), target->height()) : screen().size;
    if (target) begin(*target);
    glViewport(0, 0, size.x, size.y);
    glScissor(0, 0, size.x, size.y);
    setScene(nullptr, target != nullptr);
    fill(material);
    if (target) finish(*target);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

// A shader that isn't empty replaces those of canvases and meshes, though not the sky's, and turns
// lamps and shadows off.
void Renderer::draw(const Camera& camera, const std::string& shader) {
    shaderForAll_ = shader;
    findLights(&camera);
    const RenderTexture* target = camera.target.get();
    const glm::vec2 whole = target ? glm::vec2(target->width(), target->height()) : glm::vec2(screen().size);
    // Textures are kept upside down, so that they begin with the upper row as all pictures do.
    const Rect part = target ? Rect{{camera.viewport.min.x, 1 - camera.viewport.max.y},
                                    {camera.viewport.max.x, 1 - camera.viewport.min.y}}
                             : camera.viewport;
    // Both edges are rounded rather than the width, so that neighbours meet exactly: at 100 pixels
    // a border at 0.333 falls on 33 and leaves widths of 33 and 67.
    const glm::ivec2 corner = glm::round(whole * part.min), size = glm::round(whole * part.max) - glm::vec2(corner);
    if (size.x <= 0 || size.y <= 0) return;

    const auto& draws = list_.see(camera);
    // Has to be done before this camera's Scene is uploaded, since castShadows puts the light's
    // view into the same buffer.
    if (lit_ & (WithHardShadows | WithSoftShadows)) castShadows(camera, draws);

    // The picture then goes into a texture as large as the viewport, starting at its corner 0, and
    // is laid on the screen at the end.
    const bool goesThrough = camera.smooth && !target;
    if (goesThrough) {
        if (!smoothed_ || glm::ivec2(smoothed_->width(), smoothed_->height()) != size)
            smoothed_ = std::make_shared<RenderTexture>(size.x, size.y, 4);
        target = smoothed_.get();
    }
    target ? begin(*target) : glBindFramebuffer(GL_FRAMEBUFFER, 0);
    const auto limit = [size](glm::ivec2 corner) {
        glViewport(corner.x, corner.y, size.x, size.y);
        glScissor(corner.x, corner.y, size.x, size.y);
    };
    limit(goesThrough ? glm::ivec2(0) : corner);

    using Clear = Camera::Clear;
    const bool keeps = camera.clear == Clear::Depth || camera.clear == Clear::Nothing;
    // Written as engine::Color because the enumerator Color hides the type here.
    const engine::Color background = keeps ? clear : camera.background;
    // glClear obeys the write masks, which the last material may have left shut.
    glDepthMask(GL_TRUE);
    glStencilMask(0xff);
    glClearColor(background.r, background.g, background.b, background.a);
    // The texture in between is cleared whatever the camera says, as it may hold an older picture.
    // Otherwise Clear::Depth keeps the colours and Clear::Nothing keeps everything.
    if (camera.clear != Clear::Nothing || goesThrough)
        glClear(GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT | (keeps && !goesThrough ? 0 : GL_COLOR_BUFFER_BIT));
    setScene(&camera, target != nullptr);
    if (const auto around = Environment::current(); around && around->sky && camera.clear == Clear::Sky)
        fill(*around->sky);
    draw(draws);
    if (!target) return;
    finish(*target);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    if (!goesThrough) return;
    limit(corner);
    setScene(&camera, false);
    Material picture("picture");
    picture.set("_MainTex", smoothed_);
    fill(picture);
}

// Lights

// A camera's own layers have the first say in which sun there is.
void Renderer::findLights(const Camera* camera) {
    const auto isNear = [&](const Light& light) { return camera && camera->sees(light.node()); };
    sun_ = nullptr;
    lamps_.clear();
    lit_ = 0;
    for (const Light* light : Listed<Light>::all()) {
        if (!light->isLive()) continue;
        if (light->reach > 0 && isNear(*light))
            lamps_.push_back({light->node().position(), light->reach, asLight(light->color) * light->intensity});
        // A light without reach is a sun. The first is kept unless it isn't near and a later one
        // is: of A unseen, B seen and C seen, B is taken. Without a camera none is near, so the
        // first live one stays.
        if (light->reach == 0 && (!sun_ || (isNear(*light) && !isNear(*sun_)))) sun_ = light;
    }
    if (!camera || !shaderForAll_.empty()) return;
    const Effort& effort = Effort::current();
    if (effort.lights > 1 && !lamps_.empty()) lit_ |= ByLamps;
    if (effort.shadowSize > 0 && sun_ && sun_->shadow.a > 0) lit_ |= effort.soft ? WithSoftShadows : WithHardShadows;
}

void Renderer::castShadows(const Camera& camera, const std::vector<DrawList::Draw>& draws) {
    std::vector<const DrawList::Draw*> casters;
    std::vector<Ball> balls;
    for (const DrawList::Draw& draw : draws) {
        const Program* program = draw.mesh ? this->program(draw.material->shader(), meshShader) : nullptr;
        if (!program || draw.material->get("_Casts", program->missing("_Casts").x) == 0) continue;
        casters.push_back(&draw);
        Shape& shape = Lifetime::copy<Shape>(draw.mesh->device);
        // version isn't updated here, because drawMesh still has to see that the vertices are old;
        // it sets the version when it uploads them.
        if (!shape.balls || shape.version != draw.mesh->version) shape.balls.emplace(*draw.mesh);
        shape.balls->place(draw.world, draw.bones, balls);
    }
    // Without casters no map is drawn, so programs that read it mustn't be chosen.
    if (casters.empty()) lit_ &= ~(WithHardShadows | WithSoftShadows);
    if (casters.empty()) return;
    shadows_.begin(Effort::current().shadowSize);
    shadows_.frame.fit(sun_->node().rotation(), balls, camera, Effort::current().shadowSize);
    Scene scene{};
    scene.view = shadows_.frame.view();
    scene.projection = shadows_.frame.projection();
    upload(GL_UNIFORM_BUFFER, scene_, std::span<const Scene>(&scene, 1));

    // The far sides cast them, so that no surface in the light is taken for one behind it.
    glFrontFace(GL_CCW);
    // Casting stands alone here, so programOf picks the CASTING programs of lit shaders and
    // drawMesh sets no lamps. The camera's own lights come back afterwards.
    const int lit = std::exchange(lit_, Casting);
    boundBones_ = nullptr;
    for (const DrawList::Draw* draw : casters) drawMesh(*draw);
    lit_ = lit;
    shadows_.finish();
}

// Those that shine most on what stands there.
void Renderer::setLamps(const Program& program, glm::vec3 place) {
    // The sun takes one of the lights. ByLamps is set only when Effort allows more than 1, so
    // taking it off can't go below 0; with 4 allowed and ten lamps, three are used.
    const size_t count = std::min(lamps_.size(), size_t(std::min(Effort::current().lights, Effort::maxLights) - 1));
    // Measured in reaches: a lamp 10 away that reaches 20 counts 0.5 and goes before one 3 away
    // that reaches 4, at 0.75.
    const auto distance = [&](const Lamp& lamp) { return glm::distance(lamp.place, place) / lamp.reach; };
    if (count < lamps_.size()) std::ranges::partial_sort(lamps_, lamps_.begin() + ptrdiff_t(count), {}, distance);
    glm::vec4 places[Effort::maxLights - 1], lights[Effort::maxLights - 1];
    for (size_t i = 0; i < count; ++i) {
        // Times the squared distance this is 1 at the end of the reach; a reach of 4 gives 0.0625.
        places[i] = {lamps_[i].place, 1 / (lamps_[i].reach * lamps_[i].reach)};
        lights[i] = {lamps_[i].light, 0};
    }
    program.setLamps({places, count}, {lights, count});
}

// Scenes

void Renderer::drawOverlays() {
    shaderForAll_.clear();
    findLights(nullptr);
    const glm::ivec2 size = screen().size;
    const auto& draws = list_.seeOverlays(size);
    if (draws.empty()) return;
    glViewport(0, 0, size.x, size.y);
    glScissor(0, 0, size.x, size.y);
    glDepthMask(GL_TRUE);
    glStencilMask(0xff);
    // Keeps the colours but forgets the cameras' depths, so that nothing in the world hides an
    // overlay.
    glClear(GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
    setScene(nullptr, false);
    draw(draws);
}

// Fills the whole block anew, and what isn't set is 0: without a sun there is neither its light
// nor its shadow. Call it after the list has seen, the lights are found and the shadows are cast,
// as it takes from all three.
void Renderer::setScene(const Camera* camera, bool upsideDown) {
    Scene scene{};
    scene.view = list_.view();
    scene.projection = list_.projection();
    // Negating y mirrors the picture, which turns the winding round, so the front face changes
    // with it.
    if (upsideDown)
        for (int column = 0; column < 4; ++column) scene.projection[column].y *= -1;
    glFrontFace(upsideDown ? GL_CCW : GL_CW);
    if (camera) scene.eye = glm::vec4(camera->node().position(), 1);
    // Starts again each hour, so that a float still has fine steps: 7205 seconds become 5.
    scene.clock = glm::vec4(float(std::fmod(frameTime().time, 3600)));
    if (sun_) {
        scene.toLight = glm::vec4(sun_->node().rotation() * glm::vec3(0, 0, -1), 0);
        scene.light = vector(sun_->color * sun_->intensity);
        scene.shadow = vector(sun_->shadow);
        scene.toShadows = shadows_.frame.toMap();
        scene.shadowPixel = {1 / float(std::max(Effort::current().shadowSize, 1)), shadows_.frame.pixelSize(), 0, 0};
    }
    scene.above = vector(Environment::usualAbove);
    scene.below = vector(Environment::usualBelow);
    if (const auto around = Environment::current()) {
        scene.above = vector(around->above);
        scene.below = vector(around->below);
        scene.fog = vector(around->fog);
        const float range = around->fogEnd - around->fogStart;
        // An end at or before the start gives 0 instead of dividing by it; from 10 to 60 the
        // factor is 1 / 50 = 0.02.
        scene.fogRange = {around->fogStart, range > 0 ? 1 / range : 0, around->fogDensity, around->fogSquared ? 1 : 0};
    }
    upload(GL_UNIFORM_BUFFER, scene_, std::span<const Scene>(&scene, 1));
}

// One triangle without attributes, so the shader has to place the three corners itself, as by
// gl_VertexID. setStencil isn't called, so the stencil and colour mask that were left hold here.
void Renderer::fill(const Material& material) {
    const Program* program = this->program(material.shader(), "");
    if (!program) return;
    use(*program, material);
    glBindVertexArray(nothing_);
    glDrawArrays(GL_TRIANGLES, 0, 3);
}

void Renderer::draw(const std::vector<DrawList::Draw>& draws) {
    // Bones are known by their address, which may hold others since the last list.
    boundBones_ = nullptr;
    for (const DrawList::Draw& draw : draws) draw.canvas ? drawCanvas(draw) : drawMesh(draw);
    // Puts stencil and colour mask back to those of a plain canvas, since later clears and fills
    // go by the colour mask they find.
    setStencil(plainCanvas);
}

void Renderer::drawCanvas(const DrawList::Draw& draw) {
    const CanvasMesh& mesh = *draw.canvas;
    Shape& shape = Lifetime::copy<Shape>(mesh.device);
    glBindVertexArray(shape.layout);
    if (shape.version != mesh.version) {
        const bool isNew = !shape.version;
        shape.version = mesh.version;
        upload(GL_ARRAY_BUFFER, shape.vertices, std::span(mesh.vertices));
        // The layout remembers its buffers by name, and new content doesn't change the name, so
        // this is done once.
        if (isNew) {
            lay(Position, &CanvasVertex::position, GL_FLOAT, false);
            lay(Uv, &CanvasVertex::uv, GL_FLOAT, false);
            lay(Color, &CanvasVertex::color, GL_UNSIGNED_BYTE, true);
        }
    }
    for (const CanvasBatch& batch : mesh.batches) {
        const Material& material = batch.material ? *batch.material : plainCanvas;
        const bool isPlain = std::visit([](const auto& texture) { return !texture; }, batch.texture);
        const bool isWhole = material.shader() == canvasShader && material.properties().empty() && !batch.clip &&
                             batch.mask == CanvasBatch::Mask::Cut && batch.maskDepth == 0 && shaderForAll_.empty();
        const Program* program =
            isWhole ? this->program(isPlain ? "fill" : "whole", canvasShader) : programOf(material, canvasShader);
        if (!program) continue;
        const auto picture = std::visit([](const auto& texture) { return Material::Value(texture); }, batch.texture);
        // The batch's texture goes before the material's _MainTex. An empty one is passed on too
        // and ends as white in bind.
        use(*program, material, picture);
        program->setWorld(draw.world);
        const Rect clip = batch.clip.value_or(Rect{glm::vec2(-1e9f), glm::vec2(1e9f)});
        program->setClip({clip.min, clip.max});
        setStencil(material, batch);
        glDrawArrays(GL_TRIANGLES, batch.firstVertex, batch.vertexCount);
    }
}

void Renderer::drawMesh(const DrawList::Draw& draw) {
    const Mesh& mesh = *draw.mesh;
    const Program* program = programOf(*draw.material, meshShader);
    if (!program || draw.part.indexCount == 0) return;
    Shape& shape = Lifetime::copy<Shape>(mesh.device);
    glBindVertexArray(shape.layout);
    if (shape.version != mesh.version) {
        const bool isNew = !shape.version;
        shape.version = mesh.version;
        upload(GL_ARRAY_BUFFER, shape.vertices, std::span(mesh.vertices));
        upload(GL_ELEMENT_ARRAY_BUFFER, shape.indices, std::span(mesh.indices));
        if (isNew) {
            lay(Position, &MeshVertex::position, GL_FLOAT, false);
            lay(Uv, &MeshVertex::uv, GL_FLOAT, false);
            lay(Color, &MeshVertex::color, GL_UNSIGNED_BYTE, true);
            lay(Normal, &MeshVertex::normal, GL_FLOAT, false);
            lay(Bones, &MeshVertex::bones, GL_UNSIGNED_BYTE, false);
            lay(Weights, &MeshVertex::weights, GL_UNSIGNED_BYTE, true);
        }
    }
    // Draws in a row with the same bones upload them once. Bones past Mesh::maxBones are left out,
    // as the buffer ends there.
    if (!draw.bones.empty() && draw.bones.data() != boundBones_) {
        boundBones_ = draw.bones.data();
        const auto known = draw.bones.first(std::min(draw.bones.size(), Mesh::maxBones));
        glBindBuffer(GL_UNIFORM_BUFFER, bones_);
        glBufferSubData(GL_UNIFORM_BUFFER, 0, GLsizeiptr(known.size_bytes()), known.data());
    }
    use(*program, *draw.material);
    program->setWorld(draw.world);
    program->setSkinned(!draw.bones.empty());
    if (lit_ & ByLamps) setLamps(*program, draw.world[3]);
    setStencil(*draw.material);
    // The offset is in bytes: a firstIndex of 300 becomes 1200.
    glDrawElements(GL_TRIANGLES, draw.part.indexCount, GL_UNSIGNED_INT,
                   reinterpret_cast<const void*>(size_t(draw.part.firstIndex) * sizeof(uint32_t)));
}

// Materials

const Program* Renderer::program(const std::string& name, const std::string& standIn, int lit) {
    // A failed load is kept as null, so a broken shader is compiled and logged once for each lit.
    // lit has to lie between 0 and Casting: lamps with soft shadows make 1 + 4 = 5, and Casting,
    // 8, comes alone.
    const auto [entry, isNew] = programs_[lit].try_emplace(name);
    if (isNew) {
        std::string defined;
        for (const auto& [kind, word] : {std::pair(ByLamps, "LAMPS"),
                                         {WithHardShadows, "HARD_SHADOWS"},
                                         {WithSoftShadows, "SOFT_SHADOWS"},
                                         {Casting, "CASTING"}})
            if (lit & kind) defined += std::string("#define ") + word + '\n';
        entry->second = Program::load(name, defined);
    }
    if (entry->second || standIn.empty() || name == standIn) return entry->second.get();
    return program(standIn, standIn, lit);
}

const Program* Renderer::programOf(const Material& material, const std::string& standIn) {
    const std::string& name = shaderForAll_.empty() ? material.shader() : shaderForAll_;
    // Needed even where there is light, since the plain program tells whether the shader cares for
    // it.
    const Program* plain = program(name, standIn);
    return lit_ && plain && plain->isLit() ? program(name, standIn, lit_) : plain;
}

// A program keeps its uniforms from the last material, so all are set each time. A value comes
// from picture, then the material, then Material::common(), then the shader's default; one of the
// wrong type counts as not set.
void Renderer::use(const Program& program, const Material& material, const std::optional<Material::Value>& picture) {
    program.use();
    const auto find = [&](const std::string& name) -> const Material::Value* {
        if (picture && name == "_MainTex") return &*picture;
        for (const Material* one : {&material, static_cast<const Material*>(&Material::common())})
            if (const auto found = one->properties().find(name); found != one->properties().end())
                return &found->second;
        return nullptr;
    };
    for (const Program::Uniform& uniform : program.uniforms()) {
        const Material::Value* value = find(uniform.name);
        if (uniform.type == GL_SAMPLER_2D) {
            glActiveTexture(GL_TEXTURE0 + GLenum(uniform.unit));
            bind(value);
        } else if (uniform.type == GL_FLOAT) {
            const float* number = value ? std::get_if<float>(value) : nullptr;
            glUniform1f(uniform.location, number ? *number : uniform.missing.x);
        } else if (uniform.type == GL_FLOAT_VEC4) {
            const auto* numbers = value ? std::get_if<glm::vec4>(value) : nullptr;
            glUniform4fv(uniform.location, 1, numbers ? &(*numbers)[0] : &uniform.missing[0]);
        } else if (uniform.type == GL_FLOAT_MAT4) {
            static const glm::mat4 none(1);
            const auto* matrix = value ? std::get_if<glm::mat4>(value) : nullptr;
            glUniformMatrix4fv(uniform.location, 1, GL_FALSE, matrix ? &(*matrix)[0][0] : &none[0][0]);
        }
    }
    const auto state = [&](const char* name) { return int(material.get<float>(name, program.missing(name).x)); };
    setBlending(state("_SrcBlend"), state("_DstBlend"));
    const bool hidden = state("_ZTest") != 0, hides = state("_ZWrite") != 0;
    // With the depth test off OpenGL writes no depth either, so a material that only hides others
    // keeps it on with GL_ALWAYS.
    toggle(GL_DEPTH_TEST, hidden || hides);
    glDepthFunc(hidden ? GL_LEQUAL : GL_ALWAYS);
    glDepthMask(hides);
    toggle(GL_CULL_FACE, state("_Cull") != 0);
}

// Works on the texture unit made active before. Whatever yields no texture becomes white, which
// leaves a colour multiplied by it unchanged.
void Renderer::bind(const Material::Value* value) {
    GLuint texture = 0;
    if (value) {
        if (const auto* picture = std::get_if<std::shared_ptr<Texture>>(value); picture && *picture)
            texture = textureOf(**picture);
        if (const auto* picture = std::get_if<std::shared_ptr<RenderTexture>>(value); picture && *picture)
            texture = textureOf(**picture);
    }
    glBindTexture(GL_TEXTURE_2D, texture ? texture : textureOf(*white_));
}

}  // namespace engine::gl
