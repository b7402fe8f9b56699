#pragma once

#include <vector>

#include "game/config/PlaneAttrType.h"

/// The attributes that pages list, in groups.
inline const std::vector<PlaneAttrType> PlaneAttrGroups[] = {
    {PlaneAttrType::Agility, PlaneAttrType::Armor, PlaneAttrType::Speed, PlaneAttrType::Acc,
     PlaneAttrType::Energy, PlaneAttrType::MDmg, PlaneAttrType::CDmg},
    {PlaneAttrType::MLockRng, PlaneAttrType::MLockSpd, PlaneAttrType::MTraceAbility, PlaneAttrType::MSpd,
     PlaneAttrType::MReloadSpd},
    {PlaneAttrType::CFireRng, PlaneAttrType::CPrecision, PlaneAttrType::CHotThreshold, PlaneAttrType::CSpd,
     PlaneAttrType::CColdSpd},
    {PlaneAttrType::CritProb, PlaneAttrType::EnergyRec, PlaneAttrType::DodgeMotionSpd, PlaneAttrType::CDmgRdc,
     PlaneAttrType::MDmgRdc},
    {PlaneAttrType::eMTraceAbilityRdc, PlaneAttrType::eMLockRngRdc, PlaneAttrType::eMLockSpdRdc}};
