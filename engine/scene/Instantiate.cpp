/*
 * Copies a tree of objects in two passes. The first makes the objects and components, assigns
 * their settings and notes which copy belongs to which original; the second turns references to
 * originals into references to their copies. The result is inert until Instantiate calls
 * BringToLife.
 */
#include "engine/scene/Instantiate.h"

#include "engine/reflect/Settings.h"
#include "engine/scene/Scenes.h"

namespace engine {

class Cloner : ReferenceVisitor {
public:
    Ref<SceneObject> Copy(const SceneObject& original) {
        original.Require();
        const Ref<SceneObject> root = CopyTree(original, nullptr);
        // This has to wait for the whole tree, since a setting may refer to a child or component
        // that is copied later.
        for (const Filled& filled : _referring) VisitReferences(*filled.type, filled.value, *this);
        return root;
    }

private:
    struct Filled {
        const TypeInfo* type;
        // Points into the copied component, not the original, so the second pass leaves the
        // original's settings alone.
        void* value;
    };

    Ref<SceneObject> CopyTree(const SceneObject& original, SceneObject* parent) {
        const auto copy = SceneObject::CreateInert(original._name, parent);
        _copies[&original] = copy;
        copy->_layer = original._layer;
        copy->_activeSelf = original._activeSelf;
        copy->_localPosition = original._localPosition;
        copy->_localRotation = original._localRotation;
        copy->_localScale = original._localScale;
        for (const auto& component : original._components) CopyComponent(*component, *copy);
        for (const auto& child : original._children) CopyTree(*child, copy);
        return copy;
    }

    void CopyComponent(Component& original, SceneObject& owner) {
        const ClassInfo* type = ClassInfo::Of(original);
        // A class without ClassInfo has no known settings, so the whole copy fails instead of
        // lacking a component.
        if (!type) throw Error(TypeName(typeid(original)) + " cannot be copied: it is declared in no header");
        Component* copy = owner.Add(*type);
        _copies[&original] = copy;
        char* from = static_cast<char*>(StartOf(&original));
        char* to = static_cast<char*>(StartOf(copy));
        for (const SettingInfo& setting : SettingsOf(*type)) {
            // Until the second pass, an assigned reference still points to what the original
            // refers to. Both components have the same class, so one offset serves both.
            setting.type->assign(to + setting.offset, from + setting.offset);
            if (setting.holdsReferences) _referring.push_back({setting.type, to + setting.offset});
        }
    }

    void Visit(const ReferenceAccess& access, void* ref) override {
        // Null and references to things outside the tree are not in the map and stay as they were
        // assigned.
        const auto copy = _copies.find(access.get(ref));
        if (copy != _copies.end()) access.set(ref, copy->second);
    }

    std::unordered_map<const Shared*, Shared*> _copies;
    std::vector<Filled> _referring;
};

Ref<SceneObject> CopyInert(const SceneObject* original) {
    if (!original) ThrowNone();
    return Cloner().Copy(*original);
}

SceneObject* Instantiate(const SceneObject* original, SceneObject* parent) {
    // The local Ref holds the copy while BringToLife runs; the caller gets a plain pointer.
    const auto copy = CopyInert(original);
    copy->BringToLife(parent);
    return copy;
}

SceneObject* Instantiate(const SceneObject* original, const Vector3& position, const Quaternion& rotation,
                         SceneObject* parent) {
    const auto copy = CopyInert(original);
    copy->BringToLife(parent, position, rotation);
    return copy;
}

}  // namespace engine
