namespace FleetEngine;

/// <summary>A range of consecutive indices in a mesh.</summary>
public readonly record struct IndexRange(int First, int Count);
