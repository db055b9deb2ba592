#pragma shader Hidden/ShapeDrawer-Shaded
#pragma queue transparent
#pragma state material

// Shapes whose faces can be told apart, for looking into the game.
uniform vec4 _Color = vec4(1);
uniform int _SrcBlend = 5;
uniform int _DstBlend = 10;
uniform int _Cull = 0;
uniform int _ZWrite = 0;
uniform int _ZTest = 4;

VARYING vec4 tint;

#pragma vertex
void main() {
    gl_Position = ToClip(ToWorld(position));
    vec3 facing = normalize(DirectionToWorld(normal) + vec3(0.0, 1e-5, 0.0));
    float light = 0.55 + 0.45 * abs(dot(facing, normalize(_Eye.xyz - ToWorld(position))));
    tint = color * _Color * vec4(vec3(light), 1.0);
}

#pragma fragment
void main() {
    result = tint;
}
