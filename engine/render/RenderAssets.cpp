/*
 * Registers the functions that turn a bundle's files into assets, chosen by the kind of file. Most
 * of the work is in materials: the text is parsed into one node, whose name is the shader, and Set
 * sorts each of its settings into keywords, a vector or a picture. A picture, font or material
 * text that is wrong as a whole throws, while a wrong setting is only logged.
 */
#include "engine/render/RenderAssets.h"

#include "engine/assets/Bundle.h"
#include "engine/assets/Template.h"
#include "engine/assets/TemplateText.h"
#include "engine/core/Error.h"
#include "engine/core/Log.h"
#include "engine/reflect/TextConversion.h"
#include "engine/render/Drawing.h"
#include "engine/render/GltfModel.h"
#include "engine/render/Material.h"
#include "engine/render/Pictures.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Font.h"

namespace engine {

namespace {

// Only a picture whose size can't be read fails here, since its pixels are read later.
Ref<Asset> ReadPicture(const AssetSource& source) {
    const auto picture = OpenPicture(source.Place(), source.Kept());
    if (!picture) throw Error("the picture " + source.Place() + " is damaged");
    return picture;
}

Ref<Asset> ReadFont(const AssetSource& source) {
    const auto font = Font::Read(std::string(source.bytes));
    if (!font) throw Error("the font " + source.Place() + " is damaged");
    return font;
}

Ref<Asset> ReadModel(const AssetSource& source) {
    const auto model = Make<Template>();
    model->root = ReadGltfModel(source.name, source.bytes);
    model->MarkRead();
    return model;
}

/// Reads numbers or a colour. A single number is the first of four.
bool ReadAmount(const std::string& text, Vector4& amount) {
    Color color;
    // A plain number writes only x, so y, z and w stay as the caller passed them.
    if (FromText(TypeOf<float>(), &amount.x, text)) return true;
    if (!FromText(TypeOf<Color>(), &color, text)) return false;
    amount = color.ToVector();
    return true;
}

void SetPicture(Material& material, const std::string& value, std::string text) {
    constexpr std::string_view Repeat = " repeat";
    // "waves repeat" looks up "waves" and makes it repeat. The space belongs to the ending, so a
    // picture named just "repeat" keeps its name.
    const bool repeats = text.ends_with(Repeat);
    if (repeats) text.resize(text.size() - Repeat.size());
    const auto picture = Assets::Find<Texture>(text);
    if (!picture) throw Error("there is no picture \"" + text + "\"");
    // The texture is shared by all who find it by this name, so one material without the ending
    // must not undo what another has asked for.
    picture->repeats |= repeats;
    material.SetPicture(value, picture);
}

void Set(Material& material, const TemplateSetting& setting) {
    if (setting.name == "keywords") {
        for (const TemplateValue& keyword : setting.value.values) material.SetKeyword(keyword.text, true);
        return;
    }
    Vector4 amount;
    // The text alone decides: what reads as a number or colour is a vector, and anything else must
    // be the name of a picture.
    if (ReadAmount(setting.value.text, amount))
        material.SetVector(setting.name, amount);
    else
        SetPicture(material, setting.name, setting.value.text);
}

Ref<Asset> ReadMaterial(const AssetSource& source) {
    const std::string place = source.Place();
    const auto nodes = ReadTemplateText(place, source.bytes);
    if (nodes.size() != 1) throw Error(place + " must have one line without indentation, its shader");
    const auto material = Make<Material>(nodes.front().name);
    for (const TemplateSetting& setting : nodes.front().settings) {
        // Each setting has its own try, so that one mistake costs only that setting and is
        // reported with its line.
        try {
            Set(*material, setting);
        } catch (const Error& error) {
            Log::Error(TemplateError(place, setting.line, error.what()).what());
        }
    }
    material->MarkRead();
    return material;
}

}  // namespace

void AddRenderReaders() {
    Scenes::SetGate(&Drawing::Prepare);
    for (const auto kind : {"png", "jpg"}) Bundle::AddReader<Texture>(kind, ReadPicture);
    for (const auto kind : {"ttf", "otf"}) Bundle::AddReader<Font>(kind, ReadFont);
    Bundle::AddReader<Material>("material", ReadMaterial);
    Bundle::AddReader<Template>("glb", ReadModel);
    // The constructor takes the text apart and throws at an instruction it doesn't know.
    Bundle::AddReader<Shader>("glsl", [](const AssetSource& source) -> Ref<Asset> {
        return Make<Shader>(source.name, source.bytes);
    });
}

}  // namespace engine
