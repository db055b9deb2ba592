#pragma shader Hidden/ShapeDrawer
#pragma queue transparent
#pragma state material
#pragma include ShapeDrawer.inc.glsl

#pragma vertex
void main() {
    gl_Position = ToClip(ToWorld(position));
    tint = color * _Color;
}
