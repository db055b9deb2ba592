#pragma shader Hidden/UI/Mask
#pragma queue transparent
#pragma blend alpha
#pragma cull off
#pragma depth off

// Writes the shape of a mask. Ignores pixels with an alpha below 0.5.
uniform sampler2D _MainTex; // white

VARYING vec2 uv;
VARYING float solid;

#pragma vertex
void main() {
    gl_Position = ToClip(ToWorld(position));
    uv = uv0.xy;
    solid = color.a;
}

#pragma fragment
void main() {
    result = vec4(texture(_MainTex, uv).a * solid);
    if (result.a < 0.5) discard;
}
