/*
 * Keeps named JSON values in two files, both read and written through ValueFile, which looks after
 * a copy of each. Preferences are loaded at the first access, changed in memory and written only
 * by Save. Secrets are never held between calls: each call reads their file again, and a change is
 * written before it returns. Both files need one value per line, because a damaged one is rescued
 * line by line.
 */
#include "engine/system/Preferences.h"

#include <functional>
#include <map>
#include <optional>

#include "engine/core/Log.h"
#include "engine/data/Json.h"
#include "engine/data/Texts.h"
#include "engine/system/Files.h"

namespace engine {
namespace {

using Values = std::map<std::string, Json, std::less<>>;

// Absent until the first access and after Reload. A map that is present but empty is a valid
// state, and isn't filled from the file again.
std::optional<Values> preferences;

/// Adds the values of a JSON object, and replaces those of the same names. False when the text is damaged.
bool AddFrom(std::string_view text, Values& values, Text* fault = nullptr) {
    const auto json = Json::Parse(text, fault);
    const auto* members = json ? json->As<Json::Object>() : nullptr;
    // Valid JSON that is no object, such as [1], counts as damaged too. Nothing has been added to
    // the values by then.
    if (!members) return false;
    for (const auto& [name, value] : *members) values[name] = value;
    return true;
}

/// A file of values, one in each line, and its copy. What one of them lacks or has damaged is taken from the
/// other.
struct ValueFile {
    std::string path;
    void (*write)(const std::string& path, std::string_view content);

    Values Read() const {
        const auto written = Files::Read(path);
        // The copy steps in for a missing file. With neither of them, as at a first start, "{}"
        // gives an empty map and no damage is reported.
        const std::string text = written ? *written : Files::Read(Copy()).value_or("{}");
        Values values;
        Text fault;
        if (AddFrom(text, values, &fault)) return values;
        Log::Error(path + " is damaged, and kept as .damaged: " + fault.Str());
        // The copy goes first, so that lines which survive in the file itself win. With 3 in the
        // copy and 5 in the file, the result is 5.
        AddLines(Files::Read(Copy()).value_or(""), values);
        AddLines(text, values);
        // The rescued values must be returned even if the disk refuses these writes. The damaged
        // text is stored first, since Write then replaces the file it came from.
        Contain([&] {
            write(path + ".damaged", text);
            Write(values);
        });
        return values;
    }

    void Write(const Values& values) const {
        Json::Object members;
        for (const auto& [name, value] : values) members.push_back({name, value});
        const std::string text = Json(std::move(members)).Write(true) + "\n";
        // The copy comes second: if this write throws, the copy still has the earlier content.
        write(path, text);
        write(Copy(), text);
    }

private:
    std::string Copy() const { return path + ".copy"; }

    /// Adds the values of all lines that are undamaged.
    static void AddLines(std::string_view text, Values& values) {
        for (const Text& line : Split(text, '\n')) {
            const std::string_view value = line;
            // Cuts the comma at the end and makes the line an object of its own: "a": 1, becomes
            // {"a": 1}. The file's outer braces give text that doesn't parse and are skipped, and
            // an empty line gives {}, which adds nothing.
            AddFrom("{" + std::string(value.substr(0, value.find_last_not_of(", ") + 1)) + "}", values);
        }
    }
};

ValueFile PreferencesFile() { return {Preferences::FilePath(), &Files::Write}; }
// The copy and the .damaged file go through the same writer, so they are as private as the file
// itself.
ValueFile SecretsFile() { return {Files::PersistentFolder() + "/secrets.json", &Files::WriteSecret}; }

Values& Loaded() {
    if (!preferences) preferences = PreferencesFile().Read();
    return *preferences;
}

// Null for a missing key and also for a value of another type, so the getters fall back to their
// default in both cases.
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
// Puts an empty map in place. A reset would bring the old values back from the file at the next
// access.
void Preferences::DeleteAll() { preferences.emplace(); }
void Preferences::Save() { PreferencesFile().Write(Loaded()); }
// Changes since the last Save are lost.
void Preferences::Reload() { preferences.reset(); }
std::string Preferences::FilePath() { return Files::PersistentFolder() + "/preferences.json"; }

Text SecretStore::Get(std::string_view key) {
    // Has to stay in a variable, because the pointer below refers into it.
    const Values secrets = SecretsFile().Read();
    const auto* value = Find<std::string>(secrets, key);
    return value ? Text(*value) : Text();
}
void SecretStore::Set(std::string_view key, const Text& value) {
    Values secrets = SecretsFile().Read();
    secrets[std::string(key)] = value.Str();
    SecretsFile().Write(secrets);
}
void SecretStore::Delete(std::string_view key) {
    Values secrets = SecretsFile().Read();
    // An unknown key causes no write.
    if (Remove(secrets, key)) SecretsFile().Write(secrets);
}

}  // namespace engine
