/*
 * Runs the life of a binding: Start binds it or hands it to its row, UpdateBinding looks the
 * members up and shows them, and Hear shows them again after a change. Lookups first choose a view
 * by the path, then ask that view for the member. Watched properties are listed in _watched, from
 * which Unbind takes the listeners off again.
 */
#include "game/ui/binding/BaseBinding.h"

#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "engine/scene/SceneObject.h"
#include "game/ui/binding/ItemModelView.h"

using namespace engine;

namespace UIBinding {
namespace {

/// The view in which the path is looked up. Each "/" at its beginning leads to the next view above.
ModelView* FindView(const BaseBinding& binding, std::string_view& path) {
    if (path.empty()) return nullptr;
    if (binding.View) return binding.View;
    // From the nearest view, "//Gold" climbs two views and leaves "Gold". The search ends with
    // none when the views run out.
    ModelView* view = binding.Object()->GetInParents<ModelView>();
    for (; view && path.starts_with('/'); path.remove_prefix(1))
        view = view->Object()->GetInParents<ModelView>(false);
    return view;
}

}  // namespace

void BaseBinding::Start() {
    if (_isBound) return;
    // Only the nearest view counts here: a row further up does not adopt the binding.
    auto* row = View ? nullptr : dynamic_cast<ItemModelView*>(Object()->GetInParents<ModelView>());
    row ? row->Adopt(*this) : UpdateBinding();
}

void BaseBinding::OnDestroyed() { Unbind(); }

// An error in one binding is logged, and the other bindings of the page work on.

void BaseBinding::UpdateBinding() {
    Contain(
        [&] {
            // Without this, a second call would add the listeners twice.
            Unbind();
            // Both flags are set before Bind, because a failed lookup in Bind clears _isFound
            // again.
            _isBound = _isFound = true;
            Bind();
            OnChange(false);
        },
        this);
}

void BaseBinding::Hear(bool forceChange) {
    // A change that the binding itself makes through Write is not shown back to it, unless it is
    // forced.
    if (!_isWriting || forceChange) Contain([&] { OnChange(forceChange); }, this);
}

void BaseBinding::Unbind() {
    for (const auto& property : _watched) property->OnChange.Remove({this, &BaseBinding::Hear});
    _watched.clear();
}

AnyProperty* BaseBinding::Watch(std::string_view path) {
    const ModelView* view = FindView(*this, path);
    if (!view) return nullptr;
    // When View is set, FindView leaves the slashes in the path, so they are dropped here. A path
    // of slashes alone becomes empty.
    path.remove_prefix(std::min(path.find_first_not_of('/'), path.size()));
    const auto property = Checked(view->FindProperty(path), path, view);
    if (!property) return nullptr;
    property->OnChange.Add({this, &BaseBinding::Hear});
    _watched.push_back(property);
    return property.member;
}

MemberOf<AnyCollection> BaseBinding::FindCollection(std::string_view path) const {
    const ModelView* view = FindView(*this, path);
    return view ? Checked(view->FindCollection(path), path, view) : MemberOf<AnyCollection>();
}
Action BaseBinding::FindAction(std::string_view path, const std::vector<Text>& arguments) const {
    const ModelView* view = FindView(*this, path);
    return view ? Checked(view->FindAction(path, arguments), path, view) : Action();
}

void BaseBinding::LogNotFound(std::string_view path, const Shared& model) const {
    // This is noted for each failed lookup, even when the warning below was already given.
    _isFound = false;
    if (std::exchange(_isLogged, true)) return;
    Log::Warning(Format("{0} has no \"{1}\"", TypeName(typeid(model)), path), this);
}

void BaseBinding::LogMissing(std::string_view path, const std::type_info& wanted) const {
    Log::Error(
        Format(
            "path : {0} , processedPath : _private{0}Property Property Found But Not UIBinding Property {1}",
            path, TypeName(wanted)),
        this);
}

void SingleBinding::Start() {
    if (Path.IsEmpty()) Log::Error("Path Is Null ", this);
    BaseBinding::Start();
}

}  // namespace UIBinding
