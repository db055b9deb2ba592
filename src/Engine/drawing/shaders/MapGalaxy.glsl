#pragma shader Map/Galaxy
#pragma queue transparent
#pragma blend add
#pragma cull off
#pragma depth read

// A galaxy that turns slowly on a flat square. The texture contains the light of its arms in red, and white light in green.
uniform sampler2D _MainTex; // black
uniform vec4 _Color = vec4(0.6, 0.8, 1.0, 1.0);
uniform vec4 _NorthEast = vec4(0.0);   // colours for the other quarters of the map; alpha 0 uses _Color
uniform vec4 _SouthWest = vec4(0.0);
uniform vec4 _SouthEast = vec4(0.0);
uniform float _Spin = 0.05;        // rotation speed in radians per second

VARYING vec2 uv;
VARYING vec4 tint;

#pragma vertex
void main() {
    bool isEast = place[3].x > 0.0;
    vec4 quarter = place[3].z > 0.0 ? (isEast ? _NorthEast : _Color) : (isEast ? _SouthEast : _SouthWest);
    tint = quarter.a > 0.0 ? quarter : _Color;
    float angle = _Time.x * _Spin + place[3].x + place[3].z; // different for each galaxy
    vec2 from = uv0.xy - 0.5;
    uv = mat2(cos(angle), sin(angle), -sin(angle), cos(angle)) * from + 0.5;
    gl_Position = ToClip(ToWorld(position));
}

#pragma fragment
void main() {
    vec2 light = texture(_MainTex, uv).rg;
    result = vec4(tint.rgb * light.r + vec3(1.0, 0.93, 0.82) * light.g, tint.a);
}
