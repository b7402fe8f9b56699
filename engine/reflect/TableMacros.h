#pragma once

#include "engine/reflect/TableRows.h"

// clang-format off
#define FIELD(C, member, access) \
    {#member, &TypeOf<decltype(C::member)>(), Access::access, nullptr, offsetof(C, member)}
#define STATIC_FIELD(C, member, access) \
    {#member, &TypeOf<decltype(C::member)>(), Access::access, const_cast<void*>(static_cast<const void*>(&C::member)), 0}
#define METHOD_ROW(C, member, access, isStatic) \
    {#member, Row(&C::member).signature, Row(&C::member).pointer, Access::access, isStatic, false}
#define METHOD(C, member, access) METHOD_ROW(C, member, access, false)
#define STATIC_METHOD(C, member, access) METHOD_ROW(C, member, access, true)
#define OVERLOADED(C, member, access) {#member, nullptr, nullptr, Access::access, false, true}
