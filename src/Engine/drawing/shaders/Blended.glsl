#pragma shader Effect/Blended
#pragma queue transparent
#pragma blend alpha
#pragma cull off
#pragma depth read

// Particles and flat images with alpha blending.
#pragma include Textured.inc.glsl

#pragma fragment
void main() {
    result = texture(_MainTex, uv) * tint;
}
