#pragma shader Scene/Halo
#pragma queue transparent
#pragma blend add
#pragma cull front
#pragma depth read

// Atmosphere of a planet: the inside of a slightly larger sphere, brightest at the planet's edge.
uniform vec4 _Color = vec4(0.35, 0.65, 1.0, 0.8);
uniform float _Width = 0.12;       // thickness of the atmosphere, as a fraction of the planet's radius

VARYING vec3 facing;
VARYING vec3 world;
VARYING vec3 star;

#pragma vertex
void main() {
    world = ToWorld(position);
    facing = DirectionToWorld(normal);
    star = ToStar(place[3].xyz);
    gl_Position = ToClip(world);
}

#pragma fragment
void main() {
    vec3 n = normalize(facing);
    vec3 away = normalize(world - _Eye.xyz);
    float depth = max(dot(n, away), 0.0);
    float edge = sqrt(max(0.0, 1.0 - 1.0 / ((1.0 + _Width) * (1.0 + _Width))));
    float air = clamp(depth / edge, 0.0, 1.0);
    float day = smoothstep(-0.25, 0.5, dot(n, star));
    result = vec4(_Color.rgb, _Color.a * air * air * air * day);
}
