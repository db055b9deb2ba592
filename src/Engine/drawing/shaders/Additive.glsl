#pragma shader Effect/Additive
#pragma queue transparent
#pragma blend add
#pragma cull off
#pragma depth read

// Particles and flat images with additive blending.
#pragma include Textured.inc.glsl

#pragma fragment
void main() {
    result = texture(_MainTex, uv) * tint;
}
