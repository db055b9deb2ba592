#pragma shader Scene/Plain

// Opaque objects without lighting.
#pragma include Textured.inc.glsl

#pragma fragment
void main() {
    result = texture(_MainTex, uv) * tint;
}
