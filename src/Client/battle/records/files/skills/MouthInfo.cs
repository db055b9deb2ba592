using System.Numerics;

namespace XPlay;

/// <summary>Firing point of a model.</summary>
public sealed class MouthInfo
{
    /// <summary>Index of its muzzle in the ship's list of muzzles, which is sorted by entity id.</summary>
    public int id;

    /// <summary>Offset from the model's centre.</summary>
    public Vector3 offset;

    public float angle;
    public ERoleShapeBelong shapeBelong;
    public EDeviceType deviceType;
}
