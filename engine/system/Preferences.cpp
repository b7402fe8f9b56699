#include "engine/system/Preferences.h"

#include <functional>
#include <map>
#include <optional>

#include "engine/core/Log.h"
#include "engine/data/Json.h"
#include "engine/system/Files.h"

namespace engine {
namespace {

using Values = std::map<std::string, Json, std::less<>>;

std::optional<Values> preferences;

std::string SecretsFile() { return Files::PersistentFolder() + "/secrets.json"; }

/// Reads a file. A damaged one is renamed, since the next save would overwrite it.
Values Read(const std::string& path) {
    const auto text = Files::Read(path);
    if (!text) return {};
    Text fault;
    const auto json = Json::Parse(*text, &fault);
    const auto* members = json ? json->As<Json::Object>() : nullptr;
    Values values;
    if (members) {
        for (const auto& [name, value] : *members) values[name] = value;
    } else {
        Files::Rename(path, path + ".damaged");
        Log::Error(path + " is damaged and was renamed to .damaged: " + fault.Str());
    }
    return values;
}

std::string Write(const Values& values) {
    Json::Object members;
    for (const auto& [name, value] : values) members.push_back({name, value});
    return Json(std::move(members)).Write(true) + "\n";
}

Values& Loaded() {
    if (!preferences) preferences = Read(Preferences::FilePath());
    return *preferences;
}

template <class T>
const T* Find(const Values& values, std::string_view key) {
    const auto found = values.find(key);
    return found == values.end() ? nullptr : found->second.As<T>();
}

bool Remove(Values& values, std::string_view key) {
    const auto found = values.find(key);
    if (found == values.end()) return false;
    values.erase(found);
    return true;
}

}  // namespace

int Preferences::GetInt(std::string_view key, int otherwise) {
    const auto* value = Find<int64_t>(Loaded(), key);
    return value ? static_cast<int>(*value) : otherwise;
}
float Preferences::GetFloat(std::string_view key, float otherwise) {
    const auto* value = Find<double>(Loaded(), key);
    return value ? static_cast<float>(*value) : otherwise;
}
Text Preferences::GetText(std::string_view key, const Text& otherwise) {
    const auto* value = Find<std::string>(Loaded(), key);
    return value ? Text(*value) : otherwise;
}

void Preferences::SetInt(std::string_view key, int value) { Loaded()[std::string(key)] = value; }
void Preferences::SetFloat(std::string_view key, float value) {
    Loaded()[std::string(key)] = static_cast<double>(value);
}
void Preferences::SetText(std::string_view key, const Text& value) {
    Loaded()[std::string(key)] = value.Str();
}

bool Preferences::Has(std::string_view key) { return Loaded().contains(key); }
void Preferences::Delete(std::string_view key) { Remove(Loaded(), key); }
void Preferences::DeleteAll() { preferences.emplace(); }
void Preferences::Save() { Files::Write(FilePath(), Write(Loaded())); }
void Preferences::Reload() { preferences.reset(); }
std::string Preferences::FilePath() { return Files::PersistentFolder() + "/preferences.json"; }

Text SecretStore::Get(std::string_view key) {
    const Values secrets = Read(SecretsFile());
    const auto* value = Find<std::string>(secrets, key);
    return value ? Text(*value) : Text();
}
void SecretStore::Set(std::string_view key, const Text& value) {
    Values secrets = Read(SecretsFile());
    secrets[std::string(key)] = value.Str();
    Files::WriteSecret(SecretsFile(), Write(secrets));
}
void SecretStore::Delete(std::string_view key) {
    Values secrets = Read(SecretsFile());
    if (Remove(secrets, key)) Files::WriteSecret(SecretsFile(), Write(secrets));
}

}  // namespace engine
