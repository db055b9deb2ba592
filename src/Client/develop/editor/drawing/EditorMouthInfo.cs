using System.Numerics;

namespace XPlay;

/// <summary>A place that a unit fires from, to be drawn as a small box.</summary>
public sealed class EditorMouthInfo
{
    public Vector3 size;

    /// <summary>Seen from the unit.</summary>
    public Vector3 center;
    public bool isInit;

    /// <summary>Its size stays.</summary>
    public void Reset() => (isInit, center) = (false, default);
}
