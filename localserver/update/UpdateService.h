#pragma once

#include "engine/data/Json.h"
#include "localserver/HttpServer.h"
#include "localserver/update/AssetUpdates.h"

/// Tells the game at its start whether it may run, which version of it is the newest, and which assets have
/// newer versions, and sends these. All of this comes from one folder: the answers to the first two questions
/// are in its service.json. Without that file there is no news.
class UpdateService {
public:
    UpdateService(std::string folder, std::string installedAssets)
        : _folder(std::move(folder)), _assets(_folder, std::move(installedAssets)) {}

    /// Reads the files now, so that later answers are quick.
    void Prepare() { _assets.All(); }
    HttpServer::Answer Handle(const HttpServer::Request& request);

private:
    engine::Json Settings() const;
    void AddAssets(engine::Json& reply, const engine::Json& client, const std::string& host);
    HttpServer::Answer Download(const std::string& path);

    std::string _folder;
    AssetUpdates _assets;
};
