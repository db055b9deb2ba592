// Hull on display in a dock, with a bright band of light moving from stern to bow.
#ifdef VERTEX
void main() {
    HullVertex();
    float band = fract(_Time.x * 0.22) * 1.6 - 0.3;
    float near = abs(uv0.y * 0.01 + 0.5 - band);
    light += _TeamColor.rgb * max(0.0, 1.0 - near * 14.0) * 1.4;
}
#else
void main() {
    result = HullColor();
}
#endif
