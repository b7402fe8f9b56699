// Pictures of trees, cut out along their leaves. The normals are those of a round crown, which give them their light.
@keywords FOG_ON
@cull none

uniform sampler2D _MainTex;

VARYING vec3 v_light;
VARYING vec4 v_fog;
VARYING vec2 v_uv;

#ifdef VERTEX
void main() {
    vec3 place = WorldPosition();
    vec3 normal = WorldNormal();
    vec3 light = mix(groundLight.rgb, skyLight.rgb, 0.5 + 0.5 * normal.y);
    v_light = color.rgb * (light + SunLight() * (0.35 + 0.65 * max(0.0, dot(normal, sunDirection.xyz))));
    v_fog = Fog(place);
    v_uv = uv;
    gl_Position = toPicture * vec4(place, 1.0);
}
#else
void main() {
    vec4 leaf = texture(_MainTex, v_uv);
    if (leaf.a < 0.4) discard;
    result = vec4(mix(leaf.rgb * v_light, v_fog.rgb, v_fog.a), 1.0);
}
#endif
