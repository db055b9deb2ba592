#pragma shader Hidden/ShapeDrawer-Shaded
#pragma queue transparent
#pragma state material
#pragma include ShapeDrawer.inc.glsl

// Brightness depends on the angle to the camera, so that faces can be distinguished.
#pragma vertex
void main() {
    vec3 world = ToWorld(position);
    vec3 facing = normalize(DirectionToWorld(normal) + vec3(0.0, 1e-5, 0.0));
    float light = 0.55 + 0.45 * abs(dot(facing, normalize(_Eye.xyz - world)));
    gl_Position = ToClip(world);
    tint = color * _Color * vec4(vec3(light), 1.0);
}
