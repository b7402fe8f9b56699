/*
 * Calls a method by its name with an event's values or a constant from the template. Call resolves
 * the name when the target differs from the last one, and otherwise reuses the method, its owner
 * and the converted constant.
 */
#include "engine/ui/StoredListener.h"

#include "engine/core/Error.h"
#include "engine/core/Log.h"
#include "engine/reflect/TextConversion.h"
#include "engine/scene/SceneObject.h"

namespace engine {

void StoredListener::Call(std::vector<Boxed> arguments) {
    if (!target) return;
    if (_resolvedFor != target.Get()) Resolve();
    if (!_found || !_owner) return;
    const size_t count = _found->signature->parameters.size();
    if (count == 1 && !_constant.IsNone()) arguments = {_constant};
    // A method may take fewer values than the event has; the surplus is dropped.
    arguments.resize(count);
    _found->Invoke(StartOf(_owner), std::move(arguments));
}

/// Finds the method at the first call, since each copy of a template has its own target.
void StoredListener::Resolve() {
    // Noted before the search, so a missing method throws once and later calls return quietly.
    _resolvedFor = target.Get();
    _found = nullptr;
    _constant = {};
    const auto* object = dynamic_cast<SceneObject*>(target.Get());
    if (object)
        for (const auto& component : object->Components())
            if (ResolveIn(*component)) break;
    // The target's own method counts only when no component has one of that name.
    if (!_found && !ResolveIn(*target))
        throw Error("the target of a listener has no method \"" + method.Str() + "\"");
    if (constant.IsNone() || _found->signature->parameters.size() != 1) return;
    const TypeInfo& type = *_found->signature->parameters[0];
    _constant = Boxed::DefaultOf(type);
    if (!FromText(type, _constant.Data(), constant))
        throw Error("\"" + constant.Str() + "\" is no " + TypeName(type).Str() + " for " + method.Str());
}

bool StoredListener::ResolveIn(Shared& object) {
    const ClassInfo* type = ClassInfo::Of(object);
    _found = type ? type->FindMethod(method) : nullptr;
    _owner = _found ? &object : nullptr;
    return _found != nullptr;
}

}  // namespace engine
