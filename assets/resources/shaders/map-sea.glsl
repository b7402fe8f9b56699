// The sea of the world map, which is always seen from the same side: deep water, turquoise where the ground is near,
// surf, the foam of ships, and the evening sun on the waves.
@default _DeepColor 0.05 0.18 0.38 1
@default _MiddleColor 0.07 0.40 0.58 1
@default _ShallowColor 0.30 0.74 0.72 1
@default _SunColor 1.0 0.80 0.52 1

uniform sampler2D _MainTex;  // r: how near the ground is, g: foam, b: how much sun comes through
uniform sampler2D _NormalTex;  // slopes of waves, then of ripples
uniform vec4 _DeepColor;
uniform vec4 _MiddleColor;
uniform vec4 _ShallowColor;
uniform vec4 _SunColor;

VARYING vec2 v_uv;
VARYING vec4 v_waves;

#ifdef VERTEX
void main() {
    v_uv = uv;
    float time = pictureSize.z;
    v_waves.xy = position.xz * 0.21 + vec2(0.009, 0.006) * time;
    v_waves.zw = position.zx * 0.083 - vec2(0.004, 0.006) * time;
    gl_Position = toPicture * vec4(WorldPosition(), 1.0);
}
#else
void main() {
    vec3 ground = texture(_MainTex, v_uv).rgb;
    vec4 near = texture(_NormalTex, v_waves.xy);
    vec4 far = texture(_NormalTex, v_waves.zw);
    vec4 waves = near + far - 1.0;
    float swell = far.x - 0.5;

    float shallow = clamp(ground.r + waves.y * 0.05, 0.0, 1.0);
    vec3 water = mix(_DeepColor.rgb * (1.0 + swell * 0.9), _MiddleColor.rgb, smoothstep(0.0, 0.55, shallow));
    water = mix(water, _ShallowColor.rgb, smoothstep(0.45, 0.97, shallow));
    water *= 0.72 + 0.28 * ground.b;
    water *= 1.0 + waves.x * 0.22;

    float surge = sin(shallow * 34.0 - Times(127.0) + swell * 9.0) * 0.5 + 0.5;
    surge *= surge * surge;
    float foam = smoothstep(0.90, 0.97, shallow + waves.w * 0.05);
    foam += surge * smoothstep(0.66, 0.94, shallow) * smoothstep(-0.12, 0.3, waves.z) * 0.7;
    foam += ground.g * (0.55 + waves.w * 1.4);
    water = mix(water, vec3(1.0, 0.97, 0.93), clamp(foam, 0.0, 0.85));

    // Sparks where a wave leans towards the sun.
    float spark = smoothstep(0.34, 0.62, waves.x * 0.8 + waves.z * 0.55 + swell * 0.35);
    result = vec4(water + _SunColor.rgb * (spark * 0.4 * ground.b), 1.0);
}
#endif
