namespace FleetEngine;

/// <summary>Range of a mesh's indices or vertices: position of the first one, and their number.</summary>
public readonly record struct IndexRange(int First, int Count);
