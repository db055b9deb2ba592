namespace FleetEngine;

/// <summary>A draw call: where it goes, how many triangles, and at how many places.</summary>
public readonly record struct HeadlessDraw(int Target, int Triangles, int Places);
