#pragma once

#include "engine/data/Json.h"
#include "localserver/HttpServer.h"

/// What the stand-ins for the platform's services have in common: a folder of its own beside the players'
/// files, and a key with which it signs what the game server is to believe.
///
/// A file settings.json in the folder chooses how the service answers: {"answer": "Failed"}.
class TestService {
public:
    /// Whether this service has signed the text.
    bool HasSigned(const engine::Text& text, const engine::Text& signature) const;

protected:
    explicit TestService(std::string folder) : _folder(std::move(folder)) {}

    /// None when nobody has chosen one.
    engine::Text ChosenAnswer() const;
    engine::Text Sign(const engine::Text& text) const;

    std::string _folder;

private:
    std::string Key() const;
};
