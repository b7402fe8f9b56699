#pragma once

#include "engine/assets/Asset.h"

namespace GameFramework {

/// The addresses of the update service and its requests.
class AppUpdateSettings : public engine::Asset {
public:
    engine::Text _baseUrl = "";
    // Paths for each request, which are added to the address.
    engine::Text _versionUpdate = "/update/versionupdate";
    engine::Text _assetUpdate = "/update/assetupdate";
    engine::Text _versionAndAssetUpdate = "/update/versionandassetupdate";
    /// A complete address, since this service may be on another server.
    engine::Text AppState = "/state/checkappstate";
    int Timeout = 20;  // in seconds

    engine::Text VersionUpdate() const { return _baseUrl + _versionUpdate; }
    engine::Text AssetUpdate() const { return _baseUrl + _assetUpdate; }
    engine::Text VersionAndAssetUpdate() const { return _baseUrl + _versionAndAssetUpdate; }
};

}  // namespace GameFramework
