// Reads the headers of a module and writes the tables by which its classes, members and enums are found by
// name.
//
//     tables OUTPUT_FOLDER ROOT (plain|patchable) [compiler arguments]
//
// OUTPUT_FOLDER/headers lists the headers, seen from ROOT. The classes of a patchable module also list the
// methods that scripts may replace. One file is written for each folder with headers, and only when its
// content changed.

#include <clang-c/Index.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <functional>
#include <iostream>
#include <iterator>
#include <map>
#include <regex>
#include <set>
#include <sstream>
#include <string>
#include <vector>

namespace fs = std::filesystem;

namespace {

std::string Take(CXString text) {
    const char* bytes = clang_getCString(text);
    std::string taken = bytes ? bytes : "";
    clang_disposeString(text);
    return taken;
}

std::string Spelling(CXCursor cursor) { return Take(clang_getCursorSpelling(cursor)); }

template <class F>
void ForChildren(CXCursor cursor, F visitor) {
    clang_visitChildren(
        cursor,
        [](CXCursor child, CXCursor, CXClientData data) {
            (*static_cast<F*>(data))(child);
            return CXChildVisit_Continue;
        },
        &visitor);
}

/// The file in which something is declared; empty when there is none.
std::string FileOf(CXCursor cursor) {
    CXFile file;
    clang_getFileLocation(clang_getCursorLocation(cursor), &file, nullptr, nullptr, nullptr);
    return file ? Take(clang_getFileName(file)) : "";
}

std::string QualifiedName(CXCursor cursor) {
    std::string name = Spelling(cursor);
    for (CXCursor parent = clang_getCursorSemanticParent(cursor); !clang_Cursor_isNull(parent);
         parent = clang_getCursorSemanticParent(parent)) {
        if (clang_getCursorKind(parent) == CXCursor_TranslationUnit) break;
        if (const std::string outer = Spelling(parent); !outer.empty()) name = outer + "::" + name;
    }
    return name;
}

/// The name of a class in the tables. Classes of the engine have no namespace there.
std::string KnownName(const std::string& name) {
    static const std::regex engine("(^|[^:\\w])engine::");
    return std::regex_replace(name, engine, "$1");
}

std::string AccessOf(CXCursor cursor) {
    switch (clang_getCXXAccessSpecifier(cursor)) {
        case CX_CXXPrivate:
            return "Private";
        case CX_CXXProtected:
            return "Protected";
        default:
            return "Public";
    }
}

/// The type behind a pointer or reference; none for an undeduced `auto`, for which libclang returns the same
/// type.
CXType PointeeOf(CXType type) {
    const CXType pointee = clang_getPointeeType(type);
    return clang_equalTypes(pointee, type) ? CXType{} : pointee;
}

/// The declaration with the members of a class. For a class from a template this is the template.
CXCursor DefinitionOf(CXType type) {
    const CXCursor declaration = clang_getTypeDeclaration(type);
    const CXCursor source = clang_getSpecializedCursorTemplate(declaration);
    return clang_getCursorDefinition(clang_Cursor_isNull(source) ? declaration : source);
}

bool IsShared(CXType type) {
    type = clang_getCanonicalType(type);
    const std::string name = Take(clang_getTypeSpelling(type));
    if (name.starts_with("std::")) return false;
    bool isShared = name == "engine::Shared";
    ForChildren(DefinitionOf(type), [&](CXCursor child) {
        if (clang_getCursorKind(child) == CXCursor_CXXBaseSpecifier)
            isShared = isShared || IsShared(clang_getCursorType(child));
    });
    return isShared;
}

/// Whether the value, or anything in it, can't be copied. Lists of such values claim that they can be copied,
/// and fail to compile only where that happens.
bool IsUnique(CXType type) {
    if (type.kind == CXType_Invalid) return false;  // the argument is a number
    type = clang_getCanonicalType(type);
    if (type.kind == CXType_LValueReference) type = clang_getCanonicalType(clang_getPointeeType(type));
    const std::string name = Take(clang_getTypeSpelling(clang_getUnqualifiedType(type)));
    static std::map<std::string, bool> known;
    const auto [entry, isNew] = known.try_emplace(name, false);
    if (!isNew) return entry->second;
    static const std::regex unique("\\b(unique_ptr|j?thread|[a-z_]*mutex|atomic)\\b");
    if (std::regex_search(name, unique)) return entry->second = true;
    if (name.starts_with("std::shared_ptr") || IsShared(type)) return false;
    const auto add = [&, &isUnique = entry->second](CXType part) { isUnique = isUnique || IsUnique(part); };
    if (name.starts_with("std::") || name.starts_with("engine::OrderedMap"))
        for (int i = 0; i < clang_Type_getNumTemplateArguments(type); ++i)
            add(clang_Type_getTemplateArgumentAsType(type, i));
    else
        ForChildren(DefinitionOf(type), [&](CXCursor child) {
            const CXCursorKind kind = clang_getCursorKind(child);
            if (kind == CXCursor_FieldDecl || kind == CXCursor_CXXBaseSpecifier)
                add(clang_getCursorType(child));
        });
    return entry->second;
}

bool IsRecord(CXCursor members) {
    return clang_getCursorKind(members) != CXCursor_ClassTemplate && !IsUnique(clang_getCursorType(members));
}

/// Fields of these types hold no data that anyone could look up.
bool IsOpaque(CXType type) {
    type = clang_getCanonicalType(type);
    if (clang_getArrayElementType(type).kind != CXType_Invalid || type.kind == CXType_LValueReference)
        return true;
    const std::string name = Take(clang_getTypeSpelling(type));
    for (const char* opaque : {"std::function", "(*)", "::*"})
        if (name.find(opaque) != name.npos) return true;
    return IsUnique(type);
}

/// Whether a constant is only declared in its class, so that it may have no address.
bool IsConstant(CXCursor variable) {
    const CXType type = clang_getCanonicalType(clang_getCursorType(variable));
    const bool isWhole = (type.kind >= CXType_Bool && type.kind <= CXType_Int128) || type.kind == CXType_Enum;
    return isWhole && clang_isConstQualifiedType(type) &&
           !clang_Cursor_isNull(clang_Cursor_getVarDeclInitializer(variable));
}

/// Whether everything in a type is defined in some header.
bool IsDefined(CXType type) {
    type = clang_getCanonicalType(type);
    if (const CXType pointee = PointeeOf(type); pointee.kind != CXType_Invalid) return IsDefined(pointee);
    for (int i = 0; i < clang_Type_getNumTemplateArguments(type); ++i)
        if (!IsDefined(clang_Type_getTemplateArgumentAsType(type, i))) return false;
    const CXCursor declaration = clang_getTypeDeclaration(type);
    return type.kind != CXType_Record ||
           !clang_Cursor_isNull(clang_getSpecializedCursorTemplate(declaration)) ||
           !clang_Cursor_isNull(clang_getCursorDefinition(declaration));
}

/// Whether the method has parameters or a result that only C++ code can use.
bool IsUncallable(CXCursor method) {
    const CXType type = clang_getCanonicalType(clang_getCursorType(method));
    if (clang_isFunctionTypeVariadic(type) || clang_Type_getCXXRefQualifier(type) != CXRefQualifier_None)
        return true;
    const std::string name = Take(clang_getTypeSpelling(type));
    for (const char* uncallable : {"&&", "*&", "*const &", "initializer_list", "span<"})
        if (name.find(uncallable) != name.npos) return true;
    const auto fits = [](CXType part) { return IsDefined(part) && !IsUnique(part); };
    for (int i = 0; i < clang_Cursor_getNumArguments(method); ++i)
        if (!fits(clang_getCursorType(clang_Cursor_getArgument(method, i)))) return true;
    return !fits(clang_getCursorResultType(method));
}

struct Method {
    CXCursor cursor;
    std::string name;
    int arguments;
    bool isStatic;
    bool returnsValue;
    bool isOverloaded = false;
};

/// Writes the rows of one class. A member of a template is reached through the class that uses it as its
/// base.
class ClassWriter {
public:
    ClassWriter(std::ostream& out, std::ostream& slots, int number)
        : _out(out), _slots(slots), _number(std::to_string(number)) {}

    void Write(const std::string& type, const std::string& name, CXCursor members, const std::string& base,
               const std::vector<std::string>& interfaces, bool isPatchable) {
        _out << "\nusing C" << _number << " = " << type << ";\n";
        WriteInterfaces(interfaces);
        WriteFields(members);
        WriteMethods(members);
        WriteShortMethods();
        WriteProperties();
        if (isPatchable) WritePatches(members);
        const auto span = [&](const char* row, bool any) { return any ? row + _number : std::string("{}"); };
        _row = "    {\"" + KnownName(name) + "\", &typeid(C" + _number + "), " +
               (base.empty() ? "nullptr" : "BaseOf<C" + _number + ", " + base + ">()") + ", " +
               span("interfaces", !interfaces.empty()) + ", " + span("fields", _hasFields) + ", " +
               span("methods", !_methods.empty()) + ", " + span("shortMethods", _hasShortMethods) + ", " +
               span("properties", _hasProperties) + ", " + span("patches", _hasPatches) + ", CreatorOf<C" +
               _number + ">(), SharedOf<C" + _number + ">(), " +
               (IsRecord(members) ? "RecordOf<C" + _number + ">()" : "nullptr") + "},\n";
    }

    const std::string& Row() const { return _row; }

private:
    void WriteInterfaces(const std::vector<std::string>& interfaces) {
        if (interfaces.empty()) return;
        _out << "const std::type_info* const interfaces" << _number << "[] = {\n";
        for (const std::string& each : interfaces) _out << "    &typeid(" << each << "),\n";
        _out << "};\n";
    }

    void WriteFields(CXCursor members) {
        std::ostringstream rows;
        ForChildren(members, [&](CXCursor member) {
            const CXCursorKind kind = clang_getCursorKind(member);
            const bool isStatic = kind == CXCursor_VarDecl;
            if ((kind != CXCursor_FieldDecl && !isStatic) || Spelling(member).empty()) return;
            if (clang_Cursor_isBitField(member) || IsOpaque(clang_getCursorType(member)) ||
                !IsDefined(clang_getCursorType(member)))
                return;
            rows << "    "
                 << (!isStatic            ? "FIELD"
                     : IsConstant(member) ? "CONSTANT"
                                          : "STATIC_FIELD")
                 << "(C" << _number << ", " << Spelling(member) << ", " << AccessOf(member) << "),\n";
        });
        _hasFields = !rows.str().empty();
        if (_hasFields) _out << "const FieldInfo fields" << _number << "[] = {\n" << rows.str() << "};\n";
    }

    void WriteMethods(CXCursor members) {
        std::map<std::string, int> counts;
        // Methods from templates, which can't be called by name and are ignored.
        std::set<std::string> templates;
        ForChildren(members, [&](CXCursor member) {
            if (clang_getCursorKind(member) == CXCursor_FunctionTemplate) templates.insert(Spelling(member));
            if (clang_getCursorKind(member) == CXCursor_UsingDeclaration) ++counts[Spelling(member)];
            if (clang_getCursorKind(member) != CXCursor_CXXMethod) return;
            const std::string name = Spelling(member);
            if (name.starts_with("operator") ||
                clang_getCursorAvailability(member) == CXAvailability_NotAvailable)
                return;
            ++counts[name];
            if (IsUncallable(member)) return;
            const bool returns = clang_getResultType(clang_getCursorType(member)).kind != CXType_Void;
            _methods.push_back({member, name, clang_Cursor_getNumArguments(member),
                                clang_CXXMethod_isStatic(member) != 0, returns});
        });
        for (Method& method : _methods) method.isOverloaded = counts[method.name] > 1;
        // Types of a template have no names outside of it.
        std::erase_if(_methods, [&](const Method& method) {
            return method.isOverloaded && PointerType(method).find("type-parameter") != std::string::npos;
        });
        if (_methods.empty()) return;
        _out << "const MethodInfo methods" << _number << "[] = {\n";
        for (const Method& method : _methods) {
            const bool isAmbiguous = method.isOverloaded || templates.contains(method.name);
            _out << "    " << (method.isOverloaded ? "OVERLOADED_" : "")
                 << (method.isStatic ? "STATIC_METHOD" : "METHOD") << (isAmbiguous ? "_AS" : "") << "(C"
                 << _number << ", " << method.name << ", " << AccessOf(method.cursor)
                 << (isAmbiguous ? ", " + PointerType(method) : "") << "),\n";
        }
        _out << "};\n";
    }

    /// The type of a pointer to the method, which distinguishes it from others of the same name.
    std::string PointerType(const Method& method) const {
        const auto [result, arguments] = SpelledTypes(method.cursor);
        return result + " (" + (method.isStatic ? "" : "C" + _number + "::") + "*)(" + arguments + ")" +
               (clang_CXXMethod_isConst(method.cursor) ? " const" : "");
    }

    /// Writes methods that call those of the class without their last arguments, as far as these have
    /// defaults.
    void WriteShortMethods() {
        std::ostringstream methods;
        std::ostringstream rows;
        for (const Method& method : _methods)
            for (int count = method.arguments - 1; count >= 0 && HasDefault(method, count); --count)
                WriteShortMethod(method, count, methods, rows);
        _hasShortMethods = !rows.str().empty();
        if (!_hasShortMethods) return;
        _out << "struct S" << _number << " {\n" << methods.str() << "};\n";
        _out << "const MethodInfo shortMethods" << _number << "[] = {\n" << rows.str() << "};\n";
    }

    void WriteShortMethod(const Method& method, int count, std::ostream& methods, std::ostream& rows) const {
        const std::string result = SpelledTypes(method.cursor).first;
        std::string parameters;
        std::string arguments;
        for (int i = 0; i < count; ++i) {
            const std::string comma = i ? ", " : "";
            const std::string name = "a" + std::to_string(i);
            const CXType type = clang_getCursorType(clang_Cursor_getArgument(method.cursor, i));
            // A pointer to a function would have its name in the middle of its type.
            parameters += comma + "std::type_identity_t<" + SpelledType(type) + "> " + name;
            arguments += comma + "static_cast<decltype(" + name + ")&&>(" + name + ")";
        }
        // Types of a template have no names outside of it.
        if ((result + parameters).find("type-parameter") != std::string::npos) return;
        const std::string self =
            method.isStatic ? "C" + _number + "::" : "reinterpret_cast<C" + _number + "*>(this)->";
        methods << "    " << (method.isStatic ? "static " : "") << result << " " << method.name << "("
                << parameters << ") { return " << self << method.name << "(" << arguments << "); }\n";
        rows << "    " << (method.isStatic ? "STATIC_METHOD_AS" : "METHOD_AS") << "(S" << _number << ", "
             << method.name << ", " << AccessOf(method.cursor) << ", " << result << " ("
             << (method.isStatic ? "" : "S" + _number + "::") << "*)(" << parameters << ")),\n";
    }

    static bool HasDefault(const Method& method, int argument) {
        return !clang_Cursor_isNull(
            clang_Cursor_getVarDeclInitializer(clang_Cursor_getArgument(method.cursor, argument)));
    }

    const Method* FindMethod(const std::string& name, int arguments) const {
        for (const Method& method : _methods)
            if (method.name == name && method.arguments == arguments && !method.isOverloaded) return &method;
        return nullptr;
    }

    /// `Gold()` and `SetGold(value)` are the property Gold.
    void WriteProperties() {
        std::ostringstream rows;
        const auto address = [&](const Method* method) {
            return method ? "&methods" + _number + "[" + std::to_string(method - _methods.data()) + "]"
                          : std::string("nullptr");
        };
        for (const Method& getter : _methods)
            if (getter.arguments == 0 && getter.returnsValue && !getter.isOverloaded)
                rows << "    {\"" << getter.name << "\", " << address(&getter) << ", "
                     << address(FindMethod("Set" + getter.name, 1)) << "},\n";
        _hasProperties = !rows.str().empty();
        if (_hasProperties)
            _out << "const PropertyInfo properties" << _number << "[] = {\n" << rows.str() << "};\n";
    }

    /// Writes the methods that can be replaced. Every overload and constructor has a slot of its own, which
    /// the linker finds by its name.
    void WritePatches(CXCursor members) {
        std::ostringstream rows;
        int count = 0;
        ForChildren(members, [&](CXCursor member) {
            const std::string mangled = IsPatchable(member) ? MangledName(member) : "";
            if (mangled.empty()) return;
            const std::string slot = "slot" + _number + "_" + std::to_string(count++);
            _slots << "extern engine::PatchSlot " << slot << " asm(\"__patch_" << mangled
                   << "\") __attribute__((weak));\n";
            rows << "    " << (clang_CXXMethod_isStatic(member) ? "STATIC_PATCH" : "PATCH") << "("
                 << Spelling(member) << ", " << slot << ", " << SignatureTypes(member) << "),\n";
        });
        _hasPatches = count > 0;
        if (_hasPatches) _out << "const PatchInfo patches" << _number << "[] = {\n" << rows.str() << "};\n";
    }

    static bool IsPatchable(CXCursor member) {
        const CXCursorKind kind = clang_getCursorKind(member);
        if (kind != CXCursor_CXXMethod && kind != CXCursor_Constructor) return false;
        return !IsUncallable(member) && !Spelling(member).starts_with("operator") &&
               !clang_CXXMethod_isPureVirtual(member) &&
               clang_getCursorAvailability(member) != CXAvailability_NotAvailable;
    }

    /// The linker's name of a method. A constructor has several functions; this is the one that all others
    /// call.
    static std::string MangledName(CXCursor method) {
        if (clang_getCursorKind(method) != CXCursor_Constructor)
            return Take(clang_Cursor_getMangling(method));
        CXStringSet* all = clang_Cursor_getCXXManglings(method);
        const std::string name = all && all->Count > 0 ? clang_getCString(all->Strings[0]) : "";
        if (all) clang_disposeStringSet(all);
        return name;
    }

    static std::string SpelledType(CXType type) {
        return Take(clang_getTypeSpelling(clang_getCanonicalType(type)));
    }

    /// The types of the result and of the arguments, the latter with commas between them.
    static std::pair<std::string, std::string> SpelledTypes(CXCursor method) {
        std::string arguments;
        for (int i = 0; i < clang_Cursor_getNumArguments(method); ++i)
            arguments +=
                (i ? ", " : "") + SpelledType(clang_getCursorType(clang_Cursor_getArgument(method, i)));
        const bool isConstructor = clang_getCursorKind(method) == CXCursor_Constructor;
        return {isConstructor ? "void" : SpelledType(clang_getCursorResultType(method)), arguments};
    }

    static std::string SignatureTypes(CXCursor method) {
        const auto [result, arguments] = SpelledTypes(method);
        return arguments.empty() ? result : result + ", " + arguments;
    }

    std::ostream& _out;
    std::ostream& _slots;
    std::string _number;
    std::vector<Method> _methods;
    bool _hasFields = false;
    bool _hasShortMethods = false;
    bool _hasProperties = false;
    bool _hasPatches = false;
    std::string _row;
};

struct Module {
    fs::path output;
    fs::path root;
    std::map<std::string, std::vector<std::string>> headers;  // keys are folders
    bool isPatchable = false;

    /// The folder whose tables contain the declaration; none when it does not belong to the module.
    const std::string* FolderOf(CXCursor cursor) const {
        const fs::path header = fs::path(FileOf(cursor)).lexically_relative(root);
        const auto found = headers.find(header.parent_path());
        if (found == headers.end() || !std::ranges::count(found->second, header.string())) return nullptr;
        return &found->first;
    }
};

/// Writes the tables of one folder.
class FolderWriter {
public:
    explicit FolderWriter(const Module& module) : _module(module) {}

    void AddClass(CXCursor cursor) {
        if (!clang_isCursorDefinition(cursor) || clang_Cursor_isAnonymous(cursor)) return;
        ForChildren(cursor, [&](CXCursor member) {
            const CXCursorKind kind = clang_getCursorKind(member);
            AddHeaders(clang_getCursorType(member));
            if (kind == CXCursor_FieldDecl || kind == CXCursor_VarDecl)
                AddTemplate(clang_getCursorType(member));
        });
        Add("::" + QualifiedName(cursor), QualifiedName(cursor), cursor);
    }

    void AddEnum(CXCursor cursor) {
        if (!clang_isCursorDefinition(cursor) || clang_Cursor_isAnonymous(cursor)) return;
        const std::string name = QualifiedName(cursor);
        const std::string number = std::to_string(_count++);
        const CXTypeKind kind = clang_getCanonicalType(clang_getEnumDeclIntegerType(cursor)).kind;
        const bool isSigned = kind >= CXType_Char_S && kind <= CXType_Int128;
        _body << "\nconst EnumValue values" << number << "[] = {\n";
        ForChildren(cursor, [&](CXCursor value) {
            if (clang_getCursorKind(value) != CXCursor_EnumConstantDecl) return;
            _body << "    {\"" << Spelling(value) << "\", ";
            if (isSigned)
                _body << clang_getEnumConstantDeclValue(value) << "},\n";
            else
                _body << "static_cast<int64_t>(" << clang_getEnumConstantDeclUnsignedValue(value) << "u)},\n";
        });
        _body << "};\n";
        _enums << "    {\"" << KnownName(name) << "\", &typeid(::" << name << "), values" << number << "},\n";
    }

    std::string Text(std::vector<std::string> headers) const {
        for (const std::string& file : _mentioned)
            if (const std::string header = fs::path(file).lexically_relative(_module.root);
                !header.starts_with(".."))
                headers.push_back(header);
        std::ostringstream out;
        out << "// Written by tools/tables from the headers below.\n\n";
        for (const std::string& header : std::set(headers.begin(), headers.end()))
            out << "#include \"" << header << "\"\n";
        out << "#include \"engine/reflect/TableMacros.h\"\n\n" << _slots.str();
        out << "\nnamespace {\n\nusing namespace engine;\n" << _body.str();
        out << "\nconst ClassInfo classes[] = {\n" << _classes.str() << "    {}};\n";
        out << "\nconst EnumInfo enums[] = {\n" << _enums.str() << "    {}};\n";
        out << "\n[[maybe_unused]] const bool added = ClassTables::AddFile(classes, enums);\n\n}  // "
               "namespace\n";
        return out.str();
    }

private:
    /// Includes the header that defines a type, since other headers may only declare it.
    void AddHeaders(CXType type) {
        if (type.kind == CXType_Invalid) return;
        type = clang_getCanonicalType(type);
        if (type.kind == CXType_FunctionProto) {
            AddHeaders(clang_getResultType(type));
            for (int i = 0; i < clang_getNumArgTypes(type); ++i) AddHeaders(clang_getArgType(type, i));
        }
        AddHeaders(PointeeOf(type));
        for (int i = 0; i < clang_Type_getNumTemplateArguments(type); ++i)
            AddHeaders(clang_Type_getTemplateArgumentAsType(type, i));
        const CXCursor definition = clang_getCursorDefinition(clang_getTypeDeclaration(type));
        if (clang_Cursor_isNull(definition) || !_seen.insert(Take(clang_getCursorUSR(definition))).second)
            return;
        _mentioned.insert(FileOf(definition));
        if (!HasBase(definition)) ForChildren(definition, [&](CXCursor field) { AddHeadersOfField(field); });
    }

    /// Includes the headers for a field. Plain records are copied into boxes, so all their members have to be
    /// defined.
    void AddHeadersOfField(CXCursor field) {
        if (clang_getCursorKind(field) == CXCursor_FieldDecl) AddHeaders(clang_getCursorType(field));
    }

    static bool HasBase(CXCursor cursor) {
        bool has = false;
        ForChildren(cursor,
                    [&](CXCursor child) { has |= clang_getCursorKind(child) == CXCursor_CXXBaseSpecifier; });
        return has;
    }

    /// Adds a class. The members of a class from a template are those of the template; `made` then has its
    /// arguments.
    void Add(const std::string& type, const std::string& name, CXCursor members, CXType made = {}) {
        if (!_written.insert(type).second) return;
        std::vector<std::string> bases;
        ForChildren(members, [&](CXCursor child) {
            if (clang_getCursorKind(child) == CXCursor_CXXBaseSpecifier)
                bases.push_back(AddBase(type, child, ArgumentNamed(child, members, made)));
        });
        const std::string base = bases.empty() ? "" : bases[0];
        if (!bases.empty()) bases.erase(bases.begin());
        std::erase(bases, "");
        ClassWriter writer(_body, _slots, _count++);
        const bool isTemplate = clang_getCursorKind(members) == CXCursor_ClassTemplate;
        writer.Write(type, name, members, base, bases, _module.isPatchable && !isTemplate);
        _classes << writer.Row();
    }

    /// Adds the class of a field that comes from a template: of an event, and of one with a base, such as
    /// `Property<int> Gold`.
    void AddTemplate(CXType type) {
        type = clang_getCanonicalType(type);
        const CXCursor source = clang_getSpecializedCursorTemplate(clang_getTypeDeclaration(type));
        const std::string name = Take(clang_getTypeSpelling(clang_getUnqualifiedType(type)));
        if (!name.starts_with("std::") && !clang_Cursor_isNull(source) &&
            (HasBase(source) || name.starts_with("engine::Event<")))
            Add("::" + name, name, source, type);
    }

    /// The class that a template derives from when that is one of its arguments: `class Polling : public
    /// Base`.
    static CXType ArgumentNamed(CXCursor base, CXCursor members, CXType made) {
        const std::string wanted = Take(clang_getTypeSpelling(clang_getCursorType(base)));
        CXType found{};
        unsigned index = 0;
        ForChildren(members, [&](CXCursor parameter) {
            if (clang_getCursorKind(parameter) != CXCursor_TemplateTypeParameter) return;
            if (Spelling(parameter) == wanted) found = clang_Type_getTemplateArgumentAsType(made, index);
            ++index;
        });
        return found;
    }

    /// Adds a base class and returns its name. A base from a template gets rows of its own here. Classes of
    /// the standard library are left out.
    std::string AddBase(const std::string& derived, CXCursor base, CXType argument) {
        const CXType type =
            clang_getCanonicalType(argument.kind == CXType_Invalid ? clang_getCursorType(base) : argument);
        const std::string name = Take(clang_getTypeSpelling(type));
        if (name.starts_with("std::")) return "";
        const CXCursor source = clang_getSpecializedCursorTemplate(clang_getTypeDeclaration(type));
        if (type.kind != CXType_Unexposed) {
            if (!clang_Cursor_isNull(source)) Add("::" + name, name, source, type);
            return "::" + name;
        }
        // The base of a template with the template's own arguments, since the derived class names it without
        // them.
        CXCursor pattern = clang_getNullCursor();
        ForChildren(base, [&](CXCursor child) {
            if (clang_getCursorKind(child) == CXCursor_TemplateRef)
                pattern = clang_getCursorReferenced(child);
        });
        if (clang_Cursor_isNull(pattern)) return "";
        const std::string full = derived + "::" + Spelling(pattern);
        Add(full, name, pattern);
        return full;
    }

    const Module& _module;
    int _count = 0;
    std::set<std::string> _written;
    std::set<std::string> _mentioned;  // names of headers
    std::set<std::string> _seen;       // names of types
    std::ostringstream _slots;
    std::ostringstream _body;
    std::ostringstream _classes;
    std::ostringstream _enums;
};

std::string ReadFile(const fs::path& path) {
    std::ifstream file(path);
    return {std::istreambuf_iterator<char>(file), {}};
}

void WriteIfChanged(const fs::path& path, const std::string& text) {
    if (ReadFile(path) == text) return;
    fs::create_directories(path.parent_path());
    std::ofstream(path) << text;
}

Module ReadArguments(char** arguments) {
    Module module{arguments[1], fs::canonical(arguments[2]), {}, std::string(arguments[3]) == "patchable"};
    std::ifstream list(module.output / "headers");
    for (std::string header; std::getline(list, header);)
        module.headers[fs::path(header).parent_path()].push_back(header);
    return module;
}

CXTranslationUnit Parse(CXIndex index, const Module& module, int count, char** compilerArguments) {
    std::string all;
    for (const auto& [folder, headers] : module.headers)
        for (const std::string& header : headers) all += "#include \"" + header + "\"\n";
    const std::string name = (module.root / "all_headers.cpp").string();
    CXUnsavedFile umbrella{name.c_str(), all.c_str(), all.size()};
    return clang_parseTranslationUnit(index, name.c_str(), compilerArguments, count, &umbrella, 1,
                                      CXTranslationUnit_SkipFunctionBodies);
}

/// Prints the first error only, since the others are usually caused by it.
bool HasErrors(CXTranslationUnit unit) {
    for (unsigned i = 0; i < clang_getNumDiagnostics(unit); ++i) {
        const CXDiagnostic diagnostic = clang_getDiagnostic(unit, i);
        if (clang_getDiagnosticSeverity(diagnostic) < CXDiagnostic_Error) continue;
        std::cerr << Take(clang_formatDiagnostic(diagnostic, CXDiagnostic_DisplaySourceLocation)) << "\n";
        return true;
    }
    return false;
}

/// As a list of dependencies has it, where a blank ends the name.
std::string WithoutBlanks(const std::string& path) {
    std::string escaped;
    for (const char letter : path) (letter == ' ' ? escaped += '\\' : escaped) += letter;
    return escaped;
}

/// Tells the build which headers of the repository were read.
void WriteDependencies(CXTranslationUnit unit, const Module& module) {
    std::string files = WithoutBlanks(module.output / "written") + ":";
    struct Inclusions {
        std::string& files;
        const std::string root;
    } inclusions{files, module.root.string() + "/"};
    clang_getInclusions(
        unit,
        [](CXFile file, CXSourceLocation*, unsigned depth, CXClientData data) {
            auto& [files, root] = *static_cast<Inclusions*>(data);
            const std::string name = Take(clang_getFileName(file));
            if (depth > 0 && name.starts_with(root)) files += " \\\n " + WithoutBlanks(name);
        },
        &inclusions);
    std::ofstream(module.output / "written.d") << files << "\n";
}

}  // namespace

int main(int count, char** arguments) {
    if (count < 4) {
        std::cerr << "usage: tables OUTPUT_FOLDER ROOT (plain|patchable) [compiler arguments]\n";
        return 2;
    }
    const Module module = ReadArguments(arguments);
    constexpr int own = 4;
    const CXIndex index = clang_createIndex(0, 0);
    const CXTranslationUnit unit = Parse(index, module, count - own, arguments + own);
    if (!unit || HasErrors(unit)) return 1;

    std::map<std::string, FolderWriter> folders;
    for (const auto& [folder, headers] : module.headers) folders.emplace(folder, module);
    const std::function<void(CXCursor)> visit = [&](CXCursor cursor) {
        const CXCursorKind kind = clang_getCursorKind(cursor);
        if (kind == CXCursor_Namespace) return ForChildren(cursor, visit);
        const std::string* folder = module.FolderOf(cursor);
        if (!folder) return;
        if (kind == CXCursor_EnumDecl) folders.at(*folder).AddEnum(cursor);
        if (kind != CXCursor_ClassDecl && kind != CXCursor_StructDecl) return;
        if (!clang_Cursor_isNull(clang_getSpecializedCursorTemplate(cursor))) return;
        folders.at(*folder).AddClass(cursor);
        ForChildren(cursor, visit);
    };
    ForChildren(clang_getTranslationUnitCursor(unit), visit);

    for (const auto& [folder, headers] : module.headers) {
        std::string name = folder;
        std::replace(name.begin(), name.end(), '/', '_');
        WriteIfChanged(module.output / (name + ".cpp"), folders.at(folder).Text(headers));
    }
    WriteDependencies(unit, module);
}
