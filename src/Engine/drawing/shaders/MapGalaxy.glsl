#pragma shader Map/Galaxy
#pragma queue transparent
#pragma blend add
#pragma cull off
#pragma depth read

// A galaxy on a flat square: a bright core, two spiral arms and stars.
uniform vec4 _Color = vec4(0.6, 0.8, 1.0, 1.0);
uniform vec4 _NorthEast = vec4(0.0);   // colours for the other quarters of the map; alpha 0 uses _Color
uniform vec4 _SouthWest = vec4(0.0);
uniform vec4 _SouthEast = vec4(0.0);
uniform float _Winding = 5.0;
uniform float _Spin = 0.05;        // rotation speed of the arms, in radians per second

VARYING vec2 place_;
VARYING vec4 tint;

#pragma vertex
void main() {
    bool isEast = place[3].x > 0.0;
    vec4 quarter = place[3].z > 0.0 ? (isEast ? _NorthEast : _Color) : (isEast ? _SouthEast : _SouthWest);
    tint = quarter.a > 0.0 ? quarter : _Color;
    gl_Position = ToClip(ToWorld(position));
    place_ = uv0.xy * 2.0 - 1.0;
}

#pragma fragment
float Grain(vec2 cell) { return fract(sin(dot(cell, vec2(12.9898, 78.233))) * 43758.5453); }

void main() {
    float away = length(place_);
    float turn = atan(place_.y, place_.x) + _Time.x * _Spin;
    float arms = 0.5 + 0.5 * cos(2.0 * turn - _Winding * log(away + 0.05) * 1.2);
    float disc = smoothstep(1.0, 0.2, away);
    vec2 grid = (place_ + 2.0) * 24.0;
    float point = smoothstep(0.5, 0.1, length(fract(grid) - 0.5));
    float star = step(0.94, Grain(floor(grid))) * point * disc * (0.3 + arms);
    float heart = exp(-away * away * 26.0);
    float light = heart * 1.3 + disc * disc * arms * arms * 0.55 + star * 0.7;
    result = vec4(mix(tint.rgb, vec3(1.0, 0.95, 0.85), clamp(heart + star * 0.5, 0.0, 1.0)), tint.a * light);
}
