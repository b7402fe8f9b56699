/*
 * Builds the rows of the reflection tables, one brace list for each field, method or patch. The
 * short forms pass through to a row macro, and the templates in detail supply the shared signature
 * and the bits of written arguments. Rows name no fields, so their values must keep the order of
 * the struct they fill.
 */
#pragma once

#include <cstddef>

#include "engine/reflect/TableRows.h"

// clang-format off
// The compiler creates these rows, so they cost no time when the program starts.
#define FIELD(C, member, access) \
    {#member, &TypeOf<decltype(C::member)>(), Access::access, std::is_const_v<decltype(C::member)>, nullptr, offsetof(C, member)}
// The place loses its const so that constants and variables fit the same column; the fourth value
// still records it.
#define STATIC_FIELD_AT(C, member, access, place) \
    {#member, &TypeOf<decltype(C::member)>(), Access::access, std::is_const_v<decltype(C::member)>, \
     const_cast<void*>(static_cast<const void*>(&place)), 0}
#define STATIC_FIELD(C, member, access) STATIC_FIELD_AT(C, member, access, C::member)
// The template variable gives the constant an address that the row can store.
#define CONSTANT(C, member, access) STATIC_FIELD_AT(C, member, access, detail::constant<C::member>)
#define METHOD(C, member, access) METHOD_AS(C, member, access, decltype(&C::member))
#define STATIC_METHOD(C, member, access) STATIC_METHOD_AS(C, member, access, decltype(&C::member))
// The type is variadic because a comma outside parentheses, as in `std::map<int, int> (C::*)()`,
// would split it.
#define METHOD_AS(C, member, access, ...) METHOD_ROW(C, member, access, false, __VA_ARGS__)
#define STATIC_METHOD_AS(C, member, access, ...) STATIC_METHOD_ROW(C, member, access, false, __VA_ARGS__)
#define OVERLOADED_METHOD_AS(C, member, access, ...) METHOD_ROW(C, member, access, true, __VA_ARGS__)
#define OVERLOADED_STATIC_METHOD_AS(C, member, access, ...) STATIC_METHOD_ROW(C, member, access, true, __VA_ARGS__)
#define METHOD_ROW(C, member, access, isOverloaded, ...) \
    {#member, detail::SignatureOf(static_cast<__VA_ARGS__>(&C::member)), \
     reinterpret_cast<MethodPointer>(static_cast<__VA_ARGS__>(&C::member)), nullptr, Access::access, isOverloaded, \
     detail::WrittenBy(static_cast<__VA_ARGS__>(&C::member))}
#define STATIC_METHOD_ROW(C, member, access, isOverloaded, ...) \
    {#member, detail::SignatureOf(static_cast<__VA_ARGS__>(&C::member)), nullptr, \
     reinterpret_cast<void (*)()>(static_cast<__VA_ARGS__>(&C::member)), Access::access, isOverloaded, \
     detail::WrittenBy(static_cast<__VA_ARGS__>(&C::member))}
#define PATCH(member, slot, ...) PATCH_ROW(member, slot, Member, __VA_ARGS__)
#define STATIC_PATCH(member, slot, ...) PATCH_ROW(member, slot, Static, __VA_ARGS__)
// `kind` selects both the signature and, joined to `OrNone`, the replacement, which is null when
// the result cannot be boxed.
#define PATCH_ROW(member, slot, kind, ...) \
    {#member, &detail::Signature<__VA_ARGS__>::kind, \
     reinterpret_cast<void*>(detail::Replacement<__VA_ARGS__>::kind##OrNone()), &slot}
