namespace FleetEngine;

/// <summary>Consecutive corners in a mesh's list of triangles.</summary>
public readonly record struct IndexRange(int First, int Count);
