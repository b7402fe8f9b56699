#pragma once

#include "engine/data/Json.h"
#include "localserver/AssetUpdates.h"
#include "localserver/HttpServer.h"

/// Tells the game at its start whether it may run, which version of it is the newest, and which assets have
/// newer versions, and hands these out. All that lies in one folder, the first two in its service.json;
/// without them there is no news.
class UpdateService {
public:
    UpdateService(std::string folder, std::string installedAssets)
        : _folder(std::move(folder)), _assets(_folder, std::move(installedAssets)) {}

    /// Takes the time that answers then save.
    void Prepare() { _assets.All(); }
    HttpServer::Answer Handle(const HttpServer::Request& request);

private:
    engine::Json Settings() const;
    void AddAssets(engine::Json& reply, const engine::Json& client, const std::string& host);
    HttpServer::Answer Download(const std::string& path);

    std::string _folder;
    AssetUpdates _assets;
};
