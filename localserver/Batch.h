#pragma once

#include "localserver/Requests.h"

/// The requests that a device sends together, and their answers.
class Batch {
public:
    /// The form has the other values that came with them.
    Batch(const std::string& folder, engine::Text userId, engine::Text device, const Requests::Form& form)
        : _players(folder), _userId(std::move(userId)), _device(std::move(device)), _form(form) {}

    /// Carries out the requests, and answers with the changes.
    engine::Json Answer(const engine::Json::List& requests);

private:
    using Answers = std::unordered_map<std::string, engine::Json>;

    Player& Sender() { return _players.Open(_userId, _device); }
    /// Whether the batch comes from the device that it names, and this is one of the sender's.
    bool IsFromHisDevice();
    engine::Text Field(std::string_view name) const;
    static std::string DigestOf(const engine::Json& request);
    const Answers::value_type& AnswerOnce(const engine::Json& request);
    engine::Json Do(const engine::Json& request);
    engine::Json Call(const engine::Text& name, engine::Json::List values);
    /// The sender's team as it is stored; null when he has none.
    engine::Json TeamRecord();
    /// What has changed since then.
    engine::Json ProfileUpdate(const engine::Json& before, const engine::Json& teamBefore);

    Players _players;
    engine::Text _userId, _device;
    const Requests::Form& _form;
    /// Keys are the digests of the requests.
    Answers _answers;
    bool _wantsProfile = false;
};
