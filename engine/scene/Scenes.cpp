/*
 * Queues requests to load and unload scenes and carries them out in ApplyPending, one after
 * another from the front of the queue. A load passes through the source, which makes inert roots,
 * and the gate, which may hold it back; Open then adopts and activates them. Unloading ends in
 * Clear, which destroys roots until none is left. The state is shared by the whole program, and
 * callbacks may change it at nearly any step, so loops and handlers work on copies or read it
 * afresh.
 */
#include "engine/scene/Scenes.h"

#include <algorithm>
#include <deque>

#include "engine/core/Log.h"
#include "engine/scene/Graveyard.h"
#include "engine/scene/Lifecycle.h"
#include "engine/scene/Time.h"

namespace engine {
namespace {

struct Request {
    Text name;
    LoadMode mode;
    bool unload;
    Ref<SceneLoad> load;
    // Taken when the request is queued. ApplyPending compares it with the current frame.
    int frame = Time::Frame();
    std::optional<std::vector<Ref<SceneObject>>> roots{};  // as soon as they are made
};

/// How many root objects the callbacks of a scene may create while it is unloaded. They are destroyed like
/// the others.
constexpr size_t LateRoots = 100;

Scenes::Source source;
Scenes::Gate gate;
std::vector<Ref<Scene>> scenes;
Ref<Scene> active;
// Not a member of scenes, so ClearAll and FindScene pass it by.
Ref<Scene> kept;
std::deque<Request> requests;  // others may come while the first is answered
bool firstLoaded = false;
bool quitting = false;

Ref<Scene> FindScene(std::string_view name) {
    for (const auto& scene : scenes)
        if (scene->Name() == name) return scene;
    return nullptr;
}

std::vector<Ref<SceneObject>> MakeRoots(const Text& name) {
    if (!source) throw Error("no source of scenes is set");
    return source(name);
}

/// Whether the object has this path. It is compared from its end up to a root.
bool LiesAt(const SceneObject& object, std::string_view path) {
    // Without a slash, rfind gives npos, and npos + 1 wraps to 0, so the whole path is compared.
    // For "Canvas/Menu" the object must be named "Menu", and its parent "Canvas" must be a root.
    const size_t slash = path.rfind('/');
    if (object.Name() != path.substr(slash + 1)) return false;
    if (slash == path.npos) return !object.Parent();
    return object.Parent() && LiesAt(*object.Parent(), path.substr(0, slash));
}

}  // namespace

Event<const Text&, LoadMode> Scenes::Loaded;
Event<const Text&> Scenes::Unloaded;
Event<> Scenes::FirstLoaded;

void Scenes::SetSource(Source from) { source = std::move(from); }
void Scenes::SetGate(Gate newGate) { gate = std::move(newGate); }

Ref<SceneLoad> Scenes::Load(std::string_view name, LoadMode mode) {
    return requests.emplace_back(Request{name, mode, false, Make<SceneLoad>()}).load;
}
Ref<SceneLoad> Scenes::Unload(std::string_view name) {
    return requests.emplace_back(Request{name, LoadMode::Additive, true, Make<SceneLoad>()}).load;
}

Scene& Scenes::Active() {
    // Made on demand with an empty name, which Open later takes as the sign to send no Unloaded
    // for it.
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
    // A path without a slash matches an object at any depth, not just a root.
    const bool isName = path.find('/') == path.npos;
    SceneObject* found = nullptr;
    Visit(includeInactive, [&](SceneObject& object) {
        if (isName ? object.Name() == path : LiesAt(object, path)) found = &object;
        return found != nullptr;
    });
    return found;
}

void Scenes::Visit(bool includeInactive, const std::function<bool(SceneObject&)>& visitor) {
    const auto visitRoots = [&](const Scene& scene) {
        // The visitor may add or remove roots, which would invalidate iterators. The index is
        // checked against the present size, and the extra Ref holds the root during its visit.
        for (size_t i = 0; i < scene._roots.size(); ++i)
            if (Ref<SceneObject>(scene._roots[i])->Visit(includeInactive, visitor)) return true;
        return false;
    };
    if (kept && visitRoots(*kept)) return;
    for (size_t i = 0; i < scenes.size(); ++i)
        if (visitRoots(*Ref<Scene>(scenes[i]))) return;
}

void Scenes::ApplyPending() {
    // A request queued in frame 7 is answered in frame 8 at the earliest. Those queued by
    // callbacks in here carry the current frame, so they end the loop instead of prolonging it.
    while (!requests.empty() && requests.front().frame < Time::Frame()) {
        Request& next = requests.front();
        // The roots stay in the request while the gate refuses, so the source isn't asked for them
        // again.
        if (!next.unload && !next.roots) Contain([&] { next.roots = MakeRoots(next.name); });
        // A refusal also holds up all requests behind this one, unloads included.
        if (next.roots && gate && !gate(*next.roots)) return;
        // Taken off the queue before any callback of the scene runs, since those may queue more.
        const Request request = std::move(next);
        requests.pop_front();
        if (request.unload)
            Contain([&] { Remove(request.name); });
        else if (request.roots)
            Contain([&] { Open(request.name, request.mode, *request.roots); });
        // Set even if no roots came or opening failed, so that waiting routines go on.
        request.load->_done = true;
    }
}

void Scenes::Open(const Text& name, LoadMode mode, const std::vector<Ref<SceneObject>>& roots) {
    std::vector<Ref<Scene>> gone;
    if (mode == LoadMode::Single) {
        gone = ClearAll();
        Graveyard::BreakCircles();
    }
    // The new scene is active before the Unloaded handlers run, so root objects they create go
    // into it and not into a scene that is gone.
    const Ref<Scene> scene = active = scenes.emplace_back(Make<Scene>(name));
    for (const auto& old : gone)
        if (!old->Name().IsEmpty()) Unloaded.InvokeContained(old->Name());
    for (const auto& root : roots) scene->Adopt(root);
    Lifecycle::Activate(roots);
    Loaded.InvokeContained(name, mode);
    if (!std::exchange(firstLoaded, true)) FirstLoaded.InvokeContained();
}

/// Returns the scenes that were removed: all, unless one could not be emptied.
std::vector<Ref<Scene>> Scenes::ClearAll() {
    // The active scene is removed last, since new objects of callbacks belong to it.
    const Ref<Scene> last = &Active();
    // Iterates over a copy because callbacks can add to the list, for example through Active().
    for (const auto& scene : std::vector(scenes))
        if (scene != last) Contain([&] { Clear(*scene); });
    Contain([&] { Clear(*last); });
    // Scenes that still have roots move to the front in their old order; the emptied ones form the
    // tail, which is returned and cut off.
    const auto left = std::stable_partition(scenes.begin(), scenes.end(),
                                            [](const auto& scene) { return !scene->_roots.empty(); });
    std::vector<Ref<Scene>> gone(left, scenes.end());
    scenes.erase(left, scenes.end());
    active = nullptr;
    return gone;
}

void Scenes::Clear(Scene& scene) {
    // With 3 roots at the start, up to 103 are destroyed before the error. The front is read anew
    // each time, as callbacks may alter the list.
    for (size_t left = scene._roots.size() + LateRoots; !scene._roots.empty(); --left) {
        if (left == 0)
            throw Error("scene \"" + scene._name.Str() + "\" stays: its callbacks keep making new objects");
        scene._roots.front()->DestroyNow();
    }
}

void Scenes::Remove(std::string_view name) {
    const auto scene = FindScene(name);
    if (!scene) throw Error("no scene of this name is loaded: " + Text(name));
    // If this throws, the scene stays in the list and Unloaded isn't sent.
    Clear(*scene);
    std::erase(scenes, scene);
    if (active == scene) active = scenes.empty() ? nullptr : scenes.back();
    Unloaded.InvokeContained(scene->Name());
}

void Scenes::TellPause(bool paused) {
    // The list is complete before the first call, so a callback may have destroyed a component
    // that comes later in it.
    for (Component* component : FindAll<Component>())
        if (component->IsAlive()) Contain([&] { component->OnApplicationPause(paused); }, component);
}
bool Scenes::IsQuitting() { return quitting; }
void Scenes::TellQuit() {
    // Set first, so that IsQuitting() is already true within the callbacks.
    quitting = true;
    for (Component* component : FindAll<Component>(true))
        if (component->IsAlive()) Contain([&] { component->OnApplicationQuit(); }, component);
}

void Scenes::Reset() {
    ClearAll();
    if (kept) Contain([] { Clear(*kept); });
    // Callbacks of the kept objects may have created new ones in the active scene, hence the
    // second pass.
    ClearAll();
    scenes.clear();
    active = kept = nullptr;
    // Roots of a load that still waits at the gate belong to no scene yet, so clearing the scenes
    // doesn't reach them.
    for (const Request& request : std::exchange(requests, {}))
        if (request.roots)
            for (const auto& root : *request.roots) root->DestroyNow();
    source = nullptr;
    gate = nullptr;
    firstLoaded = false;
    quitting = false;
    Loaded.RemoveAll();
    Unloaded.RemoveAll();
    FirstLoaded.RemoveAll();
}

}  // namespace engine
