#pragma once

#include "engine/assets/Asset.h"

namespace GameFramework {

/// Where the update service is, and how it is asked.
class AppUpdateSettings : public engine::Asset {
public:
    engine::Text _baseUrl = "";
    // What follows it for each request.
    engine::Text _versionUpdate = "/update/versionupdate";
    engine::Text _assetUpdate = "/update/assetupdate";
    engine::Text _versionAndAssetUpdate = "/update/versionandassetupdate";
    /// A whole address: this one may be on another server.
    engine::Text AppState = "/state/checkappstate";
    int Timeout = 20;  // seconds

    engine::Text VersionUpdate() const { return _baseUrl + _versionUpdate; }
    engine::Text AssetUpdate() const { return _baseUrl + _assetUpdate; }
    engine::Text VersionAndAssetUpdate() const { return _baseUrl + _versionAndAssetUpdate; }
};

}  // namespace GameFramework
