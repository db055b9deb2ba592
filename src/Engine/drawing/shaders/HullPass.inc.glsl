// Draws the hull with lighting.
#ifdef VERTEX
void main() {
    HullVertex();
}
#else
void main() {
    result = HullColor();
}
#endif
