/*
 * Merges a server answer with what the player has done since the request, in the manner of a
 * three-way merge. The constructor copies the records as they are at the request; KeepThrough
 * copies them again, lets the import overwrite them, and redoes the difference between the two
 * copies on top of the result. Redo does this for a single value through its type description and
 * descends into maps and records, while IsSame decides at each level whether there is anything to
 * do. Copies and records are matched by their index in PlayerRecords::All(), so its order and
 * length must not change between them.
 */
#include "game/player/LaterDeeds.h"

#include <algorithm>

#include "engine/reflect/ClassInfo.h"
#include "game/player/PlayerRecord.h"
#include "game/player/UserProfile.h"

using namespace engine;

namespace {

struct Entry {
    const void* key;
    void* value;
};

std::vector<Entry> EntriesOf(const TypeInfo& type, const void* map) {
    // The entries point into the map itself, so they hold only until it is cleared or destroyed.
    std::vector<Entry> entries;
    type.map->visit(const_cast<void*>(map), &entries, [](void* found, const void* key, void* value) {
        static_cast<std::vector<Entry>*>(found)->push_back({key, value});
    });
    return entries;
}

/// None when the key is missing.
void* Find(const TypeInfo& type, const std::vector<Entry>& entries, const void* key) {
    const auto found =
        std::ranges::find_if(entries, [&](const Entry& entry) { return type.key->equals(entry.key, key); });
    return found != entries.end() ? found->value : nullptr;
}

std::vector<Boxed> ItemsOf(const TypeInfo& type, const void* list) {
    std::vector<Boxed> items;
    for (size_t i = 0; i < type.list->size(list); ++i)
        items.emplace_back(*type.element, type.list->at(const_cast<void*>(list), i));
    return items;
}

/// Calls it with each field that can change, and stops when it answers false.
template <class F>
bool EachField(const std::type_info& record, F each) {
    // Goes from the class up through its bases, so inherited fields count too. Static, const and
    // unassignable fields are left out, which means that a difference in them is neither noticed
    // nor redone.
    for (const ClassInfo* part = ClassInfo::Of(record); part; part = part->Base())
        for (const FieldInfo& field : part->fields)
            if (!field.IsStatic() && !field.isConst && field.type->assign && !each(field)) return false;
    return true;
}

// A type's own comparison comes first. Without one, lists are compared in order, maps by key
// whatever their order, and the rest field by field.
bool IsSame(const TypeInfo& type, void* a, void* b) {
    if (type.equals) return type.equals(a, b);
    if (type.list) {
        if (type.list->size(a) != type.list->size(b)) return false;
        for (size_t i = 0; i < type.list->size(a); ++i)
            if (!IsSame(*type.element, type.list->at(a, i), type.list->at(b, i))) return false;
        return true;
    }
    if (type.map) {
        const auto inA = EntriesOf(type, a), inB = EntriesOf(type, b);
        // With equal sizes and unique keys it is enough to look up the entries of one side in the
        // other.
        return inA.size() == inB.size() && std::ranges::all_of(inA, [&](const Entry& entry) {
                   void* other = Find(type, inB, entry.key);
                   return other && IsSame(*type.element, entry.value, other);
               });
    }
    return EachField(*type.id,
                     [=](const FieldInfo& field) { return IsSame(*field.type, field.In(a), field.In(b)); });
}

// Declared ahead because maps and records call it for their values, and it calls them in turn.
void Redo(const TypeInfo& type, void* now, void* before, void* after);

/// Amounts add up.
void RedoAmount(int& now, int before, int after) {
    // With 100 before, 70 after and 150 in the answer, the result is 150 + 70 - 100 = 120. If the
    // answer says 20, the sum is -10 and becomes 0. An amount that the player himself has brought
    // below zero is not raised.
    now += after - before;
    if (after >= 0) now = std::max(now, 0);
}

/// What he has taken out goes, one for one, and what he has put in comes behind the rest.
void RedoList(const TypeInfo& type, void* now, void* before, void* after) {
    // Items that can't be compared can't be matched either, so such a list stays as the answer has
    // it.
    if (!type.element->equals) return;
    const auto without = [](std::vector<Boxed> all, const std::vector<Boxed>& removed) {
        for (const Boxed& item : removed)
            if (const auto found = std::ranges::find(all, item); found != all.end()) all.erase(found);
        return all;
    };
    const auto old = ItemsOf(type, before), own = ItemsOf(type, after);
    // From [A, B] before, [B, C] after and [A, B, D] in the answer, A is taken out and C is put
    // behind: [B, D, C]. Each removed item takes away one match at most, so duplicates are
    // counted: [A, A] before and [A] after removes a single A.
    auto items = without(ItemsOf(type, now), without(old, own));
    std::ranges::move(without(own, old), std::back_inserter(items));
    type.list->clear(now);
    for (const Boxed& item : items) type.element->assign(type.list->append(now), item.Data());
}

void RedoMap(const TypeInfo& type, void* now, void* before, void* after) {
    // The entries of the answer are read from this box and not from the map, which is emptied
    // before they are put back.
    const Boxed said(type, now);
    const auto all = EntriesOf(type, said.Data()), old = EntriesOf(type, before),
               own = EntriesOf(type, after);
    type.map->clear(now);
    for (const auto& [key, value] : all)
        if (Find(type, own, key) || !Find(type, old, key))
            type.element->assign(type.map->insert(now, key), value);
    Boxed nothing = Boxed::DefaultOf(*type.element);
    for (const auto& [key, value] : own) {
        void* previous = Find(type, old, key);
        if (previous && IsSame(*type.element, previous, value)) continue;
        void* place = type.map->insert(now, key);
        // A key that the answer has too is merged with its value there, counted from the element's
        // default if the old map lacked it. A key that the answer lacks gets the player's value
        // whole.
        Find(type, all, key) ? Redo(*type.element, place, previous ? previous : nothing.Data(), value)
                             : type.element->assign(place, value);
    }
}

/// What both say alike is no sum of two changes, but one: they have found the same day's period, for
/// instance.
void RedoFields(const TypeInfo& type, void* now, void* before, void* after) {
    EachField(*type.id, [=](const FieldInfo& field) {
        // If an amount was 1 and both sides have made it 2, redoing the change would give 3.
        if (!IsSame(*field.type, field.In(now), field.In(after)))
            Redo(*field.type, field.In(now), field.In(before), field.In(after));
        return true;
    });
}

/// Changes a value as the player has changed another state of it.
void Redo(const TypeInfo& type, void* now, void* before, void* after) {
    // These two checks settle the case in which only one side has changed: here the answer stands,
    // and on the next line the player's value is taken. Past them both have changed it in
    // different ways.
    if (IsSame(type, before, after)) return;
    if (IsSame(type, now, before)) return type.assign(now, after);
    switch (type.kind) {
        case TypeKind::Int:
            return RedoAmount(*static_cast<int*>(now), *static_cast<int*>(before), *static_cast<int*>(after));
        case TypeKind::List:
            return RedoList(type, now, before, after);
        case TypeKind::Map:
            return RedoMap(type, now, before, after);
        case TypeKind::Record:
            return RedoFields(type, now, before, after);
        // Other kinds have no way to combine two changes, so the player's value wins.
        default:
            return type.assign(now, after);
    }
}

}  // namespace

LaterDeeds::LaterDeeds() : _known(CopyAll()) {}

LaterDeeds::Records LaterDeeds::CopyAll() {
    Records copies;
    for (const PlayerRecords::Entry& record : PlayerRecords::All()) {
        const void* found = record.find();
        // A record that doesn't exist leaves an empty box, which keeps the later indices in step.
        copies.push_back(found ? Boxed(*record.type, found) : Boxed());
    }
    return copies;
}

void LaterDeeds::KeepThrough(const std::function<void()>& import, LaterDeeds* waiting) {
    // This must come before the import, which overwrites the records.
    Records own = CopyAll();
    const int player = UserProfile::Inst()->id;
    import();
    // One player's changes must not reach the records of another. Without copies the loop below
    // has nothing to do, now and in later calls.
    if (UserProfile::Inst()->id != player) _known.clear();
    for (size_t i = 0; i < _known.size(); ++i) {
        if (_known[i].IsNone()) continue;  // nobody had used it
        const PlayerRecords::Entry& record = PlayerRecords::All()[i];
        void *now = record.contentOf(record.find()), *mine = record.contentOf(own[i].Data());
        void* known = record.contentOf(_known[i].Data());
        void* next = waiting ? record.contentOf(waiting->_known[i].Data()) : nullptr;
        EachField(*record.content, [=](const FieldInfo& field) {
            const TypeInfo& type = *field.type;
            if (IsSame(type, field.In(now), field.In(mine))) return true;  // the answer says nothing of it
            // Redo changes the field in place, so the answer's value is kept for the two copies
            // below.
            const Boxed said(type, field.In(now));
            Redo(type, field.In(now), field.In(known), field.In(mine));
            if (next) {
                // The waiting batch's copy gets the answer plus what was done before that batch
                // was made. With 100 known here, 90 known there, 70 in the records and 150 in the
                // answer, the record becomes 120 and the waiting copy 140, so the batch still has
                // its own -20 to redo.
                Boxed then = said;
                Redo(type, then.Data(), field.In(known), field.In(next));
                type.assign(field.In(next), then.Data());
            }
            type.assign(field.In(known), said.Data());
            return true;
        });
    }
}
