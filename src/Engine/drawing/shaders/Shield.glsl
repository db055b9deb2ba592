#pragma shader Battle/Shield
#pragma queue transparent
#pragma blend add
#pragma depth read

// Energy shield around a ship, made of hexagonal cells. Visible at the edge and where hits create rings of light.
uniform vec4 _Color = vec4(0.31, 0.78, 1.0, 1.0);
uniform float _Appear = 1.0;                 // 0 for invisible, 1 for complete; builds up from below between 0 and 0.1
uniform float _DisintegrateAmount = 0.01;    // 1 if completely dissolved
uniform float _Size = 0.01;                  // maximum radius of the rings, as a fraction of the shield
uniform vec4 _Pos0;                          // hits in world space; _mTime0 to _mTime4: seconds left of their rings
uniform vec4 _Pos1;
uniform vec4 _Pos2;
uniform vec4 _Pos3;
uniform vec4 _Pos4;
uniform float _mTime0;
uniform float _mTime1;
uniform float _mTime2;
uniform float _mTime3;
uniform float _mTime4;

// Everything except the cell edges is calculated per vertex, because the cells are small.
VARYING float edge;                          // distance to the cell edge; if negative: edge brightness, for spheres without cells
VARYING float rim;
VARYING float height;
VARYING float hit;

// Brightness of a cell edge at a distance from it, for the given pixel size.
float Line(float away, float pixel) {
    return clamp(1.6 - away / pixel, 0.0, 1.0) * clamp(0.05 / pixel, 0.25, 1.0);
}

#pragma vertex
float Ring(vec3 way, float radius, float left) {
    float age = 1.0 - left * 2.0;
    float away = length(way) / (radius * _Size * 2.2);
    float front = 1.0 - abs(away - age) * 5.0;
    return step(0.001, left) * (max(front, 0.0) + max(0.0, 1.0 - away * 3.5) * 0.7) * (1.0 - age * age);
}

void main() {
    vec3 world = ToWorld(position);
    vec3 sizes = vec3(dot(place[0].xyz, place[0].xyz), dot(place[1].xyz, place[1].xyz), dot(place[2].xyz, place[2].xyz));
    vec3 facing = normalize(DirectionToWorld(tangent.xyz / sizes));
    float radius = length(DirectionToWorld(position));
    gl_Position = ToClip(world);
    float towards = abs(dot(facing, normalize(_Eye.xyz - world)));
    rim = 1.0 - towards;
    rim *= rim * rim;
    float width = gl_Position.w / (radius * length(_WorldToClip[1].xyz) * _Screen.y * 0.4 * max(towards, 0.05));
    edge = uv1.x < 0.0 ? -Line(0.03, width) : uv1.x;
    height = position.y * 0.5 + 0.5;
    hit = Ring(world - _Pos0.xyz, radius, _mTime0) + Ring(world - _Pos1.xyz, radius, _mTime1)
        + Ring(world - _Pos2.xyz, radius, _mTime2) + Ring(world - _Pos3.xyz, radius, _mTime3)
        + Ring(world - _Pos4.xyz, radius, _mTime4);
    hit = min(hit, 1.2);
}

#pragma fragment
void main() {
    float line = edge < 0.0 ? -edge : Line(edge, fwidth(edge) + 1e-5);
    float below = min(_Appear * 10.0, 1.0) * 1.2 - height;
    float closed = smoothstep(0.0, 0.12, below);
    float seam = closed * (1.0 - smoothstep(0.04, 0.14, below)) * step(_Appear, 0.1);
    float shown = rim * 0.4 + line * (0.015 + rim * 0.4) + hit * (0.2 + line * 0.7) + seam * 0.8;
    result = vec4(_Color.rgb + hit * 0.2, shown * closed * _Color.a * (1.0 - _DisintegrateAmount));
}
