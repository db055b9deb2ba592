using System.Numerics;

namespace XPlay;

/// <summary>A ball or a box that belongs to a unit, to be drawn.</summary>
public sealed class ShapeData
{
    /// <summary>A number of <see cref="UnitDrawView.EShapeType"/>.</summary>
    public int shapeType;

    /// <summary>Where the unit is.</summary>
    public Vector3 pos;

    /// <summary>The lengths of a box's edges; a ball has its radius in x.</summary>
    public Vector3 size;

    /// <summary>How the unit is turned.</summary>
    public Quaternion rota = Quaternion.Identity;

    /// <summary>The middle of the shape, seen from the unit.</summary>
    public Vector3 center;
    public bool isShield;
    public bool isInit;

    public void Reset()
    {
        (isShield, isInit, shapeType) = (false, false, (int)UnitDrawView.EShapeType.Sphere);
        (pos, size, center, rota) = (default, default, default, Quaternion.Identity);
    }
}
