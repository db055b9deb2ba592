using System.Numerics;

namespace XPlay;

/// <summary>A place of a model that shots come from.</summary>
public sealed class MouthInfo
{
    /// <summary>The place of its muzzle among those of the ship, which stand by their entity ids.</summary>
    public int id;

    /// <summary>From the middle of the model.</summary>
    public Vector3 offset;

    public float angle;
    public ERoleShapeBelong shapeBelong;
    public EDeviceType deviceType;
}
