// What nearly every source reads: it is compiled once for all of them.
#pragma once

#include <algorithm>
#include <array>
#include <cmath>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/core/Error.h"
#include "engine/core/Event.h"
#include "engine/core/FindOr.h"
#include "engine/core/Log.h"
#include "engine/core/OrderedMap.h"
#include "engine/core/PerRun.h"
#include "engine/core/Shared.h"
#include "engine/core/Text.h"
#include "engine/maths/Color.h"
#include "engine/maths/Matrix4.h"
#include "engine/maths/Quaternion.h"
#include "engine/maths/Rect.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
