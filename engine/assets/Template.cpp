/*
 * Gives bundles their readers for templates, records, scenes and plain texts. Templates and
 * records are built once, when first read, while a scene keeps its text and builds new objects for
 * each load. Names inside a text are resolved through LoadedAssets, which can lead back into
 * Bundle::Get and read further entries. A template also counts the references within its own tree,
 * so that it can tell later whether others use it.
 */
#include "engine/assets/Template.h"

#include "engine/assets/TemplateBuilder.h"
#include "engine/scene/Graveyard.h"
#include "engine/scene/Scenes.h"

namespace engine {
namespace {

/// The templates and assets that a text can name. When several bundles have one of that name, the text means
/// the one in its own bundle.
TemplateBuilder::Library LoadedAssets(Bundle* own = nullptr) {
    const auto find = [own](const std::type_info& kind, std::string_view name) {
        const auto beside = own ? own->Get(kind, name) : nullptr;
        return beside ? beside : Assets::Find(kind, name);
    };
    return {[find](std::string_view path) -> const SceneObject* {
                const auto found = find(typeid(Template), path);
                // The plain pointer outlives `found`, because the bundle's entry keeps its own
                // reference to the template.
                return found ? static_cast<Template&>(*found).root.Get() : nullptr;
            },
            find};
}

std::vector<TemplateNode> ReadOne(const std::string& place, std::string_view text) {
    auto nodes = ReadTemplateText(place, text);
    if (nodes.size() != 1) throw Error(place + " must have one line without indentation");
    return nodes;
}

Ref<Template> ReadTemplate(const AssetSource& source) {
    const std::string place = source.Place();
    const auto made = Make<Template>();
    const auto library = LoadedAssets(&source.bundle);
    made->root = TemplateBuilder(place, library).BuildObjects(ReadOne(place, source.bytes)).front();
    // Must follow the build at once: the count taken here is the measure of a template that nobody
    // else uses.
    made->MarkRead();
    return made;
}

Ref<Asset> ReadRecord(const AssetSource& source) {
    const std::string place = source.Place();
    const auto library = LoadedAssets(&source.bundle);
    const auto record = TemplateBuilder(place, library).BuildRecord(ReadOne(place, source.bytes).front());
    // A record whose class is no Asset becomes none here.
    return dynamic_cast<Asset*>(record.Get());
}

Ref<Asset> ReadScene(const AssetSource& source) {
    const auto scene = Make<SceneAsset>();
    scene->place = source.Place();
    scene->text = source.bytes;
    return scene;
}

Ref<Asset> ReadText(const AssetSource& source) {
    const auto made = Make<TextAsset>();
    made->text = source.bytes;
    return made;
}

std::vector<Ref<SceneObject>> BuildScene(std::string_view name) {
    const auto scene = Assets::Find<SceneAsset>(name);
    if (!scene) throw Error("there is no scene \"" + std::string(name) + "\"");
    return scene->Build();
}

}  // namespace

Template::~Template() {
    if (root) root->DestroyNow();
}

bool Template::CanBeReleased() const {
    // If the tree had 5 references when it was read and has 6 now, someone outside holds a part. A
    // count of 0 means never read or rewritten, and then the template must stay.
    return _ownReferences > 0 && Graveyard::CountReferences(*root) == _ownReferences;
}

void Template::MarkRead() { _ownReferences = Graveyard::CountReferences(*root); }

void Template::Rewrite(Bundle& bundle, std::string_view text) {
    // The new tree is read before the swap, so an error leaves the old one in place. The temporary
    // template takes the old tree and destroys it in its destructor.
    std::swap(root, ReadTemplate({name, text, bundle})->root);
    _ownReferences = 0;  // its file has the old text
}

std::vector<Ref<SceneObject>> SceneAsset::Build() const {
    // No bundle is given here, so names in a scene are looked up in all bundles, in their order.
    const auto library = LoadedAssets();
    return TemplateBuilder(place, library).BuildObjects(ReadTemplateText(place, text));
}

void AddTemplateReaders() {
    Bundle::AddReader<Template>("template", ReadTemplate);
    Bundle::AddReader<SceneAsset>("scene", ReadScene);
    // These are registered for Asset itself, since the class of a record comes from its text.
    for (const auto kind : {"asset", "sprite"}) Bundle::AddReader<Asset>(kind, ReadRecord);
    for (const auto kind : {"txt", "json", "xml", "lua", "bytes", "csv"})
        Bundle::AddReader<TextAsset>(kind, ReadText);
    Scenes::SetSource(BuildScene);
}

}  // namespace engine
