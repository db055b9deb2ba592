namespace Orv;

/// <summary>The live bullets of a battle.</summary>
public sealed class BulletManagerComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    /// <summary>The shot that the camera follows.</summary>
    public Unit? specialBullet { get; set; }
}
