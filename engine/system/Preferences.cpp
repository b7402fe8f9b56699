#include "engine/system/Preferences.h"

#include "engine/core/Log.h"
#include "engine/data/Json.h"
#include "engine/system/Files.h"

namespace engine {
namespace {

std::optional<Json> values;

std::string PreferencesFile() { return Files::PersistentFolder() + "/preferences.json"; }
std::string SecretsFile() { return Files::PersistentFolder() + "/secrets.json"; }

Json ReadObject(const std::string& path) {
    const auto text = Files::Read(path);
    if (!text) return Json::Object();
    const auto json = Json::Parse(*text);
    if (json && json->Is<Json::Object>()) return *json;
    Log::Error(path + " is damaged and is not used");
    return Json::Object();
}

Json& Values() {
    if (!values) values = ReadObject(PreferencesFile());
    return *values;
}

}  // namespace

int Preferences::GetInt(std::string_view key, int otherwise) {
    const auto* value = Values()[key].As<int64_t>();
    return value ? static_cast<int>(*value) : otherwise;
}
float Preferences::GetFloat(std::string_view key, float otherwise) {
    const auto* value = Values()[key].As<double>();
    return value ? static_cast<float>(*value) : otherwise;
}
Text Preferences::GetText(std::string_view key, const Text& otherwise) {
    const auto* value = Values()[key].As<std::string>();
    return value ? Text(*value) : otherwise;
}

void Preferences::SetInt(std::string_view key, int value) { Values().Set(key, value); }
void Preferences::SetFloat(std::string_view key, float value) {
    Values().Set(key, static_cast<double>(value));
}
void Preferences::SetText(std::string_view key, const Text& value) { Values().Set(key, value.Str()); }

bool Preferences::Has(std::string_view key) { return Values().Contains(key); }
void Preferences::Delete(std::string_view key) { Values().Remove(key); }
void Preferences::DeleteAll() { values = Json::Object(); }
void Preferences::Save() { Files::Write(PreferencesFile(), Values().Write(true)); }
void Preferences::Reload() { values.reset(); }

Text SecretStore::Get(std::string_view key) {
    const Json secrets = ReadObject(SecretsFile());
    const auto* value = secrets[key].As<std::string>();
    return value ? Text(*value) : Text();
}
void SecretStore::Set(std::string_view key, const Text& value) {
    Json secrets = ReadObject(SecretsFile());
    secrets.Set(key, value.Str());
    Files::WriteSecret(SecretsFile(), secrets.Write());
}
void SecretStore::Delete(std::string_view key) {
    Json secrets = ReadObject(SecretsFile());
    if (secrets.Remove(key)) Files::WriteSecret(SecretsFile(), secrets.Write());
}

}  // namespace engine
