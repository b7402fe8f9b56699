/*
 * Runs the last part of a frame: it tells components whether they came into view or left it, draws
 * the cameras in order, and then the UI that belongs to no camera. Object renderers register here,
 * and each remembers its index in the shared array. One View and one DrawList are reused from
 * camera to camera: DrawScene fills them, sorts the list and hands both to the renderer.
 */
#include "engine/render/Drawing.h"

#include <algorithm>
#include <vector>

#include "engine/core/Log.h"
#include "engine/render/Camera.h"
#include "engine/render/DebugDraw.h"
#include "engine/render/Environment.h"
#include "engine/render/ObjectRenderer.h"
#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"

namespace engine {

namespace {
std::vector<ObjectRenderer*> renderers;
/// Renderers that were switched off while they were visible, and have not been told yet.
std::vector<Ref<ObjectRenderer>> left;

// Kept, so that a frame needs no new memory.
std::vector<View> views;
std::vector<Ref<Camera>> switchedOn;
std::vector<Ref<ObjectRenderer>> changed;
std::vector<Ref<Component>> told;
View view;
DrawList list;

void Tell(ObjectRenderer& renderer, bool isVisible) {
    // A copy, because a component may add or remove components while it is told.
    told.assign(renderer.Object()->Components().begin(), renderer.Object()->Components().end());
    for (const auto& component : told)
        if (component)
            Contain([&] { isVisible ? component->OnBecameVisible() : component->OnBecameInvisible(); },
                    component);
    told.clear();
}

void DrawUi(const Camera& camera, RenderTarget* target) {
    for (UiLayer* layer : UiLayer::Shown())
        if (layer->UiCamera() == &camera)
            Renderer::Active().DrawUi(
                {layer->UiDraws(), view.toPicture * layer->UiToWorld(), camera.layerMask, target});
}

void DrawOverlays() {
    for (UiLayer* layer : UiLayer::Shown()) {
        if (layer->UiCamera()) continue;
        const Vector2 size = layer->UiSize();
        // The layer's origin lies in the middle of the picture: with a width of 800, x = 400
        // becomes 1, the right edge.
        Renderer::Active().DrawUi({layer->UiDraws(), Matrix4::Scale({2 / size.x, 2 / size.y, 0})});
    }
}

void AddSky() {
    const Environment* air = Environment::Current();
    if (view.clearMode != ClearMode::Sky || !air || !air->sky) return;
    // The corners span the whole picture at the far end of the cube from -1 to 1, so they do not
    // depend on where the camera stands.
    auto corners = list.AddQuads(*air->sky, nullptr, 1, 0, 0);
    corners[0].position = {-1, -1, 1};
    corners[1].position = {-1, 1, 1};
    corners[2].position = {1, 1, 1};
    corners[3].position = {1, -1, 1};
}
}  // namespace

void Drawing::Add(ObjectRenderer& renderer) {
    renderer._place = static_cast<int>(renderers.size());
    renderers.push_back(&renderer);
}

void Drawing::Remove(ObjectRenderer& renderer) {
    // The last renderer fills the gap, which needs no search and no shifting. If the removed one
    // is itself the last, both assignments change nothing.
    renderers.back()->_place = renderer._place;
    renderers[static_cast<size_t>(renderer._place)] = renderers.back();
    renderers.pop_back();
    // It is no longer in the array, so TellVisibility can learn only from here that it went out of
    // view.
    if (renderer._wasVisible) left.push_back(&renderer);
}

void Drawing::Frame() {
    // Comes before the check, so that components are told even when nothing is drawn.
    TellVisibility();
    if (!Renderer::Active().IsDrawing()) return;
    // A hook may switch cameras on and off.
    switchedOn.assign(Camera::All().begin(), Camera::All().end());
    // An earlier camera's hook may have switched this one off, so it is asked again. One that was
    // switched on meanwhile waits for the next frame.
    for (const auto& camera : switchedOn)
        if (camera->IsRunning()) Draw(*camera);
    switchedOn.clear();
    DrawOverlays();
    DebugDraw::Clear();
}

void Drawing::Reset() { left.clear(); }

bool Drawing::Prepare(const std::vector<Ref<SceneObject>>& objects) {
    if (!Renderer::Active().IsDrawing()) return true;
    if (!Preparations::AreDone()) return false;
    // The first material for which the renderer answers true ends the call, and the rest is left
    // for later frames.
    for (const auto& object : objects)
        for (const ObjectRenderer* renderer : object->GetAllInChildren<ObjectRenderer>(true))
            for (const auto& material : renderer->Materials())
                if (material && Renderer::Active().Prepare(*material)) return false;
    return true;
}

void Drawing::TellVisibility() {
    const auto change = [](ObjectRenderer* renderer) {
        renderer->_wasVisible = !renderer->_wasVisible;
        changed.push_back(renderer);
    };
    views.resize(Camera::All().size());
    for (size_t i = 0; i < views.size(); ++i) views[i].Look(*Camera::All()[i]);
    for (ObjectRenderer* renderer : renderers) {
        const Bounds box = renderer->Box();
        const int layer = renderer->Object()->Layer();
        const bool isVisible =
            std::any_of(views.begin(), views.end(), [&](const View& one) { return one.Sees(box, layer); });
        if (isVisible != renderer->_wasVisible) change(renderer);
    }
    // One that runs again was handled above. One that was switched off twice may stand here twice,
    // but the first change clears its flag and the second entry is skipped.
    for (const auto& renderer : left)
        if (renderer && renderer->_wasVisible && !renderer->IsRunning()) change(renderer);
    // Cleared before anyone is told: a renderer that a component switches off meanwhile must stay
    // noted for the next frame.
    left.clear();

    for (const auto& renderer : changed)
        if (renderer) Tell(*renderer, renderer->_wasVisible);
    changed.clear();
}

void Drawing::Draw(Camera& camera) {
    if (!Renderer::Active().IsDrawing()) return;
    if (camera.imagePasses.empty()) {
        for (auto& picture : camera._pictures) picture = nullptr;
        DrawScene(camera, camera.target);
    } else {
        PreparePictures(camera);
        DrawScene(camera, camera._pictures[0]);
        RunImagePasses(camera);
    }
    Contain([&] { camera.Drawn.Invoke(); }, &camera);
}

void Drawing::DrawScene(Camera& camera, RenderTarget* target) {
    view.Look(camera);
    view.LookAround();
    view.target = target;
    list.Clear();
    // Hooks may add and remove other hooks.
    for (size_t i = 0; i < renderers.size(); ++i) {
        ObjectRenderer* renderer = renderers[i];
        if (view.invertsWinding && !renderer->isMirrored) continue;
        if (!view.Sees(renderer->Box(), renderer->Object()->Layer())) continue;
        if (!renderer->BeforeDrawn.IsEmpty())
            Contain([&] { renderer->BeforeDrawn.Invoke(camera); }, renderer);
        renderer->Draw(list, view);
    }
    AddSky();
    DebugDraw::AddLines(list, view);
    list.Sort();
    Renderer::Active().Draw(view, list);
    DrawUi(camera, target);
}

void Drawing::PreparePictures(Camera& camera) {
    const int width = camera.PictureWidth(), height = camera.PictureHeight();
    for (auto& picture : camera._pictures)
        if (!picture || picture->Width() != width || picture->Height() != height)
            picture = Make<RenderTarget>(width, height);
}

void Drawing::RunImagePasses(Camera& camera) {
    // With three passes the picture goes from 0 to 1, back to 0 and then to the target. At least
    // one pass is needed, or the subtraction would wrap round; Draw checks that.
    const size_t last = camera.imagePasses.size() - 1;
    for (size_t i = 0; i <= last; ++i) {
        RenderTarget* target = i == last ? camera.target.Get() : camera._pictures[(i + 1) % 2].Get();
        Renderer::Active().DrawImage(*camera._pictures[i % 2], *camera.imagePasses[i], target);
    }
}

}  // namespace engine
