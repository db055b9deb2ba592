#pragma shader Hidden/ShapeDrawer
#pragma queue transparent
#pragma state material

// Shapes in plain colours, for looking into the game.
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
    tint = color * _Color;
}

#pragma fragment
void main() {
    result = tint;
}
