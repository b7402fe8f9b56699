#include "game/ui/binding/ModelView.h"

#include "engine/core/Log.h"

namespace UIBinding {
namespace {

template <class Find>
auto TryFind(const ModelView* view, std::string_view kind, Find find, std::string_view path)
    -> decltype(find(view->Context(), path)) {
    try {
        return find(view->Context(), path);
    } catch (const std::exception& error) {
        engine::Log::Error(
            "Failed to find " + std::string(kind) + " " + std::string(path) + "\n" + error.what(), view);
        return {};
    }
}

}  // namespace

MemberOf<AnyProperty> ModelView::FindProperty(std::string_view path) const {
    return TryFind(this, "property", BindingCore::FindProperty, path);
}
MemberOf<AnyCollection> ModelView::FindCollection(std::string_view path) const {
    return TryFind(this, "collection", BindingCore::FindCollection, path);
}
Action ModelView::FindAction(std::string_view path) const {
    return TryFind(this, "Action", BindingCore::FindAction, path);
}
ParamsAction ModelView::FindParamsAction(std::string_view path) const {
    return TryFind(this, "Action", BindingCore::FindParamsAction, path);
}

}  // namespace UIBinding
