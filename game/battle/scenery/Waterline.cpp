/*
 * Writes the height into a global shader value when enabled, and a very low one when disabled. A
 * later move of the object is not passed on.
 */
#include "game/battle/scenery/Waterline.h"

#include "engine/render/Material.h"
#include "engine/scene/SceneObject.h"

using namespace engine;

namespace {

constexpr const char* Height = "_Waterline";
constexpr float NoSea = -100000;

}  // namespace

void Waterline::OnEnabled() { Material::Globals().SetFloat(Height, Object()->Position().y); }
void Waterline::OnDisabled() { Material::Globals().SetFloat(Height, NoSea); }
