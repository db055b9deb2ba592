namespace Orv;

/// <summary>A unit that a bullet has already hit and can't hit again.</summary>
public struct BulletHitRecord
{
    public Unit hitUnit;
    public float timeToCanHit;
}
