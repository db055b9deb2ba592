// The hull as it is lit.
#ifdef VERTEX
void main() {
    HullVertex();
}
#else
void main() {
    result = HullColor();
}
#endif
