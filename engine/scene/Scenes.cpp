#include "engine/scene/Scenes.h"

#include "engine/core/Log.h"
#include "engine/scene/Graveyard.h"
#include "engine/scene/Lifecycle.h"

namespace engine {
namespace {

struct Request {
    Text name;
    LoadMode mode;
    bool unload;
    Ref<SceneLoad> load;
};

Scenes::Source source;
std::vector<Ref<Scene>> scenes;
Ref<Scene> active;
Ref<Scene> kept;
std::vector<Request> requests;
bool firstLoaded = false;
bool quitting = false;

Ref<Scene> FindScene(std::string_view name) {
    for (const auto& scene : scenes)
        if (scene->Name() == name) return scene;
    return nullptr;
}

}  // namespace

Event<const Text&, LoadMode> Scenes::Loaded;
Event<const Text&> Scenes::Unloaded;
Event<> Scenes::FirstLoaded;

void Scenes::SetSource(Source from) { source = std::move(from); }

Ref<SceneLoad> Scenes::Load(std::string_view name, LoadMode mode) {
    return requests.emplace_back(Request{name, mode, false, Make<SceneLoad>()}).load;
}
Ref<SceneLoad> Scenes::Unload(std::string_view name) {
    return requests.emplace_back(Request{name, LoadMode::Additive, true, Make<SceneLoad>()}).load;
}

Scene& Scenes::Active() {
    if (!active) {
        active = Make<Scene>("");
        scenes.push_back(active);
    }
    return *active;
}
void Scenes::SetActive(std::string_view name) {
    if (auto scene = FindScene(name))
        active = scene;
    else
        Log::Error("no scene of this name is loaded: " + Text(name));
}
bool Scenes::IsLoaded(std::string_view name) { return FindScene(name) != nullptr; }
const std::vector<Ref<Scene>>& Scenes::All() { return scenes; }

Scene& Scenes::Kept() {
    if (!kept) kept = Make<Scene>("Kept across scenes");
    return *kept;
}

SceneObject* Scenes::FindObject(std::string_view path, bool includeInactive) {
    const size_t slash = path.find('/');
    const std::string_view first = path.substr(0, slash);
    SceneObject* found = nullptr;
    Visit(includeInactive, [&](SceneObject& object) {
        if (object.Name() != first || (slash != path.npos && object.Parent())) return false;
        SceneObject* candidate = slash == path.npos ? &object : object.Find(path.substr(slash + 1));
        if (candidate && (includeInactive || candidate->IsActive())) found = candidate;
        return found != nullptr;
    });
    return found;
}

void Scenes::Visit(bool includeInactive, const std::function<bool(SceneObject&)>& visitor) {
    std::vector<Ref<Scene>> all = scenes;
    if (kept) all.insert(all.begin(), kept);
    for (const auto& scene : all)
        for (const auto& root : std::vector(scene->_roots))
            if (root->Visit(includeInactive, visitor)) return;
}

void Scenes::ApplyPending() {
    for (const Request& request : std::exchange(requests, {})) {
        Contain([&] { request.unload ? Remove(request.name) : Build(request.name, request.mode); });
        request.load->_done = true;
    }
}

void Scenes::Build(const Text& name, LoadMode mode) {
    if (!source) throw Error("no source of scenes is set");
    if (mode == LoadMode::Single) {
        for (const auto& scene : std::vector(scenes)) Clear(*scene);
        scenes.clear();
        active = nullptr;
        Graveyard::BreakCircles();
    }
    const auto roots = source(name);
    active = scenes.emplace_back(Make<Scene>(name));
    const Ref<Scene> scene = active;
    for (const auto& root : roots) scene->Adopt(root);
    Lifecycle::Activate(roots);
    Contain([&] { Loaded.Invoke(name, mode); });
    if (!std::exchange(firstLoaded, true)) Contain([] { FirstLoaded.Invoke(); });
}

void Scenes::Clear(Scene& scene) {
    while (!scene._roots.empty()) scene._roots.front()->DestroyNow();
}

void Scenes::Remove(std::string_view name) {
    const auto scene = FindScene(name);
    if (!scene) throw Error("no scene of this name is loaded: " + Text(name));
    Clear(*scene);
    std::erase(scenes, scene);
    if (active == scene) active = scenes.empty() ? nullptr : scenes.back();
    Unloaded.Invoke(scene->Name());
}

void Scenes::TellPause(bool paused) {
    for (Component* component : FindAll<Component>())
        Contain([&] { component->OnApplicationPause(paused); }, component);
}
bool Scenes::IsQuitting() { return quitting; }
void Scenes::TellQuit() {
    quitting = true;
    for (Component* component : FindAll<Component>(true))
        Contain([&] { component->OnApplicationQuit(); }, component);
}

void Scenes::Reset() {
    for (const auto& scene : std::vector(scenes)) Clear(*scene);
    if (kept) Clear(*kept);
    scenes.clear();
    active = kept = nullptr;
    requests.clear();
    source = nullptr;
    firstLoaded = false;
    quitting = false;
    Loaded.RemoveAll();
    Unloaded.RemoveAll();
    FirstLoaded.RemoveAll();
}

}  // namespace engine
