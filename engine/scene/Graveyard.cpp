#include "engine/scene/Graveyard.h"

#include <algorithm>
#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "engine/reflect/Settings.h"
#include "engine/scene/SceneObject.h"

namespace engine {
namespace {

std::vector<Ref<Shared>> destroyed;

void VisitFields(Shared& object, ReferenceVisitor& visitor) {
    for (const ClassInfo* type = ClassInfo::Of(object); type; type = type->Base())
        for (const FieldInfo& field : type->fields)
            if (!field.IsStatic() && HoldsReferences(*field.type))
                VisitReferences(*field.type, field.In(StartOf(&object)), visitor);
}

/// Removes all functions from an object. A function may refer to its own owner, and such a circle can't be
/// seen from outside.
struct FunctionTaker : ReferenceVisitor {
    void Visit(const ReferenceAccess&, void*) override {}
    bool TakesFunctions() const override { return true; }
};

}  // namespace

/// Follows all references from the destroyed objects on and counts them. An object with more references than
/// were found so is held from outside, and with it all that it refers to. The others are only held by
/// circles.
class CircleFinder : ReferenceVisitor {
public:
    explicit CircleFinder(const std::vector<Ref<Shared>>& start) {
        for (const auto& object : start) ++Enter(object);  // `start` refers to the objects, too
        for (size_t i = 0; i < _members.size(); ++i) VisitFields(*_members[i].Last(), *this);
    }

    static int CountReferences(const Shared& object) { return object._references; }

    void Break() {
        _step = Step::Keep;
        for (const auto& member : _members)
            if (member.Last()->_references > _found[member.Last()]) Keep(*member.Last());
        _step = Step::Empty;
        for (const auto& member : _members)
            if (!_kept.contains(member.Last())) VisitFields(*member.Last(), *this);
    }

private:
    enum class Step { Count, Keep, Empty };

    int& Enter(const Ref<Shared>& object) {
        const auto [entry, isNew] = _found.try_emplace(object.Last(), 1);  // 1 is the reference in _members
        if (isNew) _members.push_back(object);
        return entry->second;
    }

    void Visit(const ReferenceAccess& access, void* ref) override {
        Shared* target = access.get(ref);
        if (!target) return;
        if (_step == Step::Count)
            ++Enter(target);
        else if (_step == Step::Keep)
            Keep(*target);
        else
            access.set(ref, nullptr);
    }

    void Keep(Shared& object) {
        if (_kept.insert(&object).second) VisitFields(object, *this);
    }

    Step _step = Step::Count;
    std::vector<Ref<Shared>> _members;
    std::unordered_map<const Shared*, int> _found;
    std::unordered_set<const Shared*> _kept;
};

void Graveyard::Add(Shared& object) { destroyed.push_back(&object); }

void Graveyard::Sweep() {
    // When an object is freed, it may have been the last to refer to others in the list, which then go, too.
    for (bool again = true; again;) {
        const auto free = std::partition(destroyed.begin(), destroyed.end(), [](const auto& object) {
            return object.Last()->HasSeveralOwners();
        });
        const std::vector<Ref<Shared>> going(free, destroyed.end());
        destroyed.erase(free, destroyed.end());
        again = !going.empty();
    }
}

void Graveyard::BreakCircles() {
    FunctionTaker taker;
    for (const auto& object : std::vector(destroyed)) VisitFields(*object.Last(), taker);
    CircleFinder(destroyed).Break();
    Sweep();
}

int Graveyard::CountReferences(const SceneObject& root) {
    int count = CircleFinder::CountReferences(root);
    for (const auto& component : root.Components()) count += CircleFinder::CountReferences(*component.Last());
    for (const auto& child : root.Children()) count += CountReferences(*child);
    return count;
}

}  // namespace engine
