// Cockpits and other clear bodies: the sky on them hides what lies behind, most at their edges.
@keywords FOG_ON SKINNED
@blend alpha
@depth read
@default _Color 1 1 1 1

uniform vec4 _Color;

VARYING vec3 v_normal;
VARYING vec3 v_view;
VARYING vec4 v_color;
VARYING vec4 v_fog;

#ifdef VERTEX
void main() {
    vec3 place = WorldPosition();
    v_normal = WorldNormal();
    v_view = cameraPosition.xyz - place;
    v_color = color * _Color;
    v_fog = Fog(place);
    gl_Position = toPicture * vec4(place, 1.0);
}
#else
void main() {
    vec3 normal = normalize(v_normal);
    vec3 view = normalize(v_view);
    float edge = 1.0 - max(0.0, dot(normal, view));
    float mirror = 0.08 + 0.7 * edge * edge * edge;
    float shine = pow(max(0.0, dot(normal, normalize(sunDirection.xyz + view))), 80.0);

    vec3 light = skyLight.rgb + SunLight() * max(0.0, dot(normal, sunDirection.xyz));
    vec3 lit = mix(v_color.rgb * light, skyLight.rgb * 1.5, mirror) + SunLight() * shine;
    result = vec4(mix(lit, v_fog.rgb, v_fog.a), clamp(v_color.a + mirror + shine, 0.0, 1.0));
}
#endif
