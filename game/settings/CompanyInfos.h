#pragma once

#include "engine/assets/Asset.h"

/// Where players read about their rights: web addresses, each for players in China and for all others. One
/// that is empty has no button.
class CompanyInfos : public engine::Asset {
public:
    engine::Text PermissionInfo_CH, PermissionInfo_EN;
    engine::Text AgreementInfo_CH, AgreementInfo_EN;
    engine::Text PolicyInfo_CH, PolicyInfo_EN;

    engine::Text PermissionInfoUrl() const { return Choose(PermissionInfo_CH, PermissionInfo_EN); }
    engine::Text AgreementInfoUrl() const { return Choose(AgreementInfo_CH, AgreementInfo_EN); }
    engine::Text PolicyInfoUrl() const { return Choose(PolicyInfo_CH, PolicyInfo_EN); }

private:
    static engine::Text Choose(const engine::Text& chinese, const engine::Text& english);
};
