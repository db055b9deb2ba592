using System.Numerics;

namespace XPlay;

/// <summary>Collision shape of a unit to draw: a sphere or a box.</summary>
public sealed class ShapeData
{
    /// <summary>Value of <see cref="UnitDrawView.EShapeType"/>.</summary>
    public int shapeType;

    /// <summary>Position of the unit.</summary>
    public Vector3 pos;

    /// <summary>Edge lengths of a box, or the radius of a sphere in x.</summary>
    public Vector3 size;

    /// <summary>Rotation of the unit.</summary>
    public Quaternion rota = Quaternion.Identity;

    /// <summary>Centre of the shape relative to the unit.</summary>
    public Vector3 center;
    public bool isShield;
    public bool isInit;

    public void Reset()
    {
        (isShield, isInit, shapeType) = (false, false, (int)UnitDrawView.EShapeType.Sphere);
        (pos, size, center, rota) = (default, default, default, Quaternion.Identity);
    }
}
