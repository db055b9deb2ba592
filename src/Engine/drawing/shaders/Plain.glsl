#pragma shader Scene/Plain

// Solid things that no light falls on.
#pragma include Textured.inc.glsl

#pragma fragment
void main() {
    result = texture(_MainTex, uv) * tint;
}
