#include "engine/render/Light.h"

namespace engine {

namespace {
std::vector<Light*> running;
}

const std::vector<Light*>& Light::All() { return running; }
void Light::OnEnabled() { running.push_back(this); }
void Light::OnDisabled() { std::erase(running, this); }

}  // namespace engine
