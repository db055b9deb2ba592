#pragma shader Hidden/Copy
#pragma cull off
#pragma depth off

// Copies a texture unchanged.
#pragma include Screen.inc.glsl

#pragma fragment
void main() {
    result = texture(_MainTex, uv);
}
