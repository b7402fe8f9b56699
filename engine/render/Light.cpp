/*
 * Keeps a list of the enabled lights, which they join and leave themselves.
 */
#include "engine/render/Light.h"

namespace engine {

namespace {
std::vector<Light*> lights;
}

const std::vector<Light*>& Light::All() { return lights; }
void Light::OnEnabled() { lights.push_back(this); }
void Light::OnDisabled() { std::erase(lights, this); }

}  // namespace engine
