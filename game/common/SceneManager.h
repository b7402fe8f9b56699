#pragma once

#include <typeinfo>
#include <vector>

#include "engine/core/PerRun.h"
#include "engine/scene/Component.h"

/// What managers on scene objects have in common, whatever their class. It is apart from MonoSingleton so
/// that it is compiled once and not for each of them.
class SceneManager : public engine::Component {
public:
    void OnCreated() final;
    void OnDestroyed() final;

protected:
    /// The instances of one class of managers.
    struct Instances {
        engine::Ref<SceneManager> present;
        /// Instances in scenes that overlap with that of the present one. When it dies, the next one takes
        /// its place.
        std::vector<SceneManager*> heirs;
    };

    virtual void Construct() = 0;
    virtual void Release() {}

    static SceneManager* Find(Instances& all);
    static void TellMissing(const std::type_info& type);
    static engine::SceneObject* CreateTemporary(const std::type_info& type);

private:
    virtual Instances& All() const = 0;
};
