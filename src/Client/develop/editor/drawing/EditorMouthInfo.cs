using System.Numerics;

namespace XPlay;

/// <summary>A muzzle position of a unit, drawn as a small box.</summary>
public sealed class EditorMouthInfo
{
    public Vector3 size;

    /// <summary>Position relative to the unit.</summary>
    public Vector3 center;
    public bool isInit;

    /// <summary>Resets everything except the size.</summary>
    public void Reset() => (isInit, center) = (false, default);
}
