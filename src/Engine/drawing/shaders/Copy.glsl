#pragma shader Hidden/Copy
#pragma cull off
#pragma depth off

// Copies a texture as it is.
uniform sampler2D _MainTex;

VARYING vec2 uv;

#pragma vertex
void main() {
    gl_Position = vec4(position.xy, 0.0, 1.0);
    uv = position.xy * 0.5 + 0.5;
}

#pragma fragment
void main() {
    result = texture(_MainTex, uv);
}
