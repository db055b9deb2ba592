namespace FleetEngine;

/// <summary>A recorded draw call: target id, number of triangles and number of instances.</summary>
public readonly record struct RecordedDrawCall(int Target, int Triangles, int Places);
