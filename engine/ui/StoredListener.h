#pragma once

#include <vector>

#include "engine/core/Text.h"
#include "engine/reflect/ClassInfo.h"

namespace engine {

/// A listener written in a template: `{target = /, method = Close}`. The method belongs to a component of the
/// target, or to the target itself. A method with a parameter gets the constant, if there is one, and
/// otherwise the event's value.
class StoredListener {
public:
    Ref<Shared> target;
    Text method;
    Text constant;

    /// Calls the method. A mistake in the template is an error at the first call; later calls do nothing.
    void Call(std::vector<Boxed> arguments);

    void VisitReferences(ReferenceVisitor& visitor) {
        visitor.Visit(target);
        visitor.Visit(_owner);
    }

private:
    void Resolve();
    bool ResolveIn(Shared& object);

    Shared* _resolvedFor = nullptr;
    Ref<Shared> _owner;  // the object of the method
    const MethodInfo* _found = nullptr;
    Boxed _constant;
};

}  // namespace engine
