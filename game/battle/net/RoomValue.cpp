/*
 * Turns boxed values into bytes and back. A letter for the type comes first, then the content,
 * which the overloads of Put and Take handle for each type; both directions must stay mirror
 * images. Tables of boxed values lead back to the functions for Boxed, so nesting works by
 * recursion, up to a fixed depth. As an example, a RoomTable with the uint8_t 5 under key 7
 * becomes 't', 0, 1, 7, 'b', 5, where 0, 1 is the number of entries.
 */
#include "game/battle/net/RoomValue.h"

#include "engine/core/Error.h"
#include "engine/data/Format.h"
#include "engine/reflect/TextConversion.h"
#include "game/battle/net/CustomTypes.h"
#include "game/battle/net/PlayerGameData.h"
#include "game/common/Dictionaries.h"

using namespace engine;

namespace Photon {
namespace {

/// How deep tables may lie in tables.
constexpr int DeepestValue = 16;
// Counts the boxed values that are being written or read inside each other on this thread.
thread_local int depth = 0;

struct Deeper {
    Deeper() {
        if (++depth > DeepestValue) {
            // No destructor runs when a constructor throws, so the count has to be taken back
            // here. Otherwise each refused value would lower the limit for later ones.
            --depth;
            throw Error("what the room has sent is nested too deeply");
        }
    }
    ~Deeper() { --depth; }
};

// Declared before the templates, which would otherwise choose the general version for boxed items.
void Put(const Boxed& value, Bytes& target);
void Take(Boxed& value, ByteView& source);

// How each type of value is written and read, also inside of lists and tables.

template <class T>
void Put(const T& value, Bytes& target) {
    Protocol::Serialize(value, target);
}
template <class T>
void Take(T& value, ByteView& source) {
    Protocol::Deserialize(value, source);
}

// A flag takes one byte. Without this overload it would be promoted and written as an int. Any
// number but 0 reads as true.
void Put(const bool& value, Bytes& target) { Put(uint8_t{value}, target); }
void Take(bool& value, ByteView& source) {
    uint8_t number;
    Take(number, source);
    value = number != 0;
}

void Put(const Vector3& value, Bytes& target) {
    Vector3 copy = value;
    FieldStream stream(target);
    stream(copy);
}
void Take(Vector3& value, ByteView& source) {
    FieldStream stream(source);
    stream(value);
}

// Goes through Boxed, so each player in a list has its own letter and length, unlike the plain
// numbers in other lists.
void Put(const Ref<PlayerGameData>& player, Bytes& target) { Put(Boxed(player), target); }
void Take(Ref<PlayerGameData>& player, ByteView& source) {
    Boxed record;
    Take(record, source);
    player = record.As<Ref<PlayerGameData>>();
}

void PutSize(size_t size, Bytes& target) {
    // The size travels as int16_t: 40000 would arrive as -25536.
    if (size > std::numeric_limits<int16_t>::max())
        throw Error("a value with " + std::to_string(size) + " parts is too long for a room");
    Put(static_cast<int16_t>(size), target);
}
int TakeSize(ByteView& source) {
    int16_t size;
    Take(size, source);
    return size;
}

// Declared ahead for lists of tables, whose template is defined before the one for tables.
template <class K, class V>
void Put(const OrderedMap<K, V>& table, Bytes& target);
template <class K, class V>
void Take(OrderedMap<K, V>& table, ByteView& source);

template <class T>
void Put(const std::vector<T>& list, Bytes& target) {
    PutSize(list.size(), target);
    for (const T& item : list) Put(item, target);
}
template <class T>
void Take(std::vector<T>& list, ByteView& source) {
    // The list grows only as items are read, so a size larger than the content ends in Protocol's
    // error when the bytes run out.
    for (int left = TakeSize(source); left > 0; --left) Take(list.emplace_back(), source);
}

template <class K, class V>
void Put(const OrderedMap<K, V>& table, Bytes& target) {
    PutSize(table.size(), target);
    for (const auto& [key, value] : table) {
        Put(key, target);
        Put(value, target);
    }
}
template <class K, class V>
void Take(OrderedMap<K, V>& table, ByteView& source) {
    for (int left = TakeSize(source); left > 0; --left) {
        K key;
        Take(key, source);
        // When a key comes twice, the later value replaces the earlier one.
        Take(table[key], source);
    }
}

/// A type and the letter that stands before its values. Capital letters are those of CustomTypes.
struct Type {
    char code;
    const std::type_info* id;
    void (*put)(const void* value, Bytes& target);
    Boxed (*take)(ByteView& source);
};

// Makes the entry for one type. The lambdas capture nothing, so they fit into plain function
// pointers. `put` casts without a check and relies on Find having matched the type by its id.
template <class T>
Type Of(char code) {
    return {code, &typeid(T),
            [](const void* value, Bytes& target) { Put(*static_cast<const T*>(value), target); },
            [](ByteView& source) {
                T value{};
                Take(value, source);
                return Boxed(value);
            }};
}

// The letters are part of what devices and server exchange, so changing one makes values
// unreadable for the other side. A new one must differ from the others, from None and from the
// codes of CustomTypes, which Take checks first.
const std::vector<Type>& Types() {
    static const std::vector<Type> types{Of<uint8_t>('b'),
                                         Of<int>('i'),
                                         Of<float>('f'),
                                         Of<bool>('o'),
                                         Of<Text>('s'),
                                         Of<Vector3>('v'),
                                         Of<RoomTable>('t'),
                                         Of<RoomProperties>('p'),
                                         Of<StringIntDictionary>('m'),
                                         Of<IntIntDictionary>('n'),
                                         Of<OrderedMap<uint8_t, int>>('k'),
                                         Of<std::vector<int>>('1'),
                                         Of<std::vector<float>>('2'),
                                         Of<std::vector<Text>>('3'),
                                         Of<std::vector<Vector3>>('4'),
                                         Of<std::vector<RoomTable>>('5'),
                                         Of<std::vector<Ref<PlayerGameData>>>('6')};
    return types;
}
constexpr char None = '0';

// Searches by either field: by `id` when writing, by `code` when reading. An unknown type and an
// unknown letter both end in the error below.
const Type& Find(auto Type::* what, const auto& wanted) {
    for (const Type& type : Types())
        if constexpr (std::is_same_v<decltype(what), char Type::*>) {
            if (type.*what == wanted) return type;
        } else {
            // Compares the type_info objects and not their addresses, since one type may have
            // several of them.
            if (*(type.*what) == *wanted) return type;
        }
    throw Error("rooms know no values of this type");
}

void PutCode(char code, Bytes& target) { target.push_back(static_cast<uint8_t>(code)); }

void PutEnum(const Boxed& value, Bytes& target) {
    const auto number = WholeIn(*value.Type(), value.Data());
    // The number is boxed again so that it gets a letter of its own: an enum of one byte with the
    // value 3 becomes 'b', 3.
    value.Type()->size == 1 ? Put(Boxed(static_cast<uint8_t>(number)), target)
                            : Put(Boxed(static_cast<int>(number)), target);
}

void PutRecord(const Boxed& record, Bytes& target) {
    // The record is written separately first, because its length has to stand before it.
    Bytes bytes;
    CustomTypes::Serialize(record, bytes);
    PutCode(CustomTypes::CodeOf(record), target);
    Put(ByteView(bytes), target);
}

void Put(const Boxed& value, Bytes& target) {
    const Deeper deeper;
    // An empty box, an absent text and a null reference are all written as None and come back as
    // an empty box. Texts directly in a list don't pass through here, so absent ones become empty
    // there.
    const bool isAbsent = value.IsNone() || value.Or(Text("")).IsNone() ||
                          (value.Is<Ref<Shared>>() && !value.As<Ref<Shared>>());
    if (isAbsent) return PutCode(None, target);
    // Enums and records have no entry in Types, so they must be handled before Find, which would
    // throw.
    if (value.Type()->kind == TypeKind::Enum) return PutEnum(value, target);
    if (CustomTypes::CodeOf(value)) return PutRecord(value, target);
    const Type& type = Find(&Type::id, value.Type()->id);
    PutCode(type.code, target);
    type.put(value.Data(), target);
}

void Take(Boxed& value, ByteView& source) {
    const Deeper deeper;
    uint8_t letter;
    Take(letter, source);
    const char code = static_cast<char>(letter);
    if (CustomTypes::IsCode(code)) {
        // The record gets a view of just its own bytes, so reading it cannot run on into the next
        // value.
        ByteView record;
        Take(record, source);
        value = CustomTypes::Deserialize(code, record);
    } else {
        value = code == None ? Boxed() : Find(&Type::code, code).take(source);
    }
}

}  // namespace

Bytes RoomValue::Write(const Boxed& value) {
    Bytes bytes;
    Write(value, bytes);
    return bytes;
}
void RoomValue::Write(const Boxed& value, Bytes& target) { Put(value, target); }

Boxed RoomValue::Take(ByteView& source) {
    Boxed value;
    // The qualified name is needed because the member Take hides the functions of the namespace.
    Photon::Take(value, source);
    return value;
}

Boxed RoomValue::Read(ByteView bytes) {
    // Take moves the start of this copy of the view, so whatever is left afterwards is surplus.
    const Boxed value = Take(bytes);
    if (!bytes.empty()) throw Error("what the room has sent is too long");
    return value;
}

}  // namespace Photon
