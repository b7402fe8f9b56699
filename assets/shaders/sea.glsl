// The sea: the sky and the mirrored scene on moving waves, darker where one looks into it, glitter towards the sun.
@keywords FOG_ON REFLECTION_ON SHORELINE_ON TEXTUREDEPENDENT_OFF
@order 10
@default _DeepColor 0.015 0.19 0.40 1
@default _ShallowColor 0.05 0.50 0.64 1
@default _SkyColor 0.55 0.76 0.93 1
@default _WaveSize 0.011 0 0 0
@default _WaveHeight 0.55 0 0 0
@default _Shore 0 0 0 0

uniform sampler2D _NormalTex;
uniform sampler2D _ReflectionTex;
uniform vec4 _DeepColor;
uniform vec4 _ShallowColor;
uniform vec4 _SkyColor;
uniform float _WaveSize;
uniform float _WaveHeight;
uniform vec4 _Shore;  // x, z: the middle of an island, y: radius of its beach, w: width of its shallows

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
    vec2 ripples = texture(_NormalTex, v_waves.xy * 4.7 + v_waves.zw).xy - 0.5;
    vec2 slope = texture(_NormalTex, v_waves.xy).xy + texture(_NormalTex, v_waves.zw).xy - 1.0;
    slope += ripples * 0.45 * calm;
    vec3 normal = normalize(vec3(slope.x * _WaveHeight * calm, 1.0, slope.y * _WaveHeight * calm));

    float facing = max(0.0, dot(normal, view));
    float bounce = 1.0 - facing;
    bounce *= bounce;
    float mirror = 0.04 + 0.86 * bounce * bounce * (1.0 - facing);

#ifdef REFLECTION_ON
    vec2 spot = gl_FragCoord.xy / pictureSize.xy + slope * vec2(0.02, 0.05) * calm;
    vec3 sky = texture(_ReflectionTex, spot).rgb;
#else
    vec3 sky = _SkyColor.rgb;
#endif

    vec3 water = mix(_DeepColor.rgb, _ShallowColor.rgb, clamp(facing * 0.55 + slope.x * 0.25, 0.0, 1.0));
#ifdef SHORELINE_ON
    float offshore = (length(v_place.xz - _Shore.xz) - _Shore.y) / max(_Shore.w, 1.0);
    float near = clamp(1.0 - offshore, 0.0, 1.0);
    water = mix(water, _ShallowColor.rgb * 1.35 + 0.06, near * near);
    float surf = smoothstep(0.72, 1.0, near + slope.y * 0.35);
    water = mix(water, vec3(0.95), surf * 0.8);
#endif

    vec3 light = water * (skyLight.rgb + sunColor.rgb * 0.6) + 0.0;
    vec3 lit = mix(light, sky, mirror);
    vec3 between = normalize(sunDirection.xyz + view);
    float spark = max(0.0, dot(normalize(normal + vec3(ripples.x, 0.0, ripples.y) * 0.7), between));
    lit += sunColor.rgb * pow(spark, 220.0) * 1.3;

    vec4 fog = Fog(v_place);
    result = vec4(mix(lit, fog.rgb, fog.a), 1.0);
}
#endif
