/*
 * Turns parsed template nodes into object trees, or one node into a record. Trees are built in two
 * passes: Make and Change first create or copy the objects, apply object settings such as a
 * position, and attach components, whose settings wait in _pending. FillPending then writes those
 * through SetValue, which picks a way by the type of the field. By then every root stands in
 * _roots, so FindObject can follow paths from one tree into another. Try wraps the single steps,
 * so a bad line costs its own part and the lines after it still count.
 */
#include "engine/assets/TemplateBuilder.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "engine/reflect/Boxed.h"
#include "engine/reflect/Settings.h"
#include "engine/reflect/TextConversion.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Layers.h"
#include "engine/ui/Arrangement.h"

namespace engine {
namespace {

/// `Ok : new` makes an object of its own where `Ok : ButtonPrimary` copies a template. Below a copy, a line
/// `Ok` changes the child that the copied template has.
constexpr std::string_view NewObject = "new";

// The error has no line yet; the Try around SetObject adds it.
template <class T>
T Read(const TemplateValue& source) {
    T value;
    if (!FromText(TypeOf<T>(), &value, source.text))
        throw Error("\"" + source.text + "\" is no " + TypeName(TypeOf<T>()).Str());
    return value;
}

// Adds a missing rectangle, so `rect` works on a bare object. Change adds components before it
// applies settings, so a rectangle written as a component is found here and not doubled.
Rectangle* RectangleOf(SceneObject& object) {
    Rectangle* known = Rectangle::Of(&object);
    return known ? known : object.Add<Rectangle>();
}

/// The list that a record is made for, so that `clicked = [...]` fills the listeners of an event.
const FieldInfo* ListOf(const ClassInfo* record) {
    // Goes from the class towards its bases, so a list of the derived class wins over an inherited
    // one. A null record gives null.
    for (; record; record = record->Base())
        for (const FieldInfo& field : record->fields)
            if (field.type->kind == TypeKind::List && field.access == Access::Public) return &field;
    return nullptr;
}

/// Takes the first match out of what the copied template gave, so that a second line of the same name changes
/// the second child or component. None when no match is left.
template <class T, class Matches>
T* TakeFirst(std::vector<T*>& given, Matches matches) {
    const auto found = std::find_if(given.begin(), given.end(), matches);
    if (found == given.end()) return nullptr;
    T* taken = *found;
    // Erasing keeps the order of the rest, so the next call finds the next match.
    given.erase(found);
    return taken;
}

}  // namespace

// _pending points into nodes, so both passes run inside this call, while the caller's nodes are
// alive.
std::vector<Ref<SceneObject>> TemplateBuilder::BuildObjects(const std::vector<TemplateNode>& nodes) {
    for (const TemplateNode& node : nodes) _roots.push_back(Make(node, nullptr));
    FillPending();
    return _roots;
}

// A missing template is logged and an empty object takes its place, so the settings and children
// below it are still built.
Ref<SceneObject> TemplateBuilder::Make(const TemplateNode& node, SceneObject* parent) {
    Ref<SceneObject> object;
    if (!node.base.empty() && node.base != NewObject)
        Try(node.line, [&] {
            const SceneObject* base = _library.findTemplate(node.base);
            if (!base) throw Error("there is no template \"" + node.base + "\"");
            object = CopyInert(base);
            object->SetName(node.name);
        });
    // Taken before the fallback below: when the template was missing, isCopy is false, and
    // AddChildren makes objects of the plain child lines instead of reporting them as unknown.
    const bool isCopy = object;
    if (!object) object = SceneObject::CreateInert(node.name);
    if (parent) object->SetParent(parent, false);
    Change(*object, node, isCopy);
    return object;
}

// Serves new objects, copies and the children inside a copy alike. isCopy tells AddChildren
// whether a child line without a base means a change.
void TemplateBuilder::Change(SceneObject& object, const TemplateNode& node, bool isCopy) {
    AddComponents(object, node);
    for (const TemplateSetting& setting : node.settings)
        Try(setting.line, [&] { SetObject(object, setting); });
    AddChildren(object, node, isCopy);
}

// Applied at once in the first pass, unlike the settings of components.
void TemplateBuilder::SetObject(SceneObject& object, const TemplateSetting& setting) {
    const std::string& name = setting.name;
    const TemplateValue& value = setting.value;
    if (name == "layer")
        object.SetLayer(Layers::Require(value.text));
    else if (name == "active")
        object.SetActive(Read<bool>(value));
    else if (name == "rect")
        Arrangement(value.text).Apply(*RectangleOf(object));
    else if (name == "position")
        object.SetLocalPosition(Read<Vector3>(value));
    else if (name == "angles")
        object.SetLocalAngles(Read<Vector3>(value));
    else if (name == "scale")
        object.SetLocalScale(Read<Vector3>(value));
    else
        throw Error("an object has no setting \"" + name + "\"");
}

void TemplateBuilder::AddComponents(SceneObject& object, const TemplateNode& node) {
    // A snapshot of what the copy brought, so a component added below is not taken by a later
    // line. With one Button in the template, the first `+ Button` changes it and the second adds
    // another. The typeid test wants the exact class, so a component of a derived class is not
    // taken.
    std::vector<Component*> given = object.GetAll<Component>();
    for (const TemplateComponent& source : node.components)
        Try(source.line, [&] {
            const ClassInfo* type = ClassInfo::Find(source.type);
            if (!type) throw Error("there is no class " + source.type);
            Component* component =
                TakeFirst(given, [&](Component* each) { return typeid(*each) == *type->id; });
            if (!component) component = object.Add(*type);
            _pending.push_back({component, &source});
        });
}

void TemplateBuilder::AddChildren(SceneObject& object, const TemplateNode& node, bool isCopy) {
    std::vector<SceneObject*> given(object.Children().begin(), object.Children().end());
    for (const TemplateNode& child : node.children) {
        // Below a copy that has a child Ok, `Ok` changes it, `Ok : new` changes it too but is
        // logged, and `Ok : ButtonPrimary` makes another child without looking for a match. A
        // plain `Ok` that the template lacks is logged and made as a new object.
        const bool isChange = isCopy && child.base.empty(), isNew = child.base == NewObject;
        SceneObject* known =
            isChange || isNew
                ? TakeFirst(given, [&](SceneObject* each) { return each->Name() == child.name; })
                : nullptr;
        if (known)
            Change(*known, child, true);
        else
            Make(child, &object);
        const char* fault = isNew && known ? "the copied template has a \"{0}\" already"
                            : isChange && !known
                                ? "the copied template has no \"{0}\"; an object of its own is "
                                  "written \"{0} : new\""
                                : nullptr;
        // Logged after the work, so the child and what is below it exist in spite of the fault.
        if (fault) Try(child.line, [&] { throw Error(Format(fault, child.name)); });
    }
}

// Settings come last: they may refer to any object.
void TemplateBuilder::FillPending() {
    for (const Pending& pending : _pending) {
        // "." and paths start from the object that holds the component.
        _self = pending.component->Object();
        Fill(*pending.component, pending.source->settings);
    }
    _pending.clear();
    // OnFilled waits until the settings of the whole batch are written, so a component can rely on
    // those of others.
    for (const auto& root : _roots)  // objects from a base template may refer to objects in this one
        for (Component* component : root->GetAllInChildren<Component>(true))
            Contain([&] { component->OnFilled(); }, component);
}

// Uses the node's name and settings alone. An unknown class is thrown to the caller, as there is
// no record to return, while a bad setting is logged by Fill. Where no objects were built, _self
// is null, so a reference can name an asset or `none` but no scene object.
Ref<Shared> TemplateBuilder::BuildRecord(const TemplateNode& node) {
    const ClassInfo* type = ClassInfo::Find(node.name);
    if (!type || !type->create) throw TemplateError(_file, node.line, "there is no class " + node.name);
    const auto record = Ref<Shared>::Adopt(type->create());
    Fill(*record, node.settings);
    return record;
}

void TemplateBuilder::Fill(Shared& target, const std::vector<TemplateSetting>& settings) {
    const ClassInfo& type = *ClassInfo::Of(target);
    // Offsets count from here and not from &target, since a base part need not lie at the start of
    // its object.
    char* start = static_cast<char*>(StartOf(&target));
    for (const TemplateSetting& source : settings)
        Try(source.line, [&] {
            const SettingInfo* setting = FindSetting(type, source.name);
            if (!setting) throw Error(std::string(type.name) + " has no setting \"" + source.name + "\"");
            SetValue(*setting->type, start + setting->offset, source.value);
        });
}

void TemplateBuilder::SetValue(const TypeInfo& type, void* value, const TemplateValue& source) {
    using Kind = TemplateValue::Kind;
    // References and maps come first because they read a value in their own way: a map is written
    // like a record, but its names are keys, not fields.
    if (type.kind == TypeKind::Reference) return SetReference(type, value, source);
    if (type.kind == TypeKind::Map) return SetMap(type, value, source);
    if (source.kind == Kind::Record) return SetRecord(type, value, source);
    if (source.kind == Kind::List && type.kind == TypeKind::List) {
        // The new list replaces the old one. An element's place is appended before its value is
        // read, so `[1, x, 3]` for numbers logs the x and still has three elements.
        type.list->clear(value);
        for (const TemplateValue& each : source.values)
            Try(each.line, [&] { SetValue(*type.element, type.list->append(value), each); });
        return;
    }
    // A list written for a type that is no list goes into the first public list inside it; the
    // call below then ends in the branch above.
    const FieldInfo* list = source.kind == Kind::List ? ListOf(ClassInfo::Of(*type.id)) : nullptr;
    if (list) return SetValue(*list->type, list->In(value), source);
    if (source.kind == Kind::List ||
        !(FromText(type, value, source.text) || SetFirstFields(type, value, source.text)))
        throw Error("\"" + source.text + "\" is no " + TypeName(type).Str());
}

void TemplateBuilder::SetRecord(const TypeInfo& type, void* value, const TemplateValue& source) {
    const ClassInfo* record = ClassInfo::Of(*type.id);
    if (!record) throw Error(TypeName(type).Str() + " takes no named values");
    // names and values run in parallel. Fields that are not named keep what they had, for instance
    // from the copied template.
    for (size_t i = 0; i < source.names.size(); ++i)
        Try(source.values[i].line, [&] {
            const FieldInfo* field = record->FindField(source.names[i]);
            if (!field) throw Error(std::string(record->name) + " has no field \"" + source.names[i] + "\"");
            SetValue(*field->type, field->In(value), source.values[i]);
        });
}

/// `(0, 1)`: the first of a record's fields; the others stay as they are. So a curve needs no tangents.
bool TemplateBuilder::SetFirstFields(const TypeInfo& type, void* value, const std::string& text) {
    const ClassInfo* record = type.kind == TypeKind::Record ? ClassInfo::Of(*type.id) : nullptr;
    if (!record || !text.starts_with('(') || !text.ends_with(')')) return false;
    std::string_view left = std::string_view(text).substr(1, text.size() - 2);
    // For `(0, 1)` the first field reads "0" and the second " 1"; no comma is left then, so the
    // result is true. The text is cut at each comma, so a field whose own text has commas does not
    // fit here. More values than fields give false.
    for (const FieldInfo& field : record->fields) {
        const size_t end = std::min(left.find(','), left.size());
        if (!FromText(*field.type, field.In(value), left.substr(0, end))) return false;
        if (end == left.size()) return true;
        left.remove_prefix(end + 1);
    }
    return false;
}

void TemplateBuilder::SetMap(const TypeInfo& type, void* value, const TemplateValue& source) {
    if (source.kind != TemplateValue::Kind::Record) throw Error("a map is written as {key = value, ...}");
    type.map->clear(value);
    for (size_t i = 0; i < source.names.size(); ++i)
        Try(source.values[i].line, [&] {
            // The key is read before the insert, so a key that cannot be read adds no entry.
            Boxed key = Boxed::DefaultOf(*type.key);
            if (!FromText(*type.key, key.Data(), source.names[i]))
                throw Error("\"" + source.names[i] + "\" is no " + TypeName(*type.key).Str());
            SetValue(*type.element, type.map->insert(value, key.Data()), source.values[i]);
        });
}

// set tells whether what was found fits the reference. Assets are looked up by name in the library
// and not among the objects. Otherwise the path must lead to an object, which is tried first, then
// its components in order: `Panel/Ok` for a Button takes the first component that fits.
void TemplateBuilder::SetReference(const TypeInfo& type, void* value, const TemplateValue& source) {
    const ReferenceAccess& reference = *type.reference;
    const auto refer = [&](Shared* found) { return found && reference.set(value, found); };
    if (source.text == "none") {
        reference.set(value, nullptr);
        return;
    }
    const ClassInfo* target = ClassInfo::Of(*reference.target);
    const bool isAsset = target && target->IsA(typeid(Asset));
    if (isAsset && refer(_library.findAsset(*reference.target, source.text))) return;
    SceneObject* object = isAsset ? nullptr : FindObject(source.text);
    if (!object) throw Error("there is no " + TypeName(type).Str() + " \"" + source.text + "\"");
    if (refer(object)) return;
    for (const auto& component : object->Components())
        if (refer(component)) return;
    throw Error("\"" + source.text + "\" has no " + TypeName(type).Str());
}

/// "Panel/Ok" is a path from the tree's root, "/" the root, "." the object itself; "Camera/Lens" may also
/// begin with the name of another root.
SceneObject* TemplateBuilder::FindObject(std::string_view path) const {
    if (!_self) return nullptr;
    if (path == ".") return _self;
    SceneObject* root = _self->Root();
    if (path == "/") return root;
    if (SceneObject* found = root->Find(path)) return found;
    // For `Camera/Lens` the slash is at 6, so the root Camera is asked for "Lens". Without a slash
    // the whole text is a root's name. The first root of that name decides, even if it has no such
    // child.
    const size_t slash = path.find('/');
    for (const auto& other : _roots)
        if (other->Name() == path.substr(0, slash))
            return slash == path.npos ? other.Get() : other->Find(path.substr(slash + 1));
    return nullptr;
}

void TemplateBuilder::Try(int line, const std::function<void()>& step) {
    // TemplateError is caught first because it already holds its place; the branch below would put
    // a second one in front. What the step did before the error stays done.
    try {
        step();
    } catch (const TemplateError& error) {
        Log::Error(error.what());
    } catch (const std::exception& error) {
        Log::Error(TemplateError(_file, line, error.what()).what());
    }
}

}  // namespace engine
