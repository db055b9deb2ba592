#pragma shader Scene/FloorLines
#pragma queue transparent
#pragma blend alpha
#pragma cull off
#pragma depth read

// Fine lines on a floor, as wide on the screen wherever they are. Those that would be thinner are fainter, and don't look
// dotted. A corner's tangent points away from the middle of its line, and says how wide half of it would be.
uniform vec4 _Color = vec4(1);
uniform float _LineWidth = 1.8;    // pixels

VARYING vec4 tint;
VARYING vec2 widths;               // as authored and as drawn

#pragma vertex
void main() {
    vec3 world = ToWorld(position);
    vec3 outwards = DirectionToWorld(tangent.xyz);

    // This grows evenly with the depth, so it is right between two corners even when one lies behind the eye.
    float drawn = ToClip(world).w * _LineWidth / (_Screen.y * length(_WorldToClip[1].xyz));
    gl_Position = ToClip(world + outwards * (drawn - tangent.w));
    widths = vec2(tangent.w, drawn);
    tint = color * _Color;
}

#pragma fragment
void main() {
    result = vec4(tint.rgb, tint.a * clamp(widths.x / widths.y, 0.0, 1.0));
}
