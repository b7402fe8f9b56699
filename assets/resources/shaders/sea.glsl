// The sea: the sky and the mirrored scene on moving waves, darker where one looks into it, glitter towards the sun.
@keywords FOG_ON REFLECTION_ON SHORELINE_ON TEXTUREDEPENDENT_OFF
@order 10
@default _DeepColor 0.015 0.19 0.40 1
@default _ShallowColor 0.05 0.50 0.64 1
@default _SkyColor 0.55 0.76 0.93 1
@default _WaveSize 0.011 0 0 0
@default _WaveHeight 0.55 0 0 0
@default _Caps 0.7 0 0 0
@default _Ruffle 0.7 0 0 0

uniform sampler2D _NormalTex;  // slopes of waves, then of ripples
uniform sampler2D _ReflectionTex;
uniform vec4 _DeepColor;
uniform vec4 _ShallowColor;
uniform vec4 _SkyColor;
uniform float _WaveSize;
uniform float _WaveHeight;
uniform float _Ruffle;  // how dark and light gusts make it
uniform float _Caps;  // how much white there is on its waves
uniform sampler2D _ShoreTex;  // seen from above: 1 on land, down to 0 where the water gets deep
uniform vec4 _ShoreArea;  // the area of that texture: its smallest x and z, then 1 / its width and length
uniform vec4 _WorldLightDir;

VARYING vec3 v_place;
VARYING vec4 v_waves;

#ifdef VERTEX
void main() {
    v_place = WorldPosition();
    float time = pictureSize.z;
    v_waves.xy = v_place.xz * _WaveSize + vec2(0.020, 0.031) * time;
    v_waves.zw = v_place.zx * _WaveSize * 0.37 - vec2(0.017, 0.011) * time;
    gl_Position = toPicture * vec4(v_place, 1.0);
}
#else
void main() {
    vec3 way = cameraPosition.xyz - v_place;
    float distance = length(way);
    vec3 view = way / distance;

    float calm = 1.0 / (1.0 + distance * 0.0012);
    vec4 waves = texture(_NormalTex, v_waves.xy) + texture(_NormalTex, v_waves.zw) - 1.0;
    vec2 slope = waves.xy;
#ifdef TEXTUREDEPENDENT_OFF
    vec2 ripples = vec2(0.0);
#else
    vec2 ripples = waves.zw * 0.75;
#endif
    slope += ripples * 0.45 * calm;
    vec3 normal = vec3(slope.x, 0.0, slope.y) * (_WaveHeight * calm);
    normal.y = 1.0;
    normal *= inversesqrt(dot(normal, normal));

    float facing = max(0.0, dot(normal, view));
    float bounce = 1.0 - facing;
    float mirror = bounce * bounce;
    mirror = 0.04 + 0.86 * mirror * mirror * bounce;

#ifdef REFLECTION_ON
    vec2 spot = gl_FragCoord.xy / pictureSize.xy + slope * vec2(0.02, 0.05) * calm;
    vec3 sky = texture(_ReflectionTex, spot).rgb;
#else
    vec3 sky = _SkyColor.rgb;
#endif

    vec3 water = mix(_DeepColor.rgb, _ShallowColor.rgb, clamp(facing * 0.55 + slope.x * 0.25, 0.0, 1.0));
#ifdef SHORELINE_ON
    float shallow = texture(_ShoreTex, (v_place.xz - _ShoreArea.xy) * _ShoreArea.zw).r;
    if (shallow > 0.0) {
        water = mix(water, _ShallowColor.rgb * 1.12, shallow);
        float surge = sin(shallow * 26.0 + Times(143.0) + slope.x * 4.0) * 0.5 + 0.5;
        surge *= surge;
        float foam = smoothstep(0.86, 0.97, shallow + slope.y * 0.12 + ripples.y * 0.2);
        foam += surge * surge * smoothstep(0.55, 0.95, shallow) *
                smoothstep(-0.1, 0.25, ripples.x + slope.y * 0.4);
        water = mix(water, vec3(0.95, 0.98, 1.0), min(foam, 0.9));
        mirror *= 1.0 - shallow * 0.7;
    }
#endif

    // White caps near the eye, by which one sees how fast the sea passes.
    float cap = smoothstep(0.3, 0.5, slope.x + waves.z * 0.3) * clamp(2.1 * calm - 0.7, 0.0, 1.0) * _Caps;
    water = mix(water, vec3(0.95, 0.98, 1.0), cap);
    mirror *= 1.0 - cap;

    vec3 lit = mix(water * (skyLight.rgb + sunColor.rgb * 0.6), sky, mirror);
    vec3 sun = _WorldLightDir == vec4(0.0) ? sunDirection.xyz : -_WorldLightDir.xyz;
    vec3 between = sun + view;
    normal.xz += ripples * 0.7;
    float spark = dot(normal, between) * inversesqrt(dot(normal, normal) * dot(between, between));
    lit += sunColor.rgb * (1.3 * exp2((spark - 1.0) * 317.0));

    lit *= 1.0 + slope.y * _Ruffle * clamp(1.7 * calm - 0.25, 0.0, 1.0);

    vec4 fog = FogAt(distance);
    result = vec4(mix(lit, FarGround(fog.rgb, view.y), fog.a), 1.0);
}
#endif
