// Shared code of all ship hull shaders. Vertex data comes from the engine's mesh builder: uv0 is the position seen from
// above, uv1 the distances to four edges, uv2.x the amount of team colour, and the vertex alpha how much the surface glows.
// Define LOW before the include to skip details on slow machines.
uniform vec4 _TintColor = vec4(1);
uniform vec4 _TeamColor = vec4(0.24, 0.62, 0.86, 1.0);
uniform float _DisintegrateAmount = 0.01;    // 1 if completely dissolved
uniform float _DisintegrateFactor = 0.0;     // the same, for debris
uniform float _DissolveEdge = 0.05;
uniform vec4 _DissolveColor = vec4(0.35, 0.85, 1.0, 1.0);
uniform float _RimState = 1.0;
uniform float _RimPower = 2.5;
uniform vec4 _RimColor = vec4(0.16, 0.34, 0.55, 1.0);
uniform float _Captain_Skill_023 = 0.0;      // 1 if cloaked
uniform float _Heat = 1.0;                   // brightness of glowing parts; 0 is black

VARYING vec3 paint;
VARYING vec3 light;
VARYING vec4 edges;
VARYING vec4 body;                           // position on the hull, and its scale
VARYING vec2 glowAndFog;

#ifdef VERTEX
void HullVertex() {
    vec3 world = ToWorld(position);
    vec3 facing = normalize(DirectionToWorld(normal));
    vec3 viewer = normalize(_Eye.xyz - world);
    float edge = 1.0 - clamp(dot(facing, viewer), 0.0, 1.0);
    float rim = pow(edge, max(_RimPower, 0.5)) * _RimState;
    vec3 half_ = normalize(viewer + _SunDirection.xyz);
    float shine = pow(max(dot(facing, half_), 0.0), 24.0);

    gl_Position = ToClip(world);

    // From a distance, the whole hull has the team colour. Close up, the metal becomes visible, and only the silhouette
    // keeps the colour.
    float closeness = clamp(180.0 * length(_WorldToClip[1].xyz) / max(gl_Position.w, 1.0) - 0.35, 0.0, 0.7);
    vec3 tint = mix(_TintColor.rgb, vec3(dot(_TintColor.rgb, vec3(0.25))), closeness);
    paint = mix(color.rgb * tint, _TeamColor.rgb, uv2.x) * mix(1.0, _Heat, color.a);
    light = Lighting(world, facing) + _SunColor.rgb * shine * 0.5 + _RimColor.rgb * rim;
    light = light * 1.25 / (1.0 + light * 0.4);
    light += _TeamColor.rgb * edge * edge * edge * 0.9;
    edges = uv1;
    body = vec4(position, length(place[0].xyz));
    glowAndFog = vec2(max(min(color.a * _Heat, 1.0), uv2.x * 0.18), Fog(world));
}
#else
float Hash(vec3 cell) {
    return fract(sin(dot(cell, vec3(12.9898, 78.233, 37.719))) * 43758.5453);
}

vec4 HullColor() {
#ifdef LOW
    float line = 0.0;
    vec3 lit = paint * light;
#else
    // Highlights the edges and seams of the hull plates. At a distance, where they are thinner than a pixel, they fade out
    // instead of flickering.
    float edge = min(min(edges.x, edges.y), min(edges.z, edges.w));
    float pixel = fwidth(edge) + 1e-5;
    float line = clamp(1.5 - edge / pixel, 0.0, 1.0) * clamp(0.25 / pixel, 0.0, 1.0);
    float near = clamp(0.15 / pixel, 0.0, 1.0);
    vec3 cell = body.xyz * vec3(0.3, 0.5, 0.22);
    cell.z += floor(cell.x) * 0.37;
    float plate = Hash(floor(cell));
    vec3 lit = paint * light * (1.0 - 0.34 * plate * near + line * 0.5) + light * line * 0.05;
#endif
    vec3 shown = mix(lit, paint * 1.6, glowAndFog.x);

    float gone = max(_DisintegrateAmount, _DisintegrateFactor);
    if (gone > 0.011) {
        vec3 spot = body.xyz * body.w;
        float grain = Hash(floor(spot * 1.6)) * 0.7 + Hash(floor(spot * 0.4)) * 0.3;
        if (grain < gone) discard;
        shown = mix(_DissolveColor.rgb * 1.5, shown, smoothstep(0.0, _DissolveEdge * 2.0, grain - gone));
    }
    if (_Captain_Skill_023 > 0.5) {
        if (mod(floor(gl_FragCoord.x) + floor(gl_FragCoord.y) * 2.0, 4.0) > 0.5) discard;
        shown = _DissolveColor.rgb * (0.4 + line);
    }
    return vec4(mix(shown, _FogColor.rgb, glowAndFog.y), 1.0);
}
#endif
