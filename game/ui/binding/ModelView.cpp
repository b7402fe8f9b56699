/*
 * Looks up members of the model by path for the bindings. The three lookups share TryFind, which
 * turns an exception from BindingCore into a log entry and an empty result, so callers must test
 * what they get but need not catch anything for a wrong path.
 */
#include "game/ui/binding/ModelView.h"

#include "engine/core/Log.h"

namespace UIBinding {
namespace {

template <class Find>
auto TryFind(const ModelView* view, std::string_view kind, std::string_view path, Find find)
    -> decltype(find()) {
    try {
        return find();
    } catch (const std::exception& error) {
        engine::Log::Error(
            "Failed to find " + std::string(kind) + " " + std::string(path) + "\n" + error.what(), view);
        // Empty value of whatever type the lookup returns.
        return {};
    }
}

}  // namespace

MemberOf<AnyProperty> ModelView::FindProperty(std::string_view path) const {
    return TryFind(this, "property", path, [&] { return BindingCore::FindProperty(_context, path); });
}
MemberOf<AnyCollection> ModelView::FindCollection(std::string_view path) const {
    return TryFind(this, "collection", path, [&] { return BindingCore::FindCollection(_context, path); });
}
Action ModelView::FindAction(std::string_view path, const std::vector<engine::Text>& arguments) const {
    return TryFind(this, "Action", path, [&] { return BindingCore::FindAction(_context, path, arguments); });
}

}  // namespace UIBinding
