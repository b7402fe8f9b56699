#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Scene.h"

namespace engine {

enum class LoadMode { Single, Additive };

/// The loading of a scene, which routines can wait for: `co_await Scenes::Load("Level1");`
class SceneLoad : public Operation {
public:
    bool IsDone() const override { return _done; }

private:
    friend class Scenes;
    bool _done = false;
};

/// The loaded scenes. Loads and unloads take effect at the beginning of a later frame.
class Scenes {
public:
    /// Creates the root objects of the scene with this name, as inert trees. An unknown name is an error.
    using Source = std::function<std::vector<Ref<SceneObject>>(std::string_view name)>;
    static void SetSource(Source source);
    /// Decides whether the next scene can open. It gets the scene's roots, still inert, and is asked again in
    /// each frame until it answers true. Meanwhile the game goes on.
    using Gate = std::function<bool(const std::vector<Ref<SceneObject>>& roots)>;
    static void SetGate(Gate gate);

    /// Single mode first destroys everything that is not kept across scenes; when there is no such scene,
    /// nothing is destroyed. The new scene becomes the active one before its components are created.
    static Ref<SceneLoad> Load(std::string_view name, LoadMode mode = LoadMode::Single);
    static Ref<SceneLoad> Unload(std::string_view name);

    /// The scene to which new root objects belong.
    static Scene& Active();
    static void SetActive(std::string_view name);
    static bool IsLoaded(std::string_view name);
    static const std::vector<Ref<Scene>>& All();

    static Event<const Text&, LoadMode> Loaded;
    static Event<const Text&> Unloaded;
    /// Called once in the run, after the first scene has loaded.
    static Event<> FirstLoaded;

    /// The first component of a class, base or interface on an active object, even if it is disabled.
    template <class T>
    static T* Find() {
        T* found = nullptr;
        Visit(false, [&](SceneObject& object) { return (found = object.Get<T>()) != nullptr; });
        return found;
    }
    template <class T>
    static std::vector<T*> FindAll(bool includeInactive = false) {
        std::vector<T*> all;
        Visit(includeInactive, [&](SceneObject& object) {
            for (T* found : object.GetAll<T>()) all.push_back(found);
            return false;
        });
        return all;
    }
    /// Finds an object by its name anywhere, or by its path from a root, "Canvas/Menu".
    static SceneObject* FindObject(std::string_view path, bool includeInactive = false);

    /// Visits every object, in the order of scenes and trees, until the visitor returns true.
    static void Visit(bool includeInactive, const std::function<bool(SceneObject&)>& visitor);

    static void ApplyPending();
    static void TellPause(bool paused);
    static void TellQuit();
    /// True after TellQuit() was called.
    static bool IsQuitting();
    static void Reset();

private:
    friend class SceneObject;

    static Scene& Kept();
    static void Open(const Text& name, LoadMode mode, const std::vector<Ref<SceneObject>>& roots);
    static std::vector<Ref<Scene>> ClearAll();
    static void Clear(Scene& scene);
    static void Remove(std::string_view name);
};

}  // namespace engine
