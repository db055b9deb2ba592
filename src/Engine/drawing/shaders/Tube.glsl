#pragma shader Effect/Tube
#pragma queue transparent
#pragma blend add
#pragma cull back
#pragma depth read

// A beam of light on a cylinder that looks the same from all sides: white in the middle, with pulses that move along it
// (uv0.y).
uniform vec4 _TintColor = vec4(1);
uniform float _Pulses = 3.0;
uniform float _Speed = 4.0;        // pulses per second

VARYING float facing;
VARYING float along;

#pragma vertex
void main() {
    vec3 world = ToWorld(position);
    vec3 axis = normalize(place[2].xyz);
    vec3 viewer = _Eye.xyz - world;
    viewer = normalize(viewer - axis * dot(viewer, axis));
    facing = dot(normalize(DirectionToWorld(normal)), viewer);
    gl_Position = ToClip(world);
    along = uv0.y;
}

#pragma fragment
void main() {
    float near = max(facing, 0.0);
    float glow = near * near * near;
    float core = smoothstep(0.82, 0.98, near);
    float pulse = 0.8 + 0.2 * sin((along * _Pulses - BattleTime() * _Speed) * 6.2831853);
    result = vec4(_TintColor.rgb * pulse + core * 0.9, _TintColor.a * (glow + core));
}
